// Times are milliseconds since the epoch. Days are calendar days in the local time zone, so one lasts 23 or 25 hours
// when daylight saving time begins or ends.

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
/** The length of a day without a daylight saving change. */
export const DAY = 24 * HOUR;

/** The midnight that began the day of `time`, or the day that many days later. */
export function startOfDay(time: number, daysLater = 0): number {
  const date = new Date(time);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater).getTime();
}

/** How many midnights lie between two times; negative when `to` is earlier. */
export function daysBetween(from: number, to: number): number {
  return Math.round((startOfDay(to) - startOfDay(from)) / DAY);
}
