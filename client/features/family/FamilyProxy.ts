import { FeatureProxy } from '../../app/feature.ts';

export class FamilyProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyProxy';
  /** What the player has contributed: the family's shop takes it. */
  activeDegree = 0;
  /** 0 for who belongs to none. */
  myFamilyID = 0;

  /** The screen that the family's doors lead to. */
  get entrance(): 'FamilyView' | 'FamilyListView' {
    return this.myFamilyID ? 'FamilyView' : 'FamilyListView';
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FamilyProxy: FamilyProxy;
  }
}
