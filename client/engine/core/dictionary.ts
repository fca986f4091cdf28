/** 5 and "5" are one key, since ids arrive as numbers and, above 2^53 - 1, as text. Objects count by identity. */
export type Key = string | number | object;

const same = (key: Key): string | object => (typeof key === 'number' ? String(key) : key);

/** A map that keeps the order in which keys were first given. */
export class Dictionary<V, K extends Key = Key> {
  private readonly entries = new Map<string | object, { key: K; value: V }>();

  get length(): number {
    return this.entries.size;
  }

  get keys(): K[] {
    return Array.from(this.entries.values(), entry => entry.key);
  }

  get values(): V[] {
    return Array.from(this.entries.values(), entry => entry.value);
  }

  get(key: K): V | undefined {
    return this.entries.get(same(key))?.value;
  }

  has(key: K): boolean {
    return this.entries.has(same(key));
  }

  /** A key that is there already keeps its place. */
  set(key: K, value: V): void {
    const entry = this.entries.get(same(key));
    if (entry) entry.value = value;
    else this.entries.set(same(key), { key, value });
  }

  remove(key: K): boolean {
    return this.entries.delete(same(key));
  }

  clear(): void {
    this.entries.clear();
  }

  *[Symbol.iterator](): IterableIterator<[K, V]> {
    for (const entry of this.entries.values()) yield [entry.key, entry.value];
  }
}
