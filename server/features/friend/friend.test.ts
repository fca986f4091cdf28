/*
 * Tests friend requests, gifts, platform friends and duels by driving several test clients against
 * one game. Requests are checked by their reply codes, and their effect on others by the notices
 * that those receive. A waiter for a notice is created with `next` before the action that causes
 * it, while `last` reads one that has already arrived. Signing in again on a new connection shows
 * what was stored.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, MINUTE, startOfDay } from '../../../common/time.ts';
import { md5 } from '../../core/accounts.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { simulatedPlayers } from '../simulated/index.ts';

const game = useGame();
/**
 * The id comes from the handshake, so the player must have connected and signed in first.
 */
const idOf = (player: TestPlayer) => player.last('c2g_player_handshake_response')!.player_id!;
const add = (player: TestPlayer, player_id: string | number) => player.ask('c2s_add_friend_req', { player_id });
const give = async (player: TestPlayer, player_id: string | number) =>
  (await player.ask('c2s_send_friend_reward_req', { player_id })).err;
/**
 * Returns the whole reply, since the tests also look at the count and the player id; `give`
 * returns just the code.
 */
const take = (player: TestPlayer, player_id: string | number) =>
  player.ask('c2s_receive_friend_reward_req', { player_id });

test('a new player gets friend requests from simulated players, and can search for more friends', async () => {
  const player = await game().enter('abc123');
  const askers = player.last('s2c_be_added_friend')!.info;
  expect(askers).toHaveLength(3);
  const first = askers[0]!.player_id!;
  expect(await add(player, first)).toMatchObject({ err: 0, info: { player_id: first, name: askers[0]!.name } });
  // One of the three requests is accepted and one removed, so the sign-in at the end must still
  // show one.
  expect((await player.ask('c2s_be_added_remove_req', { player_id: askers[1]!.player_id })).code).toBe(0);

  await game().enter('nameless1');
  const found = await player.ask('c2s_recommend_friend_req');
  // Counting only entries with a name makes the test fail if a nameless player takes one of the
  // twenty places.
  expect(found.info.filter(({ name }) => name)).toHaveLength(20);
  expect(found.info.map(({ player_id }) => player_id)).not.toContain(first);
  // This second search follows at once, within the cooldown.
  expect((await player.ask('c2s_recommend_friend_req')).code).toBe(MSG_ERROR_CODE.eEC_Friend_RecommendTooSoon);

  const again = game().connect('abc123');
  await again.signIn();
  expect(again.last('s2c_syn_normal_friends_info')?.player_id).toEqual([first]);
  expect(again.last('s2c_be_added_friend')?.info).toHaveLength(1);
});

test('friends are added and removed, and invalid requests get their codes', async () => {
  const [one, other] = [await game().enter('abc123'), await game().enter('abc124')];
  const asked = other.next('s2c_be_added_friend');
  expect((await add(one, idOf(other))).err).toBe(0);
  expect((await asked).info).toMatchObject([{ player_id: idOf(one) }]);
  // The elements are awaited from left to right, so the codes come in the order friend already,
  // oneself, unknown id.
  const codes = [await add(one, idOf(other)), await add(one, idOf(one)), await add(one, 5)].map(({ err }) => err);
  expect(codes).toEqual([
    MSG_ERROR_CODE.eEC_Friend_FriendAlreadyExist,
    MSG_ERROR_CODE.eEC_Friend_CannotAddSelf,
    MSG_ERROR_CODE.eEC_Friend_GetPlayerInfoError,
  ]);
  const relation = async () => (await one.ask('c2s_player_details_req', { player_id: idOf(other) })).friend_type;
  expect(await relation()).toBe(1);
  const end = async () => (await one.ask('c2s_del_friend_req', { player_id: idOf(other) })).err;
  // The order matters here as well: the first removal succeeds, the second finds no friend, and
  // the relation is then 0, a stranger.
  expect([await end(), await end(), await relation()]).toEqual([0, MSG_ERROR_CODE.eEC_Friend_NotMyFriend, 0]);

  // The list is empty again after the removal, so fifty additions fill it exactly and the next one
  // meets the cap.
  for (const id of simulatedPlayers.slice(0, 50)) expect((await add(one, id)).err).toBe(0);
  expect((await add(one, idOf(other))).err).toBe(MSG_ERROR_CODE.eEC_Friend_OutofFriendMax);
});

test('friends send each other vitality once a day, and a gift expires after a day', async () => {
  const [one, other] = [await game().enter('abc123'), await game().enter('abc124')];
  expect(await give(one, idOf(other))).toBe(MSG_ERROR_CODE.eEC_Friend_NotMyFriend);
  // The friendship is one-sided. `other` never adds `one` but can still take the gift, because
  // taking checks only that a gift is waiting.
  await add(one, idOf(other));
  const arrived = other.next('s2c_syn_receive_reward_info');
  expect([await give(one, idOf(other)), await give(one, idOf(other))]).toEqual([
    0,
    MSG_ERROR_CODE.eEC_Friend_RewardSendedToday,
  ]);
  expect((await arrived).rewards).toMatchObject([{ player_id: idOf(one) }]);
  expect(await take(other, idOf(one))).toMatchObject({ err: 0, receive_count: 1 });
  expect(other.last('s2c_update_player_attribute_notify')).toMatchObject({ type: SystemID.VITALITY, value: 305 });
  // A taken gift is deleted, so the second attempt finds none. The refusal still names the sender.
  expect(await take(other, idOf(one))).toMatchObject({
    err: MSG_ERROR_CODE.eEC_Friend_GetRewardError,
    player_id: idOf(one),
  });

  // A new day clears the record of sent gifts, so `one` may give again.
  await game().dev.setTime(startOfDay(Date.now(), 1));
  expect(await give(one, idOf(other))).toBe(0);
  // The extra minute covers the time that passes between setting the clock and sending the gift,
  // so the gift is surely a full day old. It is still in the list, because expired gifts are
  // dropped at sign-in or when another arrives, and so the age check refuses it.
  await game().dev.setTime(startOfDay(Date.now(), 1) + DAY + MINUTE);
  expect((await take(other, idOf(one))).err).toBe(MSG_ERROR_CODE.eEC_Friend_RewardOutofTime);
});

test('simulated players return a gift, and ten gifts may be taken a day', async () => {
  const player = await game().enter('abc123');
  const codes: unknown[] = [];
  // Each simulated player answers the gift at once, so there is one to take in the same round. The
  // eleventh `take` finds ten already taken and is refused.
  for (const id of simulatedPlayers.slice(0, 11)) {
    await add(player, id);
    await give(player, id);
    codes.push((await take(player, id)).err);
  }
  expect(codes).toEqual([...Array(10).fill(0), MSG_ERROR_CODE.eEC_Friend_OutofRewardMax]);
});

test('strangers cannot grow the lists of requests, gifts and guests without end', async () => {
  const victim = await game().enter('abc123');
  const pester = async (account: string) => {
    const stranger = game().connect(account);
    await stranger.register();
    // The login is sent by hand to include `inviter_id`, so the test must itself wait for the
    // sign-in to complete.
    const signedIn = stranger.next('s2c_player_login_complete_notify');
    const credentials = { account_name: account, password: account, server_id: 1 };
    stranger.send('c2l_player_login_request', { ...credentials, inviter_id: idOf(victim) });
    await signedIn;
    // Adding a friend requires a minimum level, which a fresh account may not have.
    await game().dev.give(account, [{ id: SystemID.LEVEL, amount: 10 }]);
    // Adding comes before giving, because a gift is refused unless the receiver is on the sender's
    // side a friend.
    await add(stranger, idOf(victim));
    await give(stranger, idOf(victim));
  };
  // The 110 strangers exceed all three caps: 50 requests, 100 gifts and 50 guests. They run
  // concurrently, so only the lengths are checked and not who was kept.
  await Promise.all(Array.from({ length: 110 }, (_, index) => pester(`stranger${index}`)));
  const again = game().connect('abc123');
  await again.signIn();
  expect(again.last('s2c_be_added_friend')?.info).toHaveLength(50);
  expect(again.last('s2c_syn_receive_reward_info')?.rewards).toHaveLength(100);
  expect((await again.ask('c2s_invited_player_and_gift_status_request')).data).toHaveLength(50);
});

test('an inviter and the invited player are platform friends, who trade gifts and cannot be deleted', async () => {
  const host = await game().enter('abc123');
  const guest = game().connect('abc124');
  await guest.register();
  const told = [host.next('s2c_platform_friend_add_notify'), guest.next('s2c_platform_friend_add_notify')];
  const login = { account_name: 'abc124', password: md5('abc124'), server_id: 1, inviter_id: idOf(host) };
  guest.send('c2l_player_login_request', login);
  const friends = (await Promise.all(told)).map(({ friend_info }) => friend_info?.player_id);
  // Each side hears of the other, so the host receives the guest's id and the guest the host's.
  expect(friends).toEqual([idOf(guest), idOf(host)]);

  expect(await give(guest, idOf(host))).toBe(0);
  const player_id = idOf(guest);
  // The guest is a friend but not in the list of game friends, which gives a different code from
  // that for a stranger.
  expect((await host.ask('c2s_del_friend_req', { player_id })).err).toBe(MSG_ERROR_CODE.eEC_Friend_FriendTypeError);
  // The relation is a set of bits: 2 is a platform friend alone, and 1 a game friend.
  expect((await host.ask('c2s_player_details_req', { player_id })).friend_type).toBe(2);
  const again = game().connect('abc123');
  await again.signIn();
  expect(again.last('s2c_platform_friend_add_notify')?.friend_info?.player_id).toBe(player_id);
  expect(again.last('s2c_syn_normal_friends_info')?.player_id).toEqual([]);
  // The gift sent while the host was online is still waiting, since nobody took it.
  expect(again.last('s2c_syn_receive_reward_info')?.rewards).toMatchObject([{ player_id, friend_type: 2 }]);
});

test('a duel costs its price and tells the target who won; a refused one costs nothing', async () => {
  const [one, other] = [game().connect('abc123'), game().connect('abc124')];
  await game().dev.createPlayer('abc123', { lv: 60 });
  // One weak hero without gear against level 60 makes the winner of both duels predictable.
  await game().dev.createPlayer('abc124', { lv: 5, heroes: 1, gear: false });
  for (const player of [one, other]) await player.signIn();
  const { gold } = one.last('s2c_player_attribute_notify')!;
  const duel = async (from: TestPlayer, player_id: string | number) =>
    (await from.ask('c2s_challenge_player_request', { player_id })).err_code;

  await other.ask('c2s_set_allow_pvp_request', { allow_pvp: 0 });
  // Oneself and an unknown id share the code 1500, while a player who does not allow duels gives
  // 1501.
  const refusals = [await duel(one, idOf(one)), await duel(one, 1), await duel(one, idOf(other))];
  expect(refusals).toEqual([1500, 1500, 1501]);
  await other.ask('c2s_set_allow_pvp_request', { allow_pvp: 1 });
  const told = [other.next('s2c_new_message_notify'), one.next('s2c_new_message_notify')];
  expect(await duel(one, idOf(other))).toBe(0);
  expect(one.last('s2c_battle_notify')?.is_win).toBe(true);
  // `gold` was read at sign-in, before the three refusals, so a difference of exactly 1000 also
  // proves that they cost nothing.
  expect(one.last('s2c_update_player_attribute_notify')).toMatchObject({ type: SystemID.GOLD, value: gold! - 1000 });
  expect(await duel(other, idOf(one))).toBe(0);
  // The notices go to the targets: `other` is told of losing to `one` with 2006, and `one` of
  // beating `other` with 2005.
  expect(await Promise.all(told)).toMatchObject([
    { data: { prefab_id: 2006, source_id: idOf(one) } },
    { data: { prefab_id: 2005, source_id: idOf(other) } },
  ]);
});
