/** The time-limited activities by their ids in the activity table. */
export const TimeActivityID = {
  ContinuityRecharge: 10001,
  AddRecharge: 10002,
  VitalityRebate: 10003,
  AddConsume: 10004,
  DailyConsume: 10005,
  TimeLimitBuy: 10006,
  TimitDrop: 10007,
  LimitShop: 10008,
  FightingTest: 10011,
} as const;
export type TimeActivityID = (typeof TimeActivityID)[keyof typeof TimeActivityID];

/** How an activity is scheduled; one of each kind may run at once. */
export const TimeActivityType = {
  /** Scheduled by the server's operators. */
  background: 0,
  /** Scheduled by the number of days since the server opened. */
  Days: 1,
  loop: 2,
} as const;
export type TimeActivityType = (typeof TimeActivityType)[keyof typeof TimeActivityType];

/** The shop number that the shop messages use for an activity, by activity id and schedule type. */
export const activityShop = {
  [TimeActivityID.LimitShop]: { [TimeActivityType.Days]: 0, [TimeActivityType.background]: 1 },
  [TimeActivityID.TimeLimitBuy]: { [TimeActivityType.Days]: 2, [TimeActivityType.background]: 3 },
} as const;

/** The three spending rebates have the same messages but for this word in their names. */
export const spendingFamilies = {
  [TimeActivityID.AddConsume]: 'leijixiaofei',
  [TimeActivityID.DailyConsume]: 'meirixiaofei',
  [TimeActivityID.VitalityRebate]: 'tilixiaohao',
} as const;
export type SpendingID = keyof typeof spendingFamilies;
export const spendingIDs = Object.keys(spendingFamilies).map(Number) as SpendingID[];

/** The state of a reached tier in the messages of a spending rebate. */
export const SpendingTierCode = { CLAIMABLE: 0, CLAIMED: 1 } as const;

/** The rebates for purchases with money. */
export const rechargeRebates: readonly TimeActivityID[] = [
  TimeActivityID.ContinuityRecharge,
  TimeActivityID.AddRecharge,
];

/** The rebates whose progress and claims start anew at each midnight. */
export const dailyRebates: readonly TimeActivityID[] = [TimeActivityID.VitalityRebate, TimeActivityID.DailyConsume];
