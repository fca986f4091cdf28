import { FeatureProxy } from '../app/feature.ts';
import type { ValueChangeType } from '../app/values.ts';
import { clock } from '../engine/core/clock.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';

/** Changes come in bursts, and each may turn many dots: they are told once, so many ms after the last one. */
const CALM = 500;

/** A kind of value, or an item by its id. */
type What = ValueChangeType | number;
type Listener = Callback<[count?: number]>;

/**
 * Between those who change something and the red dots that depend on it: a model says what has changed, a screen says
 * what it wants to hear of.
 */
export class ReminderProxy extends FeatureProxy {
  static override readonly NAME = 'ReminderProxy';
  private readonly changedValues = new Map<What, undefined>();
  private readonly changedItems = new Map<What, number>();
  private readonly listeners = new Map<What, Map<object, Listener>>();

  /** An owner has one handler for each kind of value. */
  registerReminder(owner: object, type: ValueChangeType, handler: Callback): void {
    this.listen(owner, type, handler);
  }

  registerItemChgReminder(owner: object, itemID: number, handler: Callback<[count: number]>): void {
    this.listen(owner, itemID, handler as Listener);
  }

  private listen(owner: object, what: What, handler: Listener): void {
    const listeners = this.listeners.get(what) ?? new Map<object, Listener>();
    this.listeners.set(what, listeners.set(owner, handler));
  }

  removeReminder(owner: object): void {
    for (const listeners of this.listeners.values()) listeners.delete(owner);
  }

  changeValue(type: ValueChangeType): void {
    this.changedValues.set(type, undefined);
    clock.after(CALM, this, this.tell);
  }

  changeItem(id: number, count: number): void {
    this.changedItems.set(id, count);
    clock.after(CALM, this, this.tell);
  }

  private tell(): void {
    for (const changes of [this.changedValues, this.changedItems]) {
      for (const what of [...changes.keys()]) {
        const listeners = [...(this.listeners.get(what)?.values() ?? [])];
        for (const listener of listeners) guard(() => call(listener, changes.get(what)));
      }
      // What the listeners changed meanwhile is dropped: some answers note a change themselves, and would call for ever.
      changes.clear();
    }
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    ReminderProxy: ReminderProxy;
  }
}
