// The mines, in pages of nine with the richest first.
import { MineType } from '../common/enums/mine.ts';
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { mineGrabbingTable } from '../common/tables/mine.ts';
import { HOUR } from '../common/time.ts';
import { monsterID } from './battle-monsters.ts';

const { GOLD, MONEY, VITALITY, FOOD } = SystemID;

const { NORMAL, DIAMOND } = MineType;

const mines: [area: number, mineID: number, name: string, icon: string, gold: number, food: number, box: number][] = [
  [NORMAL, 1001, '石矿', 'shikuang_1', 19, 4, 601062],
  [NORMAL, 1002, '铁矿', 'tiekuang_1', 22, 5, 601063],
  [NORMAL, 1003, '赤铜矿', 'tongkuang_1', 25, 6, 601064],
  [NORMAL, 1004, '银矿', 'yinkuang_1', 29, 7, 601065],
  [NORMAL, 1005, '金矿', 'jinkuang_1', 34, 8, 601066],
  [NORMAL, 1006, '水晶矿', 'shuijingkuang_1', 39, 9, 601067],
  [DIAMOND, 2002, '铁矿', 'tiekuang_1', 36, 8, 601064],
  [DIAMOND, 2003, '赤铜矿', 'tongkuang_1', 41, 9, 601065],
  [DIAMOND, 2004, '银矿', 'yinkuang_1', 47, 11, 601066],
  [DIAMOND, 2005, '金矿', 'jinkuang_1', 55, 13, 601067],
  [DIAMOND, 2006, '水晶矿', 'shuijingkuang_1', 63, 15, 601068],
  [DIAMOND, 2007, '赤晶矿', 'chishuijingkuang_1', 72, 17, 601068],
];

const GUARD_SITES = [1, 3, 4, 5, 6];
const guards = (mineID: number) =>
  GUARD_SITES.map((site, index) => ({
    id: monsterID(mineID + index, 2),
    star: 3,
    site,
    combat: site === 5 ? 4898 : 3767,
  }));

const hours = [
  100, 200, 400, 600, 900, 1200, 1600, 2100, 2500, 3000, 3600, 4200, 4800, 5600, 6400, 7200, 8000, 9000, 10000, 11000,
];

/** The last digits of the ids of a page's nine mines, for the pages up to a number. The first pages are the richest. */
const normalPages = [
  { upTo: 2, sites: [2, 5, 2, 5, 6, 3, 2, 2, 4] },
  { upTo: 10, sites: [2, 4, 2, 3, 5, 3, 2, 2, 4] },
  { upTo: 25, sites: [1, 3, 2, 2, 4, 2, 1, 3, 2] },
  { upTo: 50, sites: [1, 2, 1, 2, 3, 1, 2, 1, 1] },
  { upTo: 60, sites: [1, 2, 1, 1, 3, 1, 1, 1, 1] },
];

const diamondPages = [
  { upTo: 5, sites: [2, 6, 3, 5, 7, 4, 3, 2, 5] },
  { upTo: 15, sites: [2, 4, 3, 3, 6, 4, 2, 3, 5] },
  { upTo: 30, sites: [2, 3, 2, 3, 5, 2, 2, 3, 4] },
];

const pages = (area: number, firstID: number, kinds: typeof normalPages) =>
  Array.from({ length: kinds.at(-1)!.upTo }, (_, index) => {
    const { sites } = kinds.find(kind => index < kind.upTo)!;
    return {
      chapterId: firstID + index,
      chapterName: `第${index + 1}页`,
      mineSite: sites.map((mine, site) => [site + 1, area * 1000 + mine] as const),
    };
  });

export const mineGrabbing: DraftOf<typeof mineGrabbingTable> = {
  openLV: 38,
  timeCD: 30000,
  occupyTimeMax: 8 * HOUR,
  addTime: [
    [NORMAL, VITALITY],
    [DIAMOND, MONEY],
  ].map(([area, id]) => [
    area!,
    [1, 2].map(buy => ({ buy, time_add: 8 * HOUR, addTimeCost: [{ id: id!, amount: 5 * buy }] })),
  ]),
  enemies: { showNumber: 20, cleanTime: 7 * 24 * HOUR },
  mineScience: hours.map((held, index) => ({
    scienceLv: index + 1,
    scienceAddition: 500 * (index + 1),
    scienceCondition: held * HOUR,
    scienceCost: [{ id: MONEY, amount: 20 * (index + 1) }],
  })),
  mineType: [NORMAL, DIAMOND].map(area => [
    area,
    mines
      .filter(([at]) => at === area)
      .map(([, mineID, mineName, mineIcon, gold, food, box]) => ({
        mineID,
        mineName,
        mineIcon,
        mapId: area === NORMAL ? 'fubenmap2_4' : 'fubenmap2_5',
        mineCost: [area === NORMAL ? { id: VITALITY, amount: 10 } : { id: MONEY, amount: 20 }],
        mineItem: [
          { id: GOLD, amount: gold },
          { id: FOOD, amount: food },
        ],
        mineProgress: [8, 16, 24].map(held => [held * HOUR, { id: box, amount: 1 }] as const),
        mineMonster: guards(mineID),
      })),
  ]),
  normalChapter: pages(NORMAL, 1001, normalPages),
  diamondChapter: pages(DIAMOND, 2001, diamondPages),
};
