// The family's island, which a turtle carries across the sea, and the hall in which members donate.
import type { Key } from '../../client/engine/anim/formats.ts';
import { arch, block, bold, both, each, flat, INK, oval, place, puff, solid, stroke, tube } from '../kit/draw.ts';
import type { Move, Puppet } from '../kit/puppet.ts';
import { smallCat } from '../parts/cat.ts';
import { fish, gold, icons, PART } from '../parts/icons.ts';
import { across, band, glow, STAGE, strewn } from '../parts/landscape.ts';
import { bush, cloud, flower, pine, roundTree, tuft } from '../parts/town.ts';
import { sign } from '../parts/widgets.ts';

/**
 * Draws the sea and the hall as plain backgrounds, and the turtle as a puppet that moves. The
 * turtle's pieces share one set of coordinates, with 0,0 in the middle of the meadow, and its
 * joints are given in the same numbers. Foam, flippers and throat are listed before the shell,
 * which covers their roots, and the head after it. Throat and head hang on the same joint, so they
 * turn together although the shell comes between them. The moves of the swimming clip come from
 * one helper.
 */
const { left, top, right, bottom } = STAGE;
/**
 * The sky ends here and the sea begins. The far islands are whole ovals centred on this line; the
 * sea is painted after them and hides their lower halves.
 */
const HORIZON = 400;
/**
 * Shared by head, throat and flippers, so that the separate parts look like one body where they
 * overlap.
 */
const TURTLE_SKIN = '#a8dc8a';

/**
 * Waves grow towards the viewer: the scale is 0.3 + y / 1300, about 0.63 just below the horizon
 * and 1.3 at y 1300. The three darts near the bottom are the shadows of fish, faint and without
 * outlines.
 */
export const familySea = () =>
  band(top, HORIZON, [0, '#58b8f7'], [1, '#e4f6f0']) +
  cloud(70, 330, 1.1) +
  cloud(640, 300, 0.9) +
  cloud(330, -20, 1.3) +
  each(
    [
      [-90, 150],
      [110, 90],
      [690, 120],
      [860, 80],
    ],
    (x, width) => flat(oval(x, HORIZON, width, width * 0.3), '#a5dccb'),
  ) +
  band(HORIZON, bottom, [0, '#9fe3ee'], [0.35, '#55c4e8'], [1, '#2f9bdc']) +
  each(strewn(46, left, HORIZON + 30, right - left - 60, bottom - HORIZON - 50), (x, y, _n) =>
    place(x, y, stroke('M0,0q12,-12 24,0q12,12 24,0', 4.5, '#ffffff', 0.55), { scale: 0.3 + y / 1300 }),
  ) +
  each(
    [
      [520, 1090],
      [580, 1060],
      [596, 1112],
    ],
    (x, y) => place(x, y, flat(`${oval(0, 0, 20, 9)}M14,0L32,-10V10Z`, '#1f6fb0', 0.35)),
  );

// The turtle is drawn round the middle of the meadow on its back.

const PATHS = 'M0,-70V190M-186,70Q-170,124 0,112Q170,124 186,70';

/**
 * The paths are stroked twice, 46 wide and then 38, which leaves a darker edge of 4 on both sides.
 * The flower with a negative x is white, and the others pass undefined to get the default colour.
 */
const meadow = () =>
  solid(puff(0, -6, 312, 178, 22, 0.12), '#9bd862', {
    shade: [0, -14],
    inside: stroke(PATHS, 46, '#d3aa62') + stroke(PATHS, 38, '#f8e3b0'),
  }) +
  pine(-190, -110, 1.5) +
  roundTree(190, -104, 1.5) +
  bush(-62, 74, 0.7) +
  each(
    [
      [66, 40],
      [-62, 152],
      [56, 158],
    ],
    (x, y) => flower(x, y, x < 0 ? '#ffffff' : undefined, 1.2),
  ) +
  each(
    [
      [-56, 10],
      [60, 80],
      [90, 158],
    ],
    (x, y) => tuft(x, y),
  );

/**
 * The pale rim comes first, then the shell, and the meadow last, which leaves the plates showing
 * along the lower edge. Each plate turns against its x to follow the curve: -290 gives about 38.7,
 * 0 stays upright and 290 gives about -38.7.
 */
const shell = () =>
  solid(oval(0, 70, 338, 200), '#f3d58a', { line: 5.5 }) +
  solid(oval(0, 36, 332, 208), '#4f9a78', {
    line: 5.5,
    inside: each(
      [
        [-290, 120],
        [-208, 180],
        [-108, 212],
        [0, 222],
        [108, 212],
        [208, 180],
        [290, 120],
      ],
      (x, y) =>
        place(x, y - 14, solid('M-48,-20L-28,-44H28L48,-20L34,22H-34Z', '#6dbb8e', { line: 4, ink: '#2f6a58' }), {
          turn: -x / 7.5,
        }),
    ),
  }) +
  meadow();

/** The turtle wears cat's ears and painted whiskers, so that it may be a member too. */
const head = () =>
  place(
    -170,
    330,
    both(side =>
      place(
        side * 56,
        -58,
        solid('M-28,12L0,-50L28,12Z', '#f9a642', { inside: flat('M-13,8L0,-26L13,8Z', '#ffb3ab') }),
        { turn: side * 26 },
      ),
    ) +
      solid(oval(0, 0, 100, 78), TURTLE_SKIN, { inside: tube('M-100,-14Q0,-112 100,-14', 16, '#e8564f') }) +
      both(
        side =>
          flat(oval(side * 40, -2, 13, 17), INK) +
          flat(oval(side * 40 - 4, -8, 5), '#ffffff') +
          flat(oval(side * 64, 24, 15, 9), '#ff9aa8', 0.8) +
          stroke(`M${side * 62},36l${side * 26},6M${side * 66},14l${side * 26},-4`, 3.4),
      ) +
      stroke('M-24,26Q-12,44 0,28Q12,44 24,26', 4.5),
    { turn: -6 },
  );

/**
 * The root of the flipper is at 0,0 and the blade hangs 150 below. The x and y passed in should
 * therefore be at or near its joint, so that it swings from the shoulder and not round some point
 * of the blade.
 */
const flipper = (x: number, y: number, turn: number, scale: number) =>
  place(
    x,
    y,
    solid('M-46,-20C-60,50 -30,120 20,150C56,110 60,40 46,-20Z', TURTLE_SKIN, {
      inside: each(
        [
          [-8, 70],
          [20, 96],
          [22, 56],
        ],
        (spotX, spotY) => flat(oval(spotX, spotY, 9), '#7fbf6c'),
      ),
    }),
    { turn, scale },
  );

/** The sardine is bait: he hopes for something bigger. */
const angler = () =>
  smallCat(150, 232, 0.4, { fur: '#fff1dc', coat: 'patch', eyes: 'closed', mouth: 'o', tilt: 8, cloth: '#5cc0ff' }) +
  tube('M168,214L290,170', 7, '#b5703c', { line: 3 }) +
  stroke('M290,170V300', 2.4) +
  place(290, 316, fish('#ffb53a', 0.7), { turn: -90 });

/**
 * Both the length of the clip and the time of the last key. They have to agree, or the movement
 * would jump when it starts over.
 */
const SWIM_MS = 6000;
/**
 * One swing out and back within a single clip. All moves keep the same beat, and swapping from and
 * to reverses one: the front flipper goes from 14 to -14 while the side one goes from -10 to 10.
 */
const sway = (joint: string, property: Move[1], from: number, to: number): Move => {
  // The first and last values are equal, so the clip can repeat without a jump: the neck is at -4,
  // at 4 after 3000 and at -4 again after 6000. The last key needs no easing, since nothing
  // follows it.
  const keys: Key[] = [
    [0, from, 'sineInOut'],
    [SWIM_MS / 2, to, 'sineInOut'],
    [SWIM_MS, from],
  ];
  return [joint, property, keys];
};

/** The shell holds still, because the family's houses stand on it. */
export const turtle = (): Puppet => ({
  scale: 1.3,
  canvas: { width: 880, height: 720, x: 440, y: 260 },
  joints: [
    { name: 'root', x: 0, y: 0 },
    { name: 'wake', parent: 'root', x: 0, y: 170 },
    { name: 'neck', parent: 'root', x: -120, y: 220 },
    { name: 'front', parent: 'root', x: 70, y: 240 },
    { name: 'side', parent: 'root', x: -272, y: 150 },
  ],
  parts: [
    { name: 'foam', joint: 'wake', drawing: flat(puff(0, 170, 362, 170, 26, 0.16), '#ffffff', 0.45) },
    { name: 'frontFlipper', joint: 'front', drawing: bold(flipper(70, 240, -36, 1), 1.6) },
    { name: 'sideFlipper', joint: 'side', drawing: bold(flipper(-272, 160, 22, 0.8), 1.6) },
    { name: 'throat', joint: 'neck', drawing: tube('M-120,190L-160,300', 116, TURTLE_SKIN, { shine: 0 }) },
    { name: 'shell', joint: 'root', drawing: shell() + angler() },
    { name: 'head', joint: 'neck', drawing: head() },
  ],
  clips: [
    {
      name: 'swim',
      duration: SWIM_MS,
      moves: [
        sway('neck', 'rotation', -4, 4),
        sway('front', 'rotation', 14, -14),
        sway('side', 'rotation', -10, 10),
        sway('wake', 'scaleX', 0.97, 1.03),
        sway('wake', 'scaleY', 0.96, 1.06),
      ],
    },
  ],
});

/**
 * Where the wall meets the floor. The pillars' bases reach from 404 to 440, across the seam. The
 * board lines below are fixed numbers whose gaps grow by 40 each time, from 50 to 250, which makes
 * the floor seem to come closer.
 */
const FLOOR = 420;

/**
 * Here x is the middle and width is half the base: 100 and 116 give a heap from -16 to 216. Its
 * foot at 520 and its top at 366 are fixed, so a larger width makes it flatter, not higher. The
 * coins keep to the inner 55 percent on both sides, where the heap is high enough to carry them.
 */
const coinHeap = (x: number, width: number) =>
  solid(`M${x - width},520Q${x - width * 0.6},380 ${x},366Q${x + width * 0.6},380 ${x + width},520Z`, gold) +
  each(strewn(9, x - width * 0.55, 410, width * 1.1, 96), (coinX, y, _n) =>
    place(coinX, y, icons.coin(), { scale: 0.5 }),
  );

/**
 * Mirrored round 360: the pillars stand at 42 and 678, and their lanterns hang further in, at 138
 * and 582. The cord begins 400 above its lantern, at y -150.
 */
const pillar = (side: -1 | 1) =>
  place(
    360 + side * 318,
    0,
    solid(block(-32, top - 10, 64, FLOOR - top + 20, 6), '#e8564f') +
      solid(block(-44, FLOOR - 16, 88, 36, 10), '#e6dcc8'),
  ) +
  place(
    360 + side * 222,
    250,
    stroke('M0,-400V-30', 4) + glow(0, 0, 90, '#fff6b0') + place(0, 0, icons.lantern(), { scale: 1.4 }),
  );

/** One cat has donated a fish bone; the treasurer has fallen asleep over the counting. */
export const donationHall = () =>
  flat(across(top, FLOOR), '#57b9c4') +
  solid(arch(360, FLOOR, 340, 300), '#b5ebd9', { line: 5, shine: null, shade: [0, 12] }) +
  glow(360, 330, 230, '#fff6c0', 0.8) +
  sign(360, 122, '众猫拾柴', { size: 32, margin: 26 }) +
  solid(across(FLOOR, bottom + 10), '#c98a4b', { shade: null, shine: null }) +
  each([[470], [560], [690], [860], [1070], [1320]], y => stroke(`M${left},${y}H${right}`, 3, '#8a5230', 0.5)) +
  both(pillar) +
  solid(oval(360, 494, 150, 36), '#e8564f', { inside: stroke(oval(360, 494, 130, 26), 5, gold) }) +
  coinHeap(100, 116) +
  smallCat(100, 396, 0.42, {
    fur: '#9aa6ba',
    coat: 'tuxedo',
    coatColor: '#ffffff',
    eyes: 'closed',
    mouth: 'o',
    tilt: 14,
  }) +
  solid(block(544, 410, 140, 108, 10), '#b5703c') +
  solid(block(534, 396, 160, 24, 8), '#e2aa68') +
  place(
    614,
    378,
    stroke('M0,-14V28M-14,-4H14M-12,10H12', 9) +
      stroke('M0,-14V28M-14,-4H14M-12,10H12', 4, '#fff8e8') +
      solid('M-16,-14Q0,-48 16,-14Z', '#fff8e8', PART),
    { turn: 12 },
  ) +
  place(614, 468, icons.heart(), { scale: 0.9 });
