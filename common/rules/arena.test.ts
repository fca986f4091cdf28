import { expect, test } from 'vitest';
import { builtTables as tables } from '../../server/testing/tables.ts';
import { bestIndexInRange, challengeCost, newBestReward } from './arena.ts';

test.each([
  [4, 0],
  [105, 100],
  [106, 96],
  [5000, 2900],
  [10001, 2801],
])('index %i may challenge up to index %i', (index, best) => {
  expect(bestIndexInRange(tables, index)).toBe(best);
});

test('five challenges are free, and those beyond the table cost its last price', () => {
  expect([4, 5, 41, 42, 99].map(count => challengeCost(tables, count)[0]?.amount)).toEqual([undefined, 5, 40, 40, 40]);
});

test('a climb pays the same in one leap as in many steps, and nothing below the best place', () => {
  const diamonds = (best: number, place: number) => newBestReward(tables, best, place)[0]?.amount ?? 0;
  const stops = [5001, 4950, 2901, 1999, 501, 77, 10, 1];
  const inSteps = stops.slice(1).reduce((sum, place, index) => sum + diamonds(stops[index]!, place), 0);
  expect([inSteps, diamonds(5001, 1)]).toEqual([290, 290]);
  expect([diamonds(300, 300), diamonds(300, 400)]).toEqual([0, 0]);
});
