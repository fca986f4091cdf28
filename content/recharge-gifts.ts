// The gifts for first, daily and cumulative recharge, and the growth fund.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { addPayTable, everydayPayTable, firstPayTable, growFundTable } from '../common/tables/recharge.ts';
import { list, pictured, SHINES } from './reward-lists.ts';

const { GOLD, MONEY, FOOD } = SystemID;

export const firstPay: DraftOf<typeof firstPayTable> = {
  reward: pictured([GOLD, 200000], [FOOD, 60000]),
  hero: { id: 902028, effect: SHINES },
};

export const addPay: DraftOf<typeof addPayTable> = {
  explain: '充值越多，喵喵越胖',
  thresholds: [[30000000, pictured([GOLD, 10000])]],
};

const BANDS = [
  [1, 35],
  [36, 45],
  [46, 55],
  [56, 65],
  [66, 75],
  [76, 85],
  [86, 90],
  [91, 150],
] as const;

const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];
const FIRST_DAILY_GIFT = 11;

export const everydayPay: DraftOf<typeof everydayPayTable> = {
  buyMax: 1,
  bands: BANDS.map(([lvMin, lvMax], band) => ({
    lvMin,
    lvMax,
    // Sunday is day 0, and the last of the week's gifts.
    days: WEEKDAYS.map(day => [day, FIRST_DAILY_GIFT + 7 * band + ((day + 6) % 7)] as const),
  })),
};

export const growFund: DraftOf<typeof growFundTable> = {
  helpTip: '购买成长基金只需要500钻石，总计可以领取10000钻石',
  funds: [
    {
      vipLv: 3,
      price: { id: MONEY, amount: 500 },
      list: [
        [1, 500],
        [25, 500],
        [35, 1000],
        [45, 1000],
        [50, 1500],
        [55, 1500],
        [60, 2000],
        [65, 2000],
      ].map(([lv, diamonds]) => [lv!, list([MONEY, diamonds!])] as const),
    },
  ],
};
