/*
 * Runs the shared popups, overlays, coins and controls in a browser, with simulated touches and a
 * clock that moves only through `advanceTime`. The screens are registered once from `common`, and
 * the tests share one `UIManager`, one stage and one set of models, so each test is followed by a
 * cleanup. Most tests open a view, advance to just before and just after a moment that matters,
 * and compare the state at both. The waits are therefore tied to the durations of the animations,
 * and changing one of those can require new numbers here.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import { Node } from '../../engine/display/node.ts';
import { stage } from '../../engine/display/stage.ts';
import { box } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { make } from '../../engine/layout/view.ts';
import { drag, lift, tap } from '../../engine/widgets/testing.ts';
import { features } from '../../features.ts';
import { HeroInfo } from '../../model/HeroInfo.ts';
import { screen } from '../Screen.ts';
import { advanceTime, startTestScreens } from '../testing.ts';
import { UIManager } from '../UIManager.ts';
import { CollectGoldView, SplashView } from './coins.ts';
import { GetItemRenderView } from './GetItemRenderView.ts';
import { common } from './index.ts';
import type { LoadingMiniView } from './LoadingOverlays.ts';
import type { RewardPreviewView } from './RewardPreviewView.ts';
import { SwitchButton } from './SwitchButton.ts';
import type { UpgradeSuccessView } from './UpgradeSuccessView.ts';

/**
 * Adds the test's own screen to the names that `startup` and `has` accept. The interfaces merge in
 * the type checker only; the screen still has to be registered at run time.
 */
declare module '../UIManager.ts' {
  interface Screens {
    SceneTestView: object;
  }
}
const SceneUI = layout('ui.Test.SceneUI', { box_view: box() });

/**
 * The hero and the two swords are real entries of the checked content tables, so the tests depend
 * on these ids staying there.
 */
const HERO = 901001;
const [SWORD, BETTER_SWORD] = [500001, 500006];

// The tables are set before the models are constructed, and the hero and the sword can be stored
// only once their proxies are registered. Both are stored in the state before an upgrade, which
// the last test relies on.
beforeAll(() => {
  startTestScreens();
  for (const entry of common.screens!) UIManager.registerViewData(entry);
  GameData.tables = checkedTables().tables;
  for (const Model of features.flatMap(({ proxies = [] }) => proxies)) GameData.registerProxy(new Model());
  GameData.RoleProxy.heroInfoDic.set(HERO, new HeroInfo(HERO, 10, 4));
  GameData.EquipProxy.equipInfoDic.set(7, { id: 7, tplId: SWORD, lv: 3, hero: 0 });
});
// The factor is reset first, because the scrolling test halves it and may fail before its end. The
// 500 ms let closing animations finish. Nodes added by `place` are no registered screens, so they
// are destroyed by hand, from a copy of the list that stays whole while children leave it.
afterEach(async () => {
  stage.factor = 1;
  UIManager.closeLayer(UIManager.allLayers);
  await advanceTime(500);
  for (const child of [...UIManager.secondLayer.children]) child.destroy();
});

const place = <N extends Node>(node: N) => UIManager.secondLayer.addChild(node);

test('the busy overlay blocks taps at once, appears after a second, and times out after twenty', async () => {
  const taps: string[] = [];
  place(Object.assign(new Node(), { width: 100, height: 100 })).on('click', taps, () => taps.push('tap'));
  const overlay = () => UIManager.loadingLayer.children[0] as LoadingMiniView | undefined;

  UIManager.toggleSimpleLoading(true, { content: '喵' });
  // At 500 ms the overlay is still transparent but already catches the tap. At 1100 ms, past the
  // one-second delay, it is opaque.
  await advanceTime(500);
  tap(50, 50);
  expect([overlay()?.alpha, taps.length]).toEqual([0, 0]);
  await advanceTime(600);
  expect([overlay()?.alpha, overlay()?.lab_content.text]).toEqual([1, '喵']);
  UIManager.toggleSimpleLoading(false);
  await advanceTime(200);
  tap(50, 50);
  expect([overlay(), taps.length]).toEqual([undefined, 1]);

  // Two requests and a load with an empty `url` list, whose `complete` still runs, leave one child
  // on the layer and not three. A single `false` then removes it.
  UIManager.toggleSimpleLoading(true);
  UIManager.toggleSimpleLoading(true);
  UIManager.startup('LoadingMiniView', { loadingInfo: { url: [], complete: () => taps.push('loaded') } }, true);
  await advanceTime(21_000);
  expect([UIManager.loadingLayer.numChildren, taps.at(-1)]).toEqual([1, 'loaded']);
  UIManager.toggleSimpleLoading(false);
  await advanceTime(50);
  expect(UIManager.loadingLayer.numChildren).toBe(0);
});

test('callbacks queued while the clouds close share one curtain; a later one gets a second curtain', async () => {
  const steps: string[] = [];
  const change = (name: string) =>
    UIManager.startup('SwitchSceneView', {
      switchHandler: () => {
        steps.push(name);
      },
    });
  // The first two changes are requested at 0 ms and the third at 100 ms, and none has run by then.
  // At 250 ms all three have run in the order of their requests. `late` comes after that, so it
  // has to wait for a curtain of its own: it has not run at 350 ms, but has by 1050 ms.
  change('home');
  change('visit');
  await advanceTime(100);
  change('battle');
  expect(steps).toEqual([]);
  await advanceTime(150);
  expect(steps).toEqual(['home', 'visit', 'battle']);
  change('late');
  await advanceTime(100);
  expect(steps).toHaveLength(3);
  await advanceTime(700);
  expect(steps.at(-1)).toBe('late');
  await advanceTime(700);
  expect(UIManager.has('SwitchSceneView')).toBe(false);
});

test('a scene opens behind the clouds, and can be opened again after being cancelled there', async () => {
  class SceneTestView extends screen(() => SceneUI) {}
  UIManager.registerViewData({ view: SceneTestView, effect: 'static', loading: 'SwitchSceneLoadingView' });
  const scenes = () => UIManager.secondLayer.numChildren;
  UIManager.startup('SceneTestView');
  await advanceTime(400);
  // Cancels at 400 ms, while the scene is still waiting behind the clouds. The following second
  // proves that it does not appear late, and the truthy result of the next `startup` that no
  // leftover of the cancelled opening blocks it.
  UIManager.abandonLayers(UIManager.allLayers);
  await advanceTime(1000);
  expect([scenes(), UIManager.has('SceneTestView')]).toEqual([0, false]);
  expect(UIManager.startup('SceneTestView')).toBeTruthy();
  await advanceTime(600);
  expect(scenes()).toBe(0);
  await advanceTime(600);
  expect([scenes(), UIManager.loadingLayer.numChildren]).toEqual([1, 0]);
});

test('fountain coins disappear after two seconds and are reused', async () => {
  const burst = () => {
    make(SplashView).showGold(9.5, 360, 640);
    return UIManager.toastLayer.children.at(-1) as SplashView;
  };
  // Copies the list, so that the coins can still be compared after their view has closed and given
  // them up.
  const coins = (view: SplashView) => [...view.items];
  const first = burst();
  await advanceTime(200);
  const thrown = coins(first);
  // An amount of 9.5 throws ten coins, and after 200 ms each is above its starting height of 640.
  expect([thrown.length, thrown.every(coin => coin.y < 640)]).toEqual([10, true]);
  await advanceTime(2100);
  expect([first.destroyed, UIManager.toastLayer.numChildren]).toEqual([true, 0]);

  // A fountain that is closed early also returns its coins to the pool.
  const second = burst();
  await advanceTime(200);
  second.close();
  const third = burst();
  await advanceTime(200);
  // Had the second fountain kept its ten coins, the third would have needed new ones that are not
  // in `thrown`. The limit of 250 shows that the age of a coin restarts: one that carried on from
  // the second fountain would be at about 400.
  expect(coins(third).every(coin => thrown.includes(coin) && coin.passTime < 250)).toBe(true);
  third.close();
});

test('streamed coins start one by one, and the view closes after the last', async () => {
  const flight = make(CollectGoldView);
  const [from, to] = [UIManager.getGlobalPoint(UIManager.toastLayer), UIManager.getGlobalPoint(UIManager.toastLayer)];
  flight.showGold(3, from.set(0, 1000), to.set(700, 0), UIManager.toastLayer);
  await advanceTime(250);
  // Of three coins, two are in flight at 250 ms. At 2050 ms the first has landed and the other two
  // remain, and by 2450 ms the view is gone.
  expect(flight.box_view.numChildren).toBe(2);
  await advanceTime(1800);
  expect([flight.box_view.numChildren, flight.destroyed]).toEqual([2, false]);
  await advanceTime(400);
  expect(flight.destroyed).toBe(true);
});

test('a reused item cell shows nothing of its previous item', async () => {
  const cell = place(make(GetItemRenderView));
  const { lab_num, lab_name, img_heroquality } = cell;
  // Sets every option first, so that the plain call after it reveals anything left over. The
  // amounts lie on both sides of the limit: 100,001 is shortened to 100K, while 100,000 is written
  // out.
  cell.setItem(600030, 100_001, { showName: true, numberColor: '#ff0000' });
  expect([lab_num.text, lab_num.color, lab_name.visible]).toEqual(['100K', '#ff0000', true]);
  cell.setItem(600030, 100_000);
  expect([lab_num.text, lab_num.color, lab_name.visible]).toEqual(['100000', '#ffe122', false]);
  cell.setItem(HERO, 5);
  expect([lab_num.visible, img_heroquality.visible]).toEqual([false, true]);
  tap(50, 50);
  await advanceTime(50);
  expect(UIManager.tipLayer.numChildren).toBe(1);
  UIManager.clearTip();
  cell.setItem(SWORD, 0, { noTip: true });
  tap(50, 50);
  await advanceTime(50);
  expect([UIManager.tipLayer.numChildren, lab_num.visible, img_heroquality.visible]).toEqual([0, false, false]);
});

test('a list in a popup treats a small movement as a tap, scrolls on a larger one, stops on a press and springs back', async () => {
  UIManager.startup('RewardPreviewView', { rewards: Array(60).fill({ id: 600030, amount: 5 }) });
  await advanceTime(600);
  const { list_reward } = UIManager.secondLayer.children[0] as RewardPreviewView;
  const { scrollBar } = list_reward;
  const { x, y, width, height } = UIManager.getTargetStageBounds(list_reward);
  /** Simulate a phone, which shows the game at half size. */
  stage.factor = 0.5;
  // Takes distances in pixels of the phone's screen and converts them to the game's units: at a
  // factor of 0.5, a pull of -40 moves the list by 80. A pull of -8 is 16 units and still counts
  // as a tap.
  const pull = async (...px: number[]) => {
    drag(x + width / 2, y + height / 4, ...px.map((each): [number, number] => [0, each / stage.factor]));
    await advanceTime(50);
  };
  await pull(-8);
  lift();
  await advanceTime(50);
  expect([scrollBar.value, UIManager.has('TipView')]).toEqual([0, true]);
  UIManager.clearTip();
  await pull(-40);
  expect(scrollBar.value).toBe(80);
  lift();
  await advanceTime(1000);
  expect(UIManager.has('TipView')).toBe(false);

  // Three quick moves before the release leave the list coasting. The press that follows must stop
  // it where it is, and must not open the tip of the item under the finger.
  drag(x + width / 2, y + height / 4, [0, -60], [0, -60], [0, -60]);
  lift();
  await advanceTime(50);
  expect(scrollBar.isRunning).toBe(true);
  await pull(0);
  const { value } = scrollBar;
  await advanceTime(100);
  lift();
  await advanceTime(100);
  expect([scrollBar.value, UIManager.has('TipView')]).toEqual([value, false]);

  scrollBar.value = 0;
  // Pulls 160 units beyond the top. The value ends between -160 and 0 because the list follows the
  // finger only in part there, and it returns to 0 after the release.
  await pull(40, 40);
  expect(scrollBar.value).toBeLessThan(0);
  expect(scrollBar.value).toBeGreaterThan(-160);
  lift();
  await advanceTime(1000);
  expect(scrollBar.value).toBe(0);
});

test('a switch slides, can reverse half-way, and calls its handler for taps only', async () => {
  const button = place(make(SwitchButton));
  const told: boolean[] = [];
  button.clickHandler = () => {
    told.push(button.selected);
  };
  // Setting `selected` from code moves the knob without calling the handler, so `told` holds just
  // the later tap. The handler already reads the new state.
  button.selected = true;
  await advanceTime(80);
  const halfWay = button.img_knob.x;
  button.selected = false;
  await advanceTime(30);
  expect(button.img_knob.x).toBeLessThan(halfWay);
  await advanceTime(200);
  tap(60, 30);
  await advanceTime(200);
  expect([button.img_knob.x, told]).toEqual([74, [true]]);
});

// The last column is the time in ms by which the popup can be closed. The second tap comes 300 ms
// before it and must do nothing; the third comes 350 ms after it and must close the popup.
test.each([
  ['a hero', { id: HERO, oldValue: 4, newValue: 5 }, 1900],
  ['a piece of equipment', { id: 7, oldValue: SWORD, newValue: BETTER_SWORD }, 1300],
])(
  '%s shows its state before and after the upgrade, even if the models are not updated yet',
  async (_, params, ready) => {
    UIManager.startup('UpgradeSuccessView', params);
    await advanceTime(100);
    const view = UIManager.toastLayer.children[0] as UpgradeSuccessView;
    const attack = view.list_property.cells[0]!;
    const [before, after] = [attack.box_before, attack.box_after].map(side => Number(side.in.lab_value.text));
    // The models still hold the old state, so a higher value on the right can come only from
    // `newValue`.
    expect(after).toBeGreaterThan(before!);
    // A tap closes the popup only after its animation has finished.
    tap(360, 1200);
    await advanceTime(ready - 400);
    tap(360, 1200);
    await advanceTime(50);
    expect(view.destroyed).toBe(false);
    await advanceTime(600);
    tap(360, 1200);
    await advanceTime(50);
    expect(view.destroyed).toBe(true);
  },
);
