/** 5 and "5" are the same key, because large ids arrive as strings. Objects are compared by identity. */
export type Key = string | number | object;

const same = (key: Key): string | object => (typeof key === 'number' ? String(key) : key);

/** A map in insertion order that treats a number and its string as the same key. */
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

  /** Sets a value. An existing key keeps its position in the order. */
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
