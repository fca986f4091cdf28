// The queue of nodes whose layout must be copied to PixiJS before the next frame is rendered.

import { log } from '../core/log.ts';

interface Placed {
  place(): void;
}

let waiting: Placed[] = [];

export function awaitPlacement(node: Placed): void {
  waiting.push(node);
}

/** Places all queued nodes, including those that get queued meanwhile. Errors are logged and skipped. */
export function placeAll(): void {
  for (let i = 0; i < waiting.length; i++) {
    try {
      waiting[i]!.place();
    } catch (error) {
      log.error(error);
    }
  }
  // A new array, because the browser is slow to shorten one.
  if (waiting.length) waiting = [];
}
