// The dessert shop's idle income, which accrues over time until the shop is full.
import type { ItemInfo, Tables } from '../tables.ts';
import { SECOND } from '../time.ts';
import { VIPBuffType, vipPrivilege } from './recharge-vip.ts';

export interface WorkShop {
  /** The owner's level. */
  readonly lv: number;
  /** Whether the shop has a master, who takes a share of the income. */
  readonly hasMaster: boolean;
  /** How many other players work in the shop. */
  readonly employees: number;
}

/** Milliseconds after which the shop is full. */
export function maxWorkTime(tables: Tables, vip: number): number {
  return (tables.work.maxTime + vipPrivilege(tables, VIPBuffType.WorkTime, vip)) * SECOND;
}

/**
 * The shop's stock after `time` more ms. Amounts keep their fractions, so that nothing is lost between updates;
 * `wholeItems` rounds them for display and collection.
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

/** Added before rounding down, so that floating-point error cannot turn 1 into 0. */
const EPSILON = 1e-6;

export function wholeItems(list: readonly ItemInfo[]): ItemInfo[] {
  return list.map(({ id, amount }) => ({ id, amount: Math.floor(amount + EPSILON) }));
}
