// Families: levels, shop and donations.
import { FamilyMemberType } from '../common/enums/family.ts';
import { SystemID } from '../common/ids.ts';
import type { donateTable, familyShopTable, familyTable } from '../common/tables/family.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { HOUR } from '../common/time.ts';
import { soulID } from './hero.ts';
import { cast } from './hero-cast.ts';
import { ADVENTURE_CARD, BREAK_PILL, PET_PILL, PET_STONE, TALISMAN_PILL, TALISMAN_STONE } from './item-ids.ts';

const { GOLD, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE, HERO_SOUL } = SystemID;

const levels: [members: number, exp: number][] = [
  [30, 50000],
  [32, 150000],
  [34, 300000],
  [36, 1000000],
  [38, 1500000],
  [40, 3000000],
  [42, 4000000],
  [44, 5000000],
  [46, 7000000],
  [48, 0],
];

export const family: DraftOf<typeof familyTable> = {
  openLv: 25,
  needVip: 3,
  familyNameLimit: 12,
  applyNumber: 3,
  applyLimit: 50,
  noticeLimitChar: 60,
  listOnceNumber: 20,
  joinCD: 24 * HOUR,
  applySurvivalTime: 24 * HOUR,
  cancelDissolutionTime: 72 * HOUR,
  ignoreTime: 60000,
  maxNotice: 50,
  specialLimit: [[FamilyMemberType.Assistant, 2]],
  costItem: { id: MONEY, amount: 200 },
  familyLvConfig: levels.map(([memberLimit, exp], index) => ({ lv: index + 1, memberLimit, exp })),
};

const fixedGoods: [shopId: number, id: number, amount: number, lv: number, buyTime: number, costNumber: number][] = [
  [2010, GOLD, 100000, 1, 3, 750],
  [2020, FOOD, 20000, 1, 3, 600],
  [2030, TALISMAN_PILL, 500, 2, 2, 600],
  [2040, PET_PILL, 500, 2, 2, 600],
  [2050, SOUL, 3, 3, 3, 600],
  [2060, BREAK_PILL, 50, 3, 2, 600],
  [2070, TALISMAN_STONE, 10, 4, 2, 600],
  [2080, PET_STONE, 10, 4, 2, 600],
  [2090, MONEY, 30, 5, 1, 800],
];

/** The pieces of the first five talismans and of the first five pets. */
const treasurePieces = [622001, 632001].flatMap(first => [0, 1, 2, 3, 4].map(n => first + n));
const timeLimitedGoods = [
  ...treasurePieces.map(id => ({ item: { id, amount: 5 }, costNumber: 3000, quality: 1 })),
  ...cast.map((_, n) => ({ item: { id: soulID(903001 + n), amount: 2 }, costNumber: 4000, quality: 2 })),
];

export const familyShop: DraftOf<typeof familyShopTable> = {
  refreshTime: 24 * HOUR,
  fixed: fixedGoods.map(([shopId, id, amount, lv, buyTime, costNumber]) => ({
    shopId,
    item: { id, amount },
    lv,
    buyTime,
    costNumber,
  })),
  random: timeLimitedGoods.map((goods, index) => ({ shopId: 20001 + index, buyTime: 1, weight: 100, ...goods })),
  show: [
    [1, 1],
    [2, 3],
  ],
};

const donations: [type: number, id: number, amount: number, progress: number, family: number, own: number][] = [
  [1, GOLD, 20000, 1, 200, 200],
  [2, MONEY, 20, 3, 600, 600],
  [3, MONEY, 200, 5, 1500, 3000],
];

/** An item of a progress box: its amount in a family of level 1, and what each further level adds. */
type BoxItem = [id: number, first: number, perLevel: number];
const progressBoxes: [point: number, ...rewards: BoxItem[]][] = [
  [30, [GOLD, 35000, 5000], [FOOD, 8000, 2000]],
  [60, [VITALITY, 20, 3], [ADVENTURE_CARD, 5, 1]],
  [80, [EQUIP_PIECE, 20, 2], [SOUL, 5, 1]],
  [100, [HERO_SOUL, 35, 3], [601003, 1, 0]],
];

export const donate: DraftOf<typeof donateTable> = {
  donateNum: 1,
  help: `1.捐献分为初、中、高三种，每天可以选一种；
2.捐献有几率触发暴击，大幅提高家族贡献和家族活跃；
3.捐献进度达到宝箱要求，每位成员都可以领取；
4.家族等级越高，宝箱里的奖励越丰厚；
5.捐献进度和宝箱在每天24点清空，猫的记性也是。`,
  showtime: 1000,
  donate: donations.map(([type, id, amount, progressValue, contribution, personalContribution]) => ({
    type,
    cost: [{ id, amount }],
    probability: 3000,
    crits: 15000,
    progressValue,
    contribution,
    personalContribution,
  })),
  progress: progressBoxes.map(([point, ...rewards]) => [
    point,
    levels.map((_, index) => [
      index + 1,
      rewards.map(([id, first, perLevel]) => ({ id, amount: first + perLevel * index })),
    ]),
  ]),
};
