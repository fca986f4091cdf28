// A transaction is one request, job or deadline. Records that it opens are unpacked into drafts and changed in place;
// messages that it sends are collected. At its end the drafts that differ are stored together, for however many
// players, and only then do the messages leave. If it throws, drafts and messages are dropped and nothing has happened.
import type { Messages } from '../../common/messages.ts';
import { type PlayerId, playerKey } from '../../common/player-id.ts';
import type { ResultCode } from '../../common/result.ts';
import type { MessageName, RequestName, Sent } from '../../common/wire.ts';
import type { Announcement } from './announcements.ts';
import type { Connection } from './connection.ts';
import type { Game } from './game.ts';
import { completeRecord, Player, type PlayerRecord } from './player.ts';
import { type Frozen, pack, unpack } from './records.ts';

/** Thrown to refuse a request: the transaction is undone and the reply carries the code. */
export class Refused extends Error {
  readonly code: ResultCode;

  constructor(code: ResultCode) {
    super(`refused with code ${code}`);
    this.code = code;
  }
}

export function refuse(code: ResultCode): never {
  throw new Refused(code);
}

/** What a refused request is answered with besides its result code. */
export interface RefusalExtras {
  /** Further fields of the reply. */
  reply?: object;
  /** Sends messages after the reply. It runs in a new transaction, so it must use the player that it is given. */
  push?(player: Player): void;
}

export const EVERYONE = 'everyone';

/** A message to one player (by id), to all who are online, or to the connection that a request came from. */
export interface OutgoingMessage {
  readonly to: string | typeof EVERYONE | Connection;
  readonly frame: Uint8Array;
  /** The request that this message answers, if it is a reply. */
  readonly request?: RequestName;
}

export class Transaction {
  readonly game: Game;
  readonly now: number;
  /** Set through `Player.onRefusal`. */
  refusalExtras: RefusalExtras = {};
  readonly #drafts = new Map<string, { before: Buffer | undefined; value: object | undefined }>();
  readonly #players = new Map<string, Player>();
  readonly #outgoing: OutgoingMessage[] = [];
  readonly #afterReply: OutgoingMessage[] = [];
  readonly #announcements: Announcement[] = [];

  constructor(game: Game) {
    this.game = game;
    this.now = game.now();
  }

  /** The draft of a record, to be changed in place. */
  find<T extends object>(key: string): T | undefined {
    let draft = this.#drafts.get(key);
    if (!draft) {
      const before = this.game.store.read(key);
      draft = { before, value: before && unpack(key, before) };
      this.#drafts.set(key, draft);
    }
    return draft.value as T | undefined;
  }

  /** A record for reading only. It comes from a cache and is not packed again, so a large one costs nothing to look at. */
  read<T extends object>(key: string): Frozen<T> | undefined {
    const draft = this.#drafts.get(key);
    return (draft ? draft.value : this.game.store.readUnpacked(key)) as Frozen<T> | undefined;
  }

  put<T extends object>(key: string, value: T): T {
    this.#replace(key, value);
    return value;
  }

  delete(key: string): void {
    this.#replace(key, undefined);
  }

  #replace(key: string, value: object | undefined): void {
    const { before } = this.#drafts.get(key) ?? { before: this.game.store.read(key) };
    this.#drafts.set(key, { before, value });
  }

  /** The keys that start with a prefix, sorted, with this transaction's own additions and deletions. */
  keys(prefix: string): string[] {
    const keys = this.game.store.keys(prefix);
    for (const [key, { value }] of this.#drafts) {
      if (!value) keys.delete(key);
      else if (key.startsWith(prefix)) keys.add(key);
    }
    return [...keys].sort();
  }

  /** Like `find`, but a missing record is created from `initial`, and so are top-level fields that it lacks. */
  open<T extends object>(key: string, initial: () => T): T {
    const draft = this.#drafts.get(key)?.value as T | undefined;
    return draft ?? this.put<T>(key, { ...initial(), ...this.find<T>(key) });
  }

  /** Like `open`, but for reading only: nothing is created. */
  readOr<T extends object>(key: string, initial: () => T): Frozen<T> {
    return { ...initial(), ...this.read<T>(key) } as Frozen<T>;
  }

  /** Whether this transaction has opened a player, and so may have changed that player. */
  isOpen(id: string): boolean {
    return this.#players.has(id);
  }

  /** Opens any player of this server: online or not, human or simulated. */
  player(id: PlayerId): Player | undefined {
    const key = playerKey(id);
    let player = this.#players.get(key);
    if (!player) {
      const stored = this.find<PlayerRecord>(`player/${key}`);
      if (!stored) return undefined;
      player = new Player(this, key, this.put(`player/${key}`, completeRecord(stored, this.now)));
      this.#players.set(key, player);
      for (const feature of this.game.activeFeatures) feature.open?.(player);
    }
    return player;
  }

  /** The ids of all players, human and simulated. Too many to open in one transaction of a running server. */
  playerIds(): string[] {
    return this.keys('player/').map(key => key.slice('player/'.length));
  }

  send<N extends MessageName>(
    to: OutgoingMessage['to'],
    name: N,
    fields?: Sent<Messages[N]>,
    request?: RequestName,
  ): void {
    this.#outgoing.push({ to, frame: this.game.wire.encode(name, fields), request });
  }

  /** Sends a message that the client must not see before the reply to its request. */
  sendAfterReply<N extends MessageName>(to: OutgoingMessage['to'], name: N, fields?: Sent<Messages[N]>): void {
    this.#afterReply.push({ to, frame: this.game.wire.encode(name, fields) });
  }

  /** Sends news about a player to that player at once, and to all others when its turn comes (see announcements.ts). */
  announce<N extends MessageName>(about: string, rarity: number, name: N, fields: Sent<Messages[N]>): void {
    this.send(about, name, fields);
    this.#announcements.push({ frame: this.game.wire.encode(name, fields), rarity, about });
  }

  /** Runs the `settle` hooks, and returns what to store, what to send after that, and whose records have changed. */
  end() {
    const { activeFeatures, online } = this.game;
    for (const player of this.#players.values()) {
      if (player.hasChanges && online.has(player.id)) for (const feature of activeFeatures) feature.settle?.(player);
    }
    const changes = new Map<string, Buffer | undefined>();
    for (const [key, { before, value }] of this.#drafts) {
      const packed = value && pack(value);
      if (packed ? !before?.equals(packed) : before) changes.set(key, packed);
    }
    // The key of every record that belongs to a player ends with the player's id.
    const owners = new Set(Array.from(changes.keys(), key => key.slice(key.lastIndexOf('/') + 1)));
    const changedPlayers = [...this.#players.values()].filter(({ id }) => owners.has(id));
    const outgoing = [...this.#outgoing, ...this.#afterReply];
    return { changes, outgoing, announcements: this.#announcements, changedPlayers };
  }
}

/** Called, it gives the draft of a record. `read` gives the same record without drafting it. */
export interface RecordAccess<Owner, T> {
  (owner: Owner): T;
  read(owner: Owner): Frozen<T>;
}

/** Declares a record of which the whole server has one, such as the chat history. */
export function sharedRecord<T extends object>(
  name: string,
  initial: (transaction: Transaction) => T,
): RecordAccess<Transaction, T> {
  const key = `shared/${name}`;
  return Object.assign((transaction: Transaction) => transaction.open(key, () => initial(transaction)), {
    read: (transaction: Transaction) => transaction.readOr(key, () => initial(transaction)),
  });
}
