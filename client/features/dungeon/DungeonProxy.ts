import type { DungeonType } from '../../../common/enums/battle.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

export class DungeonProxy extends FeatureProxy {
  static override readonly NAME = 'DungeonProxy';
  /** Today's plays by kind of dungeon. */
  readonly times = new Dictionary<number>();
  /** By kind of dungeon; its checkpoints count their plays of today too. */
  readonly status = new Dictionary<{ readonly checkPointTimes: Dictionary<number> }>();

  /** How often the player can still go in today. */
  getLeftTimes(type: DungeonType): number {
    const { openLv, times } = GameData.tables.chapter.dungeons.get(type)!;
    if (!GameData.UserProxy.hasLv(openLv)) return 0;
    const allowed = times.get(GameData.UserProxy.userInfo.getVip())?.number ?? 0;
    return Math.max(0, allowed - (this.times.get(type) ?? 0));
  }

  override newDay(): void {
    const counts = [this.times, ...this.status.values.map(status => status.checkPointTimes)];
    for (const count of counts) for (const key of count.keys) count.set(key, 0);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DungeonProxy: DungeonProxy;
  }
}
