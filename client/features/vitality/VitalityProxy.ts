import { SystemID } from '../../../common/ids.ts';
import { pricesOfDay } from '../../../common/rules/recharge-vip.ts';
import { regenerated } from '../../../common/rules/vitality.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { vipHint } from '../../ui/common/alertHint.ts';
import { offerPurchase } from '../../ui/common/purchase-alerts.ts';
import { AlertMode, UIManager } from '../../ui/UIManager.ts';

export class VitalityProxy extends FeatureProxy {
  static override readonly NAME = 'VitalityProxy';

  override newDay(): void {
    GameData.UserProxy.userInfo.buyTimes = 0;
  }

  /** Regenerates vitality locally, because the server sends no notice when only time has passed. */
  checkVitality(): void {
    const { userInfo } = GameData.UserProxy;
    const state = regenerated(GameData.tables, userInfo, userInfo.getVip(), GameData.getNowTime());
    if (state === userInfo) return;
    Object.assign(userInfo, state);
    GameData.ReminderProxy.changeValue('VITALITY');
    GameData.ReminderProxy.changeItem(SystemID.VITALITY, userInfo.vitality);
  }

  /** Names the price of the day's next purchase, or the last price when none is left. */
  purchaseQuestion(): string {
    const price = this.prices[GameData.UserProxy.userInfo.buyTimes] ?? this.prices.at(-1);
    return `是否花费${price}钻石购买${GameData.tables.buy_power.prowerNumber}体力`;
  }

  /** Returns whether the purchase was sent. `onShort` runs instead when the player lacks the diamonds. */
  requestBuy(onShort: (price: number) => void): boolean {
    const { buyTimes, money } = GameData.UserProxy.userInfo;
    const price = this.prices[buyTimes];
    if (price === undefined) UIManager.showToast(`${vipHint(AlertMode.Vitality) || '今日次数已用完，请明日再来'}。`);
    else if (price > money) onShort(price);
    else return SocketManager.sendMsg('c2s_buy_vitality_request');
    return false;
  }

  /** Offers the day's next purchase in an alert. */
  buyPowerPrompt(): void {
    const buy = () => this.requestBuy(price => GameData.ItemProxy.hasEnoughItem(SystemID.MONEY, price, true));
    offerPurchase(AlertMode.Vitality, '购买体力', this.purchaseQuestion(), buy);
  }

  /** One price for each purchase that the player's VIP level allows in a day. */
  private get prices(): readonly number[] {
    return pricesOfDay(GameData.tables.buy_power.numbers, GameData.UserProxy.userInfo.getVip());
  }

  /** Counts a purchase and shows its reward popup. The new amounts arrive in separate notices. */
  bought(): void {
    const { userInfo } = GameData.UserProxy;
    userInfo.buyTimes++;
    userInfo.buyTime = GameData.getNowTime();
    GameData.ItemProxy.push([{ id: SystemID.VITALITY, amount: GameData.tables.buy_power.prowerNumber }]);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    VitalityProxy: VitalityProxy;
  }
}
