import { FeatureProxy } from '../../app/feature.ts';

export class GrabbingMineProxy extends FeatureProxy {
  static override readonly NAME = 'GrabbingMineProxy';
  /** The area and the mine of the last fight asked for. The battle screen shows that mine's ground. */
  battleAreaType = 0;
  battleMineID = 0;
  /** The player holds a mine of the normal area. Without one, the mines have a red dot. */
  holdsNormalMine = false;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    GrabbingMineProxy: GrabbingMineProxy;
  }
}
