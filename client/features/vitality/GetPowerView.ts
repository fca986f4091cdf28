// The banquet: a page of the welfare hub, which shows the laid table behind it.
import { untilNextBanquet } from '../../../common/rules/vitality.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { CREAM, onColor } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const strip = { skin: 'res/common/bg/gonggao.png', height: 52, centerX: 0 };

/** Everything is placed from the middle, as the table in the background is. */
const GetPowerUI = layout('ui.Activity.GetPowerUI', {
  box_view: box(
    {},
    {
      btn_get: scaleButton(
        { skin: 'res/getpower/yanhuianniu.png', centerX: 0, centerY: 90 },
        {
          img_item: image({ x: 78, y: 232, width: 54, height: 54 }),
          lab_number: label({ ...onColor(36), x: 136, y: 239 }),
        },
      ),
      box_time: image(
        { ...strip, width: 560, centerY: 300 },
        {
          lab_next: label({ ...onColor(29), text: '下次宴会时间:', right: 250, centerY: 0 }),
          lab_time: label({ ...onColor(31), color: '#ffe36b', left: 320, centerY: 0 }),
        },
      ),
      img_help: image(
        { ...strip, width: 900, centerY: 448 },
        { lab_help: label({ fontSize: 28, color: CREAM, centerX: 0, centerY: 0 }) },
      ),
    },
  ),
});

export class GetPowerView extends screen(() => GetPowerUI) {
  protected override createChildren(): void {
    this.btn_get.clickHandler = () => GameData.EverydayGetPowerProxy.requestClaim();
    this.refreshView();
  }

  /** The button takes taps even while it is grey: it then says why nothing is served. */
  refreshView(): void {
    const { EverydayGetPowerProxy, tables } = GameData;
    const { reward, help } = tables.everyday_get_power;
    this.btn_get.gray = !EverydayGetPowerProxy.canClaim();
    this.box_time.visible = !EverydayGetPowerProxy.isTime();
    this.img_item.skin = getItemIcon(reward[0]!.id);
    this.lab_number.text = `X${reward[0]!.amount}`;
    this.lab_help.text = help;
    this.refreshTime();
  }

  refreshTime(): void {
    this.lab_time.text = formatTime(untilNextBanquet(GameData.tables, GameData.getNowTime()));
  }
}

export class GetPowerViewMediator extends ScreenMediator<GetPowerView> {
  override interests = [
    on('s2c_everyday_vitality_get_response', () => this.view.refreshView()),
    on('SECOND_LOOP', () => this.view.refreshTime()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GetPowerView: object;
  }
}
