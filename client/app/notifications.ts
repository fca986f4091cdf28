// Every name under which the parts of the game hear of each other, and what it brings. A server message travels under
// its own name, with its fields as body.
import type { Messages } from '../../common/messages.ts';
import type { Callback } from '../engine/core/handler.ts';
import type { Node } from '../engine/display/node.ts';
import type { ScreenName } from '../ui/UIManager.ts';
import type { PrimarySystemView } from './scenes.ts';

export const APP_NOTIFY = {
  /** The page is hidden, or the app goes to the background. */
  EnterBackground: 'EnterBackground',
  EnterForeground: 'EnterForeground',
  TOGGLE_DEBUG: 'TOGGLE_DEBUG',
  CORE_STARTUP: 'CORE_STARTUP',
  /** Each step of at most 20 ms. */
  FRAME_LOOP: 'FRAME_LOOP',
  SECOND_LOOP: 'SECOND_LOOP',
  ON_VIEW_LOADING: 'ON_VIEW_LOADING',
  ON_VIEW_LOAD_FAILURE: 'ON_VIEW_LOAD_FAILURE',
  ON_VIEW_LOADED: 'ON_VIEW_LOADED',
  ON_VIEW_OPEN: 'ON_VIEW_OPEN',
  ON_VIEW_CLOSE: 'ON_VIEW_CLOSE',
  ON_VIEW_OPENED: 'ON_VIEW_OPENED',
  ON_VIEW_CLOSED: 'ON_VIEW_CLOSED',
  UserAgreement: 'UserAgreement',
  /** With the new kind of network. */
  NetWorkChange: 'NetWorkChange',
} as const;

export const EnumCoreNotify = {
  SOCKET_CLOSE: 'SOCKET_CLOSE',
  SOCKET_ERROR: 'SOCKET_ERROR',
  /** Whatever was asked of the server is no longer answered. */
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
  HANG_UP_BEGIN: 'HANG_UP_BEGIN',
  HANG_UP_END: 'HANG_UP_END',
  /** The player, not a hero. Comes with the new level. */
  PLAYER_LEVEL_UP: 'PLAYER_LEVEL_UP',
  NicknameChanged: 'NicknameChanged',
  MainTaskUpdated: 'MainTaskUpdated',
  PrimarySystemViewChanged: 'PrimarySystemViewChanged',
  StartNormalGuide: 'StartNormalGuide',
  StartGuide: 'StartGuide',
  StartWeakUI: 'StartWeakUI',
  /** A round of a time-limited activity has ended. */
  ThisRoundIsOver: 'ThisRoundIsOver',
} as const;

/** What a reply says first: its own `result`, `err`, `err_code` or `code`, whichever it has. */
export interface ReplyResult {
  result?: number;
}

type Arrivals = { [N in keyof Messages]: Messages[N] & ReplyResult };

export interface ConnectionLoss {
  title?: string;
  content?: string;
}

export interface ScreenEvent {
  readonly name: ScreenName;
  readonly view: Node;
  /** The layer, or the box of the screen that holds it. */
  readonly parent: Node;
}

type Signal = undefined;

declare module '../facade/facade.ts' {
  interface Notifications extends Arrivals {
    EnterBackground: Signal;
    EnterForeground: Signal;
    TOGGLE_DEBUG: boolean;
    CORE_STARTUP: Signal;
    FRAME_LOOP: number;
    SECOND_LOOP: Signal;
    ON_VIEW_LOADING: ScreenName;
    ON_VIEW_LOAD_FAILURE: ScreenName;
    ON_VIEW_LOADED: ScreenName;
    ON_VIEW_OPEN: ScreenEvent;
    ON_VIEW_CLOSE: ScreenEvent;
    ON_VIEW_OPENED: ScreenEvent;
    ON_VIEW_CLOSED: ScreenEvent;
    UserAgreement: boolean;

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
    HANG_UP_BEGIN: Signal;
    HANG_UP_END: Signal;
    PLAYER_LEVEL_UP: number;
    NicknameChanged: Signal;
    MainTaskUpdated: Signal;
    PrimarySystemViewChanged: PrimarySystemView;
    /** Nothing, or the step to start with: the tutorial finds its own. */
    StartNormalGuide: readonly [module: number, step: number] | undefined;
    StartGuide: Signal;
    StartWeakUI: Signal;
    ThisRoundIsOver: Signal;
  }
}
