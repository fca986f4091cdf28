import type { Node } from './node.ts';

export const POINTER_EVENTS = ['press', 'move', 'release', 'click', 'over', 'out'] as const;

/** A pointer event. All types bubble except `over` and `out`. */
export class Pointer {
  readonly type: string;
  /** The innermost node that was hit, or the stage if none was. */
  readonly target: Node;
  /** The pointer's position on the stage, in design px. */
  readonly x: number;
  readonly y: number;
  /** The scroll distance of a wheel event, in px. */
  readonly delta: number;
  stopped = false;

  constructor(type: string, target: Node, x: number, y: number, delta = 0) {
    this.type = type;
    this.target = target;
    this.x = x;
    this.y = y;
    this.delta = delta;
  }

  /** Stops the event from bubbling. The stage still receives it. */
  stop(): void {
    this.stopped = true;
  }
}
