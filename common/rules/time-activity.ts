// When time-limited activities run. A line of the calendar makes runs, and a run consists of rounds. Both follow from
// the clock alone, so nothing about them is stored. A round begins when the one before it ends; the keep time follows
// only the last round.
import type { ActivityTier, CalendarEntry } from '../tables/time-activity.ts';
import { daysBetween, startOfDay } from '../time.ts';

/** The rounds of one run as the client is told them. All times and durations are in ms. */
export interface RoundSchedule {
  /** The start of the first round. */
  readonly starTime: number;
  readonly roundDuration: number;
  readonly roundCount: number;
  /** How long the activity stays usable after its last round. */
  readonly keepTime: number;
}

/** The round at a time, counted from 1: the first before the run begins, the last after it has ended. */
export function roundAt({ starTime, roundDuration, roundCount }: RoundSchedule, now: number): number {
  const passed = roundDuration > 0 ? Math.floor((now - starTime) / roundDuration) : 0;
  return Math.max(1, Math.min(passed + 1, roundCount));
}

/** The first millisecond after a round; for round 0, the start of the run. */
export const roundEnd = ({ starTime, roundDuration, roundCount }: RoundSchedule, round: number): number =>
  starTime + Math.min(round, roundCount) * roundDuration;

/** The first millisecond after a run and its keep time. */
export const closingTime = (schedule: RoundSchedule): number =>
  roundEnd(schedule, schedule.roundCount) + schedule.keepTime;

/** One run of an activity, seen in one of its rounds. */
export interface ActivityRun {
  /** How many runs of the same calendar entry came before this one. */
  readonly index: number;
  readonly beginTime: number;
  /** The first millisecond after the last round. */
  readonly endTime: number;
  /** The first millisecond after the keep time. */
  readonly closeTime: number;
  /** Counted from 1. */
  readonly round: number;
  /** Tells this round from every other round of the calendar entry: store it with whatever belongs to a round. */
  readonly roundBeginTime: number;
  readonly roundEndTime: number;
  readonly roundCount: number;
}

function runOf(entry: CalendarEntry, opened: number, index: number, now: number): ActivityRun {
  const { roundDays, roundCount, keepDays } = entry;
  const firstDay = entry.firstDay + index * entry.everyDays;
  const midnight = (day: number) => startOfDay(opened, firstDay + day);
  const inDays = { starTime: firstDay, roundDuration: roundDays, roundCount, keepTime: keepDays };
  const round = roundAt(inDays, daysBetween(opened, now));
  return {
    index,
    beginTime: midnight(0),
    endTime: midnight(roundCount * roundDays),
    closeTime: midnight(roundCount * roundDays + keepDays),
    round,
    roundBeginTime: midnight((round - 1) * roundDays),
    roundEndTime: midnight(round * roundDays),
    roundCount,
  };
}

/** The index of the last run that has begun; -1 before the first. `opened` is when the server first started. */
function lastRunIndex({ firstDay, everyDays }: CalendarEntry, opened: number, now: number): number {
  const days = daysBetween(opened, now) - firstDay;
  if (days < 0) return -1;
  return everyDays > 0 ? Math.floor(days / everyDays) : 0;
}

/** The run that is open at a time, keep time included. */
export function runAt(entry: CalendarEntry, opened: number, now: number): ActivityRun | undefined {
  const index = lastRunIndex(entry, opened, now);
  const run = index < 0 ? undefined : runOf(entry, opened, index, now);
  return run && now < run.closeTime ? run : undefined;
}

/** The runs that closed after `from` and up to `to`, oldest first, each seen in its last round. */
export function runsClosedBetween(entry: CalendarEntry, opened: number, from: number, to: number): ActivityRun[] {
  const runs: ActivityRun[] = [];
  const last = lastRunIndex(entry, opened, to);
  for (let index = Math.max(0, lastRunIndex(entry, opened, from)); index <= last; index++) {
    const run = runOf(entry, opened, index, to);
    if (from < run.closeTime && run.closeTime <= to) runs.push(run);
  }
  return runs;
}

/**
 * A run as equal rounds. A day on which daylight saving time changes is shorter or longer than the others, so the
 * schedule is laid out from the current round, which then begins and ends exactly at midnight.
 */
export function scheduleOf(run: ActivityRun): RoundSchedule {
  const roundDuration = run.roundEndTime - run.roundBeginTime;
  return {
    starTime: run.roundBeginTime - (run.round - 1) * roundDuration,
    roundDuration,
    roundCount: run.roundCount,
    keepTime: run.closeTime - run.endTime,
  };
}

/** What identifies a rebate's tier: its level, and the days in a row on which that level must be reached. */
export type Goal = Pick<ActivityTier, 'level' | 'day'>;

export const isSameGoal = (goal: Goal) => (other: Goal) => other.level === goal.level && other.day === goal.day;
