// Tweens: animate the numeric and boolean properties of any object on the frame clock.
import { clock } from './clock.ts';
import { type Ease, type EaseName, eases } from './ease.ts';
import { type Callback, call, type Destroyable } from './handler.ts';
import { log } from './log.ts';

type Value = number | boolean;
export type Goals<T> = { readonly [K in keyof T]?: T[K] extends Value | undefined ? Value : never };

interface PropertyTween {
  readonly key: string;
  readonly to: number;
  from: number;
  readonly flag: boolean;
}

interface Tween {
  readonly target: Record<string, Value> & Destroyable;
  readonly properties: PropertyTween[];
  readonly start: number;
  readonly ms: number;
  readonly ease: Ease;
  readonly done?: Callback | null;
  begun: boolean;
  live: boolean;
}

/** The running tweens by target, so that destroying a node without tweens costs only one lookup. */
const running = new Map<object, Tween[]>();
/** The same tweens in the order of their starts, and those that have ended since the last frame. */
let queue: Tween[] = [];

function add<T extends object>(
  target: T,
  goals: Goals<T>,
  ms: number,
  ease: Ease | EaseName = 'linear',
  done: Callback | null | undefined,
  delay: number,
  backwards: boolean,
): void {
  const subject = target as unknown as Record<string, Value>;
  const courses: PropertyTween[] = [];
  for (const [key, goal] of Object.entries(goals) as [string, Value][]) {
    const now = subject[key];
    if (typeof now !== 'number' && typeof now !== 'boolean') continue;
    const [from, to] = backwards ? [goal, now] : [now, goal];
    courses.push({ key, from: Number(from), to: Number(to), flag: typeof now === 'boolean' });
    if (backwards) subject[key] = typeof now === 'boolean' ? Boolean(goal) : goal;
  }
  const tween: Tween = {
    target: subject as Tween['target'],
    properties: courses,
    start: clock.now + delay,
    ms,
    ease: typeof ease === 'string' ? eases[ease] : ease,
    done,
    begun: backwards,
    live: true,
  };
  const mine = running.get(target);
  if (mine) mine.push(tween);
  else running.set(target, [tween]);
  queue.push(tween);
  clock.eachMove(running, advanceAll);
}

function write(tween: Tween, share: number): void {
  for (const { key, from, to, flag } of tween.properties) {
    // A boolean is true throughout the tween, so that `visible` works for fading both in and out.
    if (flag) tween.target[key] = share === 1 ? to !== 0 : from + to !== 0;
    else tween.target[key] = share === 1 ? to : from + (to - from) * share;
  }
}

function begin(tween: Tween): void {
  if (tween.begun) return;
  tween.begun = true;
  for (const course of tween.properties) course.from = Number(tween.target[course.key]);
}

function forget(tween: Tween): void {
  tween.live = false;
  const mine = running.get(tween.target)?.filter(each => each !== tween);
  if (mine?.length) running.set(tween.target, mine);
  else running.delete(tween.target);
}

function finish(tween: Tween): void {
  forget(tween);
  begin(tween);
  write(tween, 1);
  try {
    call(tween.done);
  } catch (error) {
    log.error(error);
  }
}

function advance(tween: Tween): void {
  const past = clock.now - tween.start;
  if (tween.target.destroyed) forget(tween);
  else if (past >= tween.ms) finish(tween);
  else {
    begin(tween);
    write(tween, tween.ease(past / tween.ms));
  }
}

function advanceAll(): void {
  // A tween that a `done` handler starts waits for the next frame.
  const count = queue.length;
  let hasEnded = false;
  for (let i = 0; i < count; i++) {
    const tween = queue[i]!;
    if (tween.live && clock.now >= tween.start) advance(tween);
    hasEnded ||= !tween.live;
  }
  if (hasEnded || !running.size) queue = queue.filter(tween => tween.live);
  if (!running.size) clock.cancel(running, advanceAll);
}

export const tweens = {
  /** Animates from the current values to `goals`. With a delay, the start values are read after it. */
  to<T extends object>(
    target: T,
    goals: Goals<T>,
    ms: number,
    ease?: Ease | EaseName,
    done?: Callback | null,
    delay = 0,
  ): void {
    add(target, goals, ms, ease, done, delay, false);
  },

  /** Sets `goals` immediately and animates from them back to the current values. */
  from<T extends object>(
    target: T,
    goals: Goals<T>,
    ms: number,
    ease?: Ease | EaseName,
    done?: Callback | null,
    delay = 0,
  ): void {
    add(target, goals, ms, ease, done, delay, true);
  },

  /** Stops the target's tweens where they are, without calling their `done` handlers. */
  stop(target: object): void {
    for (const tween of running.get(target) ?? []) tween.live = false;
    running.delete(target);
  },

  /** Jumps all the target's tweens, delayed ones too, to their ends and calls their `done` handlers. */
  complete(target: object): void {
    for (const tween of [...(running.get(target) ?? [])]) if (tween.live) finish(tween);
  },

  isRunning(target: object): boolean {
    return running.has(target);
  },

  /** The number of running tweens, for finding leaks. */
  get count(): number {
    let count = 0;
    for (const mine of running.values()) count += mine.length;
    return count;
  },
};
