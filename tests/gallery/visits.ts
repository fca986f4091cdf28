// Brings the game to a screen and back: prepares a player, signs in, opens a screen as its visit tells, and goes home.
import { GameData } from '../../client/app/GameData.ts';
import type { Node } from '../../client/engine/display/node.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { enterGame } from '../../client/features/login/enter-game.ts';
import { md5 } from '../../client/net/md5.ts';
import { Screen } from '../../client/ui/Screen.ts';
import { type ScreenName, UIManager } from '../../client/ui/UIManager.ts';
import { DAY } from '../../common/time.ts';
import { devClient } from '../../server/dev-client.ts';
import { find } from '../probe.ts';
import { galleries, type ScreenVisit, visitsOf } from './catalog.ts';
import { catchUp, timed, until, untilInRealTime, wait } from './frames.ts';
import { OPENING_TIME, type Session, type Situation, type Tools } from './types.ts';

export const SETTLE_MS = 1500;
const CLOSING_MS = 500;
const HOME_SCREENS = ['MainView', 'MainMenuView', 'MainActivityMenuView', 'MoreView', 'HomeView'];

const server = devClient(location.origin);
/** Each session on a page has a player of its own: gallery1, gallery2 and so on. */
let sessions = 0;
let account = '';
const faultOf = (seen: { fault: string } | object) => ('fault' in seen ? seen.fault : undefined);
export const isShown = (view: string) => !faultOf(probe.read(view, ''));

async function changeOnServer(change: Promise<unknown>): Promise<void> {
  await change;
  if (UIManager.isGameReady) await catchUp();
}

export const tools: Tools = {
  server,
  get account() {
    return account;
  },
  command: line => changeOnServer(server.command(account, line)),
  give: (id, amount = 1) => changeOnServer(server.give(account, [{ id, amount }])),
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

export const openScreens = () =>
  UIManager.allLayers.flatMap(layer => layer.children).filter(node => node instanceof Screen);

/** The names of the screens that stand between two visits. */
let restingScreens: readonly string[] = [];
export const isResting = (screen: Node) => restingScreens.includes(screen.constructor.name);

export async function begin({ player, time = noon => noon, setUp }: Situation): Promise<void> {
  account = `gallery${++sessions}`;
  if (UIManager.isGameReady) GameData.AppProxy.back2Login();
  await untilInRealTime(() => isShown('LoginView'), 'the sign-in screen');
  document.getElementById('preload-box')?.remove();
  await server.setTime(time(OPENING_TIME + DAY));
  restingScreens = ['AdaptorView', ...(player === null ? ['LoginView'] : HOME_SCREENS)];
  if (player !== null) {
    await server.createPlayer(account, player ?? {});
    await setUp?.(tools);
    enterGame(account, md5(account));
    await untilInRealTime(() => UIManager.isGameReady, 'the main screen');
    // The hints for an idle player would stand in every picture.
    GameData.GuideProxy.startupSpecialGuide = () => {};
    await until(() => HOME_SCREENS.find(name => !UIManager.has(name as ScreenName))?.concat(' does not open'));
  }
  await wait(SETTLE_MS);
  await goHome();
}

/** Closing a screen may open another, such as the next reward, so this takes rounds. */
export async function goHome(): Promise<void> {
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

export async function openScreen({
  screen,
  before,
  params,
  open,
  act,
  waitMs = SETTLE_MS,
}: ScreenVisit): Promise<void> {
  await before?.(tools);
  if (open) await open(tools);
  else timed(() => UIManager.startup(screen as 'HomeView', { ...(typeof params === 'function' ? params() : params) }));
  await tools.until(screen);
  await act?.(tools);
  await wait(waitMs);
}

export async function beginSession({ feature, visits }: Session): Promise<ScreenVisit[]> {
  const chosen = visitsOf(feature).filter((_, index) => visits.includes(index));
  await begin({ ...galleries.get(feature), ...chosen[0] });
  return chosen;
}
