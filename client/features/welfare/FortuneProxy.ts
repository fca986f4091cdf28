import { FeatureProxy } from '../../app/feature.ts';

/** The gold draw. */
export class FortuneProxy extends FeatureProxy {
  static override readonly NAME = 'FortuneProxy';
  /** Today's draws: each one costs more. */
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
