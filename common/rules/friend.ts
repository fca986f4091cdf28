// The limits on a player's friends, enemies and daily gifts.
import type { Tables } from '../tables.ts';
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
