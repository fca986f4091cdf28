// Tests redeeming gift codes against the real server.
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import codes from '../../../server/features/gift-code/gift-codes.json' with { type: 'json' };
import { closeRewardPopup, next, pass, seen } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const { GOLD, VITALITY, FOOD } = SystemID;
const MAIDS = 100004;

useSignedInGame('redeem1');

test('a gift code gives its items once, under the gift name', async () => {
  const redeem = async (cdk: string) => {
    // The wait for the answer is set up before the request goes out, so the answer cannot be
    // missed.
    const reply = next('s2c_get_cdkey_gift_response');
    SocketManager.sendMsg('c2s_get_cdkey_gift_request', { cdk });
    await reply;
    await pass(500);
  };
  // The code is looked up by its gift in the server's own table, so the test does not depend on
  // its wording.
  const { code } = codes.find(({ gift }) => gift === MAIDS)!;
  await redeem(code);
  const things = [
    [VITALITY, 100],
    [601003, 2],
    [GOLD, 50_000],
    [FOOD, 10_000],
  ];
  expect(closeRewardPopup()).toEqual([{ giftID: MAIDS, type: 3 }, things]);
  expect(GameData.ItemProxy.getItemCount(601003)).toBe(2);
  await redeem(code);
  // The added digit makes a code that the server does not know.
  await redeem(`${code}1`);
  // A newer server may name a gift that this client's tables lack.
  GameData.facade.sendNotification('s2c_get_cdkey_gift_response', { result: 0, gift_id: 1 });
  // The first two toasts answer the repeated and the unknown code. The third comes from the
  // client, which does not find gift 1 in its tables.
  expect(seen.toasts).toEqual(['已领取过该礼包，不可重复领取', '无效的激活码', '无效的激活码']);
  // None of the three failures may open a reward popup.
  expect(closeRewardPopup()).toEqual([undefined, []]);
});
