import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import type { global_shop_goods } from '../../../common/messages.ts';
import { globalShops, globalShopType, purchasesLeft, type ShopActivityID } from '../../../common/rules/shop-limited.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { itemOf } from '../../model/rewards.ts';
import type { TimeActivityBaseInfo } from '../../model/TimeActivityBaseInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

export interface GlobalShopInfo {
  readonly id: number;
  /** The price before the discount; its amount is 0 if there is none. */
  readonly originCost: ItemInfo;
  readonly currentCost: ItemInfo;
  /** What one purchase gives. */
  readonly item: readonly ItemInfo[];
  /** The purchases a round; 0 for no limit. */
  readonly limit: number;
}

/**
 * The flash sales and the exchange shops, by shop type. Goods and counts belong to one round: `checkRound` drops them
 * when the clock or a new round record has moved on, and an open screen then asks for the goods again.
 */
export class GlobalShopProxy extends FeatureProxy {
  static override readonly NAME = 'GlobalShopProxy';
  /** The goods by id. A shop is absent until the goods of its current round have arrived. */
  readonly globalShopInfoDic = new Map<number, ReadonlyMap<number, GlobalShopInfo>>();
  /** How often the player has bought each goods in this round, by goods id. */
  readonly status = new Map<number, Map<number, number>>();
  /** The round records of the exchange shops. Those of the flash sales are in `TimeActivityProxy`. */
  readonly dataBase = new Map<number, TimeActivityBaseInfo>();
  /** The start of the round to which the goods and counts belong. */
  private readonly heldRounds = new Map<number, number>();

  getRounds(shopType: number): TimeActivityBaseInfo | undefined {
    const { id, type } = globalShops[shopType]!;
    if (id === TimeActivityID.LimitShop) return this.dataBase.get(shopType);
    return GameData.TimeActivityProxy.getActivity(id, type)?.baseData;
  }

  getBoughtCount(shopType: number, goodsID: number): number {
    return this.status.get(shopType)?.get(goodsID) ?? 0;
  }

  /** The purchases left of some goods. */
  buyTime(activityID: ShopActivityID, activityType: number, goodsID: number): number {
    const shopType = globalShopType(activityID, activityType);
    const limit = this.globalShopInfoDic.get(shopType)?.get(goodsID)?.limit ?? 0;
    return purchasesLeft(limit, this.getBoughtCount(shopType, goodsID));
  }

  /** Whether a round is running. The keep time does not count. */
  hasOpen(shopType: number): boolean {
    return !!this.getRounds(shopType)?.isAvailable && GameData.getNowTime() < this.activityDeadTime(shopType);
  }

  /** The end of the current round. */
  activityDeadTime(shopType: number): number {
    return (this.getRounds(shopType)?.endTime ?? -1) + 1;
  }

  setGoods(shopType: number, goods: readonly global_shop_goods[]): void {
    const infos = goods.map(({ id = 0, origin_cost, current_cost, item, limit = 0 }) => ({
      id,
      originCost: itemOf(origin_cost),
      currentCost: itemOf(current_cost),
      item: item.map(itemOf),
      limit,
    }));
    this.globalShopInfoDic.set(shopType, new Map(infos.map(info => [info.id, info])));
  }

  countPurchase(shopType: number, goodsID: number): void {
    const counts = this.status.get(shopType) ?? new Map<number, number>();
    this.status.set(shopType, counts.set(goodsID, this.getBoughtCount(shopType, goodsID) + 1));
  }

  /** Drops the goods and counts of an earlier round. A flash sale also announces the change and restocks. */
  checkRound(shopType: number): void {
    const round = this.getRounds(shopType)?.beginTime;
    const held = this.heldRounds.get(shopType);
    if (round === undefined || round === held) return;
    this.heldRounds.set(shopType, round);
    this.globalShopInfoDic.delete(shopType);
    if (held === undefined) return;
    this.status.delete(shopType);
    if (globalShops[shopType]!.id !== TimeActivityID.TimeLimitBuy) return;
    SocketManager.sendMsg('c2s_global_shop_item_req', { shop_type: shopType });
    GameData.TimeActivityProxy.sendOverMsg();
  }

  /** Asks for the goods of the current round, unless they are here or on their way. Open screens call it every second. */
  requestMissingGoods(shopType: number): void {
    this.checkRound(shopType);
    if (this.globalShopInfoDic.has(shopType) || SocketManager.isAwaited('c2s_global_shop_item_req')) return;
    SocketManager.sendMsg('c2s_global_shop_item_req', { shop_type: shopType });
  }

  requestBuy(shopType: number, { id, currentCost }: GlobalShopInfo): void {
    const { ItemProxy } = GameData;
    if (!this.getRounds(shopType)?.isAvailable) {
      UIManager.showToast('该活动已结束');
      return;
    }
    if (!ItemProxy.hasEnoughItems([currentCost], true)) return;
    if (ItemProxy.isBagFull('EQUIPMENT')) {
      UIManager.showToast('背包已满，请回收闲置装备');
      UIManager.startup('RecycleEquipView');
      return;
    }
    SocketManager.sendMsg('c2s_global_shop_buy_req', { shop_type: shopType, id });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    GlobalShopProxy: GlobalShopProxy;
  }
}
