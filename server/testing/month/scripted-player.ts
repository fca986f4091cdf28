// The scripted player's connection to the game. He changes the game only by requests over his socket, and moves its
// clock while he waits. He reads his own state from the server's records, where a real client would ask its models.
import { setTimeout as sleep } from 'node:timers/promises';
import type { Messages, Replies } from '../../../common/messages.ts';
import type { PlayerState } from '../../../common/rules/player.ts';
import type { Tables } from '../../../common/tables.ts';
import { RESULT_FIELDS, type RequestName, type Sent } from '../../../common/wire.ts';
import { playerOf } from '../../core/accounts.ts';
import type { Game } from '../../core/game.ts';
import type { Player } from '../../core/player.ts';
import { TestPlayer } from '../player.ts';
import { Purse } from './purse.ts';

const ACCOUNT = 'keencat';

export class ScriptedPlayer {
  readonly #game: Game;
  readonly #port: number;
  #client!: TestPlayer;
  #id = '';
  /** The state as of the last request; undefined until it is asked for again. */
  #state: PlayerState | undefined;
  requestCount = 0;
  readonly purse = new Purse();

  constructor(game: Game, port: number) {
    this.#game = game;
    this.#port = port;
  }

  get id(): string {
    return this.#id;
  }

  get tables(): Tables {
    return this.#game.tables;
  }

  get now(): number {
    return this.#game.now();
  }

  get state(): PlayerState {
    this.#state ??= this.read(({ record }) => record);
    return this.#state;
  }

  get lv(): number {
    return this.state.user.lv;
  }

  /** Reads the server's records in a transaction that is thrown away. */
  read<T>(look: (player: Player) => T): T {
    return this.#game.inspect(transaction => look(transaction.player(this.#id)!));
  }

  /** Signs in; the first time he registers. */
  async signIn(): Promise<void> {
    this.#client = new TestPlayer(this.#port, ACCOUNT);
    const isNew = !this.#id;
    if (isNew) await this.#client.register();
    const code = await this.#client.signIn();
    if (code) throw new Error(`the sign-in was refused with ${code}`);
    // Only players with a name stand in the rankings and in the power contest.
    if (isNew) await this.#client.ask('c2s_player_rename_req', { name: '勤劳的猫' });
    this.#id = this.#game.inspect(transaction => playerOf(transaction, ACCOUNT)!);
    this.#state = undefined;
  }

  async signOut(): Promise<void> {
    this.#client.socket.close();
    await this.#client.closed;
    while (this.#game.online.has(this.#id)) await sleep(1);
  }

  /** Sends a request. Returns its reply, or undefined if it was refused. */
  async ask<N extends RequestName>(name: N, fields?: Sent<Messages[N]>): Promise<Messages[Replies[N]] | undefined> {
    const reply = await this.#client.ask(name, fields);
    this.#state = undefined;
    this.purse.update(this.state);
    this.requestCount++;
    return RESULT_FIELDS.some(field => (reply as Record<string, unknown>)[field]) ? undefined : reply;
  }

  /** Repeats a request until it is refused. */
  async askUntilRefused<N extends RequestName>(name: N, fields?: Sent<Messages[N]>): Promise<void> {
    while (await this.ask(name, fields));
  }

  /** The last message of a name in this sitting. */
  last<N extends keyof Messages>(name: N): Messages[N] | undefined {
    return this.#client.last(name);
  }

  /** All messages of a name in this sitting, oldest first. */
  all<N extends keyof Messages>(name: N): Messages[N][] {
    return this.#client.received.filter(message => message.name === name).map(({ fields }) => fields as Messages[N]);
  }

  /** Moves the clock on in steps, so that simulated players do all that they would do meanwhile. */
  waitUntil(time: number, stepMs = Number.POSITIVE_INFINITY): void {
    while (this.now < time) this.#game.setTime(Math.min(time, this.now + stepMs));
    this.#state = undefined;
  }

  wait(ms: number): void {
    this.waitUntil(this.now + ms);
  }
}
