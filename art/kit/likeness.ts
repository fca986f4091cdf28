// Finds icons that a player could take for one another: seen small and on paper, as in a bag.
import type { Pixels } from './picture.ts';

const SIDE = 24;
const PAPER = [0xf3, 0xdd, 0xb4] as const;
/** Mean difference of a colour channel; a gem that one icon has and the other lacks makes more than this. */
const NOTICED = 4;

/** A picture in its frame, seen from afar: how far each place is from bare paper. */
export function fromAfar(pixels: Pixels, left: number, top: number, width: number, height: number) {
  const seen = new Float32Array(SIDE * SIDE * 3);
  const place = ((SIDE * SIDE) / (width * height)) * (1 / 255);
  for (let y = 0; y < pixels.height; y++) {
    const row = Math.min(SIDE - 1, Math.floor(((top + y) * SIDE) / height)) * SIDE;
    for (let x = 0; x < pixels.width; x++) {
      const from = (y * pixels.width + x) * 4;
      const weight = pixels.data[from + 3]! * place;
      if (!weight) continue;
      const to = (row + Math.min(SIDE - 1, Math.floor(((left + x) * SIDE) / width))) * 3;
      for (let c = 0; c < 3; c++) seen[to + c]! += weight * (pixels.data[from + c]! - PAPER[c]!);
    }
  }
  return seen;
}

/** The pairs that look the same. */
export function* lookalikes(icons: ReadonlyMap<string, Float32Array>): Generator<[string, string]> {
  const all = [...icons];
  for (const [i, [name, seen]] of all.entries()) {
    for (const [other, its] of all.slice(i + 1)) {
      let difference = 0;
      for (let at = 0; at < seen.length; at++) difference += Math.abs(seen[at]! - its[at]!);
      if (difference / seen.length < NOTICED) yield [name, other];
    }
  }
}
