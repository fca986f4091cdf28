import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../core/clock.ts';
import { Point, Rectangle } from '../core/geometry.ts';
import { log } from '../core/log.ts';
import { pause } from '../widgets/testing.ts';
import { Node } from './node.ts';
import { placeAll } from './placement.ts';
import { Stage } from './stage.ts';

let stage: Stage;
let heard: string[];

beforeEach(() => {
  stage = new Stage();
  stage.size(720, 1280);
  heard = [];
});
afterEach(() => stage.destroy());

interface Shape extends Partial<Omit<Node, 'children' | 'parent'>> {
  hears?: boolean;
}

/** Builds a node with children. It records the pointer events that it receives unless `hears` is false. */
function node(name: string, { hears = true, ...props }: Shape, ...children: Node[]): Node {
  const made = Object.assign(new Node(), { name }, props);
  for (const child of children) made.addChild(child);
  if (hears)
    for (const event of ['press', 'release', 'click']) made.on(event, made, () => heard.push(`${event} ${name}`));
  return made;
}

const tap = (x: number, y: number) => {
  pause();
  heard.length = 0;
  stage.input.press(x, y);
  stage.input.release(x, y);
  return heard.filter(each => each.startsWith('click')).map(each => each.slice(6));
};

/** Taps so long after the last tap, and returns what hears of it. */
const tapAfter = (ms: number, x: number) => {
  heard.length = 0;
  clock.now += ms;
  stage.input.press(x, 10);
  stage.input.release(x, 10);
  return heard.filter(each => !each.startsWith('release'));
};

test('sizes and positions are up to date on the next read, including content-sized parents', () => {
  const text = node('text', { width: 100, height: 20 });
  const frame = node('frame', { centerX: 0, bottom: 10 }, text);
  const back = frame.addChild(node('back', { left: 5, right: 5, top: 0, bottom: 0 }));
  stage.addChild(frame);
  expect([frame.width, frame.x, frame.y, back.width]).toEqual([100, 310, 1250, 90]);
  text.width = 200;
  expect([frame.width, frame.x, back.width, back.x]).toEqual([200, 260, 190, 5]);
  text.x = 20;
  expect([frame.width, frame.x]).toEqual([220, 250]);
  stage.size(1000, 1280);
  expect(frame.x).toBe(390);
  text.visible = false;
  expect(frame.width).toBe(0);
  frame.width = 50;
  frame.scaleX = -2;
  frame.anchorX = 0.5;
  expect([frame.x, frame.width]).toEqual([500, 50]);
  frame.width = undefined;
  text.visible = true;
  expect(frame.width).toBe(220);
});

test('the rendered state follows every change by the next frame', () => {
  const badge = node('badge', { right: 0, width: 20, height: 20 });
  const icon = node('icon', { width: 100, height: 100, anchorX: 0.5, x: 300 }, badge);
  stage.addChild(icon);
  placeAll();
  expect([icon.pixi.x, icon.pixi.pivot.x, badge.pixi.x]).toEqual([300, 50, 80]);
  let resized = 0;
  icon.on('resize', icon, () => resized++);
  icon.width = 200;
  icon.x = 310;
  placeAll();
  expect([icon.pixi.x, icon.pixi.pivot.x, badge.pixi.x, resized]).toEqual([310, 100, 180, 1]);
  placeAll();
  expect(resized).toBe(1);
});

test("an error in one node's layout does not affect other nodes", () => {
  const error = vi.spyOn(log, 'error').mockImplementation(() => {});
  const [bad, good] = [stage.addChild(node('bad', {})), stage.addChild(node('good', {}))];
  bad.on('resize', bad, () => {
    throw new Error('oh');
  });
  bad.width = 10;
  good.x = 10;
  placeAll();
  expect([good.pixi.x, error.mock.calls]).toEqual([10, [[new Error('oh')]]]);
  error.mockRestore();
});

test('points convert through rotated, mirrored and scaled parents and back', () => {
  const cat = node('cat', { x: 40, y: 10, scaleX: -1, pivotX: 5, width: 10, height: 10 });
  const house = stage.addChild(node('house', { x: 100, y: 200, rotation: 90, scaleX: 2, scaleY: 2 }, cat));
  const point = cat.toStage(new Point(0, 0));
  expect([point.x, point.y].map(Math.round)).toEqual([80, 290]);
  cat.fromStage(point);
  expect([point.x, point.y]).toEqual([expect.closeTo(0), expect.closeTo(0)]);
  const bounds = cat.stageBounds();
  expect([bounds.x, bounds.y, bounds.width, bounds.height].map(Math.round)).toEqual([60, 270, 20, 20]);
  expect(house.contains(cat)).toBe(true);
});

test('a tap goes to the topmost node and bubbles to its ancestors, not to nodes beneath', () => {
  const low = node('low', { width: 100, height: 100 });
  const high = node('high', { width: 100, height: 100 });
  stage.addChild(node('row', { width: 300, height: 100 }, low, high));
  expect(tap(50, 50)).toEqual(['high', 'row']);
  low.zOrder = 0.5;
  expect(tap(50, 50)).toEqual(['low', 'row']);
  low.mouseEnabled = false;
  expect(tap(50, 50)).toEqual(['high', 'row']);
});

test('a press hits only nodes that can take input', () => {
  const size = { width: 100, height: 100 };
  const inner = node('inner', { width: 50, height: 100 });
  const outer = stage.addChild(node('outer', size, inner));
  const cases: [string, Shape, string[], string[]][] = [
    ['as it is', {}, ['inner', 'outer'], ['outer']],
    ['through its own area', { mouseThrough: true }, ['inner', 'outer'], []],
    ['invisible', { visible: false }, [], []],
    ['transparent', { alpha: 0 }, ['inner', 'outer'], ['outer']],
    ['grey', { gray: true }, ['inner', 'outer'], ['outer']],
    ['disabled', { disabled: true }, [], []],
    ['clipped', { clip: new Rectangle(0, 0, 60, 100) }, ['inner', 'outer'], []],
  ];
  for (const [what, props, onInner, onOuter] of cases) {
    const before = Object.fromEntries(Object.keys(props).map(key => [key, outer[key as 'alpha']]));
    Object.assign(outer, props);
    expect([what, tap(25, 50), tap(75, 50)]).toEqual([what, onInner, onOuter]);
    Object.assign(outer, before);
  }
});

test('a disabled node hides a tap from nodes beneath it and from its ancestors', () => {
  stage.addChild(node('beneath', { width: 100, height: 100 }));
  stage.addChild(node('row', { width: 100, height: 100 }, node('buy', { width: 100, height: 100, disabled: true })));
  expect(tap(50, 50)).toEqual([]);
});

test('a click goes to the common ancestor of press and release, and is cancelled by a drag', () => {
  const left = node('left', { width: 50, height: 50 });
  const right = node('right', { x: 50, width: 50, height: 50 });
  const row = stage.addChild(node('row', { hears: true }, left, right));
  stage.on('release', row, () => heard.push('release stage'));
  stage.input.press(10, 10);
  stage.input.release(60, 10);
  expect(heard).toEqual(['press left', 'press row', 'release right', 'release row', 'release stage', 'click row']);
  heard.length = 0;
  stage.input.press(10, 10);
  stage.input.cancelClick();
  stage.input.release(10, 10);
  expect(heard.at(-1)).toBe('release stage');
});

test('the second half of a double tap reaches no other control than the first half, but the stage hears of it', () => {
  const confirm = node('confirm', { width: 100, height: 50, visible: false });
  const label = node('label', { x: 50, width: 50, height: 50, hears: false });
  const recycle = node('recycle', { width: 100, height: 50 }, label);
  for (const button of [recycle, node('far', { x: 100, width: 50, height: 50 }), confirm]) stage.addChild(button);
  stage.on('press', stage, () => heard.push('press stage'));
  const onRecycle = ['press recycle', 'press stage', 'click recycle'];
  expect([tapAfter(500, 10), tapAfter(10, 60), tapAfter(10, 60)]).toEqual([onRecycle, onRecycle, onRecycle]);
  confirm.visible = true;
  expect(tapAfter(290, 10)).toEqual(['press stage']);
  expect(tapAfter(20, 10)).toEqual(['press confirm', 'press stage', 'click confirm']);
  expect(tapAfter(0, 125)).toEqual(['press far', 'press stage', 'click far']);
});

test('what a new popup puts under the finger hears no tap before it can have been seen, but its backdrop does', () => {
  stage.addChild(node('recycle', { width: 100, height: 50 }));
  expect(tapAfter(500, 10)).toEqual(['press recycle', 'click recycle']);
  clock.now += 500;
  const popup = node(
    'popup',
    { hears: false },
    node('backdrop', { width: 200, height: 50 }),
    node('confirm', { width: 50, height: 50 }),
    node('far', { x: 100, width: 50, height: 50 }),
  );
  stage.input.introduce(stage.addChild(popup));
  expect(tapAfter(600, 10)).toEqual([]);
  expect(tapAfter(0, 60)).toEqual(['press backdrop', 'click backdrop']);
  expect(tapAfter(0, 125)).toEqual(['press far', 'click far']);
  expect(tapAfter(500, 10)).toEqual(['press confirm', 'click confirm']);
});

test('destroying a node destroys its children once and removes it from the tree', () => {
  const kitten = node('kitten', {});
  const cat = stage.addChild(node('cat', {}, kitten));
  // The renderer keeps a shape's geometry until its context is destroyed.
  const shape = kitten.graphics.rect(0, 0, 9, 9).fill(0).context;
  cat.destroy();
  cat.destroy();
  expect([cat.destroyed, kitten.destroyed, stage.numChildren, cat.onStage]).toEqual([true, true, 0, false]);
  expect(shape.destroyed).toBe(true);
});
