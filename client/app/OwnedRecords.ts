/**
 * A map of the player's possessions by id that is reconciled at each sign-in. The server resends everything then, and
 * entries that it does not resend are deleted. The others keep their objects, because open screens refer to them.
 */
export class OwnedRecords<T> extends Map<number, T> {
  private unconfirmedIds: Set<number> | undefined;

  signInBegins(): void {
    this.unconfirmedIds = new Set(this.keys());
  }

  override set(id: number, thing: T): this {
    this.unconfirmedIds?.delete(id);
    return super.set(id, thing);
  }

  /** Deletes the entries that were not set since `signInBegins`, and returns their ids. */
  signInEnds(): readonly number[] {
    const gone = [...(this.unconfirmedIds ?? [])];
    for (const id of gone) this.delete(id);
    this.unconfirmedIds = undefined;
    return gone;
  }
}
