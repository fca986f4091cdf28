// The limits on a player's friends, enemies and daily gifts, and the price of a duel.
import type { ItemInfo, Tables } from '../tables.ts';
import { VIPBuffType, vipPrivilege } from './recharge-vip.ts';

/** The length of the enemy list. Older enemies are dropped. */
export const MAX_ENEMIES = 20;

export function maxFriends(tables: Tables, vip: number): number {
  return tables.friend.numberMax + vipPrivilege(tables, VIPBuffType.Friend, vip);
}

/** The gifts that a player may take on one day. */
export function maxGifts(tables: Tables, vip: number): number {
  return tables.friend.getMax + vipPrivilege(tables, VIPBuffType.GiftTimes, vip);
}

/** What a duel costs a challenger of this level. Above the last band it costs the same as in that band. */
export function duelCost(tables: Tables, lv: number): ItemInfo {
  const bands = [...tables.contest.costPk.values()];
  return (bands.find(({ lvMax }) => lv <= lvMax) ?? bands.at(-1)!).cost;
}
