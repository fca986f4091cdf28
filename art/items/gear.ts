// The sixty pieces of equipment, from household things at low quality to legendary ones. Each is drawn in a box of
// 64 x 64 around (0,0). Within a slot they are ordered by career (warrior, archer, mage) and then by quality.
import {
  block,
  each,
  flat,
  hoop,
  INK,
  oval,
  place,
  puff,
  type Solid,
  solid,
  star,
  stroke,
  tube,
  UNSHADED,
} from '../kit/draw.ts';
import { BODY, catFace, fish, gold, red, steel, wood } from '../parts/icons.ts';

/**
 * The style of small parts such as guards, stones and stars, while main shapes mostly take BODY.
 * Where a part is smaller still, the object is spread and its line made thinner, as in `{
 * ...PLAIN, line: 2.6 }`. It is shared by many drawings, so copy it like that and do not change it
 * in place.
 */
const PLAIN: Solid = { line: 3.2, ...UNSHADED };
/**
 * The ground of the first warrior's garment; the tape, the arrow and the neck on top are separate
 * colours, picked to stand out against it.
 */
const CARDBOARD = '#dba665';
/**
 * The order is that of the stripes, from the outside in or from left to right. The number of
 * colours matters as well. The bow narrows its stroke by 2.2 for each colour, from 13 to 2 at the
 * sixth; a seventh would come to -0.2, which is no valid stroke width in SVG. The cloak's stripes
 * and the hat's feathers are also spaced for six, and the ring takes just the first five.
 */
const RAINBOW = ['#ff6f8f', '#ffb53a', '#fff07a', '#8fe07a', '#6fc8ff', '#b98cff'];
/**
 * Long things are drawn upright, which keeps their coordinates simple, and then turned about 0,0
 * so that the top leans right. The turn also makes them fit: a tip at 0,-33 would stick out of the
 * box, which ends at 32, but after 42 degrees it lies near 22,-25. Wider heads pass a smaller
 * angle, such as 18 for the pinwheel. Light spots and shading inside the drawing are turned along
 * with it.
 */
const tilted = (drawing: string, turn = 42) => place(0, 0, drawing, { turn });
/**
 * A handle from 12 to 27 below the middle, for use inside `tilted`. A blade has to reach down to
 * about 12, or a guard has to bridge the gap, as on the sword, whose blade ends at 10 and whose
 * guard goes on to 17. What is added after the handle lies on top of it, like the sword's pommel
 * at 28.
 */
const grip = (color = wood) => tube('M0,12V27', 8, color, { line: 3.4, shine: 0 });
/**
 * It lies along the x axis and points right, from the feathers at -24 to the tip at 27. The shaft
 * runs to 14 and the head starts at 12, so the head, drawn later, covers the shaft's end. To shoot
 * upwards it has to be turned by -90, as the third archer's weapon does after shrinking it to 0.8,
 * which brings the tip to 21.6.
 */
const arrow = (color: string) =>
  tube('M-24,0H14', 4.5, color, { line: 2.8, shine: 0 }) +
  solid('M12,-7L27,0L12,7Z', steel, PLAIN) +
  stroke('M-24,-6l6,6l-6,6', 3);
/** A bow that bends to the right, with its string and arrow. */
const bow = (limb: string, shot: string) => stroke('M-4,-29L-12,0L-4,29', 2.4, '#fff6e2') + limb + shot;
/**
 * The middle line of a bow's limb. It starts and ends at -4,-29 and -4,29, exactly where the
 * string in `bow` is tied, so those points have to change in both places. The grip bulges to x 17
 * at the height of the arrow. Because it is a bare path and not a finished drawing, it can be
 * stroked at several widths, and the rainbow bow builds its bands from that.
 */
const curve = 'M-4,-29C14,-26 22,-10 17,0C22,10 14,26 -4,29';
/**
 * Draws one piece for each colour and joins them, with later colours on top. `draw` also gets the
 * index, from which it works out a width, place or angle. On the rainbow bow, index 0 first lays
 * an outline of 17 and then a stroke of 13. The next ones are 10.8, 8.6, 6.4, 4.2 and 2 wide on
 * the same line, so 1.1 px of each colour stays visible on either side. In another order the wide
 * strokes would hide the narrow ones.
 */
const inStripes = (colors: readonly string[], draw: (color: string, i: number) => string) => colors.map(draw).join('');

/**
 * The first index is the career and the second the quality, so `weapons[1][3]` is the rainbow bow.
 * Entries are functions, so a piece is drawn when it is asked for and not while the module loads.
 * The position is the sole link between a piece and its quality: inserting one in the middle
 * shifts those after it. Thin parts get their outline from two strokes on one path, the wide one
 * first: the fish bone has 8.5 under 4, which leaves a rim of 2.25 px. Swapping the two would hide
 * the light one.
 */
const weapons = [
  [
    () =>
      tilted(
        solid('M-3.5,13L-3,-24L0,-31L3,-24L3.5,13Z', '#f3dcae', BODY) +
          solid(block(-10, 8, 20, 7, 3), '#8fe04a', PLAIN) +
          grip('#c98446'),
      ),
    () =>
      tilted(
        stroke('M0,18V-18M-11,-12H11M-12,-3H12M-9,6H9', 8.5) +
          stroke('M0,18V-18M-11,-12H11M-12,-3H12M-9,6H9', 4, '#fff9ec') +
          solid('M-9,-17L0,-32L9,-17Q0,-12 -9,-17Z', '#fff9ec', BODY) +
          flat(oval(-2, -21, 2), INK) +
          solid('M-10,26L0,15L10,26Z', '#fff9ec', { ...BODY, shine: null }),
      ),
    () =>
      tilted(
        tube('M0,27V-8', 7, steel, { line: 3.4 }) +
          solid('M-16,-14C-18,-36 18,-36 16,-14C14,2 -14,2 -16,-14Z', steel, BODY) +
          flat(oval(0, -17, 10, 9), '#9fb2cc') +
          flat(oval(-2, -15, 6, 5), '#ff8a2e'),
      ),
    () =>
      tilted(
        solid('M-6,10C-26,-2 -24,-26 -10,-33L-5,-22L-1,-30C4,-16 2,0 4,10Z', '#e0483f', BODY) +
          solid('M4,10C18,2 22,-14 12,-26L7,-18L1,-20C0,-8 0,2 -2,10Z', '#ff7a66', BODY) +
          grip('#8a2f2a') +
          flat(oval(-12, -12, 2.4), '#ffc2b4') +
          flat(oval(-10, -2, 2), '#ffc2b4'),
      ),
    () =>
      tilted(
        solid('M-8,10L-9,-20L0,-33L9,-20L8,10Z', '#9fe9ff', BODY) +
          stroke('M0,6V-22', 2.4, '#ffffff') +
          solid('M-24,4L-12,8H12L24,4L20,17H-20Z', gold, BODY) +
          flat('M-9,8L-7,1L-2,6H2L7,1L9,8Q0,14 -9,8Z', red) +
          grip(red) +
          solid(oval(0, 28, 5), gold, PLAIN),
      ),
  ],
  [
    () =>
      bow(
        tube(curve, 7, '#e9c48a', { line: 3.4 }),
        stroke('M-4,-29L-18,0L-4,29', 6) + stroke('M-4,-29L-18,0L-4,29', 2.8, '#ff6f8f') + arrow('#8fe04a'),
      ),
    () =>
      tube('M0,28V6', 10, wood, { line: 3.6 }) +
      tube('M0,8C-2,-4 -18,-6 -18,-24', 9, wood, { line: 3.6 }) +
      tube('M0,8C2,-4 18,-6 18,-24', 9, wood, { line: 3.6 }) +
      stroke('M-18,-22Q0,0 18,-22', 6.5) +
      stroke('M-18,-22Q0,0 18,-22', 3, red) +
      solid(oval(0, -11, 7), '#8a97ac', PLAIN),
    () =>
      place(
        0,
        0,
        hoop('M0,-14C0,-26 14,-26 12,-16C10,-10 0,-12 0,-4L-27,14Q-30,20 -22,20H22Q30,20 27,14L0,-4', 4, '#5cb8ff', 3) +
          place(0, 8, place(0, 0, arrow('#ffcb3d'), { scale: 0.8 }), { turn: -90 }),
        { turn: 0 },
      ),
    () =>
      bow(
        inStripes(
          RAINBOW,
          (color, i) =>
            (i ? '' : stroke(curve, 17)) +
            `<path d="${curve}" fill="none" stroke="${color}" stroke-width="${13 - i * 2.2}" stroke-linecap="round"/>`,
        ),
        arrow('#ffffff'),
      ),
    () =>
      bow(
        tube(curve, 10, '#4a5fd0', { line: 3.6, shine: 0.4 }) +
          each(
            [
              [8, -20],
              [17, 0],
              [8, 20],
            ],
            (x, y) => solid(star(x, y, 8, 3.8), '#ffe98a', { ...PLAIN, line: 2.6 }),
          ),
        arrow('#9fe9ff') + solid(star(22, 0, 10, 4.6), '#ffe14d', PLAIN),
      ),
  ],
  [
    () =>
      tilted(
        solid('M-8,22V-12L0,-28L8,-12V22Z', '#ffcb3d', {
          ...BODY,
          inside: flat('M-10,-30H10V-12L4,-16L0,-12L-4,-16L-10,-12Z', '#f6dfb8'),
        }) +
          flat('M-3,-22L0,-28L3,-22Z', INK) +
          solid(block(-8, 18, 16, 10, 3), '#ff8ab0', BODY),
      ),
    () =>
      tilted(
        tube('M0,28V-8', 5, wood, { line: 3.2 }) +
          stroke('M0,-8C2,-18 10,-20 14,-16', 2.6) +
          place(
            16,
            -10,
            solid('M0,0C-12,-10 -10,-24 0,-28C10,-24 12,-10 0,0Z', '#ff7fa8', BODY) +
              solid('M0,2C10,-6 24,-2 26,8C18,14 6,12 0,2Z', '#7fd0ff', BODY) +
              solid('M0,2C-8,12 -2,24 8,26C14,18 10,8 0,2Z', '#ffe14d', BODY),
            { scale: 0.72 },
          ),
        18,
      ),
    () =>
      tilted(
        tube('M0,28V2', 7, '#8fe04a', { line: 3.4 }) +
          hoop(oval(0, -13, 13), 5, '#8fe04a') +
          flat(oval(0, -13, 10), '#c9f0ff', 0.9) +
          flat(oval(-4, -17, 3), '#ffffff'),
        24,
      ) +
      each(
        [
          [20, -18, 6],
          [26, -2, 4],
          [2, -28, 4],
        ],
        (x, y, r) => solid(oval(x, y, r), '#d7f6ff', { line: 2.6, shade: null, shine: [1, 2] }),
      ),
    () =>
      tilted(
        tube('M0,28V2', 6, '#fff6e2', { line: 3.4 }) +
          solid(oval(0, -12, 18), '#ff8ab0', {
            ...BODY,
            inside: stroke('M0,-12c5,-6 12,0 8,7c-5,8 -19,5 -19,-6c0,-12 15,-18 25,-10', 5, '#ffffff'),
          }) +
          solid('M-12,8L0,3L12,8L10,16L0,10L-10,16Z', '#ffe14d', PLAIN),
        24,
      ),
    () =>
      tilted(
        tube('M0,28V0', 7, '#7a5bd0', { line: 3.4 }) +
          solid(
            'M6,-32C-16,-32 -24,-14 -18,-2C-10,12 10,12 18,0C6,2 -4,-4 -5,-14C-5,-24 0,-29 6,-32Z',
            '#ffe27a',
            BODY,
          ) +
          solid(star(9, -16, 9, 4.2), '#ffffff', PLAIN) +
          solid(oval(0, 6, 6), '#9fe9ff', PLAIN),
        20,
      ),
  ],
];

/**
 * Sleeveless and mirrored about x 0, with shoulders at 23, armholes at 24 and a waist of 17. The
 * neckline dips to -21 in the middle and the hem hangs to 26.5, because a quadratic curve goes
 * just halfway to its control point. The outline is shared by garments of two careers, so a change
 * shows in both. Patterns passed as `inside` may run past it, as the lines from -30 to 30 do, and
 * are cut at the edge.
 */
const VEST = 'M-23,-22L-9,-26Q0,-16 9,-26L23,-22L24,-4L17,0V24Q0,29 -17,24V0L-24,-4Z';
/**
 * Narrow at the neck, 12 to each side, and 28 at the hem, which swings in two curves that meet at
 * 0,25. A pattern has to cover the full 28 even where the cloak is narrow, or the fill shows at
 * the lower corners. For this reason the drawings inside start at -30 or further out. The neckline
 * is at about -23 in the middle, where the clasp goes.
 */
const CLOAK = 'M-12,-26Q0,-20 12,-26C20,-14 26,8 28,24Q14,30 0,25Q-14,30 -28,24C-26,8 -20,-14 -12,-26Z';
/**
 * The sleeves belong to the same outline: they reach 27 at the shoulder, end at 24,-1 and return
 * to the body at 15,-4. A pattern laid inside therefore runs on over sleeves and body without a
 * seam. The body widens to 21 at the hem. The zigzags go from -30 to 30 and the bands of light
 * from -40 to 40, so both cover the sleeves too.
 */
const ROBE = 'M-11,-27Q0,-18 11,-27L27,-16L24,-1L15,-4L21,26Q0,31 -21,26L-15,-4L-24,-1L-27,-16Z';
/**
 * It sits at 0,-21 with a radius of 5.5 and so lies across the neckline of CLOAK (about -23) and
 * of ROBE (about -22.5). Add it after the garment, which would otherwise cover it. If either
 * neckline moves, this height has to follow.
 */
const clasp = (color: string) => solid(oval(0, -21, 5.5), color, PLAIN);
/**
 * Career first, then quality, as in `weapons`: `clothes[1][3]` is the rainbow cloak. Its stripes
 * are 12 px wide but set 11.5 apart, from -34 to 35.5. The overlap of half a pixel keeps fine gaps
 * from opening between them, and the excess at both sides is cut off by the cloak. Parts behind a
 * garment are added first, like the red cape of the last warrior, and buttons, badges and clasps
 * last. The colour given to `solid` stays visible wherever the pattern inside leaves room.
 */
const clothes = [
  [
    () =>
      solid('M-21,-24H21V26H-21Z', CARDBOARD, { ...BODY, inside: flat('M-5,-30H5V30H-5Z', '#f5dfb2') }) +
      flat('M-21,-20C-12,-20 -12,-4 -21,-4ZM21,-20C12,-20 12,-4 21,-4Z', INK, 0.4) +
      stroke('M-15,18V8M-18,11l3,-4l3,4', 2.4, '#a86d36') +
      solid('M-9,-25Q0,-14 9,-25Z', '#a86d36', PLAIN),
    () =>
      stroke('M-14,-25L-9,-10M14,-25L9,-10', 6, wood) +
      solid(oval(0, 4, 24), steel, BODY) +
      stroke(oval(0, 4, 17), 2.4, INK, 0.35) +
      solid(oval(0, 4, 7), wood, PLAIN) +
      flat(oval(-2, 2, 2.4), '#ffffff', 0.6),
    () =>
      solid(VEST, steel, { ...BODY, inside: stroke('M-30,-8H30M-30,2H30M-30,12H30', 2.6, '#9fb2cc') }) +
      solid(block(-13, -8, 26, 22, 4), red, PLAIN) +
      place(0, 3, fish('#ffffff', 0.42)),
    () =>
      solid(VEST, '#e0483f', {
        ...BODY,
        inside: stroke('M-30,2Q0,-8 30,2M-30,12Q0,2 30,12M-30,22Q0,12 30,22', 3, '#a5302a'),
      }) +
      solid(oval(-22, -20, 8, 6), '#ff7a66', BODY) +
      solid(oval(22, -20, 8, 6), '#ff7a66', BODY) +
      stroke('M-5,-18Q-8,-30 -16,-31M5,-18Q8,-30 16,-31', 3.2),
    () =>
      solid('M-20,-14C-32,8 -32,22 -26,28H26C32,22 32,8 20,-14Z', red, BODY) +
      solid(VEST, gold, BODY) +
      solid('M-10,-4L-11,-14L-4,-9H4L11,-14L10,-4C12,10 -12,10 -10,-4Z', '#fff3c4', PLAIN) +
      flat(oval(-4, -2, 1.6, 2.2), INK) +
      flat(oval(4, -2, 1.6, 2.2), INK) +
      stroke('M-16,16Q0,22 16,16', 2.8),
  ],
  [
    () =>
      solid(CLOAK, '#ffffff', {
        ...BODY,
        inside:
          stroke('M-40,12H40M-40,20H40', 5, '#7fc8ff') +
          each(
            [
              [-12, -8],
              [6, -12],
              [0, 2],
              [14, 4],
              [-16, 4],
            ],
            (x, y) => flat(oval(x, y, 1.4), '#c9d6e6'),
          ),
      }) + clasp('#ff8ab0'),
    () =>
      solid(VEST, '#4f86c8', { ...BODY, inside: flat('M-6,-30H6V30H-6Z', '#fff3dc') }) +
      stroke('M-6,-20V26M6,-20V26', 3) +
      stroke('M-18,-16V20M18,-16V20', 2, '#ffcb3d') +
      solid(block(-18, 2, 10, 9, 2), '#6fa4e0', PLAIN) +
      solid(star(13, -6, 6, 2.8), gold, { ...PLAIN, line: 2.4 }),
    () =>
      solid(CLOAK, '#6fb544', {
        ...BODY,
        inside: each(
          [
            [-14, -8, 30],
            [10, -6, -40],
            [-4, 6, 10],
            [16, 12, 60],
            [-18, 16, -20],
            [2, 20, 80],
          ],
          (x, y, turn) =>
            place(x, y, flat('M-9,0Q0,-8 9,0Q0,8 -9,0Z', '#a6de6e') + stroke('M-7,0H7', 1.6, '#4f8f3c'), { turn }),
        ),
      }) + clasp('#c98446'),
    () =>
      solid(CLOAK, '#ffffff', {
        ...BODY,
        inside: inStripes(RAINBOW, (color, i) =>
          flat(`M${-34 + i * 11.5},-30H${-22 + i * 11.5}V34H${-34 + i * 11.5}Z`, color),
        ),
      }) + clasp('#ffffff'),
    () =>
      solid(CLOAK, '#3f4fb8', { ...BODY, inside: stroke('M-30,14L10,-16M-12,28L24,2', 4, '#9fe9ff', 0.8) }) +
      solid(star(10, -8, 9, 4.2), '#ffe14d', PLAIN) +
      solid(star(-8, 14, 7, 3.2), '#ffe98a', { ...PLAIN, line: 2.6 }) +
      clasp('#ffe14d'),
  ],
  [
    () =>
      stroke('M-28,-24H28', 8) +
      stroke('M-28,-24H28', 3.4, wood) +
      solid('M-24,-22H24V22Q18,28 12,22Q6,28 0,22Q-6,28 -12,22Q-18,28 -24,22Z', '#e0a0b0', {
        ...BODY,
        inside:
          stroke('M-12,-22V30M0,-22V30M12,-22V30', 3, '#b8708a') +
          each(
            [
              [-18, -8],
              [-6, 4],
              [6, -8],
              [18, 4],
            ],
            (x, y) => flat(oval(x, y, 2.6), '#ffe2ea'),
          ),
      }),
    () =>
      solid(ROBE, '#c98ae0', {
        ...BODY,
        inside: stroke(
          'M-30,-10l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5M-30,8l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5',
          3,
          '#ffffff',
        ),
      }) + stroke('M21,24q8,2 6,-5', 3, '#c98ae0'),
    () =>
      solid(ROBE, '#3d4a9a', {
        ...BODY,
        inside: each(
          [
            [-12, -4, 5],
            [10, 4, 6],
            [-6, 14, 5],
            [12, 20, 4],
            [18, -12, 4],
          ],
          (x, y, r) => flat(star(x, y, r, r * 0.46), '#ffe27a'),
        ),
      }) +
      stroke('M0,-18V27', 2.8, '#8fa0e8') +
      each(
        [
          [0, -8],
          [0, 4],
          [0, 16],
        ],
        (x, y) => flat(oval(x + 4, y, 1.8), '#ffffff'),
      ),
    () =>
      solid(ROBE, '#2f4a8a', {
        ...BODY,
        inside:
          flat('M-40,-2Q-10,-18 10,-2T40,-4V8Q20,16 2,4T-40,12Z', '#5fe0b0', 0.9) +
          flat('M-40,14Q-10,0 10,14T40,12V22Q20,28 2,18T-40,26Z', '#b98cff', 0.9),
      }) + clasp('#9fffe0'),
    () =>
      solid(ROBE, '#6a4fc0', { ...BODY, inside: flat('M-40,12Q0,0 40,12V40H-40Z', '#8f78e0') }) +
      solid('M5,-9C-8,-9 -13,1 -9,9C-4,17 7,17 12,9C4,10 -1,6 -1,0C-1,-5 1,-8 5,-9Z', '#ffe27a', PLAIN) +
      clasp('#ffe27a'),
  ],
];

/**
 * Both ears are one path with two closed shapes, so a single `solid` gives them the same fill and
 * line. The tips reach -30, well above the top of DOME at -17.5, so they stay visible. The helmet
 * adds them before the dome, which therefore lies on top where the two meet.
 */
const EARS = 'M-22,-12L-24,-30L-8,-21ZM22,-12L24,-30L8,-21Z';
/**
 * The control points are at -28, but a cubic curve does not reach them: the top is at (14 - 84 -
 * 84 + 14) / 8 = -17.5. Crests and gems have to be placed by that height. The lower edge arches
 * from 14 at the sides to 10 in the middle, and `brim` is shaped to cover it.
 */
const DOME = 'M-25,14C-29,-28 29,-28 25,14Q0,6 -25,14Z';
/**
 * A curved strip 8 px high that reaches 29 to 30 on each side, where DOME ends at 25. Its upper
 * edge rises to 9 in the middle and the dome's foot to 10, so it hides that foot when it is added
 * afterwards. Drawn before the dome, it would lose its upper edge.
 */
const brim = (color: string) => solid('M-30,14Q0,4 30,14L29,22Q0,12 -29,22Z', color, PLAIN);
/**
 * Career first, then quality. Horns and ears come before the dome, and brim, goggles and gems
 * after it. The feathers of `helmets[1][3]` share one foot at 14,4 and fan out by 17 degrees each:
 * -34, -17, 0, 17, 34 and 51. They follow the brim, so their feet lie on top of it, and each
 * overlaps the one before. Hats with their own outline carry their own band or brim, since `brim`
 * is curved to suit DOME.
 */
const helmets = [
  [
    () =>
      solid('M-21,-20Q0,-28 21,-20V20Q0,26 -21,20Z', '#f4e7c4', {
        ...BODY,
        inside: flat('M-30,-10H30V12H-30Z', '#5cb8ff'),
      }) +
      stroke('M-21,-20Q0,-12 21,-20', 3) +
      place(0, 1, catFace('#ffffff'), { scale: 0.42 }) +
      flat('M-12,26V16H12V26Z', INK, 0.35),
    () =>
      solid(block(-31, -8, 12, 8, 4), '#4a5064', PLAIN) +
      solid(block(19, -8, 12, 8, 4), '#4a5064', PLAIN) +
      solid('M-23,-18Q0,-26 23,-18V12Q0,24 -23,12Z', '#e0574e', BODY) +
      brim('#c4443c') +
      flat(oval(-10, -8, 4, 8), '#ffffff', 0.35),
    () =>
      solid(DOME, '#ffcb3d', { ...BODY, inside: flat('M-5,-30H5V20H-5Z', '#ffe98a') }) +
      brim('#f0a428') +
      solid(block(-8, -4, 16, 12, 3), '#ffffff', PLAIN) +
      stroke('M0,-1V5M-3,2H3', 2.4, '#3f9a1c'),
    () =>
      solid(
        'M-18,-12C-32,-14 -34,-28 -28,-32C-24,-24 -16,-24 -8,-22ZM18,-12C32,-14 34,-28 28,-32C24,-24 16,-24 8,-22Z',
        '#f6e2b4',
        BODY,
      ) +
      solid(DOME, '#5fb544', {
        ...BODY,
        inside: stroke('M-20,-8q5,6 10,0t10,0t10,0t10,0M-22,4q5,6 10,0t10,0t10,0t10,0', 3, '#3f8a30'),
      }) +
      brim('#3f8a30') +
      solid('M-5,-26L0,-36L5,-26Z', '#ffb53a', PLAIN),
    () =>
      solid(EARS, gold, BODY) +
      solid(DOME, gold, { ...BODY, inside: flat('M-30,2Q0,-8 30,2V8Q0,-2 -30,8Z', red) }) +
      brim('#f0a428') +
      solid(oval(0, -12, 6, 7), '#57d0ff', PLAIN) +
      solid('M-3,-26C-6,-38 10,-38 18,-34C10,-32 8,-28 8,-24Z', red, PLAIN),
  ],
  [
    () =>
      solid('M-28,16L0,-26L28,16Q0,6 -28,16Z', '#f4f1e6', {
        ...BODY,
        inside: stroke('M-20,4H20M-14,-4H14M-8,-12H8M-24,11H24', 2, '#9a948a'),
      }) +
      solid('M-31,14Q0,2 31,14L28,24Q0,12 -28,24Z', '#e4dfd0', PLAIN) +
      stroke('M-18,16L-4,13M6,13L18,16', 2, '#9a948a'),
    () =>
      solid('M-18,-2C-18,-30 18,-30 18,-2Z', '#f0c864', {
        ...BODY,
        inside: stroke('M-20,-14H20M-20,-6H20M-8,-30V0M4,-30V0M14,-30V0', 2.2, '#b98a34', 0.7),
      }) +
      solid('M-32,6C-28,-8 28,-8 32,6C20,18 -20,18 -32,6Z', '#f4d47c', {
        ...BODY,
        inside: stroke('M-34,6Q0,-6 34,6M-34,12Q0,2 34,12', 2.2, '#b98a34', 0.7),
      }) +
      stroke('M-18,-3Q0,3 18,-3', 5.5, red),
    () =>
      solid(DOME, '#a5623a', BODY) +
      solid('M-25,8L-29,26Q-20,32 -14,24L-15,8ZM25,8L29,26Q20,32 14,24L15,8Z', '#8a4f2e', BODY) +
      solid(block(-24, -10, 48, 15, 7), '#5a3a28', PLAIN) +
      solid(oval(-11, -3, 9.5, 8), '#a6e3ff', PLAIN) +
      solid(oval(11, -3, 9.5, 8), '#a6e3ff', PLAIN) +
      flat(oval(-14, -6, 3, 2), '#ffffff') +
      flat(oval(8, -6, 3, 2), '#ffffff'),
    () =>
      solid('M-26,12C-24,-18 24,-18 26,12Z', '#5fa85a', BODY) +
      brim('#3f8a4a') +
      inStripes(RAINBOW, (color, i) =>
        place(14, 4, solid('M0,0C-6,-16 0,-30 6,-34C12,-26 10,-10 0,0Z', color, { ...PLAIN, line: 2.4 }), {
          turn: -34 + i * 17,
        }),
      ),
    () =>
      solid('M-25,18L-28,-8L-14,4L0,-18L14,4L28,-8L25,18Q0,10 -25,18Z', '#5c8fe8', BODY) +
      solid(star(0, -20, 14, 6.6), '#ffe14d', PLAIN) +
      stroke('M-10,-12L-26,-28M-14,-6L-30,-16', 3, '#9fe9ff') +
      each(
        [
          [-14, 10],
          [0, 7],
          [14, 10],
        ],
        (x, y) => flat(oval(x, y, 2.8), '#ffffff'),
      ),
  ],
  [
    () =>
      solid(
        'M-20,16C-24,-16 -10,-30 8,-28C30,-26 34,-6 26,2C20,8 14,0 16,-6C16,-10 12,-10 12,-6L20,16Q0,8 -20,16Z',
        '#f4efe2',
        { ...BODY, inside: stroke('M-30,-2Q0,-12 22,-4M-28,-14Q0,-24 34,-14', 5, '#5cb8ff') },
      ) + solid('M-24,14Q0,4 24,14V24Q0,14 -24,24Z', '#5cb8ff', PLAIN),
    () =>
      solid('M-22,14L2,-28L22,14Q0,6 -22,14Z', '#b57df0', {
        ...BODY,
        inside: stroke(
          'M-26,6l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5l5,5l5,-5M-16,-8l4,4l4,-4l4,4l4,-4l4,4l4,-4l4,4',
          3,
          '#ffffff',
        ),
      }) +
      solid('M-26,13Q0,3 26,13V23Q0,13 -26,23Z', '#ff8ab0', PLAIN) +
      solid(puff(2, -27, 7, 6, 7, 0.3), '#ffffff', { ...PLAIN, line: 2.8 }),
    () =>
      solid('M-17,8V-26Q0,-32 17,-26V8Q0,14 -17,8Z', '#3d4a9a', {
        ...BODY,
        inside: each(
          [
            [-8, -18, 4],
            [8, -12, 5],
            [-4, -8, 3.4],
          ],
          (x, y, r) => flat(star(x, y, r + 1, r * 0.5), '#ffe27a'),
        ),
      }) +
      solid('M-17,0Q0,6 17,0V9Q0,15 -17,9Z', '#ff6f8f', PLAIN) +
      solid('M-31,10C-20,4 -18,12 0,13C18,12 20,4 31,10C26,24 -26,24 -31,10Z', '#3d4a9a', BODY),
    () =>
      solid('M-19,12C-14,-8 -8,-18 4,-32C14,-30 18,-24 16,-18L12,-20C16,-8 18,2 19,12Q0,4 -19,12Z', '#2f4a8a', {
        ...BODY,
        inside:
          flat('M-30,2Q-6,-10 8,0T34,-4V6Q16,12 2,4T-30,12Z', '#5fe0b0') +
          flat('M-20,-14Q0,-22 20,-14V-8Q4,-14 -20,-6Z', '#b98cff'),
      }) +
      solid('M-32,14C-20,6 20,6 32,14C22,26 -22,26 -32,14Z', '#2f4a8a', BODY) +
      solid(oval(0, 12, 5), '#9fffe0', { ...PLAIN, line: 2.8 }),
    () =>
      solid('M-24,18L-26,0L-12,6L0,-4L12,6L26,0L24,18Q0,10 -24,18Z', '#d9cff0', BODY) +
      solid('M4,-32C-12,-32 -18,-18 -14,-9C-8,1 7,1 13,-7C4,-6 -3,-11 -3,-18C-3,-25 0,-30 4,-32Z', '#ffe27a', BODY) +
      each(
        [
          [-14, 12],
          [0, 9],
          [14, 12],
        ],
        (x, y) => flat(oval(x, y, 2.8), '#8f78e0'),
      ),
  ],
];

/**
 * The middle of the hoop is at y 10, not 0, to leave room above for a stone. Its line tops out at
 * -5 and, with half of the 6.5 width, its edge at about -8. A stone around y -15 therefore
 * overlaps the metal if it reaches down that far.
 */
const band = (color: string) => hoop(oval(0, 10, 16, 15), 6.5, color);
/**
 * The stone is the first argument but is drawn last, so that it covers the top of the band and
 * looks mounted on it. Its coordinates are those of the whole picture, not of the band: most
 * stones are centred near 0,-15, and nothing is moved for them here.
 */
const set = (stone: string, color: string) => band(color) + stone;
/**
 * Career first, then quality. Most pieces go through `set`; the nut, the grass ring and the
 * rainbow ring build their own hoop. The rainbow of `rings[1][3]` has five bands, with radii from
 * 21.5 to 14.3 across. They are 2.5 wide and 1.8 apart, so they overlap by 0.7 and leave no gaps.
 * The stroke of 17 beneath them covers 9.5 to 26.5 and shows as a rim of over 3 px outside and
 * inside. The clouds come last and hide part of the bands.
 */
const rings = [
  [
    () =>
      solid('M-14,-24H14L28,0L14,24H-14L-28,0Z', '#b9c6d6', BODY) +
      solid(oval(0, 0, 12), '#6a7288', { ...PLAIN, inside: stroke('M-14,-5H14M-14,1H14M-14,7H14', 2, '#9fb2cc') }),
    () =>
      band('#b9c6d6') +
      solid('M-12,-8C-14,-28 14,-28 12,-8Q0,-2 -12,-8Z', steel, BODY) +
      stroke('M-7,-19L7,-13M-2,-22L2,-10', 4.5, INK),
    () =>
      set(
        solid(oval(0, -15, 14), '#fffbe8', { ...BODY, line: 4 }) +
          stroke('M0,-15V-23M0,-15L6,-12', 2.8) +
          solid(block(-3, -35, 6, 6, 2), gold, PLAIN),
        gold,
      ),
    () =>
      set(
        solid('M0,-32C14,-26 18,-12 0,-2C-18,-12 -14,-26 0,-32Z', '#5fb544', BODY) +
          stroke('M-8,-20Q0,-14 8,-20M-6,-12Q0,-7 6,-12', 2.4, '#3f8a30'),
        '#3f8a4a',
      ),
    () =>
      set(
        solid('M-13,-6L-15,-28L-6,-21H6L15,-28L13,-6C14,4 -14,4 -13,-6Z', gold, BODY) +
          flat(oval(-5, -10, 2.2, 3), red) +
          flat(oval(5, -10, 2.2, 3), red) +
          stroke('M-3,-3Q0,0 3,-3', 2),
        gold,
      ),
  ],
  [
    () =>
      hoop(oval(0, 6, 18, 17), 7, '#8fc85a') +
      stroke('M-16,-2l6,6M-18,10l7,1M-8,20l3,-6M8,21l-2,-6M18,10l-7,1M16,-2l-6,6M0,-11v6', 2.4, '#4f8f3c') +
      place(
        3,
        -12,
        solid('M0,0C-12,-2 -16,-14 -12,-18C-4,-18 2,-10 0,0Z', '#a6de6e', { ...PLAIN, line: 2.8 }) +
          solid('M0,0C10,-6 20,-2 20,4C14,8 4,8 0,0Z', '#a6de6e', { ...PLAIN, line: 2.8 }),
      ),
    () =>
      set(
        solid(star(0, -15, 17, 14, 14), '#e8564f', { ...BODY, shade: [-2, -3] }) +
          solid(oval(0, -15, 10), '#ff8a7a', { ...PLAIN, line: 2.4 }) +
          place(0, -15, fish('#ffffff', 0.3)),
        '#cfdbe8',
      ),
    () =>
      set(
        solid('M-4,-2C-22,-8 -20,-30 -4,-34C8,-28 8,-12 -4,-2Z', '#ffffff', BODY) +
          stroke('M-6,-2L-6,-28M-6,-12L-14,-18M-6,-18L0,-24', 2.2, '#9fb2cc') +
          solid('M2,0C6,-16 20,-18 24,-12C20,-2 10,2 2,0Z', '#7fc8ff', { ...PLAIN, line: 3 }),
        '#c98446',
      ),
    () =>
      stroke(oval(0, 8, 18, 17), 17) +
      inStripes(
        RAINBOW.slice(0, 5),
        (color, i) =>
          `<path d="${oval(0, 8, 21.5 - i * 1.8, 20.5 - i * 1.8)}" fill="none" stroke="${color}" stroke-width="2.500"/>`,
      ) +
      solid(puff(-11, -14, 8, 6, 7, 0.3), '#ffffff', { ...PLAIN, line: 2.8 }) +
      solid(puff(11, -14, 8, 6, 7, 0.3), '#ffffff', { ...PLAIN, line: 2.8 }),
    () =>
      set(
        stroke('M-2,-18L22,-34M4,-10L28,-22', 4, '#9fe9ff') + solid(star(-3, -15, 17, 8), '#ffe14d', BODY),
        '#5c8fe8',
      ),
  ],
  [
    () =>
      set(
        solid('M-13,-16L-28,-24V-6ZM13,-16L28,-24V-6Z', '#ffd3e2', PLAIN) +
          solid(oval(0, -15, 14, 12), '#ff7fa8', {
            ...BODY,
            inside: stroke('M-14,-22L2,-4M-4,-28L14,-8', 4, '#ffffff'),
          }),
        '#ffe14d',
      ),
    () =>
      set(
        solid(oval(0, -14, 16), '#5cc0ff', BODY) +
          stroke(oval(0, -14, 11), 2.2, '#2b8fdc') +
          each(
            [
              [-4, -18],
              [4, -18],
              [-4, -10],
              [4, -10],
            ],
            (x, y) => flat(oval(x, y, 2.4), INK),
          ),
        '#ffffff',
      ),
    () =>
      set(
        solid(oval(0, -15, 15), '#bff0e0', {
          ...BODY,
          inside: flat('M-16,-14Q-4,-28 4,-14T18,-16V-8Q8,-2 0,-10T-16,-6Z', '#ff8ab0'),
        }) + flat(oval(-5, -21, 4, 3), '#ffffff'),
        '#b9c6d6',
      ),
    () =>
      set(
        solid('M-10,-30H10L18,-18L0,-1L-18,-18Z', '#5fe0b0', {
          ...BODY,
          shine: null,
          inside: flat('M-24,-18Q0,-30 24,-16V-8Q0,-20 -24,-8Z', '#b98cff'),
        }) + stroke('M-18,-18H18', 2, '#ffffff', 0.8),
        '#3f5aa8',
      ),
    () =>
      set(
        solid(
          'M5,-35C-12,-34 -18,-20 -13,-11C-8,-1 8,0 14,-9C5,-8 -2,-13 -2,-21C-2,-28 1,-33 5,-35Z',
          '#ffe27a',
          BODY,
        ) + solid(star(10, -21, 7, 3.2), '#ffffff', { ...PLAIN, line: 2.6 }),
        '#8f78e0',
      ),
  ],
];

/** By slot, career and quality. */
export const GEAR: readonly (readonly (readonly (() => string)[])[])[] = [weapons, clothes, helmets, rings];
