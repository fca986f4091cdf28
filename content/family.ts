// The family: its levels, its shop, its donations, and the treasury that it guards.
import { SystemID } from '../common/ids.ts';
import type { familyChapterTable } from '../common/tables/dungeons.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { donateTable, familyShopTable, familyTable } from '../common/tables/social.ts';
import { FamilyMemberType } from '../common/terms/family.ts';
import { rising } from './curve.ts';
import { FAMILY_SHOWN } from './dungeons.ts';
import { soulID } from './hero.ts';
import { cast } from './heroes.ts';
import { MONSTER_LOOKS, monsterID } from './monsters.ts';

const { GOLD, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE, HERO_SOUL } = SystemID;
const HOUR = 60 * 60 * 1000;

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

const fixed: [shopId: number, id: number, amount: number, lv: number, buyTime: number, costNumber: number][] = [
  [2010, GOLD, 100000, 1, 3, 750],
  [2020, FOOD, 20000, 1, 3, 600],
  [2030, 610013, 500, 2, 2, 600],
  [2040, 610015, 500, 2, 2, 600],
  [2050, SOUL, 3, 3, 3, 600],
  [2060, 610017, 50, 3, 2, 600],
  [2070, 610014, 10, 4, 2, 600],
  [2080, 610016, 10, 4, 2, 600],
  [2090, MONEY, 30, 5, 1, 800],
];

const treasures = [1, 2, 3, 4, 5].map(n => 622000 + n).concat([1, 2, 3, 4, 5].map(n => 632000 + n));
const random = [
  ...treasures.map(id => ({ item: { id, amount: 5 }, costNumber: 3000, quality: 1 })),
  ...cast.map((_, n) => ({ item: { id: soulID(903001 + n), amount: 2 }, costNumber: 4000, quality: 2 })),
];

export const familyShop: DraftOf<typeof familyShopTable> = {
  refreshTime: 24 * HOUR,
  fixed: fixed.map(([shopId, id, amount, lv, buyTime, costNumber]) => ({
    shopId,
    item: { id, amount },
    lv,
    buyTime,
    costNumber,
  })),
  random: random.map((goods, index) => ({ shopId: 20001 + index, buyTime: 1, weight: 100, ...goods })),
  show: [
    [1, 1],
    [2, 3],
  ],
};

const gifts: [type: number, id: number, amount: number, progress: number, family: number, own: number][] = [
  [1, GOLD, 20000, 1, 200, 200],
  [2, MONEY, 20, 3, 600, 600],
  [3, MONEY, 200, 5, 1500, 3000],
];

type Growing = [id: number, first: number, perLevel: number];
const boxes: [point: number, ...rewards: Growing[]][] = [
  [30, [GOLD, 35000, 5000], [FOOD, 8000, 2000]],
  [60, [VITALITY, 20, 3], [601010, 5, 1]],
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
  donate: gifts.map(([type, id, amount, progressValue, contribution, personalContribution]) => ({
    type,
    cost: [{ id, amount }],
    probability: 3000,
    crits: 15000,
    progressValue,
    contribution,
    personalContribution,
  })),
  progress: boxes.map(([point, ...rewards]) => [
    point,
    levels.map((_, index) => [
      index + 1,
      rewards.map(([id, first, perLevel]) => ({ id, amount: first + perLevel * index })),
    ]),
  ]),
};

// ---------- the treasury

const CHAPTERS = 30;
const CHECKPOINTS = 5;
const VIP_LEVELS = Array.from({ length: 11 }, (_, vip) => vip);
const SITES = [5, 1, 3, 4, 6];

const combat = rising(
  [
    [1, 7184],
    [2, 8890],
    [10, 38445],
    [14, 55106],
    [CHAPTERS, 150000],
  ],
  Math.round,
);
const gold = rising([
  [1, 12100],
  [2, 14100],
  [10, 29900],
  [14, 39600],
  [CHAPTERS, 80000],
]);
const food = rising([
  [1, 4400],
  [2, 4900],
  [10, 7700],
  [14, 9300],
  [CHAPTERS, 16000],
]);
const pills = rising(
  [
    [1, 10],
    [2, 10],
    [10, 16],
    [14, 18],
    [CHAPTERS, 30],
  ],
  Math.round,
);
/** The chief hits a little harder; these are known to the point. */
const chief: Readonly<Record<number, number>> = { 0: 8261, 1: 10224, 9: 44212, 13: 63372 };

export const familyChapter: DraftOf<typeof familyChapterTable> = {
  openLv: 1,
  help: `1.每天可以免费挑战5次，0点恢复；
2.免费次数用完后，可以花钻石继续挑战；
3.VIP等级越高，能买的次数越多；
4.族长每天可以重置一次进度；
5.重置后从第一关打起，最高到上一轮打到的地方；
6.每打通一章，每位成员可以开一个宝箱；
7.上一轮没开的宝箱还留着，大魔王没数过。`,
  freeNumber: VIP_LEVELS.map(vip => [vip, 5]),
  costNumber: VIP_LEVELS.map(vip => [vip, { id: MONEY, amount: 10 + 5 * Math.floor(vip / 2) }]),
  chapter: Array.from({ length: CHAPTERS }, (_, index) => ({
    id: 101 + index,
    name: `第${index + 1}章 魔王宝藏`,
    icon: `jiazumowangbz_0${(index % 3) + 1}`,
    familyLv: Math.floor(index / 5) + 1,
    showIDs: FAMILY_SHOWN,
  })),
  checkpoint: Array.from({ length: CHAPTERS * CHECKPOINTS }, (_, index) => {
    const chapter = Math.floor(index / CHECKPOINTS);
    const look = (index * 3) % MONSTER_LOOKS;
    const won = [
      { id: GOLD, amount: gold[chapter]! },
      { id: FOOD, amount: food[chapter]! },
    ];
    return {
      id: index + 1,
      chapterID: 101 + chapter,
      name: '魔王守卫',
      description: '休想盗走大魔王大人的宝物！',
      icon: monsterID(look, 0),
      mapID: 'fubenmap3_4',
      contribution: 100,
      personalContribution: 100,
      monsters: SITES.map((site, place) => ({
        id: monsterID((look + place) % MONSTER_LOOKS, Math.min(6, 2 + Math.floor(chapter / 6))),
        star: 3,
        site,
        combat: place === 0 ? (chief[chapter] ?? Math.round(combat[chapter]! * 1.15)) : combat[chapter]!,
        hpMult: 6,
      })),
      challengeAward: [...won, { id: 610017, amount: pills[chapter]! }],
      killAward: won,
    };
  }),
};
