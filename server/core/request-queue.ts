// Shares the server's time between clients. A connection's messages are handled in order, each when its time share has
// a turn for it. A time share works for about a millisecond in one round of the event loop, and then rests for as long
// as it has worked. Each player has one; all connections that have not signed in take turns in a common one. While
// messages wait, their socket is paused, so a client that floods the server delays only itself, and what it sends piles
// up on its own side of the network.

const SLICE_MS = 1;

export class TimeShare {
  readonly #tasks: (() => void)[] = [];
  /** The time used in this round of the event loop. */
  #usedMs = 0;
  #isWorking = false;

  add(task: () => void): void {
    this.#tasks.push(task);
    this.#work();
  }

  #work(): void {
    // A task may add the next one.
    if (this.#isWorking) return;
    this.#isWorking = true;
    while (this.#tasks.length > 0 && this.#usedMs < SLICE_MS) {
      if (this.#usedMs === 0) setImmediate(() => this.#endRound());
      const start = performance.now();
      this.#tasks.shift()!();
      this.#usedMs += performance.now() - start;
    }
    this.#isWorking = false;
  }

  #endRound(): void {
    const start = () => {
      this.#usedMs = 0;
      this.#work();
    };
    if (this.#tasks.length > 0) setTimeout(start, this.#usedMs);
    else start();
  }
}

export class RequestQueue {
  /** Where the next tasks get their time from. */
  share: TimeShare;
  readonly #socket: { pause(): void; resume(): void };
  #tasks: (() => void)[] = [];
  #hasTurn = false;
  #delay: NodeJS.Timeout | undefined;

  constructor(socket: { pause(): void; resume(): void }, share: TimeShare) {
    this.#socket = socket;
    this.share = share;
  }

  add(task: () => void): void {
    this.#tasks.push(task);
    this.#takeTurn();
    if (this.#tasks.length > 0) this.#socket.pause();
  }

  /** Handles nothing for a while, and then `first`, if it is given, before all that waits. */
  delay(delayMs: number, first?: () => void): void {
    if (first) this.#tasks.unshift(first);
    clearTimeout(this.#delay);
    this.#delay = setTimeout(() => {
      this.#delay = undefined;
      this.#takeTurn();
    }, delayMs).unref();
  }

  clear(): void {
    this.#tasks = [];
  }

  #takeTurn(): void {
    if (this.#hasTurn || this.#delay || this.#tasks.length === 0) return;
    this.#hasTurn = true;
    this.share.add(() => {
      this.#hasTurn = false;
      this.#tasks.shift()?.();
      this.#takeTurn();
      if (this.#tasks.length === 0) this.#socket.resume();
    });
  }
}
