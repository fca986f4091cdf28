// The family dungeon: which guard is open, the guards' health, the day's tries, and who may take a chapter's box.
// A round's progress is one number, `passed`: the id of the highest checkpoint passed, 0 for none.
import { FamilyDungeonRound } from '../enums/family.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../result.ts';
import type { FamilyChapterInfo, FamilyCheckpointInfo } from '../tables/family-dungeon.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { monsterStatistics } from './battle-fighters.ts';
import { purchasesAllowed } from './purchases.ts';

/** The last place of the server-wide rankings, counted from 0. */
export const LAST_RANK = 100;

export const ROUNDS = Object.values(FamilyDungeonRound);

/** The player's tries of the day: those used, and those bought beyond the free ones. */
export interface Tries {
  readonly times: number;
  readonly buyTimes: number;
}

/** Checkpoint ids run from 1 without gaps. */
export const lastCheckpointID = ({ family_chapter }: Tables): number => family_chapter.checkpoint.size;

/** The checkpoint after the highest one passed. Once all are passed, it stays the last. */
export const currentCheckpoint = (tables: Tables, passed: number): FamilyCheckpointInfo =>
  tables.family_chapter.checkpoint.get(Math.min(passed + 1, lastCheckpointID(tables)))!;

export const checkpointsOf = ({ family_chapter }: Tables, chapterID: number): FamilyCheckpointInfo[] =>
  [...family_chapter.checkpoint.values()].filter(checkpoint => checkpoint.chapterID === chapterID);

export const chapterOf = ({ family_chapter }: Tables, { chapterID }: FamilyCheckpointInfo): FamilyChapterInfo =>
  family_chapter.chapter.get(chapterID)!;

export const isChapterPassed = (tables: Tables, chapterID: number, passed: number): boolean =>
  (checkpointsOf(tables, chapterID).at(-1)?.id ?? Number.POSITIVE_INFINITY) <= passed;

/** Why a chapter cannot be entered, as a toast; undefined if it can. */
export function refuseChapter(tables: Tables, chapter: FamilyChapterInfo, familyLv: number, passed: number) {
  const { id, limit } = chapter;
  if (limit.familyLv > familyLv) return `家族等级未达到${limit.familyLv}级`;
  if (limit.chapterID && !isChapterPassed(tables, limit.chapterID, passed)) {
    return `请先通过${tables.family_chapter.chapter.get(limit.chapterID)!.name}`;
  }
  return checkpointsOf(tables, id).length ? undefined : '敬请期待';
}

/** Whether there is a guard to fight: not all are passed, and the family's level opens the next one's chapter. */
export function hasOpenGuard(tables: Tables, familyLv: number, passed: number): boolean {
  const checkpoint = currentCheckpoint(tables, passed);
  return checkpoint.id > passed && !refuseChapter(tables, chapterOf(tables, checkpoint), familyLv, passed);
}

/** The checkpoints that a reset skips count as passed in the new round. */
export const passedAfterReset = (tables: Tables, passed: number): number =>
  Math.max(1, currentCheckpoint(tables, passed).id - tables.family_chapter.startingFix) - 1;

const sum = (values: Iterable<number>) => [...values].reduce((total, value) => total + value, 0);

const fullHealth = (tables: Tables, { monsters }: FamilyCheckpointInfo): number =>
  sum(monsters.map(monster => monsterStatistics(tables, monster).hp));

/**
 * The share of health, 0 to 1, that some checkpoints have left together.
 * `monsterHp` is the current checkpoint's health by position, and empty while nobody has fought it.
 */
export function healthShare(
  tables: Tables,
  checkpoints: readonly FamilyCheckpointInfo[],
  passed: number,
  monsterHp: ReadonlyMap<number, number>,
): number {
  const left = checkpoints.map(checkpoint => {
    if (checkpoint.id <= passed) return 0;
    return checkpoint.id === passed + 1 && monsterHp.size ? sum(monsterHp.values()) : fullHealth(tables, checkpoint);
  });
  return checkpoints.length ? sum(left) / sum(checkpoints.map(checkpoint => fullHealth(tables, checkpoint))) : 1;
}

export const freeTries = ({ family_chapter }: Tables, vip: number): number => family_chapter.freeNumber.get(vip) ?? 0;

export const triesLeft = (tables: Tables, vip: number, { times, buyTimes }: Tries): number =>
  freeTries(tables, vip) + buyTimes - times;

/** The price of the next try; undefined when the VIP level allows no more purchases today. */
export const tryPrice = (tables: Tables, vip: number, { buyTimes }: Tries): ItemInfo | undefined =>
  buyTimes < purchasesAllowed.familyDungeon(tables, vip) ? tables.family_chapter.costNumber.get(buyTimes) : undefined;

/** What decides whether a member may take the box of one chapter and round. A time is 0 if there is none. */
export interface BoxClaim {
  readonly round: number;
  readonly isTaken: boolean;
  readonly completeTime: number;
  readonly joinTime: number;
}

export function refuseBox(claim: BoxClaim): { toast: string; code: ResultCode } | undefined {
  const { round, isTaken, completeTime, joinTime } = claim;
  if (isTaken) return { toast: '您已经领过奖励了', code: MSG_ERROR_CODE.eEC_Dungeon_RewardGot };
  if (!completeTime) {
    const toast =
      round === FamilyDungeonRound.Current ? '本章尚未通关，无法领取奖励' : '上轮本章尚未通关，无法领取奖励';
    return { toast, code: MSG_ERROR_CODE.eEC_Dungeon_NotComplete };
  }
  const wasMember = joinTime > 0 && joinTime <= completeTime;
  return wasMember ? undefined : { toast: '没有领取宝箱奖励次数', code: MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes };
}
