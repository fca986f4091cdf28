import { FeatureProxy } from '../app/feature.ts';

export class PlanetAdventureProxy extends FeatureProxy {
  static override readonly NAME = 'PlanetAdventureProxy';
  /** Today's runs, and those bought on top of the free ones. */
  times = 0;
  buyTimes = 0;

  override newDay(): void {
    this.times = 0;
    this.buyTimes = 0;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    PlanetAdventureProxy: PlanetAdventureProxy;
  }
}
