// Every short sound of the game, by file name: how loud it is, and how it is made. Music is in music.ts.
import { cats, meow, say } from './cat.ts';
import { hertz, type InstrumentName, instruments } from './instruments.ts';
import {
  burst,
  type Curve,
  curve,
  dice,
  filter,
  mix,
  noise,
  peak,
  RATE,
  ring,
  type Samples,
  shape,
  silence,
  tone,
} from './samples.ts';
import { noteNumber } from './score.ts';

export interface Effect {
  /** Decibels, as ears weigh them; music plays at -28. What sounds at every touch is soft. */
  loud: number;
  draw: () => Samples;
}

// ---- the parts that sounds are made of

/** Sounds over each other, each at its time and level. */
function together(seconds: number, ...sounds: readonly (readonly [sound: Samples, at?: number, level?: number])[]) {
  const whole = silence(seconds);
  for (const [sound, at, level] of sounds) mix(whole, sound, at, (level ?? 1) / (peak(sound) || 1));
  return whole;
}
/** Notes one after the other; those joined by "+" sound at once. */
function run(instrument: InstrumentName, notes: string, gap: number, length = gap): Samples {
  const signs = notes.split(' ');
  const parts = signs.flatMap((sign, i) =>
    sign === '.'
      ? []
      : sign
          .split('+')
          .map(
            name =>
              [
                instruments[instrument](hertz(noteNumber(name)), i === signs.length - 1 ? length : gap),
                i * gap,
              ] as const,
          ),
  );
  const whole = silence(Math.max(...parts.map(([sound, at]) => at + sound.length / RATE)) + 0.01);
  for (const [sound, at] of parts) mix(whole, sound, at);
  return whole;
}
const drum = (name: InstrumentName) => Float32Array.from(instruments[name](0, 0));

const air = (seconds: number, pitch: Curve, loud: Curve, q = 1.2, seed = 1) =>
  shape(filter(noise(seconds, seed), 'band', pitch, q), loud);
/** The sound of something that moves fast through the air. */
const whoosh = (seconds: number, from: number, to: number, q = 1.2) =>
  air(seconds, t => from * (to / from) ** (t / seconds), curve([0, 0], [seconds * 0.45, 1], [seconds, 0]), q);
/** A tone that slides. */
const slide = (seconds: number, from: number, to: number, harmonics: readonly number[] = [1, 0.15], decay = seconds) =>
  shape(
    tone(seconds, t => from * (to / from) ** Math.min(1, t / seconds), harmonics),
    burst(0.004, decay * 1.6),
  );
const bubble = (from: number) =>
  shape(
    tone(0.09, t => from * (1 + 7 * t), [1, 0.1]),
    burst(0.004, 0.1),
  );
const coin = (pitch: number) =>
  [1, 1.48, 2.13, 2.9].reduce((sound, ratio, i) => ring(sound, pitch * ratio, 0.8 ** i, 0.3 / (1 + i)), silence(0.32));
/** Many small sounds strewn over a time. */
function strewn(seconds: number, count: number, piece: (roll: () => number, share: number) => Samples, seed = 1) {
  const roll = dice(seed);
  const whole = silence(seconds + 0.4);
  for (let i = 0; i < count; i++) {
    const share = (i + roll() * 0.8) / count;
    const sound = piece(roll, share);
    mix(whole, sound, share * seconds, (0.5 + roll() * 0.5) / (peak(sound) || 1));
  }
  return whole;
}
const crunch = (seed: number) =>
  strewn(
    0.13,
    9,
    roll => air(0.025, () => 1300 + roll() * 2400, burst(0.001, 0.022), 1.5, seed + Math.floor(roll() * 99)),
    seed,
  );
const boom = (from = 150, to = 42, decay = 0.7) =>
  together(
    decay,
    [
      shape(
        tone(decay, t => to + (from - to) * Math.exp(-t / 0.05), [1, 0.3, 0.12]),
        burst(0.003, decay),
      ),
    ],
    [air(decay, t => 250 + 1600 * Math.exp(-t / 0.06), burst(0.002, decay * 0.7), 0.6), 0, 0.7],
  );
const sparkle = (seconds: number, seed = 4) =>
  strewn(
    seconds,
    Math.round(seconds * 16),
    roll => instruments.bells(hertz(84 + [0, 2, 4, 7, 9, 12][Math.floor(roll() * 6)]!), 0.2),
    seed,
  );

// ---- the countdown: a meow for each second, each higher than the last

const SCALE = ['c5', 'd5', 'e5', 'f5', 'g5', 'a5', 'b5', 'c6', 'd6', 'e6'];
const countdown = SCALE.map((note, i): [string, Effect] => {
  const pitch = hertz(noteNumber(note));
  const mew = () => meow({ seconds: 0.3, pitch: [pitch * 0.94, pitch, pitch], mouth: 'meam', seed: i });
  return [
    `Timecount__${SCALE.length - i}`,
    {
      loud: -19,
      draw: () => together(0.6, [mew(), 0.01], [drum('wood'), 0, 0.7], [run('marimba', note, 0.4), 0, 0.6]),
    },
  ];
});

export const effects: Readonly<Record<string, Effect>> = {
  // ---- windows and buttons
  click: { loud: -26, draw: () => together(0.09, [slide(0.07, 520, 980, [1, 0.1], 0.05)], [drum('wood'), 0, 0.35]) },
  open: {
    loud: -23,
    draw: () => together(0.5, [whoosh(0.2, 500, 2200), 0, 0.3], [run('marimba', 'g5 c6', 0.07), 0.03]),
  },
  close: {
    loud: -24,
    draw: () => together(0.45, [whoosh(0.18, 1900, 450), 0, 0.3], [run('marimba', 'c6 f5', 0.06), 0.01]),
  },

  // ---- luck and loss
  up: {
    loud: -18,
    draw: () =>
      together(
        1.2,
        [run('bells', 'c5 e5 g5 c6 e6', 0.07, 0.6)],
        [whoosh(0.45, 400, 3500), 0, 0.25],
        [sparkle(0.5), 0.35, 0.25],
      ),
  },
  battle_win: {
    loud: -16,
    draw: () =>
      together(
        3,
        [run('horn', 'c4+e4+g4 c4+e4+g4 c4+e4+g4 f4+a4+c5', 0.14, 0.36)],
        [run('horn', 'd4+g4+b4 e4+g4+c5', 0.18, 1.1), 0.86],
        [run('bells', 'g5 c6 e6 g6', 0.08, 0.5), 1.04, 0.5],
        [drum('snare'), 0, 0.3],
        [drum('snare'), 0.14, 0.3],
        [drum('snare'), 0.28, 0.3],
        [drum('kick'), 0.42, 0.7],
        [drum('timpani'), 1.04, 0.6],
        [say('kitten'), 2.15, 0.7],
      ),
  },
  battle_fail: {
    loud: -18,
    draw: () =>
      together(
        2.7,
        [run('clarinet', 'd4+f4 c#4+e4 c4+eb4', 0.32, 0.3)],
        [
          shape(
            tone(0.9, t => 246.9 * (1 - 0.09 * t) * (1 + 0.02 * Math.sin(36 * t)), [1, 0.1, 0.5, 0.1, 0.25]),
            curve([0, 0], [0.05, 1], [0.6, 0.8], [0.9, 0]),
          ),
          0.96,
        ],
        [run('pizzicato', 'd3 c#3 c3 b2', 0.32), 0, 0.7],
        [say('sleepy'), 1.75, 0.6],
      ),
  },
  master_up: {
    loud: -17,
    draw: () =>
      together(
        1.6,
        [run('marimba', 'g4 g4 g4 c5+e5 . g4 c5+e5+g5', 0.09, 0.6)],
        [run('bells', 'c6+e6+g6', 0.8), 0.54, 0.6],
        [sparkle(0.6), 0.6, 0.3],
      ),
  },
  Great_re: {
    loud: -17,
    draw: () =>
      together(
        1.9,
        [run('harp', 'c5 d5 e5 g5 a5 c6 d6', 0.04, 0.3), 0, 0.7],
        [run('bells', 'e5+g5+c6 . g5+c6+e6', 0.12, 0.8), 0.3],
        [sparkle(0.7), 0.5, 0.3],
      ),
  },
  Good_re: {
    loud: -19,
    draw: () => together(1.1, [run('marimba', 'e5 g5 c6', 0.1, 0.5)], [run('bells', 'c6', 0.6), 0.2, 0.4]),
  },
  get_hero: {
    loud: -17,
    draw: () =>
      together(
        2.6,
        [run('harp', 'c4 e4 g4 c5 e5 g5 c6 e6', 0.055, 0.8), 0, 0.7],
        [run('strings', 'c4+g4+e5', 1.1, 1.1), 0.2, 0.5],
        [run('bells', 'g5 c6 e6+g6', 0.16, 0.8), 0.5],
        [sparkle(0.9), 0.8, 0.25],
        [say('glad'), 1.45, 0.7],
      ),
  },
  get_gold: {
    loud: -19,
    draw: () =>
      together(1, [strewn(0.5, 8, (roll, share) => coin(2100 + share * 900 + roll() * 500), 3)], [coin(3150), 0.56]),
  },
  get_buy_success: {
    loud: -18,
    draw: () =>
      together(
        1.2,
        [drum('wood'), 0, 0.5],
        [coin(2350), 0.06, 0.5],
        [coin(3140), 0.13, 0.6],
        [run('bells', 'e5+g5 c6+e6', 0.12, 0.6), 0.14],
      ),
  },

  // ---- adventure
  adventure_chicken: {
    loud: -18,
    draw: () =>
      together(
        1.4,
        [crunch(1)],
        [crunch(2), 0.26, 0.9],
        [crunch(3), 0.5, 0.7],
        [meow({ seconds: 0.45, pitch: [420, 520, 600, 560], mouth: 'mm' }), 0.78, 0.8],
        [run('marimba', 'g5 c6', 0.09), 1, 0.4],
      ),
  },
  adventure_bath: {
    loud: -19,
    draw: () =>
      together(
        1.8,
        [whoosh(0.5, 900, 2600, 0.7), 0, 0.5],
        [strewn(1.1, 15, roll => bubble(320 + roll() * 700), 8), 0.15],
        [run('marimba', 'e5 g5 e5 c6', 0.16), 0.5, 0.45],
      ),
  },
  adventure_battle: {
    loud: -17,
    draw: () =>
      together(
        1.5,
        [coin(1480), 0, 0.5],
        [coin(1730), 0.16, 0.6],
        [run('horn', 'a3+e4 . a3+e4+a4', 0.14, 0.5), 0.34],
        [drum('timpani'), 0.34, 0.8],
        [drum('timpani'), 0.62],
      ),
  },
  adventure_friend: {
    loud: -19,
    draw: () =>
      together(
        1.6,
        [drum('wood'), 0, 0.6],
        [drum('wood'), 0.13, 0.6],
        [drum('wood'), 0.26, 0.6],
        [run('bells', 'e5 c5', 0.28, 0.7), 0.5],
      ),
  },

  // ---- the cannons of the adventure and the world boss
  ship_fire: {
    loud: -16,
    draw: () =>
      together(1.4, [boom()], [slide(0.9, 1500, 480, [1, 0.05], 0.9), 0.16, 0.22], [whoosh(0.8, 2200, 500), 0.1, 0.3]),
  },
  attack_world_boss: {
    loud: -17,
    draw: () =>
      together(
        0.95,
        [slide(0.16, 130, 420, [1, 0.3], 0.14)],
        [boom(190, 60, 0.4), 0.02, 0.7],
        [whoosh(0.35, 700, 2600), 0.08, 0.35],
      ),
  },
  change_shell: {
    loud: -20,
    draw: () =>
      together(
        0.7,
        [drum('wood'), 0, 0.5],
        [drum('wood'), 0.07, 0.6],
        [drum('wood'), 0.14, 0.7],
        [drum('tom'), 0.25],
        [coin(1250), 0.25, 0.3],
      ),
  },

  // ---- countdown and cats
  ...Object.fromEntries(countdown),
  Timeup: {
    loud: -17,
    draw: () => together(2, [run('bells', 'c6+e6 c6+e6 c6+e6', 0.2, 1.1)], [say('begging'), 0.55, 0.9]),
  },
  ...Object.fromEntries(
    cats.map(({ mood, seed }): [string, Effect] => [`cat${seed}`, { loud: -18, draw: () => say(mood, { seed }) }]),
  ),

  // ---- fights
  get_buff: {
    loud: -20,
    draw: () => together(0.8, [run('bells', 'g5 b5 d6', 0.06, 0.3)], [slide(0.35, 420, 1250, [1, 0.1]), 0, 0.35]),
  },
  get_debuff: {
    loud: -20,
    draw: () => together(0.8, [run('clarinet', 'eb5 c5 a4', 0.08, 0.18)], [slide(0.4, 520, 150, [1, 0.3]), 0.1, 0.6]),
  },
  // A big fist.
  effect_19: {
    loud: -17,
    draw: () => together(0.5, [whoosh(0.12, 500, 1700), 0, 0.4], [boom(230, 70, 0.3), 0.08], [drum('clap'), 0.08, 0.5]),
  },
  // A frying pan.
  effect_20: {
    loud: -18,
    draw: () =>
      together(
        0.9,
        [whoosh(0.12, 500, 1500), 0, 0.3],
        [
          [620, 1010, 1570, 2240].reduce((pan, hertz, i) => ring(pan, hertz, 0.7 ** i, 0.6 / (i + 1)), silence(0.7)),
          0.1,
        ],
        [drum('tom'), 0.1, 0.6],
      ),
  },
  // A jet of water.
  effect_21: {
    loud: -20,
    draw: () =>
      together(
        0.9,
        [air(0.6, curve([0, 900], [0.25, 2600], [0.6, 1300]), curve([0, 0], [0.05, 1], [0.4, 0.7], [0.6, 0]), 0.8)],
        [strewn(0.5, 9, roll => bubble(400 + roll() * 800), 5), 0.2, 0.6],
      ),
  },
  // Soap bubbles.
  effect_22: { loud: -20, draw: () => strewn(0.7, 14, (roll, share) => bubble(450 + share * 500 + roll() * 500), 6) },
  // Ice cream falls and freezes.
  effect_23: {
    loud: -19,
    draw: () =>
      together(1, [slide(0.2, 700, 260, [1, 0.2]), 0, 0.5], [drum('tom'), 0.18, 0.7], [sparkle(0.5, 9), 0.2, 0.8]),
  },
  // The wind-ups of skills: of a warrior, an archer, a mage, a talisman and a boss.
  effect_24: {
    loud: -19,
    draw: () =>
      together(0.9, [run('horn', 'a3+e4 d4+a4', 0.12, 0.35)], [drum('tom'), 0, 0.7], [drum('tom'), 0.12, 0.9]),
  },
  effect_25: {
    loud: -20,
    draw: () => together(0.8, [whoosh(0.5, 700, 3400, 1.6)], [run('flute', 'a5 d6 e6', 0.07, 0.2), 0.08, 0.6]),
  },
  effect_26: {
    loud: -20,
    draw: () =>
      together(1.1, [run('bells', 'd5 f#5 a5 c#6 f#6', 0.07, 0.4)], [slide(0.6, 300, 900, [1, 0.05], 0.6), 0, 0.3]),
  },
  effect_27: {
    loud: -19,
    draw: () => together(1.2, [run('musicBox', 'c5+g5 e5+c6 g5+e6', 0.09, 0.7)], [sparkle(0.5), 0.2, 0.35]),
  },
  effect_28: {
    loud: -18,
    draw: () =>
      together(
        1.1,
        [run('horn', 'd3+ab3', 0.7, 0.7)],
        [boom(110, 45, 0.9), 0, 0.8],
        [say('grumpy', { pitch: [210, 250, 230, 180] }), 0.1, 0.7],
      ),
  },
  // Paper planes over a whole line.
  effect_29: {
    loud: -20,
    draw: () =>
      together(
        1,
        [whoosh(0.4, 900, 3000, 1.8)],
        [whoosh(0.4, 1100, 3400, 1.8), 0.16, 0.9],
        [whoosh(0.4, 800, 2600, 1.8), 0.32, 0.8],
      ),
  },
  // A firework.
  effect_30: {
    loud: -17,
    draw: () =>
      together(
        1.2,
        [slide(0.28, 600, 1900, [1], 0.5), 0, 0.35],
        [boom(260, 80, 0.4), 0.28],
        [
          strewn(
            0.5,
            14,
            roll => air(0.03, () => 1800 + roll() * 2500, burst(0.001, 0.025), 1.2, Math.floor(roll() * 99)),
            7,
          ),
          0.38,
          0.5,
        ],
      ),
  },
  // Lightning.
  effect_31: {
    loud: -17,
    draw: () =>
      together(
        0.8,
        [
          strewn(
            0.12,
            7,
            roll => air(0.03, () => 1500 + roll() * 3000, burst(0.001, 0.025), 1, Math.floor(roll() * 99)),
            12,
          ),
        ],
        [boom(320, 60, 0.5), 0.09],
      ),
  },
  // A wave of notes.
  effect_32: { loud: -19, draw: () => run('marimba', 'c5 e5 g5 b5 c6 b5 g5', 0.06, 0.4) },
  // Hearts.
  effect_33: {
    loud: -20,
    draw: () =>
      together(0.9, [run('musicBox', 'e5 g5 b5', 0.09, 0.5)], [drum('kick'), 0, 0.5], [drum('kick'), 0.18, 0.4]),
  },
  // A ball of yarn unrolls.
  effect_34: {
    loud: -20,
    draw: () =>
      together(
        0.9,
        [strewn(0.5, 12, (_, share) => slide(0.05, 300 + 500 * share, 420 + 600 * share, [1, 0.3], 0.04), 2)],
        [run('pizzicato', 'c4', 0.3), 0.52],
      ),
  },
  // Pages and charms flutter.
  effect_35: {
    loud: -21,
    draw: () =>
      strewn(
        0.55,
        12,
        roll =>
          air(0.05, () => 1400 + roll() * 1600, curve([0, 0], [0.02, 1], [0.05, 0]), 0.9, Math.floor(roll() * 99)),
        5,
      ),
  },
  // Steam, leaves and petals.
  effect_36: {
    loud: -21,
    draw: () =>
      together(
        1,
        [air(0.7, curve([0, 2600], [0.7, 1200]), curve([0, 0], [0.1, 1], [0.7, 0]), 0.7)],
        [run('harp', 'e5 d5 b4 a4', 0.1, 0.3), 0.05, 0.5],
      ),
  },
  // Healed.
  effect_37: {
    loud: -19,
    draw: () => together(1.2, [run('harp', 'f4 a4 c5 f5 a5', 0.07, 0.6)], [run('bells', 'c6', 0.6), 0.35, 0.5]),
  },
  // A cannon ball bursts on a planet.
  effect_38: {
    loud: -16,
    draw: () => together(1.1, [boom(210, 38, 0.9)], [crunch(4), 0.05, 0.5], [crunch(6), 0.16, 0.3]),
  },
  // Claws or an arrow, and a bump. Every normal attack ends with one of the two, so both are short and soft.
  effect_39: {
    loud: -25,
    draw: () => {
      const scratch = () => air(0.045, t => 3000 - 30_000 * t, burst(0.002, 0.04), 1.4);
      return together(0.3, [scratch(), 0, 0.8], [scratch(), 0.03], [scratch(), 0.06, 0.7], [drum('tom'), 0.02, 0.3]);
    },
  },
  effect_40: {
    loud: -25,
    draw: () => together(0.3, [slide(0.12, 760, 300, [1, 0.3], 0.1)], [drum('wood'), 0, 0.5], [drum('tom'), 0, 0.3]),
  },
};
