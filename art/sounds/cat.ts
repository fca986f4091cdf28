// The voice of cats. As in speech, the resonances of a mouth that opens and closes filter the harmonics of a pitch.
import {
  type Curve,
  curve,
  dice,
  filter,
  mix,
  noise,
  peak,
  RATE,
  type Samples,
  shape,
  silence,
  soften,
} from './samples.ts';

/** The resonances of the mouth for each vowel, in hertz. A cat's are higher than a person's, because its head is small. */
const VOWELS = {
  m: [460, 1350, 3300],
  i: [520, 2900, 4100],
  e: [800, 2500, 4000],
  a: [1300, 2050, 3900],
  o: [800, 1300, 3700],
  u: [500, 1050, 3500],
} as const;
const HEAD = [5600, 7400];

export interface Meow {
  seconds: number;
  /** Hertz, evenly over the time. */
  pitch: readonly number[];
  /** Vowels, evenly over the time: "miaou". */
  mouth: string;
  /** Share of the time until it is loudest. */
  swell?: number;
  /** Share of the time that starts with a rolled r. */
  trill?: number;
  breath?: number;
  /** How hoarse, 0 to 1. */
  rough?: number;
  seed?: number;
}

const BLOCK = 64;
const evenly = (seconds: number, values: readonly number[]): Curve =>
  curve(...values.map((value, i) => [(seconds * i) / (values.length - 1), value] as const));
/** A curve without corners: voices glide. */
const smooth =
  (line: Curve, over: number): Curve =>
  t =>
    (line(t - over) + 2 * line(t - over / 3) + 2 * line(t + over / 3) + line(t + over)) / 6;

export function meow(voice: Meow): Samples {
  const { seconds, mouth, swell = 0.35, trill = 0, breath = 0.05, rough = 0, seed = 1 } = voice;
  const pitch = smooth(evenly(seconds, voice.pitch), seconds * 0.08);
  const vowels = [...mouth] as (keyof typeof VOWELS)[];
  const over = (values: number[], glide: number) => smooth(evenly(seconds, values), glide);
  const resonance = [0, 1, 2].map(i =>
    over(
      vowels.map(vowel => VOWELS[vowel][i]!),
      0.03,
    ),
  );
  const closed = over(
    vowels.map(vowel => (vowel === 'm' ? 0.6 : 1)),
    0.02,
  );
  const roll = dice(seed);
  const sound = silence(seconds);
  const phases = new Float64Array(40);
  const levels = new Float64Array(40);
  let wander = 0;
  for (let start = 0; start < sound.length; start += BLOCK) {
    const t = start / RATE;
    wander = wander * 0.96 + (roll() - 0.5) * 0.0035;
    const hertz = pitch(t) * (1 + wander + 0.006 * Math.sin(2 * Math.PI * 6.5 * t));
    const formants = [...resonance.map(line => line(t)), ...HEAD];
    const end = Math.min(start + BLOCK, sound.length);
    for (let n = 1; n * hertz < RATE * 0.42 && n <= phases.length; n++) {
      const target = (closed(t) * through(n * hertz, formants)) / n ** 0.6;
      const step = (2 * Math.PI * hertz * n) / RATE;
      let [phase, level] = [phases[n - 1]!, levels[n - 1]!];
      const slope = (target - level) / BLOCK;
      for (let i = start; i < end; i++) {
        sound[i]! += level * Math.sin(phase);
        phase += step;
        level += slope;
      }
      phases[n - 1] = phase % (2 * Math.PI);
      levels[n - 1] = target;
    }
  }
  // A hoarse throat opens fully only every second time.
  if (rough) shape(sound, t => 1 - rough * 0.5 * (1 + Math.sin(Math.PI * pitch(t) * t)) * (0.6 + (0.4 * t) / seconds));
  const air = filter(noise(seconds, seed), 'band', resonance[1]!, 1.5);
  mix(sound, shape(air, closed), 0, breath * peak(sound) * 2);
  const rolling = curve([trill * seconds, 0.65], [trill * seconds + 0.04, 0]);
  const rolled: Curve = t => (trill ? 1 - rolling(t) * (1 - Math.max(0, Math.sin(2 * Math.PI * 27 * t))) : 1);
  const loud = smooth(
    curve([0, 0], [0.03, 0.8], [seconds * swell, 1], [seconds * 0.75, 0.7], [seconds - 0.02, 0]),
    0.012,
  );
  return soften(
    shape(sound, t => loud(t) * rolled(t)),
    0.005,
    0.03,
  );
}

/** The share of a tone that a mouth with these resonances lets through. */
function through(hertz: number, formants: readonly number[]): number {
  let share = 1;
  for (const at of formants) {
    const width = 90 + at * 0.07;
    share *= (at * at) / Math.hypot(at * at - hertz * hertz, hertz * width);
  }
  return share;
}

/** The twelve meows of the game. */
const moods = {
  plain: { seconds: 0.75, pitch: [520, 640, 690, 600, 470], mouth: 'miaaou' },
  kitten: { seconds: 0.42, pitch: [900, 1080, 1020, 820], mouth: 'mieeu' },
  begging: { seconds: 1.15, pitch: [480, 620, 700, 720, 640, 520, 430], mouth: 'miaaaaou', swell: 0.45 },
  glad: { seconds: 0.5, pitch: [420, 470, 640, 820], mouth: 'mmmei', trill: 0.6, swell: 0.7 },
  asking: { seconds: 0.6, pitch: [560, 560, 640, 860], mouth: 'meaae', swell: 0.6 },
  sleepy: { seconds: 0.95, pitch: [430, 500, 480, 420, 350], mouth: 'meaoom', breath: 0.09 },
  grumpy: { seconds: 0.7, pitch: [360, 430, 420, 340], mouth: 'maaou', rough: 0.45 },
  surprised: { seconds: 0.34, pitch: [700, 900, 780], mouth: 'maao', swell: 0.3 },
  shy: { seconds: 0.36, pitch: [740, 800, 760], mouth: 'mim', breath: 0.1 },
  proud: { seconds: 0.85, pitch: [500, 760, 740, 560, 500], mouth: 'miaaoou', swell: 0.25 },
  purring: { seconds: 0.85, pitch: [430, 500, 700, 660, 480], mouth: 'mmmaaou', trill: 0.33, swell: 0.5 },
  singing: { seconds: 1, pitch: [620, 760, 620, 820, 700, 520], mouth: 'meaeaau', swell: 0.6 },
} satisfies Record<string, Meow>;

export const cats = (Object.keys(moods) as (keyof typeof moods)[]).map((mood, i) => ({ mood, seed: i + 1 }));
export const say = (mood: keyof typeof moods, change?: Partial<Meow>) => meow({ ...moods[mood], ...change });
