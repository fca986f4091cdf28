// One client's WebSocket. Until it has signed in it may only register, sign in and send heartbeats. After that each
// request runs its feature's handler in a transaction and is always answered, with a result code.
// The connection is cut if it breaks the protocol, stops reading, keeps guessing passwords or never signs in.
import type { IncomingMessage } from 'node:http';
import type { Socket } from 'node:net';
import type { RawData, WebSocket } from 'ws';
import type { Messages } from '../../common/messages.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../../common/result.ts';
import { SECOND } from '../../common/time.ts';
import type { Received, RequestName } from '../../common/wire.ts';
import { accountCount, checkSignIn, register, sendSignInState } from './accounts.ts';
import { clientAddress, unnamedProxy } from './client-address.ts';
import type { Game } from './game.ts';
import type { Player } from './player.ts';
import { RequestQueue, TimeShare } from './request-queue.ts';
import { Refused, refuse, type Transaction } from './transaction.ts';

/** The interval of pings, and also the time that a new connection has to sign in. */
const PING_INTERVAL_MS = 30 * SECOND;
/** The most that may wait to be sent to one client: many times the state that a sign-in sends. */
const MAX_BACKLOG_BYTES = 2 * 1024 * 1024;
const MAX_FAILED_SIGN_INS = 5;
const FAILED_SIGN_IN_DELAY_MS = 250;

export class Connection {
  readonly game: Game;
  readonly socket: WebSocket;
  /** The id of the player who has signed in. */
  player: string | undefined;
  readonly #tcp: Socket;
  readonly #address: string;
  readonly #queue: RequestQueue;
  /** Whether the client has sent anything since the last ping. */
  #isAlive = true;
  #hasCreatedAccount = false;
  #failedSignIns = 0;

  constructor(game: Game, socket: WebSocket, request: IncomingMessage) {
    this.game = game;
    this.socket = socket;
    this.#tcp = request.socket;
    this.#address = clientAddress(request, game.settings.proxies);
    const proxy = unnamedProxy(request, game.settings.proxies);
    if (proxy) {
      game.unnamedProxies.warn(
        proxy,
        `${proxy} forwards players, and all of them count as one address. If it is your proxy, set TRUSTED_PROXY=${proxy}`,
      );
    }
    this.#queue = new RequestQueue(socket, game.guestShare);
    const pings = setInterval(() => this.#checkAlive(), PING_INTERVAL_MS);
    socket.on('message', (data, isBinary) => this.#enqueue(() => this.#receive(data, isBinary)));
    socket.on('ping', data => this.#enqueue(() => this.#write(() => socket.pong(data))));
    socket.on('pong', () => this.#enqueue(() => undefined));
    // The socket reports frames that are malformed or too long as errors.
    socket.on('error', error => this.#cut(error.message));
    socket.on('close', () => {
      clearInterval(pings);
      // Requests that a page sent just before it closed are still handled.
      this.#queue.add(() => this.#signOut());
    });
  }

  send(frame: Uint8Array, request?: RequestName): void {
    const { game, player } = this;
    const { controls, wire } = game;
    const delayMs = controls?.delayOf(request) ?? 0;
    const send = () => {
      controls?.log({ time: game.now(), player, to: 'client', read: () => wire.decode(frame) });
      this.#write(() => this.socket.send(frame));
    };
    if (delayMs === 0) send();
    else if (delayMs < Number.POSITIVE_INFINITY) setTimeout(send, delayMs);
  }

  /** Ends the connection at once, and drops the requests that are still waiting. */
  end(): void {
    this.#queue.clear();
    this.#signOut();
    this.socket.terminate();
  }

  get #isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  get #isOnline(): boolean {
    return this.player !== undefined && this.game.online.get(this.player) === this;
  }

  #enqueue(task: () => void): void {
    if (!this.#isOpen) return;
    this.#queue.add(() => {
      this.#isAlive = true;
      if (this.#isOpen || this.#isOnline) task();
    });
  }

  #write(write: () => void): void {
    if (!this.#isOpen) return;
    if (this.socket.bufferedAmount > MAX_BACKLOG_BYTES) {
      this.#cut('it does not read its answers');
      return;
    }
    // Corking makes the messages of one transaction leave in one TCP write.
    this.#tcp.cork();
    write();
    process.nextTick(() => this.#tcp.uncork());
  }

  /** Browsers answer pings even for sleeping pages, so a client that stays silent has lost its network. */
  #checkAlive(): void {
    if (this.#isAlive && this.player) this.socket.ping();
    else this.socket.terminate();
    this.#isAlive = false;
  }

  /** Ends the connection of a client that misbehaves, and logs why. Our own client never gives cause. */
  #cut(reason: string): void {
    const client = this.player ? `player ${this.player}` : this.#address;
    this.game.cuts.warn(client, `Cut ${client}: ${reason}`);
    this.#queue.clear();
    if (this.socket.readyState === this.socket.CLOSED) this.#signOut();
    this.socket.terminate();
  }

  #receive(data: RawData, isBinary: boolean): void {
    const { game, player } = this;
    let message: Received;
    try {
      if (!isBinary) throw new Error('a text message');
      message = game.wire.decode(data as Buffer);
    } catch (error) {
      this.#cut((error as Error).message);
      return;
    }
    game.controls?.log({ time: game.now(), player, to: 'server', read: () => message });

    const { name, fields } = message;
    if (name === 'c2s_heartbeat_req') this.#answer(name, () => undefined);
    else if (name === 'c2l_player_regist_req') this.#register(fields);
    else if (name === 'c2l_player_login_request' && !player) this.#signIn(fields);
    else if (player && game.wire.replies.has(name as RequestName)) this.#request(name as RequestName, fields);
    else this.#cut(`${name} is not to be sent now`);
  }

  #request(name: RequestName, fields: object): void {
    // The reply to this request is a purchase's receipt, which only a real purchase may send.
    if (name === 'c2s_pay_success_request') return;
    this.game.schedule.runDueDeadlines();
    const handle = this.game.requests[name] as ((player: Player, fields: object) => object | undefined) | undefined;
    this.#answer(name, transaction => {
      if (!handle) refuse(MSG_ERROR_CODE.eEC_Activity_NotOpen);
      return handle(transaction.player(this.player!)!, fields);
    });
  }

  /** Runs a request and sends its reply, with an error code if it is refused or fails. Returns the code. */
  #answer(request: RequestName, work: (transaction: Transaction) => object | undefined): ResultCode {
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
      return MSG_ERROR_CODE.eEC_Sucess;
    } catch (error) {
      if (!(error instanceof Refused)) console.error(`${request} failed:`, error);
      const code = error instanceof Refused ? error.code : MSG_ERROR_CODE.eEC_UnknownError;
      const { reply: fields, push } = attempt?.refusalExtras ?? {};
      this.#runOrEnd(transaction => {
        answer(transaction, code, fields);
        push?.(transaction.player(this.player!)!);
      });
      return code;
    }
  }

  /** Runs work that the client cannot do without. If it fails, the connection ends and the client signs in again. */
  #runOrEnd(work: (transaction: Transaction) => void, stored?: () => void): void {
    try {
      this.game.run(work, stored);
    } catch (error) {
      console.error(`The connection of player ${this.player} failed:`, error);
      this.end();
    }
  }

  #register(fields: Messages['c2l_player_regist_req']): void {
    const result = this.#answer('c2l_player_regist_req', transaction => {
      if (register(transaction, fields)) this.#admitNewAccount(transaction.now);
      return undefined;
    });
    const { wrongPasswords } = this.game.addressLimits;
    if (result === MSG_ERROR_CODE.eEC_Sucess) wrongPasswords.addHome(fields.account_name!, this.#address);
  }

  /** Counts the account that the running transaction has created, or refuses it if it is one too many. */
  #admitNewAccount(now: number): void {
    const { newAccounts } = this.game.addressLimits;
    if (this.#hasCreatedAccount || newAccounts.isReached(this.#address, now)) refuse(MSG_ERROR_CODE.eEC_Login_Busy);
    this.#hasCreatedAccount = true;
    newAccounts.count(this.#address);
  }

  #signIn(fields: Messages['c2l_player_login_request']): void {
    const { failedSignIns, wrongPasswords } = this.game.addressLimits;
    if (this.#failedSignIns >= MAX_FAILED_SIGN_INS) {
      this.#cut('too many failed sign-ins');
      return;
    }
    const now = this.game.now();
    const isBlocked = failedSignIns.isReached(this.#address, now);
    const waitMs = wrongPasswords.takeTurn(fields.account_name ?? '', this.#address, isBlocked, now);
    if (waitMs) {
      // Count the try now, so that nobody takes all turns by breaking off.
      failedSignIns.count(this.#address);
      this.#queue.delay(waitMs, () => {
        if (this.#isOpen) this.#tryPassword(fields);
      });
    } else {
      this.#tryPassword(fields, waitMs === undefined);
    }
  }

  #tryPassword(fields: Messages['c2l_player_login_request'], isBusy = false): void {
    const { failedSignIns, wrongPasswords } = this.game.addressLimits;
    const { account_name: account = '' } = fields;
    let id = '';
    const result = this.#answer('c2l_player_login_request', transaction => {
      if (isBusy) refuse(MSG_ERROR_CODE.eEC_Login_Busy);
      const accountsBefore = accountCount(transaction);
      id = checkSignIn(transaction, fields);
      // The first sign-in from an app shell creates its account.
      if (accountCount(transaction) > accountsBefore) this.#admitNewAccount(transaction.now);
      return undefined;
    });
    if (result !== MSG_ERROR_CODE.eEC_Sucess) {
      failedSignIns.count(this.#address);
      if (result === MSG_ERROR_CODE.eEC_Login_PasswordError) wrongPasswords.count(account);
      this.#queue.delay(++this.#failedSignIns * FAILED_SIGN_IN_DELAY_MS);
      return;
    }
    wrongPasswords.addHome(account, this.#address);
    this.#queue.share = new TimeShare();
    this.player = id;
    this.game.schedule.runDueDeadlines();
    this.#runOrEnd(
      transaction => sendSignInState(transaction.player(id)!, fields),
      () => this.#goOnline(id),
    );
  }

  /** Makes this the player's connection. An earlier one is told why, and closed. */
  #goOnline(id: string): void {
    if (!this.#isOpen) return;
    const earlier = this.game.online.get(id);
    this.game.online.set(id, this);
    const result = MSG_ERROR_CODE.eEC_Login_LoginOnAnotherTerminal;
    earlier?.send(this.game.wire.encode('c2l_player_login_response', { result }));
    earlier?.socket.close();
  }

  #signOut(): void {
    if (!this.#isOnline) return;
    const id = this.player!;
    this.game.online.delete(id);
    this.#runOrEnd(transaction => {
      transaction.player(id)!.record.logoutTime = transaction.now;
    });
  }
}
