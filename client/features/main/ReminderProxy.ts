import { DungeonType } from '../../../common/enums/battle.ts';
import type { PieceShopType } from '../../../common/enums/shop.ts';
import { maxGifts } from '../../../common/rules/friend.ts';
import { hasHint, heroHints } from '../../../common/rules/hero-hints.ts';
import type { TreasureTable, TreasureTemplateInfo } from '../../../common/tables/treasure.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import type { ValueChangeType } from '../../app/value-change-types.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { guard } from '../../engine/core/log.ts';
import type { Node } from '../../engine/display/node.ts';
import { player } from '../../model/player.ts';
import { type BadgePlace, type ScreenName, UIManager } from '../../ui/UIManager.ts';

/** Changes come in bursts, and each may turn many dots: they are told once, so many ms after the last one. */
const CALM = 500;

/** A kind of value, or an item by its id. */
type What = ValueChangeType | number;
type Listener = Callback<[count?: number]>;

/**
 * Between those who change something and the red dots that depend on it: a model says what has changed, a screen says
 * what it wants to hear of.
 */
export class ReminderProxy extends FeatureProxy {
  static override readonly NAME = 'ReminderProxy';
  private readonly changedValues = new Map<What, undefined>();
  private readonly changedItems = new Map<What, number>();
  private readonly listeners = new Map<What, Map<object, Listener>>();

  /** An owner has one handler for each kind of value. */
  registerReminder(owner: object, type: ValueChangeType, handler: Callback): void {
    this.listen(owner, type, handler);
  }

  registerItemChgReminder(owner: object, itemID: number, handler: Callback<[count: number]>): void {
    this.listen(owner, itemID, handler as Listener);
  }

  private listen(owner: object, what: What, handler: Listener): void {
    const listeners = this.listeners.get(what) ?? new Map<object, Listener>();
    this.listeners.set(what, listeners.set(owner, handler));
  }

  removeReminder(owner: object): void {
    for (const listeners of this.listeners.values()) listeners.delete(owner);
  }

  changeValue(type: ValueChangeType): void {
    this.changedValues.set(type, undefined);
    clock.after(CALM, this, this.tell);
  }

  changeItem(id: number, count: number): void {
    this.changedItems.set(id, count);
    clock.after(CALM, this, this.tell);
  }

  private tell(): void {
    for (const changes of [this.changedValues, this.changedItems]) {
      for (const what of [...changes.keys()]) {
        const listeners = [...(this.listeners.get(what)?.values() ?? [])];
        for (const listener of listeners) guard(() => call(listener, changes.get(what)));
      }
      // What the listeners changed meanwhile is dropped: some answers note a change themselves, and would call for ever.
      changes.clear();
    }
  }

  /** Hangs a red dot on a control while something waits on the screen behind it, or the number of what waits there. */
  mark(control: Node, screen: ScreenName, count: number, place?: BadgePlace, isNumber = false): void {
    // A screen that isn't built yet has nothing to offer.
    const isShown = count > 0 && !!UIManager.getViewData(screen);
    UIManager.getOrAddReminderView(control, place, isNumber ? count : 0).visible = isShown;
  }

  // What waits somewhere for the player: how many things, 0 for nothing

  /** There is room in the formation for a hero who has no place yet. */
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

  /** What can be put together. */
  getTalismanPiece(): number {
    return countWhole(GameData.tables.magic_equip);
  }

  getPetPiece(): number {
    return countWhole(GameData.tables.pet_equip);
  }

  getMail(): number {
    return GameData.MessageProxy.mailDic.values.filter(mail => !mail.is_read || mail.has_attachment).length;
  }

  getFriendReceiveReward(): number {
    const { receiveNum, receiveReward } = GameData.FriendProxy;
    const isFull = receiveNum >= maxGifts(GameData.tables, GameData.UserProxy.userInfo.getVip());
    return isFull ? 0 : receiveReward.length;
  }

  getMenuMessage(): number {
    return this.getMail() + this.getFriendReceiveReward() + GameData.FriendProxy.selfAddedFriends.length;
  }

  getPower(): number {
    return Number(GameData.EverydayGetPowerProxy.canClaim());
  }

  getCollect(): number {
    return Number(GameTool.EnableFavorite && !GameData.CollectProxy.hasRewarded);
  }

  getShopFreeRefreshTimes(type: PieceShopType): number {
    return Number(GameData.PieceShopProxy.getShopStatusInfo(type).refreshIsFree);
  }

  getDraw(): number {
    return Number(GameData.DrawProxy.canDraw());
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
    return Number(GameData.UserProxy.hasLv(openLv) && GameData.WorldBossProxy.isBossBattleAvailable);
  }

  getActivityDungeon(): number {
    const { DungeonProxy, DreamLandProxy, PlanetAdventureProxy } = GameData;
    const dungeons = DungeonProxy.getLeftTimes(DungeonType.EQUIP) + DungeonProxy.getLeftTimes(DungeonType.SOUL);
    return dungeons + this.getWorldBoss() + DreamLandProxy.hasTimes() + PlanetAdventureProxy.hasTimes();
  }
}

/** Talismans or pets of which the player has all pieces. */
function countWhole({ templates }: TreasureTable): number {
  const hasAll = ({ pieceID, pieceNum }: TreasureTemplateInfo) => GameData.ItemProxy.getItemCount(pieceID) >= pieceNum;
  return [...templates.values()].filter(hasAll).length;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    ReminderProxy: ReminderProxy;
  }
}
