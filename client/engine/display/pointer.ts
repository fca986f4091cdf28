import type { Node } from './node.ts';

export const POINTER_EVENTS = ['press', 'move', 'release', 'click', 'over', 'out'] as const;
export type PointerEventName = (typeof POINTER_EVENTS)[number];

/** What a node's pointer event brings. `over` and `out` don't bubble. */
export class Pointer {
  readonly type: string;
  /** The innermost node; the stage itself when nothing was hit. */
  readonly target: Node;
  /** On the stage, in design px. */
  readonly x: number;
  readonly y: number;
  /** Of the wheel, in px. */
  readonly delta: number;
  stopped = false;

  constructor(type: string, target: Node, x: number, y: number, delta = 0) {
    this.type = type;
    this.target = target;
    this.x = x;
    this.y = y;
    this.delta = delta;
  }

  /** The node's ancestors hear nothing of it. The stage always does. */
  stop(): void {
    this.stopped = true;
  }
}
