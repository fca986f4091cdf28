// How soon each screen answers a tap, and what it leaves behind.
import { GameData } from '../client/app/GameData.ts';
import { clock } from '../client/engine/core/clock.ts';
import { tweens } from '../client/engine/core/tween.ts';
import { stage } from '../client/engine/display/stage.ts';
import { loader } from '../client/engine/load/loader.ts';
import { features } from '../client/features.ts';
import { TipInfo } from '../client/ui/common/TipInfo.ts';
import { type ScreenName, type Screens, UIManager } from '../client/ui/UIManager.ts';
import { startSimulatedGame } from './pages/simulated.ts';

/** For the screens that mean nothing without. */
const params = (): { readonly [N in ScreenName]?: Screens[N] } => ({
  AlertView: { alertInfo: { alertType: 2, alertMode: 0, title: '提示', content: '是否要退出游戏?' } },
  TipView: { tipInfo: new TipInfo().initText(UIManager.baseLayer, '战斗力') },
  HelpTipView: { tipInfo: new TipInfo().initHelp(UIManager.baseLayer, '猫猫会累，累了就要睡觉。') },
  UpgradeSuccessView: { id: 901001, oldValue: 1, newValue: 2 },
  RewardPreviewView: { rewards: [{ id: 600030, amount: 20 }] },
  GetItemTipView: { itemID: 600030 },
  ShowHeroView: { id: 901001 },
  HeroStrongView: { type: 0 },
});

const { running } = loader as unknown as { running: ReadonlyMap<string, unknown> };

/** Of the page's own clock. */
const PATIENCE = 20_000;

const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

let now = 0;
/** Lets so much time go by, in a few frames. */
async function draw(ms: number): Promise<void> {
  for (const end = now + ms; now < end; now += 100) {
    stage.frame(now);
    await wait(0);
  }
}

export default async function measure(): Promise<string[]> {
  await startSimulatedGame();
  await wait(100);
  // From here on the frames are ours.
  window.requestAnimationFrame = () => 0;
  spareGraphics();
  now = performance.now();

  const entries = features
    .flatMap(({ screens = [] }) => screens)
    .filter(({ mediator, loading }) => mediator !== null && loading !== 'none');
  const names = entries.map(({ view }) => view.name as ScreenName);
  /** They have clouds to hide behind. */
  const scenes = entries.filter(({ loading }) => loading).map(({ view }) => view.name);
  /** Of several visits the quickest counts: a busy machine makes all times longer. */
  const times = new Map<string, number>();
  const states: Record<string, number>[] = [];
  for (let round = 0; round < 3; round++) {
    for (const name of names) times.set(name, Math.min(times.get(name) ?? Infinity, await visit(name)));
    states.push(await takeStock());
  }
  const [early, , late] = states as [(typeof states)[0], unknown, (typeof states)[0]];
  for (const scene of scenes) times.delete(scene);
  const slow = [...times].sort(([, a], [, b]) => b - a).slice(0, 5);
  return [
    `${names.length} screens; script from the tap to the first picture: at most 50 ms`,
    ...slow.map(([name, ms]) => `  ${name} ${ms.toFixed(1)} ms`),
    ...Object.entries(late).map(([what, value]) => {
      const change = ((value / (early[what] || 1) - 1) * 100).toFixed(1);
      return `${what} after two more rounds: ${early[what]} to ${value}, ${early[what] ? change : 0}% (within 5%)`;
    }),
  ];
}

/** Where no graphics card is, a slow imitation of one draws, and whatever asks it something waits until it is done. */
function spareGraphics(): void {
  const { gl } = stage.renderer as unknown as { gl: Record<string, unknown> };
  const work = [
    'clear',
    'drawArrays',
    'drawElements',
    'texImage2D',
    'texSubImage2D',
    'generateMipmap',
    'blitFramebuffer',
  ];
  for (const name of work) gl[name] = () => {};
}

/** Opens a screen and closes it. Gives the script time of the tap, and of the frame that builds the screen and shows it. */
async function visit(name: ScreenName): Promise<number> {
  const time = (act: () => void) => {
    const start = performance.now();
    act();
    return performance.now() - start;
  };
  const tap = time(() => UIManager.startup(name as 'AlertView', { ...(params()[name] as Screens['AlertView']) }));
  let frame = 0;
  for (const end = now + PATIENCE; UIManager.isLoadingNum() || !frame; now += 1000 / 60) {
    if (now > end) throw new Error(`${name} doesn't open`);
    await wait(5);
    frame = time(() => stage.frame(now));
  }
  await draw(500);
  // What comes later belongs to the screen too.
  while (running.size) await wait(5);
  await draw(500);
  UIManager.shutdown(name);
  await draw(500);
  return tap + frame;
}

/** All that could pile up. */
async function takeStock(): Promise<Record<string, number>> {
  // What closed screens have shown is kept for a while.
  now += 60_000;
  await draw(500);
  await wait(200);
  const { gc } = window as unknown as { gc(): void };
  gc();
  const { memory } = performance as unknown as { memory: { usedJSHeapSize: number } };
  const { managedTextures } = stage.renderer.texture as unknown as {
    managedTextures: readonly ({ pixelWidth: number; pixelHeight: number } | null)[];
  };
  const listening = [stage, GameData.facade] as unknown as { listeners?: Map<string, readonly unknown[]> }[];
  return {
    'heap (KB)': Math.round(memory.usedJSHeapSize / 1000),
    'texture px': managedTextures.reduce((sum, each) => sum + (each ? each.pixelWidth * each.pixelHeight : 0), 0),
    listeners: listening.flatMap(({ listeners }) => [...(listeners?.values() ?? [])]).flat().length,
    timers: clock.count,
    tweens: tweens.count,
  };
}
