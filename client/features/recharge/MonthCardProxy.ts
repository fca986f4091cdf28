import { cardDaysLeft, wasDoneToday } from '../../../common/rules/recharge.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The month card and its daily gift. The card's expiry is `userInfo.vipExpireTime`. */
export class MonthCardProxy extends FeatureProxy {
  static override readonly NAME = 'MonthCardProxy';
  /** When the daily gift was last claimed; 0 for never. */
  getVipGiftTime = 0;

  override newDay(): void {
    const { userInfo } = GameData.UserProxy;
    if (isYesterday(userInfo.vipExpireTime)) userInfo.vipExpireTime = 0;
    GameData.ReminderProxy.changeValue('ACTIVITY');
  }

  hasCard(): boolean {
    return GameData.getNowTime() < GameData.UserProxy.userInfo.vipExpireTime;
  }

  /** Whether today's gift is still untaken, with or without a card. */
  canGet(): boolean {
    return !wasDoneToday(this.getVipGiftTime, GameData.getNowTime());
  }

  /** The whole days left on the card; negative once it has expired. */
  VIPLeftTime(): number {
    return cardDaysLeft(GameData.UserProxy.userInfo.vipExpireTime, GameData.getNowTime());
  }

  /** The gift counts as taken at once. If the server refuses, it sends the true state after its reply. */
  requestGift(): void {
    if (!this.hasCard()) UIManager.showToast(GameData.RechargeProxy.isClosed ? '月卡已到期' : '请购买月卡');
    else if (this.canGet()) {
      SocketManager.sendMsg('c2s_get_vip_gift_request');
      this.getVipGiftTime = GameData.getNowTime();
    }
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    MonthCardProxy: MonthCardProxy;
  }
}
