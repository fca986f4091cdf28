import { claimState, RewardStatus } from '../../../common/enums/welfare.ts';
import { GROW_FUND_VIP, growFund } from '../../../common/rules/recharge.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { openRechargeShop } from './open-shop.ts';

/** The growth fund: bought once with diamonds, it pays more of them back as the player's level rises. */
export class GrowFundProxy extends FeatureProxy {
  static override readonly NAME = 'GrowFundProxy';
  wasBuy = false;
  readonly claimedLevels = new Set<number>();

  /** Whether the player's VIP level allows the fund. It is paid for in diamonds. */
  get isUnlocked(): boolean {
    return GameData.UserProxy.userInfo.getVip() >= GROW_FUND_VIP;
  }

  /** The player levels that have a payout. */
  get levels(): number[] {
    return [...growFund(GameData.tables).list.keys()];
  }

  statusOf(lv: number): RewardStatus {
    return claimState(this.wasBuy && GameData.UserProxy.hasLv(lv), this.claimedLevels.has(lv));
  }

  countClaimable(): number {
    return this.levels.filter(lv => this.statusOf(lv) === RewardStatus.RECEIVE).length;
  }

  isPaidOut(): boolean {
    return this.levels.every(lv => this.claimedLevels.has(lv));
  }

  requestBuy(): void {
    const { id, amount } = growFund(GameData.tables).price;
    if (this.wasBuy) UIManager.showToast('您已购买');
    else if (!this.isUnlocked) {
      UIManager.showToast('VIP等级不足，请前往充值');
      openRechargeShop();
    } else if (GameData.ItemProxy.hasEnoughItem(id, amount, true)) SocketManager.sendMsg('c2s_grow_fund_buy_request');
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    GrowFundProxy: GrowFundProxy;
  }
}
