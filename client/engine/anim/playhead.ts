import { clock } from '../core/clock.ts';

/** Advances a frame position in real time, so that dropped frames do not make an animation longer. */
export class Playhead {
  /** The duration of one frame, in ms. */
  interval = 50;
  position = 0;
  isPlaying = false;

  /** The position at which a forward run ends, in frames. */
  length = 0;
  private loop = false;
  private direction: 1 | -1 = 1;
  private last = 0;
  private readonly show: (position: number) => void;
  private readonly end: () => void;

  constructor(show: (position: number) => void, end: () => void) {
    this.show = show;
    this.end = end;
  }

  /** Plays forwards to `length`, or with direction -1 backwards to 0. */
  play(from: number, length: number, loop: boolean, direction: 1 | -1 = 1): void {
    Object.assign(this, {
      position: Math.min(from, length),
      length,
      loop,
      direction,
      isPlaying: true,
      last: clock.now,
    });
    clock.eachMove(this, this.advance);
    this.show(this.position);
  }

  get isLooping(): boolean {
    return this.isPlaying && this.loop;
  }

  stop(): void {
    this.isPlaying = false;
    clock.cancel(this, this.advance);
  }

  private advance(): void {
    const { length } = this;
    const next = this.position + ((clock.now - this.last) / this.interval) * this.direction;
    this.last = clock.now;
    // Test only the end that it moves towards: on its first frame it may still be at the other one.
    if (this.direction > 0 ? next < length : next > 0) {
      this.position = next;
      this.show(next);
    } else if (this.loop) {
      this.position = length && ((next % length) + length) % length;
      this.show(this.position);
    } else {
      this.position = this.direction > 0 ? length : 0;
      this.stop();
      this.show(this.position);
      this.end();
    }
  }
}
