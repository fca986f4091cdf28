// Those who stand in front.
import {
  block,
  both,
  dark,
  each,
  flat,
  INK,
  light,
  lineWidth,
  oval,
  place,
  polygon,
  puff,
  solid,
  stroke,
  tube,
} from '../kit/draw.ts';
import { type Cat, chin, earPair } from '../parts/cat.ts';

const gold = '#ffcb3d';
const cream = '#fff6e2';

const fishMark = (color: string, scale = 1) =>
  place(0, 0, flat('M-16,0Q-4,-13 10,-2L19,-9V9L10,2Q-4,13 -16,0Z', color), { scale });

/** A knight in a cardboard box. */
export const box = (): Cat => {
  const [card, tape, print, fur] = ['#dba665', '#f5dfb2', '#a86d36', '#f9a642'];
  return {
    fur,
    mouth: 'smirk',
    brow: stroke('M-50,-160L-26,-156M50,-160L26,-156', 6),
    cloth: card,
    sleeve: fur,
    wide: 6,
    over:
      solid(polygon([-52, -86], [-80, -98], [-84, -78], [-54, -66]), light(card, 0.25), { shine: null }) +
      solid(polygon([52, -86], [80, -98], [84, -78], [54, -66]), dark(card, 0.08), { shine: null }) +
      solid('M-56,-88H56L60,-16Q0,-10 -60,-16Z', card, {
        shade: [-8, -6],
        shine: null,
        inside: flat('M-11,-90H11V-8H-11Z', tape) + chin(),
      }) +
      place(0, -46, stroke('M-41,20V2M-48,9L-41,1L-34,9M-23,20V2M-30,9L-23,1L-16,9', 3.4, print)) +
      place(33, -42, fishMark(print, 0.9)),
    ears: '',
    hat:
      solid('M-86,-160L-80,-222Q0,-232 80,-222L86,-160Q66,-178 0,-180Q-66,-178 -86,-160Z', card, {
        shade: [-7, -4],
        shine: [0, 6],
        inside: flat('M-12,-240H12V-170H-12Z', tape),
      }) +
      solid('M-86,-160L-98,-124L-74,-146Q-76,-160 -70,-168Z', light(card, 0.2), { shine: null }) +
      solid('M86,-160L98,-124L74,-146Q76,-160 70,-168Z', dark(card, 0.08), { shine: null }) +
      place(0, -36, earPair(fur)) +
      solid(
        'M2,-226C-4,-264 28,-286 62,-274C52,-270 58,-260 70,-257C55,-251 56,-242 58,-232C42,-238 28,-236 20,-224Z',
        '#ef5350',
        { shade: [-4, -6], shine: [4, 4] },
      ) +
      solid(block(-2, -233, 26, 13, 5), tape, { line: 3.8, shade: [0, -3], shine: null }),
    armL: [-62, -42, -58, -62],
    frontL: place(
      -74,
      -36,
      solid(oval(0, 0, 37), '#cfdbe8', { shade: [-4, -6], shine: [3, 5] }) +
        stroke(oval(0, 0, 27), 2.5, INK, 0.35) +
        fishMark('#5f7ea8', 1.05),
    ),
    armR: [88, -54, 76, -62],
    holdR: place(90, -54, paperSword(), { turn: 24 }),
    tail: 'M46,-24C82,-20 108,-38 102,-70C98,-86 84,-84 87,-70',
  };
};

const paperSword = () =>
  solid('M-9,-16L-10,-82L0,-100L10,-82L9,-16Z', '#f3dcae', { shine: [6, 0], shade: [-4, 0] }) +
  stroke('M0,-24V-78', 2.4, INK, 0.35) +
  solid(block(-23, -20, 46, 12, 6), '#c98a4b', { shade: [-1, -3], shine: null }) +
  solid(block(-6, -10, 12, 24, 5), '#9b5a34', { shine: null }) +
  solid(oval(0, 16, 7), '#c98a4b', { shine: null, shade: null });

export const chef = (): Cat => ({
  head: 'chubby',
  ears: earPair('#8d5b3c', { turn: 26, x: 10, y: 8 }),
  fur: '#8d5b3c',
  coat: 'mask',
  coatColor: '#fbe0bd',
  eyeColor: '#e09a2c',
  wide: 17,
  cloth: cream,
  glove: '#8d5b3c',
  leg: '#5a6a8f',
  boot: '#4c4f66',
  stance: 26,
  dress:
    stroke('M-22,-74V-20M22,-74V-20', 2.5, INK, 0.3) +
    [-62, -44, -27].map(y => flat(oval(-12, y, 4.4), '#ef5350') + flat(oval(12, y, 4.4), '#ef5350')).join(''),
  over: solid('M-34,-86Q0,-70 34,-86L30,-72Q14,-64 8,-66L14,-46L0,-58L-14,-46L-8,-66Q-14,-64 -30,-72Z', '#ef5350', {
    shade: [-2, -4],
    shine: null,
  }),
  hat:
    solid('M-50,-194C-96,-196 -98,-262 -52,-262C-44,-296 44,-296 52,-262C98,-262 96,-196 50,-194Z', cream, {
      shade: [-8, -8],
      shine: null,
      inside: stroke('M-26,-200Q-34,-224 -24,-244M22,-200Q32,-222 24,-246', 3, INK, 0.3),
    }) + solid('M-52,-190Q0,-206 52,-190L50,-212Q0,-226 -50,-212Z', '#ffffff', { shade: [-4, -5], shine: null }),
  mask: solid(
    'M0,-100C-8,-108 -22,-104 -30,-96C-38,-90 -46,-94 -44,-102C-56,-96 -50,-82 -36,-82C-22,-82 -8,-88 0,-96C8,-88 22,-82 36,-82C50,-82 56,-96 44,-102C46,-94 38,-90 30,-96C22,-104 8,-108 0,-100Z',
    '#5b3420',
    { shine: null, shade: null, line: 3.4 },
  ),
  mouth: 'hidden',
  armR: [92, -56, 82, -62],
  holdR: place(
    92,
    -56,
    tube('M0,4L14,-22', 13, '#a5623a') +
      solid(oval(32, -58, 42), '#59607a', { shade: [-4, -6], shine: null }) +
      flat(oval(32, -58, 32), '#454b61') +
      solid('M10,-58C6,-78 24,-84 34,-78C50,-86 62,-68 54,-56C58,-42 40,-36 32,-42C20,-36 8,-44 10,-58Z', '#ffffff', {
        line: 3,
        shine: null,
      }) +
      solid(oval(33, -60, 10), '#ffb930', { line: 3 }),
  ),
  armL: [-70, -40, -68, -60],
  tail: 'M52,-24C90,-16 108,-34 104,-52',
});

export const boxer = (): Cat => ({
  fur: '#9aa6ba',
  eyeColor: '#3b8fd8',
  eyes: 'stern',
  mouth: 'smirk',
  wide: 2,
  cloth: '#9aa6ba',
  leg: '#9aa6ba',
  boot: '#ef5350',
  dress:
    flat(oval(0, -58, 24, 30), '#eef2f7') +
    flat('M-70,-40H70V0H-70Z', '#3f6fd6') +
    flat('M-70,-40H70V-30H-70Z', gold) +
    flat(oval(0, -35, 11), '#ffe58a') +
    stroke(oval(0, -35, 11), 3) +
    stroke('M-70,-40H-11M11,-40H70M-70,-29H-11M11,-29H70', 3),
  hat:
    solid('M-88,-164Q0,-214 88,-164L86,-182Q0,-232 -86,-182Z', '#ef5350', { shade: [-2, -5], shine: [0, 4] }) +
    solid('M82,-176L118,-196L112,-172L124,-158L86,-162Z', '#ef5350', { shine: null }),
  mask: place(
    58,
    -92,
    `<g transform="rotate(-24)">${solid(block(-13, -6, 26, 12, 5), '#ffd9a8', { line: 2.8, shine: null, shade: null })}${stroke('M-3,-5V5M3,-5V5', 2, INK, 0.5)}</g>`,
  ),
  armL: [-66, -62, -56, -50],
  armR: [78, -78, 60, -54],
  frontL: glove(-86, -66, 1, -66),
  frontR: glove(100, -92, -1, -58),
});

export const lion = (): Cat => ({
  fur: '#ffd48a',
  coat: 'plain',
  eyeColor: '#d8483c',
  mouth: 'shout',
  cloth: '#e9453b',
  sleeve: '#e9453b',
  leg: gold,
  boot: '#e9453b',
  wide: 8,
  ears: '',
  dress: each(
    [
      [-36, -62],
      [-12, -62],
      [12, -62],
      [36, -62],
      [-24, -46],
      [0, -46],
      [24, -46],
      [-48, -46],
      [48, -46],
      [-36, -30],
      [-12, -30],
      [12, -30],
      [36, -30],
    ],
    (x, y) =>
      `<path d="M${x - 12},${y}Q${x},${y + 20} ${x + 12},${y}" fill="${gold}" stroke="#b8321f" stroke-width="2.5"/>`,
  ),
  skirt: solid(puff(0, -18, 58, 11, 14, 0.3), '#fff3dc', { shade: [0, -4], shine: null }),
  hood:
    solid(puff(0, -146, 114, 92, 15, 0.3, 0.2), '#ff9d2e', { shade: [-5, -10], shine: null }) +
    solid(puff(0, -142, 100, 78, 15, 0.3), '#fff3dc', { shine: null, shade: null, line: 3 }),
  hat:
    solid(
      'M-92,-158C-104,-240 -52,-268 0,-268C52,-268 104,-240 92,-158C70,-186 40,-178 0,-178C-40,-178 -70,-186 -92,-158Z',
      '#e9453b',
      { shade: [-6, -8], shine: [2, 8], inside: flat('M-14,-270H14L8,-176H-8Z', gold) },
    ) +
    both(m =>
      place(
        m * 42,
        -212,
        solid(oval(0, 0, 23, 21), '#ffffff', { shine: null, shade: [-2, -4] }) +
          flat(oval(-m * 3, 3, 11, 12), '#23130c') +
          flat(oval(-m * 7, -3, 4), '#ffffff') +
          stroke(`M-24,-8Q0,-34 24,-8`, 7, gold) +
          stroke(`M-26,-9Q0,-37 26,-9`, 2.4),
      ),
    ) +
    solid('M-12,-262Q-8,-296 14,-304Q10,-282 14,-262Z', gold, { shine: null }) +
    solid(oval(0, -226, 12), '#7fe0ff', { line: 3.4 }) +
    solid(puff(0, -174, 88, 10, 15, 0.3), '#fff3dc', { shade: [0, -4], shine: null, line: 3.6 }) +
    both(
      m =>
        tube(`M${m * 72},-240Q${m * 92},-262 ${m * 102},-258`, 7, gold, { shine: 0 }) +
        solid(oval(m * 106, -258, 13), '#57c4ff', { line: 4 }),
    ),
  armL: [-62, -44, -62, -64],
  armR: [92, -50, 76, -56],
  frontR:
    place(
      106,
      -72,
      solid(oval(0, 0, 25), gold, {
        inside: flat(oval(-9, -8, 9), '#e9453b') + flat(oval(12, -2, 8), '#3fbf8a') + flat(oval(-2, 13, 8), '#e9453b'),
      }) + stroke('M-18,-17Q0,0 -17,18M18,-17Q0,0 17,18', 2.6, INK, 0.5),
    ) + solid(oval(93, -52, 14, 13), '#ffd48a', { shade: [-2, -4], shine: [2, 4] }),
  tail: 'M46,-26C84,-22 104,-44 100,-72',
  tailTip: solid(puff(99, -82, 17, 16, 7, 0.3), '#ff9d2e'),
});

export const pirate = (): Cat => ({
  head: 'tufted',
  ears: '',
  fur: '#565169',
  coat: 'blaze',
  coatColor: '#fff6e6',
  eyeColor: '#f4bb2f',
  eyes: 'open',
  eyes2: 'hidden',
  mouth: 'smirk',
  cloth: '#b93b46',
  sleeve: '#b93b46',
  leg: '#3b4466',
  boot: '#3a2a34',
  wide: 4,
  dress:
    flat('M-13,-95H13V0H-13Z', cream) +
    stroke('M-13,-95V0M13,-95V0', 3.4, gold) +
    flat('M-70,-38H70V-26H-70Z', '#3a2a34') +
    flat(block(-11, -41, 22, 18, 4), gold) +
    stroke(block(-11, -41, 22, 18, 4), 3),
  over: solid('M-22,-90Q0,-80 22,-90L16,-66L6,-72L0,-58L-6,-72L-16,-66Z', '#ffffff', {
    shade: [0, -4],
    shine: null,
    line: 3.6,
  }),
  mask:
    solid('M18,-146Q40,-158 62,-142Q66,-112 42,-106Q18,-112 18,-146Z', '#2e2430', {
      shine: [2, 3],
      shade: null,
      line: 3.4,
    }) + stroke('M20,-144L-60,-176M60,-142L84,-152', 4.4, '#2e2430'),
  hat:
    solid(
      'M-112,-182C-92,-196 -84,-236 -38,-252Q0,-264 38,-252C84,-236 92,-196 112,-182C92,-160 52,-190 0,-190C-52,-190 -92,-160 -112,-182Z',
      '#34487c',
      { shade: [-6, -7], shine: [2, 6] },
    ) +
    stroke('M-106,-181C-84,-176 -50,-198 0,-198C50,-198 84,-176 106,-181', 5.5, gold) +
    place(0, -222, fishBone(1.05)) +
    earPair('#565169', { turn: 10, x: 2, y: -28 }),
  armL: [-56, -44, -56, -62],
  armR: [94, -52, 80, -60],
  holdR: place(96, -52, anchor(), { turn: 5 }),
});

function glove(x: number, y: number, m: number, r = 0) {
  return place(
    x,
    y,
    solid(block(-17, 12, 34, 18, 6), '#ffffff', { shine: null, shade: [0, -4] }) +
      solid('M-29,-4C-30,-32 28,-34 30,-4C31,18 18,24 0,24C-18,24 -29,16 -29,-4Z', '#ef4a44', {
        shade: [-4, -6],
        shine: [4, 6],
      }) +
      solid('M8,-8C16,-20 34,-12 30,2C26,14 14,14 8,6Z', '#ef4a44', { shine: [2, 3], shade: null }),
    { scaleX: m, turn: r * m },
  );
}

function fishBone(scale: number) {
  return place(
    0,
    0,
    stroke('M-20,0H18M-8,-8V8M0,-9V9M8,-7V7M18,0L27,-8M18,0L27,8', 4, '#ffffff') +
      flat('M-32,0L-18,-10V10Z', '#ffffff') +
      flat(oval(-23, -1, 2), '#34487c'),
    { scale },
  );
}

function anchor() {
  return (
    tube('M0,18V-92', 13, '#9fb2cc') +
    `<path d="${oval(0, -106, 12)}" fill="none" stroke="${INK}" stroke-width="${lineWidth(13)}"/><path d="${oval(0, -106, 12)}" fill="none" stroke="#9fb2cc" stroke-width="${lineWidth(5)}"/>` +
    tube('M-24,-78H24', 12, '#9fb2cc') +
    solid(
      'M-56,-6Q-50,-24 -42,-38Q-30,-26 -20,-14L-31,-11C-26,6 -12,12 0,12C12,12 26,6 31,-11L20,-14Q30,-26 42,-38Q50,-24 56,-6L45,-8C40,18 22,32 0,35C-22,32 -40,18 -45,-8Z',
      '#9fb2cc',
      { shade: [-3, -6], shine: [3, 5] },
    )
  );
}
