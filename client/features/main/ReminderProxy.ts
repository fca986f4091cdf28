import { DungeonType } from '../../../common/enums/battle.ts';
import type { PieceShopType } from '../../../common/enums/shop.ts';
import { RewardStatus, TaskStatus } from '../../../common/enums/welfare.ts';
import { hasAllPieces } from '../../../common/rules/bag.ts';
import { hasHint, heroHints } from '../../../common/rules/hero-hints.ts';
import type { TreasureTable } from '../../../common/tables/treasure.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import type { ValueChangeType } from '../../app/value-change-types.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { guard } from '../../engine/core/log.ts';
import { player } from '../../model/player.ts';

/** Changes arrive in bursts, so listeners are called once, this long after the last change. */
const DEBOUNCE_MS = 500;
const FIRST_RECHARGE_HINT_MAX_LV = 20;

/** What a listener subscribes to: a kind of change, all kinds, or an item id. */
type Topic = ValueChangeType | 'any' | number;
type Listener = Callback<[count?: number]>;

/**
 * Connects models to red dots. Models report changes with `changeValue` or `changeItem`; screens subscribe with
 * `registerReminder` and are called once after each burst. The `get…` methods compute the dots' counts.
 */
export class ReminderProxy extends FeatureProxy {
  static override readonly NAME = 'ReminderProxy';
  private readonly changedValues = new Map<Topic, undefined>();
  private readonly changedItems = new Map<Topic, number>();
  private readonly listeners = new Map<Topic, Map<object, Listener>>();

  /**
   * Subscribes to a kind of change, replacing the owner's earlier handler for it. Screens whose dots tell what waits in
   * other screens take `any`, so that nobody has to keep a list.
   */
  registerReminder(owner: object, type: ValueChangeType | 'any', handler: Callback): void {
    this.listen(owner, type, handler);
  }

  registerItemChgReminder(owner: object, itemID: number, handler: Callback<[count: number]>): void {
    this.listen(owner, itemID, handler as Listener);
  }

  private listen(owner: object, what: Topic, handler: Listener): void {
    const listeners = this.listeners.get(what) ?? new Map<object, Listener>();
    this.listeners.set(what, listeners.set(owner, handler));
  }

  removeReminder(owner: object): void {
    for (const listeners of this.listeners.values()) listeners.delete(owner);
  }

  changeValue(type: ValueChangeType): void {
    this.changedValues.set(type, undefined);
    clock.after(DEBOUNCE_MS, this, this.notifyListeners);
  }

  changeItem(id: number, count: number): void {
    this.changedItems.set(id, count);
    clock.after(DEBOUNCE_MS, this, this.notifyListeners);
  }

  private notifyListeners(): void {
    // Last, because the listeners to one kind may bring up to date what the dots count.
    if (this.changedValues.size) this.changedValues.set('any', undefined);
    for (const changes of [this.changedValues, this.changedItems]) {
      for (const what of [...changes.keys()]) {
        for (const listener of this.listeners.get(what)?.values() ?? []) guard(() => call(listener, changes.get(what)));
      }
      // Drop changes that the listeners themselves reported, or they would be called again for ever. That is why
      // a listener must not put off `getDraw` or `getLimitDrawReward`, which report changes, to the end of the frame.
      changes.clear();
    }
  }

  // The counts behind the red dots. 0 means no dot.

  /** 1 if the formation has room and the player has a hero who is not in it. */
  getMenuBattleArray(): number {
    const formation = GameData.BattleArrayProxy.getBattleArray();
    return Number(formation.canAddHero() && formation.battleHeroes.size < GameData.RoleProxy.heroInfoDic.size);
  }

  getMenuHeroList(): number {
    const heroes = [...GameData.BattleArrayProxy.getBattleArray().battleHeroes.values()];
    return heroes.filter(id => this.getHero(id)).length;
  }

  getHero(id: number): number {
    const hero = GameData.RoleProxy.getHero(id);
    return Number(!!hero && hasHint(heroHints(GameData.tables, player, hero)));
  }

  /** How many kinds of talisman can be combined from pieces. */
  getTalismanPiece(): number {
    return countWhole(GameData.tables.magic_equip);
  }

  getPetPiece(): number {
    return countWhole(GameData.tables.pet_equip);
  }

  getMail(): number {
    return GameData.MessageProxy.mailDic.values.filter(mail => !mail.isDealtWith).length;
  }

  getFriendReceiveReward(): number {
    const { FriendProxy } = GameData;
    const isFull = FriendProxy.receiveNum >= FriendProxy.getReceiveMaxAmount();
    return isFull ? 0 : FriendProxy.receiveReward.values.filter(gift => !gift.hasReceive).length;
  }

  getFriendAdded(): number {
    return GameData.FriendProxy.openRequests.length;
  }

  getMenuMessage(): number {
    return this.getMail() + this.getFriendReceiveReward() + this.getFriendAdded();
  }

  getFamilyApply(): number {
    return GameData.FamilyProxy.applyPlayers.length;
  }

  getFamily(): number {
    return this.getFamilyApply() + this.getFamilyDungeonReward();
  }

  /** How many chapter boxes of the family dungeon the player may take, in both rounds. */
  getFamilyDungeonReward(): number {
    const chapters = [...GameData.tables.family_chapter.chapter.keys()];
    return chapters.reduce((sum, id) => sum + GameData.FamilyDungeonProxy.countBoxes(id), 0);
  }

  /** The tries and boxes that wait in the family dungeon. */
  getFamilyDungeon(): number {
    return GameData.FamilyDungeonProxy.hasTimes() + this.getFamilyDungeonReward();
  }

  getSign(): number {
    return Number(GameData.SignInProxy.canSignIn());
  }

  getLevelGift(): number {
    return GameData.LevelGiftProxy.levelGiftInfos.filter(({ status }) => status === RewardStatus.RECEIVE).length;
  }

  /** What waits in the welfare hub, but for the banquet, which has a button of its own. */
  getActive(): number {
    return GameData.ActivityProxy.countWaiting();
  }

  getTask(): number {
    return GameData.TaskProxy.listTasks().filter(isClaimable).length;
  }

  getAchievement(): number {
    return GameData.AchievementProxy.countClaimable() + GameData.AchievementProxy.countClaimableTiers();
  }

  /** What waits on the tabs of the daily hub. */
  getDaily(): number {
    return this.getTask() + this.getAchievement();
  }

  getFortune(): number {
    const { FortuneProxy, UserProxy, tables } = GameData;
    return Number(UserProxy.hasLv(tables.fortune.openLv) && FortuneProxy.freeDrawsLeft > 0);
  }

  /** The claimable seven-day targets in one list of a day. Days count from 1, lists from 0. */
  getServerOpenTargetByDayAndType(day: number, listIndex: number): number {
    const { ServerOpenTargetProxy } = GameData;
    if (!ServerOpenTargetProxy.isDayReached(day)) return 0;
    const ids = ServerOpenTargetProxy.getTargetDayInfo(day)[listIndex]?.ids ?? [];
    return ids.filter(id => isClaimable(ServerOpenTargetProxy.getTargetInfo(id))).length;
  }

  getServerOpenTargetByDay(day: number): number {
    const lists = GameData.ServerOpenTargetProxy.getTargetDayInfo(day);
    return lists.reduce((sum, _, index) => sum + this.getServerOpenTargetByDayAndType(day, index), 0);
  }

  getServerOpenTargets(): number {
    const days = [...GameData.tables.open_service.days.keys()];
    return days.reduce((sum, day) => sum + this.getServerOpenTargetByDay(day), 0);
  }

  getPower(): number {
    return Number(GameData.EverydayGetPowerProxy.canClaim());
  }

  getVipGift(): number {
    return GameTool.EnableRecharge ? GameData.VIPProxy.countClaimable() : 0;
  }

  getMonthCardGift(): number {
    return Number(GameTool.EnableRecharge && GameData.MonthCardProxy.hasCard() && GameData.MonthCardProxy.canGet());
  }

  /** 1 while the gift can be claimed, and as an advertisement to a newcomer who has not paid yet. */
  getFirstRecharge(): number {
    const { hasFirstRecharged, canClaimFirstGift } = GameData.RechargeProxy;
    const isNewcomer = GameData.UserProxy.userInfo.lv <= FIRST_RECHARGE_HINT_MAX_LV;
    return Number(GameTool.EnableRecharge && (hasFirstRecharged ? canClaimFirstGift : isNewcomer));
  }

  getTotalRecharge(): number {
    return GameTool.EnableRecharge ? GameData.RechargeProxy.countClaimableThresholds() : 0;
  }

  getGrowFund(): number {
    return GameData.GrowFundProxy.countClaimable();
  }

  getTimeActivity(): number {
    if (!GameTool.EnableLimitActivity) return 0;
    return GameData.TimeActivityProxy.allActivities.reduce((sum, { claimableCount }) => sum + claimableCount, 0);
  }

  getCollect(): number {
    return Number(GameTool.EnableFavorite && !GameData.CollectProxy.hasRewarded);
  }

  getShopFreeRefreshTimes(type: PieceShopType): number {
    return Number(GameData.PieceShopProxy.hasFreeRefresh(type));
  }

  getDraw(): number {
    return Number(GameData.DrawProxy.canDraw());
  }

  getLimitDrawReward(): number {
    return GameData.LimitDrawProxy.countClaimable() + Number(GameData.LimitDrawProxy.isfree());
  }

  getAdventure(): number {
    return Number(GameData.AdventureProxy.canAdventure());
  }

  getWork(): number {
    return Number(GameData.WorkProxy.canGet());
  }

  getRace(): number {
    return Number(GameData.RaceProxy.canPK());
  }

  getWorldBoss(): number {
    const { openLv } = GameData.tables.world_boss;
    return Number(GameData.UserProxy.hasLv(openLv) && GameData.WorldBossProxy.isBossBattleAvailable());
  }

  getEquipDungeon(): number {
    return GameData.DungeonProxy.getLeftTimes(DungeonType.EQUIP);
  }

  getSoulDungeon(): number {
    return GameData.DungeonProxy.getLeftTimes(DungeonType.SOUL);
  }

  getGrabbingMine(): number {
    const { openLV } = GameData.tables.mine_grabbing;
    return Number(GameData.UserProxy.hasLv(openLV) && !GameData.GrabbingMineProxy.holdsNormalMine);
  }

  /** What waits in the daily-dungeon hub. */
  getActivityDungeon(): number {
    return GameData.DungeonProxy.countWaitingInHub();
  }
}

const isClaimable = (goal?: { status: number }) => goal?.status === TaskStatus.FinishNotRewarded;

/** How many kinds of talisman or pet the player has enough pieces for. */
function countWhole({ templates }: TreasureTable): number {
  return [...templates.values()].filter(template => hasAllPieces(player, template)).length;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    ReminderProxy: ReminderProxy;
  }
}
