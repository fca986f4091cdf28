/*
 * Plays the invitation flow with two clients on a test server. The guest registers and signs in
 * with the host's player id, after which the host sees the guest, claims the reward and draws
 * share gifts. The steps build on each other: the claims need the guest's first sign-in, and the
 * final draw needs the daily limit to be used up first.
 */
import { expect, test } from 'vitest';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { startOfDay } from '../../../common/time.ts';
import { md5 } from '../../core/accounts.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();
const tomorrow = (days = 1) => game().dev.setTime(startOfDay(Date.now(), days));

test('an inviter gets a reward for each new player, and sharing earns a gift', async () => {
  const host = await game().enter('abc123');
  const guest = game().connect('abc124');
  await guest.register();
  // The wait is set up before the login is sent, so the notification cannot slip past unheard.
  const complete = guest.next('s2c_player_login_complete_notify');
  const { player_id: inviter_id } = host.last('c2g_player_handshake_response')!;
  const login = { account_name: 'abc124', password: md5('abc124'), server_id: 1, inviter_id };
  guest.send('c2l_player_login_request', login);
  await complete;
  const status = () => host.ask('c2s_invited_player_and_gift_status_request');
  expect((await status()).data).toMatchObject([
    { player_id: guest.last('c2g_player_handshake_response')?.player_id, gift_status: 0 },
  ]);
  expect(host.last('s2c_invite_player_success_notify')?.data).toMatchObject({ gift_status: 0 });

  const claim = async (idx: number) => (await host.ask('c2s_get_invite_suc_gift_request', { idx })).err_code;
  // Position 2 has no guest yet. Position 1 pays once, and the repeated claim is refused.
  expect([await claim(2), await claim(1), await claim(1)]).toEqual([
    MSG_ERROR_CODE.eEC_InvalidParam,
    0,
    MSG_ERROR_CODE.eEC_Invite_HasGotGift,
  ]);
  // A second sign-in with an invitation does not count as a new player.
  const back = game().connect('abc124');
  await back.opened;
  back.send('c2l_player_login_request', login);
  await back.next('s2c_player_login_complete_notify');
  expect((await status()).data).toHaveLength(1);

  const share = async () => (await host.ask('c2s_get_invite_rand_gift_request')).err_code;
  const codes: unknown[] = [];
  // Seven draws against a limit of six: the last one shows the refusal.
  for (let i = 0; i < 7; i++) codes.push(await share());
  expect(codes).toEqual([0, 0, 0, 0, 0, 0, MSG_ERROR_CODE.eEC_Share_GiftLimit]);
  expect(await status()).toMatchObject({ rand_gift_count: 6 });
  // Moving the clock to the next day resets the count, so the same request succeeds again.
  await tomorrow();
  expect(await share()).toBe(0);
});
