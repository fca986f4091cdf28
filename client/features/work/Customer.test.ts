import { expect, test } from 'vitest';
import { Customer, workHeroStatus } from './Customer.ts';

const STEP_MS = 20;

test.each([0, 438])('a customer walks to the seat at %i, pays within ten seconds, eats and walks on', seatX => {
  const customer = new Customer(902001, seatX, false);
  const changes: { status: number; inSite: boolean; time: number }[] = [];
  let longestStep = 0;
  for (let time = 0; !customer.hasLeft; time += STEP_MS) {
    const { x } = customer;
    if (customer.update(STEP_MS)) changes.push({ status: customer.status, inSite: customer.inSite, time });
    longestStep = Math.max(longestStep, Math.abs(customer.x - x));
  }
  const { wait, order, eat, eating, eatEnd, end } = workHeroStatus;
  expect(changes.map(({ status }) => status)).toEqual([wait, order, eat, eating, eatEnd, end]);
  expect(changes.map(({ inSite }) => inSite)).toEqual([false, true, true, true, true, false]);
  expect(changes[2]!.time).toBeLessThan(10_000);
  expect(longestStep).toBeCloseTo(4);
  expect(customer.x).toBeGreaterThanOrEqual(800);
});
