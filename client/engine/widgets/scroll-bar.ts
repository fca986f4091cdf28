import { clock } from '../core/clock.ts';
import { clamp, Point } from '../core/geometry.ts';
import { tweens } from '../core/tween.ts';
import { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { Image } from './image.ts';
import { ScrollMotion, type ScrollTrack } from './scroll-motion.ts';

/** What a bar belongs to: a window onto longer content. */
export interface ScrollWindow extends Node {
  /** How far the content can be scrolled. */
  scrollRange(isVertical: boolean): number;
  /** A bar's value is another: the content follows. */
  scrolled(): void;
}

/** A wheel's notch, in px. Finer steps, as of a touch pad, go as they are. */
const NOTCH = 80;
const SHORTEST_THUMB = 40;
const FADE = 300;

/** The bars whose content the pointer holds, the innermost first. */
const held = new Set<ScrollBar>();
const scratch = new Point();

/**
 * One direction of a list's or panel's scrolling, with or without a thumb to see. Its events are `start` and `end` of
 * a run, from the first move of a drag until the content rests, and `change`.
 */
export class ScrollBar extends Node implements ScrollTrack {
  /** How far the content can be pulled past its ends; 0 holds it within them. */
  elasticDistance = 0;
  readonly min = 0;

  private readonly window: ScrollWindow;
  private readonly motion = new ScrollMotion(this);
  private isUpright = true;
  private handle: Image | null = null;
  private hides = false;

  private readonly pressedAt = new Point();
  private lastStep = 0;
  private toldValue = 0;
  private toldRunning = false;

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
    // Along the window's right or lower edge.
    this.left = value ? undefined : 0;
    this.top = value ? 0 : undefined;
    this.right = 0;
    this.bottom = 0;
  }

  /** How far the content is scrolled, in px. Set by code it stays within the range. */
  get value(): number {
    return this.motion.value;
  }
  set value(value: number) {
    this.motion.moveTo(value);
    this.tell();
  }

  get max(): number {
    return this.window.scrollRange(this.isUpright);
  }

  /** The content is being dragged, glides or returns. Its parts take no input meanwhile. */
  get isRunning(): boolean {
    return this.motion.isRunning;
  }

  /** The picture of the thumb. Without one the bar works all the same. */
  get skin(): string {
    return this.handle?.skin ?? '';
  }
  set skin(path: string) {
    if (path !== this.skin) this.thumb.skin = path;
    this.placeThumb();
  }

  get thumb(): Image {
    this.handle ??= this.addChild(new Image());
    return this.handle;
  }

  /** Shows the thumb only while the content runs. */
  get autoHide(): boolean {
    return this.hides;
  }
  set autoHide(value: boolean) {
    this.hides = value;
    this.thumb.alpha = value && !this.isRunning ? 0 : 1;
  }

  /** The pointer went down on the content. */
  press(): void {
    held.add(this);
    // Code that scrolls gives way to the finger.
    tweens.stop(this);
    this.pressedAt.copy(stage.input.at);
    this.motion.press(this.pointer);
    this.lastStep = clock.now;
    this.tell();
    stage.on('release', this, this.letGo).on('leave', this, this.letGo);
    clock.eachMove(this, this.step);
  }

  /** Says whether there was still way to go. */
  wheel(delta: number): boolean {
    const before = this.value;
    this.value += clamp(delta, -NOTCH, NOTCH);
    return this.value !== before;
  }

  /** The window or its content has another size. */
  refit(): void {
    this.motion.refit();
    this.tell();
    this.placeThumb();
  }

  protected override onResized(): void {
    this.placeThumb();
  }

  protected override onDestroy(): void {
    this.loosen();
  }

  /** In the content's px, so that the content stays under the finger in a scaled window too. */
  private get pointer(): number {
    const point = this.window.fromStage(scratch.copy(stage.input.at));
    return this.isUpright ? point.y : point.x;
  }

  /** Along the bar, since the press, in screen px. */
  private get travel(): number {
    const { at } = stage.input;
    const way = this.isUpright ? at.y - this.pressedAt.y : at.x - this.pressedAt.x;
    return Math.abs(way) * stage.factor;
  }

  private step(): void {
    if (held.has(this)) this.track();
    else this.motion.advance(clock.now - this.lastStep);
    this.lastStep = clock.now;
    this.tell();
    if (this.motion.isStill) clock.cancel(this, this.step);
  }

  private track(): void {
    const { travel } = this;
    // Of several that hold the press, the one along which the finger mostly goes takes it.
    if (this.motion.isPressed) for (const other of held) if (other.travel > travel) return;
    this.motion.follow(this.pointer, travel, clock.now - this.lastStep);
  }

  private letGo(): void {
    // A flick may be over before a frame has seen it.
    if (this.motion.isPressed) this.track();
    this.tell();
    this.loosen();
    this.motion.release();
    this.tell();
  }

  private loosen(): void {
    held.delete(this);
    stage.off('release', this, this.letGo).off('leave', this, this.letGo);
  }

  private tell(): void {
    const { value, isRunning } = this.motion;
    const isNew = value !== this.toldValue;
    const hasTurned = isRunning !== this.toldRunning;
    this.toldValue = value;
    this.toldRunning = isRunning;
    if (hasTurned && isRunning) this.begin();
    if (isNew) {
      this.window.scrolled();
      this.placeThumb();
      this.emit('change');
    }
    if (hasTurned && !isRunning) {
      if (this.hides) tweens.to(this.thumb, { alpha: 0 }, FADE);
      this.emit('end');
    }
  }

  private begin(): void {
    stage.input.cancelClick();
    for (const other of held) {
      if (other === this) continue;
      other.loosen();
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
    const length = Math.max(SHORTEST_THUMB, (room * room) / (room + max));
    const at = clamp(this.value / max, 0, 1) * (room - length);
    handle.visible = max > 0;
    if (isUpright) handle.pos(0, at).height = length;
    else handle.pos(at, 0).width = length;
  }
}
