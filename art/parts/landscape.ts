// The kit for backgrounds: skies, hills, roads and lights. They are drawn in the coordinates of the design, which is
// 720 x 1280, and reach beyond it on all sides, because some windows are wider or taller.
import { each, flat, INK, newId, oval, place, round } from '../kit/draw.ts';
import type { Picture } from '../kit/picture.ts';

/** Covers every window the game is drawn in: 1170 x 1560 round the design's middle. */
export const STAGE = { left: -225, top: -140, right: 945, bottom: 1420 };
const WIDTH = STAGE.right - STAGE.left;

/** A background of the whole stage, drawn in the coordinates of the design. */
export const stagePicture = (drawing: string): Picture => ({
  width: WIDTH,
  height: STAGE.bottom - STAGE.top,
  originX: -STAGE.left,
  originY: -STAGE.top,
  drawing,
});

/** The outline of a strip between two heights, a little wider than the stage so that its ends have no line. */
export const across = (top: number, bottom: number) =>
  `M${STAGE.left - 10},${top}H${STAGE.right + 10}V${bottom}H${STAGE.left - 10}Z`;

/** A colour of a gradient; `at` runs from 0 at the top to 1 at the bottom. */
export type Stop = readonly [at: number, color: string, opacity?: number];
/** A gradient from top to bottom: put `def` into the drawing, and fill shapes with `url(#id)`. */
export const wash = (...stops: readonly Stop[]) => {
  const id = newId();
  const list = stops.map(
    ([at, color, opacity = 1]) => `<stop offset="${at}" stop-color="${color}" stop-opacity="${opacity}"/>`,
  );
  return { id, def: `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${list.join('')}</linearGradient>` };
};
/** A shape filled with a gradient of two colours. */
export function gradient(path: string, top: string, bottom: string): string {
  const { id, def } = wash([0, top], [1, bottom]);
  return def + flat(path, `url(#${id})`);
}
/** A band of soft colour from one height to another, across the stage. */
export function band(top: number, bottom: number, ...stops: readonly Stop[]) {
  const { id, def } = wash(...stops);
  return `${def}<rect x="${STAGE.left}" y="${top}" width="${WIDTH}" height="${bottom - top}" fill="url(#${id})"/>`;
}
export const sky = (...stops: readonly Stop[]) => band(STAGE.top, STAGE.bottom, ...stops);

export const glow = (x: number, y: number, radius: number, color: string, opacity = 0.9) => {
  const id = newId();
  return `<radialGradient id="${id}"><stop offset=".15" stop-color="${color}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`;
};

/** Ground below a soft skyline through the given heights, spread evenly over the stage. */
export function rolling(heights: readonly number[], color: string, foot = STAGE.bottom) {
  const step = WIDTH / (heights.length - 1);
  let path = `M${STAGE.left},${heights[0]}`;
  for (let i = 1; i < heights.length; i++) {
    const x = STAGE.left + step * i;
    path += `C${round(x - step / 2)},${heights[i - 1]} ${round(x - step / 2)},${heights[i]} ${round(x)},${heights[i]}`;
  }
  return flat(`${path}V${foot}H${STAGE.left}Z`, color);
}

/** A dashed line like a seam: the game's world looks sewn. */
export const stitches = (path: string, color = '#ffffff', opacity = 0.7, width = 5) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-opacity="${opacity}" stroke-width="${width}" stroke-linecap="round" stroke-dasharray="16 13"/>`;

export interface Road {
  path: string;
  width: number;
}
export interface Square {
  x: number;
  y: number;
  rx: number;
  ry: number;
}
/** Roads and squares melt into each other where they meet; first all edges, then all sand. */
export function roads(ways: readonly Road[], squares: readonly Square[], { sand = '#f8e3b0', edge = '#d3aa62' } = {}) {
  const id = newId();
  const melt = `<filter id="${id}" x="-5%" y="-5%" width="110%" height="110%"><feGaussianBlur stdDeviation="11"/><feComponentTransfer><feFuncA type="linear" slope="16" intercept="-7.500"/></feComponentTransfer></filter>`;
  const layer = (color: string, grow: number) =>
    `<g filter="url(#${id})">${ways.map(({ path, width }) => `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width + grow}" stroke-linecap="round"/>`).join('')}${squares.map(({ x, y, rx, ry }) => flat(oval(x, y, rx + grow / 2, ry + grow / 2), color)).join('')}</g>`;
  return melt + place(0, 3, layer(edge, 10)) + layer(sand, 0);
}

/** Gives all outlines another colour, because distant things have paler lines. */
export const faint = (drawing: string, ink: string) => drawing.replaceAll(INK, ink);

/** Paw prints in rows: wallpaper, and what lies beside the game on wide windows. */
export function pawPrints(
  left: number,
  top: number,
  right: number,
  bottom: number,
  color: string,
  opacity: number,
  step = 96,
) {
  const paw =
    flat(oval(0, 4, 9, 7.5), color, opacity) +
    each(
      [
        [-10, -4],
        [-4, -11],
        [4, -11],
        [10, -4],
      ],
      (x, y) => flat(oval(x, y, 3.4, 4.2), color, opacity),
    );
  let all = '';
  for (let row = 0; top + row * step < bottom + step; row++) {
    for (let x = left + (row % 2) * (step / 2); x < right + step; x += step) all += place(x, top + row * step, paw);
  }
  return all;
}

/** Places spread evenly over a field without a pattern that the eye could find: stars, drops, crumbs. */
export const strewn = (
  count: number,
  x: number,
  y: number,
  width: number,
  height: number,
): readonly [x: number, y: number, n: number][] =>
  Array.from({ length: count }, (_, n) => [
    x + (((n + 0.5) * 0.7548777) % 1) * width,
    y + (((n + 0.5) * 0.569841) % 1) * height,
    n,
  ]);
