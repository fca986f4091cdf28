import { expect, test } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { DAY, MINUTE, SECOND } from '../time.ts';
import { isBoxPeriod, shellAt, shotDamage, type Volley, volleysAfterShot, waitTime } from './world-boss.ts';

const { tables } = checkedTables();
const OPENS = new Date(2030, 0, 5, 18).getTime();
const LENGTH = 15 * MINUTE;

test.each([
  [-1, 1, false],
  [0, 0, false],
  [LENGTH - 1, 0, false],
  [LENGTH, DAY - LENGTH, false],
  [LENGTH + 1, DAY - LENGTH - 1, true],
])('%i ms after six the wait is %i ms, and boxes open: %s', (offset, wait, hasBoxes) => {
  expect([waitTime(tables, OPENS + offset), isBoxPeriod(tables, OPENS + offset)]).toEqual([wait, hasBoxes]);
});

test('the five bands of the aim bar do 0, 7.5, 30, 7.5 and 0 times the attack', () => {
  const damages = [0, 0.39, 0.4, 0.6, 1].map(ratio => shotDamage(tables, 100, new Map(), shellAt(tables, ratio)));
  expect(damages).toEqual([0, 750, 3000, 750, 0]);
});

test.each([
  ['each hero fires once until the cool-down ends', [0, 5, 10, 15, 58, 60], [1, 3, 4, 0, 0, 1]],
  ['a hero who stood loaded is followed by a whole volley', [0, 70, 74, 78, 82, 86], [1, 3, 1, 3, 4, 0]],
  ['a late shot may also have begun a volley, whose next is due sooner', [0, 70, 74, 78, 130, 131], [1, 3, 1, 3, 4, 3]],
])('%s', (_, seconds, positions) => {
  const heroes = new Map([1, 3, 4].map(position => [position, 901000 + position]));
  let volleys: Volley[] = [];
  let lastShotTime = 0;
  const fired = seconds.map(second => {
    const now = OPENS + second * SECOND;
    const next = volleysAfterShot(tables, heroes, volleys, lastShotTime, now);
    if (next.length) [volleys, lastShotTime] = [next, now];
    return next[0]?.position ?? 0;
  });
  expect(fired).toEqual(positions);
});
