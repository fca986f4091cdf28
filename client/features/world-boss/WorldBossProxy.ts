import { FeatureProxy } from '../../app/feature.ts';
import { SocketManager } from '../../net/SocketManager.ts';

export class WorldBossProxy extends FeatureProxy {
  static override readonly NAME = 'WorldBossProxy';
  /** The next boss is up as soon as somebody looks. */
  needSwitchBoss = false;
  /** The player has joined today's bombardment. */
  isJoin = false;
  /** The bombardment is on. */
  isBossBattleAvailable = false;
  /** What today's inspirations add to the attack, in ten-thousandths. */
  inspiration = 0;
  /** Today's purchases that had the heroes fire again at once. */
  usedRefreshTimes = 0;

  requestWorldBossData(): void {
    SocketManager.sendMsg('c2s_world_boss_data_request');
  }

  override newDay(): void {
    this.needSwitchBoss = true;
    this.requestWorldBossData();
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    WorldBossProxy: WorldBossProxy;
  }
}
