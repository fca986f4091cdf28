// Figures that move: drawings hung on joints, written as "x.sk" with its atlas beside it.
import type { Key, Part, Property, SkeletonFile, Track } from '../../client/engine/anim/formats.ts';
import { atlasAt } from './atlas.ts';
import type { Picture } from './picture.ts';
import { hash, type Product } from './product.ts';

/** A joint stands at a place of the whole figure. The first one is the root. */
export interface Hinge {
  name: string;
  parent?: string;
  x: number;
  y: number;
  scaleX?: number;
  scaleY?: number;
}
/** Hung on a joint, from back to front; drawn in the space of the whole figure. */
export interface Hung {
  name: string;
  joint: string;
  drawing: string;
  alpha?: number;
}
/** The way of one property: moments in ms with what is added to the figure at rest; scales are multiplied. */
export type Move = readonly [target: string, property: Property, keys: readonly Key[]];
export interface Clip {
  name: string;
  duration: number;
  moves: readonly Move[];
}
export interface Puppet {
  joints: readonly Hinge[];
  parts: readonly Hung[];
  clips: readonly Clip[];
  /** Room that the drawings need, and where the figure's origin lies in it. */
  canvas: { width: number; height: number; x: number; y: number };
}

/** Page px per px of a figure: enough for the largest stage it is shown on. */
const SCALE = 2;

export function puppet(path: string, { joints, parts, clips, canvas }: Puppet): Product {
  const joint = (name: string) => joints.findIndex(each => each.name === name);
  const bones = joints.map(({ name, parent, x, y, scaleX, scaleY }): Part => {
    const above = parent === undefined ? undefined : joints[joint(parent)]!;
    return {
      name,
      x: x - (above?.x ?? 0),
      y: y - (above?.y ?? 0),
      ...(above && { parent: joint(parent!) }),
      ...(scaleX !== undefined && { scaleX }),
      ...(scaleY !== undefined && { scaleY }),
    };
  });
  const skins = parts.map(({ name, joint: at, alpha }): Part => {
    const { x, y } = joints[joint(at)]!;
    const place = { parent: joint(at), pivotX: canvas.x + x, pivotY: canvas.y + y };
    return { name, picture: `${name}.png`, ...place, ...(alpha !== undefined && { alpha }) };
  });
  const all = [...bones, ...skins];
  const track = ([target, property, keys]: Move): Track[] => {
    const part = all.findIndex(each => each.name === target);
    if (part < 0) return [];
    const rest = all[part]![property] ?? (property.startsWith('scale') || property === 'alpha' ? 1 : 0);
    const value = (change: number) =>
      property === 'alpha' ? change : property.startsWith('scale') ? rest * change : rest + change;
    const rounded = (number: number) => Math.round(number * 1000) / 1000;
    return [{ part, property, keys: keys.map(([at, change, ...ease]) => [at, rounded(value(change)), ...ease]) }];
  };
  const file: SkeletonFile = {
    parts: all,
    clips: clips.map(({ name, duration, moves }) => ({ name, duration, tracks: moves.flatMap(track) })),
  };
  const text = JSON.stringify(file);
  const pictures = Object.fromEntries(
    parts.map(({ name, drawing }): [string, Picture] => [
      name,
      { drawing, width: canvas.width, height: canvas.height, originX: canvas.x, originY: canvas.y },
    ]),
  );
  const sheet = atlasAt(path, path, pictures, { scale: SCALE, onePage: true });
  return {
    ...sheet,
    paths: [`${path}.sk`, ...sheet.paths],
    key: hash(text, sheet.key),
    render: async () => [new TextEncoder().encode(text), ...(await sheet.render())],
  };
}
