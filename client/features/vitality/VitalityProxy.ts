import { SystemID } from '../../../common/ids.ts';
import { nextVipWithMore, purchasesAllowed } from '../../../common/rules/purchases.ts';
import { pricesOfDay } from '../../../common/rules/recharge-vip.ts';
import { regenerated } from '../../../common/rules/vitality.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { AlertInfoType, AlertMode, UIManager } from '../../ui/UIManager.ts';

export class VitalityProxy extends FeatureProxy {
  static override readonly NAME = 'VitalityProxy';

  override newDay(): void {
    GameData.UserProxy.userInfo.buyTimes = 0;
  }

  /** Vitality comes back by itself; the server says so only when it changes something else. */
  checkVitality(): void {
    const { userInfo } = GameData.UserProxy;
    const state = regenerated(GameData.tables, userInfo, userInfo.getVip(), GameData.getNowTime());
    if (state === userInfo) return;
    Object.assign(userInfo, state);
    GameData.ReminderProxy.changeValue('VITALITY');
    GameData.ReminderProxy.changeItem(SystemID.VITALITY, userInfo.vitality);
  }

  /** Offers the day's next purchase, for diamonds. */
  buyPowerPrompt(): void {
    const { tables, UserProxy, ItemProxy } = GameData;
    const { prowerNumber, numbers } = tables.buy_power;
    const { userInfo } = UserProxy;
    const vip = userInfo.getVip();
    const prices = pricesOfDay(numbers, vip);
    const price = prices[userInfo.buyTimes];
    const buy = () => {
      if (price === undefined) {
        const allowedAt = (level: number) => purchasesAllowed.vitality(tables, level);
        const better = nextVipWithMore(tables, vip, allowedAt);
        const hint = better && `VIP${better.vip}可提升${better.more}次。`;
        UIManager.showToast(hint ?? '今日次数已用完，请明日再来。');
      } else if (ItemProxy.hasEnoughItem(SystemID.MONEY, price, true))
        SocketManager.sendMsg('c2s_buy_vitality_request');
    };
    UIManager.showAlert(
      `是否花费${price ?? prices.at(-1)}钻石购买${prowerNumber}体力`,
      buy,
      '购买体力',
      AlertInfoType.CANCEL_CONFIRM,
      null,
      null,
      AlertMode.Vitality,
    );
  }

  /** The server has sold some. The new amounts come by themselves. */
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
