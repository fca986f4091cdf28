/** Sorts a copy by several keys, each ascending. The first key that differs decides, and equals keep their order. */
export function sortedBy<T>(entries: Iterable<T>, keysOf: (entry: T) => readonly number[]): T[] {
  return Array.from(entries, entry => ({ entry, keys: keysOf(entry) }))
    .sort((a, b) => compareKeys(a.keys, b.keys))
    .map(({ entry }) => entry);
}

function compareKeys(a: readonly number[], b: readonly number[]): number {
  for (let i = 0; i < Math.min(a.length, b.length); i++) if (a[i] !== b[i]) return a[i]! - b[i]!;
  return 0;
}
