/*
 * Checks the VIP rules against the real content tables: payment to level, level to privilege, and
 * level to daily prices. The expected numbers come from those tables, so changed content can fail
 * these tests too.
 */
import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { pricesOfDay, VIPBuffType, vipLevel, vipPrivilege } from './recharge-vip.ts';

const { tables } = checkedTables();

// 599 and 600 enclose the first threshold, which counts as reached when met exactly.
it.each([
  [599, 0],
  [600, 1],
  [299_999, 9],
  [9_000_000, 10],
])('paying %i fen gives VIP %i', (fen, level) => {
  expect(vipLevel(tables, fen)).toBe(level);
});

it('holds a privilege until a higher level raises it', () => {
  const at = (type: VIPBuffType, vip: number) => vipPrivilege(tables, type, vip);
  expect([at(VIPBuffType.BattleSkip, 2), at(VIPBuffType.BattleSkip, 3), at(VIPBuffType.OnceGive, 1)]).toEqual([
    0, 1, 0,
  ]);
  expect(at(VIPBuffType.Friend, 7)).toBe(90);
});

it('adds purchases with each VIP level', () => {
  const { numbers } = tables.buy_power;
  expect(pricesOfDay(numbers, 2)).toEqual([15, 30]);
  expect(pricesOfDay(numbers, 10)).toEqual([15, 30, 30, 30, 45, 45, 45, 60, 60, 60, 80, 80, 80]);
  // A price of 0 still counts as a purchase.
  expect(pricesOfDay(tables.fortune.numbers, 0)).toEqual([0, 0, 2, 2, 4]);
});
