// Those who strike from afar.
import { block, both, each, flat, INK, lineWidth, oval, place, solid, star, stroke, tube } from '../kit/draw.ts';
import { type Cat, earPair } from '../parts/cat.ts';

const gold = '#ffcb3d';
const cream = '#fff6e2';

export const fisher = (): Cat => ({
  fur: '#f3d9b1',
  coat: 'tabby',
  coatColor: '#c99d6a',
  eyeColor: '#4aa3c9',
  eyes: 'sleepy',
  mouth: 'o',
  cloth: '#2f9c9a',
  sleeve: '#f3d9b1',
  leg: '#e8c37a',
  boot: '#f3d9b1',
  tilt: -6,
  ears: '',
  dress:
    flat('M-14,-95H14V-8H-14Z', '#f3d9b1') +
    stroke('M-14,-95V-8M14,-95V-8', 3.2) +
    flat(block(-40, -48, 18, 15, 4), '#258381') +
    stroke(block(-40, -48, 18, 15, 4), 2.6),
  hat:
    solid(
      'M-122,-166C-100,-186 -60,-196 -44,-236Q0,-262 44,-236C60,-196 100,-186 122,-166C80,-148 -80,-148 -122,-166Z',
      '#f4cd6b',
      {
        shade: [-5, -9],
        shine: [2, 7],
        inside: stroke(
          'M-104,-168Q0,-204 104,-168M-70,-186Q0,-218 70,-186M-50,-210Q0,-236 50,-210M-20,-250L-44,-150M20,-250L44,-150',
          2.8,
          '#b97d2c',
          0.6,
        ),
      },
    ) +
    solid('M-53,-208Q0,-230 53,-208L58,-196Q0,-216 -58,-196Z', '#ef6a4f', { line: 3.4, shine: null }) +
    place(0, -30, earPair('#f3d9b1', { turn: 8 }), { scale: 1 }),
  mask:
    `<path d="${oval(22, -86, 15)}" fill="#bfeaff" fill-opacity=".85" stroke="${INK}" stroke-width="${lineWidth(3)}"/>` +
    flat(oval(17, -92, 4.5), '#ffffff'),
  armR: [74, -56, 66, -58],
  armL: [-50, -36, -52, -60],
  holdR: place(
    12,
    0,
    stroke('M56,-44C84,-110 110,-176 118,-252', 8) +
      stroke('M56,-44C84,-110 110,-176 118,-252', 3.6, '#c98a4b') +
      stroke('M118,-252C136,-236 138,-200 134,-158', 2.2) +
      place(
        133,
        -138,
        `<g transform="rotate(82)">${solid('M-26,0Q-6,-18 14,-3L28,-14V14L14,3Q-6,18 -26,0Z', '#58bff2', { line: 3.6, shade: [0, -4], shine: [0, 4] })}${flat(oval(-14, -3, 2.6), INK)}</g>`,
      ),
  ),
  tail: 'M42,-22C70,-8 84,-14 92,-28',
});

export const post = (): Cat => ({
  ears: earPair('#f2f4f8', { turn: 24, x: 10, y: 6 }),
  fur: '#ffffff',
  coat: 'half',
  coatColor: '#aab4c6',
  earColor: '#f2f4f8',
  eyeColor: '#4a83e0',
  mouth: 'smile',
  muzzle: '#ffffff',
  cloth: '#3d7be0',
  sleeve: '#3d7be0',
  leg: '#2f5bb3',
  boot: '#8a5232',
  glove: '#ffffff',
  dress:
    stroke('M0,-92V-10', 3) +
    [-58, -42, -26].map(y => flat(oval(8, y, 3.6), gold)).join('') +
    flat('M-34,-100L44,-24L34,-14L-46,-88Z', '#c98447') +
    stroke('M-34,-100L44,-24M-46,-88L34,-14', 3),
  over: solid('M-20,-92L0,-74L20,-92L26,-78L0,-60L-26,-78Z', '#ffffff', { line: 3.4, shine: null }),
  apron: place(
    44,
    -30,
    solid(block(-20, -8, 46, 34, 7), '#d99552', { shade: [-3, -5], shine: null }) +
      `<path d="M-12,-8L-8,-24L16,-22L18,-8Z" fill="#fff" stroke="${INK}" stroke-width="${lineWidth(3.4)}" stroke-linejoin="round"/>` +
      solid('M-20,-8H26V6Q3,16 -20,6Z', '#e8ae6b', { shine: null, shade: null, line: 3.6 }) +
      flat(oval(3, 8, 4), gold),
  ),
  hat:
    solid('M-74,-184C-84,-236 -40,-250 0,-250C40,-250 84,-236 74,-184Q0,-208 -74,-184Z', '#3d7be0', {
      shade: [-6, -6],
      shine: [2, 7],
    }) +
    solid('M-76,-188Q0,-214 76,-188L78,-176Q0,-202 -78,-176Z', gold, { line: 3.6, shine: null, shade: null }) +
    solid('M-82,-176Q0,-204 60,-182Q40,-160 -20,-168Q-60,-170 -82,-176Z', '#2b3f73', { shine: [2, 4], shade: null }) +
    place(0, -222, solid('M0,8L-26,-6L-10,-6L0,-14L10,-6L26,-6Z', '#ffffff', { line: 3, shine: null, shade: null })),
  armL: [-92, -74, -76, -44],
  armR: [54, -42, 52, -62],
  holdL: place(-112, -96, plane(1.2), { scaleX: -1, turn: 10 }),
  tail: 'M40,-26C84,-12 100,-40 92,-70C88,-84 74,-82 78,-68',
});

export const cupid = (): Cat => ({
  fur: '#ffd9d3',
  coat: 'plain',
  eyeColor: '#e85a9b',
  eyes: 'big',
  eyes2: 'wink',
  mouth: 'smile',
  muzzle: '#fff4ee',
  cloth: '#ffffff',
  sleeve: '#ffd9d3',
  leg: '#ffd9d3',
  boot: gold,
  dress:
    flat('M-60,-66L40,-96L62,-80L-60,-42Z', '#ff7fa8') +
    stroke('M-60,-66L40,-96M-60,-42L62,-80', 3) +
    flat('M-70,-34H70V-25H-70Z', gold),
  behind: both(m =>
    place(
      m * 34,
      -74,
      solid(
        'M0,0C20,-50 62,-66 96,-58C94,-44 88,-38 82,-34C90,-34 88,-22 76,-16C80,-8 66,0 58,0C40,16 10,16 0,0Z',
        '#ffffff',
        { shade: [-3, -7], shine: null, inside: stroke('M30,-14Q56,-28 82,-34M28,-4Q50,-10 74,-16', 3, INK, 0.3) },
      ),
      { scaleX: m },
    ),
  ),
  hat:
    solid(
      'M-30,-190C-46,-214 -14,-228 -8,-212C-6,-236 34,-232 26,-208C48,-216 50,-188 30,-188C16,-176 -16,-176 -30,-190Z',
      '#ffc94a',
      { shade: [-3, -5], shine: [2, 4] },
    ) +
    `<ellipse cx="0" cy="-258" rx="42" ry="12" fill="none" stroke="${INK}" stroke-width="${lineWidth(13)}"/><ellipse cx="0" cy="-258" rx="42" ry="12" fill="none" stroke="#ffe06a" stroke-width="${lineWidth(6)}"/>`,
  armL: [-44, -56, -56, -62],
  armR: [74, -66, 56, -56],
  holdR: place(
    74,
    -66,
    stroke('M-8,-62Q-46,0 -8,62', 2.4) +
      tube('M-8,-64C6,-58 26,-40 18,0C26,40 6,58 -8,64', 11, gold, { shine: 0.4 }) +
      stroke('M-34,0H34', 7) +
      stroke('M-34,0H34', 3, '#ffffff') +
      solid('M58,0C46,-8 34,-24 44,-28C52,-30 56,-22 58,-20C60,-22 66,-30 72,-26C82,-20 70,-8 58,0Z', '#ff4f7d', {
        shine: [2, 3],
        shade: null,
        line: 4,
      }).replace('<path', '<path'),
  ),
});

export const cowboy = (): Cat => ({
  fur: '#d98f55',
  coat: 'spots',
  coatColor: '#a55f30',
  eyeColor: '#5f9c3a',
  mouth: 'smirk',
  eyes: 'open',
  cloth: cream,
  sleeve: cream,
  leg: '#4f7fc0',
  boot: '#9a5733',
  wide: 2,
  ears: '',
  dress:
    flat('M-70,-100H-16L-22,-28H-70Z', '#8f5330') +
    flat('M70,-100H16L22,-28H70Z', '#8f5330') +
    stroke('M-16,-100L-22,-28M16,-100L22,-28', 3.2) +
    flat('M-70,-30H70V0H-70Z', '#4f7fc0') +
    flat('M-70,-34H70V-24H-70Z', '#5b3420') +
    flat(oval(0, -29, 8), gold) +
    stroke(oval(0, -29, 8), 2.8),
  over:
    solid('M-40,-88Q0,-68 40,-88L36,-72L8,-44L0,-40L-8,-44L-36,-72Z', '#22b8b0', {
      shade: [-2, -5],
      shine: null,
      inside: each(
        [
          [-20, -72],
          [0, -62],
          [20, -72],
          [0, -78],
        ],
        (x, y) => flat(oval(x, y, 3), '#ffffff'),
      ),
    }) + place(-33, -50, solid(star(0, 0, 11, 5), gold, { line: 3, shine: null, shade: null })),
  hat:
    solid('M-58,-190C-60,-236 -52,-262 -28,-260Q0,-244 28,-260C52,-262 60,-236 58,-190Z', '#b06a3b', {
      shade: [-6, -6],
      shine: [2, 6],
    }) +
    solid('M-59,-198Q0,-214 59,-198L60,-184Q0,-200 -60,-184Z', '#22b8b0', { line: 3.4, shine: null, shade: null }) +
    solid(
      'M-122,-200C-104,-204 -80,-190 -56,-188Q0,-200 56,-188C80,-190 104,-204 122,-200C112,-164 60,-162 0,-168C-60,-162 -112,-164 -122,-200Z',
      '#b06a3b',
      { shade: [-3, -7], shine: [2, 5] },
    ) +
    earPair('#d98f55', { turn: 34, x: 16, y: -16 }),
  armL: [-78, -62, -66, -48],
  armR: [80, -70, 62, -50],
  holdL: place(-78, -66, gun('#ff8f3a', '#ffd23f'), { scaleX: -1 }),
  holdR: place(80, -74, gun('#8ad84a', '#ff6f61')),
});

export const diver = (): Cat => ({
  fur: '#7d8fb3',
  coat: 'mask',
  coatColor: '#e9f1fb',
  eyeColor: '#e2892b',
  eyes: 'big',
  mouth: 'o',
  cloth: '#ff8a3c',
  sleeve: '#ff8a3c',
  leg: '#ff8a3c',
  glove: '#2d6a8e',
  boot: '#2d6a8e',
  wide: 6,
  headScale: 0.86,
  dress:
    flat('M-8,-95H8V0H-8Z', '#2d6a8e') +
    flat('M-70,-38H70V-28H-70Z', '#2d6a8e') +
    flat(block(-12, -44, 24, 20, 5), gold) +
    stroke(block(-12, -44, 24, 20, 5), 3),
  behind:
    tube('M-60,-58C-110,-50 -128,-110 -96,-160', 13, '#5b6a86') +
    solid(block(-64, -96, 30, 66, 13), '#ffd23f', { shine: [4, 0] }) +
    solid(block(34, -96, 30, 66, 13), '#ffd23f', { shine: [4, 0] }),
  hood: helmet(solid(oval(0, -158, 101, 96), '#a6e3f7', { shine: null, shade: [-6, -9] })),
  visor: helmet(
    `<path d="${oval(0, -158, 101, 96)}" fill="#e6fbff" fill-opacity=".1" stroke="${INK}" stroke-width="${lineWidth(13)}"/><path d="${oval(0, -158, 101, 96)}" fill="none" stroke="#ffb347" stroke-width="${lineWidth(5.5)}"/>` +
      `<!--i--><path d="M-76,-196Q-62,-230 -26,-240Q-50,-222 -58,-190Q-66,-182 -76,-196Z" fill="#fff" fill-opacity=".8"/><path d="${oval(-74, -168, 6, 9)}" fill="#fff" fill-opacity=".8"/><path d="M84,-142Q78,-104 44,-84Q70,-110 72,-140Z" fill="#fff" fill-opacity=".4"/><!--/i-->` +
      solid('M-62,-88Q0,-54 62,-88L58,-70Q0,-38 -58,-70Z', '#ffb347', { shade: [-2, -5], shine: null, inside: '' }) +
      [-44, -16, 16, 44].map(x => flat(oval(x, -69 + Math.abs(x) * -0.14, 4), INK)).join(''),
  ),
  armL: [-58, -42, -58, -60],
  armR: [74, -52, 66, -48],
  holdR:
    place(
      84,
      -56,
      solid(block(-10, -10, 40, 18, 8), '#8ad84a', {}) +
        solid(block(-8, 2, 14, 22, 5), '#5da32a', { shine: null }) +
        `<path d="${oval(42, -1, 12, 12)}" fill="none" stroke="${INK}" stroke-width="${lineWidth(9)}"/><path d="${oval(42, -1, 12, 12)}" fill="none" stroke="#ff6f9f" stroke-width="${lineWidth(4)}"/>`,
    ) +
    each(
      [
        [140, -86, 13],
        [122, -118, 9],
        [150, -124, 6],
      ],
      (x, y, r) =>
        `<path d="${oval(x, y, r)}" fill="#c9f3ff" fill-opacity=".8" stroke="${INK}" stroke-width="${lineWidth(3)}"/>` +
        flat(oval(x - r * 0.3, y - r * 0.3, r * 0.28), '#ffffff'),
    ),
  tail: 'M42,-24C80,-10 96,-28 100,-48',
});

function plane(scale: number) {
  return place(
    0,
    0,
    solid('M-48,2L50,-30L12,34L2,12Z', '#ffffff', { shade: [-2, -4], shine: null }) +
      solid('M50,-30L2,12L-6,34L-14,8Z', '#d5e4f7', { shine: null, shade: null, line: 3.8 }),
    { scale },
  );
}

function gun(c: string, c2: string) {
  return (
    solid('M-8,-8H40V8H14L10,26H-6Z', c, { shade: [-2, -5], shine: [2, 4] }) +
    solid(block(4, -28, 26, 20, 8), c2, { shine: [3, 3] }) +
    solid(block(38, -7, 12, 13, 4), c2, { shine: null }) +
    each(
      [
        [60, -5, 5],
        [66, 6, 3.4],
      ],
      (x, y, r) => solid(oval(x, y, r * 1.3, r), '#6fd0ff', { line: 2.6, shine: null, shade: null }),
    )
  );
}

/** The helmet is round its wearer, whose head is drawn smaller to fit. */
function helmet(drawing: string) {
  return place(0, -90, place(0, 90, drawing), { scale: 1 / 0.86 });
}
