/*
 * Keeps a count of free draws for each kind and clears the counts on a new day.
 */
import { FeatureProxy } from '../app/feature.ts';
import { Dictionary } from '../engine/core/dictionary.ts';

export class DrawProxy extends FeatureProxy {
  static override readonly NAME = 'DrawProxy';
  /** Today's free draws by kind. */
  readonly freeDrawTimes = new Dictionary<number>();

  override newDay(): void {
    // Counts return to 0 but their kinds stay listed.
    for (const type of this.freeDrawTimes.keys) this.freeDrawTimes.set(type, 0);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    DrawProxy: DrawProxy;
  }
}
