// The frame: one clock, the timers on it, and the order in which everything of a frame happens.
import type { Mortal } from './handler.ts';
import { log } from './log.ts';

type Call = (...args: never[]) => void;

interface Timer {
  owner: object;
  fn: Call;
  args: readonly unknown[];
  /** Clock ms, or the frame's number for timers that count frames. */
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
  /** Monotonic ms, the same throughout a frame. */
  now = 0;
  /** The number of the running or last frame. */
  frame = 0;

  private timers: Timer[] = [];
  private readonly owned = new Map<object, Timer[]>();
  private tickers: Ticker[] = [];
  private movers: Ticker[] = [];
  private ends: { owner: object; fn: Call; args: readonly unknown[] }[] = [];
  private armed = 0;

  /** The time at this very moment, to measure what a frame has spent. */
  get real(): number {
    return performance.now();
  }

  /** How many calls are still to come, to find leaks. */
  get count(): number {
    return [this.timers, this.tickers, this.movers].flat().filter(each => each.live).length;
  }

  /**
   * Calls once, on the first frame at or after `ms` from now, never within the running one. Asked again for the same
   * owner and function it starts anew, unless `replace` is off: then both calls come.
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

  /** Calls each frame, in the order of asking. */
  eachFrame(owner: object, fn: Call): void {
    this.tickers = join(this.tickers, owner, fn);
  }

  /** Like `eachFrame`, for what moves by itself: it runs after the game's own frame callbacks. */
  eachMove(owner: object, fn: Call): void {
    this.movers = join(this.movers, owner, fn);
  }

  /** Calls once when everything else of the frame is done, before it is drawn. */
  atFrameEnd(owner: object, fn: Call, args = NONE): void {
    if (!this.ends.some(end => end.owner === owner && end.fn === fn)) this.ends.push({ owner, fn, args });
  }

  /** Runs a waiting one-shot now instead of later. */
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
    this.leave(each => each.owner === owner && each.fn === fn);
  }

  cancelAll(owner: object): void {
    for (const timer of [...(this.owned.get(owner) ?? NONE)]) this.disarm(timer as Timer);
    this.leave(each => each.owner === owner);
  }

  /** One frame up to, but not including, placing and drawing. */
  step(now: number): void {
    this.now = Math.max(this.now, now);
    this.frame++;
    this.runTimers();
    this.runTickers(this.tickers);
    this.runTickers(this.movers);
    // Calls added meanwhile still belong to this frame.
    for (let i = 0; i < this.ends.length; i++) {
      const { owner, fn, args } = this.ends[i]!;
      this.ends[i] = SPENT;
      this.run(owner, fn, args);
    }
    this.ends.length = 0;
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
    const mine = this.owned.get(owner);
    if (mine) mine.push(timer);
    else this.owned.set(owner, [timer]);
  }

  private disarm(timer: Timer): void {
    timer.live = false;
    const mine = this.owned.get(timer.owner);
    const index = mine?.indexOf(timer) ?? -1;
    if (index < 0) return;
    if (mine!.length === 1) this.owned.delete(timer.owner);
    else mine!.splice(index, 1);
  }

  private runTimers(): void {
    if (!this.timers.length) return;
    const due: Timer[] = [];
    let kept = 0;
    for (const timer of this.timers) {
      if (!timer.live) continue;
      this.timers[kept++] = timer;
      if (timer.due <= (timer.inFrames ? this.frame : this.now)) due.push(timer);
    }
    this.timers.length = kept;
    // After a long frame the earlier call still comes first. Frame counts go before times.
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

  /** A fault in one call stops neither the frame nor the others. */
  private run(owner: object, fn: Call, args: readonly unknown[]): void {
    if ((owner as Mortal).destroyed) return;
    try {
      fn.apply(owner, args as never[]);
    } catch (error) {
      log.error(error);
    }
  }

  private leave(which: (each: { owner: object; fn: Call }) => boolean): void {
    if (this.tickers.some(which)) this.tickers = part(this.tickers, which);
    if (this.movers.some(which)) this.movers = part(this.movers, which);
    for (let i = 0; i < this.ends.length; i++) if (which(this.ends[i]!)) this.ends[i] = SPENT;
  }
}

const SPENT = { owner: {}, fn: () => {}, args: NONE };

/** Ticker lists are replaced, never changed, so that a running pass is not disturbed. */
function join(tickers: Ticker[], owner: object, fn: Call): Ticker[] {
  return tickers.some(each => each.owner === owner && each.fn === fn)
    ? tickers
    : [...tickers, { owner, fn, live: true }];
}

function part(tickers: Ticker[], which: (each: Ticker) => boolean): Ticker[] {
  return tickers.filter(ticker => {
    if (!which(ticker)) return true;
    ticker.live = false;
    return false;
  });
}

export const clock = new Clock();
