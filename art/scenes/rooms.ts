// Backgrounds of the whole stage: the heroes' rooms, the park, the night sky, the rooftop and the mines.
import { wheel } from '../effects/frames.ts';
import { block, dark, each, flat, INK, light, oval, place, solid, star, stroke, tube } from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { band, glow, pawPrints, roads, rolling, STAGE, sky, stitches, strewn } from '../parts/landscape.ts';
import { constellation, lostWool, smoke, stargazer } from '../parts/landscape-details.ts';
import { lampPost } from '../parts/town.ts';
import { motifs } from '../skills/motifs.ts';

const { left, top, right, bottom } = STAGE;
const WIDTH = right - left;

/** Boards that grow wider towards the onlooker. */
const boards = (from: number, color: string, seam: string) =>
  flat(`M${left},${from}H${right}V${bottom}H${left}Z`, color) +
  [26, 62, 108, 164, 230, 308, 398, 500, 620, 750]
    .map(y => stroke(`M${left},${from + y}H${right}`, 3, seam, 0.6))
    .join('');
const skirting = (y: number) =>
  flat(`M${left},${y - 4}H${right}V${y + 12}H${left}Z`, '#8a5230') +
  flat(`M${left},${y - 4}H${right}V${y + 1}H${left}Z`, '#c98a4b');
const shelf = (x: number, y: number, width: number, things: string) =>
  flat(block(x - width / 2 + 8, y + 10, width - 16, 10, 4), INK, 0.16) +
  things +
  solid(block(x - width / 2, y, width, 14, 5), '#c98a4b', { line: 4, shade: [0, -4], shine: null });
const string = (points: readonly (readonly [x: number, y: number])[]) => {
  const [first, ...rest] = points;
  return stroke(
    `M${first}${rest.map(([x, y], i) => `Q${(x + points[i]![0]) / 2},${Math.max(y, points[i]![1]) + 34} ${x},${y}`).join('')}`,
    3.4,
    '#8a5a2e',
  );
};

/** Where the heroes live: a round window, a rug, toys on the shelves. */
export const den = () => {
  const view =
    flat('M150,420Q250,360 350,410T580,390V560H150Z', '#9fdc78') +
    flat('M150,462Q290,420 420,456T580,440V560H150Z', '#7fc956') +
    flat('M230,260C214,258 216,240 234,242C238,222 266,222 272,238C290,230 300,252 284,260Z', '#ffffff', 0.9) +
    flat('M450,230C434,228 436,212 452,214C458,196 486,198 490,212C508,208 512,226 500,230Z', '#ffffff', 0.9) +
    place(360, 345, wheel(18, 0, 210, '#fffbe0', 0, 0.42));
  const rug =
    flat(oval(360, 606, 236, 40), '#6b2f1e', 0.3) +
    solid(oval(360, 598, 232, 38), '#e8564f', { shade: [0, -6], shine: null }) +
    stroke(oval(360, 596, 206, 29), 6, '#ffd98a') +
    solid(oval(360, 591, 150, 20), '#fff0c4', { line: 4, shade: [0, -6], shine: null });
  const cushion = (x: number, y: number, color: string) =>
    solid(
      `M${x - 60},${y}C${x - 70},${y - 40} ${x + 70},${y - 40} ${x + 60},${y}Q${x},${y + 14} ${x - 60},${y}Z`,
      color,
      { shade: [-4, -8] },
    ) + solid(oval(x, y - 20, 7), light(color, 0.4), { line: 3, shade: null, shine: null });
  return (
    band(top, 560, [0, '#4fb0bd'], [1, '#b5ebd9']) +
    pawPrints(left, top + 20, right, 540, '#ffffff', 0.2) +
    solid(oval(360, 342, 206), '#b5703c', { line: 5, shade: [-6, -8] }) +
    solid(oval(360, 342, 183), '#7fd0ff', { shade: null, shine: null, inside: view }) +
    shelf(
      -100,
      300,
      190,
      place(-150, 268, motifs.yarn('#ff8ab0'), { scale: 1 }) +
        place(-92, 272, icons.lantern(), { scale: 0.9 }) +
        place(-44, 274, icons.book(), { scale: 0.8 }),
    ) +
    shelf(
      820,
      300,
      190,
      place(770, 272, icons.cup(), { scale: 0.9 }) +
        place(826, 268, motifs.yarn('#ffd23f'), { scale: 1 }) +
        place(878, 272, icons.gift(), { scale: 0.8 }),
    ) +
    shelf(
      -100,
      460,
      190,
      place(-140, 434, icons.house(), { scale: 0.8 }) + place(-70, 432, icons.fish(), { scale: 0.9 }),
    ) +
    shelf(
      820,
      460,
      190,
      place(780, 434, icons.chick(), { scale: 0.8 }) + place(856, 432, icons.bell(), { scale: 0.8 }),
    ) +
    boards(560, '#d99a5a', '#b97a3f') +
    skirting(560) +
    // Morning light on the floor.
    flat('M250,660H470L600,1180H60Z', '#fff0c0', 0.2) +
    flat('M356,660H364L346,1180H318Z', '#b97a3f', 0.25) +
    rug +
    cushion(-90, 660, '#8f78e0') +
    cushion(810, 660, '#5cc0ff') +
    lostWool(-120, 900, '#ffb53a', 'M0,-6C40,8 20,22 66,18C100,14 96,34 140,28', 2) +
    lostWool(850, 940, '#8fe04a', 'M0,-6C-40,8 -20,22 -66,18C-100,14 -96,34 -140,28', 2)
  );
};

/** Where heroes grow stronger: a wooden hall with a sock for a punching bag. */
export const dojo = () => {
  const post = (x: number) =>
    solid(block(x - 19, top, 38, 700 - top, 2), '#a5623a', { line: 4, shade: [-6, 0], shine: [5, 0] });
  const paperWall = (x: number) =>
    flat(`M${x},${top}H${x + 232}V640H${x}Z`, '#fff3dc') +
    stroke(
      `M${x + 58},${top}V640M${x + 116},${top}V640M${x + 174},${top}V640${[60, 200, 340, 480].map(y => `M${x},${y}H${x + 232}`).join('')}`,
      5,
      '#d9a866',
    );
  const bag = (x: number, y: number) =>
    stroke(`M${x - 36},${y - 130}L${x},${y - 168}L${x + 36},${y - 130}`, 5, '#6a7288') +
    solid(oval(x, y - 168, 9), '#8a4f2e') +
    solid(
      `M${x - 44},${y - 130}H${x + 44}V${y - 20}C${x + 44},${y + 10} ${x + 92},${y + 2} ${x + 96},${y + 34}C${x + 98},${y + 72} ${x + 40},${y + 70} ${x + 8},${y + 66}C${x - 34},${y + 62} ${x - 44},${y + 36} ${x - 44},${y}Z`,
      '#f4efe2',
      {
        shade: [-7, -9],
        inside: stroke(
          `M${x - 60},${y - 90}H${x + 60}M${x - 60},${y - 50}H${x + 60}M${x - 60},${y - 10}H${x + 60}`,
          17,
          '#e8564f',
        ),
      },
    );
  // The scroll and the sock hang low, so that the heroes' names and stars have bare wall behind them.
  const scroll = place(
    123,
    470,
    solid(block(-86, -110, 172, 230, 4), '#fffbe8', { shade: null, shine: null }) +
      solid(block(-100, -124, 200, 20, 9), '#8a4f2e', { shine: null }) +
      solid(block(-100, 112, 200, 20, 9), '#8a4f2e', { shine: null }) +
      caption(0, 0, '喵', 136, { fill: '#3d3a44', outline: 0 }),
    { scale: 0.72 },
  );
  return (
    [-225, 7, 239, 471, 703, 935].map(paperWall).join('') +
    band(top, 640, [0, '#8a4f2e', 0.35], [0.5, '#8a4f2e', 0.05], [1, '#8a4f2e', 0]) +
    [7, 239, 471, 703].map(post).join('') +
    flat(`M${left},${top}H${right}V${top + 60}H${left}Z`, '#8a4f2e') +
    scroll +
    place(598, 500, bag(0, 0), { scale: 0.78 }) +
    flat(`M${left},640H${right}V${bottom}H${left}Z`, '#cfd98a') +
    stroke(
      `M${left},780H${right}M${left},980H${right}M${left},1230H${right}M360,640L360,${bottom}M60,640L-160,${bottom}M660,640L880,${bottom}`,
      7,
      '#8fa05a',
    ) +
    flat(`M${left},640H${right}V656H${left}Z`, '#7a8a4a', 0.5) +
    skirting(640) +
    place(-120, 740, motifs.yarn('#ff8ab0'), { scale: 1.9 }) +
    place(850, 740, motifs.yarn('#5cc0ff'), { scale: 1.9 })
  );
};

const fishInTheStars = constellation(
  400,
  500,
  1,
  [
    [-120, 0],
    [-40, -46],
    [50, -12],
    [110, -52],
    [104, 44],
    [-40, 40],
  ],
  'M-120,0L-40,-46L50,-12L110,-52L104,44L50,-12L-40,40Z',
);
const catInTheStars = constellation(
  560,
  840,
  1,
  [
    [-80, -20],
    [-78, -104],
    [-34, -66],
    [34, -66],
    [78, -104],
    [80, -20],
    [44, 30],
    [-44, 30],
    [-30, -20],
    [30, -20],
  ],
  'M-80,-20L-78,-104L-34,-66L34,-66L78,-104L80,-20L44,30L-44,30Z',
);

/** Planets, a moon that sleeps, and what cats see in the stars. */
const starrySky = () => {
  const stars = strewn(90, left, top, WIDTH, 1300).map(([x, y, i]) =>
    i % 7 ? flat(oval(x, y, 1.6 + (i % 3)), '#fff6d8', 0.75) : flat(star(x, y, 11, 3.2, 4), '#fff6d8', 0.9),
  );
  const ringed = (x: number, y: number, r: number, color: string, ring: string) =>
    `<path d="${oval(x, y, r * 1.75, r * 0.42)}" fill="none" stroke="${ring}" stroke-width="${r * 0.16}" transform="rotate(-16 ${x} ${y})"/>` +
    solid(oval(x, y, r), color, {
      line: 0,
      shade: [-r * 0.12, -r * 0.16],
      shine: [r * 0.08, r * 0.1],
      inside:
        flat(oval(x - r * 0.3, y - r * 0.1, r * 0.2, r * 0.16), dark(color, 0.15)) +
        flat(oval(x + r * 0.36, y + r * 0.3, r * 0.15, r * 0.12), dark(color, 0.15)),
    }) +
    `<path d="M${x - r * 1.75},${y}A${r * 1.75},${r * 0.42},0,0,0,${x + r * 1.75},${y}" fill="none" stroke="${ring}" stroke-width="${r * 0.16}" transform="rotate(-16 ${x} ${y})"/>`;
  const moon =
    solid(
      'M610,70C540,72 500,130 510,190C522,250 590,284 650,256C600,252 566,214 566,166C566,124 582,88 610,70Z',
      '#ffe9a8',
      { line: 0, shade: [-5, -7], shine: null },
    ) +
    stroke('M524,176Q532,184 540,176', 4, '#d9a84a') +
    stroke('M536,204Q542,210 548,204', 4, '#d9a84a');
  return (
    sky([0, '#3a3f8f'], [0.45, '#6f68c4'], [0.8, '#b08ad6'], [1, '#f0b8c8']) +
    stars.join('') +
    glow(590, 170, 190, '#ffe9a8', 0.5) +
    moon +
    ringed(96, 330, 58, '#ff9d7a', '#ffd9a0') +
    ringed(830, 520, 66, '#7fd0c8', '#d6f5ec') +
    ringed(-110, 640, 46, '#b98cff', '#e6d3ff') +
    fishInTheStars +
    catInTheStars
  );
};

/** The night sky over hills. */
export const heavens = () => {
  const [hill, near, shade] = ['#5a4a9f', '#483b86', '#2f2864'];
  return (
    starrySky() +
    rolling([1180, 1130, 1170, 1120, 1170, 1130, 1180], hill) +
    stargazer(104, 1264, 1, shade) +
    stargazer(186, 1268, 0.66, shade) +
    stargazer(816, 1262, 1.1, shade) +
    rolling([1270, 1240, 1290, 1250, 1280, 1240], near)
  );
};

/** The park at night, where new friends are met. */
export const park = () => {
  const tent = (x: number, y: number, scale: number, color: string) =>
    place(
      x,
      y,
      solid('M-110,0V-90H110V0Z', color, {
        inside: [-88, -44, 0, 44, 88].map(cx => flat(`M${cx - 11},-100H${cx + 11}V10H${cx - 11}Z`, '#fff3dc')).join(''),
      }) +
        solid(
          'M-130,-86C-80,-110 -30,-150 0,-196C30,-150 80,-110 130,-86Q108,-70 87,-86Q65,-70 43,-86Q22,-70 0,-86Q-22,-70 -43,-86Q-65,-70 -87,-86Q-108,-70 -130,-86Z',
          color,
          { inside: flat('M0,-200L-44,-80H44Z', '#fff3dc') },
        ) +
        stroke('M0,-196V-224', 5) +
        solid('M0,-224L32,-213L0,-202Z', '#ffe14d', { line: 3.6, shade: null, shine: null }) +
        solid('M-24,0C-20,-40 -10,-62 0,-76C10,-62 20,-40 24,0Z', '#4a2c4a', { line: 4, shade: null, shine: null }),
      { scale },
    );
  const cabin = (i: number) => {
    const angle = (i * Math.PI) / 5;
    return place(
      360 + Math.cos(angle) * 216,
      420 + Math.sin(angle) * 216,
      stroke('M0,-24V-12', 4, '#ffe9b8') +
        solid(
          'M-26,-10L-24,-28L-12,-19H12L24,-28L26,-10C28,20 -28,20 -26,-10Z',
          ['#ff6f8f', '#ffb53a', '#8fe04a', '#6fc8ff', '#b98cff'][i % 5]!,
          { line: 4 },
        ) +
        flat(oval(0, 0, 14, 8), '#fff6c0'),
    );
  };
  const bulbs = (points: readonly (readonly [x: number, y: number])[]) =>
    string(points) +
    points
      .flatMap(([x, y], i) =>
        i
          ? [0.25, 0.5, 0.75].map(t => {
              const [px, py] = points[i - 1]!;
              const sag = 4 * t * (1 - t) * (Math.max(y, py) + 34 - (y + py) / 2) * 0.5;
              return solid(
                oval(px + (x - px) * t, py + (y - py) * t + sag + 6, 8),
                ['#ffe14d', '#ff8ab0', '#8fd4ff'][(i + Math.round(t * 4)) % 3]!,
                { line: 3, shade: null, shine: null },
              );
            })
          : [],
      )
      .join('');
  return (
    sky([0, '#2f3f8a'], [0.4, '#7a5bb0'], [0.62, '#f09aa8'], [0.7, '#ffd9a8']) +
    each(strewn(40, left, top, WIDTH, 560), (x, y, i) => flat(oval(x, y, 1.5 + (i % 3)), '#ffffff', 0.7)) +
    rolling([760, 720, 750, 710, 750, 720, 760], '#6a5aa8') +
    glow(360, 420, 330, '#ffe9b8', 0.45) +
    stroke('M360,420L250,800M360,420L470,800', 20) +
    stroke('M360,420L250,800M360,420L470,800', 12, '#ffe9b8') +
    [0, 1, 2, 3, 4]
      .map(i => {
        const a = (i * Math.PI) / 5;
        return stroke(
          `M${360 - Math.cos(a) * 216},${420 - Math.sin(a) * 216}L${360 + Math.cos(a) * 216},${420 + Math.sin(a) * 216}`,
          6,
          '#ffe9b8',
        );
      })
      .join('') +
    stroke(oval(360, 420, 216), 16) +
    stroke(oval(360, 420, 216), 9, '#ff8ab0') +
    Array.from({ length: 10 }, (_, i) => cabin(i)).join('') +
    solid('M326,396L322,362L342,378H378L398,362L394,396C404,440 316,440 326,396Z', '#ffb53a') +
    stroke('M342,402Q348,396 354,402M366,402Q372,396 378,402M354,414Q357,418 360,414Q363,418 366,414', 4) +
    rolling([820, 800, 812, 800, 820], '#7fbf6a') +
    tent(360, 876, 0.56, '#b98cff') +
    tent(40, 870, 1, '#e8564f') +
    tent(690, 880, 1.05, '#5c8fe8') +
    tent(-130, 900, 0.9, '#8fce5a') +
    tent(870, 900, 0.95, '#ffb53a') +
    rolling([960, 930, 950, 930, 960], '#6aae58') +
    rolling([1180, 1150, 1170, 1140, 1180], '#5c9f4c') +
    roads(
      [
        { path: 'M360,906V1000', width: 54 },
        { path: 'M360,1000C350,1120 300,1260 320,1460', width: 130 },
        { path: 'M40,890Q120,980 360,990Q600,980 690,900', width: 46 },
      ],
      [{ x: 360, y: 1000, rx: 190, ry: 62 }],
      { sand: '#d9b98f', edge: '#a5805f' },
    ) +
    each(
      [
        [110, 1050, 1.2],
        [610, 1050, 1.2],
        [-120, 1150, 1.4],
        [840, 1150, 1.4],
      ],
      (x, y, s) => glow(x, y - 74 * s, 90, '#ffe9a8', 0.6) + lampPost(x, y, s),
    ) +
    place(196, 1040, stroke('M0,30Q10,60 0,96', 3) + motifs.balloonCat(), { scale: 1 }) +
    place(524, 1030, stroke('M0,30Q-10,60 0,96', 3) + motifs.balloonCat(), { scale: 0.9 }) +
    bulbs([
      [left, 40],
      [40, 90],
      [360, 30],
      [680, 90],
      [right, 40],
    ])
  );
};

const chimney = (x: number, y: number) =>
  smoke(x + 4, y - 132, '#d6c8f0', 0.4) +
  solid(block(x - 26, y - 96, 52, 100, 3), '#b5604a', {
    shade: [-6, 0],
    shine: [4, 0],
    inside: stroke(
      `M${x - 30},${y - 70}H${x + 30}M${x - 30},${y - 44}H${x + 30}M${x - 30},${y - 18}H${x + 30}M${x},${y - 96}V${y - 70}M${x - 12},${y - 70}V${y - 44}M${x + 12},${y - 44}V${y - 18}`,
      3,
      '#8a3f34',
    ),
  }) +
  solid(block(x - 34, y - 112, 68, 22, 6), '#e8a07a', { shade: [0, -5], shine: null });
/** A cat that sleeps on the roof. */
const napping = () =>
  tube('M34,-8C62,-6 74,10 62,30', 14, '#8f9fc0', { shine: 0.2 }) +
  solid('M-30,0C-34,-40 44,-44 46,0Z', '#8f9fc0', {
    shade: [-4, -6],
    inside: stroke('M4,-44V-26M18,-42V-24M32,-38V-20', 7, '#6f7fa4'),
  }) +
  solid(
    'M-62,0C-70,-20 -66,-32 -58,-38L-56,-54L-42,-44Q-34,-46 -26,-44L-12,-54L-10,-38C-2,-30 0,-16 -8,0Q-34,8 -62,0Z',
    '#9fb0d0',
    {
      shade: [-3, -5],
    },
  ) +
  stroke('M-52,-18Q-47,-13 -42,-18M-28,-18Q-23,-13 -18,-18M-38,-9Q-35,-6 -32,-9', 3.4);

/** From the roof the whole town aims at a planet. */
export const rooftop = () =>
  starrySky() +
  rolling([1010, 980, 1004, 976, 1000, 984, 1010], '#6a58b0') +
  Array.from({ length: 26 }, (_, i) => {
    const x = left + ((i + 0.5) * WIDTH) / 26;
    const [wide, high] = [44 + (i % 3) * 14, 50 + ((i * 37) % 70)];
    const lit =
      flat(block(x - 8, 1084 - high, 9, 12, 2), '#ffe28a') + flat(block(x + 6, 1084 - high, 9, 12, 2), '#ffe28a');
    return (
      flat(
        `M${x - wide / 2},1090V${1074 - high}L${x},${1050 - high}L${x + wide / 2},${1074 - high}V1090Z`,
        i % 2 ? '#4f4290' : '#594a9c',
      ) + (i % 4 ? lit : '')
    );
  }).join('') +
  flat(`M${left},1080H${right}V${bottom}H${left}Z`, '#c9664e') +
  [1110, 1160, 1220, 1290, 1370]
    .map((y, row) =>
      Array.from({ length: 15 }, (_, i) =>
        stroke(`M${left + i * 84 + (row % 2) * 42},${y}q42,34 84,0`, 4, '#8a3f34', 0.7),
      ).join(''),
    )
    .join('') +
  solid(block(left - 20, 1056, WIDTH + 40, 34, 10), '#e8a07a', { line: 5, shade: [0, -6], shine: [0, 5] }) +
  chimney(34, 1066) +
  chimney(848, 1066) +
  place(690, 1058, napping());

/** A cave with crystals, in the colours of its rock and its gems. */
export const mine = (rock: string, gem: string) => {
  const crystal = (x: number, y: number, scale: number, turn: number) =>
    place(
      x,
      y,
      solid('M-26,0L-34,-62L-12,-104L10,-58L6,0Z', gem, { ink: dark(rock, 0.5), shade: [-5, -7], shine: [4, 6] }) +
        solid('M4,0L6,-44L26,-72L40,-34L34,0Z', light(gem, 0.3), {
          ink: dark(rock, 0.5),
          shade: [-4, -5],
          shine: null,
        }),
      { scale, turn },
    );
  const ink = dark(rock, 0.5);
  /** A bat with a cat's face. */
  const bat = (x: number, y: number, scale: number, turn: number) =>
    place(
      x,
      y,
      flat(
        'M-14,-4C-30,-26 -58,-24 -74,-10C-62,-10 -58,0 -54,8C-44,2 -36,6 -32,14C-26,8 -18,8 -12,10H12C18,8 26,8 32,14C36,6 44,2 54,8C58,0 62,-10 74,-10C58,-24 30,-26 14,-4L16,-24L6,-14H-6L-16,-24Z',
        dark(rock, 0.78),
      ) +
        flat(oval(-5, -3, 2.6, 3.4), '#ffe98a') +
        flat(oval(5, -3, 2.6, 3.4), '#ffe98a'),
      { scale, turn },
    );
  const lamp = (x: number) =>
    glow(x, 226, 130, '#ffe0a0', 0.55) +
    stroke(`M${x},140V196`, 5, ink) +
    solid(`M${x - 20},204H${x + 20}L${x + 15},248H${x - 15}Z`, '#ffe98a', { ink, line: 4, shade: null, shine: null }) +
    solid(block(x - 24, 194, 48, 13, 5), '#8a5a3c', { ink, line: 4, shade: null, shine: null });
  const rails =
    Array.from({ length: 20 }, (_, i) => flat(block(left + 8 + i * 60, 768, 34, 13, 4), dark('#a5623a', 0.3))).join(
      '',
    ) + stroke(`M${left},764H${right}M${left},784H${right}`, 6, dark('#8f9fb8', 0.2));
  const cart = place(
    196,
    766,
    crystal(-34, -44, 0.6, -16) +
      crystal(22, -44, 0.7, 14) +
      place(-4, -66, icons.fish(), { scale: 0.9, turn: -70 }) +
      solid('M-74,-58H74L60,-6H-60Z', '#7a88a4', { ink, shade: [0, -8], shine: [0, 5] }) +
      stroke('M-70,-40H70', 4, ink) +
      each([[-38], [38]], x => solid(oval(x, 0, 15), '#4a5064', { ink }) + flat(oval(x, 0, 5), '#cfd8e6')),
    {},
  );
  const beam = (x: number) =>
    solid(block(x - 22, 120, 44, 640, 4), '#a5623a', { ink: '#5a3020', shade: [-6, 0], shine: [5, 0] });
  return (
    sky([0, dark(rock, 0.55)], [0.5, dark(rock, 0.2)], [1, rock]) +
    glow(360, 560, 360, gem, 0.35) +
    flat(
      `M${left},${top}H${right}V240C900,330 850,180 760,260C680,330 640,200 540,240C440,280 400,180 300,236C200,290 160,190 60,250C-40,310 -120,200 ${left},280Z`,
      dark(rock, 0.62),
    ) +
    bat(210, 330, 1, -8) +
    bat(520, 400, 0.8, 10) +
    bat(-120, 420, 1, 12) +
    bat(850, 380, 1.1, -10) +
    crystal(90, 712, 2, -10) +
    crystal(630, 712, 2.2, 12) +
    crystal(420, 706, 1.3, 6) +
    crystal(-140, 724, 2.1, -14) +
    crystal(856, 722, 2, 10) +
    lamp(60) +
    lamp(360) +
    lamp(660) +
    beam(-40) +
    beam(760) +
    solid(block(-90, 96, 900, 48, 6), '#b5703c', { ink: '#5a3020', shade: [0, -6], shine: [0, 5] }) +
    rolling([720, 690, 706, 694, 710, 690, 720], dark(rock, 0.08)) +
    rails +
    cart +
    flat(oval(360, 1000, 430, 240), light(rock, 0.22)) +
    stitches(oval(360, 1000, 404, 218), '#ffffff', 0.35) +
    rolling([1240, 1196, 1214, 1200, 1220, 1196, 1240], dark(rock, 0.16)) +
    each(
      [
        [30, 860, 0.4, -20],
        [690, 880, 0.46, 18],
        [-110, 1100, 0.6, -10],
        [830, 1120, 0.6, 12],
        [60, 1260, 0.5, 8],
        [660, 1270, 0.5, -8],
      ],
      crystal,
    )
  );
};
