// Formats dates and durations by a pattern such as "hh:mm:ss". Other characters in the pattern are kept.
import { DAY, HOUR, localTime, MINUTE } from '../../common/time.ts';

const pad = (value: number, run: string) => (run.length > 1 ? String(value).padStart(2, '0') : `${value}`);

/**
 * Formats a time as the server's clocks show it. Pattern letters: Y year, M month, D day, h hour, m minute, s second,
 * q quarter, S ms. Double one to pad it.
 */
export function formatDate(timestamp: number, pattern = 'YYYY-MM-DD hh:mm:ss'): string {
  const date = new Date(localTime(timestamp));
  const values: Record<string, number> = {
    M: date.getUTCMonth() + 1,
    D: date.getUTCDate(),
    h: date.getUTCHours(),
    m: date.getUTCMinutes(),
    s: date.getUTCSeconds(),
    q: Math.ceil((date.getUTCMonth() + 1) / 3),
  };
  let text = pattern.replace(/Y+/, run => `${date.getUTCFullYear()}`.slice(-run.length));
  for (const letter in values) text = text.replace(new RegExp(`${letter}+`), run => pad(values[letter]!, run));
  return text.replace('S', `${date.getUTCMilliseconds()}`);
}

/** Formats a duration in ms for a countdown: seconds are rounded up, and hours may exceed 24. */
export function formatTime(duration: number, pattern = 'hh:mm:ss'): string {
  const seconds = Math.ceil(Math.max(0, duration) / 1000);
  return pattern
    .replace(/h+/, run => pad(Math.floor(seconds / 3600), run))
    .replace(/m+/, run => pad(Math.floor(seconds / 60) % 60, run))
    .replace(/s+/, run => pad(seconds % 60, run));
}

const AGE_UNITS = [
  [7 * DAY, '周前'],
  [DAY, '天前'],
  [HOUR, '小时前'],
  [MINUTE, '分钟前'],
] as const;

/** Formats an age in ms in its largest unit: "3天前". Undefined below a minute. */
export function formatAge(age: number): string | undefined {
  const unit = AGE_UNITS.find(([ms]) => age >= ms);
  return unit && `${Math.floor(age / unit[0])}${unit[1]}`;
}
