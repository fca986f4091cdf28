import { expect, test } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { MSG_ERROR_CODE } from '../result.ts';
import { HOUR, MINUTE } from '../time.ts';
import { banquetRefusal, intervalStart, regenerated, untilNextBanquet } from './vitality.ts';

const { tables } = checkedTables();
const NOW = 1_800_000_000_000;
const { eEC_EverydayVitality_NotInTime: CLOSED, eEC_EverydayVitality_HasGotGift: CLAIMED } = MSG_ERROR_CODE;
const at = (hour: number) => new Date(2026, 0, 15).getTime() + hour * HOUR;

test.each([
  ['the first instant', at(11), 0, CLOSED],
  ['a millisecond later', at(11) + 1, 0, undefined],
  ['the last instant', at(13), 0, CLOSED],
  ['a second claim', at(12), at(11.5), CLAIMED],
  ['dinner after lunch', at(17.5), at(11.5), undefined],
  ["lunch after yesterday's lunch", at(12), at(-12), undefined],
])('banquet: %s', (_, now, lastClaim, refusal) => {
  expect(banquetRefusal(tables, lastClaim, now)).toBe(refusal);
});

test('the countdown aims at the next start, today or tomorrow', () => {
  expect([10, 12, 14, 20].map(hour => untilNextBanquet(tables, at(hour)) / HOUR)).toEqual([1, 5, 3, 15]);
});

test.each([
  ['one whole step', 120, 30 * MINUTE, 130, 0],
  ['several, and keeps the beat', 100, 2 * HOUR + 10 * MINUTE, 140, 10 * MINUTE],
  ['not above the cap', 295, 90 * MINUTE, 300, 0],
  ['nothing at the cap', 300, 90 * MINUTE, 300, 90 * MINUTE],
])('vitality regenerates: %s', (_, before, ago, after, left) => {
  const state = regenerated(tables, { vitality: before, vitalityChangeTime: NOW - ago }, 0, NOW);
  expect(state).toMatchObject({ vitality: after, vitalityChangeTime: NOW - left });
});

test.each([
  ['goes on below the cap', 299, NOW - 20 * MINUTE, NOW - 20 * MINUTE],
  ['starts when vitality was at the cap', 300, NOW - 20 * MINUTE, NOW],
  ['starts when vitality was above the cap', 350, NOW - 20 * MINUTE, NOW],
  ['starts when none is known', 100, 0, NOW],
  ['starts when its start lies ahead', 100, NOW + HOUR, NOW],
])('a change of vitality: the interval %s', (_, vitality, vitalityChangeTime, start) => {
  expect(intervalStart(tables, { vitality, vitalityChangeTime }, NOW)).toBe(start);
});

test('does not regenerate vitality when the start time is unknown', () => {
  const unknown = { vitality: 1, vitalityChangeTime: 0 };
  expect(regenerated(tables, unknown, 0, NOW)).toBe(unknown);
});
