// Keyframe interpolation, shared by timelines, skeletons and movie clips.
import { type EaseName, eases } from '../core/ease.ts';

type Keyed<T> = readonly [at: number, value: T, ease?: EaseName | 'step'];

/** The value at a time, clamped to the first and last key. Only numbers are interpolated. */
export function valueAt<T>(keys: readonly Keyed<T>[], at: number): T {
  let i = keys.length - 1;
  while (i > 0 && keys[i]![0] > at) i--;
  const [start, from, ease = 'linear'] = keys[i]!;
  const next = keys[i + 1];
  if (!next || at <= start || ease === 'step' || typeof from !== 'number') return from;
  const share = eases[ease]((at - start) / (next[0] - start));
  return (from + ((next[1] as number) - from) * share) as T;
}
