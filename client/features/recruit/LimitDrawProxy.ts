import type { TaskStatus } from '../../../common/enums/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

/** The limited draw, whose two featured heroes change with each round. */
export class LimitDrawProxy extends FeatureProxy {
  static override readonly NAME = 'LimitDrawProxy';
  /** How many days a round has. */
  time = 1;
  day = 0;
  round = 0;
  /** How many draws the player has made in this round. */
  drawTimes = 0;
  /** The status of each progress reward, by round and required points. */
  readonly progressStatuDic = new Dictionary<Dictionary<TaskStatus>>();

  override newDay(): void {
    if (++this.day < this.time) return;
    this.day = 0;
    this.drawTimes = 0;
    // Points carry over to the next round, and so does the status of their rewards.
    const rewards = this.progressStatuDic.get(this.round++);
    if (rewards) this.progressStatuDic.set(this.round, rewards);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    LimitDrawProxy: LimitDrawProxy;
  }
}
