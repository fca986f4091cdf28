import { FeatureProxy } from '../../app/feature.ts';

export class FamilyDungeonProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyDungeonProxy';
  /** Today's counts: plays made, extra plays bought, and resets by the chief. */
  times = 0;
  buyTimes = 0;
  resetCount = 0;
  /** The checkpoint of the last fight asked for. The battle screen shows its ground. */
  challengeLv = 0;

  override newDay(): void {
    this.times = 0;
    this.buyTimes = 0;
    this.resetCount = 0;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FamilyDungeonProxy: FamilyDungeonProxy;
  }
}
