import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const ACCOUNT = 'lucky111';
let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await server.setTime(new Date(2040, 0, 10, 12).getTime());
  await server.createPlayer(ACCOUNT, { lv: 20, heroes: 1, gear: false, riches: false });
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

test('a level gift that is asked for twice is given once', async () => {
  const { LevelGiftProxy, ReminderProxy, UserProxy } = GameData;
  const { money } = UserProxy.userInfo;
  expect(ReminderProxy.getLevelGift()).toBe(2);
  seen.toasts.length = 0;
  LevelGiftProxy.requestLevelGiftReward(20);
  await settled();
  for (const level of [20, 30]) LevelGiftProxy.requestLevelGiftReward(level);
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
    FortuneProxy.requestMoney();
    await next('s2c_fortune_data_notify');
    expect([userInfo.gold - gold, money - userInfo.money]).toEqual([1000 * FortuneProxy.critMul, price]);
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
