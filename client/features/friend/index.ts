// Friends and enemies, any player's card with its duel, and visits to other homes.
import { FriendType } from '../../../common/enums/friend.ts';
import type { friend_info } from '../../../common/messages.ts';
import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { isSelf } from '../../model/player.ts';
import { itemOf } from '../../model/rewards.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { FriendDetailView, FriendDetailViewMediator } from './FriendDetailView.ts';
import { FriendProxy } from './FriendProxy.ts';
import { FriendView, FriendViewMediator } from './FriendView.ts';
import { VisitProxy } from './VisitProxy.ts';
import { VisitView, VisitViewMediator } from './VisitView.ts';

/**
 * A message may leave the id out, which then counts as 0.
 */
const playerOf = (id: PlayerId = 0) => GameData.FriendProxy.getOrCreatePlayer(id);

/** The refusals after which a gift can never be taken. After any other it stays claimable. */
const GIFT_IS_GONE: readonly unknown[] = [
  MSG_ERROR_CODE.eEC_Friend_GetRewardError,
  MSG_ERROR_CODE.eEC_Friend_RewardOutofTime,
];

/** Fills a player's record, and returns the id. */
function storeProfile(data: friend_info): PlayerId {
  const player = playerOf(data.player_id);
  player.initFriendData(data);
  return player.id;
}

/**
 * Registers the screens and proxies, and handles the server's messages under their own names. The
 * commands write into the shared player records and the proxies' lists, from which the screens
 * read. Fields that a message may omit get defaults when they are unpacked.
 */
export const friend: Feature = {
  screens: [
    { view: FriendView, mediator: FriendViewMediator },
    {
      view: FriendDetailView,
      mediator: FriendDetailViewMediator,
      sound: true,
      resources: [ResManifest.qualityLightAtlas],
    },
    { view: VisitView, mediator: VisitViewMediator, layer: 'adventureLayer', effect: 'slideTop', loading: 'none' },
  ],
  proxies: [FriendProxy, VisitProxy],
  commands: {
    // Only ids arrive here. The profiles follow in `s2c_normal_friends_info_ret`.
    s2c_syn_normal_friends_info({ player_id }) {
      for (const id of player_id) GameData.FriendProxy.addFriend(id, FriendType.Game);
    },
    s2c_platform_friend_add_notify({ friend_info }) {
      // The argument is evaluated first, so the record is filled before the id joins the list.
      if (friend_info) GameData.FriendProxy.addFriend(storeProfile(friend_info), FriendType.Platform);
    },
    // Settles an add that `requestAddFriend` has already shown. Success fills in the profile. If
    // the server says that the two are friends already, the add simply stands, and any other
    // refusal takes it back.
    s2c_add_friend_ret({ result, info }) {
      // Without an id there is nobody to add or to take back.
      if (!info?.player_id) return;
      if (result === MSG_ERROR_CODE.eEC_Sucess) {
        UIManager.showToast('成功添加好友');
        GameData.FriendProxy.addFriend(storeProfile(info), FriendType.Game);
      } else if (result !== MSG_ERROR_CODE.eEC_Friend_FriendAlreadyExist) {
        // Undo the optimistic add that `requestAddFriend` made.
        GameData.FriendProxy.delFriend(info.player_id);
      }
    },
    s2c_del_friend_ret({ result, player_id = 0 }) {
      // A refused removal needs no undoing here, since the friend leaves the list only on success.
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
      UIManager.showToast('成功删除好友');
      GameData.FriendProxy.delFriend(player_id);
    },
    s2c_enemy_list_notify({ player_id }) {
      // The list has no times, unlike the single notification below, which passes `add_time`.
      for (const id of player_id) GameData.FriendProxy.addEnemy(id);
    },
    s2c_enemy_add_notify({ enemy }) {
      if (enemy) GameData.FriendProxy.addEnemy(storeProfile(enemy), enemy.add_time);
    },
    // This answer and the next fill records only. Who is a friend or an enemy is decided by the
    // other messages.
    s2c_normal_friends_info_ret: ({ info }) => info.forEach(storeProfile),
    s2c_enemy_info_ret: ({ info }) => info.forEach(storeProfile),
    s2c_player_details_ret(details) {
      if (details.result === MSG_ERROR_CODE.eEC_Sucess) playerOf(details.player_id).initDetailData(details);
    },
    s2c_recommend_friend_ret({ info }) {
      // The records are filled before the list is replaced, because `recommendedPlayers` sorts by
      // the levels in them.
      for (const data of info) playerOf(data.player_id).initBasicData(data);
      GameData.FriendProxy.recommendFriends = info.map(({ player_id = 0 }) => player_id);
    },
    s2c_be_added_remove_ret({ result, player_id = 0 }) {
      // The request leaves the list of open ones only when the server confirms it.
      if (result === MSG_ERROR_CODE.eEC_Sucess) GameData.FriendProxy.resolveAddedAsFriendMsg(player_id);
    },
    s2c_be_added_friend({ info }) {
      const { selfAddedFriends } = GameData.FriendProxy;
      for (const data of info) {
        const { id } = playerOf(data.player_id);
        playerOf(id).initBasicData(data);
        // The same request may arrive again, for instance after a reconnect, and must not be
        // listed twice. Ids can be numbers or strings, so `samePlayer` compares them.
        if (!selfAddedFriends.some(each => samePlayer(each, id))) selfAddedFriends.push(id);
      }
      GameData.ReminderProxy.changeValue('AddedFriend');
    },

    s2c_syn_send_reward_info({ rewards }) {
      const { sendReward } = GameData.FriendProxy;
      // The message holds the whole state, so old entries go first. A player who is missing from
      // it counts as not having been sent a gift.
      sendReward.clear();
      for (const { player_id = 0, send_time = 0 } of rewards) sendReward.set(player_id, send_time);
    },
    s2c_send_friend_reward_ret({ result, player_id = 0 }) {
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
      // `canSendGift` works from this time: it stays false for the rest of the day and turns true
      // on the next.
      GameData.FriendProxy.sendReward.set(player_id, GameData.getNowTime());
      UIManager.showToast('赠送成功');
    },
    s2c_syn_receive_reward_info({ receive_count = 0, rewards }) {
      const { FriendProxy } = GameData;
      FriendProxy.receiveReward.clear();
      // The server lists the gifts still to be taken, so each row starts as not received. Rows
      // marked as taken before this message disappear.
      for (const { player_id: id = 0 } of rewards) FriendProxy.receiveReward.set(id, { id, hasReceive: false });
      FriendProxy.receiveNum = receive_count;
      GameData.ReminderProxy.changeValue('FRIEND_RECV_REWARD');
    },
    // A taken gift keeps its row and is only marked. A gift that is gone loses its row, unless it
    // was marked before: after a double tap the second answer is a refusal, and it must not remove
    // what the first one marked.
    s2c_receive_friend_reward_ret({ result, receive_count = 0, player_id = 0 }) {
      const { FriendProxy, ItemProxy, tables } = GameData;
      const gift = FriendProxy.receiveReward.get(player_id);
      if (result === MSG_ERROR_CODE.eEC_Sucess) {
        if (gift) gift.hasReceive = true;
        FriendProxy.receiveNum = receive_count;
        ItemProxy.push(tables.friend.rewardItem, undefined, 'ReceiveFriendRewardResponseCommand');
      } else if (GIFT_IS_GONE.includes(result) && !gift?.hasReceive) FriendProxy.receiveReward.remove(player_id);
      // Both a marked and a removed row change the number of claimable gifts, so the reminder is
      // refreshed after either.
      GameData.ReminderProxy.changeValue('FRIEND_RECV_REWARD');
    },

    s2c_get_player_home_data_response({ result, player_id = 0, welfare_item }) {
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
      // The record is stored before `initHomeData` runs, so it is in place for whatever that call
      // sets off.
      GameData.VisitProxy.setRewardRecord(player_id, welfare_item);
      playerOf(player_id).initHomeData();
    },
    s2c_welfare_item_data_notify({ help_welfare_item_times = 0, last_help_welfare_item_time = 0, welfare_item }) {
      const { VisitProxy, UserProxy } = GameData;
      VisitProxy.helpTimes = help_welfare_item_times;
      VisitProxy.lastHelpTime = last_help_welfare_item_time;
      // This message concerns the player's own home, so the record goes under the player's own id.
      VisitProxy.setRewardRecord(UserProxy.userInfo.id, welfare_item);
    },
    s2c_get_welfare_item_response({ result, player_id = 0, item_pos = 0, reward }) {
      const isTaken = result === MSG_ERROR_CODE.eEC_Sucess;
      // In both cases the item is no longer there to collect, so its place is cleared. Other
      // refusals leave it standing.
      if (isTaken || result === MSG_ERROR_CODE.eEC_WelfareItem_HasBeenCollected) {
        GameData.VisitProxy.collected(player_id, item_pos);
      }
      // Collecting in another player's home counts as help. A refusal in the player's own home
      // does not touch this.
      if (!isTaken && !isSelf(player_id)) GameData.VisitProxy.helpRefused();
      // An open home shows the reward itself, after the balloon has burst.
      if (!GameData.facade.hasMediator('HomeViewMediator')) GameData.ItemProxy.push(reward.map(itemOf));
    },
    s2c_welfare_item_be_collected_notify({ item_pos = 0 }) {
      // The message names no home, because it is about an item in the player's own.
      GameData.VisitProxy.collected(GameData.UserProxy.userInfo.id, item_pos);
    },
    // Any change of scene ends a visit. Its controls may still be loading, so their mediator cannot see to this.
    PrimarySystemViewChanged() {
      // A change of scene that leaves `isVisiting` true keeps the controls open.
      if (!GameData.VisitProxy.isVisiting) UIManager.shutdown('VisitView');
    },
    SocketReset() {
      // Answers due on the old connection will not arrive any more, so no record may go on waiting
      // for one.
      for (const player of GameData.FriendProxy.playerInfoDic.values) player.stopWaiting();
    },
  },
};
