// What a feature brings to the game: its folder's index.ts lists it, client/features.ts lists the features.
import type { BaseProxy, Command, Notifications } from '../facade/facade.ts';
import type { ScreenEntry } from '../ui/UIManager.ts';

/** What is done at a notification or a server's message, by its name: `s2c_use_item_response({ result }, params) {…}`. */
export type Commands = { readonly [N in keyof Notifications]?: Command<N> };

/** What takes in a data table, by the table's name. */
export type Tables = { readonly [table: string]: (document: unknown) => void };

export interface Feature {
  /** Known from the start, opened by the names of their views. */
  readonly screens?: readonly ScreenEntry[];
  /** Made afresh at each sign-in, reached as `GameData.ItemProxy`. */
  readonly proxies?: readonly (new () => BaseProxy)[];
  readonly commands?: Commands;
  /** Read at each sign-in, when the proxies of all features are there. */
  readonly tables?: Tables;
  /** Lower ones start first, 0 unless given: for those on which others count while they start. */
  readonly order?: number;
}
