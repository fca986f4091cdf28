/*
 * Lays out the window of one checkpoint: its picture with enemies and stars, the cost, the rewards
 * and a row of buttons. CheckPointView extends a class built from CheckPointUI and fills the
 * controls by name, so names and nesting matter to it. Texts that stay the same are written here,
 * while names, amounts, counts and item pictures are left empty for the view.
 */
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { stars } from '../../ui/common/stars.ts';
import { board, field, onColor, onPaper, shade, textButton } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { cardPicture } from './checkpoint-card.ts';

/**
 * Serves as the margin on both sides: the captions and the cost begin 48 from the left, and the
 * row of times ends 48 from the right.
 */
const LEFT_PX = 48;
/**
 * The caption of a reward row. Its y is measured in the panel, not in the field behind it, so
 * moving the field means moving the captions and both lists as well.
 */
const caption = (text: string, y: number) => label({ text, ...onPaper(26), x: LEFT_PX, y });

/**
 * One cell of the fixed rewards. The number begins at 50, just after the 48 wide icon, and has 88
 * of the cell's 138 left before the next cell.
 */
const FixedRewardUI = layout(
  'ui.Dungeon.FixedRewardUI',
  { img_item: image({ width: 48, height: 48 }), lab_num: label({ ...onPaper(26), x: 50, centerY: 0 }) },
  { width: 138, height: 48 },
);

/**
 * The buttons at the bottom fill the panel almost completely. btn_once ends at 128 + 150 = 278 and
 * btn_quick begins at 280; that one ends at 444, and btn_challenge begins at 672 - 28 - 196 = 448.
 * A wider button therefore needs room from its neighbours. The last two have an empty text of
 * their own, because a child label carries the changing sweep count and a child row combines the
 * word, the vitality picture and the cost.
 */
export const CheckPointUI = layout('ui.Dungeon.CheckPointUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 672, height: 660, centerX: 0, centerY: 0 },
        {
          box_picture: box(
            { left: 26, right: 26, y: 26, height: 190 },
            {
              ...cardPicture(),
              list_enemy: list(image({ width: 96, height: 96 }), { repeatY: 1, gap: 4, centerX: 0, bottom: 18 }),
              row_name: row(
                { x: 24, y: 18, gap: 10, align: 'middle' },
                { lab_name: label(onColor(34)), list_star: stars() },
              ),
            },
          ),
          row_cost: row(
            { x: LEFT_PX, y: 230, align: 'middle' },
            {
              lab_costCaption: label({ text: '消耗体力：', ...onPaper(26) }),
              icon_cost: image({ width: 48, height: 48 }),
              lab_costNum: label(onPaper(28)),
            },
          ),
          row_times: row(
            { right: LEFT_PX, y: 238, align: 'middle' },
            { lab_timesCaption: label({ text: '今日已挑战次数：', ...onPaper(26) }), lab_times: label(onPaper(28)) },
          ),
          img_field: image({ ...field, left: 30, right: 30, y: 290, height: 196 }),
          lab_fixed: caption('通关奖励：', 314),
          list_fixReward: list(() => FixedRewardUI, { repeatY: 1, x: 182, y: 306 }),
          lab_lucky: caption('幸运奖励：', 402),
          list_reward: list(() => GetItemRenderView, {
            repeatY: 1,
            gap: 4,
            scaleX: 0.65,
            scaleY: 0.65,
            x: 182,
            y: 376,
          }),
          btn_array: scaleButton({ skin: 'res/checkpoint/buzhen1.png', x: 28, bottom: 48 }),
          btn_once: scaleButton({
            ...textButton('扫荡1次', 'blue'),
            labelStyle: { ...onColor(28), centerY: -3 },
            width: 150,
            x: 128,
            bottom: 56,
          }),
          btn_quick: scaleButton(
            { ...textButton('', 'blue'), width: 164, x: 280, bottom: 56 },
            { lab_maxTimes: label({ ...onColor(28), centerX: 0, centerY: -3 }) },
          ),
          btn_challenge: scaleButton(
            { ...textButton('', 'orange'), width: 196, right: 28, bottom: 56 },
            {
              row_challenge: row(
                { centerX: 0, centerY: -3, align: 'middle' },
                {
                  lab_challenge: label({ text: '挑战', ...onColor(34) }),
                  img_vitality: image({ skin: 'res/items/4.png', width: 44, height: 44 }),
                  lab_cost: label(onColor(30)),
                },
              ),
            },
          ),
          btn_close: closeButton({ right: -10, top: -16 }),
        },
      ),
    },
  ),
});
