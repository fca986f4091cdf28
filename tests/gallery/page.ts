// The gallery's half inside the game's page. For one session it prepares a player and signs in; then, for each visit, it
// opens the screen, checks it and each of its tabs, asks the runner for the pictures, and goes back home.

import type { Node } from '../../client/engine/display/node.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { Tabs } from '../../client/engine/widgets/tabs.ts';
import { enterGame } from '../../client/features/login/enter-game.ts';
import { md5 } from '../../client/net/md5.ts';
import { Screen } from '../../client/ui/Screen.ts';
import { type ScreenName, UIManager } from '../../client/ui/UIManager.ts';
import { DAY, HOUR, startOfDay } from '../../common/time.ts';
import { devClient } from '../../server/dev-client.ts';
import { find } from '../probe.ts';
import { galleries, plan, type ScreenVisit, visitsOf } from './catalog.ts';
import { findFaults, shownNodes } from './checks.ts';
import { catchUp, takeOverFrames, until, untilInRealTime, wait } from './frames.ts';
import type { Look, Session, Situation, Tools } from './types.ts';

declare global {
  var gallery: typeof api;
  /** Set by the runner when pictures are wanted. */
  var savePicture: ((label: string) => Promise<void>) | undefined;
}

const ACCOUNT = 'gallery1';
const SETTLE_MS = 1500;
const CLOSING_MS = 500;
const HOME_SCREENS = ['MainView', 'MainMenuView', 'MoreView', 'HomeView'];

/** Errors and warnings since the last picture. */
const logged: string[] = [];
for (const level of ['error', 'warn'] as const) {
  console[level] = (...items: unknown[]) => {
    const text = items.map(item => (item instanceof Error ? item.stack?.split('\n', 3).join(' ') : item)).join(' ');
    logged.push(`console ${level}: ${text.replace(/^[\d:]+ \d+ /, '')}`);
  };
}

const server = devClient(location.origin);
const faultOf = (seen: { fault: string } | object) => ('fault' in seen ? seen.fault : undefined);
const isShown = (view: string) => !faultOf(probe.read(view, ''));

async function changeOnServer(change: Promise<unknown>): Promise<void> {
  await change;
  if (UIManager.isGameReady) await catchUp();
}

const tools: Tools = {
  server,
  account: ACCOUNT,
  command: line => changeOnServer(server.command(ACCOUNT, line)),
  give: (id, amount = 1) => changeOnServer(server.give(ACCOUNT, [{ id, amount }])),
  find: <N extends Node>(view: string, control = '') => find(view, control) as N,
  wait,
  until: goal =>
    until(() =>
      typeof goal === 'string' ? faultOf(probe.read(goal, '')) : goal() ? undefined : `never true: ${goal}`,
    ),
  async tap(view, control) {
    await until(() => faultOf(probe.locate(view, control)));
    const { x, y } = (probe.locate(view, control) as { found: { x: number; y: number } }).found;
    stage.input.press(x / stage.factor, y / stage.factor);
    stage.input.release(x / stage.factor, y / stage.factor);
    await wait(CLOSING_MS);
  },
};

const openScreens = () => UIManager.allLayers.flatMap(layer => layer.children).filter(node => node instanceof Screen);

/** The names of the screens that stand between two visits. */
let restingScreens: readonly string[] = [];
const isResting = (screen: Node) => restingScreens.includes(screen.constructor.name);

async function begin({ player, time = noon => noon, setUp }: Situation): Promise<void> {
  await untilInRealTime(() => isShown('LoginView'), 'the sign-in screen');
  document.getElementById('preload-box')?.remove();
  await server.setTime(time(startOfDay(Date.now()) + DAY + 12 * HOUR));
  restingScreens = ['AdaptorView', ...(player === null ? ['LoginView'] : HOME_SCREENS)];
  if (player !== null) {
    await server.createPlayer(ACCOUNT, player ?? {});
    await setUp?.(tools);
    enterGame(ACCOUNT, md5(ACCOUNT));
    await untilInRealTime(() => UIManager.isGameReady, 'the main screen');
    await until(() => HOME_SCREENS.find(name => !UIManager.has(name as ScreenName))?.concat(' does not open'));
  }
  await wait(SETTLE_MS);
  await goHome();
}

/** Closing a screen may open another, such as the next reward, so this takes rounds. */
async function goHome(): Promise<void> {
  for (let round = 0; round < 10; round++) {
    const extra = openScreens().filter(screen => !isResting(screen));
    const absent = restingScreens.filter(name => name !== 'AdaptorView' && !UIManager.has(name as ScreenName));
    if (extra.length + absent.length + UIManager.isLoadingNum() === 0) return;
    for (const screen of extra.reverse()) if (!UIManager.shutdown(screen, false) && !screen.destroyed) screen.close();
    if (extra.length === 0) for (const name of absent) UIManager.startup(name as 'HomeView');
    await wait(absent.length ? SETTLE_MS : CLOSING_MS);
  }
  throw new Error(`there is no way back home; open are ${probe.views().join(', ')}`);
}

async function openScreen({ screen, before, params, open, act, waitMs = SETTLE_MS }: ScreenVisit): Promise<void> {
  await before?.(tools);
  if (open) await open(tools);
  else UIManager.startup(screen as 'HomeView', { ...(typeof params === 'function' ? params() : params) });
  await tools.until(screen);
  await act?.(tools);
  await wait(waitMs);
}

/** Selects each tab of the view in turn, and yields its label. */
async function* eachTab(view: Node, waitMs = SETTLE_MS): AsyncGenerator<string> {
  for (const bar of [...shownNodes(view)].filter(node => node instanceof Tabs)) {
    const first = bar.items.find(item => item.selected);
    for (const [index, item] of bar.items.entries()) {
      if (item === first || item.destroyed || !item.visible || item.gray || item.disabled) continue;
      item.click();
      await wait(waitMs);
      // A tab may lead to another screen, which has its own visit.
      if (view.destroyed) return;
      yield `${bar.name} ${index}`;
    }
    if (first && !first.destroyed) first.click();
  }
}

async function lookAt(visit: ScreenVisit, glyphs: ReadonlySet<string>): Promise<Look[]> {
  const looks: Look[] = [];
  const title = [visit.screen, visit.name].filter(Boolean).join(' ');
  const background = new Set(openScreens());
  const look = async (label: string, faults: string[]) => {
    looks.push({ label, findings: [...faults, ...logged.splice(0)] });
    if (!globalThis.savePicture) return;
    probe.draw();
    await savePicture!(label);
  };
  const check = () => {
    if (!isShown(visit.screen)) return [`${visit.screen} is gone before the picture: lower its waitMs`];
    return findFaults(find(visit.screen, ''), background, glyphs);
  };
  try {
    await openScreen(visit);
    await look(title, check());
    if (visit.tabs !== false && isShown(visit.screen)) {
      for await (const tab of eachTab(find(visit.screen, ''), visit.waitMs)) await look(`${title} ${tab}`, check());
    }
  } catch (error) {
    await look(`${title} failed`, [`${error}`]);
  }
  await goHome().catch(error => logged.push(`${error}`));
  looks.at(-1)!.findings.push(...logged.splice(0));
  return looks.map(({ label, findings }) => ({
    label,
    findings: [...new Set(findings)].filter(finding => !visit.ignore?.test(finding)),
  }));
}

async function beginSession({ feature, visits }: Session): Promise<ScreenVisit[]> {
  const chosen = visitsOf(feature).filter((_, index) => visits.includes(index));
  await begin({ ...galleries.get(feature), ...chosen[0] });
  return chosen;
}

const api = {
  plan,

  /** `glyphs`: all the characters that the game's font has. */
  async run(session: Session, glyphs: string): Promise<Look[]> {
    const looks: Look[] = [];
    const known = new Set(glyphs);
    for (const visit of await beginSession(session)) looks.push(...(await lookAt(visit, known)));
    return looks;
  },
};

takeOverFrames();
globalThis.gallery = api;
