import type { welfare_item_data } from '../../../common/messages.ts';
import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

interface Spot {
  readonly x: number;
  readonly y: number;
}

/** What hangs about the homes, the player's own and those of others, for whoever comes by. */
export class VisitProxy extends FeatureProxy {
  static override readonly NAME = 'VisitProxy';
  /** Today's balloons from other homes, and when the last one was. */
  helpTimes = 0;
  lastHelpTime = 0;
  /** By home and place: of what kind it is. */
  private readonly rewardRecord = new Dictionary<Dictionary<number, number>, PlayerId>();
  /** By home and place: where a balloon was seen last. */
  readonly balloonCoor = new Dictionary<Readonly<Record<number, Spot>>, PlayerId>();

  override newDay(): void {
    this.helpTimes = 0;
  }

  /** The home that is shown is another player's. */
  get isVisiting(): boolean {
    return GameData.SystemProxy.currPrimarySystemView === PrimarySystemView.VisitView;
  }

  /** Nothing until the server has told of that home. */
  getRewardRecord(id: PlayerId): Dictionary<number, number> | undefined {
    return this.rewardRecord.get(id);
  }

  setRewardRecord(id: PlayerId, items: readonly welfare_item_data[]): void {
    const record = new Dictionary<number, number>();
    for (const { pos = 0, type = 0 } of items) record.set(pos, type);
    this.rewardRecord.set(id, record);
  }

  /** The player taps on a balloon. Whether it can still be had, the server knows. */
  requestHelp(id: PlayerId, place: number): void {
    const { harvestTimes } = GameData.tables.welfare_items;
    const isSpent = this.helpTimes >= harvestTimes && !isYesterday(this.lastHelpTime);
    if (isSpent && !samePlayer(id, GameData.UserProxy.userInfo.id)) UIManager.showToast('帮助他人次数已达到上限');
    SocketManager.sendMsg('c2s_get_welfare_item_request', { player_id: id, item_pos: place });
  }

  /** It is gone, whoever took it. */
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
