import { expect, test } from 'vitest';
import { builtTables as tables } from '../../server/testing/tables.ts';
import { rescuePool } from './adventure.ts';

// As the rescue screen promises.
test.each([
  [2, [1, 2, 3]],
  [5, [2]],
  [10, [3]],
])('rescue %i frees a hero of one of the qualities %j', (planetLv, expected) => {
  const qualities = rescuePool(tables, planetLv).map(({ hero }) => tables.hero.information.get(hero)!.quality);
  expect([...new Set(qualities)]).toEqual(expected);
});
