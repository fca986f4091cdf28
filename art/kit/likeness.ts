// Finds icons that players could mistake for one another. They are compared at a small size on the colour of paper,
// which is how the bag shows them.
import type { Pixels } from './picture.ts';

/** Icons are compared at 24 x 24 px. */
const SIDE = 24;
const PAPER = [0xf3, 0xdd, 0xb4] as const;
/** Icons look alike when their colour channels differ by less than this on average. A gem on one of them makes more. */
const NOTICED = 4;

/** The picture at the small size, as the difference of each pixel from bare paper. */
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
