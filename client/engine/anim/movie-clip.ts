import { clock } from '../core/clock.ts';
import { type Callback, call } from '../core/handler.ts';
import { log } from '../core/log.ts';
import { Node } from '../display/node.ts';
import { loader } from '../load/loader.ts';
import type { Atlas } from '../load/pictures.ts';
import type { MovieFile } from './formats.ts';
import { Puppet } from './puppet.ts';

/** Frames a second where the file doesn't say. */
const PACE = 30;

/** A film with labels, whose stretches can be looped or played to their ends. */
export class MovieClip extends Node {
  loop = true;

  private url = '';
  private film: MovieFile | null = null;
  private puppet: Puppet | null = null;
  private readonly labels = new Map<number, string>();
  private frame = 0;
  private last = 0;
  private isPlaying = false;
  /** Where to stop, and what then. */
  private end = -1;
  private done: Callback | null | undefined;
  private range: { start: number; end: number | undefined } | null = null;
  private isMissing = false;

  get isLoaded(): boolean {
    return !!this.film;
  }

  get index(): number {
    return this.frame;
  }

  get count(): number {
    return this.film?.frameCount ?? 0;
  }

  /** Ms a frame. */
  get interval(): number {
    return 1000 / (this.film?.frameRate ?? PACE);
  }

  /** What it showed before stays until both files are there; then it plays from the start and tells 'loaded'. */
  load(url: string, atlas = url.replace(/\.swf$/, '.json')): void {
    this.url = url;
    this.film = null;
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

  /** Tells 'label' with the text whenever the frame shows; it may be given before the film is there. */
  addLabel(text: string, frame: number): void {
    this.labels.set(frame, text);
  }

  play(from = 0, loop = this.loop): void {
    this.loop = loop;
    this.frame = from;
    this.isPlaying = true;
    this.last = clock.now;
    if (this.isMissing) clock.after(0, this, this.finishMissing);
    else if (this.film) this.run();
  }

  stop(): void {
    this.isPlaying = false;
    clock.cancel(this, this.advance);
  }

  /** Once past `end` (the last frame unless given) it goes on from `start`, over and over. `jump` goes there at once. */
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
    this.puppet?.destroy({ children: true });
    this.puppet = puppet;
    this.film = film;
    for (const [text, frame] of Object.entries(film.labels ?? {})) this.labels.set(frame, text);
    this.draw(puppet);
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
    // Unseen films cost nothing, but the picture they stop on must be right.
    if (!this.isPlaying || (this.visible && this.onStage)) this.show();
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
    this.puppet!.pose(this.film!.tracks, this.frame);
  }

  /** Without its files the film shows nothing, but whoever waits for an end gets it. */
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
