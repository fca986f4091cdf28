import type { DungeonType } from '../../../common/enums/battle.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

/** The base of dream land and planet adventure: series of fights that can be restarted a few times a day. */
export abstract class ExpeditionProxy extends FeatureProxy {
  protected abstract readonly type: DungeonType;
  /** How many runs the player has started today; `buyTimes` is how many extra runs were bought. */
  times = 0;
  buyTimes = 0;

  override newDay(): void {
    this.times = 0;
    this.buyTimes = 0;
  }

  /** How many runs are left today. */
  hasTimes(): number {
    const { openLv, extra } = GameData.tables.chapter.dungeons.get(this.type)!;
    return GameData.UserProxy.hasLv(openLv) ? Math.max(0, extra.freeRound + this.buyTimes - this.times) : 0;
  }
}
