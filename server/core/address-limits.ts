// Limits on what one client may do before signing in: create accounts, and guess passwords.
import { HOUR, MINUTE, SECOND } from '../../common/time.ts';
import { isLoopback } from './client-address.ts';

/** Counts events by key, and forgets all counts after each period. */
class Limit {
  readonly #max: number;
  readonly #periodMs: number;
  readonly #counts = new Map<string, number>();
  #periodStart = 0;

  constructor(max: number, periodMs: number) {
    this.#max = max;
    this.#periodMs = periodMs;
  }

  isReached(key: string, now: number): boolean {
    if (Math.abs(now - this.#periodStart) >= this.#periodMs) {
      this.#periodStart = now;
      this.#counts.clear();
    }
    return (this.#counts.get(key) ?? 0) >= this.#max;
  }

  count(key: string): void {
    this.#counts.set(key, (this.#counts.get(key) ?? 0) + 1);
  }
}

/** Loopback is exempt: tests come from there. */
class AddressLimit extends Limit {
  override count(address: string): void {
    if (!isLoopback(address)) super.count(address);
  }
}

/** The interval at which an account whose password is being guessed is open to one try. */
const TRY_INTERVAL_MS = SECOND;
/** Clients give up waiting for an answer after ten seconds. */
const MAX_WAIT_MS = 5 * SECOND;

/**
 * Slows those who guess one account's password from many addresses: after ten wrong ones, the tries wait for each other.
 * The address that last knew the password is exempt, so guessers do not keep the owner waiting.
 */
class AccountLimit extends Limit {
  readonly #owners = new Map<string, string>();
  readonly #nextTries = new Map<string, number>();

  /** Takes a turn to try a password. Returns how long to wait for it, or undefined if too many wait already. */
  takeTurn(account: string, address: string, now: number): number | undefined {
    if (!this.isReached(account, now) || this.#owners.get(account) === address) return 0;
    // Unlike `now`, this clock is never set back.
    const time = performance.now();
    const turn = Math.max(time, this.#nextTries.get(account) ?? 0);
    if (turn - time > MAX_WAIT_MS) return undefined;
    this.#nextTries.set(account, turn + TRY_INTERVAL_MS);
    return turn - time;
  }

  /** Remembers where an account's owner is. Loopback may stand for anyone whom a program on this machine lets in. */
  setOwner(account: string, address: string): void {
    if (!isLoopback(address)) this.#owners.set(account, address);
  }
}

/** Logs why clients were cut: each client once in ten minutes, so that nobody can fill the log. */
export class CutLog {
  readonly #clients = new Limit(1, 10 * MINUTE);

  add(client: string, reason: string): void {
    if (this.#clients.isReached(client, Date.now())) return;
    this.#clients.count(client);
    console.warn(`Cut ${client}: ${reason}`);
  }
}

/** The limits of addresses are generous enough for a household or a classroom behind one of them. */
export const createAddressLimits = () => ({
  newAccounts: new AddressLimit(30, HOUR),
  failedSignIns: new AddressLimit(30, 10 * MINUTE),
  wrongPasswords: new AccountLimit(10, 10 * MINUTE),
});
