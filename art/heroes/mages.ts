// Those who make things happen.
import { block, both, each, flat, INK, lineWidth, oval, place, puff, solid, star, stroke, tube } from '../kit/draw.ts';
import { type Cat, earPair } from '../parts/cat.ts';

const gold = '#ffcb3d';
const EARBIG =
  'M-90,-156C-100,-196 -100,-222 -90,-242C-86,-250 -76,-250 -69,-244C-52,-232 -32,-216 -16,-196C-40,-176 -66,-160 -90,-156Z';

export const librarian = (): Cat => ({
  head: 'slim',
  fur: '#8391b5',
  coat: 'plain',
  muzzle: '#dfe5f3',
  eyeColor: '#e6a52c',
  eyes: 'stern',
  mouth: 'frown',
  cloth: '#6b3f86',
  sleeve: '#6b3f86',
  leg: '#4c3a5c',
  boot: '#3c2b45',
  skirt: solid('M-44,-48C-58,-34 -66,-20 -66,-12Q0,-2 66,-12C66,-20 58,-34 44,-48Z', '#6b3f86', {
    shade: [-5, -6],
    shine: null,
    inside: stroke('M-30,-40L-38,-6M0,-42V-4M30,-40L38,-6', 3, INK, 0.3),
  }),
  over:
    solid('M-32,-90Q0,-74 32,-90L38,-74Q20,-58 0,-62Q-20,-58 -38,-74Z', '#ffffff', {
      shade: [0, -4],
      shine: null,
      line: 3.6,
    }) + solid(oval(0, -62, 7), '#ef5350', { line: 3, shine: null, shade: null }),
  hat:
    solid(puff(0, -232, 30, 26, 8, 0.2), '#c3cbe0', { shade: [-4, -6], shine: [2, 4] }) +
    solid('M-60,-180C-50,-216 50,-216 60,-180C30,-196 14,-198 0,-186C-14,-198 -30,-196 -60,-180Z', '#c3cbe0', {
      shade: [-3, -4],
      shine: [2, 4],
    }) +
    tube('M-42,-246L44,-220', 10, '#ffd23f', { shine: 0.5 }) +
    solid('M44,-226L58,-216L42,-212Z', '#ffe3bd', { line: 3.4, shine: null, shade: null }),
  mask:
    stroke(`${oval(-36, -129, 24, 23)}${oval(36, -129, 24, 23)}M-12,-132Q0,-138 12,-132`, 8.5) +
    stroke(`${oval(-36, -129, 24, 23)}${oval(36, -129, 24, 23)}M-12,-132Q0,-138 12,-132`, 3.4, '#ff5d73') +
    stroke('M-60,-128L-82,-134M60,-128L82,-134', 3.4),
  armL: [-48, -50, -60, -60],
  armR: [72, -82, 66, -48],
  holdL: place(
    -54,
    -56,
    solid('M-34,-24Q-16,-34 0,-22Q16,-34 34,-24V16Q16,6 0,18Q-16,6 -34,16Z', '#e8564f', { shine: null }) +
      solid('M-29,-27Q-14,-36 0,-24Q14,-36 29,-27V10Q14,2 0,13Q-14,2 -29,10Z', '#fff8e6', {
        line: 3,
        shine: null,
        shade: null,
      }) +
      stroke('M0,-23V12M-22,-20L-8,-19M-22,-12L-8,-11M8,-19L22,-20M8,-11L22,-12', 2.4, INK, 0.5),
  ),
  holdR: place(
    74,
    -84,
    tube('M-6,18L22,-70', 9, '#e9b979', { shine: 0.4 }) +
      solid(oval(23, -74, 8), '#ef5350', { line: 3.6, shine: null, shade: null }),
  ),
});

export const disco = (): Cat => ({
  fur: '#c98250',
  coat: 'mask',
  coatColor: '#fbdcb4',
  eyeColor: '#8a4be0',
  eyes: 'open',
  mouth: 'smile',
  cloth: '#ffffff',
  sleeve: '#ffffff',
  leg: '#ffffff',
  boot: gold,
  glove: '#c98250',
  ears: '',
  stance: 26,
  dress:
    flat('M-20,-100H20L0,-40Z', '#fbdcb4') +
    stroke('M-20,-100L0,-40L20,-100', 3.4, gold) +
    stroke('M-14,-86Q0,-60 14,-86', 4.5, gold) +
    flat(oval(0, -70, 6), gold) +
    flat('M-70,-34H70V-22H-70Z', gold) +
    flat(star(0, -28, 11, 5), '#ff5db1') +
    each(
      [
        [-34, -60],
        [34, -62],
        [-30, -46],
        [28, -46],
      ],
      (x, y) => flat(star(x, y, 5, 2.2, 4), '#ff9ed2'),
    ),
  over:
    solid('M-24,-92L-52,-96L-42,-62L-22,-70Z', '#ffd0ec', { shine: null, line: 3.8 }) +
    solid('M24,-92L52,-96L42,-62L22,-70Z', '#ffd0ec', { shine: null, line: 3.8 }),
  hood:
    solid(puff(0, -178, 116, 98, 13, 0.3, 0.1), '#7a3fb5', {
      shade: [-7, -12],
      shine: [5, 11],
      inside: each(
        [
          [-70, -220],
          [-30, -250],
          [20, -254],
          [66, -226],
          [-92, -176],
          [92, -180],
        ],
        (x, y) => stroke(`M${x - 9},${y + 3}Q${x},${y - 9} ${x + 9},${y + 3}`, 3.4, '#5a2a8d'),
      ),
    }) + place(0, -34, earPair('#c98250')),
  hat: solid(
    'M-88,-150C-88,-206 -40,-212 0,-212C40,-212 88,-206 88,-150C72,-176 50,-184 30,-176C16,-186 -16,-186 -30,-176C-50,-184 -72,-176 -88,-150Z',
    '#7a3fb5',
    { line: 3.6, shade: null, shine: null },
  ),
  mask:
    both(
      m =>
        `<path d="${star(m * 37, -130, 36, 21, 5)}" fill="#ff6fc0" fill-opacity=".42" stroke="${INK}" stroke-width="${lineWidth(10)}" stroke-linejoin="round"/><path d="${star(m * 37, -130, 36, 21, 5)}" fill="none" stroke="#ffe04d" stroke-width="${lineWidth(5)}" stroke-linejoin="round"/>`,
    ) + stroke('M-8,-134H8', 6, '#ffe04d'),
  armL: [-60, -44, -72, -66],
  armR: [60, -60, 50, -62],
  frontR: discoArm() + place(124, -160, discoBall()),
  tail: 'M42,-26C80,-20 104,-40 98,-70C94,-84 80,-82 84,-68',
});

export const umbrella = (): Cat => ({
  fur: '#fff4e4',
  coat: 'patch',
  coatColor: '#f2a04e',
  eyeColor: '#3aa0d8',
  mouth: 'w',
  eyes: 'big',
  cloth: '#ffd335',
  sleeve: '#ffd335',
  leg: '#fff4e4',
  boot: '#ef4f4a',
  ears: '',
  skirt:
    solid('M-38,-70C-50,-46 -62,-28 -64,-16Q0,-4 64,-16C62,-28 50,-46 38,-70Q0,-60 -38,-70Z', '#ffd335', {
      shade: [-6, -7],
      shine: null,
      inside: stroke('M0,-70V-4', 3, INK, 0.35) + flat(oval(0, -92, 60, 26), '#5c1f3a', 0.2),
    }) + [-48, -30].map(y => solid(oval(9, y, 5), '#ffffff', { line: 2.6, shine: null, shade: null })).join(''),
  hood:
    place(0, 0, solid(EARBIG, '#ffd335') + place(0, 0, solid(EARBIG, '#ffd335'), { scaleX: -1 })) +
    solid(
      'M0,-218C60,-218 100,-186 100,-136C100,-96 60,-68 0,-68C-60,-68 -100,-96 -100,-136C-100,-186 -60,-218 0,-218Z',
      '#ffd335',
      { shade: [-6, -9], shine: [3, 8] },
    ),
  headScale: 0.92,
  armL: [-54, -38, -54, -60],
  armR: [66, -88, 62, -50],
  behindR: umbrellaProp(),
  tail: 'M44,-20C80,-8 96,-30 90,-56',
});

export const icecream = (): Cat => ({
  fur: '#f9e1f4',
  coat: 'plain',
  eyeColor: '#c04fc9',
  eyes: 'big',
  mouth: 'smile',
  muzzle: '#ffffff',
  cloth: '#7fe0c3',
  sleeve: '#7fe0c3',
  leg: '#f9e1f4',
  boot: '#ff7fb0',
  ears: '',
  skirt: solid(
    'M-38,-60C-56,-44 -68,-26 -68,-14Q-56,-4 -46,-12Q-36,0 -24,-9Q-12,2 0,-8Q12,2 24,-9Q36,0 46,-12Q56,-4 68,-14C68,-26 56,-44 38,-60Q0,-50 -38,-60Z',
    '#ff9ec5',
    {
      shade: [-4, -6],
      shine: null,
      inside: [
        [-40, -30, 20],
        [-18, -40, -30],
        [6, -28, 60],
        [30, -38, 10],
        [46, -24, -40],
        [-24, -20, 80],
      ]
        .map(
          ([x, y, r], i) =>
            `<path d="M-4,0H4" transform="translate(${x},${y}) rotate(${r})" stroke="${['#ffffff', '#ffe14d', '#7fe0ff'][i % 3]}" stroke-width="5" stroke-linecap="round"/>`,
        )
        .join(''),
    },
  ),
  hat:
    solid('M-46,-206L2,-300Q13,-311 20,-296L50,-206Z', '#efb968', {
      shade: [-8, -3],
      shine: [8, 0],
      inside: stroke(
        'M-60,-230L30,-320M-50,-196L60,-306M-10,-190L80,-270M60,-230L-20,-330M50,-196L-50,-290M10,-190L-70,-260',
        3,
        '#c58332',
      ),
    }) +
    solid(
      'M-104,-178C-108,-212 -70,-226 -52,-218C-34,-238 34,-238 52,-218C74,-226 108,-212 104,-178C100,-160 86,-164 82,-176C76,-188 62,-182 58,-170C52,-158 40,-166 36,-178C26,-190 8,-186 4,-172C-2,-160 -16,-166 -20,-178C-28,-190 -44,-186 -48,-172C-54,-156 -70,-160 -72,-174C-80,-188 -100,-160 -104,-178Z',
      '#ff9ec5',
      { shade: [-4, -7], shine: [3, 7] },
    ) +
    solid(oval(34, -236, 15), '#ef3f56', { shade: [-3, -4], shine: [3, 3] }) +
    stroke('M38,-250Q44,-266 58,-268', 4) +
    [
      [-60, -204, 30],
      [-16, -214, -30],
      [66, -200, 60],
    ]
      .map(
        ([x, y, r], i) =>
          `<path d="M-5,0H5" transform="translate(${x},${y}) rotate(${r})" stroke="${['#ffe14d', '#ffffff', '#7fe0ff'][i]}" stroke-width="5.5" stroke-linecap="round"/>`,
      )
      .join('') +
    earPair('#f9e1f4', { turn: 16, x: 12, y: -16 }),
  armL: [-52, -42, -54, -62],
  armR: [90, -60, 76, -58],
  holdR: place(
    92,
    -62,
    tube('M-4,12L6,-26', 9, '#f3d6a4') +
      solid('M-14,-28V-66C-14,-92 34,-92 34,-66V-28Q10,-18 -14,-28Z', '#7fd4ff', {
        shade: [-5, -5],
        shine: [4, 5],
        inside: flat('M-20,-100H40V-62Q30,-50 20,-60Q10,-48 0,-60Q-10,-50 -20,-60Z', '#ff7fb0'),
      }),
  ),
});

export const sage = (): Cat => ({
  head: 'slim',
  fur: '#f4f1ea',
  coat: 'plain',
  muzzle: '#ffffff',
  eyes: 'happy',
  innerEar: '#f7c4b8',
  cloth: '#3fae86',
  sleeve: '#3fae86',
  leg: '#2c7d61',
  boot: '#7d4a2e',
  wide: 6,
  dress: stroke('M-30,-92L10,-40M30,-92L-6,-44', 8, '#e9f7df'),
  skirt:
    solid('M-48,-46C-62,-34 -70,-20 -70,-10Q0,0 70,-10C70,-20 62,-34 48,-46Z', '#3fae86', {
      shade: [-5, -6],
      shine: null,
    }) + solid('M-52,-48Q0,-38 52,-48L54,-37Q0,-27 -54,-37Z', '#ffcb3d', { line: 3.4, shine: null, shade: null }),
  hat:
    solid('M-22,-196C-30,-216 -22,-236 0,-238C22,-236 30,-216 22,-196Z', '#dcd7cc', {
      shade: [-3, -4],
      shine: [2, 4],
    }) +
    solid('M-24,-206Q0,-216 24,-206L26,-194Q0,-204 -26,-194Z', '#3fae86', { line: 3.4, shine: null, shade: null }) +
    tube('M-44,-222L44,-214', 8, '#8fe0b8'),
  mask:
    solid(
      'M-62,-158C-50,-172 -28,-168 -18,-156C-34,-158 -46,-152 -60,-128C-74,-106 -92,-96 -106,-96C-92,-112 -84,-138 -62,-158Z',
      '#ffffff',
      { shine: null, shade: [0, -4], line: 3.6 },
    ) +
    solid(
      'M62,-158C50,-172 28,-168 18,-156C34,-158 46,-152 60,-128C74,-106 92,-96 106,-96C92,-112 84,-138 62,-158Z',
      '#ffffff',
      { shine: null, shade: [0, -4], line: 3.6 },
    ),
  visor:
    solid(
      'M-44,-88C-36,-96 -14,-92 0,-88C14,-92 36,-96 44,-88C46,-60 26,-46 18,-28C12,-14 4,-10 -4,-8C0,-20 -8,-26 -16,-36C-32,-50 -46,-66 -44,-88Z',
      '#ffffff',
      { shade: [-5, -6], shine: null, inside: stroke('M-18,-78Q-12,-54 -2,-40M16,-80Q14,-58 8,-40', 3, INK, 0.25) },
    ) + stroke('M-14,-92Q-7,-84 0,-93Q7,-84 14,-92', 4),
  mouth: 'hidden',
  armL: [-58, -44, -62, -62],
  armR: [96, -50, 80, -58],
  holdR:
    place(
      112,
      -76,
      solid('M30,-6C48,-6 48,-34 60,-38L66,-30C58,-24 58,6 30,12Z', '#d9694a', { shine: null }) +
        `<path d="M-28,-14C-54,-18 -54,18 -28,14" fill="none" stroke="${INK}" stroke-width="${lineWidth(13)}"/><path d="M-28,-14C-54,-18 -54,18 -28,14" fill="none" stroke="#d9694a" stroke-width="${lineWidth(5)}"/>` +
        solid('M-34,-6C-36,-32 36,-32 34,-6C36,22 20,28 0,28C-20,28 -36,22 -34,-6Z', '#d9694a', {
          shade: [-5, -7],
          shine: [3, 6],
        }) +
        solid('M-20,-24Q0,-38 20,-24Q0,-16 -20,-24Z', '#f0906a', { line: 3.6, shine: null, shade: null }) +
        solid(oval(0, -35, 5), '#ffcb3d', { line: 3, shine: null, shade: null }),
    ) + stroke('M172,-128C162,-140 182,-148 172,-162', 6, '#ffffff'),
});

function discoArm() {
  return tube('M46,-72Q92,-70 112,-112', 25, '#ffffff') + solid(oval(114, -118, 14.5), '#c98250');
}

function discoBall() {
  return (
    stroke('M-6,34L-2,10', 8) +
    solid(oval(0, 0, 30), '#9fe3ff', {
      shade: [-5, -7],
      shine: null,
      inside:
        stroke('M-30,-12H30M-30,2H30M-30,16H30M-14,-30Q-22,0 -14,30M14,-30Q22,0 14,30M0,-30V30', 2.4, '#4a7fc0', 0.7) +
        flat(block(-14, -12, 14, 14, 0), '#ffffff') +
        flat(block(2, 2, 14, 14, 0), '#ffb3e6') +
        flat(block(-18, 4, 10, 11, 0), '#ffe680'),
    }) +
    each(
      [
        [-34, -28, 9],
        [36, -20, 11],
        [22, 36, 7],
      ],
      (x, y, r) => flat(star(x, y, r, r * 0.28, 4), '#ffffff'),
    )
  );
}

function umbrellaProp() {
  const top =
    'M-70,-196C-66,-290 30,-336 110,-306C186,-276 208,-196 178,-128Q160,-148 138,-146Q120,-168 92,-164Q66,-190 34,-182Q4,-206 -22,-196Q-46,-212 -70,-196Z';
  return (
    tube('M66,-70L96,-296', 9, '#b7744a') +
    solid(top, '#4fb8f0', {
      shade: [-5, -8],
      shine: [6, 9],
      inside:
        flat('M96,-316C60,-300 30,-240 34,-170L92,-160C110,-220 112,-280 96,-316Z', '#ffffff') +
        flat('M96,-316C150,-300 176,-220 138,-140L190,-120L220,-260Z', '#ffffff'),
    }) +
    solid(oval(98, -312, 8), '#ef4f4a', { line: 4, shine: null })
  );
}
