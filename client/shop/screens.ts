/*
 * Adds ShopView to the typed screens, with an optional shop type.
 */
import type { ShopItemListType } from '../../common/terms/shops.ts';

declare module '../ui/UIManager.ts' {
  interface Screens {
    ShopView: { shopType?: ShopItemListType };
  }
}
