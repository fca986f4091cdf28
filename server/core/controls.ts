// The test driver's controls of a server in development mode: log and delay messages, set the clock, give items, drop
// connections, stop and start. They are called over HTTP, from this machine only; ../dev-client.ts is their client.
import type { IncomingMessage, ServerResponse } from 'node:http';
import { json } from 'node:stream/consumers';
import type { Messages } from '../../common/messages.ts';
import { itemCount, sumItems } from '../../common/rules/items.ts';
import type { ItemInfo } from '../../common/tables.ts';
import type { MessageName, Received, RequestName } from '../../common/wire.ts';
import { md5, playerOf, register } from './accounts.ts';
import { clientAddress, isLoopback } from './client-address.ts';
import type { Game } from './game.ts';
import type { Player } from './player.ts';
import { DEFAULT_PROFILE, type PlayerProfile } from './player-profile.ts';

/** A message that a player sent or was sent. */
export interface Traffic {
  time: number;
  /** The player's id; undefined before the sign-in. */
  player: string | undefined;
  to: 'server' | 'client';
  name: MessageName;
  fields: Messages[MessageName];
}

type LogEntry = Omit<Traffic, 'name' | 'fields'> & { read: () => Received };

/** The server that the controls act on. Its `game` is undefined while it is stopped. */
export interface ControlledServer {
  game: Game | undefined;
  start(): void;
  stop(): Promise<void>;
}

export const CONTROLS_PATH = '/controls/';
const KEPT_MESSAGES = 20_000;

export class Controls {
  readonly #server: ControlledServer;
  readonly #delays = new Map<RequestName, number>();
  #traffic: LogEntry[] = [];

  constructor(server: ControlledServer) {
    this.#server = server;
  }

  /** Logs a message. It is decoded only when a test asks for the traffic, so that logging costs little. */
  log(message: LogEntry): void {
    if (this.#traffic.length === 2 * KEPT_MESSAGES) this.#traffic.splice(0, KEPT_MESSAGES);
    this.#traffic.push(message);
  }

  #readTraffic(only?: MessageName): Traffic[] {
    return this.#traffic.slice(-KEPT_MESSAGES).flatMap(({ read, ...entry }) => {
      const { name, fields } = read();
      const { password: _secret, ...shown } = { password: '', ...fields };
      return !only || name === only ? [{ ...entry, name, fields: shown }] : [];
    });
  }

  /** How many milliseconds the answer to a request is held back. */
  delayOf(request: RequestName | undefined): number {
    return (request && this.#delays.get(request)) ?? 0;
  }

  get #game(): Game {
    if (!this.#server.game) throw new Error('the server is stopped');
    return this.#server.game;
  }

  #change(account: string, change: (player: Player) => void): void {
    this.#game.run(transaction => {
      const id = playerOf(transaction, account);
      if (!id) throw new Error(`there is no account ${account}`);
      change(transaction.player(id)!);
    });
  }

  /** The controls by name. They identify players by account name. */
  readonly calls = {
    /** All messages so far, or those of one name, oldest first. */
    traffic: (name?: MessageName) => this.#readTraffic(name),
    forgetTraffic: () => {
      this.#traffic = [];
    },
    /** No request is answered until all that has fallen due is done, so a test meets the same world every time. */
    setTime: (time: number) => this.#game.setTime(time),
    /** Sets the clock as waking from sleep does: the server catches up by itself, between requests. Waits for that. */
    wakeAt: (time: number) => {
      this.#game.moveClock(time);
      return this.#game.schedule.caughtUp();
    },
    /** A negative amount takes away, at most as much as the player has. */
    give: (account: string, gains: ItemInfo[]) =>
      this.#change(account, player => {
        for (const { id, amount } of sumItems(gains)) {
          if (amount < 0) player.take([{ id, amount: Math.min(-amount, itemCount(player.record, id)) }]);
          else player.give([{ id, amount }]);
        }
      }),
    /** Registers a player who is past the tutorial and far into the game. The password is the account's name. */
    createPlayer: (account: string, profile?: Partial<PlayerProfile>) =>
      this.#game.run(transaction => {
        register(transaction, { account_name: account, password: md5(account) });
        const player = transaction.player(playerOf(transaction, account)!)!;
        for (const feature of this.#game.features) feature.prepare?.(player, { ...DEFAULT_PROFILE, ...profile });
        return { id: player.id, name: player.record.user.name };
      }),
    /** Runs a line of the operator console for a player, online or not: "send_mail 600030 5". */
    command: (account: string, line: string) =>
      this.#change(account, player => {
        const [name, ...numbers] = line.split(' ');
        this.#game.requests.c2s_gm_command_request!(player, { name, arg: numbers.join(' ') });
      }),
    /** Delays the replies to one kind of request: null withholds them for ever, 0 ends the delay. */
    delay: (request: RequestName, milliseconds: number | null) => {
      this.#delays.set(request, milliseconds ?? Number.POSITIVE_INFINITY);
    },
    /** Drops a player's connection without a goodbye, as a network failure would. */
    drop: (account: string) => this.#change(account, ({ id }) => this.#game.online.get(id)?.socket.terminate()),
    stop: () => this.#server.stop(),
    start: () => this.#server.start(),
  };

  async serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { origin } = request.headers;
    const isFromHere = isLoopback(clientAddress(request, []));
    // Checking the origin keeps other sites from calling the controls through a developer's browser.
    if (!isFromHere || (origin && !/^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/.test(origin))) {
      response.writeHead(403).end();
      return;
    }
    if (origin) response.setHeader('Access-Control-Allow-Origin', origin);
    response.setHeader('Access-Control-Allow-Headers', 'Content-Type');
    // A busy test could otherwise reuse an idle connection in the very moment in which the server closes it.
    response.setHeader('Connection', 'close');
    if (request.method !== 'POST' || request.headers['content-type'] !== 'application/json') {
      response.writeHead(request.method === 'OPTIONS' ? 204 : 405).end();
      return;
    }
    const name = request.url!.slice(CONTROLS_PATH.length);
    const call = Object.hasOwn(this.calls, name) && (this.calls[name as keyof Controls['calls']] as CallableFunction);
    try {
      if (!call) throw new Error(`there is no control ${name}`);
      const result = await call(...((await json(request)) as unknown[]));
      response.end(JSON.stringify({ result }));
    } catch (error) {
      response.writeHead(400).end(JSON.stringify({ error: (error as Error).message }));
    }
  }
}
