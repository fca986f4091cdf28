// The gifts that can be claimed once: for the first recharge, for VIP levels, for totals paid, and from the growth fund.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { firstRechargeGift, GROW_FUND_VIP, growFund, vipGift } from '../../../common/rules/recharge.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { totalRecharge, vipOf } from './index.ts';

const claims = playerRecord('recharge gifts', () => ({
  hasFirstGift: false,
  vipLevels: [] as number[],
  /** The claimed cumulative rewards, by the total in fen that each needs. */
  thresholds: [] as number[],
  hasFund: false,
  /** The player levels whose fund payout has been claimed. */
  fundLevels: [] as number[],
}));

const grant = (player: Player, items: readonly ItemInfo[]) => player.checkRoom(items).give(items);

export const rechargeGifts: Feature = {
  signIn(player) {
    const { hasFirstGift, vipLevels, thresholds, hasFund, fundLevels } = claims.read(player);
    player.send('s2c_first_recharge_gift_notify', { is_got_reward: Number(hasFirstGift) });
    player.send('s2c_add_recharge_reward_info', { rmb: thresholds });
    player.send('s2c_vip_lev_gift_status_notify', { got_lev: vipLevels });
    player.send('s2c_grow_fund_data_notify', { has_buy: hasFund, got_reward_lev: fundLevels });
  },

  requests: {
    c2s_get_first_recharge_gift_request(player) {
      const claimed = claims(player);
      if (totalRecharge(player) === 0) refuse(MSG_ERROR_CODE.eEC_FirstRecharge_NoRecharge);
      if (claimed.hasFirstGift) refuse(MSG_ERROR_CODE.eEC_FirstRecharge_GotGif);
      grant(player, firstRechargeGift(player.tables));
      claimed.hasFirstGift = true;
    },

    c2s_get_vip_lev_gift_request(player, { vip_lev = 0 }) {
      const { vipLevels } = claims(player);
      const gift = vipGift(player.tables, vip_lev) ?? refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      if (vipOf(player) < vip_lev) refuse(MSG_ERROR_CODE.eEC_LessVipLev);
      if (vipLevels.includes(vip_lev)) refuse(MSG_ERROR_CODE.eEC_Vip_HasGotGift);
      grant(player, gift);
      vipLevels.push(vip_lev);
      return { vip_lev };
    },

    c2s_add_recharge_reward_req(player, { rmb = 0 }) {
      const { thresholds } = claims(player);
      const rewards = player.tables.add_pay.thresholds.get(rmb) ?? refuse(MSG_ERROR_CODE.eEC_AddRecharge_NotReward);
      if (totalRecharge(player) < rmb) refuse(MSG_ERROR_CODE.eEC_AddRecharge_NotEnoughRecharge);
      if (thresholds.includes(rmb)) refuse(MSG_ERROR_CODE.eEC_AddRecharge_GotYet);
      grant(player, rewards);
      thresholds.push(rmb);
      return { rmb };
    },

    c2s_grow_fund_buy_request(player) {
      const claimed = claims(player);
      if (claimed.hasFund) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      if (vipOf(player) < GROW_FUND_VIP) refuse(MSG_ERROR_CODE.eEC_LessVipLev);
      player.take([growFund(player.tables).price]);
      claimed.hasFund = true;
    },

    c2s_grow_fund_get_reward_request(player, { lev = 0 }) {
      const { hasFund, fundLevels } = claims(player);
      const payout = growFund(player.tables).list.get(lev) ?? refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      if (!hasFund) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      if (player.lv < lev) refuse(MSG_ERROR_CODE.eEC_LessLevel);
      if (fundLevels.includes(lev)) refuse(MSG_ERROR_CODE.eEC_LevelGift_HasGotGift);
      grant(player, payout);
      fundLevels.push(lev);
      return { lev };
    },
  },
};
