import { ShopItemListType, ShopItemSaleType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import { shopPurchase } from '../../../common/rules/shop.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { sortArrayWithKeys } from '../../app/lists.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

export interface ShopItemInfo {
  readonly shopID: number;
  /** The item whose icon the goods show. */
  readonly icon: number;
  readonly listType: ShopItemListType;
  readonly saleType: number;
  readonly name: string;
  /** 1 if the goods are left out of the shop's lists, although they can be bought. */
  readonly isHide: number;
  /** The item that one purchase gives, `number` times. For real-money goods it is their first reward. */
  readonly itemID: number;
  readonly number: number;
  /** The price in diamonds; 0 for real-money goods. */
  readonly emoney: number;
}

/** Parameters that are passed with a purchase and come back with its reply. */
export interface PurchaseParams {
  /** Suppresses the reward popup. */
  ignoreGetItemTip?: boolean;
}

/** The regular shop, whose goods are always the same. */
export class ShopProxy extends FeatureProxy {
  static override readonly NAME = 'ShopProxy';
  /** The goods by id in table order, diamond goods before real-money goods. */
  private readonly shopItemDic = readShop();

  /** What is on sale. */
  get shopItemInfos(): ShopItemInfo[] {
    const { isClosed } = GameData.RechargeProxy;
    return [...this.shopItemDic.values()].filter(goods => !isClosed || goods.listType !== ShopItemListType.RECHARGE);
  }

  getShopInfo(shopID: number): ShopItemInfo | undefined {
    return this.shopItemDic.get(shopID);
  }

  /** The goods that give an item, directly or in a pack, with the one to recommend first. */
  getHotGoodsList(itemID: number): ShopItemInfo[] {
    const goods = this.shopItemInfos.filter(offer => provides(offer, itemID));
    sortArrayWithKeys(goods, ['number', -1, 'saleType', 'emoney']);
    return goods;
  }

  /** Starts a purchase and returns whether it did. `okHandler` runs when the server has delivered the goods. */
  requestBuy(
    shopID: number,
    count = 1,
    okHandler?: Callback | null,
    params: PurchaseParams = {},
    noAlert = false,
  ): boolean {
    const number = count || 1;
    const offer = this.getShopInfo(shopID);
    if (!offer) {
      UIManager.showToast('未找到可购买信息');
      return false;
    }
    if (offer.listType === ShopItemListType.RECHARGE) {
      GameData.RechargeProxy.requestRecharge(shopID, number);
      return true;
    }
    if (!GameData.ItemProxy.hasEnoughItems([shopPurchase(offer, number).cost], !noAlert)) return false;
    SocketManager.sendMsg('c2s_shop_buy_goods_request', { goods_id: shopID, goods_num: number }, okHandler, params);
    return true;
  }
}

const badges: Readonly<Record<number, string>> = {
  [ShopItemSaleType.HOT]: 'res/shop/remai.png',
  [ShopItemSaleType.RECOMMEND]: 'res/shop/tuijian.png',
};

/** How goods are advertised. `bonus` is the first-purchase text of a diamond pack; it and `badge` may be empty. */
export function advertOf({ shopID, listType, saleType, itemID, number, emoney }: ShopItemInfo) {
  const isForMoney = listType === ShopItemListType.RECHARGE;
  const isFirst = isForMoney && itemID === SystemID.MONEY && !GameData.RechargeProxy.rechargeHistory.has(shopID);
  return {
    bonus: isFirst ? `首次加赠${number}钻石` : '',
    badge: isFirst ? 'res/shop/shuangbei.png' : (badges[saleType] ?? ''),
    price: isForMoney ? GameTool.formatMoney(GameData.tables.pay.goods.get(shopID)?.price ?? 0) : `${emoney}`,
  };
}

function readShop(): Map<number, ShopItemInfo> {
  const { shop, pay } = GameData.tables;
  const offers = new Map<number, ShopItemInfo>();
  for (const goods of shop.goods.values()) offers.set(goods.shopID, goods as ShopItemInfo);
  for (const goods of shop.recharge.values()) {
    const { id: itemID = 0, amount: number = 0 } = pay.goods.get(goods.shopID)?.rewards[0] ?? {};
    offers.set(goods.shopID, { ...goods, itemID, number, emoney: 0 } as ShopItemInfo);
  }
  return offers;
}

function provides({ listType, itemID }: ShopItemInfo, wanted: number): boolean {
  if (listType === ShopItemListType.RECHARGE) return wanted === SystemID.MONEY;
  const pack = GameData.tables.items.items.get(itemID)?.reward ?? [];
  return itemID === wanted || pack.some(({ id }) => id === wanted);
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    ShopProxy: ShopProxy;
  }
}
