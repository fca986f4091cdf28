// One request, or one piece of due work. It works on drafts: all that it changes, for however many players, is stored
// together, and only then do its messages leave. Whatever it throws undoes all of it.
import { Packr } from 'msgpackr';
import type { Messages } from '../../common/messages.ts';
import { type PlayerId, playerKey } from '../../common/player-id.ts';
import type { ResultCode } from '../../common/result.ts';
import type { MessageName, RequestName, Sent } from '../../common/wire.ts';
import type { Connection } from './connection.ts';
import type { Game } from './game.ts';
import { completeRecord, Player, type PlayerRecord } from './player.ts';
import type { Changes } from './store.ts';

/** Thrown to refuse a request: the player is told the code, and nothing has happened. */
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

export const EVERYONE = 'everyone';

/** A message on its way: to one player, to all who are online, or back where a request came from. */
export interface OutgoingMessage {
  readonly to: string | typeof EVERYONE | Connection;
  readonly frame: Uint8Array;
  /** The request that it answers. */
  readonly request?: RequestName;
}

/** Records are plain values: objects, lists, maps, numbers, texts. */
const codec = new Packr();

export class Transaction {
  readonly game: Game;
  readonly now: number;
  readonly #drafts = new Map<string, { before: Buffer | undefined; value: object | undefined }>();
  readonly #players = new Map<string, Player>();
  readonly #outgoing: OutgoingMessage[] = [];
  readonly #afterReply: OutgoingMessage[] = [];

  constructor(game: Game) {
    this.game = game;
    this.now = game.now();
  }

  /** A record to be read and changed in place. */
  find<T extends object>(key: string): T | undefined {
    let draft = this.#drafts.get(key);
    if (!draft) {
      const before = this.game.store.read(key);
      draft = { before, value: before && codec.unpack(before) };
      this.#drafts.set(key, draft);
    }
    return draft.value as T | undefined;
  }

  put<T extends object>(key: string, value: T): T {
    this.find(key);
    this.#drafts.get(key)!.value = value;
    return value;
  }

  /** Whether this transaction has looked at a player, and may have changed something. */
  isOpen(id: string): boolean {
    return this.#players.has(id);
  }

  /** A record that is made when it is first asked for. What an older one lacks comes from `initial` too. */
  open<T extends object>(key: string, initial: () => T): T {
    if (this.#drafts.has(key)) return this.find<T>(key)!;
    return this.put<T>(key, { ...initial(), ...this.find<T>(key) });
  }

  /** Anyone on this server, online or not, played by a person or by the server itself. */
  player(id: PlayerId): Player | undefined {
    const key = playerKey(id);
    let player = this.#players.get(key);
    if (!player) {
      const stored = this.find<PlayerRecord>(`player/${key}`);
      if (!stored) return undefined;
      player = new Player(this, key, this.put(`player/${key}`, completeRecord(stored, this.now)));
      this.#players.set(key, player);
      for (const feature of this.game.features) feature.open?.(player);
    }
    return player;
  }

  send<N extends MessageName>(
    to: OutgoingMessage['to'],
    name: N,
    fields?: Sent<Messages[N]>,
    request?: RequestName,
  ): void {
    this.#outgoing.push({ to, frame: this.game.wire.encode(name, fields), request });
  }

  /** For the few notices that a client must not see before the answer to its request. */
  sendAfterReply<N extends MessageName>(to: OutgoingMessage['to'], name: N, fields?: Sent<Messages[N]>): void {
    this.#afterReply.push({ to, frame: this.game.wire.encode(name, fields) });
  }

  /** What is to be stored, and what is to be sent after that. */
  end(): { changes: Changes; outgoing: readonly OutgoingMessage[] } {
    const { features, online } = this.game;
    for (const player of this.#players.values()) {
      if (player.hasChanges && online.has(player.id)) for (const feature of features) feature.settle?.(player);
    }
    const changes = new Map<string, Buffer>();
    for (const [key, { before, value }] of this.#drafts) {
      const packed = value && codec.pack(value);
      if (packed && !before?.equals(packed)) changes.set(key, packed);
    }
    return { changes, outgoing: [...this.#outgoing, ...this.#afterReply] };
  }
}

/** Something that all players share: a feature keeps one record of each kind. */
export function sharedRecord<T extends object>(
  name: string,
  initial: (transaction: Transaction) => T,
): (transaction: Transaction) => T {
  return transaction => transaction.open(`shared/${name}`, () => initial(transaction));
}
