/**
 * What a player has, by id. At each sign-in the server tells all of it: what it doesn't name then has gone, and what
 * stays is the same record as before, since open screens hold it.
 */
export class OwnedRecords<T> extends Map<number, T> {
  private unnamed: Set<number> | undefined;

  signInBegins(): void {
    this.unnamed = new Set(this.keys());
  }

  override set(id: number, thing: T): this {
    this.unnamed?.delete(id);
    return super.set(id, thing);
  }

  /** Gives the ids of what has gone. */
  signInEnds(): readonly number[] {
    const gone = [...(this.unnamed ?? [])];
    for (const id of gone) this.delete(id);
    this.unnamed = undefined;
    return gone;
  }
}
