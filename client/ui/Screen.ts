// The base class of every screen and popup.
//
// `open` runs `onOpen`, fits the view to the stage, animates it in and then runs `onOpened`. `close` runs `onClose`,
// animates it out, removes its tips, drags, red dots and timers, and runs `onClosed`. Input is locked during both
// animations.
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import type { ScreenEvent } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import { call } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';
import { tweens } from '../engine/core/tween.ts';
import type { Node } from '../engine/display/node.ts';
import type { Pointer } from '../engine/display/pointer.ts';
import { stage } from '../engine/display/stage.ts';
import type { Layout, Members, Timelines } from '../engine/layout/layout.ts';
import { nameOf } from '../engine/layout/registry.ts';
import { View } from '../engine/layout/view.ts';
import { animateIn, animateOut } from './effects.ts';
import { ResManifest } from './res/manifest.ts';
import { getViewData } from './screen-registry.ts';
import { type Opening, type ScreenCallbacks, type ScreenName, type ScreenParams, UIManager } from './UIManager.ts';

/** What a screen has if it shows anything that may change while it is open. */
export interface Redrawable {
  /** Draws everything from the models. It may be called at any time, and keeps what the player has chosen and typed. */
  refreshView?(): void;
}

/** Controls that the base class sizes and places itself when a layout has them under these names. */
interface FittedBoxes {
  /** As large as the view. If a view has this box, the opening and closing effects move only the box. */
  readonly box_view?: Node;
  readonly box_static?: Node;
  readonly box_closeLayer?: Node;
  /** A backdrop of the design size, scaled up until it covers the screen. */
  readonly box_bg?: Node;
  readonly box_mask?: Node;
  /** Fills the margin that a tall phone leaves at its notch; `box_fixbottom` does so at its home bar. */
  readonly box_fixtop?: Node;
  readonly box_fixbottom?: Node;
}

const { designWidth, designHeight } = GameData;
const BACKDROP_FADE_MS = 150;

export class Screen<Params extends object = object, Kept extends object = object> extends View {
  /** The parameters that the screen was opened with. */
  params = {} as Params & ScreenParams;
  /** State that survives from one opening to the next, shared by all views of the class. */
  viewData = {} as Partial<Kept>;
  isOpened = false;
  isFocus = false;
  /** Nodes outside the view on which a press does not blur it. */
  protected focusTargets: readonly Node[] = [];
  /** If set, only presses on these layers blur the view. Otherwise any press outside the view does. */
  protected blurLayers: readonly Node[] | null = null;

  /** The body of this view's ON_VIEW_* notifications; null while the view is closed. */
  private event: ScreenEvent | null = null;
  private isLeaving = false;

  /** Whether the opening or closing effect is running. */
  get isInTransition(): boolean {
    return !!this.event && (this.isLeaving || !this.isOpened);
  }

  // Hooks for subclasses. An error in an opening or closing hook is logged, so that it cannot leave input locked.

  protected onOpen(): void {}
  protected onOpened(): void {}
  protected onClose(): void {}
  /** Runs after the closing effect, before the controls are destroyed. */
  protected onClosed(): void {}
  /** Runs when the screen is opened again while it is already open, after `params` has been updated. */
  onParams(): void {}
  /** Runs when the stage is resized, and once during opening with `isInit` set. */
  protected onResize(_isInit: boolean): void {}
  protected onFocus(): void {}
  protected onBlur(): void {}
  protected onMouseDownTarget(_target: Node): void {}

  /** Redraws once, at the end of the frame, because messages come in bursts. Each new sign-in calls it too. */
  refreshSoon(): void {
    const { refreshView } = this as Redrawable;
    if (refreshView) clock.atFrameEnd(this, refreshView);
  }

  /** Closes this screen and reopens the one that it replaced, if any. */
  leave(): void {
    UIManager.shutdown(this, true);
  }

  /** Replaces this screen with another. This one reopens when the player leaves the other. */
  goTo<N extends ScreenName>(name: N, ...opening: Opening<N>): void {
    UIManager.switch(this, name, ...opening);
  }

  open(parent: Node = UIManager.secondLayer): void {
    if (this.parent !== parent) parent.addChild(this);
    this.isLeaving = false;
    this.event = { name: nameOf(this.constructor) as ScreenName, parent, view: this };
    parent.visible = true;
    this.playSound(ResManifest.openWinSound);
    this.sendScreenEvent('ON_VIEW_OPEN');

    this.callOpener('onOpening');
    guard(() => this.onOpen());
    UIManager.resetWeakUI(true);
    this.callOpener('onOpen');
    this.callOpener('switchOpenHandler');

    this.fit(true);
    UIManager.addGlobalStageResizeHandler(this, () => this.fit(false));
    this.fadeBackdrop(true);
    stage.input.introduce(this);
    animateIn(this.animatedNode, this.effect, () => this.finishOpening());
  }

  /** Closes the view and destroys it, unless `recover` keeps it for another opening. */
  close(recover = false): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    guard(() => this.onClose());
    UIManager.resetWeakUI(true);
    this.sendScreenEvent('ON_VIEW_CLOSE');
    this.playSound(ResManifest.closeWinSound);
    this.fadeBackdrop(false);
    animateOut(this.animatedNode, this.effect, () => this.finishClosing(recover));
  }

  protected override onDestroy(): void {
    this.unregisterHandlers();
    // The view was destroyed with its parent in mid-animation, so release the input lock here.
    if (this.isInTransition) UIManager.lockInteraction();
  }

  private finishOpening(): void {
    this.isOpened = true;
    guard(() => this.onOpened());
    UIManager.resetWeakUI();
    this.sendScreenEvent('ON_VIEW_OPENED');
    this.callOpener('openHandler');
    const { guideTargetName } = this.params;
    if (guideTargetName) GameData.GuideProxy.startupSpecialGuide(this.member(guideTargetName));
    this.callOpener('switchOpenedHandler');
    UIManager.addGlobalStageMouseHandler(this, event => this.updateFocusOnPress(event));
    this.isFocus = true;
  }

  private finishClosing(recover: boolean): void {
    this.unregisterHandlers();
    clock.cancelAll(this);
    this.removeSelf();
    if (this.params.guideTargetName) UIManager.shutdown('GuideView');
    guard(() => this.onClosed());
    UIManager.resetWeakUI();
    this.isOpened = false;
    this.record?.checkClearRes();
    this.callOpener('closeHandler');
    this.sendScreenEvent('ON_VIEW_CLOSED');
    this.event = null;
    if (!recover) this.destroy();
  }

  private get record() {
    return getViewData(this);
  }

  private get effect() {
    const { record } = this;
    return record ? (record.entry.effect ?? 'slide') : 'static';
  }

  private get animatedNode(): Node {
    return (this as FittedBoxes).box_view ?? this;
  }

  /** Fades the dimming backdrop in or out while the view itself moves. */
  private fadeBackdrop(isComing: boolean): void {
    const { box_bg } = this as FittedBoxes;
    if (!box_bg || this.animatedNode === this || this.effect === 'static') return;
    tweens.stop(box_bg);
    if (isComing) box_bg.alpha = 0;
    tweens.to(box_bg, { alpha: Number(isComing) }, BACKDROP_FADE_MS);
  }

  private member(name: string): Node {
    return (this as unknown as Record<string, Node>)[name]!;
  }

  /** Calls one of the callbacks that the opener passed in the parameters. */
  private callOpener(to: keyof ScreenCallbacks): void {
    guard(() => call((this.params as ScreenCallbacks)[to], this));
  }

  private playSound(url: string): void {
    if (this.record?.entry.sound) GameData.SoundProxy.playSound(url);
  }

  /** Sends a screen notification, and locks input from the start of an animation until shortly after its end. */
  private sendScreenEvent(name: 'ON_VIEW_OPEN' | 'ON_VIEW_OPENED' | 'ON_VIEW_CLOSE' | 'ON_VIEW_CLOSED'): void {
    if (!this.event || this.params.ignoreViewEvent || this.record?.entry.ignoreViewEvent) return;
    const isStart = name === 'ON_VIEW_OPEN' || name === 'ON_VIEW_CLOSE';
    // When two screens move at once, the first to finish gives input back. Locking it again would swallow a tap.
    if (isStart || !UIManager.baseLayer.mouseEnabled) UIManager.lockInteraction(isStart);
    const { event } = this;
    guard(() => GameData.facade.sendNotification(name, event));
  }

  private unregisterHandlers(): void {
    UIManager.removeFingerInteraction(this);
    UIManager.removeTip(this);
    // `ReminderProxy` does not exist before the first sign-in.
    GameData.ReminderProxy?.removeReminder(this);
    UIManager.removeGlobalStageMouseHandler(this);
    UIManager.removeGlobalStageResizeHandler(this);
  }

  private fit(isInit: boolean): void {
    const { baseLayer, allLayers, scaleBg } = UIManager;
    const top = GameTool.EnableFixTop ? GameTool.marginTop : 0;
    const bottom = GameTool.EnableFixBottom ? GameTool.marginBottom : 0;
    const width = baseLayer.width;
    const height = baseLayer.height - top - bottom;
    this.size(width, height);
    if (allLayers.includes(this.parent!)) this.pos(0, half(baseLayer.height - height));
    else this.y = 0;

    const { box_view, box_static, box_closeLayer, box_bg, box_mask, box_fixtop, box_fixbottom } = this as FittedBoxes;
    for (const box of [box_view, box_static, box_closeLayer]) if (box) placeFixed(box, width, height);
    for (const box of [box_view, box_static]) if (box) box.mouseThrough = true;
    const left = half(width - designWidth * scaleBg);
    const over = half(height - designHeight * scaleBg);
    for (const box of [box_bg, box_mask]) if (box) placeFixed(box, designWidth, designHeight, left, over, scaleBg);
    const side = half(width - width * scaleBg);
    if (box_fixtop) placeFixed(box_fixtop, width, top, side, -top * scaleBg, scaleBg).visible = top > 0;
    if (box_fixbottom) placeFixed(box_fixbottom, width, bottom, side, height, scaleBg).visible = bottom > 0;
    guard(() => this.onResize(isInit));
  }

  private updateFocusOnPress({ target }: Pointer): void {
    // While the tutorial is open, presses do not change the focus of other screens.
    if (UIManager.isGameReady && UIManager.has('GuideView') && this.event?.name !== 'GuideView') return;
    const isMine = [this, ...this.focusTargets].some(node => node.contains(target));
    const isAway = !isMine && (this.blurLayers?.some(layer => layer.contains(target)) ?? true);
    if (this.isFocus === isAway) {
      this.isFocus = !isAway;
      if (isAway) this.onBlur();
      else this.onFocus();
    }
    this.onMouseDownTarget(target);
  }
}

/** Half of a length, rounded to whole pixels so that pictures stay sharp. */
const half = (difference: number) => Math.floor(Math.trunc(difference) / 2);

/** Gives a node a fixed size and position, overriding the constraints of its layout. */
function placeFixed(node: Node, width: number, height: number, x = 0, y = 0, scale = 1): Node {
  node.fill = false;
  node.centerX = node.centerY = undefined;
  return node.size(width, height).scale(scale).pos(x, y);
}

interface NameTaken<N> {
  readonly taken: N;
}

interface ScreenClass<C, A> {
  new <Params extends object = object, Kept extends object = object>(): Screen<Params, Kept> &
    Members<C> &
    Timelines<A>;
  readonly ui: Layout<C, A>;
}

type Taken<C, A> = (keyof Members<C> & (keyof Screen | keyof A)) | (keyof A & keyof Screen);

/**
 * Makes a screen's base class from its layout. The type arguments are its parameters and its `viewData`:
 * `class BagView extends screen(() => BagUI)<{ viewType?: BagViewType }, { tab: number }> {…}`.
 */
export function screen<C, A>(
  ui: () => Layout<C, A>,
): [Taken<C, A>] extends [never] ? ScreenClass<C, A> : NameTaken<Taken<C, A>> {
  return class extends Screen {
    static override get ui() {
      return ui();
    }
  } as never;
}
