import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

/** The arena. */
export class RaceProxy extends FeatureProxy {
  static override readonly NAME = 'RaceProxy';
  /** Today's challenges. */
  times = 0;
  /** Those that the player may have today, bought ones included. */
  totalTimes = 0;

  /** The next challenge costs nothing. */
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
