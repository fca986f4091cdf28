// Tests sharing and invitations against the real server.
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { DAY } from '../../../common/time.ts';
import { closeRewardPopup, pass, seen, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';

const { GOLD, MONEY } = SystemID;

const server = useSignedInGame('invite1');

/**
 * Counts how many messages of one kind the server has recorded so far, so the totals grow over a
 * whole test.
 */
const asked = async (name: 'c2s_get_invite_rand_gift_request' | 'c2s_share_operation_request') =>
  (await server().traffic(name)).length;

test('every share is reported, and the first six of a day request a gift', async () => {
  const share = async () => {
    GameData.SDKProxy.showShareMenu();
    await settled();
    await pass(500);
    // The popup's second element lists the rewards, so this is the number of rewards that the
    // share brought, or 0 for none.
    return (closeRewardPopup() as unknown[][])[1]!.length;
  };
  const gifts: number[] = [];
  for (let i = 0; i < 7; i++) gifts.push(await share());
  // The seventh share brings nothing and sends no gift request, because the proxy checks the limit
  // before sending.
  expect([gifts, await asked('c2s_get_invite_rand_gift_request')]).toEqual([[1, 1, 1, 1, 1, 1, 0], 6]);
  expect(await asked('c2s_share_operation_request')).toBe(7);
  expect(seen.toasts).toEqual([]);

  const tomorrow = Date.now() + DAY;
  await server().setTime(tomorrow);
  // The client's clock has to move along with the server's: the proxy compares days by its own
  // time and would otherwise still count six gifts for today.
  GameData.updateServerTime(tomorrow);
  expect(await share()).toBe(1);
});

test('an invited player is listed at once and unlocks one reward', async () => {
  const { InviteProxy } = GameData;
  const guest = (player_id: number, gift_status: number) => ({ player_id, gift_status });
  GameData.facade.sendNotification('s2c_invite_player_success_notify', { data: guest(1, 0) });
  expect(InviteProxy.getInviteNum()).toBe(1);
  // The status replaces the list instead of adding to it, so guest 1 from the previous message is
  // gone.
  GameData.facade.sendNotification('s2c_invited_player_and_gift_status_response', { data: [guest(2, 1), guest(3, 0)] });
  // The index is a place in the list and not a player id: 2 means the second entry, guest 3.
  GameData.facade.sendNotification('s2c_get_invite_suc_gift_response', { result: 0, idx: 2 });
  expect(InviteProxy.invitedArr).toEqual([
    { id: 2, avatar: '', isRewarded: true },
    { id: 3, avatar: '', isRewarded: true },
  ]);
  expect(closeRewardPopup()).toEqual([
    undefined,
    [
      [GOLD, 30_000],
      [MONEY, 20],
    ],
  ]);
  // The status is requested only once, and again after a reconnect.
  InviteProxy.requestInviteStatus();
  InviteProxy.requestInviteStatus();
  InviteProxy.signInBegins();
  InviteProxy.requestInviteStatus();
  await settled();
  expect(await server().traffic('c2s_invited_player_and_gift_status_request')).toHaveLength(2);
  // The guests came from notifications raised in the client, so the server's own answer replaces
  // them with an empty list.
  expect(InviteProxy.getInviteNum()).toBe(0);
});
