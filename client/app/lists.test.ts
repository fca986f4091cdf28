/*
 * Checks the order that sorting by several keys gives, and the sums that amounts by id add up to.
 */
import { expect, test } from 'vitest';
import { Dictionary } from '../engine/core/dictionary.ts';
import { addDictionary, sortArrayWithKeys } from './lists.ts';

test('sorts by several keys, each in its own direction, and is stable', () => {
  const days = [
    { status: 0, day: 1 },
    { status: 2, day: 3 },
    { status: 2, day: 2 },
    { status: 0, day: 1, late: true },
  ];
  const [a, b, c, d] = days;
  sortArrayWithKeys(days, [-1, 'status', item => item.day]);
  // The -1 turns round `status` alone: 2 comes before 0, then day 2 before day 3. `a` and `d` tie
  // on both keys and keep their order.
  expect(days).toEqual([c, b, a, d]);
  const numbers = [3, 1, 2];
  sortArrayWithKeys(numbers, [-1, '']);
  expect(numbers).toEqual([3, 2, 1]);
});

test('amounts add up by id, and zero totals are removed', () => {
  const sum = new Dictionary<number>();
  const cost = new Dictionary<number>();
  // A string key and the number 600030 are the same id here, so 2 + 5 gives one entry of 7.
  cost.set('600030', 5);
  addDictionary(
    sum,
    [
      [600030, 2],
      [2, 10],
    ],
    cost,
    [[2, -10]],
  );
  expect([...sum]).toEqual([[600030, 7]]);
});
