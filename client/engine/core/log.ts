// Where the engine says what went wrong. The game puts its own log behind it.

type Say = (...what: unknown[]) => void;

export const log: { warn: Say; error: Say } = {
  warn: (...what) => console.warn(...what),
  error: (...what) => console.error(...what),
};

const said = new Set<string>();

/** For faults that would repeat each frame or cell, such as a missing picture. */
export function warnOnce(what: string): void {
  if (said.has(what)) return;
  said.add(what);
  log.warn(what);
}

/** Runs foreign code so that a fault in it stops neither the frame nor the others who wait. */
export function guard(run: () => void): void {
  try {
    run();
  } catch (error) {
    log.error(error);
  }
}
