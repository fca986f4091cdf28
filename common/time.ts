// Times are milliseconds since the epoch. Days are calendar days in the server's time zone, so one lasts 23 or 25 hours
// when daylight saving time begins or ends.

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
/** The length of a day without a daylight saving change. */
export const DAY = 24 * HOUR;

/** How far local time is ahead of UTC from a time on, until the next offset begins. */
export interface UtcOffset {
  readonly beginTime: number;
  readonly minutes: number;
}

/** The server's time zone as a client is told it, earliest offset first. Empty on the server, which has its machine's. */
let serverZone: readonly UtcOffset[] = [];

export function setTimeZone(zone: readonly UtcOffset[]): void {
  serverZone = zone;
}

const machineMinutes = (time: number) => -new Date(time).getTimezoneOffset();

/** The machine's time zone between two times, in the form that `setTimeZone` takes. */
export function machineTimeZone(from: number, to: number): UtcOffset[] {
  const step = 7 * DAY;
  const zone = [{ beginTime: from, minutes: machineMinutes(from) }];
  for (let time = from; time < to; time += step) {
    const minutes = machineMinutes(time + step);
    if (minutes === zone.at(-1)!.minutes) continue;
    let last = time;
    let beginTime = time + step;
    while (beginTime - last > 1) {
      const middle = Math.floor((last + beginTime) / 2);
      if (machineMinutes(middle) === minutes) beginTime = middle;
      else last = middle;
    }
    zone.push({ beginTime, minutes });
  }
  return zone;
}

/** What the server's clocks show at a time, as the time at which clocks in UTC show the same. */
export function localTime(time: number): number {
  const offset = serverZone.findLast(({ beginTime }) => beginTime <= time) ?? serverZone[0];
  return time + (offset?.minutes ?? machineMinutes(time)) * MINUTE;
}

/** When the server's clocks show a time of day, in ms after midnight, on the day of `time` or that many days later. */
export function atTimeOfDay(time: number, timeOfDay: number, daysLater = 0): number {
  const local = (Math.floor(localTime(time) / DAY) + daysLater) * DAY + timeOfDay;
  // The offset may change during the day. The one before the change carries a skipped time over the gap.
  const candidates = [local - DAY, local + DAY].map(near => local - (localTime(near) - near));
  return candidates.find(each => localTime(each) === local) ?? candidates[0]!;
}

/** The midnight that began the day of `time`, or the day that many days later. */
export const startOfDay = (time: number, daysLater = 0): number => atTimeOfDay(time, 0, daysLater);

/** How many midnights lie between two times; negative when `to` is earlier. */
export const daysBetween = (from: number, to: number): number =>
  Math.floor(localTime(to) / DAY) - Math.floor(localTime(from) / DAY);
