import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';

export class VitalityProxy extends FeatureProxy {
  static override readonly NAME = 'VitalityProxy';
  override newDay(): void {
    GameData.UserProxy.userInfo.buyTimes = 0;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    VitalityProxy: VitalityProxy;
  }
}
