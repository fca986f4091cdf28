// The second half of the film: the last free cat becomes a knight and finds a captain.
import { type Faces, figure, kitten, knight, shadow, striding } from './cast.ts';
import * as props from './props.ts';
import { type Cutout, drift, during, glide, group, hops, pop, show, swing } from './reel.ts';
import * as scenery from './scenery.ts';

/** Gusts and leaves that cross the screen until `calm`. */
const wind = (calm: number) =>
  Array.from({ length: 14 }, (_, i) => {
    // Starts are spread evenly from 1.2 seconds before the shot until shortly before `calm`, and
    // each crossing takes 1.9 seconds. With `calm` at 4 the first starts at -1.2 and the last at
    // about 2.9. The negative starts mean that the air is already moving on the first frame.
    const at = (i / 14) * (calm + 0.4) - 1.2;
    // The remainder scatters the heights between -420 and 339 without a random source, so each
    // rendering gives the same picture. The first three are -420, -47 and 326.
    const y = ((i * 373) % 760) - 420;
    const x = drift(at, at + 1.9, -800, 800);
    // Multiples of 3 become gusts, which makes five gusts and nine leaves. A gust keeps its
    // height, while a leaf tumbles and sways up to 60 below its own.
    return i % 3
      ? show(props.leaf, { x, y: swing(at, at + 1.9, 0.9, y, y + 60), rotation: drift(at, at + 1.9, 0, 700) })
      : show(props.gust, { x, y });
  });

/** The box before its wearer puts it on: a kitten looks out, comes out, and polishes a pot lid until it gleams. */
function kittenInBox(brave: number, polish: number, gleam: number, dressed: number) {
  // `side` is 1 or -1 and mirrors the whole group, so one position and one opening angle serve
  // both flaps. Only the trembling differs, -16 against -7, which keeps the two from moving as
  // exact mirror images. The last keyframe throws the flap open within 0.25 seconds of `brave`.
  const flap = (side: number) =>
    group(
      { scaleX: side },
      show(props.flap, {
        x: -110,
        y: -164,
        rotation: [...swing(0, brave, 0.34, 0, side > 0 ? -16 : -7), [brave + 0.25, -215]],
      }),
    );
  // Each entry holds the time from which a face is worn. The first starts at 0, but the kitten is
  // only shown from `brave`, so it looks startled for the 0.9 seconds until `polish`.
  const faces: Faces = [
    [0, 'startled'],
    [polish, 'usual'],
    [gleam, 'eager'],
  ];
  // Later children cover earlier ones: the kitten stands behind the carton and seems to rise out
  // of it, while the lid and cloth come last, in front of everything. The box trembles until
  // `brave`, rests while the lid is polished, then leans back to -8 and tips over to 14 as it
  // lifts by 50. The joined keyframe lists need rising times, which holds because `dressed - 0.5`
  // is 2.9 seconds after `brave`.
  return group(
    {
      rotation: [...swing(0, brave, 0.14, 0, 2.2), ...glide([dressed - 0.5, 0], [dressed - 0.3, -8], [dressed, 14])],
      y: glide([dressed - 0.3, 0], [dressed, -50]),
    },
    during(
      brave,
      dressed,
      figure(
        kitten,
        faces,
        { head: { rotation: glide([brave + 0.3, 8], [polish, -9], [gleam, -9], [gleam + 0.3, 3]) } },
        {
          y: [
            [brave, 40, 'backOut'],
            [brave + 0.45, -104],
            [dressed - 0.5, -104, 'backIn'],
            [dressed - 0.15, 0],
          ],
          scale: glide([brave, 0.7], [brave + 0.2, 1]),
        },
      ),
    ),
    show(props.carton),
    during(
      0,
      brave,
      show(props.peek, {
        x: glide([0.8, 0], [1, -12], [1.8, -12], [2, 12], [2.8, 12], [3, 0]),
        y: -87,
        scaleY: [...swing(1.4, 1.6, 0.2, 1, 0.1), ...swing(3.2, 3.6, 0.2, 1, 0.1)],
      }),
    ),
    flap(1),
    flap(-1),
    group(
      { x: -70, y: -150, scale: pop(polish - 0.3) },
      show(props.lid, { scale: 1.35, rotation: swing(polish, gleam, 0.3, 0, 8) }),
      show(props.cloth, {
        x: swing(polish, gleam, 0.3, 26, -14),
        y: swing(polish + 0.07, gleam, 0.3, -10, 14),
        scale: pop(polish - 0.3, 0.9, gleam),
      }),
      show(props.sparkle, {
        x: -26,
        y: -28,
        scale: pop(gleam, 1.4, gleam + 0.5),
        rotation: drift(gleam, gleam + 0.7, 0, 120),
      }),
    ),
  );
}

/** A box trembles in the wind. At `brave` a cat comes out, polishes a pot lid and puts the box on. */
export function lastBox(seconds: number, brave: number) {
  // All later moments hang on `brave` at fixed distances, so moving it shifts the whole action.
  // With `brave` at 4, polishing starts at 4.9, the lid gleams at 6.4 and the box is on at 7.4.
  const [polish, gleam, dressed] = [brave + 0.9, brave + 2.4, brave + 3.4];
  // The knight's landing bounce runs from `dressed` to `salute`, so he stands still before his arm
  // goes up. The arm takes another 0.3 seconds, so `seconds` has to exceed `brave` by more than
  // 4.3 for the pose to be seen.
  const salute = dressed + 0.6;
  return group(
    {},
    group(
      { scale: glide([0, 1], [brave, 1.2]) },
      scenery.nightSky(),
      scenery.land(-100),
      scenery.village(-100),
      scenery.flowers(60),
      scenery.dusk({ alpha: 0.58 }),
      scenery.stars(seconds, -260),
      show(scenery.moon, { x: 190, y: -430 }),
    ),
    during(dressed, seconds, scenery.rays(seconds, { y: 40, scale: pop(dressed, 1.5), alpha: 0.13 })),
    group(
      { y: glide([0, 250], [brave, 320]), scale: glide([0, 0.9], [brave, 1.5], [dressed, 1.55], [salute, 1.8]) },
      scenery.halo({ y: -110, scale: 2.6, alpha: glide([brave, 0.2], [dressed, 0.35], [salute, 0.8]) }),
      show(shadow, { scale: glide([dressed - 0.2, 1.9], [dressed, 1.1]) }),
      during(0, dressed, kittenInBox(brave, polish, gleam, dressed)),
      during(
        dressed,
        seconds,
        figure(
          knight,
          [
            [0, 'happy'],
            [salute + 0.3, 'resolute'],
          ],
          {
            armR: {
              rotation: [
                [salute, 20, 'backOut'],
                [salute + 0.3, -22],
              ],
              x: glide([salute, 31], [salute + 0.3, 46]),
            },
            tail: { rotation: swing(dressed, seconds, 1, -6, 10) },
            head: { rotation: glide([salute, 0], [salute + 0.3, -5]) },
          },
          {
            y: [
              [dressed, -60, 'bounceOut'],
              [salute, 0],
            ],
          },
        ),
      ),
      [0, 1, 2, 3, 4, 5, 6].map(i => {
        // Seven steps of 0.9 radians add up to 6.3, almost exactly a full turn, so the puffs
        // spread evenly in all directions. Another number of puffs needs another angle.
        const [x, y] = [Math.cos(i * 0.9), Math.sin(i * 0.9)];
        // The puffs are largest at `dressed`, the very moment when the kitten in the box is
        // swapped for the knight. They are drawn over both, so the cloud covers the cut.
        const [from, to] = [dressed - 0.2, dressed + 0.5];
        // Each puff flies outwards from a centre 140 above the ground. The first has the direction
        // (1, 0), so it moves from x 30 to x 150 and stays at y -140. A scale of 0 at both ends
        // hides the puffs outside this time.
        return show(props.dust, {
          x: drift(from, to, x * 30, x * 150),
          y: drift(from, to, y * 50 - 140, y * 170 - 140),
          rotation: i * 50,
          scale: glide([from, 0], [dressed, 1.9], [to, 0]),
        });
      }),
      scenery.burst(0, -140, salute, 190),
    ),
    wind(brave),
  );
}

/** The lamps hang in the shape of the Big Dipper. */
const DIPPER = [
  [-280, -500],
  [-170, -540],
  [-76, -484],
  [20, -420],
  [70, -300],
  [232, -310],
  [262, -460],
] as const;

/** Seven lamps light up, and each one loosens a door of the prison. */
export function sevenLamps(seconds: number) {
  // This one clock drives the lamps, the doors and the knight. The lamps light from 0.45 to 2.73
  // seconds. `litAt(7)` belongs to no lamp: at 3.11 it only gives the knight's final hop its
  // second time.
  const litAt = (i: number) => 0.45 + i * 0.38;
  return group(
    { scale: glide([0, 1.04], [seconds, 1]) },
    scenery.nightSky(),
    scenery.land(0),
    scenery.flowers(200),
    scenery.dusk({ alpha: 0.58 }),
    scenery.stars(seconds, -160),
    group(
      { y: 140, scale: 0.94 },
      show(scenery.fortress),
      DIPPER.map((_, i) => {
        // Door and lamp share an index, so each door answers its own lamp. `DIPPER` is used here
        // only for its length and its indexes, not its positions.
        const at = litAt(i);
        // Index 3 is the middle of seven, which puts the doors from x -270 to 270. A door shakes
        // for 0.4 seconds and begins to narrow halfway through, which looks like swinging ajar.
        // For the first one the shaking starts at 0.45, the glow peaks at 0.65 and the door is
        // open at 1.05.
        return group(
          { x: (i - 3) * 90 },
          show(props.doorway),
          show(props.door, {
            x: -36,
            rotation: swing(at, at + 0.4, 0.13, 0, -6),
            scaleX: glide([at + 0.2, 1], [at + 0.6, 0.42]),
          }),
          scenery.halo({ y: -46, alpha: glide([at, 0], [at + 0.2, 0.8], [at + 0.8, 0.15]) }),
        );
      }),
    ),
    DIPPER.map(([x, y], i) =>
      group(
        { x, y, rotation: swing(-i / 4, seconds, 1.6, -5, 5) },
        scenery.halo({ scale: pop(litAt(i), 1.25) }),
        show(props.unlitLantern, { scale: 1.6 }),
        show(props.lantern, { scale: pop(litAt(i), 1.75) }),
      ),
    ),
    show(shadow, { x: -200, y: 430, scale: 0.85 }),
    figure(
      knight,
      [
        [0, 'startled'],
        [litAt(3), 'eager'],
        [litAt(6), 'happy'],
      ],
      { head: { rotation: glide([0, -9], [litAt(6), 9]) } },
      { x: -200, y: hops(430, 30, litAt(6), litAt(7)), scale: 0.85 },
    ),
  );
}

/** One thing on the knight's list, which gets its tick a moment after it appears. */
const packed = (thing: Cutout, scale: number, x: number, at: number) =>
  group(
    { x, scale: pop(at) },
    show(props.card),
    show(thing, { scale }),
    show(props.tick, { x: 46, y: 52, scale: pop(at + 0.5, 1.2) }),
  );

/** When things happen while the knight looks for a captain, in seconds from the start of the shot. */
const searchMoments = (seconds: number, found: number) => ({
  /** The last card of his list appears: a captain is missing. */
  missing: 3,
  /** He looks at the left of the screen, then behind a rock, and then gives up. */
  search: 4.2,
  peep: 6.4,
  sigh: 8.2,
  /** He sees the player, arrives at the screen, and hands over the hat. */
  found,
  near: found + 1.9,
  offer: found + 3.2,
  seconds,
});
/**
 * Derived from the function, so a moment added there reaches the helpers below without a second
 * list to maintain.
 */
type SearchMoments = ReturnType<typeof searchMoments>;

/** What a knight needs: a sword, a shield, food, and the captain who is missing. */
const packingList = ({ missing, found }: SearchMoments) =>
  group(
    { y: -430, scale: glide([found + 0.6, 1], [found + 0.9, 0]) },
    packed(props.sword, 1, -252, 0.4),
    packed(props.lid, 1.3, -84, 1.2),
    packed(props.fish, 1.8, 84, 2),
    group(
      { x: 252, scale: pop(missing), rotation: swing(missing + 0.4, found, 1, 0, 7) },
      show(props.card),
      show(props.captainsHat, { y: -30, scale: 0.62 }),
      show(props.question, { y: 34, scale: swing(missing, found, 0.8, 0.65, 0.8) }),
    ),
  );

/**
 * Draws only the knight's own movements: face, legs, head, arm, tail and hops. His way across the
 * screen and his growth are set by the group around him in `captainWanted`, so a moment changed in
 * one place has to be matched in the other.
 */
function searchingKnight({ missing, search, peep, sigh, found, near, offer, seconds }: SearchMoments) {
  // The entries must stay in order of time. The last two do so only if `seconds` is more than 5.7
  // after `found`, since `offer + 1.6` is `found + 4.8`. The sleeping face lasts just 0.15 seconds
  // and reads as a blink.
  const faces: Faces = [
    [0, 'usual'],
    [0.9, 'happy'],
    [missing + 0.2, 'startled'],
    [search, 'resolute'],
    [peep + 0.4, 'startled'],
    [sigh - 0.4, 'glum'],
    [found, 'startled'],
    [found + 0.7, 'eager'],
    [near + 0.7, 'asleep'],
    [near + 0.85, 'eager'],
    [offer + 1.6, 'happy'],
    [seconds - 0.9, 'eager'],
  ];
  // Makes the keyframes for the four stretches in which he walks. They are the same intervals in
  // which `captainWanted` moves him: 4.2 to 4.9, 5.4 to 6.3, 7.6 to 8.2, and the run to the
  // screen. If they drift apart, he slides without stepping or steps on the spot.
  const steps = (rest: number, peak: number) =>
    [
      [search, search + 0.7],
      [search + 1.2, peep - 0.1],
      [sigh - 0.6, sigh],
      [found + 0.9, near],
    ].flatMap(([from, to]) => swing(from!, to!, 0.26, rest, peak));
  // The legs swing by opposite angles and the body lifts by 12 in the same rhythm. The hop times
  // 1, 1.8 and 2.6 each come 0.1 seconds after a tick on his list. Hops and steps are merged into
  // one track, so they are sorted by time. He slumps until `sigh + 0.5` and straightens at
  // `found`, which therefore has to be later than 8.7.
  return figure(
    knight,
    faces,
    {
      legL: { rotation: steps(0, 36) },
      legR: { rotation: steps(0, -36) },
      head: {
        rotation: glide(
          [0.4, 0],
          [0.8, -8],
          [missing, 8],
          [search, 0],
          [search + 0.8, -14],
          [search + 1.2, -14],
          [peep, 16],
          [sigh - 0.6, 16],
          [sigh, -6],
          [found, -6],
          [found + 0.2, 0],
          [near, 0],
          [near + 0.5, 7],
          [offer, 7],
          [offer + 1, -5],
          [seconds, 4],
        ),
      },
      armR: {
        rotation: [
          ...glide([peep - 0.2, 0], [peep + 0.2, 26], [sigh, 26], [found, 26], [found + 0.3, 0]),
          ...swing(near, offer, 0.45, 0, 22),
        ],
      },
      tail: { rotation: [...swing(0, found, 1.4, -6, 10), ...swing(found + 0.1, seconds, 0.5, -6, 14)] },
    },
    {
      y: [...hops(0, 24, 1, 1.8, 2.6), ...steps(0, -12)].sort(([a], [b]) => a - b),
      scaleY: glide([sigh, 1], [sigh + 0.5, 0.93], [found, 0.93], [found + 0.15, 1.08], [found + 0.4, 1]),
    },
  );
}

/**
 * The knight has everything but a captain, and looks for one everywhere. At `found` he sees the player, runs up to the
 * screen and hands over the captain's hat.
 */
export function captainWanted(seconds: number, found: number) {
  // One set of moments goes to the list, the knight and the scenery, which keeps them in step. The
  // search runs at fixed times, and the rest follows `found`: with 10, he is near at 11.9 and
  // offers the hat at 13.2.
  const moments = searchMoments(seconds, found);
  // As he runs up, he grows from 1.35 to 2.5 but the landscape only from 1 to 1.25, which brings
  // him forward. The chick is drawn before the rock, so the rock covers it where they overlap, and
  // it vanishes at 7.6 as the rock sinks. The hat lies outside his group, in front of him and free
  // of his scale. The left heart pops up 0.3 seconds before the right one.
  const { search, peep, sigh, near, offer } = moments;
  return group(
    {},
    group(
      { scale: glide([found + 0.9, 1], [near, 1.25]) },
      scenery.dawnSky(),
      show(scenery.sun, { x: -130, y: glide([0, -60], [found, -220]), scale: 0.8 }),
      scenery.clouds(seconds, 4),
      scenery.land(-60),
      scenery.village(-60),
      scenery.flowers(110),
      show(props.chick, { x: 236, y: hops(294, 36, peep + 0.5, peep + 0.9), scale: pop(peep + 0.1, 1.4, sigh - 0.6) }),
      show(props.rock, {
        x: 310,
        y: [
          [peep, 326, 'backOut'],
          [peep + 0.3, 220],
          [sigh - 0.6, 220, 'bounceOut'],
          [sigh, 326],
        ],
        scaleX: -1,
        rotation: glide([peep, 0], [peep + 0.3, 20], [sigh - 0.6, 20], [sigh - 0.3, 0]),
      }),
    ),
    during(near, seconds, scenery.rays(seconds, { y: -60, scale: 1.5, alpha: glide([near, 0], [offer, 0.24]) })),
    packingList(moments),
    group(
      {
        x: glide(
          [search, 0],
          [search + 0.7, -200],
          [search + 1.2, -200],
          [peep - 0.1, -10],
          [sigh - 0.6, -10],
          [sigh, 0],
        ),
        y: glide([found + 0.9, 340], [near, 330]),
        scale: glide([found + 0.9, 1.35], [near, 2.5]),
      },
      show(shadow),
      searchingKnight(moments),
      show(props.question, { x: -70, y: -290, rotation: -14, scale: pop(search + 0.6, 0.6, search + 1.4) }),
      show(props.question, { x: 90, y: -290, rotation: 14, scale: pop(peep + 0.7, 0.6, sigh) }),
      show(props.exclamation, { x: 100, y: -280, rotation: 12, scale: pop(found, 0.8, found + 0.9) }),
    ),
    [-1, 1].map(side =>
      show(props.heart, {
        x: side * 280,
        y: drift(offer + 1.5, seconds, -260, -420),
        rotation: side * 14,
        scale: pop(offer + 1.6 + side * 0.15, 1.3),
      }),
    ),
    group(
      {
        y: [
          [offer, 200, 'backOut'],
          [offer + 1, 310],
        ],
        scale: pop(offer, 1),
        rotation: swing(offer, seconds, 1.6, -4, 4),
      },
      show(props.captainsHat, { scale: glide([offer + 0.3, 1.2], [offer + 1.2, 1.9]) }),
    ),
    scenery.burst(0, 250, offer + 1, 280),
  );
}

/** The knight marches towards the prison under the captain's flag. */
export const march = (seconds: number) =>
  group(
    {},
    scenery.daySky(),
    scenery.rays(seconds, { x: -200, y: -420, scale: 1.6, alpha: 0.14 }),
    show(scenery.sun, { x: -200, y: -420, scale: 0.7, rotation: swing(0, seconds, 1, -5, 5) }),
    scenery.clouds(seconds, -30),
    scenery.land(-60),
    show(scenery.fortress, { x: drift(0, seconds, 240, 190), y: -10, scale: 0.42 }),
    scenery.passing(seconds, -30, 300),
    show(scenery.road, { y: 310 }),
    Array.from({ length: 14 }, (_, i) =>
      show(scenery.pebble, {
        x: drift(0, seconds, i * 160 - 600, i * 160 - 600 - seconds * 300),
        y: 280 + ((i * 37) % 64),
      }),
    ),
    group(
      { x: drift(0, seconds, -110, 10), y: 325, scale: 1.4 },
      show(shadow),
      group(
        { y: swing(0, seconds, 0.25, 0, -14), rotation: 4 },
        group(
          { x: -50, y: -50, rotation: -14 },
          show(props.pennant, {
            y: -246,
            scaleX: swing(0, seconds, 0.4, 0.9, 0.76),
            rotation: swing(0, seconds, 0.5, 10, 2),
          }),
          show(props.pole),
        ),
        figure(
          knight,
          [
            [0, 'resolute'],
            [1.4, 'happy'],
          ],
          striding(0, seconds, 0.5),
        ),
      ),
    ),
  );
