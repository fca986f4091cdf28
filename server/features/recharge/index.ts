// Purchases for money: diamonds and the month card. Their total decides the VIP level.

import { TaskType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { vipLevel } from '../../../common/rules/recharge-vip.ts';
import { daysBetween, SECOND } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { countProgress } from '../welfare/progress.ts';

const MAX_AT_ONCE = 100;

const purchases = playerRecord('recharge', () => ({
  /** The sum of all purchases, in fen (hundredths of a yuan). */
  total: 0,
  /** The pay ids that the player has bought at least once. */
  bought: [] as number[],
  cardUntil: 0,
  cardGiftTime: 0,
}));

/** The sum of the player's purchases, in fen. */
export const totalRecharge = (player: Player): number => purchases.read(player).total;
export const vipOf = (player: Player): number => vipLevel(player.tables, purchases(player).total);

/** Delivers a purchase `amount` times, and adds its price to the player's total. */
export function purchase(player: Player, payID: number, amount: number): void {
  const { pay, month_card } = player.tables;
  const goods = pay.goods.get(payID) ?? refuse(MSG_ERROR_CODE.eEC_Shop_NotFound);
  if (amount < 1 || amount > MAX_AT_ONCE) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
  const isCard = payID === month_card.month.requestId;
  // Daily gift packs have purchase rules of their own and are not on sale yet.
  if (!isCard && !goods.double) refuse(MSG_ERROR_CODE.eEC_Activity_NotOpen);

  const history = purchases(player);
  for (let i = 0; i < amount; i++) {
    const first_buy = goods.double === 1 && !history.bought.includes(payID);
    if (isCard) extendCard(player);
    else
      player.give(goods.rewards.map(({ id, amount }) => ({ id, amount: first_buy ? amount * pay.firstMul : amount })));
    if (!history.bought.includes(payID)) history.bought.push(payID);
    history.total += goods.price;
    player.send('s2c_recharge_success_notify', { goods_id: payID, goods_num: 1, first_buy });
    countProgress(player, TaskType.Recharge);
  }
}

function extendCard(player: Player): void {
  const { vipTime, money } = player.tables.month_card.month;
  const history = purchases(player);
  history.cardUntil = Math.max(history.cardUntil, player.transaction.now) + vipTime * SECOND;
  player.give([{ id: SystemID.MONEY, amount: money }]);
  sendCard(player);
}

function sendCard(player: Player): void {
  const { cardUntil, cardGiftTime } = purchases(player);
  player.send('s2c_vip_expire_time_notify', { vip_expire_time: cardUntil, get_vip_gift_time: cardGiftTime });
}

export const recharge: Feature = {
  signIn(player) {
    const { bought, total } = purchases(player);
    player.send('s2c_recharge_record_notify', { goods_id: bought, total_recharge: total });
    sendCard(player);
  },

  requests: {
    c2s_get_vip_gift_request(player) {
      const history = purchases(player);
      const { now } = player.transaction;
      if (history.cardUntil <= now) refuse(MSG_ERROR_CODE.eEC_Vip_Expire);
      if (history.cardGiftTime && daysBetween(history.cardGiftTime, now) === 0)
        refuse(MSG_ERROR_CODE.eEC_Vip_HasGotGift);
      player.give(player.tables.month_card.month.rewards);
      history.cardGiftTime = now;
    },
  },
};
