import { clock } from '../core/clock.ts';
import { type Callback, call } from '../core/handler.ts';
import { log } from '../core/log.ts';
import { loader } from '../load/loader.ts';
import type { Atlas } from '../load/pictures.ts';
import type { MovieFile } from './formats.ts';
import { Puppet, PuppetNode } from './puppet.ts';

/** The frame rate of a file that gives none. */
const DEFAULT_FPS = 30;

/** A frame-based animation of jointed parts, with labels and frame ranges that can be looped or played once. */
export class MovieClip extends PuppetNode {
  loop = true;
  /** Also poses the parts between frames, so that a clip with a low frame rate moves smoothly. */
  isSmooth = false;

  private url = '';
  private movie: MovieFile | null = null;
  private readonly labels = new Map<number, string>();
  private frame = 0;
  private last = 0;
  private isPlaying = false;
  /** The frame at which `playTo` stops and calls `done`; -1 for none. */
  private end = -1;
  private done: Callback | null | undefined;
  private range: { start: number; end: number | undefined } | null = null;
  private isMissing = false;

  get isLoaded(): boolean {
    return !!this.movie;
  }

  get index(): number {
    return this.frame;
  }

  get count(): number {
    return this.movie?.frameCount ?? 0;
  }

  /** The duration of one frame, in ms. */
  get interval(): number {
    return 1000 / (this.movie?.frameRate ?? DEFAULT_FPS);
  }

  /** Loads a clip, plays it and emits 'loaded'. The previous clip stays visible until then. */
  load(url: string, atlas = url.replace(/\.swf$/, '.json')): void {
    this.url = url;
    this.movie = null;
    this.stop();
    this.isMissing = false;
    void Promise.all([loader.file<MovieFile>(url, 'json'), loader.file<Atlas>(atlas, 'atlas')]).then(
      ([film, pieces]) => {
        if (this.destroyed || this.url !== url) return;
        try {
          if (film && pieces) this.build(film, pieces);
          else this.giveUp();
        } catch (error) {
          log.error(`${url} is broken`, error);
          this.giveUp();
        }
      },
    );
  }

  /** Makes the clip emit 'label' with this text whenever it reaches the frame. May be called before loading. */
  addLabel(text: string, frame: number): void {
    this.labels.set(frame, text);
  }

  play(from = 0, loop = this.loop): void {
    this.loop = loop;
    this.frame = from;
    this.isPlaying = true;
    this.last = clock.now;
    if (this.isMissing) clock.after(0, this, this.finishMissing);
    else if (this.movie) this.run();
  }

  stop(): void {
    this.isPlaying = false;
    clock.cancel(this, this.advance);
  }

  /** Loops the frames from `start` to `end` (by default the last). `jump` goes to `start` immediately. */
  setupLoop(start = 0, end?: number, jump = false): void {
    this.range = { start: Math.max(0, start), end };
    if (jump) this.play(this.range.start);
  }

  cancelLoop(): void {
    this.range = null;
  }

  playTo(start: number, end: number, done?: Callback | null): void {
    this.range = null;
    this.end = end;
    this.done = done;
    this.play(start);
  }

  private build(film: MovieFile, atlas: Atlas): void {
    const puppet = new Puppet(film.parts, film.tracks, atlas, this.url);
    this.movie = film;
    for (const [text, frame] of Object.entries(film.labels ?? {})) this.labels.set(frame, text);
    this.setPuppet(puppet);
    const from = this.isPlaying ? this.frame : 0;
    this.play(from);
    this.emit('loaded');
  }

  private run(): void {
    clock.eachMove(this, this.advance);
    this.show();
  }

  private advance(): void {
    for (; this.isPlaying && clock.now - this.last >= this.interval; this.last += this.interval) this.step();
    // A listener of the last step may have destroyed the clip.
    if (this.destroyed) return;
    // Skip posing an invisible clip, except when it stops, so that its last frame is right.
    if (!this.isPlaying || this.isVisibleOnStage) this.show();
  }

  private step(): void {
    const last = this.count - 1;
    this.frame++;
    if (this.frame > last) {
      this.frame = this.loop ? 0 : last;
      if (!this.loop) {
        this.stop();
        this.emit('complete');
        return;
      }
    }
    const label = this.labels.get(this.frame);
    if (label !== undefined) this.emit('label', label);
    if (this.frame === this.end) this.finish();
    const { range } = this;
    if (range && this.isPlaying && this.frame >= Math.min(range.end ?? last, last)) this.frame = range.start;
  }

  private finish(): void {
    const { done } = this;
    this.stop();
    this.end = -1;
    this.done = null;
    call(done);
  }

  private show(): void {
    const between = this.isSmooth && this.isPlaying ? (clock.now - this.last) / this.interval : 0;
    this.puppet!.pose(this.movie!.tracks, this.frame + between);
  }

  /** Handles missing files: the clip shows nothing, but its end callbacks still run. */
  private giveUp(): void {
    this.isMissing = true;
    if (this.isPlaying) clock.after(0, this, this.finishMissing);
  }

  private finishMissing(): void {
    const isWaited = this.end >= 0 || !this.loop;
    this.finish();
    if (isWaited) this.emit('complete');
  }
}
