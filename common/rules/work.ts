// The dessert shop earns while its owner plays, and stops when it is full.
import type { ItemInfo, Tables } from '../tables.ts';
import { SECOND } from '../time.ts';
import { VIPBuffType, vipPrivilege } from './recharge-vip.ts';

export interface WorkShop {
  /** The owner's level. */
  readonly lv: number;
  /** Somebody else takes a share. */
  readonly hasMaster: boolean;
  /** How many others work here. */
  readonly employees: number;
}

/** Milliseconds after which the shop is full. */
export function maxWorkTime(tables: Tables, vip: number): number {
  return (tables.work.maxTime + vipPrivilege(tables, VIPBuffType.WorkTime, vip)) * SECOND;
}

/**
 * What a shop holds after so many milliseconds more, in fractions: only whole pieces can be shown and taken, but a
 * fraction that is dropped on the way would be lost.
 */
export function workIncome(
  tables: Tables,
  shop: WorkShop,
  time: number,
  accrued: readonly ItemInfo[] = [],
): ItemInfo[] {
  const { rewards, cd } = tables.work;
  const row = rewards.named(Math.min(shop.lv, rewards.last()));
  if (!row) return [];
  const share = (shop.hasMaster ? row.bossPercent : 100) + row.employeePercent * shop.employees;
  const periods = time / (cd * SECOND);
  return row.rewards.map(({ id, amount }) => {
    const held = accrued.find(item => item.id === id)?.amount ?? 0;
    return { id, amount: held + (amount * share * periods) / 100 };
  });
}

/** By so little a sum of fractions may fall short of the whole that it makes. */
const HAIR = 1e-6;

export function wholeItems(list: readonly ItemInfo[]): ItemInfo[] {
  return list.map(({ id, amount }) => ({ id, amount: Math.floor(amount + HAIR) }));
}
