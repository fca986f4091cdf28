/*
 * Checks the calendar arithmetic of activity runs at the exact milliseconds where a state changes.
 * The sample entry runs on days 7 to 19 in three rounds of four days, stays open through day 19
 * and starts again on day 21. Each open run is also converted to a round schedule, which must give
 * the same round and the same end.
 */
import { expect, test } from 'vitest';
import { startOfDay } from '../time.ts';
import { closingTime, roundAt, roundEnd, runAt, runsClosedBetween, scheduleOf } from './time-activity.ts';

const opened = new Date(2025, 2, 1, 15).getTime();
const day = (count: number) => startOfDay(opened, count);
const entry = { id: 10008, type: 0, firstDay: 7, roundDays: 4, roundCount: 3, keepDays: 1, everyDays: 14 };

test.each([
  ['before the first run', day(7) - 1, undefined],
  ['at its first moment', day(7), { index: 0, round: 1 }],
  ['at the last moment of a round', day(11) - 1, { index: 0, round: 1 }],
  ['when that round has ended, in spite of the keep time', day(11), { index: 0, round: 2 }],
  ['in the keep time', day(20) - 1, { index: 0, round: 3 }],
  ['between two runs', day(20), undefined],
  ['a year later', day(7 + 26 * 14 + 5), { index: 26, round: 2 }],
])('calendar and round schedule agree on the round %s', (_, now, expected) => {
  // An end belongs to what follows: at `day(20)` the run is already closed.
  const run = runAt(entry, opened, now);
  expect(run && { index: run.index, round: run.round }).toEqual(expected);
  if (!run) return;
  const schedule = scheduleOf(run);
  expect([roundAt(schedule, now), roundEnd(schedule, run.round)]).toEqual([run.round, run.roundEndTime]);
  expect(closingTime(schedule)).toBeGreaterThan(now);
});

test('each closed run is found once, however long the gap', () => {
  // A run counts if it closes after `from` and no later than `to`. Runs 1 and 2 close on days 34
  // and 48; with `everyDays` 0 there is only run 0.
  const closed = (from: number, to: number, everyDays = 14) =>
    runsClosedBetween({ ...entry, everyDays }, opened, from, to).map(({ index }) => index);
  expect([closed(opened, day(20) - 1), closed(day(19), day(20)), closed(day(20), day(50))]).toEqual([[], [0], [1, 2]]);
  expect([closed(opened, day(99), 0), closed(day(20), day(99), 0)]).toEqual([[0], []]);
});
