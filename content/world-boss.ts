// The daily world boss, which opens at six in the evening.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { worldBossTable } from '../common/tables/world-boss.ts';
import { MINUTE } from '../common/time.ts';

const { GOLD, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE } = SystemID;

const PLANETS = [
  '章鱼星球',
  '蛋糕星球',
  '海洋星球',
  '莲花星球',
  '恐龙星球',
  '美人鱼星球',
  '蘑菇星球',
  '喵乃伊星球',
  '玩具星球',
  '小丑星球',
];

/** In tens of thousands, from level 20 on. */
const HEALTH = `453 480 507 534 561 588 615 643 638 629
  618 637 649 701 753 806 884 962 1040 1119
  1197 1278 1359 1440 1521 1602 1712 1821 1932 2041
  2151 2235 2319 2402 2486 2569 2685 2801 2917 3032
  3148 3242 3336 3431 3525 3619 3729 3839 3948 4058
  4168 4261 4354 4447 4539 4633 4759 4884 5010 5136
  5261 5481 5699 5918 6137 6356 6665 6974 7283 7592
  7901 8269 8637 9004 9372 9740 10213 10687 11160 11633 12107`
  .split(/\s+/)
  .map(Number);
const FIRST_LEVEL = 20;

const bands = (...rows: [max: number, amount: number][]) =>
  rows.map(([max, amount], index) => ({ min: index === 0 ? 1 : rows[index - 1]![0] + 1, max, amount }));

/** The rewards by place in the damage ranking. Places 21 to 30 get none, as the game's design has it. */
const places: [min: number, max: number, gold: number, food: number, souls: number][] = [
  [1, 1, 100000, 18000, 18],
  [2, 2, 80000, 16000, 16],
  [3, 3, 60000, 14000, 14],
  [4, 5, 50000, 12000, 12],
  [6, 10, 40000, 10000, 10],
  [11, 20, 20000, 8000, 8],
  [31, 50, 15000, 6000, 6],
  [51, 100, 10000, 4000, 4],
  [101, 200, 5000, 2000, 2],
];

export const worldBoss: DraftOf<typeof worldBossTable> = {
  openLv: FIRST_LEVEL,
  helpTip: `1.每天18:00开始炮轰，持续15分钟；
2.星球被击毁后，马上会飞来更高一级的星球；
3.每一炮都有金币，打偏了也有；
4.结束后按当天总伤害发放排名奖励；
5.参加过的喵喵都能免费开一个宝箱，24:00前有效；
6.打出最后一炮的喵喵，额外获得奖励和一个宝箱；
7.阵容攻击越高，炮弹伤害越高，炮弹本人表示很晕。`,
  recoverTime: MINUTE,
  openTime: 18 * 60 * MINUTE,
  continueTime: 15 * MINUTE,
  boss: HEALTH.map((health, index) => {
    const icon = (index % PLANETS.length) + 1;
    return { id: index + 1, lv: FIRST_LEVEL + index, icon, name: PLANETS[icon - 1]!, hp: health * 10000 };
  }),
  refresh: Array.from({ length: 11 }, (_, vip) => [vip, { id: MONEY, amount: 10 }]),
  inspire: [
    {
      id: 1,
      attribute: 2000,
      number: 1,
      costs: bands(
        [20, 20000],
        [30, 30000],
        [40, 40000],
        [50, 60000],
        [60, 80000],
        [70, 100000],
        [80, 130000],
        [85, 150000],
        [90, 160000],
        [95, 170000],
        [110, 180000],
      ).map(({ min, max, amount }) => ({ min, max, cost: { id: GOLD, amount } })),
    },
    { id: 2, attribute: 3000, number: 2, costs: [{ min: 1, max: 110, cost: { id: MONEY, amount: 30 } }] },
  ],
  shellTime: { min: 1000, max: 3000 },
  shell: [0, 750, 3000, 750, 0].map((multiple, index) => ({
    id: index + 1,
    weight: 2000,
    multipleMin: multiple,
    multipleMax: multiple,
  })),
  participateRewards: bands(
    [20, 2000],
    [30, 2000],
    [40, 2000],
    [50, 2000],
    [60, 2000],
    [70, 2500],
    [80, 3000],
    [85, 3500],
    [90, 3700],
    [95, 3900],
    [110, 4000],
  ).map(({ min, max, amount }) => ({ min, max, rewards: [{ id: GOLD, amount }] })),
  damageRankRewards: places.map(([min, max, gold, food, souls]) => ({
    min,
    max,
    rewards: [
      { id: GOLD, amount: gold },
      { id: FOOD, amount: food },
      { id: SOUL, amount: souls },
    ],
  })),
  finalReward: [
    { id: GOLD, amount: 100000 },
    { id: SOUL, amount: 5 },
  ],
  boxReward: [
    { id: VITALITY, least: 20, most: 60, weight: 2500 },
    { id: MONEY, least: 5, most: 15, weight: 5000 },
    { id: EQUIP_PIECE, least: 20, most: 80, weight: 2500 },
  ],
  boxes: { participate: 1, final: 1 },
};
