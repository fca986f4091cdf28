// The fortune cat, which turns diamonds into gold.
import type { DraftOf } from '../common/tables/form.ts';
import type { fortuneTable } from '../common/tables/welfare.ts';
import { rising } from './curve.ts';
import { pricesByVip } from './vip-levels.ts';

export const fortune: DraftOf<typeof fortuneTable> = {
  openLv: 12,
  helpDescption: `1.每日0点重置次数；
2.每天可以免费招财2次；
3.免费次数用完后，招财需要消耗不同数量的钻石；
4.每天可以招财5次，VIP等级越高次数越多；
5.猫爪一挥，金币最多翻50倍，见者有份。`,
  eventGold: rising([
    [1, 520],
    [2, 540],
    [3, 560],
    [10, 710],
    [20, 1000],
    [50, 2970],
    [100, 7610],
  ]).map((gold, index) => [index + 1, gold]),
  numbers: pricesByVip([
    [0, 0, 2, 2, 4],
    [4, 6, 6, 8, 8],
    [10, 10, 10, 12, 12],
    [12, 14, 14, 14, 16],
    [16, 16, 18, 18, 18],
    [20, 20, 20, 22, 22],
    [22, 24, 24, 24, 26],
    [26, 26, 28, 28, 28],
    [30, 30, 30, 30, 30],
    [35, 35, 35, 35, 35],
    [40, 40, 40, 40, 40],
  ]),
  crits: [
    [2, 1000],
    [4, 2700],
    [8, 3000],
    [12, 2000],
    [16, 1000],
    [20, 300],
    [24, 200],
    [30, 150],
    [50, 100],
  ].map(([crit, weight]) => ({ crit: crit!, weight: weight!, news: crit! < 20 ? 0 : 4001 })),
};
