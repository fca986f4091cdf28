import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { SystemID } from '../ids.ts';
import { assistantLevelsCost, resonanceLevels } from './hero-fetters.ts';
import { newPlayer, type PlayerState } from './player.ts';

const { tables } = checkedTables();

function assistedBy(count: number, lv: number, resonateLv = 0): PlayerState {
  const ids = Array.from({ length: count }, (_, index) => 901001 + index);
  return {
    ...newPlayer(),
    resonateLv,
    assistants: new Map(ids.map((id, index) => [index + 1, id])),
    heroes: new Map(ids.map(id => [id, { id, lv, star: 1, talismanID: 0, petID: 0, breakStep: 0 }])),
  };
}

it.each([
  ['nothing is unlocked', 10, 0, [undefined, 1]],
  ['an assistant is missing', 9, 5, [undefined, 1]],
  ['a level is unlocked', 10, 5, [5, 6]],
  ['the top is reached', 10, 20, [20, 20]],
])('the current and next resonance levels when %s', (_, count, resonateLv, expected) => {
  const { current, next } = resonanceLevels(tables, assistedBy(count, 30, resonateLv));
  expect([current?.lv, next.lv]).toEqual(expected);
});

it('sums the level costs of the assistants below the threshold only', () => {
  const thousands = assistantLevelsCost(tables, assistedBy(5, 24), 25).map(({ id, amount }) => [
    id,
    Math.floor(amount / 1000),
  ]);
  expect(thousands).toEqual([
    [SystemID.FOOD, 41],
    [SystemID.GOLD, 22],
  ]);
  expect(assistantLevelsCost(tables, assistedBy(5, 30), 25)).toEqual([]);
});
