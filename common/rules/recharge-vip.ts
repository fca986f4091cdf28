// The VIP level follows from what a player has paid, and each privilege from the level.
import type { DailyPrices } from '../tables/vitality.ts';
import type { Tables } from '../tables.ts';

export const VIPBuffType = {
  Vitality: 1,
  WorkTime: 2,
  GiftTimes: 3,
  Friend: 4,
  Name: 5,
  OnceGet: 6,
  OnceGive: 7,
  BattleSkip: 8,
} as const;
export type VIPBuffType = (typeof VIPBuffType)[keyof typeof VIPBuffType];

const tiers = {
  [VIPBuffType.Vitality]: 'vipVitality',
  [VIPBuffType.WorkTime]: 'vipWork',
  [VIPBuffType.GiftTimes]: 'vipGift',
  [VIPBuffType.Friend]: 'vipFriend',
  [VIPBuffType.Name]: 'vipName',
  [VIPBuffType.OnceGet]: 'vipOnceGet',
  [VIPBuffType.OnceGive]: 'vipOnceGive',
  [VIPBuffType.BattleSkip]: 'vipBattle',
} as const;

/** The VIP level that a total payment, in fen, has reached. */
export function vipLevel(tables: Tables, totalRecharge: number): number {
  let level = 0;
  for (const { vipLv, money } of tables.vip.rewards.values()) if (money <= totalRecharge) level = vipLv;
  return level;
}

/** The value of a privilege at a VIP level. Durations are in seconds. */
export function vipPrivilege(tables: Tables, type: VIPBuffType, vip: number): number {
  let value = 0;
  for (const [from, worth] of tables.vip[tiers[type]]) if (from <= vip) value = worth;
  return value;
}

/** The lowest VIP level that has a privilege. */
export function firstVipWith(tables: Tables, type: VIPBuffType): number {
  return [...tables.vip[tiers[type]]].find(([, worth]) => worth > 0)?.[0] ?? 0;
}

/** The diamond prices of a day's successive purchases. The list's length is the daily limit. */
export function pricesOfDay(prices: DailyPrices, vip: number): number[] {
  return prices.filter(price => price.vip <= vip).map(price => price.emoney);
}
