/** An owner that can be destroyed. Its timers, listeners and handlers stop running then. */
export interface Destroyable {
  readonly destroyed?: boolean;
}

/** A callback bound to an owner and leading arguments. It does nothing once the owner is destroyed. */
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
    if (this.spent || (this.owner as Destroyable | null)?.destroyed) return undefined;
    this.spent = this.once;
    return this.fn.apply(this.owner, [...this.args, ...extra] as never[]);
  }
}

/** A plain function or a `Handler`. Run either with `call`. */
export type Callback<Args extends unknown[] = []> = ((...args: Args) => void) | Handler<Args>;

export function call<Args extends unknown[]>(callback: Callback<Args> | null | undefined, ...args: Args): void {
  if (callback instanceof Handler) callback.run(...args);
  else callback?.(...args);
}
