/*
 * Runs the friend feature against a test server: adding and refusing friends, daily gifts, the
 * order of the recommendations, and the limits on friends and enemies. The tests share one server,
 * one signed-in player and the global `GameData`, and they must run in the order written, because
 * later ones start from the friend that the first one adds. An add changes the client's list
 * before the server answers, so several tests look once before `settled` and once after it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FriendType } from '../../../common/enums/friend.ts';
import { createPlayerId } from '../../../common/player-id.ts';
import { startOfDay } from '../../../common/time.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { recommendedPlayers } from './friend-lists.ts';

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn('friendly1', { register: true });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

/**
 * Starts a reconnect and resolves once the player has been signed in again and the traffic has
 * settled. `readyForReconnect` runs before the first `await`, so a caller that does not await the
 * promise already acts on a broken line.
 */
async function reconnect(): Promise<void> {
  SocketManager.readyForReconnect(true);
  await next('s2c_player_login_complete_notify');
  await settled();
}

test('an added friend counts at once, settles his request, and gets one gift a day', async () => {
  const { FriendProxy } = GameData;
  const id = FriendProxy.selfAddedFriends[0]!;
  // The second call returns false because the first has already put the id into the list. Its
  // toast therefore comes before the server's success toast in the list below.
  expect([FriendProxy.requestAddFriend(id), FriendProxy.requestAddFriend(id)]).toEqual([true, false]);
  await settled();
  expect(FriendProxy.selfAddedFriends).not.toContain(id);
  expect(FriendProxy.canSendGift(id)).toBe(true);
  FriendProxy.requestSendGift(id);
  await settled();
  expect(seen.toasts).toEqual(['已经是您的好友啦~', '成功添加好友', '赠送成功']);
  expect(FriendProxy.canSendGift(id)).toBe(false);

  // With the client's record emptied, only the list that the server sends after the reconnect can
  // make `canSendGift` false again.
  FriendProxy.sendReward.clear();
  await reconnect();
  expect([FriendProxy.friends, FriendProxy.canSendGift(id)]).toEqual([[id], false]);
  // Moving the clock to the start of the next day frees the gift without any message from the
  // server.
  GameData.updateServerTime(startOfDay(GameData.getNowTime(), 1));
  expect(FriendProxy.canSendGift(id)).toBe(true);
});

test("a friend's hero count is requested although another feature has filled in the basic data", async () => {
  const { FriendProxy } = GameData;
  const friend = FriendProxy.getOrCreatePlayer(FriendProxy.friends[0]!);
  // The hero count is removed while name, level and power are filled in, so a check for those
  // alone would find nothing to request.
  friend.heroAmount = undefined;
  friend.initBasicData({ name: friend.name, lev: friend.lv, combat: friend.battleValue });
  FriendProxy.addFriend(friend.id, FriendType.Game);
  await next('s2c_normal_friends_info_ret');
  expect(friend.heroAmount).toBeGreaterThan(0);
});

test('a refused add is taken back, unless the server says that they are friends', async () => {
  const { FriendProxy, UserProxy } = GameData;
  // `pop` takes the friend off the client's list only. The server still counts the two as friends,
  // so it refuses the new add with the one code that leaves the add standing.
  const friend = FriendProxy.friends.pop()!;
  for (const id of [UserProxy.userInfo.id, 5, friend]) FriendProxy.requestAddFriend(id);
  // All three ids, the player's own among them, are in the list until the refusals arrive.
  expect(FriendProxy.friends).toHaveLength(3);
  await settled();
  expect(FriendProxy.friends).toEqual([friend]);
});

test('an add that is lost with the line, or cannot be sent, leaves no friend behind', async () => {
  const { FriendProxy } = GameData;
  FriendProxy.requestAddFriend(5);
  // Not awaited on purpose: the next line has to run while the line is down. The add of 5 was sent
  // before that and loses its answer, while the add of 6 cannot be sent and returns false at once.
  const back = reconnect();
  expect([FriendProxy.requestAddFriend(6), FriendProxy.isFriend(6)]).toEqual([false, false]);
  await back;
  expect(FriendProxy.isFriend(5)).toBe(false);
});

test('a gift refused at the cap stays claimable, one that is gone leaves the list, and a taken one is marked', async () => {
  const { FriendProxy, ReminderProxy, facade } = GameData;
  const [sender] = FriendProxy.receiveReward.keys as [string];
  // Plays a refusal into the client as if the server had sent it, so that each result code can be
  // tried at will.
  const refuse = (result: number, player_id: string | number) =>
    facade.sendNotification('s2c_receive_friend_reward_ret', { result, player_id });
  // Each number serves as the result code and as the sender's id, so each refusal meets a row of
  // its own. Both codes remove their row.
  for (const id of [906, 908]) {
    FriendProxy.receiveReward.set(id, { id, hasReceive: false });
    refuse(id, id);
  }
  // This code is not among those that end a gift, so the sender's row stays and the reminder still
  // counts 1.
  refuse(910, sender);
  expect([FriendProxy.receiveReward.keys, ReminderProxy.getFriendReceiveReward()]).toEqual([[sender], 1]);

  // The second tap is refused, and must not take the row of the taken gift away.
  FriendProxy.requestTakeGift(sender);
  FriendProxy.requestTakeGift(sender);
  await settled();
  // The first answer sets `hasReceive`, and the refusal of the second request removes only rows
  // that are not yet taken.
  expect(FriendProxy.receiveReward.values).toEqual([{ id: sender, hasReceive: true }]);
  expect([FriendProxy.receiveNum, ReminderProxy.getFriendReceiveReward()]).toEqual([1, 0]);
});

test("an arena guard's looks and formation are known without asking the server", () => {
  const { id, heroes } = [...GameData.tables.jjcmonster.robots.values()][0]!;
  const guard = GameData.FriendProxy.getOrCreatePlayer(id);
  expect([guard.isRobot, guard.hasBasicData(), guard.hasDetailData()]).toEqual([true, true, true]);
  const avatars = Array.from(
    GameData.tables.jjcmonster.robots.keys(),
    each => GameData.FriendProxy.getOrCreatePlayer(each).avatar,
  );
  // Guards must not all share one look, so their avatars are counted as a set.
  expect(new Set(avatars).size).toBeGreaterThan(5);
  expect(guard.battleHeroes.size).toBe(heroes.length);
});

test('recommended players are ordered by friendship, level, and their exact ids', () => {
  const { FriendProxy } = GameData;
  // As numbers, the first two ids would be equal.
  const [low, high, veteran] = [createPlayerId(9, 1), createPlayerId(9, 2), createPlayerId(1, 9999)];
  const friend = FriendProxy.friends[0]!;
  // Level 2 lifts the veteran above both newcomers. They tie on friendship and level, so the
  // larger id decides, and the friend comes last whatever his level.
  FriendProxy.getOrCreatePlayer(veteran).lv = 2;
  FriendProxy.recommendFriends = [friend, low, high, veteran];
  expect(recommendedPlayers()).toEqual([veteran, high, low, friend]);
});

test('only game friends count towards the cap', () => {
  const { FriendProxy } = GameData;
  // Fills the list to 49. The platform friend makes it 50 long but is not counted, so 201 still
  // fits as the fiftieth counted friend, and 202 is refused.
  for (let id = 101; FriendProxy.friends.length < 49; id++) FriendProxy.friends.push(id);
  FriendProxy.addFriend(200, FriendType.Platform);
  expect([FriendProxy.requestAddFriend(201), FriendProxy.requestAddFriend(202)]).toEqual([true, false]);
  expect(seen.toasts.at(-1)).toBe('您的好友已经很多啦~');
});

test('the twenty-first enemy replaces the oldest', () => {
  const { FriendProxy } = GameData;
  // Enemy 7 gets the time 0 and is thus the oldest, though he is neither the first nor the last
  // added. This shows that the time decides who is dropped, not the position.
  for (let id = 1; id <= 21; id++) FriendProxy.addEnemy(id, id === 7 ? 0 : 1000 + id);
  expect([FriendProxy.enemys.length, FriendProxy.isEnemy(7), FriendProxy.isEnemy(21)]).toEqual([20, false, true]);
});
