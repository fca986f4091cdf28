import { DungeonType } from '../../../common/enums/battle.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

export class DungeonProxy extends FeatureProxy {
  static override readonly NAME = 'DungeonProxy';
  /** The kind of dungeon whose screen was opened last. */
  type: DungeonType = DungeonType.NORMAL;
  /** The checkpoint of the last fight asked for. The battle screen shows its ground. */
  challengeCheckPoint = 0;
  /** What the last fight or sweep gave, for the victory popup. */
  reward: readonly ItemInfo[] = [];
  /** How often the player has played today, by kind of dungeon. */
  readonly times = new Dictionary<number>();
  /** The state of each kind of dungeon, with today's plays of each checkpoint. */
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
