import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

export class AdventureProxy extends FeatureProxy {
  static override readonly NAME = 'AdventureProxy';
  /** A step of the adventure is under way. */
  isAdventuring = false;

  /** Whether the player can pay for one more adventure. */
  canAdventure(): boolean {
    return GameData.ItemProxy.hasEnoughItems(GameData.tables.adventure.cost);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    AdventureProxy: AdventureProxy;
  }
}
