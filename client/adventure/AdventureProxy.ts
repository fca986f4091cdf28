import { FeatureProxy } from '../app/feature.ts';

export class AdventureProxy extends FeatureProxy {
  static override readonly NAME = 'AdventureProxy';
  /** A step of the adventure is under way. */
  isAdventuring = false;
}

declare module '../app/GameData.ts' {
  interface Proxies {
    AdventureProxy: AdventureProxy;
  }
}
