// The machine's clock, as far as the game believes it. It may be set wrong for a while, by hand or by a bad time server.
// A game that followed it back by three days and then forth again would pay those days twice, and one that followed it a
// year ahead would delete everybody's mails. So the game keeps its own time when the clock is set back or far ahead, and
// follows only if that lasts ten minutes. A smaller jump ahead is followed at once, because a machine that was paused
// wakes up with one; if it is undone within ten minutes, that is followed at once as well.
//
// A world can also open while the clock is ahead, such as by the hours of a time zone until the machine has asked for the
// time. So the game follows the clock to up to a day before the opening, which is then moved to that time.
import os from 'node:os';
import { DAY, MINUTE, SECOND } from '../../common/time.ts';

const TRIAL_MS = 10 * MINUTE;
const MAX_PAUSE_MS = 7 * DAY;
/** Smaller corrections are ordinary: the game's time stands still until the machine's clock has caught up. */
const MIN_JUMP_MS = MINUTE;

/** No world opens before this: a machine without a battery for its clock starts in 1970, until it has asked for the time. */
const FIRST_OPENING = Date.UTC(2020, 0);

/** What to do about a clock that is far behind the world's opening. */
const REMEDY =
  'If the clock is right, the world was opened while it was wrong: ' +
  'end the server, and move its data folder away to start a new world.';

/** The machine's clock is far behind the world's opening, so the game cannot start yet. */
export class ClockBehind extends Error {
  /** The time by the machine's clock from which on the game can start. */
  readonly startsAt: number;

  constructor(startsAt: number) {
    const [now, opening] = [Date.now(), startsAt].map(time => new Date(time).toLocaleString('sv'));
    super(
      `The machine's clock reads ${now}, but this world cannot have opened before ${opening}. ` +
        `The server waits until the clock has reached that time. ${REMEDY}`,
    );
    this.startsAt = startsAt;
  }
}

/** The time since the machine was switched on, with the time it slept. It does not change when the clock is set. */
const uptime = () => os.uptime() * SECOND;

export class GameClock {
  readonly #onLeap: () => void;
  /** The latest time that the machine's clock has shown since it was last set. */
  #latest = Date.now();
  /** When the machine was switched on, by its own clock. This changes only when the clock is set. */
  #switchedOn = Date.now() - uptime();
  /** How far the clock has been set from the time that it last kept for ten minutes, e.g. -3 * DAY. */
  #shiftMs = 0;
  /** How far the game is ahead of the machine's clock. */
  #leadMs = 0;
  #trialEnd = 0;
  /** The game never follows the machine's clock to an earlier time. */
  #earliest = 0;

  /** `onLeap` is called when the game has followed the clock to another time. */
  constructor(onLeap: () => void) {
    this.#onLeap = onLeap;
  }

  /** Goes on from the time of the last run, if the clock is behind that. Throws if it is even far behind the opening. */
  resume(lastRun: number, opening: number): void {
    this.#earliest = Math.max(opening - DAY, FIRST_OPENING);
    if (Date.now() < this.#earliest) throw new ClockBehind(this.#earliest);
    const jump = Date.now() - lastRun;
    if (jump < -MIN_JUMP_MS) this.#judge(jump);
  }

  now(): number {
    const time = Date.now();
    if (Math.abs(time - this.#latest) > MIN_JUMP_MS) this.check();
    this.#latest = Math.max(this.#latest, time);
    return this.#latest + this.#leadMs;
  }

  /** Notices that the clock has been set, or has kept its time for long enough. To be called every minute. */
  check(): void {
    const jump = Date.now() - uptime() - this.#switchedOn;
    this.#switchedOn += jump;
    if (Math.abs(jump) > MIN_JUMP_MS) this.#judge(jump);
    else if (this.#shiftMs !== 0 && uptime() > this.#trialEnd && Date.now() >= this.#earliest) this.#trust();
  }

  #judge(jump: number): void {
    const time = Date.now();
    this.#latest = time;
    this.#trialEnd = uptime() + TRIAL_MS;
    this.#shiftMs += jump;
    this.#leadMs -= jump;
    if (Math.abs(this.#shiftMs) < MIN_JUMP_MS) this.#trust();
    else if (this.#leadMs < MIN_JUMP_MS && this.#leadMs > -MAX_PAUSE_MS) this.#follow();
    else {
      const [before, after] = [time - jump, time].map(each => new Date(each).toLocaleString('sv'));
      const end =
        time < this.#earliest ? ` until that is corrected. ${REMEDY}` : ', and follows if that lasts ten minutes.';
      console.warn(`The machine's clock was set from ${before} to ${after}. The game keeps its own time${end}`);
    }
  }

  #trust(): void {
    this.#shiftMs = 0;
    this.#follow();
  }

  #follow(): void {
    const leap = Math.abs(this.#leadMs);
    this.#leadMs = 0;
    if (leap > MIN_JUMP_MS) this.#onLeap();
  }
}
