// The physics of scrolling, as a state machine. A press becomes a drag once it has moved far enough; a drag may pull
// past an end against growing resistance; a fast release glides and slows down; and content that is past an end springs
// back.
import { eases } from '../core/ease.ts';
import { clamp } from '../core/geometry.ts';

/** The value rests between 0 and `max`; while it is pulled it may leave them by the elastic distance. */
export interface ScrollTrack {
  readonly max: number;
  readonly elasticDistance: number;
}

/** A press that moves no further than this, in screen px, is a tap. */
const TAP_DISTANCE_PX = 10;
/** The reference frame length. Speeds in this file are in px per such frame. */
const FRAME_MS = 1000 / 60;
const MIN_FLING_PX_PER_FRAME = 2;
const MAX_FLING_PX_PER_FRAME = 60;
const SPRING_BACK_MS = 300;

export class ScrollMotion {
  value = 0;
  private phase: 'still' | 'pressed' | 'dragged' | 'gliding' | 'returning' = 'still';
  private readonly track: ScrollTrack;

  private pointer = 0;
  /** The speeds of the last three frames, averaged for a fling. */
  private readonly moves: number[] = [];
  private isElastic = false;

  private speed = 0;
  /** How far the glide may go past an end. */
  private maxOvershoot = 0;

  private returnsFrom = 0;
  private returned = 0;

  constructor(track: ScrollTrack) {
    this.track = track;
  }

  /** True from the start of a drag until the content is at rest. */
  get isRunning(): boolean {
    return this.phase !== 'still' && this.phase !== 'pressed';
  }

  /** True while the finger is down but has not moved far enough to drag. */
  get isPressed(): boolean {
    return this.phase === 'pressed';
  }

  get isStill(): boolean {
    return this.phase === 'still';
  }

  /** Starts a press and stops any motion. `pointer` is in the content's coordinates. */
  press(pointer: number): void {
    this.phase = 'pressed';
    this.pointer = pointer;
    this.moves.length = 0;
    this.isElastic = false;
  }

  /** Called each frame while the finger is down. `travel` is how far it went since the press, in screen px. */
  follow(pointer: number, travel: number, ms = FRAME_MS): void {
    if (this.phase === 'pressed') {
      if (travel <= TAP_DISTANCE_PX) return;
      this.phase = 'dragged';
    }
    const move = pointer - this.pointer;
    this.pointer = pointer;
    // `ms` is 0 when this is called between frames; count that as one frame.
    this.moves.push((move * FRAME_MS) / (ms || FRAME_MS));
    if (this.moves.length > 3) this.moves.shift();
    if (move) this.pull(move);
  }

  release(): void {
    const speed = this.moves.reduce((sum, move) => sum + move, 0) / (this.moves.length || 1);
    if (this.isPressed || this.isElastic || this.isPast || Math.abs(speed) < MIN_FLING_PX_PER_FRAME) {
      this.rest();
      return;
    }
    this.phase = 'gliding';
    this.speed = clamp(speed, -MAX_FLING_PX_PER_FRAME, MAX_FLING_PX_PER_FRAME);
    this.maxOvershoot = Math.round(Math.abs((this.track.elasticDistance * this.speed) / 240));
  }

  /** Advances the glide or the spring-back. Call it each frame after the release. */
  advance(ms: number): void {
    if (this.phase === 'gliding') this.glide(ms / FRAME_MS);
    else if (this.phase === 'returning') this.goBack(ms);
  }

  /** Sets the position from code. It stops a glide, but a drag continues. */
  moveTo(value: number): void {
    this.value = clamp(value, 0, this.track.max);
    if (this.phase === 'gliding' || this.phase === 'returning') this.phase = 'still';
  }

  /** Clamps the position after the range has changed, allowing for a pull past an end. */
  refit(): void {
    const slack = this.isStill ? 0 : this.track.elasticDistance;
    this.value = clamp(this.value, -slack, this.track.max + slack);
  }

  /** The position clamped to the range. */
  private get clampedValue(): number {
    return clamp(this.value, 0, this.track.max);
  }

  private get isPast(): boolean {
    return this.value !== this.clampedValue;
  }

  private pull(move: number): void {
    const { value } = this;
    const { max, elasticDistance } = this.track;
    // Once a drag has pulled past an end it stays elastic, and no longer scrolls inside the range.
    if (elasticDistance > 0 && (move > 0 ? value <= 0 : value >= max)) this.isElastic = true;
    let share = 1;
    if (this.isElastic) {
      share = value <= 0 || value >= max ? Math.max(0, 1 - Math.abs(value - this.clampedValue) / elasticDistance) : 0;
    }
    this.value = clamp(value - move * share, -elasticDistance, max + elasticDistance);
  }

  /** Glides with exponential decay, integrated so that the distance is the same at any frame rate. */
  private glide(frames: number): void {
    const kept = this.isPast ? 0.5 : 0.95;
    const left = kept ** frames;
    this.value -= (this.speed * (1 - left)) / (1 - kept);
    this.speed *= left;
    const { clampedValue: home } = this;
    const past = this.value - home;
    const isSpent = Math.abs(past) >= this.maxOvershoot && past !== 0;
    if (isSpent) this.value = home + Math.sign(past) * this.maxOvershoot;
    if (isSpent || Math.abs(this.speed) < 1) this.rest();
  }

  private rest(): void {
    this.phase = this.isPast ? 'returning' : 'still';
    this.returnsFrom = this.value;
    this.returned = 0;
  }

  private goBack(ms: number): void {
    const { clampedValue: home } = this;
    this.returned += ms;
    if (this.returned < SPRING_BACK_MS && this.isPast) {
      this.value = this.returnsFrom + (home - this.returnsFrom) * eases.sineOut(this.returned / SPRING_BACK_MS);
    } else {
      this.value = home;
      this.phase = 'still';
    }
  }
}
