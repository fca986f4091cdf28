import type { ItemInfo } from '../../../common/tables/shared.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

/** The player's arena state. */
export class RaceProxy extends FeatureProxy {
  static override readonly NAME = 'RaceProxy';
  /** How many challenges the player has made today. */
  times = 0;
  /** How many challenges the player may make today, including bought ones. */
  totalTimes = 0;
  /** What the last fight gave. The result popup shows and empties it. */
  readonly reward: ItemInfo[] = [];
  /** What a gain of places gave. Its popup opens when the battle screen has closed. */
  readonly upRankingReward: ItemInfo[] = [];

  /** Whether the arena is unlocked and the next challenge is free. */
  canPK(): boolean {
    const { openLv, cost } = GameData.tables.arena;
    return GameData.UserProxy.hasLv(openLv) && !cost.get(this.times + 1)?.cost.length;
  }

  override newDay(): void {
    this.times = 0;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    RaceProxy: RaceProxy;
  }
}
