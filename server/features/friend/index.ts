// Friends: who they are, who would like to be one, and the vitality that they send each other.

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

const circles = playerRecord('friends', () => ({
  friends: [] as string[],
  /** Who would like to be a friend. */
  askers: [] as string[],
  /** What friends have sent, and when: one from each waits to be taken. */
  gifts: new Map<string, number>(),
  lastSearch: 0,
}));

const giftsOfDay = dailyRecord('gifts', () => ({ sent: new Map<string, number>(), taken: 0 }));

/** A gift goes bad when it isn't taken. */
const GIFT_LIFE = DAY;
/** Neighbours who come to say hello to somebody new. */
const NEIGHBOURS = 3;
/** A search may come a little early: the player's watch starts with the last one's answer on its way. */
const SEARCH_GRACE = SECOND;

/** Strangers can send friend requests, so only the newest are kept. */
const MAX_REQUESTS = 50;
/** Strangers can send gifts too. Beyond this many, more than a day lets anybody take, further ones are dropped. */
const MAX_WAITING_GIFTS = 100;

export const isFriend = (player: Player, other: string): boolean => circles(player).friends.includes(other);

const giftData = (gifts: ReadonlyMap<string, number>) =>
  Array.from(gifts, ([player_id, send_time]) => ({ player_id, send_time, friend_type: FriendType.Game }));

function tellGifts(player: Player): void {
  const rewards = giftData(circles(player).gifts);
  player.send('s2c_syn_receive_reward_info', { receive_count: giftsOfDay(player).taken, rewards });
}

function tellAskers(player: Player, askers: readonly string[]): void {
  const info = askers.map(id => baseInfo(player.transaction, profileOf(player.transaction, id)!));
  player.send('s2c_be_added_friend', { info });
}

function sendGift(from: Player, to: Player): void {
  giftsOfDay(from).sent.set(to.id, from.transaction.now);
  const gifts = waitingGifts(to);
  if (gifts.size >= MAX_WAITING_GIFTS && !gifts.has(from.id)) return;
  gifts.set(from.id, from.transaction.now);
  tellGifts(to);
}

/** The gifts that a player can still take. Expired ones are dropped. */
function waitingGifts(player: Player): Map<string, number> {
  const { gifts } = circles(player);
  for (const [id, time] of gifts) if (player.transaction.now - time >= GIFT_LIFE) gifts.delete(id);
  return gifts;
}

const find = ({ transaction }: Player, id: PlayerId) =>
  transaction.player(id) ?? refuse(MSG_ERROR_CODE.eEC_Friend_GetPlayerInfoError);

export const friend: Feature = {
  signIn(player) {
    const { transaction, record } = player;
    const circle = circles(player);
    if (record.loginTime === 0) circle.askers = transaction.game.dice.several(simulatedPlayers, NEIGHBOURS);
    waitingGifts(player);
    player.send('s2c_syn_normal_friends_info', { player_id: circle.friends });
    player.send('s2c_syn_send_reward_info', { rewards: giftData(giftsOfDay(player).sent) });
    tellGifts(player);
    tellAskers(player, circle.askers);
  },

  requests: {
    c2s_add_friend_req(player, { player_id = 0 }) {
      // The client has listed the player as a friend already, and must learn whom to take out again.
      player.onRefusal({ reply: { info: { player_id } } });
      const { tables, transaction, id } = player;
      const circle = circles(player);
      const other = find(player, player_id);
      if (other.id === id) refuse(MSG_ERROR_CODE.eEC_Friend_CannotAddSelf);
      if (circle.friends.includes(other.id)) refuse(MSG_ERROR_CODE.eEC_Friend_FriendAlreadyExist);
      if (player.lv < tables.friend.openLv) refuse(MSG_ERROR_CODE.eEC_Friend_LessThanOpenlv);
      if (circle.friends.length >= maxFriends(tables, vipOf(player))) refuse(MSG_ERROR_CODE.eEC_Friend_OutofFriendMax);
      circle.friends.push(other.id);
      circle.askers = circle.askers.filter(asker => asker !== other.id);

      const theirs = circles(other);
      if (!theirs.friends.includes(id) && !theirs.askers.includes(id) && !simulatedPlayers.includes(other.id)) {
        theirs.askers = [...theirs.askers, id].slice(-MAX_REQUESTS);
        tellAskers(other, [id]);
      }
      return { info: { ...friendInfo(profileOf(transaction, other.id)!), add_time: transaction.now } };
    },

    c2s_del_friend_req(player, { player_id = 0 }) {
      const circle = circles(player);
      const id = playerKey(player_id);
      if (id === player.id) refuse(MSG_ERROR_CODE.eEC_Friend_CannotDeleteSelf);
      if (!circle.friends.includes(id)) refuse(MSG_ERROR_CODE.eEC_Friend_NotMyFriend);
      circle.friends = circle.friends.filter(friend => friend !== id);
      return { player_id };
    },

    c2s_be_added_remove_req(player, { player_id = 0 }) {
      const circle = circles(player);
      circle.askers = circle.askers.filter(asker => asker !== playerKey(player_id));
      return { player_id };
    },

    /** People first: whoever is here now, then the neighbours. */
    c2s_recommend_friend_req(player) {
      const { transaction, tables, id } = player;
      const circle = circles(player);
      const { addFriendCDTime, recommendNumber } = tables.friend;
      if (transaction.now - circle.lastSearch < addFriendCDTime - SEARCH_GRACE)
        refuse(MSG_ERROR_CODE.eEC_Friend_RecommendTooSoon);
      circle.lastSearch = transaction.now;
      const { dice, online } = transaction.game;
      const strangers = (ids: Iterable<string>) =>
        [...ids].filter(other => other !== id && !circle.friends.includes(other));
      const people = dice.several(strangers(online.keys()), recommendNumber);
      const neighbours = dice.several(strangers(simulatedPlayers), recommendNumber - people.length);
      return { info: [...people, ...neighbours].map(other => baseInfo(transaction, profileOf(transaction, other)!)) };
    },

    c2s_send_friend_reward_req(player, { player_id = 0 }) {
      const friend = find(player, player_id);
      if (!isFriend(player, friend.id)) refuse(MSG_ERROR_CODE.eEC_Friend_NotMyFriend);
      if (giftsOfDay(player).sent.has(friend.id)) refuse(MSG_ERROR_CODE.eEC_Friend_RewardSendedToday);
      sendGift(player, friend);
      countProgress(player, TaskType.SendVitality);
      // Neighbours are well brought up.
      if (simulatedPlayers.includes(friend.id)) sendGift(friend, player);
      return { player_id };
    },

    c2s_receive_friend_reward_req(player, { player_id = 0 }) {
      const { gifts } = circles(player);
      const today = giftsOfDay(player);
      const sent = gifts.get(playerKey(player_id)) ?? refuse(MSG_ERROR_CODE.eEC_Friend_GetRewardError);
      if (player.transaction.now - sent >= GIFT_LIFE) refuse(MSG_ERROR_CODE.eEC_Friend_RewardOutofTime);
      if (today.taken >= maxGifts(player.tables, vipOf(player))) refuse(MSG_ERROR_CODE.eEC_Friend_OutofRewardMax);
      player.give(player.tables.friend.rewardItem);
      gifts.delete(playerKey(player_id));
      today.taken++;
      return { receive_count: today.taken, player_id };
    },
  },
};
