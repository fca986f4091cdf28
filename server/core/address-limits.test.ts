import { expect, test } from 'vitest';
import { createAddressLimits } from './address-limits.ts';

test('an account is exempt at the addresses that it signs in from, but they are not remembered for ever', () => {
  const { wrongPasswords } = createAddressLimits();
  const now = Date.now();
  const takeTurn = (address: string) => wrongPasswords.takeTurn('cat123', address, false, now);
  takeTurn('stranger');
  for (let tries = 0; tries < 10; tries++) wrongPasswords.count('cat123');
  wrongPasswords.addHome('cat123', '192.0.2.1');
  takeTurn('stranger');
  expect(takeTurn('192.0.2.1')).toBe(0);
  for (let others = 0; others < 20_000; others++) wrongPasswords.addHome(`dog${others}`, '192.0.2.2');
  takeTurn('stranger');
  expect(takeTurn('192.0.2.1')).toBeGreaterThan(0);
});
