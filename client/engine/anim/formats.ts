// The file formats of animations. The art build writes them, and the classes in this folder play them.
import type { EaseName } from '../core/ease.ts';

/** A keyframe: a time, its value, and the ease towards the next key (linear by default; 'step' holds the value). */
export type Key = readonly [at: number, value: number, ease?: EaseName | 'step'];

export type Property = 'x' | 'y' | 'rotation' | 'scaleX' | 'scaleY' | 'alpha';

/** The keyframes of one property of one part. Times are ms in a skeleton and frame indexes in a movie clip. */
export interface Track {
  part: number;
  property: Property;
  keys: readonly Key[];
}

/**
 * A picture from the atlas, or an invisible joint. Parts are drawn in list order; `parent` is an index in that list.
 */
export interface Part {
  name: string;
  picture?: string;
  parent?: number;
  /** The point that the part rotates around, in px of the untrimmed picture. */
  pivotX?: number;
  pivotY?: number;
  x?: number;
  y?: number;
  /** The rotation in degrees. */
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  alpha?: number;
}

/** The content of a skeleton file "x.sk". Its pictures are in "x.atlas" beside it. */
export interface SkeletonFile {
  parts: readonly Part[];
  clips: readonly { name: string; duration: number; tracks: readonly Track[] }[];
}

/** The content of a movie clip file "x.swf". The code that loads it names its atlas. */
export interface MovieFile {
  frameRate?: number;
  frameCount: number;
  labels?: Readonly<Record<string, number>>;
  parts: readonly Part[];
  tracks: readonly Track[];
}
