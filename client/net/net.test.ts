import { readFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocketServer } from 'ws';
import { createWire } from '../../common/wire.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../tests/game.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { clock } from '../engine/core/clock.ts';
import { features } from '../features.ts';
import { md5 } from './md5.ts';
import { SocketManager } from './SocketManager.ts';

/** A model that records the messages that it receives. */
class DiaryProxy extends FeatureProxy {
  static override readonly NAME = 'DiaryProxy';
  readonly names: (string | undefined)[] = [];
}
const diary = () => GameData.facade.retrieveProxy('DiaryProxy') as DiaryProxy;

const wire = createWire(readFileSync('res/protobuf/client_message.proto', 'utf8'));
const losses: string[] = [];
/** How many attempts to reconnect the client has announced since the test began. */
const attempts = () => warn.mock.calls.filter(([text]) => `${text}`.includes('次重连')).length;
const warn = vi.spyOn(GameTool, 'warn');
let server: TestServer;

beforeAll(async () => {
  const diaryFeature = {
    proxies: [DiaryProxy],
    commands: { s2c_player_attribute_notify: ({ name }: { name?: string }) => diary().names.push(name) },
  };
  server = await open([...features, diaryFeature]);
  for (const name of ['SOCKET_CLOSE', 'SOCKET_ERROR'] as const) {
    GameData.facade.registerCommand(name, ({ title, content }) => losses.push(`${name} ${title} ${content}`));
  }
  await enter('first1', true);
  await enter('second2', true);
});
afterAll(() => server.close());

beforeEach(() => {
  losses.length = seen.alerts.length = seen.toasts.length = 0;
  warn.mockClear();
});

async function enter(account: string, register = false): Promise<void> {
  if (SocketManager.hasLogin) GameData.AppProxy.back2Login();
  const complete = next('s2c_player_login_complete_notify');
  await signIn(account, { register });
  await complete;
}

test('a sign-in brings fresh models, and each message runs its command once', async () => {
  await server.forgetTraffic();
  await enter('first1');
  expect(diary().names).toHaveLength(1);
  expect(await server.traffic('s2c_player_attribute_notify')).toHaveLength(1);
});

test('a wrong password is reported once, and the next sign-in works', async () => {
  GameData.AppProxy.back2Login();
  const lost = next('SOCKET_CLOSE');
  await signIn('first1', { password: 'woof' });
  await lost;
  await sleep(50);
  expect(losses).toEqual(['SOCKET_CLOSE undefined 登录失败\n(喵星代号:113)']);
  expect(seen.alerts.map(alert => alert.title)).toEqual(['迷路了']);
  // The wrong password has been forgotten.
  expect(GameData.UserProxy.userInfo.pwd).toBe('');
  seen.alerts[0]!.confirm();
  expect(seen.screens.at(-1)).toBe('LoginView');
  await enter('first1');
});

test('an invalid inviter id in the URL does not prevent signing in', async () => {
  const link = vi.spyOn(GameData.AppProxy, 'getURLParam');
  link.mockImplementation(key => (key === 'inviter_id' ? 'meow' : undefined));
  await enter('first1');
  link.mockRestore();
  expect(seen.alerts).toEqual([]);
});

test('a dropped connection reconnects silently and does not resend its requests', async () => {
  let answered = false;
  await server.delay('c2s_shop_buy_goods_request', null);
  SocketManager.sendMsg('c2s_shop_buy_goods_request', { goods_id: 1 }, () => {
    answered = true;
  });
  await expect.poll(() => server.traffic('c2s_shop_buy_goods_request')).toHaveLength(1);
  await server.forgetTraffic();
  const back = next('s2c_player_login_complete_notify');
  await server.drop('first1');
  await back;
  await server.delay('c2s_shop_buy_goods_request', 0);
  await settled();
  expect([losses, seen.alerts, seen.busy, SocketManager.getReqNumber(), answered]).toEqual([[], [], 0, 0, false]);
  expect(await server.traffic('c2s_shop_buy_goods_request')).toEqual([]);
});

/** Stops the server, and goes on until only the third and last attempt to reconnect is left. */
async function loseLine(): Promise<void> {
  await server.stop();
  await expect.poll(attempts).toBe(2);
  await pass(1500);
  await expect.poll(attempts).toBe(3);
}

test('a line that is gone for seconds comes back without an alert', async () => {
  await loseLine();
  const back = next('s2c_player_login_complete_notify');
  await server.start();
  await pass(3000);
  await back;
  await settled();
  expect([losses, seen.alerts, seen.busy]).toEqual([[], [], 0]);
});

test('a line that is lost for good on a hidden page comes back when the player does', async () => {
  const page = Object.assign(document, { hidden: true });
  await loseLine();
  await pass(3000);
  await expect.poll(() => SocketManager.isConnecting).toBe(false);
  page.hidden = false;
  GameData.facade.sendNotification('EnterForeground');
  // The device's own line may take a moment to wake up.
  await expect.poll(attempts).toBe(5);
  const back = next('s2c_player_login_complete_notify');
  await server.start();
  await pass(1500);
  await back;
  expect([losses, seen.alerts]).toEqual([[], []]);
});

test('a sign-in from elsewhere ends this one', async () => {
  const lost = next('SOCKET_CLOSE');
  const other = new WebSocket(`ws://${SocketManager.loginAddr}`);
  other.onopen = () =>
    other.send(
      wire.encode('c2l_player_login_request', {
        account_name: 'first1',
        password: md5(`${md5('meow')}1`),
        public_key: '1',
        server_id: 1,
      }),
    );
  expect(await lost).toMatchObject({ content: expect.stringContaining('在其他地方登录了') });
  await sleep(50);
  expect([losses.length, SocketManager.isConnected]).toEqual([1, false]);
  other.close();
  await enter('first1');
});

test('a reply settles the oldest request of its kind and passes on its parameters', async () => {
  const heard: unknown[] = [];
  GameData.facade.registerCommand('c2s_gm_command_response', ({ result }, type) => heard.push([result, type]));
  SocketManager.sendMsg('c2s_gm_command_request', { name: 'meow' }, () => heard.push('never'), 1);
  SocketManager.sendMsg('c2s_gm_command_request', { name: 'add_item', arg: '2 5' }, () => heard.push('ok'), 2);
  await settled();
  expect(heard).toEqual([[200, 1], 'ok', [0, 2]]);
  expect(seen.toasts).toEqual(['名字错误', '执行成功']);
});

test('a purchase that is tapped twice is sent once', async () => {
  await server.forgetTraffic();
  const buy = (goods_id: number) => SocketManager.sendMsg('c2s_shop_buy_goods_request', { goods_id, goods_num: 1 });
  const bought = async () => {
    const purchases = await server.traffic('c2s_shop_buy_goods_request');
    return purchases.map(({ fields }) => (fields as { goods_id: number }).goods_id);
  };
  // The game's clock stands still, because the replies of a busy machine come later than any second tap.
  const frames = vi.spyOn(clock, 'step').mockReturnValue();
  expect([buy(1), buy(1), buy(2)]).toEqual([true, false, true]);
  await expect.poll(() => SocketManager.getReqNumber()).toBe(0);
  // The second tap comes after the reply.
  expect(buy(1)).toBe(false);
  frames.mockRestore();
  await pass(500);
  expect(buy(1)).toBe(true);
  await settled();
  expect(await bought()).toEqual([1, 2, 1]);
});

test("a reply's callback runs after all earlier messages, even when frames are busy", async () => {
  const gold = () => GameData.ItemProxy.getItemCount(2);
  const before = gold();
  const heard: number[] = [];
  const busy = vi.spyOn(clock, 'real', 'get').mockImplementation(() => clock.now + 1000);
  SocketManager.sendMsg('c2s_gm_command_request', { name: 'add_item', arg: '2 5' }, () => heard.push(gold()));
  await expect.poll(() => SocketManager.getReqNumber()).toBe(0);
  expect(heard).toEqual([]);
  busy.mockRestore();
  await settled();
  expect(heard).toEqual([before + 5]);
});

test('a time-out reconnects only for vital requests', async () => {
  await server.delay('c2s_work_data_request', null);
  await server.delay('c2s_draw_req', null);
  SocketManager.sendMsg('c2s_work_data_request');
  await pass(9_000);
  SocketManager.sendMsg('c2s_draw_req', { type: 1 });
  expect(seen.busy).toBe(1);
  await pass(1_500);
  // A heartbeat has been sent and answered meanwhile.
  await expect.poll(() => SocketManager.getReqNumber()).toBe(2);
  expect(SocketManager.hasLogin).toBe(true);
  const back = next('s2c_player_login_complete_notify');
  await pass(9_000);
  await back;
  // Models ask for their data again after a reconnect. The two requests that timed out would wait for ever.
  await expect.poll(() => SocketManager.getReqNumber()).toBe(0);
  expect([losses, seen.busy]).toEqual([[], 0]);
  await server.delay('c2s_work_data_request', 0);
  await server.delay('c2s_draw_req', 0);
});

test('a line that has gone silent is replaced, though the player keeps tapping', async () => {
  const silent = ['c2s_work_data_request', 'c2s_heartbeat_req'] as const;
  for (const request of silent) await server.delay(request, null);
  const back = next('s2c_player_login_complete_notify');
  for (let taps = 0; taps < 5; taps++) {
    SocketManager.sendMsg('c2s_work_data_request');
    await pass(5_000);
  }
  expect(attempts()).toBe(1);
  await back;
  for (const request of silent) await server.delay(request, 0);
  expect(losses).toEqual([]);
});

test('malformed messages are ignored, and reconnecting stops when the server keeps dropping the player', async () => {
  GameData.AppProxy.back2Login();
  const good = wire.encode('l2c_sync_server_info', { time: Date.now() + 5_000_000 });
  const nonsense = [
    'meow',
    good.subarray(0, 7),
    good.subarray(0, 12),
    Uint8Array.of(10, 0, 0, 0, ...good.subarray(4, 8), 10, 200),
  ];
  const strange = new WebSocketServer({ port: 0 });
  let visits = 0;
  strange.on('connection', line => {
    visits++;
    for (const frame of [...nonsense, good]) line.send(frame);
    line.on('message', () => line.close());
  });
  const home = SocketManager.loginAddrWS;
  SocketManager.loginAddrWS = `localhost:${(strange.address() as AddressInfo).port}`;
  const lost = next('SOCKET_ERROR');
  SocketManager.login();
  await lost;
  await sleep(50);
  expect([visits, losses.length]).toEqual([4, 1]);
  expect(GameData.getNowTime() - Date.now()).toBeGreaterThan(4_000_000);
  strange.close();
  SocketManager.loginAddrWS = home;
  await enter('first1');
});

test('a dead server is reported once', async () => {
  const lost = next('SOCKET_ERROR');
  await server.stop();
  await lost;
  await sleep(100);
  expect(losses).toHaveLength(1);
  expect(seen.alerts).toHaveLength(1);
  await server.start();
  await enter('first1');
});
