/*
 * Opens three small test screens on the real screen manager and checks how the layers place, hide
 * and focus them. Two of the screens are full screens with a currency bar, and the third is a
 * small popup that records its focus changes. All tests share one manager and one stage, so each
 * test has to leave no screen open and the stage at 720 by 1280. Effects run on advanced time, so
 * a test waits before it reads a result.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { GameTool } from '../app/GameTool.ts';
import type { Node } from '../engine/display/node.ts';
import { stage } from '../engine/display/stage.ts';
import { box } from '../engine/layout/controls.ts';
import { layout } from '../engine/layout/layout.ts';
import { Shade } from './common/styles.ts';
import { screen } from './Screen.ts';
import { advanceTime, resizeStage, startTestScreens } from './testing.ts';
import { UIManager } from './UIManager.ts';

declare module './UIManager.ts' {
  interface Screens {
    HomeTestView: object;
    HeroTestView: object;
    NoteTestView: object;
  }
}

/**
 * The layer code looks up `box_topmenu` by this name on a screen, so the bar tests depend on it.
 */
const SceneUI = layout('ui.Test.SceneUI', {
  box_bg: box(),
  box_view: box({ centerX: 0 }, { box_topmenu: box({ width: 100, height: 50, mouseEnabled: true }) }),
  box_fixtop: box(),
  box_fixbottom: box(),
});
class HomeTestView extends screen(() => SceneUI) {}
class HeroTestView extends HomeTestView {}
class NoteTestView extends screen(() => layout('ui.Test.NoteUI', { box_view: box({ width: 10, height: 10 }) })) {
  readonly seen: string[] = [];
  protected override onFocus(): void {
    this.seen.push('focus');
  }
  protected override onBlur(): void {
    this.seen.push('blur');
  }
}

// The second full screen names no layer and opens on `secondLayer`, where the popup opens too. The
// tests of covering rely on both sharing that layer.
beforeAll(() => {
  startTestScreens();
  const scene = { effect: 'static', isFullScreen: true } as const;
  UIManager.registerViewData({ view: HomeTestView, layer: 'adventureLayer', ...scene });
  UIManager.registerViewData({ view: HeroTestView, ...scene });
  UIManager.registerViewData({ view: NoteTestView, effect: 'static' });
});
// The mocks go first, so that the last resize reads the real notch setting again.
afterEach(async () => {
  vi.restoreAllMocks();
  UIManager.closeLayer(UIManager.allLayers);
  await advanceTime(100);
  resizeStage(720, 1280);
});

/**
 * Multiplies both sides by `scaleX`, which is right only for nodes that are scaled evenly.
 */
const place = ({ x, y, width, height, scaleX }: Node) => [x, y, width * scaleX, height * scaleX];

// Each place is x, y, width and height. At 900 by 1280 the backdrop grows by 900 / 720 = 1.25 to a
// height of 1600, so it starts at (1280 - 1600) / 2 = -160. At a width of 2275 the base layer
// stops at 960 and is centered at x 657. The notch takes 60 from the top and the bottom of the
// view, and the backdrop starts at -60 to reach under it.
test.each([
  { window: [720, 1280], base: [0, 0, 720, 1280], view: [0, 0, 720, 1280], bg: [0, 0, 720, 1280] },
  { window: [900, 1280], base: [0, 0, 900, 1280], view: [0, 0, 900, 1280], bg: [0, -160, 900, 1600] },
  { window: [2275, 1280], base: [657, 0, 960, 1280], view: [0, 0, 960, 1280], bg: [0, -213, 960, 1706] },
  { window: [720, 1559], notch: true, base: [0, 0, 720, 1559], view: [0, 60, 720, 1439], bg: [-78, -60, 876, 1559] },
  { window: [720, 1700], base: [0, 70, 720, 1560], view: [0, 0, 720, 1560], bg: [-79, 0, 877, 1560] },
])('a screen fits a stage of $window, however it was opened', async ({ window, notch = false, ...places }) => {
  const [width, height] = window as [number, number];
  vi.spyOn(GameTool, 'isIphoneX', 'get').mockReturnValue(notch);
  UIManager.startup('HomeTestView');
  await advanceTime(50);
  const view = UIManager.adventureLayer.children[0] as HomeTestView;
  // The screen is already open here, so the expected places also prove that it follows a resize.
  resizeStage(width, height);
  const seen = () => ({ base: UIManager.baseLayer, view, bg: view.box_bg });
  const rounded = Object.fromEntries(Object.entries(seen()).map(([name, node]) => [name, place(node).map(Math.floor)]));
  expect(rounded).toEqual(places);
  expect([view.box_fixtop.visible, view.box_fixbottom.visible, UIManager.adaptorLayer.visible]).toEqual([
    notch,
    notch,
    notch,
  ]);
  expect(place(view.box_view).slice(2)).toEqual(place(view).slice(2));
});

test('a click on the wallpaper beside the game counts for the backdrop of a popup, and for nothing else', async () => {
  const taps: string[] = [];
  resizeStage(2275, 1280);
  UIManager.startup('HomeTestView');
  UIManager.startup('NoteTestView');
  await advanceTime(200);
  const tapBeside = async () => {
    // The game covers x 657 to 1617 here, so both presses land beside it.
    for (const x of [10, 2265]) {
      stage.input.press(x, 5);
      stage.input.release(x, 5);
      await advanceTime(500);
    }
    return taps.splice(0);
  };
  const home = UIManager.adventureLayer.children[0] as HomeTestView;
  home.on('click', home, () => taps.push('home'));
  expect(await tapBeside()).toEqual([]);
  const note = UIManager.secondLayer.children[0] as NoteTestView;
  note.addChild(Object.assign(new Shade(), { fill: true, mouseEnabled: true }));
  note.on('click', note, () => taps.push('note'));
  // The shade is a child of the popup, so its clicks also reach the popup's listener, while the
  // screen below hears nothing.
  expect(await tapBeside()).toEqual(['note', 'note']);
});

test('layers below a full screen are hidden until it closes', async () => {
  UIManager.startup('HomeTestView');
  await advanceTime(50);
  const home = UIManager.adventureLayer.children[0] as HomeTestView;
  UIManager.startup('NoteTestView');
  await advanceTime(50);
  expect([UIManager.adventureLayer.visible, UIManager.secondLayer.children[0]!.visible]).toEqual([true, true]);
  UIManager.startup('HeroTestView');
  await advanceTime(200);
  const [note, hero] = UIManager.secondLayer.children as [Node, HeroTestView];
  expect(
    [UIManager.adventureLayer, UIManager.mainLayer, UIManager.alertLayer, note, hero].map(each => each.visible),
  ).toEqual([false, false, true, false, true]);
  // Its own bar is the topmost one and must have ended its fade fully visible.
  expect(hero.box_topmenu.alpha).toBe(1);
  UIManager.shutdown('HeroTestView');
  await advanceTime(200);
  // The first screen is again the highest full screen, so its layer and the popup above it return.
  // Its bar must be visible as well.
  expect([UIManager.adventureLayer.visible, note.visible, home.box_topmenu.visible, home.box_topmenu.alpha]).toEqual([
    true,
    true,
    true,
    1,
  ]);
});

test('a press outside a view blurs it, and a press on it focuses it again', async () => {
  UIManager.startup('NoteTestView');
  await advanceTime(200);
  const note = UIManager.secondLayer.children[0] as NoteTestView;
  note.mouseEnabled = true;
  const press = (x: number) => stage.input.press(x, 5);
  note.size(100, 100);
  press(5);
  press(300);
  press(400);
  press(5);
  // The first press hits a view that has the focus already, and the third finds it blurred
  // already, so neither is recorded. Only the changes at 300 and at the last 5 count.
  expect(note.seen).toEqual(['blur', 'focus']);
});
