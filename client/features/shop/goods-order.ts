// The order in which each shop lists its goods. Goods that tie keep the server's order.
import { PieceShopType } from '../../../common/enums/shop.ts';
import { getSystemType } from '../../../common/ids.ts';
import { purchasesLeft } from '../../../common/rules/shop-limited.ts';
import { pieceShopTable } from '../../../common/rules/shop-pieces.ts';
import { sortedBy } from '../../../common/sort.ts';
import type { Tables } from '../../../common/tables.ts';
import type { GlobalShopInfo } from './GlobalShopProxy.ts';
import type { PieceShopStatusItemInfo } from './PieceShopProxy.ts';

/** Ranks items of one kind: heroes by quality, equipment by quality and then stars, all others by their star. */
function gradeOf({ hero, equipment_basics, items }: Tables, itemID: number): number {
  if (getSystemType(itemID) === 'HERO') return hero.information.get(itemID)?.quality ?? 0;
  const equipment = equipment_basics.templates.get(itemID);
  return equipment ? equipment.quality * 5 + equipment.star : (items.items.get(itemID)?.star ?? 0);
}

export const pieceShopOrder = (tables: Tables, places: readonly PieceShopStatusItemInfo[]) =>
  sortedBy(places, ({ type, id, isSoldOut }) => {
    const goods = pieceShopTable(tables, type).goods.get(id);
    const status = Number(isSoldOut);
    if (goods && type === PieceShopType.Equip)
      return [status, goods.quality, -gradeOf(tables, goods.itemID), goods.itemID];
    if (goods && type === PieceShopType.Hero) return [status, -gradeOf(tables, goods.itemID)];
    return [status];
  });

type BoughtCount = (goodsID: number) => number;

/** The most purchases left first. Goods without a limit count as having none, so they follow all that can be bought. */
export const flashSaleOrder = (goods: Iterable<GlobalShopInfo>, bought: BoughtCount) =>
  sortedBy(goods, ({ id, limit }) => [bought(id) - limit, id]);

export const exchangeOrder = (tables: Tables, goods: Iterable<GlobalShopInfo>, bought: BoughtCount) =>
  sortedBy(goods, ({ id, limit, item }) => [
    Number(purchasesLeft(limit, bought(id)) <= 0),
    gradeOf(tables, item[0]?.id ?? 0),
    id,
  ]);
