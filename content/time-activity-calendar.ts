// When the time-limited activities run, in days since the server opened.
import { TimeActivityID, TimeActivityType } from '../common/enums/time-activity.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { activityCalendarTable } from '../common/tables/time-activity.ts';

const { ContinuityRecharge, AddRecharge, VitalityRebate, AddConsume, DailyConsume, FightingTest } = TimeActivityID;
const { TimeLimitBuy, LimitShop, TimitDrop } = TimeActivityID;
const { Days, background } = TimeActivityType;

/** The daily sale is a single run, which outlasts any server. */
const CENTURY_DAYS = 36_500;

const exchanges = [
  { type: Days, firstDay: 0, roundDays: 1, roundCount: 7 },
  { type: background, firstDay: 7, roundDays: 4, roundCount: 3, everyDays: 14 },
];

/** After the first week the rebates and the contest take turns in a cycle of three weeks. */
const turns = [
  { id: AddRecharge, firstDay: 7, roundDays: 7 },
  { id: VitalityRebate, firstDay: 7, roundDays: 14 },
  { id: ContinuityRecharge, firstDay: 14, roundDays: 7 },
  { id: DailyConsume, firstDay: 14, roundDays: 7 },
  { id: AddConsume, firstDay: 21, roundDays: 7 },
  { id: FightingTest, firstDay: 21, roundDays: 7 },
];

export const activityCalendar: DraftOf<typeof activityCalendarTable> = {
  entries: [
    { id: TimeLimitBuy, type: Days, firstDay: 0, roundDays: 1, roundCount: 7 },
    { id: TimeLimitBuy, type: background, firstDay: 7, roundDays: 1, roundCount: CENTURY_DAYS },
    ...exchanges.map(rounds => ({ ...rounds, id: LimitShop })),
    ...exchanges.map(rounds => ({ ...rounds, id: TimitDrop })),
    ...turns.map(({ id }) => ({ id, type: Days, firstDay: 0, roundDays: 7 })),
    ...turns.map(turn => ({ ...turn, type: background, everyDays: 21 })),
  ],
};
