// The band: each plays one note of a pitch in hertz for some seconds. Round and soft, all of them.
import { burst, curve, filter, mix, noise, ring, type Samples, shape, silence, soften, tone } from './samples.ts';

export type Instrument = (pitch: number, seconds: number) => Samples;

interface Strings {
  /** Seconds to silence at middle C; high strings die sooner. */
  decay: number;
  /** How fast the harmonics get weaker: 1 is bright, 2 dull. */
  slope: number;
  /** Where the string is plucked, as a share of its length. */
  at: number;
  /** The knock on the body. */
  knock: number;
  /** Seconds that the note rings on when the finger leaves. */
  release?: number;
}
function plucked({ decay, slope, at, knock, release = 0.12 }: Strings): Instrument {
  return (pitch, seconds) => {
    const longest = decay * (262 / pitch) ** 0.55;
    const length = Math.min(seconds + release, longest * 1.1);
    const sound = silence(length);
    for (let n = 1; n <= 12; n++) {
      const level = Math.abs(Math.sin(Math.PI * n * at)) / n ** slope;
      const dies = longest / (1 + 0.3 * (n - 1));
      // Real strings are a little stiff, and swing in two planes.
      const stretched = pitch * n * Math.sqrt(1 + 0.00008 * n * n);
      ring(sound, stretched, level * 0.72, dies * 0.8);
      ring(sound, stretched * 1.0009, level * 0.28, dies);
    }
    ring(sound, 185, knock, 0.07);
    ring(sound, 410, knock * 0.5, 0.035);
    return soften(sound, 0.002, Math.min(release, length / 2));
  };
}

/** Tones of a struck bar: ratio to the pitch, level, and share of the decay. */
type Bar = readonly (readonly [ratio: number, level: number, decay: number])[];
function struck(decay: number, bar: Bar, mallet: number): Instrument {
  return pitch => {
    const longest = decay * (523 / pitch) ** 0.7;
    const sound = silence(longest);
    for (const [ratio, level, share] of bar) ring(sound, pitch * ratio, level, longest * share);
    mix(sound, filter(shape(noise(0.02, 3), burst(0.001, 0.012)), 'low', 1400), 0, mallet);
    return soften(sound, 0.0015, longest * 0.2);
  };
}

interface Pipe {
  harmonics: readonly number[];
  attack: number;
  release: number;
  /** Depth as a share of the pitch, and speed in hertz. */
  vibrato: readonly [depth: number, speed: number];
  breath?: number;
  /** Several players, this far out of tune with each other. */
  choir?: number;
}
function blown({ harmonics, attack, release, vibrato: [depth, speed], breath = 0, choir = 0 }: Pipe): Instrument {
  return (pitch, seconds) => {
    const length = seconds + release;
    const sound = silence(length);
    const players = choir ? [-1, 0, 1] : [0];
    for (const player of players) {
      const own = pitch * (1 + player * choir);
      const pitchAt = (t: number) =>
        own *
        (1 - 0.012 * Math.exp(-t / 0.03)) *
        (1 +
          depth * Math.min(1, Math.max(0, t - 0.18) * 3) * Math.sin(2 * Math.PI * (speed + player * 0.4) * t + player));
      mix(sound, tone(length, pitchAt, harmonics, (player + 1) * 0.31), 0, 1 / players.length);
    }
    if (breath) {
      const air = filter(noise(length, Math.round(pitch)), 'band', pitch * 2, 1.2);
      mix(
        sound,
        shape(air, t => breath * (0.5 + 1.5 * Math.exp(-t / 0.05))),
      );
    }
    const held = Math.max(attack, seconds);
    return shape(
      sound,
      curve([0, 0], [attack * 0.5, 0.62], [attack, 1], [held, 0.86], [held + release * 0.4, 0.3], [held + release, 0]),
    );
  };
}

const hit = (draw: () => Samples): Instrument => {
  let drawn: Samples | undefined;
  return () => {
    drawn ??= soften(draw(), 0.0008, 0.02);
    return drawn;
  };
};
function drum(from: number, to: number, decay: number, skin: number) {
  const sound = tone(decay, t => to + (from - to) * Math.exp(-t / 0.022), [1, 0.12, 0.04]);
  mix(sound, filter(noise(0.03, 5), 'low', 900), 0, skin);
  return shape(sound, burst(0.002, decay));
}
const rustle = (attack: number, decay: number, from: number, level: number, seed = 2) =>
  shape(filter(filter(noise(attack + decay, seed), 'high', from), 'low', 9000), t => level * burst(attack, decay)(t));

export const instruments = {
  ukulele: plucked({ decay: 1.7, slope: 1.1, at: 0.27, knock: 0.12 }),
  harp: plucked({ decay: 3, slope: 1.6, at: 0.4, knock: 0.03, release: 1.1 }),
  pizzicato: plucked({ decay: 0.55, slope: 1.5, at: 0.3, knock: 0.2 }),
  bass: plucked({ decay: 1.5, slope: 1.75, at: 0.35, knock: 0.05, release: 0.07 }),

  marimba: struck(
    0.75,
    [
      [1, 1, 1],
      [3.98, 0.16, 0.22],
      [9.7, 0.04, 0.07],
    ],
    0.35,
  ),
  musicBox: struck(
    1.9,
    [
      [1, 0.8, 1],
      [1.003, 0.25, 0.8],
      [3, 0.06, 0.3],
      [5.2, 0.07, 0.12],
    ],
    0.08,
  ),
  bells: struck(
    1.3,
    [
      [1, 1, 1],
      [2.76, 0.13, 0.35],
      [5.4, 0.05, 0.12],
    ],
    0.1,
  ),

  flute: blown({ harmonics: [1, 0.32, 0.1, 0.03], attack: 0.07, release: 0.1, vibrato: [0.005, 5], breath: 0.09 }),
  whistle: blown({ harmonics: [1, 0.05, 0.02], attack: 0.04, release: 0.07, vibrato: [0.008, 5.6], breath: 0.05 }),
  clarinet: blown({
    harmonics: [1, 0.05, 0.42, 0.05, 0.2, 0.03, 0.07],
    attack: 0.03,
    release: 0.07,
    vibrato: [0.002, 5],
    breath: 0.01,
  }),
  horn: blown({
    harmonics: [1, 0.72, 0.42, 0.24, 0.12, 0.06, 0.03],
    attack: 0.045,
    release: 0.09,
    vibrato: [0.002, 4.6],
    choir: 0.0016,
  }),
  strings: blown({
    harmonics: [1, 0.5, 0.3, 0.17, 0.11, 0.07, 0.04, 0.03],
    attack: 0.28,
    release: 0.4,
    vibrato: [0.0035, 5.2],
    choir: 0.0035,
  }),

  kick: hit(() => drum(150, 54, 0.26, 0.25)),
  tom: hit(() => drum(190, 82, 0.42, 0.3)),
  timpani: hit(() => {
    const sound = silence(1.4);
    for (const [ratio, level, decay] of [
      [1, 1, 1.3],
      [1.5, 0.5, 0.9],
      [1.98, 0.3, 0.6],
      [2.44, 0.15, 0.4],
    ] as const)
      ring(sound, 73.4 * ratio, level, decay);
    return mix(sound, filter(noise(0.05, 9), 'low', 500), 0, 0.6);
  }),
  snare: hit(() => {
    const sound = rustle(0.002, 0.17, 1600, 0.8, 7);
    ring(sound, 196, 0.35, 0.09);
    return ring(sound, 330, 0.18, 0.06);
  }),
  brush: hit(() => rustle(0.02, 0.14, 2200, 0.7, 11)),
  shaker: hit(() => rustle(0.022, 0.06, 4200, 0.8, 13)),
  wood: hit(() => ring(ring(ring(silence(0.12), 720, 1, 0.07), 1130, 0.4, 0.045), 1890, 0.12, 0.02)),
  clap: hit(() => {
    const sound = silence(0.2);
    for (const at of [0, 0.011, 0.021]) mix(sound, filter(rustle(0.001, 0.09, 800, 0.7, 17), 'band', 1500, 0.8), at);
    return sound;
  }),
  triangle: hit(() => ring(ring(ring(silence(0.9), 4150, 0.5, 0.8), 6230, 0.2, 0.5), 2410, 0.1, 0.3)),
} satisfies Record<string, Instrument>;

export type InstrumentName = keyof typeof instruments;
export const hertz = (note: number) => 440 * 2 ** ((note - 69) / 12);
