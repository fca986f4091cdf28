// The `Feature` type. Each feature's index.ts exports one, and client/features.ts lists them all.
import { clock } from '../engine/core/clock.ts';
import { BaseProxy, type Command, type Notifications } from '../facade/facade.ts';
import type { ScreenEntry } from '../ui/UIManager.ts';
import type { OwnedRecords } from './OwnedRecords.ts';

/**
 * The base of a feature's model. It is recreated whenever the game starts, after the tables and earlier features'
 * models.
 */
export class FeatureProxy extends BaseProxy {
  /** Resets daily counters. Called at midnight while signed in, before the screens are notified. */
  newDay(): void {}

  /** The collections that the server resends at each sign-in, including after a reconnect. */
  protected readonly ownedRecords: readonly OwnedRecords<unknown>[] = [];

  /** Called when the server starts to send the player's state. Local changes that were never sent are void. */
  signInBegins(): void {
    for (const each of this.ownedRecords) each.signInBegins();
  }

  /** Called when the server has sent all of the player's state. */
  signInEnds(): void {
    for (const each of this.ownedRecords) each.signInEnds();
  }

  /** Fills the model with made-up data for `SIMULATE_LOGIN`. */
  simulateInit(): void {}

  /** Called on the return to the sign-in screen. Cancels whatever was still to be shown or sent. */
  leave(): void {
    clock.cancelAll(this);
  }
}

/** Handlers by notification or server message name: `s2c_use_item_response({ result }, params) {…}`. */
export type Commands = { readonly [N in keyof Notifications]?: Command<N> };

export interface Feature {
  /** The feature's screens, registered at program start under the names of their view classes. */
  readonly screens?: readonly ScreenEntry[];
  /** Proxies that are created at program start and last as long as it runs. */
  readonly services?: readonly (new () => BaseProxy)[];
  /** Models that are created at sign-in and reached as `GameData.ItemProxy` and so on. */
  readonly proxies?: readonly (new () => FeatureProxy)[];
  /** Handlers that are registered at the first sign-in. Several features may handle the same name. */
  readonly commands?: Commands;
  /** The start-up order: lower starts first, 0 by default. Set it if other features need this one to start. */
  readonly order?: number;
}
