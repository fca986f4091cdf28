// Sound as numbers: making, filtering, mixing and measuring it.

export const RATE = 32_000;
export type Samples = Float32Array;
/** A value over time, in seconds. */
export type Curve = (seconds: number) => number;

export const silence = (seconds: number): Samples => new Float32Array(Math.round(seconds * RATE));

/** Adds a sound to another from a time on; beyond the end it is lost, or goes on at the start when `round`. */
export function mix(into: Samples, sound: Samples, at = 0, level = 1, round = false): Samples {
  const length = into.length;
  const start = Math.round(at * RATE);
  const count = round ? sound.length : Math.min(sound.length, length - start);
  let to = round ? ((start % length) + length) % length : start;
  for (let i = 0; i < count; i++) {
    into[to]! += sound[i]! * level;
    if (++to === length) to = 0;
  }
  return into;
}

/** Straight lines through points of time and value. */
export function curve(...points: readonly (readonly [seconds: number, value: number])[]): Curve {
  return seconds => {
    const next = points.findIndex(([at]) => at > seconds);
    if (next < 0) return points.at(-1)![1];
    if (next === 0) return points[0]![1];
    const [[from, a], [to, b]] = [points[next - 1]!, points[next]!];
    return a + ((b - a) * (seconds - from)) / (to - from);
  };
}
/** Rises within `attack`, then falls to a thousandth within `decay`. */
export const burst =
  (attack: number, decay: number): Curve =>
  seconds =>
    seconds < attack ? seconds / attack : 0.001 ** ((seconds - attack) / decay);

/** Calls for a curve are dear: it is asked every few samples, and drawn straight between. */
const STEP = 32;
export function shape(sound: Samples, level: Curve): Samples {
  let value = level(0);
  for (let start = 0; start < sound.length; start += STEP) {
    const slope = (level((start + STEP) / RATE) - value) / STEP;
    const end = Math.min(start + STEP, sound.length);
    for (let i = start; i < end; i++, value += slope) sound[i]! *= value;
  }
  return sound;
}

/** The same numbers for the same seed, so that a build repeats. */
export function dice(seed: number): () => number {
  let state = seed * 0x9e3779b9;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
export function noise(seconds: number, seed = 1): Samples {
  const roll = dice(seed);
  return silence(seconds).map(() => roll() * 2 - 1);
}

/** One tone of a struck body: there at once, down to a thousandth after `decay` seconds. */
export function ring(into: Samples, frequency: number, level: number, decay: number, at = 0): Samples {
  if (frequency > RATE * 0.42) return into;
  const damping = 0.001 ** (1 / (decay * RATE));
  const turn = (2 * Math.PI * frequency) / RATE;
  const back = 2 * damping * Math.cos(turn);
  const farther = damping * damping;
  const start = Math.round(at * RATE);
  const end = Math.min(into.length, start + Math.ceil(decay * 1.3 * RATE));
  let [before, now] = [0, level * damping * Math.sin(turn)];
  for (let i = start; i < end; i++) {
    into[i]! += before;
    [before, now] = [now, back * now - farther * before];
  }
  return into;
}

/** A steady tone from the levels of its harmonics, whose pitch may move. */
export function tone(seconds: number, pitch: Curve, harmonics: readonly number[], phase = 0): Samples {
  const SIZE = 2048;
  const wave = new Float32Array(SIZE + 1);
  for (const [i, level] of harmonics.entries()) {
    if (pitch(0) * (i + 1) > RATE * 0.42) break;
    for (let at = 0; at <= SIZE; at++) wave[at]! += level * Math.sin((2 * Math.PI * (i + 1) * at) / SIZE);
  }
  const sound = silence(seconds);
  let at = phase * SIZE;
  let step = 0;
  for (let i = 0; i < sound.length; i++) {
    if (i % STEP === 0) step = (pitch(i / RATE) * SIZE) / RATE;
    const cell = at | 0;
    sound[i] = wave[cell]! + (wave[cell + 1]! - wave[cell]!) * (at - cell);
    at += step;
    if (at >= SIZE) at -= SIZE;
  }
  return sound;
}

/** Lets through what lies below, round or above a frequency, which may move. `q` is how narrow, 0.7 for plain. */
export function filter(sound: Samples, kind: 'low' | 'band' | 'high', frequency: number | Curve, q = 0.7): Samples {
  let [one, two] = [0, 0];
  let [g, k, a] = [0, 1 / q, 0];
  const tune = (hertz: number) => {
    g = Math.tan((Math.PI * Math.min(hertz, RATE * 0.45)) / RATE);
    a = 1 / (1 + g * (g + k));
  };
  if (typeof frequency === 'number') tune(frequency);
  for (let i = 0; i < sound.length; i++) {
    if (typeof frequency === 'function' && i % STEP === 0) tune(frequency(i / RATE));
    const input = sound[i]!;
    const band = a * (one + g * (input - two));
    const low = two + g * band;
    one = 2 * band - one;
    two = 2 * low - two;
    sound[i] = kind === 'low' ? low : kind === 'band' ? band * k : input - k * band - low;
  }
  return sound;
}

/** The echo of a small wooden room, without the sound itself. A loop is heard twice, so that its end rings into its start. */
export function room(sound: Samples, seconds: number, round = false): Samples {
  const lengths = [887, 1021, 1193, 1361, 1523, 1741];
  const lines = lengths.map(length => new Float32Array(length));
  const gains = lengths.map(length => 0.001 ** (length / (seconds * RATE)));
  const dull = lengths.map(() => 0);
  const wet = new Float32Array(sound.length);
  const passes = round ? 2 : 1;
  for (let pass = 0; pass < passes; pass++) {
    for (let i = 0; i < sound.length; i++) {
      const t = pass * sound.length + i;
      let sum = 0;
      for (let l = 0; l < lines.length; l++) {
        // High tones die first.
        dull[l] = dull[l]! + 0.45 * (lines[l]![t % lengths[l]!]! - dull[l]!);
        sum += dull[l]!;
      }
      const shared = (sum * 2) / lines.length;
      for (let l = 0; l < lines.length; l++) lines[l]![t % lengths[l]!] = sound[i]! + (dull[l]! - shared) * gains[l]!;
      wet[i] = sum / lines.length;
    }
  }
  return wet;
}

/** Loudness in decibels as ears weigh it: of the loudest 0.4 s, or of the whole. */
export function loudness(sound: Samples, whole = false): number {
  const heard = filter(Float32Array.from(sound), 'high', 60, 0.5);
  // Ears hear tones above 1.5 kHz some 4 dB louder.
  const bright = filter(Float32Array.from(heard), 'high', 1500);
  const window = Math.round(0.4 * RATE);
  let sum = 0;
  let most = 0;
  const power = (i: number) => (heard[i]! + 0.58 * bright[i]!) ** 2;
  for (let i = 0; i < sound.length; i++) {
    sum += power(i);
    if (!whole && i >= window) sum -= power(i - window);
    if (sum > most) most = sum;
  }
  return 10 * Math.log10(most / (whole ? sound.length : window) + 1e-12);
}
export const peak = (sound: Samples) => sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);

/** Brings a sound to a loudness. What would be cut off at the top is rounded. */
export function level(sound: Samples, decibels: number, whole = false): Samples {
  const gain = 10 ** ((decibels - loudness(sound, whole)) / 20);
  const [KNEE, TOP] = [0.6, 0.89];
  return sound.map(value => {
    const loud = Math.abs(value * gain);
    if (loud <= KNEE) return value * gain;
    return Math.sign(value) * (KNEE + (TOP - KNEE) * Math.tanh((loud - KNEE) / (TOP - KNEE)));
  });
}
/** Takes care that a sound starts and ends without a crack. */
export function soften(sound: Samples, start = 0.001, end = 0.01): Samples {
  const length = sound.length / RATE;
  return shape(sound, t => Math.min(1, t / start, Math.max(0, (length - t) / end)));
}
