// The backgrounds of adventures and fights: the valley of wool, whose hills are balls of yarn, and the ten worlds.
import { block, dark, each, flat, light, newId, oval, place, puff, round, stroke } from '../kit/draw.ts';
import type { Picture } from '../kit/picture.ts';
import { faint, glow, rolling, STAGE, type Stop, sky, stitches, strewn, wash } from '../parts/landscape.ts';
import { butterfly, lostWool, mouseHole, mushroom } from '../parts/landscape-details.ts';
import type { Theme } from '../parts/themes.ts';
import { cloud, fence, flower, tuft } from '../parts/town.ts';

const { left, right, bottom } = STAGE;

/** A ball of wool: a disc and three families of strands. */
function wool(x: number, y: number, radius: number, color: string, { tilt = 0 } = {}) {
  const strand = dark(color, 0.14);
  const arcs = (turn: number, count: number) => {
    const rows = Array.from({ length: count }, (_, i) => {
      const k = ((i - (count - 1) / 2) / count) * 2;
      return `<path d="M${round(-radius * 1.05)},${round(k * radius * 0.9)}Q0,${round(k * radius * 0.9 - radius * 0.42)} ${round(radius * 1.05)},${round(k * radius * 0.9)}" fill="none" stroke="${strand}" stroke-width="${round(radius * 0.035 + 1.4)}"/>`;
    });
    return `<g transform="rotate(${turn})">${rows.join('')}</g>`;
  };
  const wedge = (angle: number, turn: number) => {
    const id = newId();
    const at = (a: number) => `${round(radius * 1.5 * Math.cos(a))},${round(radius * 1.5 * Math.sin(a))}`;
    return `<clipPath id="${id}"><path d="M0,0L${at(angle)}L${at(angle + 1.1)}L${at(angle + 2.1)}Z"/></clipPath><g clip-path="url(#${id})">${flat(oval(0, 0, radius), color)}${arcs(turn, 7)}</g>`;
  };
  const id = newId();
  return (
    place(
      x,
      y,
      `<clipPath id="${id}"><path d="${oval(0, 0, radius)}"/></clipPath>${flat(oval(0, 0, radius), color)}<g clip-path="url(#${id})">${arcs(20, 7)}${wedge(-0.4, 80)}${wedge(1.7, 140)}</g>`,
      { turn: tilt },
    ) +
    flat(
      `M${round(x - radius)},${y}A${radius},${radius},0,0,0,${round(x + radius)},${y}A${radius * 1.04},${radius * 0.8},0,0,1,${round(x - radius)},${y}Z`,
      dark(color, 0.5),
      0.14,
    )
  );
}
/** A scratching post with platforms is the tree of this valley. */
const post = (x: number, y: number, scale: number, color: string) => {
  const edge = dark(color, 0.28);
  const part = (path: string, fill: string, width = 4) => flat(path, fill) + stroke(path, width, edge);
  return place(
    x,
    y,
    part(block(-13, -190, 26, 190, 6), '#f3dcae') +
      Array.from({ length: 15 }, (_, i) => stroke(`M-12,${-8 - i * 12}L12,${-14 - i * 12}`, 2.6, edge, 0.35)).join('') +
      part(block(-52, -112, 78, 16, 8), color) +
      part(block(-20, -168, 80, 16, 8), color) +
      part(puff(0, -206, 46, 30, 9, 0.3), color) +
      stroke('M48,-152V-130', 3, edge) +
      part(oval(48, -122, 10), '#ff8ab0', 3.4),
    { scale },
  );
};
const needle = (fromX: number, fromY: number, toX: number, toY: number, color: string) =>
  stroke(`M${fromX},${fromY}L${toX},${toY}`, 11, color) + flat(oval(fromX, fromY, 15), color);
/** The sun is a button, sewn on with four holes. */
const button = (x: number, y: number) =>
  flat(oval(x, y, 92), '#ffffff', 0.28) +
  flat(oval(x, y, 70), '#ffe27a') +
  stroke(oval(x, y, 54), 7, '#ffd04a') +
  each(
    [
      [-1, -1],
      [1, -1],
      [-1, 1],
      [1, 1],
    ],
    (dx, dy) => flat(oval(x + dx * 15, y + dy * 15, 8.2), '#f0b93a'),
  );
const airship = place(
  262,
  300,
  flat('M-74,0C-66,-40 20,-48 56,-10L92,-32Q84,0 92,32L56,10C20,48 -66,40 -74,0Z', '#ffd9a8') +
    flat('M-74,0C-66,40 20,48 56,10L92,32Q88,14 87,4Q20,30 -74,0Z', '#f9c288') +
    flat(oval(-44, -8, 6), '#a97f72') +
    stroke('M-18,-30Q-4,0 -18,32M8,-34Q22,0 8,34', 5, '#f3b27a') +
    flat(block(-24, 38, 48, 18, 8), '#d7a28c') +
    stroke('M-14,30V40M14,30V40', 4, '#d7a28c'),
  { scale: 0.78, turn: -5 },
);

interface Hour {
  sky: readonly Stop[];
  hills: readonly string[];
  grass: readonly [far: string, near: string, field: string, front: string];
  sun?: boolean;
}
const DAY: Hour = {
  sky: [
    [0, '#6f9cf5'],
    [0.36, '#a9d3ff'],
    [0.58, '#ffe9d2'],
  ],
  hills: ['#d5c9f7', '#c5dcfa', '#fbd3e3', '#ff9fba', '#7fd2cb'],
  grass: ['#a4dc98', '#8fd069', '#a7dd78', '#74bf55'],
  sun: true,
};
/** Other hours and seasons of the same valley: each fight's map has its own. */
export const HOURS = {
  day: DAY,
  dusk: {
    sky: [
      [0, '#7a5bb0'],
      [0.34, '#f08aa0'],
      [0.58, '#ffd9a0'],
    ],
    hills: ['#b08ad6', '#d99ac8', '#f7b8a8', '#e8788f', '#8f78c0'],
    grass: ['#b0b878', '#a0b860', '#b8c870', '#86a050'],
    sun: true,
  },
  night: {
    sky: [
      [0, '#26306a'],
      [0.4, '#4a4f9f'],
      [0.6, '#8f78c0'],
    ],
    hills: ['#5a5aa8', '#6a78c0', '#8f78c0', '#7a5090', '#3f7a90'],
    grass: ['#5f9a80', '#4f8a68', '#62a078', '#3f7458'],
  },
  winter: {
    sky: [
      [0, '#8fb8e8'],
      [0.36, '#cfe4f8'],
      [0.58, '#ffffff'],
    ],
    hills: ['#dfe0f8', '#d3e6fa', '#f8e0ea', '#f3b8c8', '#b0dfe0'],
    grass: ['#e3eef4', '#f0f6fa', '#ffffff', '#d6e6f0'],
    sun: true,
  },
} as const satisfies Record<string, Hour>;

/** The stitched field that fights stand on is the same everywhere. */
function field([, near, middle, front]: readonly string[]) {
  return (
    rolling([720, 690, 702, 696, 706, 690, 720], near!) +
    stitches(`M${left},740Q0,708 180,716T540,720T${right},730`, '#f4ffe6', 0.75) +
    flat(oval(360, 1000, 420, 232), middle!) +
    stitches(oval(360, 1000, 402, 216), '#f4ffe6', 0.6) +
    flat(oval(360, 1004, 150, 96), light(middle!, 0.25), 0.8) +
    rolling([1210, 1160, 1180, 1176, 1190, 1170, 1210], front!) +
    stitches(`M${left},1226Q0,1180 200,1190T560,1200T${right},1222`, '#f4ffe6', 0.6) +
    each(
      [
        [34, 906, '#ff8ab0'],
        [52, 914, '#ffffff'],
        [682, 892, '#ffd23f'],
        [338, 1136, '#ffffff'],
        [356, 1144, '#ff8ab0'],
        [352, 786, '#ffd23f'],
        [22, 1070, '#ffd23f'],
        [696, 1074, '#ff8ab0'],
        [404, 1244, '#ffffff'],
        [304, 1250, '#ffd23f'],
        [322, 1244, '#ff8ab0'],
        [-120, 960, '#ff8ab0'],
        [830, 980, '#ffffff'],
        [850, 1300, '#ffd23f'],
        [-90, 1310, '#ffffff'],
      ],
      (x, y, color) => flower(x, y, color, 1.15),
    ) +
    each(
      [
        [330, 880, 1],
        [372, 1040, 1.1],
        [150, 1092, 1],
        [560, 1090, 1],
        [240, 1240, 1.1],
        [470, 1236, 1.1],
        [20, 850, 1],
        [650, 800, 0.9],
      ],
      (x, y, s) => tuft(x, y, s, dark(near, 0.12)),
    ) +
    flat(`M${left},${bottom}H${right}V${bottom - 1}H${left}Z`, front!)
  );
}

/** The valley at an hour, as the background of a fight. */
export function valley({ sky: air, hills, grass, sun = false }: Hour) {
  const [far] = grass;
  const [a, b, c, d, e] = hills as readonly [string, string, string, string, string];
  const stars = sun
    ? button(566, 236)
    : each(strewn(60, left, -130, 1170, 560), (x, y, i) => flat(oval(x, y, 1.6 + (i % 3)), '#fff6d8', 0.8)) +
      glow(566, 200, 120, '#ffe9a8', 0.6) +
      flat(oval(566, 200, 56), '#fff3c8');
  return (
    sky(...air) +
    stars +
    airship +
    each(
      [
        [120, 226, 1.1],
        [636, 300, 0.9],
        [400, 176, 0.62],
        [-110, 120, 1.1],
        [830, 130, 1],
      ],
      (x, y, s) => cloud(x, y, s, sun ? 0.92 : 0.35),
    ) +
    needle(352, 392, 280, 500, dark(a, 0.1)) +
    needle(150, 372, 240, 500, dark(a, 0.1)) +
    needle(470, 330, 520, 520, dark(b, 0.1)) +
    needle(870, 380, 800, 520, dark(e, 0.1)) +
    wool(256, 470, 118, a, { tilt: 10 }) +
    wool(470, 498, 112, b, { tilt: -20 }) +
    wool(372, 556, 78, c) +
    wool(44, 560, 150, d, { tilt: 24 }) +
    wool(688, 560, 156, e, { tilt: -34 }) +
    wool(-170, 580, 130, b, { tilt: 40 }) +
    wool(890, 600, 140, c, { tilt: -10 }) +
    rolling([640, 606, 632, 618, 628, 600, 640], far) +
    post(196, 676, 1.2, dark(far, 0.06)) +
    post(552, 680, 1.06, dark(far, 0.06)) +
    post(-120, 700, 1.3, dark(far, 0.06)) +
    post(840, 700, 1.2, dark(far, 0.06)) +
    field(grass)
  );
}

/** The background of a fight in one of the ten worlds. */
export function worldOf({ landmark, crowd, sky: air, hills, ground }: Theme) {
  const far = (drawing: string) => faint(drawing, '#8a6a58');
  return (
    sky(...air) +
    each(
      [
        [110, 150, 1.1],
        [620, 220, 0.9],
        [380, 80, 0.7],
        [-120, 200, 1],
        [840, 100, 1.1],
      ],
      (x, y, s) => cloud(x, y, s, 0.85),
    ) +
    rolling([600, 540, 590, 520, 580, 530, 600], hills[0]) +
    far(
      place(70, 640, landmark(), { scale: 1.15 }) +
        place(860, 650, landmark(), { scale: 1.3 }) +
        place(-170, 660, landmark(), { scale: 1.2 }),
    ) +
    rolling([660, 620, 650, 612, 650, 620, 660], hills[1]) +
    far(place(500, 690, landmark(), { scale: 2 })) +
    rolling([700, 676, 690, 680, 694, 676, 700], ground[0]) +
    each(
      [
        [230, 716, 1],
        [330, 706, 0.8],
        [690, 720, 1.1],
        [-60, 724, 1.1],
        [770, 716, 0.9],
      ],
      (x, y, scale) => place(x, y, far(crowd()), { scale }),
    ) +
    field(ground) +
    each(
      [
        [28, 830, 1],
        [694, 842, 1.1],
        [40, 1200, 1.3],
        [690, 1196, 1.3],
        [-110, 1060, 1.3],
        [820, 1090, 1.4],
        [360, 1290, 1.2],
        [-60, 1330, 1.4],
        [800, 1350, 1.3],
      ],
      (x, y, scale) => place(x, y, faint(crowd(), '#623c24'), { scale }),
    )
  );
}

/** The valley for heroes who walk on and on: the picture repeats sideways. */
export function endless(width: number): Picture {
  const { sky: air, hills, grass } = DAY;
  const [far, near, field, front] = grass;
  const again = (draw: (x: number) => string) => [-width, 0, width].map(draw).join('');
  const hill = (heights: readonly number[], color: string) => {
    const step = width / heights.length;
    const points = [...heights, ...heights, ...heights, heights[0]!];
    const curve = points
      .slice(1)
      .map(
        (y, i) =>
          `C${-width + step * (i + 0.5)},${points[i]} ${-width + step * (i + 0.5)},${y} ${-width + step * (i + 1)},${y}`,
      );
    return flat(`M${-width},${points[0]}${curve.join('')}V1560H${-width}Z`, color);
  };
  const balls = [
    [120, 560, 128, hills[0]!, 10],
    [360, 600, 96, hills[1]!, -20],
    [560, 580, 140, hills[3]!, 24],
    [800, 590, 132, hills[4]!, -34],
  ] as const;
  const { id, def } = wash(...air);
  const drawing =
    `${def}<rect width="${width}" height="1560" fill="url(#${id})"/>` +
    again(dx =>
      each(
        [
          [150, 200, 1.2],
          [470, 120, 0.9],
          [720, 260, 1.1],
          [330, 330, 0.7],
        ],
        (x, y, s) => cloud(x + dx, y, s, 0.95),
      ),
    ) +
    again(dx => place(dx + 300, 120, airship)) +
    again(dx => balls.map(([x, y, r, color, tilt]) => wool(x + dx, y, r, color, { tilt })).join('')) +
    hill([690, 660, 700, 670], far) +
    again(dx => post(240 + dx, 770, 1.2, dark(far, 0.06)) + post(690 + dx, 760, 1, dark(far, 0.06))) +
    hill([800, 780, 806, 786], near) +
    hill([960, 944, 956, 940], field) +
    hill([1260, 1240, 1266, 1246], front) +
    again(
      dx =>
        mouseHole(dx + 470, 842, 1) +
        fence(dx + 60, 868, 7) +
        mushroom(dx + 330, 860) +
        mushroom(dx + 354, 868, '#ffb53a', 0.8) +
        lostWool(dx + 800, 872, '#ff8ab0', 'M0,-6C-40,8 -20,22 -66,18C-100,14 -96,34 -140,28', 1.2) +
        butterfly(dx + 600, 810, '#ffe14d', -12) +
        butterfly(dx + 240, 1130, '#ffffff', 14, 1.1) +
        mushroom(dx + 700, 1370, '#b98cff', 1.3) +
        each(
          [
            [90, 900, '#ff8ab0'],
            [420, 880, '#ffd23f'],
            [640, 1180, '#ffffff'],
            [250, 1200, '#ff8ab0'],
            [860, 1150, '#ffd23f'],
            [520, 1380, '#ff8ab0'],
            [120, 1420, '#ffffff'],
          ],
          (x, y, color) => flower(x + dx, y, color, 1.2),
        ) +
        each(
          [
            [180, 1060, 1.1],
            [560, 1040, 1],
            [800, 920, 1],
            [380, 1330, 1.2],
            [740, 1440, 1.2],
          ],
          (x, y, s) => tuft(x + dx, y, s, dark(near, 0.12)),
        ),
    );
  return { width, height: 1560, drawing };
}
