// What a feature of the game brings to the server. All of them stand in features.ts.
import type { Messages, Replies } from '../../common/messages.ts';
import type { RequestName, Sent } from '../../common/wire.ts';
import type { Player } from './player.ts';
import type { PlayerProfile } from './player-profile.ts';
import type { Transaction } from './transaction.ts';

/**
 * What answers a request: the fields of the reply, where the result may be left out for success. To refuse, call
 * `refuse`: it undoes all that was changed before. A refusal that changes or tells something returns its code instead.
 */
export type Requests = {
  [N in RequestName]?: (player: Player, fields: Messages[N]) => Sent<Messages[Replies[N]]> | undefined;
};

/** Work that falls due by the clock. What fell due while the server was down is done when it is up again. */
export interface Job {
  /** When it is due next, after a last time. */
  next(last: number, transaction: Transaction): number;
  run(transaction: Transaction, last: number): void;
}

export interface Feature {
  requests?: Requests;
  /** Begins a new player. */
  join?(player: Player): void;
  /** Fast-forwards a new player to the profile that a test asks for. Runs in development mode only. */
  prepare?(player: Player, profile: PlayerProfile): void;
  /** Brings a player up to date, before anybody looks: what the clock has changed by itself. */
  open?(player: Player): void;
  /** Tells a player who signs in, and whose client knows nothing yet, how things stand. */
  signIn?(player: Player, request: Messages['c2l_player_login_request']): void;
  /** Tells a player who is online what follows from what has just happened. The answer to a request goes first. */
  settle?(player: Player): void;
  /** Runs whenever the server starts. */
  start?(transaction: Transaction): void;
  jobs?: Record<string, Job>;
}
