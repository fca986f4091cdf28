// Keyframe interpolation, shared by timelines, skeletons and movie clips.
import { type EaseName, eases } from '../core/ease.ts';

type Keyed<T> = readonly [at: number, value: T, ease?: EaseName | 'step'];

/** The value at a time, clamped to the first and last key. Only numbers are interpolated. */
export function valueAt<T>(keys: readonly Keyed<T>[], at: number): T {
  let i = keys.length - 1;
  while (i > 0 && keys[i]![0] > at) i--;
  // This runs for every track in every frame, and destructuring the key would take half of its time.
  const key = keys[i]!;
  const start = key[0];
  const from = key[1];
  const ease = key.length > 2 ? key[2] : undefined;
  if (i === keys.length - 1 || at <= start || ease === 'step' || typeof from !== 'number') return from;
  const next = keys[i + 1]!;
  const passed = (at - start) / (next[0] - start);
  // Most keys of figures use this ease, and a direct call can be inlined.
  const share = ease === 'sineInOut' ? eases.sineInOut(passed) : ease ? eases[ease](passed) : passed;
  return (from + ((next[1] as number) - from) * share) as T;
}
