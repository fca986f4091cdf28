// The regular shop, the four piece shops and the time-limited shops.
import { ShopItemListType } from '../../../common/enums/shop.ts';
import { getSystemType } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { shopPurchase } from '../../../common/rules/shop.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { inTimeLimitedHub } from '../../ui/hubs.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { GlobalShopProxy } from './GlobalShopProxy.ts';
import { LimitShopView, LimitShopViewMediator } from './LimitShopView.ts';
import { limitedShopCommands } from './limited-commands.ts';
import { PieceShopProxy } from './PieceShopProxy.ts';
import {
  EquipShopView,
  EquipShopViewMediator,
  HeroShopView,
  HeroShopViewMediator,
  PetShopView,
  PetShopViewMediator,
  TalismanShopView,
  TalismanShopViewMediator,
} from './PieceShopView.ts';
import { ShopEntranceView } from './ShopEntranceView.ts';
import { type PurchaseParams, ShopProxy } from './ShopProxy.ts';
import { type ShopParams, ShopView, ShopViewMediator } from './ShopView.ts';
import { TimeLimitBuyView, TimeLimitBuyViewMediator } from './TimeLimitBuyView.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

/**
 * Registers the screens, proxies and message handlers of all the shops. The handlers bring the
 * proxies up to date and queue the reward popups.
 */
export const shop: Feature = {
  screens: [
    { view: ShopEntranceView, sound: true },
    {
      view: ShopView,
      mediator: ShopViewMediator,
      sound: true,
      // Many screens send a player who is short of diamonds here to buy some. Their toast must do when none are sold.
      detour(params) {
        // The answer is false only for the diamond page while recharging is closed. Every other
        // case gives undefined, including a shop opened without params.
        const isForDiamonds = (params as ShopParams | undefined)?.shopType === ShopItemListType.RECHARGE;
        return isForDiamonds && GameData.RechargeProxy.isClosed ? false : undefined;
      },
    },
    { view: HeroShopView, mediator: HeroShopViewMediator, sound: true },
    { view: EquipShopView, mediator: EquipShopViewMediator, sound: true },
    { view: TalismanShopView, mediator: TalismanShopViewMediator, sound: true },
    { view: PetShopView, mediator: PetShopViewMediator, sound: true },
    { view: LimitShopView, mediator: LimitShopViewMediator, layer: 'timeactivityLayer', sound: true },
    {
      view: TimeLimitBuyView,
      mediator: TimeLimitBuyViewMediator,
      layer: 'timeactivityLayer',
      detour: inTimeLimitedHub,
      effect: 'static',
      sound: true,
    },
  ],
  proxies: [ShopProxy, PieceShopProxy, GlobalShopProxy],
  commands: {
    ...limitedShopCommands,

    // Shows what was bought; it changes no amounts held. The second argument carries the options
    // given with the purchase, through which a caller can suppress the popup.
    s2c_shop_buy_goods_response({ result, goods_id = 0, goods_num }, params) {
      const offer = GameData.ShopProxy.getShopInfo(goods_id);
      // Goods that the shop does not know are passed over too, since the gain is worked out from
      // their offer.
      if (result !== OK || !offer || (params as PurchaseParams | undefined)?.ignoreGetItemTip) return;
      // A count that is absent or 0 is taken as one pack. For a pack of 6000 food, that shows
      // 6000.
      GameData.ItemProxy.push([shopPurchase(offer, goods_num || 1).gain]);
    },

    // Fills the shop's existing status object instead of replacing it, so whoever holds that
    // object sees the new list.
    s2c_get_random_shop_data_response({ result, shop_type = 0, shop_data }) {
      if (result === OK && shop_data) GameData.PieceShopProxy.status.get(shop_type)?.update(shop_data);
      // Home drew its red dots before the lists had come.
      GameData.ReminderProxy.changeValue('Shop');
    },

    // The goods id finds what was sold in the shop's table, while the index finds the place on the
    // shelf. The two are needed separately: one gives the reward, the other the sold mark.
    s2c_random_shop_buy_goods_response({ result, shop_type = 0, goods_id = 0, goods_idx = 0 }) {
      const shop = GameData.PieceShopProxy.status.get(shop_type);
      const goods = shop?.table.goods.get(goods_id);
      if (result !== OK || !shop || !goods) return;
      // An index outside the list gives no place. The mark is then skipped, but the reward is
      // still shown.
      const place = shop.list[goods_idx];
      // This reply brings no new list, so the place has to be marked here for the shop to show it
      // as sold.
      if (place) place.isSoldOut = true;
      const { itemID: id, number: amount } = goods;
      // A hero gets an entrance instead of the plain popup. The check for a repeat waits until
      // that closes, so the compensation for a hero already owned appears after the entrance and
      // not over it.
      if (getSystemType(id) === 'HERO')
        GameData.ItemProxy.pushHero(id, { closeHandler: () => GameData.ItemProxy.checkRepeat() });
      else GameData.ItemProxy.push([{ id, amount }]);
    },

    // Both the toast and the new list depend on success; a refused refresh leaves the old goods on
    // show.
    s2c_random_shop_refresh_response({ result, shop_type = 0, shop_data }) {
      if (result === OK && shop_data) {
        UIManager.showToast('列表已刷新');
        GameData.PieceShopProxy.status.get(shop_type)?.update(shop_data);
      }
      // Runs after the update, so that the red dot is judged by the new refresh count. A failed
      // reply also gets here.
      GameData.ReminderProxy.changeValue('Shop');
    },
  },
};
