// One pointer, mouse or finger, on our own tree.
import { Point } from '../core/geometry.ts';
import type { Node } from './node.ts';
import { Pointer } from './pointer.ts';

export class Input {
  /** Where the pointer is or was last, in design px. */
  readonly at = new Point();
  isDown = false;

  private readonly stage: Node;
  private pressed: Node | null = null;
  private hovered: Node[] = [];

  constructor(stage: Node) {
    this.stage = stage;
  }

  press(x: number, y: number): void {
    this.at.set(x, y);
    this.isDown = true;
    const target = this.find();
    this.hover(target);
    this.pressed = target;
    this.tell('press', target);
  }

  move(x: number, y: number): void {
    this.at.set(x, y);
    const target = this.find();
    this.hover(target);
    this.tell('move', target);
  }

  release(x: number, y: number): void {
    this.at.set(x, y);
    if (!this.isDown) return;
    this.isDown = false;
    const target = this.find();
    this.tell('release', target);
    // Pressed on one and released on another counts for the closest node that holds both.
    let common = this.pressed;
    while (common && !common.contains(target)) common = common.parent;
    this.pressed = null;
    if (common && common !== this.stage && !common.destroyed) this.tell('click', common);
  }

  /** The pointer went off the page or the system took it: nothing was clicked. */
  leave(): void {
    this.isDown = false;
    this.pressed = null;
    this.hover(this.stage);
    this.stage.emit('leave', new Pointer('leave', this.stage, this.at.x, this.at.y));
  }

  wheel(x: number, y: number, delta: number): void {
    this.at.set(x, y);
    this.tell('wheel', this.find(), delta);
  }

  /** The running press became something else, such as a scroll drag, and never ends as a click. */
  cancelClick(): void {
    this.pressed = null;
    this.hover(this.find());
  }

  private find(): Node {
    return this.stage.hit(this.at.x, this.at.y) ?? this.stage;
  }

  /** From the innermost node outwards, then always to the stage. */
  private tell(type: string, target: Node, delta = 0): void {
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

/** A disabled node swallows the press: neither it nor what holds it hears of it. */
function isInert(target: Node): boolean {
  for (let node: Node | null = target; node; node = node.parent) if (node.disabled) return true;
  return false;
}
