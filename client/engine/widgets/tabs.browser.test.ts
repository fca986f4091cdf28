/*
 * Drives the widgets through simulated touches and checks both their state and the order of their
 * callbacks. Handlers and the click sound write to one shared list, which is emptied before each
 * test along with the stage, so an expected array also proves that nothing else ran.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { Button, clickSound } from './button.ts';
import { CheckBox } from './check-box.ts';
import { Progress } from './progress.ts';
import { Slider } from './slider.ts';
import { Tabs } from './tabs.ts';
import { clearStage, drag, frames, lift, tap } from './testing.ts';
import { ViewStack } from './view-stack.ts';

const heard: unknown[] = [];

beforeEach(() => {
  clearStage();
  heard.length = 0;
  clickSound.play = () => heard.push('click');
});

/** A tab bar with a marker and three buttons, added out of order. */
function tabBar(): Tabs {
  const tabs = stage.addChild(new Tabs());
  tabs.addChild(Object.assign(new Node(), { name: 'img_marker', width: 300, height: 10 }));
  // The order 2, 0, 1 shows that `items` sorts by number. Each button is 100 wide at `i * 100`, so
  // a tap at x 150 lands on item1.
  for (const i of [2, 0, 1]) {
    tabs.addChild(Object.assign(new Button(), { name: `item${i}`, x: i * 100, width: 100, height: 40 }));
  }
  return tabs;
}

test('a tab is selected by a tap, by code or by its button’s own click; the handler may refuse', () => {
  const tabs = tabBar();
  tabs.selectHandler = index => heard.push(index);
  expect([tabs.selectedIndex, tabs.items.map(item => item.name)]).toEqual([-1, ['item0', 'item1', 'item2']]);
  tap(150, 20);
  tap(150, 20);
  tabs.selectedIndex = 1;
  // The second tap and the repeated index add no entry, not even a click.
  expect(heard).toEqual([1, 'click']);
  tabs.items[2]!.click();
  expect(heard).toEqual([1, 'click', 2, 'click']);
  // The handler runs inside the setter, after the buttons were updated for 0. Its nested
  // assignment updates them again for 2, and that state remains.
  tabs.selectHandler = index => {
    if (index === 0) tabs.selectedIndex = 2;
  };
  tap(50, 20);
  expect([tabs.selectedIndex, ...tabs.items.map(item => item.selected)]).toEqual([2, false, false, true]);
});

test('a stack shows the page of its index, or none', () => {
  const stack = new ViewStack();
  const pages = [0, 1].map(i => stack.addChild(Object.assign(new Node(), { name: `item${i}` })));
  // A child without an item number keeps its own visibility, whatever the index.
  const frame = stack.addChild(new Node());
  const seen = () => [...pages, frame].map(node => node.visible);
  expect(seen()).toEqual([true, false, true]);
  stack.selectedIndex = 1;
  expect(seen()).toEqual([false, true, true]);
  stack.selectedIndex = 2;
  expect(seen()).toEqual([false, false, true]);
});

test('a check box toggles before its handler runs and the click sounds', () => {
  const box = stage.addChild(Object.assign(new CheckBox(), { width: 30, height: 30, label: '记住密码' }));
  box.on('change', box, () => heard.push(box.selected));
  box.clickHandler = () => heard.push('handler');
  tap(10, 10);
  expect(heard).toEqual([true, 'handler', 'click']);
  // The caption is placed only when a frame is stepped, and the next tap needs its position.
  frames();
  expect(box.caption.x).toBeGreaterThan(30);
  tap(box.caption.x + 5, box.caption.y + 5);
  expect(box.selected).toBe(false);
  box.selected = false;
  // Two taps gave three entries each; setting the value it already has adds none.
  expect(heard.length).toBe(6);
});

test('a slider follows the finger and reports each new value once', () => {
  const slider = stage.addChild(Object.assign(new Slider(), { width: 20, height: 320 }));
  slider.thumb.size(20, 20);
  const change = vi.fn<(value: number) => void>();
  slider.changeHandler = change;
  slider.value = 50;
  slider.value = 50;
  expect([slider.thumb.y, change.mock.calls]).toEqual([150, [[50]]]);
  // The thumb's centre follows the finger over 320 - 20 = 300 px: y 70 gives (70 - 10) / 300 = 20,
  // y 100 gives 30, and y -200 is clamped to 0. The last move is also far to the side, as tracking
  // listens on the stage.
  drag(10, 70, [0, 30], [200, -300]);
  expect(change.mock.calls.flat()).toEqual([50, 20, 30, 0]);
  lift();
  stage.input.move(10, 300);
  // After the lift a move changes nothing, and NaN counts as 0, which is already the value, so the
  // handler stays at four calls.
  slider.value = Number.NaN;
  expect([slider.value, change.mock.calls.length]).toEqual([0, 4]);
});

test('a progress bar keeps to its range', () => {
  const bar = new Progress();
  const values = [0.4, 1.5, -0.2].map(value => {
    bar.value = value;
    return bar.value;
  });
  expect(values).toEqual([0.4, 1, 0]);
});
