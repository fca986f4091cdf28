// What diamonds buy, what money brings, and what comes back by itself.
import { keyed, map, number, type RowOf, ref, rows, text, within } from './form.ts';
import { items } from './shared.ts';

const goodsForm = {
  shopID: number('shop_id'),
  /** The item whose picture it shows. */
  icon: ref('item', 'icon'),
  listType: number('list'),
  saleType: number('type'),
  name: text('name'),
  isHide: number('hide', 0),
};

const pricedForm = { ...goodsForm, itemID: ref('item', 'id'), number: number('number'), emoney: number('emoney') };

export const shopTable = {
  shopOpenLv: within('shop', number('openlv')),
  /** For diamonds. */
  goods: within('shop', keyed('shop_list', 'shopID', pricedForm)),
  /** For money: each bears the number of its purchase. */
  recharge: within('shop', keyed('pay_list', 'shopID', { ...goodsForm, shopID: ref('pay', 'shop_id') })),
};

/** A gift entry; one with `effect` 1 shines. */
const vipItemForm = { id: ref('item', 'id'), number: number('number'), effect: number('effect', 0) };

const vipForm = {
  vipLv: number('vip_lv'),
  /** The fen that lead to this level. */
  money: number('rmb'),
  description: text('description'),
  items: rows('reward', vipItemForm),
};

const tiers = (tag: string, value: string) => map(tag, number('vip'), number(value));

export const vipTable = {
  rewards: keyed('vip', 'vipLv', vipForm, 'unbroken'),
  vipVitality: tiers('restore_number', 'number'),
  /** In seconds. */
  vipWork: tiers('work_time', 'number'),
  vipGift: tiers('get_max', 'number'),
  vipFriend: tiers('friend_max', 'number'),
  vipName: tiers('red_name', 'red'),
  vipOnceGet: tiers('once_get_gift', 'get'),
  vipOnceGive: tiers('once_give_away', 'give'),
  vipBattle: tiers('battle_skip', 'skip'),
};

/** One more purchase a day each, open from a VIP level on, at a price of its own. */
const dailyPrices = () => rows('numbers', { vip: number('vip'), emoney: number('emoney') });

export const fortuneTable = {
  openLv: within('fortune', number('openlv')),
  helpDescption: within('fortune', text('help')),
  eventGold: within('fortune', map('event_gold', number('lv'), number('gold'), 'unbroken')),
  numbers: within('fortune', dailyPrices()),
  crits: within(
    'fortune',
    rows('crits', {
      crit: number('crit'),
      weight: number('weight'),
      /** The event that tells everybody, 0 for none. */
      news: number('id', 0),
    }),
  ),
};

export const powerTable = {
  /** Vitality comes back by itself up to this. */
  powerMax: number('power_max'),
  /** Seconds of one step. */
  cd: number('cd'),
  /** Vitality of one step. */
  number: number('number'),
  powerHelp: text('help'),
};

export const buyPowerTable = {
  /** Vitality of one purchase. */
  prowerNumber: number('power_number'),
  numbers: dailyPrices(),
};

export const everydayGetPowerTable = {
  openLv: number('open_lv'),
  help: text('help'),
  reward: items('reward'),
  /** Hours of the clock as text, such as 11:00. */
  times: rows('time', { openTime: text('open_time'), endTime: text('end_time') }),
};

export type ShopGoods = RowOf<typeof pricedForm>;
export type VipLvInfo = RowOf<typeof vipForm>;
export type VipInfo = RowOf<typeof vipItemForm>;
export type DailyPrices = RowOf<typeof buyPowerTable>['numbers'];
