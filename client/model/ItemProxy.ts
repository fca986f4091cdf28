import { ShopItemListType } from '../../common/enums/shop.ts';
import {
  getSystemType,
  isPlayerAttribute,
  SystemID,
  SystemID2PlayerAttribute,
  type SystemIDType,
} from '../../common/ids.ts';
import {
  type AnyTemplate,
  isBagFull,
  itemCount,
  itemTemplate,
  makeupRewards,
  shortItem,
  sumItems,
} from '../../common/rules/items.ts';
import type { ItemInfo } from '../../common/tables.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { EnumCoreNotify } from '../app/notifications.ts';
import { OwnedRecords } from '../app/OwnedRecords.ts';
import type { ValueChangeType } from '../app/value-change-types.ts';
import { clock } from '../engine/core/clock.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { UIManager } from '../ui/UIManager.ts';
import { player } from './player.ts';
import { GetItemType, type RewardParams } from './rewards.ts';

/** Which red dots hear of a count, beside those of equipment and talismans: these hear of all. */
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

/** Rewards that wait to be shown in one popup, or a hero who waits for an entrance. */
interface Reward {
  items: readonly ItemInfo[];
  readonly heroID?: number;
  readonly params?: RewardParams;
  readonly key?: string;
}

const isRole = (id: number) => ['HERO', 'MONSTER'].includes(getSystemType(id) ?? '');

/** How many the player has of everything, whether that is enough, and the popups that show what is new. */
export class ItemProxy extends FeatureProxy {
  static override readonly NAME = 'ItemProxy';
  /** Props, materials and pieces. `getItemCount` knows all else as well. */
  readonly itemInfos = new OwnedRecords<number>();
  protected override readonly ownedRecords = [this.itemInfos];
  /** The oldest first. */
  private readonly itemArr: Reward[] = [];
  /** Heroes who came although they are here already. */
  readonly repeatHeroArr: number[] = [];

  /** Whoever shows a count hears that there is nothing left. */
  override signInEnds(): void {
    for (const id of this.itemInfos.signInEnds()) this.setItem(id, 0);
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

  /** What of a kind the player has at all, in the order in which it first came. */
  getItemIDs(type: SystemIDType): number[] {
    return [...this.itemInfos].filter(([id, count]) => count && getSystemType(id) === type).map(([id]) => id);
  }

  /** Whoever changes a count does it here, so that all hear of it who depend on it. */
  setItem(id: number, count: number): void {
    const { userInfo } = GameData.UserProxy;
    const gain = count - this.getItemCount(id);
    if (id === SystemID.FamilyContribution) GameData.FamilyProxy.activeDegree = count;
    else if (isPlayerAttribute(id)) userInfo[SystemID2PlayerAttribute[id]] = count;
    else this.itemInfos.set(id, count);

    if (id === SystemID.VITALITY) userInfo.vitalityChangeTime = GameData.getNowTime();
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

  // Whether it is enough

  /** With `showAlert` a shortage is told, and leads to where more is to be had: see `showShortage`. */
  hasEnoughItem(
    id: number,
    amount: number,
    showAlert = false,
    okHandler?: Callback,
    ignoreGetItemTip = false,
  ): boolean {
    return this.hasEnoughItems([{ id, amount }], showAlert, okHandler, ignoreGetItemTip);
  }

  /** Of a whole cost the first item that is short is told. */
  hasEnoughItems(cost: Iterable<ItemInfo>, showAlert = false, okHandler?: Callback, ignoreGetItemTip = false): boolean {
    const short = shortItem(player, cost);
    if (short && showAlert) this.showShortage(short, okHandler, ignoreGetItemTip);
    return !short;
  }

  /**
   * Leads to where the missing amount is to be had. Where it can be bought on the spot, `okHandler` runs after that:
   * `ignoreGetItemTip` then shows no popup for the purchase.
   */
  showShortage({ id, amount: missing }: ItemInfo, okHandler?: Callback, ignoreGetItemTip = false): void {
    if (id === SystemID.VITALITY) UIManager.startup('VitalityLessView');
    else if (id === SystemID.GOLD) UIManager.startup('GoldLessView');
    else if (id === SystemID.MONEY) UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE });
    else this.sendNotification(EnumCoreNotify.ITEM_LESS, { id, missing, okHandler, ignoreGetItemTip });
    const name = this.getItemTemplate(id)?.name ?? id;
    UIManager.showToast(id === SystemID.MONEY ? '钻石数量不足，请前往充值' : `${name}不足`);
  }

  /** Only equipment, talismans and pets can fill a bag. */
  isBagFull(kind: SystemIDType | undefined): boolean {
    return isBagFull(GameData.tables, player, kind);
  }

  /** Whether there is room for one more of this. */
  checkBagFull(id: number, showAlert = false): boolean {
    const isFull = this.isBagFull(getSystemType(id));
    if (isFull && showAlert) UIManager.showToast('背包已满');
    return !isFull;
  }

  // What is new

  /**
   * Shows what the player has got, by and by, if other popups are open: heroes make their entrance first. What comes with
   * the same key before its popup opens is shown together. False when there is nothing to show.
   */
  push(gains: Iterable<ItemInfo>, params?: RewardParams, key?: string): boolean {
    const items = sumItems(gains);
    if (!items.length) return false;
    const waiting = key && this.itemArr.find(reward => reward.key === key);
    if (waiting) {
      waiting.items = sumItems(waiting.items, items);
      return true;
    }
    // Who waits for the end waits for the last popup.
    for (const { id } of items.toReversed()) if (isRole(id)) this.pushHero(id, { ...params, closeHandler: null });
    this.enqueue({ items, params, key });
    return true;
  }

  /** The hero makes an entrance, and that is all. */
  pushHero(heroID: number, params?: RewardParams): void {
    this.enqueue({ heroID, items: [], params });
  }

  private enqueue(reward: Reward): void {
    this.itemArr.push(reward);
    if (reward.key) clock.atFrameEnd(this, this.checkPush);
    else this.checkPush();
  }

  /** Opens the next popup, unless one is open. Each that closes calls it. */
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

  /** For the popup that has been opened: what it is to show. */
  shift(): readonly ItemInfo[] {
    return this.itemArr.shift()?.items ?? [];
  }

  /** Shows what came in place of heroes who are here already. The handler runs after that, or at once. */
  checkRepeat(completeHandler?: Callback): void {
    const rewards = this.repeatHeroArr.splice(0).flatMap(id => makeupRewards(GameData.tables, id));
    const isShown = this.push(rewards, { type: GetItemType.change, closeHandler: completeHandler });
    if (!isShown) call(completeHandler);
  }

  /** Somebody else has told the player of them. */
  clearRepeatHero(): void {
    this.repeatHeroArr.length = 0;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    ItemProxy: ItemProxy;
  }
}
