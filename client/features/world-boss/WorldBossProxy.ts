import { FeatureProxy } from '../../app/feature.ts';
import { SocketManager } from '../../net/SocketManager.ts';

export class WorldBossProxy extends FeatureProxy {
  static override readonly NAME = 'WorldBossProxy';
  /** Whether the next boss must be shown when the screen is next refreshed. */
  needSwitchBoss = false;
  /** Whether the player has joined today's boss fight. */
  isJoin = false;
  /** Whether the boss fight is running now. */
  isBossBattleAvailable = false;
  /** What today's inspirations add to the attack, in ten-thousandths. */
  inspiration = 0;
  /** How often the player has paid today to skip the firing cooldown. */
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
