// The calendar of the time-limited activities, read by the server's clock.
import type { TimeActivityID } from '../../../common/enums/time-activity.ts';
import type { activity_base } from '../../../common/messages.ts';
import { type ActivityRun, runAt, runsClosedBetween, scheduleOf } from '../../../common/rules/time-activity.ts';
import type { Tables } from '../../../common/tables.ts';
import { startOfDay } from '../../../common/time.ts';
import type { Job } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';

/** A run with the `TimeActivityType` of its calendar entry. */
export type ScheduledRun = ActivityRun & { readonly type: number };

const entriesOf = ({ game }: Transaction, id: TimeActivityID) =>
  game.tables.activity_calendar.entries.filter(entry => entry.id === id);

/** The runs of an activity that are open now, keep time included. */
export const openRuns = (transaction: Transaction, id: TimeActivityID): ScheduledRun[] =>
  entriesOf(transaction, id).flatMap(entry => {
    const run = runAt(entry, transaction.game.opened, transaction.now);
    return run ? [{ ...run, type: entry.type }] : [];
  });

export const openRun = (transaction: Transaction, id: TimeActivityID, type: number): ScheduledRun | undefined =>
  openRuns(transaction, id).find(run => run.type === type);

/** The open runs whose current round began after a time. */
export const runsBegunSince = (transaction: Transaction, id: TimeActivityID, since: number): ScheduledRun[] =>
  openRuns(transaction, id).filter(run => run.roundBeginTime > since);

/** The tiers of a rebate or the contest, in rising order. They are the same in every run. */
export const tiersOf = ({ tables }: { tables: Tables }, id: TimeActivityID) =>
  tables.activity_reward.activities.get(id)?.tiers ?? [];

/** The runs of an activity that have closed since a time, keep time included. */
export const runsClosedSince = (transaction: Transaction, id: TimeActivityID, since: number): ScheduledRun[] =>
  entriesOf(transaction, id).flatMap(entry =>
    runsClosedBetween(entry, transaction.game.opened, since, transaction.now).map(run => ({
      ...run,
      type: entry.type,
    })),
  );

/** The fields with which every activity's sync message begins. */
export function runFields(run: ScheduledRun): { activity_type: number; base: activity_base } {
  const { starTime, roundDuration, roundCount, keepTime } = scheduleOf(run);
  return {
    activity_type: run.type,
    base: {
      begin_time: starTime,
      round_duration: roundDuration,
      round_count: roundCount,
      keep_time: keepTime,
      cur_round: run.round,
    },
  };
}

/**
 * A job that visits the online players after each midnight, when rounds begin and end. `last` is its previous run.
 * Give it a delay if a client whose clock is a little behind must have done its own day change first.
 */
export const midnightJob = (visitOnline: (player: Player, last: number) => void, delayMs = 0): Job => ({
  next: last => startOfDay(last - delayMs, 1) + delayMs,
  visitOnline,
});
