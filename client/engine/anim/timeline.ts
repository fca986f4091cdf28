import { type EaseName, eases } from '../core/ease.ts';
import { Emitter } from '../core/emitter.ts';
import type { Node } from '../display/node.ts';
import { valueAt } from './keyframes.ts';
import { Playhead } from './playhead.ts';

/** The values of one property by frame. A value may be paired with the ease towards the next key. */
export interface TimelineTrack {
  readonly target: Record<string, unknown>;
  readonly property: string;
  readonly keys: Readonly<Record<number, unknown>>;
}

interface CompiledTrack {
  readonly target: Record<string, unknown>;
  readonly property: string;
  readonly keys: readonly (readonly [at: number, value: unknown, ease?: EaseName])[];
}

const isEased = (key: unknown): key is [unknown, EaseName] => Array.isArray(key) && (key[1] as string) in eases;

/** A keyframe animation declared in a layout. It can also switch between states: setting `index` applies that frame. */
export class Timeline extends Emitter {
  /** The number of frames. The first has index 0. */
  readonly count: number;
  private readonly compiledTracks: readonly CompiledTrack[];
  private readonly head: Playhead;

  constructor(owner: Node, tracks: readonly TimelineTrack[], fps: number) {
    super();
    this.compiledTracks = tracks.map(({ target, property, keys }) => ({
      target,
      property,
      keys: Object.entries(keys).map(([at, key]) => (isEased(key) ? [Number(at), ...key] : [Number(at), key])),
    }));
    this.count = 1 + Math.max(0, ...this.compiledTracks.map(course => course.keys.at(-1)?.[0] ?? 0));
    this.head = new Playhead(
      owner,
      position => (owner.destroyed ? this.head.stop() : this.apply(position)),
      () => this.emit('complete'),
    );
    this.head.interval = 1000 / fps;
  }

  get index(): number {
    return Math.round(this.head.position);
  }
  set index(frame: number) {
    this.head.stop();
    this.head.position = Math.max(0, Math.min(frame, this.count - 1));
    this.apply(this.head.position);
  }

  get isPlaying(): boolean {
    return this.head.isPlaying;
  }

  /** The duration of one frame, in ms. */
  get interval(): number {
    return this.head.interval;
  }

  /** Plays from a frame. Unless it loops, it stays on the last frame and emits 'complete'. */
  play(from = 0, loop = false): void {
    this.head.play(from, this.count - 1, loop);
  }

  /** Plays backwards from the current frame to the first. */
  playBack(): void {
    this.head.play(this.head.position, this.count - 1, false, -1);
  }

  stop(): void {
    this.head.stop();
  }

  private apply(position: number): void {
    for (const { target, property, keys } of this.compiledTracks) target[property] = valueAt(keys, position);
  }
}
