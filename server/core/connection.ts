// One player's line to the server. It is let in with an account, and cut when it talks nonsense.
import type { Socket } from 'node:net';
import type { RawData, WebSocket } from 'ws';
import type { Messages } from '../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { SECOND } from '../../common/time.ts';
import type { Received, RequestName } from '../../common/wire.ts';
import { checkSignIn, register, welcome } from './accounts.ts';
import type { Game } from './game.ts';
import type { Player } from './player.ts';
import { Refused, refuse, type Transaction } from './transaction.ts';

export class Connection {
  readonly game: Game;
  readonly socket: WebSocket;
  /** What the socket runs over. */
  readonly #line: Socket;
  /** Who is at the other end, from the sign-in on. */
  player: string | undefined;
  #isThere = true;

  constructor(game: Game, socket: WebSocket, line: Socket) {
    this.game = game;
    this.socket = socket;
    this.#line = line;
    socket.on('message', (data, isBinary) => this.#receive(data, isBinary));
    const pulse = setInterval(() => this.#checkPulse(), 30 * SECOND);
    socket.on('close', () => {
      clearInterval(pulse);
      this.#leave();
    });
    socket.on('pong', () => {
      this.#isThere = true;
    });
    // A frame that is too long, or none at all.
    socket.on('error', error => this.#cut(error.message));
  }

  send(frame: Uint8Array, request?: RequestName): void {
    const { game, player } = this;
    const { controls, wire } = game;
    const wait = controls?.waitFor(request) ?? 0;
    const send = () => {
      controls?.note({ time: game.now(), player, to: 'client', read: () => wire.decode(frame) });
      // What is told at once travels in one piece.
      this.#line.cork();
      this.socket.send(frame);
      process.nextTick(() => this.#line.uncork());
    };
    if (wait === 0) send();
    else if (wait < Number.POSITIVE_INFINITY) setTimeout(send, wait);
  }

  /** Browsers answer by themselves, also for pages that sleep: who doesn't is gone, as when a phone loses its network. */
  #checkPulse(): void {
    if (this.#isThere) this.socket.ping();
    else this.socket.terminate();
    this.#isThere = false;
  }

  end(): void {
    this.#leave();
    this.socket.terminate();
  }

  /** Ends the line with a word on why: a client that plays by the rules never gives cause. */
  #cut(reason: string): void {
    console.warn(`Cut ${this.player ? `player ${this.player}` : this.#line.remoteAddress}: ${reason}`);
    this.socket.terminate();
  }

  #receive(data: RawData, isBinary: boolean): void {
    if (this.socket.readyState !== this.socket.OPEN) return;
    const { game, player } = this;
    let message: Received;
    try {
      if (!isBinary) throw new Error('a text message');
      message = game.wire.decode(data as Buffer);
    } catch (error) {
      this.#cut((error as Error).message);
      return;
    }
    game.controls?.note({ time: game.now(), player, to: 'server', read: () => message });

    const { name, fields } = message;
    if (name === 'c2s_heartbeat_req') this.#answer(name, () => undefined);
    else if (name === 'c2l_player_regist_req') this.#answer(name, transaction => void register(transaction, fields));
    else if (name === 'c2l_player_login_request' && !player) this.#signIn(fields);
    else if (player && game.wire.replies.has(name as RequestName)) this.#request(name as RequestName, fields);
    else this.#cut(`${name} is not to be sent now`);
  }

  #request(name: RequestName, fields: object): void {
    // Its answer is the receipt of a purchase, and only a purchase may send one.
    if (name === 'c2s_pay_success_request') return;
    this.game.schedule.runDueDeadlines();
    const handle = this.game.requests[name] as ((player: Player, fields: object) => object | undefined) | undefined;
    this.#answer(name, transaction => {
      if (!handle) refuse(MSG_ERROR_CODE.eEC_Activity_NotOpen);
      return handle(transaction.player(this.player!)!, fields);
    });
  }

  /** Runs a request. Whatever comes of it there is an answer, and it tells a result; true for success. */
  #answer(request: RequestName, work: (transaction: Transaction) => object | undefined): boolean {
    const { wire } = this.game;
    const reply = wire.replies.get(request)!;
    const result = wire.resultFields.get(reply);
    const answer = (transaction: Transaction, code: number, fields?: object) =>
      transaction.send(this, reply, result ? { [result]: code, ...fields } : fields, request);
    let attempt: Transaction | undefined;
    try {
      this.game.run(transaction => {
        attempt = transaction;
        answer(transaction, MSG_ERROR_CODE.eEC_Sucess, work(transaction));
      });
      return true;
    } catch (error) {
      if (!(error instanceof Refused)) console.error(`${request} failed:`, error);
      const code = error instanceof Refused ? error.code : MSG_ERROR_CODE.eEC_UnknownError;
      const { reply: fields, push } = attempt?.refusalExtras ?? {};
      this.game.run(transaction => answer(transaction, code, fields));
      try {
        if (push) this.game.run(transaction => push(transaction.player(this.player!)!));
      } catch (error) {
        console.error(`The push after a refused ${request} failed:`, error);
      }
      return false;
    }
  }

  #signIn(fields: Messages['c2l_player_login_request']): void {
    let id = '';
    const accepted = this.#answer('c2l_player_login_request', transaction => {
      id = checkSignIn(transaction, fields);
      return undefined;
    });
    if (!accepted) return;
    this.player = id;
    const letIn = () => {
      if (this.socket.readyState !== this.socket.OPEN) return;
      const other = this.game.online.get(id);
      this.game.online.set(id, this);
      if (other) other.#giveWay();
    };
    try {
      this.game.run(transaction => welcome(transaction.player(id)!, fields), letIn);
    } catch (error) {
      console.error(`Player ${id} could not be let in:`, error);
      this.end();
    }
  }

  /** The same player has come in by another door. */
  #giveWay(): void {
    const result = MSG_ERROR_CODE.eEC_Login_LoginOnAnotherTerminal;
    this.send(this.game.wire.encode('c2l_player_login_response', { result }));
    this.socket.close();
  }

  #leave(): void {
    const id = this.player;
    if (!id || this.game.online.get(id) !== this) return;
    this.game.online.delete(id);
    this.game.run(transaction => {
      transaction.player(id)!.record.logoutTime = transaction.now;
    });
  }
}
