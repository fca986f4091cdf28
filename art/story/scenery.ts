// The film's backdrops, lights and weather. Soft things are drawn small and stretched, which keeps the download small.

import { wheel } from '../effects/frames.ts';
import { arch, block, both, each, flat, oval, place, puff, solid, stroke, tube, UNSHADED } from '../kit/draw.ts';
import { EAR, HEADS } from '../parts/face.ts';
import { faint, glow, type Stop, strewn, wash } from '../parts/landscape.ts';
import { catCloud, mushroom, sunCat } from '../parts/landscape-details.ts';
import { bush, flower, houses, pine, roundTree, tuft } from '../parts/town.ts';
import { smallBubble, snore, sparkle } from './props.ts';
import { cutout, drift, glide, group, type Motion, pop, show, swing, type Value } from './reel.ts';

/** Nearly black, so that the atlas's compression leaves no specks where this colour is stretched. */
export const DARKNESS = '#0b0818';

/** A wash of colour over the whole screen, from top to bottom. */
function backdrop(name: string, ...stops: Stop[]) {
  const { id, def } = wash(...stops);
  const strip = cutout(name, `${def}<rect x="-16" y="-128" width="32" height="256" fill="url(#${id})"/>`);
  return (motion: Motion = {}) => show(strip, { scaleX: 50, scaleY: 6.8, ...motion });
}
export const daySky = backdrop('day', [0, '#4aaef5'], [0.3, '#9fdcfb'], [0.5, '#fdf4d4']);
export const nightSky = backdrop('night', [0, '#161446'], [0.5, '#4a4aa8'], [1, '#7a5ab8']);
export const stormSky = backdrop('storm', [0, '#35165e'], [0.5, '#8a44b0'], [1, '#e878b8']);
export const dawnSky = backdrop('dawn', [0, '#6f9ff0'], [0.3, '#ffc2c8'], [0.52, '#ffeab0']);
export const dusk = backdrop('dusk', [0, '#0c2488']);
export const darkness = backdrop('darkness', [0, DARKNESS]);

const light = cutout('light', glow(0, 0, 100, '#fff3a0', 0.95), 0.6);
export const halo = (motion: Motion) => show(light, motion);
const rayWheel = cutout('rays', wheel(12, 0, 800, '#ffffff', 0, 1), 0.25);
export const rays = (seconds: number, motion: Motion) =>
  show(rayWheel, { rotation: drift(0, seconds, 0, seconds * 10), ...motion });

export const sun = cutout('sun', sunCat(), 0.65);
const beamWash = wash([0, '#fff6a8', 0.75], [0.85, '#fff6a8', 0.45], [1, '#fff6a8', 0]);
/** Points down from the sun, 800 long. */
export const sunbeam = cutout('sunbeam', beamWash.def + flat('M-30,0H30L130,800H-130Z', `url(#${beamWash.id})`), 0.3);
export const moon = cutout(
  'moon',
  glow(0, 0, 130, '#fff3c0', 0.4) + flat('M20,-66A68,68,0,1,0,66,22A54,54,0,0,1,20,-66Z', '#fff0a8'),
  0.8,
);
const cloud = cutout('cloud', catCloud(0, 0), 1.2);
export const clouds = (seconds: number, pace = 8) =>
  [
    [-440, -360, 1.3],
    [-230, -640, 1.1],
    [270, -290, 1.1],
    [480, -520, 1.5],
  ].map(([x, y, scale]) => show(cloud, { x: drift(0, seconds, x!, x! + seconds * pace), y: y!, scale: scale! }));

/** Twinkling stars from the top of the screen down to `bottom`. */
export const stars = (seconds: number, bottom: number, count = 30) =>
  strewn(count, -580, -770, 1160, bottom + 770).map(([x, y, n]) =>
    show(sparkle, { x, y, scale: 0.16 + (n % 4) * 0.08, alpha: n % 3 ? 0.8 : swing(-n / 20, seconds, 1.4, 1, 0.2) }),
  );

const HILLS =
  'M-700,40C-600,-90 -480,-110 -380,-30C-280,-130 -160,-140 -40,-40C80,-110 180,-100 280,-30C400,-150 560,-120 700,0V160H-700Z';
const grass = wash([0, '#b4e478'], [1, '#7dbf48']);
const meadow = cutout(
  'meadow',
  flat(HILLS, '#a5dccb') +
    flat('M-700,20C-500,-50 -320,-20 -160,20C60,-50 300,-30 440,10C540,-20 620,-20 700,0V200H-700Z', '#8fd596') +
    grass.def +
    flat('M-700,90Q0,10 700,90V880H-700Z', `url(#${grass.id})`),
  0.36,
);
/** The meadow, with its horizon at about `y`. It reaches below any window. */
export const land = (y: number) => show(meadow, { y, scaleY: Math.max(1, (860 - y) / 880) });

const far = (name: string, drawing: string) => cutout(name, faint(drawing, '#82604e'), 0.7);
const homes = [far('bakery', houses.work()), far('shop', houses.shop()), far('inn', houses.bar())] as const;
const trees = [
  cutout('tree', roundTree(0, 0), 1.6),
  cutout('pine', pine(0, 0), 1.6),
  cutout('bush', bush(0, 0), 1.6),
] as const;
export const village = (y: number) =>
  group(
    { y },
    [-500, -350, -110, 130, 380, 530].map((x, i) => show(trees[i % 3]!, { x, y: 80 + Math.abs(x) / 14, scale: 1.1 })),
    [-240, 10, 255].map((x, i) => show(homes[i]!, { x, y: i === 1 ? 70 : 88, scale: 0.66 })),
  );

const plants = [tuft(0, 0), flower(0, 0), tuft(0, 0), flower(0, 0, '#ffffff'), mushroom(0, 0)].map((drawing, i) =>
  cutout(`plant-${i}`, drawing, 1.6),
);
/** Flowers and grass from `top` down, over a strip of land that begins at the left of the widest window. */
export const flowers = (top: number, width = 1160, x: Value = 0) =>
  group(
    { x },
    strewn(Math.round(width / 50), -580, top, width, 760 - top).map(([x, y, n]) =>
      show(plants[n % 5]!, { x, y, scale: 1.2 + (y - top) / 900 }),
    ),
  );
/** Trees and flowers that pass behind somebody who runs to the right, the nearer ones faster. */
export const passing = (seconds: number, horizon: number, pace: number) => [
  group(
    { x: drift(0, seconds, 0, (-seconds * pace) / 2) },
    Array.from({ length: 11 }, (_, i) =>
      show(trees[i % 3]!, { x: i * 190 - 560, y: horizon + 110 + (i % 2) * 24, scale: 1.5 }),
    ),
  ),
  flowers(horizon + 170, 1160 + seconds * pace, drift(0, seconds, 0, -seconds * pace)),
];

/** The demon's prison is a bathtub with towers. Its seven doors stand along y = 0. */
export const fortress = cutout(
  'fortress',
  both(
    side =>
      solid(block(side * 240 - 44, -290, 88, 160, 8), '#8a84bd') +
      solid(`M${side * 240 - 60},-286l60,-90l60,90Z`, '#d878b0') +
      solid(arch(side * 240, -216, 30, 48), '#2c2648', UNSHADED),
  ) +
    tube('M90,-170V-310Q90,-360 40,-360Q-4,-360 -4,-326', 24, '#aeb9cc') +
    solid('M-50,-296Q-4,-360 42,-296Z', '#aeb9cc') +
    each(
      [
        [-130, 76],
        [10, 90],
        [140, 66],
      ],
      (x, r) => solid(puff(x, -176, r, r * 0.56, 9), '#e6ecff', { shine: null, shadeColor: '#3f7fd0' }),
    ) +
    solid('M-346,-160Q-346,-40 -326,10H326Q346,-40 346,-160Z', '#7a74ad', {
      shade: [-14, -8],
      inside: each(strewn(16, -340, -140, 640, 130), (x, y, _) => flat(block(x, y, 46, 20, 6), '#8f89c4')),
    }) +
    solid(block(-356, -180, 712, 32, 16), '#c9c6ea'),
  0.8,
);

const TILE_PX = 200;
const tiles = cutout(
  'tiles',
  flat(block(-102, -102, 204, 204, 0), '#4f8fa8') +
    each(
      [
        [-96, -96],
        [4, -96],
        [-96, 4],
        [4, 4],
      ],
      (x, y) => flat(block(x, y, 92, 92, 12), x === y ? '#6fb4c6' : '#64a8bd'),
    ),
  0.7,
);
const floor = backdrop('floor', [0, '#8a84bd'], [0.4, '#56508c']);
export const cell = () => [
  ...Array.from({ length: 35 }, (_, i) =>
    show(tiles, { x: ((i % 7) - 3) * TILE_PX, y: (Math.floor(i / 7) - 3.5) * TILE_PX }),
  ),
  floor({ y: 60 + 128 * 3.2, scaleY: 3.2 }),
];
const bar = cutout('bar', tube('M0,-240V240', 15, '#aeb9cc'));
const rail = cutout('rail', tube('M-330,0H330', 30, '#8792ab'));
/** The front of a cell, around its middle. The bars leave the prisoners' faces free. */
export const bars = (y: number) =>
  group(
    { y },
    [-540, -432, -324, -108, 108, 324, 432, 540].map(x => show(bar, { x })),
    [-240, 240].map(y => show(rail, { y, scaleX: 2 })),
  );
export const shower = cutout(
  'shower',
  tube('M0,-460V-30', 16, '#aeb9cc') + solid('M-50,0Q0,-74 50,0Z', '#cfdbe8') + stroke('M-54,0H54', 8),
);

/** Bubbles that rise across the whole screen. */
export const fizz = (seconds: number, count = 16) =>
  strewn(count, -560, -500, 1120, 1500).map(([x, y, n]) =>
    show(smallBubble, {
      x: swing(-n / 9, seconds, 2.2, x, x + 26),
      y: drift(0, seconds, y, y - seconds * (60 + (n % 4) * 22)),
      scale: 0.5 + (n % 3) * 0.3,
    }),
  );

/** Three Zs that rise one after another. */
export const snores = (x: number, y: number, from: number, size = 1) =>
  [0, 1, 2].map(i => {
    const at = from + i * 0.55;
    return show(snore, {
      x: drift(at, at + 1.7, x, x + 70 * size),
      y: drift(at, at + 1.7, y, y - 130 * size),
      scale: pop(at, size * (0.6 + i * 0.2), at + 1.5),
      rotation: 12,
    });
  });

/** Sparkles that fly apart. */
export const burst = (x: number, y: number, at: number, reach: number) =>
  group(
    {
      x,
      y,
      scale: [
        [at, 0, 'cubicOut'],
        [at + 0.7, 1, 'step'],
        [at + 0.75, 0],
      ],
      alpha: glide([at + 0.4, 1], [at + 0.7, 0]),
    },
    Array.from({ length: 8 }, (_, i) =>
      show(sparkle, {
        x: Math.cos(i * 0.785 + 0.3) * reach,
        y: Math.sin(i * 0.785 + 0.3) * reach,
        scale: i % 2 ? 0.5 : 0.8,
      }),
    ),
  );

const catShape = place(
  0,
  150,
  flat(HEADS.round, '#000000') + both(side => place(0, 0, flat(EAR, '#000000'), { scaleX: side })),
);
const keyhole = cutout(
  'keyhole',
  `<mask id="hole">${flat(block(-130, -130, 260, 260, 0), '#ffffff')}${catShape}</mask><g mask="url(#hole)">${flat(block(-130, -130, 260, 260, 0), DARKNESS)}</g>` +
    stroke(block(-126, -126, 252, 252, 0), 8, DARKNESS),
  1.2,
);
/** Darkness with a hole in the shape of a cat's head. The hole is wider than any window at a scale of 16. */
export const iris = (motion: Motion) =>
  group(
    motion,
    show(keyhole),
    [0, 90, 180, 270].flatMap(rotation => [
      group(
        { rotation },
        darkness({ y: 150, scaleX: 12, scaleY: 0.25 }),
        darkness({ y: 900, scaleX: 120, scaleY: 5.9 }),
      ),
    ]),
  );
export const road = cutout(
  'road',
  flat(block(-700, -64, 1400, 134, 0), '#d3aa62') + flat(block(-700, -58, 1400, 118, 0), '#f8e3b0'),
  0.3,
);
export const pebble = cutout('pebble', flat(oval(0, 0, 22, 7), '#e8c988'));
