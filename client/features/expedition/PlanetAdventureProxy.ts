import { BattleType, DungeonType } from '../../../common/enums/battle.ts';
import { ExpeditionProxy } from './ExpeditionProxy.ts';

export class PlanetAdventureProxy extends ExpeditionProxy {
  static override readonly NAME = 'PlanetAdventureProxy';
  protected override readonly type = DungeonType.PLANET;
  protected override readonly quickBattleType = BattleType.PLANET;
  protected override readonly quickDifficulty = 3;
  /** The difficulty chosen for the last fight, which the victory popup shows as stars. */
  challengeStar = 0;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    PlanetAdventureProxy: PlanetAdventureProxy;
  }
}
