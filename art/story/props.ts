// The things that the film's actors handle, each drawn around the point that it turns about.
import { pawPrint } from '../interface/shapes.ts';
import {
  arch,
  block,
  bold,
  both,
  each,
  flat,
  INK,
  oval,
  PUPIL,
  place,
  polygon,
  puff,
  solid,
  star,
  stroke,
  tube,
  UNSHADED,
} from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { pieces } from '../parts/cat.ts';
import { EAR, HEADS } from '../parts/face.ts';
import { icons } from '../parts/icons.ts';
import { strewn } from '../parts/landscape.ts';
import { houses, pine, roundTree } from '../parts/town.ts';
import { knight } from './cast.ts';
import { cutout } from './reel.ts';

/**
 * Draws props as strings of SVG and wraps each in a cutout once, when the module loads; only bath
 * waits to be called. Shapes joined with + are painted in that order, so each sum runs from back
 * to front. The point 0,0 becomes the pivot when record centres the drawing in its picture, so
 * moving the coordinates changes what a prop turns and grows about. The last argument changes
 * sharpness and picture size but not the size on screen, because record divides it out of the
 * motion's scale. Names must stay distinct, since record keeps the first drawing it meets under a
 * name.
 */
const FOAM = { shine: null, shadeColor: '#3f7fd0' };
const [GOLD, RED, CARD, TAPE, STEEL] = ['#ffcb3d', '#e8564f', '#dba665', '#f5dfb2', '#cfdbe8'];

/** The cats' planet is a sleeping cat. */
export const planet = cutout(
  'planet',
  each(
    [
      [-22, houses.work()],
      [3, houses.shop()],
      [24, houses.bar()],
    ] as const,
    (turn, house) => place(0, 0, place(0, -238, house, { scale: 0.42 }), { turn }),
  ) +
    each([[-78], [-92], [80], [96], [108]], turn =>
      place(0, 0, turn % 3 ? roundTree(0, -252, 0.8) : pine(0, -252, 0.9), { turn }),
    ) +
    both(side =>
      place(
        0,
        0,
        place(
          0,
          0,
          solid('M-74,-230Q-40,-330 0,-356Q40,-330 74,-230Z', '#87c750', { line: 7 }) +
            flat('M-36,-250Q-20,-300 0,-320Q20,-300 36,-250Z', '#ffb3ab'),
          { turn: 46 },
        ),
        { scaleX: side },
      ),
    ) +
    solid(oval(0, 0, 262, 250), '#a9de6e', {
      line: 7,
      shade: [-18, -26],
      shine: [10, 16],
      inside:
        stroke(
          'M-56,-250Q-50,-190 -38,-160M0,-256V-150M56,-250Q50,-190 38,-160M-270,-30h60M-266,20h50M270,-30h-60M266,20h-50',
          24,
          '#7cbd4a',
        ) +
        flat(oval(0, 78, 92, 62), '#f8f0c8') +
        both(side => flat(oval(side * 152, 56, 38, 22), '#ff8f84', 0.7)),
    }) +
    stroke('M-146,-14Q-100,32 -54,-14M54,-14Q100,32 146,-14M0,56V70M-40,76Q-20,100 0,70Q20,100 40,76', 11) +
    solid('M-20,38Q0,30 20,38Q16,58 0,60Q-16,58 -20,38Z', '#f0736f', UNSHADED),
  0.85,
);

/**
 * The pale ring at radius 192 is 14 wide, so it covers 185 to 199 and lies just inside the crisp
 * rim at 200. The faint fill lets whatever is behind the bubble show through.
 */
export const bubble = cutout(
  'bubble',
  flat(oval(0, 0, 200), '#d9f3ff', 0.2) +
    stroke(oval(0, 0, 192), 14, '#bfeaff', 0.4) +
    stroke(oval(0, 0, 200), 5, '#f3fbff') +
    stroke('M-164,-62A176,176,0,0,1,-78,-157', 15, '#ffffff', 0.9) +
    flat(oval(-46, -169, 8), '#ffffff', 0.9) +
    stroke('M166,58A176,176,0,0,1,58,166', 10, '#ffb8e6', 0.8),
  0.9,
);
/**
 * Drawn separately because shrinking the big bubble from radius 200 to 30 would thin its rim from
 * 5 to 0.75; here the rim is 3.
 */
export const smallBubble = cutout(
  'small-bubble',
  flat(oval(0, 0, 30), '#d9f3ff', 0.3) +
    stroke(oval(0, 0, 30), 3, '#f3fbff') +
    stroke('M-20,-6A21,21,0,0,1,-7,-20', 5, '#ffffff'),
);
export const foam = cutout(
  'foam',
  solid(puff(0, 0, 50, 26, 8), '#f3fbff', FOAM) + solid(oval(12, -42, 15), '#f3fbff', FOAM),
  1,
);

export const dust = cutout(
  'dust',
  solid(puff(0, 0, 46, 36, 7), '#fff3dc', { ink: '#d3aa62', line: 3, shine: null }),
  1,
);

/**
 * A closed outline that runs left to right along the upper edge and returns along the lower one.
 * It serves as both the glow and the body, so the two keep the same shape.
 */
const CRACK =
  'M-330,30L-230,-26L-170,0L-90,-72L-20,-36L60,-84L130,-26L220,-48L330,-20L230,-4L150,48L70,14L-6,76L-84,22L-160,56L-226,14Z';
/**
 * The four thin branches start on corners of CRACK, such as -90,-72 and 150,48, so moving those
 * corners means moving the branches too. They are painted before the body, which covers their
 * roots.
 */
export const crack = cutout(
  'crack',
  stroke(CRACK, 30, '#ffb8e6', 0.45) +
    stroke('M-90,-72l-20,-50l-40,-16M60,-84l26,-44M150,48l30,50l44,8M-160,56l-14,46', 6, '#fff6fb') +
    solid(CRACK, '#3a1466', {
      ...UNSHADED,
      line: 8,
      ink: '#fff6fb',
      inside: each(strewn(16, -240, -50, 480, 100), (x, y, n) => flat(oval(x, y, 4 + (n % 4) * 3), '#ff9ec5', 0.8)),
    }),
  0.6,
);

/** A bath on a medal: the demon shows one for each bath of the day. */
export const bath = (time: string, index: number) =>
  cutout(
    `bath-${index}`,
    solid(oval(0, 0, 74), '#fff3dc', { line: 6 }) +
      tube('M40,0V-38Q40,-54 20,-54Q4,-54 4,-46', 7, '#aeb9cc', { line: 3 }) +
      solid('M-14,-36Q4,-60 22,-36Z', '#aeb9cc', { ...UNSHADED, line: 3.4 }) +
      stroke('M-8,-28l-6,14M4,-28v14M16,-28l5,14', 4.5, '#39a9ff') +
      both(side => solid(oval(side * 34, 32, 8), GOLD, { ...UNSHADED, line: 3 })) +
      solid('M-50,0Q-50,30 -30,30H30Q50,30 50,0Z', '#ff9ec5', { shine: null }) +
      solid(block(-56, -8, 112, 13, 6), '#ffffff', UNSHADED) +
      caption(0, 66, time, 54, { fill: '#ffe14d' }),
  );

/**
 * The knot's lowest points, at -52, lie within the oval that reaches up to -56, so the body
 * painted after it hides the join.
 */
export const bundle = cutout(
  'bundle',
  solid('M-8,-52L-30,-82L0,-70L26,-84L10,-52Z', '#57b9c4', UNSHADED) +
    solid(oval(0, 0, 64, 56), '#57b9c4', {
      inside: each(strewn(12, -60, -50, 120, 100), (x, y, _) => flat(oval(x, y, 6), '#ffffff', 0.8)),
    }),
);

export const dish = cutout('dish', solid('M-130,-20H130Q116,6 80,6H-80Q-116,6 -130,-20Z', '#ffffff'));
/**
 * The dome's control points are at -220, but a cubic curve rises only three quarters of the way,
 * to -165. The knob reaches down to -160, so the dome overlaps its foot.
 */
export const cloche = cutout(
  'cloche',
  solid(oval(0, -176, 16), GOLD) +
    solid('M-112,0C-120,-220 120,-220 112,0Z', STEEL, { shade: [-14, -6], shine: [10, 10] }) +
    solid(block(-122, -12, 244, 16, 8), '#aeb9cc', UNSHADED),
);
/**
 * Stands on y = 0. The label runs from -84 to -34 and the caption sits at its middle, -59, so the
 * two must move together.
 */
export const shampoo = cutout(
  'shampoo',
  tube('M0,-120V-160H-36', 16, '#ffffff') +
    solid(block(-22, -136, 44, 22, 6), GOLD) +
    solid(block(-56, -120, 112, 120, 26), '#ff9ec5') +
    solid(block(-50, -84, 100, 50, 10), '#fff3dc', { ...UNSHADED, line: 3 }) +
    caption(0, -59, '沐浴露', 30, { fill: '#b8327a', outline: 0 }),
  1.4,
);
/**
 * With a detail of 2.4, a motion scale of 1 is stored as 1 / 2.4 = 0.417, and the fish stays sharp
 * up to a scale of 2.4.
 */
export const fish = cutout('fish', icons.fish(), 2.4);
/**
 * The pivot is the middle of the cloud, so the two trailing puffs swing and scale around it.
 */
export const dream = cutout(
  'dream',
  solid(puff(0, 0, 130, 70, 10), '#ffffff', FOAM) +
    solid(oval(-30, 112, 16), '#ffffff', FOAM) +
    solid(oval(-14, 148, 9), '#ffffff', UNSHADED),
  0.8,
);
export const tear = cutout(
  'tear',
  solid('M0,-16C14,2 12,14 0,14C-12,14 -14,2 0,-16Z', '#8fdcff', { line: 3, shade: null }),
);

export const carton = cutout(
  'carton',
  solid(block(-112, -160, 224, 160, 6), CARD, {
    line: 5,
    shade: [-14, -8],
    inside: flat('M-17,-170H17V-126H-17ZM-17,-36H17V4H-17Z', TAPE),
  }) +
    stroke('M-88,-16V-44M-97,-34L-88,-45L-79,-34M-64,-16V-44M-73,-34L-64,-45L-55,-34', 4, '#a86d36') +
    solid(block(-56, -112, 112, 50, 25), '#3a2014', UNSHADED),
  1.4,
);
/**
 * Turns about its left end like a hinge. It reaches 110, just short of half the carton's width of
 * 224.
 */
export const flap = cutout('flap', solid(block(-4, -7, 114, 14, 4), '#e8bc80', UNSHADED), 1.4);
/**
 * The glints are shifted by -3 on both sides instead of being mirrored, at -24 and 18, so both
 * eyes catch light from the same direction. The pair is 74 by 34, which fits the carton's dark
 * slot of 112 by 50.
 */
export const peek = cutout(
  'peek',
  both(
    side =>
      flat(oval(side * 22, 0, 15, 17), '#ffffff') +
      flat(oval(side * 21, 1, 9, 12), PUPIL) +
      flat(oval(side * 21 - 3, -4, 4), '#ffffff'),
  ),
  1.4,
);
export const leaf = cutout(
  'leaf',
  solid('M-22,0Q0,-22 22,0Q0,22 -22,0Z', '#e8a04a', { ...UNSHADED, line: 3 }) + stroke('M-28,0H10', 3),
);
export const gust = cutout(
  'gust',
  stroke('M-170,10Q-60,-14 60,4C120,12 130,-50 90,-50C62,-50 62,-20 84,-20M-110,40Q0,24 130,42', 6, '#ffffff', 0.6),
  0.7,
);
export const cloth = cutout(
  'cloth',
  solid('M-26,-20Q0,-30 24,-22L30,22Q0,14 -22,26Z', RED) + solid(oval(4, 0, 15, 14), '#f9a642'),
  1.3,
);

/**
 * Throws while the module loads if the knight's cat has no piece of that name, because the result
 * of find is used unchecked.
 */
const knightPiece = (piece: string) => pieces(knight.cat).find(({ name }) => name === piece)!.drawing;
/**
 * The shift brings the point -74,-36 of the knight's piece onto the pivot.
 */
export const lid = cutout('lid', place(74, 36, bold(knightPiece('frontL'), 1)), 1.8);
/**
 * The inner shift brings the point 90,-54 of the held piece to the origin, so the turn of -24
 * leaves it in place. The outer shift then drops it to 42 below the pivot.
 */
export const sword = cutout('sword', place(0, 42, place(0, 0, place(-90, 54, knight.cat.holdR!), { turn: -24 })), 1.2);

export const lantern = cutout('lantern', icons.lantern(), 2);
/**
 * Recolours the lit drawing, so both lanterns keep one shape. The first pass turns six-digit
 * lower-case colours into one dull violet, sparing #4a2c17 and white; the second darkens INK. In
 * the other order, the new #22204a would itself match the first pattern and turn violet.
 */
export const unlitLantern = cutout(
  'unlit-lantern',
  icons
    .lantern()
    .replace(/#(?!4a2c17|ffffff)[0-9a-f]{6}/g, '#56538c')
    .replaceAll(INK, '#22204a'),
  2,
);
/**
 * Head, ears and the oval share one colour and merge into a silhouette. At a scale of 0.36 the
 * eyes land at 22 - 140 * 0.36, about -28, inside the opening.
 */
export const doorway = cutout(
  'doorway',
  solid(arch(0, 0, 72, 104), '#ffe98a', UNSHADED) +
    place(
      0,
      22,
      flat(HEADS.round, '#7a4a3a') +
        both(side => place(0, 0, flat(EAR, '#7a4a3a'), { scaleX: side })) +
        flat(oval(0, -84, 60, 20), '#7a4a3a') +
        both(side => flat(oval(side * 36, -140, 15, 19), '#ffffff')),
      { scale: 0.36 },
    ),
);
/** Hangs on its left hinge. */
export const door = cutout(
  'door',
  solid(arch(36, 0, 72, 104), '#6d5a78', { inside: stroke('M18,0V-110M36,0V-110M54,0V-110', 3, INK, 0.5) }) +
    place(40, -46, icons.lock(), { scale: 0.62 }),
);

export const card = cutout('card', solid(block(-72, -72, 144, 144, 24), '#fff3dc', { line: 6 }));
export const tick = cutout('tick', icons.tick(), 1.3);
export const question = cutout('question', caption(0, 0, '?', 110, { fill: '#ffe14d' }));
export const exclamation = cutout('exclamation', caption(0, 0, '!', 130, { fill: '#ff6a5a' }));
export const snore = cutout('snore', caption(0, 0, 'Z', 56, { ink: '#4a6fb0' }));
export const heart = cutout('heart', icons.heart(), 1.3);
/**
 * The stars and bursts of the scenery share this one picture at scales of 0.8 or less, so the
 * default detail is enough.
 */
export const sparkle = cutout('sparkle', flat(star(0, 0, 40, 11, 4), '#fffbe0'));
/**
 * The pivot is the lower left corner, so a turn lifts or lowers the whole rock from there.
 */
export const rock = cutout(
  'rock',
  solid('M0,0L4,-48L40,-88L92,-80L128,-48L140,0Z', '#b9b4c8') +
    stroke('M92,-80L80,-50L96,-34M30,-22h16', 3.5, INK, 0.5),
);
export const chick = cutout('chick', icons.chick(), 1.3);

/**
 * The red band covers -14 to 10 and so hides the gap between the crown, which ends at 0, and the
 * peak, which begins at 8.
 */
export const captainsHat = cutout(
  'captains-hat',
  bold(
    solid('M-62,0L-86,-50Q0,-104 86,-50L62,0Z', '#ffffff', { shadeColor: '#3f7fd0' }) +
      solid(block(-64, -14, 128, 24, 6), RED) +
      solid('M-66,8H66Q60,38 0,40Q-60,38 -66,8Z', '#34487c') +
      solid(oval(0, -38, 24), GOLD, { line: 3.6 }) +
      place(0, -39, pawPrint('#b5601c'), { scale: 0.85 }),
    1,
  ),
  1.7,
);
export const pole = cutout('pole', tube('M0,0V-300', 12, '#c98a4b') + solid(oval(0, -306, 12), GOLD), 1.3);
/**
 * The pivot is the middle of the straight edge, and the cloth flies to the left, with its notch
 * cut back from -150 to -120.
 */
export const pennant = cutout(
  'pennant',
  solid(polygon([0, -44], [-150, -40], [-120, 0], [-150, 40], [0, 44]), RED) +
    place(-58, 0, pawPrint('#fff3dc'), { scale: 1.5 }),
  1.3,
);
