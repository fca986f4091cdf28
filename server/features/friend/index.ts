// Friend lists, friend requests, and the vitality gifts that friends send each other.

import { FriendType } from '../../../common/enums/friend.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import { type PlayerId, playerKey } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { maxFriends, maxGifts } from '../../../common/rules/friend.ts';
import { DAY, SECOND } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { vipOf } from '../recharge/index.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { baseInfo, friendInfo, profileOf } from '../user/profiles.ts';
import { countProgress } from '../welfare/progress.ts';

const friendRecords = playerRecord(
  'friends',
  () => ({
    friends: [] as string[],
    /** The player's inviter and invited players. They do not count towards the cap, and cannot be deleted. */
    platformFriends: [] as string[],
    /** The player's name as the platform friends last heard it. An invited player has none until the role is created. */
    announcedName: '',
    /** The ids of the players whose friend requests are waiting. */
    askers: [] as string[],
    /** The gifts waiting to be taken: the time of sending by sender id, so one per sender. */
    gifts: new Map<string, number>(),
    lastSearch: 0,
  }),
  ['lastSearch'],
);

const giftsOfDay = dailyRecord('gifts', () => ({ sent: new Map<string, number>(), taken: 0 }));

/** A gift expires if it is not taken within this time. */
const GIFT_LIFE_MS = DAY;
/** How many simulated players send a friend request to a new player. */
const WELCOME_REQUESTS = 3;
/** A search for friends may come this much before its cooldown ends, to allow for network delay. */
const SEARCH_GRACE_MS = SECOND;

/** Strangers can send friend requests, so only the newest are kept. */
const MAX_REQUESTS = 50;
/** Strangers can send gifts too. Beyond this many, more than a day lets anybody take, further ones are dropped. */
const MAX_WAITING_GIFTS = 100;

/** The `FriendType` bits of what the other is to this player; 0 for a stranger. */
export function friendTypeOf(player: Player, other: string): number {
  const { friends, platformFriends } = friendRecords.read(player);
  return (friends.includes(other) ? FriendType.Game : 0) | (platformFriends.includes(other) ? FriendType.Platform : 0);
}

export const isFriend = (player: Player, other: string): boolean => friendTypeOf(player, other) !== 0;
export const waitingRequests = (player: Player): readonly string[] => friendRecords.read(player).askers;
/** Whether `from` has sent `to` today's gift. */
export const hasSentGift = (from: Player, to: Player): boolean => giftsOfDay(from).sent.has(to.id);

const giftData = (player: Player, gifts: ReadonlyMap<string, number>) =>
  Array.from(gifts, ([id, send_time]) => ({ player_id: id, send_time, friend_type: friendTypeOf(player, id) }));

function sendGiftList(player: Player): void {
  const rewards = giftData(player, friendRecords(player).gifts);
  player.send('s2c_syn_receive_reward_info', { receive_count: giftsOfDay(player).taken, rewards });
}

function sendPlatformFriend(player: Player, friendId: string): void {
  player.send('s2c_platform_friend_add_notify', { friend_info: friendInfo(profileOf(player.transaction, friendId)!) });
}

/** Makes an inviter and the invited player each other's platform friends. The guest is told by the sign-in. */
export function linkPlatformFriends(host: Player, guest: Player): void {
  friendRecords(host).platformFriends.push(guest.id);
  friendRecords(guest).platformFriends.push(host.id);
  sendPlatformFriend(host, guest.id);
}

export function askForFriendship(asker: Player, other: Player): void {
  const theirs = friendRecords(other);
  if (isFriend(other, asker.id) || theirs.askers.includes(asker.id)) return;
  theirs.askers = [...theirs.askers, asker.id].slice(-MAX_REQUESTS);
  sendRequests(other, [asker.id]);
}

function sendRequests(player: Player, askers: readonly string[]): void {
  const info = askers.map(id => baseInfo(player.transaction, profileOf(player.transaction, id)!));
  player.send('s2c_be_added_friend', { info });
}

export function sendGift(from: Player, to: Player): void {
  giftsOfDay(from).sent.set(to.id, from.transaction.now);
  const gifts = waitingGifts(to);
  if (gifts.size >= MAX_WAITING_GIFTS && !gifts.has(from.id)) return;
  gifts.set(from.id, from.transaction.now);
  sendGiftList(to);
}

/** The gifts that a player can still take. Expired ones are dropped. */
function waitingGifts(player: Player): Map<string, number> {
  const { gifts } = friendRecords(player);
  for (const [id, time] of gifts) if (player.transaction.now - time >= GIFT_LIFE_MS) gifts.delete(id);
  return gifts;
}

const find = ({ transaction }: Player, id: PlayerId) =>
  transaction.player(id) ?? refuse(MSG_ERROR_CODE.eEC_Friend_GetPlayerInfoError);

export const friend: Feature = {
  signIn(player) {
    const { transaction, record } = player;
    const lists = friendRecords(player);
    if (record.loginTime === 0) lists.askers = transaction.game.dice.several(simulatedPlayers, WELCOME_REQUESTS);
    waitingGifts(player);
    player.send('s2c_syn_normal_friends_info', { player_id: lists.friends });
    for (const id of lists.platformFriends) sendPlatformFriend(player, id);
    player.send('s2c_syn_send_reward_info', { rewards: giftData(player, giftsOfDay(player).sent) });
    sendGiftList(player);
    sendRequests(player, lists.askers);
  },

  settle(player) {
    const { platformFriends, announcedName } = friendRecords.read(player);
    const { name } = player.record.user;
    if (!platformFriends.length || name === announcedName) return;
    friendRecords(player).announcedName = name;
    const friend_info = friendInfo(profileOf(player.transaction, player.id)!);
    for (const id of platformFriends) player.transaction.send(id, 's2c_platform_friend_add_notify', { friend_info });
  },

  requests: {
    c2s_add_friend_req(player, { player_id = 0 }) {
      // The client has listed the player as a friend already, and must learn whom to take out again.
      player.onRefusal({ reply: { info: { player_id } } });
      const { tables, transaction, id } = player;
      const lists = friendRecords(player);
      const other = find(player, player_id);
      if (other.id === id) refuse(MSG_ERROR_CODE.eEC_Friend_CannotAddSelf);
      if (lists.friends.includes(other.id)) refuse(MSG_ERROR_CODE.eEC_Friend_FriendAlreadyExist);
      if (player.lv < tables.friend.openLv) refuse(MSG_ERROR_CODE.eEC_Friend_LessThanOpenlv);
      if (lists.friends.length >= maxFriends(tables, vipOf(player))) refuse(MSG_ERROR_CODE.eEC_Friend_OutofFriendMax);
      lists.friends.push(other.id);
      lists.askers = lists.askers.filter(asker => asker !== other.id);
      if (!simulatedPlayers.includes(other.id)) askForFriendship(player, other);
      return { info: { ...friendInfo(profileOf(transaction, other.id)!), add_time: transaction.now } };
    },

    c2s_del_friend_req(player, { player_id = 0 }) {
      const lists = friendRecords(player);
      const id = playerKey(player_id);
      if (id === player.id) refuse(MSG_ERROR_CODE.eEC_Friend_CannotDeleteSelf);
      if (!isFriend(player, id)) refuse(MSG_ERROR_CODE.eEC_Friend_NotMyFriend);
      if (!lists.friends.includes(id)) refuse(MSG_ERROR_CODE.eEC_Friend_FriendTypeError);
      lists.friends = lists.friends.filter(friend => friend !== id);
      return { player_id };
    },

    c2s_be_added_remove_req(player, { player_id = 0 }) {
      const lists = friendRecords(player);
      lists.askers = lists.askers.filter(asker => asker !== playerKey(player_id));
      return { player_id };
    },

    /** Recommends humans who are online first, and fills the list with simulated players. */
    c2s_recommend_friend_req(player) {
      const { transaction, tables, id } = player;
      const lists = friendRecords(player);
      const { addFriendCDTime, recommendNumber } = tables.friend;
      if (transaction.now - lists.lastSearch < addFriendCDTime - SEARCH_GRACE_MS)
        refuse(MSG_ERROR_CODE.eEC_Friend_RecommendTooSoon);
      lists.lastSearch = transaction.now;
      const { dice, online } = transaction.game;
      const strangers = (ids: Iterable<string>) => [...ids].filter(other => other !== id && !isFriend(player, other));
      // A newcomer who is still watching the story has no name to show.
      const named = strangers(online.keys()).filter(other => profileOf(transaction, other)!.name);
      const humans = dice.several(named, recommendNumber);
      const simulated = dice.several(strangers(simulatedPlayers), recommendNumber - humans.length);
      return { info: [...humans, ...simulated].map(other => baseInfo(transaction, profileOf(transaction, other)!)) };
    },

    c2s_send_friend_reward_req(player, { player_id = 0 }) {
      const friend = find(player, player_id);
      if (!isFriend(player, friend.id)) refuse(MSG_ERROR_CODE.eEC_Friend_NotMyFriend);
      if (hasSentGift(player, friend)) refuse(MSG_ERROR_CODE.eEC_Friend_RewardSendedToday);
      sendGift(player, friend);
      countProgress(player, TaskType.SendVitality);
      // A simulated player returns a gift at once, unless it has already sent one today.
      if (simulatedPlayers.includes(friend.id) && !hasSentGift(friend, player)) sendGift(friend, player);
      return { player_id };
    },

    c2s_receive_friend_reward_req(player, { player_id = 0 }) {
      player.onRefusal({ reply: { player_id } });
      const { gifts } = friendRecords(player);
      const today = giftsOfDay(player);
      const sent = gifts.get(playerKey(player_id)) ?? refuse(MSG_ERROR_CODE.eEC_Friend_GetRewardError);
      if (player.transaction.now - sent >= GIFT_LIFE_MS) refuse(MSG_ERROR_CODE.eEC_Friend_RewardOutofTime);
      if (today.taken >= maxGifts(player.tables, vipOf(player))) refuse(MSG_ERROR_CODE.eEC_Friend_OutofRewardMax);
      player.give(player.tables.friend.rewardItem);
      gifts.delete(playerKey(player_id));
      today.taken++;
      return { receive_count: today.taken, player_id };
    },
  },
};

export const platformFriendIds = (player: Player): readonly string[] => friendRecords.read(player).platformFriends;

/** Game and platform friends, each once. */
export const friendIds = (player: Player): string[] => [
  ...new Set([...friendRecords.read(player).friends, ...platformFriendIds(player)]),
];
