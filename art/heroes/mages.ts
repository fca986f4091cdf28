// The mages among the heroes. Each function describes one hero as a `Cat`: fur, face, clothes and
// what it holds.
import {
  block,
  both,
  each,
  flat,
  GOLD,
  hoop,
  INK,
  inner,
  lineWidth,
  oval,
  place,
  puff,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';
import { type Cat, earPair } from '../parts/cat.ts';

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
  boot: GOLD,
  glove: '#c98250',
  ears: '',
  stance: 26,
  dress:
    flat('M-20,-100H20L0,-40Z', '#fbdcb4') +
    stroke('M-20,-100L0,-40L20,-100', 3.4, GOLD) +
    stroke('M-14,-86Q0,-60 14,-86', 4.5, GOLD) +
    flat(oval(0, -70, 6), GOLD) +
    flat('M-70,-34H70V-22H-70Z', GOLD) +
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
      side =>
        `<path d="${star(side * 37, -130, 36, 21, 5)}" fill="#ff6fc0" fill-opacity=".42" stroke="${INK}" stroke-width="${lineWidth(10)}" stroke-linejoin="round"/><path d="${star(side * 37, -130, 36, 21, 5)}" fill="none" stroke="#ffe04d" stroke-width="${lineWidth(5)}" stroke-linejoin="round"/>`,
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

export function discoBall() {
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

/** A sweeping monk, who sits on a robot vacuum cleaner. */
export const monk = (): Cat => ({
  fur: '#f7cf96',
  coatColor: '#e0a860',
  eyes: 'closed',
  mouth: 'w',
  cloth: '#f2a23c',
  legless: true,
  wide: 10,
  behind: solid(oval(0, -24, 92, 22), '#8792b4', { shade: null }),
  apron:
    solid('M-92,-24Q-60,-2 0,-2Q60,-2 92,-24V-8C92,14 -92,14 -92,-8Z', '#5a6280', { shade: [0, -6] }) +
    flat(oval(-16, 1, 5.5, 4.5), '#7dffb0') +
    flat(oval(16, 1, 5.5, 4.5), '#7dffb0') +
    stroke('M-6,4Q0,8 6,4', 2.8, '#7dffb0'),
  dress: flat('M-90,-100L20,-100L-50,0H-90Z', '#c8503c') + stroke('M20,-100L-50,0', 3.4),
  skirt: solid(
    'M-50,-44C-76,-38 -84,-22 -72,-16Q-36,-6 0,-16Q36,-6 72,-16C84,-22 76,-38 50,-44Q0,-30 -50,-44Z',
    '#f2a23c',
    { shade: [-4, -6], shine: null },
  ),
  over: each(
    [
      [-34, -74],
      [-26, -62],
      [-14, -53],
      [0, -50],
      [14, -53],
      [26, -62],
      [34, -74],
    ],
    (x, y) => solid(oval(x, y, 7.5), '#8a4a2e', { line: 3, shade: null, shine: [1, 2] }),
  ),
  ears: '',
  hat:
    solid('M-74,-178C-72,-232 -34,-240 0,-240C34,-240 72,-232 74,-178Q0,-204 -74,-178Z', '#b8483c', {
      shade: [-6, -7],
      inside: stroke('M-30,-250L-26,-180M0,-250V-190M30,-250L26,-180', 3, '#8a2f2a', 0.7),
    }) +
    solid('M-78,-180Q0,-208 78,-180L76,-166Q0,-194 -76,-166Z', '#ffcb3d', { line: 3.8, shade: null, shine: null }) +
    place(0, -24, earPair('#f7cf96', { turn: 26, x: 18, y: 6 })),
  mask: each(
    [
      [-12, -158],
      [0, -160],
      [12, -158],
    ],
    (x, y) => flat(oval(x, y, 3), '#d8765a'),
  ),
  armL: [-20, -52, -56, -52],
  armR: [84, -60, 72, -62],
  holdR: place(
    86,
    -60,
    tube('M-6,48L12,-104', 10, '#b5784a', { shine: 0.4 }) +
      solid('M-2,-106L28,-104C44,-128 46,-152 42,-166Q16,-156 -12,-172C-18,-152 -14,-128 -2,-106Z', '#e9c46a', {
        shade: [-4, -6],
        inside: stroke(
          'M4,-108C-2,-130 -2,-150 -2,-166M14,-106C14,-130 16,-150 16,-164M24,-106C30,-126 32,-146 32,-162',
          3,
          '#b98a34',
        ),
      }) +
      stroke('M-4,-116L32,-114', 6, '#e8564f'),
  ),
  tail: 'M52,-30C88,-30 104,-48 100,-70',
});

/** A fortune teller whose crystal ball is a fishbowl. */
export const seer = (): Cat => ({
  fur: '#9f8fc4',
  coat: 'plain',
  muzzle: '#d9cff0',
  innerEar: '#f0b0c8',
  eyeColor: '#e0a63c',
  eyes: 'sleepy',
  mouth: 'smile',
  cloth: '#4a3f8f',
  leg: '#4a3f8f',
  boot: '#ffcb3d',
  skirt: solid('M-44,-56C-60,-38 -74,-20 -74,-10Q0,2 74,-10C74,-20 60,-38 44,-56Z', '#4a3f8f', {
    shade: [-5, -6],
    shine: null,
    inside: each(
      [
        [-44, -26, 6],
        [-10, -16, 5],
        [40, -22, 6],
        [14, -34, 4],
      ],
      (x, y, r) => flat(star(x, y, r + 2, r * 0.5), '#ffe27a'),
    ),
  }),
  hood: solid(
    'M-108,-100C-128,-190 -70,-246 0,-248C70,-246 128,-190 108,-100C104,-66 84,-44 70,-40L-70,-40C-84,-44 -104,-66 -108,-100Z',
    '#4a3f8f',
    {
      shade: [-7, -9],
      inside: each(
        [
          [-82, -180, 7],
          [-96, -120, 5],
          [84, -184, 6],
          [98, -130, 7],
          [-40, -232, 5],
          [46, -228, 6],
        ],
        (x, y, r) => flat(star(x, y, r + 3, r * 0.5), '#ffe27a'),
      ),
    },
  ),
  ears: '',
  hat:
    solid(
      'M-90,-142C-94,-206 -50,-220 0,-220C50,-220 94,-206 90,-142C78,-176 44,-188 0,-188C-44,-188 -78,-176 -90,-142Z',
      '#5d50ad',
      { line: 4, shade: null, shine: null },
    ) +
    place(
      0,
      -206,
      solid('M-14,-8C-12,8 12,8 14,-8C6,-2 -6,-2 -14,-8Z', '#ffe27a', { line: 3, shade: null, shine: null }),
    ) +
    place(0, -28, earPair('#9f8fc4', { turn: 8, x: 4 })),
  // Drool: the fish looks tasty.
  mask: flat('M14,-88C10,-80 11,-74 15,-74C19,-74 20,-80 14,-88Z', '#a6e3ff'),
  armL: [-44, -50, -60, -58],
  armR: [48, -50, 60, -56],
  frontR:
    place(
      2,
      -46,
      `<g>${flat(oval(0, 0, 36, 33), '#c9f0ff', 0.88)}${inner(flat('M-34,-8Q-17,-16 0,-9T34,-8C36,24 18,33 0,33C-18,33 -36,24 -34,-8Z', '#6fc8f5', 0.85))}${solid('M-18,8Q-4,-8 10,3L20,-5V16L10,9Q-4,20 -18,8Z', '#ff8a2e', { line: 3.2, shade: null })}${flat(oval(-10, 5, 2.4), INK)}${stroke(oval(0, 0, 36, 33), 4.4)}${inner(stroke('M-24,-12Q-20,-22 -10,-25', 4.5, '#ffffff', 0.9))}</g>`,
    ) +
    hoop('M-22,-74Q0,-66 26,-74', 5, '#ffffff') +
    solid(oval(-34, -40, 14, 13), '#9f8fc4', { shade: [-2, -4], shine: null }) +
    solid(oval(40, -40, 14, 13), '#9f8fc4', { shade: [-2, -4], shine: null }),
  tail: 'M52,-22C90,-16 106,-36 100,-62',
});

/** Full of static electricity, so that the fur stands on end. */
export const sparky = (): Cat => {
  const fluff = (points: number, outer: number, inside: number, turn: number) =>
    star(0, -140, outer, inside, points, turn);
  return {
    fur: '#fff2b8',
    coat: 'plain',
    muzzle: '#ffffff',
    eyeColor: '#3f8fe0',
    eyes: 'big',
    mouth: 'grin',
    cloth: '#fff2b8',
    boot: '#fff2b8',
    body: solid(star(0, -44, 50, 40, 16), '#fff2b8', { shade: [-5, -6], shine: null }),
    hood: solid(fluff(26, 128, 98, 0), '#ffe98a', { shade: [-7, -9] }) + flat(fluff(26, 112, 90, 7), '#fff6cf'),
    ears: earPair('#ffe98a', { turn: 6, x: 6, y: -26 }),
    hat: each(
      [
        [-112, -206, 12],
        [-128, -120, -20],
        [108, -210, 30],
        [128, -128, 6],
        [0, -276, 0],
      ],
      (x, y, turn) =>
        place(x, y, solid('M4,-17L-11,2H-2L-5,17L11,-4H2Z', '#5cd0ff', { line: 3.4, shade: null, shine: null }), {
          turn,
        }),
    ),
    armL: [-74, -52, -66, -62],
    armR: [84, -72, 70, -56],
    holdR:
      stroke('M84,-72Q100,-140 122,-172', 3.4) +
      place(
        136,
        -218,
        solid('M0,46C-28,24 -38,6 -36,-14C-34,-36 -16,-46 0,-46C16,-46 34,-36 36,-14C38,6 28,24 0,46Z', '#ff6f8f', {
          shade: [-5, -8],
          shine: [4, 6],
        }) + solid('M-7,54L0,44L7,54Z', '#ff6f8f', { line: 3.4, shade: null, shine: null }),
        { turn: 14 },
      ),
    tail: 'M40,-26C84,-30 96,-60 86,-92',
    tailTip: solid(star(84, -98, 26, 16, 10), '#ffe98a', { line: 4.5, shine: null }),
  };
};

/** A conductor who sings along. */
export const conductor = (): Cat => ({
  fur: '#3f3d4d',
  coat: 'tuxedo',
  coatColor: '#ffffff',
  eyeColor: '#d8a23a',
  eyes: 'closed',
  mouth: 'shout',
  cloth: '#2f3048',
  leg: '#2f3048',
  boot: '#5a5670',
  glove: '#ffffff',
  dress:
    flat('M-16,-100H16L8,-14H-8Z', '#ffffff') +
    stroke('M-16,-100L-8,-14M16,-100L8,-14', 3) +
    flat(oval(0, -52, 2.8), INK) +
    flat(oval(0, -36, 2.8), INK),
  behind: solid(
    'M-30,-60C-60,-40 -72,-18 -66,4L-46,-6L-30,6L-12,-20H12L30,6L46,-6L66,4C72,-18 60,-40 30,-60Z',
    '#2f3048',
    { shine: null },
  ),
  over:
    solid('M0,-78L-20,-90V-66ZM0,-78L20,-90V-66Z', '#e0483f', { line: 3.6, shine: null }) +
    solid(oval(0, -78, 6), '#e0483f', { line: 3, shade: null, shine: null }),
  ears: '',
  hat:
    both(side =>
      each(
        [
          [88, -168, 24],
          [96, -132, 23],
          [94, -98, 20],
        ],
        (x, y, r) =>
          solid(oval(side * x, y, r, r * 0.86), '#ffffff', {
            shade: [-3, -6],
            shine: null,
            inside: stroke(`M${side * x - 10},${y}q10,-12 20,0q-4,10 -12,5`, 3, '#b9c3d6'),
          }),
      ),
    ) +
    solid(
      'M-84,-160C-100,-196 -84,-222 -60,-222C-50,-244 -18,-248 0,-234C18,-248 50,-244 60,-222C84,-222 100,-196 84,-160C66,-182 40,-176 26,-186C14,-176 -14,-176 -26,-186C-40,-176 -66,-182 -84,-160Z',
      '#ffffff',
      {
        shade: [-5, -7],
        shine: null,
        inside: stroke('M-56,-196q14,-18 28,0M-12,-208q14,-18 28,0M32,-196q14,-18 26,0', 3.4, '#b9c3d6'),
      },
    ) +
    place(0, -38, earPair('#3f3d4d', { turn: 4, x: 2, inside: '#e89a9a' })),
  armL: [-98, -58, -72, -52],
  armR: [104, -62, 74, -52],
  holdR: place(
    108,
    -66,
    stroke('M-4,10L26,-64', 7) +
      stroke('M-4,10L26,-64', 3, '#ffffff') +
      stroke('M0,-18l14,6M6,-32l14,6M12,-46l12,5', 6.4) +
      stroke('M0,-18l14,6M6,-32l14,6M12,-46l12,5', 2.8, '#ffffff') +
      solid('M20,-62L24,-84L38,-72L34,-56Z', '#ffffff', { line: 3.4, shade: null, shine: null }),
  ),
  tail: 'M42,-24C80,-22 102,-50 92,-82C86,-96 72,-92 76,-78',
});

/** A herbalist, dizzy from his own medicine. */
export const herbalist = (): Cat => ({
  fur: '#e0f7e6',
  coat: 'mask',
  coatColor: '#ffffff',
  innerEar: '#ffc2b4',
  eyeColor: '#3aa070',
  eyes: 'spiral',
  mouth: 'smile',
  cloth: '#8a6fc9',
  leg: '#6a52a4',
  boot: '#4c3a7c',
  wide: 4,
  tilt: 5,
  skirt:
    solid('M-44,-46C-58,-34 -64,-22 -64,-12Q0,-2 64,-12C64,-22 58,-34 44,-46Z', '#8a6fc9', {
      shade: [-5, -6],
      shine: null,
    }) + solid('M-48,-50Q0,-38 48,-50L50,-38Q0,-26 -50,-38Z', '#ffd98a', { line: 3.4, shade: null, shine: null }),
  over: solid('M-30,-90Q0,-74 30,-90L36,-74Q0,-54 -36,-74Z', '#5cb85a', { line: 3.6, shine: null }),
  ears: '',
  hat:
    stroke('M0,-238C-2,-256 4,-268 0,-284', 8) +
    stroke('M0,-238C-2,-256 4,-268 0,-284', 3, '#4f9f3c') +
    both(side =>
      each(
        [
          [6, -254, 34, 30],
          [4, -270, 28, -4],
          [2, -284, 22, -34],
        ],
        (x, y, length, turn) =>
          place(
            side * x,
            y,
            solid(
              `M0,0C${length * 0.3},${-length * 0.5} ${length * 0.8},${-length * 0.4} ${length},0C${length * 0.8},${length * 0.4} ${length * 0.3},${length * 0.45} 0,0Z`,
              side > 0 ? '#7fd04a' : '#5fb544',
              { line: 3.8, shade: null, shine: [1, 2] },
            ),
            { scaleX: side, scaleY: 1, turn: side * turn },
          ),
      ),
    ) +
    solid('M-66,-182L-58,-236Q0,-248 58,-236L66,-182Q0,-204 -66,-182Z', '#d9774a', { shade: [-6, -5] }) +
    solid('M-72,-236Q0,-256 72,-236L70,-222Q0,-242 -70,-222Z', '#e8945e', { line: 4, shade: [0, -3], shine: null }) +
    place(0, -14, earPair('#e0f7e6', { turn: 26, x: 20, y: 4 })),
  armL: [-56, -46, -56, -62],
  armR: [96, -52, 78, -58],
  holdR:
    place(
      106,
      -62,
      solid('M-8,-32V-14C-30,0 -30,34 0,34C30,34 30,0 8,-14V-32Z', '#e8fbff', {
        shade: [-3, -5],
        shine: null,
        inside:
          flat('M-40,2Q-14,-6 0,4T40,0V40H-40Z', '#7fe05a') +
          each(
            [
              [-10, 14, 4],
              [8, 20, 5],
              [2, 8, 3],
            ],
            (x, y, r) => flat(oval(x, y, r), '#d6ffb8'),
          ),
      }) + solid(block(-13, -40, 26, 10, 5), '#b5703c', { line: 3.6, shine: null }),
    ) +
    each(
      [
        [112, -116, 8],
        [124, -134, 6],
        [106, -142, 5],
      ],
      (x, y, r) => solid(oval(x, y, r), '#b8f58a', { line: 3, shade: null, shine: [1, 2] }),
    ),
  tail: 'M44,-22C82,-14 100,-34 96,-60C92,-74 80,-72 82,-60',
});
