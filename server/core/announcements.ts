// Paces the news about single players that goes to everybody, such as a rare find. At most one announcement a second
// leaves, the rarest first, so that no player can fill the others' screens or keep the server busy with sending.
import { SECOND } from '../../common/time.ts';

const INTERVAL_MS = SECOND;
/** Of what has to wait, only the rarest are kept. It is as many as a client's marquee queues. */
const MAX_WAITING = 5;

export interface Announcement {
  readonly frame: Uint8Array;
  /** A higher number goes first. */
  readonly rarity: number;
  /** The id of the player whom it is about, who has been told already. */
  readonly about: string;
}

export class Announcements {
  readonly #now: () => number;
  readonly #send: (announcement: Announcement) => void;
  #waiting: Announcement[] = [];
  #lastTime = Number.NEGATIVE_INFINITY;
  #timer: NodeJS.Timeout | undefined;

  constructor(now: () => number, send: (announcement: Announcement) => void) {
    this.#now = now;
    this.#send = send;
  }

  add(announcement: Announcement): void {
    this.#waiting = [...this.#waiting, announcement].sort((a, b) => b.rarity - a.rarity).slice(0, MAX_WAITING);
    // The first one waits for a moment too, so that the rarest of a transaction's announcements can overtake it.
    if (!this.#timer) this.#sendIn(this.#lastTime + INTERVAL_MS - this.#now());
  }

  stop(): void {
    clearTimeout(this.#timer);
  }

  /** The clock may have been moved in either direction since the last announcement. */
  #sendIn(delayMs: number): void {
    this.#timer = setTimeout(() => this.#sendNext(), Math.max(0, Math.min(delayMs, INTERVAL_MS)));
  }

  #sendNext(): void {
    this.#timer = undefined;
    this.#lastTime = this.#now();
    this.#send(this.#waiting.shift()!);
    if (this.#waiting.length > 0) this.#sendIn(INTERVAL_MS);
  }
}
