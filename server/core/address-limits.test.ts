import { expect, test } from 'vitest';
import { createAddressLimits } from './address-limits.ts';

test('an account is exempt where it has signed in lately, and old addresses are forgotten', () => {
  const { wrongPasswords } = createAddressLimits();
  const now = Date.now();
  const takeTurn = (address: string) => wrongPasswords.takeTurn('cat123', address, false, now);
  takeTurn('stranger');
  for (let tries = 0; tries < 10; tries++) wrongPasswords.count('cat123');
  for (const home of ['192.0.2.1', '192.0.2.2', '192.0.2.1']) wrongPasswords.addHome('cat123', home);
  takeTurn('stranger');
  expect([takeTurn('192.0.2.1'), takeTurn('192.0.2.2')]).toEqual([0, 0]);
  for (let others = 1; others < 20_000; others++) wrongPasswords.addHome(`dog${others}`, '192.0.2.3');
  expect(takeTurn('192.0.2.1')).toBe(0);
  expect(takeTurn('192.0.2.2')).toBeGreaterThan(0);
});
