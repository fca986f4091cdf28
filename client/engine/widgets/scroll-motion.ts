// How scrolled content answers a finger: the drag, the pull past an end, the glide of a fling and the way back.
import { eases } from '../core/ease.ts';
import { clamp } from '../core/geometry.ts';

/** The value rests between 0 and `max`; while it is pulled it may leave them by the elastic distance. */
export interface ScrollTrack {
  readonly max: number;
  readonly elasticDistance: number;
}

/** A press that goes no further, in screen px, stays a tap. */
const TAP_REACH = 10;
/** Speeds are in px a frame, at this many ms a frame. */
const FRAME = 1000 / 60;
const SLOWEST_FLING = 2;
const FASTEST_FLING = 60;
const RETURN_TIME = 300;

export class ScrollMotion {
  value = 0;
  private phase: 'still' | 'pressed' | 'dragged' | 'gliding' | 'returning' = 'still';
  private readonly track: ScrollTrack;

  private pointer = 0;
  /** The latest three, each of one frame, as speeds. */
  private readonly moves: number[] = [];
  private isElastic = false;

  private speed = 0;
  /** How far the glide may go past an end. */
  private swing = 0;

  private returnsFrom = 0;
  private returned = 0;

  constructor(track: ScrollTrack) {
    this.track = track;
  }

  /** From the start of a drag until the content rests again. */
  get isRunning(): boolean {
    return this.phase !== 'still' && this.phase !== 'pressed';
  }

  /** A finger waits on the content and may yet turn out to tap. */
  get isPressed(): boolean {
    return this.phase === 'pressed';
  }

  get isStill(): boolean {
    return this.phase === 'still';
  }

  /** Stops whatever moves. The pointer is told in the content's px. */
  press(pointer: number): void {
    this.phase = 'pressed';
    this.pointer = pointer;
    this.moves.length = 0;
    this.isElastic = false;
  }

  /** Called each frame while the finger is down. `travel` is how far it went since the press, in screen px. */
  follow(pointer: number, travel: number, ms = FRAME): void {
    if (this.phase === 'pressed') {
      if (travel <= TAP_REACH) return;
      this.phase = 'dragged';
    }
    const move = pointer - this.pointer;
    this.pointer = pointer;
    // Between two frames no time has passed.
    this.moves.push((move * FRAME) / (ms || FRAME));
    if (this.moves.length > 3) this.moves.shift();
    if (move) this.pull(move);
  }

  release(): void {
    const speed = this.moves.reduce((sum, move) => sum + move, 0) / (this.moves.length || 1);
    if (this.isPressed || this.isElastic || this.isPast || Math.abs(speed) < SLOWEST_FLING) {
      this.rest();
      return;
    }
    this.phase = 'gliding';
    this.speed = clamp(speed, -FASTEST_FLING, FASTEST_FLING);
    this.swing = Math.round(Math.abs((this.track.elasticDistance * this.speed) / 240));
  }

  /** Called each frame after the release. */
  advance(ms: number): void {
    if (this.phase === 'gliding') this.glide(ms / FRAME);
    else if (this.phase === 'returning') this.goBack(ms);
  }

  /** Code puts the content somewhere. A finger that holds it keeps it. */
  moveTo(value: number): void {
    this.value = clamp(value, 0, this.track.max);
    if (this.phase === 'gliding' || this.phase === 'returning') this.phase = 'still';
  }

  /** The range has changed. What is being pulled past an end stays there. */
  refit(): void {
    const slack = this.isStill ? 0 : this.track.elasticDistance;
    this.value = clamp(this.value, -slack, this.track.max + slack);
  }

  /** The value, or the end that it is past. */
  private get home(): number {
    return clamp(this.value, 0, this.track.max);
  }

  private get isPast(): boolean {
    return this.value !== this.home;
  }

  private pull(move: number): void {
    const { value } = this;
    const { max, elasticDistance } = this.track;
    // Once a drag has pulled at an end it stays elastic, and moves the content at the ends only.
    if (elasticDistance > 0 && (move > 0 ? value <= 0 : value >= max)) this.isElastic = true;
    let share = 1;
    if (this.isElastic) {
      share = value <= 0 || value >= max ? Math.max(0, 1 - Math.abs(value - this.home) / elasticDistance) : 0;
    }
    this.value = clamp(value - move * share, -elasticDistance, max + elasticDistance);
  }

  /** The same way at any frame rate: the speed falls by a share in each sixtieth of a second. */
  private glide(frames: number): void {
    const kept = this.isPast ? 0.5 : 0.95;
    const left = kept ** frames;
    this.value -= (this.speed * (1 - left)) / (1 - kept);
    this.speed *= left;
    const { home } = this;
    const past = this.value - home;
    const isSpent = Math.abs(past) >= this.swing && past !== 0;
    if (isSpent) this.value = home + Math.sign(past) * this.swing;
    if (isSpent || Math.abs(this.speed) < 1) this.rest();
  }

  private rest(): void {
    this.phase = this.isPast ? 'returning' : 'still';
    this.returnsFrom = this.value;
    this.returned = 0;
  }

  private goBack(ms: number): void {
    const { home } = this;
    this.returned += ms;
    if (this.returned < RETURN_TIME && this.isPast) {
      this.value = this.returnsFrom + (home - this.returnsFrom) * eases.sineOut(this.returned / RETURN_TIME);
    } else {
      this.value = home;
      this.phase = 'still';
    }
  }
}
