import { type EaseName, eases } from '../core/ease.ts';
import { Emitter } from '../core/emitter.ts';
import type { Mortal } from '../core/handler.ts';
import { valueAt } from './keyframes.ts';
import { Playhead } from './playhead.ts';

/** Values by frame; a number may carry the ease that leads on from it. */
export interface TimelineTrack {
  readonly target: Record<string, unknown>;
  readonly property: string;
  readonly keys: Readonly<Record<number, unknown>>;
}

interface Course {
  readonly target: Record<string, unknown>;
  readonly property: string;
  readonly keys: readonly (readonly [at: number, value: unknown, ease?: EaseName])[];
}

const isEased = (key: unknown): key is [unknown, EaseName] => Array.isArray(key) && (key[1] as string) in eases;

/** A layout's own animation. Still, it serves as a switch: setting `index` applies that frame. */
export class Timeline extends Emitter {
  /** Of frames, the first being 0. */
  readonly count: number;
  private readonly courses: readonly Course[];
  private readonly head: Playhead;

  constructor(owner: Mortal, tracks: readonly TimelineTrack[], fps: number) {
    super();
    this.courses = tracks.map(({ target, property, keys }) => ({
      target,
      property,
      keys: Object.entries(keys).map(([at, key]) => (isEased(key) ? [Number(at), ...key] : [Number(at), key])),
    }));
    this.count = 1 + Math.max(0, ...this.courses.map(course => course.keys.at(-1)?.[0] ?? 0));
    this.head = new Playhead(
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

  /** Ms a frame. */
  get interval(): number {
    return this.head.interval;
  }

  /** Played once it keeps its last frame and tells 'complete'. */
  play(from = 0, loop = false): void {
    this.head.play(from, this.count - 1, loop);
  }

  /** From where it stands to the first frame. */
  playBack(): void {
    this.head.play(this.head.position, this.count - 1, false, -1);
  }

  stop(): void {
    this.head.stop();
  }

  private apply(position: number): void {
    for (const { target, property, keys } of this.courses) target[property] = valueAt(keys, position);
  }
}
