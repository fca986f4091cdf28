// Lets each occasion, such as an evening's reward, happen once, even if the machine's clock goes back to before it.
import { sharedRecord, type Transaction } from './transaction.ts';

/** Far more than a clock that jumps ahead can add, so that it does not push out those of the last days. */
const MAX_OCCASIONS = 200;

const past = sharedRecord('past occasions', () => ({ names: [] as string[] }));

/** Whether this is the first call for an occasion, such as "arena reward 1893524400000". */
export function isFirstTime(transaction: Transaction, occasion: string): boolean {
  const record = past(transaction);
  if (record.names.includes(occasion)) return false;
  record.names = [...record.names, occasion].slice(-MAX_OCCASIONS);
  return true;
}
