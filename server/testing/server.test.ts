import fs, { readdirSync, statSync } from 'node:fs';
import { syncBuiltinESMExports } from 'node:module';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { SystemID } from '../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { DAY, startOfDay } from '../../common/time.ts';
import { md5 } from '../core/accounts.ts';
import { simulatedPlayers } from '../features/simulated/index.ts';
import { features } from '../features.ts';
import { useGame } from './game.ts';
import { type TestPlayer, wire } from './player.ts';

const game = useGame();

/** The messages of the last sign-in, without the opening ones that hold the server's time. */
function state(player: TestPlayer): string {
  const from = player.received.findLastIndex(({ name }) => name === 's2c_player_login_begin_notify');
  return JSON.stringify(player.received.slice(from + 1));
}

test('a new player gets the state in order, raises a hero, and has the same state after a restart', async () => {
  const player = await game().enter('abc123');
  const told = player.received.map(({ name }) => name);
  expect(told.slice(0, 12)).toEqual([
    'l2c_player_regist_ret',
    'c2l_player_login_response',
    'c2g_player_handshake_response',
    's2c_player_login_begin_notify',
    's2c_player_attribute_notify',
    's2c_player_item_notify',
    's2c_hero_list_notify',
    's2c_player_battlearray_notify',
    's2c_hero_fetter_data_notify',
    's2c_equip_update',
    's2c_magic_equip_data_notify',
    's2c_pet_data_notify',
  ]);
  expect(told.slice(-2)).toEqual(['s2c_novice_guide_status_notify', 's2c_player_login_complete_notify']);

  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 2 }]);
  await player.ask('c2s_heartbeat_req');
  const [food, gold] = [player.next('s2c_del_player_item_notify'), player.next('s2c_update_player_attribute_notify')];
  const raised = await player.ask('c2s_hero_level_up_request', { id: 901001, lev_up_count: 2 });
  expect(raised).toMatchObject({ result: 0, id: 901001, lev: 3 });
  expect(await food).toMatchObject({ id: SystemID.FOOD, delta: 530, count: 1470 });
  expect(await gold).toMatchObject({ type: SystemID.GOLD, value: 4760 });

  const again = game().connect('abc123');
  await again.signIn();
  await game().server.close();
  await game().start({});
  const after = game().connect('abc123');
  await after.signIn();
  expect(state(after)).toBe(state(again));
  expect(state(after)).toContain('"lev":3');
});

test('invalid registrations and sign-ins get their result codes', async () => {
  await game().enter('abc123');
  const stranger = game().connect('nobody1');
  await stranger.opened;
  const register = async (account_name: string, password: string) =>
    (await stranger.ask('c2l_player_regist_req', { account_name, password })).err_code;
  expect(await register('abcde', md5('x'))).toBe(MSG_ERROR_CODE.eEC_Regist_AccountNameLengthError);
  expect(await register('abc_12', md5('x'))).toBe(MSG_ERROR_CODE.eEC_Regist_OnlyNeedLetterOrNumber);
  expect(await register('abc124', '')).toBe(MSG_ERROR_CODE.eEC_Regist_PasswordError);
  expect(await register('abc123', md5('x'))).toBe(MSG_ERROR_CODE.eEC_Regist_AccountIsExist);

  expect(await stranger.signIn()).toBe(MSG_ERROR_CODE.eEC_Login_AccountNotExist);
  expect(await game().connect('abc123').signIn('wrong')).toBe(MSG_ERROR_CODE.eEC_Login_PasswordError);
});

test('a player from an app needs no registration, and the first token becomes the password', async () => {
  const enter = async (account_name: string, password: string, device_type = 500000) => {
    const player = game().connect(account_name);
    await player.opened;
    const known = player.next('c2g_player_handshake_response');
    const { result } = await player.ask('c2l_player_login_request', {
      account_name,
      password,
      device_type,
      public_key: '1',
      server_id: 1,
    });
    return result || (await known).player_id;
  };
  const { eEC_Login_AccountNotExist, eEC_Login_PasswordError } = MSG_ERROR_CODE;
  const id = await enter('12_77', 'token');
  expect(await enter('12_77', 'token')).toBe(id);
  expect(await enter('12_78', 'token')).not.toBe(id);
  expect(await enter('12_77', 'guess')).toBe(eEC_Login_PasswordError);
  for (const [account, token, channel] of [
    ['12_79', ''],
    ['12_79', 'token', 0],
    ['nobody1', 'token'],
    ['../_a', 'x'],
  ] as const)
    expect(await enter(account, token, channel)).toBe(eEC_Login_AccountNotExist);
});

test('a second sign-in ends the first', async () => {
  const first = await game().enter('abc123');
  const second = game().connect('abc123');
  const farewell = first.next('c2l_player_login_response');
  await second.signIn();
  expect((await farewell).result).toBe(MSG_ERROR_CODE.eEC_Login_LoginOnAnotherTerminal);
  await first.closed;
  expect(await second.ask('c2s_heartbeat_req')).toBeDefined();
});

test('every request that a client may send has a handler', () => {
  const ofTheConnection = ['c2s_heartbeat_req', 'c2l_player_login_request', 'c2l_player_regist_req'];
  const neverSent = ['c2g_player_handshake_request', 'c2s_pay_success_request'];
  const handled = [...ofTheConnection, ...neverSent, ...features.flatMap(({ requests = {} }) => Object.keys(requests))];
  expect([...wire.replies.keys()].filter(request => !handled.includes(request))).toEqual([]);
});

test('every request is answered, with its result', async () => {
  const player = await game().enter('abc123');
  const apart = ['c2l_player_login_request', 'c2l_player_regist_req', 'c2s_pay_success_request'];
  for (const [request, reply] of wire.replies) {
    if (apart.includes(request)) continue;
    const answer = (await player.ask(request)) as Record<string, unknown>;
    const result = wire.resultFields.get(reply);
    if (result) expect(answer[result], request).toBeTypeOf('number');
  }
});

test('a name must have a valid length, hold nothing forbidden, and not be taken', async () => {
  const [first, second] = [await game().enter('abc123'), await game().enter('abc124')];
  await first.ask('c2s_player_rename_req', { name: '大橘为重' });
  const names = {
    小橘: MSG_ERROR_CODE.eEC_Rename_SizeError,
    一二三四五六七: MSG_ERROR_CODE.eEC_Rename_SizeError,
    '大橘 为重': MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    '\u3164\u3164\u3164': MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    '大橘为重\u2800': MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    '大橘为重\ufe0f': MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    '\u0301\u0302\u0303': MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    '……！！': MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    '<b>橘</b>': MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    混蛋大橘: MSG_ERROR_CODE.eEC_Rename_NameInvalid,
    大橘为重: MSG_ERROR_CODE.eEC_Rename_NameExist,
    '大橘为重 ': MSG_ERROR_CODE.eEC_Rename_NameExist,
    小橘为轻: MSG_ERROR_CODE.eEC_Sucess,
  };
  for (const [name, code] of Object.entries(names)) {
    expect((await second.ask('c2s_player_rename_req', { name })).err_code, name).toBe(code);
  }
});

test('a request that is refused half-way changes nothing', async () => {
  const [first, second] = [await game().enter('abc123'), await game().enter('abc124')];
  expect(await first.ask('c2s_player_rename_req', { name: '大橘为重' })).toMatchObject({ err_code: 0 });
  // The second name costs diamonds, and there are none.
  const refused = await first.ask('c2s_player_rename_req', { name: '小橘为轻' });
  expect(refused.err_code).toBe(MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney);
  const names = { 大橘为重: MSG_ERROR_CODE.eEC_Rename_NameExist, 小橘为轻: MSG_ERROR_CODE.eEC_Sucess };
  for (const [name, code] of Object.entries(names)) {
    expect((await second.ask('c2s_player_rename_req', { name })).err_code, name).toBe(code);
  }
});

test('a purchase is granted at once, the first one doubled, and the month card gives a gift every day', async () => {
  const player = await game().enter('abc123');
  const diamonds = () => player.received.findLast(({ name }) => name === 's2c_update_player_attribute_notify')?.fields;
  const buy = async (arg: string) => (await player.ask('c2s_gm_command_request', { name: 'recharge', arg })).result;
  expect(await buy('2 1')).toBe(0);
  expect(diamonds()).toMatchObject({ type: SystemID.MONEY, value: 120 });
  expect(await buy('2 2')).toBe(0);
  expect(diamonds()).toMatchObject({ value: 240 });
  expect(await buy('5 1')).toBe(MSG_ERROR_CODE.eEC_Shop_NotFound);

  const gift = async () => (await player.ask('c2s_get_vip_gift_request')).err_code;
  expect(await gift()).toBe(MSG_ERROR_CODE.eEC_Vip_Expire);
  await buy('9 1');
  expect([await gift(), await gift()]).toEqual([0, MSG_ERROR_CODE.eEC_Vip_HasGotGift]);
  await game().dev.setTime(startOfDay(Date.now(), 1));
  expect(await gift()).toBe(0);
  expect(diamonds()).toMatchObject({ value: 240 + 250 + 100 + 100 });
  await game().dev.setTime(startOfDay(Date.now(), 31));
  expect(await gift()).toBe(MSG_ERROR_CODE.eEC_Vip_Expire);
});

test.each([
  ['a text', 'hello'],
  ['an unknown message', Uint8Array.of(8, 0, 0, 0, 1, 2, 3, 4)],
  ['a wrong length', Uint8Array.of(9, 0, 0, 0, 1, 2, 3, 4)],
  ['a flood', new Uint8Array(1_000_000)],
  ['what only servers send', wire.encode('s2c_add_player_item_notify', { id: SystemID.MONEY, count: 1000 })],
])('%s ends the connection, and other players are not affected', async (_, nonsense) => {
  const [good, bad] = [await game().enter('abc123'), await game().enter('abc124')];
  bad.socket.send(nonsense);
  await bad.closed;
  expect(console.warn).toHaveBeenCalledOnce();
  expect(await good.ask('c2s_heartbeat_req')).toBeDefined();
});

test('a request before sign-in ends the connection without a reply', async () => {
  const stranger = game().connect('abc123');
  await stranger.opened;
  stranger.send('c2s_hero_level_up_request', { id: 901001, lev_up_count: 1 });
  await stranger.closed;
  expect(stranger.received).toEqual([]);
});

test('simulated players have distinct names, levels and fighting power', async () => {
  const player = await game().enter('abc123');
  const look = () => player.ask('c2s_normal_friends_info_req', { player_id: simulatedPlayers.slice(0, 100) });
  const { info } = await look();
  expect(new Set(info.map(({ name }) => name)).size).toBe(100);
  for (const { level, battle_value } of info) expect(Math.min(level!, battle_value!)).toBeGreaterThan(0);
  expect(await look()).toEqual({ info });
});

test('the controls set the clock, withhold replies, drop connections and restart the server', async () => {
  const player = await game().enter('abc123');
  const tomorrow = Date.now() + DAY;
  const told = player.next('l2c_sync_server_info');
  await game().dev.setTime(tomorrow);
  expect((await told).time).toBe(tomorrow);

  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 20 }]);
  await game().dev.delay('c2s_heartbeat_req', null);
  player.send('c2s_heartbeat_req');
  await player.ask('c2s_arena_fight_req');
  expect(player.received.filter(({ name }) => name === 's2c_heartbeat_ret')).toEqual([]);
  expect(await game().dev.traffic('c2s_heartbeat_req')).toHaveLength(1);
  expect(JSON.stringify(await game().dev.traffic())).not.toContain(md5('abc123'));

  await game().dev.drop('abc123');
  await player.closed;
  await game().dev.stop();
  await expect(game().connect('abc123').opened).rejects.toThrow();
  await game().dev.start();
  const back = game().connect('abc123');
  await back.signIn();
  expect(state(back)).toContain('"lv":21');
  const begin = back.received.find(message => message.name === 's2c_player_login_begin_notify');
  expect(begin?.fields.server_time).toBeGreaterThanOrEqual(tomorrow);
});

test('a server that is closed while busy keeps everything that it has answered', async () => {
  const player = await game().enter('abc123');
  const gold = player.next('s2c_update_player_attribute_notify');
  for (let i = 0; i < 300; i++) player.send('c2s_gm_command_request', { name: 'add_item', arg: '2 10' });
  await gold;
  await game().server.close();
  const answered = player.received.filter(({ name }) => name === 'c2s_gm_command_response').length;
  await game().start();
  const again = game().connect('abc123');
  await again.signIn();
  expect(again.last('s2c_player_attribute_notify')?.gold).toBeGreaterThanOrEqual(5000 + 10 * answered);
});

test('outside development there are no controls and no operator commands, nor purchases unless allowed', async () => {
  await game().server.close();
  await game().start({ testPurchases: false });
  const player = await game().enter('abc123');
  const run = async (name: string) => (await player.ask('c2s_gm_command_request', { name, arg: '3 10' })).result;
  expect(await run('add_item')).toBe(MSG_ERROR_CODE.eEC_GM_NameError);
  expect(await run('recharge')).toBe(MSG_ERROR_CODE.eEC_Shop_OffShelf);
  const address = `http://127.0.0.1:${game().server.port}/controls/traffic`;
  expect((await fetch(address, { method: 'POST', body: '[]' })).status).toBe(405);
});

test('files that cannot be opened are logged once, however many are asked for', async () => {
  const open = vi.spyOn(fs, 'createReadStream').mockImplementation(() => {
    throw Object.assign(new Error('too many open files'), { code: 'EMFILE' });
  });
  syncBuiltinESMExports();
  try {
    const address = `http://127.0.0.1:${game().server.port}/res/protobuf/client_message.proto`;
    const headers = { 'Accept-Encoding': 'identity' };
    for (let i = 0; i < 3; i++)
      await expect(fetch(address, { headers }).then(answer => answer.text())).rejects.toThrow();
  } finally {
    open.mockRestore();
    syncBuiltinESMExports();
  }
  expect(console.warn).toHaveBeenCalledOnce();
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('too many open files'));
});

test('a connection waits for the next request for longer than proxies use it', async () => {
  const { headers } = await fetch(`http://127.0.0.1:${game().server.port}/res/protobuf/client_message.proto`);
  expect(Number.parseInt(headers.get('keep-alive')!.replace('timeout=', ''), 10)).toBeGreaterThan(120);
});

test('the data files are readable by their owner only', () => {
  for (const file of readdirSync(game().dataDir))
    expect(statSync(join(game().dataDir, file)).mode & 0o077, file).toBe(0);
});
