import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { PlayerInfo } from '../../model/PlayerInfo.ts';

/** The other players: one record for each who was ever looked at. */
export class FriendProxy extends FeatureProxy {
  static override readonly NAME = 'FriendProxy';
  readonly playerInfoDic = new Dictionary<PlayerInfo, PlayerId>();
  readonly friends: PlayerId[] = [];
  readonly enemys: PlayerId[] = [];
  /** Whose home the player looks at. */
  curVisitFriendID: PlayerId = 0;
  /** Who would like to be a friend. */
  readonly selfAddedFriends: PlayerId[] = [];
  /** Whose gifts wait, and how many the player has taken today. */
  receiveReward: readonly PlayerId[] = [];
  receiveNum = 0;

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

  isFriend(id: PlayerId): boolean {
    return this.friends.some(friend => samePlayer(friend, id));
  }

  isEnemy(id: PlayerId): boolean {
    return this.enemys.some(enemy => samePlayer(enemy, id));
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FriendProxy: FriendProxy;
  }
}
