// Codes, shares and invitations against the real server: what is asked of it, and what the player gets to see.
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { DAY } from '../../../common/time.ts';
import codes from '../../../server/features/gift-code/gift-codes.json' with { type: 'json' };
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const { GOLD, MONEY, VITALITY, FOOD } = SystemID;
const MAIDS = 100004;

let server: TestServer;

beforeAll(async () => {
  server = await open(features);
  const complete = next('s2c_player_login_complete_notify');
  await signIn('social1', { register: true });
  await complete;
});
afterAll(() => server.close());

beforeEach(async () => {
  close();
  seen.toasts.length = 0;
  await server.forgetTraffic();
});

/** What the reward popup shows, which closes. */
function rewards(): unknown {
  const params = seen.open.get('GetItemView');
  const items = seen.open.has('GetItemView') ? GameData.ItemProxy.shift() : [];
  close();
  return [params, items.map(({ id, amount }) => [id, amount])];
}
const close = () => seen.open.clear();
const asked = async (name: 'c2s_get_invite_rand_gift_request' | 'c2s_share_operation_request') =>
  (await server.traffic(name)).length;

test('a gift code gives its things once, under the name of the gift', async () => {
  const redeem = async (cdk: string) => {
    const reply = next('s2c_get_cdkey_gift_response');
    SocketManager.sendMsg('c2s_get_cdkey_gift_request', { cdk });
    await reply;
  };
  const { code } = codes.find(({ gift }) => gift === MAIDS)!;
  await redeem(code);
  const things = [
    [VITALITY, 100],
    [601003, 2],
    [GOLD, 50_000],
    [FOOD, 10_000],
  ];
  expect(rewards()).toEqual([{ giftID: MAIDS, type: 3 }, things]);
  expect(GameData.ItemProxy.getItemCount(601003)).toBe(2);
  await redeem(code);
  await redeem(` ${code}`);
  // The server is ahead: it knows a gift that this program doesn't.
  GameData.facade.sendNotification('s2c_get_cdkey_gift_response', { result: 0, gift_id: 1 });
  expect(seen.toasts).toEqual(['已领取过该礼包，不可重复领取', '无效的激活码', '无效的激活码']);
  expect(rewards()).toEqual([undefined, []]);
});

test('the gift for a place on the desktop comes once', async () => {
  GameData.SDKProxy.shortcut();
  await settled();
  expect(rewards()).toEqual([
    undefined,
    [
      [VITALITY, 30],
      [GOLD, 50_000],
    ],
  ]);
  GameData.SDKProxy.shortcut();
  expect(seen.toasts).toEqual(['您已获得过该奖励~~']);
  const complete = next('s2c_player_login_complete_notify');
  GameData.AppProxy.back2Login();
  await signIn('social1');
  await complete;
  expect(GameData.CollectProxy.hasRewarded).toBe(true);
});

test('each share is told, and six a day are asked a present for', async () => {
  const share = async () => {
    GameData.SDKProxy.showShareMenu();
    await settled();
    return (rewards() as unknown[][])[1]!.length;
  };
  const gifts: number[] = [];
  for (let i = 0; i < 7; i++) gifts.push(await share());
  expect([gifts, await asked('c2s_get_invite_rand_gift_request')]).toEqual([[1, 1, 1, 1, 1, 1, 0], 6]);
  expect(await asked('c2s_share_operation_request')).toBe(7);
  expect(seen.toasts).toEqual([]);

  const tomorrow = Date.now() + DAY;
  await server.setTime(tomorrow);
  GameData.updateServerTime(tomorrow);
  expect(await share()).toBe(1);
});

test('whoever was invited is there at once, and gives one present', async () => {
  const { InviteProxy } = GameData;
  const guest = (player_id: number, gift_status: number) => ({ player_id, gift_status });
  GameData.facade.sendNotification('s2c_invite_player_success_notify', { data: guest(1, 0) });
  expect(InviteProxy.getInviteNum()).toBe(1);
  GameData.facade.sendNotification('s2c_invited_player_and_gift_status_response', { data: [guest(2, 1), guest(3, 0)] });
  GameData.facade.sendNotification('s2c_get_invite_suc_gift_response', { result: 0, idx: 2 });
  expect(InviteProxy.invitedArr).toEqual([
    { id: 2, avatar: '', isRewarded: true },
    { id: 3, avatar: '', isRewarded: true },
  ]);
  expect(rewards()).toEqual([
    undefined,
    [
      [GOLD, 30_000],
      [MONEY, 20],
    ],
  ]);
  // Asked once, and again after the line was lost.
  InviteProxy.requestInviteStatus();
  InviteProxy.requestInviteStatus();
  InviteProxy.signInBegins();
  InviteProxy.requestInviteStatus();
  await settled();
  expect(await server.traffic('c2s_invited_player_and_gift_status_request')).toHaveLength(2);
  expect(InviteProxy.getInviteNum()).toBe(0);
});
