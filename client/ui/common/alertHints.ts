// The line that tells, when something is to be bought, how often that is still possible today.
import { GameData } from '../../app/GameData.ts';
import type { AlertMode } from '../UIManager.ts';

/** With the next VIP level that allows more, if there is one. */
const purchases = (left: number, vip?: number, more = 0) =>
  `今日还可购买${left}次${vip === undefined ? '。' : `，VIP${vip}可提升${more}次。`}`;

const myVip = () => GameData.UserProxy.userInfo.getVip();

/** By kind of alert. `extraData` is what the alert was asked with. */
export const alertHints: Readonly<Record<Exclude<AlertMode, 0>, (extraData: unknown) => string>> = {
  1: () => {
    const { VitalityProxy, UserProxy } = GameData;
    const vip = myVip();
    const [next, prices] = VitalityProxy.getVipLvEmoneyArr(vip + 1);
    const left = VitalityProxy.getAllCosts().length - UserProxy.userInfo.buyTimes;
    return next > vip ? purchases(left, next, prices.length) : purchases(left);
  },
  2: () => purchases(GameData.RaceProxy.getMaxTimes(myVip()) - GameData.RaceProxy.totalTimes),
  3: () => {
    const { WorldBossProxy } = GameData;
    const allowed = WorldBossProxy.getAvailableChallengeCost().length;
    const left = allowed - WorldBossProxy.usedRefreshTimes;
    const next = WorldBossProxy.getBetterVipForRefresh();
    return next
      ? purchases(left, next, WorldBossProxy.getAvailableChallengeCost(next).length - allowed)
      : purchases(left);
  },
  4: () => purchases(GameData.DreamLandProxy.getCanBuyTimes()),
  5: kind => {
    const shop = GameData.PieceShopProxy.getShopStatusInfo(kind as number);
    const allowed = shop.getMaxPlayerRefreshTimes();
    const next = shop.getBetterVipForRefresh();
    const more = next ? `，VIP${next}可提升${shop.getMaxPlayerRefreshTimes(next) - allowed}次` : '';
    return `今日还可刷新${allowed - shop.playerRefreshTimes}次${more}。`;
  },
  6: () => purchases(GameData.PlanetAdventureProxy.getCanBuyTimes()),
  7: () => {
    const { FamilyDungeonProxy } = GameData;
    const next = FamilyDungeonProxy.getBetterVipForRefresh();
    const more = next
      ? `， VIP${next}可提升${FamilyDungeonProxy.getAllBuyTimes(next) - FamilyDungeonProxy.getAllBuyTimes()}次`
      : '';
    return `今日还可购买${FamilyDungeonProxy.canBuyTimes()}次${more}`;
  },
};
