import type { DungeonType } from '../../../common/enums/battle.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

/** A long way of fights that can be begun anew some times a day. */
export abstract class ExpeditionProxy extends FeatureProxy {
  protected abstract readonly type: DungeonType;
  /** Today's runs, and those bought on top of the free ones. */
  times = 0;
  buyTimes = 0;

  override newDay(): void {
    this.times = 0;
    this.buyTimes = 0;
  }

  /** Runs that are left today. */
  hasTimes(): number {
    const { openLv, extra } = GameData.tables.chapter.dungeons.get(this.type)!;
    return GameData.UserProxy.hasLv(openLv) ? Math.max(0, extra.freeRound + this.buyTimes - this.times) : 0;
  }
}
