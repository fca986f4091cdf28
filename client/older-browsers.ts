// Adds the functions that the game uses and browsers of 2022 lack. The build translates the syntax; see vite.config.ts.

const arrayMethods = {
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  toSpliced(this: unknown[], ...change: [start: number, count: number, ...added: unknown[]]) {
    const copy = [...this];
    copy.splice(...change);
    return copy;
  },
};
for (const [name, value] of Object.entries(arrayMethods)) {
  // Not by assignment: PixiJS walks through arrays with for…in, which would find the new method.
  if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value });
}

AbortSignal.timeout ??= ms => {
  const controller = new AbortController();
  setTimeout(() => controller.abort(new DOMException('Timed out', 'TimeoutError')), ms);
  return controller.signal;
};
