import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

export class DrawProxy extends FeatureProxy {
  static override readonly NAME = 'DrawProxy';
  /** How many free draws were used today, by pool. */
  readonly freeDrawTimes = new Dictionary<number>();

  /** Whether the player can pay for a draw now. */
  canDraw(): boolean {
    const { openLv, recruits } = GameData.tables.recruit;
    const { ItemProxy, UserProxy } = GameData;
    const costs = [...recruits.values()].flatMap(({ replaceItem, cost1Item }) => [replaceItem, cost1Item]);
    return UserProxy.hasLv(openLv) && costs.some(cost => cost.length > 0 && ItemProxy.hasEnoughItems(cost));
  }

  override newDay(): void {
    for (const type of this.freeDrawTimes.keys) this.freeDrawTimes.set(type, 0);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DrawProxy: DrawProxy;
  }
}
