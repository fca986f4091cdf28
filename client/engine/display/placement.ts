// Nodes whose drawing must follow a change before the next frame is drawn.

import { log } from '../core/log.ts';

interface Placed {
  place(): void;
}

const waiting: Placed[] = [];

export function awaitPlacement(node: Placed): void {
  waiting.push(node);
}

/** Placing one may bring others, which are placed in the same pass. A fault in one stops no other. */
export function placeAll(): void {
  for (let i = 0; i < waiting.length; i++) {
    try {
      waiting[i]!.place();
    } catch (error) {
      log.error(error);
    }
  }
  waiting.length = 0;
}
