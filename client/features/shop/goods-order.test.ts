/*
 * Checks the three sort functions on small lists whose expected order can be worked out by hand.
 * The flash sale and the exchange use made-up goods, while the equipment shop takes real rows from
 * the checked content tables.
 */
import { expect, test } from 'vitest';
import { PieceShopType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import { checkedTables } from '../../../content/check.ts';
import { exchangeOrder, flashSaleOrder, pieceShopOrder } from './goods-order.ts';

const { tables } = checkedTables();
const ORANGE_GEAR_BOX = 601044;
const price = { id: SystemID.MONEY, amount: 1 };
/**
 * Price is the same everywhere because no order looks at it. A limit of 0 stands for unlimited.
 */
const goods = (id: number, limit: number, itemID: number = SystemID.GOLD) => ({
  id,
  limit,
  originCost: price,
  currentCost: price,
  item: [{ id: itemID, amount: 1 }],
});
const ids = (sorted: readonly { id: number }[]) => sorted.map(({ id }) => id);

test('a flash sale lists the goods with the most purchases left first, and unlimited ones after them', () => {
  // Only goods 3 have been bought, once. The keys are 1 - 5 = -4 for goods 3, -1 for 2 and 4, and
  // 0 for 1; the tie goes to the lower id.
  const sorted = flashSaleOrder([goods(1, 0), goods(4, 1), goods(2, 1), goods(3, 5)], id => Number(id === 3));
  expect(ids(sorted)).toEqual([3, 2, 4, 1]);
});

test('an exchange lists common goods before rare ones and sold-out goods last; unlimited goods never sell out', () => {
  // Each has been bought once, which uses up only goods 1. Goods 3 and 4 both hold gold and tie,
  // so the id decides; the box in goods 2 ranks higher and follows them.
  const offered = [goods(1, 1), goods(2, 5, ORANGE_GEAR_BOX), goods(4, 5), goods(3, 0)];
  expect(ids(exchangeOrder(tables, offered, () => 1))).toEqual([3, 4, 2, 1]);
});

test('the equipment shop lists by group, then the finer piece first, and what is sold last', () => {
  const inGroup = (group: number) => [...tables.equip_shop.goods.values()].filter(({ quality }) => quality === group);
  // Relies on the table's order: the last piece of group 1 must be finer than its first.
  const [plain, fine, scroll, sold] = [inGroup(1)[0]!, inGroup(1).at(-1)!, inGroup(2)[0]!, inGroup(1)[1]!];
  const type = PieceShopType.Equip;
  const places = [sold, scroll, plain, fine].map(({ id }, index) => ({ type, id, index, isSoldOut: id === sold.id }));
  expect(ids(pieceShopOrder(tables, places))).toEqual(ids([fine, plain, scroll, sold]));
});
