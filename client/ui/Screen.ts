// What every view of the game has in common: it comes and goes in one order of steps, keeps to the shape of the stage, and
// takes along what was registered on it.
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import type { ScreenEvent } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import { call } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';
import { tweens } from '../engine/core/tween.ts';
import type { Node } from '../engine/display/node.ts';
import type { Pointer } from '../engine/display/pointer.ts';
import type { Layout, Members, Timelines } from '../engine/layout/layout.ts';
import { nameOf } from '../engine/layout/registry.ts';
import { View } from '../engine/layout/view.ts';
import { comeIn, goOut } from './effects.ts';
import { ResManifest } from './res/manifest.ts';
import { getViewData } from './screen-registry.ts';
import { type Opening, type ScreenCallbacks, type ScreenName, type ScreenParams, UIManager } from './UIManager.ts';

/** The parts of a layout that follow the stage, each in its way. */
interface Parts {
  /** As large as the view. Of a view that has one, only this moves when it comes and goes. */
  readonly box_view?: Node;
  readonly box_static?: Node;
  readonly box_closeLayer?: Node;
  /** Of the design's size, grown until they cover the screen. */
  readonly box_bg?: Node;
  readonly box_mask?: Node;
  /** Beside the notch and the lower bar of a tall phone. */
  readonly box_fixtop?: Node;
  readonly box_fixbottom?: Node;
}

const { designWidth, designHeight } = GameData;
const SHADE = 150;

export class Screen<Params extends object = object, Kept extends object = object> extends View {
  /** What it was opened with. */
  params = {} as Params & ScreenParams;
  /** What all views of the class keep from one opening to the next. */
  viewData = {} as Partial<Kept>;
  isOpened = false;
  isFocus = false;
  /** A press on one of these doesn't take the focus away. */
  protected focusTargets: readonly Node[] = [];
  /** Only presses on these layers take it away; any press does unless they are set. */
  protected blurLayers: readonly Node[] | null = null;

  /** What the events of its coming and going tell. */
  private event: ScreenEvent | null = null;
  private isLeaving = false;

  // A fault in one of these is told, and the screen goes on: it must never leave the player without taps.

  protected onOpen(): void {}
  protected onOpened(): void {}
  protected onClose(): void {}
  /** Its controls are still there. */
  protected onClosed(): void {}
  /** Somebody opened it while it was open: `params` are new. */
  onParams(): void {}
  /** The stage has another shape. Runs while it opens too, with `isInit`. */
  protected onResize(_isInit: boolean): void {}
  protected onFocus(): void {}
  protected onBlur(): void {}
  protected onMouseDownTarget(_target: Node): void {}

  /** The player is done here: the screen closes, and the one comes back that waits for that. */
  leave(): void {
    UIManager.shutdown(this, true);
  }

  /** Another screen takes its place, until the player leaves that one. */
  goTo<N extends ScreenName>(name: N, ...opening: Opening<N>): void {
    UIManager.switch(this, name, ...opening);
  }

  open(parent: Node = UIManager.secondLayer): void {
    if (this.parent !== parent) parent.addChild(this);
    this.isLeaving = false;
    this.event = { name: nameOf(this.constructor) as ScreenName, parent, view: this };
    parent.visible = true;
    this.playSound(ResManifest.openWinSound);
    this.tell('ON_VIEW_OPEN');

    this.report('onOpening');
    guard(() => this.onOpen());
    UIManager.resetWeakUI(true);
    this.report('onOpen');
    this.report('switchOpenHandler');

    this.fit(true);
    UIManager.addGlobalStageResizeHandler(this, () => this.fit(false));
    this.shade(true);
    comeIn(this.mover, this.effect, () => this.finishOpening());
  }

  /** With `recover` the view can be opened again; else this is its end. */
  close(recover = false): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    guard(() => this.onClose());
    UIManager.resetWeakUI(true);
    this.tell('ON_VIEW_CLOSE');
    this.playSound(ResManifest.closeWinSound);
    this.shade(false);
    goOut(this.mover, this.effect, () => this.finishClosing(recover));
  }

  protected override onDestroy(): void {
    this.letGo();
    // Gone with its host while it moved: nobody else would give the player his taps back.
    if (this.event && (this.isLeaving || !this.isOpened)) UIManager.lockInteraction();
  }

  private finishOpening(): void {
    this.isOpened = true;
    guard(() => this.onOpened());
    UIManager.resetWeakUI();
    this.tell('ON_VIEW_OPENED');
    this.report('openHandler');
    const { guideTargetName } = this.params;
    if (guideTargetName) GameData.GuideProxy.startupSpecialGuide(this.member(guideTargetName));
    this.report('switchOpenedHandler');
    UIManager.addGlobalStageMouseHandler(this, event => this.judgePress(event));
    this.isFocus = true;
  }

  private finishClosing(recover: boolean): void {
    this.letGo();
    clock.cancelAll(this);
    this.removeSelf();
    if (this.params.guideTargetName) UIManager.shutdown('GuideView');
    guard(() => this.onClosed());
    UIManager.resetWeakUI();
    this.isOpened = false;
    this.record?.checkClearRes();
    this.report('closeHandler');
    this.tell('ON_VIEW_CLOSED');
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

  private get mover(): Node {
    return (this as Parts).box_view ?? this;
  }

  /** What darkens the scene behind a view that moves comes and goes with it. */
  private shade(isComing: boolean): void {
    const { box_bg } = this as Parts;
    if (!box_bg || this.mover === this || this.effect === 'static') return;
    tweens.stop(box_bg);
    if (isComing) box_bg.alpha = 0;
    tweens.to(box_bg, { alpha: Number(isComing) }, SHADE);
  }

  private member(name: string): Node {
    return (this as unknown as Record<string, Node>)[name]!;
  }

  /** Whoever opened it wants to know. */
  private report(to: keyof ScreenCallbacks): void {
    guard(() => call((this.params as ScreenCallbacks)[to], this));
  }

  private playSound(url: string): void {
    if (this.record?.entry.sound) GameData.SoundProxy.playSound(url);
  }

  /** Taps wait from the first step of a movement until shortly after its last. */
  private tell(name: 'ON_VIEW_OPEN' | 'ON_VIEW_OPENED' | 'ON_VIEW_CLOSE' | 'ON_VIEW_CLOSED'): void {
    if (!this.event || this.params.ignoreViewEvent || this.record?.entry.ignoreViewEvent) return;
    UIManager.lockInteraction(name === 'ON_VIEW_OPEN' || name === 'ON_VIEW_CLOSE');
    const { event } = this;
    guard(() => GameData.facade.sendNotification(name, event));
  }

  private letGo(): void {
    UIManager.removeFingerInteraction(this);
    UIManager.removeTip(this);
    // Before the first sign-in there is none.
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

    const { box_view, box_static, box_closeLayer, box_bg, box_mask, box_fixtop, box_fixbottom } = this as Parts;
    for (const box of [box_view, box_static, box_closeLayer]) if (box) put(box, width, height);
    for (const box of [box_view, box_static]) if (box) box.mouseThrough = true;
    const left = half(width - designWidth * scaleBg);
    const over = half(height - designHeight * scaleBg);
    for (const box of [box_bg, box_mask]) if (box) put(box, designWidth, designHeight, left, over, scaleBg);
    const side = half(width - width * scaleBg);
    if (box_fixtop) put(box_fixtop, width, top, side, -top * scaleBg, scaleBg).visible = top > 0;
    if (box_fixbottom) put(box_fixbottom, width, bottom, side, height, scaleBg).visible = bottom > 0;
    guard(() => this.onResize(isInit));
  }

  private judgePress({ target }: Pointer): void {
    // While the tutorial points somewhere, presses are its own.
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

/** Halves in whole px, so that pictures stay sharp. */
const half = (difference: number) => Math.floor(Math.trunc(difference) / 2);

/** To a place of its own, whatever its layout says. */
function put(node: Node, width: number, height: number, x = 0, y = 0, scale = 1): Node {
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
 * The class that a layout makes; a view extends it and says what it is opened with, and what it keeps:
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
