import { afterEach, expect, test } from 'vitest';
import { DAY, daysBetween, HOUR, startOfDay } from './time.ts';

const zone = process.env.TZ;
afterEach(() => {
  process.env.TZ = zone;
});

test('days follow the calendar across daylight saving changes', () => {
  process.env.TZ = 'Europe/Berlin';
  const spring = Date.UTC(2027, 2, 28, 10);
  expect(startOfDay(spring, 1) - startOfDay(spring)).toBe(23 * HOUR);
  const autumn = Date.UTC(2027, 9, 31, 10);
  expect(startOfDay(autumn, 1) - startOfDay(autumn)).toBe(25 * HOUR);

  expect(daysBetween(startOfDay(spring), startOfDay(spring, 1) - 1)).toBe(0);
  expect(daysBetween(startOfDay(spring, 1) - 1, startOfDay(spring, 1))).toBe(1);
  expect(daysBetween(autumn, autumn - 7 * DAY)).toBe(-7);
});
