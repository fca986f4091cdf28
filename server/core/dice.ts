/** A random number generator with helpers for picking. With a seed it always gives the same sequence. */
export class Dice {
  readonly #next: () => number;

  constructor(seed?: number) {
    this.#next = seed === undefined ? Math.random : fromSeed(seed);
  }

  /** A number from 0 up to 1. */
  fraction(): number {
    return this.#next();
  }

  /** A whole number from `least` to `most`, both included. */
  number(least: number, most: number): number {
    return least + Math.floor(this.#next() * (most - least + 1));
  }

  pick<T>(choices: readonly T[]): T {
    return choices[this.number(0, choices.length - 1)]!;
  }

  /** Picks `count` different choices, or all of them if there are fewer. */
  several<T>(choices: readonly T[], count: number): T[] {
    const left = [...choices];
    const picked: T[] = [];
    while (picked.length < count && left.length > 0) picked.push(...left.splice(this.number(0, left.length - 1), 1));
    return picked;
  }

  /** Picks one choice, with a probability in proportion to its weight. */
  draw<T extends { readonly weight: number }>(choices: readonly T[]): T {
    let left = this.#next() * choices.reduce((sum, { weight }) => sum + weight, 0);
    for (const choice of choices) {
      left -= choice.weight;
      if (left < 0) return choice;
    }
    return choices.at(-1)!;
  }
}

/** A seeded generator of numbers from 0 up to 1, by the mulberry32 algorithm. */
function fromSeed(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
