// What a benchmark returns, in Node and in the browser: lines of text, some of them measured against a limit.

/** A plain line only informs. A line with `isMissed` makes `npm run bench` fail. */
export type Figure = string | { readonly text: string; readonly isMissed: boolean };

const shown = (value: number) => Number(value.toFixed(Math.abs(value) < 1 ? 3 : 2));

/** `atMost('a fight', 1.2, 2, 'ms')` prints "a fight: 1.2 ms (at most 2)". NaN misses every limit. */
export function atMost(what: string, value: number, limit: number, unit = ''): Figure {
  return { text: `${what}: ${`${shown(value)} ${unit}`.trim()} (at most ${limit})`, isMissed: !(value <= limit) };
}

export function atLeast(what: string, value: number, limit: number, unit = ''): Figure {
  return { text: `${what}: ${`${shown(value)} ${unit}`.trim()} (at least ${limit})`, isMissed: !(value >= limit) };
}

/** The median of the values; NaN if there are none. */
export function median(values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
}

export function elapsedMs(run: () => unknown): number {
  const start = performance.now();
  run();
  return performance.now() - start;
}

/** The median time of a synchronous function, after one round that warms the compiler up. */
export function medianMs(run: () => unknown, rounds = 9): number {
  run();
  return median(Array.from({ length: rounds }, () => elapsedMs(run)));
}
