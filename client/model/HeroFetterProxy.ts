import { FeatureProxy } from '../app/feature.ts';

/** The assistants' resonance level. The bonuses that result are computed in common/rules/hero-fetters.ts. */
export class HeroFetterProxy extends FeatureProxy {
  static override readonly NAME = 'HeroFetterProxy';
  /** The highest resonance level that the player has paid for. */
  resonateLv = 0;
}

declare module '../app/GameData.ts' {
  interface Proxies {
    HeroFetterProxy: HeroFetterProxy;
  }
}
