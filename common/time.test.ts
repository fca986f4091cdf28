/*
 * Checks that day arithmetic follows a time zone's calendar instead of fixed 24-hour steps.
 * Setting `process.env.TZ` makes the machine's own `Date` the reference, and `setTimeZone` then
 * gives the server's offsets to a client elsewhere.
 */
import { afterEach, expect, test } from 'vitest';
import { atTimeOfDay, DAY, daysBetween, HOUR, machineTimeZone, setTimeZone, startOfDay } from './time.ts';

const zone = process.env.TZ;
afterEach(() => {
  process.env.TZ = zone;
  setTimeZone([]);
});

test('days follow the calendar across daylight saving changes', () => {
  process.env.TZ = 'Europe/Berlin';
  const spring = Date.UTC(2027, 2, 28, 10);
  // Berlin's clocks go forward that morning, so its midnights fall at 23:00 UTC on the 27th and
  // 22:00 UTC on the 28th.
  expect(startOfDay(spring, 1) - startOfDay(spring)).toBe(23 * HOUR);
  const autumn = Date.UTC(2027, 9, 31, 10);
  expect(startOfDay(autumn, 1) - startOfDay(autumn)).toBe(25 * HOUR);

  expect(daysBetween(startOfDay(spring), startOfDay(spring, 1) - 1)).toBe(0);
  expect(daysBetween(startOfDay(spring, 1) - 1, startOfDay(spring, 1))).toBe(1);
  expect(daysBetween(autumn, autumn - 7 * DAY)).toBe(-7);
});

// The last value is the expected list length: a starting offset and two changes in each of three
// years make 7.
test.each([
  ['changes in the night', 'Europe/Berlin', 7],
  ['skips a midnight each spring', 'Asia/Beirut', 7],
  ['repeats a midnight each autumn', 'America/Havana', 7],
  ['changes by half an hour', 'Australia/Lord_Howe', 7],
  ['has no name that a browser knows', 'CST-8', 1],
])("a client elsewhere finds the server's midnights and evenings in a time zone that %s", (_, serverZone, offsets) => {
  process.env.TZ = serverZone;
  const opened = Date.UTC(2026, 0, 5, 3, 7);
  const timeZone = machineTimeZone(opened, opened + 3 * 365 * DAY);
  expect(timeZone).toHaveLength(offsets);
  // Expected times come from local `Date` fields, so they must be computed before TZ changes
  // below.
  const days = Array.from({ length: 2 * 365 * 5 }, (_, i) => {
    const date = new Date(opened + i * 0.2 * DAY);
    const at = (hour: number, daysLater = 0) =>
      new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater, hour).getTime();
    return { now: date.getTime(), midnight: at(0), evening: at(18), tomorrow: at(0, 1) };
  });

  process.env.TZ = 'America/Los_Angeles';
  setTimeZone(timeZone);
  const found = days.map(({ now }) => ({
    now,
    midnight: startOfDay(now),
    evening: atTimeOfDay(now, 18 * HOUR),
    tomorrow: startOfDay(now, 1),
  }));
  expect(found).toEqual(days);
});
