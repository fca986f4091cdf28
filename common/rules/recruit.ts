// The rules of the three parks and of the limited draw.
import { TaskStatus } from '../enums/welfare.ts';
import type { RecruitInfo } from '../tables/recruit.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { DAY, daysBetween } from '../time.ts';
import { type Refusal, refuse, shortItem } from './items.ts';
import type { PlayerState } from './player.ts';

/** The parks, by their pool numbers. The ocean is the ten-draw. */
export const Pool = { Clowns: 1, Forest: 2, Ocean: 3 } as const;
export const SSR_QUALITY = 3;

/** A player's last free draw in one park. */
export interface FreeDraws {
  /** When it was made; 0 if never. */
  readonly time: number;
  /** How many free draws were made on that day. */
  readonly count: number;
}

const freeDrawsToday = ({ time, count }: FreeDraws, now: number): number => (daysBetween(time, now) > 0 ? 0 : count);

/** The ms until a park's next free draw: 0 or less if it is free now, and infinite if none is left today. */
export function freeDrawWait({ freeCD, freeTimes }: RecruitInfo, last: FreeDraws, now: number): number {
  const isUsedUp = freeTimes > 0 && freeDrawsToday(last, now) >= freeTimes;
  return !freeCD || isUsedUp ? Number.POSITIVE_INFINITY : last.time + freeCD - now;
}

export const afterFreeDraw = (last: FreeDraws, now: number): FreeDraws => ({
  time: now,
  count: freeDrawsToday(last, now) + 1,
});

/** What a paid draw takes: the park's voucher if the player has one, otherwise its card. */
export function drawCost(player: PlayerState, { replaceItem, cost1Item }: RecruitInfo): readonly ItemInfo[] {
  return replaceItem.length > 0 && !shortItem(player, replaceItem) ? replaceItem : cost1Item;
}

/** The ids of the heroes of one quality that the parks give. */
export function parkHeroes({ hero, recruit }: Tables, quality: number): number[] {
  const isGift = (id: number) => recruit.giftHeroes.some(gift => gift.id === id);
  return [...hero.information.values()].filter(one => one.quality === quality && !isGift(one.id)).map(({ id }) => id);
}

/** A player's standing in the limited draw. */
export interface LimitDrawState {
  /** The round that `drawTimes` belongs to, from 0. */
  round: number;
  drawTimes: number;
  /** The points. Like the claims, they carry over from round to round. */
  progress: number;
  /** The points of the chests that have been claimed, e.g. [250, 500]. */
  claimed: readonly number[];
  /** 0 before the first free draw. */
  lastFreeTime: number;
}

export const newLimitDrawState = (): LimitDrawState => ({
  round: 0,
  drawTimes: 0,
  progress: 0,
  claimed: [],
  lastFreeTime: 0,
});

/** The round and the day within it, both from 0, counted in midnights since the server opened. */
export function limitRoundAt({ limit_recruit }: Tables, opened: number, now: number): { round: number; day: number } {
  const days = Math.max(0, daysBetween(opened, now));
  return { round: Math.floor(days / limit_recruit.time), day: days % limit_recruit.time };
}

/** Moves on to a later round, which has fresh draws. An earlier or the same round changes nothing. */
export const inRound = (state: LimitDrawState, round: number): LimitDrawState =>
  round > state.round ? { ...state, round, drawTimes: 0 } : state;

/** The two heroes of a round, by their positions 1 and 2. */
export const featuredPair = ({ limit_recruit: { drawType } }: Tables, round: number) =>
  drawType.get((round % drawType.size) + 1)!;

export type FeaturedHero = NonNullable<ReturnType<ReturnType<typeof featuredPair>['get']>>;

/** The points that the last chest needs. */
export const fullPoints = (hero: FeaturedHero): number => Math.max(...hero.progress.keys());

/** The ms until the next free limited draw; 0 or less if it is free now. */
export const limitFreeWait = ({ limit_recruit }: Tables, { lastFreeTime }: LimitDrawState, now: number): number =>
  lastFreeTime + limit_recruit.time * DAY - now;

/** Why the player may not draw, the price aside. */
export function refuseLimitDraw(tables: Tables, state: LimitDrawState, hero: FeaturedHero): Refusal | undefined {
  if (state.progress >= fullPoints(hero)) return refuse('进度满了，请领取奖励');
  return state.drawTimes >= tables.limit_recruit.times ? refuse('今日抽奖次数已满，请明日再来') : undefined;
}

export const afterLimitDraw = (tables: Tables, state: LimitDrawState, freeAt?: number): LimitDrawState => ({
  ...state,
  progress: state.progress + tables.limit_recruit.rewardPoints,
  drawTimes: state.drawTimes + 1,
  lastFreeTime: freeAt ?? state.lastFreeTime,
});

export function chestStatus({ progress, claimed }: LimitDrawState, point: number): TaskStatus {
  if (claimed.includes(point)) return TaskStatus.Rewarded;
  return point <= progress ? TaskStatus.FinishNotRewarded : TaskStatus.Running;
}

export function refuseClaim(status: TaskStatus): Refusal | undefined {
  if (status === TaskStatus.Running) return refuse('积分不够，主人');
  return status === TaskStatus.Rewarded ? refuse('主人, 已经领取过了哦！') : undefined;
}

/** Marks a chest as claimed. After the last one, points and chests start again. */
export function afterClaim(state: LimitDrawState, hero: FeaturedHero, point: number): LimitDrawState {
  const claimed = [...state.claimed, point];
  const isComplete = [...hero.progress.keys()].every(each => claimed.includes(each));
  return isComplete ? { ...state, claimed: [], progress: 0 } : { ...state, claimed };
}
