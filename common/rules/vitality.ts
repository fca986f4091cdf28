// Vitality regenerates at fixed intervals until it reaches its cap.
import type { Tables } from '../tables.ts';
import { SECOND } from '../time.ts';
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

/** The ms until the next regeneration; 0 if vitality is full or its start time is unknown. */
export function untilNextVitality(tables: Tables, { vitality, vitalityChangeTime }: Vitality, now: number): number {
  const { cd, powerMax } = tables.power;
  if (vitality >= powerMax || vitalityChangeTime === 0) return 0;
  return vitalityChangeTime + cd * SECOND - now;
}
