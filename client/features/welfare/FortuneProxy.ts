import { FeatureProxy } from '../../app/feature.ts';

/** The fortune cat, a daily draw for gold. */
export class FortuneProxy extends FeatureProxy {
  static override readonly NAME = 'FortuneProxy';
  /** How many draws the player has made today. Each costs more than the last. */
  drawCount = 0;

  override newDay(): void {
    this.drawCount = 0;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FortuneProxy: FortuneProxy;
  }
}
