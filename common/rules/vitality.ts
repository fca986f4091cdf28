// Vitality regenerates in steps until it reaches its cap, and is served at the daily banquets.
import { MSG_ERROR_CODE, type ResultCode } from '../result.ts';
import type { Tables } from '../tables.ts';
import { atTimeOfDay, HOUR, SECOND } from '../time.ts';
import { VIPBuffType, vipPrivilege } from './recharge-vip.ts';

export interface Vitality {
  readonly vitality: number;
  /** When the current interval began, in ms since the epoch. With 0 (unknown) nothing regenerates. */
  readonly vitalityChangeTime: number;
}

/** The vitality at `now`. The interval's start advances in whole intervals, so calling late loses nothing. */
export function regenerated(tables: Tables, state: Vitality, vip: number, now: number): Vitality {
  const { cd, number, powerMax } = tables.power;
  const { vitality, vitalityChangeTime } = state;
  if (vitality >= powerMax || vitalityChangeTime === 0 || cd === 0) return state;
  const steps = Math.floor((now - vitalityChangeTime) / (cd * SECOND));
  if (steps <= 0) return state;
  const gain = steps * (number + vipPrivilege(tables, VIPBuffType.Vitality, vip));
  return {
    vitality: Math.min(powerMax, vitality + gain),
    vitalityChangeTime: vitalityChangeTime + steps * cd * SECOND,
  };
}

/**
 * When the interval began, for vitality that changes at `now` from `state`. An interval that runs goes on, so whoever
 * spends often regains as much as others. At the cap none runs: one begins as vitality falls below it.
 */
export function intervalStart(tables: Tables, { vitality, vitalityChangeTime }: Vitality, now: number): number {
  const isRunning = vitality < tables.power.powerMax && vitalityChangeTime > 0;
  // A start that lies ahead was stored while the clock was wrong.
  return isRunning ? Math.min(vitalityChangeTime, now) : now;
}

/** The banquets of the day of `now`, or of a later day. Only the full hours of the table's times count. */
function banquets(tables: Tables, now: number, daysLater = 0) {
  const at = (time: string) => atTimeOfDay(now, Number.parseInt(time, 10) * HOUR, daysLater);
  return tables.everyday_get_power.times.map(({ openTime, endTime }) => ({ start: at(openTime), end: at(endTime) }));
}

/** Why no banquet can be claimed now; nothing when one can. A banquet's first and last instant lie outside it. */
export function banquetRefusal(tables: Tables, lastClaim: number, now: number): ResultCode | undefined {
  const banquet = banquets(tables, now).find(({ start, end }) => start < now && now < end);
  if (!banquet) return MSG_ERROR_CODE.eEC_EverydayVitality_NotInTime;
  return banquet.start < lastClaim ? MSG_ERROR_CODE.eEC_EverydayVitality_HasGotGift : undefined;
}

/** Milliseconds until the next banquet starts, today or tomorrow. */
export function untilNextBanquet(tables: Tables, now: number): number {
  const next = [...banquets(tables, now), ...banquets(tables, now, 1)].find(({ start }) => start >= now);
  return next ? next.start - now : 0;
}
