// The frame clock and its timers.
//
// Each frame runs, in this order: due timers, `eachFrame` callbacks (game logic), `eachMove` callbacks (tweens and
// animations) and `atFrameEnd` callbacks. The stage then lays out and renders. Every callback is identified by an owner
// and a function, runs with the owner as `this`, and is skipped once its owner is destroyed.
import type { Destroyable } from './handler.ts';
import { log } from './log.ts';

/** Looked up once: the global is a getter, and the time is read for every message from the server. */
const hostClock = performance;

type Call = (...args: never[]) => void;

interface Timer {
  owner: object;
  fn: Call;
  args: readonly unknown[];
  /** When the timer fires: a time in ms, or a frame number if `inFrames` is set. */
  due: number;
  every: number;
  inFrames: boolean;
  order: number;
  live: boolean;
}

interface Ticker {
  owner: object;
  fn: Call;
  live: boolean;
}

const NONE: readonly unknown[] = [];

export class Clock {
  /** The current frame's time in ms. It is monotonic and constant throughout a frame. */
  now = 0;
  /** The number of the running or last frame. */
  frame = 0;

  private timers: Timer[] = [];
  private readonly owned = new Map<object, Timer[]>();
  private tickers: Ticker[] = [];
  private movers: Ticker[] = [];
  private frameEndCalls: { owner: object; fn: Call; args: readonly unknown[] }[] = [];
  private armed = 0;
  /** No timer is due before this time, so most frames need not look at them. */
  private nextDue = Number.POSITIVE_INFINITY;

  /** The actual current time, for measuring how long a frame has taken so far. */
  get real(): number {
    return hostClock.now();
  }

  /** The number of live timers and per-frame callbacks, for finding leaks. */
  get count(): number {
    return [this.timers, this.tickers, this.movers].flat().filter(each => each.live).length;
  }

  /**
   * Calls `fn` once, on the first later frame that is at least `ms` from now. A second call with the same owner and
   * function restarts the timer, unless `replace` is false.
   */
  after(ms: number, owner: object, fn: Call, args = NONE, replace = true): void {
    this.arm(owner, fn, args, replace, this.now + Math.max(0, ms), 0, false);
  }

  every(ms: number, owner: object, fn: Call, args = NONE, replace = true): void {
    this.arm(owner, fn, args, replace, this.now + ms, Math.max(1, ms), false);
  }

  afterFrames(count: number, owner: object, fn: Call, args = NONE, replace = true): void {
    this.arm(owner, fn, args, replace, this.frame + Math.max(1, count), 0, true);
  }

  /** Calls `fn` on every frame, in order of registration. */
  eachFrame(owner: object, fn: Call): void {
    this.tickers = withTicker(this.tickers, owner, fn);
  }

  /** Like `eachFrame`, but runs after those callbacks. Meant for tweens and animations. */
  eachMove(owner: object, fn: Call): void {
    this.movers = withTicker(this.movers, owner, fn);
  }

  /** Calls `fn` once at the end of the frame, before layout and rendering. Repeated requests are merged. */
  atFrameEnd(owner: object, fn: Call, args = NONE): void {
    if (!this.frameEndCalls.some(end => end.owner === owner && end.fn === fn))
      this.frameEndCalls.push({ owner, fn, args });
  }

  /** Runs a pending one-shot timer immediately instead of later. */
  runNow(owner: object, fn: Call): void {
    const timer = this.owned.get(owner)?.find(each => each.fn === fn && !each.every);
    if (!timer) return;
    this.disarm(timer);
    fn.apply(owner, timer.args as never[]);
  }

  isPending(owner: object, fn: Call): boolean {
    return !!this.owned.get(owner)?.some(timer => timer.fn === fn);
  }

  cancel(owner: object, fn: Call): void {
    for (const timer of this.owned.get(owner)?.filter(each => each.fn === fn) ?? NONE) this.disarm(timer as Timer);
    this.removeCallbacks(each => each.owner === owner && each.fn === fn);
  }

  cancelAll(owner: object): void {
    for (const timer of [...(this.owned.get(owner) ?? NONE)]) this.disarm(timer as Timer);
    this.removeCallbacks(each => each.owner === owner);
  }

  /** Runs one frame's timers and callbacks. Layout and rendering are left to the stage. */
  step(now: number): void {
    this.now = Math.max(this.now, now);
    this.frame++;
    if (this.nextDue <= this.now) this.runTimers();
    this.runTickers(this.tickers);
    this.runTickers(this.movers);
    // Callbacks that are added during this loop also run in this frame.
    if (!this.frameEndCalls.length) return;
    for (let i = 0; i < this.frameEndCalls.length; i++) {
      const { owner, fn, args } = this.frameEndCalls[i]!;
      this.frameEndCalls[i] = NO_OP;
      this.run(owner, fn, args);
    }
    this.frameEndCalls.length = 0;
  }

  private arm(
    owner: object,
    fn: Call,
    args: readonly unknown[],
    replace: boolean,
    due: number,
    every: number,
    inFrames: boolean,
  ): void {
    if (replace) for (const old of this.owned.get(owner)?.filter(each => each.fn === fn) ?? []) this.disarm(old);
    const timer: Timer = { owner, fn, args, due, every, inFrames, order: this.armed++, live: true };
    this.timers.push(timer);
    this.expect(timer);
    const mine = this.owned.get(owner);
    if (mine) mine.push(timer);
    else this.owned.set(owner, [timer]);
  }

  private expect({ due, inFrames }: Timer): void {
    this.nextDue = Math.min(this.nextDue, inFrames ? 0 : due);
  }

  private disarm(timer: Timer): void {
    timer.live = false;
    // The next frame drops it from the list, which would otherwise keep its owner alive until it was due.
    this.nextDue = 0;
    const mine = this.owned.get(timer.owner);
    const index = mine?.indexOf(timer) ?? -1;
    if (index < 0) return;
    if (mine!.length === 1) this.owned.delete(timer.owner);
    else mine!.splice(index, 1);
  }

  private runTimers(): void {
    this.nextDue = Number.POSITIVE_INFINITY;
    const due: Timer[] = [];
    let kept = 0;
    for (const timer of this.timers) {
      if (!timer.live) continue;
      this.timers[kept++] = timer;
      this.expect(timer);
      if (timer.due <= (timer.inFrames ? this.frame : this.now)) due.push(timer);
    }
    this.timers.length = kept;
    // Run frame-count timers first, then the others by due time, so that a long frame keeps their order.
    due.sort((a, b) => Number(b.inFrames) - Number(a.inFrames) || a.due - b.due || a.order - b.order);
    for (const timer of due) {
      if (!timer.live) continue;
      if (timer.every)
        timer.due = timer.due + timer.every > this.now ? timer.due + timer.every : this.now + timer.every;
      else this.disarm(timer);
      this.run(timer.owner, timer.fn, timer.args);
    }
  }

  private runTickers(tickers: readonly Ticker[]): void {
    for (const ticker of tickers) if (ticker.live) this.run(ticker.owner, ticker.fn, NONE);
  }

  /** Runs a callback. An error is logged and stops neither the frame nor the other callbacks. */
  private run(owner: object, fn: Call, args: readonly unknown[]): void {
    if ((owner as Destroyable).destroyed) return;
    try {
      fn.apply(owner, args as never[]);
    } catch (error) {
      log.error(error);
    }
  }

  private removeCallbacks(which: (each: { owner: object; fn: Call }) => boolean): void {
    if (this.tickers.some(which)) this.tickers = withoutTickers(this.tickers, which);
    if (this.movers.some(which)) this.movers = withoutTickers(this.movers, which);
    for (let i = 0; i < this.frameEndCalls.length; i++)
      if (which(this.frameEndCalls[i]!)) this.frameEndCalls[i] = NO_OP;
  }
}

const NO_OP = { owner: {}, fn: () => {}, args: NONE };

/**
 * Returns the list with a ticker added. Lists are copied instead of mutated, so that a running loop is not disturbed.
 */
function withTicker(tickers: Ticker[], owner: object, fn: Call): Ticker[] {
  return tickers.some(each => each.owner === owner && each.fn === fn)
    ? tickers
    : [...tickers, { owner, fn, live: true }];
}

function withoutTickers(tickers: Ticker[], which: (each: Ticker) => boolean): Ticker[] {
  return tickers.filter(ticker => {
    if (!which(ticker)) return true;
    ticker.live = false;
    return false;
  });
}

export const clock = new Clock();
