/*
 * Fills a list row with a treasure's icon, name, statistics and wearer. The name and quality are
 * looked up by template id, the statistics are computed from the owned state, and that state is
 * kept so that a later tap can open the matching tip.
 */
import type { Statistics, TreasureState } from '../../../common/rules/player.ts';
import { STATISTICS } from '../../../common/rules/statistics-sum.ts';
import { treasureStatistics, treasureTable } from '../../../common/rules/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { openTreasureTip } from '../../model/treasure-actions.ts';
import { getQualityColorOnPaper } from '../res/paths.ts';
import { onTap } from '../widgets/press.ts';
import { ROW_ICON, ROW_SIZE, ROW_TEXT_X, rowBackground, rowName, StatisticView, WearerView } from './bag-rows.ts';
import { CommonTreasureItemView } from './CommonTreasureItemView.ts';

const TreasureItemUI = layout(
  'ui.Common.TreasureItemUI',
  {
    img_bg: rowBackground(),
    box_icon: view(() => CommonTreasureItemView, ROW_ICON),
    lab_name: rowName(),
    list_property: list(() => StatisticView, { repeatY: 1, gap: 6, x: ROW_TEXT_X, y: 66, mouseEnabled: false }),
    box_hero: view(() => WearerView, { right: 22, y: 12 }),
  },
  ROW_SIZE,
);

/** An owned talisman or pet as a row of a list. A tap opens its tip. */
export class TreasureItemView extends viewOf(() => TreasureItemUI) {
  private treasure: TreasureState | undefined;

  protected override createChildren(): void {
    // Attached once, the handler reads the field at the time of the tap, so a row that is filled
    // again opens the tip of its current treasure. Before the first `show`, a tap does nothing.
    onTap(this, () => this.treasure && openTreasureTip(this.treasure.tplId, this.treasure.id));
  }

  show(treasure: TreasureState, order: readonly (keyof Statistics)[] = STATISTICS): void {
    const { tables } = GameData;
    // A template id missing from the table gives an empty name and quality 0.
    const { name = '', quality = 0 } = treasureTable(tables, treasure.tplId).templates.get(treasure.tplId) ?? {};
    const statistics = treasureStatistics(tables, treasure);
    this.treasure = treasure;
    this.box_icon.setItem(treasure);
    this.lab_name.text = name;
    // Talismans and pets begin with the colour of the second item quality.
    this.lab_name.color = getQualityColorOnPaper(quality + 1);
    // `order` sets both which statistics appear and their sequence.
    this.list_property.show(order, (cell, which) => cell.show(statistics, which));
    this.box_hero.show(treasure.hero);
  }
}
