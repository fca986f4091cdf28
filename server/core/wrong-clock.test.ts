import os from 'node:os';
import { afterEach, expect, test, vi } from 'vitest';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { DAY, HOUR, MINUTE, SECOND, startOfDay } from '../../common/time.ts';
import { seat } from '../features/arena/ladder.ts';
import { startServer } from '../main.ts';
import { tempFolder } from '../testing/data-folders.ts';
import { TestGame } from '../testing/game.ts';

const OPENED = new Date(2030, 0, 1, 12).getTime();
const ACCOUNT = 'abc123';
const ARENA_MAIL = 3005;
const CONTEST_MAIL = 3012;
const MONTH_CARD = 9;

afterEach(() => void vi.restoreAllMocks());

test('a clock that is wrong for a while pays nothing twice, and blocks nobody once it is right', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const game = new TestGame();
  await game.start({ dev: true, openingTime: OPENED });
  try {
    const { id } = await game.dev.createPlayer(ACCOUNT);
    game.server.game!.run(transaction => seat(transaction, id, 0));
    const enterAt = async (day: number, hour = 0) => {
      await game.dev.setTime(startOfDay(OPENED, day) + hour * HOUR);
      const player = game.connect(ACCOUNT);
      await player.signIn();
      return player;
    };
    const mailsAt = async (day: number) => {
      const { mails } = (await enterAt(day)).last('s2c_mail_list_notify')!;
      return [ARENA_MAIL, CONTEST_MAIL].map(event => mails.filter(({ prefab_id }) => prefab_id === event).length);
    };
    expect(await mailsAt(8)).toEqual([8, 1]);
    for (const day of [3, 8, 6]) expect(await mailsAt(day)).toEqual([8, 1]);
    expect(await mailsAt(9)).toEqual([9, 1]);

    const ahead = await enterAt(365);
    expect((await ahead.ask('c2s_daily_sign_request')).err_code).toBe(0);
    expect((await ahead.ask('c2s_work_collect_reward_request')).result).toBe(0);
    const today = await enterAt(10);
    expect((await today.ask('c2s_daily_sign_request')).err_code).toBe(MSG_ERROR_CODE.eEC_DailySign_AlreadySign);
    const tomorrow = await enterAt(11, 12);
    expect((await tomorrow.ask('c2s_daily_sign_request')).err_code).toBe(0);
    expect((await tomorrow.ask('c2s_work_collect_reward_request')).result).toBe(0);
  } finally {
    await game.end();
  }
});

test('players gain nothing from a clock that is set back or far ahead and then right, even if the server restarts', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: OPENED });
  vi.spyOn(console, 'warn').mockReturnValue();
  const game = new TestGame();
  await game.start();
  const requests = [
    'c2s_daily_sign_request',
    'c2s_everyday_vitality_get_request',
    'c2s_buy_vitality_request',
    'c2s_fortune_draw_request',
    'c2s_get_vip_gift_request',
  ] as const;
  /** How often each of the requests succeeds on a day after the opening, by the machine's clock. */
  const gainsOn = async (day: number) => {
    vi.setSystemTime(OPENED + day * DAY);
    const player = game.connect(ACCOUNT);
    await player.signIn();
    const gains: number[] = [];
    for (const request of requests) {
      let count = 0;
      while (Object.values(await player.ask(request))[0] === 0) count++;
      gains.push(count);
    }
    return gains;
  };
  try {
    await game.dev.createPlayer(ACCOUNT);
    await game.dev.command(ACCOUNT, `recharge ${MONTH_CARD}`);
    const aDay = await gainsOn(5);
    const nothing = aDay.map(() => 0);
    expect(Math.min(...aDay)).toBeGreaterThan(0);
    for (const day of [2, 5, -9000, 5, 370, 5, 2]) expect(await gainsOn(day)).toEqual(nothing);
    await game.server.close();
    await game.start();
    for (const day of [2, 5]) expect(await gainsOn(day)).toEqual(nothing);
    // A smaller jump ahead is followed, as after a pause, and what it brings replaces nothing that was used up before.
    expect(await gainsOn(7)).toEqual(aDay);
    expect(await gainsOn(5)).toEqual(nothing);
    expect(await gainsOn(6)).toEqual(aDay);
  } finally {
    await game.end();
    vi.useRealTimers();
  }
});

test.each(['running', 'restarted'])(
  'a %s world that opened with the clock ahead opens anew, at the right time',
  async state => {
    const game = new TestGame();
    let uptimeMs = DAY;
    vi.useFakeTimers({ toFake: ['Date'], now: OPENED + 10 * HOUR });
    vi.spyOn(os, 'uptime').mockImplementation(() => uptimeMs / SECOND);
    vi.spyOn(console, 'warn').mockReturnValue();
    const pass = (duration: number) => {
      uptimeMs += duration;
      vi.setSystemTime(Date.now() + duration);
      game.server.game!.now();
    };
    const enter = async () => {
      const player = game.connect(ACCOUNT);
      expect(await player.signIn()).toBe(0);
      return player;
    };
    await game.start();
    try {
      const { id } = await game.dev.createPlayer(ACCOUNT, { family: 'chief' });
      game.server.game!.run(transaction => seat(transaction, id, 0));
      const first = await enter();
      expect((await first.ask('c2s_daily_sign_request')).err_code).toBe(0);
      vi.setSystemTime(OPENED);
      pass(0);
      if (state === 'restarted') {
        await game.server.close();
        await game.start();
      }
      pass(11 * MINUTE);
      expect(game.server.game!.opened).toBe(OPENED + 11 * MINUTE);
      // The client signs in again to learn of it.
      await first.closed;
      const again = await enter();
      expect(again.last('s2c_player_login_begin_notify')!.open_server_time).toBe(OPENED + 11 * MINUTE);
      expect(again.last('s2c_syn_family_attribute')!.join_time).toBe(OPENED + 11 * MINUTE);
      expect((await again.ask('c2s_daily_sign_request')).err_code).toBe(MSG_ERROR_CODE.eEC_DailySign_AlreadySign);
      pass(DAY);
      game.server.game!.schedule.runDue();
      const tomorrow = await enter();
      expect((await tomorrow.ask('c2s_daily_sign_request')).err_code).toBe(0);
      const { mails } = tomorrow.last('s2c_mail_list_notify')!;
      expect(mails.map(({ prefab_id }) => prefab_id)).toEqual([ARENA_MAIL]);
    } finally {
      await game.end();
      vi.useRealTimers();
    }
  },
);

test('a server whose machine starts in 1970 waits until the clock is set, and opens its world only then', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 5000 });
  const warnings = vi.spyOn(console, 'warn').mockReturnValue();
  try {
    const options = { port: 0, dataDir: tempFolder() };
    for (const time of [OPENED, OPENED + DAY]) {
      vi.setSystemTime(5000);
      const starting = startServer(options);
      await vi.waitUntil(() => warnings.mock.calls.length > 0, 10_000);
      expect(warnings).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('The server waits until'));
      vi.setSystemTime(time);
      const server = await starting;
      expect(server.game!.opened).toBe(OPENED);
      await server.close();
      warnings.mockClear();
    }
  } finally {
    vi.useRealTimers();
  }
});
