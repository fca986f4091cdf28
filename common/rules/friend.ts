// How many friends a player may have, and how many of their gifts a day.
import type { Tables } from '../tables.ts';
import { VIPBuffType, vipPrivilege } from './recharge-vip.ts';

/** Only the latest enemies are remembered. */
export const MAX_ENEMIES = 20;

export function maxFriends(tables: Tables, vip: number): number {
  return tables.friend.numberMax + vipPrivilege(tables, VIPBuffType.Friend, vip);
}

/** The gifts that a player may take on one day. */
export function maxGifts(tables: Tables, vip: number): number {
  return tables.friend.getMax + vipPrivilege(tables, VIPBuffType.GiftTimes, vip);
}
