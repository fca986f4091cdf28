// The monsters are things that cats fear. Each stands on (0,0), looks to the left and is as high as a cat.
import type { MonsterName } from '../../content/monster-cast.ts';
import {
  block,
  both,
  each,
  flat,
  hoop,
  INK,
  oval,
  place,
  puff,
  round,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';

/** Two angry eyes looking at the cats. */
const glare = (x1: number, x2: number, y: number, r = 15) =>
  [x1, x2]
    .map(
      x =>
        solid(oval(x, y, r, r * 1.08), '#ffffff', { line: 3.6, shade: null, shine: null }) +
        flat(oval(x - 3.5, y + 2, r * 0.56, r * 0.66), '#2a1a14') +
        flat(oval(x - 6.5, y - 2.5, r * 0.22), '#ffffff'),
    )
    .join('') +
  stroke(`M${x1 - r - 4},${y - r - 6}L${x1 + r},${y - r + 4}M${x2 + r + 4},${y - r - 6}L${x2 - r},${y - r + 4}`, 7);
/**
 * The foot reaches from x - 20 to x + 17, a little further to the left, the way the monsters look.
 * Its curves end at about -18.5 and -1.25, so with its outline it just about stands on y = 0. For
 * example, foot(-20) spans -40 to -3. Callers put it before the body in the string, so that the
 * body paints over its upper part.
 */
const foot = (x: number, color: string) =>
  solid(`M${x - 20},-8C${x - 21},-22 ${x + 17},-22 ${x + 17},-8C${x + 17},1 ${x - 20},1 ${x - 20},-8Z`, color, {
    shade: [-1, -4],
    shine: null,
  });
/** An open mouth with a few teeth. */
const maw = (x: number, y: number, width: number, height: number) => {
  // Half the width, because the path is laid out from the middle `x`. The control point of the lip
  // is half the height above `y`, so the lip itself rises by a quarter. The teeth start on that
  // curve and are measured in shares of `w` and `height`, so they grow with the mouth. For
  // maw(-22, -108, 46, 18), `w` is 23, the corners are at -45 and 1, and the first tooth starts at
  // (-39.25, -109.8) with its tip near (-34.2, -102.2).
  const w = width / 2;
  return (
    solid(
      `M${x - w},${y}Q${x},${y - height * 0.5} ${x + w},${y}Q${x + w * 0.8},${y + height} ${x},${y + height}Q${x - w * 0.8},${y + height} ${x - w},${y}Z`,
      '#7a1f2c',
      { line: 3.8, shade: null, shine: null },
    ) +
    flat(
      `M${x - w * 0.75},${y - height * 0.1}l${w * 0.22},${height * 0.42}l${w * 0.24},${-height * 0.5}ZM${x + w * 0.28},${y - height * 0.16}l${w * 0.2},${height * 0.46}l${w * 0.24},${-height * 0.4}Z`,
      '#ffffff',
    )
  );
};

/**
 * SVG paints in the order of the text, so the order of the terms is the depth of the drawing. The
 * feet and the right arm come before the body, which hides where they join. The left arm, the fork
 * and the hand come last. The shaft runs through the fork's own origin, which lands on (-88, -58)
 * beside the arm's end at (-84, -62), and the final oval covers the shaft, so that the hand seems
 * to close round it. Moving the hand means changing the arm, the place and the oval together.
 */
const cucumber = () =>
  foot(-20, '#3f8f3a') +
  foot(22, '#3f8f3a') +
  tube('M44,-92Q74,-80 78,-52', 22, '#63b84c') +
  solid('M-52,-30C-62,-120 -60,-214 0,-216C60,-214 62,-120 52,-30Q0,-4 -52,-30Z', '#6cc452', {
    shade: [-9, -8],
    shine: [4, 6],
    inside:
      stroke('M-26,-210Q-36,-110 -24,-16M14,-214Q22,-110 16,-12', 6, '#4f9f3c', 0.7) +
      each(
        [
          [-40, -170],
          [36, -180],
          [40, -60],
          [-42, -56],
          [0, -44],
          [2, -196],
        ],
        (x, y) => flat(oval(x, y, 5), '#a5e27f'),
      ),
  }) +
  solid('M-62,-182Q0,-214 62,-182C56,-238 -56,-238 -62,-182Z', '#aeb9cc', {
    inside: each(
      [
        [-30, -206],
        [-8, -216],
        [14, -216],
        [34, -206],
        [-18, -196],
        [4, -200],
        [24, -196],
      ],
      (x, y) => flat(oval(x, y, 3.4), '#5c6882'),
    ),
  }) +
  solid('M-70,-178Q0,-212 70,-178L66,-168Q0,-198 -66,-168Z', '#8c99b2', { shine: null, shade: null, line: 4 }) +
  glare(-28, 14, -136) +
  solid('M-34,-96Q-8,-112 20,-96Q14,-76 -8,-76Q-28,-78 -34,-96Z', '#7a1f2c', { line: 3.6, shade: null, shine: null }) +
  flat('M-26,-99L-20,-88L-14,-102ZM4,-102L9,-89L15,-98Z', '#ffffff') +
  tube('M-46,-92Q-78,-84 -84,-62', 22, '#6cc452') +
  place(
    -88,
    -58,
    tube('M0,52V-104', 9, '#b5703c') +
      solid('M-14,-108V-136L-7,-116V-146H7V-116L14,-136V-108Q0,-94 -14,-108Z', '#cfdbe8', { line: 3.8 }),
    { turn: -12 },
  ) +
  solid(oval(-87, -60, 13), '#6cc452', { shade: [-2, -3], shine: null });

/**
 * The cable comes first and ends at (128, -134), under the plug that is drawn next. The yellow
 * stripe passed as `inside` runs from -90 to 100, wider than the body, so it counts on being cut
 * off at the outline. The hose lies in front of the body, and the faint strokes after it are its
 * ribs. They are separate coordinates and must be moved by hand with the hose. The nozzle is last
 * because its top edge at -42 covers the hose's end at -40.
 */
const vacuumCleaner = () =>
  tube('M66,-60C120,-70 104,-130 128,-134', 9, '#3c3550', { shine: 0 }) +
  place(132, -136, solid(block(-9, -12, 22, 22, 6), '#f4c430', { line: 3.6 }) + stroke('M14,-6H24M14,4H24', 4)) +
  solid('M-64,-30C-74,-110 -50,-168 10,-168C68,-168 90,-110 80,-30Q10,-10 -64,-30Z', '#8b5fd0', {
    shade: [-9, -10],
    shine: [4, 8],
    inside: flat('M-90,-62H100V-44H-90Z', '#f4c430'),
  }) +
  solid(oval(-34, -18, 21), '#3c3550', {}) +
  solid(oval(-34, -18, 8), '#aeb9cc', { line: 3, shade: null, shine: null }) +
  solid(oval(52, -18, 21), '#3c3550', {}) +
  solid(oval(52, -18, 8), '#aeb9cc', { line: 3, shade: null, shine: null }) +
  solid('M-6,-164L0,-192H40L46,-160Z', '#3c3550', { line: 4.2 }) +
  glare(-26, 28, -116, 17) +
  flat('M-14,-86Q10,-74 34,-88L30,-72Q8,-62 -10,-74Z', '#3c1f5a') +
  flat('M-8,-83L-3,-75L3,-81ZM16,-81L22,-74L27,-84Z', '#ffffff') +
  tube('M-30,-92C-66,-90 -72,-128 -98,-120C-122,-112 -112,-64 -112,-40', 25, '#aeb9cc') +
  stroke(
    'M-50,-100L-60,-86M-72,-120L-66,-106M-96,-134L-94,-110M-120,-108L-100,-100M-124,-82L-100,-80M-124,-60L-100,-60',
    3,
    INK,
    0.4,
  ) +
  solid('M-146,-2L-134,-42H-92L-80,-2Z', '#f4c430', { shade: [-4, -5], shine: [2, 4] });

/**
 * The round body, 74 in radius about (2, -98), is painted after the legs, the hammer's rod and the
 * bells, and hides their inner ends. The bells are mirrored by `side`, which sets both their
 * position and their tilt. The pale dial has its middle at -2 instead of 2, and this shift of 4
 * turns the clock's face towards the left. The left arm comes last, in front of the body, while
 * the right one lies behind it.
 */
const alarmClock = () =>
  tube('M-26,-34L-34,-8', 18, '#8a5230', { shine: 0 }) +
  tube('M30,-34L38,-8', 18, '#8a5230', { shine: 0 }) +
  foot(-34, '#8a5230') +
  foot(40, '#8a5230') +
  tube('M0,-168V-196', 8, '#aeb9cc', { shine: 0 }) +
  solid(block(-16, -208, 32, 14, 6), '#f4c430', { line: 4 }) +
  both(side =>
    place(
      side * 50,
      -168,
      solid('M-30,14C-32,-30 32,-30 30,14Q0,22 -30,14Z', '#ffc83a', { shine: [3, 5] }) +
        solid(oval(0, -22, 6), '#ffc83a', { line: 3.4, shade: null, shine: null }),
      { turn: side * 32 },
    ),
  ) +
  tube('M66,-100Q96,-104 102,-128', 20, '#ef5350') +
  solid(oval(2, -98, 74), '#ef5350', { shade: [-8, -10], shine: [5, 8] }) +
  solid(oval(-2, -98, 57), '#fff6e2', { shade: null, shine: null, line: 4 }) +
  [0, 30, 60, 90, 120, 150, 180, 210, 240, 270, 300, 330]
    .map(a => {
      // Math.cos and Math.sin take radians. Zero degrees points to the right, and since y grows
      // downwards the angles run clockwise.
      const r = (a * Math.PI) / 180;
      // A tick for an hour, from radius 50 inwards to radius 44 about the dial's own middle (-2,
      // -98), so it stays 7 inside the dial's edge of 57. At 30 degrees it runs from about (41.3,
      // -73) to (36.1, -76). Whoever moves the dial must change the -2 and -98 here too. The eyes
      // and the mouth follow in the string and cover the ticks they meet.
      return stroke(
        `M${round(-2 + 50 * Math.cos(r))},${round(-98 + 50 * Math.sin(r))}L${round(-2 + 44 * Math.cos(r))},${round(-98 + 44 * Math.sin(r))}`,
        4,
        '#c99a62',
      );
    })
    .join('') +
  glare(-24, 16, -110, 14) +
  solid('M-28,-78Q-4,-92 20,-78Q16,-58 -4,-58Q-24,-60 -28,-78Z', '#7a1f2c', { line: 3.6, shade: null, shine: null }) +
  flat(oval(-4, -64, 11, 5), '#ff8d8d') +
  tube('M-64,-100Q-96,-96 -98,-70', 20, '#ef5350');

/**
 * The liquid is an `inside` shape that is wider than the bottle. The `T` in its path mirrors the
 * last control point, so the surface rises on the left and dips on the right without a kink. The
 * white block at -74 is drawn after the spray head to cover its straight end at -58. The rows of
 * the last list are x, y and size: the drops shrink from 8 to 5 as they fly left, and a size of 8
 * gives an oval of 10.4 by 8.
 */
const sprayBottle = () =>
  foot(-18, '#2a62b0') +
  foot(26, '#2a62b0') +
  tube('M50,-84Q78,-70 74,-44', 20, '#4aa3f0') +
  solid('M-54,-24C-60,-90 -44,-118 -20,-132V-146H26V-132C50,-118 66,-90 60,-24Q2,-4 -54,-24Z', '#5cb8ff', {
    shade: [-9, -8],
    shine: [4, 7],
    inside: flat('M-80,-60Q-40,-74 0,-62T90,-66V20H-80Z', '#2f8fe0', 0.7),
  }) +
  solid(block(-24, -158, 54, 20, 6), '#ffffff', { line: 4.2 }) +
  solid('M-20,-156C-26,-176 -40,-176 -58,-176V-196C-58,-206 30,-214 44,-190C50,-176 40,-162 30,-156Z', '#ff6f61', {
    shade: [-4, -6],
    shine: [2, 5],
  }) +
  solid(block(-74, -198, 18, 24, 5), '#ffffff', { line: 4 }) +
  tube('M-28,-168Q-46,-158 -42,-140', 9, '#fff6e2', { shine: 0 }) +
  glare(-24, 22, -88, 15) +
  stroke('M-22,-52Q-2,-66 18,-52', 5) +
  tube('M-50,-80Q-76,-70 -70,-44', 20, '#4aa3f0') +
  each(
    [
      [-92, -196, 8],
      [-110, -180, 6],
      [-112, -204, 6],
      [-130, -192, 5],
    ],
    (x, y, r) => solid(oval(x, y, r * 1.3, r), '#bfeaff', { line: 3, shade: null, shine: null }),
  );

/**
 * The duck needs no feet, as the curve under its belly comes down to about -6. From back to front
 * it is tail, body, wing, head, beak and cap. The head overlaps the top of the body, and the
 * beak's root lies on the head, whose left edge is at -84, so that no gap opens between them. The
 * band of the cap follows the cap to cover its lower edge, and the star must come after both.
 */
const rubberDuck = () =>
  solid('M70,-70C96,-96 116,-92 120,-112C132,-82 118,-40 84,-24Z', '#ffd83a', { shine: null }) +
  solid('M-70,-40C-84,-92 -20,-104 20,-96C80,-96 108,-60 92,-26C80,2 -48,4 -70,-40Z', '#ffd83a', {
    shade: [-8, -10],
    shine: [4, 8],
  }) +
  solid('M20,-66C44,-80 82,-70 78,-46C70,-26 34,-26 24,-40Z', '#ffc01f', { shine: [2, 4], shade: [-2, -5] }) +
  solid(oval(-26, -120, 58, 52), '#ffd83a', { shade: [-6, -8], shine: [3, 7] }) +
  solid('M-72,-122C-104,-132 -116,-112 -110,-102C-116,-92 -88,-84 -70,-96Z', '#ff8a2c', {
    shade: [-2, -5],
    shine: [2, 3],
  }) +
  stroke('M-109,-103Q-92,-106 -74,-106', 3.4) +
  glare(-52, -8, -128, 13) +
  solid('M-90,-156C-66,-176 10,-182 42,-160C38,-196 10,-212 -22,-212C-56,-212 -88,-192 -90,-156Z', '#34487c', {
    shine: [2, 5],
  }) +
  solid('M-92,-156C-66,-178 12,-182 44,-160L42,-148C10,-168 -62,-166 -88,-144Z', '#ffcb3d', {
    line: 4,
    shade: null,
    shine: null,
  }) +
  solid(star(-24, -192, 12, 5.6), '#ffcb3d', { line: 3, shade: null, shine: null });

/**
 * The tub and its rim are painted after the foam, the arms and the face, so the lower part of the
 * foam, which is centred on -172, disappears into the tub. The four small balls of foam come after
 * the rim and seem to spill over it. The feet are shifted by `side * 74` and not flipped, which
 * works because their shape is symmetrical: the right one stands between 54 and 94, the left one
 * between -94 and -54. The crown's tip at -292 is the highest point.
 */
const bathtub = () =>
  both(side =>
    solid(
      `M${side * 74 - 16},-18L${side * 74 - 20},-2Q${side * 74},6 ${side * 74 + 20},-2L${side * 74 + 16},-18Z`,
      '#ffcb3d',
      {
        shine: null,
      },
    ),
  ) +
  solid(puff(0, -172, 88, 76, 11, 0.3), '#f3fbff', { shade: [-8, -12], shine: null, shadeColor: '#3f7fd0' }) +
  tube('M-74,-160Q-116,-170 -120,-206', 30, '#f3fbff', { shine: 0 }) +
  tube('M74,-160Q112,-160 120,-130', 30, '#f3fbff', { shine: 0 }) +
  glare(-36, 26, -190, 21) +
  solid('M-46,-148Q-6,-168 36,-148Q30,-112 -6,-112Q-40,-114 -46,-148Z', '#5a2a80', {
    line: 4,
    shade: null,
    shine: null,
  }) +
  flat('M-36,-153L-28,-138L-20,-157ZM10,-157L18,-139L26,-152Z', '#ffffff') +
  flat(oval(-6, -122, 16, 7), '#c58bff') +
  solid('M-40,-236L-46,-280L-22,-262L0,-292L22,-262L46,-280L40,-236Q0,-222 -40,-236Z', '#ffcb3d', { shine: [2, 5] }) +
  solid(oval(0, -250, 8), '#ef4f4a', { line: 3, shade: null, shine: null }) +
  solid('M-118,-112C-116,-40 -90,-12 -60,-12H60C90,-12 116,-40 118,-112Z', '#ff9ec5', {
    shade: [-9, -10],
    shine: null,
    inside: each(
      [
        [-70, -70],
        [-30, -50],
        [12, -72],
        [54, -50],
        [86, -78],
      ],
      (x, y) => flat(oval(x, y, 9), '#ffc9de'),
    ),
  }) +
  solid(block(-130, -122, 260, 24, 12), '#ffffff', { shade: [0, -6], shine: null }) +
  each(
    [
      [-92, -126, 18],
      [-58, -132, 14],
      [88, -128, 17],
      [58, -134, 12],
    ],
    (x, y, r) => solid(oval(x, y, r), '#f3fbff', { line: 3.6, shade: [-3, -4], shine: null, shadeColor: '#3f7fd0' }),
  ) +
  place(
    -122,
    -210,
    tube('M0,30V-40', 9, '#aeb9cc') +
      solid('M-26,-38Q0,-66 26,-38L20,-30H-20Z', '#aeb9cc', { line: 4.2 }) +
      stroke('M-14,-22V-12M0,-22V-8M14,-22V-12', 4, '#57b9f2'),
    { turn: -10 },
  );

/**
 * The dark nozzle is painted over the straight left end of the pink body at -92. In the glowing
 * coil, `q` draws the first bend and each `t` mirrors its control point, so four bends of 14 swing
 * to alternate sides from -156 down to -100, within the nozzle. The sparks are stars with four
 * points whose radii come from the third number: 7 gives 11 outside and 4.2 inside. The middle
 * spark is the largest and the furthest out.
 */
const hairDryer = () =>
  [-34, 34]
    .map(
      x =>
        solid(oval(x, -16, 18), '#4a5478', {}) +
        solid(oval(x, -16, 7), '#cfd8e6', { line: 3, shade: null, shine: null }),
    )
    .join('') +
  tube('M0,-30V-70', 30, '#ff8ab0', { shine: 0.2 }) +
  tube('M14,-44C60,-40 60,-84 92,-78', 8, '#4a5478', { shine: 0 }) +
  solid('M-92,-168L-38,-178C24,-194 76,-166 76,-124C76,-84 24,-64 -38,-80L-92,-90Z', '#ff8ab0', { shade: [-8, -10] }) +
  solid('M-104,-172H-86V-84H-104C-110,-100 -110,-156 -104,-172Z', '#4a5478', { shine: null }) +
  stroke('M-100,-156q10,7 0,14t0,14t0,14t0,14', 6, '#ff6a3a') +
  solid(oval(48, -124, 20), '#ffb9cf', {
    line: 3.6,
    shade: null,
    shine: null,
    inside: stroke('M34,-132H62M32,-124H64M34,-116H62', 3, '#c05a80'),
  }) +
  glare(-42, 6, -142, 15) +
  maw(-22, -108, 46, 18) +
  each(
    [
      [-122, -150, 5],
      [-134, -126, 7],
      [-124, -102, 5],
    ],
    (x, y, r) => solid(star(x, y, r + 4, r * 0.6, 4), '#ffb53a', { line: 2.8, shade: null, shine: null }),
  );

/**
 * The door serves as the mouth, so `maw` is not used. The teeth hang near the upper edge of the
 * glass. They are filled first and then outlined by the same path without its closing `Z`, which
 * leaves their upper side without a line. The water's surface is made of waves 32 wide, from -60
 * to 68, and so reaches past the glass, which ends at -48 and 48. The glare sits at -182 to fit
 * into the blue panel above -166.
 */
const washingMachine = () =>
  foot(-34, '#7d8fb3') +
  foot(40, '#7d8fb3') +
  tube('M70,-100Q104,-92 106,-58', 24, '#cfdbe8') +
  solid(block(-76, -204, 152, 192, 16), '#eef4fa', {
    shade: [-9, -9],
    inside: flat('M-90,-210H90V-166H-90Z', '#7fc8ee'),
  }) +
  stroke('M-74,-166H74', 3.6) +
  solid(oval(50, -186, 11), '#ffcb3d', { line: 3.4, shade: null, shine: null }) +
  glare(-42, 8, -182, 13) +
  solid(oval(0, -88, 62), '#aeb9cc', { shade: [-5, -6] }) +
  solid(oval(0, -88, 48), '#4f8fd0', {
    line: 4,
    shade: null,
    shine: null,
    inside:
      flat('M-60,-94q16,-14 32,0t32,0t32,0t32,0V-20H-60Z', '#8fd4ff') +
      flat(oval(-18, -70, 6), '#ffffff', 0.8) +
      flat(oval(16, -62, 8), '#ffffff', 0.8) +
      solid('M-6,-78Q10,-96 24,-84L34,-92V-70L24,-76Q10,-64 -6,-78Z', '#ff8ab0', { line: 3, shade: null, shine: null }),
  }) +
  flat('M-34,-120l10,16l9,-22ZM16,-124l10,20l10,-12Z', '#ffffff') +
  stroke('M-34,-120l10,16l9,-22M16,-124l10,20l10,-12', 3) +
  tube('M-72,-100Q-106,-96 -106,-60', 24, '#eef4fa');

/**
 * The red half is an `inside` shape that ends at -136, where a stroke draws the seam. The coat
 * follows and covers the lower half. The glasses repeat the middles of the eyes, -26 and 14, so
 * the two calls must be changed together. Their radius of 20 is half the distance between the
 * eyes, which makes the rims touch at x = -6 and spares them a bridge.
 */
const pill = () =>
  foot(-18, '#5a6a8f') +
  foot(24, '#5a6a8f') +
  solid('M-48,-140C-48,-226 48,-226 48,-140V-60C48,-6 -48,-6 -48,-60Z', '#ffffff', {
    shade: [-8, -8],
    inside: flat('M-60,-230H60V-136H-60Z', '#f0574e'),
  }) +
  stroke('M-47,-136H47', 3.6) +
  solid('M-56,-92L-22,-84L0,-52L22,-84L56,-92L62,-22Q0,-8 -62,-22Z', '#e4f1fb', { shade: [-5, -6], shine: null }) +
  stroke('M0,-52V-14', 3) +
  stroke('M-26,-84C-28,-60 -16,-48 -8,-48', 4.5, '#5a6a8f') +
  solid(oval(-6, -46, 6), '#cfd8e6', { line: 3, shade: null, shine: null }) +
  glare(-26, 14, -164, 14) +
  hoop(`${oval(-26, -163, 20)}${oval(14, -163, 20)}`, 3.4, '#ffcb3d', 2) +
  stroke('M-22,-116Q-4,-124 12,-116', 5) +
  tube('M44,-76Q72,-64 70,-40', 20, '#e4f1fb') +
  tube('M-46,-76Q-78,-74 -84,-96', 20, '#e4f1fb') +
  // The slice of ham that is meant to hide the medicine.
  place(
    -92,
    -112,
    solid('M-34,-8C-38,-34 4,-44 26,-28C42,-16 34,18 6,24C-18,28 -32,12 -34,-8Z', '#ff9fa8', { shade: [-3, -5] }) +
      solid(oval(2, -6, 8), '#fff3e4', { line: 3, shade: null, shine: null }),
  );

/**
 * The rows are the start and end of a leg. The bend lies halfway between them, pushed 10 outwards
 * by the sign of `x2` and raised 14 above the start: for the first row it is (-78, -44). A row
 * needs its four numbers, because the `!` checks nothing and a missing one would put NaN into the
 * path. The right claw is the same drawing flipped by `scaleX: -1` and lies behind the shell, the
 * left one in front. The stalks end at -142, under the eyes.
 */
const clipperCrab = () =>
  each(
    [
      [-52, -30, -84, -6],
      [-38, -26, -58, 0],
      [52, -30, 84, -6],
      [38, -26, 58, 0],
    ],
    (x1, y1, x2, y2) =>
      tube(`M${x1},${y1}Q${(x1! + x2!) / 2 + (x2! < 0 ? -10 : 10)},${y1! - 14} ${x2},${y2}`, 13, '#d8574a', {
        shine: 0,
      }),
  ) +
  tube('M62,-64C96,-70 100,-104 92,-120', 18, '#ff7a66', { shine: 0.2 }) +
  place(94, -146, clipper(), { turn: 16, scaleX: -1, scaleY: 1 }) +
  solid(
    'M-82,-58C-82,-108 -42,-122 0,-122C42,-122 82,-108 82,-58C82,-20 44,-12 0,-12C-44,-12 -82,-20 -82,-58Z',
    '#ff7a66',
    {
      shade: [-8, -10],
      inside: each(
        [
          [-50, -100, 7],
          [44, -104, 9],
          [62, -74, 6],
          [-64, -66, 6],
        ],
        (x, y, r) => flat(oval(x, y, r), '#ffab98'),
      ),
    },
  ) +
  tube('M-30,-116V-142', 10, '#ff7a66', { shine: 0 }) +
  tube('M18,-116V-142', 10, '#ff7a66', { shine: 0 }) +
  glare(-32, 18, -152, 17) +
  maw(-8, -68, 56, 24) +
  tube('M-66,-66C-100,-72 -110,-100 -102,-118', 18, '#ff7a66', { shine: 0.2 }) +
  place(-104, -146, clipper(), { turn: -16 });
/**
 * The pivot is at (0, 20) and the open blades point upwards. In `clipperCrab` the arms end within
 * about 8 of that pivot once the claw is placed, so a change of the lower end here also needs a
 * look at both arms there.
 */
function clipper() {
  // The second blade is the first with its x values negated, in a paler colour. They cross at the
  // bottom, between -6 and 6, and the yellow pivot is drawn last to cover the crossing. At the top
  // a gap of 12 stays open between them.
  return (
    solid('M-12,30C-26,4 -26,-24 -18,-42L-6,-36C-8,-16 -2,4 6,20Z', '#cfdbe8', { shade: [-2, -4] }) +
    solid('M12,30C26,4 26,-24 18,-42L6,-36C8,-16 2,4 -6,20Z', '#e6eef7', { shade: [-2, -4] }) +
    solid(oval(0, 20, 8), '#ffcb3d', { line: 3.4, shade: null, shine: null })
  );
}

/**
 * The balloon is afraid, so it does not use `glare`. Its pupils sit 8 above the middle of the
 * eyes, towards the spark on the fuse, and its brows rise towards the nose, where those of `glare`
 * fall. The fuse is one path stroked twice, first 7 wide and then 3 wide in a pale colour, which
 * leaves an edge of 2 on both sides. The two paths must stay equal. The spark is drawn after the
 * fuse and covers its end.
 */
const balloon = () =>
  foot(-20, '#a5324a') +
  foot(26, '#a5324a') +
  tube('M66,-96Q94,-88 96,-60', 18, '#ff6f8f', { shine: 0.2 }) +
  solid(
    'M0,-206C58,-206 84,-164 82,-118C80,-66 40,-20 0,-14C-40,-20 -80,-66 -82,-118C-84,-164 -58,-206 0,-206Z',
    '#ff6f8f',
    { shade: [-9, -10], shine: [6, 9] },
  ) +
  solid('M-12,-202L-8,-218H8L12,-202Z', '#d8486a', { line: 4, shade: null, shine: null }) +
  stroke('M0,-218C2,-238 26,-232 28,-248', 7) +
  stroke('M0,-218C2,-238 26,-232 28,-248', 3, '#ffe9c9') +
  solid(star(30, -258, 18, 9, 8), '#ffe14d', { line: 3.6, shade: null, shine: null }) +
  flat(star(30, -258, 9, 4, 8), '#ffffff') +
  solid(oval(-30, -134, 17, 19), '#ffffff', { line: 3.6, shade: null, shine: null }) +
  solid(oval(20, -134, 17, 19), '#ffffff', { line: 3.6, shade: null, shine: null }) +
  flat(oval(-30, -142, 6, 7), '#2a1a14') +
  flat(oval(20, -142, 6, 7), '#2a1a14') +
  stroke('M-52,-162L-28,-168M42,-162L18,-168', 6) +
  solid('M-40,-96Q-6,-106 30,-96Q28,-68 -6,-68Q-38,-70 -40,-96Z', '#ffffff', { line: 3.8, shade: null, shine: null }) +
  stroke('M-38,-84H28M-22,-99V-71M-6,-101V-68M12,-99V-71', 3) +
  flat('M48,-166C42,-156 44,-148 49,-148C54,-148 55,-156 48,-166Z', '#a6e3ff') +
  tube('M-72,-96Q-102,-90 -100,-62', 18, '#ff6f8f', { shine: 0.2 });

/**
 * The loose curl of peel comes first and carries the fruit. Its top reaches about -91 and the
 * fruit's underside about -81, so the later fruit hides the curl's upper edge and the two hang
 * together. The knot of the headband starts at x = 62, inside the band's end at 66, for the same
 * reason. Both arms are painted in front of the body here, and the throwing star covers the end of
 * the left one.
 */
const orangePeel = () =>
  solid(
    'M-20,-10C-60,-30 -30,-60 10,-56C52,-50 60,-20 30,-10C66,-4 88,-40 66,-74C40,-104 -52,-96 -66,-54C-76,-18 -50,0 -20,-2Z',
    '#ff9d2e',
    { shade: [-3, -6], inside: flat('M-70,-40C-40,-70 40,-78 62,-44C40,-62 -30,-56 -70,-40Z', '#fff0c4') },
  ) +
  solid(
    'M-62,-150C-66,-214 -20,-232 16,-222C60,-212 74,-164 62,-120C52,-78 -30,-64 -52,-102C-60,-116 -62,-132 -62,-150Z',
    '#ff9d2e',
    {
      shade: [-8, -9],
      inside: each(
        [
          [-30, -206, 3],
          [-6, -212, 3],
          [20, -204, 3],
          [44, -180, 3],
          [52, -150, 3],
          [40, -112, 3],
          [-46, -180, 3],
        ],
        (x, y, r) => flat(oval(x, y, r), '#d8741a'),
      ),
    },
  ) +
  solid('M-66,-178Q0,-204 66,-184L66,-164Q0,-184 -66,-158Z', '#3d4468', { line: 4, shade: [0, -4] }) +
  solid('M62,-182L104,-198L96,-178L110,-164L64,-164Z', '#3d4468', { line: 4, shine: null }) +
  solid(block(-26, -188, 32, 16, 4), '#cfdbe8', { line: 3, shade: null, shine: null }) +
  glare(-36, 10, -140, 14) +
  stroke('M-34,-106Q-14,-116 6,-106', 5) +
  tube('M54,-110Q84,-104 92,-128', 17, '#ff9d2e', { shine: 0.2 }) +
  tube('M-52,-110Q-82,-104 -90,-84', 17, '#ff9d2e', { shine: 0.2 }) +
  place(
    -96,
    -80,
    solid(star(0, 0, 24, 9, 4), '#cfdbe8', { line: 3.8, shade: [-1, -3], shine: null }) +
      solid(oval(0, 0, 4), '#ffffff', { line: 2.6, shade: null, shine: null }),
    { turn: 20 },
  );

/**
 * The bars of the door are stroked twice, 8 wide and then 4 wide in white, which gives them an
 * edge of 2 on both sides. Both strokes of the uprights come before those of the crossbar, so the
 * crossbar passes in front with unbroken edges. The uprights have ends of their own, such as -91
 * at x = -62 and -95 at x = -30, to follow the door's curved top. A door of another shape needs
 * new ends.
 */
const petCarrier = () =>
  foot(-44, '#3f5f9a') +
  foot(50, '#3f5f9a') +
  hoop('M-26,-178C-26,-214 34,-214 34,-178', 9, '#e8eef6', 3.4) +
  solid('M-92,-60C-92,-150 -70,-176 0,-176C70,-176 96,-150 96,-60V-24Q0,-10 -92,-24Z', '#5c8fd6', {
    shade: [-9, -9],
    inside: flat('M-110,-92H110V-76H-110Z', '#e8eef6'),
  }) +
  stroke('M-92,-92H96M-92,-76H96', 3) +
  each(
    [
      [58, -132],
      [74, -132],
      [58, -118],
      [74, -118],
    ],
    (x, y) => flat(oval(x, y, 4.5), '#2f5490'),
  ) +
  glare(-48, 6, -136, 16) +
  solid('M-76,-86Q-20,-104 34,-86V-32Q-20,-20 -76,-32Z', '#2f2a44', { line: 5, shade: null, shine: null }) +
  stroke('M-62,-91V-28M-46,-94V-26M-30,-95V-24M-14,-95V-24M2,-94V-26M18,-90V-28', 8) +
  stroke('M-62,-91V-28M-46,-94V-26M-30,-95V-24M-14,-95V-24M2,-94V-26M18,-90V-28', 4, '#ffffff') +
  stroke('M-74,-60H32', 8) +
  stroke('M-74,-60H32', 4, '#ffffff') +
  tube('M92,-90Q116,-80 114,-52', 20, '#5c8fd6') +
  tube('M-90,-96Q-116,-90 -114,-60', 20, '#5c8fd6');

/**
 * The middle of this monster is x = 2, so the curls are mirrored with `2 + side * x`: 62 gives 64
 * on the right and -60 on the left. The line in a curl starts 6 to the left of its middle and is
 * 12 wide, which keeps it centred. The white hair follows the curls and overlaps the upper ones.
 * On the dial the needle ends at (34, -88), within the red wedge, and the small disc comes after
 * it to cover its start.
 */
const scales = () =>
  foot(-40, '#5a5670') +
  foot(46, '#5a5670') +
  tube('M84,-64Q112,-60 110,-32', 18, '#b9c6d6') +
  solid('M-96,-22L-84,-116H90L100,-22Q0,-8 -96,-22Z', '#dfe8f1', {
    shade: [-9, -8],
    inside: flat('M-100,-40H110V0H-100Z', '#b9c6d6'),
  }) +
  solid(oval(2, -76, 44, 34), '#fffbe8', { shade: null, shine: null, inside: flat('M2,-76L50,-110V-60Z', '#ff8a7a') }) +
  stroke('M-30,-90l8,6M-14,-104l5,8M6,-108v9M24,-102l-5,8', 3.6) +
  stroke('M2,-66L34,-88', 5.5, '#e0342c') +
  solid(oval(2, -66, 6), '#e0342c', { line: 3, shade: null, shine: null }) +
  solid('M-58,-108C-60,-176 64,-176 62,-108Z', '#dfe8f1', { shade: [-6, -7] }) +
  both(side =>
    each(
      [
        [62, -120, 15],
        [66, -94, 13],
      ],
      (x, y, r) =>
        solid(oval(2 + side * x, y, r), '#ffffff', {
          shade: [-2, -4],
          shine: null,
          inside: stroke(`M${2 + side * x - 6},${y}q6,-8 12,0`, 2.6, '#9fb2cc'),
        }),
    ),
  ) +
  solid(
    'M-66,-128C-78,-182 -40,-204 2,-192C44,-204 82,-182 70,-128C52,-152 24,-150 2,-160C-20,-150 -48,-152 -66,-128Z',
    '#ffffff',
    { shade: [-4, -6], shine: null, inside: stroke('M-36,-172q12,-14 24,0M16,-172q12,-14 24,0', 3, '#9fb2cc') },
  ) +
  glare(-22, 22, -134, 12) +
  tube('M-82,-70Q-112,-70 -112,-96', 18, '#b9c6d6') +
  place(
    -112,
    -110,
    tube('M0,22V-12', 8, '#b5703c', { shine: 0 }) + solid(block(-24, -34, 48, 24, 6), '#c98446', { shade: [-2, -4] }),
    { turn: -14 },
  );

/**
 * The cloud has no feet; three streaks of rain fill the space down to the ground. They are stroked
 * twice, 8 wide and then 3.6 wide in blue, which leaves an edge of 2.2. The glasses share the x
 * values of the eyes, -40 and 10, and have to move with them. Their radius of 22 leaves a gap of 6
 * between the rims. The two bolts come after the arms, so they lie in front of the raised ends.
 */
const thundercloud = () =>
  each(
    [
      [-40, -40, -52, 0],
      [0, -34, -10, 6],
      [44, -40, 34, 0],
    ],
    (x1, y1, x2, y2) => stroke(`M${x1},${y1}L${x2},${y2}`, 8) + stroke(`M${x1},${y1}L${x2},${y2}`, 3.6, '#8fd4ff'),
  ) +
  solid(puff(0, -108, 92, 66, 11, 0.3), '#6a7392', { shade: [-8, -12], shine: [4, 7], shadeColor: '#2a1a5a' }) +
  solid('M-72,-168C-70,-204 -30,-216 0,-214C34,-216 72,-202 74,-168Q0,-192 -72,-168Z', '#c3cbe0', { shade: [-3, -5] }) +
  solid(puff(6, -222, 22, 18, 7, 0.3), '#c3cbe0', { shade: [-2, -4] }) +
  glare(-40, 10, -118, 16) +
  hoop(`${oval(-40, -117, 22)}${oval(10, -117, 22)}`, 3, '#ffe98a', 2.2) +
  stroke('M-36,-78Q-14,-90 8,-78', 5.5) +
  tube('M78,-98Q106,-98 108,-122', 20, '#6a7392', { shine: 0.2 }) +
  tube('M-80,-98Q-110,-96 -112,-124', 20, '#6a7392', { shine: 0.2 }) +
  solid('M-96,-128L-128,-176L-112,-172L-134,-214L-98,-164L-112,-166L-90,-134Z', '#ffe14d', {
    line: 4,
    shade: null,
    shine: null,
  }) +
  solid('M94,-126L122,-172L108,-170L128,-206L92,-162L106,-162L88,-130Z', '#ffe14d', {
    line: 4,
    shade: null,
    shine: null,
  });

/**
 * The torn lower edge takes the place of feet: its points lie between -8 and 0, with notches up to
 * -28. The hairs and crumbs are strokes of their own and not part of `inside`, because they stick
 * out over the outline. The roll covers the end of the left arm. The hole in it is a disc painted
 * in a fixed colour, so the background does not show through, whatever the landscape.
 */
const stickyTape = () =>
  solid('M-66,-8C-78,-60 -74,-214 4,-214C78,-214 82,-70 74,-8L52,-28L34,-2L14,-26L-6,0L-26,-26L-46,-2Z', '#e9c98a', {
    shade: [-9, -9],
    shine: [5, 8],
    inside:
      stroke('M-80,-176L90,-196M-84,-140L90,-158M-84,-60L90,-76', 3, '#b98f4a', 0.6) +
      flat('M-90,-110L96,-128V-96L-90,-78Z', '#f6e2b4'),
  }) +
  stroke(
    'M-50,-190q-8,-6 -6,-14M-20,-204q-2,-8 4,-14M50,-186q8,-4 8,-12M66,-120q9,0 12,-7M-66,-120q-9,2 -12,-5M60,-60q9,2 13,-4M-66,-56q-8,4 -13,-2M30,-44q6,8 0,14',
    3.2,
    '#6a5a6a',
  ) +
  glare(-30, 20, -150, 17) +
  maw(-6, -104, 54, 30) +
  tube('M66,-100Q96,-104 104,-132', 22, '#e9c98a', { shine: 0.25 }) +
  tube('M-64,-104Q-96,-104 -98,-78', 22, '#e9c98a', { shine: 0.25 }) +
  place(
    -100,
    -66,
    solid(oval(0, 0, 30), '#d9a95a', { shade: [-3, -5] }) +
      solid(oval(0, 0, 14), '#9fd0d6', { line: 3.8, shade: null, shine: null }),
  );

/**
 * The plant is built upwards: pot, rim, stem, leaves, collar, flower. The collar hides the stem's
 * end at -96, as its lower edge sags to about -91. The thick stroke after it repeats that lower
 * edge and must change with it. The flower is painted over the collar and stays whole, so it seems
 * to sit in the opening. The crown comes last, with its base at -262 lying over the tip of the
 * middle petal at -268.
 */
const vetCollar = () =>
  solid('M-30,-6L-42,-52H46L34,-6Q0,4 -30,-6Z', '#d9774a', { shade: [-5, -6] }) +
  solid(block(-50, -66, 100, 18, 6), '#e8945e', { shine: null }) +
  tube('M0,-62V-96', 14, '#5fb544', { shine: 0.3 }) +
  solid('M4,-70C30,-110 66,-100 78,-84C56,-66 26,-58 4,-70Z', '#7fd04a', { shine: [2, 3] }) +
  solid('M-4,-70C-30,-110 -66,-100 -78,-84C-56,-66 -26,-58 -4,-70Z', '#7fd04a', { shine: [2, 3] }) +
  solid('M-30,-96L-112,-190Q0,-236 112,-190L30,-96Q0,-86 -30,-96Z', '#dff4fb', {
    shade: [-8, -6],
    inside: stroke('M-14,-96L-58,-206M14,-96L58,-206', 3, '#8fc0d8', 0.8),
  }) +
  stroke('M-30,-96Q0,-86 30,-96', 6) +
  solid(
    'M-58,-166C-64,-214 -54,-246 -46,-258L-22,-232L0,-268L22,-232L46,-258C54,-246 64,-214 58,-166C50,-120 -50,-120 -58,-166Z',
    '#ff5f8f',
    { shade: [-7, -9], inside: flat('M0,-276C-26,-230 -26,-170 0,-120C26,-170 26,-230 0,-276Z', '#ff8ab0') },
  ) +
  glare(-22, 22, -188, 14) +
  stroke('M-18,-150Q0,-162 18,-150', 5.5) +
  solid('M-20,-262L-24,-286L-10,-276L0,-292L10,-276L24,-286L20,-262Z', '#ffcb3d', {
    line: 3.8,
    shade: null,
    shine: [1, 2],
  });

/**
 * The bowl stands upside down on a stand of three parts, which the strokes at -64 and 64 divide.
 * Its rim is a band painted over the lower edge. The eyes are drawn here and not by `glare`, which
 * has fixed colours: these are dark, with red pupils shifted 2 to the left, but the brows fall
 * towards the nose in the same angry way. The crown rests on the bowl's top at -176. The spoon
 * follows the left arm and lies in front of its end.
 */
const emptyBowl = () =>
  solid('M-104,-4V-92Q-84,-104 -64,-92V-104Q0,-118 64,-104V-92Q84,-104 104,-92V-4Z', '#c98446', {
    shade: [-6, -8],
    inside: stroke('M-64,-100V0M64,-100V0', 3.4, INK, 0.5),
  }) +
  each(
    [
      [-84, -44],
      [84, -44],
      [0, -30],
    ],
    (x, y) => place(x, y, flat('M-16,0Q-4,-13 10,-2L19,-9V9L10,2Q-4,13 -16,0Z', '#ffe2a8')),
  ) +
  solid('M-96,-96C-92,-150 -66,-176 0,-176C66,-176 92,-150 96,-96Q0,-78 -96,-96Z', '#5fc0c9', {
    shade: [-9, -9],
    inside: stroke('M-100,-124Q0,-106 100,-124', 6, '#e6fbff'),
  }) +
  solid('M-104,-98Q0,-76 104,-98L102,-84Q0,-62 -102,-84Z', '#8fdfe6', { line: 4, shade: null, shine: null }) +
  solid(oval(-36, -136, 20, 17), '#2a2438', { line: 4, shade: null, shine: null }) +
  solid(oval(16, -136, 20, 17), '#2a2438', { line: 4, shade: null, shine: null }) +
  flat(oval(-38, -136, 5), '#ff6a5a') +
  flat(oval(14, -136, 5), '#ff6a5a') +
  stroke('M-60,-164L-24,-154M42,-164L6,-154', 7) +
  solid('M-42,-174L-48,-218L-24,-200L0,-230L24,-200L48,-218L42,-174Q0,-186 -42,-174Z', '#ffcb3d', { shine: [2, 5] }) +
  solid(oval(0, -190, 8), '#ef4f4a', { line: 3, shade: null, shine: null }) +
  tube('M-98,-110Q-126,-104 -126,-136', 22, '#5fc0c9') +
  place(
    -128,
    -150,
    tube('M0,46V-52', 9, '#cfdbe8', { shine: 0.3 }) +
      solid('M-14,-50C-18,-80 18,-80 14,-50C10,-36 -10,-36 -14,-50Z', '#e6eef7', { line: 4 }),
    { turn: -8 },
  ) +
  tube('M98,-110Q122,-100 120,-70', 22, '#5fc0c9');

/** A boss's portrait is as large as it is. */
export const MONSTERS: Record<MonsterName, () => string> = {
  cucumber,
  sprayBottle,
  alarmClock,
  vacuumCleaner,
  rubberDuck,
  bathtub,
  hairDryer,
  washingMachine,
  pill,
  clipperCrab,
  balloon,
  orangePeel,
  petCarrier,
  scales,
  thundercloud,
  stickyTape,
  vetCollar,
  emptyBowl,
};
