// What a feature brings to the game: its folder's index.ts lists it, client/features.ts lists the features.
import { clock } from '../engine/core/clock.ts';
import { BaseProxy, type Command, type Notifications } from '../facade/facade.ts';
import type { ScreenEntry } from '../ui/UIManager.ts';
import type { OwnedRecords } from './OwnedRecords.ts';

/** The model of a feature, made afresh at each sign-in. The data tables and earlier features' models are there before. */
export class FeatureProxy extends BaseProxy {
  /** What counts by the day starts anew. Comes at midnight, before the screens hear of it, while a player is signed in. */
  newDay(): void {}

  /** What of its data the server tells anew at each sign-in, also after a lost line. */
  protected readonly ownedRecords: readonly OwnedRecords<unknown>[] = [];

  /** The server begins to tell. What the player did meanwhile, and the server wasn't told, is void. */
  signInBegins(): void {
    for (const each of this.ownedRecords) each.signInBegins();
  }

  /** Everything is told. */
  signInEnds(): void {
    for (const each of this.ownedRecords) each.signInEnds();
  }

  /** Fills the model for a walk through the game without a server. */
  simulateInit(): void {}

  /** The player goes back to the sign-in screen: nothing is shown or sent any more. */
  leave(): void {
    clock.cancelAll(this);
  }
}

/** What is done at a notification or a server's message, by its name: `s2c_use_item_response({ result }, params) {…}`. */
export type Commands = { readonly [N in keyof Notifications]?: Command<N> };

export interface Feature {
  /** Known from the start, opened by the names of their views. */
  readonly screens?: readonly ScreenEntry[];
  /** Made when the program starts, and there for as long as it runs. */
  readonly services?: readonly (new () => BaseProxy)[];
  /** Reached as `GameData.ItemProxy`, from the first sign-in on. */
  readonly proxies?: readonly (new () => FeatureProxy)[];
  /** In force from the first sign-in on. Several features may act on one name. */
  readonly commands?: Commands;
  /** Lower ones start first, 0 unless given: for those on which others count while they start. */
  readonly order?: number;
}
