// Nodes whose drawing must follow a change before the next frame is drawn.

interface Placed {
  place(): void;
}

const waiting: Placed[] = [];

export function awaitPlacement(node: Placed): void {
  waiting.push(node);
}

/** Placing one may bring others, which are placed in the same pass. */
export function placeAll(): void {
  for (let i = 0; i < waiting.length; i++) waiting[i]!.place();
  waiting.length = 0;
}
