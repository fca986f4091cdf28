import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** The shops that sell the same to everyone for a time. */
export class GlobalShopProxy extends FeatureProxy {
  static override readonly NAME = 'GlobalShopProxy';
  /** By shop and goods: how often the player has bought. */
  readonly status = new Dictionary<Dictionary<number>>();

  /** A new round with new goods. */
  restock(shop: number): void {
    this.status.get(shop)?.clear();
    SocketManager.sendMsg('c2s_global_shop_item_req', { shop_type: shop });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    GlobalShopProxy: GlobalShopProxy;
  }
}
