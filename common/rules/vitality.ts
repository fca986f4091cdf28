// Vitality comes back by itself, a step at a time, until it reaches its cap.
import type { Tables } from '../tables.ts';
import { SECOND } from '../time.ts';
import { VIPBuffType, vipPrivilege } from './recharge-vip.ts';

export interface Vitality {
  readonly vitality: number;
  /** When the present step began; 0 when it is not known, and then nothing comes back. */
  readonly vitalityChangeTime: number;
}

/** What has come back by now. The steps keep their beat, however late one looks. */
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

/** Milliseconds until the next step, 0 while none is due. */
export function untilNextVitality(tables: Tables, { vitality, vitalityChangeTime }: Vitality, now: number): number {
  const { cd, powerMax } = tables.power;
  if (vitality >= powerMax || vitalityChangeTime === 0) return 0;
  return vitalityChangeTime + cd * SECOND - now;
}
