import { RewardStatus } from '../../../common/enums/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

/** The rules that take a page out of the welfare hub once nothing is left to claim on it. */
export class ActivityProxy extends FeatureProxy {
  static override readonly NAME = 'ActivityProxy';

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
