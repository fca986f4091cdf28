import { FriendType } from '../../../common/enums/friend.ts';
import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import { MAX_ENEMIES, maxFriends } from '../../../common/rules/friend.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { PlayerInfo } from '../../model/PlayerInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

function remove(ids: PlayerId[], id: PlayerId): void {
  const index = ids.findIndex(each => samePlayer(each, id));
  if (index >= 0) ids.splice(index, 1);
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
  /** The friends whose gifts are waiting; `receiveNum` is how many gifts were claimed today. */
  receiveReward: readonly PlayerId[] = [];
  receiveNum = 0;
  /** When the player last sent each friend a gift. */
  readonly sendReward = new Dictionary<number, PlayerId>();

  /** The server lists all friends and enemies anew. An add that was lost with the line must not stay. */
  override signInBegins(): void {
    this.friends.length = this.enemys.length = 0;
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

  /** Opens a player's card, which fetches its own data. */
  openCard(id: PlayerId): void {
    this.curDetailFriendID = id;
    UIManager.startup('FriendDetailView');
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
    clock.afterFrames(index + 1, this, () => friend.hasBasicData(true));
    GameData.ReminderProxy.changeValue('FRIEND_LIST');
  }

  delFriend(id: PlayerId): void {
    remove(this.friends, id);
    this.getOrCreatePlayer(id).type = 0;
    GameData.ReminderProxy.changeValue('FRIEND_LIST');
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
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FriendProxy: FriendProxy;
  }
}
