// What a player has paid or spent in each rebate, and what that has reached.
//
// Progress belongs to a period: the activity's round, or the day for the two daily rebates. It is kept until it is
// settled, which mails the tiers left unclaimed and deletes it. A streak of the consecutive recharge that ends within
// the period is settled in the same way. Settling waits until the player is there, so the mail of somebody who stays
// away for long does not expire unseen.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { dailyRebates, TimeActivityID } from '../../../common/enums/time-activity.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { type Goal, isSameGoal } from '../../../common/rules/time-activity.ts';
import type { ActivityTier } from '../../../common/tables/time-activity.ts';
import { daysBetween, startOfDay } from '../../../common/time.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { sendMail } from '../inbox/mail.ts';
import { openRun, type ScheduledRun, tiersOf } from './schedule.ts';

const leftoverMails = {
  [TimeActivityID.ContinuityRecharge]: MessageEventID.CONTINUITY_RECHARGE_LEFTOVERS,
  [TimeActivityID.AddRecharge]: MessageEventID.ADD_RECHARGE_LEFTOVERS,
  [TimeActivityID.AddConsume]: MessageEventID.ADD_CONSUME_LEFTOVERS,
  [TimeActivityID.VitalityRebate]: MessageEventID.VITALITY_LEFTOVERS,
  [TimeActivityID.DailyConsume]: MessageEventID.DAILY_CONSUME_LEFTOVERS,
};
export type RebateID = keyof typeof leftoverMails;

export interface Progress {
  readonly id: RebateID;
  readonly type: number;
  readonly beginTime: number;
  /** The first millisecond after the period. */
  readonly endTime: number;
  /** The fen, diamonds or vitality of each day of the period up to the last one with any, e.g. [600, 0, 3000]. */
  readonly amounts: readonly number[];
  readonly claimed: readonly Goal[];
}

const rebates = playerRecord('rebates', () => ({ periods: [] as Progress[] }));

const isSamePeriod = (a: Progress, b: Progress) => a.id === b.id && a.type === b.type && a.beginTime === b.beginTime;

export function progressIn(player: Player, id: RebateID, run: ScheduledRun): Progress {
  const { now } = player.transaction;
  const period = dailyRebates.includes(id)
    ? { beginTime: startOfDay(now), endTime: startOfDay(now, 1) }
    : { beginTime: run.roundBeginTime, endTime: run.roundEndTime };
  const empty = { id, type: run.type, ...period, amounts: [], claimed: [] };
  return rebates.read(player).periods.find(each => isSamePeriod(each, empty)) ?? empty;
}

function forget(player: Player, progress: Progress): void {
  const record = rebates(player);
  record.periods = record.periods.filter(each => !isSamePeriod(each, progress));
}

function store(player: Player, progress: Progress): Progress {
  forget(player, progress);
  rebates(player).periods.push(progress);
  return progress;
}

/** Adds an amount to today's, and returns the new progress. */
export function addAmount(player: Player, progress: Progress, amount: number): Progress {
  const today = daysBetween(progress.beginTime, player.transaction.now);
  const length = Math.max(progress.amounts.length, today + 1);
  const amounts = Array.from({ length }, (_, day) => (progress.amounts[day] ?? 0) + (day === today ? amount : 0));
  return store(player, { ...progress, amounts });
}

export const totalOf = ({ amounts }: Progress): number => amounts.reduce((sum, amount) => sum + amount, 0);

/** On how many days in a row, up to and including `lastDay`, at least `level` was paid. */
function streakUntil({ amounts }: Progress, level: number, lastDay: number): number {
  let days = 0;
  while ((amounts[lastDay - days] ?? 0) >= level) days++;
  return days;
}

/** The present streak of a level. Yesterday's lives until today is over. */
export function currentStreak(player: Player, progress: Progress, level: number): number {
  const today = daysBetween(progress.beginTime, player.transaction.now);
  return streakUntil(progress, level, today) || streakUntil(progress, level, today - 1);
}

/** A tier of the consecutive recharge stays reached when its streak ends. */
function isReached(progress: Progress, { level, day }: Goal): boolean {
  if (progress.id !== TimeActivityID.ContinuityRecharge) return totalOf(progress) >= level;
  return progress.amounts.some((_, lastDay) => streakUntil(progress, level, lastDay) >= day);
}

export const isClaimed = (progress: Progress, goal: Goal): boolean => progress.claimed.some(isSameGoal(goal));

export const reachedTiers = (player: Player, progress: Progress): ActivityTier[] =>
  tiersOf(player, progress.id).filter(tier => isReached(progress, tier));

/** Gives a tier's rewards, or refuses. */
export function claimTier(player: Player, id: RebateID, type: number, goal: Goal): void {
  const run = openRun(player.transaction, id, type) ?? refuse(MSG_ERROR_CODE.eEC_Activity_NotOpen);
  const { rewards } = tiersOf(player, id).find(isSameGoal(goal)) ?? refuse(MSG_ERROR_CODE.eEC_Activity_RewardNotFound);
  const progress = progressIn(player, id, run);
  if (isClaimed(progress, goal)) refuse(MSG_ERROR_CODE.eEC_Activity_HasGotReward);
  if (!isReached(progress, { ...goal, day: 1 })) refuse(MSG_ERROR_CODE.eEC_Activity_LessAmount);
  if (!isReached(progress, goal)) refuse(MSG_ERROR_CODE.eEC_Activity_LessDays);
  player.checkRoom(rewards).give(rewards);
  store(player, { ...progress, claimed: [...progress.claimed, goal] });
}

/** Mails the reached tiers that can no longer be claimed, and forgets the periods that have ended. */
export function settleLeftovers(player: Player): void {
  for (const progress of rebates.read(player).periods) {
    const { id, beginTime, endTime, amounts, claimed } = progress;
    const hasEnded = endTime <= player.transaction.now;
    const isOver = ({ level, day }: Goal) =>
      hasEnded || (id === TimeActivityID.ContinuityRecharge && currentStreak(player, progress, level) < day);
    const leftovers = reachedTiers(player, progress).filter(tier => !isClaimed(progress, tier) && isOver(tier));
    if (leftovers.length > 0) {
      const items = sumItems(leftovers.flatMap(({ rewards }) => rewards));
      const lastDayEnd = hasEnded ? endTime : startOfDay(beginTime, amounts.length);
      sendMail(player, { event: leftoverMails[id], titleParams: [], params: [String(lastDayEnd - 1)], items });
      store(player, { ...progress, claimed: [...claimed, ...leftovers.map(({ level, day }) => ({ level, day }))] });
    }
    if (hasEnded) forget(player, progress);
  }
}
