// The dungeon that the members of a family fight through together.
import { SystemID } from '../common/ids.ts';
import type { familyChapterTable } from '../common/tables/family-dungeon.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { monsterID } from './battle-monsters.ts';
import { rising } from './curve.ts';
import { BREAK_PILL, PET_PILL, TALISMAN_PILL } from './item-ids.ts';
import { VIP_LEVELS } from './vip-levels.ts';

const { GOLD, MONEY, FOOD, HERO_SOUL, SOUL } = SystemID;

const CHAPTERS = 30;
const CHECKPOINTS = 5;
const STARTING_FIX = 25;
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

/** The power of a checkpoint's first guard in these chapters. In the others it is 15 % above that of the rest. */
const leaderPower: Readonly<Record<number, number>> = { 0: 8261, 1: 10224, 9: 44212, 13: 63372 };

const chapterAt = (index: number) => ({
  id: 101 + index,
  name: `第${index + 1}章 魔王宝藏`,
  icon: `jiazumowangbz_0${(index % 3) + 1}`,
  // The last chapter is only announced: it has neither limits nor checkpoints.
  limit: index < CHAPTERS ? { chapterID: index && 100 + index, familyLv: Math.floor(index / 5) + 1 } : {},
  boxItems: [
    { id: HERO_SOUL, amount: 20 + 2 * index, weight: 20 },
    { id: SOUL, amount: 2 + Math.floor(index / 5), weight: 10 },
    { id: TALISMAN_PILL, amount: 100 + 10 * index, weight: 35 },
    { id: PET_PILL, amount: 100 + 10 * index, weight: 35 },
  ],
});

export const familyChapter: DraftOf<typeof familyChapterTable> = {
  openLv: 1,
  help: `1.每天可以免费挑战5次，0点恢复；
2.免费次数用完后，可以花钻石继续挑战；
3.VIP等级越高，能买的次数越多；
4.族长每天可以重置一次进度；
5.重置后从打到的关卡退回${STARTING_FIX}关，最低第1关，整章跳过的没有宝箱；
6.每打通一章，每位成员可以开一个宝箱；
7.上一轮没开的宝箱还留着，大魔王没数过。`,
  startingFix: STARTING_FIX,
  sweepOpenLv: 3,
  freeNumber: VIP_LEVELS.map(vip => [vip, 5]),
  costNumber: VIP_LEVELS.map(vip => [vip, { id: MONEY, amount: 10 + 5 * Math.floor(vip / 2) }]),
  chapter: Array.from({ length: CHAPTERS + 1 }, (_, index) => chapterAt(index)),
  checkpoint: Array.from({ length: CHAPTERS * CHECKPOINTS }, (_, index) => {
    const chapter = Math.floor(index / CHECKPOINTS);
    const firstMonster = index * 3;
    const won = [
      { id: GOLD, amount: gold[chapter]! },
      { id: FOOD, amount: food[chapter]! },
    ];
    return {
      id: index + 1,
      chapterID: 101 + chapter,
      name: '魔王守卫',
      description: '休想盗走大魔王大人的宝物！',
      icon: monsterID(firstMonster, 0),
      mapID: 'fubenmap3_4',
      contribution: 100,
      personalContribution: 100,
      monsters: SITES.map((site, place) => ({
        id: monsterID(firstMonster + place, Math.min(6, 2 + Math.floor(chapter / 6))),
        star: 3,
        site,
        combat: place === 0 ? (leaderPower[chapter] ?? Math.round(combat[chapter]! * 1.15)) : combat[chapter]!,
        hpMult: 6,
      })),
      challengeAward: [...won, { id: BREAK_PILL, amount: pills[chapter]! }],
      killAward: won,
    };
  }),
};
