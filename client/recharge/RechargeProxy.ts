import { FeatureProxy } from '../app/feature.ts';

export class RechargeProxy extends FeatureProxy {
  static override readonly NAME = 'RechargeProxy';
  /** All that the player has ever paid, in fen. */
  rechargeValues = 0;
}

declare module '../app/GameData.ts' {
  interface Proxies {
    RechargeProxy: RechargeProxy;
  }
}
