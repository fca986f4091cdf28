// The random player's half inside the gallery's page; tests/random-player.bench.ts is the other half.
//
// He uses whatever takes input. Mostly he waits for the screen to settle, but sometimes he goes on before the server
// has answered, and sometimes his line is cut at that moment. The game's clock is stepped much faster than real time,
// and the device's date and the server's clock are moved along with it.
import { GameData } from '../../../client/app/GameData.ts';
import { clock } from '../../../client/engine/core/clock.ts';
import { guard } from '../../../client/engine/core/log.ts';
import { stage } from '../../../client/engine/display/stage.ts';
import { Label } from '../../../client/engine/text/label.ts';
import { TextInput } from '../../../client/engine/text/text-input.ts';
import { enterGame } from '../../../client/features/login/enter-game.ts';
import { features } from '../../../client/features.ts';
import { md5 } from '../../../client/net/md5.ts';
import { SocketManager } from '../../../client/net/SocketManager.ts';
import { Screen } from '../../../client/ui/Screen.ts';
import { UIManager } from '../../../client/ui/UIManager.ts';
import { HOUR } from '../../../common/time.ts';
import { Dice } from '../../../server/core/dice.ts';
import { describe } from '../../probe.ts';
import { galleries, visitsOf } from '../catalog.ts';
import { shownNodes } from '../checks.ts';
import { catchUp, skipGraphicsCalls, step, untilInRealTime, wait } from '../frames.ts';
import type { Visit } from '../types.ts';
import { isShown, SETTLE_MS, tools } from '../visits.ts';
import { type Control, reachableControls } from './controls.ts';
import { Explorer } from './explorer.ts';
import { doubleTap, drag, hold, tap, typeSomething } from './gestures.ts';
import { type ModelValues, readModels } from './models.ts';

/** The chance of each event, per action. */
const CHANCES = { haste: 0.1, moreHaste: 0.6, pause: 0.02, cut: 0.008, outage: 0.001, hoursPass: 0.003 };
/** After so many actions he has to find his way home. */
const ACTIONS_PER_OUTING = 30;
const ACTION_MS = 500;
const PAUSE_MS = 8000;
/** Game time for which nothing may take input: longer than a fight. */
const LOCKED_LIMIT_MS = 180_000;
/** Enough for the longest run of tutorial steps, and for a fight that cannot be skipped. */
const MAX_TAPS_HOME = 400;
const TRAIL_LENGTH = 6;
const EXIT =
  /\.btn_(close|colse2?|exit|back|cancel|leave|skip)$|^GuideView\.box_blend$|^(CreateRole|ShowHero)View.*btn_(create|confirm)$/;
/** What the client logs when its line is cut. */
const LINE_WARNING = /^console warn: (onSocket(Close|Error):|第\d+次重连)/;
const BROKEN_TEXT = /undefined|NaN|\bnull\b|Infinity|\[object /;

export interface Fault {
  check: 'console' | 'way home';
  text: string;
  /** The last actions before it. */
  trail: string[];
}

/** Also his password. */
let account: string;
let dice: Dice;
let explorer: Explorer;
const faults: Fault[] = [];
const trail: string[] = [];
const seenScreens = new Set<string>();
/** The screens at which he may begin an outing. A newcomer has to find all by himself. */
let openableScreens: readonly string[] = [];
let cuts = 0;
/** Whether he has gone on without waiting for answers and files, as on a slow line. */
let isHasty = false;
/** The device's date, which follows the game's clock except while models are compared. */
const device = { now: Date.now(), isHeld: true };

const happens = (event: keyof typeof CHANCES) => dice.fraction() < CHANCES[event];
const anywhere = () => ({ x: dice.fraction() * stage.width, y: dice.fraction() * stage.height });
const shownScreens = () =>
  [...shownNodes(stage)].filter(node => node instanceof Screen).map(each => each.constructor.name);

function note(action: string): void {
  trail.push(action);
  if (trail.length > TRAIL_LENGTH) trail.shift();
}

const report = (check: Fault['check'], text: string) => faults.push({ check, text, trail: [...trail] });

/** Screens that need no more than their name to open. Those of the sign-in and of `ui` come by themselves. */
function findOpenableScreens(): string[] {
  const needs: (keyof Visit)[] = ['player', 'time', 'setUp', 'before', 'params', 'open'];
  const folders = [...galleries.keys()].filter(folder => folder !== 'login' && folder !== 'common');
  const visits = folders.flatMap(visitsOf).filter(visit => !needs.some(need => need in visit));
  return [...new Set(visits.map(({ screen }) => screen))];
}

function takeOverDate(): void {
  let lastFrame = clock.now;
  clock.eachFrame(device, () => {
    if (!device.isHeld) device.now += clock.now - lastFrame;
    lastFrame = clock.now;
  });
  Date.now = () => Math.floor(device.now);
}

/** Draws the stage, and notes what is on it and what has gone wrong. */
function look(): void {
  guard(probe.draw);
  for (const node of shownNodes(stage)) {
    if (node instanceof Screen) seenScreens.add(node.constructor.name);
    const text = node instanceof Label && !(node instanceof TextInput) ? node.text : '';
    if (BROKEN_TEXT.test(text)) console.error(`${describe(node)} reads "${text}"`);
  }
  for (const line of gallery.takeLogged()) if (!LINE_WARNING.test(line)) report('console', line);
}

/** Lets game time pass, on the server too. */
async function pass(ms: number): Promise<void> {
  await untilInRealTime(() => !SocketManager.isConnecting, 'the connection');
  await wait(ms);
  if (SocketManager.hasLogin) await tools.server.setTime(GameData.getNowTime());
  look();
}

async function signIn(isNew = false): Promise<void> {
  await untilInRealTime(() => isShown('LoginView'), 'the sign-in screen');
  note('sign in');
  enterGame(account, md5(account), { isNew });
  await untilInRealTime(() => SocketManager.hasLogin && !UIManager.has('LoadingView'), 'the game');
  await pass(SETTLE_MS);
  explorer.forgetLastChoice();
}

/** Waits until something takes input. */
async function findControls(): Promise<Control[]> {
  for (let waitedMs = 0; waitedMs < LOCKED_LIMIT_MS; waitedMs += ACTION_MS) {
    if (UIManager.has('LoginView') && !UIManager.has('AlertView')) await signIn();
    const controls = reachableControls(dice);
    if (controls.length > 0) return controls;
    if (isHasty && waitedMs === 0) {
      for (let frames = 0; frames < 10; frames++) step(50);
      continue;
    }
    // Some popups close at a press anywhere, which they hear from the stage.
    if (waitedMs > 0) tap(anywhere());
    await pass(ACTION_MS);
  }
  throw new Error(`nothing takes input on ${probe.views().join(', ')}`);
}

async function use({ path, at, isDraggable }: Control, others: readonly Control[]): Promise<void> {
  const gestures = {
    tap: () => tap(at),
    'tap twice': () => doubleTap(at),
    hold: () => hold(at),
    drag: () => drag(at, dice.fraction() < 0.5 ? anywhere() : dice.pick(others).at),
    'tap anywhere, not': () => tap(anywhere()),
  };
  const isUsual = explorer.usesOf(path) === 1 || dice.fraction() < 0.7;
  const usual = isDraggable && dice.fraction() < 0.6 ? 'drag' : 'tap';
  const gesture = isUsual ? usual : dice.pick(['tap twice', 'tap twice', 'hold', 'drag', 'tap anywhere, not'] as const);
  note(`${gesture} ${path}`);
  await gestures[gesture]();
  typeSomething(dice);
}

/** Either the server never hears the last request, or the client never hears its answer. */
async function tapAndCutLine({ path, at }: Control): Promise<void> {
  const { socket } = Reflect.get(SocketManager, 'socket') as { socket: WebSocket };
  const losesRequest = dice.fraction() < 0.5;
  if (losesRequest) socket.send = () => {};
  tap(at);
  note(`tap ${path} and cut the line, losing the ${losesRequest ? 'request' : 'answer'}`);
  socket.close();
  cuts++;
  await untilInRealTime(() => socket.readyState === WebSocket.CLOSED, 'the end of the connection');
  step(1);
}

/** The server stays away until the client has given up. */
async function outage(): Promise<void> {
  note('server outage');
  await tools.server.stop();
  await untilInRealTime(
    () => !SocketManager.isConnected && !SocketManager.isConnecting && isShown('AlertView'),
    'the alert',
  );
  await tools.server.start();
  cuts++;
}

async function act(): Promise<void> {
  const controls = await findControls();
  const control = explorer.choose(controls, shownScreens().join());
  if (SocketManager.hasLogin && happens('cut')) await tapAndCutLine(control);
  else await use(control, controls);
  isHasty = happens(isHasty ? 'moreHaste' : 'haste');
  if (isHasty) {
    note('at once');
    for (let frames = dice.number(0, 14); frames > 0; frames--) step(50);
    explorer.forgetLastChoice();
    return;
  }
  await pass(happens('pause') ? PAUSE_MS : ACTION_MS);
  if (!SocketManager.hasLogin) return;
  if (happens('outage')) await outage();
  else if (happens('hoursPass')) {
    note('hours pass');
    await tools.server.setTime(GameData.getNowTime() + Math.round(dice.fraction() * 10 * HOUR));
    await catchUp();
  }
}

function isAtHome(): boolean {
  const isBusy = GameData.VisitProxy.isVisiting || GameData.BattleFieldProxy.hasBattle || !SocketManager.hasLogin;
  return !isBusy && isShown('HomeView') && 'found' in probe.locate('MainMenuView', 'btn_home');
}

/** Leaves screen after screen by its own button or a tap beside it. Where that does not help, he tries anything. */
async function walkHome(): Promise<void> {
  for (let taps = 0; taps < MAX_TAPS_HOME; taps++) {
    const controls = await findControls();
    if (isAtHome()) {
      if (!isHasty) return;
      // A screen that he has asked for in haste may still open.
      isHasty = false;
      await pass(SETTLE_MS);
      continue;
    }
    const exit = controls.findLast(({ path }) => EXIT.test(path));
    const control = taps % 5 === 4 ? dice.pick(controls) : exit;
    note(`going home, tap ${control?.path ?? 'beside'}`);
    tap(control?.at ?? { x: stage.width - 2, y: stage.height / 4 });
    await pass(ACTION_MS);
  }
  throw new Error(`no way home from ${probe.views().join(', ')}`);
}

/** Opens a screen that he has not found by himself yet, or once all are known, any of them. */
async function openAnyScreen(): Promise<void> {
  const unseen = openableScreens.filter(name => !seenScreens.has(name));
  const name = dice.pick(unseen.length > 0 ? unseen : openableScreens);
  note(`open ${name}`);
  guard(() => UIManager.startup(name as 'HomeView'));
  await pass(SETTLE_MS);
  explorer.forgetLastChoice();
}

/** The models, once nothing is on its way to or from the server. */
async function settledModels(): Promise<ModelValues> {
  await pass(2 * SETTLE_MS);
  await catchUp();
  return readModels();
}

export const randomPlayer = {
  settledModels,

  /** Signs in, or with `isNew` registers. Also after a reload. */
  async begin(name: string, seed: number, isNew: boolean): Promise<void> {
    account = name;
    dice = new Dice(seed);
    explorer = new Explorer(dice);
    takeOverDate();
    GameData.facade.registerCommand('ON_VIEW_OPEN', ({ name }) => seenScreens.add(name));
    await untilInRealTime(() => isShown('LoginView'), 'the sign-in screen');
    document.getElementById('preload-box')?.remove();
    skipGraphicsCalls();
    await signIn(isNew);
    openableScreens = isNew ? [] : findOpenableScreens();
  },

  /** Acts so many times, and then goes home. */
  async play(actions: number): Promise<void> {
    device.isHeld = false;
    try {
      for (let done = 1; done <= actions; done++) {
        await act();
        if (done % ACTIONS_PER_OUTING === 0 || done === actions) await walkHome();
        if (done % ACTIONS_PER_OUTING === 0 && done < actions && openableScreens.length > 0) await openAnyScreen();
      }
    } catch (error) {
      report('way home', `${error}`);
    }
    device.isHeld = true;
    explorer.forgetLastChoice();
  },

  /** Signs out and in, which makes all models anew without a reload. */
  async signInAgain(): Promise<void> {
    GameData.AppProxy.back2Login();
    await signIn();
  },

  takeFaults: () => faults.splice(0),

  summary() {
    const registered = features.flatMap(({ screens = [] }) => screens.map(({ view }) => view.name));
    return {
      screens: registered.length,
      unseenScreens: registered.filter(name => !seenScreens.has(name)),
      usedControls: explorer.usedControls,
      cuts,
      lv: GameData.UserProxy.userInfo.lv,
    };
  },
};
