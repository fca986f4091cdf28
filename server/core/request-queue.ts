// Shares the server's time between connections. A connection's messages are handled in order, for about a millisecond
// at a time; one that uses up this slice rests for as long as it has worked. While messages wait its socket is paused,
// so a client that floods the server delays only itself, and what it sends piles up on its own side of the network.

const SLICE_MS = 1;

export class RequestQueue {
  readonly #socket: { pause(): void; resume(): void };
  #tasks: (() => void)[] = [];
  /** The time used in this round of the event loop; undefined before the round's first task. */
  #usedMs: number | undefined;
  #delay: NodeJS.Timeout | undefined;

  constructor(socket: { pause(): void; resume(): void }) {
    this.#socket = socket;
  }

  add(task: () => void): void {
    this.#tasks.push(task);
    this.#work();
  }

  /** Handles nothing for a while, and then `first`, if it is given, before all that waits. */
  delay(delayMs: number, first?: () => void): void {
    if (first) this.#tasks.unshift(first);
    clearTimeout(this.#delay);
    this.#delay = setTimeout(() => {
      this.#delay = undefined;
      this.#work();
    }, delayMs).unref();
  }

  clear(): void {
    this.#tasks = [];
  }

  #work(): void {
    while (this.#tasks.length > 0 && !this.#delay && (this.#usedMs ?? 0) < SLICE_MS) {
      if (this.#usedMs === undefined) setImmediate(() => this.#endRound());
      const start = performance.now();
      this.#tasks.shift()!();
      this.#usedMs = (this.#usedMs ?? 0) + performance.now() - start;
    }
    if (this.#tasks.length > 0) this.#socket.pause();
    else this.#socket.resume();
  }

  #endRound(): void {
    const usedMs = this.#usedMs ?? 0;
    this.#usedMs = undefined;
    if (this.#tasks.length > 0 && !this.#delay) this.delay(usedMs);
  }
}
