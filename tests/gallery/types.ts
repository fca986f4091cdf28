// The form of the `gallery.ts` files, in which each feature tells how its screens are reached. They run inside the game's
// page, so they may use its models and views; only the gallery's own build contains them.
import type { Node } from '../../client/engine/display/node.ts';
import type { ScreenName, Screens } from '../../client/ui/UIManager.ts';
import type { PlayerProfile } from '../../server/core/player-profile.ts';
import type { DevClient } from '../../server/dev-client.ts';

/** When the gallery's servers open: a fixed Saturday, so that no picture or finding depends on the real date. */
export const OPENING_TIME = new Date(2026, 11, 26, 12).getTime();

export interface Tools {
  /** The server's development controls, and the player's account for them. */
  readonly server: DevClient;
  readonly account: string;
  /** Runs a line of the operator console for the player: "send_mail 600030 5". */
  command(line: string): Promise<void>;
  give(id: number, amount?: number): Promise<void>;
  /** Taps a control as soon as it can be reached. The names are those of the driver: "BagView", "list_item[2]". */
  tap(view: string, control: string): Promise<void>;
  find<N extends Node = Node>(view: string, control?: string): N;
  /** Lets game time pass, much faster than real time. It stands still while files or answers are on their way. */
  wait(ms: number): Promise<void>;
  /** Lets game time pass until a view is shown or a condition holds. */
  until(viewOrCondition: string | (() => unknown)): Promise<void>;
}

export type Step = (tools: Tools) => unknown;

/** The player and the time with which screens are opened. */
export interface Situation {
  /** What differs from level 60 with heroes, gear and riches. `null`: nobody signs in. */
  player?: Partial<PlayerProfile> | null;
  /** The server's clock, worked out from the default, which is noon of the server's second day, a Sunday. */
  time?: (noon: number) => number;
  /** Changes the player on the server before the sign-in. */
  setUp?: Step;
}

/**
 * One way to see a screen. A feature's visits share a server and a player, and run in the order in which they are
 * written. A visit with a `player`, `time` or `setUp` of its own signs in anew, which costs seconds.
 */
export interface Visit<Params = object> extends Situation {
  /** Tells several visits of one screen apart: "empty". */
  name?: string;
  /** Runs at home, before the screen opens. */
  before?: Step;
  params?: Params | (() => Params);
  /** Opens the screen, when `UIManager.startup` with `params` is not the way. */
  open?: Step;
  /** Runs once the screen is open, before the picture. */
  act?: Step;
  /** Game time from then to the picture: 1500 unless given. */
  waitMs?: number;
  /** Each tab of the screen's `tabs` controls that is not grey gets a picture too, unless this is off. */
  tabs?: false;
  /** Findings that are intended here. Say why in a comment. */
  ignore?: RegExp;
}

type Visits<Params> = Visit<Params> | readonly Visit<Params>[];

export interface Gallery extends Situation {
  /** By the name of the view's class. */
  screens: { readonly [N in ScreenName]?: Visits<Screens[N]> } & { readonly [view: string]: Visits<object> };
}

/** Visits that share one player. */
export interface Session {
  feature: string;
  /** It moves the clock or has nobody signed in, so it shares its server and page with no other session. */
  isAlone: boolean;
  /** Positions in the list of the feature's visits. */
  visits: number[];
}

export interface Plan {
  sessions: Session[];
  /** Registered screens that no gallery file tells of. */
  uncovered: { feature: string; screen: string }[];
}

/** What was found wrong with one picture, which is labelled like "BagView empty tab_type 1". */
export interface Look {
  label: string;
  findings: string[];
}
