import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

/** The player's arena state. */
export class RaceProxy extends FeatureProxy {
  static override readonly NAME = 'RaceProxy';
  /** How many challenges the player has made today. */
  times = 0;
  /** How many challenges the player may make today, including bought ones. */
  totalTimes = 0;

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
