// What the player's own card, the gifts and the invitations are drawn with, by the name of their atlas.

import type { Pictures } from '../kit/atlas.ts';
import { block, bold, both, each, flat, INK, oval, place, silhouette, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption, type Lettering, textWidth } from '../kit/text.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { headOf } from '../parts/figure.ts';
import { BODY, catFace, icons, PART, steel } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { cloud } from '../parts/town.ts';
import { BUTTON, board, knob, medallion, shadow, wooden } from '../parts/widgets.ts';

/**
 * The head keeps the coordinates of the whole cat, whose origin is at the feet, so a caller has to
 * move it down to bring it into the frame.
 */
const head = (cat: Cat) => bold(headOf(cat), 3);
/**
 * The disc is raised by 2 px in its square frame. Every setting with a plain disc goes through
 * here, so they stay equal in size and height.
 */
const disc = (icon: string, color: string) => centred(80, 80, place(0, -2, medallion(icon, '', color, { radius: 34 })));

/**
 * The coloured body is painted first, over the full length. The bare wood and the lead then cover
 * its pointed end, and the stroke at x -12 draws the line between wood and paint again.
 */
const pencil = place(
  0,
  0,
  solid('M-26,0L-12,-10H20V10H-12Z', '#ffd23f', BODY) +
    flat('M-26,0L-12,-10V10Z', '#ffe9c4') +
    flat('M-26,0L-20,-4.500V4.500Z', INK) +
    stroke('M-12,-10V10', 3) +
    solid(block(14, -10, 14, 20, 4), '#ff8ab8', PART),
  { turn: -45 },
);
/**
 * The stems and the beam are one line without a break, so the corners join by themselves. The
 * heads come after it and cover both of its ends.
 */
const note =
  tube('M-8,14V-18L18,-24V8', 6, '#ffffff', { line: 3.4, shine: 0 }) +
  solid(oval(-15, 15, 10, 8), '#ffffff', PART) +
  solid(oval(11, 9, 10, 8), '#ffffff', PART);
/**
 * The blade is painted first, so the guard at y 10 covers its lower end at 12. The second sword
 * lies over the first where they cross.
 */
const swords = both(side =>
  place(
    0,
    2,
    solid('M-4,12V-20L0,-28L4,-20V12Z', steel, PART) +
      solid(block(-11, 10, 22, 6, 3), '#ffc928', PART) +
      solid(block(-3.5, 16, 7, 11, 3), '#b5703c', PART),
    { turn: side * 42 },
  ),
);

/** Who answers the telephone. */
const operator: Cat = {
  fur: '#fff3df',
  coat: 'patch',
  coatColor: '#f7a845',
  eyes: 'big',
  mouth: 'smile',
  hat:
    stroke('M-86,-136C-96,-232 96,-232 86,-136', 17) +
    stroke('M-86,-136C-96,-232 96,-232 86,-136', 8, '#ff8ab8') +
    both(side => solid(block(side * 88 - 15, -152, 30, 46, 13), '#ff6f9d', { shade: [-2, -4], shine: [2, 4] })),
  visor:
    tube('M88,-112Q88,-74 40,-80', 8, '#ff8ab8', { line: 4, shine: 0 }) + solid(oval(32, -81, 11, 8), '#ff6f9d', PART),
};

/**
 * `gaiming` is a smaller knob in a frame of its own, so the pencil is scaled to 0.78 to fit it.
 * The other icons are drawn at the size of a disc.
 */
const setting = {
  gaiming: centred(60, 66, knob(25, BUTTON.blue[0], pencil, 0.78)),
  yinyue: disc(note, '#ff8ab8'),
  yinxiao: disc(icons.headsUp(), '#9bd8ff'),
  juedou: disc(swords, '#ffb36b'),
  kefu: centred(188, 172, place(0, 128, head(operator), { scale: 0.82 })),
} satisfies Pictures;

/** The first screen of a phone, with a place for one more picture. */
const app = (x: number, y: number, color: string, icon: string) =>
  place(
    x,
    y,
    solid(block(-31, -31, 62, 62, 16), color, { line: 3.6, shade: [0, -4], shine: [0, 3] }) +
      place(0, 0, icon, { scale: 0.72 }),
  );
// The cat reaches in from below, so this one fills its frame.
const desktop = picture(
  560,
  420,
  place(
    280,
    210,
    place(0, 10, glow(0, 0, 205, '#fff0a8', 0.9), { scaleX: 1.34 }) +
      each(
        [
          [-214, -96, 17],
          [-238, 62, 12],
          [206, -122, 14],
          [244, 20, 18],
          [-176, -158, 9],
        ],
        (x, y, r) => flat(star(x, y, r, r * 0.3, 4), '#ffffff'),
      ) +
      place(
        0,
        0,
        shadow(block(-132, -186, 270, 390, 40), 0.25) +
          solid(block(-135, -195, 270, 390, 40), '#5a6288', { line: 6, shade: [0, -7], shine: [4, 6] }) +
          solid(block(-116, -170, 232, 330, 20), '#7fd0f7', {
            line: 4,
            shade: null,
            shine: null,
            inside:
              cloud(-60, 66, 0.7, 0.8) +
              cloud(70, 20, 0.6, 0.7) +
              flat('M-130,112Q-40,70 130,118V190H-130Z', '#a9de6e'),
          }) +
          flat(block(-28, -184, 56, 7, 3.5), '#2f3557') +
          flat(oval(0, 178, 9), '#2f3557') +
          app(-70, -120, '#c9a2f5', icons.chat()) +
          app(0, -120, '#ffd078', icons.mail()) +
          app(70, -120, '#b7e88f', icons.calendar()) +
          app(-70, -44, '#ffffff', icons.dice()) +
          app(70, -44, '#ffb3a7', icons.shop()),
        { turn: -4 },
      ) +
      place(
        6,
        -34,
        flat(star(0, 0, 92, 66, 16), '#fff6b8', 0.85) +
          shadow(block(-54, -48, 112, 112, 28), 0.3) +
          solid(block(-56, -56, 112, 112, 28), '#ffb53a', { line: 5, shade: [0, -7], shine: [0, 6] }) +
          place(0, 4, catFace('#fff3df'), { scale: 1.72 }),
        { turn: 5 },
      ) +
      place(
        164,
        236,
        // Its arm is long enough for what it wants.
        drawCat(() => ({ fur: '#9aa6ba', eyes: 'happy', mouth: 'smile', turn: -0.5, armL: [-106, -208, -104, -60] }), {
          line: 1.1,
          outer: 3,
        }),
      ),
  ),
);

const GOLD: Lettering = { fill: '#ffb21f', top: '#fff3a0', drop: 4 };
/**
 * The frame follows the measured text, rounded up to whole pixels, with 12 px to spare on each
 * side. The text sits 2 px above the middle, as its letters have a drop below them. At size 52 the
 * frame is 73 high.
 */
const headline = (label: string, size: number) =>
  centred(Math.ceil(textWidth(label, size)) + 24, Math.ceil(size * 1.4), caption(0, -2, label, size, GOLD));

/**
 * An open chest around the origin: the lid rises to about -111 and the box ends at 66, so whoever
 * places it has to move it down to centre it.
 */
const chest = () => {
  const trim = '#ffe07a';
  // Later rows lie over earlier ones, so the big gift covers part of the coin and the gem behind
  // it. All the centres are at -32 or higher, where the front of the box begins, so each piece
  // shows at least its upper half above the rim.
  const heap = each(
    [
      [-44, -46, icons.coin(), 0.8],
      [44, -48, icons.gem(), 0.86],
      [-16, -62, icons.gift(), 1],
      [20, -40, icons.coin(), 0.9],
      [-66, -34, icons.coin(), 0.7],
      [68, -32, icons.coin(), 0.72],
    ],
    (x, y, icon, scale) => place(x, y, icon, { scale }),
  );
  // The order makes the chest look filled: the lid with its dark lining, then the heap, then the
  // front of the box, which cuts off the lower parts of the treasure. With the heap last, it would
  // float in front.
  return (
    solid('M-88,-44C-104,-134 104,-134 88,-44Z', '#c9563f', {
      line: 5.5,
      shade: [-5, -8],
      shine: [4, 8],
      inside: flat('M-74,-34C-84,-108 84,-108 74,-34Z', '#7a2f24'),
    }) +
    heap +
    solid(block(-92, -32, 184, 98, 16), '#e8694a', {
      line: 5.5,
      shade: [-5, -9],
      shine: [3, 6],
      inside: flat('M-66,-40H-46V70H-66ZM46,-40H66V70H46Z', trim),
    }) +
    stroke('M-92,-12H92', 4) +
    solid(block(-20, -28, 40, 44, 10), trim, { shade: [-2, -4], shine: [2, 4] }) +
    flat(oval(0, -10, 6), INK) +
    flat('M-3,-8H3L5,6H-5Z', INK)
  );
};
/**
 * The chest is lowered by 28. Its lid then peaks near -83 and its shadow ends at 66 + 16 + 28 =
 * 110, inside the 115 that half the frame allows.
 */
const activationcode = {
  jihuoma: headline('激活码', 52),
  libao: headline('礼包', 52),
  baoxiang: centred(
    250,
    230,
    place(0, 6, glow(0, -30, 112, '#fff6b0', 0.95)) + place(0, 28, shadow(oval(0, 66, 100, 16)) + chest()),
  ),
} satisfies Pictures;

/** A stage with its curtains open: for gifts, and those who show them. */
export const festivity = () => {
  // `floor` is the height at which the boards begin. The floor, its bright edge and the lines
  // between the boards are all reckoned from it, so the stage can be raised by this number alone.
  const [width, height, floor] = [690, 620, 470];
  // The rays start about 25.7 degrees apart and are 13 degrees wide, so light and gaps are nearly
  // equal.
  const rays = Array.from({ length: 14 }, (_, i) => {
    // Gives the angle in radians of a point `from` degrees past the start of ray i, as the sine
    // and cosine below need it.
    const turn = (from: number) => ((i * 360) / 14 + from) * (Math.PI / 180);
    // The farthest corner of the picture is about 477 from the centre of the rays, so a reach of
    // 800 keeps their outer ends out of sight. Rounding keeps the path short.
    const far = (angle: number) =>
      `${Math.round(345 + 800 * Math.cos(angle))},${Math.round(330 + 800 * Math.sin(angle))}`;
    // For the first ray this is M345,330L1145,330L1124,510Z.
    return flat(`M345,330L${far(turn(0))}L${far(turn(13))}Z`, '#ffffff', 0.28);
  }).join('');
  // Drawn once, for the left edge. For the right side it starts at x 690 and `scaleX` of -1
  // mirrors it, so the hem at 128 lands at 562. It begins at -20 so that no outline shows at the
  // outer edge.
  const curtain = (side: -1 | 1) =>
    place(
      side < 0 ? 0 : width,
      0,
      solid('M-20,-20H128C126,110 96,190 24,236C44,330 40,420 30,500H-20Z', '#e8564f', {
        line: 5,
        shade: [-8, -4],
        shine: null,
        inside: stroke(
          'M28,-10C28,100 18,170 6,224M72,-10C70,100 52,170 22,226M10,260C18,340 16,420 10,500',
          9,
          '#a8323a',
          0.45,
        ),
      }) + solid(block(-20, 220, 58, 26, 12), '#ffd23f', { line: 4, shade: [0, -4], shine: null }),
      { scaleX: -side, scaleY: 1 },
    );
  const flags = Array.from({ length: 9 }, (_, i) => {
    // The nine run from 129 to 561, evenly about the middle at 345. They are 42 wide and 54 apart,
    // which leaves gaps of 12.
    const x = 129 + i * 54;
    // Half a sine wave makes the row sag with its string: 62 at both ends and 88 in the middle.
    // The flags' tops then lie at 57 and 83, close to the string's 58 and 79. If the curve of the
    // string changes, this has to follow.
    const y = 62 + 26 * Math.sin((i / 8) * Math.PI);
    // The remainder is always 0 to 3, so the lookup cannot miss and the `!` is sound. The ninth
    // flag takes the first colour again, which makes both ends green.
    return solid(
      `M${x - 21},${y - 5}H${x + 21}L${x},${y + 38}Z`,
      ['#8fe04a', '#5cc0ff', '#ffffff', '#ff8ab8'][i % 4]!,
      {
        line: 3.6,
        shade: [0, -4],
        shine: null,
      },
    );
  }).join('');
  // The places are written out and not random, so each run draws the same picture. All lie above
  // the floor at 470.
  const confetti = each(
    [
      [180, 170, 20, '#5cc0ff'],
      [236, 236, -30, '#ff8ab8'],
      [470, 160, 40, '#8fe04a'],
      [520, 250, -12, '#5cc0ff'],
      [300, 150, 8, '#ffffff'],
      [410, 226, -40, '#ff6f61'],
      [200, 330, 30, '#8fe04a'],
      [500, 356, 16, '#ff8ab8'],
    ],
    (x, y, turn, color) => place(x, y, flat(block(-9, -5, 18, 10, 3), color), { turn }),
  );
  // Two lines across at 514 and 562, and three running to the front. The outer two spread by 50
  // towards the bottom, which gives the floor its depth.
  const boards = `M0,${floor + 44}H${width}M0,${floor + 92}H${width}M120,${floor}L70,${height}M345,${floor}V${height}M570,${floor}L620,${height}`;
  // The floor comes after the rays and the glow and covers their lower part. The curtains follow,
  // so that they hang in front of the stage, and the flags are last, over their string.
  const scene =
    rays +
    glow(345, 330, 270, '#fff8cc', 0.95) +
    confetti +
    flat(`M0,${floor}H${width}V${height}H0Z`, wooden.face) +
    flat(`M0,${floor}H${width}V${floor + 14}H0Z`, wooden.light) +
    stroke(boards, 3.4, wooden.dark, 0.5) +
    stroke(`M0,${floor}H${width}`, 4.5) +
    both(curtain) +
    stroke('M100,52Q345,106 590,52', 4) +
    flags;
  // The scene goes in as the inside of the rounded panel, because rays, curtains and floor all run
  // past its edge.
  return picture(
    width,
    height,
    shadow(block(4, 10, width - 8, height - 12, 30)) +
      solid(block(4, 4, width - 8, height - 14, 30), '#ffcf5a', { line: 6, shade: null, shine: null, inside: scene }),
  );
};

/** Who might come: a merry crowd behind a banner. */
const crowd = () => {
  // Listed from the outside in, since later heads lie over earlier ones. The orange cat in the
  // middle is therefore in front, and it is also the largest.
  const guests: readonly (readonly [cat: Cat, x: number, y: number, scale: number, turn: number])[] = [
    [{ fur: '#9aa6ba', eyes: 'happy', mouth: 'smile' }, -232, 34, 0.68, -7],
    [{ fur: '#fff3df', coat: 'patch', coatColor: '#5a4638', eyes: 'big', mouth: 'w' }, 232, 34, 0.68, 7],
    [
      { fur: '#6d5a7a', coat: 'tuxedo', coatColor: '#ffffff', eyes: 'wink', eyes2: 'open', mouth: 'smirk' },
      -126,
      20,
      0.78,
      4,
    ],
    [{ fur: '#f3c98b', coat: 'rings', coatColor: '#c98a4b', eyes: 'open', mouth: 'shout' }, 126, 20, 0.78, -4],
    [{ fur: '#f7a845', eyes: 'happy', mouth: 'grin' }, 0, 30, 0.96, 0],
  ];
  // The 88 makes up for the heads being drawn far above their origin. For the middle cat 30 + 88 =
  // 118, exactly half the frame, so its origin is on the bottom edge. The glow is stretched to
  // three times its width to reach behind the whole row.
  return centred(
    640,
    236,
    place(0, 20, glow(0, 0, 100, '#fff0a8', 0.9), { scaleX: 3, scaleY: 1 }) +
      guests.map(([cat, x, y, scale, turn]) => place(x, y + 88, head(cat), { scale, turn })).join('') +
      each(
        [
          [-296, -46, 12],
          [298, -60, 14],
          [-186, -88, 9],
          [190, -86, 10],
        ],
        (x, y, r) => flat(star(x, y, r, r * 0.3, 4), '#ffffff'),
      ),
  );
};
/**
 * The opacity is set on a group around the silhouette, so the face fades as one shape and
 * overlapping parts do not show darker. The question mark comes after the group and stays fully
 * opaque.
 */
const nobody = centred(
  100,
  100,
  flat(oval(0, 0, 48), '#f3ddb4') +
    place(0, 6, `<g opacity=".5">${silhouette(catFace(), 0, '#b98a5a')}</g>`, { scale: 1.3 }) +
    caption(0, 4, '?', 40, { fill: '#fff6e2', outline: 0 }),
);
const invitefriend = {
  haoyou: crowd(),
  kongwei: nobody,
  jindu: centred(66, 62, place(0, 3, catFace(), { scale: 1.06 })),
  kapian: picture(160, 160, board(160, 160, { radius: 20, edge: 8, face: '#fff8e8' })),
} satisfies Pictures;

/** A rug in a spotlight. */
const share = {
  ditan: centred(
    470,
    110,
    solid(oval(0, 2, 226, 44), '#c9433f', { line: 5, shade: [0, -8], shine: null }) +
      solid(oval(0, -4, 206, 36), '#ef6a5b', { line: 0, shade: null, shine: null }) +
      stroke(oval(0, -4, 184, 30), 4, '#ffd78a'),
  ),
} satisfies Pictures;

/**
 * The outer keys name the atlases and the inner ones their pictures. `festivity` is not in here:
 * it is exported as a function, and its stage is drawn only when somebody calls it.
 */
export const social: Readonly<Record<string, Pictures>> = {
  setting,
  activity: { zhuomian: desktop },
  activationcode,
  invitefriend,
  share,
};
