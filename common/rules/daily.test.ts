import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { HOUR, MINUTE, SECOND } from '../time.ts';
import { pricesOfDay, VIPBuffType, vipLevel, vipPrivilege } from './recharge-vip.ts';
import { regenerated, untilNextVitality } from './vitality.ts';
import { maxWorkTime, wholeItems, workIncome } from './work.ts';

const { tables } = checkedTables();
const NOW = 1_800_000_000_000;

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
  expect(pricesOfDay(tables.fortune.numbers, 0)).toEqual([0, 0, 2, 2, 4]);
});

it.each([
  ['one whole step', 120, 30 * MINUTE, 130, 30 * MINUTE],
  ['several, and keeps the beat', 100, 2 * HOUR + 10 * MINUTE, 140, 20 * MINUTE],
  ['not above the cap', 295, 90 * MINUTE, 300, 0],
  ['nothing at the cap', 300, 90 * MINUTE, 300, 0],
])('vitality regenerates: %s', (_, before, ago, after, next) => {
  const state = regenerated(tables, { vitality: before, vitalityChangeTime: NOW - ago }, 0, NOW);
  expect(state.vitality).toBe(after);
  expect(untilNextVitality(tables, state, NOW)).toBe(next);
});

it('does not regenerate vitality when the start time is unknown', () => {
  const unknown = { vitality: 1, vitalityChangeTime: 0 };
  expect(regenerated(tables, unknown, 0, NOW)).toBe(unknown);
});

it.each([
  ['with a master and two workers', { lv: 30, hasMaster: true, employees: 2 }, 80, [120, 40], [200, 90]],
  ['and drops fractions only at the end', { lv: 1, hasMaster: true, employees: 1 }, 20, [0, 0], [15, 6]],
])('the shop earns %s', (_, shop, seconds, held, expected) => {
  const accrued = [2, 600030].map((id, index) => ({ id, amount: held[index]! }));
  const income = wholeItems(workIncome(tables, shop, seconds * SECOND, accrued));
  expect(income.map(item => item.amount)).toEqual(expected);
});

it('gives VIP players a longer work time', () => {
  expect([0, 1, 2, 10].map(vip => maxWorkTime(tables, vip) / HOUR)).toEqual([8, 8, 10, 18]);
});
