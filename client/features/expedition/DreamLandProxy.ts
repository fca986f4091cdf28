import { DungeonType } from '../../../common/enums/battle.ts';
import { ExpeditionProxy } from './ExpeditionProxy.ts';

export class DreamLandProxy extends ExpeditionProxy {
  static override readonly NAME = 'DreamLandProxy';
  protected override readonly type = DungeonType.DRAEM;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DreamLandProxy: DreamLandProxy;
  }
}
