/** What the player has put into the slots of one recycle tab. */
export class Choice {
  /** The slot of each chosen id, in the order of choosing. */
  private readonly slots = new Map<number, number>();
  private readonly size: number;

  constructor(size: number) {
    this.size = size;
  }

  /** The chosen ids, in the order of choosing. */
  get ids(): number[] {
    return [...this.slots.keys()];
  }

  has(id: number): boolean {
    return this.slots.has(id);
  }

  idAt(slot: number): number | undefined {
    return this.ids.find(id => this.slots.get(id) === slot);
  }

  /** Puts an id into the lowest free slot, unless it is chosen already or no slot is free. */
  add(id: number): void {
    let slot = 0;
    while (this.idAt(slot) !== undefined) slot++;
    if (slot < this.size && !this.has(id)) this.slots.set(id, slot);
  }

  /** Chooses or frees an id. Where there is only one slot, a new id replaces the old. */
  toggle(id: number): void {
    if (this.slots.delete(id)) return;
    if (this.size === 1) this.clear();
    this.add(id);
  }

  /** Frees the slots of the ids that fail the test. */
  keep(isKept: (id: number) => boolean): void {
    for (const id of this.ids) if (!isKept(id)) this.slots.delete(id);
  }

  clear(): void {
    this.slots.clear();
  }
}
