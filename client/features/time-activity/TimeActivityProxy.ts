import {
  dailyRebates,
  rechargeRebates,
  TimeActivityID,
  TimeActivityType,
} from '../../../common/enums/time-activity.ts';
import { globalShopType } from '../../../common/rules/shop-limited.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { type SyncFields, TimeActivityInfo } from './TimeActivityInfo.ts';

/** How long after midnight the flash sales look at the clock, so that it surely reads the new day. */
const SALE_RESET_DELAY_MS = 100;

const { ContinuityRecharge, AddRecharge, AddConsume, DailyConsume, VitalityRebate } = TimeActivityID;

/** The activities that the server has announced. A record stays after its end, until a sync replaces it. */
export class TimeActivityProxy extends FeatureProxy {
  static override readonly NAME = 'TimeActivityProxy';
  /** By `TimeActivityID`, then by `TimeActivityType`. */
  private readonly activityInfoDic = new Map<TimeActivityID, Map<number, TimeActivityInfo>>();

  getActivity(id: TimeActivityID, type: number): TimeActivityInfo | undefined {
    return this.getActivities(id).find(activity => activity.type === type);
  }

  /**
   * The records of some kinds, of every schedule type. While nothing can be bought for money there are none of the
   * rebates for it; the server mails what was reached before.
   */
  getActivities(...ids: readonly TimeActivityID[]): TimeActivityInfo[] {
    const open = ids.filter(id => !GameData.RechargeProxy.isClosed || !rechargeRebates.includes(id));
    return open.flatMap(id => [...(this.activityInfoDic.get(id)?.values() ?? [])]);
  }

  get allActivities(): TimeActivityInfo[] {
    return this.getActivities(...Object.values(TimeActivityID));
  }

  /** The activities that are running now, also those without a page in the hub. */
  filterActivity(): TimeActivityInfo[] {
    return this.allActivities.filter(({ baseData }) => baseData.isAvailable);
  }

  canGet(id: TimeActivityID, type: number): number {
    return this.getActivity(id, type)?.claimableCount ?? 0;
  }

  /** Makes the record of a sync message, in place of the earlier one. */
  setActivity(id: TimeActivityID, sync: SyncFields): TimeActivityInfo {
    const activity = new TimeActivityInfo(id, sync);
    const byType = this.activityInfoDic.get(id) ?? new Map<number, TimeActivityInfo>();
    byType.get(activity.type)?.stopRoundTimer();
    this.activityInfoDic.set(id, byType.set(activity.type, activity));
    activity.startRoundTimer();
    GameData.ReminderProxy.changeValue('TimeActivity');
    return activity;
  }

  sendOverMsg(): void {
    this.sendNotification('ThisRoundIsOver');
  }

  updateConsumeValue(diamonds: number): void {
    for (const { status } of this.getActivities(AddConsume, DailyConsume)) status.consume += diamonds;
  }

  updateVitalityValue(vitality: number): void {
    for (const { status } of this.getActivities(VitalityRebate)) status.consume += vitality;
  }

  updateRechargeValue(fen: number): void {
    for (const { status } of this.getActivities(AddRecharge, ContinuityRecharge)) status.recharge += fen;
  }

  override newDay(): void {
    for (const activity of this.getActivities(...dailyRebates)) activity.clearProgress();
    for (const { status } of this.getActivities(ContinuityRecharge)) status.recharge = 0;
    clock.after(SALE_RESET_DELAY_MS, this, this.checkSaleRounds);
  }

  override leave(): void {
    super.leave();
    for (const byType of this.activityInfoDic.values())
      for (const activity of byType.values()) activity.stopRoundTimer();
  }

  private checkSaleRounds(): void {
    for (const type of [TimeActivityType.Days, TimeActivityType.background]) {
      GameData.GlobalShopProxy.checkRound(globalShopType(TimeActivityID.TimeLimitBuy, type));
    }
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    TimeActivityProxy: TimeActivityProxy;
  }
}
