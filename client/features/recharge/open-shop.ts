/*
 * Opens the shop on its list of goods for recharging.
 */
import { ShopItemListType } from '../../../common/enums/shop.ts';
import { UIManager } from '../../ui/UIManager.ts';

export const openRechargeShop = () => UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE });
