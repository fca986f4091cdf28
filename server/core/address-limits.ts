// Limits on what one network address may do before signing in: create accounts, and guess passwords.
import { HOUR, MINUTE } from '../../common/time.ts';

export const isLoopback = (address: string | undefined): boolean => /^(::1$|(::ffff:)?127\.)/.test(address ?? '');

/** Counts events by address, and forgets all counts after each period. Loopback is exempt: tests come from there. */
class AddressLimit {
  readonly #max: number;
  readonly #periodMs: number;
  readonly #counts = new Map<string, number>();
  #periodStart = 0;

  constructor(max: number, periodMs: number) {
    this.#max = max;
    this.#periodMs = periodMs;
  }

  isReached(address: string, now: number): boolean {
    if (Math.abs(now - this.#periodStart) >= this.#periodMs) {
      this.#periodStart = now;
      this.#counts.clear();
    }
    return (this.#counts.get(address) ?? 0) >= this.#max;
  }

  count(address: string): void {
    if (!isLoopback(address)) this.#counts.set(address, (this.#counts.get(address) ?? 0) + 1);
  }
}

/** Generous enough for a household or a classroom behind one address. */
export const createAddressLimits = () => ({
  newAccounts: new AddressLimit(30, HOUR),
  failedSignIns: new AddressLimit(30, 10 * MINUTE),
});
