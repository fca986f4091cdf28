import { FeatureProxy } from '../../app/feature.ts';

export class FamilyProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyProxy';
  /** The player's family contribution, the currency of the family shop. */
  activeDegree = 0;
  /** The id of the player's family; 0 for none. */
  myFamilyID = 0;

  /** The screen that the family buttons open: the player's family, or the list of families to join. */
  get entrance(): 'FamilyView' | 'FamilyListView' {
    return this.myFamilyID ? 'FamilyView' : 'FamilyListView';
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FamilyProxy: FamilyProxy;
  }
}
