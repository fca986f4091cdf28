// The rules of the dream land and the planet adventure, whose runs start again a few times a day.
import { DungeonType } from '../enums/battle.ts';
import type { ChapterInfo, CheckPointInfo, DungeonInfo } from '../tables/dungeon.ts';
import type { ItemInfo, MonsterSite } from '../tables/shared.ts';

/** A planet's difficulties. A win earns as many stars as its difficulty. */
export const DIFFICULTIES = [1, 2, 3] as const;
export type Difficulty = (typeof DIFFICULTIES)[number];
export const HARDEST: Difficulty = 3;
/** What a chapter's bonuses cost in stars, in the order of the table. */
export const BONUS_PRICES = [3, 6, 9] as const;

/** How many runs a player has started today, and how many extra runs were bought. */
export interface RunCounts {
  readonly times: number;
  readonly buyTimes: number;
}

export const isExpedition = (type: number): boolean => type === DungeonType.DRAEM || type === DungeonType.PLANET;

export const runsLeft = ({ openLv, extra }: DungeonInfo, lv: number, { times, buyTimes }: RunCounts): number =>
  lv < openLv ? 0 : Math.max(0, extra.freeRound + buyTimes - times);

export const purchasesLeft = ({ times }: DungeonInfo, vip: number, { buyTimes }: RunCounts): number =>
  Math.max(0, (times.get(vip)?.buyTimes ?? 0) - buyTimes);

/** The diamonds for the next extra run. The first price of the list is skipped, unless only one run is for sale. */
export function runPrice({ times, extra }: DungeonInfo, vip: number, counts: RunCounts): number {
  const { prices = [], buyTimes = 0 } = times.get(vip) ?? {};
  return prices[Math.min(counts.buyTimes + 1, buyTimes - 1)] ?? extra.showCost;
}

/** The checkpoint at which a new dream begins, given how far the last one came. */
export const dreamStart = ({ extra, checkPoint }: DungeonInfo, lastWon: number): number =>
  Math.min(checkPoint.last(), Math.max(1, lastWon + 1 - extra.startingFix));

/** What a planet chapter's box holds for the stars won in that chapter; empty below the lowest tier. */
export const planetBox = ({ starRewardConfig }: ChapterInfo, stars: number): readonly ItemInfo[] =>
  [...starRewardConfig].findLast(([threshold]) => threshold <= stars)?.[1] ?? [];

export const planetMonsters = ({ monsters }: CheckPointInfo, difficulty: Difficulty): MonsterSite[] =>
  monsters.map(monster => ({ ...monster, combat: monster[`combat${difficulty}`] }));

export const totalCombat = (monsters: readonly MonsterSite[]): number =>
  monsters.reduce((sum, { combat }) => sum + combat, 0);

export const sumStars = (stars: Iterable<number>): number => [...stars].reduce((sum, each) => sum + each, 0);
