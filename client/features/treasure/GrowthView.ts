/*
 * Draws how a treasure grows: its statistics now and after one more level or step, the next
 * talent, the player level needed and the cost. `showLevel` and `showStep` are the two ways in.
 * Each works out its values with the shared treasure rules and hands them to the same three
 * private methods. Both tabs use one set of controls, so each call also hides or empties what the
 * other may have left. No treasure is kept, so a change shows only after another call.
 */
import type { Statistics, TreasureState } from '../../../common/rules/player.ts';
import {
  treasureLevelCost,
  treasureLevelStatistics,
  treasureMaxLv,
  treasureStepCost,
  treasureStepStatistics,
} from '../../../common/rules/treasure.ts';
import type { TreasureTable } from '../../../common/tables/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { StatisticView } from '../../ui/common/bag-rows.ts';
import { CostItemView } from '../../ui/common/CostItemView.ts';
import { field, onPaper, TEXT_BAD, TEXT_GOOD, TEXT_PLAIN, textButton } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { levelTalents, nextTalentText, STATISTIC_ORDER, stepTalents, templateOf } from './presentation.ts';

/**
 * The cost and limit controls are placed relative to this height, so they move together.
 */
const COST_Y = 278;
/**
 * The height is only a starting value, since `showTalent` moves both columns.
 */
const statisticColumn = (x: number) =>
  list(() => StatisticView, { columns: 1, gap: 4, x, y: 20, scaleX: 1.1, scaleY: 1.1, mouseEnabled: false });

/**
 * `lab_full` and `list_cost` start at the same x and overlap. That works because the list has no
 * entries when the text for a finished treasure is shown.
 */
const GrowthUI = layout('ui.Treasure.GrowthUI', {
  img_field: image({ ...field, fill: true }),
  list_now: statisticColumn(100),
  img_arrow: image({ skin: 'res/talisman/qianghuadashi.png', centerX: 0, y: 58 }),
  list_next: statisticColumn(400),
  img_talent: image(
    { skin: 'res/talisman/tianfu.png', centerX: 0, y: 172 },
    {
      lab_skill: label({
        ...onPaper(23),
        width: 560,
        wordWrap: true,
        align: 'center',
        leading: 4,
        centerX: 0,
        centerY: 0,
      }),
    },
  ),
  row_cost: row(
    { x: 32, y: COST_Y - 6, gap: 4, align: 'middle' },
    {
      lab_costCaption: label({ text: '消耗：', ...onPaper(26) }),
      img_cost: image({ width: 56, height: 56 }),
      lab_cost: label(onPaper(28)),
    },
  ),
  lab_full: label({ ...onPaper(26), x: 104, y: COST_Y + 9 }),
  list_cost: list(() => CostItemView, { repeatY: 1, gap: 0, x: 104, y: COST_Y - 18 }),
  row_limit: row(
    { right: 32, y: COST_Y + 8, align: 'middle' },
    { lab_limitCaption: label({ text: '需要等级：', ...onPaper(26) }), lab_limit: label(onPaper(28)) },
  ),
  btn_up: scaleButton({ ...textButton('', 'orange'), width: 240, centerX: 0, bottom: 4 }),
});

/** The level tab or the step tab: the statistics now and next, the next talent, the cost and the button. */
export class GrowthView extends viewOf(() => GrowthUI) {
  showLevel(table: TreasureTable, treasure: TreasureState): void {
    const { lv } = treasure;
    const { quality } = templateOf(treasure.tplId);
    // At the highest level no cost is looked up and `cost` is undefined. The lines below use that
    // as the sign that the treasure is full.
    const [cost] = lv < treasureMaxLv(table, quality) ? treasureLevelCost(table, quality, lv) : [];
    this.showStatistics(treasureLevelStatistics(table, treasure), treasureLevelStatistics(table, treasure, lv + 1));
    this.showTalent(nextTalentText(levelTalents(treasure)));
    // While growth is possible, the limit is that of the next level: at level 10 the entry for 11.
    // At the top it is that of the level itself.
    this.showLimit(table.lvLimit.get(cost ? lv + 1 : lv), cost ? '' : '（已满级）');
    this.list_cost.visible = false;
    this.img_cost.visible = this.lab_cost.visible = !!cost;
    // The icon, amount and colour below need a cost.
    if (!cost) return;
    this.img_cost.skin = getItemIcon(cost.id);
    this.lab_cost.text = `${cost.amount}`;
    // The amount turns to the warning colour when the player has too few of the item.
    this.lab_cost.color = GameData.ItemProxy.hasEnoughItems([cost]) ? TEXT_PLAIN : TEXT_BAD;
  }

  showStep(table: TreasureTable, treasure: TreasureState): void {
    const { step } = treasure;
    // An empty list means that the last step is reached, as a missing cost does in `showLevel`.
    const cost = treasureStepCost(table, treasure);
    this.showStatistics(treasureStepStatistics(table, treasure), treasureStepStatistics(table, treasure, step + 1));
    this.showTalent(nextTalentText(stepTalents(treasure)));
    this.showLimit(table.stepLimit.get(cost.length ? step + 1 : step), cost.length ? '' : '（已满阶）');
    // A step may cost several items, so the list takes the place of the single icon and amount.
    this.img_cost.visible = this.lab_cost.visible = false;
    this.list_cost.show(cost, (cell, item) => cell.show(item));
  }

  private showStatistics(now: Statistics, next: Statistics): void {
    this.list_now.show(STATISTIC_ORDER, (cell, which) => cell.show(now, which));
    this.list_next.show(STATISTIC_ORDER, (cell, which) => {
      cell.show(next, which);
      // Set after `show`, so that this colour is the one applied last.
      cell.lab_num.color = TEXT_GOOD;
    });
  }

  /** Without a talent, the statistics move down into its place. */
  private showTalent(text: string): void {
    this.img_talent.visible = !!text;
    this.lab_skill.text = text;
    // With a talent the columns stand at 20 and the arrow at 58, as in the layout. Without one
    // they stand at 60 and 98.
    this.list_now.y = this.list_next.y = text ? 20 : 60;
    this.img_arrow.y = this.list_now.y + 38;
  }

  /** `fullText` is empty while the treasure can still grow. */
  private showLimit(neededLv: number | undefined, fullText: string): void {
    const { UserProxy } = GameData;
    // Shows the player's level before the needed one, such as 35/40. A missing limit counts as 0.
    this.lab_limit.text = `${UserProxy.userInfo.lv}/${neededLv ?? 0}`;
    this.lab_limit.color = UserProxy.hasLv(neededLv ?? 0) ? TEXT_PLAIN : TEXT_BAD;
    this.lab_full.text = fullText;
    // One test drives both: a full treasure shows the text and greys the button, and an empty text
    // undoes both.
    this.lab_full.visible = this.btn_up.gray = !!fullText;
  }
}
