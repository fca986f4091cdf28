// The screen that each function opens. Functions that are not listed open nothing.
import { FunctionId } from '../../../common/enums/functions.ts';
import { RecycleType } from '../../../common/enums/recycle.ts';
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
  [FunctionId.Adventure]: adventure,
  [FunctionId.Work]: to('WorkView'),
  [FunctionId.Lamp]: adventure,
  [FunctionId.Shop]: to('ShopView', { shopType: ShopItemListType.ITEM }),
  [FunctionId.BuyMonthCard]: to('MonthCardView'),
  [FunctionId.MonthCard]: to('MonthCardView'),
  [FunctionId.Recharge]: to('ShopView', { shopType: ShopItemListType.RECHARGE }),
  [FunctionId.OtherActivities]: to('ActivityView'),
  [FunctionId.SignIn]: to('SignInView'),
  [FunctionId.TotalRecharge]: to('RechargeView'),
  [FunctionId.Share]: to('ShareView'),
  [FunctionId.FirstRecharge]: to('FirstRechargeView'),
  [FunctionId.LevelGift]: to('LevelGiftView'),
  [FunctionId.ServerOpenTarget]: to('ServerOpenTargetView'),
  [FunctionId.GetPower]: to('GetPowerView'),
  [FunctionId.GrowFund]: to('GrowFundView'),
  [FunctionId.OperatorGift]: toast('游戏后台赠送。'),
  [FunctionId.ContinuityRecharge]: to('ContinuityRechargeView', byDate),
  [FunctionId.AddRecharge]: to('AddRechargeView', byDate),
  [FunctionId.TimeLimitBuy]: to('TimeLimitBuyView'),
  [FunctionId.AddConsume]: to('AddConsumeView', byDate),
  [FunctionId.DailyConsume]: to('DailyConsumeView', byDate),
  [FunctionId.VitalityRebate]: to('VitalityRebateView'),
  [FunctionId.ContinuityRechargeByDays]: to('ContinuityRechargeView', byDays),
  [FunctionId.AddRechargeByDays]: to('AddRechargeView', byDays),
  [FunctionId.TimeLimitBuyByDays]: to('TimeLimitBuyView'),
  [FunctionId.FriendGift]: to('MessageView', { selectedIndex: 1 }),
  [FunctionId.AddConsumeByDays]: to('AddConsumeView', byDays),
  [FunctionId.DailyConsumeByDays]: to('DailyConsumeView', byDays),
  [FunctionId.VitalityRebateByDays]: to('VitalityRebateView'),
  [FunctionId.Chat]: to('ChatView'),
  [FunctionId.Vip6Gift]: to('VipView', { vipLevel: 6 }),
  [FunctionId.Vip8Gift]: to('VipView', { vipLevel: 8 }),
  [FunctionId.Vip10Gift]: to('VipView', { vipLevel: 10 }),
  [FunctionId.MainTask]: toast('完成主线任务可获得该物品。'),
  [FunctionId.Achievement]: to('DailyView', { selectedIndex: 1 }),
  [FunctionId.DailyTask]: to('DailyView'),
  [FunctionId.Fortune]: to('FortuneView'),
  [FunctionId.Chest]: to('BagView'),
  [FunctionId.HomeGift]: toast('在自己家园收获奇遇礼物可获得。'),
  [FunctionId.FriendsHomeGift]: to('FriendView'),
  [FunctionId.HomeBoss]: toast('参与家园BOSS可获得。'),
  [FunctionId.Draw]: draw,
  [FunctionId.AdvancedDraw]: draw,
  [FunctionId.TenDraw]: draw,
  [FunctionId.Race]: to('RaceView'),
  [FunctionId.NormalDungeon]: findItemID => to('PlanetMapView', { selectedIndex: 0, findItemID })(),
  [FunctionId.EliteDungeon]: findItemID => to('PlanetMapView', { selectedIndex: 1, findItemID })(),
  [FunctionId.EquipDungeon]: findItemID => to('EquipDungeonView', { findItemID })(),
  [FunctionId.SoulDungeon]: findItemID => to('SoulDungeonView', { findItemID })(),
  [FunctionId.DreamLand]: to('DreamLandView'),
  [FunctionId.PlanetAdventure]: to('PlanetAdventureView'),
  [FunctionId.ChapterStarBox]: to('PlanetMapView'),
  [FunctionId.OpenChest]: to('BagView', { viewType: 'Prop' }),
  [FunctionId.HeroLevel]: hero,
  [FunctionId.HeroStar]: hero,
  [FunctionId.HeroReborn]: to('RecycleHeroView', { viewType: RecycleType.HeroReborn }),
  [FunctionId.HeroShop]: to('HeroShopView'),
  [FunctionId.HeroBreakthrough]: hero,
  [FunctionId.Resonate]: to('ResonateView'),
  [FunctionId.EquipStep]: hero,
  [FunctionId.EquipLevel]: hero,
  [FunctionId.EquipResolve]: to('BagView'),
  [FunctionId.EquipShop]: to('EquipShopView'),
  [FunctionId.TalismanLevel]: hero,
  [FunctionId.TalismanStep]: hero,
  [FunctionId.TalismanReborn]: to('RecycleMagicEquipView', { viewType: RecycleType.MagicEquipReborn }),
  [FunctionId.TalismanResolve]: to('RecycleMagicEquipView', { viewType: RecycleType.MagicEquipResolve }),
  [FunctionId.TalismanCombine]: to('TalismanListView', { selectedIndex: 1 }),
  [FunctionId.TalismanShop]: to('TalismanShopView'),
  [FunctionId.HeroPieceResolve]: to('RecycleHeroView', { viewType: RecycleType.HeroPieceResolve }),
  [FunctionId.Rename]: to('ReviseNameView'),
  [FunctionId.PetStep]: hero,
  [FunctionId.PetReborn]: to('RecyclePetView', { viewType: RecycleType.PetReborn }),
  [FunctionId.PetResolve]: to('RecyclePetView', { viewType: RecycleType.PetResolve }),
  [FunctionId.PetCombine]: to('PetListView', { selectedIndex: 1 }),
  [FunctionId.PetShop]: to('PetShopView'),
  [FunctionId.ActivationCode]: to('ActivationCodeView'),
  [FunctionId.Family]: to('FamilyView'),
  [FunctionId.FamilyShop]: to('FamilyShopView'),
  [FunctionId.FamilyDungeon]: to('FamilyDungeonView'),
};
