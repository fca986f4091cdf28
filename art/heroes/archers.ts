// The archers among the heroes. Each function describes one hero as a `Cat`: fur, face, clothes and
// what it holds.
import {
  block,
  both,
  each,
  flat,
  GOLD,
  hoop,
  INK,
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
import { cream } from '../parts/icons.ts';

/**
 * Later tags of an SVG are painted over earlier ones, so the order of the sums matters. The ears
 * come last in `hat`, moved up by 30, to lie over it. The rod is one curve stroked twice, 8 wide
 * and then 3.6 in brown, which leaves an edge on both sides; change both copies together. The line
 * starts at the rod's tip, 118,-252, and ends at 134,-158. The fish is turned by 82 degrees, which
 * brings its front from -26,0 to about -4,-26. Placed at 133,-138, it therefore reaches about
 * 129,-164, close to the line's end.
 */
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

/**
 * The strap of the bag is a filled band with lines along its two long edges only. Its lower end,
 * 44,-24 to 34,-14, falls within the bag, which covers x 24 to 70 and y -38 to -4 once `place` has
 * moved it; whoever moves the bag must move the strap too. Bag, letter and flap are painted in
 * this order, so that the flap closes over the foot of the letter. The paper plane points to the
 * right as drawn. `scaleX: -1` mirrors it, so that it flies away from the body on the left side.
 */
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
    [-58, -42, -26].map(y => flat(oval(8, y, 3.6), GOLD)).join('') +
    flat('M-34,-100L44,-24L34,-14L-46,-88Z', '#c98447') +
    stroke('M-34,-100L44,-24M-46,-88L34,-14', 3),
  over: solid('M-20,-92L0,-74L20,-92L26,-78L0,-60L-26,-78Z', '#ffffff', { line: 3.4, shine: null }),
  apron: place(
    44,
    -30,
    solid(block(-20, -8, 46, 34, 7), '#d99552', { shade: [-3, -5], shine: null }) +
      `<path d="M-12,-8L-8,-24L16,-22L18,-8Z" fill="#fff" stroke="${INK}" stroke-width="${lineWidth(3.4)}" stroke-linejoin="round"/>` +
      solid('M-20,-8H26V6Q3,16 -20,6Z', '#e8ae6b', { shine: null, shade: null, line: 3.6 }) +
      flat(oval(3, 8, 4), GOLD),
  ),
  hat:
    solid('M-74,-184C-84,-236 -40,-250 0,-250C40,-250 84,-236 74,-184Q0,-208 -74,-184Z', '#3d7be0', {
      shade: [-6, -6],
      shine: [2, 7],
    }) +
    solid('M-76,-188Q0,-214 76,-188L78,-176Q0,-202 -78,-176Z', GOLD, { line: 3.6, shine: null, shade: null }) +
    solid('M-82,-176Q0,-204 60,-182Q40,-160 -20,-168Q-60,-170 -82,-176Z', '#2b3f73', { shine: [2, 4], shade: null }) +
    place(0, -222, solid('M0,8L-26,-6L-10,-6L0,-14L10,-6L26,-6Z', '#ffffff', { line: 3, shine: null, shade: null })),
  armL: [-92, -74, -76, -44],
  armR: [54, -42, 52, -62],
  holdL: place(-112, -96, place(0, 0, paperPlane(), { scale: 1.2 }), { scaleX: -1, turn: 10 }),
  tail: 'M40,-26C84,-12 100,-40 92,-70C88,-84 74,-82 78,-68',
});

/**
 * One wing is drawn, reaching to the right. `side` serves as its sign: it moves the wing to one
 * side of the back and mirrors it there through `scaleX`. The halo is the same ellipse twice, a
 * wide dark ring under a narrow yellow one. The bow stands at 74,-66, which are also the first two
 * numbers of `armR`, so the two have to move together. Its string comes first, and the ends of the
 * bow cover the ends of the string. The control point at x -46 pulls the middle of the string back
 * to x -27: half of -46 and a quarter of -8 from each end.
 */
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
  boot: GOLD,
  dress:
    flat('M-60,-66L40,-96L62,-80L-60,-42Z', '#ff7fa8') +
    stroke('M-60,-66L40,-96M-60,-42L62,-80', 3) +
    flat('M-70,-34H70V-25H-70Z', GOLD),
  behind: both(side =>
    place(
      side * 34,
      -74,
      solid(
        'M0,0C20,-50 62,-66 96,-58C94,-44 88,-38 82,-34C90,-34 88,-22 76,-16C80,-8 66,0 58,0C40,16 10,16 0,0Z',
        '#ffffff',
        { shade: [-3, -7], shine: null, inside: stroke('M30,-14Q56,-28 82,-34M28,-4Q50,-10 74,-16', 3, INK, 0.3) },
      ),
      { scaleX: side },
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
      tube('M-8,-64C6,-58 26,-40 18,0C26,40 6,58 -8,64', 11, GOLD, { shine: 0.4 }) +
      stroke('M-34,0H34', 7) +
      stroke('M-34,0H34', 3, '#ffffff') +
      solid('M58,0C46,-8 34,-24 44,-28C52,-30 56,-22 58,-20C60,-22 66,-30 72,-26C82,-20 70,-8 58,0Z', '#ff4f7d', {
        shine: [2, 3],
        shade: null,
        line: 4,
      }).replace('<path', '<path'),
  ),
});

/**
 * The trousers in `dress` have the colour of `leg`, so that they run on into the legs; change
 * both. The belt, y -34 to -24, is painted after them and hides where the waistcoat ends at -28
 * and the trousers begin at -30. The buckle sits at -29, the middle of the belt. In `hat` the brim
 * follows crown and band and covers their lower edge, and the ears come last. Both pistols are one
 * drawing, the left one mirrored. Each is placed at the x of its arm's first point and 4 above it,
 * as with -78,-62 and -78,-66.
 */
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
    flat(oval(0, -29, 8), GOLD) +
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
    }) + place(-33, -50, solid(star(0, 0, 11, 5), GOLD, { line: 3, shine: null, shade: null })),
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
  holdL: place(-78, -66, waterPistol('#ff8f3a', '#ffd23f'), { scaleX: -1 }),
  holdR: place(80, -74, waterPistol('#8ad84a', '#ff6f61')),
});

/**
 * `DIVER_HEAD_SCALE` is a constant declared further down. That works because the function reads it
 * only when called; a call while this module is still loading would throw. `hood` and `visor` use
 * the same oval, the first filled and the second almost clear with the rim on it, so a change of
 * one needs the same change in the other. The rivets follow the curve of the collar: 0.14 higher
 * for each unit from the middle, so y is about -71.2 at x 16 and -75.2 at x 44. Each bubble's
 * highlight is measured from its radius: 13 gives one of 3.6, moved 3.9 up and left.
 */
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
  headScale: DIVER_HEAD_SCALE,
  dress:
    flat('M-8,-95H8V0H-8Z', '#2d6a8e') +
    flat('M-70,-38H70V-28H-70Z', '#2d6a8e') +
    flat(block(-12, -44, 24, 20, 5), GOLD) +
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

/**
 * The tip is at the upper right, 50,-30, and the origin lies within the plane, so that a caller
 * can turn, scale or mirror it about its own middle. `post` mirrors it to make it fly left.
 */
export function paperPlane() {
  // The two halves share the edge from the tip, 50,-30, to 2,12. If one of these points moves, it
  // has to move in both paths, or a gap opens along the fold. The bluish half is painted second
  // and lies over the white one.
  return (
    solid('M-48,2L50,-30L12,34L2,12Z', '#ffffff', { shade: [-2, -4], shine: null }) +
    solid('M50,-30L2,12L-6,34L-14,8Z', '#d5e4f7', { shine: null, shade: null, line: 3.8 })
  );
}

/**
 * `color` is for the body with its handle, `trim` for the tank and the muzzle. The origin is where
 * the handle meets the body, near its back end, so a caller places the pistol by the paw that
 * holds it. It shoots to the right; `scaleX: -1` turns it to the left, and the drops go with it
 * because they are part of the drawing.
 */
export function waterPistol(color: string, trim: string) {
  // The parts are fitted by their numbers. The tank ends at y -8, where the body begins, and the
  // muzzle starts at x 38, 2 before the body's end, so that no gap shows. The drops are 1.3 times
  // as wide as high: the first, with a radius of 5, reaches from x 53.5 to 66.5 and so stays clear
  // of the muzzle, which ends at 50.
  return (
    solid('M-8,-8H40V8H14L10,26H-6Z', color, { shade: [-2, -5], shine: [2, 4] }) +
    solid(block(4, -28, 26, 20, 8), trim, { shine: [3, 3] }) +
    solid(block(38, -7, 12, 13, 4), trim, { shine: null }) +
    each(
      [
        [60, -5, 5],
        [66, 6, 3.4],
      ],
      (x, y, r) => solid(oval(x, y, r * 1.3, r), '#6fd0ff', { line: 2.6, shine: null, shade: null }),
    )
  );
}

/**
 * The diver's head is drawn smaller to fit into his helmet. The helmet is part of the head, so it is enlarged to match.
 */
const DIVER_HEAD_SCALE = 0.86;
/**
 * Takes a drawing in the same coordinates as the rest of the hero, so the numbers in `hood` and
 * `visor` are those of the finished size. The glass, 101 wide from its middle, becomes about 117
 * here, and `headScale` brings it back to 101.
 */
function helmet(drawing: string) {
  // The inner `place` moves the point 0,-90 to the origin, the scale works from there, and the
  // outer one moves it back. So 0,-90 stays where it is while all else moves away from it: y -158
  // lies 68 above, which becomes about 79, and ends at about -169. Both 90s must stay equal, or
  // the helmet shifts against the head.
  return place(0, -90, place(0, 90, drawing), { scale: 1 / DIVER_HEAD_SCALE });
}

/** A ninja who wears a lost sock over his head. */
export const ninja = (): Cat => {
  // `wool` and `stripe` colour the parts of the sock, and `stripe` also the belt and its knot, so
  // one change here reaches them all. The boots have the same red as a value of their own and do
  // not follow. The fur's colour is likewise written out again for sleeves, legs and ears.
  const [wool, stripe] = ['#f4efe2', '#e8564f'];
  // The sock is drawn in two pieces that leave a slit for the eyes: `hat` above and `mask` below.
  // In the middle the cap's edge is at y -164 and the mask's at -107, so the slit is 57 high; at
  // the sides it narrows to about 32, from -150 to -118. A change to either curve must keep the
  // eyes within it. The loose end of the sock is the first part of `hat`, so that the cap covers
  // the place where they join, and the ears are the last, so that they stand in front of the wool.
  return {
    fur: '#4b4757',
    coat: 'plain',
    muzzle: '#6a6578',
    innerEar: '#e89a9a',
    eyeColor: '#f0c030',
    eyes: 'stern',
    mouth: 'hidden',
    cloth: '#5a5670',
    sleeve: '#4b4757',
    leg: '#4b4757',
    boot: '#e8564f',
    dress:
      stroke('M-30,-92L12,-44M30,-92L-12,-44', 7, '#7f7a96') +
      flat('M-70,-44H70V-32H-70Z', stripe) +
      stroke('M-70,-44H70M-70,-32H70', 3),
    over: solid('M26,-40L54,-32L48,-22L60,-14L34,-22Z', stripe, { line: 3.6, shine: null }),
    ears: '',
    hat:
      solid(
        'M60,-196C84,-232 128,-222 134,-186C138,-156 116,-144 104,-156C98,-164 104,-176 96,-180C86,-184 78,-170 70,-166Z',
        wool,
        { shade: [-4, -6], inside: flat('M108,-144C98,-160 104,-176 140,-170V-130Z', stripe) },
      ) +
      solid('M-90,-150C-92,-214 -50,-232 0,-232C50,-232 92,-214 90,-150Q0,-178 -90,-150Z', wool, {
        shade: [-6, -7],
        inside: stroke('M-100,-206Q0,-240 100,-206M-100,-182Q0,-214 100,-182', 11, stripe),
      }) +
      place(0, -26, earPair('#4b4757', { turn: 6, x: 2 })),
    mask: solid('M-88,-118Q0,-96 88,-118C86,-90 56,-70 0,-70C-56,-70 -86,-90 -88,-118Z', wool, {
      shade: [-4, -7],
      shine: null,
      inside: stroke('M-90,-92Q0,-70 90,-92', 10, stripe),
    }),
    armL: [-60, -46, -58, -62],
    armR: [88, -72, 72, -52],
    holdR: place(100, -84, driedFishStar(), { turn: 16 }),
    tail: 'M42,-24C82,-22 104,-50 92,-84C86,-98 70,-92 76,-78',
  };
};
/**
 * The same fish is drawn twice, the second a quarter turn further, so that heads and tails make
 * the four points of the star. Both cross at the origin, which is therefore the point to place and
 * turn the star by. The disc is added after `join`, so it is drawn once, on top, and hides the
 * crossing; inside `map` the second fish would cover the first disc.
 */
export const driedFishStar = () =>
  [0, 90]
    .map(turn =>
      place(
        0,
        0,
        solid('M-40,0Q-14,-18 14,-4L34,-15L28,0L34,15L14,4Q-14,18 -40,0Z', '#e0a458', { line: 4, shade: [-2, -4] }) +
          stroke('M-22,-6Q-16,0 -22,6M-8,-7Q-2,0 -8,7', 2.6, INK, 0.5),
        { turn },
      ),
    )
    .join('') + solid(oval(0, 0, 6), '#fff3dc', { line: 3, shade: null, shine: null });

/** A paparazzo, disguised as a dog. */
export const reporter = (): Cat => ({
  fur: '#ecd2a4',
  coat: 'spots',
  coatColor: '#cfa868',
  eyeColor: '#8a6a3a',
  eyes: 'big',
  mouth: 'grin',
  cloth: '#c8a06a',
  leg: '#5a5670',
  boot: '#6d4a34',
  glove: '#ecd2a4',
  wide: 8,
  dress:
    stroke('M0,-92V-10', 3) +
    flat('M-80,-44H80V-33H-80Z', '#8a6238') +
    stroke('M-80,-44H80M-80,-33H80', 2.8) +
    flat(oval(-14, -60, 3.6), '#6d4a34') +
    flat(oval(14, -60, 3.6), '#6d4a34') +
    flat(oval(-14, -22, 3.6), '#6d4a34') +
    flat(oval(14, -22, 3.6), '#6d4a34'),
  over:
    solid('M-34,-92L-8,-62L-30,-56L-50,-84Z', '#dbb884', { shine: null }) +
    solid('M34,-92L8,-62L30,-56L50,-84Z', '#dbb884', { shine: null }),
  ears: '',
  hat:
    // The dog's ears, visibly sewn on.
    both(side =>
      place(
        side * 78,
        -190,
        solid('M-12,-14C14,-22 34,0 36,34C36,58 18,64 8,50C0,38 -4,14 -12,-14Z', '#8a5a34', { shade: [-3, -6] }),
        { scaleX: side, scaleY: 1 },
      ),
    ) +
    solid(
      'M-96,-176C-98,-226 -40,-240 8,-238C66,-236 100,-214 104,-182C112,-170 92,-164 70,-170Q0,-190 -96,-176Z',
      '#8d7a5c',
      {
        shade: [-6, -7],
        inside: stroke(
          'M-60,-240L-44,-170M-14,-244L-8,-176M34,-242L30,-176M78,-230L66,-170M-110,-206H120',
          2.6,
          '#6a593f',
          0.7,
        ),
      },
    ) +
    solid('M-84,-178Q0,-204 104,-174Q96,-154 40,-160Q-40,-166 -84,-178Z', '#6a593f', { line: 4, shade: null }) +
    stroke('M-86,-190l8,6M-84,-180l8,4M80,-190l-8,6', 3, '#ffe9c9') +
    place(0, -34, earPair('#ecd2a4', { turn: -8, x: -12 })),
  armL: [-40, -58, -62, -58],
  armR: [52, -58, 66, -56],
  frontR:
    place(
      8,
      -56,
      solid(block(-42, -26, 84, 52, 10), '#4a5064', { shade: [-4, -6] }) +
        solid(block(-34, -38, 26, 14, 5), '#6a7288', { line: 4, shine: null }) +
        solid(block(10, -50, 30, 26, 6), '#e8eef6', { line: 4 }) +
        flat('M14,-46H36L14,-30Z', '#ffffff') +
        solid(oval(0, 2, 22), '#cfd8e6', { shade: null }) +
        solid(oval(0, 2, 14), '#3f8fd0', { line: 3.4, shade: null, shine: [2, 3] }) +
        flat(oval(-5, -3, 4), '#ffffff') +
        flat(oval(32, -14, 3.4), '#ff5a4a'),
    ) +
    solid(oval(52, -52, 14, 13), '#ecd2a4', { shade: [-2, -4], shine: null }) +
    solid(oval(-38, -52, 14, 13), '#ecd2a4', { shade: [-2, -4], shine: null }),
  tail: 'M46,-24C84,-18 104,-40 98,-66',
});

/** A knitter, tied up in her own scarf. */
export const knitter = (): Cat => ({
  fur: '#fff0d6',
  head: 'tufted',
  coat: 'mask',
  coatColor: '#ffffff',
  eyeColor: '#4fb0a0',
  eyes: 'big',
  mouth: 'o',
  cloth: '#ff8ab0',
  leg: '#fff0d6',
  boot: '#7a5bd0',
  skirt: solid('M-42,-52C-54,-38 -62,-24 -62,-14Q0,-4 62,-14C62,-24 54,-38 42,-52Z', '#ff8ab0', {
    shade: [-5, -6],
    shine: null,
    inside: stroke(
      'M-62,-34l10,10l10,-10l10,10l10,-10l10,10l10,-10l10,10l10,-10l10,10l10,-10l10,10l10,-10',
      4,
      '#ffffff',
    ),
  }),
  ears: '',
  hat:
    solid('M-90,-160C-94,-224 -50,-246 0,-246C50,-246 94,-224 90,-160Q0,-190 -90,-160Z', '#7a5bd0', {
      shade: [-7, -7],
      inside: stroke(
        'M-90,-212l15,14l15,-14l15,14l15,-14l15,14l15,-14l15,14l15,-14l15,14l15,-14l15,14l15,-14',
        6,
        '#ffd23f',
      ),
    }) +
    solid('M-96,-164Q0,-198 96,-164L94,-144Q0,-178 -94,-144Z', '#ff8ab0', {
      shade: [0, -4],
      shine: null,
      inside: stroke(
        'M-80,-180V-140M-60,-190V-150M-40,-194V-154M-20,-196V-158M0,-196V-160M20,-196V-158M40,-194V-154M60,-190V-150M80,-180V-140',
        3,
        '#d85f8c',
      ),
    }) +
    solid(puff(0, -258, 22, 20, 9, 0.3), '#ffffff', { shade: [-3, -5], shine: null }) +
    place(0, -32, earPair('#fff0d6', { turn: 20, x: 12 })),
  // The scarf goes once round the neck and a long way down.
  visor:
    solid('M-62,-90Q0,-62 62,-90L60,-66Q0,-40 -60,-66Z', '#ffd23f', {
      shade: [0, -5],
      shine: null,
      inside: stroke('M-44,-90L-38,-50M-14,-84L-12,-44M16,-84L14,-44M46,-90L40,-50', 7, '#ff9a2e'),
    }) +
    solid(
      'M-50,-70C-66,-50 -74,-26 -96,-14C-112,-6 -120,2 -136,0L-132,-20C-114,-22 -108,-34 -96,-48C-88,-60 -80,-70 -70,-76Z',
      '#ffd23f',
      {
        shade: [0, -5],
        shine: null,
        inside: stroke('M-84,-72L-60,-44M-104,-46L-80,-20M-126,-26L-108,2', 8, '#ff9a2e'),
      },
    ),
  armL: [-44, -46, -56, -62],
  armR: [76, -64, 62, -50],
  holdR: place(
    82,
    -68,
    solid(block(-22, -7, 66, 14, 6), '#c98a4b', { shade: [0, -4] }) +
      tube('M24,-40C42,-24 42,24 24,40', 9, '#8a5a2e', { shine: 0.3 }) +
      stroke('M24,-40L-4,0L24,40', 2.6) +
      solid(oval(52, 0, 19), '#5cc0ff', {
        shade: [-3, -5],
        inside: stroke('M36,-10Q52,-18 68,-6M34,0Q52,-8 70,6M38,10Q52,2 66,14', 3, '#2b8fdc'),
      }),
    {},
  ),
  tail: 'M42,-24C84,-18 108,-40 98,-74C92,-88 76,-86 80,-70',
});

/**
 * The racket is built from back to front: handle, a faint white face, strings, and the hoop last,
 * so that it covers the ends of the strings. Face and hoop use the same oval, 27 by 36 around
 * 38,-82, and the strings are cut to it by hand; a head of another size needs all three changed.
 * The racket turns by 4 degrees about 90,-68, close to the first point of `armR`. The white block
 * at x 70 to 86 stands outside that `place`, so it stays with the arm when the racket is moved or
 * turned.
 */
export const badminton = (): Cat => ({
  fur: '#cdd6e2',
  coatColor: '#8a97ac',
  muzzle: '#ffffff',
  head: 'slim',
  eyeColor: '#4aa85a',
  eyes: 'big',
  mouth: 'smile',
  cloth: '#ffffff',
  sleeve: '#cdd6e2',
  leg: '#ffffff',
  boot: '#5cc0ff',
  dress: flat('M-70,-40H70V0H-70Z', '#3f9fd8') + stroke('M-70,-40H70', 3.2) + stroke('M-60,-62L60,-82', 9, '#8fe04a'),
  over: solid('M-22,-92L0,-76L22,-92L26,-80L0,-62L-26,-80Z', '#5cc0ff', { line: 3.4, shine: null }),
  hat: solid('M-84,-160Q0,-204 84,-160L82,-180Q0,-224 -82,-180Z', '#ffffff', {
    shade: [-2, -5],
    shine: null,
    inside: stroke('M-90,-170Q0,-214 90,-170', 4.5, '#ff6f61'),
  }),
  armL: [-66, -62, -56, -46],
  holdL: place(-74, -78, shuttlecock(), { turn: -34 }),
  armR: [86, -66, 72, -56],
  holdR:
    solid(block(70, -72, 16, 18, 5), '#ffffff', { line: 3.4, shine: null }) +
    place(
      90,
      -68,
      tube('M-8,18L20,-44', 9, '#e8564f', { shine: 0.4 }) +
        flat(oval(38, -82, 27, 36), '#ffffff', 0.35) +
        stroke(
          'M18,-104L58,-60M26,-112L64,-72M14,-92L48,-52M60,-106L18,-60M66,-94L28,-50M50,-114L12,-74',
          1.8,
          '#8a97ac',
        ) +
        hoop(oval(38, -82, 27, 36), 6, '#ffd23f', 4),
      { turn: 4 },
    ),
  tail: 'M40,-24C78,-20 100,-46 92,-78C88,-92 72,-90 76,-76',
});
/**
 * The origin lies in the cork and the feathers point straight up, so `turn` swings them round the
 * cork. With -34 in `badminton` they lean to the left, away from the body.
 */
export function shuttlecock() {
  // The cork comes second and covers the lower end of the feathers: it begins at y -8, they end at
  // -6. The dividing lines go up to -50 and -52, a little past the feathers' upper edge, which is
  // at -49 in the middle, so that they leave no gap below it. That is why they belong in `inside`
  // and are not strokes of their own.
  return (
    solid('M-12,-6L-20,-44Q0,-54 20,-44L12,-6Z', '#ffffff', {
      line: 3.8,
      shade: [-3, -4],
      shine: null,
      inside: stroke('M-6,-6L-10,-50M0,-6V-52M6,-6L10,-50M-20,-28H20', 2.4, '#9fb2cc'),
    }) + solid('M-13,-8Q0,-12 13,-8C14,8 -14,8 -13,-8Z', '#ff6f61', { line: 3.8, shine: null })
  );
}

/** A maker of fireworks, who squeezes his eyes shut. */
export const firework = (): Cat => ({
  fur: '#ef9a4a',
  coatColor: '#c96f26',
  eyeColor: '#5a8a3a',
  eyes: 'squeezed',
  mouth: 'grin',
  cloth: '#e0483f',
  leg: '#3d4468',
  boot: '#2f3450',
  glove: '#ef9a4a',
  wide: 4,
  dress:
    stroke('M0,-92V-12', 3.4, '#ffcb3d') +
    [-66, -48, -30].map(y => stroke(`M-13,${y}H13`, 6, '#ffcb3d')).join('') +
    flat(oval(-32, -40, 9), '#ffcb3d', 0.7) +
    flat(oval(32, -40, 9), '#ffcb3d', 0.7),
  over: solid('M-26,-92Q0,-80 26,-92L28,-78Q0,-66 -28,-78Z', '#ffcb3d', { line: 3.6, shine: null }),
  ears: '',
  hat:
    solid('M-82,-164C-84,-224 -44,-236 0,-236C44,-236 84,-224 82,-164Q0,-190 -82,-164Z', '#e0483f', {
      shade: [-6, -7],
      inside: flat('M-50,-240L-34,-160H-12L-16,-240ZM16,-240L12,-160H34L50,-240Z', '#c4342c'),
    }) +
    solid('M-88,-166Q0,-196 88,-166L86,-150Q0,-180 -86,-150Z', '#ffcb3d', { line: 4, shade: [0, -4], shine: null }) +
    stroke('M0,-236C-4,-256 14,-258 12,-272', 6) +
    stroke('M0,-236C-4,-256 14,-258 12,-272', 2.6, '#ffe9c9') +
    solid(star(13, -280, 15, 7, 7), '#ffe14d', { line: 3.4, shade: null, shine: null }) +
    place(0, -30, earPair('#ef9a4a', { turn: 18, x: 10 })),
  // Singed whiskers.
  mask:
    stroke('M-62,-112l-16,-4l-5,5l-6,-6M-62,-102l-15,3l-4,-5M62,-112l16,-4l5,5l6,-6M62,-102l15,3l4,-5', 3.2) +
    flat(oval(48, -92, 9, 5), '#4a3a3a', 0.35),
  armL: [-78, -122, -76, -84],
  frontL:
    tube('M-44,-74Q-84,-86 -84,-122', 25, '#e0483f', { shine: 0.2 }) +
    solid(oval(-82, -130, 15, 14), '#ef9a4a', { shade: [-2, -4], shine: null }),
  armR: [72, -58, 66, -56],
  behindR: place(
    66,
    -110,
    tube('M-40,44L58,-64', 38, '#7fc25a', { shine: 0.35 }) +
      stroke('M-28,12L-2,38M2,-20L28,6M30,-50L56,-24', 4) +
      solid(oval(60, -66, 20, 20), '#4a5a3a', { line: 4, shade: null, shine: null }) +
      solid(star(74, -84, 30, 13, 8), '#ffd23f', { line: 4, shade: null, shine: null }) +
      flat(star(74, -84, 17, 8, 8), '#ffffff'),
  ),
  tail: 'M42,-24C78,-14 96,-30 98,-52',
});
