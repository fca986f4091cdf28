import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';

export class MonthCardProxy extends FeatureProxy {
  static override readonly NAME = 'MonthCardProxy';
  override newDay(): void {
    const { userInfo } = GameData.UserProxy;
    if (isYesterday(userInfo.vipExpireTime)) userInfo.vipExpireTime = 0;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    MonthCardProxy: MonthCardProxy;
  }
}
