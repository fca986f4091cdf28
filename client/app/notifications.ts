// The names of the client's notifications and the types of their bodies. Each server message is also sent as a
// notification, under its own name and with its fields as the body.
import type { Messages } from '../../common/messages.ts';
import type { Callback } from '../engine/core/handler.ts';
import type { Node } from '../engine/display/node.ts';
import type { ScreenName } from '../ui/UIManager.ts';
import type { PrimarySystemView } from './scenes.ts';

export const APP_NOTIFY = {
  /** Sent when the page is hidden or the app goes to the background. */
  EnterBackground: 'EnterBackground',
  EnterForeground: 'EnterForeground',
  TOGGLE_DEBUG: 'TOGGLE_DEBUG',
  CORE_STARTUP: 'CORE_STARTUP',
  /** For a host that ends the game or the program. The game never sends them, not even on its return to sign-in. */
  CORE_SHUTDOWN: 'CORE_SHUTDOWN',
  SHUTDOWN: 'SHUTDOWN',
  /** Sent for each simulation step, with its length of at most 20 ms. */
  FRAME_LOOP: 'FRAME_LOOP',
  SECOND_LOOP: 'SECOND_LOOP',
  /** The mouse wheel was turned, which may have scrolled any list. */
  WheelTurned: 'WheelTurned',
  ON_VIEW_LOADING: 'ON_VIEW_LOADING',
  ON_VIEW_LOAD_FAILURE: 'ON_VIEW_LOAD_FAILURE',
  ON_VIEW_LOADED: 'ON_VIEW_LOADED',
  ON_VIEW_OPEN: 'ON_VIEW_OPEN',
  ON_VIEW_CLOSE: 'ON_VIEW_CLOSE',
  ON_VIEW_OPENED: 'ON_VIEW_OPENED',
  ON_VIEW_CLOSED: 'ON_VIEW_CLOSED',
  UserAgreement: 'UserAgreement',
  /** Sent with the new `NetworkType` when the device's network changes. */
  NetWorkChange: 'NetWorkChange',
} as const;

export const EnumCoreNotify = {
  SERVER_OPEN: 'SERVER_OPEN',
  SOCKET_CLOSE: 'SOCKET_CLOSE',
  SOCKET_ERROR: 'SOCKET_ERROR',
  /** Sent when the connection is dropped: pending requests will never be answered. */
  SocketReset: 'SocketReset',
  RESOLVE_ERROR_CODE: 'RESOLVE_ERROR_CODE',
  NEW_DAY_COME: 'NEW_DAY_COME',
  ADVENTURE_EVENT_OVER: 'ADVENTURE_EVENT_OVER',
  SHOW_ADVENTURE_HEROES: 'SHOW_ADVENTURE_HEROES',
  HIDE_ADVENTURE_HEROES: 'HIDE_ADVENTURE_HEROES',
  VISIT_FRIEND: 'VISIT_FRIEND',
  ITEM_LESS: 'ITEM_LESS',
  WORK_UPDATA: 'WORK_UPDATA',
  HERO_RESCUED_BY_LAMP: 'HERO_RESCUED_BY_LAMP',
  /** The popup of a rescued hero shrinks away. The menu draws it into its hero button. */
  RescuedHeroLeaves: 'RescuedHeroLeaves',
  HANG_UP_BEGIN: 'HANG_UP_BEGIN',
  HANG_UP_END: 'HANG_UP_END',
  /** Sent with the new level when the player (not a hero) levels up. */
  PLAYER_LEVEL_UP: 'PLAYER_LEVEL_UP',
  NicknameChanged: 'NicknameChanged',
  /** The player has joined or left a family: whatever is known of the old one is void. */
  FamilyChanged: 'FamilyChanged',
  OnMenuShareCircle: 'OnMenuShareCircle',
  OnMenuShareFriend: 'OnMenuShareFriend',
  MainTaskUpdated: 'MainTaskUpdated',
  PrimarySystemViewChanged: 'PrimarySystemViewChanged',
  /** The menu's home button was tapped while the home is shown. */
  HomeTapped: 'HomeTapped',
  /** The panel of the "more" button has opened (`true`) or closed. */
  MorePanelToggled: 'MorePanelToggled',
  StartNormalGuide: 'StartNormalGuide',
  StartGuide: 'StartGuide',
  StartWeakUI: 'StartWeakUI',
  /** A round of a time-limited activity has ended. */
  ThisRoundIsOver: 'ThisRoundIsOver',
} as const;

/** The socket copies a reply's `err`, `err_code` or `code` field to `result`, so that all replies look alike. */
export interface ReplyResult {
  result?: number;
}

type Arrivals = { [N in keyof Messages]: Messages[N] & ReplyResult };

export const EnumBattleFieldNotify = {
  /** A record with rounds has been loaded and waits for the scene that plays it. */
  BATTLE_READY: 'BATTLE_READY',
  /** The replay has moved to another segment. */
  UPDATE_BATTLE_KEYFRAME: 'UPDATE_BATTLE_KEYFRAME',
  /** The replay has stopped, at its end or by a skip. */
  BATTLE_STATE_CHANGE: 'BATTLE_STATE_CHANGE',
  /** The result screen was closed. With `true` the battle screen closes without the curtain. */
  BATTLE_OVER: 'BATTLE_OVER',
  /** A dream-land or planet quick run has ended. Comes with the dungeon type. */
  QUICK_RUN_OVER: 'QUICK_RUN_OVER',
} as const;

export interface ConnectionLoss {
  title?: string;
  content?: string;
}

export interface ScreenEvent {
  readonly name: ScreenName;
  readonly view: Node;
  /** The layer or hub container that the view is in. */
  readonly parent: Node;
}

type Signal = undefined;

declare module '../facade/facade.ts' {
  interface Notifications extends Arrivals {
    EnterBackground: Signal;
    EnterForeground: Signal;
    TOGGLE_DEBUG: boolean;
    CORE_STARTUP: Signal;
    CORE_SHUTDOWN: Signal;
    SHUTDOWN: Signal;
    FRAME_LOOP: number;
    SECOND_LOOP: Signal;
    WheelTurned: Signal;
    ON_VIEW_LOADING: ScreenName;
    ON_VIEW_LOAD_FAILURE: ScreenName;
    ON_VIEW_LOADED: ScreenName;
    ON_VIEW_OPEN: ScreenEvent;
    ON_VIEW_CLOSE: ScreenEvent;
    ON_VIEW_OPENED: ScreenEvent;
    ON_VIEW_CLOSED: ScreenEvent;
    UserAgreement: boolean;

    SERVER_OPEN: Signal;
    SOCKET_CLOSE: ConnectionLoss;
    SOCKET_ERROR: ConnectionLoss;
    SocketReset: Signal;
    RESOLVE_ERROR_CODE: number;
    NEW_DAY_COME: Signal;
    ADVENTURE_EVENT_OVER: Signal;
    SHOW_ADVENTURE_HEROES: Signal;
    HIDE_ADVENTURE_HEROES: Signal;
    VISIT_FRIEND: Signal;
    ITEM_LESS: { id: number; missing: number; okHandler?: Callback | null; ignoreGetItemTip?: boolean };
    WORK_UPDATA: Signal;
    HERO_RESCUED_BY_LAMP: Signal;
    RescuedHeroLeaves: { readonly popup: Node; readonly durationMs: number };
    HANG_UP_BEGIN: Signal;
    HANG_UP_END: Signal;
    PLAYER_LEVEL_UP: number;
    NicknameChanged: Signal;
    FamilyChanged: Signal;
    OnMenuShareCircle: Signal;
    OnMenuShareFriend: Signal;
    MainTaskUpdated: Signal;
    PrimarySystemViewChanged: PrimarySystemView;
    HomeTapped: Signal;
    MorePanelToggled: boolean;
    StartNormalGuide: Signal;
    StartGuide: Signal;
    StartWeakUI: Signal;
    ThisRoundIsOver: Signal;

    BATTLE_READY: Signal;
    UPDATE_BATTLE_KEYFRAME: Signal;
    BATTLE_STATE_CHANGE: Signal;
    BATTLE_OVER: boolean | undefined;
    QUICK_RUN_OVER: number;
  }
}
