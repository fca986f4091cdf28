// Runs the client without a stage in plain Node, for tests of models, commands and the network client. It connects to a
// real server. `seen` records the toasts, alerts and screens that the player would see.
import './browserless.ts';
import { readFileSync } from 'node:fs';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import { WebSocket } from 'ws';
import type { Feature } from '../client/app/feature.ts';
import { GameData } from '../client/app/GameData.ts';
import { GameTool } from '../client/app/GameTool.ts';
import { clock } from '../client/engine/core/clock.ts';
import { type Callback, call } from '../client/engine/core/handler.ts';
import { loader } from '../client/engine/load/loader.ts';
import type { BodyOf, NotificationName } from '../client/facade/facade.ts';
import { md5 } from '../client/net/md5.ts';
import { SocketManager } from '../client/net/SocketManager.ts';
import { coreFiles } from '../client/startup/core-files.ts';
import { startProgram } from '../client/startup/start-up.ts';
import { type ScreenManager, setUIManager } from '../client/ui/UIManager.ts';
import { checkedTables } from '../content/check.ts';
import { singleFiles } from '../content/files.ts';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { startServer } from '../server/main.ts';

interface Alert {
  title?: string;
  content: string;
  confirm(): void;
}

export const seen = {
  toasts: [] as string[],
  /** The values of the `showToastProperty` toasts, without their icons. */
  gains: [] as number[],
  alerts: [] as Alert[],
  screens: [] as string[],
  /** The open screens with their parameters. Only the test itself closes them. */
  open: new Map<string, object | undefined>(),
  busy: 0,
};

const screens: Record<string, unknown> = {
  showToast: (text: string) => seen.toasts.push(text),
  showToastProperty: (_of: number | string, gain: number) => seen.gains.push(gain),
  showAlert: (content: string, confirmHandler: Callback, title?: string) =>
    seen.alerts.push({ title, content, confirm: () => call(confirmHandler) }),
  startup(name: string, params?: object) {
    seen.screens.push(name);
    seen.open.set(name, params);
  },
  has: (name: string) => seen.open.has(name),
  toggleSimpleLoading(show: boolean, _params: object | null, reset: boolean) {
    if (reset) seen.busy = show ? 0 : 1;
    seen.busy += show ? 1 : -1;
  },
  guideLayer: {},
};

/** Replaces the screen manager with one that only records its calls in `seen`. */
export function useNoScreens(): void {
  const nothing = () => undefined;
  setUIManager(
    new Proxy(screens, { get: (known, name: string) => known[name] ?? nothing }) as unknown as ScreenManager,
  );
}

const dataFiles = singleFiles(checkedTables().documents, 'json');

/** The game's clock advances by a fixed step each frame, so that a busy machine does not change a test's outcome. */
const FRAME_MS = 5;

export interface TestServer extends DevClient {
  close(): Promise<void>;
}

/** Starts the program with these features, and a fresh server for it. With an opening time, the real date changes nothing. */
export async function open(features: readonly Feature[], openingTime?: number): Promise<TestServer> {
  const dataDir = await mkdtemp(join(tmpdir(), 'tindrel-'));
  const { port, close } = await startServer({ port: 0, dataDir, dev: true, seed: 1, openingTime });
  const frames = setInterval(() => clock.step(clock.now + FRAME_MS), FRAME_MS);
  Object.defineProperty(clock, 'real', { configurable: true, get: () => clock.now });

  globalThis.WebSocket = WebSocket as unknown as typeof globalThis.WebSocket;
  useNoScreens();
  loader.define('bytes', { extensions: [], load: async path => dataFiles[basename(path)] ?? readFileSync(path) });
  loader.define('sound', { extensions: ['mp3'], load: async () => null });
  GameTool.debugLevel = 0;
  SocketManager.loginAddrWS = `localhost:${port}`;
  startProgram(features);

  const controls = devClient(`http://localhost:${port}`);
  return Object.assign(Object.create(controls), {
    async close() {
      SocketManager.resetAll();
      clearInterval(frames);
      await close();
      await rm(dataDir, { recursive: true });
    },
  });
}

const nextFrames = () => new Promise<void>(done => clock.afterFrames(3, {}, done));

/** Advances the game's clock, so that the timers that fall due run. */
export async function pass(milliseconds: number): Promise<void> {
  clock.step(clock.now + milliseconds);
  await nextFrames();
}

/** Starts the game as the sign-in screen does. The sign-in ends with `s2c_player_login_complete_notify`. */
export async function signIn(account: string, { password = 'meow', register = false } = {}): Promise<void> {
  Object.assign(GameData.UserProxy.userInfo, { account, pwd: md5(password) });
  SocketManager.isRegister = register;
  await Promise.all(coreFiles().map(({ url, type }) => loader.file(url, type)));
  GameData.facade.sendNotification('CORE_STARTUP');
}

/** Resolves once the client has handled everything that the server has sent so far. */
const caughtUp = () => new Promise<void>(done => SocketManager.sendMsg('c2s_heartbeat_req', {}, done));

/** Resolves once no request is pending, including those that the replies have caused. */
export async function settled(): Promise<void> {
  do {
    await caughtUp();
    await nextFrames();
  } while (SocketManager.getReqNumber());
  await caughtUp();
}

/** Resolves with the next notification of that name. */
export function next<const N extends NotificationName>(name: N): Promise<BodyOf<N>> {
  return new Promise(done => GameData.facade.registerCommand(name, done));
}

/** Closes the open screens. Returns the reward popup's parameters and its items as `[id, amount]` pairs. */
export function closeRewardPopup(): unknown {
  const params = seen.open.get('GetItemView');
  const items = seen.open.has('GetItemView') ? GameData.ItemProxy.shift() : [];
  seen.open.clear();
  return [params, items.map(({ id, amount }) => [id, amount])];
}
