/** An object pool, by key. Objects are not reset: they come out with the fields that they went in with. */
export class Pool<T extends object> {
  private readonly idle = new Map<string, T[]>();

  /** All idle objects, by key. */
  get table(): ReadonlyMap<string, readonly T[]> {
    return this.idle;
  }

  take(sign: string): T | undefined {
    return this.idle.get(sign)?.pop();
  }

  /** Returns an object to the pool. Returning it twice has no effect. */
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
