// The files that animations are kept in. The art build writes them, the players in this folder read them.
import type { EaseName } from '../core/ease.ts';

/** A moment and the value reached there. The ease leads from this key to the next; none is linear, 'step' holds. */
export type Key = readonly [at: number, value: number, ease?: EaseName | 'step'];

export type Property = 'x' | 'y' | 'rotation' | 'scaleX' | 'scaleY' | 'alpha';

/** How one property of one part moves. Times are ms in a skeleton and frame indexes in a clip. */
export interface Track {
  part: number;
  property: Property;
  keys: readonly Key[];
}

/** A picture of the atlas, or a bare joint. Parts are drawn in their order; `parent` is an index into the same list. */
export interface Part {
  name: string;
  picture?: string;
  parent?: number;
  /** The joint, in px of the picture's untrimmed source. */
  pivotX?: number;
  pivotY?: number;
  x?: number;
  y?: number;
  /** Degrees. */
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  alpha?: number;
}

/** "x.sk"; its pictures are in the atlas beside it, "x.atlas". */
export interface SkeletonFile {
  parts: readonly Part[];
  clips: readonly { name: string; duration: number; tracks: readonly Track[] }[];
}

/** "x.swf"; its atlas is named by whoever loads it. */
export interface MovieFile {
  frameRate?: number;
  frameCount: number;
  labels?: Readonly<Record<string, number>>;
  parts: readonly Part[];
  tracks: readonly Track[];
}
