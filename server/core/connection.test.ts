import { once } from 'node:events';
import type { IncomingMessage } from 'node:http';
import { setImmediate as nextRound } from 'node:timers/promises';
import { expect, onTestFinished, test, vi } from 'vitest';
import { RankingType } from '../../common/enums/ranking.ts';
import { SystemID } from '../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { HOUR, MINUTE } from '../../common/time.ts';
import { friend } from '../features/friend/index.ts';
import { useGame } from '../testing/game.ts';
import type { TestPlayer } from '../testing/player.ts';
import { md5 } from './accounts.ts';

const game = useGame();
const {
  eEC_Login_Busy: BUSY,
  eEC_Login_PasswordError: WRONG_PASSWORD,
  eEC_Regist_AccountIsExist: EXISTS,
} = MSG_ERROR_CODE;

function flood(player: TestPlayer, count: number): void {
  const request = { rank_type: RankingType.battleValue, begin_idx: 0, end_idx: 99 };
  for (let i = 0; i < count; i++) player.send('c2s_get_rank_list_request', request);
}

async function signInFromApp(player: TestPlayer) {
  await player.opened;
  const fields = { account_name: '12_77', password: 'token', device_type: 500000, server_id: 1 };
  return (await player.ask('c2l_player_login_request', fields)).result;
}

test('a flood of requests does not keep another player waiting until its end', async () => {
  const [flooder, honest] = [await game().enter('abc123'), await game().enter('abc124')];
  const begun = flooder.next('s2c_get_rank_list_response');
  flood(flooder, 3000);
  await begun;
  await honest.ask('c2s_heartbeat_req');
  expect(flooder.received.length).toBeLessThan(1000);
});

test('a refusal carries its extra fields, and is followed by a push that sees nothing of the undone changes', async () => {
  vi.spyOn(friend.requests!, 'c2s_del_friend_req').mockImplementation((player, { player_id }) => {
    player.onRefusal({
      reply: { player_id },
      push: each => each.send('s2c_update_player_attribute_notify', { value: each.record.user.money }),
    });
    player.give([{ id: SystemID.MONEY, amount: 5 }]).take([{ id: SystemID.MONEY, amount: 6 }]);
  });
  await game().server.close();
  await game().start();
  const player = await game().enter('abc123');
  const pushed = player.next('s2c_update_player_attribute_notify');
  const reply = await player.ask('c2s_del_friend_req', { player_id: 7 });
  expect(reply).toMatchObject({ err: MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney, player_id: 7 });
  expect(await pushed).toMatchObject({ value: 0 });
  expect(player.received.at(-2)?.name).toBe('s2c_del_friend_ret');
});

test('a client that never reads is cut', async () => {
  const player = await game().enter('abc123');
  player.socket.pause();
  flood(player, 10_000);
  await expect.poll(() => console.warn).toHaveBeenCalledWith(expect.stringContaining('does not read'));
});

test('a client that sends a message in ever more fragments, or a frame byte by byte, is cut', async () => {
  const [first, second] = [game().connect('abc123', '192.0.2.1'), game().connect('abc124', '192.0.2.2')];
  const [{ socket }] = (await once(second.socket, 'upgrade')) as [IncomingMessage];
  await first.opened;
  for (let i = 0; i < 20; i++) first.socket.send('a', { fin: false });
  await first.closed;
  expect(console.warn).toHaveBeenLastCalledWith('Cut 192.0.2.1: Too many message fragments');

  // The header of a frame with 60,000 bytes.
  socket.setNoDelay(true).write(Buffer.of(0x82, 0xfe, 0xea, 0x60, 0, 0, 0, 0));
  for (let i = 0; i < 2000 && !socket.destroyed; i++) {
    socket.write('a');
    await nextRound();
  }
  await second.closed;
  expect(console.warn).toHaveBeenLastCalledWith('Cut 192.0.2.2: Too many buffered chunks');
});

test('requests sent just before a page closes are still handled', async () => {
  const player = await game().enter('abc123');
  for (let i = 0; i < 100; i++) player.send('c2s_gm_command_request', { name: 'add_item', arg: `${SystemID.HORN} 1` });
  player.socket.close();
  await expect.poll(() => game().dev.traffic('c2s_gm_command_request')).toHaveLength(100);
});

test('a connection creates one account, by registering or by signing in from an app', async () => {
  const player = game().connect('abc123');
  expect(await player.register()).toBe(0);
  const second = await player.ask('c2l_player_regist_req', { account_name: 'abc124', password: md5('x') });
  expect([second.err_code, await signInFromApp(player)]).toEqual([BUSY, BUSY]);
  expect(await game().connect('abc124').register()).toBe(0);
});

test('a registration can be repeated until the first sign-in, in case its answer was lost', async () => {
  const register = (password: string) => {
    const player = game().connect('abc123');
    return player.opened.then(() => player.ask('c2l_player_regist_req', { account_name: 'abc123', password }));
  };
  const results = [await register(md5('abc123')), await register(md5('guess')), await register(md5('abc123'))];
  await game().connect('abc123').signIn();
  results.push(await register(md5('abc123')));
  expect(results.map(({ err_code }) => err_code)).toEqual([0, EXISTS, 0, EXISTS]);
});

test('wrong passwords are answered ever more slowly, and then the connection is cut', async () => {
  const guesser = game().connect('abc123');
  await guesser.register();
  const start = performance.now();
  for (let i = 0; i < 100; i++) void guesser.signIn(`guess${i}`);
  await guesser.closed;
  expect(guesser.received.filter(({ name }) => name === 'c2l_player_login_response')).toHaveLength(5);
  expect(performance.now() - start).toBeGreaterThan(2000);
});

test('a class plays from one address while one pupil guesses passwords, until its limit of new accounts', async () => {
  const [school, elsewhere] = ['192.0.2.1', '192.0.2.2'];
  const register = (account: string, from = school) => game().connect(account, from).register();
  const signIn = (account: string, password?: string) => game().connect(account, school).signIn(password);
  expect(await register('visitor', elsewhere)).toBe(0);
  expect(await register('pupil0')).toBe(0);
  for (let i = 0; i < 30; i++) expect(await signIn('pupil0', 'guess')).toBe(WRONG_PASSWORD);
  expect(await signIn('visitor')).toBe(BUSY);

  let isOver = false;
  const guess = async () => {
    while (!isOver) await signIn('pupil0', 'guess');
  };
  const guesses = guess();
  for (let i = 1; i < 40; i++) expect([await register(`pupil${i}`), await signIn(`pupil${i}`)]).toEqual([0, 0]);
  expect(await signIn('pupil0')).toBe(0);
  isOver = true;
  await guesses;

  for (let i = 40; i < 100; i++) expect(await register(`pupil${i}`)).toBe(0);
  expect([await register('pupil100'), await signInFromApp(game().connect('12_77', school))]).toEqual([BUSY, BUSY]);
  expect(await register('pupil100', elsewhere)).toBe(0);
  const warnings = vi.mocked(console.warn).mock.calls.map(String);
  expect(warnings.filter(text => text.includes(school))).toHaveLength(2);

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + HOUR });
  onTestFinished(() => void vi.useRealTimers());
  expect([await register('pupil101'), await signIn('visitor')]).toEqual([0, 0]);
});

test('an account that many addresses guess at is open to one try a second, and to its owner at once', async () => {
  const home = '198.51.100.1';
  expect(await game().connect('abc123', home).register()).toBe(0);
  const results: (number | undefined)[] = [];
  const guess = async (index: number) => {
    results.push(await game().connect('abc123', `192.0.2.${index}`).signIn('guess'));
  };
  for (let i = 0; i < 10; i++) await guess(i);
  for (let i = 10; i < 30; i++) void guess(i);
  await expect.poll(() => results.filter(result => result === BUSY).length).toBeGreaterThan(5);
  expect(await game().connect('abc123', home).signIn()).toBe(0);
  expect(results.filter(result => result === WRONG_PASSWORD).length).toBeLessThanOrEqual(16);
});

test('a connection that never signs in is closed, although it sends heartbeats', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const [player, idler] = [await game().enter('abc123'), game().connect('abc124')];
  await idler.opened;
  await idler.ask('c2s_heartbeat_req');
  vi.advanceTimersByTime(MINUTE / 2);
  await idler.closed;
  expect(await player.ask('c2s_heartbeat_req')).toBeDefined();
});
