import { FeatureProxy } from '../app/feature.ts';
import { isYesterday } from '../app/GameData.ts';
import { Dictionary } from '../engine/core/dictionary.ts';

export class PieceShopProxy extends FeatureProxy {
  static override readonly NAME = 'PieceShopProxy';
  /** By shop: the refreshes that the player has paid for today, and when the last one was. */
  readonly status = new Dictionary<{ playerRefreshTimes: number; lastPlayerRefreshTime: number }>();

  override newDay(): void {
    for (const shop of this.status.values) if (isYesterday(shop.lastPlayerRefreshTime)) shop.playerRefreshTimes = 0;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    PieceShopProxy: PieceShopProxy;
  }
}
