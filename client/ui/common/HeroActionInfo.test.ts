/*
 * Checks the cat's behaviour by stepping simulated time through `update`, without any real clock
 * or animation. One test samples thousands of random actions, one fixes the random numbers to
 * trace a single run, and one covers how clips and standing times end an action.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Rectangle } from '../../engine/core/geometry.ts';
import { HeroActionInfo } from './HeroActionInfo.ts';

const area = new Rectangle(100, 600, 200, 100);
/** The area plus a margin, because the last step of a run may overshoot a little. */
const near = new Rectangle(98, 598, 204, 104);
const weights = [
  { action: 'stand', probability: 5000 },
  { action: 'run', probability: 2000 },
  { action: 'idle1', probability: 1500 },
  { action: 'idle2', probability: 1500 },
];
// Puts `Math.random` back, so the fixed value of one test does not reach the next.
afterEach(() => {
  vi.restoreAllMocks();
});

test('a cat runs first, never repeats an action, and stays in its area', () => {
  const cat = new HeroActionInfo(area, weights);
  const counts: Record<string, number> = {};
  let last: string | undefined;
  for (let i = 0; i < 4000; i++) {
    cat.nextAction();
    const { currentAction } = cat;
    if (i === 0) expect(currentAction).toBe('run');
    expect(currentAction).not.toBe(last);
    if (last === 'run') counts[currentAction!] = (counts[currentAction!] ?? 0) + 1;
    last = currentAction;
    // The comparison with a string is meant to fail, so that the message shows the stray
    // coordinates.
    while (!cat.update(20, false)) if (!near.contains(cat.x, cat.y)) expect([cat.x, cat.y]).toBe('in the area');
  }
  const after = Object.values(counts).reduce((sum, count) => sum + count, 0);
  // After a run the other weights add up to 8000, so standing should follow in 5000 / 8000 = 0.625
  // of the cases, here within 0.05.
  expect(counts.stand! / after).toBeCloseTo(0.625, 1);
});

test('a run lasts as long as its distance needs, and the next action starts where it ended', () => {
  // With 0.999 both offsets round to their maximum, which makes (300, 700) the target. The later
  // pick lands at 7992 of 8000, inside the last weight, `idle2`.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  const cat = new HeroActionInfo(area, weights);
  cat.pos(100, 700);
  cat.nextAction();
  // The run is 200 px to the right, at 50 px a second.
  expect([cat.update(3990, false), cat.speedX]).toEqual([false, 0.05]);
  expect(cat.update(20, false)).toBe(true);
  const { x } = cat;
  cat.nextAction();
  expect([cat.x, cat.currentAction]).toEqual([x, 'idle2']);
});

test('an idle action waits for its clip to end, or for the standing time if there is no clip', () => {
  const cat = new HeroActionInfo(area, [{ action: 'idle1', probability: 1 }]);
  cat.nextAction();
  // The first action is always a run, so the idle clip needs a second call.
  cat.nextAction();
  expect([cat.currentAction, cat.update(60_000, true)]).toEqual(['idle1', false]);
  // The standing time lies between 2000 and 5000 ms: 1900 is too short for any draw, and 5000 in
  // total is enough for all.
  expect([cat.update(1900, false), cat.update(3100, false)]).toEqual([false, true]);
});
