import { TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { globalShopType } from '../../../common/rules/shop-limited.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import type { TimeActivityBaseInfo } from '../../model/TimeActivityBaseInfo.ts';

/** How long after midnight the flash sales look at the clock, so that it surely reads the new day. */
const SALE_RESET_DELAY_MS = 100;

export interface TimeActivityInfo {
  readonly baseData: TimeActivityBaseInfo;
  /** The amount that the player has spent or paid, and the status of each reward tier. A flash sale has none. */
  readonly status?: { consume: number; recharge?: number; readonly status: Dictionary<number> };
}

export class TimeActivityProxy extends FeatureProxy {
  static override readonly NAME = 'TimeActivityProxy';
  /** The activities by `TimeActivityID` and `TimeActivityType`. */
  readonly activityInfoDic = new Dictionary<Dictionary<TimeActivityInfo>>();

  getActivity(id: TimeActivityID, type: TimeActivityType): TimeActivityInfo | undefined {
    return this.activityInfoDic.get(id)?.get(type);
  }

  /** Stores the record of a sync message in place of the earlier one. */
  setActivity(id: TimeActivityID, type: number, activity: TimeActivityInfo): void {
    const byType = this.activityInfoDic.get(id) ?? new Dictionary<TimeActivityInfo>();
    byType.set(type, activity);
    this.activityInfoDic.set(id, byType);
    GameData.ReminderProxy.changeValue('TimeActivity');
  }

  sendOverMsg(): void {
    this.sendNotification('ThisRoundIsOver');
  }

  /** Adds spent diamonds to the progress of the spending activities. */
  updateConsumeValue(amount: number): void {
    for (const id of [TimeActivityID.AddConsume, TimeActivityID.DailyConsume]) {
      for (const { status } of this.activityInfoDic.get(id)?.values ?? []) if (status) status.consume += amount;
    }
  }

  /** Adds a payment, in fen, to the progress of the recharge activities. */
  updateRechargeValue(fen: number): void {
    for (const id of [TimeActivityID.AddRecharge, TimeActivityID.ContinuityRecharge]) {
      for (const { status } of this.activityInfoDic.get(id)?.values ?? [])
        if (status) status.recharge = (status.recharge ?? 0) + fen;
    }
  }

  override newDay(): void {
    for (const id of [TimeActivityID.VitalityRebate, TimeActivityID.DailyConsume]) {
      for (const { status } of this.activityInfoDic.get(id)?.values ?? []) {
        if (!status) continue;
        status.consume = 0;
        status.status.clear();
      }
    }
    clock.after(SALE_RESET_DELAY_MS, this, this.checkSaleRounds);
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
