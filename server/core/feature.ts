// The hooks through which a feature joins the server. All features are listed in features.ts.
import type { Messages, Replies } from '../../common/messages.ts';
import type { ItemInfo } from '../../common/tables.ts';
import type { RequestName, Sent } from '../../common/wire.ts';
import type { Game } from './game.ts';
import type { Player } from './player.ts';
import type { PlayerProfile } from './player-profile.ts';
import type { Transaction } from './transaction.ts';

/**
 * Request handlers by message name. A handler returns the fields of the reply; the result code defaults to success.
 * To refuse it calls `refuse`, which undoes all its changes. `player.onRefusal` adds fields or a push to a refusal.
 */
export type Requests = {
  [N in RequestName]?: (player: Player, fields: Messages[N]) => Sent<Messages[Replies[N]]> | undefined;
};

/** Recurring work. However many runs were missed while the server was off, the job runs once at the next start. */
export interface Job {
  /** The time at which the job is next due, given the time of its last run. */
  next(last: number, transaction: Transaction): number;
  /** Holds the server while it runs: work that can pile up, such as fights, belongs in deadlines that this sets. */
  run?(transaction: Transaction, last: number): void;
  /** Runs after `run` for each player who is online, in a transaction for each. */
  visitOnline?(player: Player, last: number): void;
}

/** Handles a deadline that `setDeadline` has set. After downtime, `time` lies well before `transaction.now`. */
export type DeadlineHandler = (transaction: Transaction, id: string, time: number) => void;

/** A change to stored data that runs once for each data folder, when the server starts. */
export interface Upgrade {
  /**
   * Runs for every player who is already stored, simulated ones included, before any other hook sees them.
   * Players who are created later get the same from `join` or from their records' defaults.
   */
  player?(player: Player): void;
  /** Runs in old and new folders alike, after the `start` hooks, so the simulated players exist by then. */
  world?(transaction: Transaction): void;
}

/** A command of the operator console, in development mode. `args` are the words typed after its name. */
export type Command = (player: Player, ...args: string[]) => void;

export interface Feature {
  requests?: Requests;
  /** Sets up a newly created player. */
  join?(player: Player): void;
  /** Fast-forwards a new player to the profile that a test asks for. Runs in development mode only. */
  prepare?(player: Player, profile: PlayerProfile): void;
  /** Runs when a transaction opens a player: applies what changes with time alone, such as regained vitality. */
  open?(player: Player): void;
  /** Sends the feature's state to a player who signs in. */
  signIn?(player: Player, request: Messages['c2l_player_login_request']): void;
  /** Runs for each item, such as diamonds or vitality, that `Player.take` has taken, after the notice of its new count. */
  spent?(player: Player, item: ItemInfo): void;
  /** Runs for each purchase for money, after its success notice. */
  paid?(player: Player, priceFen: number): void;
  /** Runs at the end of a transaction that affected an online player, after the reply: sends follow-up notices. */
  settle?(player: Player): void;
  /** Runs after a transaction has changed a player's records, to update indexes in memory. Its own changes are dropped. */
  changed?(player: Player): void;
  /** Runs at every start of the server, to build indexes in memory from what is stored. */
  load?(game: Game): void;
  /** Runs at every start of the server, after all `load` hooks. */
  start?(transaction: Transaction): void;
  /** The names in these four tables are unique across all features. Those of the first three are stored: keep them. */
  jobs?: Record<string, Job>;
  deadlines?: Record<string, DeadlineHandler>;
  upgrades?: Record<string, Upgrade>;
  commands?: Record<string, Command>;
}
