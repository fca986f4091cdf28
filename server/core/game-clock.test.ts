import os from 'node:os';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DAY, HOUR, MINUTE, SECOND } from '../../common/time.ts';
import { GameClock } from './game-clock.ts';

const START = Date.UTC(2030, 0, 10);
const OPENED = START - 5 * DAY;
const YEAR = 365 * DAY;

let uptimeMs: number;

beforeEach(() => {
  uptimeMs = HOUR;
  vi.useFakeTimers({ toFake: ['Date'], now: START });
  vi.spyOn(os, 'uptime').mockImplementation(() => uptimeMs / SECOND);
  vi.spyOn(console, 'warn').mockReturnValue();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const setClock = (change: number) => vi.setSystemTime(Date.now() + change);

function pass(duration: number): void {
  uptimeMs += duration;
  setClock(duration);
}

/** Each step: by how much the clock is set, how long it then runs, and how far the game is then from the right time. */
test.each<[string, ...[number, number, number][]]>([
  ['back and forth again', [-3 * DAY, 9 * MINUTE, 0], [3 * DAY, HOUR, 0]],
  ['back in two steps', [-3 * DAY, 9 * MINUTE, 0], [-DAY, 9 * MINUTE, 0], [0, 2 * MINUTE, -4 * DAY]],
  ['back to shortly before the opening', [-35.5 * DAY, 9 * MINUTE, 0], [0, 2 * MINUTE, -35.5 * DAY]],
  ['back to long before the opening', [-9000 * DAY, 2 * DAY, 0], [9000 * DAY, 0, 0]],
  ['far ahead and back', [YEAR, 9 * MINUTE, 0], [-YEAR, HOUR, 0]],
  ['far ahead for long, and back', [YEAR, 11 * MINUTE, YEAR], [-YEAR, 9 * MINUTE, YEAR], [0, 2 * MINUTE, 0]],
  ['ahead by a night, and back at once', [8 * HOUR, 0, 8 * HOUR], [-8 * HOUR, 0, 0]],
  ['not at all, during a long sleep', [0, 0, 0]],
])('the clock is set %s', (_, ...steps) => {
  const leaps = vi.fn();
  const clock = new GameClock(leaps);
  clock.resume(START, OPENED);
  pass(30 * DAY);
  let right = START + 30 * DAY;
  let last = 0;
  let expectedLeaps = 0;
  for (const [change, duration, offset] of steps) {
    setClock(change);
    expect(clock.now() - right).toBeOneOf([last, offset]);
    for (let passed = 0; passed < duration; passed += MINUTE) {
      pass(MINUTE);
      clock.check();
    }
    right += duration;
    expect(clock.now() - right).toBe(offset);
    if (offset !== last) expectedLeaps++;
    last = offset;
  }
  expect(leaps).toHaveBeenCalledTimes(expectedLeaps);
});

test('a small correction stops the time for a moment, and never takes it back over a midnight', () => {
  const clock = new GameClock(vi.fn());
  setClock(-2 * SECOND);
  expect(clock.now()).toBe(START);
  pass(3 * SECOND);
  expect(clock.now()).toBe(START + SECOND);
});

test('a start with a clock behind the last run goes on from that run, until the clock is right', () => {
  const clock = new GameClock(vi.fn());
  clock.resume(START + 3 * DAY, OPENED);
  expect(clock.now()).toBe(START + 3 * DAY);
  setClock(4 * DAY);
  expect(clock.now()).toBe(START + 4 * DAY);
});
