import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { Rectangle } from '../core/geometry.ts';
import { log } from '../core/log.ts';
import { Node } from '../display/node.ts';
import { Stage } from '../display/stage.ts';
import { Label } from '../text/label.ts';
import { Image } from '../widgets/image.ts';
import { frames } from '../widgets/testing.ts';
import './builtin.ts';
import { box, button, image, label, row, tabs } from './controls.ts';
import { kind, layout, list, view } from './layout.ts';
import { type View, viewOf } from './view.ts';

const CellUI = layout('ui.CellUI', { lab_name: label({ text: 'nobody' }) }, { width: 100, height: 50 });
class Cell extends viewOf(() => CellUI) {
  private greeting = 'Hello';
  protected override createChildren(): void {
    this.lab_name.text = this.greeting;
  }
}

const area = (text: string) => box({ mouseThrough: true }, { lab_text: label({ text }), img_icon: image() });
const HouseUI = layout(
  'ui.HouseUI',
  {
    box_view: box(
      { left: 0, right: 0, top: 10, height: 400 },
      {
        btn_close: button({ right: 20, width: 60, height: 60, label: 'x' }),
        box_one: area('1'),
        box_two: area('2'),
        tab_kind: tabs({ selectedIndex: 1 }, { item0: button(), item1: button({ x: 50 }) }),
        list_cats: list(() => Cell, { width: 100, height: 200 }),
        list_names: list(label({ fontSize: 30, height: 40 }), { width: 100, height: 200 }),
      },
    ),
    cell_guest: view(() => Cell, { x: 200, scaleX: 0.5, scaleY: 0.5 }),
    row_marks: row({ gap: 5 }, { img_a: image({ width: 10 }), img_b: image({ width: 20 }) }),
  },
  {
    width: 720,
    height: 1280,
    timelines: {
      open: {
        fps: 30,
        keys: {
          btn_close: { visible: { 0: false, 1: true } },
          box_two: { in: { lab_text: { text: { 0: 'a', 1: 'b' } } } },
        },
      },
      spin: { loop: true, keys: { cell_guest: { rotation: { 0: 0, 10: 90 } } } },
    },
  },
);
class House extends viewOf(() => HouseUI) {}

let stage: Stage;
let error: MockInstance;
beforeEach(() => {
  error = vi.spyOn(log, 'error').mockImplementation(() => {});
  stage = new Stage();
  stage.size(720, 1280);
});
afterEach(() => {
  stage.destroy();
  error.mockRestore();
});

test('uniquely named controls are members at any depth; repeated names are reached through their box', () => {
  const house = stage.addChild(new House());
  expect([house.btn_close.x, house.btn_close.label, house.box_one.in.lab_text.text]).toEqual([640, 'x', '1']);
  expect('lab_text' in house).toBe(false);
  expect([house.cell_guest.lab_name.text, house.cell_guest.width, house.row_marks.width]).toEqual(['Hello', 100, 35]);
  expect(house.tab_kind.items.map(item => item.selected)).toEqual([false, true]);
});

test('a box exposes its descendants through `in`', () => {
  const shelf = (text: string) => box({}, { row_pots: row({}, { lab_pot: label({ text }) }) });
  class Kitchen extends viewOf(() => layout('ui.Kitchen', { box_upper: shelf('salt'), box_lower: shelf('fish') })) {}
  const { box_upper, box_lower } = stage.addChild(new Kitchen());
  expect([box_upper.in.lab_pot.text, box_lower.in.lab_pot.text]).toEqual(['salt', 'fish']);
});

test('a list makes its cells from a view class or an inline control', () => {
  const house = stage.addChild(new House());
  house.list_cats.show(['Tangyuan', 'Mimi'], (cell, name) => {
    cell.lab_name.text = name;
  });
  house.list_names.array = ['a', 'b', 'c'];
  expect(house.list_cats.cells.map(cell => cell.lab_name.text)).toEqual(['Tangyuan', 'Mimi']);
  expect(house.list_names.cells).toHaveLength(3);
  expect([house.list_names.cells[0]?.constructor, house.list_names.cells[0]?.fontSize]).toEqual([Label, 30]);
});

test('a callback that arrives after its view was destroyed does no harm', () => {
  const house = stage.addChild(new House());
  const { btn_close, list_cats, row_marks, box_one, tab_kind } = house;
  house.destroy();
  Object.assign(btn_close, { skin: 'x.png', label: 'late', gray: true, stateNum: 2 });
  Object.assign(box_one, { clip: new Rectangle(0, 0, 9, 9), disabled: true, zoom: 2 });
  Object.assign(box_one.in.lab_text, { text: 'late', color: '#ff0000', mask: new Image() });
  row_marks.addChild(new Label());
  list_cats.array = ['Mimi'];
  list_cats.scrollTo(0);
  tab_kind.selectedIndex = 0;
  house.open.play();
  frames(3);
  expect(error.mock.calls).toEqual([]);
});

test('timelines are members; looping ones start by themselves and others can be set to a frame', () => {
  const house = stage.addChild(new House());
  expect([house.spin.isPlaying, house.open.isPlaying, house.btn_close.visible]).toEqual([true, false, true]);
  house.open.index = 0;
  expect([house.btn_close.visible, house.box_two.in.lab_text.text]).toEqual([false, 'a']);
  house.open.index = 1;
  expect([house.btn_close.visible, house.box_two.in.lab_text.text]).toEqual([true, 'b']);
});

test('a looping timeline rests while its view is hidden, and runs on when it is shown', () => {
  const holder = stage.addChild(new Node());
  const house = holder.addChild(new House());
  holder.visible = false;
  frames(3);
  expect(house.cell_guest.rotation).toBe(0);
  holder.visible = true;
  frames();
  expect(house.cell_guest.rotation).toBeGreaterThan(0);
});

test('an error in a layout is logged by name, and the other controls are still built', () => {
  const BadUI = layout('ui.BadUI', {
    box_view: box({}, { img_ghost: kind<View>('Ghost')(), lab_title: label({ text: 'here', widht: 3 } as object) }),
    lab_name: label({ text: 'fine' }),
  });
  class Bad extends viewOf(() => BadUI) {}
  expect(stage.addChild(new Bad()).lab_name.text).toBe('fine');
  expect(error.mock.calls.flat().map(String)).toEqual([
    'Error: ui.BadUI.box_view.img_ghost: there is no control "Ghost"',
    'Error: ui.BadUI.box_view.lab_title: a Label has no "widht"',
  ]);
});

test('a control cannot take the name of a member that every view has', () => {
  const TakenUI = layout('ui.TakenUI', { parent: label() });
  const Taken = viewOf(() => TakenUI) as unknown as new () => View;
  expect(() => new Taken()).toThrow('ui.TakenUI: every view has a "parent" already');
});
