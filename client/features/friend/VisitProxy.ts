import type { welfare_item_data } from '../../../common/messages.ts';
import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { type ScreenName, UIManager } from '../../ui/UIManager.ts';

interface Spot {
  readonly x: number;
  readonly y: number;
}

/** The balloons that can be collected in the player's own home and in those of others. */
export class VisitProxy extends FeatureProxy {
  static override readonly NAME = 'VisitProxy';
  /** How many balloons the player has collected in other homes today; `lastHelpTime` is the latest. */
  helpTimes = 0;
  lastHelpTime = 0;
  /** The `VisitRewardType` of each balloon, by home owner and slot. */
  private readonly rewardRecord = new Dictionary<Dictionary<number, number>, PlayerId>();
  /** Each balloon's last position, by home owner and slot. */
  readonly balloonCoor = new Dictionary<Readonly<Record<number, Spot>>, PlayerId>();
  /** The screen that reopens, with `isBack`, when a visit ends. A screen that can start a visit names itself here. */
  backView: ScreenName | undefined;

  override newDay(): void {
    this.helpTimes = 0;
  }

  /** Whether the player is visiting another player's home. */
  get isVisiting(): boolean {
    return GameData.SystemProxy.currPrimarySystemView === PrimarySystemView.VisitView;
  }

  /** Leaves the screen `from` for a player's home once the heroes there are known. A later call replaces this one. */
  startVisit(id: PlayerId, from: ScreenName): void {
    const { FriendProxy } = GameData;
    FriendProxy.curVisitFriendID = id;
    FriendProxy.getOrCreatePlayer(id).hasDetailData(true, () => {
      if (!samePlayer(id, FriendProxy.curVisitFriendID) || !UIManager.has(from)) return;
      if (UIManager.startup('VisitView', { viewStack: from })) UIManager.shutdown(from, false);
    });
  }

  /** A home's balloons by slot; undefined until the server has sent them. */
  getRewardRecord(id: PlayerId): Dictionary<number, number> | undefined {
    return this.rewardRecord.get(id);
  }

  setRewardRecord(id: PlayerId, items: readonly welfare_item_data[]): void {
    const record = new Dictionary<number, number>();
    for (const { pos = 0, type = 0 } of items) record.set(pos, type);
    this.rewardRecord.set(id, record);
  }

  /** Asks to collect a balloon. The server decides whether it is still available. */
  requestHelp(id: PlayerId, place: number): void {
    const { harvestTimes } = GameData.tables.welfare_items;
    const isSpent = this.helpTimes >= harvestTimes && !isYesterday(this.lastHelpTime);
    if (isSpent && !samePlayer(id, GameData.UserProxy.userInfo.id)) UIManager.showToast('帮助他人次数已达到上限');
    SocketManager.sendMsg('c2s_get_welfare_item_request', { player_id: id, item_pos: place });
  }

  /** Removes a balloon that anyone has collected. */
  collected(id: PlayerId, place: number): void {
    this.rewardRecord.get(id)?.remove(place);
  }

  helped(): void {
    this.helpTimes++;
    this.lastHelpTime = GameData.getNowTime();
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    VisitProxy: VisitProxy;
  }
}
