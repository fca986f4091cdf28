/*
 * Declares that ShopView may be opened with an optional shop type.
 */
import type { ShopItemListType } from '../../../common/enums/shop.ts';

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ShopView: { shopType?: ShopItemListType };
  }
}
