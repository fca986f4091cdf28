import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The one-time gifts of the VIP levels. The levels and their privileges are in common/rules/recharge-vip.ts. */
export class VIPProxy extends FeatureProxy {
  static override readonly NAME = 'VIPProxy';
  /** The levels whose gift has been claimed. */
  readonly getGifit = new Set<number>();

  get maxVipLevel(): number {
    return Math.max(...GameData.tables.vip.rewards.keys());
  }

  /** Whether the player has reached the VIP level, whatever has become of its gift. */
  canGet(lv: number): boolean {
    return GameData.UserProxy.userInfo.getVip() >= lv;
  }

  countClaimable(): number {
    return [...GameData.tables.vip.rewards.keys()].filter(lv => this.canGet(lv) && !this.getGifit.has(lv)).length;
  }

  requestGift(lv: number): void {
    if (this.getGifit.has(lv)) UIManager.showToast('已经领取过喽！主人');
    else SocketManager.sendMsg('c2s_get_vip_lev_gift_request', { vip_lev: lv });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    VIPProxy: VIPProxy;
  }
}
