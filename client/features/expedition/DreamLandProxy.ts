import { BattleType, DungeonType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { LocalKey } from '../../app/LocalKey.ts';
import type { BattleInfo } from '../../model/BattleInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { ExpeditionProxy } from './ExpeditionProxy.ts';

export class DreamLandProxy extends ExpeditionProxy {
  static override readonly NAME = 'DreamLandProxy';
  protected override readonly type = DungeonType.DRAEM;
  protected override readonly quickBattleType = BattleType.DREAM;
  protected override readonly quickDifficulty = 0;
  /** A run is in progress and one of its heroes is alive. */
  isInBattle = false;
  /** The server holds an earlier run, which the next start resets first. */
  wasBattle = false;
  /** The player gave up the run in progress. The device remembers it too. */
  wasAbandon = false;

  /** Asks what HP and anger the run's heroes have left. */
  requestFormation(): void {
    SocketManager.sendMsg('c2s_dungeon_formation_req', { type: this.type });
  }

  override continueQuick(record: BattleInfo): boolean {
    this.requestFormation();
    return super.continueQuick(record);
  }

  protected override onQuickLost(): void {
    this.isInBattle = false;
    this.wasAbandon = false;
    this.wasBattle = true;
    GameData.LocalProxy.set(LocalKey.dreamLandWasAbandon, false);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DreamLandProxy: DreamLandProxy;
  }
}
