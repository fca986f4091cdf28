import { claimState, RewardStatus } from '../../../common/enums/welfare.ts';
import { dailyGift, wasDoneToday } from '../../../common/rules/recharge.ts';
import type { PayInfo } from '../../../common/tables/recharge.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { startPayment } from './payment.ts';

/** What the player has paid, and the gifts that follow from it. Only the server's notices change it. */
export class RechargeProxy extends FeatureProxy {
  static override readonly NAME = 'RechargeProxy';
  /** Whether the server sells nothing for money, so that no screen may offer it. What was bought before runs on. */
  isClosed = false;
  /** The total that the player has ever paid, in fen. */
  rechargeValues = 0;
  /** The pay ids that the player has bought before. The first purchase of a pack gives a bonus. */
  rechargeHistory = new Set<number>();
  hasGotFirstRechargeReward = false;
  /** The totals, in fen, whose cumulative reward has been claimed. */
  readonly claimedThresholds = new Set<number>();
  /** Today's weekday as the server tells it, 0 for Sunday; undefined before its first notice. */
  dailyRechargeIndex: number | undefined;
  /** When the daily gift was last bought; 0 for never. */
  dailyRechargeBuyTime = 0;

  get hasFirstRecharged(): boolean {
    return this.rechargeValues > 0;
  }

  get canClaimFirstGift(): boolean {
    return this.hasFirstRecharged && !this.hasGotFirstRechargeReward;
  }

  /** Whether the gift for the first purchase is there to be claimed or, by a purchase, to be had. */
  get offersFirstGift(): boolean {
    return !this.hasGotFirstRechargeReward && (this.hasFirstRecharged || !this.isClosed);
  }

  get hasDailyRecharged(): boolean {
    return wasDoneToday(this.dailyRechargeBuyTime, GameData.getNowTime());
  }

  getRechargeInfo(payID: number): PayInfo | undefined {
    return GameData.tables.pay.goods.get(payID);
  }

  /** Today's gift for the player's level. */
  getDailyRechageInfo(): PayInfo | undefined {
    if (this.dailyRechargeIndex === undefined) return undefined;
    return dailyGift(GameData.tables, GameData.UserProxy.userInfo.lv, this.dailyRechargeIndex);
  }

  getAddRechargeStatus(threshold: number): RewardStatus {
    return claimState(this.rechargeValues >= threshold, this.claimedThresholds.has(threshold));
  }

  countClaimableThresholds(): number {
    const thresholds = [...GameData.tables.add_pay.thresholds.keys()];
    return thresholds.filter(each => this.getAddRechargeStatus(each) === RewardStatus.RECEIVE).length;
  }

  /** Starts a payment. The server sends a notice when it has gone through. */
  requestRecharge(payID: number, number = 1): void {
    const goods = this.getRechargeInfo(payID);
    if (!GameTool.EnableRecharge || this.isClosed) UIManager.showAlert('充值系统还未开放哦~');
    else if (!goods) UIManager.showToast('未找到可购买信息');
    else startPayment(goods, number || 1);
  }

  requestFirstRechargeReward(): void {
    if (!this.hasGotFirstRechargeReward) GameData.ItemProxy.requestGains('c2s_get_first_recharge_gift_request');
  }

  /** Records a purchase that the server has confirmed, and shows what it brought. */
  purchased(payID: number, isFirstBuy: boolean): void {
    const { ItemProxy, ReminderProxy, SDKProxy, TimeActivityProxy, tables } = GameData;
    this.rechargeHistory.add(payID);
    const goods = this.getRechargeInfo(payID);
    if (!goods) {
      GameTool.log(`A purchase of the unknown pay id ${payID} was confirmed`);
      return;
    }
    if (goods === this.getDailyRechageInfo()) this.dailyRechargeBuyTime = GameData.getNowTime();
    SDKProxy.statRecharge(goods.price / 100, goods.name);
    const factor = isFirstBuy ? tables.pay.firstMul : 1;
    ItemProxy.push(goods.rewards.map(({ id, amount }) => ({ id, amount: amount * factor })));
    this.rechargeValues += goods.price;
    TimeActivityProxy.updateRechargeValue(goods.price);
    ReminderProxy.changeValue('ACTIVITY');
    ReminderProxy.changeValue('VIP');
    UIManager.showToast('充值成功');
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    RechargeProxy: RechargeProxy;
  }
}
