// The screens as everyone may call them. The page puts the real manager here; a test puts its own, and needs no stage.
// How numbers are written is in numbers.ts, the paths and colours of things in res/looks.ts: these are plain functions.
import type { FrameAnimation } from '../engine/anim/frame-animation.ts';
import type { Skeleton } from '../engine/anim/skeleton.ts';
import type { Point, Rectangle } from '../engine/core/geometry.ts';
import type { Callback } from '../engine/core/handler.ts';
import type { Node } from '../engine/display/node.ts';
import type { Pointer } from '../engine/display/pointer.ts';
import type { HtmlText } from '../engine/text/html-text.ts';
import type { Label } from '../engine/text/label.ts';
import type { List } from '../engine/widgets/list.ts';
import type { Panel } from '../engine/widgets/panel.ts';
import type { Mediator } from '../facade/facade.ts';
import type { AlertInfo } from './common/AlertInfo.ts';
import type { TipInfo } from './common/TipInfo.ts';
import type { Resource, ResourceList } from './resources.ts';
import type { Screen } from './Screen.ts';
import type { ViewDataInfo } from './screen-registry.ts';

/** The screens by name, and what each is opened with. A feature adds its own beside its screens. */
export interface Screens {
  /** The bars above and below the game on a phone with a notch. */
  AdaptorView: object;
  AlertView: { alertInfo: AlertInfo };
  TipView: { tipInfo: TipInfo };
  HelpTipView: { tipInfo: TipInfo };
  /** The busy overlay. */
  SimpleLoadingView: { content?: string };
  /** `needConnect`: the sign-in follows, and the game. */
  LoadingView: Loading & { needConnect?: boolean };
  LoadingMiniView: Loading;
  SwitchSceneLoadingView: Loading;
  /** The hubs of the welfare pages and of the activities that last some days. */
  ActivityView: { subViewData?: object | null };
  TimeActivityView: object;
  /** The tutorial's finger. */
  GuideView: object;
  /** What a star or a step more has brought to a hero or a piece of equipment. */
  UpgradeSuccessView: { id: number; oldValue: number; newValue: number };
}
export type ScreenName = keyof Screens & string;

/** What a loading screen loads: it shows how far it has come, closes, and tells whether all arrived. */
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

/** For whoever opens a screen, at each step of its coming and going. */
export interface ScreenCallbacks {
  onOpening?: Callback<[view: Node]> | null;
  onOpen?: Callback<[view: Node]> | null;
  /** `switch` closes the former screen with it. */
  switchOpenHandler?: Callback<[view: Node]> | null;
  openHandler?: Callback<[view: Node]> | null;
  switchOpenedHandler?: Callback<[view: Node]> | null;
  /** Runs when the screen closes for good: not while it is stacked for a `switch`, and not after a jump elsewhere. */
  closeHandler?: Callback<[view: Node]> | null;
}

/** What any screen may be opened with beside its own parameters. */
export interface ScreenParams extends ScreenCallbacks {
  /** Set by the manager: the name under which this one is known, when several of its kind may be open. */
  mediatorName?: string;
  /** Sends no screen events and leaves taps alone. */
  ignoreViewEvent?: boolean;
  /** A control to which the tutorial points while the screen is open. */
  guideTargetName?: string;
}

/** The parameters, whether another of its kind may be open beside it, and what tells that one from the others. */
export type Opening<N extends ScreenName> = object extends Screens[N]
  ? [params?: (Screens[N] & ScreenParams) | null, notSingleton?: boolean, suffix?: string]
  : [params: Screens[N] & ScreenParams, notSingleton?: boolean, suffix?: string];

export type Effect = 'slide' | 'pop' | 'popIn' | 'slideTop' | 'slideBottom' | 'fade' | 'static';

/** A screen as its feature brings it: opened by the name of its view's class. */
export interface ScreenEntry {
  readonly view: (new () => Screen) & { readonly ui: unknown };
  /** What it listens to, if it does. `null`: it is no screen; whoever makes the view opens and closes it. */
  readonly mediator?: (new (name: string, view: never) => Mediator) | null;
  /** Where it opens: among the feature screens unless given. */
  readonly layer?: LayerName | HostName;
  /** Covers everything below it, so that nothing there needs to be drawn. */
  readonly isFullScreen?: boolean;
  /** How it comes and goes: sliding unless named. */
  readonly effect?: Effect;
  /** Its window sounds are heard. */
  readonly sound?: boolean;
  /** Its coming and going is nobody's business: no screen events, and taps go on. */
  readonly ignoreViewEvent?: boolean;
  /** What it needs beside the pictures and fonts of its layout, which come anyway. */
  readonly resources?: ResourceList;
  /** What it shows stays loaded when it closes. */
  readonly keepsResources?: boolean;
  /** What is seen while it loads. `none`: nothing. `always`: the usual one, even if there is nothing to load. */
  readonly loading?: 'none' | 'always' | LoadingScreen;
  /** May lead elsewhere: any answer but `undefined` stands for the opening, which then ends. */
  readonly detour?: (params: object | null | undefined, name: ScreenName) => ViewDataInfo | false | undefined;
  /** Runs before it loads, for what has to stand beneath it or to go. */
  readonly prepare?: () => void;
}

export const AlertInfoType = { CONFIRM: 0, CANCEL: 1, CANCEL_CONFIRM: 2 } as const;
export type AlertInfoType = (typeof AlertInfoType)[keyof typeof AlertInfoType];

/** The line under an alert's text that tells what can still be bought today. */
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

/** The layers with their places above each other. Screens with battles lift the three battle layers over themselves. */
export const layerOrder = {
  adventureLayer: 1,
  mainLayer: 2,
  menuLayer: 3,
  secondLayer: 4,
  thirdLayer: 5,
  battleFieldLayer: 0,
  battleTextLayer: 0,
  battleSkillEffectLayer: 0,
  loginLayer: 6,
  guideLayer: 7,
  loadingLayer: 8,
  alertLayer: 9,
  toastLayer: 10,
  tipLayer: 11,
  adaptorLayer: 12,
} as const;
export type LayerName = keyof typeof layerOrder;

/** Boxes of hub screens in which other screens open. The hub sets its own while it is open. */
export type HostName = 'activityLayer' | 'timeactivityLayer' | 'dailyShowLayer' | 'cloudLayer';

/** A screen by its name, its view or its mediator. */
export type AnyScreen = ScreenName | Node | Mediator;

/** How a label counts to a new value. */
export interface NumberRoll {
  /** In units a ms. Unset it is fast at first and slow in the end; -1 is at once. */
  stepScale?: number;
  /** Writes a value: with "," between the thousands unless given. */
  formatHandler?: (value: number) => string;
  /** Reads what `formatHandler` has written, for the value to start from. */
  analyseHandler?: (text: string) => number;
  /** Where to start, if not from what the label shows. */
  oldValue?: number;
  /** The label also swells up for a moment. */
  needZoomIn?: boolean;
}

/** What the player does to a control by dragging it. Distances are in px of the stage, from where the drag began. */
export interface Drag {
  dragStart?: Callback | null;
  dragProgress?: Callback<[dx: number, dy: number]> | null;
  dragEnd?: Callback<[dx: number, dy: number]> | null;
  /** How far a finger goes before it drags; 5 unless given. */
  dragThreshold?: number;
  /** A drag that turns back beyond its start begins anew there. */
  autoResetIfReverse?: boolean;
}

/** Where a badge stands on its control. */
export type BadgePlace = Partial<Pick<Node, 'x' | 'y' | 'right' | 'bottom'>>;

export interface ScreenManager extends Readonly<Record<LayerName, Node>>, Record<HostName, Node | null> {
  /** Holds all layers, in the middle of the stage. */
  readonly baseLayer: Node;
  /** The main screen is open: the game runs. The main screen sets it. */
  isGameReady: boolean;
  /** The main screen has just come: the first scene after it opens without a curtain. */
  firstLaunchMain: boolean;
  /** No main screen has come yet: whatever loads shows the large loading screen. */
  firstLoadRes: boolean;

  // Screens

  registerViewData(entry: ScreenEntry): ViewDataInfo;
  getViewData(screen: AnyScreen): ViewDataInfo | undefined;
  getMediatorName(screen: AnyScreen, suffix?: string): string | null;
  /** Open, or on its way. */
  has(screen: AnyScreen): boolean;
  /**
   * Gives the record of the screen that is on its way. False when it is locked, unknown, or open already: then it comes
   * to the front with the new parameters.
   */
  startup<N extends ScreenName>(name: N, ...opening: Opening<N>): ViewDataInfo | false;
  /**
   * `showPopView` is on when the player closes it, and brings back the screen that waits for that; off, that one is
   * forgotten. `intoStackView` has it wait itself for the closing of another screen, or of any.
   */
  shutdown(
    screen: AnyScreen,
    showPopView?: boolean | null,
    intoStackView?: ScreenName | true,
    suffix?: string,
  ): boolean;
  /** Opens a screen in the place of another, which comes back when the player closes the new one. */
  switch<N extends ScreenName>(from: AnyScreen, to: N, ...opening: Opening<N>): void;
  /** Closes all screens of these layers, and nothing comes back. Those of the second layer drop their `closeHandler`. */
  closeLayer(layers: Node | readonly Node[]): void;
  /** For the return to sign-in: closes these layers without any `closeHandler`, and forgets loading and stacked screens. */
  abandonLayers(layers: readonly Node[]): void;
  isLoadingNum(): number;
  /** No taps reach the game until `unlockInteraction`, or for a moment only without `noRecover`. */
  lockInteraction(noRecover?: boolean): void;
  unlockInteraction(): void;
  /** What a screen keeps from one opening to the next. */
  updateAdditionData(screen: AnyScreen, data: object, isReset?: boolean): void;
  clearAdditionData(screen: AnyScreen): void;

  // Layers and the stage's shape

  readonly allLayers: readonly Node[];
  readonly realW: number;
  readonly realH: number;
  /** Fits the design into the stage. */
  readonly scaleView: number;
  /** Has a background of the design's size cover the screen. */
  readonly scaleBg: number;
  readonly isMouseDown: boolean;
  updateLayerZOrder(): void;
  updateLayerZOrderUI(): void;
  getMediatorChildNumber(layer: Node | null | undefined): number;
  getNeedShowMainUI(): boolean;
  getNeedShowWeakUI(): boolean;
  /** The player is busy, or was just now: hints for the idle wait anew. */
  resetWeakUI(dontShow?: boolean): void;
  addGlobalStageMouseHandler(target: Node, handler: (event: Pointer) => void): void;
  removeGlobalStageMouseHandler(target: Node): void;
  addGlobalStageResizeHandler(target: Node, handler: () => void): void;
  removeGlobalStageResizeHandler(target: Node): void;

  // Resources, counted by those who need them

  /** Behind a loading screen if something is missing. Gives what the list comes to. */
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

  // Words to the player

  showToast(text: string, time?: number, color?: string, canRepeat?: boolean): void;
  /** A gain or a loss of an item, by id, or of what a picture shows. */
  showToastProperty(property: number | string, value: number, isPlayer?: boolean, time?: number): void;
  /** A toast's view has closed. */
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
  /** Counts who waits: the busy overlay is up while anyone does. */
  toggleSimpleLoading(show: boolean, params?: { content?: string } | null, reset?: boolean): void;

  /** A press on the target explains it, until the screen that holds it closes. */
  addTipText(target: Node, content: string | (() => string), isStageCenter?: boolean, showNow?: boolean): TipInfo;
  addTipItem(target: Node, itemID: number, isDynamic?: boolean, showNow?: boolean): TipInfo;
  addTipShopItem(target: Node, itemID: number, showNow?: boolean): TipInfo;
  addTipSkill(target: Node, skillID: number, star?: number, showNow?: boolean): TipInfo;
  /** A long text, in a popup of its own. */
  addTipHelp(target: Node, content: string | (() => string)): TipInfo;
  /** Of the node and of all in it. */
  removeTip(node: Node): void;
  clearTip(): void;

  // Texts and lists in motion

  /** The label counts to the new value. */
  addNumberChangeEffect(label: Label | null | undefined, newValue: number, options?: NumberRoll): void;
  updateNumberChange(deltaTime: number): void;
  /** Writes the text letter by letter, one each `interval` ms. */
  addTypeWriteEffect(label: Label | HtmlText | null | undefined, text?: string | null, interval?: number): void;
  /** Completes the texts that are being written: all, or those of the labels. Says whether there were any. */
  endTypeWriteEffect(labels?: Node | readonly Node[] | null): boolean;
  updateTypeWriteEffect(deltaTime: number): void;
  /** The rows come in one after the other. */
  listItemSlide<Cell>(
    list: List<Cell>,
    time?: number,
    delay?: number,
    complete?: Callback<[cell: Cell, index: number]> | null,
  ): void;
  setListScroll<Cell>(list: List<Cell> | Panel, elasticDistance?: number, isVertical?: boolean): void;

  // Controls

  /** The control's red dot, or its number. Whoever asks says whether it shows. */
  getOrAddReminderView(target: Node, place?: BadgePlace, number?: number): Node;
  /** The ring of light around a control. */
  getOrAddEffectView(target: Node, x: number, y: number): Node;
  addFingerInteraction(view: Node, drag: Drag): void;
  /** Of the node and of all in it. A drag ends without a word. */
  removeFingerInteraction(target: Node): void;
  breakFingerInteraction(target: Node): void;

  // Places. A rectangle that is given back is used again by the next call.

  /** What is seen of the game, on the stage or in a control's own px. */
  getStageBounds(reference?: Node): Rectangle;
  getTargetStageBounds(reference: Node): Rectangle;
  isTargetInStageBounds(reference: Node): boolean;
  getScaleChain(view: Node): number;
  getGlobalPoint(view: Node): Point;
  getVisible(view: Node): boolean;
  /** How large an animation is, measured once for each skin. */
  getAniBounds(animation: Skeleton | FrameAnimation, skin: string): Readonly<Rectangle>;

  /** A banner with the player's new level. */
  showPlayerLevelUp(): void;
  /** Coins jump up from a place on the stage, its middle unless given. */
  showGoldSplash(gold: number, x?: number, y?: number): void;
  /** Coins fly from one place on the stage to another. */
  showGoldCollect(gold: number, from?: Point, to?: Point, parent?: Node): void;
}

export let UIManager: ScreenManager;

export function setUIManager(manager: ScreenManager): void {
  UIManager = manager;
}
