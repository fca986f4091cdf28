// Interpolates rising table values between a few given ones.

type Anchor = readonly [at: number, value: number];

/** A round number as people write prices: two leading digits, and a 0 or a 5 after them. */
export function round(value: number): number {
  const step = Math.max(1, 10 ** (Math.floor(Math.log10(Math.max(1, value))) - 1) / 2);
  return Math.round(value / step) * step;
}

/**
 * Values for every whole place from the first anchor to the last. They grow by an even factor between two anchors,
 * which bends as costs in a growing game should; the anchors themselves are kept to the digit.
 */
export function rising(anchors: readonly Anchor[], tidy: (value: number) => number = round): number[] {
  const values: number[] = [];
  for (let index = 0; index + 1 < anchors.length; index++) {
    const [from, low] = anchors[index]!;
    const [to, high] = anchors[index + 1]!;
    for (let at = from; at < to; at++) {
      const share = (at - from) / (to - from);
      const between = low > 0 ? low * (high / low) ** share : low + (high - low) * share;
      values.push(at === from ? low : Math.min(high, Math.max(low, tidy(between))));
    }
  }
  values.push(anchors.at(-1)![1]);
  return values;
}
