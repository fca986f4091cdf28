// The time-limited activities.
import { map, number, type RowOf, rows, text } from './form.ts';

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
