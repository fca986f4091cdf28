import type { ItemInfo } from '../../../common/tables/shared.ts';
import { HOUR } from '../../../common/time.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { currencyBar } from '../../ui/common/frames.ts';
import { field, onColor, onPaper, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';
import { MineAmountView, panelFrame } from './controls.ts';
import { MineHolderView } from './MineHolderView.ts';

/** Each box stands above the point of the bar at which it is reached: a third, two thirds, the end. */
const BAR = { x: 56, width: 522 };
const BOX_WIDTH_PX = 100;

const MineBoxUI = layout(
  'ui.GrabbingMine.MineBoxUI',
  {
    img_box: image({ width: 84, height: 84, centerX: 0 }),
    lab_rewardTime: label({ ...onPaper(24), centerX: 0, y: 86 }),
  },
  { width: BOX_WIDTH_PX, height: 116 },
);

class MineBoxView extends viewOf(() => MineBoxUI) {
  show(timeMs: number, { id }: ItemInfo): void {
    this.img_box.skin = getItemIcon(id);
    this.lab_rewardTime.text = `${timeMs / HOUR}小时`;
    UIManager.addTipItem(this.img_box, id, true);
  }
}

const caption = (text: string, y: number) => label({ ...onPaper(28), text, x: 52, y });
const amounts = (y: number) => list(() => MineAmountView, { repeatY: 1, spaceX: 104, x: 250, y });
const action = (text: string, color: 'green' | 'orange' | 'blue', centerX: number) => ({
  ...textButton(text, color),
  width: 260,
  centerX,
  bottom: 40,
});

export const GrabbingMineMessageUI = layout('ui.GrabbingMine.GrabbingMineMessageUI', {
  ...panelFrame('', 940, {
    img_scene: image(
      { skin: 'res/grabbingmine/pit.png', centerX: 0, y: 54 },
      { img_mine: image({ centerX: 70, y: 4 }) },
    ),
    lab_holderCaption: caption('占领者', 276),
    box_player: view(() => MineHolderView, { x: 250, y: 248, scaleX: 1.25, scaleY: 1.25 }),
    lab_none: label({ ...onPaper(28), text: '无', x: 256, y: 276 }),
    lab_goodsCaption: caption('产 量', 360),
    lab_period: label({ ...onPaper(22, TEXT_POWER), x: 170, y: 365 }),
    list_goods: amounts(352),
    lab_incomeCaption: caption('预计收益', 424),
    lab_hasTime: label({ ...onPaper(22, TEXT_POWER), x: 170, y: 429 }),
    list_getReward: amounts(416),

    img_field: image({ ...field, left: 26, right: 26, y: 484, height: 262 }),
    lab_boxCaption: caption('额外奖励', 502),
    list_box: list(() => MineBoxView, {
      repeatY: 1,
      spaceX: BAR.width / 3 - BOX_WIDTH_PX,
      x: BAR.x + BAR.width / 3 - BOX_WIDTH_PX / 2,
      y: 526,
    }),
    progress_reward: maskProgress({ skin: 'res/common/bg/jindu.png', sizeGrid: '0,15,0,15', ...BAR, y: 646 }),
    row_time: row(
      { centerX: 0, y: 692, gap: 10, align: 'middle' },
      { lab_timeCaption: label({ ...onPaper(26), text: '占领时间:' }), lab_time: label(onPaper(28, TEXT_POWER)) },
    ),

    box_take: box(
      { fill: true, mouseThrough: true },
      {
        list_grabbingCost: list(() => MineAmountView, { repeatY: 1, centerX: 0, y: 762 }),
        btn_grabbing: scaleButton(action('占领', 'green', 0)),
      },
    ),
    box_own: box(
      { fill: true, mouseThrough: true },
      {
        box_addTimeCost: view(() => MineAmountView, { centerX: 150, y: 762 }),
        btn_addTime: scaleButton(action('', 'green', 150), {
          lab_addTime: label({ ...onColor(32), centerX: 0, centerY: -3 }),
        }),
        btn_giveUp: scaleButton(action('放弃占领', 'orange', -150)),
      },
    ),
  }),
  box_topmenu: currencyBar(),
});
