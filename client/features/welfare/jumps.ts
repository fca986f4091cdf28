// Where "go" leads from a daily task, a main quest and a seven-day target.
import { GuideActionCustom } from '../../../common/enums/guide.ts';
import { ShareEventID } from '../../../common/enums/invite.ts';
import { ShopItemListType } from '../../../common/enums/shop.ts';
import { MainTaskType, ServerOpenQuestType, TaskType } from '../../../common/enums/welfare.ts';
import type { MainTaskInfo } from '../../../common/tables/welfare.ts';
import { GameData } from '../../app/GameData.ts';
import type { ViewDataInfo } from '../../ui/screen-registry.ts';
import { type Opening, type ScreenName, type ScreenParams, UIManager } from '../../ui/UIManager.ts';

/** Opens a screen with the caller's parameters added, and returns its record if it begins to open. */
type Jump = (more?: ScreenParams) => ViewDataInfo | false;

/**
 * Nothing opens until the returned function is called. The caller's parameters are spread after
 * the fixed ones, so they win on the same key. The cast is needed because the compiler cannot tell
 * that the merged object still fits the screen.
 */
const to =
  <N extends ScreenName>(name: N, ...[params]: Opening<N>): Jump =>
  more =>
    UIManager.startup(name, ...([{ ...params, ...more }] as unknown as Opening<N>));

/** The adventure and the chapter map lead on to other screens, so they take no way back. */
const adventure: Jump = () => UIManager.startup('AdventureView');
/**
 * Takes the index now and gives back a jump to call later. That jump ignores the caller's
 * parameters, and without an index selectedIndex is undefined.
 */
const chapterMap = (selectedIndex?: number) => () => UIManager.startup('PlanetMapView', { selectedIndex });
const arena = to('RaceView');
const chat = to('ChatView');
const equipDungeon = to('EquipDungeonView');
const fortune = to('FortuneView');
const friends = to('FriendView');
const hero = to('HeroDetailView');
/**
 * The same screen as hero, with a guide action added that points to the equipment.
 */
const heroEquipment = to('HeroDetailView', { guideAction: GuideActionCustom.Equip });
const itemShop = to('ShopView', { shopType: ShopItemListType.ITEM });
const rechargeShop = to('ShopView', { shopType: ShopItemListType.RECHARGE });
const work = to('WorkView');

/**
 * Returns false so that a jump can end with it in one expression. TaskView's goToTask then sees
 * that nothing opened and keeps the hub.
 */
function refuse(toast: string): false {
  UIManager.showToast(toast);
  return false;
}

/**
 * Sharing opens no screen of the UIManager's, so it reports false and the hub stays.
 */
function share(): false {
  GameData.SDKProxy.showShareWithId(ShareEventID.DailyTask);
  return false;
}

/**
 * A player without a family, whose myFamilyID is empty or 0, gets a toast instead of the screen.
 */
const donate: Jump = () =>
  GameData.FamilyProxy.myFamilyID ? UIManager.startup('FamilyDonateView') : refuse('加入家族后才能进行捐献');

const heroStars: Jump = more => {
  // Read when the jump is called and not when the module loads, so the tables need to be there
  // only by then. The same level decides the check and appears in the toast.
  const lv = GameData.tables.hero.star_openlv;
  return GameData.UserProxy.hasLv(lv) ? to('HeroStrongView', { type: 1 })(more) : refuse(`英雄升星${lv}级开启`);
};

/**
 * Looked up by the type in the task's table row. TaskProxy.gotoTask treats a type without an entry
 * as false, so a new type does nothing until it is added here.
 */
export const taskJumps: Readonly<Record<number, Jump>> = {
  [TaskType.Adventure]: adventure,
  [TaskType.Work]: work,
  [TaskType.Shop]: itemShop,
  [TaskType.Invite]: to('InviteFriendView'),
  [TaskType.Share]: share,
  [TaskType.HeroLevelUp]: hero,
  [TaskType.Recharge]: rechargeShop,
  [TaskType.Chat]: chat,
  [TaskType.Arena]: arena,
  [TaskType.Dungeon]: chapterMap(),
  [TaskType.EquipDungeon]: equipDungeon,
  [TaskType.HelpBalloon]: friends,
  [TaskType.SendVitality]: friends,
  [TaskType.Fortune]: fortune,
  [TaskType.SoulDungeon]: to('SoulDungeonView'),
  [TaskType.BuyVitality]: to('VitalityLessView', { type: true }),
  [TaskType.WorldBoss]: to('WorldBossView'),
  [TaskType.DreamLand]: to('DreamLandView'),
  [TaskType.PlanetAdventure]: to('PlanetAdventureView'),
  [TaskType.FamilyDonate]: donate,
  [TaskType.FamilyDungeon]: to('FamilyDungeonView'),
  [TaskType.GrabMine]: to('GrabbingMineView'),
};

/**
 * These take the whole quest, because a dungeon quest chooses its map from its numbers. The result
 * is typed unknown, so callers cannot rely on a screen's record as they can with the other two
 * tables. Several entries name a button as guideTargetName, which is added to the jump's fixed
 * parameters.
 */
export const questJumps: Readonly<Record<number, (quest: MainTaskInfo) => unknown>> = {
  [MainTaskType.Adventure]: () => adventure(),
  [MainTaskType.HeroLevelUp]: () => hero({ guideTargetName: 'btn_upgradelv' }),
  [MainTaskType.HeroStarUp]: () => hero({ guideTargetName: 'btn_upgradestar' }),
  [MainTaskType.RescueHero]: () => adventure(),
  [MainTaskType.StrengthenEquipTotal]: () => hero(),
  [MainTaskType.Fortune]: () => fortune({ guideTargetName: 'btn_draw' }),
  // The kind counts from 1 and the map's index from 0: kind 2 opens index 1. A quest without the
  // number counts as kind 1 and opens index 0.
  [MainTaskType.Dungeon]: ({ number1: [kind = 1] }) => chapterMap(kind - 1)(),
  [MainTaskType.SendVitality]: () => UIManager.startup('FriendView', { guideAction: GuideActionCustom.SendVitality }),
  [MainTaskType.Chat]: () => chat(),
  [MainTaskType.Work]: () => work({ guideTargetName: 'btn_getreward' }),
  [MainTaskType.Shop]: () => UIManager.startup('ShopView'),
  [MainTaskType.Arena]: () => arena(),
  [MainTaskType.StrengthenEquip]: () => hero(),
  [MainTaskType.EquipQuality]: () =>
    UIManager.startup('ActivityDungeonView', { guideAction: GuideActionCustom.GetEquip }),
  [MainTaskType.BattleValue]: () => UIManager.startup('BattleArrayView'),
  [MainTaskType.Favorite]: () => UIManager.startup('CollectView', { guideAction: GuideActionCustom.Favorite }),
  [MainTaskType.PlayerLevel]: chapterMap(),
};

/**
 * Copy and EliteCopy open the same map at index 0 and 1, matching kinds 1 and 2 of the dungeon
 * quests above. An entry that calls chapterMap stores the jump it returns, so the map opens when
 * the target is followed and not when this table is built.
 */
export const targetJumps: Readonly<Record<number, Jump>> = {
  [ServerOpenQuestType.Adventure]: adventure,
  [ServerOpenQuestType.HeroLevel]: to('HeroStrongView', { type: 0 }),
  [ServerOpenQuestType.HeroStar]: heroStars,
  [ServerOpenQuestType.HeroRescure]: adventure,
  [ServerOpenQuestType.TotalEquipLevel]: heroEquipment,
  [ServerOpenQuestType.Fortune]: fortune,
  [ServerOpenQuestType.Copy]: chapterMap(0),
  [ServerOpenQuestType.SendVitality]: friends,
  [ServerOpenQuestType.Chat]: chat,
  [ServerOpenQuestType.WorkTimes]: work,
  [ServerOpenQuestType.Shop]: itemShop,
  [ServerOpenQuestType.ArenaRanking]: arena,
  [ServerOpenQuestType.EquipLevel]: heroEquipment,
  [ServerOpenQuestType.EquipNum]: equipDungeon,
  [ServerOpenQuestType.BattleValue]: hero,
  [ServerOpenQuestType.BattleValueRanking]: to('RankingView'),
  [ServerOpenQuestType.EliteCopy]: chapterMap(1),
  [ServerOpenQuestType.TotalRecharge]: rechargeShop,
  [ServerOpenQuestType.ArenaTimes]: arena,
  [ServerOpenQuestType.HalfBuy]: to('TimeLimitBuyView'),
  [ServerOpenQuestType.TotalWorkReward]: work,
};
