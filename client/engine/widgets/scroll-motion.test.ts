/*
 * Exercises the scroll physics without a stage or clock: a plain object supplies the range and
 * elastic distance, and the tests pass in finger positions and elapsed times themselves. A case
 * presses, follows the finger, releases, and then advances the motion until it is still. Because
 * the motion reads the same track object that the test holds, changing `track.max` midway
 * simulates content that grows or shrinks.
 */
import { expect, test } from 'vitest';
import { ScrollMotion } from './scroll-motion.ts';

const FRAME = 1000 / 60;

/** Content that can be scrolled by 1000 px, pressed at 0. */
function press({ value = 500, elasticDistance = 100, max = 1000 } = {}) {
  // Kept as one mutable object, so that a test can change the range while a motion is under way.
  const track = { max, elasticDistance };
  const motion = new ScrollMotion(track);
  motion.value = value;
  motion.press(0);
  let at = 0;
  return {
    motion,
    track,
    /** Moves the finger by so much in each of the following frames. */
    drag(...moves: number[]) {
      for (const move of moves) {
        // Moves add up across calls to `drag`, since `follow` takes the finger's position and its
        // distance from the press, not a step.
        at += move;
        motion.follow(at, Math.abs(at));
      }
      return motion.value;
    },
    /** Frames until the content rests, and the outermost values on the way. */
    rest(ms = FRAME) {
      let [lowest, highest, frames] = [motion.value, motion.value, 0];
      // The frame limit ends the loop even if a motion never settles.
      for (; !motion.isStill && frames < 1000; frames++) {
        motion.advance(ms);
        lowest = Math.min(lowest, motion.value);
        highest = Math.max(highest, motion.value);
      }
      return { frames, lowest, highest };
    },
  };
}

test('nothing moves until the finger has gone more than 10 screen px, then the content catches up with it', () => {
  const { motion, drag } = press();
  expect(drag(4, 4, 2)).toBe(500);
  expect([motion.isPressed, motion.isRunning]).toEqual([true, false]);
  // The finger is now at 11, just over the threshold, and the content jumps by the whole 11 px
  // instead of the 1 px beyond it.
  expect(drag(1)).toBe(489);
  expect(motion.isRunning).toBe(true);
  expect(drag(-30, 0)).toBe(519);
});

test('past an end the content follows ever less and comes back', () => {
  const { motion, drag, rest } = press({ value: 0 });
  expect(drag(20)).toBe(-20);
  // Resistance grows with the pull: this 50 px move adds 40, and the next two add 30 together.
  expect(drag(50)).toBe(-60);
  expect(drag(50, 50)).toBe(-90);
  motion.release();
  expect(motion.isRunning).toBe(true);
  const { frames, lowest, highest } = rest();
  // 18 frames are 300 ms. A highest value of 0 shows that the content does not overshoot into the
  // range as it springs back.
  expect([motion.value, frames, highest]).toEqual([0, 18, 0]);
  expect(lowest).toBe(-90);
});

test('once a drag has pulled past an end, it does not scroll inside the range', () => {
  const { drag, motion } = press({ value: 1000 });
  expect(drag(-20, 50)).toBe(980);
  // The finger is at 30 for both readings, having gone to 80 and back in between, and the value is
  // the same. It lies within the range, so the release has nothing to spring back.
  expect(drag(50, -50)).toBe(980);
  motion.release();
  expect(motion.isStill).toBe(true);
});

test('without an elastic distance the value never leaves the range', () => {
  const { motion, drag, rest } = press({ value: 30, elasticDistance: 0 });
  // The first two moves are absorbed at 0, and the reversal takes effect at once, without first
  // making up for the 70 px pulled too far.
  expect(drag(50, 50, -10)).toBe(10);
  drag(60, 60, -5, 60);
  motion.release();
  expect(rest().lowest).toBeCloseTo(0);
  expect(motion.value).toBeCloseTo(0);
});

// The last column is the length of the glide. 10 / 0.05 = 200 is the sum of a 10 px step that
// shrinks by a twentieth each frame. Stopping below 1 px a frame leaves out at most 1 / 0.05 = 20
// px, which is the tolerance below.
test.each([
  ['the last three moves are under 2 px on average', [300, 2, 2, 1], 0],
  ['it waited before the release', [-300, 0, 0, 0], 0],
  ['a slow one', [-100, -10, -10, -10], 10 / 0.05],
  ['90 px a frame count as 60', [-90, -90, -90], 60 / 0.05],
])('fling: %s', (_, moves, way) => {
  const { motion, drag, rest } = press({ value: 2000, max: 9000 });
  const from = drag(...moves);
  motion.release();
  expect(motion.isStill).toBe(way === 0);
  rest();
  // A glide ends when its speed falls below 1 px a frame.
  expect(motion.value - from).toBeLessThanOrEqual(way);
  expect(motion.value - from).toBeGreaterThanOrEqual(way - 1 / 0.05);
});

test('a fling goes equally far at twice the frame rate', () => {
  const ways = [1, 2].map(rate => {
    const { motion } = press({ max: 9000 });
    // Both rates move the finger by 120 px in the same total time. The constant travel of 99 is
    // beyond the drag threshold, so the content follows from the first call.
    for (let i = 1; i <= 6 * rate; i++) motion.follow((-20 * i) / rate, 99, FRAME / rate);
    const from = motion.value;
    motion.release();
    while (!motion.isStill) motion.advance(FRAME / rate);
    return motion.value - from;
  });
  expect(ways[0]).toBeGreaterThan(300);
  expect(Math.abs(ways[1]! - ways[0]!)).toBeLessThan(20);
});

test('a glide goes past an end by 25 px at most, and as far at any frame rate', () => {
  for (const ms of [FRAME / 2, FRAME, FRAME * 3]) {
    const { motion, drag, rest } = press({ value: 700 });
    drag(-60, -60, -60);
    motion.release();
    expect(rest(ms).highest).toBe(1025);
    expect(motion.value).toBe(1000);
    const free = press({ max: 9000 });
    free.drag(-60, -60, -60);
    free.motion.release();
    free.rest(ms);
    // Without an end in reach, the drag leads to 500 + 180 = 680 and the glide adds up to 60 /
    // 0.05 = 1200. That makes 1880, less up to 20 for the cut-off tail.
    expect(Math.abs(free.motion.value - 1860)).toBeLessThan(20);
  }
});

test('a press stops the motion, and its release resumes springing back', () => {
  const { motion, drag, rest } = press({ value: 0 });
  drag(50);
  motion.release();
  motion.advance(100);
  const { value } = motion;
  motion.press(0);
  // A travel of 3 px is below the drag threshold, so the press holds the content where it caught
  // it, still past the end.
  motion.follow(3, 3);
  expect([motion.value, motion.isRunning]).toEqual([value, false]);
  motion.release();
  expect(motion.isRunning).toBe(true);
  rest();
  expect(motion.value).toBe(0);
});

test('the position stays valid when the content grows or shrinks during a motion', () => {
  const { motion, drag, track, rest } = press({ value: 1000 });
  drag(-50);
  motion.refit();
  // A refit during the drag must not clamp the pull back to 1000.
  expect(motion.value).toBe(1050);
  motion.release();
  motion.advance(FRAME);
  const { value } = motion;
  // The larger range now includes the current position, so the spring has no end to return to and
  // the content rests where it is.
  track.max = 2000;
  motion.refit();
  expect(rest().highest).toBe(value);
  expect(motion.value).toBe(value);
  track.max = 300;
  motion.refit();
  expect(motion.value).toBe(300);
  // An invalid position falls back to the start, so that NaN cannot spread into later positions.
  motion.moveTo(Number.NaN);
  expect(motion.value).toBe(0);
});
