import { FriendType } from '../../../common/enums/friend.ts';
import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import { MAX_ENEMIES, maxFriends, maxGifts } from '../../../common/rules/friend.ts';
import { SECOND } from '../../../common/time.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { PlayerInfo } from '../../model/PlayerInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { type Opening, UIManager } from '../../ui/UIManager.ts';

function remove(ids: PlayerId[], id: PlayerId): void {
  const index = ids.findIndex(each => samePlayer(each, id));
  if (index >= 0) ids.splice(index, 1);
}

/** A gift that another player has sent. It stays listed after it was taken, until the server lists the gifts anew. */
export interface FriendRewardInfo {
  readonly id: PlayerId;
  hasReceive: boolean;
}

/** The cache of other players' records, and the player's lists of friends and enemies. */
export class FriendProxy extends FeatureProxy {
  static override readonly NAME = 'FriendProxy';
  readonly playerInfoDic = new Dictionary<PlayerInfo, PlayerId>();
  readonly friends: PlayerId[] = [];
  readonly enemys: PlayerId[] = [];
  /** The player whom the player card shows. */
  curDetailFriendID: PlayerId = 0;
  /** The player whose home is being visited. */
  curVisitFriendID: PlayerId = 0;
  /** The players whose friend requests are waiting for an answer. */
  readonly selfAddedFriends: PlayerId[] = [];
  /** The players of the latest recommendation, in the server's order. */
  recommendFriends: readonly PlayerId[] = [];
  /** When recommendations were last requested. */
  private latestUpdateTime = 0;
  /** The gifts received, by sender; `receiveNum` is how many gifts were taken today. */
  readonly receiveReward = new Dictionary<FriendRewardInfo, PlayerId>();
  receiveNum = 0;
  /** When the player last sent each friend a gift. */
  readonly sendReward = new Dictionary<number, PlayerId>();

  override onRegister(): void {
    for (const robot of GameData.tables.jjcmonster.robots.values()) this.getOrCreatePlayer(robot.id).initRobot(robot);
  }

  /** The server lists all friends, enemies and requests anew. An add that was lost with the line must not stay. */
  override signInBegins(): void {
    for (const id of this.friends) this.getOrCreatePlayer(id).type = 0;
    this.friends.length = this.enemys.length = this.selfAddedFriends.length = 0;
  }

  override newDay(): void {
    this.receiveNum = 0;
  }

  getOrCreatePlayer(id: PlayerId): PlayerInfo {
    const known = this.playerInfoDic.get(id);
    if (known) return known;
    const player = new PlayerInfo(id);
    this.playerInfoDic.set(id, player);
    return player;
  }

  getCurDetailPlayer(): PlayerInfo {
    return this.getOrCreatePlayer(this.curDetailFriendID);
  }

  getCurVisitPlayer(): PlayerInfo {
    return this.getOrCreatePlayer(this.curVisitFriendID);
  }

  /** Opens a player's card, which fetches its own data. */
  openCard(id: PlayerId, params?: Opening<'FriendDetailView'>[0]): void {
    this.curDetailFriendID = id;
    UIManager.startup('FriendDetailView', params);
  }

  isFriend(id: PlayerId): boolean {
    return this.friends.some(friend => samePlayer(friend, id));
  }

  isEnemy(id: PlayerId): boolean {
    return this.enemys.some(enemy => samePlayer(enemy, id));
  }

  /** Counts the friends of these `FriendType` bits. A friend of unknown type is a game friend. */
  getFriendNumber(mask: number): number {
    return this.friends.filter(id => (this.getOrCreatePlayer(id).type || FriendType.Game) & mask).length;
  }

  getFriendMaxAmount(): number {
    return maxFriends(GameData.tables, GameData.UserProxy.userInfo.getVip());
  }

  /** How many gifts the player may take in a day. */
  getReceiveMaxAmount(): number {
    return maxGifts(GameData.tables, GameData.UserProxy.userInfo.getVip());
  }

  /**
   * Returns whether the request was sent. The player counts as a friend at once, so that the next tap, or the next of
   * several adds, already meets the cap with this one counted.
   */
  requestAddFriend(id: PlayerId): boolean {
    const isFull = this.getFriendNumber(FriendType.Game) >= this.getFriendMaxAmount();
    if (isFull || this.isFriend(id)) {
      UIManager.showToast(isFull ? '您的好友已经很多啦~' : '已经是您的好友啦~');
      return false;
    }
    if (!SocketManager.sendMsg('c2s_add_friend_req', { player_id: id })) return false;
    this.friends.push(id);
    this.getOrCreatePlayer(id).type = FriendType.Game;
    return true;
  }

  /** Adds a friend that the server has named, with the `FriendType` bit of that friendship. */
  addFriend(id: PlayerId, type: number): void {
    const friend = this.getOrCreatePlayer(id);
    friend.type = (friend.type ?? 0) | type;
    this.resolveAddedAsFriendMsg(id);
    if (!this.isFriend(id)) this.friends.push(id);
    // A whole list of friends asks for its profiles one per frame, not all at once.
    const index = this.friends.findIndex(each => samePlayer(each, id));
    clock.afterFrames(index + 1, this, () => friend.loadFriendData());
    GameData.ReminderProxy.changeValue('FRIEND_LIST');
  }

  /** Ends a game friendship. A platform friend stays in the list. */
  delFriend(id: PlayerId): void {
    const friend = this.getOrCreatePlayer(id);
    friend.type = (friend.type ?? 0) & FriendType.Platform;
    if (!friend.type) remove(this.friends, id);
    GameData.ReminderProxy.changeValue('FRIEND_LIST');
  }

  requestDelFriend(id: PlayerId): void {
    SocketManager.sendMsg('c2s_del_friend_req', { player_id: id });
  }

  requestIgnoreFriend(id: PlayerId): void {
    SocketManager.sendMsg('c2s_be_added_remove_req', { player_id: id });
  }

  /** The whole seconds until recommendations may be requested again. */
  get addFriendCountTime(): number {
    const end = this.latestUpdateTime + GameData.tables.friend.addFriendCDTime;
    return Math.ceil(Math.max(0, end - GameData.getNowTime()) / SECOND);
  }

  /** Does nothing during the cool-down. */
  requestRefreshRecommend(): void {
    if (this.addFriendCountTime > 0 || !SocketManager.sendMsg('c2s_recommend_friend_req')) return;
    this.latestUpdateTime = GameData.getNowTime();
  }

  /** The friend requests that wait for an answer. One from a player who is a friend already needs none. */
  get openRequests(): PlayerId[] {
    return this.selfAddedFriends.filter(id => !this.isFriend(id));
  }

  /** Removes a friend request that has been answered. */
  resolveAddedAsFriendMsg(id: PlayerId): void {
    remove(this.selfAddedFriends, id);
    GameData.ReminderProxy.changeValue('AddedFriend');
  }

  /** Adds an enemy. If the list is full, the oldest one is dropped. */
  addEnemy(id: PlayerId, time = 0): void {
    this.getOrCreatePlayer(id).addEnemyTime = time;
    if (!this.isEnemy(id)) this.enemys.push(id);
    if (this.enemys.length > MAX_ENEMIES) {
      const since = (enemy: PlayerId) => this.getOrCreatePlayer(enemy).addEnemyTime;
      this.enemys.sort((a, b) => since(a) - since(b)).shift();
    }
    GameData.ReminderProxy.changeValue('ENEMY_LIST');
  }

  /** The state behind every send button: a friend gets one gift a calendar day. */
  canSendGift(id: PlayerId): boolean {
    return this.isFriend(id) && isYesterday(this.sendReward.get(id) ?? 0);
  }

  requestSendGift(id: PlayerId): void {
    SocketManager.sendMsg('c2s_send_friend_reward_req', { player_id: id });
  }

  /** Whether a gift of this player is waiting. The day's cap is left to the server, whose refusal explains it. */
  canTakeGift(id: PlayerId): boolean {
    return this.receiveReward.get(id)?.hasReceive === false;
  }

  requestTakeGift(id: PlayerId): void {
    SocketManager.sendMsg('c2s_receive_friend_reward_req', { player_id: id });
  }

  /** Takes a player's gift and sends one in return, each as far as it is possible. */
  takeAndReturnGift(id: PlayerId): void {
    if (this.canSendGift(id)) this.requestSendGift(id);
    if (this.canTakeGift(id)) this.requestTakeGift(id);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FriendProxy: FriendProxy;
  }
}
