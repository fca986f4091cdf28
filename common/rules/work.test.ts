import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { HOUR, SECOND } from '../time.ts';
import { maxWorkTime, wholeItems, workIncome } from './work.ts';

const { tables } = checkedTables();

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
