// The row of buttons that lead to the places where an item can be obtained.
import { paidFunctions } from '../../../common/enums/functions.ts';
import type { ItemSourceInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { List } from '../../engine/widgets/list.ts';
import { addPressEffect } from '../widgets/press.ts';
import { onRowTap } from '../widgets/row-tap.ts';
import { showStars, stars } from './stars.ts';
import { onPaper } from './styles.ts';

/** Shorter rows are padded to this length with "coming soon" entries. */
const MIN_SOURCES = 3;

const ItemSourceRenderUI = layout(
  'ui.Common.ItemSourceRenderUI',
  {
    img_frame: image({ skin: 'res/itemless/buzhu1.png', centerX: 0 }),
    img_source: image({ centerX: 0, y: 8 }),
    list_star: stars(0.6, { centerX: 0, y: 84 }),
    lab_source: label({ ...onPaper(24), centerX: 0, y: 116 }),
  },
  { width: 172, height: 150 },
);

class ItemSourceView extends viewOf(() => ItemSourceRenderUI) {
  protected override createChildren(): void {
    addPressEffect(this);
  }

  show(source: ItemSourceInfo | undefined, name: string): void {
    this.disabled = !source;
    this.img_source.skin = `res/itemless/${source?.systemModule ?? 'qidai1'}.png`;
    this.lab_source.text = name;
    showStars(this.list_star, source?.star ?? 0);
  }
}

export const sources = (top: number) =>
  list(() => ItemSourceView, { repeatY: 1, gap: 14, top, centerX: 0, width: 3 * 172 + 2 * 14 });

/**
 * Fills the row with an item's sources. After a tap, `done` is told whether the source's screen is opening. With
 * `hasOwnWords` the sources use the item's own descriptions, and the row is not padded.
 */
export function showSources(
  row: List<ItemSourceView>,
  itemID: number,
  done: (isOpening: boolean) => void,
  hasOwnWords = false,
): void {
  const { function_module, equipment_basics } = GameData.tables;
  const template = GameData.ItemProxy.getItemTemplate(itemID);
  const places = template && 'sources' in template ? template.sources : equipment_basics.sources;
  const shown: (ItemSourceInfo | undefined)[] = places.filter(
    ({ systemModule }) => !GameData.RechargeProxy.isClosed || !paidFunctions.includes(systemModule),
  );
  while (!hasOwnWords && shown.length < MIN_SOURCES) shown.push(undefined);
  onRowTap(row, index => {
    const place = shown[index];
    if (place) done(GameData.SystemProxy.gotoSystem(place.systemModule, itemID || undefined));
  });
  row.show(shown, (cell, place) => {
    const name = hasOwnWords ? place?.desc : function_module.functions.get(place?.systemModule ?? 0)?.name;
    cell.show(place, name ?? '敬请期待');
  });
}
