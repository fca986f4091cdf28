/*
 * Lays out the limited shop: a stall under drifting balloons, and below it a panel with a row of
 * tokens and the list of goods. One table of balloons yields both the pictures and their key
 * frames; `BalloonsUI` joins them by name, and `LimitShopUI` embeds the result. Token pictures,
 * counts and both deadline labels have no content here and are left to the code that uses the
 * layout.
 */
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { backButton, listField } from '../../ui/common/frames.ts';
import { GoodsRowView } from '../../ui/common/GoodsRowView.ts';
import { board, onColor, onPaper, shade, TEXT_BAD } from '../../ui/common/styles.ts';

/** Each balloon's place, and how far it drifts sideways and upwards. */
const balloons = (
  [
    [-6, 70, 6, 16],
    [66, 18, -8, 22],
    [140, 66, 5, -12],
    [216, 22, 8, 14],
    [296, 44, -6, -16],
    [376, 16, 7, 12],
    [452, 62, -5, 20],
    [526, 20, 8, -14],
    [596, 72, -7, 18],
  ] as const
).map(([x, y, drift, rise], i) => ({
  name: `img_balloon${i}`,
  control: image({ skin: `res/balloon/${i + 1}.png`, x, y }),
  keys: {
    x: { 0: x, 10: x + drift, 20: x, 30: x - drift, 40: x },
    y: { 0: y, 10: y - rise * 0.7, 20: y - rise, 30: y - rise * 0.3, 40: y },
  },
}));

/**
 * Controls and key frames come from the same array, so their names match. Frame 40 repeats frame
 * 0, which lets the loop restart without a jump. The first balloon's y runs 70, 58.8, 54, 65.2,
 * 70; a negative rise, as in the third, goes down first.
 */
const BalloonsUI = layout(
  'ui.LimitShop.BalloonsUI',
  Object.fromEntries(balloons.map(({ name, control }) => [name, control])),
  {
    width: 692,
    height: 280,
    timelines: { balloon: { loop: true, keys: Object.fromEntries(balloons.map(({ name, keys }) => [name, keys])) } },
  },
);

/**
 * The count starts at x 64, 8 px after the 56 px picture.
 */
const tokenCell = box(
  { width: 150, height: 56 },
  { img_item: image({ width: 56, height: 56 }), lab_itemNum: label({ ...onPaper(30), x: 64, centerY: 0 }) },
);

/**
 * The panel is held at both top and bottom, so the goods list takes up any change in height: with
 * `box_view` 1136 px high, the panel gets 712 px and the list 542.
 */
export const LimitShopUI = layout('ui.LimitShop.LimitShopUI', {
  box_bg: box({}, { img_maskbg: shade(0.7) }),
  box_view: box(
    {},
    {
      box_balloons: view(() => BalloonsUI, { centerX: 0, top: 14, mouseEnabled: false }),
      img_stall: image(
        { skin: 'res/limitShop/xianshishangdian.png', centerX: 0, top: 160, mouseEnabled: true },
        { lab_hint: label({ text: '集齐对应物品可兑换', ...onColor(32), x: 58, y: 112 }) },
      ),
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 400, bottom: 24 },
        {
          list_item: list(tokenCell, { x: 40, y: 24, repeatY: 1, gap: 8 }),
          lab_reclaim: label({ text: '活动结束，回收剩余物品', ...onPaper(24, TEXT_BAD), right: 38, y: 40 }),
          img_field: listField(86, 66),
          list_reward: list(() => GoodsRowView, { columns: 1, gap: 2, centerX: 0, top: 96, bottom: 74 }),
          lab_activitydeadline: label({ ...onPaper(22), x: 34, bottom: 32 }),
          lab_rewarddeadline: label({ ...onPaper(22), right: 34, bottom: 32 }),
        },
      ),
      btn_close: backButton(),
    },
  ),
});
