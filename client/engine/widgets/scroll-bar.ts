import { clock } from '../core/clock.ts';
import { clamp, Point } from '../core/geometry.ts';
import { tweens } from '../core/tween.ts';
import { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { Image } from './image.ts';
import { ScrollMotion, type ScrollTrack } from './scroll-motion.ts';

/** The owner of a scroll bar: a viewport onto longer content. */
export interface ScrollWindow extends Node {
  /** How far the content can be scrolled. */
  scrollRange(isVertical: boolean): number;
  /** Called when a bar's value has changed, to move the content. */
  scrolled(): void;
}

/** The most that one wheel event scrolls. Smaller steps, as from a touch pad, are used unchanged. */
const MAX_WHEEL_STEP_PX = 80;
const MIN_THUMB_PX = 40;
const FADE_MS = 300;
/** The thumb's rounded ends keep their shape, however long it is. */
const ROUND_ENDS = '8,0,8,0';

/** The bars whose content is under the current press, innermost first. */
const held = new Set<ScrollBar>();
const scratch = new Point();

/**
 * The scrolling of a list or panel along one axis, with an optional thumb. It emits 'start' when a drag begins,
 * 'change' for each new value, and 'end' when the content has come to rest.
 */
export class ScrollBar extends Node implements ScrollTrack {
  /** How far the content can be pulled past its ends; 0 holds it within them. */
  elasticDistance = 100;
  readonly min = 0;

  private readonly window: ScrollWindow;
  private readonly motion = new ScrollMotion(this);
  private isUpright = true;
  private handle: Image | null = null;
  private hides = false;

  private readonly pressedAt = new Point();
  private lastStep = 0;
  private viewportLength = 0;
  private emittedValue = 0;
  private emittedRunning = false;

  constructor(window: ScrollWindow, isVertical = true) {
    super();
    this.window = window;
    this.isVertical = isVertical;
  }

  get isVertical(): boolean {
    return this.isUpright;
  }
  set isVertical(value: boolean) {
    this.isUpright = value;
    // Place the bar along the viewport's right or bottom edge.
    this.left = value ? undefined : 0;
    this.top = value ? 0 : undefined;
    this.right = 0;
    this.bottom = 0;
  }

  /** The scroll position in px. A value set by code is clamped to the range. */
  get value(): number {
    return this.motion.value;
  }
  set value(value: number) {
    this.motion.moveTo(value);
    this.emitChanges();
  }

  get max(): number {
    return this.window.scrollRange(this.isUpright);
  }

  /** Whether the content is being dragged, gliding or springing back. It takes no input meanwhile. */
  get isRunning(): boolean {
    return this.motion.isRunning;
  }

  /** The thumb's picture. The bar also works without one. */
  get skin(): string {
    return this.handle?.skin ?? '';
  }
  set skin(path: string) {
    if (path !== this.skin) this.thumb.skin = path;
    this.placeThumb();
  }

  get thumb(): Image {
    this.handle ??= this.addChild(Object.assign(new Image(), { sizeGrid: ROUND_ENDS }));
    return this.handle;
  }

  /** Shows the thumb only while the content moves. */
  get autoHide(): boolean {
    return this.hides;
  }
  set autoHide(value: boolean) {
    this.hides = value;
    this.thumb.alpha = value && !this.isRunning ? 0 : 1;
  }

  /** Starts tracking a press on the content. */
  press(): void {
    held.add(this);
    // A press interrupts any scrolling that code has started.
    tweens.stop(this);
    this.pressedAt.copy(stage.input.at);
    this.motion.press(this.pointer);
    this.lastStep = clock.now;
    this.emitChanges();
    stage.on('release', this, this.onRelease).on('leave', this, this.onRelease);
    clock.eachMove(this, this.step);
  }

  /** Scrolls by a wheel event, and returns whether the content moved. */
  wheel(delta: number): boolean {
    const before = this.value;
    this.value += clamp(delta, -MAX_WHEEL_STEP_PX, MAX_WHEEL_STEP_PX);
    return this.value !== before;
  }

  /**
   * Content that is scrolled to its end stays there as its viewport shrinks, so that a turned window does not hide the
   * last entry.
   */
  resizeViewport(length: number): void {
    const lostPx = this.viewportLength - length;
    this.viewportLength = length;
    const wasAtEnd = this.value > 0 && Math.round(this.max - this.value - lostPx) === 0;
    if (lostPx > 0 && wasAtEnd) this.value = this.max;
  }

  /** Call when the viewport or its content has been resized. */
  refit(): void {
    this.motion.refit();
    this.emitChanges();
    this.placeThumb();
  }

  protected override onResized(): void {
    this.placeThumb();
  }

  protected override onDestroy(): void {
    this.stopTracking();
  }

  /** The pointer's position in the content's coordinates, so that a scaled list stays under the finger. */
  private get pointer(): number {
    const point = this.window.fromStage(scratch.copy(stage.input.at));
    return this.isUpright ? point.y : point.x;
  }

  /** How far the pointer has moved along this axis since the press, in screen px. */
  private get travel(): number {
    const { at } = stage.input;
    const way = this.isUpright ? at.y - this.pressedAt.y : at.x - this.pressedAt.x;
    return Math.abs(way) * stage.factor;
  }

  private step(): void {
    if (held.has(this)) this.track();
    else this.motion.advance(clock.now - this.lastStep);
    this.lastStep = clock.now;
    this.emitChanges();
    if (this.motion.isStill) clock.cancel(this, this.step);
  }

  private track(): void {
    const { travel } = this;
    // Of nested bars, the one along whose axis the finger has moved furthest takes the drag.
    if (this.motion.isPressed) for (const other of held) if (other.travel > travel) return;
    this.motion.follow(this.pointer, travel, clock.now - this.lastStep);
  }

  private onRelease(): void {
    // A quick flick may end before any frame has tracked it.
    if (this.motion.isPressed) this.track();
    this.emitChanges();
    this.stopTracking();
    this.motion.release();
    this.emitChanges();
  }

  private stopTracking(): void {
    held.delete(this);
    stage.off('release', this, this.onRelease).off('leave', this, this.onRelease);
  }

  private emitChanges(): void {
    const { value, isRunning } = this.motion;
    const isNew = value !== this.emittedValue;
    const hasTurned = isRunning !== this.emittedRunning;
    this.emittedValue = value;
    this.emittedRunning = isRunning;
    if (hasTurned && isRunning) this.begin();
    if (isNew) {
      this.window.scrolled();
      this.placeThumb();
      this.emit('change');
    }
    if (hasTurned && !isRunning) {
      if (this.hides) tweens.to(this.thumb, { alpha: 0 }, FADE_MS);
      this.emit('end');
    }
  }

  private begin(): void {
    stage.input.cancelClick();
    for (const other of held) {
      if (other === this) continue;
      other.stopTracking();
      other.motion.release();
    }
    if (this.hides) {
      tweens.stop(this.thumb);
      this.thumb.alpha = 1;
    }
    this.emit('start');
  }

  private placeThumb(): void {
    const { handle, max, isUpright } = this;
    if (!handle) return;
    const room = isUpright ? this.height : this.width;
    const length = Math.max(MIN_THUMB_PX, (room * room) / (room + max));
    const at = clamp(this.value / max, 0, 1) * (room - length);
    handle.visible = max > 0;
    if (isUpright) handle.pos(0, at).height = length;
    else handle.pos(at, 0).width = length;
  }
}
