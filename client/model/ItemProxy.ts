import { ShopItemListType } from '../../common/enums/shop.ts';
import {
  getSystemType,
  isPlayerAttribute,
  SystemID,
  SystemID2PlayerAttribute,
  type SystemIDType,
} from '../../common/ids.ts';
import type { Messages } from '../../common/messages.ts';
import {
  type AnyTemplate,
  isBagFull,
  itemCount,
  itemTemplate,
  makeupRewards,
  shortItem,
  sumItems,
} from '../../common/rules/items.ts';
import { intervalStart, regenerated, type Vitality } from '../../common/rules/vitality.ts';
import type { ItemInfo } from '../../common/tables.ts';
import type { RequestName, Sent } from '../../common/wire.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { EnumCoreNotify } from '../app/notifications.ts';
import { OwnedRecords } from '../app/OwnedRecords.ts';
import type { ValueChangeType } from '../app/value-change-types.ts';
import { clock } from '../engine/core/clock.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';
import { player } from './player.ts';
import { GetItemType, type RewardParams } from './rewards.ts';

/** The red-dot change that each item's count triggers. Equipment and talisman dots are triggered by every item. */
const changes: Readonly<Record<number, ValueChangeType>> = {
  [SystemID.LEVEL]: 'LEVEL',
  [SystemID.GOLD]: 'GOLD',
  [SystemID.MONEY]: 'MONEY',
  [SystemID.VITALITY]: 'VITALITY',
  [SystemID.EXP]: 'EXP',
  [SystemID.FOOD]: 'FOOD',
  [SystemID.SOUL]: 'SOUL',
  // The vouchers and cards for recruiting, and the card for adventures.
  601001: 'DrawCard',
  601002: 'DrawCard',
  601003: 'DrawCard',
  601004: 'DrawCard',
  601010: 'AdventureCard',
};

/** A queued reward popup: either a list of items or the entrance of a new hero. */
interface Reward {
  items: readonly ItemInfo[];
  readonly heroID?: number;
  readonly params?: RewardParams;
  readonly key?: string;
}

/**
 * How much the player has of gold, diamonds, each item and each piece of gear, and which heroes. Level-ups without an
 * answer count as unpaid, because a new sign-in may give their cost back.
 */
const countBelongings = (): ItemInfo[] =>
  sumItems(
    Array.from(player.items, ([id, amount]) => ({ id, amount })),
    Array.from(player.heroes.keys(), id => ({ id, amount: 1 })),
    [player.equips, player.talismans, player.pets].flatMap(gear =>
      Array.from(gear.values(), ({ tplId }) => ({ id: tplId, amount: 1 })),
    ),
    [SystemID.GOLD, SystemID.MONEY].map(id => ({ id, amount: itemCount(player, id) })),
    GameData.StepProxy.unansweredCost,
  );

/** What an earlier or the present vitality has become by now. */
const vitalityByNow = (state: Vitality): ItemInfo => {
  const { vitality } = regenerated(GameData.tables, state, GameData.UserProxy.userInfo.getVip(), GameData.getNowTime());
  return { id: SystemID.VITALITY, amount: vitality };
};

/** What the player has at one moment, to tell later what has come in since. */
interface Stock {
  readonly belongings: readonly ItemInfo[];
  readonly vitality: Vitality;
}

function takeStock(): Stock {
  const { vitality, vitalityChangeTime } = GameData.UserProxy.userInfo;
  return { belongings: countBelongings(), vitality: { vitality, vitalityChangeTime } };
}

const isRole = (id: number) => ['HERO', 'MONSTER'].includes(getSystemType(id) ?? '');

/** The player's item counts, affordability checks, and the queue of reward popups. */
export class ItemProxy extends FeatureProxy {
  static override readonly NAME = 'ItemProxy';
  /** The counts of props, materials and pieces. `getItemCount` also covers currencies and gear. */
  readonly itemInfos = new OwnedRecords<number>();
  protected override readonly ownedRecords = [this.itemInfos];
  /** The queue of reward popups, oldest first. */
  private readonly itemArr: Reward[] = [];
  /** Heroes that the player has just won but already owned. */
  readonly repeatHeroArr: number[] = [];
  /** What the player had when a request with gains was last sent or answered. What came later has not been shown yet. */
  private stock: Stock | undefined;
  /** The `stock` when the answer of such a request was lost with the line. */
  private stockAtLoss: Stock | undefined;

  /** Sets items that the server no longer lists to zero, so that screens showing them update. */
  override signInEnds(): void {
    for (const id of this.itemInfos.signInEnds()) this.setItem(id, 0);
    this.showLostGains();
  }

  override leave(): void {
    super.leave();
    this.itemArr.length = this.repeatHeroArr.length = 0;
  }

  override simulateInit(): void {
    GameData.UserProxy.userInfo.lv = 20;
  }

  // Counts

  getItemTemplate(id: number): AnyTemplate | undefined {
    return itemTemplate(GameData.tables, id);
  }

  getItemCount(id: number): number {
    return itemCount(player, id);
  }

  /** The ids of the owned items of one type, in the order in which they were first obtained. */
  getItemIDs(type: SystemIDType): number[] {
    return [...this.itemInfos].filter(([id, count]) => count && getSystemType(id) === type).map(([id]) => id);
  }

  /** Sets a count and notifies red dots and screens. Every change of a count must go through here. */
  setItem(id: number, count: number): void {
    const { userInfo } = GameData.UserProxy;
    if (id === SystemID.VITALITY) {
      // The new count contains all vitality that is due by now.
      GameData.VitalityProxy.checkVitality();
      userInfo.vitalityChangeTime = intervalStart(GameData.tables, userInfo, GameData.getNowTime());
    }
    const gain = count - this.getItemCount(id);
    if (id === SystemID.FamilyContribution) GameData.FamilyProxy.activeDegree = count;
    else if (isPlayerAttribute(id)) userInfo[SystemID2PlayerAttribute[id]] = count;
    else this.itemInfos.set(id, count);

    if (id === SystemID.MONEY && gain < 0) GameData.TimeActivityProxy.updateConsumeValue(-gain);

    const { ReminderProxy } = GameData;
    if (changes[id]) ReminderProxy.changeValue(changes[id]);
    if (id !== SystemID.FamilyContribution) {
      ReminderProxy.changeValue('EQUIP');
      ReminderProxy.changeValue('Talisman');
    }
    ReminderProxy.changeItem(id, count);
    if (id === SystemID.LEVEL && gain > 0) this.sendNotification(EnumCoreNotify.PLAYER_LEVEL_UP, count);
  }

  delItem(id: number, amount: number): void {
    this.setItem(id, this.getItemCount(id) - amount);
  }

  // Affordability

  /** Whether the player has the amount. With `showAlert`, a shortage goes to `showShortage`. */
  hasEnoughItem(
    id: number,
    amount: number,
    showAlert = false,
    okHandler?: Callback,
    ignoreGetItemTip = false,
  ): boolean {
    return this.hasEnoughItems([{ id, amount }], showAlert, okHandler, ignoreGetItemTip);
  }

  /** Whether the player can pay a whole cost. With `showAlert`, the first missing item goes to `showShortage`. */
  hasEnoughItems(cost: Iterable<ItemInfo>, showAlert = false, okHandler?: Callback, ignoreGetItemTip = false): boolean {
    const short = shortItem(player, cost);
    if (short && showAlert) this.showShortage(short, okHandler, ignoreGetItemTip);
    return !short;
  }

  /**
   * Opens the screen where a missing item can be obtained. If it can be bought there, `okHandler` runs after the
   * purchase, and `ignoreGetItemTip` suppresses the purchase's reward popup.
   */
  showShortage({ id, amount: missing }: ItemInfo, okHandler?: Callback, ignoreGetItemTip = false): void {
    if (id === SystemID.VITALITY) UIManager.startup('VitalityLessView');
    else if (id === SystemID.MONEY) UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE });
    else this.sendNotification(EnumCoreNotify.ITEM_LESS, { id, missing, okHandler, ignoreGetItemTip });
    const name = this.getItemTemplate(id)?.name ?? id;
    const isSoldForMoney = id === SystemID.MONEY && !GameData.RechargeProxy.isClosed;
    UIManager.showToast(isSoldForMoney ? '钻石数量不足，请前往充值' : `${name}不足`);
  }

  /** Whether the bag of a kind is full. Only equipment, talismans and pets have a limit. */
  isBagFull(kind: SystemIDType | undefined): boolean {
    return isBagFull(GameData.tables, player, kind);
  }

  /** Returns true if the bag has room for one more of this item. */
  checkBagFull(id: number, showAlert = false): boolean {
    const isFull = this.isBagFull(getSystemType(id));
    if (isFull && showAlert) UIManager.showToast('背包已满');
    return !isFull;
  }

  // Reward popups

  /**
   * Queues a reward popup, preceded by an entrance for each hero among the gains. Gains that are pushed with the same
   * `key` before the popup opens share it. Returns false if there is nothing to show.
   */
  push(gains: Iterable<ItemInfo>, params?: RewardParams, key?: string): boolean {
    const items = sumItems(gains);
    if (!items.length) return false;
    const waiting = key && this.itemArr.find(reward => reward.key === key);
    if (waiting) {
      waiting.items = sumItems(waiting.items, items);
      return true;
    }
    // Only the last popup gets the caller's `closeHandler`.
    for (const { id } of items.toReversed()) if (isRole(id)) this.pushHero(id, { ...params, closeHandler: null });
    this.enqueue({ items, params, key });
    return true;
  }

  /** Queues a hero's entrance without a reward popup. */
  pushHero(heroID: number, params?: RewardParams): void {
    if (GameData.RoleProxy.getRoleTemplate(heroID)) this.enqueue({ heroID, items: [], params });
    else call(params?.closeHandler);
  }

  private enqueue(reward: Reward): void {
    this.itemArr.push(reward);
    if (reward.key) clock.atFrameEnd(this, this.checkPush);
    else this.checkPush();
  }

  /** Sends a request whose answer shows what it gives. If that is lost with the line, the next sign-in shows it. */
  requestGains<N extends RequestName>(name: N, fields?: Sent<Messages[N]>): boolean {
    const { answered, failed } = this.expectGains();
    return SocketManager.sendMsg(name, fields, answered, undefined, failed);
  }

  /** Returns the handlers with which a request that is sent in another way does the same. To be called just before. */
  expectGains(okHandler?: Callback | null, failHandler?: Callback | null) {
    this.stock = takeStock();
    return {
      answered: () => {
        this.stock = takeStock();
        call(okHandler);
      },
      failed: () => {
        // A refusal or a time-out leaves the connection open.
        if (!SocketManager.isConnected) this.stockAtLoss ??= this.stock;
        call(failHandler);
      },
    };
  }

  private showLostGains(): void {
    if (!this.stockAtLoss) return;
    const { belongings, vitality } = this.stockAtLoss;
    this.stockAtLoss = undefined;
    const before = [...belongings, vitalityByNow(vitality)].map(({ id, amount }) => ({ id, amount: -amount }));
    const now = [...countBelongings(), vitalityByNow(GameData.UserProxy.userInfo)];
    this.push(sumItems(now, before).filter(({ amount }) => amount > 0));
    // What duplicate heroes were turned into is among these gains.
    this.clearRepeatHero();
  }

  /** Opens the next queued popup unless one is open. Each popup calls this when it closes. */
  checkPush(): void {
    const next = this.itemArr[0];
    if (!next) return;
    const popup = next.params?.showItemType ? 'LimitDrawRewardView' : 'GetItemView';
    if (UIManager.has(popup) || UIManager.has('ShowHeroView')) return;
    if (next.heroID) {
      this.itemArr.shift();
      UIManager.startup('ShowHeroView', { ...next.params, id: next.heroID });
    } else {
      UIManager.startup(popup, next.params);
    }
  }

  /** Removes the first queued reward and returns its items. Called by the popup that shows them. */
  shift(): readonly ItemInfo[] {
    return this.itemArr.shift()?.items ?? [];
  }

  /**
   * Shows the compensation for heroes that were already owned, then calls the handler (at once if there is none to
   * show).
   */
  checkRepeat(completeHandler?: Callback): void {
    const rewards = this.repeatHeroArr.splice(0).flatMap(id => makeupRewards(GameData.tables, id));
    const isShown = this.push(rewards, { type: GetItemType.change, closeHandler: completeHandler });
    if (!isShown) call(completeHandler);
  }

  /** Forgets the duplicate heroes, for screens that have shown the compensation themselves. */
  clearRepeatHero(): void {
    this.repeatHeroArr.length = 0;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    ItemProxy: ItemProxy;
  }
}
