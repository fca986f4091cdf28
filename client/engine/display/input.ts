// Pointer input for one mouse or finger: hit-tests the node tree and dispatches bubbling events.
import { clock } from '../core/clock.ts';
import { Point } from '../core/geometry.ts';
import type { Node } from './node.ts';
import { Pointer } from './pointer.ts';

/** A tap that follows another this soon and this near is taken for the second half of a double tap. */
export const DOUBLE_TAP_MS = 300;
const DOUBLE_TAP_PX = 60;
/** How long a screen has to be there before the player has seen what it puts under the finger. */
const NOTICE_MS = 700;

export class Input {
  /** The pointer's last known position, in design px. */
  readonly at = new Point();
  isDown = false;

  private readonly stage: Node;
  private pressed: Node | null = null;
  private hovered: Node[] = [];
  private lastClick: { control: Node; at: Point; time: number } | undefined;
  /** When each screen came up. */
  private readonly arrivals = new WeakMap<Node, number>();

  constructor(stage: Node) {
    this.stage = stage;
  }

  /** `time` is when the finger came down, in `performance.now()` time. A busy page hears of it later. */
  press(x: number, y: number, time = clock.now): void {
    this.at.set(x, y);
    this.isDown = true;
    const target = this.find();
    this.hover(target);
    const isMisdirected = this.isMisdirected(x, y, time);
    this.pressed = isMisdirected ? null : target;
    // The stage hears of every press, so that a list can be scrolled right after a tap.
    if (isMisdirected) this.stage.emit('press', new Pointer('press', target, x, y));
    else this.dispatch('press', target);
  }

  /** Tells that a screen comes up. */
  introduce(screen: Node): void {
    this.arrivals.set(screen, clock.now);
  }

  /**
   * Whether a press follows a tap near by, but would reach another control than that tap did, which has only just come
   * under the finger. That control, such as a popup's button, is not what the player aimed at.
   */
  isMisdirected(x: number, y: number, time: number): boolean {
    const { lastClick } = this;
    if (!lastClick || Math.hypot(x - lastClick.at.x, y - lastClick.at.y) >= DOUBLE_TAP_PX) return false;
    const control = controlOf(this.stage.hit(x, y) ?? this.stage);
    if (control === lastClick.control) return false;
    return time - lastClick.time <= DOUBLE_TAP_MS || this.isUnnoticed(control, time);
  }

  /** Whether the control belongs to a new screen. Its backdrop, which is as wide as the screen, may close it at once. */
  private isUnnoticed(control: Node, time: number): boolean {
    for (let node: Node | null = control; node; node = node.parent) {
      const arrival = this.arrivals.get(node);
      if (arrival !== undefined && time - arrival <= NOTICE_MS)
        return control.stageBounds().width < node.stageBounds().width;
    }
    return false;
  }

  move(x: number, y: number): void {
    this.at.set(x, y);
    const target = this.find();
    this.hover(target);
    this.dispatch('move', target);
  }

  release(x: number, y: number, time = clock.now): void {
    this.at.set(x, y);
    if (!this.isDown) return;
    this.isDown = false;
    const target = this.find();
    this.dispatch('release', target);
    // The click goes to the closest common ancestor of the pressed and the released node.
    let common = this.pressed;
    while (common && !common.contains(target)) common = common.parent;
    this.pressed = null;
    if (!common || common === this.stage || common.destroyed) return;
    this.lastClick = { control: controlOf(common), at: new Point(x, y), time };
    this.dispatch('click', common);
  }

  /** Ends the press without a click, when the pointer has left the page or the system has cancelled it. */
  leave(): void {
    this.isDown = false;
    this.pressed = null;
    this.hover(this.stage);
    this.stage.emit('leave', new Pointer('leave', this.stage, this.at.x, this.at.y));
  }

  wheel(x: number, y: number, delta: number): void {
    this.at.set(x, y);
    this.dispatch('wheel', this.find(), delta);
  }

  /** Keeps the current press from ending as a click, for example because it became a drag. */
  cancelClick(): void {
    this.pressed = null;
    this.hover(this.find());
  }

  private find(): Node {
    return this.stage.hit(this.at.x, this.at.y) ?? this.stage;
  }

  /** Bubbles an event from the target to its ancestors. The stage always receives it. */
  private dispatch(type: string, target: Node, delta = 0): void {
    const event = new Pointer(type, target, this.at.x, this.at.y, delta);
    if (!isInert(target)) {
      for (let node: Node | null = target; node && node !== this.stage && !event.stopped; ) {
        const next: Node | null = node.parent;
        node.emit(type, event);
        node = next;
      }
    }
    this.stage.emit(type, event);
  }

  private hover(target: Node): void {
    const now: Node[] = [];
    if (!isInert(target)) {
      for (let node: Node | null = target; node && node !== this.stage; node = node.parent) now.push(node);
    }
    const before = this.hovered;
    if (before.length === now.length && before.every((node, i) => node === now[i])) return;
    this.hovered = now;
    for (const node of before) {
      if (!now.includes(node)) node.emit('out', new Pointer('out', target, this.at.x, this.at.y));
    }
    for (const node of now) {
      if (!before.includes(node)) node.emit('over', new Pointer('over', target, this.at.x, this.at.y));
    }
  }
}

/** Whether a node or an ancestor is disabled. Such a node swallows events without dispatching them. */
function isInert(target: Node): boolean {
  for (let node: Node | null = target; node; node = node.parent) if (node.disabled) return true;
  return false;
}

/** The closest ancestor that listens for clicks. */
function controlOf(target: Node): Node {
  for (let node: Node | null = target; node; node = node.parent) if (node.hasListener('click')) return node;
  return target;
}
