// Purchases for money: diamonds, the month card and the daily gift. Their total decides the VIP level.

import { TaskType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { dailyGift, isDailyGift, wasDoneToday } from '../../../common/rules/recharge.ts';
import { vipLevel } from '../../../common/rules/recharge-vip.ts';
import { SECOND } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { midnightJob } from '../time-activity/schedule.ts';
import { countProgress } from '../welfare/progress.ts';

const MAX_AT_ONCE = 100;

const purchases = playerRecord(
  'recharge',
  () => ({
    /** The sum of all purchases, in fen (hundredths of a yuan). */
    total: 0,
    /** The pay ids that the player has bought at least once. */
    bought: [] as number[],
    cardUntil: 0,
    cardGiftTime: 0,
  }),
  ['cardGiftTime'],
);

/** When the daily gift was last bought; 0 for never. */
const dailyGiftPurchase = playerRecord('daily gift', () => ({ time: 0 }), ['time']);

/** The sum of the player's purchases, in fen. */
export const totalRecharge = (player: Player): number => purchases.read(player).total;
export const vipOf = (player: Player): number => vipLevel(player.tables, purchases(player).total);

/** Gives a simulated player a VIP level, without any purchase. */
export function setVipLevel(player: Player, vip: number): void {
  purchases(player).total = player.tables.vip.rewards.get(vip)?.money ?? 0;
}

/** Delivers a purchase `amount` times, and adds its price to the player's total. */
export function purchase(player: Player, payID: number, amount: number): void {
  const { pay, month_card } = player.tables;
  const goods = pay.goods.get(payID) ?? refuse(MSG_ERROR_CODE.eEC_Shop_NotFound);
  if (amount < 1 || amount > MAX_AT_ONCE) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
  if (isDailyGift(player.tables, payID)) sellDailyGift(player, payID, amount);

  const history = purchases(player);
  for (let i = 0; i < amount; i++) {
    const first_buy = goods.double === 1 && !history.bought.includes(payID);
    if (payID === month_card.month.requestId) extendCard(player);
    else
      player.give(goods.rewards.map(({ id, amount }) => ({ id, amount: first_buy ? amount * pay.firstMul : amount })));
    if (!history.bought.includes(payID)) history.bought.push(payID);
    history.total += goods.price;
    player.send('s2c_recharge_success_notify', { goods_id: payID, goods_num: 1, first_buy });
    countProgress(player, TaskType.Recharge);
    for (const feature of player.transaction.game.activeFeatures) feature.paid?.(player, goods.price);
  }
}

const weekday = (player: Player) => new Date(player.transaction.now).getDay();

/** Refuses all but one piece of today's gift for the player's level, once a day, and records the sale. */
function sellDailyGift(player: Player, payID: number, amount: number): void {
  const { now } = player.transaction;
  const last = dailyGiftPurchase(player);
  if (payID !== dailyGift(player.tables, player.lv, weekday(player))?.payID) refuse(MSG_ERROR_CODE.eEC_Shop_OffShelf);
  if (amount > 1 || wasDoneToday(last.time, now)) refuse(MSG_ERROR_CODE.eEC_Shop_BuyLimit);
  last.time = now;
}

function sendDailyGift(player: Player): void {
  const { time } = dailyGiftPurchase.read(player);
  player.send('s2c_daily_recharge_data_notify', { day_index: weekday(player), last_buy_time: time });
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
  prepare(player, { vip = 0 }) {
    setVipLevel(player, vip);
  },

  signIn(player) {
    const { bought, total } = purchases(player);
    const recharge_closed = !player.transaction.game.settings.testPurchases;
    player.send('s2c_recharge_record_notify', { goods_id: bought, total_recharge: total, recharge_closed });
    sendCard(player);
    sendDailyGift(player);
  },

  jobs: { 'daily gift weekday': midnightJob(sendDailyGift) },

  requests: {
    c2s_get_vip_gift_request(player) {
      // The client marks the gift as taken when it asks, so a refusal must put that right.
      player.onRefusal({ push: sendCard });
      const history = purchases(player);
      const { now } = player.transaction;
      if (history.cardUntil <= now) refuse(MSG_ERROR_CODE.eEC_Vip_Expire);
      if (wasDoneToday(history.cardGiftTime, now)) refuse(MSG_ERROR_CODE.eEC_Vip_HasGotGift);
      player.give(player.tables.month_card.month.rewards);
      history.cardGiftTime = now;
      // The notice of a renewal just before may have undone the client's mark.
      sendCard(player);
    },
  },
};
