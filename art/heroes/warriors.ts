// The warriors among the heroes. Each function describes one hero as a `Cat`: fur, face, clothes and
// what it holds.
import {
  block,
  both,
  dark,
  each,
  flat,
  GOLD,
  INK,
  light,
  lineWidth,
  oval,
  PUPIL,
  place,
  polygon,
  puff,
  solid,
  stroke,
  tube,
} from '../kit/draw.ts';
import { type Cat, chin, earPair } from '../parts/cat.ts';
import { cream } from '../parts/icons.ts';

/**
 * The fish is drawn round its own origin, nose at x -16 and tail fin at x 19, so the scale does
 * not shift it. The inner `place` at 0,0 is there only to apply that scale; a caller that wants
 * the fish elsewhere wraps it in a `place` of its own. On the knight's shield it stays at the
 * origin: at 1.05 it reaches from about -17 to 20, well inside the ring of radius 27.
 */
const fishMark = (color: string, scale = 1) =>
  place(0, 0, flat('M-16,0Q-4,-13 10,-2L19,-9V9L10,2Q-4,13 -16,0Z', color), { scale });

/** A knight in a cardboard box. */
export const box = (): Cat => {
  // `fur` colours the coat, the sleeves and the ears, and the ears are part of `hat`: they come
  // after the cardboard so that they are painted over it, raised by 36. The feather follows, and
  // the strip of tape comes last because it covers the feather's foot, at y -226 between the
  // tape's -233 and -220. The body's tape strip runs from y -90 to -8, a little past the card at
  // both ends, so that no gap shows at the edges.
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

/**
 * The sword stands upright with its grip at the origin, so the turn that `box` gives it swings the
 * blade about the hand. Pieces overlap in painting order: the blade starts at y -16, behind the
 * guard that spans -20 to -8; the grip covers the lower edge of the guard, and the knob at y 16
 * covers the end of the grip at 14. As a `const` it exists only once the module has reached this
 * line, which is early enough because `box` reads it when called, not when defined.
 */
const paperSword = () =>
  solid('M-9,-16L-10,-82L0,-100L10,-82L9,-16Z', '#f3dcae', { shine: [6, 0], shade: [-4, 0] }) +
  stroke('M0,-24V-78', 2.4, INK, 0.35) +
  solid(block(-23, -20, 46, 12, 6), '#c98a4b', { shade: [-1, -3], shine: null }) +
  solid(block(-6, -10, 12, 24, 5), '#9b5a34', { shine: null }) +
  solid(oval(0, 16, 7), '#c98a4b', { shine: null, shade: null });

/**
 * The brown of the fur is written out again for the ears and the gloves, so the three must be
 * changed together. The moustache in `mask` takes the place of the mouth, which is hidden. Buttons
 * come in three rows of two, and `join` keeps the commas of an array out of the markup. The pan
 * hangs from the same point, 92,-56, that opens `armR`; move both or the hand loses it. Its handle
 * ends at 14,-22, about 40 from the pan's centre at 32,-58, so the pan of radius 42, painted
 * later, hides that end.
 */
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

/**
 * Cloth and legs have the colour of the fur, so the body looks bare and the shorts are painted on
 * in `dress`. There the order counts: the pale belly reaches down to y -28, and the shorts, which
 * begin at -40, cover its lower part. The lines of the waistband stop at x -11 and go on at 11,
 * which leaves room for the round buckle of radius 11. One drawing serves for both gloves; the
 * right one is mirrored with `scaleX` so that its thumb changes sides.
 */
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
    flat('M-70,-40H70V-30H-70Z', GOLD) +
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
  frontL: place(-86, -66, glove(), { turn: -66 }),
  frontR: place(100, -92, glove(), { scaleX: -1, turn: 58 }),
});

/**
 * The scales lie 24 apart and each is 24 wide, so neighbours touch; the middle row is shifted by
 * 12 to sit between the others. A curve sags by half of its control point's 20, so it ends 10
 * below its row and stays clear of the next one, 16 further down. In `both`, `side` mirrors the
 * parts: with 1 an eye stands at x 42 and its pupil at 39, with -1 at -42 and -39, so both pupils
 * lean to the middle. The paw in `frontR` follows the ball because it must lie over the ball's
 * edge.
 */
export const lion = (): Cat => ({
  fur: '#ffd48a',
  coat: 'plain',
  eyeColor: '#d8483c',
  mouth: 'shout',
  cloth: '#e9453b',
  sleeve: '#e9453b',
  leg: GOLD,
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
      `<path d="M${x - 12},${y}Q${x},${y + 20} ${x + 12},${y}" fill="${GOLD}" stroke="#b8321f" stroke-width="2.5"/>`,
  ),
  skirt: solid(puff(0, -18, 58, 11, 14, 0.3), '#fff3dc', { shade: [0, -4], shine: null }),
  hood:
    solid(puff(0, -146, 114, 92, 15, 0.3, 0.2), '#ff9d2e', { shade: [-5, -10], shine: null }) +
    solid(puff(0, -142, 100, 78, 15, 0.3), '#fff3dc', { shine: null, shade: null, line: 3 }),
  hat:
    solid(
      'M-92,-158C-104,-240 -52,-268 0,-268C52,-268 104,-240 92,-158C70,-186 40,-178 0,-178C-40,-178 -70,-186 -92,-158Z',
      '#e9453b',
      { shade: [-6, -8], shine: [2, 8], inside: flat('M-14,-270H14L8,-176H-8Z', GOLD) },
    ) +
    both(side =>
      place(
        side * 42,
        -212,
        solid(oval(0, 0, 23, 21), '#ffffff', { shine: null, shade: [-2, -4] }) +
          flat(oval(-side * 3, 3, 11, 12), PUPIL) +
          flat(oval(-side * 7, -3, 4), '#ffffff') +
          stroke(`M-24,-8Q0,-34 24,-8`, 7, GOLD) +
          stroke(`M-26,-9Q0,-37 26,-9`, 2.4),
      ),
    ) +
    solid('M-12,-262Q-8,-296 14,-304Q10,-282 14,-262Z', GOLD, { shine: null }) +
    solid(oval(0, -226, 12), '#7fe0ff', { line: 3.4 }) +
    solid(puff(0, -174, 88, 10, 15, 0.3), '#fff3dc', { shade: [0, -4], shine: null, line: 3.6 }) +
    both(
      side =>
        tube(`M${side * 72},-240Q${side * 92},-262 ${side * 102},-258`, 7, GOLD, { shine: 0 }) +
        solid(oval(side * 106, -258, 13), '#57c4ff', { line: 4 }),
    ),
  armL: [-62, -44, -62, -64],
  armR: [92, -50, 76, -56],
  frontR:
    place(
      106,
      -72,
      solid(oval(0, 0, 25), GOLD, {
        inside: flat(oval(-9, -8, 9), '#e9453b') + flat(oval(12, -2, 8), '#3fbf8a') + flat(oval(-2, 13, 8), '#e9453b'),
      }) + stroke('M-18,-17Q0,0 -17,18M18,-17Q0,0 17,18', 2.6, INK, 0.5),
    ) + solid(oval(93, -52, 14, 13), '#ffd48a', { shade: [-2, -4], shine: [2, 4] }),
  tail: 'M46,-26C84,-22 104,-44 100,-72',
  tailTip: solid(puff(99, -82, 17, 16, 7, 0.3), '#ff9d2e'),
});

/**
 * Ears are the last part of `hat`, so they are painted over the brim, and their colour repeats
 * that of the fur. The eye patch lies on the right side of the drawing only, from x 18 to about
 * 62, and its two straps start just inside its edge, so that no gap opens between them. In `dress`
 * the belt follows the shirt front and its gold edges, and the buckle follows the belt, each
 * covering what came before. The anchor is placed close to the first point of `armR`, so the two
 * belong together when the arm is moved.
 */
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
    stroke('M-13,-95V0M13,-95V0', 3.4, GOLD) +
    flat('M-70,-38H70V-26H-70Z', '#3a2a34') +
    flat(block(-11, -41, 22, 18, 4), GOLD) +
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
    stroke('M-106,-181C-84,-176 -50,-198 0,-198C50,-198 84,-176 106,-181', 5.5, GOLD) +
    place(0, -222, fishBone(1.05)) +
    earPair('#565169', { turn: 10, x: 2, y: -28 }),
  armL: [-56, -44, -56, -62],
  armR: [94, -52, 80, -60],
  holdR: place(96, -52, anchor(), { turn: 5 }),
});

/** A boxing glove with its thumb at the right. */
export function glove() {
  // The origin is in the middle of the fist, so a caller can turn or mirror the glove without
  // shifting it. The cuff comes first: it begins at y 12 while the fist reaches down to 24, and
  // the fist painted over it hides the seam. The thumb comes last to keep its whole outline on top
  // of the fist.
  return (
    solid(block(-17, 12, 34, 18, 6), '#ffffff', { shine: null, shade: [0, -4] }) +
    solid('M-29,-4C-30,-32 28,-34 30,-4C31,18 18,24 0,24C-18,24 -29,16 -29,-4Z', '#ef4a44', {
      shade: [-4, -6],
      shine: [4, 6],
    }) +
    solid('M8,-8C16,-20 34,-12 30,2C26,14 14,14 8,6Z', '#ef4a44', { shine: [2, 3], shade: null })
  );
}

/**
 * The scale goes to the finished drawing as a whole, so bones, head and eye keep their
 * proportions. The position stays at 0,0 because the caller sets it: `pirate` puts the fish bone
 * on the hat at 0,-222.
 */
function fishBone(scale: number) {
  // The head's back edge is at x -18 and the spine starts at -20, so the two overlap and stay
  // joined. The eye has the blue of the pirate's hat and looks like a hole in the white head; if
  // the hat's colour changes, this one has to follow.
  return place(
    0,
    0,
    stroke('M-20,0H18M-8,-8V8M0,-9V9M8,-7V7M18,0L27,-8M18,0L27,8', 4, '#ffffff') +
      flat('M-32,0L-18,-10V10Z', '#ffffff') +
      flat(oval(-23, -1, 2), '#34487c'),
    { scale },
  );
}

/**
 * The origin is the point on the shaft where the anchor is held, not its middle: the ring lies
 * more than 100 above it and the arms end 35 below. A turn therefore swings the ring much further
 * than the arms.
 */
export function anchor() {
  // The ring is one circle stroked twice, without a fill so that its hole stays open. The wide
  // dark stroke comes first and the narrower grey one covers its middle, which leaves a dark edge
  // both inside and outside. The arms come last because they cover the lower end of the shaft: it
  // stops at y 18, within the arms' span of 12 to 35 at the centre.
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

/** A glutinous rice ball who commands from under a soup bowl. */
export const dumpling = (): Cat => ({
  fur: '#fffdf6',
  head: 'ball',
  coat: 'plain',
  muzzle: '#ffffff',
  eyeColor: '#5a6fae',
  eyes: 'big',
  mouth: 'smirk',
  brow: stroke('M-52,-160L-28,-155M52,-160L28,-155', 6),
  cloth: '#fffdf6',
  boot: '#f6e7cf',
  body: solid(oval(0, -40, 40, 30), '#fffdf6'),
  ears: '',
  hat:
    solid('M-98,-166C-92,-238 92,-238 98,-166Q0,-190 -98,-166Z', '#f4f8ff', {
      shade: [-6, -7],
      inside: stroke('M-74,-196q12,-14 24,0t24,0t24,0t24,0t24,0t24,0', 6, '#4f86d8'),
    }) +
    solid('M-104,-166Q0,-194 104,-166L102,-154Q0,-180 -102,-154Z', '#4f86d8', { line: 3.8, shade: null, shine: null }) +
    solid('M-26,-218L-20,-232H20L26,-218Q0,-224 -26,-218Z', '#e3ecfb', { line: 4, shine: null }) +
    place(0, -34, earPair('#fffdf6', { turn: 14, x: 10 })),
  // Sesame filling that leaks out.
  mask: flat('M46,-44Q56,-56 68,-48Q70,-38 62,-36Q64,-22 57,-18Q51,-22 54,-34Q46,-34 46,-44Z', '#3c2c34'),
  armL: [-104, -66, -70, -70],
  armR: [108, -72, 76, -72],
  frontR:
    place(
      112,
      -72,
      tube('M-4,26L14,-62', 11, '#e9edf5', { shine: 0.5 }) +
        solid('M-10,-74C-14,-104 16,-120 36,-108C52,-96 44,-66 20,-60C6,-58 -6,-62 -10,-74Z', '#f4f8ff') +
        flat('M2,-78C0,-96 18,-106 30,-98C38,-90 32,-72 18,-70C10,-70 4,-72 2,-78Z', '#c9d8ee'),
    ) + solid(oval(108, -72, 14.5, 13.5), '#fffdf6', { shade: [-2, -4], shine: null }),
  tail: 'M70,-34C104,-26 122,-44 116,-64',
});

/** A food courier who fights with chopsticks. */
export const courier = (): Cat => ({
  fur: '#a9764a',
  coatColor: '#7a4f2e',
  muzzle: '#ffe9cf',
  eyeColor: '#4a9fd0',
  mouth: 'shout',
  cloth: '#ffd335',
  leg: '#4a5478',
  boot: '#ffffff',
  glove: '#4a5478',
  wide: 2,
  dress: flat('M-70,-52H70V-40H-70Z', '#ffffff') + stroke('M-70,-52H70M-70,-40H70M0,-92V-12', 3, INK, 0.6),
  behind:
    solid(block(-88, -150, 66, 96, 10), '#ff9a2e', { shade: [-5, -8] }) +
    solid(block(-92, -158, 74, 18, 7), '#ffb95e', { shine: null }) +
    place(-68, -104, fishMark('#ffffff', 0.9)),
  ears: '',
  hat:
    solid('M-90,-158C-94,-236 -50,-248 0,-248C50,-248 94,-236 90,-158Q0,-190 -90,-158Z', '#ffd335', {
      shade: [-7, -7],
      inside: flat('M-13,-260H13V-170H-13Z', '#ff9a2e'),
    }) +
    solid('M-94,-158Q0,-192 94,-158L90,-146Q0,-178 -90,-146Z', '#4a5478', { line: 3.8, shade: null, shine: null }) +
    stroke('M0,-246V-264', 6) +
    solid(
      'M0,-264C-14,-280 -44,-280 -46,-270C-46,-260 -18,-256 0,-264C18,-272 46,-280 48,-268C48,-258 16,-252 0,-264Z',
      '#ff6f61',
      { line: 3.8, shade: null, shine: [1, 3] },
    ) +
    place(0, -30, earPair('#a9764a', { turn: 20, x: 12 })),
  armL: [-56, -44, -56, -62],
  armR: [86, -58, 74, -62],
  holdR: place(
    88,
    -58,
    tube('M-8,26L20,-102', 8, '#e8553f', { shine: 0.4 }) +
      tube('M8,26L44,-96', 8, '#e8553f', { shine: 0.4 }) +
      stroke('M17,-88L20,-102M40,-82L44,-96', 4.6, '#ffd98a'),
  ),
  tail: 'M42,-24C80,-18 100,-40 94,-68C90,-82 76,-80 80,-66',
});

/** A white cat painted as a panda. The paint runs. */
export const panda = (): Cat => ({
  fur: '#ffffff',
  coat: 'rings',
  coatColor: '#3d3a44',
  muzzle: '#ffffff',
  head: 'chubby',
  eyeColor: '#7fae3c',
  mouth: 'flat',
  cloth: '#ffffff',
  sleeve: '#3d3a44',
  leg: '#3d3a44',
  boot: '#3d3a44',
  glove: '#3d3a44',
  wide: 18,
  stance: 28,
  dress:
    flat('M-90,-100H90V-66Q0,-54 -90,-66Z', '#3d3a44') +
    stroke('M0,-62V-14', 3.4, INK, 0.7) +
    flat(oval(6, -44, 3), '#ffcb3d'),
  hood: both(side => solid(oval(side * 66, -204, 28, 27), '#3d3a44', { shine: [3, 4] })),
  ears: place(0, 0, earPair('#ffffff', { turn: -16, x: -22, y: 6 })),
  // A drop of paint on the cheek, and the seam of the hood.
  mask:
    flat('M-50,-102C-56,-94 -54,-86 -49,-86C-44,-86 -43,-94 -50,-102Z', '#3d3a44') +
    stroke('M-30,-202Q0,-196 30,-202', 3, INK, 0.35),
  armL: [-74, -44, -72, -62],
  armR: [94, -56, 82, -62],
  holdR: place(
    94,
    -56,
    tube('M-6,56L16,-142', 15, '#8fce5a', { shine: 0.4 }) +
      stroke('M-7,18L7,19M-2,-24L13,-23M3,-68L18,-66M8,-110L22,-108', 3.6) +
      solid('M14,-112C28,-132 50,-134 58,-126C48,-114 28,-106 14,-112Z', '#a9de6e', { line: 3.6 }) +
      solid('M2,-64C-14,-80 -34,-78 -40,-70C-30,-60 -12,-56 2,-64Z', '#a9de6e', { line: 3.6 }),
  ),
  tail: 'M52,-22C78,-18 92,-30 92,-46',
});

/** An inflatable dinosaur suit. Its wearer looks out of the neck. */
export const dinosaur = (): Cat => {
  // `skin` is shared by cloth, sleeves, legs, gloves, neck and tail, which makes the suit look
  // like one piece. The darker green of the boots and the lip is written out in both places and
  // has to be kept in step by hand.
  const [skin, belly] = ['#6fc25a', '#e3f3a6'];
  // Each spike has the middle of its base near the origin and its tip at y -24, so `turn` tilts it
  // about the base and x, y is where it sits on the suit's outline. The first one, turned by -70
  // at -104,-150, points left with its tip near -127,-158. Where the result is added decides what
  // shows: before the neck, the bases vanish behind it; after the tail, the spikes stand in front
  // of it.
  const spikes = (rows: readonly (readonly [x: number, y: number, turn: number, scale: number])[]) =>
    rows
      .map(([x, y, turn, scale]) =>
        place(x, y, solid('M-15,4L0,-24L15,4Z', '#ffb53a', { line: 4, shine: null }), { turn, scale }),
      )
      .join('');
  // What moves with the head, `hood` and `hat`, goes through `neck`; the parts of the body, such
  // as `dress` and `behind`, are given at their true size. A new piece on the dinosaur's head
  // needs the same wrapping, or it comes out too small. The teeth are written twice: closed for
  // the white filling, and open for the line, so that no line runs along the lip. Change both
  // paths together. The tail is part of `behind`, with its own spikes.
  return {
    fur: '#f2c48d',
    coatColor: '#cf9350',
    eyeColor: '#b0692f',
    mouth: 'shout',
    cloth: skin,
    sleeve: skin,
    leg: skin,
    boot: '#57a844',
    glove: skin,
    wide: 26,
    stance: 32,
    headScale: WEARER_HEAD_SCALE,
    dress: flat(oval(0, -40, 42, 40), belly) + stroke('M-36,-56H36M-40,-40H40M-36,-24H36', 3, '#b8cf6e'),
    hood: neck(
      spikes([
        [-104, -150, -70, 1],
        [-92, -196, -48, 1.1],
        [-58, -236, -28, 1.2],
      ]) +
        solid(
          'M-108,-120C-122,-190 -96,-250 -20,-262C40,-272 104,-262 122,-232C134,-206 118,-188 104,-182C112,-160 112,-136 106,-116C96,-72 -96,-72 -108,-120Z',
          skin,
          { shade: [-7, -9] },
        ),
    ),
    ears: '',
    hat: neck(
      solid(
        'M-90,-150C-92,-180 -60,-188 0,-188C60,-188 92,-180 90,-150C84,-172 50,-176 0,-176C-50,-176 -84,-172 -90,-150Z',
        '#57a844',
        { line: 3.4, shade: null, shine: null },
      ) +
        flat(
          'M-58,-186l8,14l8,-15ZM-30,-188l8,14l8,-14ZM0,-188l8,14l8,-14ZM30,-188l8,14l8,-13ZM58,-186l8,13l7,-11Z',
          '#ffffff',
        ) +
        stroke(
          'M-58,-186l8,14l8,-15M-30,-188l8,14l8,-14M0,-188l8,14l8,-14M30,-188l8,14l8,-13M58,-186l8,13l7,-11',
          2.6,
        ) +
        solid(oval(-18, -232, 16, 17), '#ffffff', { line: 4, shade: null, shine: null }) +
        flat(oval(-14, -231, 7, 9), PUPIL) +
        solid(oval(42, -238, 16, 17), '#ffffff', { line: 4, shade: null, shine: null }) +
        flat(oval(46, -237, 7, 9), PUPIL) +
        flat(oval(96, -226, 4, 5), INK) +
        flat(oval(108, -220, 4, 5), INK),
    ),
    armL: [-74, -62, -70, -72],
    armR: [74, -62, 70, -72],
    tail: '',
    behind:
      solid('M40,-60C96,-50 128,-34 150,-56C158,-40 138,-4 96,-2C70,0 50,-6 40,-20Z', skin, { shade: [-4, -8] }) +
      spikes([
        [100, -44, 12, 0.8],
        [128, -44, 2, 0.7],
      ]),
  };
};
/** The wearer's head is drawn smaller to fit into the suit. The suit's neck moves with it and is enlarged to match. */
const WEARER_HEAD_SCALE = 0.8;
/**
 * The inner `place` brings the point 0,-90 to the origin, the outer one enlarges by 1 / 0.8 = 1.25
 * and moves it back, so that point stays fixed while all else grows away from it. The top of the
 * suit at y -262 becomes 1.25 × (-262 + 90) - 90 = -305, and shrinking by 0.8 about the same point
 * gives -262 again. The drawings can thus be written in final coordinates, as long as the head is
 * scaled about 0,-90.
 */
const neck = (drawing: string) => place(0, -90, place(0, 90, drawing), { scale: 1 / WEARER_HEAD_SCALE });

/** A cleaner, armed with bucket, brush and mop. */
export const mop = (): Cat => ({
  fur: '#ffffff',
  coat: 'patch',
  coatColor: '#f2a04e',
  muzzle: '#ffffff',
  eyeColor: '#3f9fd0',
  eyes: 'stern',
  mouth: 'frown',
  cloth: '#5cb8ff',
  leg: '#ffffff',
  boot: '#ffd335',
  glove: '#ffd335',
  wide: 5,
  dress:
    flat('M-30,-92H30L40,-12H-40Z', '#ffffff') +
    stroke('M-30,-92L-40,-12M30,-92L40,-12', 3.2) +
    flat(block(-18, -54, 36, 24, 5), '#d9ecfb') +
    stroke(block(-18, -54, 36, 24, 5), 2.8),
  behind: solid(
    'M-30,-92C-74,-88 -108,-62 -122,-20Q-104,-26 -94,-8Q-78,-18 -62,-4H62Q76,-18 90,-8Q100,-26 116,-20C104,-60 74,-88 30,-92Z',
    '#ff8ab0',
    {
      shine: null,
      shade: [6, -6],
      inside: each(
        [
          [-84, -34],
          [-58, -60],
          [84, -36],
          [60, -62],
        ],
        (x, y) => flat(oval(x!, y!, 7), '#ffd3e2'),
      ),
    },
  ),
  ears: '',
  hat:
    solid(block(-52, -282, 104, 24, 8), '#b5703c', {
      shine: null,
      inside: stroke('M-40,-258V-290M-20,-258V-290M0,-258V-290M20,-258V-290M40,-258V-290', 3, INK, 0.3),
    }) +
    solid('M-50,-280L-44,-304L-32,-284L-22,-308L-10,-284L0,-310L10,-284L22,-308L32,-284L44,-304L50,-280Z', '#ffe98a', {
      line: 4,
      shine: null,
    }) +
    solid('M-92,-158L-66,-262Q0,-272 66,-262L92,-158Q0,-190 -92,-158Z', '#7fd0e8', {
      shade: [-8, -5],
      inside: flat('M-100,-216Q0,-242 100,-216V-202Q0,-228 -100,-202Z', '#4fa8c8'),
    }) +
    stroke('M-80,-182C-98,-128 -84,-92 -70,-84', 7) +
    stroke('M-80,-182C-98,-128 -84,-92 -70,-84', 2.6, '#cfdbe8') +
    place(0, -32, earPair('#ffffff', { turn: 20, x: 14 })),
  armL: [-58, -44, -58, -62],
  armR: [92, -58, 78, -62],
  holdR: place(
    94,
    -58,
    tube('M-10,58L10,-96', 10, '#c98a4b', { shine: 0.4 }) +
      solid(block(-12, -112, 46, 18, 7), '#ff6f61', { shine: null }) +
      solid(
        'M-18,-106C-34,-130 -30,-164 -20,-172C-12,-160 -6,-166 2,-178C8,-166 14,-166 22,-178C28,-164 36,-164 44,-170C52,-150 48,-122 40,-106Z',
        '#fffbe8',
        {
          shade: [-4, -6],
          inside: stroke(
            'M-12,-110C-20,-136 -16,-156 -14,-164M4,-110V-164M20,-110C24,-136 24,-152 24,-164M34,-110C40,-132 42,-146 42,-156',
            3,
            INK,
            0.28,
          ),
        },
      ),
  ),
  tail: 'M42,-24C80,-14 100,-34 98,-60',
});
