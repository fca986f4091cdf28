import type { Dictionary } from '../engine/core/dictionary.ts';

/** A field, a function, or `''` for the item itself; a number before a key gives its direction, -1 for descending. */
export type SortKey<T> = number | (keyof T & string) | '' | ((item: T) => number);

/** Sorts in place; what is equal under all keys keeps its order. */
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

/** Adds amounts to amounts, by id. Negative ones take away, and what comes to nothing leaves. */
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
