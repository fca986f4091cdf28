import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** The time-limited shops, which offer the same goods to all players. */
export class GlobalShopProxy extends FeatureProxy {
  static override readonly NAME = 'GlobalShopProxy';
  /** How often the player has bought each goods, by shop and goods id. */
  readonly status = new Dictionary<Dictionary<number>>();

  /** Clears a shop's purchase counts and requests the goods of its new round. */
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
