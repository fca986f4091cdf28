/*
 * Draws the rows that compare attack, life and defence, for the level and breakthrough tabs.
 * `showGrowth` goes through the fixed `rows` table and uses each key to read both sets of
 * statistics, so a caller only supplies the values before and after.
 */
import type { Statistics } from '../../../common/rules/player.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { List } from '../../engine/widgets/list.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';

/**
 * Each entry holds a key of `Statistics`, a caption and an icon file name, in the order shown on
 * the screen. `as const` keeps the keys literal, which lets them index the statistics.
 */
const rows = [
  ['atk', '攻击', 'gongji'],
  ['hp', '生命', 'xue'],
  ['def', '防御', 'fanyu'],
] as const;

const GrowthRowUI = layout(
  'ui.Hero.GrowthRowUI',
  {
    img_band: image({ skin: 'res/herodetail/hang.png', sizeGrid: '0,16,0,16', fill: true }),
    img_icon: image({ x: 18, centerY: 0, width: 38, height: 38 }),
    lab_property: label({ ...onPaper(26), x: 68, centerY: 0 }),
    lab_before: label({ ...onPaper(28), centerX: -20, centerY: 0 }),
    img_arrow: image({ skin: 'res/common/icon/jiantou_1.png', centerX: 88, centerY: 0, scaleX: 0.62, scaleY: 0.62 }),
    lab_after: label({ ...onPaper(28), color: '#3f7a1c', centerX: 190, centerY: 0 }),
  },
  { width: 560, height: 46 },
);

/** A row that compares a statistic now and after the next upgrade. */
export class GrowthRow extends viewOf(() => GrowthRowUI) {}

/** Fills the comparison rows. Without `after`, only the current values are shown. */
export function showGrowth(list: List<GrowthRow>, before: Statistics, after?: Statistics): void {
  list.show(rows, (row, [statistic, name, icon], i) => {
    row.img_band.visible = i % 2 === 0;
    row.img_icon.skin = `res/common/icon/${icon}.png`;
    row.lab_property.text = name;
    row.lab_before.text = formatRounded(before[statistic]);
    // The arrow and the right-hand value are set in both cases, so a row filled earlier with an
    // `after` does not keep them.
    row.img_arrow.visible = !!after;
    row.lab_after.text = after ? formatRounded(after[statistic]) : '';
  });
}

/**
 * Rounding comes before formatting, so 1234.6 is formatted as 1235.
 */
const formatRounded = (value: number) => formatNum2Str(Math.round(value));
