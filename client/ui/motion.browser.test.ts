/*
 * Checks the motion effects, the drag handling and the badges on real nodes of the stage. The
 * number and typewriter tests call the update functions themselves in steps of 20 ms, so each
 * expected value follows from the arithmetic of the effect. The list, drag and badge tests use the
 * helpers for frames and pointer moves. The stage is cleared before each test, since an effect
 * treats a label without a parent as finished or drops it.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Point } from '../engine/core/geometry.ts';
import { Node } from '../engine/display/node.ts';
import { stage } from '../engine/display/stage.ts';
import { HtmlText } from '../engine/text/html-text.ts';
import { Label } from '../engine/text/label.ts';
import { List } from '../engine/widgets/list.ts';
import { clearStage, drag, frames, lift } from '../engine/widgets/testing.ts';
import { getOrAddReminderView } from './badges.ts';
import { addFingerInteraction, breakFingerInteraction, removeFingerInteraction } from './drags.ts';
import {
  addNumberChangeEffect,
  addTypeWriteEffect,
  endTypeWriteEffect,
  listItemSlide,
  updateNumberChange,
  updateTypeWriteEffect,
} from './motion.ts';
import { formatNumber2Str } from './numbers.ts';
import { startTestScreens } from './testing.ts';

beforeAll(startTestScreens);
beforeEach(clearStage);

const labelWith = (text: string) => stage.addChild(Object.assign(new Label(), { text }));

/** The texts that a label shows over `count` update steps. */
function steps(label: { readonly text: string }, count: number, update = updateNumberChange): string[] {
  return Array.from({ length: count }, () => {
    update(20);
    return label.text;
  });
}

test('a number rolls from what is shown to its goal, fast at first', () => {
  const label = labelWith('0');
  addNumberChangeEffect(label, 1000);
  // Each step covers a hundredth of the rest per ms, rounded up: 1000 / 100 * 20 = 200, then 800 /
  // 100 * 20 = 160. At 488 the rest of 512 gives 102.4, so the step is 103.
  expect([label.text, ...steps(label, 5)]).toEqual(['0', '200', '360', '488', '591', '673']);
  addNumberChangeEffect(label, 600, { stepScale: 1 });
  // A pace of 1 makes 20 units per step. At 613 only 13 are left, so the label lands on 600 and
  // doesn't overshoot.
  expect(steps(label, 5)).toEqual(['653', '633', '613', '600', '600']);
  addNumberChangeEffect(label, 12_345, { stepScale: -1, formatHandler: formatNumber2Str });
  expect(label.text).toBe('12K');
  addNumberChangeEffect(label, 12_999, { formatHandler: value => `${value}/20000` });
  // The roll starts from the text on show, and `12K` reads as 12000, not as the 12345 behind it.
  expect(label.text).toBe('12000/20000');
  label.removeSelf();
  updateNumberChange(20);
  expect(label.text).toBe('12999/20000');
});

test('the typewriter effect writes letter by letter, and can be finished at once', () => {
  const label = labelWith('');
  addTypeWriteEffect(label, '点击跳过>>>');
  // A letter takes 40 ms, so every second step of 20 ms adds one.
  expect(steps(label, 4, updateTypeWriteEffect)).toEqual(['', '点', '点', '点击']);
  expect([endTypeWriteEffect(labelWith('x')), endTypeWriteEffect()]).toEqual([false, true]);
  // Ending only moves the effect to its full length. The next update writes the text and drops the
  // effect, so there is nothing left to end afterwards.
  expect(steps(label, 1, updateTypeWriteEffect)).toEqual(['点击跳过>>>']);
  expect(endTypeWriteEffect()).toBe(false);

  const rich = stage.addChild(new HtmlText());
  const shown = () => rich.elements.map(each => (each.kind === 'text' ? each.text : each.kind)).join('|');
  addTypeWriteEffect(rich, '<font color="#f00">汤圆</font><br/>喵喵', 20);
  const written = Array.from({ length: 4 }, () => {
    updateTypeWriteEffect(20);
    return shown();
  });
  // The line break is there from the start, and the letters fill the first text before the second.
  expect(written).toEqual(['汤|break|', '汤圆|break|', '汤圆|break|喵', '汤圆|break|喵喵']);
});

test('all rows of a list slide in, though it gets its size only after the slide has been asked for', () => {
  const list = stage.addChild(new List());
  const makeCell = () => new Node().size(100, 50);
  Object.assign(list, { makeCell, repeatX: 1, width: 100, height: 0, array: ['a', 'b', 'c'] });
  listItemSlide(list);
  list.height = 150;
  const rows = () => list.cells.map(cell => [(cell as Node).x, (cell as Node).alpha]);
  frames();
  // Each row starts to the right by half its width, 2 * round(100 / 4) = 50, and is transparent.
  expect(rows()).toEqual([1, 2, 3].map(() => [50, 0]));
  frames(60);
  expect(rows()).toEqual([1, 2, 3].map(() => [0, 1]));
});

test('a drag starts past its threshold, measures from there, and cancels the tap', () => {
  const heard: unknown[] = [];
  const slot = stage.addChild(Object.assign(new Node(), { width: 100, height: 100 }));
  slot.on('click', slot, () => heard.push('click'));
  const add = (autoResetIfReverse = false) =>
    addFingerInteraction(slot, {
      dragStart: () => heard.push('start'),
      dragProgress: (dx, dy) => heard.push([dx, dy]),
      dragEnd: (dx, dy) => heard.push(['end', dx, dy]),
      autoResetIfReverse,
    });
  const take = () => heard.splice(0);
  add();
  // Four pixels are still a tap, and five start a drag.
  drag(50, 50, [4, 0]);
  lift();
  expect(take()).toEqual(['click']);
  drag(50, 50, [5, 0], [10, -3], [-20, 0]);
  lift();
  // Distances count from the point where the drag started, so the five pixels of the threshold are
  // left out.
  expect(take()).toEqual(['start', [0, 0], [10, -3], [-10, -3], ['end', -10, -3]]);
  add(true);
  drag(50, 50, [5, 0], [10, 0], [-20, 0], [5, 0]);
  // Turning back makes the turning point the new origin. The move by -20 therefore reports 0, and
  // the next one 5.
  expect(take()).toEqual(['start', [0, 0], [10, 0], [0, 0], [5, 0]]);
  breakFingerInteraction(slot);
  drag(50, 50, [9, 0]);
  // Removing by an ancestor also covers the slot, even in the middle of a drag. No end is
  // reported, and a later move of nine pixels is a plain click.
  removeFingerInteraction(stage);
  lift();
  drag(50, 50, [9, 0]);
  lift();
  expect(take()).toEqual(['start', [0, 0], 'click']);
});

test('a control has one badge, with a dot or a number', () => {
  const button = stage.addChild(Object.assign(new Node(), { width: 100, height: 50 }));
  const badge = getOrAddReminderView(button, { y: 5, right: -10 });
  frames();
  // With `right` at -10 the badge ends at x 110 on a button 100 wide, and starts at 77 because it
  // is 33 wide.
  expect([badge.toStage(new Point()), button.numChildren]).toEqual([new Point(77, 5), 1]);
  expect(getOrAddReminderView(button, {}, 12)).toBe(badge);
});
