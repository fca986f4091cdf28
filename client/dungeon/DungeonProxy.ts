import { FeatureProxy } from '../app/feature.ts';
import { Dictionary } from '../engine/core/dictionary.ts';

export class DungeonProxy extends FeatureProxy {
  static override readonly NAME = 'DungeonProxy';
  /** Today's plays by kind of dungeon. */
  readonly times = new Dictionary<number>();
  /** By kind of dungeon; its checkpoints count their plays of today too. */
  readonly status = new Dictionary<{ readonly checkPointTimes: Dictionary<number> }>();

  override newDay(): void {
    const counts = [this.times, ...this.status.values.map(status => status.checkPointTimes)];
    for (const count of counts) for (const key of count.keys) count.set(key, 0);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    DungeonProxy: DungeonProxy;
  }
}
