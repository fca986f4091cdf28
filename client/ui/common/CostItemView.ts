/*
 * Shows one item of a cost with its icon and an owned/needed count, which changes colour when the
 * player has too few. `show` fills the cell and remembers the id, which the tap handler, set once,
 * reads at the time of the tap.
 */
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { lookOf } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { onTap } from '../widgets/press.ts';
import { onPaper, TEXT_BAD, TEXT_PLAIN } from './styles.ts';

const CostItemUI = layout(
  'ui.Common.CostItemUI',
  {
    img_itemBg: image({ width: 72, height: 72, centerX: 0 }),
    img_item: image({ width: 58, height: 58, centerX: 0, y: 7 }),
    lab_num: label({ ...onPaper(22), centerX: 0, y: 72 }),
  },
  { width: 130, height: 102 },
);

/** One item of a cost, as owned/needed. A tap shows its sources. */
export class CostItemView extends viewOf(() => CostItemUI) {
  private itemID = 0;

  protected override createChildren(): void {
    onTap(this, () => UIManager.startup('GetItemTipView', { itemID: this.itemID }));
  }

  show({ id, amount }: ItemInfo): void {
    const look = lookOf(id);
    this.itemID = id;
    // An id for which `lookOf` finds nothing clears both pictures.
    this.img_itemBg.skin = look?.frame ?? '';
    this.img_item.skin = look?.icon ?? '';
    // With 3 owned and 5 needed this reads 3/5. The count is taken now, so a later change shows
    // only after another `show`.
    this.lab_num.text = `${GameData.ItemProxy.getItemCount(id)}/${amount}`;
    this.lab_num.color = GameData.ItemProxy.hasEnoughItem(id, amount) ? TEXT_PLAIN : TEXT_BAD;
  }
}
