import { SystemID } from '../ids.ts';
import type { ShopGoods } from '../tables/shop.ts';
import type { ItemInfo } from '../tables.ts';

/** What a purchase of goods for diamonds takes and gives. */
export function shopPurchase(goods: Pick<ShopGoods, 'itemID' | 'number' | 'emoney'>, count: number) {
  return {
    cost: { id: SystemID.MONEY, amount: goods.emoney * count },
    gain: { id: goods.itemID, amount: goods.number * count },
  } satisfies Record<string, ItemInfo>;
}
