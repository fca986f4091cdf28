/*
 * Draws one row of the bag for an item, a piece of equipment, a treasure or a piece. The entry's
 * key tells its kind; show makes the matching part visible and hands it the value. Items are drawn
 * by showItem in this view, and the other kinds by shared views of their own.
 */
import { descriptionLines } from '../../../common/rules/items.ts';
import { GameData } from '../../app/GameData.ts';
import { box, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { BagPieceItemView } from '../../ui/common/BagPieceItemView.ts';
import { ROW_ICON, ROW_SIZE, ROW_TEXT_X, rowBackground } from '../../ui/common/bag-rows.ts';
import { EquipItemView } from '../../ui/common/EquipItemView.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { onPaper, textButton } from '../../ui/common/styles.ts';
import { TreasureItemView } from '../../ui/common/TreasureItemView.ts';
import { getQualityColorOnPaper } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import type { BagEntry } from './bag-kinds.ts';
import { useItem } from './use-item.ts';

/**
 * The description is narrower when the use button stands to its right.
 */
const DESCRIPTION_WIDTH_PX = { besideButton: 314, alone: 466 };

/**
 * lab_desc wraps but has no width here, because showItem chooses it for each item.
 */
const BagItemUI = layout(
  'ui.Bag.BagItemUI',
  {
    box_item: box(
      { fill: true },
      {
        img_bg: rowBackground(),
        box_getitem: view(() => GetItemRenderView, ROW_ICON),
        row_name: row(
          { x: ROW_TEXT_X, y: 16, gap: 10, align: 'middle' },
          { lab_name: label(onPaper(28)), lab_num: label(onPaper(26)) },
        ),
        lab_desc: label({ ...onPaper(21), x: ROW_TEXT_X, y: 56, wordWrap: true, leading: 4 }),
        btn_use: scaleButton({ ...textButton('使 用', 'green'), width: 152, right: 16, centerY: -2 }),
      },
    ),
    box_equip: view(() => EquipItemView),
    box_treasure: view(() => TreasureItemView),
    box_piece: view(() => BagPieceItemView),
  },
  ROW_SIZE,
);

/** A row of the bag. It holds the parts for all kinds and shows the one that its entry needs. */
export class BagItemView extends viewOf(() => BagItemUI) {
  /**
   * All four flags are set each time, so a row that showed another kind before keeps nothing of
   * it. The checks narrow the type, and the last branch compiles only while a piece is the one
   * kind left.
   */
  show(entry: BagEntry): void {
    this.box_item.visible = 'item' in entry;
    this.box_equip.visible = 'equip' in entry;
    this.box_treasure.visible = 'treasure' in entry;
    this.box_piece.visible = 'piece' in entry;
    if ('item' in entry) this.showItem(entry.item);
    else if ('equip' in entry) this.box_equip.show(entry.equip);
    else if ('treasure' in entry) this.box_treasure.show(entry.treasure);
    else this.box_piece.show(entry.piece);
  }

  /**
   * Only an item with a non-zero type gets the button and the narrow description. An id that the
   * table lacks has no type, so it appears without a name or a button.
   */
  private showItem(id: number): void {
    const { name = '', star, type } = GameData.tables.items.items.get(id) ?? {};
    this.box_getitem.setItem(id, 0, { noTip: true });
    this.lab_name.text = name;
    this.lab_num.text = `x${GameData.ItemProxy.getItemCount(id)}`;
    this.lab_name.color = this.lab_num.color = getQualityColorOnPaper(star);
    this.lab_desc.width = type ? DESCRIPTION_WIDTH_PX.besideButton : DESCRIPTION_WIDTH_PX.alone;
    this.lab_desc.text = descriptionLines(GameData.tables, id).summary;
    this.btn_use.visible = !!type;
    // Assigned at each drawing, so a reused row acts on the item it shows now and not on an
    // earlier one.
    this.btn_use.clickHandler = () => useItem(id);
  }
}
