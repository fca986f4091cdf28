// The normal shop, the four piece shops and the limited shops.
import { keyed, map, number, type RowOf, ref, rows, text, within } from './form.ts';
import { items, price } from './shared.ts';

const goodsForm = {
  shopID: number('shop_id'),
  /** The item whose icon the goods show. */
  icon: ref('item', 'icon'),
  listType: number('list'),
  saleType: number('type'),
  name: text('name'),
  isHide: number('hide', 0),
};

const pricedForm = { ...goodsForm, itemID: ref('item', 'id'), number: number('number'), emoney: number('emoney') };

export const shopTable = {
  shopOpenLv: within('shop', number('openlv')),
  /** The goods that are sold for diamonds. */
  goods: within('shop', keyed('shop_list', 'shopID', pricedForm)),
  /** The goods that are sold for real money. Their `shopID` is an id in the pay table. */
  recharge: within('shop', keyed('pay_list', 'shopID', { ...goodsForm, shopID: ref('pay', 'shop_id') })),
};

export type ShopGoods = RowOf<typeof pricedForm>;

const pieceShop = (goods: string, item: string, amount: string) => ({
  openLv: number('openlv'),
  /** Milliseconds until the goods change by themselves. */
  refreshInterval: number('time'),
  goods: keyed(goods, 'id', {
    id: number('shop_id'),
    itemID: ref('item', item),
    number: number(amount),
    costID: ref('item', 'id'),
    costNumber: number('number'),
    name: text('name'),
    quality: number('quality'),
    weight: number('weight'),
    maxBuyTimes: number('buy_times', 1),
  }),
  /** How many goods of each quality are offered at once. */
  show: map('show', number('quality'), number('number')),
  /** The free refreshes a day, by VIP level. */
  refreshFreeNumber: within('refresh', map('free_number', number('vip'), number('number'), 'unbroken')),
  refreshMaxNumber: within('refresh', map('refresh_number', number('vip'), number('number'), 'unbroken')),
  playerRefreshCost: within('refresh', within('expend', price())),
});

export const heroShopTable = pieceShop('hero_list', 'hero_id', 'hero_number');
export const equipShopTable = pieceShop('equip_list', 'equip_id', 'equip_number');
export const treasureShopTable = pieceShop('limit_time_list', 'equip_id', 'equip_number');
export type PieceShopTable = RowOf<typeof heroShopTable>;

/** The limited shops. A flash sale's prices are in diamonds, an exchange's in the token of its run. */
export const globalShopTable = {
  tokens: rows('token', { id: ref('item', 'id') }),
  shops: keyed('shop', 'shopType', {
    shopType: number('shop_type'),
    goods: rows('goods', {
      id: number('id'),
      price: number('price'),
      /** The price before the discount; 0 for none. */
      formerPrice: number('former_price', 0),
      /** The purchases a round; 0 for no limit. */
      limit: number('limit', 0),
      contents: items('item'),
    }),
  }),
};
