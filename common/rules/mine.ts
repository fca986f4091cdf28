// Mines: what stands where, how long a hold lasts, and what it yields.
import { MineType } from '../enums/mine.ts';
import type { MineMessageInfo, MinePageInfo } from '../tables/mine.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { sumItems } from './items.ts';

/** Output bonuses are given in ten-thousandths. */
const BONUS_UNIT = 10_000;

export interface MinePlace {
  /** The id of a page, unique over both areas: 1001. */
  readonly chapterID: number;
  /** From 1 to 9. */
  readonly site: number;
}

export interface MineSite extends MinePlace {
  readonly area: number;
  /** The page's position in its area, from 0. */
  readonly pageIndex: number;
  readonly mine: MineMessageInfo;
}

export const isSamePlace = (a: MinePlace, b: MinePlace): boolean => a.chapterID === b.chapterID && a.site === b.site;

export function minePages({ mine_grabbing }: Tables, area: number): MinePageInfo[] {
  return [...(area === MineType.NORMAL ? mine_grabbing.normalChapter : mine_grabbing.diamondChapter).values()];
}

/** The area of a page and its position there; undefined for an unknown id. */
export function findPage(tables: Tables, chapterID: number): { area: number; pageIndex: number } | undefined {
  for (const area of Object.values(MineType)) {
    const pageIndex = minePages(tables, area).findIndex(({ chapterId }) => chapterId === chapterID);
    if (pageIndex >= 0) return { area, pageIndex };
  }
  return undefined;
}

export function sitesOfPage(tables: Tables, area: number, pageIndex: number): MineSite[] {
  const { chapterId: chapterID, mineSite } = minePages(tables, area)[pageIndex]!;
  const kinds = tables.mine_grabbing.mineType.get(area)!;
  return Array.from(mineSite, ([site, mineID]) => ({ chapterID, site, area, pageIndex, mine: kinds.get(mineID)! }));
}

export function findSite(tables: Tables, place: MinePlace): MineSite | undefined {
  const page = findPage(tables, place.chapterID);
  return page && sitesOfPage(tables, page.area, page.pageIndex).find(({ site }) => site === place.site);
}

/** The sites of both areas, page by page. */
export const allSites = (tables: Tables): MineSite[] =>
  Object.values(MineType).flatMap(area =>
    minePages(tables, area).flatMap((_, pageIndex) => sitesOfPage(tables, area, pageIndex)),
  );

/** The extension that follows so many bought ones; undefined after the last. */
export const nextExtension = (tables: Tables, area: number, buyTimes: number) =>
  tables.mine_grabbing.addTime.get(area)?.get(buyTimes + 1);

/** How long a hold lasts with so many extensions, by default with all. */
export function holdLengthMs({ mine_grabbing }: Tables, area: number, buyTimes = Number.POSITIVE_INFINITY): number {
  const bought = [...mine_grabbing.addTime.get(area)!.values()].filter(({ buy }) => buy <= buyTimes);
  return bought.reduce((sum, { time_add }) => sum + time_add, mine_grabbing.occupyTimeMax);
}

/** The output bonus of all science levels up to this one, in ten-thousandths. */
export function scienceBonus({ mine_grabbing }: Tables, level: number): number {
  const learned = [...mine_grabbing.mineScience.values()].filter(({ scienceLv }) => scienceLv <= level);
  return learned.reduce((sum, { scienceAddition }) => sum + scienceAddition, 0);
}

export const bonusPercent = (bonus: number): number => Math.floor((bonus * 100) / BONUS_UNIT);

/** The science level that can be learned now; undefined if the time held is too short, or all are learned. */
export function learnableScience({ mine_grabbing }: Tables, level: number, totalHeldMs: number) {
  const next = mine_grabbing.mineScience.get(level + 1);
  return next && totalHeldMs >= next.scienceCondition ? next : undefined;
}

/** The goods of every full settlement period, with the science bonus, rounded down once. */
export function mineOutput(tables: Tables, mine: MineMessageInfo, heldMs: number, scienceLv: number): ItemInfo[] {
  const periods = Math.floor(heldMs / tables.mine_grabbing.timeCD);
  const factor = BONUS_UNIT + scienceBonus(tables, scienceLv);
  return mine.mineItem.map(({ id, amount }) => ({ id, amount: Math.floor((amount * periods * factor) / BONUS_UNIT) }));
}

/** What a hold pays at its end: its output, and each box whose time was reached. */
export function holdReward(tables: Tables, mine: MineMessageInfo, heldMs: number, scienceLv: number): ItemInfo[] {
  const boxes = [...mine.mineProgress].filter(([timeMs]) => timeMs <= heldMs).map(([, box]) => box);
  return sumItems(mineOutput(tables, mine, heldMs, scienceLv), boxes).filter(({ amount }) => amount > 0);
}
