import type { TaskStatus } from '../../../common/enums/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

/** The draw whose two heroes change with each round. */
export class LimitDrawProxy extends FeatureProxy {
  static override readonly NAME = 'LimitDrawProxy';
  /** How many days a round has. */
  time = 1;
  day = 0;
  round = 0;
  /** This round's draws. */
  drawTimes = 0;
  /** By round and points: what can be taken. */
  readonly progressStatuDic = new Dictionary<Dictionary<TaskStatus>>();

  override newDay(): void {
    if (++this.day < this.time) return;
    this.day = 0;
    this.drawTimes = 0;
    // The points go on from round to round, and so do their rewards.
    const rewards = this.progressStatuDic.get(this.round++);
    if (rewards) this.progressStatuDic.set(this.round, rewards);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    LimitDrawProxy: LimitDrawProxy;
  }
}
