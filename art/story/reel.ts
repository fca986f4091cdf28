// The notation for the shots of the opening film, and how they become a movie clip.
//
// A shot is a tree of actors: paper cutouts, and groups that move them together. Any property of an actor is a number
// or a list of keys, timed in seconds from the start of the shot. The origin is the middle of the screen.
import type { Key, MovieFile, Part, Property, Track } from '../../client/engine/anim/formats.ts';
import { place, round } from '../kit/draw.ts';
import { centred, type Picture } from '../kit/picture.ts';

/** A drawing around its pivot. `detail` is the largest scale at which it stays sharp; equal names share one picture. */
export interface Cutout {
  name: string;
  drawing: string;
  detail: number;
}
export const cutout = (name: string, drawing: string, detail = 1): Cutout => ({ name, drawing, detail });

export type Value = number | readonly Key[];
export type Motion = Partial<Record<Property | 'scale', Value>>;
export interface Actor {
  motion: Motion;
  cutout?: Cutout;
  children: readonly Actor[];
}
export const show = (cutout: Cutout, motion: Motion = {}): Actor => ({ motion, cutout, children: [] });
export const group = (motion: Motion, ...children: (Actor | readonly Actor[])[]): Actor => ({
  motion,
  children: children.flat(),
});

type Moment = readonly [at: number, value: number];

/** Moves through the moments, starting and stopping softly. */
export const glide = (...moments: Moment[]): Key[] => moments.map(([at, value]) => [at, value, 'sineInOut']);
/** Jumps to each value at its moment. */
export const snap = (...moments: Moment[]): Key[] => moments.map(([at, value]) => [at, value, 'step']);
/** Goes from `rest` to `peak` and back once in each period, and ends at rest. */
export function swing(from: number, to: number, period: number, rest: number, peak: number): Key[] {
  const halves = 2 * Math.max(1, Math.round((to - from) / period));
  return Array.from({ length: halves + 1 }, (_, i) => [
    from + ((to - from) * i) / halves,
    i % 2 ? peak : rest,
    'sineInOut',
  ]);
}
/** A scale that springs up from nothing, and shrinks away again at `until`. */
export const pop = (at: number, size = 1, until?: number): Key[] => [
  [at, 0, 'backOut'],
  [at + 0.35, size],
  ...(until === undefined ? [] : glide([until, size], [until + 0.15, 0])),
];
/** A height that jumps and lands at each of the moments. */
export const hops = (ground: number, height: number, ...moments: number[]): Key[] =>
  moments.flatMap((at): Key[] => [
    [at, ground, 'sineOut'],
    [at + 0.18, ground - height, 'sineIn'],
    [at + 0.36, ground],
  ]);
/** Changes at an even pace. */
export const drift = (from: number, to: number, start: number, end: number): Key[] => [
  [from, start],
  [to, end],
];

/** Shows actors for a while. They are hidden by a scale of 0, since a transparent picture still costs fill rate. */
export const during = (from: number, to: number, ...actors: (Actor | readonly Actor[])[]) =>
  group({ scale: snap([from - 1, 0], [from, 1], [to, 0]) }, ...actors);

/** A cutout's frame in design px. The atlas keeps only the part that is drawn on. */
const FRAME_PX = 1800;
const PROPERTIES = ['x', 'y', 'rotation', 'scaleX', 'scaleY', 'alpha'] as const;

/** Flattens the shots, each with its start in seconds, into a movie file and the pictures of its atlas. */
export function record(shots: readonly (readonly [start: number, shot: Actor])[], frameRate: number, seconds: number) {
  const parts: Part[] = [{ name: 'middle', x: 360, y: 640 }];
  const tracks: Track[] = [];
  const pictures: Record<string, Picture> = {};

  function add({ motion, cutout, children }: Actor, parent: number, start: number): void {
    const index = parts.length;
    const part: Part = { name: '', parent };
    parts.push(part);
    if (cutout) {
      const size = Math.ceil((FRAME_PX * cutout.detail) / 4) * 4;
      pictures[cutout.name] ??= centred(size, size, place(0, 0, cutout.drawing, { scale: cutout.detail }));
      Object.assign(part, { picture: `${cutout.name}.png`, pivotX: size / 2, pivotY: size / 2 });
    }
    for (const property of PROPERTIES) {
      const isScale = property.startsWith('scale');
      const value = motion[property] ?? (isScale ? (motion.scale ?? (cutout && 1)) : undefined);
      const stored = (amount: number) => Number((amount / (isScale && cutout ? cutout.detail : 1)).toFixed(3));
      if (typeof value === 'number') part[property] = stored(value);
      else if (value) {
        const keys = value.map(
          ([at, amount, ...ease]): Key => [round((start + at) * frameRate), stored(amount), ...ease],
        );
        tracks.push({ part: index, property, keys });
      }
    }
    for (const child of children) add(child, index, start);
  }

  for (const [start, shot] of shots) add(shot, 0, start);
  const file: MovieFile = { frameRate, frameCount: frameRate * seconds, parts, tracks };
  return { file, pictures };
}
