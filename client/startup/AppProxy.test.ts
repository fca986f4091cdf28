/*
 * Drives the game loop by hand through the engine clock and checks the order of what comes out.
 * Seconds, step lengths and timer names all land in `heard`, so one array shows how they
 * interleave. All tests share one loop and one clock, which only moves forward.
 */
import { beforeEach, expect, test } from 'vitest';
import { useNoScreens } from '../../tests/game.ts';
import { GameData } from '../app/GameData.ts';
import { clock } from '../engine/core/clock.ts';
import { Handler } from '../engine/core/handler.ts';
import { AppProxy } from './AppProxy.ts';

const heard: unknown[] = [];
const hear = (what: unknown) => heard.push(what);
const app = new AppProxy();
let now = 0;

/** Runs one frame after `elapsed` ms. */
function frame(elapsed: number): unknown[] {
  heard.length = 0;
  now += elapsed;
  clock.step(now);
  // A copy is returned because the next frame empties the shared list.
  return [...heard];
}

useNoScreens();
GameData.registerProxy(app);
GameData.facade.registerCommand('FRAME_LOOP', hear);
GameData.facade.registerCommand('SECOND_LOOP', () => hear('second'));

beforeEach(() => {
  // Starting on a whole second leaves no fraction over from the test before, so ticks fall at
  // predictable times.
  now = Math.ceil(now / 1000) * 1000 + 1000;
  frame(0);
});

test('a frame sends its whole seconds first, then steps of at most 20 ms', () => {
  expect(frame(45)).toEqual([20, 20, 5]);
  expect(frame(40)).toEqual([20, 20]);
  expect(frame(0)).toEqual([]);
  // 45 + 40 + 0 + 915 ms complete the first second.
  expect(frame(915)[0]).toBe('second');
});

test('a long pause is caught up only to a limit', () => {
  const caughtUp = frame(3_600_000);
  expect(caughtUp.filter(each => each === 'second')).toHaveLength(60);
  expect(caughtUp.filter(each => each === 20)).toHaveLength(50);
  // Time beyond the limits is dropped, not owed to later frames.
  expect(frame(20)).toEqual([20]);
});

test('frame timers run once and in order, unless their owner clears them', () => {
  const owner = {};
  app.setFrameTimer(60, new Handler(null, hear, ['late']));
  app.setFrameTimer(30, new Handler(null, hear, ['soon']));
  app.setFrameTimer(30, new Handler(owner, hear, ['never']));
  app.clearFrameTimer(owner);
  expect(frame(20)).toEqual([20]);
  // The steps end at 40, 60 and 80 ms, so the timer for 30 runs after the first and the one for 60
  // after the second.
  expect(frame(60)).toEqual([20, 'soon', 20, 'late', 20]);
  expect(frame(20)).toEqual([20]);
});

test('of the times due in one step the one set last runs first, its handlers in their order', () => {
  for (const [delay, name] of [
    [5, 'a'],
    [10, 'b'],
    [5, 'c'],
  ] as const)
    app.setFrameTimer(delay, new Handler(null, hear, [name]));
  // 'c' joins the list of 'a' at 5 ms, while 10 ms was set later and so runs first.
  expect(frame(20)).toEqual([20, 'b', 'a', 'c']);
});
