/*
 * Plays whole sessions against a test server: sign-in, midnight, damaged files, foreground and
 * background, shut-down. The tests share one server, one account and the list `heard`, and run in
 * the order written, since each takes over the clock, commands and sign-in state that the one
 * before left. An extra model, `CountProxy`, goes through the same start as the real ones and
 * writes to `heard` when it is registered and when a day begins. A test that compares the list
 * exactly relies on earlier entries having been taken out.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { TimeActivityID, TimeActivityType } from '../../common/enums/time-activity.ts';
import { TaskStatus } from '../../common/enums/welfare.ts';
import { DAY, SECOND, startOfDay } from '../../common/time.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../tests/game.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData, isYesterday } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { clock } from '../engine/core/clock.ts';
import { loader } from '../engine/load/loader.ts';
import { sound } from '../engine/platform/sound.ts';
import { features } from '../features.ts';
import { SocketManager } from '../net/SocketManager.ts';

const heard: string[] = [];

/**
 * A probe created anew by every game start. The tables are assigned before models are registered,
 * so `onRegister` can already read the heroes.
 */
class CountProxy extends FeatureProxy {
  static override readonly NAME = 'CountProxy';
  override onRegister(): void {
    heard.push(`heroes: ${GameData.tables.hero.information.size > 0}`);
    // Must never be heard: the sign-in test lets 120 s pass after leaving, twice this delay, so a
    // timer that outlived its model would add its line.
    clock.after(60_000, this, () => heard.push('too late'));
  }
  override newDay(): void {
    heard.push('new day');
  }
}

let server: TestServer;

beforeAll(async () => {
  server = await open([...features, { proxies: [CountProxy] }]);
  await signIn('counter1', { register: true });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

/**
 * Returns the entries so far and empties the same array, so each check sees only what came after
 * the last one.
 */
const take = () => heard.splice(0);

test("a new day begins once at the server's midnight, and models are updated before screens", async () => {
  take();
  const midnight = startOfDay(GameData.serverOpenTime, 1);
  // Registered after the start-up's own command for this name, so it stands for the screens, which
  // must hear of the day after the models. It stays registered, and later tests hear it too.
  GameData.facade.registerCommand('NEW_DAY_COME', () => heard.push('screens'));
  await server.setTime(midnight - 60_000);
  await settled();
  expect(isYesterday(midnight - 1000)).toBe(false);
  // One minute before midnight, 86,340,000 of the day's 86,400,000 ms have passed.
  expect(GameData.getTodayTime()).toBeGreaterThan(86_000_000);
  // The wait is set up before the clock moves, so that the notification cannot slip by unheard.
  const come = next('NEW_DAY_COME');
  await server.setTime(midnight - 200);
  await come;
  // Let the server's midnight jobs and the models' delayed resets run now, or they would run during the next test.
  await server.setTime(midnight + SECOND);
  await pass(SECOND);
  await settled();
  expect(take()).toEqual(['new day', 'screens']);
  expect(isYesterday(midnight - 1000)).toBe(true);
});

test('a new day resets daily counts, and requests the goods of ended sales', async () => {
  const now = GameData.getNowTime();
  const { TaskProxy, TimeActivityProxy, GlobalShopProxy, UserProxy, PieceShopProxy } = GameData;
  Object.assign(TaskProxy.getTask(7), { progress: 3, status: TaskStatus.Rewarded });
  UserProxy.userInfo.vipExpireTime = now + 1000;
  // Shop 0 was last refreshed one second before today's midnight and shop 1 one millisecond after
  // it. Only shop 0 may lose its count of 2, hence [0, 2, 0, 0] below.
  for (const [shop, time] of [-1000, 1].entries()) {
    const refreshes = { playerRefreshTimes: 2, lastPlayerRefreshTime: startOfDay(now) + time };
    Object.assign(PieceShopProxy.status.values[shop]!, refreshes);
  }
  const { TimeLimitBuy } = TimeActivityID;
  // The same sale one round later, as it reads after midnight.
  const base = { begin_time: now - DAY, round_duration: DAY, round_count: 7 };
  TimeActivityProxy.setActivity(TimeLimitBuy, { activity_type: TimeActivityType.Days, base });
  GlobalShopProxy.countPurchase(2, 5);
  // Drops the requests recorded so far, so that the list read below holds only what the new day
  // caused.
  await server.forgetTraffic();

  // Sent by hand, without moving the clock. The models react only while the player is signed in.
  // The checks up to the wait need resets that finish within this call.
  GameData.facade.sendNotification('NEW_DAY_COME');
  expect(TaskProxy.getTask(7)).toEqual({ id: 7, progress: 0, status: TaskStatus.Running });
  expect(UserProxy.userInfo.vipExpireTime).toBe(now + 1000);
  expect(PieceShopProxy.status.values.map(shop => shop.playerRefreshTimes)).toEqual([0, 2, 0, 0]);

  await pass(200);
  await settled();
  const asked = (await server.traffic('c2s_global_shop_item_req')).map(({ fields }) => fields);
  expect(asked).toEqual([{ shop_type: 2 }]);
  expect(GlobalShopProxy.getBoughtCount(2, 5)).toBe(0);
  // The notification reached the probe and the 'screens' command again; the next test expects
  // exactly one entry.
  take();
});

test("the next sign-in creates new models and cancels the old ones' timers", async () => {
  GameData.AppProxy.back2Login();
  await signIn('counter1');
  await next('s2c_player_login_complete_notify');
  GameData.AppProxy.back2Login();
  await pass(120_000);
  expect(take()).toEqual(['heroes: true']);
});

test('a simulated sign-in starts the game without a server', async () => {
  seen.open.clear();
  // With this flag the start calls each model's `simulateInit` instead of connecting. It is
  // switched off straight after, so that later sign-ins use the server.
  GameTool.SIMULATE_LOGIN = true;
  await signIn('counter1');
  GameTool.SIMULATE_LOGIN = false;
  expect([seen.screens.at(-1), SocketManager.isConnecting]).toEqual(['BeginnerStoryView', false]);
  expect(GameData.RoleProxy.heroInfoDic.size).toBeGreaterThan(0);
  take();
});

test.each([
  ['the schema', 'res/protobuf/client_message.proto', 'message {'],
  ['an empty schema', 'res/protobuf/client_message.proto', ''],
  ['a table', 'res/data/items.json', '{"root":{"items":['],
])('%s that is corrupt is named in an alert that leads back to sign-in', async (_, path, content) => {
  seen.alerts.length = seen.screens.length = 0;
  // Bound before the spy is installed; otherwise the mock would call itself for every other path.
  const get = loader.get.bind(loader);
  const spy = vi
    .spyOn(loader, 'get')
    .mockImplementation(asked => (asked === path ? Buffer.from(content) : get(asked)) as never);
  await signIn('counter1');
  // The real files must be back before the second sign-in. That one succeeds because a failed read
  // releases the core files too, so they are loaded anew.
  spy.mockRestore();
  expect(seen.alerts.map(alert => alert.content)).toEqual([expect.stringContaining(path)]);
  seen.alerts[0]!.confirm();
  expect(seen.screens).toEqual(['LoginView']);
  await signIn('counter1');
  await next('s2c_player_login_complete_notify');
});

test('back in the foreground an app signs in anew, and a browser tab keeps its line', async () => {
  const toForeground = () => GameData.facade.sendNotification('EnterForeground');
  seen.alerts.length = 0;
  toForeground();
  expect([SocketManager.hasLogin, seen.alerts]).toEqual([true, []]);

  const setDebugLevel = vi.fn();
  // The presence of `nativeShell` is what makes the start-up code treat the program as an app: it
  // then reconnects instead of checking the line, and in debug mode shows the alert.
  vi.stubGlobal('nativeShell', { setDebugLevel });
  GameData.facade.sendNotification('TOGGLE_DEBUG', true);
  toForeground();
  expect([SocketManager.hasLogin, seen.alerts[0]!.content]).toEqual([false, '===回到前台===']);
  expect(setDebugLevel).toHaveBeenCalledWith(1);
  await next('s2c_player_login_complete_notify');

  // From the sign-in screen, a return to the foreground must not open a connection.
  GameData.AppProxy.back2Login();
  toForeground();
  await pass(10);
  vi.unstubAllGlobals();
  expect(SocketManager.isConnecting || SocketManager.isConnected).toBe(false);
});

test('a game that goes on in the background is silent', () => {
  const isMuted = () => [sound.musicMuted, sound.soundMuted];
  GameData.facade.sendNotification('EnterBackground');
  expect(isMuted()).toEqual([true, true]);
  GameData.facade.sendNotification('EnterForeground');
  expect(isMuted()).toEqual([false, false]);
});

test('a core shut-down removes the models and commands, and the next start brings them back', async () => {
  seen.toasts.length = 0;
  // Signing out leaves the old models in place, so this one still exists until the shut-down
  // removes it.
  expect(GameData.ItemProxy).toBeDefined();
  GameData.facade.sendNotification('CORE_SHUTDOWN');
  // With the features' commands removed, nothing turns this code into a toast.
  GameData.facade.sendNotification('RESOLVE_ERROR_CODE', 200);
  expect([GameData.ItemProxy, seen.toasts]).toEqual([undefined, []]);
  await signIn('counter1');
  await next('s2c_player_login_complete_notify');
  expect(GameData.RoleProxy.heroInfoDic.size).toBeGreaterThan(0);
});
