import { clock } from '../core/clock.ts';
import { type Callback, call } from '../core/handler.ts';
import { log } from '../core/log.ts';
import { loader } from '../load/loader.ts';
import type { Atlas } from '../load/pictures.ts';
import type { SkeletonFile } from './formats.ts';
import { Puppet, PuppetNode } from './puppet.ts';

interface Play {
  clip: string | number;
  loop: boolean;
  force: boolean;
  start: number;
  end: number | undefined;
}

/**
 * A skeletal animation with named clips and its feet at the origin. If its file is missing, it shows and emits nothing.
 */
export class Skeleton extends PuppetNode {
  playbackRate = 1;

  private url = '';
  private file: SkeletonFile | null = null;
  /** The latest play request, kept until the file has loaded. */
  private pendingPlay: Play | null = null;
  private current: SkeletonFile['clips'][number] | null = null;
  private loop = false;
  private time = 0;
  private start = 0;
  private end = 0;
  private last = 0;
  private isPlaying = false;

  get isLoaded(): boolean {
    return !!this.file;
  }

  /** The name of the current or last played clip. */
  get clipName(): string {
    return this.current?.name ?? '';
  }

  /** Loads a skeleton without playing it. A `play` that was called meanwhile runs after `done`. */
  load(url: string, done?: Callback<[Skeleton]>): void {
    this.url = url;
    // The previous skeleton stays visible, frozen, until the new one has loaded.
    this.file = null;
    this.halt();
    void loadFiles(url).then(brought => {
      if (!brought || this.destroyed || this.url !== url) return;
      try {
        this.build(...brought);
      } catch (error) {
        log.error(`${url} is broken`, error);
        return;
      }
      call(done, this);
      const { pendingPlay: wanted } = this;
      this.pendingPlay = null;
      if (wanted) this.play(wanted.clip, wanted.loop, wanted.force, wanted.start, wanted.end);
    });
  }

  /** Plays a clip from `start` to `end` ms and emits 'stopped' at its end. `force` restarts a clip that is playing. */
  play(clip: string | number, loop = false, force = true, start = 0, end?: number): void {
    if (!this.file) {
      this.pendingPlay = { clip, loop, force, start, end };
      return;
    }
    const found = this.file.clips.find((each, i) => (typeof clip === 'number' ? i === clip : each.name === clip));
    if (!found) {
      log.error(`${this.url} has no clip "${clip}"`);
      return;
    }
    if (!force && found === this.current && this.isPlaying) return;
    this.current = found;
    this.loop = loop;
    this.start = start;
    this.end = Math.min(end ?? found.duration, found.duration);
    this.time = start;
    this.last = clock.now;
    this.isPlaying = true;
    clock.eachMove(this, this.advance);
    this.puppet!.pose(found.tracks, start);
  }

  stop(): void {
    this.pendingPlay = null;
    this.halt();
  }

  protected override onDestroy(): void {
    this.url = '';
  }

  private build(file: SkeletonFile, atlas: Atlas): void {
    const tracks = file.clips.flatMap(clip => clip.tracks);
    const puppet = new Puppet(file.parts, tracks, atlas, this.url);
    this.setPuppet(puppet);
    this.file = file;
    puppet.pose([], 0);
  }

  private advance(): void {
    this.time += (clock.now - this.last) * this.playbackRate;
    this.last = clock.now;
    const length = this.end - this.start;
    const isOver = this.time >= this.end;
    if (isOver) this.time = this.loop && length > 0 ? this.start + ((this.time - this.start) % length) : this.end;
    const hasEnded = isOver && !this.loop;
    const { isVisibleOnStage } = this;
    if (isVisibleOnStage || hasEnded) this.puppet!.pose(this.current!.tracks, this.time);
    if (hasEnded) {
      this.halt();
      this.emit('stopped');
    } else if (this.loop && !isVisibleOnStage) {
      clock.cancel(this, this.advance);
      this.once('shown', this, this.resume);
    }
  }

  /** A hidden loop leaves the clock, and catches up here. Any other clip runs on unposed, to emit 'stopped' in time. */
  private resume(): void {
    if (!this.isPlaying || !this.loop) return;
    clock.eachMove(this, this.advance);
    this.advance();
  }

  private halt(): void {
    this.isPlaying = false;
    clock.cancel(this, this.advance);
  }
}

async function loadFiles(url: string): Promise<[SkeletonFile, Atlas] | undefined> {
  const [file, atlas] = await Promise.all([
    loader.file<SkeletonFile>(url, 'json', true),
    loader.file<Atlas>(url.replace(/\.sk$/, '.atlas'), 'atlas', true),
  ]);
  return file && atlas && [file, atlas];
}
