// Tests the purchase models against the real server, and the editions' payments against stand-ins.
import { afterEach, expect, test, vi } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { closeRewardPopup, seen, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool, SDKType } from '../../app/GameTool.ts';

useSignedInGame('payer001');
// SDK_TYPE is global, and the second test leaves it on the last edition it tried, so it is put
// back after each test.
afterEach(() => {
  GameTool.SDK_TYPE = SDKType.None;
});

// Pack 8 gives 14,240 diamonds on the first purchase and 7,120 on the second, which is the plain
// amount. Two taps per round must still yield one popup.
test('a pack shows doubled the first time, and an unknown one is only recorded', async () => {
  const { RechargeProxy } = GameData;
  for (const diamonds of [14_240, 7120]) {
    // The second tap comes before the reply, and must not buy another pack.
    for (let taps = 0; taps < 2; taps++) RechargeProxy.requestRecharge(8);
    await settled();
    expect(closeRewardPopup()).toEqual([undefined, [[SystemID.MONEY, diamonds]]]);
  }
  // The id 999 enters the history but brings no third success toast.
  RechargeProxy.purchased(999, false);
  expect([RechargeProxy.rechargeValues, [...RechargeProxy.rechargeHistory]]).toEqual([129_600, [8, 999]]);
  expect(seen.toasts.filter(text => text === '充值成功')).toHaveLength(2);
});

// One mock stands in for every platform, so its calls appear in the order of the editions. Five
// editions give four calls, because QVNE_IOS_KRBD has no payment. The count of 5 reaches only the
// first platform, and the last one gets the price divided by 100, so 600 becomes 6.
test("each edition hands the order to its platform's payment", () => {
  const pay = vi.fn();
  const { id } = GameData.UserProxy.userInfo;
  Object.assign(GameData, { QQWanProxy: { payPurchage: pay }, NativeProxy: { requestIAP: pay }, QuickProxy: { pay } });
  vi.spyOn(GameData.SDKProxy, 'pay').mockImplementation(pay);
  const { Wanyiwan, Wanba, QVNE_IOS_PLTX, QVNE_IOS_KRBD, QVNE_Android_Quick } = SDKType;
  for (const edition of [Wanyiwan, Wanba, QVNE_IOS_PLTX, QVNE_IOS_KRBD, QVNE_Android_Quick]) {
    GameTool.SDK_TYPE = edition;
    GameData.RechargeProxy.requestRecharge(2, 5);
  }
  expect(pay.mock.calls).toEqual([
    [2, 5],
    [2, id, expect.any(Number)],
    ['pay.2'],
    [expect.stringMatching(/^\d+_\d{4}$/), '钻石60', '2', 1, 6, `2@${id}`],
  ]);
});
