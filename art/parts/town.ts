// The kit for towns and gardens: houses, trees, plants, fences and lamps. Houses stand on (0,0), the others on (x, y).
import {
  arch,
  block,
  both,
  each,
  flat,
  GRASS_SHADOW,
  INK,
  oval,
  PUPIL,
  place,
  puff,
  round,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';
import { icons } from './icons.ts';
import { sign } from './widgets.ts';

/** Houses have slightly thinner lines than cats. */
const WALL = { line: 4.2 };
/** The shadow beneath a house. */
export const ground = (rx: number, ry = 15, y = 0) => flat(oval(7, y, rx, ry), GRASS_SHADOW, 0.26);
const [wall, stone, wood, roofBlue, glass, lamp] = ['#fff0cf', '#e6dcc8', '#b5703c', '#4f9fe8', '#bfeaff', '#ffe98a'];
export const bush = (x: number, y: number, scale = 1, color = '#69bf45') =>
  place(
    x,
    y,
    flat(oval(3, 0, 32, 7), GRASS_SHADOW, 0.24) +
      solid(puff(0, -14, 28, 15, 8, 0.3), color, { ...WALL, line: 3.8, shine: [2, 5], shade: [-3, -6] }),
    { scale },
  );
export const flower = (x: number, y: number, color = '#ff7fa8', scale = 1) =>
  place(
    x,
    y,
    stroke('M0,0V-9', 3, '#4c9a34') +
      [0, 72, 144, 216, 288]
        .map(a => flat(oval(5 * Math.cos((a * Math.PI) / 180), -13 + 5 * Math.sin((a * Math.PI) / 180), 4.2), color))
        .join('') +
      flat(oval(0, -13, 3.2), '#fff3b0'),
    { scale },
  );
export const tuft = (x: number, y: number, scale = 1, color = '#6fbb49') =>
  place(x, y, stroke('M-7,0Q-8,-7 -12,-10M0,0V-13M7,0Q8,-7 12,-10', 3.6, color), { scale });
export const pine = (x: number, y: number, scale = 1, color = '#58ad5c') =>
  place(
    x,
    y,
    flat(oval(2, 0, 20, 5), GRASS_SHADOW, 0.2) +
      solid('M-5,-2V-18H5V-2Z', wood, { ...WALL, shine: null, shade: null }) +
      solid('M0,-74L14,-50H8L21,-30H12L26,-10H-26L-12,-30H-21L-8,-50H-14Z', color, WALL),
    { scale },
  );
export const roundTree = (x: number, y: number, scale = 1, color = '#7cc94f') =>
  place(
    x,
    y,
    flat(oval(3, 0, 24, 6), GRASS_SHADOW, 0.22) +
      solid('M-6,0L-4,-30H4L6,0Z', wood, { ...WALL, shade: null, shine: null }) +
      solid(puff(0, -48, 28, 26, 8, 0.3), color, { ...WALL, shade: [-4, -7], shine: [3, 6] }),
    { scale },
  );
export const lampPost = (x: number, y: number, scale = 1) =>
  place(
    x,
    y,
    flat(oval(3, 0, 14, 4), GRASS_SHADOW, 0.24) +
      tube('M0,-2V-58', 7, '#5c5470', { line: 3.6, shine: 0 }) +
      solid('M-11,-62H11L8,-84H-8Z', lamp, { line: 3.6, shine: null, shade: null }) +
      solid('M-14,-84L0,-96L14,-84Z', '#5c5470', { line: 3.6, shine: null, shade: null }),
    { scale },
  );
export const fence = (x: number, y: number, posts: number, step = 22) =>
  place(
    x,
    y,
    stroke(`M-6,-12H${(posts - 1) * step + 6}`, 9) +
      stroke(`M-6,-12H${(posts - 1) * step + 6}`, 4, '#ffe9c2') +
      Array.from({ length: posts }, (_, i) =>
        solid(`M${i * step - 5},0V-22L${i * step},-28L${i * step + 5},-22V0Z`, '#fff6e0', {
          line: 3.2,
          shade: null,
          shine: null,
        }),
      ).join(''),
  );
const awning = (
  x: number,
  y: number,
  width: number,
  drop: number,
  stripes: number,
  color: string,
  otherColor: string,
) => {
  const stripe = width / stripes;
  let drawing = '';
  for (let i = 0; i < stripes; i++)
    drawing += solid(
      `M${round(x + i * stripe + 6 * (1 - (2 * i) / stripes))},${y}H${round(x + (i + 1) * stripe + 6 * (1 - (2 * (i + 1)) / stripes))}L${round(x + (i + 1) * stripe)},${y + drop}A${stripe / 2},${stripe / 2.2},0,0,1,${round(x + i * stripe)},${y + drop}Z`,
      i % 2 ? otherColor : color,
      { line: 3.4, shade: [0, -4], shine: null },
    );
  return drawing;
};
const ring = (path: string) =>
  each(
    [
      [INK, 17],
      ['#ffe07a', 9],
      ['#fff6cf', 3],
    ],
    (color, width) => `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}"/>`,
  );
const pennant = (x: number, y: number, color: string, side = 1, scale = 1) =>
  place(
    x,
    y,
    stroke('M0,0V-34', 4.4) + solid(`M0,-34L${side * 26},-26L0,-16Z`, color, { line: 3.4, shine: null, shade: null }),
    { scale },
  );
export const rabbit = () =>
  flat(oval(2, 0, 20, 5), GRASS_SHADOW, 0.26) +
  solid(
    'M-13,-40C-22,-62 -18,-78 -11,-78C-4,-78 -3,-60 -3,-46ZM13,-40C22,-62 18,-78 11,-78C4,-78 3,-60 3,-46Z',
    '#ffffff',
    { line: 3.6, shade: null, shine: null },
  ) +
  solid('M-13,-2C-18,-18 -12,-24 0,-24C12,-24 18,-18 13,-2Z', '#6fb7f5', { line: 3.6, shine: null }) +
  solid(oval(0, -33, 20, 17), '#ffffff', { line: 3.8, shade: [-2, -4], shine: null }) +
  flat(oval(-8, -34, 2.8, 3.8), PUPIL) +
  flat(oval(8, -34, 2.8, 3.8), PUPIL) +
  flat(oval(-13, -28, 4, 2.6), '#ff9aa8', 0.8) +
  flat(oval(13, -28, 4, 2.6), '#ff9aa8', 0.8) +
  stroke('M-3,-29Q0,-26 3,-29', 2.4);

export const CAVE_MOUTH = 'M-52,4C-62,-50 -34,-66 0,-66C34,-66 62,-50 52,4Q0,12 -52,4Z';
/** The teeth of the cave. They lie above the glow in its mouth, which is animated. */
export const fangs = () =>
  solid('M-32,-62L-24,-44L-15,-65Z', '#ffffff', { line: 3.4, shade: null, shine: null }) +
  solid('M32,-62L24,-44L15,-65Z', '#ffffff', { line: 3.4, shade: null, shine: null });

export const houses = {
  shop: () =>
    ground(112, 15) +
    solid('M-72,-176H72V-90H-72Z', '#ffe2a8', { ...WALL, shade: [-6, 0], shine: null }) +
    solid('M-92,-168L-66,-206H66L92,-168Z', roofBlue, {
      ...WALL,
      shine: [0, 5],
      inside: stroke('M-84,-180H84M-76,-193H76', 3, '#2b6fc0', 0.5),
    }) +
    solid(block(-100, -112, 200, 112, 8), wall, { ...WALL, shade: [-7, -6], shine: null }) +
    solid(block(-88, -74, 58, 54, 6), glass, {
      ...WALL,
      line: 3.8,
      shade: null,
      shine: null,
      inside: flat('M-88,-40L-50,-80H-36L-88,-24Z', '#ffffff', 0.5),
    }) +
    solid(block(30, -74, 58, 54, 6), glass, {
      ...WALL,
      line: 3.8,
      shade: null,
      shine: null,
      inside: flat('M30,-40L68,-80H82L30,-24Z', '#ffffff', 0.5),
    }) +
    place(-59, -38, icons.gift(), { scale: 0.62 }) +
    place(59, -38, icons.bag(), { scale: 0.6 }) +
    solid(block(-24, -70, 48, 70, 6), wood, { ...WALL, line: 3.8, shine: null }) +
    solid(block(-16, -62, 32, 30, 4), lamp, { line: 3, shine: null, shade: null }) +
    flat(oval(14, -22, 3.4), '#ffd23f') +
    awning(-110, -118, 220, 28, 10, '#ff6f61', '#ffffff') +
    sign(0, -142, '商城', { size: 30 }) +
    place(
      0,
      -206,
      solid('M-30,-50L-34,0H34L30,-50Z', '#ff7fa8', WALL) +
        `<path d="M-13,-48C-13,-72 13,-72 13,-48" fill="none" stroke="${INK}" stroke-width="9"/><path d="M-13,-48C-13,-72 13,-72 13,-48" fill="none" stroke="#fff" stroke-width="3.5"/>` +
        place(1, -24, `<path d="M-20,0Q-5,-16 11,-2L21,-11V11L11,2Q-5,16 -20,0Z" fill="#fff"/>`),
    ),
  work: () =>
    ground(98, 15) +
    solid('M-76,-2L-92,-96H92L76,-2Q0,10 -76,-2Z', '#ffb347', {
      ...WALL,
      shade: [-8, -4],
      shine: null,
      inside: stroke('M-62,-100L-52,10M-34,-100L-29,10M34,-100L29,10M62,-100L52,10', 7, '#e88f24', 0.8),
    }) +
    solid(arch(0, 2, 52, 76), '#8a4f2f', { ...WALL, shine: null, inside: stroke('M0,-80V4', 3, INK, 0.5) }) +
    flat(oval(14, -30, 3.6), '#ffd23f') +
    both(
      side =>
        solid(oval(side * 56, -52, 16), '#ff9ac0', { line: 3.6, shine: null }) +
        solid(oval(side * 56, -52, 6.5), lamp, { line: 3, shine: null, shade: null }),
    ) +
    solid(
      'M-108,-96C-116,-130 -88,-142 -76,-138C-70,-158 70,-158 76,-138C88,-142 116,-130 108,-96C100,-78 86,-82 80,-94C72,-78 54,-78 46,-92C36,-74 14,-76 6,-92C-4,-74 -26,-76 -34,-92C-44,-78 -64,-78 -70,-94C-78,-80 -102,-78 -108,-96Z',
      '#fff6ea',
      { ...WALL, shade: [-5, -8], shine: null },
    ) +
    solid(
      'M-76,-134C-84,-162 -54,-176 -44,-170C-30,-186 34,-186 46,-170C58,-176 84,-160 76,-134C56,-120 -56,-120 -76,-134Z',
      '#ffc2d8',
      { ...WALL, shade: [-5, -8], shine: [3, 6] },
    ) +
    solid('M-44,-168C-48,-192 -20,-206 -4,-216C4,-206 46,-196 44,-168C30,-156 -30,-156 -44,-168Z', '#fff6ea', {
      ...WALL,
      shade: [-5, -7],
      shine: null,
    }) +
    solid(oval(4, -222, 16), '#ef3f56', { ...WALL, shine: [4, 4] }) +
    stroke('M8,-236Q14,-254 30,-256', 4.4) +
    each(
      [
        [-56, -146, 20, '#ff7f5c'],
        [-20, -152, -40, '#7fd4ff'],
        [24, -148, 30, '#ffe14d'],
        [56, -146, -20, '#8ad84a'],
        [-14, -184, 40, '#ff9ac0'],
        [20, -182, -30, '#7fd4ff'],
      ],
      (x, y, r, c) =>
        `<path d="M-5,0H5" transform="translate(${x},${y}) rotate(${r})" stroke="${c}" stroke-width="6" stroke-linecap="round"/>`,
    ) +
    sign(0, -108, '甜点屋', { size: 25 }),
  cave: () =>
    ground(112, 15) +
    solid(
      'M-108,0C-120,-44 -110,-84 -98,-112C-96,-140 -92,-158 -84,-168C-66,-160 -50,-146 -40,-132Q0,-144 40,-132C50,-146 66,-160 84,-168C92,-158 96,-140 98,-112C110,-84 120,-44 108,0Q0,14 -108,0Z',
      '#b5a6c8',
      {
        ...WALL,
        shade: [-9, -8],
        shine: null,
        inside: flat(
          'M-130,-180H130V-96Q104,-84 92,-100Q78,-118 62,-104Q50,-92 36,-112Q14,-126 0,-112Q-18,-126 -36,-110Q-52,-92 -66,-106Q-82,-118 -96,-98Q-110,-88 -130,-100Z',
          '#7fcf5a',
        ),
      },
    ) +
    stroke('M-58,-74Q-46,-64 -34,-74M34,-74Q46,-64 58,-74', 5) +
    solid(CAVE_MOUTH, '#4b2a6e', { ...WALL, shade: null, shine: null }) +
    fangs() +
    place(
      -86,
      2,
      solid('M-12,0L-18,-24L-6,-40L4,-22L2,0Z', '#ff8ad0', { line: 3.6 }) +
        solid('M0,0L2,-18L12,-26L18,-10L14,0Z', '#7fe0ff', { line: 3.6 }),
    ),
  bar: () =>
    ground(108, 16) +
    solid(block(-84, -84, 168, 84, 6), wall, {
      ...WALL,
      shade: [-7, -6],
      shine: null,
      inside: stroke('M-52,-90V4M52,-90V4', 6, '#d9a866'),
    }) +
    solid(arch(0, 2, 56, 66), '#8f4f34', { ...WALL, shine: null, inside: stroke('M0,-70V4', 3, INK, 0.5) }) +
    flat(oval(-8, -26, 3.4), '#ffd23f') +
    flat(oval(8, -26, 3.4), '#ffd23f') +
    both(
      side =>
        solid(block(side * 68 - 11, -52, 22, 28, 5), lamp, { line: 3.4, shade: null, shine: null }) +
        stroke(`M${side * 68},-52V-24`, 2.6),
    ) +
    solid(
      'M-118,-72C-124,-128 -104,-150 -98,-158C-104,-196 -98,-220 -88,-226C-68,-216 -48,-198 -36,-184Q0,-194 36,-184C48,-198 68,-216 88,-226C98,-220 104,-196 98,-158C104,-150 124,-128 118,-72Q0,-92 -118,-72Z',
      '#ff9a3d',
      {
        ...WALL,
        shade: [-8, -9],
        shine: [3, 7],
        inside:
          flat('M26,-200Q60,-170 70,-130Q100,-120 130,-140V-240H40Z', '#fff3dc') +
          stroke('M-14,-196Q-12,-172 -8,-164M0,-196V-160M14,-196Q12,-172 8,-164', 8, '#dd7420'),
      },
    ) +
    flat('M-90,-186C-92,-200 -90,-208 -86,-212C-74,-204 -62,-196 -54,-186Q-74,-182 -90,-186Z', '#ffb3ab') +
    flat('M90,-186C92,-200 90,-208 86,-212C74,-204 62,-196 54,-186Q74,-182 90,-186Z', '#ffb3ab') +
    both(
      side =>
        solid(oval(side * 48, -134, 20, 22), lamp, { line: 4.2, shade: null, shine: null }) +
        flat(oval(side * 48, -132, 7, 15), '#3a2316') +
        flat(oval(side * 48 - 6, -142, 5, 5), '#ffffff'),
    ) +
    solid('M-9,-114Q0,-119 9,-114Q7,-104 0,-102Q-7,-104 -9,-114Z', '#f0736f', { line: 3, shade: null, shine: null }) +
    sign(0, -76, '喵喵乐园', { size: 26, face: '#ff5f7e', fill: '#ffffff' }),
  planet: () =>
    ground(78, 14) +
    solid('M-62,0L-50,-30H50L62,0Q0,14 -62,0Z', stone, { ...WALL, shade: [-6, -5], shine: null }) +
    solid('M-50,-30Q0,-18 50,-30Q0,-46 -50,-30Z', '#9be7ff', { ...WALL, shine: null, shade: null }) +
    flat('M-34,-32L-58,-96H58L34,-32Q0,-26 -34,-32Z', '#c9f6ff', 0.45) +
    ring('M-84,-92A87,23,-13,0,1,84,-132A87,23,-13,0,1,-84,-92Z') +
    solid(oval(0, -112, 52), '#ff9d5c', {
      ...WALL,
      shade: [-9, -10],
      shine: [4, 7],
      inside:
        flat('M-60,-138Q-20,-152 10,-138Q34,-126 60,-140V-160H-60Z', '#ffd08a') +
        flat('M-60,-96Q-30,-108 0,-94Q30,-82 60,-98V-84Q30,-68 0,-80Q-30,-94 -60,-82Z', '#e8713f') +
        flat(oval(-20, -120, 9, 7), '#e8713f') +
        flat(oval(22, -114, 6, 5), '#e8713f'),
    }) +
    ring('M-84,-92A87,23,-13,0,0,84,-132') +
    each(
      [
        [-76, -156, 9],
        [66, -178, 7],
      ],
      (x, y, r) => solid(star(x, y, r + 3, r * 0.5), '#fff3a0', { line: 2.8, shade: null, shine: null }),
    ) +
    sign(0, -10, '副本', { size: 25 }),
  mail: () =>
    ground(30, 7) +
    solid('M-7,0V-34H7V0Z', wood, { ...WALL, shine: null }) +
    solid('M-32,-30V-62C-34,-74 -32,-88 -28,-94L-12,-82H12L28,-94C32,-88 34,-74 32,-62V-30Q0,-22 -32,-30Z', '#f0574e', {
      ...WALL,
      shade: [-5, -6],
      shine: [3, 5],
    }) +
    solid(block(-18, -62, 36, 9, 4), '#5a1f22', { line: 3.2, shade: null, shine: null }) +
    solid('M-14,-58L-10,-76H16L14,-58Z', '#ffffff', { line: 3.2, shade: null, shine: null }) +
    flat(oval(-15, -70 + 28, 3.4, 4.2), '#ffffff') +
    flat(oval(15, -42, 3.4, 4.2), '#ffffff') +
    stroke('M-6,-40Q-3,-36 0,-40Q3,-36 6,-40', 2.8, '#ffffff') +
    tube('M33,-52V-78', 6, '#ffd23f', { line: 3.2, shine: 0 }) +
    solid('M33,-82H50V-70H33Z', '#ffd23f', { line: 3.2, shade: null, shine: null }) +
    sign(0, -14, '邮箱', { size: 22, margin: 8 }),
  arena: () =>
    ground(116, 17) +
    pennant(-70, -124, '#5cc0ff', -1) +
    pennant(70, -124, '#8fe04a') +
    pennant(0, -136, '#ffd23f', 1, 1.15) +
    solid('M-92,-60V-124Q0,-150 92,-124V-60Z', '#f3e2bd', {
      ...WALL,
      shade: [-8, 0],
      shine: null,
      inside: [-72, -36, 0, 36, 72]
        .map(x => flat(arch(x, -78 - (1 - Math.abs(x) / 90) * 12, 20, 34), '#b98a5a'))
        .join(''),
    }) +
    solid('M-94,-124Q0,-152 94,-124V-112Q0,-140 -94,-112Z', '#fff3d6', { ...WALL, shade: null, shine: null }) +
    solid('M-112,0V-76Q0,-104 112,-76V0Q0,20 -112,0Z', '#ecd5a6', {
      ...WALL,
      shade: [-9, -7],
      shine: null,
      inside:
        stroke('M-112,-46Q0,-72 112,-46', 3, '#b98a5a', 0.6) +
        [-84, 84].map(x => flat(arch(x, 4, 34, 50), '#8a5a3c')).join(''),
    }) +
    solid('M-114,-78Q0,-106 114,-78V-64Q0,-92 -114,-64Z', '#fff3d6', { ...WALL, shade: null, shine: null }) +
    solid(arch(0, 10, 62, 76), '#6d3f2c', {
      ...WALL,
      shine: null,
      shade: null,
      inside: flat(oval(0, 14, 34, 24), '#f3dca0'),
    }) +
    both(
      side =>
        solid(`M${side * 38},-70H${side * 62}V-18L${side * 50},-28L${side * 38},-18Z`, '#ef5350', {
          line: 3.6,
          shine: null,
        }) + flat(star(side * 50, -48, 8, 3.8), '#ffe28a'),
    ) +
    place(
      0,
      -106,
      tube('M-24,18L22,-26', 8, '#dfe9f3', { line: 3.6 }) +
        tube('M24,18L-22,-26', 8, '#dfe9f3', { line: 3.6 }) +
        stroke('M-24,6L-12,18M24,6L12,18', 7, '#ffc928'),
    ) +
    sign(0, -62, '竞技场', { size: 25 }),
  gate: () =>
    ground(114, 15) +
    solid('M-62,-2V-112H62V-2Z', '#dccfb6', {
      ...WALL,
      shine: null,
      shade: null,
      inside: stroke(
        'M-62,-92H62M-62,-70H-40M40,-70H62M-62,-48H-44M44,-48H62M-62,-26H-44M44,-26H62',
        3,
        '#a8967a',
        0.6,
      ),
    }) +
    [-50, -25, 0, 25, 50]
      .map(x => solid(block(x - 9, -126, 18, 18, 3), '#efe4cf', { line: 3.6, shade: null, shine: null }))
      .join('') +
    solid(arch(0, 2, 80, 92), '#8fd9ff', {
      ...WALL,
      shine: null,
      shade: null,
      inside:
        flat('M-50,-34Q-16,-50 10,-36T50,-40V10H-50Z', '#9fdd6a') +
        flat('M-14,4Q2,-16 -4,-38H6Q22,-14 18,4Z', '#f6dfa6') +
        flat(oval(18, -64, 9), '#fff3a8'),
    }) +
    both(
      side =>
        solid(block(side * 84 - 27, -136, 54, 138, 6), '#efe4cf', {
          ...WALL,
          shade: [-7, -5],
          shine: null,
          inside: stroke(
            `M${side * 84 - 27},-100H${side * 84 - 8}M${side * 84 + 6},-82H${side * 84 + 27}M${side * 84 - 27},-44H${side * 84 - 6}M${side * 84 + 4},-24H${side * 84 + 27}`,
            3,
            '#a8967a',
            0.6,
          ),
        }) +
        solid(arch(side * 84, -84, 18, 28), '#6d4a3c', { line: 3.4, shade: null, shine: null }) +
        solid(
          `M${side * 84 - 36},-132L${side * 84},-196L${side * 84 + 36},-132Q${side * 84},-118 ${side * 84 - 36},-132Z`,
          '#45b08c',
          { ...WALL, shade: [-6, -6], shine: [3, 5] },
        ) +
        solid(oval(side * 84, -196, 6), '#ffd23f', { line: 3.4, shade: null, shine: null }),
    ) +
    sign(0, -100, '冒险', { size: 28 }),
  tree: () =>
    ground(64, 13) +
    solid('M-34,0C-20,-20 -24,-50 -32,-78H32C24,-50 20,-20 34,0Q0,10 -34,0Z', '#b5784a', {
      ...WALL,
      shade: [-6, -5],
      shine: null,
    }) +
    solid(arch(0, 3, 30, 42), '#7d4528', { line: 3.8, shine: null, shade: null }) +
    flat(oval(7, -16, 3), '#ffd23f') +
    solid(puff(-44, -96, 42, 34, 8, 0.3), '#5fb544', { ...WALL, shade: [-4, -8], shine: null }) +
    solid(puff(46, -94, 40, 33, 8, 0.3), '#5fb544', { ...WALL, shade: [-4, -8], shine: null }) +
    solid(puff(0, -128, 56, 44, 9, 0.3), '#7fcf55', { ...WALL, shade: [-5, -9], shine: [4, 8] }) +
    each(
      [
        [-58, -74],
        [58, -72],
      ],
      (x, y) =>
        stroke(`M${x},${y - 12}V${y}`, 3) +
        // The lanterns are not red, because players would take them for the red dots of news.
        solid(oval(x, y + 9, 9, 10), '#fff0b3', { line: 3.2, shine: [2, 2], shade: null }),
    ) +
    each(
      [
        [-22, -146],
        [24, -120],
        [-40, -104],
        [44, -104],
        [6, -154],
      ],
      (x, y) => solid(oval(x, y, 6.5), '#ffcb3d', { line: 2.8, shine: [1, 2], shade: null }),
    ) +
    sign(0, -62, '家族', { size: 25 }),
};
const ropes = () => stroke('M-26,8L-18,54M26,8L18,54M-10,16L-8,54M10,16L8,54', 3.4);
export const basket = () =>
  solid(block(-22, 50, 44, 30, 7), '#d9975a', {
    ...WALL,
    shade: [-4, -4],
    shine: null,
    inside: stroke('M-22,62H22M-22,72H22M-8,50V82M8,50V82', 2.6, '#9b5f30', 0.7),
  }) + solid(block(-26, 47, 52, 9, 4), '#b5703c', { line: 3.6, shade: null, shine: null });
/** The balloon itself, a dreaming cat. */
const envelope = () =>
  solid(
    'M-26,12C-66,-14 -76,-42 -72,-72C-70,-84 -68,-96 -66,-112L-40,-94Q0,-106 40,-94L66,-112C68,-96 70,-84 72,-72C76,-42 66,-14 26,12Q0,18 -26,12Z',
    '#ff6f61',
    {
      ...WALL,
      shade: [-7, -9],
      shine: [5, 7],
      inside:
        flat('M-34,-110Q-52,-40 -18,20H18Q52,-40 34,-110Z', '#fff3dc') +
        flat('M-12,-110Q-20,-40 -7,20H7Q20,-40 12,-110Z', '#ffb53a'),
    },
  ) +
  stroke('M-38,-54Q-30,-46 -22,-54M22,-54Q30,-46 38,-54', 5) +
  stroke('M-9,-40Q-4.5,-33 0,-40Q4.5,-33 9,-40', 4) +
  flat(oval(-42, -40, 8, 5), '#ff7f74', 0.6) +
  flat(oval(42, -40, 8, 5), '#ff7f74', 0.6);
/** The balloon without its basket, for another load. */
export const hull = () => ropes() + envelope();
export const balloon = () => ropes() + basket() + envelope();
export const cloud = (x: number, y: number, scale = 1, opacity = 1) =>
  place(
    x,
    y,
    flat(
      'M-70,10C-96,8 -92,-24 -64,-22C-60,-50 -16,-54 -6,-32C8,-48 44,-44 44,-18C72,-26 88,8 62,10Z',
      '#ffffff',
      opacity,
    ) + flat('M-70,10C-84,9 -86,0 -84,-6Q-40,2 0,-2Q50,-6 73,-2Q74,9 62,10Z', '#d6efff', opacity),
    { scale },
  );
