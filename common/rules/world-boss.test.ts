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

/** The position that fires at each of these seconds, with three heroes; 0 for a refused shot. */
function firedAt(...seconds: number[]): number[] {
  const heroes = new Map([1, 3, 4].map(position => [position, 901000 + position]));
  let volleys: Volley[] = [];
  let lastShotTime = 0;
  return seconds.map(second => {
    const now = OPENS + second * SECOND;
    const next = volleysAfterShot(tables, heroes, volleys, lastShotTime, now);
    if (next.length) [volleys, lastShotTime] = [next, now];
    return next[0]?.position ?? 0;
  });
}

test('each hero fires once until the cool-down ends', () => {
  expect(firedAt(0, 5, 10, 15, 58, 60)).toEqual([1, 3, 4, 0, 0, 1]);
});

test('a late shot may end the old volley or begin a new one, but never adds a shot', () => {
  expect(firedAt(0, 70, 74, 78, 82)).toEqual([1, 3, 1, 3, 4]);
  expect(firedAt(0, 70, 74, 78, 130, 134, 138)).not.toContain(0);
  expect(firedAt(0, 70, 71, 72, 73, 74, 75, 76).filter(Boolean)).toHaveLength(6);
});
