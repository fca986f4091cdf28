// Deadlines of single things, such as the end of one mine's hold. Each is a small record, so it is set and cleared
// together with the rest of a transaction. The schedule indexes them by time and calls `Feature.deadlines[kind]`.
import type { Transaction } from './transaction.ts';

export const DEADLINE_PREFIX = 'deadline/';

export interface Deadline {
  kind: string;
  id: string;
  time: number;
  /** When it was set. */
  set?: number;
}

/** When a deadline falls due. One that was set while the machine's clock was ahead counts from now. */
export const dueTime = ({ time, set = 0 }: Deadline, now: number): number => time - Math.max(0, set - now);

const keyOf = (kind: string, id: string | number) => `${DEADLINE_PREFIX}${kind}/${id}`;

/** Sets the deadline of one thing, or moves it if it has one. */
export function setDeadline(transaction: Transaction, kind: string, id: string | number, time: number): void {
  if (!transaction.game.schedule.handles(kind)) throw new Error(`no feature handles the deadline "${kind}"`);
  if (!Number.isFinite(time)) throw new RangeError(`the deadline "${kind}" cannot be at ${time}`);
  transaction.put<Deadline>(keyOf(kind, id), { kind, id: String(id), time, set: transaction.now });
}

export function clearDeadline(transaction: Transaction, kind: string, id: string | number): void {
  transaction.delete(keyOf(kind, id));
}
