// The one connection to the game server: signing in, requests and their replies, staying alive, and coming back.

import type { Messages } from '../../common/messages.ts';
import {
  createWire,
  type MessageName,
  type Received,
  type RequestName,
  type ResultField,
  type Sent,
  type Wire,
} from '../../common/wire.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool, SDKType } from '../app/GameTool.ts';
import { LocalKey } from '../app/LocalKey.ts';
import { EnumCoreNotify, type ReplyResult } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';
import { Socket } from '../engine/platform/socket.ts';
import { UIManager } from '../ui/UIManager.ts';
import { rememberCredential } from './credential.ts';
import { md5 } from './md5.ts';

/** How far a connection has come. */
const Stage = { Idle: 0, Connecting: 1, Open: 2, Playing: 3 } as const;
type Stage = (typeof Stage)[keyof typeof Stage];

/** A request that waits for its reply. */
interface Pending {
  readonly request: RequestName;
  readonly okHandler?: Callback | null;
  readonly responseParams?: unknown;
}

/** A message, and what waits for it if it is a reply. */
interface Arrival extends Pick<Pending, 'okHandler' | 'responseParams'> {
  readonly name: MessageName;
  readonly fields: object;
}

/** Without an answer to these the game can't go on: the player waits for them, and a time-out connects anew. */
const VITAL: ReadonlySet<RequestName> = new Set<RequestName>([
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

const PATIENCE = 10_000;
const MAX_RECONNECTS = 3;
/** What may be spent of a frame, in ms, before the messages that are left wait for the next one. */
const FRAME_BUDGET = 20;
/** Server ids carry the platform in front. */
const SERVERS_PER_PLATFORM = 100_000;

const needsOverlay = ({ request }: Pending) => VITAL.has(request) && request !== 'c2s_heartbeat_req';

class Manager {
  /** Host and port, for a secure socket and a plain one. */
  loginAddrWSS = '';
  loginAddrWS = '';
  serviceID = 1;
  /** The next connection registers a new account. */
  isRegister = false;

  private typedAddr = '';
  private stage: Stage = Stage.Idle;
  private socket: Socket | null = null;
  private wire!: Wire;
  private requestOf = new Map<MessageName, RequestName>();
  /** The oldest first. */
  private readonly pending: Pending[] = [];
  private readonly arrivals: Arrival[] = [];
  private reconnectTimes = 0;
  /** For work on the server, where a breakpoint may hold an answer back. */
  private ignoreTimeOut = false;

  get isConnecting(): boolean {
    return this.stage === Stage.Connecting || this.stage === Stage.Open;
  }
  get isConnected(): boolean {
    return this.stage >= Stage.Open;
  }
  get hasLogin(): boolean {
    return this.stage === Stage.Playing;
  }

  get useWSS(): boolean {
    const asked = Number.parseInt(GameData.AppProxy.getURLParam('zorv_wss') ?? '', 10);
    return Number.isNaN(asked) ? (GameTool.EnableWSS ?? GameTool.SDK_TYPE !== SDKType.None) : asked !== 0;
  }

  /** Where players of a platform go is the platform's to say; all others may type an address. */
  get loginAddr(): string {
    if (GameTool.SDK_TYPE === SDKType.None && this.typedAddr) return this.typedAddr;
    return this.useWSS ? this.loginAddrWSS : this.loginAddrWS;
  }
  set loginAddr(address: string) {
    this.typedAddr = address;
  }

  /** Takes in the message schema. */
  setProto(schema: string): void {
    this.wire = createWire(schema);
    this.requestOf = new Map(Array.from(this.wire.replies, ([request, reply]) => [reply, request]));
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
    if (!this.isRegister) this.remember();
    const address = this.loginAddr;
    if (!address) {
      this.resetSocket();
      this.notifyLoss(EnumCoreNotify.SOCKET_ERROR, '网络丢咯', '获取服务器信息失败，请稍候再试哦');
      return;
    }
    const url = `${this.useWSS ? 'wss:' : 'ws:'}//${address}`;
    GameTool.info('Connect to ', url);
    this.stage = Stage.Connecting;
    clock.after(PATIENCE, this, this.onSocketClose);
    UIManager.toggleSimpleLoading(true, { content: '连接服务器...' }, true);
    try {
      this.socket = new Socket(url, {
        open: () => this.onSocketOpen(),
        message: data => this.onSocketMessage(data),
        error: () => this.onSocketError(),
        close: () => this.onSocketClose(),
      });
    } catch {
      // An address that is none.
      this.onSocketError();
    }
  }

  /** For the next visit, so that one tap is enough. */
  private remember(): void {
    const { account, pwd } = GameData.UserProxy.userInfo;
    GameData.LocalProxy.setKVObj({
      [LocalKey.LOGIN_HOST]: this.loginAddr,
      [LocalKey.SERVICE_ID]: this.serviceID,
      [LocalKey.ACCOUNT]: account,
    });
    if (GameTool.SDK_TYPE === SDKType.None && GameTool.MD5_PWD) void rememberCredential(pwd);
  }

  forgetPassword(): void {
    GameData.UserProxy.userInfo.pwd = '';
    if (GameTool.SDK_TYPE === SDKType.None) void rememberCredential('');
  }

  private onSocketOpen(): void {
    GameTool.info('onSocketOpen');
    UIManager.toggleSimpleLoading(false);
    clock.cancel(this, this.onSocketClose);
    this.stage = Stage.Open;
    this.processLoginRegister();
  }

  private processLoginRegister(): void {
    const { account, pwd } = GameData.UserProxy.userInfo;
    if (this.isRegister) {
      this.sendMsg('c2l_player_regist_req', { account_name: account, password: pwd });
      return;
    }
    const public_key = `${GameData.getNowTime()}`;
    // It stands in a link, in which anybody may write anything.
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

  /** All is told, and the game may begin. */
  loggedIn(): void {
    if (this.isConnected) this.stage = Stage.Playing;
  }

  // Losing the connection, and coming back

  private onSocketError(): void {
    GameTool.warn('onSocketError:', this.loginAddr);
    this.onLoss('连接出错');
  }

  /** Also for whoever finds that the models no longer match the server's: signing in again brings them anew. */
  onSocketClose(): void {
    GameTool.warn('onSocketClose:', this.loginAddr);
    this.onLoss('连接关闭');
  }

  private onLoss(title: string): void {
    if (this.stage === Stage.Idle) return;
    if (this.isConnected && this.reconnectTimes < MAX_RECONNECTS) {
      this.readyForReconnect();
      return;
    }
    this.resetSocket();
    this.notifyLoss(EnumCoreNotify.SOCKET_ERROR, title);
  }

  private notifyLoss(name: 'SOCKET_ERROR' | 'SOCKET_CLOSE', title: string, content?: string): void {
    GameData.facade.sendNotification(name, { title, content });
  }

  /** Signs in again. `isReset` begins to count the attempts anew. */
  readyForReconnect(isReset = false): void {
    this.resetSocket();
    this.reconnectTimes = isReset ? 0 : this.reconnectTimes + 1;
    GameTool.warn(`第${this.reconnectTimes}次重连:${this.loginAddr}`);
    clock.after(0, this, this.isRegister ? this.registerAccount : this.login);
  }

  /** After a sleep of the device a line may be gone without a word. */
  checkAlive(): void {
    if (this.isConnected && !this.socket?.isOpen) this.readyForReconnect(true);
  }

  /** Back to where nothing was connected. No request is sent again by itself: a purchase could be charged twice. */
  resetSocket(): void {
    GameData.facade.sendNotification(EnumCoreNotify.SocketReset);
    this.dropSocket();
    UIManager.toggleSimpleLoading(false, null, true);
  }

  resetAll(): void {
    this.resetSocket();
    this.reconnectTimes = 0;
  }

  /** Neither an old socket nor what it still brought disturbs the next one. */
  private dropSocket(): void {
    this.stage = Stage.Idle;
    this.socket?.detach();
    this.socket?.close();
    this.socket = null;
    clock.cancelAll(this);
    for (const entry of this.pending.splice(0)) this.settle(entry);
    this.arrivals.length = 0;
  }

  // Sending

  /**
   * Sends a message, and says whether it left. When the reply to a request comes without a fault, `okHandler` runs;
   * `responseParams` comes back with it, as the notification's type.
   */
  sendMsg<N extends MessageName>(
    name: N,
    fields?: Sent<Messages[N]>,
    okHandler?: Callback | null,
    responseParams?: unknown,
  ): boolean {
    if (!this.isConnected || !this.socket?.isOpen) return false;
    const frame = this.wire.encode(name, fields);
    if (this.wire.replies.has(name as RequestName)) {
      this.expect({ request: name as RequestName, okHandler, responseParams });
    }
    GameTool.info('[Send] ', name, fields);
    this.socket.send(frame);
    clock.every(PATIENCE, this, this.sendPing);
    return true;
  }

  /** A heartbeat goes out whenever nothing else did for a while. */
  private sendPing(): void {
    this.sendMsg('c2s_heartbeat_req');
  }

  private expect(entry: Pending): void {
    this.pending.push(entry);
    if (needsOverlay(entry)) UIManager.toggleSimpleLoading(true, { content: '喵喵玩命加载中...' });
    if (!this.ignoreTimeOut) clock.after(PATIENCE, entry, () => this.timeoutRequest(entry));
  }

  private settle(entry: Pending): void {
    clock.cancelAll(entry);
    if (needsOverlay(entry)) UIManager.toggleSimpleLoading(false);
  }

  private timeoutRequest({ request }: Pending): void {
    GameTool.info('超时请求:', request);
    if (this.hasLogin && !VITAL.has(request)) return;
    if (this.reconnectTimes < MAX_RECONNECTS) {
      this.readyForReconnect();
      return;
    }
    this.resetSocket();
    const content = `请求喵星信号超时啦\n(喵星代号:${this.wire.hashes.get(request)})`;
    this.notifyLoss(EnumCoreNotify.SOCKET_CLOSE, '信号丢失', content);
  }

  /** How many requests wait for their replies. */
  getReqNumber(): number {
    return this.pending.length;
  }

  /** Whether a request of this kind does. */
  isAwaited(name: RequestName): boolean {
    return this.pending.some(({ request }) => request === name);
  }

  // Receiving

  private onSocketMessage(data: ArrayBuffer | string): void {
    let message: Received;
    try {
      if (typeof data === 'string') throw new Error('a text message');
      message = this.wire.decode(new Uint8Array(data));
    } catch (error) {
      GameTool.error('[Receive] dropped:', error);
      return;
    }
    const { name, fields } = message;
    GameTool.info('[Receive] ', name, fields);
    // The result is shown and the request ended at once; the message itself waits for its turn.
    const field = this.wire.resultFields.get(name);
    const result = field && (fields as Partial<Record<ResultField, number>>)[field];
    if (result !== undefined) {
      (fields as ReplyResult).result = result;
      GameData.facade.sendNotification(EnumCoreNotify.RESOLVE_ERROR_CODE, result);
    }
    const { okHandler, responseParams } = this.endRequest(this.requestOf.get(name)) ?? {};
    const arrival = { name, fields, okHandler: result ? null : okHandler, responseParams };
    if (this.arrivals.length || this.isFrameSpent()) this.queue(arrival);
    else this.dispatch(arrival);
  }

  /** A reply doesn't say which request it answers: it is the oldest of its kind. */
  private endRequest(request: RequestName | undefined): Pending | undefined {
    const index = request ? this.pending.findIndex(entry => entry.request === request) : -1;
    const entry = index < 0 ? undefined : this.pending.splice(index, 1)[0];
    if (entry) {
      this.settle(entry);
      if (!this.pending.length) UIManager.resetWeakUI();
    }
    // Only while a player is in: a server that takes players in and drops them again isn't called for ever.
    if (this.hasLogin && !this.pending.length) this.reconnectTimes = 0;
    return entry;
  }

  private isFrameSpent(): boolean {
    return clock.real - clock.now >= FRAME_BUDGET;
  }

  private queue(arrival: Arrival): void {
    this.arrivals.push(arrival);
    clock.afterFrames(1, this, this.handleArrivals);
  }

  /** In the order in which they came, as many as this frame has time for. */
  private handleArrivals(): void {
    while (this.arrivals.length && !this.isFrameSpent()) this.dispatch(this.arrivals.shift()!);
    if (this.arrivals.length) clock.afterFrames(1, this, this.handleArrivals);
  }

  /** What came before it is known by now. A fault in one feature keeps no message from the others. */
  private dispatch({ name, fields, okHandler, responseParams }: Arrival): void {
    if (okHandler) guard(() => call(okHandler));
    try {
      GameData.facade.sendNotification(name as string, fields, responseParams);
    } catch (error) {
      GameTool.error(name, error);
    }
  }
}

export const SocketManager = new Manager();
