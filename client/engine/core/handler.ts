/** Anything that can end: work owned by it ends with it. */
export interface Mortal {
  readonly destroyed?: boolean;
}

/** A function with its owner and leading arguments, to be run later. Void once its owner is destroyed. */
export class Handler<Extra extends unknown[] = unknown[]> {
  readonly owner: object | null;
  readonly fn: (...args: never[]) => unknown;
  readonly args: readonly unknown[];
  readonly once: boolean;
  private spent = false;

  constructor(owner: object | null, fn: (...args: never[]) => unknown, args: readonly unknown[] = [], once = false) {
    this.owner = owner;
    this.fn = fn;
    this.args = args;
    this.once = once;
  }

  run(...extra: Extra): unknown {
    if (this.spent || (this.owner as Mortal | null)?.destroyed) return undefined;
    this.spent = this.once;
    return this.fn.apply(this.owner, [...this.args, ...extra] as never[]);
  }
}

/** What operations take to report back: a plain function or a handler. */
export type Callback<Args extends unknown[] = []> = ((...args: Args) => void) | Handler<Args>;

export function call<Args extends unknown[]>(callback: Callback<Args> | null | undefined, ...args: Args): void {
  if (callback instanceof Handler) callback.run(...args);
  else callback?.(...args);
}
