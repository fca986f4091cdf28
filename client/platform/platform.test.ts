/*
 * Tests the platform services against fakes of the native app, the play runtime, the host page and
 * the network. A test picks an edition, installs the shell globals it needs and calls a proxy,
 * then looks at what reached the fakes. Every fetch is recorded in `posts` and answered with the
 * current `reply`, so `reply` has to be set before the call. The hook before each test empties the
 * records, unsets the shells it lists and registers new proxies, so that state in them does not
 * carry over.
 */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import { seen, useNoScreens } from '../../tests/game.ts';
import { GameData } from '../app/GameData.ts';
import { DebugLevel, GameTool, SDKType } from '../app/GameTool.ts';
import { loader } from '../engine/load/loader.ts';
import { UserProxy } from '../model/UserProxy.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { AppProxy } from '../startup/AppProxy.ts';
import { ResManifest } from '../ui/res/manifest.ts';
import { DeviceProxy, DeviceType } from './DeviceProxy.ts';
import { reports } from './index.ts';
import { QuickProxy } from './QuickProxy.ts';
import { SDKProxy } from './SDKProxy.ts';

const { None, Wanba, Wanyiwan, QVNE_IOS_PLTX, QVNE_Android_Quick } = SDKType;

/** The forms that the fake platform service has received. */
const posts: { path: string; form: Record<string, string> }[] = [];
let reply: object = {};
// Decoding the body turns each field into a string, so a number that was posted is compared as
// text.
vi.stubGlobal('fetch', async (path: string, { body }: RequestInit) => {
  posts.push({ path, form: Object.fromEntries(new URLSearchParams(body as string)) });
  return Response.json(reply);
});

/** Installs a fake native app with canned answers, and returns the list of the calls made to it. */
function phone(os: string, answers: Record<string, string>): string[] {
  const asked: string[] = [];
  const createClass = (name: string) => ({
    call: () => null,
    callWithBack(back: (reply: string) => void, method: string, argument: string) {
      // The call is noted before an answer is looked up, so calls that get no reply are listed as
      // well.
      asked.push(`${name} ${method} ${argument}`);
      // iOS method names end in a colon and Android ones do not. Dropping it lets one table of
      // answers serve both: `login:` and `login` both find `login`.
      const answer = answers[method.replace(':', '')];
      // A method without a canned answer never calls back, which leaves the caller waiting.
      if (answer !== undefined) back(answer);
    },
  });
  const rest = { networkType: 1, onNetworkChange: null, onBackKey: null, exit: () => asked.push('exit') } as const;
  vi.stubGlobal('nativeShell', { os, createClass, ...rest });
  return asked;
}

useNoScreens();
GameTool.debugLevel = 0;
GameTool.SDKKey = 'secret';

beforeEach(() => {
  // The stubs of one test would otherwise last into the next. With undefined, a check for the
  // shell fails until a test installs it.
  for (const name of ['nativeShell', 'playRuntime', 'GameStatusInfo', 'TQ_H5_SDK', 'NativeProxy'])
    vi.stubGlobal(name, undefined);
  // Setting the length empties the arrays in place, so everything that holds a reference to them
  // sees the same empty list.
  posts.length = seen.alerts.length = 0;
  Object.assign(GameTool, { SDK_TYPE: None, DEBUG_MODE: false });
  for (const Service of [AppProxy, UserProxy, DeviceProxy, SDKProxy, QuickProxy]) GameData.registerProxy(new Service());
});

test('the last used server is selected, otherwise the first in the list', async () => {
  GameTool.SDK_TYPE = Wanba;
  const servers = [
    { server_id: 3, server_name: '三', sign: '维护,新服', login_server: 'c:1' },
    { server_id: 1, login_server: 'a:1' },
  ];
  // Fetches the list once with the given reply, and returns the success flag, the selected server,
  // the recent servers and the login address.
  const list = async (err_code: unknown, server_list?: object[], lately_login_server_ids?: number[]) => {
    reply = { err_code, data: { server_list, lately_login_server_ids } };
    const hasList = await GameData.SDKProxy.serverListData();
    return [hasList, SocketManager.serviceID, GameData.SDKProxy.latestServerIDS, SocketManager.loginAddrWSS];
  };
  // Server 7 is not in the list and is dropped, which leaves [1, 3], and the first of these is
  // selected. The code '0' counts as success even as a string.
  expect(await list('0', servers, [7, 1, 3])).toEqual([true, 1, [1, 3], 'a:1']);
  expect(GameData.SDKProxy.serverInfo).toMatchObject({ server_name: '', inMaintain: false });
  // The only recent server is unknown, so the first in the list, 3, is selected and becomes the
  // only recent one.
  expect(await list(0, servers, [7])).toEqual([true, 3, [3], 'c:1']);
  expect(GameData.SDKProxy.serverInfo!.inMaintain).toBe(true);
  expect(seen.alerts).toEqual([]);
  // An empty list and an error code fail alike: the earlier selection stays as it was, and each
  // failure raises one alert.
  expect(await list(0, [])).toEqual([false, 3, [3], 'c:1']);
  expect(await list(5, servers)).toEqual([false, 3, [3], 'c:1']);
  expect(seen.alerts.map(({ content }) => content)).toEqual(['获取服务器失败', '获取服务器失败']);
});

test('forms are signed and never contain the key', () => {
  GameTool.SDK_TYPE = Wanba;
  GameData.UserProxy.userInfo.name = '喵 &喵';
  GameData.SDKProxy.statRecharge(6, '钻石');
  const { path, form } = posts[0]!;
  // The signature is computed before `sign` joins the form, so it has to be taken out before the
  // text is rebuilt.
  const { sign, ...fields } = form;
  const text = Object.keys(fields)
    .sort()
    .map(name => `${name}=${fields[name]}`);
  // Node's own MD5 checks the client's implementation independently.
  const digest = createHash('md5')
    .update(`${text.join('&')}&key=secret`)
    .digest('hex');
  expect([path, sign]).toEqual(['/sdk/statistic/event.html', digest.toUpperCase()]);
  expect(JSON.parse(fields.event_package!)).toEqual({
    sn: '',
    amount: 6,
    subject: '钻石',
    source: GameTool.PlatformName,
    payment: '内购',
  });
  expect(JSON.stringify(posts)).not.toContain('secret');
});

test('each edition reports to its own platform, and the plain page to none', () => {
  const asked = phone('Android 14', {});
  const native = { statLevel: vi.fn() };
  vi.stubGlobal('NativeProxy', native);
  GameData.SDKProxy.onRegister();
  // Each edition leaves its mark in a different record: the iOS app in `native`, the Quick app in
  // `asked` and Wanba in `posts`. One entry in each therefore also proves that None reported
  // nowhere.
  for (const edition of [None, QVNE_IOS_PLTX, QVNE_Android_Quick, Wanba]) {
    GameTool.SDK_TYPE = edition;
    GameData.SDKProxy.statLevel(9);
  }
  expect(native.statLevel).toHaveBeenCalledExactlyOnceWith(9);
  expect(asked).toEqual([expect.stringContaining('setGameRoleInfo {"isCreateRole":false')]);
  expect(posts.map(({ form }) => [form.event_type, form.event_package])).toEqual([['LEVEL', '{"level":9}']]);
});

test('opening and closing a tracked screen is reported to the platform', () => {
  GameTool.SDK_TYPE = Wanba;
  const { ON_VIEW_OPENED, ON_VIEW_CLOSED } = reports.commands!;
  // AlertView has no tracking id, so four events give only two posts.
  for (const name of ['HomeView', 'AlertView'] as const) {
    const event = { name, parent: null!, view: null! };
    ON_VIEW_OPENED!(event);
    ON_VIEW_CLOSED!(event);
  }
  expect(posts.map(({ form }) => [form.event_type, JSON.parse(form.event_package!)])).toMatchObject([
    ['MAP', { map_id: 101000, status: 0 }],
    ['MAP', { map_id: 101000, status: 1 }],
  ]);
});

test('a native app signs its player in, unless the player cancels', () => {
  GameTool.SDK_TYPE = QVNE_Android_Quick;
  const signIn = (os: string, login: string) => {
    const asked = phone(os, { initializeSDK: '{"code":0}', login, getChannelType: '12' });
    const done = vi.fn();
    GameData.SDKProxy.userInfo(done);
    // Entry 1 is the sign-in call, since the SDK has to be initialized first.
    return [done.mock.calls.length, asked[1]];
  };
  // The class name has a package prefix on Android and none on iOS. With code -1 the callback is
  // not run.
  expect(signIn('iOS 17', '{"code":-1}')).toEqual([0, 'QuickInterface login: {}']);
  // A reply that cannot be parsed counts as no sign-in and must not throw.
  expect(signIn('Android', 'no JSON')).toEqual([0, 'krbd.lumalu.QuickInterface login {}']);
  expect(signIn('Android', '{"code":0,"UID":"77","UserName":"","Token":"t"}')[0]).toBe(1);
  // The account joins the channel type and the user id, so '12' and '77' give '12_77'. The empty
  // user name leaves the stored name unchanged.
  expect(GameData.UserProxy.userInfo).toMatchObject({ account: '12_77', pwd: 't', name: '' });
  phone('Android', { initializeSDK: '{"code":3}' });
  GameData.SDKProxy.userInfo(() => {});
  expect(seen.alerts[0]!.content).toBe('初始化失败，请重新打开游戏');
});

test('the host page supplies the account, sharing and payment, and may lack any of them', () => {
  GameTool.SDK_TYPE = Wanba;
  const known = vi.fn();
  // No page SDK is installed yet, so the sign-in reports false and the payment only raises an
  // alert.
  GameData.SDKProxy.userInfo(known);
  GameData.SDKProxy.pay(1, 2, 3);
  expect([known.mock.lastCall, seen.alerts[0]!.content]).toEqual([[false], '充值系统暂未开放']);

  const requestReward = vi.fn();
  Object.assign(GameData, { CollectProxy: { requestReward } });
  // The fake reads this variable at each call, so changing it below changes the next reply: -4
  // leads to the alert and 1 to the reward.
  let result = -4;
  const data = { openid: 'q', token: 't', head_url: 'h', nickname: 'n' };
  vi.stubGlobal(
    'TQ_H5_SDK',
    class {
      userInfo = (back: (reply: object) => void) => back({ data });
      pay = (_order: object, back: (reply: object) => void) => back({ err_code: 8 });
      shortcut = (back: (reply: object) => void) => back({ result });
    },
  );
  GameData.SDKProxy.userInfo(known);
  expect(known).toHaveBeenLastCalledWith(true);
  expect(GameData.UserProxy.userInfo).toMatchObject({ account: 'q', pwd: 't', name: 'n', avatar: 'h' });
  GameData.SDKProxy.pay(1, 2, 3);
  GameData.SDKProxy.shortcut();
  result = 1;
  GameData.SDKProxy.shortcut();
  expect(requestReward).toHaveBeenCalledOnce();
  // The first alert came from the payment without an SDK and is left out. The error code 8 shows
  // up in the text of the next one.
  expect(seen.alerts.slice(1).map(({ content }) => content)).toEqual(['充值失败 #8', '已取消添加到桌面']);
});

test('the host window closes on the second close request', () => {
  const popBack = vi.fn();
  let close!: () => void;
  // Registering the device service hands over its close handler, which is kept here so that the
  // test can play the part of the window.
  vi.stubGlobal('mqq', { popBack, setOnCloseHandler: (handler: () => void) => (close = handler) });
  GameData.DeviceProxy.onRegister();
  close();
  expect([seen.screens.at(-1), popBack.mock.calls.length]).toEqual(['ExitTipView', 0]);
  close();
  expect(popBack).toHaveBeenCalledOnce();
});

// Earlier stubs stay in place, so each step shows that the newer source wins over those below it:
// 'ios' over the Android user agent, then Windows over both.
test('the device type comes from the native shell, then the runtime, then the user agent', () => {
  const device = () => GameData.DeviceProxy.getDeviceType();
  vi.stubGlobal('navigator', { userAgent: 'Mozilla/5.0 (Linux; Android 14)' });
  expect(device()).toBe(DeviceType.ANDROID);
  vi.stubGlobal('GameStatusInfo', { platform: 'ios' });
  expect(device()).toBe(DeviceType.IOS);
  phone('Windows', {});
  expect(device()).toBe(DeviceType.PC);
});

test('tracking ids of the network client are not reported', () => {
  GameTool.SDK_TYPE = Wanba;
  // The ids lie on both sides of each edge of the skipped range, whose ends 90,000 and 90,006 are
  // skipped too.
  for (const id of [89_999, 90_000, 90_006, 90_007]) GameData.SDKProxy.statEventTracking(id);
  expect(posts.map(({ form }) => JSON.parse(form.event_package!).map_id)).toEqual([89_999, 90_007]);
});

test("an app's console gets each log entry as one JSON text", () => {
  phone('Android', {});
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  GameTool.debugLevel = DebugLevel.Error;
  GameTool.error('lost', { cats: 2 }, new Error('no fish'));
  // Logging is turned off before the checks, so that a failed one does not leave it on for later
  // tests.
  GameTool.debugLevel = 0;
  // The first element of the entry is not compared. The error has to arrive as text, because JSON
  // would turn an Error object into {}.
  expect(JSON.parse(error.mock.lastCall![0]).slice(1)).toEqual(['lost', { cats: 2 }, 'Error: no fish']);
  error.mockRestore();
});

test("the play runtime's log gets each entry as one JSON text", () => {
  const log = vi.fn();
  vi.stubGlobal('playRuntime', { log });
  GameTool.debugLevel = DebugLevel.Error;
  GameTool.error('lost', { cats: 2 });
  GameTool.debugLevel = 0;
  const [level, kind, text] = log.mock.lastCall!;
  expect([level, kind, JSON.parse(text).slice(1)]).toEqual([1, 1, ['lost', { cats: 2 }]]);
});

test('the play runtime uses the test server until the published marker names this version', async () => {
  GameTool.SDK_TYPE = Wanyiwan;
  reply = { err_code: 0, data: { server_list: [{ server_id: 1, server_name: '一区', login_server: 'a:1' }] } };
  const serversWith = async (marker: string | undefined) => {
    const file = vi.spyOn(loader, 'file').mockResolvedValue(marker);
    await GameData.SDKProxy.serverListData();
    file.mockRestore();
    // Posts add up over the three calls, so the final 1 means that only the last call asked the
    // platform for its servers.
    return [GameTool.UseDevServer, posts.length];
  };
  expect(await serversWith(undefined)).toEqual([true, 0]);
  expect(await serversWith('an older version')).toEqual([true, 0]);
  // This reads the marker file that belongs to the current sources, so the test needs no change
  // when the marker does.
  expect(await serversWith(readFileSync(ResManifest.wanyiwan_publish, 'utf8'))).toEqual([false, 1]);
});

test("an app's helper button is shown and hidden", () => {
  const showAssistantTouch = vi.fn();
  vi.stubGlobal('nativeShell', { showAssistantTouch });
  for (const isShown of [true, false]) GameData.DeviceProxy.toggleAssistantTouch(isShown);
  expect(showAssistantTouch.mock.calls).toEqual([[true], [false]]);
});
