// An event emitter. A listener is identified by its owner and function, and is dropped once its owner is destroyed.

import type { Destroyable } from './handler.ts';

interface Listener {
  owner: object;
  fn: (...args: never[]) => void;
  args?: readonly unknown[];
  once: boolean;
  live: boolean;
}

export type Listening = (...args: never[]) => void;

export class Emitter {
  private listeners?: Map<string, Listener[]>;

  /** Adds a listener, unless it is there already. `args` are passed before the event's own data. */
  on(name: string, owner: object, fn: Listening, args?: readonly unknown[]): this {
    return this.listen(name, owner, fn, args, false);
  }

  once(name: string, owner: object, fn: Listening, args?: readonly unknown[]): this {
    return this.listen(name, owner, fn, args, true);
  }

  off(name: string, owner: object, fn: Listening): this {
    this.drop(name, listener => listener.owner === owner && listener.fn === fn);
    return this;
  }

  removeAllListeners(name?: string): this {
    for (const each of name === undefined ? [...(this.listeners?.keys() ?? [])] : [name]) this.drop(each, () => true);
    return this;
  }

  hasListener(name: string): boolean {
    return !!this.listeners?.has(name);
  }

  /** Calls the listeners. An array is spread into their parameters; any other data is passed as one. */
  emit(name: string, data?: unknown): boolean {
    const list = this.listeners?.get(name);
    if (!list) return false;
    const given = data === undefined ? [] : Array.isArray(data) ? data : [data];
    // Listener lists are copied instead of mutated, so listeners may be added or removed during this loop.
    for (const listener of list) {
      if (!listener.live) continue;
      const isOver = (listener.owner as Destroyable).destroyed;
      if (isOver || listener.once) this.drop(name, each => each === listener);
      if (isOver) continue;
      listener.fn.apply(listener.owner, (listener.args ? [...listener.args, ...given] : given) as never[]);
    }
    return true;
  }

  private listen(
    name: string,
    owner: object,
    fn: Listening,
    args: readonly unknown[] | undefined,
    once: boolean,
  ): this {
    const list = this.listeners?.get(name) ?? [];
    if (list.some(listener => listener.owner === owner && listener.fn === fn)) return this;
    this.listeners ??= new Map();
    this.listeners.set(name, [...list, { owner, fn, args, once, live: true }]);
    return this;
  }

  private drop(name: string, which: (listener: Listener) => boolean): void {
    const list = this.listeners?.get(name);
    if (!list) return;
    const kept = list.filter(listener => {
      if (!which(listener)) return true;
      listener.live = false;
      return false;
    });
    if (kept.length) this.listeners!.set(name, kept);
    else this.listeners!.delete(name);
  }
}
