// Animated figures: drawings that hang on the joints of a skeleton, written as "x.sk" with its atlas beside it, or as a
// movie clip "x.swf".
import type { Key, MovieFile, Part, Property, SkeletonFile, Track } from '../../client/engine/anim/formats.ts';
import { type AtlasOptions, atlasAt } from './atlas.ts';
import type { Picture } from './picture.ts';
import { hash, type Product } from './product.ts';

/** A joint, at its place in the whole figure. The first one is the root. */
export interface PuppetJoint {
  name: string;
  parent?: string;
  x: number;
  y: number;
  scaleX?: number;
  scaleY?: number;
}
/** A drawing that moves with a joint. It is drawn in the coordinates of the whole figure. */
export interface PuppetPart {
  name: string;
  joint: string;
  drawing: string;
  alpha?: number;
}
/**
 * The animation of one property of a joint or part. The keys have times in ms, and values that are added to the figure at
 * rest; a scale is multiplied, and an alpha replaces the old one.
 */
export type Move = readonly [target: string, property: Property, keys: readonly Key[]];
/** Written as `move('head', 'rotation', [0, -3, 'sineInOut'], [800, 3])`: each key is a time, a value and an easing. */
export const move = (target: string, property: Property, ...keys: Key[]): Move => [target, property, keys];

export interface Clip {
  name: string;
  duration: number;
  moves: readonly Move[];
}
export interface Puppet {
  joints: readonly PuppetJoint[];
  /** From back to front. */
  parts: readonly PuppetPart[];
  clips: readonly Clip[];
  /** Room that the drawings need, and where the figure's origin lies in it. */
  canvas: { width: number; height: number; x: number; y: number };
  /** Page px per px of the drawings: enough for the largest that the figure is shown. */
  scale?: number;
}

const SCALE = 2;

/** Joints first, then what hangs on them, as the players read it. */
function assemble({ joints, parts, canvas }: Puppet): Part[] {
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
  return [...bones, ...skins];
}

const restOf = (part: Part, property: Property) =>
  part[property] ?? (property.startsWith('scale') || property === 'alpha' ? 1 : 0);

/** Makes the values of moves absolute. A move whose target this figure lacks is left out. */
function tracksOf(all: readonly Part[], moves: readonly Move[]): Track[] {
  return moves.flatMap(([target, property, keys]) => {
    const part = all.findIndex(each => each.name === target);
    if (part < 0) return [];
    const rest = restOf(all[part]!, property);
    const value = (change: number) => {
      if (property === 'alpha') return change;
      return Math.round((property.startsWith('scale') ? rest * change : rest + change) * 1000) / 1000;
    };
    return { part, property, keys: keys.map(([at, change, ...ease]): Key => [at, value(change), ...ease]) };
  });
}

const pictures = ({ parts, canvas }: Puppet) =>
  Object.fromEntries(
    parts.map(({ name, drawing }): [string, Picture] => [
      name,
      { drawing, width: canvas.width, height: canvas.height, originX: canvas.x, originY: canvas.y },
    ]),
  );

/** Adds a JSON file to the product of an atlas, so that both are always built together. */
export function withFile(path: string, content: object, sheet: Product): Product {
  const text = JSON.stringify(content);
  return {
    ...sheet,
    paths: [path, ...sheet.paths],
    key: hash(text, sheet.key),
    render: async () => [new TextEncoder().encode(text), ...(await sheet.render())],
  };
}

/** A figure lies on one page, since its parts are drawn together. */
const PAGE = { onePage: true, mipmaps: true, onDemand: true } satisfies AtlasOptions;

/** "<path>.sk" with "<path>.atlas" beside it. */
export function skeleton(path: string, figure: Puppet): Product {
  const parts = assemble(figure);
  const clips = figure.clips.map(({ name, duration, moves }) => ({ name, duration, tracks: tracksOf(parts, moves) }));
  const file: SkeletonFile = { parts, clips };
  return withFile(
    `${path}.sk`,
    file,
    atlasAt(`${path}.atlas`, path, pictures(figure), { ...PAGE, scale: figure.scale ?? SCALE }),
  );
}

const FRAME_MS = 1000 / 30;
/** Joins all clips of a figure to one movie clip. `frames` has the length of each. */
export function movie(path: string, atlasPath: string, figure: Puppet, frames: readonly number[]): Product {
  const parts = assemble(figure);
  const starts = frames.map((_, i) => frames.slice(0, i).reduce((sum, count) => sum + count, 0));
  const clips = figure.clips.map(({ moves }) => tracksOf(parts, moves));
  const moved = new Map(clips.flat().map(({ part, property }) => [`${part} ${property}`, { part, property }]));
  const tracks = Array.from(moved.values(), ({ part, property }): Track => {
    const keys = clips.flatMap((clip, i): Key[] => {
      const own = clip.find(track => track.part === part && track.property === property)?.keys;
      // Each clip holds its end, and what it leaves alone is at rest: nothing glides from one clip into the next.
      const [first, ...rest] = own ?? [[0, restOf(parts[part]!, property)] as const];
      const shifted = [[0, ...first!.slice(1)] as unknown as Key, ...(first![0] ? [first!] : []), ...rest].map(
        ([at, value, ...ease]): Key => [starts[i]! + Math.round((at / FRAME_MS) * 10) / 10, value, ...ease],
      );
      const [at, value] = shifted.at(-1)!;
      return [...shifted.slice(0, -1), [at, value, 'step']];
    });
    return { part, property, keys };
  });
  const frameCount = frames.reduce((sum, count) => sum + count, 0);
  const file: MovieFile = { frameRate: 30, frameCount, parts, tracks };
  const folder = path.slice(0, path.lastIndexOf('/'));
  const sheet = atlasAt(atlasPath, folder, pictures(figure), {
    ...PAGE,
    scale: figure.scale ?? SCALE,
  });
  return withFile(path, file, sheet);
}
