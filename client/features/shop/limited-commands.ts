// The messages of the flash sales and the exchange shops.
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { globalShopType } from '../../../common/rules/shop-limited.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { TimeActivityBaseInfo } from '../../model/TimeActivityBaseInfo.ts';

const { LimitShop, TimeLimitBuy } = TimeActivityID;

/**
 * Each handler writes to the proxies under a shop type. For the two activity messages,
 * globalShopType builds that key from the activity and its type.
 */
export const limitedShopCommands: Commands = {
  s2c_global_shop_item_ret({ shop_type = 0, goods }) {
    GameData.GlobalShopProxy.setGoods(shop_type, goods);
  },

  // Each shop named in the message gets a whole new map, so counts that are not sent again are
  // dropped. Shops that are not named keep theirs.
  s2c_syn_global_shop_buy_info({ buy_info }) {
    for (const { shop_type = 0, info } of buy_info) {
      GameData.GlobalShopProxy.status.set(shop_type, new Map(info.map(({ id = 0, count = 0 }) => [id, count])));
    }
  },

  // The reply gives only an id, so the reward comes from the goods held. Without them neither the
  // popup nor the count follows.
  s2c_global_shop_buy_ret({ result, shop_type = 0, id = 0 }) {
    const goods = GameData.GlobalShopProxy.globalShopInfoDic.get(shop_type)?.get(id);
    if (result !== MSG_ERROR_CODE.eEC_Sucess || !goods) return;
    GameData.ItemProxy.push(goods.item);
    GameData.GlobalShopProxy.countPurchase(shop_type, id);
  },

  s2c_syn_xianshishangdian_info({ activity_type = 0, base }) {
    const shopType = globalShopType(LimitShop, activity_type);
    GameData.GlobalShopProxy.dataBase.set(shopType, new TimeActivityBaseInfo(base));
    // Comes after the new times are stored, so that the check sees them.
    GameData.GlobalShopProxy.checkRound(shopType);
  },

  // The flash sale's times go to TimeActivityProxy, unlike those of the exchange shops, but the
  // round check is the same.
  s2c_syn_xianshiqianggou_info({ activity_type = 0, base }) {
    GameData.TimeActivityProxy.setActivity(TimeLimitBuy, { activity_type, base });
    GameData.GlobalShopProxy.checkRound(globalShopType(TimeLimitBuy, activity_type));
  },
};
