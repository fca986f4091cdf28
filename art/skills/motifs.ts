// Small drawings in a box of 64 x 64 around (0,0) that skill icons and effects share. The game's general icons are in
// parts/icons.ts.
import { block, dark, each, flat, hoop, INK, oval, place, puff, solid, star, stroke, tube } from '../kit/draw.ts';
import { BODY, catFace, fish, PART, SMALL_BODY, steel, wood } from '../parts/icons.ts';

export const motifs = {
  drop: (color = '#6fc8ff') =>
    solid('M0,-29C12,-10 21,0 20,11C18,30 -18,30 -20,11C-21,0 -12,-10 0,-29Z', color, BODY) +
    stroke('M-10,10Q-9,18 -2,20', 3.6, '#ffffff', 0.9),
  note: (color = '#ffe14d') =>
    solid('M-8,16V-22L20,-29V8A11,9,0,1,1,12,0V-14L0,-11V16A11,9,0,1,1,-8,8Z', color, { ...SMALL_BODY, shade: null }),
  sun: () =>
    solid(star(0, 0, 29, 21, 12), '#ffb53a', BODY) +
    solid(oval(0, 0, 16), '#ffe14d', PART) +
    stroke('M-6,-2Q-4,-6 -2,-2M2,-2Q4,-6 6,-2M-5,5Q0,9 5,5', 2.4),
  cloud: (color = '#ffffff') => solid(puff(0, 2, 25, 15, 8, 0.3), color, BODY),
  storm: () =>
    solid('M4,2L-10,18H-1L-6,31L12,12H3L8,2Z', '#ffe14d', SMALL_BODY) +
    place(0, -10, solid(puff(0, 2, 25, 14, 8, 0.3), '#7f8fc0', BODY)),
  rainbow: () =>
    ['#ff6f8f', '#ffb53a', '#fff07a', '#8fe07a', '#6fc8ff']
      .map(
        (color, i) =>
          (i ? '' : stroke('M-20,14A20,22,0,0,1,20,14', 25)) +
          `<path d="M${-28 + i * 4},14A${28 - i * 4},${30 - i * 4},0,0,1,${28 - i * 4},14" fill="none" stroke="${color}" stroke-width="4.4"/>`,
      )
      .join('') +
    solid(puff(-20, 16, 10, 7, 7, 0.3), '#ffffff', PART) +
    solid(puff(20, 16, 10, 7, 7, 0.3), '#ffffff', PART),
  leaf: (color = '#7fd04a') =>
    solid('M-24,22C-28,-8 -6,-30 26,-28C28,2 10,24 -24,22Z', color, BODY) +
    stroke('M-24,22L14,-16M-10,8L-12,-8M0,-2L-1,-16M-8,8L8,8', 2.8, dark(color, 0.3)),
  teapot: () =>
    solid('M18,2C30,-2 26,-16 32,-18L34,-12C32,-6 32,10 18,14Z', '#d9694a', SMALL_BODY) +
    hoop('M-17,-4C-34,-8 -34,16 -17,12', 4, '#d9694a') +
    solid('M-22,2C-22,-18 22,-18 22,2C24,20 12,25 0,25C-12,25 -24,20 -22,2Z', '#d9694a', BODY) +
    solid('M-12,-13Q0,-22 12,-13Q0,-8 -12,-13Z', '#f0906a', PART) +
    solid(oval(0, -20, 4), '#ffcb3d', { ...PART, line: 2.6 }),
  cup: () =>
    hoop('M16,-2C30,-4 30,14 14,12', 4, '#ffffff') +
    solid('M-22,-8H18C18,14 10,24 -2,24C-14,24 -22,14 -22,-8Z', '#ffffff', {
      ...BODY,
      inside: stroke('M-30,4H30', 5, '#8fd86a'),
    }) +
    solid(oval(-2, -8, 20, 6), '#c9e08a', PART) +
    stroke('M-8,-18q-5,-5 0,-11M4,-18q-5,-5 0,-11', 3.2, '#ffffff'),
  bubbles: () =>
    each(
      [
        [-8, 4, 19],
        [14, -12, 11],
        [16, 16, 8],
      ],
      (x, y, r) =>
        solid(oval(x, y, r), '#bfeaff', SMALL_BODY) +
        flat(oval(x - r * 0.3, y - r * 0.4, r * 0.28, r * 0.2), '#ffffff'),
    ),
  hook: () =>
    stroke('M8,-31V-18', 3) +
    hoop('M8,-18V8C8,24 -16,24 -16,6', 5, steel) +
    solid('M-16,2L-23,12L-10,12Z', steel, PART) +
    place(4, 12, fish('#57b9f2', 0.62)),
  bamboo: () =>
    place(
      0,
      0,
      tube('M0,31V-31', 13, '#8fce5a', { line: 3.6, shine: 0.4 }) +
        stroke('M-6,-12H6M-6,10H6', 3.4) +
        solid('M6,-12C14,-26 28,-24 30,-18C24,-10 14,-8 6,-12Z', '#a9de6e', PART),
      { turn: 28 },
    ),
  mop: () =>
    place(
      0,
      0,
      tube('M0,31V-6', 7, '#c98446', { line: 3.4 }) +
        solid(block(-14, -12, 28, 10, 4), '#ff6f61', PART) +
        solid('M-15,-10C-24,-24 -18,-32 -12,-30L-6,-24L0,-32L6,-24L12,-30C18,-32 24,-24 15,-10Z', '#fffbe8', BODY),
      { turn: 26 },
    ),
  broom: () =>
    place(
      0,
      0,
      tube('M0,-31V4', 7, '#c98446', { line: 3.4 }) +
        solid('M-8,2H8C18,14 18,24 16,30Q0,24 -16,30C-18,24 -18,14 -8,2Z', '#e9c46a', {
          ...BODY,
          inside: stroke('M-4,2L-8,32M4,2L8,32M0,2V32', 2.4, '#b98a34'),
        }) +
        stroke('M-10,8H10', 5, '#e8564f'),
      { turn: 28 },
    ),
  rocket: () =>
    place(
      0,
      0,
      tube('M0,31V8', 4, '#c98446', { line: 3 }) +
        solid('M-10,12V-16L0,-30L10,-16V12Q0,17 -10,12Z', '#f5453d', {
          ...BODY,
          inside: stroke('M-14,-6L14,-12M-14,6L14,0', 5, '#ffe14d'),
        }) +
        solid('M-11,-14L0,-31L11,-14Q0,-9 -11,-14Z', '#ffcb3d', PART),
      { turn: 32 },
    ),
  camera: () =>
    solid(block(-27, -15, 54, 36, 7), '#4a5064', BODY) +
    solid(block(-20, -24, 18, 10, 4), '#6a7288', PART) +
    solid(block(8, -27, 15, 12, 4), '#eef4fa', PART) +
    solid(oval(0, 3, 14), '#cfd8e6', SMALL_BODY) +
    solid(oval(0, 3, 8.5), '#3f8fd0', { ...PART, line: 2.8 }) +
    flat(oval(-3, 0, 2.4), '#ffffff'),
  yarn: (color = '#5cc0ff') =>
    solid(oval(0, -2, 24), color, {
      ...BODY,
      inside: stroke(
        'M-26,-14Q0,-26 26,-10M-26,-4Q0,-16 28,2M-24,8Q0,-4 24,14M-8,-30Q14,-4 -4,26M6,-30Q26,-4 10,26',
        2.8,
        dark(color, 0.28),
      ),
    }) +
    stroke('M14,18C22,30 4,30 -10,29', 6) +
    stroke('M14,18C22,30 4,30 -10,29', 2.8, color),
  net: () =>
    stroke(
      'M-28,-20Q0,-30 28,-20L20,22Q0,30 -20,22ZM-25,-4Q0,-12 25,-4M-22,10Q0,4 22,10M-14,-24L-10,26M0,-26V28M14,-24L10,26',
      7,
    ) +
    stroke(
      'M-28,-20Q0,-30 28,-20L20,22Q0,30 -20,22ZM-25,-4Q0,-12 25,-4M-22,10Q0,4 22,10M-14,-24L-10,26M0,-26V28M14,-24L10,26',
      3,
      '#ff8ab0',
    ),
  bucket: () =>
    stroke('M-22,-14C-20,-36 20,-36 22,-14', 6.5) +
    stroke('M-22,-14C-20,-36 20,-36 22,-14', 2.6, steel) +
    solid('M-25,-14H25L18,26Q0,31 -18,26Z', '#5cc0ff', BODY) +
    solid(oval(0, -14, 25, 7), '#bfeaff', PART) +
    each(
      [
        [-10, -18, 6],
        [4, -20, 7],
        [14, -16, 5],
      ],
      (x, y, r) => solid(oval(x, y, r), '#ffffff', { ...PART, line: 2.4 }),
    ),
  pan: () =>
    place(
      0,
      0,
      tube('M10,10L28,28', 9, '#a5623a', { line: 3.4 }) +
        solid(oval(-5, -5, 24), '#59607a', BODY) +
        flat(oval(-5, -5, 18), '#454b61') +
        solid('M-18,-4C-20,-16 -6,-18 0,-13C10,-16 14,-4 8,2C8,10 -2,10 -6,7C-14,10 -18,4 -18,-4Z', '#ffffff', {
          ...PART,
          line: 2.4,
        }) +
        solid(oval(-5, -4, 6), '#ffb930', { ...PART, line: 2.4 }),
    ),
  sock: (a = '#f4efe2', b = '#e8564f') =>
    solid('M-13,-28H13V4C13,10 28,8 29,18C30,29 14,29 4,28C-10,27 -14,18 -13,8Z', a, {
      ...BODY,
      inside: stroke('M-20,-14H20M-20,-2H20M14,6L28,30', 6, b),
    }),
  paper: () =>
    place(
      0,
      0,
      solid(block(-24, -26, 48, 52, 3), '#fffbe8', BODY) +
        solid(block(-18, -19, 36, 9, 2), '#e8564f', { ...PART, line: 0 }) +
        solid(block(-18, -4, 17, 16, 2), '#9fd0d6', { ...PART, line: 2.4 }) +
        stroke('M4,-3H18M4,3H18M4,9H18M-18,18H18', 2.6, '#a08a70'),
      { turn: -6 },
    ),
  spiral: () =>
    solid(oval(0, 0, 27), '#c9a2f5', BODY) +
    stroke('M0,0c6,-8 15,0 9,10c-6,11 -25,8 -26,-8c0,-18 22,-26 34,-12c8,10 6,22 0,28', 5, '#6a3fa8'),
  drum: () =>
    solid('M-24,-14V12C-24,26 24,26 24,12V-14Z', '#e0483f', {
      ...BODY,
      inside: stroke('M-24,-4L-12,18L0,-2L12,18L24,-4', 3, '#ffcb3d'),
    }) +
    solid(oval(0, -14, 24, 9), '#fff3dc', BODY) +
    stroke('M-20,-30L-4,-16M20,-30L4,-16', 5.5) +
    stroke('M-20,-30L-4,-16M20,-30L4,-16', 2.4, '#e9c48a'),
  flask: () =>
    solid('M-8,-28V-10C-26,4 -24,28 0,28C24,28 26,4 8,-10V-28Z', '#e8fbff', {
      ...BODY,
      inside:
        flat('M-40,6Q-14,0 0,6T40,6V40H-40Z', '#7fe05a') +
        each(
          [
            [-8, 16, 3.4],
            [6, 20, 4],
            [4, 11, 2.6],
          ],
          (x, y, r) => flat(oval(x, y, r), '#d6ffb8'),
        ),
    }) + solid(block(-11, -31, 22, 8, 3), wood, PART),
  tail: () =>
    solid(
      'M-30,10C-24,-14 -2,-10 8,2C14,10 22,6 20,-6C18,-16 24,-26 30,-26C34,-8 32,22 8,26C-12,28 -24,24 -30,10Z',
      '#6fc25a',
      BODY,
    ) +
    each(
      [
        [-8, -9, -10],
        [8, -1, 30],
        [18, -14, 70],
      ],
      (x, y, turn) => place(x, y, solid('M-7,3L0,-10L7,3Z', '#ffb53a', { ...PART, line: 2.6 }), { turn }),
    ),
  belt: () =>
    solid(block(-31, -10, 62, 20, 4), '#b5352c', BODY) +
    solid(oval(0, 0, 20, 18), '#ffcb3d', BODY) +
    place(0, 1, catFace('#fff0b0'), { scale: 0.6 }),
  plaster: () =>
    place(
      0,
      0,
      solid(block(-29, -12, 58, 24, 12), '#ffd9a8', BODY) +
        solid(block(-11, -10, 22, 20, 3), '#fff0da', { ...PART, line: 2.4 }) +
        each(
          [
            [-20, -4],
            [-20, 4],
            [20, -4],
            [20, 4],
          ],
          (x, y) => flat(oval(x, y, 1.8), '#c98a4b'),
        ),
      { turn: -32 },
    ),
  balloonCat: () =>
    solid('M0,24C-24,10 -28,-4 -25,-18L-22,-31L-10,-24Q0,-27 10,-24L22,-31L25,-18C28,-4 24,10 0,24Z', '#ff6f8f', BODY) +
    solid('M-5,30L0,22L5,30Z', '#ff6f8f', PART) +
    stroke('M-10,-8Q-7,-4 -4,-8M4,-8Q7,-4 10,-8', 2.6),
  /** A paw before the mouth. */
  hush: () =>
    place(0, -5, catFace('#9fb2d8'), { scale: 1.1 }) +
    tube('M16,31Q14,16 2,9', 13, '#9fb2d8', { line: 3.4, shine: 0.3 }) +
    stroke('M-3,6l4,-2M-2,11l5,-1', 2.4),
  target: () =>
    solid(oval(0, 0, 28), '#ffffff', BODY) +
    solid(oval(0, 0, 19), '#f5453d', { ...PART, line: 0 }) +
    flat(oval(0, 0, 11), '#ffffff') +
    flat(oval(0, 0, 5), '#f5453d'),
  eye: () =>
    solid('M-30,0C-16,-24 16,-24 30,0C16,22 -16,22 -30,0Z', '#ffffff', BODY) +
    solid(oval(0, 0, 13), '#e0a63c', PART) +
    flat(oval(0, 0, 5, 10), INK) +
    flat(oval(-4, -5, 3.4), '#ffffff'),
  ball: () =>
    solid(oval(0, 0, 27), '#ffcb3d', {
      ...BODY,
      inside: flat(oval(-10, -9, 10), '#e9453b') + flat(oval(13, -3, 9), '#3fbf8a') + flat(oval(-3, 15, 9), '#e9453b'),
    }) + stroke('M-19,-19Q0,0 -18,20M19,-19Q0,0 18,20', 2.8, INK, 0.5),
  rice: () =>
    solid(oval(0, 1, 27, 26), '#fffdf6', BODY) +
    flat(oval(-9, -2, 3, 4.6), INK) +
    flat(oval(9, -2, 3, 4.6), INK) +
    stroke('M-5,7Q-2.5,10 0,7Q2.5,10 5,7', 2.4) +
    flat(oval(-17, 6, 5, 3), '#ffa0a0', 0.7) +
    flat(oval(17, 6, 5, 3), '#ffa0a0', 0.7),
  beads: () =>
    each(
      [
        [-22, -4],
        [-17, 10],
        [-6, 19],
        [6, 19],
        [17, 10],
        [22, -4],
        [-17, -17],
        [17, -17],
        [-6, -24],
        [6, -24],
      ],
      (x, y) => solid(oval(x, y, 6.4), '#a5623a', { ...SMALL_BODY, line: 2.8, shade: null, shine: [1, 2] }),
    ),
  robot: () =>
    solid('M-29,0C-29,-18 29,-18 29,0V8C29,26 -29,26 -29,8Z', '#5a6280', BODY) +
    solid(oval(0, -1, 26, 13), '#8792b4', PART) +
    flat(oval(-8, 13, 3.4, 2.8), '#7dffb0') +
    flat(oval(8, 13, 3.4, 2.8), '#7dffb0'),
  sign: () =>
    solid('M0,-30L30,22Q31,28 25,28H-25Q-31,28 -30,22Z', '#ffd335', BODY) +
    stroke('M-2,-8L6,4L-6,6L4,18', 5) +
    flat(oval(-4, -15, 4), INK),
  chopsticks: () =>
    place(
      0,
      0,
      tube('M-7,28L-3,-30', 6, '#e8553f', { line: 3.2, shine: 0.4 }) +
        tube('M8,28L7,-30', 6, '#e8553f', { line: 3.2, shine: 0.4 }) +
        stroke('M-4,-22L-3,-30M7,-22V-30', 4, '#ffd98a'),
      { turn: 36 },
    ),
  drumstick: () =>
    place(
      0,
      0,
      tube('M0,10V27', 9, '#fff6e2', { line: 3.4, shine: 0 }) +
        solid(oval(-5, 29, 6), '#fff6e2', PART) +
        solid(oval(5, 29, 6), '#fff6e2', PART) +
        solid('M0,-30C18,-30 24,-14 18,0C14,10 8,14 0,14C-8,14 -14,10 -18,0C-24,-14 -18,-30 0,-30Z', '#d9843a', BODY),
      { turn: 32 },
    ),
} as const;
