// Easing curves over 0..1. `overshoot` only matters to the back family.

export type Ease = (t: number, overshoot?: number) => number;

const DEFAULT_OVERSHOOT = 1.70158;
const flip =
  (ease: Ease): Ease =>
  (t, s) =>
    1 - ease(1 - t, s);
const both =
  (ease: Ease): Ease =>
  (t, s) =>
    t < 0.5 ? ease(t * 2, s) / 2 : 1 - ease(2 - t * 2, s) / 2;

const backIn: Ease = (t, s = DEFAULT_OVERSHOOT) => t * t * ((s + 1) * t - s);
const strongIn: Ease = t => t ** 5;
const cubicIn: Ease = t => t ** 3;
const sineIn: Ease = t => 1 - Math.cos((t * Math.PI) / 2);
const circularIn: Ease = t => 1 - Math.sqrt(1 - t * t);
const exponentialIn: Ease = t => (t === 0 ? 0 : 2 ** (10 * (t - 1)));
const elasticIn: Ease = t =>
  t === 0 || t === 1 ? t : -(2 ** (10 * (t - 1))) * Math.sin(((t - 1.075) * 2 * Math.PI) / 0.3);

/** A bouncing ball as four parabolas, each given by its centre and its lowest value. */
const bounceOut: Ease = t => {
  const [middle, lift] =
    t < 1 / 2.75 ? [0, 0] : t < 2 / 2.75 ? [1.5, 0.75] : t < 2.5 / 2.75 ? [2.25, 0.9375] : [2.625, 0.984375];
  return 7.5625 * (t - middle / 2.75) ** 2 + lift;
};

export const eases = {
  linear: (t: number) => t,
  sineIn,
  sineOut: flip(sineIn),
  sineInOut: (t: number) => (1 - Math.cos(t * Math.PI)) / 2,
  cubicIn,
  cubicOut: flip(cubicIn),
  cubicInOut: both(cubicIn),
  strongIn,
  strongOut: flip(strongIn),
  strongInOut: both(strongIn),
  backIn,
  backOut: flip(backIn),
  backInOut: both((t, s = DEFAULT_OVERSHOOT) => backIn(t, s * 1.525)),
  circularIn,
  exponentialIn,
  exponentialOut: flip(exponentialIn),
  bounceOut,
  bounceInOut: both(flip(bounceOut)),
  elasticOut: flip(elasticIn),
  elasticInOut: both(elasticIn),
} satisfies Record<string, Ease>;

export type EaseName = keyof typeof eases;

/** A `backOut` ease with a custom overshoot. The default one passes its end by about a tenth. */
export const backOut =
  (overshoot: number): Ease =>
  t =>
    eases.backOut(t, overshoot);
