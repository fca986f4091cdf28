// Types of the objects that other platforms' shells put into the page. Each exists only inside its own shell, so
// callers must check for it first.
import { GameData } from '../app/GameData.ts';
import { GameTool, SDKType } from '../app/GameTool.ts';
import type { Callback } from '../engine/core/handler.ts';

/** A class of the app's native side. Arguments and replies are strings. */
export interface NativeClass {
  call(method: string, argument: string): unknown;
  callWithBack(callback: (reply: string) => void, method: string, argument: string): unknown;
}

/** The native app that hosts the page on phones. */
export interface NativeShell {
  /** The name of the operating system. */
  readonly os: string;
  readonly networkType: NetworkType;
  onNetworkChange: (() => void) | null;
  onBackKey: (() => void) | null;
  createClass(name: string): NativeClass | null;
  exit(): void;
  /** At 1 the app raises an alert for every logged error. */
  setDebugLevel?(level: 0 | 1): void;
  showAssistantTouch?(isShown: boolean): void;
  /** The app's own progress bar, shown until the game can draw. */
  readonly startupBar?: { loading(percent: number): void; release(): void };
}

/** The script host of the play runtime. */
export interface PlayRuntime {
  consoleLogging: 0 | 1;
  log(level: number, kind: number, text: string): void;
}

export const NetworkType = { NET_NO: 0, NET_WIFI: 1, NET_2G: 2, NET_3G: 3, NET_4G: 4, NET_UNKNOWN: 5 } as const;
export type NetworkType = (typeof NetworkType)[keyof typeof NetworkType];

/** Accounts, purchases and statistics of the iOS apps. */
export interface NativeProxy {
  initializeAccountSDK(appId: null, appKey: null, channel: null, ready: () => void): void;
  /** Signs in, and calls back once the account and token are in `userInfo`. */
  loginAPI(done: () => void): void;
  signOut(): void;
  statLogin(): void;
  statLevel(level: number): void;
  statRechargeWithAmount(amount: number, subject: string, payment: string, source: string, sn: string): void;
  statMapWithMapid(id: number, status: number | undefined): void;
  statUpdateWithNickName(name: string): void;
  requestIAP(product: string): void;
}

/** The services of the Wanyiwan runtime. */
export interface QQWanProxy {
  /** Calls back once the account and token are in `userInfo`. */
  getSelfInfo(handler: Callback): void;
  /** Calls back with the path of a local copy of the user's avatar. */
  getAvatar(user: string, handler: Callback<[path: string]>): void;
  showShareMenu(title?: string, description?: string): void;
  showInviteMenu(): void;
  payPurchage(id: number, count?: number): void;
}

interface PageReply {
  readonly err_code?: number;
  readonly data?: {
    readonly openid: string;
    readonly token: string;
    readonly head_url: string;
    readonly nickname: string;
  };
}

export interface PageShare {
  showShareMenu(): void;
  setOnShareHandlerCustom(content: object, callback: () => void): void;
  setOnShareHandler(options: object, callback: (reply?: { retCode?: number | string }) => void): void;
}

/** The SDK that the Wanba host page defines. An older page may lack some methods. */
export interface PageSDK {
  userInfo?(callback: (reply: PageReply) => void): void;
  pay?(order: object, callback?: (reply: PageReply) => void): void;
  share?(): PageShare;
  shortcut?(callback: (reply?: { result?: number | string }) => void): void;
}

const { QVNE_IOS_PLTX, QVNE_IOS_KRBD, QVNE_Android_Quick, QVNE_IOS_Quick } = SDKType;
const isAnyOf = (...editions: SDKType[]) => editions.includes(GameTool.SDK_TYPE);
export const isIOSShell = () => isAnyOf(QVNE_IOS_PLTX, QVNE_IOS_KRBD);
export const isQuickShell = () => isAnyOf(QVNE_Android_Quick, QVNE_IOS_Quick);

/** The app window in which the Wanba host page runs. */
export interface PageWindow {
  /** Sets a handler that runs instead of closing when the player tries to close the page. */
  setOnCloseHandler(handler: () => void): void;
  popBack(): void;
}

/** Stores the platform's account in `userInfo`. The platform's token serves as the password. */
export function takeIdentity(account: string, pwd: string, name: string, avatar?: string): void {
  const { userInfo } = GameData.UserProxy;
  Object.assign(userInfo, { account, pwd, name: name || userInfo.name, avatar: avatar ?? userInfo.avatar });
}

declare global {
  var nativeShell: NativeShell | undefined;
  var playRuntime: PlayRuntime | undefined;
  var mqq: PageWindow | undefined;
  var TQ_H5_SDK: (new (options: { appid: string }) => PageSDK) | undefined;
  var NativeProxy: NativeProxy | undefined;
  var QQWanProxy: QQWanProxy | undefined;
}

declare module '../app/GameData.ts' {
  interface Proxies {
    NativeProxy?: NativeProxy;
    QQWanProxy?: QQWanProxy;
  }
}
