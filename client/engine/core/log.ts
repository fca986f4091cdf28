// The engine's log. The game replaces these functions with its own.

type LogFunction = (...what: unknown[]) => void;

export const log: { warn: LogFunction; error: LogFunction } = {
  warn: (...what) => console.warn(...what),
  error: (...what) => console.error(...what),
};

const warned = new Set<string>();

/** Logs each distinct warning once, for faults that would repeat every frame, such as a missing picture. */
export function warnOnce(what: string): void {
  if (warned.has(what)) return;
  warned.add(what);
  log.warn(what);
}

/** Runs a callback and logs any error, so that it stops neither the frame nor other callbacks. */
export function guard(run: () => void): void {
  try {
    run();
  } catch (error) {
    log.error(error);
  }
}
