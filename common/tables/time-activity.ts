// The time-limited activities.
import { keyed, map, number, type RowOf, row, rows, text } from './form.ts';
import { items } from './shared.ts';

export const activityTable = { helpTip: map('activity', number('activity_id'), text('help')) };

const calendarForm = {
  /** A `TimeActivityID` and a `TimeActivityType`. Runs with the same pair must not overlap. */
  id: number('id'),
  type: number('type'),
  /** The day on which the first run begins; the server opens on day 0. */
  firstDay: number('first_day'),
  roundDays: number('round_days'),
  roundCount: number('round_count', 1),
  keepDays: number('keep_days', 0),
  /** The days from the start of one run to the start of the next; 0 for a single run. */
  everyDays: number('every_days', 0),
};

export const activityCalendarTable = { entries: rows('activity', calendarForm) };
export type CalendarEntry = RowOf<typeof calendarForm>;

const tierForm = {
  /** What the tier asks for: fen, diamonds or vitality. In the power contest, the last place of a band. */
  level: number('level'),
  /** On how many days in a row the level must be reached. Only the consecutive recharge asks for more than one. */
  day: number('day', 1),
  rewards: items('item'),
};

export const activityRewardTable = {
  /** By `TimeActivityID`. */
  activities: keyed('activity', 'id', { id: number('id'), tiers: rows('tier', tierForm) }),
  /** The chance of tokens with each win during a timed drop, and how many then drop. */
  drop: row('drop', { percent: number('percent'), least: number('least'), most: number('most') }),
};
export type ActivityTier = RowOf<typeof tierForm>;
