// Three animated figures: the balloon with a gift, the lucky cat, and the banners at the end of a fight.
import type { Key } from '../../client/engine/anim/formats.ts';
import { block, bold, each, flat, oval, place, puff, solid, star, stroke, tube } from '../kit/draw.ts';
import { type Move, move, type Puppet } from '../kit/puppet.ts';
import { caption, type Lettering } from '../kit/text.ts';
import type { Cat } from '../parts/cat.ts';
import { headOf, puppetOf } from '../parts/figure.ts';
import { glow } from '../parts/landscape.ts';
import { basket, hull } from '../parts/town.ts';
import { ribbon } from '../parts/widgets.ts';

/**
 * Makes a track with a single key at 0 ms, for a value that stays the same through a clip. The
 * balloon uses it to set parts that a clip must not show to alpha 0: the box and lid in `stand2`,
 * the hull and basket in `stand3`.
 */
const step = (value: number): readonly Key[] => [[0, value]];

// ---- the balloon that brings a gift. Its layout hangs it high and to the left of its origin.
const AIR = { x: -9.6, y: -111.4 };
/**
 * Hull and basket are drawn round the same origin and must get the same shift, or they come apart.
 * The `air` joint sits 60 above that point, at y -171.4, so the sway of ±3 degrees turns about a
 * spot high in the hull.
 */
const aloft = (drawing: string) => place(AIR.x, AIR.y, drawing);
/**
 * The gift's anchor lies 56 below AIR, at y -55.4. The `gift` and `top` joints and the light, box
 * and lid drawings are all worked out from it, so a change to AIR carries them along. A joint and
 * its drawing use the same coordinates, which makes scaling and turning happen about the gift
 * itself.
 */
const [BASKET_X, BASKET_Y] = [AIR.x, AIR.y + 56];
/**
 * The yellow band runs from y -2 to 18, exactly the height of the box, so the two must be resized
 * together. The lid is a separate drawing because `stand3` throws it off through the `top` joint
 * while the box stays.
 */
const box = () =>
  solid(block(-15, -2, 30, 20, 3), '#ff7fa8', { line: 3.2, shade: [-2, -3], shine: [1, 2] }) +
  flat('M-3.5,-2H3.5V18H-3.5Z', '#ffe14d');
/**
 * Placed at the same point as the box, the lid spans y -10 to -1 and so overlaps the box's top
 * edge at -2 by one unit. It is 36 wide against 30, which leaves a rim of 3 on both sides. The bow
 * starts and ends at 0,-10, the middle of the lid's top.
 */
const lid = () =>
  solid(block(-18, -10, 36, 9, 3), '#ff9fc0', { line: 3.2, shade: null, shine: null }) +
  solid('M0,-10C-14,-8 -14,-21 -6,-20C-2,-19 0,-14 0,-10C0,-14 2,-19 6,-20C14,-21 14,-8 0,-10Z', '#ffe14d', {
    line: 2.8,
    shade: null,
    shine: null,
  });
/**
 * Ten rays at steps of 36 degrees fill the whole circle; another number of rays needs another
 * step. A ray is narrow near the middle and 10 wide at its far end. The part starts with alpha 0,
 * and `stand3` brings it up from 1360 ms, just as the squeezed gift begins to spring open, and
 * turns it by 40 degrees up to 2000 ms.
 */
const light = () =>
  glow(0, 0, 46, '#fff3a0', 0.95) +
  Array.from({ length: 10 }, (_, i) => place(0, 0, flat('M0,-12L5,-50H-5Z', '#fffbe0', 0.85), { turn: i * 36 })).join(
    '',
  );

/** Its clips: the balloon drifts; it flies away without its gift; the gift opens. */
export const giftBalloon: Puppet = {
  scale: 3.4,
  canvas: { width: 220, height: 300, x: 120, y: 270 },
  joints: [
    { name: 'root', x: 0, y: 0, scaleX: 5.6, scaleY: 5.6 },
    { name: 'air', parent: 'root', x: AIR.x, y: AIR.y - 60 },
    { name: 'gift', parent: 'air', x: BASKET_X, y: BASKET_Y },
    { name: 'top', parent: 'gift', x: BASKET_X, y: BASKET_Y - 8 },
  ],
  parts: [
    { name: 'light', joint: 'gift', drawing: place(BASKET_X, BASKET_Y - 6, light()), alpha: 0 },
    { name: 'hull', joint: 'air', drawing: aloft(bold(hull(), 1.6)) },
    { name: 'box', joint: 'gift', drawing: place(BASKET_X, BASKET_Y - 16, bold(box(), 1.4)) },
    { name: 'lid', joint: 'top', drawing: place(BASKET_X, BASKET_Y - 16, bold(lid(), 1.4)) },
    { name: 'basket', joint: 'air', drawing: aloft(bold(basket(), 1.6)) },
  ],
  clips: [
    {
      name: 'stand1',
      duration: 3600,
      moves: [
        move('air', 'rotation', [0, -3, 'sineInOut'], [1800, 3, 'sineInOut'], [3600, -3]),
        move(
          'air',
          'y',
          [0, 0, 'sineInOut'],
          [900, -4, 'sineInOut'],
          [1800, 0, 'sineInOut'],
          [2700, -4, 'sineInOut'],
          [3600, 0],
        ),
      ],
    },
    {
      name: 'stand2',
      duration: 1800,
      moves: [
        ['box', 'alpha', step(0)],
        ['lid', 'alpha', step(0)],
        move('air', 'y', [0, 0, 'sineIn'], [300, 6, 'cubicIn'], [1500, -210]),
        move('air', 'x', [0, 0, 'sineInOut'], [500, 10, 'sineInOut'], [1000, -8, 'sineInOut'], [1500, 14]),
        move('air', 'rotation', [0, 0, 'sineInOut'], [500, -7, 'sineInOut'], [1000, 7, 'sineInOut'], [1500, 0]),
        move('hull', 'alpha', [900, 1], [1500, 0]),
        move('basket', 'alpha', [900, 1], [1500, 0]),
      ],
    },
    {
      name: 'stand3',
      duration: 2000,
      moves: [
        ['hull', 'alpha', step(0)],
        ['basket', 'alpha', step(0)],
        move(
          'gift',
          'scaleX',
          [0, 1, 'backOut'],
          [400, 1.7],
          [1250, 1.7, 'sineOut'],
          [1380, 1.95, 'backOut'],
          [1600, 1.7],
        ),
        move(
          'gift',
          'scaleY',
          [0, 1, 'backOut'],
          [400, 1.7],
          [1250, 1.7, 'sineOut'],
          [1380, 1.35, 'backOut'],
          [1600, 1.8],
        ),
        move('gift', 'rotation', [700, 0], [760, 9], [840, -9], [920, 9], [1000, -9], [1080, 7], [1160, -7], [1250, 0]),
        move('top', 'y', [1380, 0, 'cubicOut'], [1800, -46]),
        move('top', 'rotation', [1380, 0, 'cubicOut'], [1800, 64]),
        move('lid', 'alpha', [1600, 1], [1900, 0]),
        move('light', 'alpha', [1360, 0, 'cubicOut'], [1550, 1]),
        move('light', 'rotation', [1360, 0], [2000, 40]),
      ],
    },
  ],
};

// ---- the cat that waves fortune in
const lucky = (): Cat => ({
  fur: '#ffffff',
  coat: 'patch',
  coatColor: '#f2a04e',
  muzzle: '#ffffff',
  eyes: 'happy',
  mouth: 'smile',
  wide: 12,
  tail: '',
  cloth: '#ffffff',
  stance: 26,
  over:
    solid('M-40,-90Q0,-64 40,-90L42,-76Q0,-50 -42,-76Z', '#ef4f4a', { line: 4, shade: [0, -3], shine: null }) +
    solid(oval(0, -62, 11), '#ffcb3d', { line: 3.6, shade: [-1, -3], shine: [1, 2] }) +
    stroke('M0,-62V-54M-6,-62H6', 2.8),
  armL: [-32, -40, -58, -56],
  frontL:
    place(
      -6,
      -34,
      solid(oval(0, 0, 26, 33), '#ffcb3d', { shade: [-4, -6] }) +
        stroke(oval(0, 0, 19, 26), 2.8, '#d98e12') +
        place(0, 0, caption(0, 0, '福', 28, { fill: '#a5620c', outline: 0 }), { scaleX: -1, scaleY: 1 }),
    ) + solid(oval(-32, -40, 14.5, 13.5), '#ffffff', { shade: [-2, -4], shine: null }),
  armR: [31, -76, 31, -76],
  frontR:
    tube('M34,-74Q104,-78 104,-138', 28, '#ffffff', { shine: 0 }) +
    solid(oval(104, -148, 21, 20), '#ffffff', { shade: [-3, -5], shine: null }) +
    flat(oval(104, -144, 8, 6), '#ffb3ab') +
    each(
      [
        [94, -156],
        [104, -160],
        [114, -156],
      ],
      (x, y) => flat(oval(x, y, 3), '#ffb3ab'),
    ),
});
/**
 * The first and last keys of a track hold the same value (arm 0, head -3, body 1), so the clip can
 * repeat without a jump. The arm and the body make two swings of 800 ms while the head makes one
 * of 1600. `lucky` gives `armR` two equal ends, 31,-76, so the raised arm that is seen is the tube
 * and paw drawn in `frontR`.
 */
export const luckyCat: Puppet = puppetOf(
  lucky,
  [
    {
      name: 'stand',
      duration: 1600,
      moves: [
        move(
          'armR',
          'rotation',
          [0, 0, 'sineInOut'],
          [400, 20, 'sineInOut'],
          [800, 0, 'sineInOut'],
          [1200, 20, 'sineInOut'],
          [1600, 0],
        ),
        move('head', 'rotation', [0, -3, 'sineInOut'], [800, 3, 'sineInOut'], [1600, -3]),
        move(
          'body',
          'scaleY',
          [0, 1, 'sineInOut'],
          [400, 1.03, 'sineInOut'],
          [800, 1, 'sineInOut'],
          [1200, 1.03, 'sineInOut'],
          [1600, 1],
        ),
      ],
    },
  ],
  2.4,
);

// ---- the end of a fight. These animations loop from 500 ms on.
const banner = (words: string, color: string, style: Lettering) =>
  place(-230, -62, ribbon(460, 124, '', { color })) + caption(0, -8, words, 74, style);
/**
 * Drawn round its own origin with the tip at y -12 and the two sides mirrored about x 0, so the x
 * from RAIN is the middle of the drop.
 */
const drop = () =>
  solid('M0,-12C5,-3 8,1 8,5C7,12 -7,12 -8,5C-8,1 -5,-3 0,-12Z', '#8fd4ff', { line: 2.8, shade: null, shine: null });
/**
 * Moves the head down by 128 times its scale, so the point 128 above the origin of `headOf`'s
 * drawing lands on 0 at whatever size. At 0.95 the shift is 121.6. The callers then lift the
 * result by 122, which puts that point at y -122, above the banner.
 */
const headOn = (cat: () => Cat, scale: number) => place(0, 128 * scale, bold(headOf(cat()), 3), { scale });
/**
 * Holds a scale at 0 until `start`, then springs past 1 and settles there 260 ms later. `pop(60)`
 * is done at 320 ms and `pop(240)` at 500, the moment the loop begins, so 240 is the latest start
 * that fits. Give scaleX and scaleY the same start, or the part is distorted while it grows.
 */
const pop = (start: number): Key[] => [
  [0, 0, 'step'],
  [start, 0.01, 'backOut'],
  [start + 260, 1],
];
/**
 * Rests until 500 ms, rises by `height` (up is negative y) and is back at 0 at 2500, so the loop
 * closes. The 2500 is fixed here and must match the clip's duration. `late` moves only the peak:
 * with 200 it comes at 1450 ms instead of 1250, which puts the two stars out of step. It must stay
 * below 1250 to keep the keys in order.
 */
const bob = (target: string, height: number, late = 0): Move =>
  move(target, 'y', [0, 0], [500, 0, 'sineInOut'], [1250 + late, -height, 'sineInOut'], [2500, 0]);

/**
 * Everything arrives before 500 ms: the sign pops at 60, the cat waits 110 lower until 160 and is
 * up at 480, the stars follow at 200 and 240. From there on a track must have the same value at
 * 500 and 2500, or the loop jumps. The stars' ±150,-96 stands in both joint and drawing, so they
 * grow about their own middle; change both together.
 */
export const victory: Puppet = {
  scale: 1.5,
  canvas: { width: 640, height: 640, x: 320, y: 380 },
  joints: [
    { name: 'root', x: 0, y: 0 },
    { name: 'sign', parent: 'root', x: 0, y: 0 },
    { name: 'cat', parent: 'root', x: 0, y: -40 },
    { name: 'starL', parent: 'root', x: -150, y: -96 },
    { name: 'starR', parent: 'root', x: 150, y: -96 },
  ],
  parts: [
    {
      name: 'head',
      joint: 'cat',
      drawing: place(
        0,
        -122,
        headOn(() => ({ eyes: 'happy', mouth: 'shout' }), 0.95),
      ),
    },
    {
      name: 'banner',
      joint: 'sign',
      drawing: banner('胜 利', '#e8564f', { fill: '#ffe14d', top: '#fffbd0', drop: 5 }),
    },
    {
      name: 'left',
      joint: 'starL',
      drawing: place(-150, -96, solid(star(0, 0, 44, 22), '#ffd02e', { line: 5 }), { turn: -14 }),
    },
    {
      name: 'right',
      joint: 'starR',
      drawing: place(150, -96, solid(star(0, 0, 44, 22), '#ffd02e', { line: 5 }), { turn: 14 }),
    },
  ],
  clips: [
    {
      name: 'victory',
      duration: 2500,
      moves: [
        ['sign', 'scaleX', pop(60)],
        ['sign', 'scaleY', pop(60)],
        move(
          'cat',
          'y',
          [0, 110],
          [160, 110, 'backOut'],
          [480, 0],
          [500, 0, 'sineInOut'],
          [1000, -10, 'sineInOut'],
          [1500, 0, 'sineInOut'],
          [2000, -10, 'sineInOut'],
          [2500, 0],
        ),
        ['starL', 'scaleX', pop(200)],
        ['starL', 'scaleY', pop(200)],
        ['starR', 'scaleX', pop(240)],
        ['starR', 'scaleY', pop(240)],
        bob('starL', 12),
        bob('starR', 12, 200),
      ],
    },
  ],
};

/**
 * Pairs of a drop's x and its head start in milliseconds. With 560, a drop is already 560 * 0.16 =
 * 89.6 down at 500 ms, lands at 940, returns to the top at 941, lands again at 1940 and has come
 * back to 89.6 at 2500. The first landing is at 1500 minus this number, so it must stay below 1000
 * to come after the key at 500.
 */
const RAIN = [
  [-128, 0],
  [-72, 420],
  [-20, 180],
  [38, 560],
  [92, 300],
  [138, 80],
] as const;
/**
 * The sign drops in and bounces, the cat rises, and the sky slides in from 500 to the right, all
 * settled by 500 ms. The drops hang on joints under `sky`, so they follow the cloud as it sways by
 * 18. Their alpha stays 0 until 500, which hides them during the entrance. The names `fall0`,
 * `drop0` and so on come from the index in RAIN and must agree in joints, parts and moves.
 */
export const failure: Puppet = {
  scale: 1.5,
  canvas: { width: 640, height: 640, x: 320, y: 380 },
  joints: [
    { name: 'root', x: 0, y: 0 },
    { name: 'sign', parent: 'root', x: 0, y: 0 },
    { name: 'cat', parent: 'root', x: 0, y: -40 },
    { name: 'sky', parent: 'root', x: 0, y: -210 },
    ...RAIN.map(([x], i) => ({ name: `fall${i}`, parent: 'sky', x, y: -190 })),
  ],
  parts: [
    ...RAIN.map(([x], i) => ({ name: `drop${i}`, joint: `fall${i}`, drawing: place(x, -240, drop()) })),
    {
      name: 'head',
      joint: 'cat',
      drawing: place(
        0,
        -122,
        headOn(() => ({ fur: '#9aa6ba', eyes: 'sleepy', mouth: 'frown' }), 0.95),
      ),
    },
    {
      name: 'banner',
      joint: 'sign',
      drawing: banner('失 败', '#6f82b0', { fill: '#dfe8f6', top: '#ffffff', drop: 5 }),
    },
    {
      name: 'cloud',
      joint: 'sky',
      drawing: place(0, -276, bold(solid(puff(0, 0, 150, 44, 11, 0.3), '#7f8fb8', { shade: [-5, -10] }), 2)),
    },
  ],
  clips: [
    {
      name: 'failure',
      duration: 2500,
      moves: [
        move('sign', 'y', [0, -320], [60, -320, 'bounceOut'], [480, 0]),
        move('cat', 'y', [0, 110], [200, 110, 'sineOut'], [500, 0, 'sineInOut'], [1500, 8, 'sineInOut'], [2500, 0]),
        move('cat', 'rotation', [500, -3, 'sineInOut'], [1500, 3, 'sineInOut'], [2500, -3]),
        move('sky', 'x', [0, 500, 'cubicOut'], [480, 0], [500, 0, 'sineInOut'], [1500, 18, 'sineInOut'], [2500, 0]),
        // Each drop falls twice in the two seconds that go round, and starts where it ended.
        ...RAIN.flatMap(([, late], i): Move[] => [
          move(
            `fall${i}`,
            'y',
            [0, 0, 'step'],
            [500, late * 0.16, 'cubicIn'],
            [500 + 1000 - late, 200],
            [501 + 1000 - late, 0, 'cubicIn'],
            [500 + 2000 - late, 200],
            [501 + 2000 - late, 0, 'cubicIn'],
            [2500, late * 0.16],
          ),
          move(`drop${i}`, 'alpha', [0, 0, 'step'], [500, 1, 'step']),
        ]),
      ],
    },
  ],
};
