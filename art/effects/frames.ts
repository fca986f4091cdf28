// The kit for frame animations. An animation is a function that draws the moment `time`, from 0 to 1; `frames` calls it
// for each frame.
import type { Pictures } from '../kit/atlas.ts';
import { flat, oval, place, round, solid, star } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';

/** An animation that plays once should end empty. The last frame of a loop is followed by its first. */
export function frames(
  count: number,
  width: number,
  height: number,
  draw: (time: number) => string,
  loop = false,
): Pictures {
  const numbered = Array.from({ length: count }, (_, i) => {
    const time = loop ? i / count : i / (count - 1);
    return [String(i + 1).padStart(3, '0'), centred(width, height, draw(time))] as const;
  });
  return Object.fromEntries(numbered);
}

export const faded = (drawing: string, opacity: number) =>
  opacity <= 0 ? '' : `<g opacity="${round(Math.min(1, opacity))}">${drawing}</g>`;
/** The progress of a part of an animation: 0 before `from`, 1 after `to`, and even in between. */
export const part = (time: number, from: number, to: number) => Math.min(1, Math.max(0, (time - from) / (to - from)));
export const easeOut = (time: number) => 1 - (1 - time) ** 3;
/** Rises from 0 to 1 and falls back to 0. */
export const swell = (time: number) => Math.sin(Math.PI * Math.min(1, Math.max(0, time)));

const STRIDES = [0.618034, 0.754878, 0.56984, 0.819173, 0.671043, 0.5497];
/**
 * A number from 0 to 1 for the n-th of many things. They spread evenly without a visible pattern, alike in each build.
 */
export const spread = (n: number, row = 0) => (0.13 + (n + 1) * STRIDES[row % STRIDES.length]!) % 1;

/** The colours of confetti and other merry little things. */
export const CONFETTI = ['#ff6f8f', '#ffb53a', '#ffe14d', '#8fe04a', '#6fc8ff', '#b98cff'];

export const spark = (x: number, y: number, radius: number, color = '#fff6a8') =>
  radius < 1.2
    ? ''
    : solid(star(x, y, radius, radius * 0.34, 4), color, {
        line: Math.min(2.8, radius * 0.3),
        shade: null,
        shine: null,
      });

/** Small things fly out from the middle, slow down and vanish. */
export function scatter(count: number, time: number, reach: number, draw: (i: number) => string, { fall = 0 } = {}) {
  if (time <= 0 || time >= 1) return '';
  return Array.from({ length: count }, (_, i) => {
    const angle = ((i + spread(i) * 0.6) / count) * 2 * Math.PI;
    const far = reach * (0.55 + 0.45 * spread(i, 1)) * easeOut(time);
    const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far + fall * time * time];
    return place(x, y, draw(i), { scale: 1.1 - time * 0.9, turn: time * 200 * (i % 2 ? 1 : -1) });
  }).join('');
}

/** A ring that grows and thins out. */
export const ripple = (time: number, from: number, to: number, color: string, width = 12, flatness = 1) => {
  const radius = from + (to - from) * easeOut(time);
  const thick = width * (1 - time);
  return thick < 0.6
    ? ''
    : `<path d="${oval(0, 0, radius, radius * flatness)}" fill="none" stroke="${color}" stroke-width="${round(thick)}"/>`;
};

/** A wheel of rays. */
export function wheel(rays: number, inner: number, outer: number, color: string, turn: number, opacity = 0.8) {
  const one = 360 / rays;
  const ray = flat(
    `M0,${-inner}L${round(outer * Math.sin((one * Math.PI) / 720))},${-outer}H${round(-outer * Math.sin((one * Math.PI) / 720))}Z`,
    color,
    opacity,
  );
  return Array.from({ length: rays }, (_, i) => place(0, 0, ray, { turn: turn + i * one })).join('');
}
