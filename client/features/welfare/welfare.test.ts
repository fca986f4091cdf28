import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { SECOND, startOfDay } from '../../../common/time.ts';
import { readModels } from '../../../tests/gallery/random-player/models.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const ACCOUNT = 'lucky111';
const NOON = new Date(2040, 0, 10, 12).getTime();
let server: TestServer;

async function enter(): Promise<void> {
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
}

beforeAll(async () => {
  server = await open(features, NOON);
  await server.createPlayer(ACCOUNT, { lv: 20, heroes: 1, gear: false, riches: false });
  await enter();
});
afterAll(() => server.close());

test('a level gift that is asked for twice is given once', async () => {
  const { LevelGiftProxy, ReminderProxy, UserProxy } = GameData;
  const { money } = UserProxy.userInfo;
  expect(ReminderProxy.getLevelGift()).toBe(2);
  seen.toasts.length = 0;
  for (const level of [20, 20, 30]) LevelGiftProxy.requestLevelGiftReward(level);
  await expect.poll(() => seen.toasts).toEqual(['已经领取过奖励了', '等级不足']);
  expect([UserProxy.userInfo.money - money, ReminderProxy.getLevelGift()]).toEqual([10, 1]);
});

test('the fortune cat pays the gold that it shows, charges rising prices, and stops at the limit', async () => {
  const { FortuneProxy, TaskProxy, ReminderProxy, UserProxy } = GameData;
  const { userInfo } = UserProxy;
  await server.give(ACCOUNT, [{ id: SystemID.MONEY, amount: 8 }]);
  await settled();
  for (const [drawn, price] of [0, 0, 2, 2, 4].entries()) {
    const { gold, money } = userInfo;
    expect([FortuneProxy.drawCount, ReminderProxy.getFortune()]).toEqual([drawn, Number(price === 0)]);
    // The second tap comes before the reply, and must not pay for another draw.
    for (let taps = 0; taps < 2; taps++) FortuneProxy.requestMoney();
    await next('s2c_fortune_data_notify');
    expect([userInfo.gold - gold, money - userInfo.money]).toEqual([1000 * FortuneProxy.critMul, price]);
    await pass(500);
  }
  seen.toasts.length = 0;
  FortuneProxy.requestMoney();
  SocketManager.sendMsg('c2s_fortune_draw_request');
  await expect.poll(() => seen.toasts).toEqual(['今日次数已用完，VIP1可提升5次数。', '今日次数已用完']);
  expect(TaskProxy.getTask(1110)).toMatchObject({ status: 1, progress: 4 });
});

test('a seven-day claim is sent once, and not before its day', async () => {
  const { ServerOpenTargetProxy, ReminderProxy } = GameData;
  await server.command(ACCOUNT, 'recharge 4');
  await expect.poll(() => ServerOpenTargetProxy.getTargetInfo(11002)?.status).toBe(1);
  expect([1, 2].map(day => ReminderProxy.getServerOpenTargetByDayAndType(day, 0))).toEqual([2, 0]);
  expect([11001, 11001, 11002].map(id => ServerOpenTargetProxy.requestReward(id))).toEqual([true, false, false]);
});

test('a midnight in the game leaves the daily counts, claims and dates that a new sign-in brings', async () => {
  const { AppProxy, SignInProxy, MonthCardProxy } = GameData;
  const readDaily = () =>
    Object.entries(readModels()).filter(([path]) => /^(MonthCard|Recharge|SignIn|Task|TimeActivity)Proxy/.test(path));
  await server.command(ACCOUNT, 'recharge 9');
  await server.give(
    ACCOUNT,
    [SystemID.MONEY, SystemID.VITALITY].map(id => ({ id, amount: -100 })),
  );
  SignInProxy.requestSignIn();
  MonthCardProxy.requestGift();
  await settled();

  // The server sends the sign-in calendar last, a few seconds after midnight.
  const midnight = Promise.all([next('NEW_DAY_COME'), next('s2c_daily_sign_data_notify')]);
  await server.setTime(startOfDay(NOON, 1) - SECOND);
  await midnight;
  await settled();
  const online = readDaily();
  AppProxy.back2Login();
  await enter();
  expect(online).toEqual(readDaily());
});

test('while nothing is sold for money, goals that ask for a purchase are left out, unless they are reached', async () => {
  const { RechargeProxy, ServerOpenTargetProxy, TaskProxy } = GameData;
  const [task, reached, ahead] = [1150, 11002, 11003];
  const shown = () => [
    ...TaskProxy.listTasks().flatMap(({ id }) => (id === task ? id : [])),
    ...[reached, ahead].filter(id => ServerOpenTargetProxy.getTargetInfo(id)),
  ];
  expect(shown()).toEqual([task, reached, ahead]);
  RechargeProxy.isClosed = true;
  expect(shown()).toEqual([reached]);
  await server.command(ACCOUNT, 'recharge 2');
  await settled();
  expect(shown()).toEqual([task, reached]);
});
