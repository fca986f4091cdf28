// The screen that each id in the function table opens. Ids that are not listed open nothing.

import { ShopItemListType } from '../../../common/enums/shop.ts';
import { TimeActivityType } from '../../../common/enums/time-activity.ts';
import { type Opening, type ScreenName, UIManager } from '../../ui/UIManager.ts';

/** Opens a function's screen, and returns whether one opens. */
type Route = (itemID?: number) => boolean;

/** A route to a screen. The parameters are copied for each opening, because screens write into them. */
const to =
  <N extends ScreenName>(name: N, ...[params]: Opening<N>): Route =>
  () =>
    !!UIManager.startup(name, ...([{ ...params }] as unknown as Opening<N>));

const toast =
  (text: string): Route =>
  () => {
    UIManager.showToast(text);
    return false;
  };

const hero = to('HeroDetailView');
const adventure = to('AdventureView');
const draw = to('DrawView');
const byDate = { type: TimeActivityType.background };
const byDays = { type: TimeActivityType.Days };

export const routes: Readonly<Record<number, Route>> = {
  110: adventure,
  120: to('WorkView'),
  130: adventure,
  140: to('ShopView', { shopType: ShopItemListType.ITEM }),
  141: to('MonthCardView'),
  142: to('MonthCardView'),
  150: to('ShopView', { shopType: ShopItemListType.RECHARGE }),
  160: to('ActivityView'),
  161: to('SignInView'),
  162: to('RechargeView'),
  163: to('ShareView'),
  164: to('FirstRechargeView'),
  165: to('LevelGiftView'),
  166: to('ServerOpenTargetView'),
  167: to('GetPowerView'),
  169: to('GrowFundView'),
  170: toast('游戏后台赠送。'),
  171: to('ContinuityRechargeView', byDate),
  172: to('AddRechargeView', byDate),
  173: to('TimeLimitBuyView'),
  174: to('AddConsumeView', byDate),
  175: to('DailyConsumeView', byDate),
  176: to('VitalityRebateView'),
  177: to('ContinuityRechargeView', byDays),
  178: to('AddRechargeView', byDays),
  179: to('TimeLimitBuyView'),
  180: to('MessageView', { selectedIndex: 1 }),
  181: to('AddConsumeView', byDays),
  182: to('DailyConsumeView', byDays),
  183: to('VitalityRebateView'),
  190: to('ChatView'),
  191: to('VipView', { vipLevel: 6 }),
  192: to('VipView', { vipLevel: 8 }),
  193: to('VipView', { vipLevel: 10 }),
  210: toast('完成主线任务可获得该物品。'),
  211: to('DailyView', { selectedIndex: 1 }),
  212: to('DailyView'),
  220: to('FortuneView'),
  230: to('BagView'),
  240: toast('在自己家园收获奇遇礼物可获得。'),
  241: to('FriendView'),
  242: toast('参与家园BOSS可获得。'),
  250: draw,
  251: draw,
  252: draw,
  260: to('RaceView'),
  320: findItemID => to('PlanetMapView', { selectedIndex: 0, findItemID })(),
  321: findItemID => to('PlanetMapView', { selectedIndex: 1, findItemID })(),
  322: findItemID => to('EquipDungeonView', { findItemID })(),
  323: findItemID => to('SoulDungeonView', { findItemID })(),
  327: to('DreamLandView'),
  328: to('PlanetAdventureView'),
  330: to('PlanetMapView'),
  331: to('BagView', { viewType: 'Prop' }),
  580: hero,
  581: hero,
  582: to('RecycleHeroView', { viewType: 1 }),
  583: to('HeroShopView'),
  584: hero,
  585: to('ResonateView'),
  610: hero,
  620: hero,
  621: to('BagView'),
  622: to('EquipShopView'),
  630: hero,
  631: hero,
  632: to('RecycleMagicEquipView', { viewType: 3 }),
  633: to('RecycleMagicEquipView', { viewType: 2 }),
  634: to('TalismanListView', { selectedIndex: 1 }),
  635: to('TalismanShopView'),
  636: to('RecycleHeroView', { viewType: 4 }),
  640: to('ReviseNameView'),
  642: hero,
  643: to('RecyclePetView', { viewType: 6 }),
  644: to('RecyclePetView', { viewType: 5 }),
  645: to('PetListView', { selectedIndex: 1 }),
  646: to('PetShopView'),
  700: to('ActivationCodeView'),
  800: to('FamilyView'),
  801: to('FamilyShopView'),
  802: to('FamilyDungeonView'),
};
