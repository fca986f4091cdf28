import { DungeonType } from '../../../common/enums/battle.ts';
import { ExpeditionProxy } from './ExpeditionProxy.ts';

export class PlanetAdventureProxy extends ExpeditionProxy {
  static override readonly NAME = 'PlanetAdventureProxy';
  protected override readonly type = DungeonType.PLANET;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    PlanetAdventureProxy: PlanetAdventureProxy;
  }
}
