// The WebSocket connection to the game server.
//
// `connect` opens the socket and signs in. `sendMsg` records each request as pending; replies carry no request id, so a
// reply settles the oldest pending request of its kind. Incoming messages become notifications, in order, spread over
// frames if they take too long. A lost connection or a timed-out vital request reconnects up to three times, and the
// server then resends the player's whole state. No request but the registration is ever resent.

import type { Messages } from '../../common/messages.ts';
import {
  createWire,
  type MessageName,
  type Received,
  type RequestName,
  type ResultField,
  type Sent,
  UnknownMessageError,
  type Wire,
} from '../../common/wire.ts';
import { GameData } from '../app/GameData.ts';
import { DebugLevel, GameTool, SDKType } from '../app/GameTool.ts';
import { LocalKey } from '../app/LocalKey.ts';
import { EnumCoreNotify, type ReplyResult } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';
import { DOUBLE_TAP_MS } from '../engine/display/input.ts';
import { Socket } from '../engine/platform/socket.ts';
import { UIManager } from '../ui/UIManager.ts';
import { rememberCredential } from './credential.ts';
import { md5 } from './md5.ts';
import { ONE_TIME_REQUESTS } from './one-time-requests.ts';

/** The states of the connection. `Open` is connected but not yet signed in. */
const ConnectionState = { Idle: 0, Connecting: 1, Open: 2, Playing: 3 } as const;
type ConnectionState = (typeof ConnectionState)[keyof typeof ConnectionState];

/** A request that waits for its reply. */
interface Pending {
  readonly request: RequestName;
  readonly fields: object | undefined;
  readonly okHandler?: Callback | null;
  readonly responseParams?: unknown;
  readonly failHandler?: Callback | null;
}

/** A received message, with the callback and parameters of its request if it is a reply. */
interface Arrival extends Pick<Pending, 'responseParams' | 'failHandler'> {
  /** The request's `okHandler` or `failHandler`, as the reply's result says. */
  readonly handler?: Callback | null;
  readonly name: MessageName;
  readonly fields: object;
}

/** Requests that the game cannot go on without: they show the busy overlay, and a time-out reconnects. */
const VITAL_REQUESTS: ReadonlySet<RequestName> = new Set<RequestName>([
  'c2s_enter_adventure_request',
  'c2s_finish_adventure_request',
  'c2s_lamp_seal_boss_request',
  'c2s_lamp_draw_hero_request',
  'c2s_arena_buy_times_req',
  'c2s_family_history_req',
  'c2s_chat_history_family_req',
  'c2s_heartbeat_req',
  'c2s_draw_req',
]);

const TIMEOUT_MS = 10_000;
const MAX_RECONNECTS = 3;
/** The pause before the second attempt; the third waits twice as long. A phone may be without its line for seconds. */
const RECONNECT_PAUSE_MS = 1500;
/** Once a frame has used this much time, the remaining messages wait for the next frame. */
const FRAME_BUDGET_MS = 20;
/** A server id is the platform's number times this, plus the server's number. */
const SERVERS_PER_PLATFORM = 100_000;

const needsOverlay = ({ request }: Pending) => VITAL_REQUESTS.has(request) && request !== 'c2s_heartbeat_req';
const runCallback = (callback: Callback | null | undefined) => guard(() => call(callback));

class Manager {
  /** The host and port for a secure socket; `loginAddrWS` is for a plain one. */
  loginAddrWSS = '';
  loginAddrWS = '';
  serviceID = 1;
  /** Whether the next connection registers a new account instead of signing in. */
  isRegister = false;

  private typedAddr = '';
  private state: ConnectionState = ConnectionState.Idle;
  private socket: Socket | null = null;
  private wire!: Wire;
  /** The requests that await a reply, oldest first. */
  private readonly pending: Pending[] = [];
  private readonly arrivals: Arrival[] = [];
  /** When each of the `ONE_TIME_REQUESTS` was last sent on this connection, by its name and fields. */
  private readonly sendTimes = new Map<string, number>();
  /** The attempts in a row to replace a lost connection; 0 if there is none to replace. */
  private reconnectTimes = 0;
  /** Turns request time-outs off, for debugging the server with breakpoints. */
  private ignoreTimeOut = false;

  get isConnecting(): boolean {
    return this.state === ConnectionState.Connecting || this.state === ConnectionState.Open;
  }
  get isConnected(): boolean {
    return this.state >= ConnectionState.Open;
  }
  get hasLogin(): boolean {
    return this.state === ConnectionState.Playing;
  }

  get useWSS(): boolean {
    const asked = Number.parseInt(GameData.AppProxy.getURLParam('zorv_wss') ?? '', 10);
    return Number.isNaN(asked) ? (GameTool.EnableWSS ?? GameTool.SDK_TYPE !== SDKType.None) : asked !== 0;
  }

  /** The server's address. Only the plain web edition lets the player type one. */
  get loginAddr(): string {
    if (GameTool.SDK_TYPE === SDKType.None && this.typedAddr) return this.typedAddr;
    return this.useWSS ? this.loginAddrWSS : this.loginAddrWS;
  }
  set loginAddr(address: string) {
    this.typedAddr = address;
  }

  /** Loads the message schema. */
  setProto(schema: string): void {
    this.wire = createWire(schema);
    if (!this.wire.replies.has('c2l_player_login_request')) throw new Error('the schema has no sign-in');
  }

  // Connecting

  login(): void {
    if (this.isConnecting || this.isConnected) return;
    this.isRegister = false;
    this.connect();
  }

  registerAccount(): void {
    if (this.isConnecting || this.isConnected) return;
    this.isRegister = true;
    this.connect();
  }

  connect(): void {
    this.dropSocket();
    this.ignoreTimeOut = Boolean(GameData.AppProxy.getURLParam('zorv_ignoreTimeout'));
    if (!this.isRegister) this.rememberLogin();
    const address = this.loginAddr;
    if (!address) {
      this.resetSocket();
      this.notifyLoss(EnumCoreNotify.SOCKET_ERROR, '网络丢咯', '获取服务器信息失败，请稍候再试哦');
      return;
    }
    const url = `${this.useWSS ? 'wss:' : 'ws:'}//${address}`;
    GameTool.info('Connect to ', url);
    this.state = ConnectionState.Connecting;
    clock.after(TIMEOUT_MS, this, this.onSocketClose);
    this.showConnecting();
    try {
      this.socket = new Socket(url, {
        open: () => this.onSocketOpen(),
        message: data => this.onSocketMessage(data),
        error: () => this.onSocketError(),
        close: () => this.onSocketClose(),
      });
    } catch {
      // The socket's constructor throws on a malformed address.
      this.onSocketError();
    }
  }

  private showConnecting(): void {
    UIManager.toggleSimpleLoading(true, { content: '连接服务器...' }, true);
  }

  /** Stores the server and account on the device, so that the next visit needs only one tap. */
  private rememberLogin(): void {
    const { account, pwd } = GameData.UserProxy.userInfo;
    GameData.LocalProxy.setKVObj({
      [LocalKey.LOGIN_HOST]: this.loginAddr,
      [LocalKey.SERVICE_ID]: this.serviceID,
      [LocalKey.ACCOUNT]: account,
    });
    if (GameTool.SDK_TYPE === SDKType.None && GameTool.MD5_PWD) void rememberCredential(account, pwd);
  }

  forgetPassword(): void {
    const { userInfo } = GameData.UserProxy;
    userInfo.pwd = '';
    if (GameTool.SDK_TYPE === SDKType.None) void rememberCredential(userInfo.account, '');
  }

  private onSocketOpen(): void {
    GameTool.info('onSocketOpen');
    UIManager.toggleSimpleLoading(false);
    clock.cancel(this, this.onSocketClose);
    this.state = ConnectionState.Open;
    GameData.facade.sendNotification(EnumCoreNotify.SERVER_OPEN);
    this.processLoginRegister();
  }

  private processLoginRegister(): void {
    const { account, pwd } = GameData.UserProxy.userInfo;
    if (this.isRegister) {
      this.sendMsg('c2l_player_regist_req', { account_name: account, password: pwd });
      return;
    }
    const public_key = `${GameData.getNowTime()}`;
    // The inviter's id comes from the URL, so it is sent only if it is a plain number.
    const inviter = GameData.AppProxy.getURLParam('inviter_id') ?? '';
    this.sendMsg('c2l_player_login_request', {
      account_name: account,
      server_id: this.serviceID % SERVERS_PER_PLATFORM,
      password: GameTool.MD5_PWD && pwd ? md5(pwd + public_key) : pwd,
      public_key,
      device_type: GameTool.ChannelType,
      inviter_id: /^\d{1,20}$/.test(inviter) ? inviter : undefined,
    });
  }

  /** Marks the sign-in as complete, once the server has sent the player's whole state. */
  loggedIn(): void {
    if (this.isConnected) this.state = ConnectionState.Playing;
  }

  // Connection loss and reconnecting

  private onSocketError(): void {
    GameTool.warn('onSocketError:', this.loginAddr);
    this.onLoss('连接出错');
  }

  /** Handles a closed socket. Also call it when the models are out of step with the server, to reload them. */
  onSocketClose(): void {
    GameTool.warn('onSocketClose:', this.loginAddr);
    this.onLoss('连接关闭');
  }

  private onLoss(title: string): void {
    if (this.state === ConnectionState.Idle) return;
    // A first connection is given up at once, because there is no game to go on with. An unseen one is not, because
    // nobody is there to try again.
    const isFirst = !this.isConnected && !this.reconnectTimes && !document.hidden;
    if (!isFirst && this.reconnectTimes < MAX_RECONNECTS) this.readyForReconnect();
    else this.giveUp(EnumCoreNotify.SOCKET_ERROR, title);
  }

  /** Ends the session with an alert. If nobody sees the page, `checkAlive` goes on with it on the player's return. */
  private giveUp(...loss: Parameters<Manager['notifyLoss']>): void {
    this.resetSocket();
    if (!document.hidden) this.notifyLoss(...loss);
  }

  private notifyLoss(name: 'SOCKET_ERROR' | 'SOCKET_CLOSE', title: string, content?: string): void {
    GameData.facade.sendNotification(name, { title, content });
  }

  /** Drops the connection and signs in again: at once at first, later after a pause. `isReset` begins a new row. */
  readyForReconnect(isReset = false): void {
    GameData.facade.sendNotification(EnumCoreNotify.SocketReset);
    this.dropSocket();
    // The overlay stays from one attempt to the next.
    this.showConnecting();
    this.reconnectTimes = isReset ? 1 : this.reconnectTimes + 1;
    GameTool.warn(`第${this.reconnectTimes}次重连:${this.loginAddr}`);
    const pause = (this.reconnectTimes - 1) * RECONNECT_PAUSE_MS;
    clock.after(pause, this, this.isRegister ? this.registerAccount : this.login);
  }

  /** Signs in anew if the connection was lost while the page was hidden. A sleeping device may not have noticed. */
  checkAlive(): void {
    if (!this.socket?.isOpen) this.reconnect();
  }

  /** Signs in anew, unless there is no connection to replace. */
  reconnect(): void {
    if (this.state !== ConnectionState.Idle || this.reconnectTimes) this.readyForReconnect(true);
  }

  /** Drops the connection and all pending requests. None is resent, because a purchase could be charged twice. */
  resetSocket(): void {
    GameData.facade.sendNotification(EnumCoreNotify.SocketReset);
    this.dropSocket();
    UIManager.toggleSimpleLoading(false, null, true);
  }

  resetAll(): void {
    this.resetSocket();
    this.reconnectTimes = 0;
  }

  /** Closes the socket and discards its pending requests and queued messages. */
  private dropSocket(): void {
    this.state = ConnectionState.Idle;
    this.socket?.detach();
    this.socket?.close();
    this.socket = null;
    GameTool.log('stopPing');
    clock.cancelAll(this);
    this.sendTimes.clear();
    for (const entry of this.pending.splice(0)) {
      this.settle(entry);
      runCallback(entry.failHandler);
    }
    for (const { failHandler } of this.arrivals.splice(0)) runCallback(failHandler);
  }

  // Sending

  /**
   * Sends a message and returns whether it was sent. One of `ONE_TIME_REQUESTS` is not repeated while it awaits its
   * reply, nor by a double tap.
   * `okHandler` runs when a request's reply reports success.
   * `responseParams` is passed to the reply's handlers as the notification's `type`.
   * `failHandler` runs when the request is refused, times out or loses its line; after a time-out it may run again.
   */
  sendMsg<N extends MessageName>(
    name: N,
    fields?: Sent<Messages[N]>,
    okHandler?: Callback | null,
    responseParams?: unknown,
    failHandler?: Callback | null,
  ): boolean {
    if (!this.isConnected || !this.socket?.isOpen || this.isRepeated(name, fields)) return false;
    const frame = this.wire.encode(name, fields);
    if (this.wire.replies.has(name as RequestName)) {
      this.addPending({ request: name as RequestName, fields, okHandler, responseParams, failHandler });
    }
    GameTool.info('[Send] ', name, fields);
    this.socket.send(frame);
    GameTool.log('resetPing');
    clock.every(TIMEOUT_MS, this, this.sendPing);
    return true;
  }

  private isRepeated(name: MessageName, fields?: object): boolean {
    if (!ONE_TIME_REQUESTS.has(name)) return false;
    const keyOf = (request: string, of?: object) => request + JSON.stringify(of);
    const key = keyOf(name, fields);
    const lastTime = this.sendTimes.get(key) ?? Number.NEGATIVE_INFINITY;
    // On a fast line the first half of a double tap has been answered before the second.
    if (clock.now - lastTime < DOUBLE_TAP_MS) return true;
    if (this.pending.some(entry => keyOf(entry.request, entry.fields) === key)) return true;
    this.sendTimes.set(key, clock.now);
    return false;
  }

  /** Sends a heartbeat. Every sent message restarts its timer, so it goes out only on an idle connection. */
  private sendPing(): void {
    this.sendMsg('c2s_heartbeat_req');
  }

  private addPending(entry: Pending): void {
    this.pending.push(entry);
    if (needsOverlay(entry)) UIManager.toggleSimpleLoading(true, { content: '喵喵玩命加载中...' });
    if (!this.ignoreTimeOut) clock.after(TIMEOUT_MS, entry, () => this.timeoutRequest(entry));
  }

  private settle(entry: Pending): void {
    clock.cancelAll(entry);
    if (needsOverlay(entry)) UIManager.toggleSimpleLoading(false);
  }

  private timeoutRequest({ request, failHandler }: Pending): void {
    runCallback(failHandler);
    GameTool.info('超时请求:', request);
    if (this.hasLogin && !VITAL_REQUESTS.has(request)) {
      // Whoever keeps tapping puts the heartbeat off, and would never learn that the line is dead.
      this.sendPing();
      return;
    }
    if (this.reconnectTimes < MAX_RECONNECTS) {
      this.readyForReconnect();
      return;
    }
    const content = `请求喵星信号超时啦\n(喵星代号:${this.wire.hashes.get(request)})`;
    this.giveUp(EnumCoreNotify.SOCKET_CLOSE, '信号丢失', content);
  }

  /** How many requests wait for their replies. */
  getReqNumber(): number {
    return this.pending.length;
  }

  /** Whether a request of this name is waiting for its reply. */
  isAwaited(name: RequestName): boolean {
    const isQueued = this.arrivals.some(arrival => arrival.name === this.wire.replies.get(name));
    return isQueued || this.pending.some(({ request }) => request === name);
  }

  // Receiving

  private onSocketMessage(data: ArrayBuffer | string): void {
    let message: Received;
    try {
      if (typeof data === 'string') throw new Error('a text message');
      message = this.wire.decode(new Uint8Array(data));
    } catch (error) {
      GameTool.error(
        error instanceof UnknownMessageError ? '[Receive] ** UnknownMsgKey **' : '[Receive] dropped:',
        error,
      );
      return;
    }
    const { name, fields, resultField, replyTo } = message;
    if (GameTool.debugLevel & DebugLevel.Info) GameTool.info('[Receive] ', name, fields);
    // Show the result code and settle the request now, even if the message itself has to be queued.
    const result = resultField && (fields as Partial<Record<ResultField, number>>)[resultField];
    if (result !== undefined) {
      (fields as ReplyResult).result = result;
      GameData.facade.sendNotification(EnumCoreNotify.RESOLVE_ERROR_CODE, result);
    }
    const request = replyTo && this.endRequest(replyTo);
    // Reset the attempts only after a full sign-in, so that a server that keeps dropping players is given up on.
    if (this.reconnectTimes > 0 && this.hasLogin && !this.pending.length) this.reconnectTimes = 0;
    const handler = result ? request?.failHandler : request?.okHandler;
    if (this.arrivals.length || this.isFrameSpent()) this.queue({ ...request, name, fields, handler });
    else this.dispatch(name, fields, handler, request?.responseParams);
  }

  /** Settles the oldest pending request of a name, because replies carry no request id. */
  private endRequest(request: RequestName): Pending | undefined {
    const index = this.pending.findIndex(entry => entry.request === request);
    if (index < 0) return undefined;
    const entry = this.pending.splice(index, 1)[0]!;
    this.settle(entry);
    if (!this.pending.length) UIManager.resetWeakUI();
    return entry;
  }

  private isFrameSpent(): boolean {
    return clock.real - clock.now >= FRAME_BUDGET_MS;
  }

  private queue(arrival: Arrival): void {
    if (!this.arrivals.length) GameTool.info('[Massive Data]:', clock.real - clock.now);
    this.arrivals.push(arrival);
    clock.afterFrames(1, this, this.handleArrivals);
  }

  /** Dispatches queued messages in order, as many as this frame has time for. */
  private handleArrivals(): void {
    while (this.arrivals.length && !this.isFrameSpent()) {
      const { name, fields, handler, responseParams } = this.arrivals.shift()!;
      this.dispatch(name, fields, handler, responseParams);
    }
    if (this.arrivals.length) clock.afterFrames(1, this, this.handleArrivals);
  }

  /** Runs a message's callback and handlers. Errors are logged, so that later messages are still delivered. */
  private dispatch(name: MessageName, fields: object, handler: Arrival['handler'], responseParams: unknown): void {
    if (handler) runCallback(handler);
    try {
      GameData.facade.sendNotification(name as string, fields, responseParams);
    } catch (error) {
      GameTool.error(name, error);
    }
  }
}

export const SocketManager = new Manager();
