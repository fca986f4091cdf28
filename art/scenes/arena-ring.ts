// The arena from within: rows of cats on the seats, and sand on the ground.
import { each, flat, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { STAGE, sky } from '../parts/landscape.ts';
import { cloud } from '../parts/town.ts';

/**
 * Joins strings of drawing into the arena's backdrop, painted from far to near, so that later
 * pieces cover earlier ones. arenaRing lays down the sky, then three tiers with a row of cats
 * after each, then the wall with its banners, the sand and the bunting. Every next tier, and last
 * the wall, hides the lower edge of the cats behind it, so a row must come right after its own
 * tier. Furs, shirts and moods follow from the seat's index, which gives the same crowd on each
 * call.
 */
const { left, right, bottom } = STAGE;

const FURS = ['#f7a845', '#9aa6ba', '#fff0d6', '#f5c9c0', '#c98250', '#d9cff0'];
const SHIRTS = ['#ff8a7a', '#7fc4f5', '#ffd86a', '#9fdc7a', '#cfa6f5'];
/** Options of `solid` for things that are far away. */
const FAR = { line: 3, ink: '#96704f', shade: null, shine: null } as const;
const FACE_INK = '#5a3c2c';
const watching = each(
  [[-10], [10]],
  x => flat(oval(x, -5, 4.6, 5.4), '#ffffff') + flat(oval(x, -4, 2.8, 3.6), FACE_INK),
);
/**
 * A negative bend arches the lids upwards for a happy squint, a positive one lets them droop for
 * sleep, since y grows downwards.
 */
const closed = (bend: number) => stroke(`M-15,-4q5,${bend} 10,0M5,-4q5,${bend} 10,0`, 2.6, FACE_INK);
const smile = stroke('M-6,4q3,4 6,0q3,4 6,0', 2.2, FACE_INK);
const roar = flat(oval(0, 6, 5, 5), '#b8433a');
/** The faces and gestures of the spectators: cheering, watching, waving a flag, smiling, and asleep. */
const MOODS = [
  (fur: string) => closed(-7) + roar + solid(oval(-32, -8, 7), fur, FAR) + solid(oval(32, -8, 7), fur, FAR),
  () => watching + smile,
  (fur: string, shirt: string) =>
    watching +
    roar +
    stroke('M31,14L37,-40', 3, FAR.ink) +
    solid('M37,-42L62,-30L35,-21Z', shirt, FAR) +
    solid(oval(31, 10, 7), fur, FAR),
  () => closed(-7) + smile,
  () => closed(5) + smile + solid(oval(12, 5, 8), '#d7f6ff', { ...FAR, line: 2 }),
];
/** A row of spectators. */
const row = (y: number, scale: number, shift: number) =>
  Array.from({ length: 15 }, (_, i) => {
    const fur = FURS[(i * 5 + Math.round(y)) % FURS.length]!;
    // Unlike the fur's index, this one isn't rounded, so y has to be a whole number or the lookup
    // finds nothing.
    const shirt = SHIRTS[(i * 2 + y) % SHIRTS.length]!;
    // The squares alone repeat 0, 3, 3, 0, 4 every five seats; the floor term moves each further
    // group of five on by one mood. The shift must be a multiple of 10 and not negative, to give a
    // whole index: 40 starts its row at mood 4, asleep.
    const mood = MOODS[(i * i + i * 2 + Math.floor(i / 5) + shift / 10) % MOODS.length]!;
    // The sine lifts the middle of the row by 22, close to the 23 by which the tier's edge rises
    // there.
    return place(
      left + 30 + i * 84 + shift,
      y + 26 - 22 * Math.sin((i / 14) * Math.PI) + (i % 2) * 5,
      solid('M-24,56C-28,0 28,0 24,56Z', shirt, FAR) +
        solid('M-24,-6L-24,-30L-10,-21Q0,-24 10,-21L24,-30L24,-6C30,22 -30,22 -24,-6Z', fur, FAR) +
        mood(fur, shirt),
      { scale },
    );
  }).join('');

const PENNANTS = ['#ff7f8f', '#ffd04a', '#7fd87a', '#6fc0ff', '#c58bff'];
const bunting = (x0: number, y0: number, x1: number, y1: number, sag: number, count: number) =>
  stroke(`M${x0},${y0}Q${(x0 + x1) / 2},${(y0 + y1) / 2 + sag * 2} ${x1},${y1}`, 4.5) +
  Array.from({ length: count }, (_, i) => {
    const t = (i + 0.5) / count;
    const x = x0 + (x1 - x0) * t;
    // This is the same quadratic curve as the cord's. Its control point lies 2 * sag below the
    // midpoint, which makes the cord hang by sag: from 150 to 210 with sag 40, the control is 260
    // and the middle 220.
    const y = (1 - t) ** 2 * y0 + 2 * t * (1 - t) * ((y0 + y1) / 2 + sag * 2) + t * t * y1;
    // The slope of the cord at t, in degrees. Draw from left to right: with x1 below x0 the
    // pennants would stand on their heads.
    const turn = (Math.atan2(y1 - y0 + sag * 4 * (1 - 2 * t), x1 - x0) * 180) / Math.PI;
    return place(x, y, solid('M-19,0H19L0,38Z', PENNANTS[i % 5]!, { line: 4, shade: [-3, -4], shine: null }), { turn });
  }).join('');

export function arenaRing() {
  const tier = (y: number, color: string) =>
    flat(`M${left},${y}Q360,${y - 46} ${right},${y}V900H${left}Z`, color) +
    stroke(`M${left},${y}Q360,${y - 46} ${right},${y}`, 5, '#c09a66');
  return (
    sky([0, '#5aa8f0'], [0.3, '#bfe4fb']) +
    each(
      [
        [80, 60, 1.1],
        [610, 40, 1.2],
        [-100, 150, 1],
        [820, 170, 1.1],
      ],
      (x, y, s) => cloud(x, y, s, 0.9),
    ) +
    tier(300, '#f3e2bd') +
    row(316, 0.9, 0) +
    tier(390, '#ecd5a6') +
    row(406, 1.05, 40) +
    tier(490, '#e6c994') +
    row(506, 1.2, 10) +
    flat(`M${left},590Q360,536 ${right},590V760H${left}Z`, '#c98a5a') +
    stroke(`M${left},590Q360,536 ${right},590`, 6, '#8a5a3c') +
    [-120, 60, 240, 480, 660, 840]
      .map(
        x =>
          solid(`M${x - 30},${572 - 14 * Math.cos((x - 360) / 400)}H${x + 30}V650L${x},634L${x - 30},650Z`, '#e8564f', {
            line: 4,
            ink: '#8a3a34',
            shine: null,
          }) + flat(star(x, 600, 13, 6.4), '#ffe28a'),
      )
      .join('') +
    flat(`M${left},690Q360,640 ${right},690V${bottom}H${left}Z`, '#f0d49a') +
    stroke(`M${left},690Q360,640 ${right},690`, 6, '#b98a54') +
    flat(oval(360, 1000, 470, 270), '#f8e3b0') +
    stroke(oval(360, 1000, 440, 246), 6, '#e0bd7a') +
    place(
      360,
      1000,
      flat('M-110,0Q-40,-54 50,-9L110,-44V44L50,9Q-40,54 -110,0Z', '#ecca8c') + flat(oval(-60, -7, 8, 7), '#f8e3b0'),
      { scaleX: 1.2, scaleY: 0.8 },
    ) +
    bunting(left, 150, 360, 210, 40, 11) +
    bunting(360, 210, right, 150, 40, 11)
  );
}
