import { FeatureProxy } from '../app/feature.ts';

/** The arena. */
export class RaceProxy extends FeatureProxy {
  static override readonly NAME = 'RaceProxy';
  /** Today's challenges. */
  times = 0;
  /** Those that the player may have today, bought ones included. */
  totalTimes = 0;

  override newDay(): void {
    this.times = 0;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    RaceProxy: RaceProxy;
  }
}
