// The seven-day targets: which day lists what, and their dates, which count from the day of the account's creation.
import { ServerOpenQuestType } from '../enums/welfare.ts';
import type { Tables } from '../tables.ts';
import { daysBetween, startOfDay } from '../time.ts';

export function sevenDayDates({ open_service: { days } }: Tables, createTime: number, now: number) {
  return {
    /** 0 on the day of the account's creation. It keeps rising after the last day. */
    currDayIndex: daysBetween(createTime, now),
    /** The last millisecond in which progress counts. */
    activityDeadTime: startOfDay(createTime, days.size) - 1,
    /** The last millisecond in which rewards can be claimed. */
    rewardDeadTime: startOfDay(createTime, days.size + 1) - 1,
  };
}

/** The first day, counted from 1, that lists a matching target; 0 if none does. */
function firstDayWith({ open_service: { days } }: Tables, matches: (id: number) => boolean): number {
  for (const [day, lists] of days) if (lists.some(({ ids }) => ids.some(matches))) return day;
  return 0;
}

export const dayOfTarget = (tables: Tables, targetID: number): number => firstDayWith(tables, id => id === targetID);

export const dayOfGoods = (tables: Tables, goodsID: number): number =>
  firstDayWith(tables, id => {
    const target = tables.open_service.targets.get(id);
    return target?.type === ServerOpenQuestType.HalfBuy && target.number.includes(goodsID);
  });
