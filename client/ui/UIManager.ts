// The interface of the screen manager. The page installs the real one (manager.ts); a test may install a fake and then
// needs no stage. Number formats (numbers.ts) and resource paths (res/paths.ts) are plain functions outside it.
import type { FrameAnimation } from '../engine/anim/frame-animation.ts';
import type { Skeleton } from '../engine/anim/skeleton.ts';
import type { Point, Rectangle } from '../engine/core/geometry.ts';
import type { Callback } from '../engine/core/handler.ts';
import type { Node } from '../engine/display/node.ts';
import type { Pointer } from '../engine/display/pointer.ts';
import type { HtmlText } from '../engine/text/html-text.ts';
import type { Label } from '../engine/text/label.ts';
import type { List } from '../engine/widgets/list.ts';
import type { Mediator } from '../facade/facade.ts';
import type { AlertInfo } from './common/AlertInfo.ts';
import type { TipInfo } from './common/TipInfo.ts';
import type { Resource, ResourceList } from './resources.ts';
import type { Redrawable, Screen } from './Screen.ts';
import type { ViewDataInfo } from './screen-registry.ts';

/** Maps each screen's name to its parameters. Features add their own screens by declaration merging. */
export interface Screens {
  /** The bars above and below the game on a phone with a notch. */
  AdaptorView: object;
  AlertView: { alertInfo: AlertInfo };
  TipView: { tipInfo: TipInfo };
  HelpTipView: { tipInfo: TipInfo };
  /** The overlay that blocks input while the game waits for the server. */
  SimpleLoadingView: { content?: string };
  /** The full-screen loader. With `needConnect` it goes on to sign in and enter the game. */
  LoadingView: Loading & { needConnect?: boolean };
  LoadingMiniView: Loading;
  SwitchSceneLoadingView: Loading;
  /** The hub of the welfare pages; `TimeActivityView` is the hub of the time-limited activities. */
  ActivityView: object;
  TimeActivityView: object;
  /** The before-and-after popup for a hero or a piece of equipment that has gained a star or a step. */
  UpgradeSuccessView: { id: number; oldValue: number; newValue: number };
}
export type ScreenName = keyof Screens & string;

/** The job of a loading screen: the files to load, and callbacks for progress and for whether all of them loaded. */
export interface LoadingInfo {
  readonly url: readonly Resource[];
  readonly complete?: Callback<[all: boolean]> | null;
  readonly progress?: Callback<[share: number]> | null;
}
interface Loading {
  content?: string;
  loadingInfo?: LoadingInfo;
}
export type LoadingScreen = 'LoadingView' | 'LoadingMiniView' | 'SwitchSceneLoadingView';

/** Callbacks that the opener of a screen may pass, listed in the order in which they run. */
export interface ScreenCallbacks {
  onOpening?: Callback<[view: Node]> | null;
  onOpen?: Callback<[view: Node]> | null;
  /** Used by `switch` to close the previous screen as the new one starts to open. */
  switchOpenHandler?: Callback<[view: Node]> | null;
  openHandler?: Callback<[view: Node]> | null;
  switchOpenedHandler?: Callback<[view: Node]> | null;
  /** Runs when the screen closes for good: not while it is stacked for a `switch`, and not after a jump elsewhere. */
  closeHandler?: Callback<[view: Node]> | null;
}

/** Parameters that every screen accepts in addition to its own. */
export interface ScreenParams extends ScreenCallbacks {
  /** Set by the manager: the mediator name that tells this instance from others of the same screen. */
  mediatorName?: string;
  /** Opens and closes the screen without sending ON_VIEW_* notifications or locking input. */
  ignoreViewEvent?: boolean;
  /** A control to which the tutorial points while the screen is open. */
  guideTargetName?: string;
  /** Set by a hub on its page, which is then not redirected to the hub again. */
  isOpenedByHub?: boolean;
}

/**
 * The arguments for opening a screen: its parameters, whether several may be open at once, and a suffix to tell them
 * apart.
 */
export type Opening<N extends ScreenName> = object extends Screens[N]
  ? [params?: (Screens[N] & ScreenParams) | null, notSingleton?: boolean, suffix?: string]
  : [params: Screens[N] & ScreenParams, notSingleton?: boolean, suffix?: string];

export type Effect = 'slide' | 'pop' | 'popIn' | 'slideTop' | 'slideBottom' | 'fade' | 'static';

/** A feature's registration of one screen. The screen's name is the name of its view class. */
export interface ScreenEntry {
  readonly view: (new () => Screen & Redrawable) & { readonly ui: unknown };
  /**
   * The mediator class, if the screen needs its own. `null` marks a view that its creator opens and closes directly.
   */
  readonly mediator?: (new (name: string, view: never) => Mediator) | null;
  /** The layer that the screen opens on; `secondLayer` by default. */
  readonly layer?: LayerName | HostName;
  /** The screen hides everything below it, so the layers below are not rendered. */
  readonly isFullScreen?: boolean;
  /** The opening and closing animation; 'slide' by default. */
  readonly effect?: Effect;
  /** Plays the window sounds when the screen opens and closes. */
  readonly sound?: boolean;
  /** Opens and closes the screen without sending ON_VIEW_* notifications or locking input. */
  readonly ignoreViewEvent?: boolean;
  /** Extra files to load before opening. The pictures and fonts named in the layout are loaded automatically. */
  readonly resources?: ResourceList;
  /** Keeps the screen's files loaded after it closes. */
  readonly keepsResources?: boolean;
  /** The loading screen to show. 'none' shows none; 'always' shows the default one even with nothing to load. */
  readonly loading?: 'none' | 'always' | LoadingScreen;
  /** Redirects an opening, for example to a hub. Any result but `undefined` cancels it and is returned by `startup`. */
  readonly detour?: (params: object | null | undefined, name: ScreenName) => ViewDataInfo | false | undefined;
  /** Runs before the screen loads, to open what must lie beneath it or close what is in its way. */
  readonly prepare?: () => void;
}

export const AlertInfoType = { CONFIRM: 0, CANCEL: 1, CANCEL_CONFIRM: 2 } as const;
export type AlertInfoType = (typeof AlertInfoType)[keyof typeof AlertInfoType];

/** Chooses the hint under an alert's text that says how many purchases are left today. */
export const AlertMode = {
  Normal: 0,
  Vitality: 1,
  Arena: 2,
  WorldBoss: 3,
  DreamLand: 4,
  PieceShopRefresh: 5,
  PlanetAdventure: 6,
  FamilyDungeon: 7,
} as const;
export type AlertMode = (typeof AlertMode)[keyof typeof AlertMode];

/** The z-order of each layer. A screen that shows a battle raises the three battle layers above itself. */
export const layerOrder = {
  adventureLayer: 1,
  mainLayer: 2,
  menuLayer: 3,
  secondLayer: 4,
  thirdLayer: 5,
  battleFieldLayer: 0,
  battleSkillEffectLayer: 0,
  battleTextLayer: 0,
  loginLayer: 6,
  guideLayer: 7,
  loadingLayer: 8,
  alertLayer: 9,
  toastLayer: 10,
  tipLayer: 11,
  adaptorLayer: 12,
} as const;
export type LayerName = keyof typeof layerOrder;

/** Containers inside hub screens in which their pages open. A hub sets its container while it is open. */
export type HostName = 'activityLayer' | 'timeactivityLayer' | 'dailyShowLayer' | 'cloudLayer';

/** A screen by its name, its view or its mediator. */
export type AnyScreen = ScreenName | Node | Mediator;

/** Options for a label that counts up or down to a new value. */
export interface NumberRoll {
  /** The counting speed in units per ms. By default it starts fast and slows down; -1 jumps to the value. */
  stepScale?: number;
  /** Formats the value for the label; by default with commas between the thousands. */
  formatHandler?: (value: number) => string;
  /** Parses the label's current text back into the value to start counting from. */
  analyseHandler?: (text: string) => number;
  /** The value to start counting from, instead of the one that the label shows. */
  oldValue?: number;
  /** Also enlarges the label for a moment. */
  needZoomIn?: boolean;
}

/** Callbacks for dragging a control. Distances are in stage pixels from where the drag began. */
export interface Drag {
  dragStart?: Callback | null;
  dragProgress?: Callback<[dx: number, dy: number]> | null;
  dragEnd?: Callback<[dx: number, dy: number]> | null;
  /** How many pixels a finger must move before a drag starts; 5 by default. */
  dragThreshold?: number;
  /** When the finger moves back past the start of the drag, the start moves along with it. */
  autoResetIfReverse?: boolean;
}

/** The position of a red dot on its control. */
export type BadgePlace = Partial<Pick<Node, 'x' | 'y' | 'right' | 'bottom'>>;

export interface ScreenManager extends Readonly<Record<LayerName, Node>>, Record<HostName, Node | null> {
  /** The parent of all layers, centred on the stage. */
  readonly baseLayer: Node;
  /** True while the main screen is open. The main screen sets it. */
  isGameReady: boolean;
  /** True until the first scene after the main screen has opened: that scene loads without the cloud curtain. */
  firstLaunchMain: boolean;
  /** True until the main screen first opens: until then every load shows the full-screen loader. */
  firstLoadRes: boolean;

  // Screens

  registerViewData(entry: ScreenEntry): ViewDataInfo;
  getViewData(screen: AnyScreen): ViewDataInfo | undefined;
  getMediatorName(screen: AnyScreen, suffix?: string): string | null;
  /** Whether the screen is open or loading. */
  has(screen: AnyScreen): boolean;
  /**
   * Loads and opens a screen, and returns its registry record. Returns false if it is locked, unknown or already open;
   * an open screen comes to the front and gets the new parameters.
   */
  startup<N extends ScreenName>(name: N, ...opening: Opening<N>): ViewDataInfo | false;
  /**
   * Closes a screen. `showPopView` true reopens the screen that this one replaced; false forgets that screen.
   * `intoStackView` reopens this one later, when the named screen (or any, for true) is closed.
   */
  shutdown(
    screen: AnyScreen,
    showPopView?: boolean | null,
    intoStackView?: ScreenName | true,
    suffix?: string,
  ): boolean;
  /** Replaces the screen `from` with `to`. `from` reopens when the player closes `to`. */
  switch<N extends ScreenName>(from: AnyScreen, to: N, ...opening: Opening<N>): void;
  /** Closes all screens of these layers, and nothing comes back. Those of the second layer drop their `closeHandler`. */
  closeLayer(layers: Node | readonly Node[]): void;
  /** For the return to sign-in: closes these layers without any `closeHandler`, and forgets loading and stacked screens. */
  abandonLayers(layers: readonly Node[]): void;
  isLoadingNum(): number;
  /** Blocks input for a moment, or with `noRecover` until `unlockInteraction` is called. */
  lockInteraction(noRecover?: boolean): void;
  /** No taps for at least so long, whatever opens or closes meanwhile. */
  lockInteractionFor(ms: number): void;
  unlockInteraction(): void;
  /** Writes into a screen's `viewData`, which survives from one opening to the next. */
  updateAdditionData(screen: AnyScreen, data: object, isReset?: boolean): void;
  clearAdditionData(screen: AnyScreen): void;

  // Layers and the stage's shape

  readonly allLayers: readonly Node[];
  readonly realW: number;
  readonly realH: number;
  /** The scale at which the design size fits inside the stage. */
  readonly scaleView: number;
  /** The scale at which a backdrop of the design size covers the screen. */
  readonly scaleBg: number;
  readonly isMouseDown: boolean;
  updateLayerZOrder(): void;
  updateLayerZOrderUI(): void;
  getMediatorChildNumber(layer: Node | null | undefined): number;
  getNeedShowMainUI(): boolean;
  getNeedShowWeakUI(): boolean;
  /** Restarts the wait after which an idle player is shown a hint. */
  resetWeakUI(dontShow?: boolean): void;
  addGlobalStageMouseHandler(target: Node, handler: (event: Pointer) => void): void;
  removeGlobalStageMouseHandler(target: Node): void;
  addGlobalStageResizeHandler(target: Node, handler: () => void): void;
  removeGlobalStageResizeHandler(target: Node): void;

  // Reference-counted resources

  /** Loads the files, behind a loading screen if any are missing. Returns the flattened list. */
  checkRes(
    list: ResourceList,
    complete?: Callback<[all: boolean]> | null,
    progress?: Callback<[share: number]> | null,
    loadingScreen?: LoadingScreen | null,
    forceLoading?: boolean,
    ignoreCount?: boolean,
  ): readonly Resource[];
  checkResNoLoading(
    list: ResourceList,
    complete?: Callback<[all: boolean]> | null,
    progress?: Callback<[share: number]> | null,
    ignoreCount?: boolean,
  ): readonly Resource[];
  clearRes(list: ResourceList): void;
  hasRes(list: ResourceList): boolean;

  // Toasts, alerts and tips

  showToast(text: string, time?: number, color?: string, canRepeat?: boolean): void;
  /** Shows a gain or loss such as "+30" beside an icon. `property` is an item id or a picture's path. */
  showToastProperty(property: number | string, value: number, isPlayer?: boolean, time?: number): void;
  /** Frees the slot of a toast whose view has closed. */
  endToast(toast: Node): void;
  showAlert(
    content: string,
    confirmHandler?: Callback | null,
    title?: string | null,
    alertType?: AlertInfoType | null,
    cancelHandler?: Callback | null,
    closeHandler?: Callback | null,
    alertMode?: AlertMode | null,
    extraData?: unknown,
    isSingleton?: boolean,
  ): void;
  /** Shows or hides the busy overlay. Calls are counted: it stays until every `true` is matched by a `false`. */
  toggleSimpleLoading(show: boolean, params?: { content?: string } | null, reset?: boolean): void;
  /** Shows the busy overlay until the returned function is called. Calling it again, or after a reset, does nothing. */
  startSimpleLoading(content: string): () => void;

  /** Shows a tooltip whenever the target is tapped, until the target's screen closes. */
  addTipText(target: Node, content: string | (() => string), isStageCenter?: boolean, showNow?: boolean): TipInfo;
  addTipItem(target: Node, itemID: number, isDynamic?: boolean, showNow?: boolean): TipInfo;
  addTipShopItem(target: Node, itemID: number, showNow?: boolean): TipInfo;
  addTipSkill(target: Node, skillID: number, star?: number, showNow?: boolean): TipInfo;
  /** Opens the help popup with a long text whenever the target is tapped. */
  addTipHelp(target: Node, content: string | (() => string)): TipInfo;
  /** Removes the tooltips of a node and of all its descendants. */
  removeTip(node: Node): void;
  clearTip(): void;

  // Animated labels and lists

  /** Makes a label count up or down to a new value. */
  addNumberChangeEffect(label: Label | null | undefined, newValue: number, options?: NumberRoll): void;
  updateNumberChange(deltaTime: number): void;
  /** Writes the text letter by letter, one each `interval` ms. */
  addTypeWriteEffect(label: Label | HtmlText | null | undefined, text?: string | null, interval?: number): void;
  /** Finishes the typewriter effect of the given labels, or of all. Returns whether any was running. */
  endTypeWriteEffect(labels?: Node | readonly Node[] | null): boolean;
  updateTypeWriteEffect(deltaTime: number): void;
  /** Slides a list's rows in one after another. */
  listItemSlide<Cell>(
    list: List<Cell>,
    time?: number,
    delay?: number,
    complete?: Callback<[cell: Cell, index: number]> | null,
  ): void;

  // Controls

  /** Returns the control's red dot or number badge, creating it if needed. The caller sets its visibility. */
  getOrAddReminderView(target: Node, place?: BadgePlace, number?: number): Node;
  /** Returns the rotating ring of light around a control, creating it if needed. */
  getOrAddEffectView(target: Node, x: number, y: number): Node;
  addFingerInteraction(view: Node, drag: Drag): void;
  /** Removes the drag callbacks of a node and its descendants. A running drag ends without `dragEnd`. */
  removeFingerInteraction(target: Node): void;
  breakFingerInteraction(target: Node): void;

  // Geometry. Returned rectangles are reused by the next call, so copy them to keep them.

  /** The visible area of the game, in stage coordinates or in those of `reference`. */
  getStageBounds(reference?: Node): Rectangle;
  getTargetStageBounds(reference: Node): Rectangle;
  isTargetInStageBounds(reference: Node): boolean;
  getScaleChain(view: Node): number;
  getGlobalPoint(view: Node): Point;
  getVisible(view: Node): boolean;
  /** How large an animation is, measured once for each skin. */
  getAniBounds(animation: Skeleton | FrameAnimation, skin: string): Readonly<Rectangle>;

  /** Shows the banner with the player's new level. */
  showPlayerLevelUp(): void;
  /** Shows a fountain of coins at a stage position, by default the centre. */
  showGoldSplash(gold: number, x?: number, y?: number): void;
  /** Shows coins flying from one stage position to another. */
  showGoldCollect(gold: number, from?: Point, to?: Point, parent?: Node): void;
}

export let UIManager: ScreenManager;

export function setUIManager(manager: ScreenManager): void {
  UIManager = manager;
}
