import { beforeEach, expect, test, vi } from 'vitest';
import { tweens } from '../core/tween.ts';
import { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { List } from './list.ts';
import { clearStage, drag, frames, lift, tap } from './testing.ts';

let made = 0;

class Row extends Node {
  readonly born = made++;
  shows: unknown;

  constructor() {
    super();
    this.size(300, 100);
  }
}

const numbers = (count: number) => Array.from({ length: count }, (_, i) => i);

/** A list on the stage whose rows show their entries. */
function listOf(count: number, props: Partial<List<Row>> = {}): List<Row> {
  const list = stage.addChild(Object.assign(new List<Row>(), { makeCell: Row, width: 300, height: 450 }, props));
  list.show(numbers(count), (cell, item) => {
    cell.shows = item;
  });
  frames();
  return list;
}

const entries = (list: List<Row>) => list.cells.map(cell => cell.shows);
const tops = (list: List<Row>) => list.cells.map(cell => cell.y - list.scrollBar.value);

beforeEach(() => {
  clearStage();
  made = 0;
});

test('only visible cells exist; they are reused in order and keep their fields', () => {
  const list = listOf(1000);
  expect(entries(list)).toEqual([0, 1, 2, 3, 4, 5]);
  const [first] = list.cells;
  list.scrollBar.value = 130;
  expect(entries(list)).toEqual([1, 2, 3, 4, 5, 6]);
  expect(tops(list)[0]).toBe(-30);
  expect(list.cellAt(6)).toBe(first);
  expect(first?.born).toBe(0);
  for (const value of [4000, 3900, 99_999, 50, 0]) {
    list.scrollBar.value = value;
    expect(entries(list)).toEqual(numbers(6).map(i => Math.min(Math.floor(value / 100), 994) + i));
    // A later cell lies over an earlier one.
    expect(list.cells.map(cell => cell.parent?.getChildIndex(cell))).toEqual(numbers(6));
  }
  expect(made).toBe(6);
});

test("cells are rendered at the frame's end, or earlier when read or scrolled", () => {
  const list = stage.addChild(Object.assign(new List<Row>(), { makeCell: Row, width: 300, height: 450 }));
  const drawn: number[] = [];
  list.array = numbers(50);
  expect([list.length, list.scrollBar.max]).toEqual([50, 4550]);
  list.renderHandler = (_, index) => drawn.push(index);
  expect(drawn).toEqual([]);
  expect(list.cells.length).toBe(6);
  expect(drawn.length).toBe(6);
  frames(2);
  expect(drawn.length).toBe(6);
  const { array } = list;
  list.array = array;
  list.scrollTo(10);
  expect(drawn.slice(6)).toEqual([10, 11, 12, 13, 14, 15]);
  list.refresh(12);
  list.refresh(3);
  expect(drawn.slice(12)).toEqual([12]);
  list.refresh();
  frames();
  expect(drawn.slice(13)).toEqual([10, 11, 12, 13, 14, 15]);
});

test('a new array keeps the scroll position, and change is emitted only if that moves', () => {
  const list = listOf(100);
  list.scrollBar.value = 2000;
  const told: number[] = [];
  list.scrollBar.on('change', list, () => told.push(list.scrollBar.value));
  const { array } = list;
  list.array = array;
  list.array = numbers(200);
  list.scrollBar.value = 2000;
  frames(2);
  expect([list.scrollBar.value, told]).toEqual([2000, []]);
  list.array = numbers(10);
  expect([list.scrollBar.value, told]).toEqual([550, [550]]);
  expect(entries(list)).toEqual([4, 5, 6, 7, 8, 9]);
  list.array = [];
  expect([list.scrollBar.value, list.cells.length]).toEqual([0, 0]);
  list.array = numbers(100);
  list.scrollTo(98);
  expect(list.scrollBar.value).toBe(9550);
  list.scrollTo(-1);
  expect([list.scrollBar.value, made]).toEqual([0, 6]);
});

test('a cell that its handler has moved stays there until it is rendered again', () => {
  const list = listOf(30);
  list.renderHandler = (cell, index) => {
    cell.x += index % 2 ? 110 : -120;
    cell.zOrder = -index;
  };
  expect(list.cells.map(cell => cell.x)).toEqual([-120, 110, -120, 110, -120, 110]);
  list.scrollBar.value = 110;
  list.refresh(1);
  expect(list.cells.map(cell => cell.x)).toEqual([110, -120, 110, -120, 110, -120]);
  expect(stage.hit(200, 100)).toBe(list);
});

test.each<[string, Partial<List<Row>>, number, object]>([
  ['one column of all', { width: undefined, height: undefined, gap: 10 }, 4, { width: 300, height: 430, max: 0 }],
  [
    'a grid',
    { width: undefined, height: undefined, columns: 2, repeatY: 2, gap: 10 },
    7,
    { width: 610, height: 210, max: 220 },
  ],
  ['columns that fit', { width: 620, height: 200, spaceX: 10 }, 9, { repeatX: 2, max: 300 }],
  ['overlapping', { height: 450, spaceY: -60 }, 20, { max: 410, repeatY: 9 }],
  ['one row', { width: 700, height: undefined, repeatY: 1, spaceX: -9 }, 5, { height: 100, max: 764, repeatX: 2 }],
  ['sideways', { width: 700, height: 210, spaceY: 10, direction: 'horizontal' }, 7, { repeatY: 2, max: 500 }],
  ['nothing to show', { width: undefined, height: undefined }, 0, { width: 300, height: 0, max: 0 }],
])('size and range: %s', (_, props, count, expected) => {
  const list = listOf(count, props);
  const { width, height, repeatX, repeatY, scrollBar } = list;
  expect({ width, height, repeatX, repeatY, max: scrollBar.max }).toMatchObject(expected);
});

test('a list without a size grows with its entries at once, and a resized one fills up', () => {
  const list = listOf(2, { width: undefined, height: undefined, columns: 2, centerX: 0 } as Partial<List<Row>>);
  expect([list.width, list.height, list.x]).toEqual([600, 100, 60]);
  list.columns = 1;
  list.array = numbers(5);
  expect([list.width, list.height, list.x]).toEqual([300, 500, 210]);
  expect(list.cells.length).toBe(5);
  const tall = listOf(50, { top: 0, bottom: 880, height: undefined });
  expect(tall.cells.length).toBe(5);
  tall.bottom = 280;
  frames();
  expect([tall.cells.length, tall.scrollBar.max]).toEqual([11, 4000]);
});

test.each([
  ['at its end stays there', 19, 1700],
  ['in the middle keeps its top', 5, 500],
])('a list that shrinks %s', (_, index, value) => {
  const list = listOf(20);
  list.scrollTo(index);
  list.height = 300;
  frames();
  expect(list.scrollBar.value).toBe(value);
});

test('cells that get their size late are laid out then', () => {
  const list = stage.addChild(new List());
  list.makeCell = () => new Node();
  list.columns = 5;
  list.array = numbers(5);
  frames();
  expect(list.width).toBe(0);
  for (const cell of list.cells) cell.size(30, 20);
  frames(2);
  expect([list.width, list.height, ...list.cells.map(cell => cell.x)]).toEqual([150, 20, 0, 30, 60, 90, 120]);
});

test('selection runs its handler at once on each real change, also within the handler', () => {
  const list = listOf(20);
  const heard: number[] = [];
  list.selectHandler = index => {
    heard.push(index);
    // Clearing the selection in the handler lets the same row be tapped again.
    if (index >= 0) list.selectedIndex = -1;
  };
  tap(50, 250);
  expect(heard).toEqual([]);
  list.selectable = true;
  tap(50, 250);
  tap(50, 250);
  expect(heard).toEqual([2, -1, 2, -1]);
  list.selectHandler = index => heard.push(index);
  list.selectedIndex = 7;
  list.selectedIndex = 7;
  expect(heard.slice(4)).toEqual([7]);
  list.array = numbers(3);
  expect([list.selectedIndex, heard.length]).toEqual([2, 5]);
});

test('a control in a row acts before the row is selected; a disabled row is not', () => {
  const list = listOf(20, { selectable: true });
  const heard: string[] = [];
  list.selectHandler = index => heard.push(`row ${index}`);
  list.renderHandler = (row, index) => {
    row.disabled = index === 1;
    row.getChildByName('buy')?.destroy();
    const buy = row.addChild(Object.assign(new Node(), { name: 'buy', width: 50, height: 50 }));
    buy.on('click', buy, () => heard.push(`buy ${index}`));
  };
  frames();
  tap(20, 20);
  tap(20, 120);
  tap(100, 120);
  expect(heard).toEqual(['buy 0', 'row 0']);
  // A disabled row takes no tap, but the list can still be dragged by it.
  drag(100, 120, [0, -50]);
  expect(list.scrollBar.value).toBe(50);
  lift();
  frames(100);
  list.disabled = true;
  drag(100, 120, [0, -50]);
  lift();
  expect([list.scrollBar.isRunning, heard.length]).toEqual([false, 2]);
});

test('up to 10 screen px is a tap, more is a drag and never ends as one', () => {
  const list = listOf(100, { selectable: true });
  const select = vi.fn<(index: number) => void>();
  list.selectHandler = select;
  stage.factor = 0.5;
  const events: string[] = [];
  for (const name of ['start', 'change', 'end']) list.scrollBar.on(name, list, () => events.push(name));
  drag(50, 250, [0, -20]);
  lift();
  expect(select).toHaveBeenLastCalledWith(2);
  expect(events).toEqual([]);
  drag(50, 250, [0, -21], [0, 1], [0, 0], [0, 0]);
  expect(events).toEqual(['start', 'change', 'change']);
  // After a slow release the scrolling has already stopped when the click would fire.
  lift();
  expect([events.at(-1), list.scrollBar.isRunning]).toEqual(['end', false]);
  // A flick that is over before the next frame.
  const { value } = list.scrollBar;
  stage.input.press(50, 250);
  stage.input.release(50, 150);
  expect([list.scrollBar.isRunning, list.scrollBar.value - value]).toEqual([true, 100]);
  frames();
  expect(list.scrollBar.value - value).toBeLessThan(165);
  expect(select).toHaveBeenCalledTimes(1);
});

test('a press stops a scroll that code has started', () => {
  const { scrollBar } = listOf(100);
  tweens.to(scrollBar, { value: 5000 }, 1000);
  frames(9);
  stage.input.press(50, 250);
  const { value } = scrollBar;
  frames(9);
  lift();
  frames(9);
  expect([value > 0, scrollBar.value]).toEqual([true, value]);
});

test('cells take no input while the list glides, and a press stops the glide', () => {
  const list = listOf(100, { selectable: true });
  const select = vi.fn<(index: number) => void>();
  list.selectHandler = select;
  const row = list.cells[2]!;
  const heard: string[] = [];
  for (const name of ['press', 'out', 'click']) row.on(name, row, () => heard.push(name));
  drag(50, 250, [0, -40], [0, -40]);
  expect(heard).toEqual(['press', 'out']);
  lift();
  frames(3);
  expect(stage.hit(50, 250)).toBe(list);
  stage.input.press(50, 250);
  const { value } = list.scrollBar;
  expect(list.scrollBar.isRunning).toBe(false);
  frames(3);
  lift();
  expect(list.scrollBar.value).toBe(value);
  expect(select).not.toHaveBeenCalled();
  tap(50, 250);
  expect(select).toHaveBeenCalledWith(Math.floor((value + 250) / 100));
});

test('the content stays under the finger in a list that is scaled', () => {
  const list = listOf(100, { scaleX: 0.5, scaleY: 0.5 });
  drag(50, 200, [0, -50], [0, -50]);
  expect(list.scrollBar.value).toBe(200);
});

test("of nested lists, the one in the drag's direction scrolls", () => {
  const inner: List<Row>[] = [];
  const outer = stage.addChild(Object.assign(new List<List<Row>>(), { width: 300, height: 450, selectable: true }));
  outer.makeCell = () => {
    const row = Object.assign(new List<Row>(), { makeCell: Row, width: 300, height: 100, repeatY: 1 });
    inner.push(row);
    return row;
  };
  outer.show(numbers(50), row => row.show(numbers(9), () => {}));
  frames();
  const values = () => [inner[1]!.scrollBar.value, outer.scrollBar.value];
  drag(150, 150, [-8, 5], [-8, 5], [-8, 40]);
  lift();
  expect([values()[0]! > 0, values()[1]]).toEqual([true, 0]);
  inner[1]!.scrollBar.value = 0;
  drag(150, 150, [-15, -60], [-40, 0]);
  expect(values()).toEqual([0, 60]);
  lift();
  outer.scrollBar.value = 0;
  frames();
  stage.input.wheel(150, 150, 120);
  expect(values()).toEqual([0, 80]);
});

test('a list whose content fits is neither clipped nor draggable', () => {
  const list = listOf(4);
  expect(list.clip).toBe(null);
  drag(50, 250, [0, 50]);
  lift();
  expect([list.scrollBar.value, list.scrollBar.isRunning]).toEqual([0, false]);
  list.array = numbers(5);
  frames();
  expect(list.clip).toMatchObject({ x: -20, width: 340, height: 450 });
  expect(stage.hit(50, 460)).toBe(stage);
});

test('a destroyed list releases the pointer and destroys all its cells', () => {
  const list = listOf(100);
  const cells = [...list.cells];
  list.array = numbers(2);
  frames();
  drag(50, 50, [0, -30]);
  list.destroy();
  expect(cells.every(cell => cell.destroyed)).toBe(true);
  lift();
  frames(2);
});
