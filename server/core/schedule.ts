// Runs recurring jobs and single deadlines when they fall due, earliest first, each in a transaction of its own.
// Deadlines and the last run of each job are stored, so whatever fell due while the server was off runs at the next
// start. The schedule looks once a second, and works in short slices so that requests are answered in between.
// A job's visits to the online players may take several slices; nothing that is due later begins before they are done.
import { DAY, MINUTE, SECOND } from '../../common/time.ts';
import { DEADLINE_PREFIX, type Deadline, dueTime } from './deadlines.ts';
import type { DeadlineHandler, Job } from './feature.ts';
import type { Game } from './game.ts';
import { unpack } from './records.ts';
import { SortedIndex } from './sorted-index.ts';
import type { Changes } from './store.ts';
import { sharedRecord } from './transaction.ts';

const SLICE_MS = 10;
const RETRY_MS = MINUTE;

const lastRuns = sharedRecord('schedule', (): Record<string, number> => ({}));

export class Schedule {
  readonly #game: Game;
  readonly #jobs: Readonly<Record<string, Job>>;
  readonly #handlers: Readonly<Record<string, DeadlineHandler>>;
  /** The storage keys of all deadlines, by time. */
  readonly #deadlines = new SortedIndex('ascending');
  /** For each job that has failed, the `performance.now()` at which it is tried again. */
  readonly #retries = new Map<string, number>();
  /** The visits that the last job has yet to make. They are not stored, as nobody is online after a restart. */
  #visits: (() => void)[] = [];
  #caughtUpListeners: (() => void)[] = [];
  /** Whether due work waits for the timer, so that requests are answered first. */
  #isResting = false;
  /** The time at which `runDue` last ran, by the game's clock. */
  #lastLook = 0;
  #timer: NodeJS.Timeout | undefined;

  constructor(game: Game) {
    this.#game = game;
    this.#jobs = game.merged('jobs');
    this.#handlers = game.merged('deadlines');
  }

  /** Catches up on what is due and starts the timer. A job that the data folder has never seen begins now. */
  start(): void {
    this.#indexAll();
    this.#game.run(transaction => {
      for (const name of Object.keys(this.#jobs)) lastRuns(transaction)[name] ??= transaction.now;
    });
    this.runDue();
    this.#tickIn(SECOND);
  }

  /** Has all jobs begin now, as on a new data folder. */
  restartJobs(): void {
    this.#game.run(transaction => {
      for (const name of Object.keys(this.#jobs)) lastRuns(transaction)[name] = transaction.now;
    });
  }

  stop(): void {
    clearTimeout(this.#timer);
    this.#isResting = true;
  }

  handles(kind: string): boolean {
    return Object.hasOwn(this.#handlers, kind);
  }

  /** Updates the index with the deadlines that a successful transaction has set or cleared. */
  track(changes: Changes): void {
    for (const [key, record] of changes) if (key.startsWith(DEADLINE_PREFIX)) this.#index(key, record);
  }

  /** Called before each request, so that it does not meet a thing whose time ran out since the last tick. */
  runDueDeadlines(): void {
    const first = this.#deadlines.entries[0];
    if (!this.#isResting && first && first.value <= this.#game.now()) this.#runSlice();
  }

  /** Runs what is due, each job at most once. Returns false if the time budget ran out first. */
  runDue(budgetMs = Number.POSITIVE_INFINITY): boolean {
    const end = performance.now() + budgetMs;
    const now = this.#game.now();
    if (now < this.#lastLook - MINUTE) this.#indexAll();
    this.#lastLook = now;
    const jobs = this.#dueJobs(now);
    do {
      const [job] = jobs;
      const [deadline] = this.#deadlines.entries;
      if (this.#visits.length > 0) this.#visits.shift()!();
      else if (deadline && deadline.value <= (job?.time ?? now)) this.#runDeadline(deadline.id);
      else if (job) this.#runJob(jobs.shift()!.name);
      else return true;
    } while (performance.now() < end);
    return false;
  }

  /** Resolves when nothing is left to do. */
  caughtUp(): Promise<void> {
    return new Promise(done => this.#caughtUpListeners.push(done));
  }

  /** Works for one slice. If more is left, the next one follows after an equal rest, however many requests wait. */
  #runSlice(): void {
    const start = performance.now();
    const isDone = this.runDue(SLICE_MS);
    if (isDone) for (const done of this.#caughtUpListeners.splice(0)) done();
    this.#isResting = !isDone;
    this.#tickIn(isDone ? SECOND : performance.now() - start);
  }

  #tickIn(delayMs: number): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.#runSlice(), delayMs);
  }

  /** Needed at the start, and after the clock was set back, because that can bring deadlines forward. */
  #indexAll(): void {
    const { store } = this.#game;
    for (const key of store.keys(DEADLINE_PREFIX)) this.#index(key, store.read(key));
  }

  #index(key: string, record: Buffer | undefined): void {
    this.#deadlines.set(key, record && dueTime(unpack(key, record) as Deadline, this.#game.now()));
  }

  #dueJobs(now: number): { name: string; time: number }[] {
    const due: { name: string; time: number }[] = [];
    this.#game.inspect(transaction => {
      for (const [name, job] of Object.entries(this.#jobs)) {
        if ((this.#retries.get(name) ?? 0) > performance.now()) continue;
        this.#attempt(name, () => {
          const last = lastRuns.read(transaction)[name] ?? now;
          // A clock that was set back by hours repeats no run. One that was set back by days must not stop the job.
          const time = last > now + DAY ? now : job.next(last, transaction);
          if (time <= now) due.push({ name, time });
        });
      }
    });
    return due.sort((a, b) => a.time - b.time);
  }

  #runJob(name: string): void {
    const job = this.#jobs[name]!;
    this.#attempt(name, () => {
      const last = this.#game.run(transaction => {
        const last = Math.min(lastRuns.read(transaction)[name] ?? transaction.now, transaction.now);
        job.run?.(transaction, last);
        lastRuns(transaction)[name] = transaction.now;
        return last;
      });
      if (job.visitOnline) this.#visits = Array.from(this.#game.online.keys(), id => () => this.#visit(name, id, last));
    });
  }

  #visit(job: string, id: string, last: number): void {
    if (!this.#game.online.has(id)) return;
    try {
      this.#game.run(transaction => this.#jobs[job]!.visitOnline!(transaction.player(id)!, last));
    } catch (error) {
      console.error(`The job ${job} failed for player ${id}:`, error);
    }
  }

  #attempt(job: string, work: () => void): void {
    try {
      work();
    } catch (error) {
      console.error(`The job ${job} failed, and is tried again in a minute:`, error);
      this.#retries.set(job, performance.now() + RETRY_MS);
    }
  }

  #runDeadline(key: string): void {
    try {
      this.#game.run(transaction => {
        const { kind, id, time } = transaction.find<Deadline>(key)!;
        transaction.delete(key);
        this.#handlers[kind]!(transaction, id, Math.min(time, transaction.now));
        if (transaction.find<Deadline>(key)?.time === time) throw new Error('it was set to the same time again');
      });
    } catch (error) {
      console.error(`The ${key} failed, and is tried again in a minute:`, error);
      this.#deadlines.set(key, this.#game.now() + RETRY_MS);
    }
  }
}
