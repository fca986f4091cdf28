import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameData } from '../app/GameData.ts';
import { APP_NOTIFY } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import { log } from '../engine/core/log.ts';
import { box, button } from '../engine/layout/controls.ts';
import { layout } from '../engine/layout/layout.ts';
import { tap } from '../engine/widgets/testing.ts';
import { type HubPage, HubScreen } from './common/HubScreen.ts';
import { onSingleTap } from './common/single-tap.ts';
import { inWelfareHub } from './hubs.ts';
import { type Screen, screen } from './Screen.ts';
import { on, ScreenMediator } from './ScreenMediator.ts';
import { advanceTime, sounds, startTestScreens } from './testing.ts';
import { type ScreenName, UIManager } from './UIManager.ts';

declare module './UIManager.ts' {
  interface Screens {
    PondTestView: { depth?: number };
    FirstPageTestView: object;
    SecondPageTestView: { day?: number };
    ShoreTestView: object;
    SkyTestView: object;
    TideTestView: object;
  }
}

const heard: string[] = [];
const hear = (what: string) => () => {
  heard.push(what);
};
const take = () => heard.splice(0);
const open = () => UIManager.secondLayer.children.map(view => view.constructor.name);

const PondUI = layout('ui.Test.PondUI', {
  box_view: box(
    {},
    { btn_fish: button({ width: 100, height: 100 }), btn_close: button({ x: 200, width: 100, height: 100 }) },
  ),
});

class PondTestView extends screen(() => PondUI)<{ depth?: number }, { fish: number }> {
  protected override createChildren(): void {
    heard.push(`created ${this.params.depth}`);
    this.btn_fish.clickHandler = hear('fish');
    this.btn_close.clickHandler = () => this.leave();
  }
  protected override onOpen = hear('onOpen');
  protected override onOpened = hear('onOpened');
  protected override onClose = hear('onClose');
  protected override onClosed = hear('onClosed');
  protected override onResize = (isInit: boolean) => hear(`onResize ${isInit}`)();
  override onParams(): void {
    heard.push(`depth ${this.params.depth}`);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    heard.push('destroyed');
  }
}
class PondTestViewMediator extends ScreenMediator<PondTestView> {
  override interests = [on(APP_NOTIFY.SECOND_LOOP, () => heard.push(`tick ${this.view.params.depth}`))];
}
class ShoreTestView extends screen(() => PondUI) {}
class SkyTestView extends screen(() => PondUI) {}
class TideTestView extends screen(() => PondUI) {}
class FirstPageTestView extends screen(() => PondUI) {}
class SecondPageTestView extends screen(() => PondUI) {}
const hubPages: readonly HubPage[] = [
  { view: 'FirstPageTestView', title: 'first', icon: '' },
  { view: 'SecondPageTestView', title: 'second', icon: '' },
];
class ActivityView extends HubScreen {
  protected override readonly host = 'activityLayer';
  protected override listPages = () => hubPages;
}

beforeAll(() => {
  startTestScreens();
  UIManager.registerViewData({ view: PondTestView, mediator: PondTestViewMediator, sound: true });
  UIManager.registerViewData({ view: ShoreTestView, effect: 'static' });
  UIManager.registerViewData({ view: SkyTestView, effect: 'static', layer: 'alertLayer' });
  UIManager.registerViewData({ view: TideTestView, effect: 'fade', mediator: null });
  UIManager.registerViewData({ view: FirstPageTestView });
  for (const name of Object.values(APP_NOTIFY).filter(name => name.startsWith('ON_VIEW'))) {
    GameData.facade.registerCommand(name, body =>
      heard.push(`${name} ${typeof body === 'string' ? body : (body as { name: string }).name}`),
    );
  }
});

beforeEach(take);
afterEach(async () => {
  UIManager.closeLayer(UIManager.allLayers);
  await advanceTime(500);
});

test('a screen opens and closes in a fixed order of steps, with input locked meanwhile', async () => {
  const handlers = Object.fromEntries(
    ['onOpening', 'onOpen', 'switchOpenHandler', 'openHandler', 'switchOpenedHandler', 'closeHandler'].map(name => [
      name,
      hear(`caller's ${name}`),
    ]),
  );
  const record = UIManager.startup('PondTestView', { depth: 3, ...handlers });
  expect(record).toBe(UIManager.getViewData('PondTestView'));
  expect([UIManager.has('PondTestView'), open()]).toEqual([true, []]);
  await advanceTime(50);
  expect(take()).toEqual([
    'ON_VIEW_LOADING PondTestView',
    'created 3',
    'ON_VIEW_LOADED PondTestView',
    'ON_VIEW_OPEN PondTestView',
    "caller's onOpening",
    'onOpen',
    "caller's onOpen",
    "caller's switchOpenHandler",
    'onResize true',
  ]);
  tap(50, 50);
  await advanceTime(300);
  tap(50, 50);
  expect(take()).toEqual([
    'onOpened',
    'ON_VIEW_OPENED PondTestView',
    "caller's openHandler",
    "caller's switchOpenedHandler",
  ]);
  await advanceTime(100);
  tap(50, 50);
  GameData.facade.sendNotification('SECOND_LOOP');
  tap(250, 50);
  GameData.facade.sendNotification('SECOND_LOOP');
  expect(take()).toEqual(['fish', 'tick 3', 'onClose', 'ON_VIEW_CLOSE PondTestView']);
  expect(UIManager.has('PondTestView')).toBe(false);
  tap(50, 50);
  await advanceTime(350);
  expect(take()).toEqual(['onClosed', "caller's closeHandler", 'ON_VIEW_CLOSED PondTestView', 'destroyed']);
  expect([sounds, open()]).toEqual([['open.mp3', 'click.mp3', 'close.mp3', 'click.mp3'], []]);
  await advanceTime(100);
  expect(UIManager.baseLayer.mouseEnabled).toBe(true);
});

test('input that is back after a switch stays on when the former screen has slid out', async () => {
  UIManager.startup('PondTestView');
  await advanceTime(600);
  UIManager.switch('PondTestView', 'ShoreTestView');
  const changes = [false];
  for (let ms = 0; ms < 600; ms += 20) {
    await advanceTime(20);
    const { mouseEnabled } = UIManager.baseLayer;
    if (mouseEnabled !== changes.at(-1)) changes.push(mouseEnabled);
  }
  expect([open(), changes]).toEqual([['ShoreTestView'], [false, true]]);
});

test("input is unlocked when a screen's parent is destroyed in mid-animation", async () => {
  UIManager.startup('PondTestView');
  await advanceTime(600);
  UIManager.shutdown('PondTestView');
  await advanceTime(100);
  expect(UIManager.baseLayer.mouseEnabled).toBe(false);
  UIManager.secondLayer.children[0]!.destroy();
  await advanceTime(150);
  expect(UIManager.baseLayer.mouseEnabled).toBe(true);
});

test('opening an open screen passes it the new parameters and brings it to the front', async () => {
  UIManager.startup('PondTestView', { depth: 1 });
  UIManager.startup('PondTestView', { depth: 2 });
  await advanceTime(400);
  UIManager.startup('ShoreTestView');
  UIManager.startup('SkyTestView');
  await advanceTime(50);
  expect([open(), UIManager.alertLayer.numChildren]).toEqual([['PondTestView', 'ShoreTestView'], 1]);
  take();
  expect(UIManager.startup('PondTestView', { depth: 5 })).toBe(false);
  expect(take()[0]).toBe('depth 5');
  expect([open(), UIManager.alertLayer.numChildren]).toEqual([['PondTestView'], 0]);
});

test('a screen whose hook throws still opens and unlocks input', async () => {
  const error = vi.spyOn(log, 'error').mockImplementation(() => {});
  const onOpen = () => {
    throw new Error('no cats');
  };
  UIManager.startup('PondTestView', { onOpen });
  await advanceTime(500);
  expect([open(), UIManager.baseLayer.mouseEnabled, error.mock.calls.length]).toEqual([['PondTestView'], true, 1]);
  error.mockRestore();
});

test('several instances of a screen can be open at once and close separately', async () => {
  for (const depth of [1, 2]) UIManager.startup('PondTestView', { depth }, true);
  await advanceTime(400);
  const [first, second] = UIManager.secondLayer.children as PondTestView[];
  expect(UIManager.shutdown('PondTestView')).toBe(false);
  expect(UIManager.shutdown(first!)).toBe(true);
  expect([UIManager.has(first!), UIManager.has(second!), second!.params.depth]).toEqual([false, true, 2]);
});

test('an opening that is cancelled while loading never completes, even if the screen is requested again', async () => {
  UIManager.startup('PondTestView', { depth: 1 });
  expect(UIManager.shutdown('PondTestView')).toBe(true);
  UIManager.startup('PondTestView', { depth: 2 });
  await advanceTime(400);
  expect(take().filter(each => /created|FAILURE/.test(each))).toEqual([
    'ON_VIEW_LOAD_FAILURE PondTestView',
    'created 2',
  ]);
  expect([open(), UIManager.isLoadingNum()]).toEqual([['PondTestView'], 0]);
});

/** Navigation cases: each step is paired with the screens that should be open after it. */
const navigations: readonly [string, readonly [() => unknown, readonly ScreenName[]][]][] = [
  [
    'a screen that made way comes back when the player leaves the other',
    [
      [() => UIManager.startup('ShoreTestView'), ['ShoreTestView']],
      [() => UIManager.switch('ShoreTestView', 'PondTestView'), ['PondTestView']],
      [() => UIManager.shutdown('PondTestView', true), ['ShoreTestView']],
      [() => UIManager.shutdown('ShoreTestView', true), []],
    ],
  ],
  [
    'it stays away when the other is closed by the game, until the next time',
    [
      [() => UIManager.startup('ShoreTestView'), ['ShoreTestView']],
      [() => UIManager.switch('ShoreTestView', 'PondTestView'), ['PondTestView']],
      [() => UIManager.shutdown('PondTestView'), []],
      [() => UIManager.startup('PondTestView'), ['PondTestView']],
      [() => UIManager.closeLayer(UIManager.secondLayer), []],
      [() => UIManager.startup('PondTestView'), ['PondTestView']],
      [() => UIManager.shutdown('PondTestView', true), []],
    ],
  ],
  [
    'a jump forgets the whole way back, not only its last step',
    [
      [() => UIManager.startup('FirstPageTestView'), ['FirstPageTestView']],
      [() => UIManager.switch('FirstPageTestView', 'ShoreTestView'), ['ShoreTestView']],
      [() => UIManager.switch('ShoreTestView', 'PondTestView'), ['PondTestView']],
      [() => UIManager.closeLayer(UIManager.secondLayer), []],
      [() => UIManager.startup('ShoreTestView'), ['ShoreTestView']],
      [() => UIManager.shutdown('ShoreTestView', true), []],
    ],
  ],
  [
    'a circle leads out by the shortest way',
    [
      [() => UIManager.startup('ShoreTestView'), ['ShoreTestView']],
      [() => UIManager.switch('ShoreTestView', 'PondTestView'), ['PondTestView']],
      [() => UIManager.switch('PondTestView', 'ShoreTestView'), ['ShoreTestView']],
      [() => UIManager.switch('ShoreTestView', 'PondTestView'), ['PondTestView']],
      [() => UIManager.shutdown('PondTestView', true), ['ShoreTestView']],
      [() => UIManager.shutdown('ShoreTestView', true), []],
    ],
  ],
  [
    'a screen that may not come back keeps no other open',
    [
      [() => UIManager.startup('PondTestView'), ['PondTestView']],
      [() => UIManager.shutdown('PondTestView', null, true), []],
      [() => UIManager.startup('ShoreTestView'), ['ShoreTestView']],
      [() => UIManager.registerViewData({ view: PondTestView, detour: () => false }), ['ShoreTestView']],
      [() => UIManager.shutdown('ShoreTestView', true), []],
      [() => UIManager.registerViewData({ view: PondTestView }), []],
    ],
  ],
];
test.each(navigations)('%s', async (_, steps) => {
  for (const [step, expected] of steps) {
    step();
    await advanceTime(700);
    expect(open()).toEqual(expected);
  }
});

const leavePond = () => UIManager.shutdown('PondTestView', true);
const leaveShore = () => UIManager.shutdown('ShoreTestView', true);
const toPond = () => UIManager.switch('ShoreTestView', 'PondTestView');
const toShore = () => UIManager.switch('PondTestView', 'ShoreTestView');
const jump = () => UIManager.closeLayer(UIManager.secondLayer);
const signOut = () => UIManager.abandonLayers(UIManager.allLayers);
test.each([
  ['waits while its screen is stacked', 'ShoreTestView', [toPond, leavePond, leaveShore], 1],
  ['outlasts a circle', 'ShoreTestView', [toPond, toShore, toPond, leavePond, leaveShore], 1],
  ['is dropped by a jump', 'ShoreTestView', [jump], 0],
  ['of a stacked screen is dropped by a jump', 'ShoreTestView', [toPond, jump], 0],
  ['runs when another layer closes', 'SkyTestView', [() => UIManager.closeLayer(UIManager.alertLayer)], 1],
  ['is dropped on any layer by the return to sign-in', 'SkyTestView', [signOut], 0],
] as const)('a close handler %s', async (_, name, steps, runs) => {
  const closeHandler = vi.fn();
  UIManager.startup(name, { closeHandler });
  await advanceTime(50);
  for (const step of steps) {
    expect(closeHandler).not.toHaveBeenCalled();
    step();
    await advanceTime(400);
  }
  expect([closeHandler.mock.calls.length, open()]).toEqual([runs, []]);
});

test("opening a hub's page opens the hub or changes its selection, unless the page is switched off", async () => {
  const page = { effect: 'static', layer: 'activityLayer', detour: inWelfareHub() } as const;
  const hub = () => UIManager.secondLayer.children[0] as ActivityView;
  const shown = () => hub().box_show.children as Screen[];
  UIManager.registerViewData({ view: ActivityView, effect: 'static' });
  UIManager.registerViewData({ ...page, view: FirstPageTestView, detour: inWelfareHub(() => false) });
  UIManager.registerViewData({ ...page, view: SecondPageTestView });
  expect([UIManager.startup('FirstPageTestView'), UIManager.has('ActivityView')]).toEqual([false, false]);
  UIManager.registerViewData({ ...page, view: FirstPageTestView });

  // Of two requests in a row only the later page opens.
  const closeHandler = vi.fn();
  UIManager.startup('FirstPageTestView');
  UIManager.startup('SecondPageTestView', { day: 3, closeHandler });
  await expect.poll(() => advanceTime(50).then(() => UIManager.has('SecondPageTestView') && shown().length)).toBe(1);
  expect([hub().lab_title.text, shown()[0]!.params]).toMatchObject(['second', { day: 3 }]);

  // A change of the page drops the caller's handler; closing the hub runs it.
  UIManager.startup('FirstPageTestView', { closeHandler });
  await advanceTime(50);
  expect([shown().map(view => view.constructor), closeHandler.mock.calls.length]).toEqual([[FirstPageTestView], 0]);
  hub().leave();
  expect([UIManager.has('FirstPageTestView'), closeHandler.mock.calls.length]).toEqual([false, 1]);
  expect(UIManager.activityLayer).toBeNull();
});

test('a view without a mediator opens directly, and its timers stop when it closes', async () => {
  expect([UIManager.startup('TideTestView'), UIManager.has('TideTestView')]).toEqual([false, false]);
  const view = new TideTestView();
  view.open();
  expect([open(), view.box_view.alpha]).toEqual([['TideTestView'], 0]);
  await advanceTime(310);
  clock.after(150, view, hear('late'));
  view.close(true);
  await advanceTime(200);
  expect([view.destroyed, view.box_view.alpha, view.parent]).toEqual([false, 1, null]);
  view.open();
  view.close();
  await advanceTime(200);
  expect([view.destroyed, open()]).toEqual([true, []]);
  const steps = ['OPEN', 'OPENED', 'CLOSE', 'CLOSED', 'OPEN', 'CLOSE', 'CLOSED'];
  expect(take()).toEqual(steps.map(step => `ON_VIEW_${step} TideTestView`));
});

test('from the moment a screen is asked for, what lies beneath takes no taps', async () => {
  const view = new PondTestView();
  view.open();
  await advanceTime(500);
  take();
  view.btn_fish.clickHandler = () => {
    heard.push('bite');
    UIManager.startup('ShoreTestView');
  };
  tap(50, 50);
  tap(50, 50);
  expect(take().filter(what => what === 'bite')).toEqual(['bite']);
});

test('a lock for a given time outlasts the screens that open meanwhile', async () => {
  UIManager.lockInteractionFor(1000);
  UIManager.startup('SkyTestView');
  await advanceTime(950);
  expect(UIManager.baseLayer.mouseEnabled).toBe(false);
  await advanceTime(200);
  expect(UIManager.baseLayer.mouseEnabled).toBe(true);
});

test('the second tap of a double tap does not hit the button that has taken the place of the first', async () => {
  const view = new PondTestView();
  view.open();
  await advanceTime(800);
  take();
  onSingleTap(view.btn_fish, () => {
    hear('cast')();
    view.btn_fish.clickHandler = hear('reel in');
  });
  for (const pauseMs of [150, 500, 0]) {
    tap(50, 50);
    await advanceTime(pauseMs);
  }
  expect(take()).toEqual(['cast', 'reel in']);
});
