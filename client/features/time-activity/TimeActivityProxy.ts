import { activityShop, TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

export interface TimeActivityInfo {
  /** The activity's schedule; `isAvailable` is true while its round is running. */
  readonly baseData: { readonly isAvailable: boolean };
  /** The amount that the player has spent, and the status of each reward tier. */
  readonly status: { consume: number; readonly status: Dictionary<number> };
}

export class TimeActivityProxy extends FeatureProxy {
  static override readonly NAME = 'TimeActivityProxy';
  /** The activities by `TimeActivityID` and `TimeActivityType`. */
  readonly activityInfoDic = new Dictionary<Dictionary<TimeActivityInfo>>();

  getActivity(id: TimeActivityID, type: TimeActivityType): TimeActivityInfo | undefined {
    return this.activityInfoDic.get(id)?.get(type);
  }

  /** Adds spent diamonds to the progress of the spending activities. */
  updateConsumeValue(amount: number): void {
    for (const id of [TimeActivityID.AddConsume, TimeActivityID.DailyConsume]) {
      for (const { status } of this.activityInfoDic.get(id)?.values ?? []) status.consume += amount;
    }
  }

  override newDay(): void {
    for (const id of [TimeActivityID.VitalityRebate, TimeActivityID.DailyConsume]) {
      for (const { status } of this.activityInfoDic.get(id)?.values ?? []) {
        status.consume = 0;
        status.status.clear();
      }
    }
    for (const type of [TimeActivityType.Days, TimeActivityType.background] as const) {
      const sale = this.getActivity(TimeActivityID.TimeLimitBuy, type);
      if (sale && !sale.baseData.isAvailable) clock.after(100, this, this.nextSale, [type], false);
    }
  }

  private nextSale(type: keyof (typeof activityShop)[10006]): void {
    GameData.GlobalShopProxy.restock(activityShop[TimeActivityID.TimeLimitBuy][type]);
    this.sendNotification('ThisRoundIsOver');
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    TimeActivityProxy: TimeActivityProxy;
  }
}
