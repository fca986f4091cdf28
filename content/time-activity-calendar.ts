// When the time-limited activities run, in days since the server opened.
import { TimeActivityID, TimeActivityType } from '../common/enums/time-activity.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { activityCalendarTable } from '../common/tables/time-activity.ts';

const { TimeLimitBuy, LimitShop } = TimeActivityID;
const { Days, background } = TimeActivityType;

/** The daily sale is a single run, which outlasts any server. */
const CENTURY_DAYS = 36_500;

export const activityCalendar: DraftOf<typeof activityCalendarTable> = {
  entries: [
    { id: TimeLimitBuy, type: Days, firstDay: 0, roundDays: 1, roundCount: 7 },
    { id: TimeLimitBuy, type: background, firstDay: 7, roundDays: 1, roundCount: CENTURY_DAYS },
    { id: LimitShop, type: Days, firstDay: 0, roundDays: 1, roundCount: 7, keepDays: 1 },
    { id: LimitShop, type: background, firstDay: 7, roundDays: 4, roundCount: 3, keepDays: 1, everyDays: 14 },
  ],
};
