import { claimState, LEVEL_GIFT_CLAIMED, type RewardStatus } from '../../../common/enums/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** The one-time gifts for reaching player levels. */
export class LevelGiftProxy extends FeatureProxy {
  static override readonly NAME = 'LevelGiftProxy';
  private readonly claimedLevels = new Set<number>();

  /** All gifts in table order, each with its present state. */
  get levelGiftInfos() {
    const gifts = GameData.tables.level_gift.gifts.values();
    return Array.from(gifts, gift => ({ ...gift, status: this.statusOf(gift.level) }));
  }

  setStatus(level: number, status: number): void {
    if (status === LEVEL_GIFT_CLAIMED) this.claimedLevels.add(level);
    else this.claimedLevels.delete(level);
    GameData.ReminderProxy.changeValue('ACTIVITY');
  }

  requestLevelGiftReward(level: number): void {
    SocketManager.sendMsg('c2s_get_level_gift_request', { level });
  }

  private statusOf(level: number): RewardStatus {
    return claimState(GameData.UserProxy.hasLv(level), this.claimedLevels.has(level));
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    LevelGiftProxy: LevelGiftProxy;
  }
}
