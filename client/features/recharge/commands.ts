/*
 * Writes what the server reports about purchases and paid offers into the proxies, where the
 * screens and red dots read it. Notices carry the state as it stands, while replies confirm a
 * single claim or purchase. A reply with an error code changes nothing. Most replies do not list
 * the reward, so the handler looks it up in the game tables and passes it to showGift, after
 * recording the claim where there is one to record.
 */
import { firstRechargeGift, growFund, vipGift } from '../../../common/rules/recharge.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

/**
 * It takes no arguments, so it can also serve directly as the handler of PLAYER_LEVEL_UP below.
 */
const refreshRedDots = () => GameData.ReminderProxy.changeValue('ACTIVITY');

/** Shows a claimed gift, and then the compensation for a hero in it whom the player already had. */
function showGift(items: readonly ItemInfo[] = []): void {
  GameData.ItemProxy.push(items);
  GameData.ItemProxy.checkRepeat();
  refreshRedDots();
}

export const commands: Commands = {
  // Purchases

  s2c_recharge_record_notify({ goods_id: ids, total_recharge = 0, recharge_closed = false }) {
    GameData.RechargeProxy.isClosed = recharge_closed;
    GameData.RechargeProxy.rechargeValues = total_recharge;
    // The history is replaced as a whole, so ids missing from the notice are dropped. The handlers
    // for thresholds and levels below add to their sets instead, and a repeated entry does no harm
    // there.
    GameData.RechargeProxy.rechargeHistory = new Set(ids);
  },
  s2c_recharge_success_notify({ goods_id = 0, first_buy = false }) {
    GameData.RechargeProxy.purchased(goods_id, first_buy);
  },
  s2c_daily_recharge_data_notify({ day_index = 0, last_buy_time = 0 }) {
    GameData.RechargeProxy.dailyRechargeIndex = day_index;
    GameData.RechargeProxy.dailyRechargeBuyTime = last_buy_time;
  },

  // One-time gifts

  s2c_first_recharge_gift_notify({ is_got_reward }) {
    GameData.RechargeProxy.hasGotFirstRechargeReward = !!is_got_reward;
    refreshRedDots();
  },
  s2c_get_first_recharge_gift_response({ err_code }) {
    if (err_code) return;
    // Recorded before showGift, because that ends by refreshing the red dots, which should already
    // see the gift as claimed. The other claims below keep the same order.
    GameData.RechargeProxy.hasGotFirstRechargeReward = true;
    showGift(firstRechargeGift(GameData.tables));
  },
  s2c_add_recharge_reward_info({ rmb: thresholds }) {
    for (const threshold of thresholds) GameData.RechargeProxy.claimedThresholds.add(threshold);
    refreshRedDots();
  },
  s2c_add_recharge_reward_ret({ code, rmb = 0 }) {
    if (code) return;
    GameData.RechargeProxy.claimedThresholds.add(rmb);
    // The threshold just claimed is also the key of its reward. If the table has no such key,
    // showGift receives undefined and falls back to an empty list.
    showGift(GameData.tables.add_pay.thresholds.get(rmb));
  },
  s2c_vip_lev_gift_status_notify({ got_lev: levels }) {
    for (const lv of levels) GameData.VIPProxy.getGifit.add(lv);
  },
  s2c_get_vip_lev_gift_response({ err_code, vip_lev = 0 }) {
    if (err_code) return;
    GameData.VIPProxy.getGifit.add(vip_lev);
    showGift(vipGift(GameData.tables, vip_lev));
  },

  // Month card

  s2c_vip_expire_time_notify({ vip_expire_time = 0, get_vip_gift_time = 0 }) {
    // Both times are stored before the two reminders are told, so neither is worked out from a
    // half-updated month card.
    GameData.UserProxy.userInfo.vipExpireTime = vip_expire_time;
    GameData.MonthCardProxy.getVipGiftTime = get_vip_gift_time;
    GameData.ReminderProxy.changeValue('VIP');
    refreshRedDots();
  },
  s2c_get_vip_gift_response({ err_code }) {
    if (!err_code) showGift(GameData.tables.month_card.month.rewards);
  },

  // Growth fund

  s2c_grow_fund_data_notify({ has_buy = false, got_reward_lev: levels }) {
    GameData.GrowFundProxy.wasBuy = has_buy;
    for (const lv of levels) GameData.GrowFundProxy.claimedLevels.add(lv);
    refreshRedDots();
  },
  s2c_grow_fund_buy_response({ err_code }) {
    if (err_code) return;
    UIManager.showToast('成功购买成长基金');
    // Buying the fund only unlocks it, so no gift is shown here. The rewards are claimed level by
    // level through the reply below.
    GameData.GrowFundProxy.wasBuy = true;
    refreshRedDots();
  },
  s2c_grow_fund_get_reward_response({ err_code, lev = 0 }) {
    if (err_code) return;
    GameData.GrowFundProxy.claimedLevels.add(lev);
    showGift(growFund(GameData.tables).list.get(lev));
  },
  PLAYER_LEVEL_UP: refreshRedDots,
};
