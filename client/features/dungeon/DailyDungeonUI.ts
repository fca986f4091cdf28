import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { board, onColor, shade, textButton, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { CARD_SIZE, cardControls, cardPicture } from './checkpoint-card.ts';

export const darkStrip = { skin: 'res/common/bg/heidi.png', sizeGrid: '16,16,16,16' };

/** The dark strip with a lock and the level that opens it. The hub's entries have it too. */
export const lockStrip = () => ({
  box_lock: image(
    { ...darkStrip, width: 230, height: 64, x: 26, bottom: 30 },
    {
      row_lock: row(
        { centerX: 0, centerY: 0, gap: 6, align: 'middle' },
        { img_lock: image({ skin: 'res/common/icon/suo.png' }), lab_limit: label(onColor(30)) },
      ),
    },
  ),
});

const EquipDungeonItemUI = layout(
  'ui.Dungeon.EquipDungeonItemUI',
  {
    ...cardPicture(),
    box_reward: image(
      { ...darkStrip, x: 14, y: 74, width: 320, height: 104 },
      {
        lab_drops: label({ text: '几率掉落', ...onColor(22), x: 12, y: 6 }),
        list_reward: list(() => GetItemRenderView, { repeatY: 1, scaleX: 0.47, scaleY: 0.47, x: 5, y: 36 }),
      },
    ),
    ...cardControls(),
    lab_addTimes: label({ ...onColor(22), color: '#ffe14d', right: 24, y: 52 }),
    btn_quick: scaleButton({ ...textButton('扫 荡', 'blue'), width: 136, right: 163, bottom: 20 }),
    ...lockStrip(),
  },
  CARD_SIZE,
);

export const DailyDungeonUI = layout('ui.Dungeon.DailyDungeonUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 124, bottom: 40 },
        {
          img_title: title(''),
          list_checkPoint: list(() => EquipDungeonItemUI, { columns: 1, gap: 4, centerX: 0, top: 54, bottom: 32 }),
        },
      ),
      btn_close: backButton(),
    },
  ),
});
