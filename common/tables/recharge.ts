// What is sold for money, and the gifts for those who pay.
import { keyed, map, number, type RowOf, ref, row, rows, text, within } from './form.ts';
import { items, price, rewardItems } from './shared.ts';

const payForm = {
  payID: number('pay_id'),
  /** 1 when the first purchase gives more: `firstMul` times as much. */
  double: number('double'),
  name: text('name'),
  /** The price in fen. */
  price: number('price'),
  /** The product's id in the iOS store. */
  appleID: text('apple_id'),
  rewards: items('goods'),
};

export const payTable = {
  firstMul: within('pay', number('multiple', 2)),
  goods: within('pay', keyed('pay_list', 'payID', payForm)),
};

export const monthCardTable = {
  month: row('month', {
    requestId: number('month_id'),
    /** How long one card lasts, in seconds. */
    vipTime: number('month_time'),
    vitality: number('power_number', 0),
    /** Diamonds given with the card. */
    money: number('emoney_number'),
    /** The card's daily rewards. */
    rewards: items('reward'),
  }),
};

export type PayInfo = RowOf<typeof payForm>;

export const firstPayTable = {
  reward: rewardItems('reward'),
  hero: row('hero', { id: ref('hero', 'id'), effect: number('effect') }),
};

/** The cumulative recharge rewards, by total payment in fen. */
export const addPayTable = {
  explain: within('add_pay', text('explain')),
  thresholds: within('add_pay', map('rmbs', number('rmb'), rewardItems('reward'))),
};

export const everydayPayTable = {
  buyMax: number('buy_max'),
  /** By the player's level, a purchase for each weekday: 0 is Sunday. */
  bands: rows('goods', {
    lvMin: number('lv_min'),
    lvMax: number('lv_max'),
    days: map('days', number('day'), ref('pay', 'pay_id')),
  }),
};

export const growFundTable = {
  helpTip: within('grow_fund', text('help')),
  funds: within(
    'grow_fund',
    keyed('shop_list', 'vipLv', {
      vipLv: number('vip_lv'),
      price: price(),
      /** The fund's payouts, by the player level that they need. */
      list: map('rewards', number('lv'), items('reward')),
    }),
  ),
};
