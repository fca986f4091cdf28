// The rules of the paid offers: the daily gift, the month card, the growth fund and the one-time gifts.
import type { PayInfo } from '../tables/recharge.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { DAY, daysBetween } from '../time.ts';

/** The VIP level from which the growth fund is sold. It is also the fund's key in its table. */
export const GROW_FUND_VIP = 3;

export const growFund = (tables: Tables) => tables.grow_fund.funds.get(GROW_FUND_VIP)!;

/** The daily gift on sale to a player of level `lv`. Weekday 0 is Sunday. */
export function dailyGift({ everyday_pay: { bands }, pay }: Tables, lv: number, weekday: number): PayInfo | undefined {
  const payID = (bands.findLast(band => band.lvMin <= lv) ?? bands[0])?.days.get(weekday);
  return payID === undefined ? undefined : pay.goods.get(payID);
}

/** Whether a purchase is a daily gift of any weekday and level. */
export const isDailyGift = ({ everyday_pay: { bands } }: Tables, payID: number): boolean =>
  bands.some(({ days }) => [...days.values()].includes(payID));

/** Whether something that is allowed once a day has been done today, or later by a clock that was ahead. */
export const wasDoneToday = (lastTime: number, now: number): boolean => daysBetween(lastTime, now) <= 0;

/** The whole days left on a month card; negative once it has expired. */
export const cardDaysLeft = (expiry: number, now: number): number => Math.floor((expiry - now) / DAY);

/** The first-recharge gift, with its hero last. */
export function firstRechargeGift({ first_pay: { reward, hero } }: Tables): (ItemInfo & { effect: number })[] {
  return [...reward, { id: hero.id, amount: 1, effect: hero.effect }];
}

export const vipGift = (tables: Tables, vip: number) =>
  tables.vip.rewards.get(vip)?.items.map(({ id, number, effect }) => ({ id, amount: number, effect }));
