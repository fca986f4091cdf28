import { FeatureProxy } from '../app/feature.ts';

/** The resonance of the assistants. What is in force, of it and of the combinations, common/rules/fetters.ts tells. */
export class HeroFetterProxy extends FeatureProxy {
  static override readonly NAME = 'HeroFetterProxy';
  /** The highest level that the player has paid for. */
  resonateLv = 0;
}

declare module '../app/GameData.ts' {
  interface Proxies {
    HeroFetterProxy: HeroFetterProxy;
  }
}
