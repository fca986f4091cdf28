import { FeatureProxy } from '../../app/feature.ts';

/** What a timed drop adds to the dungeons' screens. Its schedule is kept by `TimeActivityProxy`. */
export class TimeDropProxy extends FeatureProxy {
  static override readonly NAME = 'TimeDropProxy';
  /** Item ids that a checkpoint lists after its own possible drops. Empty: the activities' tokens are not announced. */
  readonly dungeonDropItems: readonly number[] = [];
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    TimeDropProxy: TimeDropProxy;
  }
}
