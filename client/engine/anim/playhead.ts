import { clock } from '../core/clock.ts';
import { log } from '../core/log.ts';
import type { Node } from '../display/node.ts';

/**
 * Advances a frame position in real time, so that dropped frames do not make an animation longer. A loop costs nothing
 * while its owner is hidden: it sleeps, and catches up when the owner is shown again.
 */
export class Playhead {
  /** The playheads that play and do not sleep. They share one callback of the clock, because a fight has dozens. */
  private static readonly awake = new Set<Playhead>();

  /** The duration of one frame, in ms. */
  interval = 50;
  position = 0;
  isPlaying = false;

  /** The position at which a forward run ends, in frames. */
  length = 0;
  private loop = false;
  private direction: 1 | -1 = 1;
  private last = 0;
  private readonly owner: Node;
  private readonly show: (position: number) => void;
  private readonly end: () => void;

  constructor(owner: Node, show: (position: number) => void, end: () => void) {
    this.owner = owner;
    this.show = show;
    this.end = end;
  }

  /** Plays forwards to `length`, or with direction -1 backwards to 0. */
  play(from: number, length: number, loop: boolean, direction: 1 | -1 = 1): void {
    this.position = Math.min(from, length);
    this.length = length;
    this.loop = loop;
    this.direction = direction;
    this.isPlaying = true;
    this.last = clock.now;
    this.wake();
    this.show(this.position);
  }

  stop(): void {
    this.isPlaying = false;
    Playhead.awake.delete(this);
  }

  private static advanceAll(): void {
    const { awake } = Playhead;
    for (const head of awake) {
      try {
        head.advance();
      } catch (error) {
        log.error(error);
      }
    }
    if (!awake.size) clock.cancel(awake, Playhead.advanceAll);
  }

  private wake(): void {
    Playhead.awake.add(this);
    clock.eachMove(Playhead.awake, Playhead.advanceAll);
  }

  private sleep(): void {
    Playhead.awake.delete(this);
    this.owner.once('shown', this, this.resume);
  }

  private resume(): void {
    if (!this.isPlaying || !this.loop) return;
    this.wake();
    this.advance();
  }

  private advance(): void {
    if (this.loop && !this.owner.isVisibleOnStage) {
      this.sleep();
      return;
    }
    const elapsedMs = clock.now - this.last;
    // Also keeps a run that an end handler has just restarted from ending again in the same frame.
    if (!elapsedMs) return;
    const { length } = this;
    const next = this.position + (elapsedMs / this.interval) * this.direction;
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
