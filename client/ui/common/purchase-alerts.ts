// The alerts that sell what a day allows only so often: tries, refreshes and vitality. Each shows `alertHint`'s count.
import { type PieceShopType, ShopItemListType } from '../../../common/enums/shop.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { AlertInfoType, UIManager } from '../UIManager.ts';
import { nextVipWithMorePurchases, type PurchaseMode } from './alertHint.ts';

/** Asks whether to buy. `shop` names the piece shop whose goods are refreshed. */
export function offerPurchase(
  mode: PurchaseMode,
  title: string | null,
  question: string,
  buy: () => unknown,
  shop?: PieceShopType,
): void {
  UIManager.showAlert(question, buy, title, AlertInfoType.CANCEL_CONFIRM, null, null, mode, shop);
}

/** Asks whether to buy one more try of a game mode. */
export function offerTry(mode: PurchaseMode, title: string, { id, amount }: ItemInfo, buy: () => unknown): void {
  const currency = GameData.ItemProxy.getItemTemplate(id)?.name;
  offerPurchase(mode, title, `是否花费${amount}${currency}购买挑战次数？`, buy);
}

/** For a player who has made all of today's purchases: offers a recharge if a higher VIP level allows more. */
export function offerHigherLimit(mode: PurchaseMode, atHighestLimitToast: string): void {
  const openShop = () => UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE });
  if (nextVipWithMorePurchases(mode)) offerPurchase(mode, '充值', '是否前往商城充值提升次数', openShop);
  else UIManager.showToast(atHighestLimitToast);
}
