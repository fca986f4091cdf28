import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MINUTE } from '../../../common/time.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn('hungry11', { register: true });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

test('vitality is sold for diamonds, so many times a day, and not on credit', async () => {
  const { facade, UserProxy } = GameData;
  const { userInfo } = UserProxy;
  const before = userInfo.vitality;
  const buy = () => {
    seen.alerts.length = seen.toasts.length = 0;
    facade.sendNotification('ITEM_LESS', { id: SystemID.VITALITY, missing: 1 });
    seen.alerts[0]!.confirm();
    return seen.toasts[0];
  };
  expect(buy()).toBe('钻石数量不足，请前往充值');
  await server.give('hungry11', [{ id: SystemID.MONEY, amount: 15 }]);
  await expect.poll(() => userInfo.money).toBe(15);
  expect(buy()).toBeUndefined();
  expect(seen.alerts[0]!.content).toBe('是否花费15钻石购买50体力');
  // Until the reply has come, the next purchase would cost more than the alert says.
  buy();
  await next('s2c_buy_vitality_response');
  expect(await server.traffic('c2s_buy_vitality_request')).toHaveLength(1);
  expect(userInfo).toMatchObject({ money: 0, vitality: before + 50, buyTimes: 1 });
  expect(buy()).toBe('VIP1可提升1次。');

  // VIP 2 adds no purchase, and the hint looks no further than the next level.
  Object.assign(userInfo, { buyTimes: 2, getVip: () => 1 });
  expect(buy()).toBe('今日次数已用完，请明日再来。');
  expect(seen.alerts[0]!.content).toBe('是否花费30钻石购买50体力');
});

test('vitality comes back as on the server, also to who keeps spending it', async () => {
  const { UserProxy, VitalityProxy } = GameData;
  const { userInfo } = UserProxy;
  const start = GameData.getNowTime();
  const add = (amount: number) => server.give('hungry11', [{ id: SystemID.VITALITY, amount }]);
  await add(100 - userInfo.vitality);
  await expect.poll(() => userInfo.vitality).toBe(100);
  const shown = [];
  for (const minutes of [20, 40, 61, 80]) {
    await server.setTime(start + minutes * MINUTE);
    await settled();
    VitalityProxy.checkVitality();
    shown.push(userInfo.vitality);
    await add(-5);
    await settled();
    shown.push(userInfo.vitality);
  }
  expect(shown).toEqual([100, 95, 105, 100, 110, 105, 105, 100]);
});
