export interface IndexEntry {
  readonly id: string;
  readonly value: number;
}

/** Ids kept in the order of a number that each has, so that the first ones are found without sorting. Ties go by id. */
export class SortedIndex {
  readonly #sign: number;
  readonly #byId = new Map<string, IndexEntry>();
  readonly #entries: IndexEntry[] = [];

  constructor(order: 'ascending' | 'descending') {
    this.#sign = order === 'ascending' ? 1 : -1;
  }

  get entries(): readonly IndexEntry[] {
    return this.#entries;
  }

  /** Adds or moves an id. Without a value, removes it. */
  set(id: string, value: number | undefined): void {
    const old = this.#byId.get(id);
    if (old?.value === value) return;
    if (old) this.#entries.splice(this.#position(old), 1);
    this.#byId.delete(id);
    if (value === undefined) return;
    const entry = { id, value };
    this.#entries.splice(this.#position(entry), 0, entry);
    this.#byId.set(id, entry);
  }

  /** The place, counted from 1, that an id would have with this value. */
  placeOf(entry: IndexEntry): number {
    const position = this.#position(entry);
    const old = this.#byId.get(entry.id);
    return old && this.#position(old) < position ? position : position + 1;
  }

  /** Where an entry stands or would be inserted, by binary search. */
  #position({ id, value }: IndexEntry): number {
    let [low, high] = [0, this.#entries.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      const other = this.#entries[middle]!;
      const isBefore = other.value === value ? other.id < id : (other.value - value) * this.#sign < 0;
      if (isBefore) low = middle + 1;
      else high = middle;
    }
    return low;
  }
}
