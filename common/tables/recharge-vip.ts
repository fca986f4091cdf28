// VIP levels and their privileges.
import { keyed, map, number, type RowOf, ref, rows, text } from './form.ts';

/** An item of a VIP gift. With `effect` 1 its cell glows. */
const vipItemForm = { id: ref('item', 'id'), number: number('number'), effect: number('effect', 0) };

const vipForm = {
  vipLv: number('vip_lv'),
  /** The total payment, in fen, that this level needs. */
  money: number('rmb'),
  description: text('description'),
  items: rows('reward', vipItemForm),
};

const tiers = (tag: string, value: string) => map(tag, number('vip'), number(value));

export const vipTable = {
  rewards: keyed('vip', 'vipLv', vipForm, 'unbroken'),
  vipVitality: tiers('restore_number', 'number'),
  /** The extra work time by VIP level, in seconds. */
  vipWork: tiers('work_time', 'number'),
  vipGift: tiers('get_max', 'number'),
  vipFriend: tiers('friend_max', 'number'),
  vipName: tiers('red_name', 'red'),
  vipOnceGet: tiers('once_get_gift', 'get'),
  vipOnceGive: tiers('once_give_away', 'give'),
  vipBattle: tiers('battle_skip', 'skip'),
};
export type VipLvInfo = RowOf<typeof vipForm>;
export type VipInfo = RowOf<typeof vipItemForm>;
