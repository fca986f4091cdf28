import { FeatureProxy } from '../app/feature.ts';

export class FamilyProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyProxy';
  /** What the player has contributed: the family's shop takes it. */
  activeDegree = 0;
}

declare module '../app/GameData.ts' {
  interface Proxies {
    FamilyProxy: FamilyProxy;
  }
}
