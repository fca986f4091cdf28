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

/** Warns about clients: once about each in a period, and about a hundred at most, so that nobody can fill the log. */
export class ClientLog {
  readonly #clients: Limit;
  readonly #lines: Limit;

  constructor(periodMs = 10 * MINUTE) {
    this.#clients = new Limit(1, periodMs);
    this.#lines = new Limit(100, periodMs);
  }

  warn(client: string, text: string): void {
    const now = Date.now();
    if (this.#clients.isReached(client, now) || this.#lines.isReached('', now)) return;
    this.#clients.count(client);
    this.#lines.count('');
    console.warn(text);
  }
}

/** Loopback is exempt: tests come from there. */
class AddressLimit extends Limit {
  readonly #log: ClientLog;
  readonly #reason: string;

  constructor(max: number, periodMs: number, reason: string) {
    super(max, periodMs);
    this.#log = new ClientLog(periodMs);
    this.#reason = reason;
  }

  /** Whether an address has to wait for the next period. The log says so once. */
  override isReached(address: string, now: number): boolean {
    const isReached = super.isReached(address, now);
    if (isReached) this.#log.warn(address, `${address} is limited for a while: ${this.#reason}`);
    return isReached;
  }

  override count(address: string): void {
    if (!isLoopback(address)) super.count(address);
  }
}

/** The interval at which an account whose password is being guessed is open to one try. */
const TRY_INTERVAL_MS = SECOND;
/** Clients give up waiting for an answer after ten seconds. */
const MAX_WAIT_MS = 5 * SECOND;
/** Phones keep changing their address, so a server that runs for months would fill its memory with old ones. */
const MAX_HOMES = 20_000;

/**
 * Slows those who guess one account's password from many addresses: after ten wrong ones, the tries wait for each other.
 * An address from which the account has signed in is exempt, so guessers do not keep the owner waiting. If that address
 * is blocked for its own guesses, the account stays open to it, but the tries wait for each other there too.
 */
class AccountLimit extends Limit {
  /** "<account> <address>" of the latest sign-ins, the oldest first. */
  readonly #homes = new Set<string>();
  readonly #nextTries = new Map<string, number>();

  /** Takes a turn to try a password. Returns how long to wait for it, or undefined if there is none to be had. */
  takeTurn(account: string, address: string, isBlocked: boolean, now: number): number | undefined {
    const isHome = this.#homes.has(`${account} ${address}`);
    if (isBlocked && !isHome) return undefined;
    if (!isBlocked && (isHome || !this.isReached(account, now))) return 0;
    // Unlike `now`, this clock is never set back.
    const time = performance.now();
    const turn = Math.max(time, this.#nextTries.get(account) ?? 0);
    if (turn - time > MAX_WAIT_MS) return undefined;
    this.#nextTries.set(account, turn + TRY_INTERVAL_MS);
    return turn - time;
  }

  /** Remembers where an account's owner is. Loopback may stand for anyone whom a program on this machine lets in. */
  addHome(account: string, address: string): void {
    if (isLoopback(address)) return;
    const home = `${account} ${address}`;
    this.#homes.delete(home);
    this.#homes.add(home);
    if (this.#homes.size > MAX_HOMES) this.#homes.delete(this.#homes.values().next().value!);
  }
}

/** The limits of addresses are generous enough for a household or a school class behind one of them. */
export const createAddressLimits = () => ({
  newAccounts: new AddressLimit(100, HOUR, 'it has created too many accounts'),
  failedSignIns: new AddressLimit(
    30,
    10 * MINUTE,
    'after too many wrong passwords, only accounts that have signed in from there before still can',
  ),
  wrongPasswords: new AccountLimit(10, 10 * MINUTE),
});
