// The ten worlds of the campaign. Each has a landmark and colours, from which its planet and battlefield are drawn.
import { block, each, flat, INK, oval, place, puff, type Solid, solid, star, stroke, tube } from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { icons } from './icons.ts';
import type { Stop } from './landscape.ts';

const SOFT: Solid = { line: 4, shade: [-4, -6], shine: [3, 5] };
const PLAIN: Solid = { line: 3.4, shade: null, shine: null };
const face = (x: number, y: number, k = 1) =>
  place(
    x,
    y,
    flat(oval(-9, 0, 3.4, 4.8), INK) +
      flat(oval(9, 0, 3.4, 4.8), INK) +
      stroke('M-5,8Q-2.5,11 0,8Q2.5,11 5,8', 2.8) +
      flat(oval(-17, 7, 5, 3), '#ff8a8a', 0.6) +
      flat(oval(17, 7, 5, 3), '#ff8a8a', 0.6),
    { scale: k },
  );

export interface Theme {
  /** Stands on (0,0), about 120 high. */
  landmark: () => string;
  /** A small thing that stands about in numbers. */
  crowd: () => string;
  sky: readonly Stop[];
  hills: readonly [far: string, near: string];
  /** The ground from the horizon to the onlooker. */
  ground: readonly [far: string, near: string, field: string, front: string];
  planet: string;
}

const pyramid = () =>
  solid('M-80,0L0,-112L80,0Z', '#f0c878', {
    ...SOFT,
    inside: flat('M0,-112L80,0H20Z', '#d9a850') + stroke('M-90,-30H90M-90,-60H90M-90,-88H90', 2.6, '#c08a3a', 0.6),
  }) +
  solid('M-26,-96L-34,-134L-12,-118Q0,-122 12,-118L34,-134L26,-96C26,-74 -26,-74 -26,-96Z', '#f6dfb0', {
    ...SOFT,
    inside: stroke('M-40,-108H40M-40,-92L40,-96', 4, '#d9b878'),
  }) +
  face(0, -102, 0.8);
const cactus = () =>
  tube('M0,0V-52', 17, '#7fbf5a', { line: 3.6 }) +
  tube('M0,-22H16V-38', 11, '#7fbf5a', { line: 3.4, shine: 0 }) +
  tube('M0,-14H-15V-28', 11, '#7fbf5a', { line: 3.4, shine: 0 }) +
  solid(oval(0, -60, 6), '#ff8ab0', PLAIN);

const cake = () =>
  solid('M-50,0L-62,-58H62L50,0Q0,8 -50,0Z', '#ffb347', {
    ...SOFT,
    inside: stroke('M-40,-62L-33,8M-14,-62L-12,8M14,-62L12,8M40,-62L33,8', 6, '#e88f24'),
  }) +
  solid(
    'M-72,-56C-80,-84 -54,-94 -44,-90C-40,-112 40,-112 44,-90C54,-94 80,-84 72,-56C62,-44 44,-46 36,-56C22,-44 -22,-44 -36,-56C-44,-46 -62,-44 -72,-56Z',
    '#ffc2d8',
    SOFT,
  ) +
  solid('M-34,-96C-36,-114 -14,-124 0,-132C6,-124 38,-114 34,-96C22,-88 -22,-88 -34,-96Z', '#fff6ea', SOFT) +
  solid(oval(2, -136, 11), '#ef3f56', SOFT) +
  face(0, -70, 0.9);
const cane = () =>
  tube('M0,0V-46C0,-68 28,-68 28,-46', 13, '#ffffff', { line: 3.6, shine: 0 }) +
  stroke('M-5,-6L5,-12M-5,-20L5,-26M-5,-34L5,-40M2,-54L12,-62M20,-62L28,-54', 5, '#ff5a6a');

const mushroom = () =>
  solid('M-24,0C-32,-30 -24,-56 -22,-62H22C24,-56 32,-30 24,0Q0,8 -24,0Z', '#fff3dc', SOFT) +
  solid('M-76,-58C-78,-112 -34,-132 0,-132C34,-132 78,-112 76,-58Q0,-38 -76,-58Z', '#ff6f61', {
    ...SOFT,
    inside: each(
      [
        [-42, -86, 12],
        [8, -108, 14],
        [46, -78, 11],
        [-8, -70, 8],
      ],
      (x, y, r) => flat(oval(x, y, r, r * 0.84), '#fff3dc'),
    ),
  }) +
  face(0, -32, 0.9);
const sprig = () =>
  solid('M-6,0C-8,-14 -6,-22 0,-24C6,-22 8,-14 6,0Z', '#fff3dc', PLAIN) +
  solid('M-20,-22C-20,-40 20,-40 20,-22Q0,-16 -20,-22Z', '#c58bff', PLAIN) +
  flat(oval(-6, -30, 3), '#ffffff') +
  flat(oval(7, -28, 2.6), '#ffffff');

const blocks = () =>
  solid(block(-62, -54, 58, 54, 8), '#5cc0ff', SOFT) +
  solid(block(4, -54, 58, 54, 8), '#ffb53a', SOFT) +
  solid(block(-28, -108, 56, 54, 8), '#ff6f8f', SOFT) +
  caption(-33, -27, 'A', 36, { outline: 6 }) +
  flat(star(33, -27, 18, 9), '#ffffff') +
  face(0, -84, 0.9) +
  solid('M-28,-108L0,-142L28,-108Z', '#8fe04a', SOFT);
const top = () =>
  solid('M-20,-26H20C16,-10 6,-4 0,0C-6,-4 -16,-10 -20,-26Z', '#ff8ab0', PLAIN) +
  stroke('M-17,-18H17', 4, '#ffe14d') +
  tube('M0,-26V-40', 5, '#ffe14d', { line: 3, shine: 0 });

const octopus = () =>
  [-58, -34, -10, 14, 38, 60]
    .map((x, i) =>
      tube(`M${x * 0.5},-30C${x},-20 ${x * 1.2},-4 ${x * 1.1 + (i % 2 ? 8 : -8)},0`, 17, '#e87a9a', {
        line: 3.8,
        shine: 0.3,
      }),
    )
    .join('') +
  solid('M-50,-34C-70,-100 -40,-134 0,-134C40,-134 70,-100 50,-34Q0,-14 -50,-34Z', '#ff8fae', {
    ...SOFT,
    inside: each(
      [
        [-30, -110, 7],
        [26, -116, 8],
        [40, -92, 5],
      ],
      (x, y, r) => flat(oval(x, y, r), '#ffc2d2'),
    ),
  }) +
  solid('M-44,-120C-40,-146 40,-146 44,-120L52,-112H-52Z', '#34487c', SOFT) +
  flat(star(0, -128, 9, 4.4), '#ffe14d') +
  face(0, -74, 1.2);
const shell = () =>
  solid('M0,-2C-24,-4 -26,-28 0,-34C26,-28 24,-4 0,-2Z', '#ffd9b0', {
    ...PLAIN,
    inside: stroke('M0,0L-14,-34M0,0V-36M0,0L14,-34', 2.4, '#d9a070'),
  });

const petal = (turn: number, color: string) =>
  place(0, -24, solid('M0,0C-22,-24 -18,-58 0,-74C18,-58 22,-24 0,0Z', color, { ...SOFT, line: 3.8 }), { turn });
const lotus = () =>
  solid('M-84,-8C-70,-30 70,-30 84,-8C70,10 -70,10 -84,-8Z', '#6fbf6a', SOFT) +
  petal(-66, '#ffb0cc') +
  petal(66, '#ffb0cc') +
  petal(-36, '#ff9ec0') +
  petal(36, '#ff9ec0') +
  petal(0, '#ffd3e2') +
  face(0, -52, 0.8);
const pad = () => solid('M0,-8L28,-16C30,-4 16,4 0,4C-16,4 -30,-2 -30,-9C-30,-17 -14,-21 2,-21Z', '#7fcf6a', PLAIN);

const volcano = () =>
  solid('M-92,0C-58,-20 -46,-70 -30,-96H30C46,-70 58,-20 92,0Z', '#a5785a', {
    ...SOFT,
    inside: flat('M-34,-100H34L24,-60L12,-78L2,-50L-10,-80L-20,-58Z', '#ff7a3a'),
  }) +
  solid(puff(6, -122, 30, 18, 7, 0.3), '#e6dcd6', SOFT) +
  face(0, -26, 1);
const fern = () =>
  [-50, -24, 0, 24, 50]
    .map(turn =>
      place(0, 0, solid('M0,0C-9,-14 -7,-34 0,-46C7,-34 9,-14 0,0Z', '#6fb54a', { ...PLAIN, line: 3 }), { turn }),
    )
    .join('');

const clown = () =>
  solid('M-60,0V-58H60V0Z', '#fff3dc', {
    ...SOFT,
    inside: [-45, -15, 15, 45].map(x => flat(`M${x - 8},-70H${x + 8}V10H${x - 8}Z`, '#ff6f8f')).join(''),
  }) +
  solid(
    'M-74,-54C-44,-72 -16,-96 0,-128C16,-96 44,-72 74,-54Q56,-42 37,-54Q18,-42 0,-54Q-18,-42 -37,-54Q-56,-42 -74,-54Z',
    '#5c8fe8',
    { ...SOFT, inside: flat('M0,-130L-24,-50H24Z', '#ffe14d') },
  ) +
  solid(oval(0, -26, 22, 21), '#fff6e2', PLAIN) +
  solid(oval(-26, -32, 10), '#ff8a3c', PLAIN) +
  solid(oval(26, -32, 10), '#ff8a3c', PLAIN) +
  flat(oval(-8, -30, 2.8, 4), INK) +
  flat(oval(8, -30, 2.8, 4), INK) +
  solid(oval(0, -23, 5), '#f5453d', { ...PLAIN, line: 2.6 }) +
  stroke('M-9,-15Q0,-8 9,-15', 3) +
  stroke('M0,-128V-144', 4.5) +
  solid('M0,-144L22,-136L0,-128Z', '#ff6f61', PLAIN);
const juggling = () =>
  stroke('M0,0V-22', 4) +
  solid(oval(0, -36, 16), '#ffe14d', { ...PLAIN, inside: flat('M-20,-36H20V-10H-20Z', '#ff6f8f') });

const lighthouse = () =>
  solid('M-72,0C-64,-18 -30,-16 -10,-18H20C40,-16 68,-14 76,0Z', '#b9a890', SOFT) +
  solid('M-24,-14L-17,-92H17L24,-14Z', '#fff6ea', {
    ...SOFT,
    inside: flat('M-40,-78H40V-56H-40ZM-40,-36H40V-16H-40Z', '#ff6f61'),
  }) +
  solid(block(-21, -112, 42, 20, 5), '#ffe98a', SOFT) +
  solid('M-28,-110L-26,-136L-12,-124H12L26,-136L28,-110Z', '#3f7fa8', SOFT) +
  face(0, -46, 0.7);
const wave = () => solid('M-30,0C-26,-22 -2,-30 14,-18C20,-12 12,-6 8,-10C14,-2 24,2 30,0Z', '#bfe8fb', PLAIN);

const aquarium = () =>
  solid('M-66,-6C-78,-64 -52,-104 -34,-110H34C52,-104 78,-64 66,-6Q0,8 -66,-6Z', '#bfeaff', {
    ...SOFT,
    inside:
      flat('M-90,-78q15,-9 30,0t30,0t30,0t30,0t30,0t30,0V20H-90Z', '#6fc8f5') +
      flat('M-90,-16Q0,-30 90,-16V20H-90Z', '#f8e3b0') +
      stroke('M-40,-16C-48,-32 -34,-40 -42,-56M40,-16C48,-30 34,-38 42,-50', 6, '#5fb544'),
  }) +
  solid(block(-42, -122, 84, 15, 7), '#ffffff', SOFT) +
  place(2, -48, icons.fish(), { scale: 0.9 }) +
  stroke('M-48,-86Q-44,-98 -36,-102', 5, '#ffffff');
const coral = () => tube('M0,0V-34M0,-12Q14,-16 15,-32M0,-8Q-13,-12 -15,-26', 9, '#ff9a8a', { line: 3.2, shine: 0 });

/** In the order of the planets. */
export const THEMES: readonly Theme[] = [
  {
    landmark: octopus,
    crowd: shell,
    sky: [
      [0, '#4aa8f0'],
      [0.36, '#a6e0fb'],
      [0.54, '#e6f9ff'],
    ],
    hills: ['#7fd0f0', '#5cbce6'],
    ground: ['#f3dcae', '#f6e2b8', '#fbecca', '#e6c588'],
    planet: '#ff9ab4',
  },
  {
    landmark: cake,
    crowd: cane,
    sky: [
      [0, '#8fc0ff'],
      [0.36, '#ffd9ec'],
      [0.56, '#fff6e0'],
    ],
    hills: ['#ffd9e6', '#c9f0dc'],
    ground: ['#bfe8c8', '#a6dcae', '#c9f0c4', '#8fce98'],
    planet: '#ffc2d8',
  },
  {
    landmark: aquarium,
    crowd: coral,
    sky: [
      [0, '#1f6fb8'],
      [0.36, '#3f9fd8'],
      [0.6, '#7fd0ee'],
    ],
    hills: ['#4a9fd0', '#5cb4d8'],
    ground: ['#c9d8a0', '#e3dca8', '#f0e6bc', '#c8bc84'],
    planet: '#6fb8f5',
  },
  {
    landmark: lotus,
    crowd: pad,
    sky: [
      [0, '#7fb8e8'],
      [0.36, '#d9ecf5'],
      [0.56, '#ffeef0'],
    ],
    hills: ['#a8cfd8', '#8fc4b8'],
    ground: ['#7fc8c0', '#8fce8a', '#a8dca0', '#6fb878'],
    planet: '#9fdcc0',
  },
  {
    landmark: volcano,
    crowd: fern,
    sky: [
      [0, '#7a8fd0'],
      [0.36, '#f5c0a0'],
      [0.56, '#ffe6b8'],
    ],
    hills: ['#c9a890', '#a8b070'],
    ground: ['#a8b868', '#94ac58', '#b4c474', '#788f44'],
    planet: '#9fc86a',
  },
  {
    landmark: lighthouse,
    crowd: wave,
    sky: [
      [0, '#58b0f0'],
      [0.36, '#bfe6fb'],
      [0.54, '#fff3dc'],
    ],
    hills: ['#8fd0ee', '#6fc0e6'],
    ground: ['#c9a878', '#dcbc8c', '#e9cfa4', '#b08c5c'],
    planet: '#8fe0e0',
  },
  {
    landmark: blocks,
    crowd: top,
    sky: [
      [0, '#7fa8f5'],
      [0.36, '#cfe0ff'],
      [0.56, '#fff3d6'],
    ],
    hills: ['#c9d3f5', '#f5d0b8'],
    ground: ['#f0d8a8', '#e9c88c', '#f5dcb0', '#d9ae70'],
    planet: '#8fc8ff',
  },
  {
    landmark: pyramid,
    crowd: cactus,
    sky: [
      [0, '#6fb8f5'],
      [0.36, '#cfe9fb'],
      [0.56, '#ffeccb'],
    ],
    hills: ['#f3dcae', '#ecc98a'],
    ground: ['#efd298', '#f3d9a0', '#f9e6bc', '#e3b978'],
    planet: '#f0c878',
  },
  {
    landmark: mushroom,
    crowd: sprig,
    sky: [
      [0, '#5f8fc8'],
      [0.36, '#a9d8c8'],
      [0.56, '#f0f4cc'],
    ],
    hills: ['#8fc0a8', '#6fae8a'],
    ground: ['#8fc07a', '#7ab468', '#96c880', '#5f9a52'],
    planet: '#ff8a7a',
  },
  {
    landmark: clown,
    crowd: juggling,
    sky: [
      [0, '#5a6fc8'],
      [0.36, '#e8a8c8'],
      [0.56, '#ffe3b8'],
    ],
    hills: ['#b8a8d8', '#d8a8b8'],
    ground: ['#b0c878', '#9cba64', '#bcd084', '#80a04e'],
    planet: '#ffd04a',
  },
];

/** The planet of a world: the landmark stands on top, and small things stand around it. */
export function planet({ landmark, crowd, planet: color, hills }: Theme) {
  const radius = 100;
  const around = each(
    [
      [-52, 0.8],
      [48, 0.8],
      [-100, 0.6],
      [96, 0.6],
    ],
    (angle, scale) =>
      place(
        radius * 0.94 * Math.sin((angle * Math.PI) / 180),
        -radius * 0.94 * Math.cos((angle * Math.PI) / 180),
        crowd(),
        { scale, turn: angle },
      ),
  );
  return (
    around +
    place(0, -radius * 0.9, landmark(), { scale: 0.72 }) +
    solid(oval(0, 0, radius), color, {
      line: 5,
      shade: [-12, -16],
      shine: [8, 10],
      inside:
        flat(oval(-radius * 0.5, radius * 0.1, radius * 0.3, radius * 0.2), hills[1], 0.75) +
        flat(oval(radius * 0.42, radius * 0.46, radius * 0.34, radius * 0.2), hills[0], 0.8) +
        flat(oval(radius * 0.3, -radius * 0.36, radius * 0.22, radius * 0.14), hills[1], 0.6),
    }) +
    face(0, radius * 0.16, 2)
  );
}
