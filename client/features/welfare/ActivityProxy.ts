import { RewardStatus } from '../../../common/enums/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { welfarePages } from './pages.ts';

/** What waits in the welfare hub, and which of its pages have nothing left to claim. */
export class ActivityProxy extends FeatureProxy {
  static override readonly NAME = 'ActivityProxy';

  countWaiting(): number {
    const counted = welfarePages.filter(({ hasHomeButton, isListed }) => !hasHomeButton && (isListed?.() ?? true));
    return counted.reduce((sum, { count }) => sum + (count?.() ?? 0), 0);
  }

  /** The page of cumulative recharge rewards is never offered. */
  rechargeNeedDel(): boolean {
    return true;
  }

  growFundNeedDel(): boolean {
    return GameData.GrowFundProxy.isPaidOut();
  }

  levelGiftNeedDel(): boolean {
    return GameData.LevelGiftProxy.levelGiftInfos.every(({ status }) => status === RewardStatus.ALREADY_RECEIVED);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    ActivityProxy: ActivityProxy;
  }
}
