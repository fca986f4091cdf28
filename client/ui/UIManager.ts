// The screens as everyone may call them. The page puts the real manager here; a test puts its own, and needs no stage.
import type { Callback } from '../engine/core/handler.ts';
import type { Node } from '../engine/display/node.ts';
import type { Mediator } from '../facade/facade.ts';

/** The screens by name, and what each is opened with. A feature adds its own beside its screens. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declarations elsewhere
export interface Screens {}
export type ScreenName = keyof Screens & string;

type Opened<N extends ScreenName> = Record<string, never> extends Screens[N] ? [params?: Screens[N]] : [Screens[N]];

/** A screen as its feature brings it: opened by the name of its view's class. */
export interface ScreenEntry {
  readonly view: new (...params: never[]) => Node;
  readonly mediator: new (...params: never[]) => Mediator;
  /** Covers everything below it, so that nothing there needs to be drawn. */
  readonly isFullScreen?: boolean;
  /** How it comes and goes: sliding unless named. */
  readonly effect?: 'slide' | 'static';
  /** Its window sounds are heard. */
  readonly sound?: boolean;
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

/** From bottom to top: what stands on a later one covers the earlier. */
export const layerNames = [
  'battleFieldLayer',
  'battleTextLayer',
  'battleSkillEffectLayer',
  'adventureLayer',
  'mainLayer',
  'menuLayer',
  'secondLayer',
  'thirdLayer',
  'loginLayer',
  'guideLayer',
  'loadingLayer',
  'alertLayer',
  'toastLayer',
  'tipLayer',
  'adaptorLayer',
] as const;
export type LayerName = (typeof layerNames)[number];

export interface ScreenManager extends Readonly<Record<LayerName, Node>> {
  registerViewData(screen: ScreenEntry): void;
  /** False when it is locked, unknown, or open already; then it only gets the new parameters. */
  startup<N extends ScreenName>(name: N, ...params: Opened<N>): ScreenEntry | false;
  shutdown(name: ScreenName, showPopView?: boolean, intoStackView?: ScreenName): boolean;
  has(name: ScreenName): boolean;
  showToast(text: string, time?: number, color?: string, repeat?: boolean): void;
  showAlert(
    content: string,
    confirmHandler?: Callback | null,
    title?: string,
    alertType?: AlertInfoType,
    cancelHandler?: Callback | null,
    closeHandler?: Callback | null,
    alertMode?: AlertMode,
    extraData?: unknown,
  ): void;
  /** Counts who waits: the busy overlay is up while anyone does. */
  toggleSimpleLoading(show: boolean, params?: { content?: string } | null, reset?: boolean): void;
  closeLayer(layers: Node | readonly Node[]): void;
  /** No taps reach the game until `unlockInteraction`, or for a moment only without `noRecover`. */
  lockInteraction(noRecover?: boolean): void;
  unlockInteraction(): void;
  /** The player is busy: hints for the idle wait anew. */
  resetWeakUI(): void;
}

export let UIManager: ScreenManager;

export function setUIManager(manager: ScreenManager): void {
  UIManager = manager;
}
