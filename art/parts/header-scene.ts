// The framed scene at the top of a hub's page, and what stands in it.
import { block, each, flat, place, polygon, solid, star, stroke } from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import { type Cat, drawCat } from './cat.ts';

export const cat = (x: number, y: number, scale: number, looks: Cat) =>
  place(
    x,
    y,
    drawCat(() => looks, { outer: 3 }),
    { scale },
  );

const rays = (x: number, y: number) =>
  Array.from({ length: 12 }, (_, i) =>
    place(x, y, flat(polygon([0, 0], [900, -110], [900, 110]), '#ffffff', 0.13), { turn: i * 30 }),
  ).join('');

/**
 * A framed scene with rays from (x, y). The figures lie outside the frame's clip: the renderer breaks on them inside.
 */
export const scene = (
  color: string,
  [x, y]: readonly [number, number],
  ground: string,
  figures: string,
  height = 300,
) =>
  picture(
    700,
    height,
    solid(block(5, 5, 690, height - 10, 26), color, {
      line: 6,
      shade: null,
      shine: null,
      inside: rays(x, y) + ground,
    }) + figures,
  );

export const floor = (y: number, color: string) => flat(block(0, y, 700, 100, 0), color) + stroke(`M0,${y}H700`, 4);
export const sparkles = (...places: [number, number][]) =>
  each(places, (x, y) => flat(star(x, y, 14, 4, 4), '#ffffff'));
export const strew = (icon: () => string, ...places: [x: number, y: number, turn: number][]) =>
  each(places, (x, y, turn) => place(x, y, icon(), { turn }));
