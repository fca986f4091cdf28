import { beforeEach, expect, test, vi } from 'vitest';
import { Clock, clock } from './clock.ts';
import { Dictionary } from './dictionary.ts';
import { backOut, eases } from './ease.ts';
import { Emitter } from './emitter.ts';
import { Handler } from './handler.ts';
import { log } from './log.ts';
import { tweens } from './tween.ts';

const heard: unknown[] = [];
const hear = (...what: unknown[]) => {
  heard.push(what.length > 1 ? what : what[0]);
};
const take = () => heard.splice(0);
const owner = {};

beforeEach(() => {
  take();
});

test('events pass bound arguments first, spread arrays, and honour removals during an emit', () => {
  const emitter = new Emitter();
  const late = () => hear('late');
  emitter.on('tap', owner, hear, ['bound']);
  emitter.once('tap', owner, () => emitter.off('tap', owner, late));
  emitter.on('tap', owner, late);
  emitter.emit('tap', [1, 2]);
  emitter.emit('tap', { x: 1 });
  expect(take()).toEqual([
    ['bound', 1, 2],
    ['bound', { x: 1 }],
  ]);
  expect([emitter.removeAllListeners().emit('tap'), emitter.hasListener('tap')]).toEqual([false, false]);
});

test('a frame runs timers, frame callbacks, moves and frame-end callbacks in that order', () => {
  const frame = new Clock();
  frame.eachMove(owner, () => hear('move'));
  frame.eachFrame(owner, () => {
    hear('frame');
    frame.atFrameEnd(owner, end);
    frame.atFrameEnd(owner, end);
    frame.after(0, owner, soon);
  });
  const end = () => {
    hear('end');
    frame.atFrameEnd(owner, last);
  };
  const last = () => hear('last');
  const soon = () => hear('timer');
  frame.step(16);
  expect(take()).toEqual(['frame', 'move', 'end', 'last']);
  frame.step(32);
  expect(take()).toEqual(['timer', 'frame', 'move', 'end', 'last']);
  frame.cancelAll(owner);
  frame.step(48);
  expect(take()).toEqual([]);
});

test('timers restart when set again, keep their order in a long frame, and handle delays of weeks', () => {
  const frame = new Clock();
  frame.after(100, owner, hear, ['old']);
  frame.after(200, owner, hear, ['new']);
  frame.after(50, owner, hear, ['both'], false);
  frame.after(40 * 86_400_000, {}, hear, ['weeks']);
  frame.afterFrames(2, {}, hear, ['frames']);
  frame.step(1);
  expect(take()).toEqual([]);
  frame.step(1000);
  expect(take()).toEqual(['frames', 'both', 'new']);
  frame.step(40 * 86_400_000);
  expect(take()).toEqual(['weeks']);
  frame.after(100, owner, hear, ['now']);
  frame.runNow(owner, hear);
  frame.runNow(owner, hear);
  frame.step(50 * 86_400_000);
  expect(take()).toEqual(['now']);
});

test('a repeating timer fires at most once a frame, and an error in one does not stop others', () => {
  const error = vi.spyOn(log, 'error').mockImplementation(() => {});
  const frame = new Clock();
  frame.every(10, {}, () => {
    throw new Error('oh');
  });
  frame.every(10, owner, hear, ['tick']);
  for (const now of [9, 10, 20, 95, 104, 105]) frame.step(now);
  expect(take()).toEqual(['tick', 'tick', 'tick', 'tick']);
  expect(error).toHaveBeenCalledTimes(4);
  error.mockRestore();
});

test('callbacks of a destroyed owner do not run', () => {
  const node = { destroyed: false };
  const frame = new Clock();
  frame.after(1, node, hear, ['timer']);
  const handler = new Handler(node, hear, ['a'], true);
  handler.run('b');
  handler.run('c');
  expect(take()).toEqual([['a', 'b']]);
  const emitter = new Emitter().on('tap', node, hear, ['tap']);
  node.destroyed = true;
  frame.step(10);
  emitter.emit('tap');
  new Handler(node, hear, ['late']).run();
  expect(take()).toEqual([]);
});

const run = (ms: number) => clock.step(clock.now + ms);

test('tweens change numbers and booleans, and ignore other properties', () => {
  const cat = { x: 0, visible: false, awake: true, name: 'Tangyuan' };
  tweens.to(cat, { x: 100, visible: true, awake: false, name: 'no' as never }, 100, 'linear', () => hear('done'));
  run(0);
  expect(cat).toEqual({ x: 0, visible: true, awake: true, name: 'Tangyuan' });
  run(50);
  expect(cat.x).toBe(50);
  run(60);
  expect([cat, ...take()]).toEqual([{ x: 100, visible: true, awake: false, name: 'Tangyuan' }, 'done']);
});

test('a delayed tween starts from the values at that time, and a from-tween sets its values at once', () => {
  const cat = { x: 0, y: 10 };
  tweens.to(cat, { x: 100 }, 100, 'linear', null, 50);
  tweens.from(cat, { y: 0 }, 100, 'linear', null, 50);
  expect(cat.y).toBe(0);
  cat.x = 60;
  run(100);
  expect(cat).toEqual({ x: 80, y: 5 });
  tweens.stop(cat);
  run(100);
  expect(cat).toEqual({ x: 80, y: 5 });
});

test('completing a target also completes its delayed tweens, and a destroyed target calls no handler', () => {
  const cat = { x: 0, y: 0, destroyed: false };
  tweens.to(cat, { x: 10 }, 100, 'linear', () => hear('x'));
  tweens.to(cat, { y: 10 }, 100, 'linear', () => hear('y'), 500);
  tweens.complete(cat);
  expect([cat.x, cat.y, ...take()]).toEqual([10, 10, 'x', 'y']);
  tweens.to(cat, { x: 0 }, 100, 'linear', () => hear('never'));
  cat.destroyed = true;
  run(200);
  expect([cat.x, tweens.count, ...take()]).toEqual([10, 0]);
});

test('every ease leads from 0 to 1', () => {
  for (const [name, ease] of Object.entries(eases)) {
    expect([name, ease(0), ease(1)]).toEqual([name, expect.closeTo(0, 2), expect.closeTo(1, 2)]);
  }
  const top = (ease: (t: number) => number) => Math.max(...Array.from({ length: 101 }, (_, i) => ease(i / 100)));
  expect(top(eases.backOut)).toBeCloseTo(1.1, 2);
  expect(top(backOut(0.8))).toBeLessThan(1.05);
  expect(eases.bounceOut(0.9)).toBeLessThan(1);
});

test('a dictionary keeps insertion order and treats 5 and "5" as one key', () => {
  const cats = new Dictionary<string>();
  for (const [key, name] of [
    [30, 'a'],
    ['x', 'b'],
    [5, 'c'],
    ['30', 'd'],
  ] as const)
    cats.set(key, name);
  expect([...cats]).toEqual([
    [30, 'd'],
    ['x', 'b'],
    [5, 'c'],
  ]);
  cats.remove('5');
  cats.set(5, 'e');
  expect([cats.keys, cats.values, cats.get(7), cats.length]).toEqual([[30, 'x', 5], ['d', 'b', 'e'], undefined, 3]);
});
