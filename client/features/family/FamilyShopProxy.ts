import { FamilyShopType } from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { FamilyShopInfo } from '../../../common/tables/family.ts';
import { SECOND } from '../../../common/time.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { clamp } from '../../engine/core/geometry.ts';
import { resultText } from '../../net/resultTexts.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

const { Static, Random } = FamilyShopType;

const LIST_RETRY_MS = 10 * SECOND;

/** One row of the shop. `index` is the shop id of fixed goods, and the position of time-limited ones. */
export interface FamilyOffer {
  readonly type: FamilyShopType;
  readonly index: number;
  readonly goods: FamilyShopInfo;
  /** How many more purchases the limit allows. */
  readonly left: number;
}

export class FamilyShopProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyShopProxy';
  /** How often the player has bought each goods, by `FamilyShopType` and index. */
  readonly buyInfoDic = { [Static]: new Map<number, number>(), [Random]: new Map<number, number>() };
  /** The shop ids of the time-limited list. */
  private randomShopIDs: readonly number[] = [];
  /** When the time-limited list was drawn; 0 until known. */
  private lastRefreshTime = 0;
  /** The list is not asked for again before this time. */
  private listRetryTime = 0;
  private hasBuyInfo = false;

  override newDay(): void {
    this.buyInfoDic[Static].clear();
  }

  /** A purchase may have been lost with the connection, or made on another device. */
  override signInEnds(): void {
    if (this.hasBuyInfo) SocketManager.sendMsg('c2s_family_buy_info_req');
    this.lastRefreshTime = this.listRetryTime = 0;
  }

  /** The rows of one list, with those that are sold out at the end. */
  getOffers(type: FamilyShopType): FamilyOffer[] {
    const indexes = type === Static ? GameData.tables.family_shop.fixed.keys() : this.randomShopIDs.keys();
    const offers = [...indexes].flatMap(index => this.getOffer(type, index) ?? []);
    return offers.sort((a, b) => Number(a.left <= 0) - Number(b.left <= 0) || a.index - b.index);
  }

  getOffer(type: FamilyShopType, index: number): FamilyOffer | undefined {
    const { fixed, random } = GameData.tables.family_shop;
    const goods = type === Static ? fixed.get(index) : random.get(this.randomShopIDs[index] ?? 0);
    return goods && { type, index, goods, left: goods.buyTime - (this.buyInfoDic[type].get(index) ?? 0) };
  }

  isLocked({ lv }: FamilyShopInfo): boolean {
    return lv > GameData.FamilyProxy.familyInfo.lv;
  }

  requestBuy({ type, index, goods }: FamilyOffer): void {
    const { ItemProxy } = GameData;
    if (this.isLocked(goods)) UIManager.showToast(`家族等级要达到${goods.lv}级才可购买哦`);
    // The server may already have drawn the next list, and would sell whatever stands at this position there.
    else if (type === Random && this.timeToRenewal() < 0)
      UIManager.showToast(resultText(MSG_ERROR_CODE.eEC_Shop_OffShelf).text);
    else if (
      ItemProxy.hasEnoughItem(SystemID.FamilyContribution, goods.costNumber, true) &&
      ItemProxy.checkBagFull(goods.item.id, true)
    ) {
      SocketManager.sendMsg('c2s_family_shop_buy_req', { buy_type: type, index });
    }
  }

  /** Asks for the purchase counts once in each sign-in. */
  requestFamilyBuyInfo(): void {
    this.hasBuyInfo ||= SocketManager.sendMsg('c2s_family_buy_info_req');
  }

  /** The ms until the time-limited list is renewed. Once that time has passed, it asks for the new list. */
  getLeftRandomRefreshTime(): number {
    const now = GameData.getNowTime();
    const left = this.timeToRenewal();
    if (left < 0 && now >= this.listRetryTime) {
      this.listRetryTime = now + LIST_RETRY_MS;
      SocketManager.sendMsg('c2s_family_shop_info_req');
    }
    return clamp(left, 0, GameData.tables.family_shop.refreshTime);
  }

  /** In ms; negative once the time-limited list has run out. */
  private timeToRenewal(): number {
    return this.lastRefreshTime + GameData.tables.family_shop.refreshTime - GameData.getNowTime();
  }

  setRandomList(shopIDs: readonly number[], refreshTime: number): void {
    this.randomShopIDs = shopIDs;
    this.lastRefreshTime = refreshTime;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FamilyShopProxy: FamilyShopProxy;
  }
}
