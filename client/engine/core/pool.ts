/** Things kept for their next use. They come back with the fields they were returned with. */
export class Pool<T extends object> {
  private readonly idle = new Map<string, T[]>();

  /** The waiting things by sign, for those who must look after them. */
  get table(): ReadonlyMap<string, readonly T[]> {
    return this.idle;
  }

  take(sign: string): T | undefined {
    return this.idle.get(sign)?.pop();
  }

  /** Giving back what is here already changes nothing. */
  give(sign: string, thing: T): void {
    const shelf = this.idle.get(sign);
    if (!shelf) this.idle.set(sign, [thing]);
    else if (!shelf.includes(thing)) shelf.push(thing);
  }

  clear(sign: string): T[] {
    const shelf = this.idle.get(sign) ?? [];
    this.idle.delete(sign);
    return shelf;
  }
}
