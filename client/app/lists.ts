import type { Dictionary } from '../engine/core/dictionary.ts';

/** A field name, a function, or `''` for the item itself. A -1 before a key makes that key descending. */
export type SortKey<T> = number | (keyof T & string) | '' | ((item: T) => number);

/** Sorts a list in place by several keys. The sort is stable. */
export function sortArrayWithKeys<T>(list: T[], keys: readonly SortKey<T>[]): void {
  const directed = keys.flatMap((key, i) => {
    if (typeof key === 'number') return [];
    const before = keys[i - 1];
    const value = typeof key === 'function' ? key : (item: T) => Number(key ? item[key] : item);
    return [{ value, factor: typeof before === 'number' ? before : 1 }];
  });
  list.sort((a, b) => {
    for (const { value, factor } of directed) {
      const difference = (value(a) - value(b)) * factor;
      if (difference) return difference;
    }
    return 0;
  });
}

/** Adds amounts to `target` by id. Negative amounts subtract, and entries that reach zero are removed. */
export function addDictionary(
  target: Dictionary<number>,
  ...amounts: Iterable<readonly [id: string | number | object, amount: number]>[]
): void {
  for (const entries of amounts) {
    for (const [id, amount] of entries) {
      const total = (target.get(id) ?? 0) + amount;
      if (total) target.set(id, total);
      else target.remove(id);
    }
  }
}
