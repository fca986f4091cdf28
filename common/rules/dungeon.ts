// Who may play which checkpoint, how often it can be swept, the chapters' star boxes, and where an item drops.
import { DungeonType } from '../enums/battle.ts';
import { TaskStatus } from '../enums/welfare.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../result.ts';
import type { ChapterInfo, CheckPointInfo, DungeonInfo } from '../tables/dungeon.ts';
import type { Tables } from '../tables.ts';
import { isBagFull, itemCount } from './items.ts';
import type { PlayerState } from './player.ts';

export const MAX_STARS = 3;
export const MAX_SWEEPS = 10;
export const PlayType = { Fight: 0, Sweep: 1 } as const;
export type PlayType = (typeof PlayType)[keyof typeof PlayType];

/** A player's progress in all dungeons. The client's model and the server's records both answer these questions. */
export interface DungeonProgress {
  /** The best stars of a checkpoint; 0 until it is won. */
  getStatus(checkpointID: number, type: number): number;
  /** How many plays of a kind have been counted today. */
  getUsedTimes(type: number): number;
  getCheckPointTimes(checkpointID: number, type: number): number;
  /** The thresholds of the chapter's star boxes that have been claimed. */
  getChapterRewardStatus(chapterID: number, type: number): readonly number[];
}

export interface Play {
  readonly type: number;
  readonly checkpointID: number;
  readonly playType: number;
  readonly count: number;
}

/** The equipment and soul dungeons: a few plays a day for the whole kind, and a chapter's checkpoints in any order. */
export const isDailyDungeon = (type: number): boolean => type === DungeonType.EQUIP || type === DungeonType.SOUL;

// Chapters and their stars

/** The kind that a chapter belongs to. Chapter ids are unique over all kinds. */
export const dungeonOfChapter = (tables: Tables, chapterID: number): DungeonInfo | undefined =>
  [...tables.chapter.dungeons.values()].find(({ chapter }) => chapter.has(chapterID));

export const checkpointsOf = (dungeon: DungeonInfo, chapterID: number): CheckPointInfo[] =>
  [...dungeon.checkPoint.values()].filter(checkpoint => checkpoint.chapterID === chapterID);

/** Whether every checkpoint of a chapter has a star. Chapter 0 means "none", and counts as passed. */
export function isChapterPassed(tables: Tables, progress: DungeonProgress, chapterID: number): boolean {
  const dungeon = dungeonOfChapter(tables, chapterID);
  return !dungeon || checkpointsOf(dungeon, chapterID).every(({ id }) => progress.getStatus(id, dungeon.type) > 0);
}

export interface StarBox {
  readonly threshold: number;
  readonly status: TaskStatus;
}

export interface ChapterStars {
  readonly stars: number;
  readonly maxStars: number;
  /** At one, two and three thirds of `maxStars`. */
  readonly boxes: readonly StarBox[];
}

export function chapterStars(dungeon: DungeonInfo, progress: DungeonProgress, chapterID: number): ChapterStars {
  const checkpoints = checkpointsOf(dungeon, chapterID);
  const stars = checkpoints.reduce((sum, { id }) => sum + progress.getStatus(id, dungeon.type), 0);
  const claimed = progress.getChapterRewardStatus(chapterID, dungeon.type);
  const boxes = [1, 2, 3].map((third): StarBox => {
    const threshold = third * checkpoints.length;
    if (claimed.includes(threshold)) return { threshold, status: TaskStatus.Rewarded };
    return { threshold, status: stars >= threshold ? TaskStatus.FinishNotRewarded : TaskStatus.Running };
  });
  return { stars, maxStars: MAX_STARS * checkpoints.length, boxes };
}

// Plays

export const playsPerDay = (dungeon: DungeonInfo, vip: number): number => dungeon.times.get(vip)?.number ?? 0;

/** How often a checkpoint may still be played today; infinite in the normal dungeon. */
export function playsLeft(dungeon: DungeonInfo, progress: DungeonProgress, vip: number, checkpointID: number): number {
  const { type } = dungeon;
  if (isDailyDungeon(type)) return Math.max(0, playsPerDay(dungeon, vip) - progress.getUsedTimes(type));
  const limit = dungeon.checkPoint.get(checkpointID)?.times || Number.POSITIVE_INFINITY;
  return Math.max(0, limit - progress.getCheckPointTimes(checkpointID, type));
}

/** The most plays that one sweep may have, given the plays left today and what the player can pay. */
export function sweepCount({ type, cost }: DungeonInfo, player: PlayerState, left: number): number {
  const affordable = cost.amount ? Math.floor(itemCount(player, cost.id) / cost.amount) : Number.POSITIVE_INFINITY;
  return Math.min(affordable, left, sweepLimit(type));
}

const sweepLimit = (type: number) => (isDailyDungeon(type) ? 1 : MAX_SWEEPS);

/** What keeps a chapter closed: the player's level, or the chapter that must be passed first. */
export function chapterLock(
  tables: Tables,
  progress: DungeonProgress,
  lv: number,
  { limit, limitLv }: ChapterInfo,
): 'level' | 'chapter' | undefined {
  if (lv < limitLv) return 'level';
  return isChapterPassed(tables, progress, limit) ? undefined : 'chapter';
}

/** Why a fight or a sweep is not allowed. Its cost is not judged here: whoever takes it does that. */
export function refusePlay(
  tables: Tables,
  player: PlayerState,
  progress: DungeonProgress,
  vip: number,
  { type, checkpointID, playType, count }: Play,
): ResultCode | undefined {
  const dungeon = tables.chapter.dungeons.get(type);
  const chapter = dungeon?.chapter.get(dungeon.checkPoint.get(checkpointID)?.chapterID ?? 0);
  if (!dungeon || !chapter) return MSG_ERROR_CODE.eEC_Dungeon_ConfigError;

  const isSweep = playType === PlayType.Sweep;
  const isCountValid = count >= 1 && count <= (isSweep ? sweepLimit(type) : 1);
  if (!isCountValid || (!isSweep && playType !== PlayType.Fight)) return MSG_ERROR_CODE.eEC_Dungeon_PlayTypeError;

  const lock = chapterLock(tables, progress, player.user.lv, chapter);
  if (player.user.lv < dungeon.openLv || lock === 'level') return MSG_ERROR_CODE.eEC_Dungeon_NotEnoughLevel;
  const isReached = isDailyDungeon(type) || checkpointID === 1 || progress.getStatus(checkpointID - 1, type) > 0;
  if (lock || !isReached) return MSG_ERROR_CODE.eEC_Dungeon_LimitLevelError;

  if (isSweep && progress.getStatus(checkpointID, type) < MAX_STARS) return MSG_ERROR_CODE.eEC_Dungeon_CannotSweep;
  if (count > playsLeft(dungeon, progress, vip, checkpointID)) return MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes;
  if (type === DungeonType.EQUIP && isBagFull(tables, player, 'EQUIPMENT')) return MSG_ERROR_CODE.eEC_PackageFull;
  return undefined;
}

// Drops

export const dropsOf = (dungeon: DungeonInfo, { dropID }: CheckPointInfo) =>
  dungeon.drops.filter(({ group }) => group === dropID);

/** The checkpoints that give an item, as a drop or as a fixed reward, in table order. */
export const checkpointsYielding = (dungeon: DungeonInfo, itemID: number): CheckPointInfo[] =>
  [...dungeon.checkPoint.values()].filter(checkpoint =>
    [...dropsOf(dungeon, checkpoint), ...checkpoint.fixedReward].some(({ id }) => id === itemID),
  );

/** Where to look for an item: the highest checkpoint that yields it and lies behind the player, or else the lowest. */
export function findItemCheckpoint(
  dungeon: DungeonInfo,
  itemID: number,
  currentID: number,
  lv: number,
): CheckPointInfo | undefined {
  const candidates = checkpointsYielding(dungeon, itemID);
  const isUnlocked = ({ id, chapterID }: CheckPointInfo) =>
    id < currentID && lv >= (dungeon.chapter.get(chapterID)?.limitLv ?? 0);
  return candidates.findLast(isUnlocked) ?? candidates[0];
}
