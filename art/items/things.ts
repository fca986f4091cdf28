// The items that are neither equipment, talismans nor pets, by item id. Each is drawn in a box of 64 x 64 around (0,0):
// containers such as `present`, `crate` or `bag` take the sign of what is in them.

import { SCROLL_ORDER } from '../../content/items.ts';
import {
  block,
  dark,
  each,
  flat,
  hoop,
  INK,
  light,
  mix,
  oval,
  place,
  puff,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';
import { BODY, catFace, fish, icons, PART, SMALL_BODY } from '../parts/icons.ts';
import { QUALITY, RANK } from '../parts/widgets.ts';

/**
 * Unpacked by position, so the order of the colours matters. GEM tints the crystal of 600096;
 * `gem` below takes its picture from `icons.gem` and doesn't follow a change here. SOUL is the
 * liquid in `glass`.
 */
const [KIBBLE, SOUL, GEM] = ['#c98446', '#b07bff', '#55d3ff'];

// ---- what fills the containers
const kibble = (x: number, y: number) =>
  solid(oval(x, y, 6.5, 5), KIBBLE, { ...SMALL_BODY, line: 2.8, shade: [-1, -2], shine: null });
/**
 * Pieces are painted in list order, later ones over earlier ones. Callers list the lowest row
 * first, so the upper rows lie on top of it.
 */
const heap = (rows: readonly (readonly [number, number])[]) => rows.map(([x, y]) => kibble(x, y)).join('');
/**
 * `x` and `y` say where the middle of the icon goes, and `scale` is relative to its full size, so
 * 0.5 makes a 64 box 32 wide.
 */
const gem = (x: number, y: number, scale: number) => place(x, y, icons.gem(), { scale });
const coin = (x: number, y: number, scale: number) => place(x, y, icons.coin(), { scale });
const flame = (x: number, y: number, scale: number) => place(x, y, icons.soul(), { scale });
/**
 * Small by itself: the toes reach x ±9.4, so it is about 19 wide. Callers that pass it on as a
 * mark enlarge it first to make up for the container's own shrinking: in the bag of 601059 it is
 * scaled by 2.3 and then by 0.56, about 1.29 in all, which gives 24 units.
 */
const paw = (color: string) =>
  flat(oval(0, 3, 6, 5), color) +
  each(
    [
      [-7, -3],
      [-2.6, -8],
      [2.6, -8],
      [7, -3],
    ],
    (x, y) => flat(oval(x, y, 2.4, 3), color),
  );

// ---- containers
const hand = (inside: string) =>
  inside +
  solid(oval(0, 16, 25, 14), '#f9a642', BODY) +
  each(
    [
      [-19, 8],
      [-7, 4],
      [7, 4],
      [19, 8],
    ],
    (x, y) =>
      solid(oval(x, y, 7, 7.5), '#f9a642', { ...SMALL_BODY, shade: null }) + flat(oval(x, y + 1, 3, 3.6), '#ff9fa8'),
  ) +
  flat(oval(0, 18, 10, 6.5), '#ff9fa8');
/**
 * The contents are painted first, so whatever hangs below the rim at y 2 disappears behind the
 * bowl. A kibble at y -2 reaches down to 3 and so seems to sit inside.
 */
const bowl = (inside: string, color = '#5cc0ff') =>
  inside + solid('M-28,2H28L21,25Q0,30 -21,25Z', color, BODY) + place(0, 14, paw('#ffffff'), { scale: 0.8 });
/**
 * `mark` is a full-size drawing around (0,0); it is shrunk here to 0.56, so a 64 box becomes about
 * 36. The cord is one line painted twice, 6 wide in ink and then 2.6 in cream, which leaves 1.7 of
 * ink as an outline on either side.
 */
const bag = (mark: string, color: string) =>
  solid('M-20,26C-30,8 -20,-12 -10,-16H10C20,-12 30,8 20,26Q0,32 -20,26Z', color, BODY) +
  solid('M-12,-28L-4,-24L4,-29L13,-26L10,-14H-10Z', light(color, 0.2), BODY) +
  stroke('M-11,-14H11', 6, INK) +
  stroke('M-11,-14H11', 2.6, '#fff6e2') +
  place(0, 9, mark, { scale: 0.56 });
/**
 * The two drawings are treated differently. `mark` is shrunk to half and goes on the front, while
 * `inside` keeps its own coordinates and is painted before the box, so it has to rise above y -10
 * to be seen. Left empty, the crate shows just its sign.
 */
const crate = (mark: string, inside = '', color = '#dba665') =>
  inside +
  solid(block(-26, -10, 52, 36, 4), color, { ...BODY, inside: flat('M-5,-14H5V30H-5Z', light(color, 0.4)) }) +
  solid('M-26,-10L-32,-2H-10L-6,-10ZM26,-10L32,-2H10L6,-10Z', light(color, 0.18), { ...PART, line: 3.4 }) +
  place(0, 12, mark, { scale: 0.5 });
/** A gift box with a lid, a ribbon and a sign of what is in it. */
const present = (mark: string, color: string, trim = '#ffe14d') =>
  solid(block(-23, -8, 46, 34, 5), color, BODY) +
  solid(block(-27, -18, 54, 14, 4), light(color, 0.25), { ...BODY, shine: null }) +
  solid('M0,-17C-20,-12 -20,-31 -9,-29C-4,-28 0,-22 0,-17C0,-22 4,-28 9,-29C20,-31 20,-12 0,-17Z', trim, SMALL_BODY) +
  solid(oval(0, 9, 15.5), '#fff6e2', PART) +
  place(0, 9, mark, { scale: 0.44 });
/**
 * Unlike in `crate` or `bag`, `mark` is neither moved nor shrunk. The caller has to draw it around
 * the dial's centre at (0,2) and within its radius of 12, as 601063 does by placing its coin there
 * at scale 0.3.
 */
const strongbox = (color: string, trim: string, mark: string) =>
  solid(block(-27, -22, 54, 48, 7), color, BODY) +
  stroke(block(-21, -16, 42, 36, 4), 2.6, INK, 0.45) +
  solid(oval(0, 2, 12), trim, SMALL_BODY) +
  mark +
  solid(block(-22, 25, 10, 6, 2), dark(color), PART) +
  solid(block(12, 25, 10, 6, 2), dark(color), PART);
/**
 * The handle comes first so that the box covers its ends. `mark` is shrunk to 0.44, which turns a
 * 64 box into 28 and fits the disc of 30, but `stars` is added last in the icon's own coordinates,
 * on top of everything.
 */
const toolbox = (color: string, mark: string, stars = '') =>
  hoop('M-11,-10V-19Q-11,-24 -6,-24H6Q11,-24 11,-19V-10', 4, '#cfdbe8') +
  solid(block(-28, -10, 56, 34, 6), color, BODY) +
  stroke('M-28,1H28', 3) +
  solid(oval(0, 8, 15), '#fff6e2', PART) +
  place(0, 8, mark, { scale: 0.44 }) +
  stars;
/**
 * The lid ends at y -4 and the lower part starts at -5, so they overlap by one unit and no gap
 * shows between them. The bands run across both and are painted before the lock, which covers
 * nothing but the chest between them. At scale 0.3 a 64 box becomes 19 wide, inside the lock's 21.
 */
const chestOf = (color: string, trim: string, mark: string) =>
  solid('M-27,-4C-27,-30 27,-30 27,-4Z', color, BODY) +
  solid(block(-27, -5, 54, 30, 5), dark(color, 0.1), { ...BODY, shine: null }) +
  stroke('M-17,-20V24M17,-20V24', 5, trim) +
  solid(oval(0, 1, 10.5), trim, PART) +
  place(0, 1, mark, { scale: 0.3 });
/**
 * `lid` is a finished drawing laid over the shape, whereas `inside` is handed to `solid` as part
 * of the body. Anything that should stick out of the pot must be painted before it, as the flames
 * of 601024 are.
 */
const pot = (shape: string, lid: string, color: string, inside = '') => solid(shape, color, { ...BODY, inside }) + lid;
/**
 * `level` is the y of the surface, and y grows downwards, so a smaller number means a fuller
 * glass: -2 in 601022 is higher than 6 in 601021. The T command mirrors the first curve, giving a
 * crest on the left and a dip on the right. The two white ovals hang 12 below the surface and move
 * with it.
 */
const glass = (body: string, level: number, neck: string) =>
  solid(body, '#e6f6ff', {
    ...BODY,
    inside:
      flat(`M-40,${level}Q-14,${level - 5} 0,${level}T40,${level}V40H-40Z`, SOUL) +
      flat(oval(-7, level + 12, 2.6, 3.6), '#ffffff') +
      flat(oval(5, level + 12, 2.6, 3.6), '#ffffff'),
  }) + neck;
/**
 * `face` is not shrunk: it has the cream panel of 30 x 44 to itself, and a wider one spills over
 * the border. It is turned together with the card, so callers draw it upright.
 */
const card = (color: string, face: string, turn = -8) =>
  place(
    0,
    0,
    solid(block(-20, -27, 40, 54, 7), color, BODY) + solid(block(-15, -22, 30, 44, 4), '#fff6e2', PART) + face,
    { turn },
  );
/**
 * The arcs of radius 6 run from y -6 to 6 on both short sides with sweep flag 0, which bends them
 * inwards and cuts the half-round notches. With the flag at 1 they would bulge out. The face is
 * moved to x -8 to stay left of the tear line at x 14; the star has the stub.
 */
const voucher = (color: string, face: string) =>
  place(
    0,
    0,
    solid('M-30,-17H30V-6A6,6,0,0,0,30,6V17H-30V6A6,6,0,0,0,-30,-6Z', color, BODY) +
      stroke('M14,-12V12', 2.6, '#ffffff', 0.9) +
      place(-8, 0, face, { scale: 0.62 }) +
      flat(star(22, 0, 5, 2.4), '#ffffff'),
    { turn: -10 },
  );
/**
 * The hair goes first so that the face covers its inner half. With it the head is 46 wide, so on a
 * `card` it reaches past the panel and 3 units beyond the card at either side; `voucher` shrinks
 * it to about 29.
 */
const clown = () =>
  solid(oval(-14, -6, 9), '#ff6f8f', SMALL_BODY) +
  solid(oval(14, -6, 9), '#5cc0ff', SMALL_BODY) +
  solid(oval(0, 0, 15, 14), '#fff6e2', SMALL_BODY) +
  flat(oval(-5, -3, 2.2, 3.4), INK) +
  flat(oval(5, -3, 2.2, 3.4), INK) +
  solid(oval(0, 3, 4.4), '#f5453d', { ...PART, line: 2.4 }) +
  stroke('M-8,7Q0,13 8,7', 2.4);
/**
 * The trunk starts at y 8 and the crown ends at 11; painting the crown second hides the joint.
 */
const pine = () =>
  solid(block(-4, 8, 8, 10, 1), '#b5703c', PART) + solid('M0,-20L13,-2H8L16,11H-16L-8,-2H-13Z', '#5fb544', SMALL_BODY);

/**
 * The corner radius of 12 is half the height, which makes the ends fully round. `b` covers the
 * half right of x 0 and the seam hides the border of the colours. All of it is drawn lying flat
 * and turned at the end, so the halves stay aligned with the capsule.
 */
const pill = (a: string, b: string) =>
  place(
    0,
    0,
    solid(block(-26, -12, 52, 24, 12), a, { ...BODY, inside: flat('M0,-20H40V20H0Z', b) }) +
      stroke('M0,-12V12', 2.8) +
      flat(oval(-12, -5, 7, 2.6), '#ffffff', 0.7),
    { turn: -32 },
  );
/**
 * The pale area and the lines share the corner points (-4,-26) to (4,-4) roughly, so a change of
 * the outline has to be carried over to both. An empty `mark` gives a plain stone, which is what
 * the gift boxes use.
 */
const stone = (color: string, mark: string) =>
  solid('M-24,14L-20,-14L-4,-26L18,-20L26,2L16,22L-10,26Z', color, {
    ...BODY,
    inside: flat('M-4,-30L4,-4L-10,30H-40V-30Z', '#ffffff', 0.28),
  }) +
  stroke('M-20,-14L4,-4L18,-20M4,-4L-10,26', 2.2, INK, 0.35) +
  place(2, 2, mark, { scale: 0.52 });
/**
 * The top face and the front share the edge at y -14. `mark` is added as it is, so callers draw it
 * in the icon's own coordinates, on the front between y -14 and 14.
 */
const ingot = (color: string, mark = '') =>
  solid('M-16,-14H16L28,14H-28Z', color, BODY) + solid('M-16,-14H16L12,-22H-12Z', light(color, 0.4), PART) + mark;
/**
 * The threads are 8 units apart and drop by 4 from left to right, which makes them look wound.
 * They run to x ±16, past the core's ±14, so that no end shows on the surface.
 */
const spool = (thread: string, lines: string) =>
  solid(block(-18, -26, 36, 8, 3), '#c98446', SMALL_BODY) +
  solid(block(-14, -19, 28, 38, 3), thread, {
    ...BODY,
    inside: stroke('M-16,-12L16,-8M-16,-4L16,0M-16,4L16,8M-16,12L16,16', 2.4, lines),
  }) +
  solid(block(-18, 18, 36, 8, 3), '#c98446', SMALL_BODY);
/**
 * The loose end is painted first, so the roll covers where it starts. The stars lie about 18 from
 * the roll's centre at (-2,0), which keeps them on the tape, between the core's radius of 10 and
 * the rim's 25.
 */
const tapeRoll = () =>
  solid('M10,22H30V29H6Z', '#8fe0ff', PART) +
  solid(oval(-2, 0, 25), '#8fe0ff', BODY) +
  stroke(oval(-2, 0, 19), 2, '#4f9fd0') +
  solid(oval(-2, 0, 10), '#fff6e2', PART) +
  each(
    [
      [-18, -8],
      [12, -12],
      [6, 17],
    ],
    (x, y) => flat(star(x, y, 5, 2.3), '#ffe14d'),
  );

/**
 * Indexed by `stage` in `scrollOf`. There are five colours, so stages run from 0 to 4; the `!`
 * there merely quiets the type checker, and a sixth entry in SCROLL_ORDER would need a sixth
 * colour here.
 */
const CORNERS = ['#9fdc6a', '#6fc8ff', '#c58bff', '#ffb53a', '#ff7a6a'];
/** A paper roll on rods in the colour of its stage, with a drawing of what it teaches. */
const scrollOf = (slot: string, stage: number) =>
  solid(block(-21, -18, 42, 40, 3), '#fff3dc', BODY) +
  solid(block(-27, -27, 54, 12, 6), CORNERS[stage]!, BODY) +
  solid(block(-27, 16, 54, 12, 6), CORNERS[stage]!, BODY) +
  place(0, 1, slot, { scale: 0.54 });
/**
 * The position in this list is part of the ids below: scrolls start at 610020 + 10 per slot and
 * toolboxes at 610061 + 2 per slot, so the helmet, at 2, has scrolls from 610040 and boxes 610065
 * and 610066. Reordering the list would give ids the wrong picture. The functions themselves are
 * kept and called when a picture is drawn.
 */
const SLOTS = [icons.sword, icons.wear, icons.helmet, icons.ring];

/**
 * The curve's handles are at y 28, but a curve of this kind gets just three quarters of the way
 * there: from 14 it sinks to 24.5. The lid is painted over the straight upper edge and makes the
 * can look round. `more` comes last, so it may cover the lid, as the crown of 601035 does.
 */
const can = (color: string, more = '') =>
  solid('M-24,-8V14C-24,28 24,28 24,14V-8Z', color, BODY) +
  solid(oval(0, -8, 24, 10), '#dfe8f1', BODY) +
  stroke(oval(0, -8, 16, 6), 2, INK, 0.35) +
  place(0, 10, fish('#ffffff', 0.5)) +
  more;
/**
 * The head points left before turning. The turn and the scale apply around the fish's own middle,
 * so `x` and `y` stay its centre whatever they are.
 */
const driedFish = (x: number, y: number, turn: number, scale = 1) =>
  place(
    x,
    y,
    solid('M-27,0Q-8,-20 13,-4L27,-14V14L13,4Q-8,20 -27,0Z', '#d9924a', { ...BODY, shade: [-2, -3] }) +
      flat(oval(-16, -3, 2.8), INK) +
      stroke('M-6,-7Q-1,0 -6,7M4,-5Q8,0 4,5', 2.4, '#8a4f22'),
    { turn, scale },
  );

/**
 * Object.values follows the order in which RANK lists its keys, and ids are counted off by
 * position, so reordering RANK moves pictures to other ids. The runs from 601053, 601056 and
 * 601059 are three ids apart: a fourth colour would give the first run 601056, which the next run
 * then overwrites.
 */
const RANK_COLORS = Object.values(RANK);

/**
 * The values are functions, so nothing is drawn until a caller asks for an id. Several stretches
 * of ids are worked out and spread in; where two entries give the same id, the later one silently
 * wins, so check the runs before adding a number.
 */
export const THINGS: Readonly<Record<number, () => string>> = {
  1: () =>
    solid('M0,-30L24,-18V6Q18,22 0,30Q-18,22 -24,6V-18Z', '#5fb32a', BODY) +
    solid('M0,-20L15,-4H7V12H-7V-4H-15Z', '#ffffff', PART),
  2: () => coin(0, 0, 1.12),
  3: () => gem(0, 0, 1.1),
  4: () => place(0, 0, icons.bolt(), { scale: 1.05 }),
  5: () => solid(star(0, 1, 30, 15), '#8fd4ff', BODY) + place(0, 3, paw('#ffffff'), { scale: 1.1 }),
  6: () => place(0, 0, icons.tree(), { scale: 1.04 }),
  600011: () =>
    solid('M-24,-24H24V2Q18,20 0,29Q-18,20 -24,2Z', '#dba665', {
      ...BODY,
      inside: flat('M-5,-40H5V40H-5Z', '#f5dfb2'),
    }) + stroke('M-15,4V-8M-19,-4l4,-5l4,5', 2.8, '#a86d36'),
  600015: () =>
    stroke('M-28,-26L-4,-4M-14,-30L4,-12M-30,-10L-12,6', 5, '#ffb53a') +
    solid('M-10,-6C0,-18 22,-12 26,4C30,20 14,30 0,27C-16,24 -20,6 -10,-6Z', '#8f78c0', BODY) +
    each(
      [
        [4, 4, 5],
        [15, 12, 4],
        [2, 18, 3],
      ],
      (x, y, r) => flat(oval(x, y, r), '#5f4a90'),
    ),
  600016: () =>
    stroke('M0,-30V-20', 4, '#f5453d') +
    solid(oval(0, 4, 25), '#7fe0b0', BODY) +
    solid(oval(0, 4, 17), '#b6f5d2', { ...PART, line: 2.6 }) +
    place(0, 5, catFace('#e6fff2'), { scale: 0.62 }),
  // Here the heap is painted after the food icon and lies on it, whereas in bowls and crates it
  // goes behind the front.
  600030: () =>
    place(0, 0, icons.food(), { scale: 1.16 }) +
    heap([
      [-10, -18],
      [2, -21],
      [12, -17],
    ]),
  600031: () =>
    heap([
      [-16, -14],
      [-5, -16],
      [6, -15],
      [17, -13],
      [-10, -23],
      [1, -25],
      [11, -23],
    ]) +
    solid('M-29,-10H25L20,14H-22Z', '#e8564f', BODY) +
    stroke('M25,-10L31,-18', 5) +
    [-12, 12].map(x => solid(oval(x, 20, 8), '#5a6288', SMALL_BODY) + flat(oval(x, 20, 2.6), '#cfdbe8')).join(''),
  600040: () => flame(0, 0, 1.12),
  600050: () => place(0, 0, icons.headsUp(), { scale: 1.05, turn: -12 }),
  600051: () =>
    crate(
      icons.headsUp(),
      place(-11, -16, icons.headsUp(), { scale: 0.5, turn: -70 }) +
        place(11, -16, icons.headsUp(), { scale: 0.5, turn: -100 }),
    ),
  600060: () => place(0, 0, icons.card(), { scale: 1.12 }),
  600090: () =>
    place(
      0,
      0,
      solid('M-16,0L-31,-11V11ZM16,0L31,-11V11Z', '#ffd3f0', SMALL_BODY) +
        solid(oval(0, 0, 17), '#8fe9ff', { ...BODY, inside: stroke('M-18,4L4,-18M-8,16L18,-8', 4, '#ffffff') }),
      { turn: -18 },
    ),
  600091: () => hand(gem(-13, -11, 0.55) + gem(12, -11, 0.55) + gem(0, -18, 0.6)),
  600092: () => bowl(gem(-14, -6, 0.6) + gem(14, -6, 0.6) + gem(0, -14, 0.74), '#ff8ab0'),
  600093: () => bag(icons.gem(), '#8f9fc0'),
  600094: () => crate(icons.gem(), gem(-13, -14, 0.62) + gem(13, -14, 0.62) + gem(0, -20, 0.7)),
  // The gems come first, then the hull over them, then the water over the hull's bottom at y 23.
  // The water's edge is four half-waves of 16, which together span the 64 from x -32 to 32.
  600095: () =>
    gem(-12, -10, 0.6) +
    gem(11, -10, 0.6) +
    gem(-1, -19, 0.72) +
    solid('M-30,-3H30C28,16 18,23 0,23C-18,23 -28,16 -30,-3Z', '#b5703c', BODY) +
    stroke('M-24,8H24', 2.6, INK, 0.4) +
    solid('M-32,22q8,-7 16,0t16,0t16,0t16,0V31H-32Z', '#6fc8ff', PART),
  600096: () =>
    solid('M-31,26L-8,-24L4,-6L12,-18L31,26Q0,31 -31,26Z', GEM, { ...BODY, shine: null }) +
    flat('M-8,-24L-14,2L-2,12L4,-6ZM12,-18L8,6L18,14L26,14Z', '#c8f4ff') +
    stroke('M-8,-24L-14,2L-20,26M-14,2L-2,12L4,-6M-2,12L2,28M12,-18L8,6L18,14', 2, '#ffffff', 0.85) +
    place(-8, -24, catFace('#f9a642'), { scale: 0.36 }),
  601001: () => voucher('#ff8ab0', clown()),
  601002: () => card('#f5453d', clown()),
  601003: () => voucher('#8fd86a', pine()),
  601004: () => card('#3f9f5a', pine(), 8),
  601010: () =>
    card(
      '#ffb53a',
      place(
        0,
        2,
        solid('M-12,12V-8C-12,-18 12,-18 12,-8V12Z', '#8fd9ff', SMALL_BODY) +
          flat('M-10,10Q-2,0 10,6V11H-10Z', '#8fd86a') +
          flat(oval(5, -6, 3), '#fff3a8'),
        { scale: 1 },
      ),
      4,
    ),
  601011: () =>
    hand(
      heap([
        [-14, -7],
        [-3, -9],
        [8, -8],
        [18, -6],
        [-8, -15],
        [3, -17],
        [13, -14],
      ]),
    ),
  601012: () =>
    bowl(
      heap([
        [-18, -2],
        [-7, -4],
        [5, -4],
        [17, -2],
        [-12, -11],
        [0, -13],
        [11, -11],
        [-5, -20],
        [6, -20],
      ]),
    ),
  601013: () => bag(icons.food(), '#f0a05a'),
  601014: () =>
    crate(
      icons.food(),
      heap([
        [-18, -12],
        [-7, -14],
        [5, -14],
        [17, -12],
        [-11, -20],
        [1, -22],
        [12, -20],
      ]),
    ),
  601015: () =>
    solid('M-20,-4H20V26H-20Z', '#fff6e2', BODY) +
    heap([
      [-14, 22],
      [-4, 24],
      [7, 23],
      [17, 24],
      [-8, 15],
      [3, 16],
      [12, 15],
      [-2, 8],
      [6, 8],
    ]) +
    solid('M-31,0L0,-29L31,0L24,6L0,-15L-24,6Z', '#e8564f', BODY),
  601016: () =>
    solid('M-26,2C-26,-14 26,-14 26,2C30,18 22,27 0,27C-22,27 -30,18 -26,2Z', '#e8709a', BODY) +
    stroke('M-25,1Q0,11 25,1', 6) +
    stroke('M-25,1Q0,11 25,1', 2.6, '#ffcb3d') +
    solid(oval(-4, -12, 5), '#ffcb3d', PART) +
    solid(oval(5, -12, 5), '#ffcb3d', PART) +
    coin(15, -20, 0.4),
  601017: () => place(0, 2, icons.piggy(), { scale: 1.05 }),
  // The coin is painted before the stocking and its cuff, so just the part above the cuff's edge
  // at y -24 stays visible.
  601018: () =>
    coin(-1, -22, 0.5) +
    solid('M-13,-20H13V6C13,12 26,10 28,18C30,28 14,28 4,27C-10,26 -13,18 -13,8Z', '#8f78e0', {
      ...BODY,
      inside: stroke('M-20,-4H20M-20,6H20M16,6L26,30', 5, '#ffd23f'),
    }) +
    solid(block(-16, -24, 32, 9, 4), '#ffd23f', SMALL_BODY),
  601019: () => strongbox('#8f9fc0', '#ffcb3d', stroke('M0,2V-7M0,2L6,7', 3)),
  601020: () =>
    strongbox('#ffb53a', '#fff3a0', stroke('M0,-6V10M-8,2H8', 3)) +
    coin(-21, 22, 0.42) +
    coin(21, 22, 0.42) +
    coin(0, 25, 0.42),
  601021: () =>
    glass(
      'M-7,-18V-8C-20,-2 -20,26 0,26C20,26 20,-2 7,-8V-18Z',
      6,
      solid(block(-9, -27, 18, 10, 4), '#b5703c', SMALL_BODY),
    ),
  601022: () => glass(block(-21, -16, 42, 42, 9), -2, solid(block(-23, -26, 46, 12, 4), '#ff8a5a', SMALL_BODY)),
  // The gem on the belly is added after `pot` and not passed as `inside`, so it lies over the
  // finished jar, and the small flame lies over the gem.
  601023: () =>
    pot(
      'M-12,-16C-32,-8 -30,22 -14,27H14C30,22 32,-8 12,-16Z',
      solid(block(-14, -24, 28, 9, 4), '#c8503c', SMALL_BODY),
      '#a5623a',
    ) +
    solid('M0,-8L13,5L0,18L-13,5Z', '#f5453d', PART) +
    place(0, 5, icons.soul(), { scale: 0.3 }),
  // The three flames go first and the rim covers their lower ends. The wave is five half-waves of
  // 16 from x -40, enough to reach 40 and cross the pot at its widest.
  601024: () =>
    flame(-11, -18, 0.42) +
    flame(11, -18, 0.42) +
    flame(0, -21, 0.5) +
    pot(
      'M-28,-10H28C30,14 22,27 14,28H-14C-22,27 -30,14 -28,-10Z',
      solid(block(-31, -14, 62, 9, 4), '#6f8fd0', SMALL_BODY),
      '#4f6fb8',
      stroke('M-40,6q8,-7 16,0t16,0t16,0t16,0t16,0', 4, '#a6c8ff'),
    ),
  601031: () =>
    place(
      0,
      0,
      solid('M-27,2C-20,-16 -2,-18 6,-12C2,-8 8,-4 4,0C8,4 2,8 6,12C-4,20 -20,18 -27,2Z', '#d9924a', BODY) +
        flat(oval(-15, -3, 3), INK) +
        stroke('M-6,-6Q-1,1 -6,8', 2.6, '#8a4f22'),
      { turn: -12 },
    ) +
    flat(oval(16, -8, 2.6), '#d9924a') +
    flat(oval(20, 6, 2), '#d9924a') +
    flat(oval(26, -2, 2), '#d9924a'),
  601032: () => driedFish(0, 0, -24, 1.06),
  // The stick goes first and the fish cover it, following its slope: each is moved to the right
  // and 16 further down.
  601033: () =>
    stroke('M-20,-30L22,28', 5, '#c98446') +
    driedFish(-10, -14, -4, 0.7) +
    driedFish(2, 2, -4, 0.7) +
    driedFish(12, 18, -4, 0.7),
  601034: () => can('#3f8fd8'),
  601035: () =>
    can('#7a3fc0', solid('M-13,-10L-15,-25L-6,-18L0,-28L6,-18L15,-25L13,-10Q0,-5 -13,-10Z', '#ffcb3d', SMALL_BODY)),
  601036: () => present(pill('#ffcb3d', '#ffffff'), '#9fdc6a'),
  601037: () => present(stone('#5fe0b0', ''), '#5fb0e8'),
  // The same pill as 610015, as the box of 601040 has the pill of 610017; recolour them together.
  // On the box it is shrunk to 0.44, so its length of 52 becomes about 23 on a disc of 31.
  601038: () => present(pill('#ff8ab0', '#ffffff'), '#ffe07a'),
  601039: () => present(stone('#ff9ad0', ''), '#b57df0'),
  601040: () => present(pill('#f5453d', '#ffcb3d'), '#ff8a7a'),
  ...Object.fromEntries(
    QUALITY.map((color, i) => [
      601041 + i,
      () =>
        crate(
          SLOTS[i % 4]!(),
          place(i % 2 ? -9 : 9, -17, SLOTS[i % 4]!(), { scale: 0.56, turn: i % 2 ? -16 : 16 }),
          color,
        ),
    ]),
  ),
  ...Object.fromEntries(RANK_COLORS.map((color, i) => [601046 + i, () => chestOf(color, '#ffe98a', icons.lantern())])),
  601050: () =>
    solid('M-9,-12C-26,-4 -26,26 0,26C26,26 26,-4 9,-12Z', '#ffe3b0', {
      ...BODY,
      inside: flat('M-40,8Q-14,2 0,8T40,8V40H-40Z', '#ffb53a'),
    }) +
    solid(block(-9, -21, 18, 10, 3), '#cfdbe8', SMALL_BODY) +
    solid(oval(0, -26, 6), '#ff8ab0', SMALL_BODY) +
    place(0, 10, icons.lantern(), { scale: 0.32 }),
  601051: () =>
    solid(puff(0, 3, 22, 20, 11, 0.3), '#ffe9c4', BODY) +
    place(0, 5, paw('#d9924a'), { scale: 1.3 }) +
    stroke('M-22,-18q-6,-2 -6,-8M20,-20q6,-2 7,-8M0,-24q2,-4 0,-8', 2.8, '#d9b07a'),
  ...Object.fromEntries(
    RANK_COLORS.map((color, i) => [
      601053 + i,
      () =>
        solid('M0,-30C16,-30 26,-6 24,8C22,22 12,28 0,28C-12,28 -22,22 -24,8C-26,-6 -16,-30 0,-30Z', '#fff6e2', {
          ...BODY,
          inside: each(
            [
              [-12, -6, 7],
              [12, -10, 6],
              [4, 12, 8],
              [-14, 16, 5],
              [16, 12, 5],
            ],
            (x, y, r) => flat(oval(x, y, r), color),
          ),
        }) + (i ? stroke('M-10,-22l5,6l5,-6l5,6l5,-6', 3) : ''),
    ]),
  ),
  ...Object.fromEntries(RANK_COLORS.map((color, i) => [601056 + i, () => bag(icons.lantern(), color)])),
  ...Object.fromEntries(
    RANK_COLORS.map((color, i) => [
      601059 + i,
      () => bag(place(0, 0, paw('#ffffff'), { scale: 2.3 }), mix(color, '#ffffff', 0.3)),
    ]),
  ),
  // The empty string is there to reach the third parameter, the colour; it leaves nothing showing
  // above the box.
  601062: () => crate(icons.coin(), '', '#c98446'),
  601063: () => strongbox('#9aa6ba', '#cfdbe8', place(0, 2, icons.coin(), { scale: 0.3 })),
  ...Object.fromEntries(
    ['#d3dae6', '#8fd86a', '#6fc8ff', '#c58bff', '#ff9a5a'].map((color, i) => [
      601064 + i,
      () => present(miner(i), color),
    ]),
  ),
  ...Object.fromEntries(RANK_COLORS.map((color, i) => [601071 + i, () => present(icons.soul(), color, '#ffffff')])),
  // The angles passed to `card` replace its default of -8, and `place` then shrinks the turned
  // card. The rear one has an empty face, since the front one covers most of it.
  601074: () =>
    place(-8, 4, card('#ffb53a', '', -16), { scale: 0.8 }) +
    place(7, -1, card('#ffb53a', place(0, 0, icons.flag(), { scale: 0.5 }), 10), { scale: 0.86 }),
  // The cards of 601004 and 601002 in the same colours, turned further apart; the second one is
  // painted on top.
  601075: () =>
    place(-9, 2, card('#3f9f5a', pine(), -14), { scale: 0.82 }) +
    place(9, 0, card('#f5453d', clown(), 12), { scale: 0.82 }),
  601076: () => toolbox('#ff8a6b', icons.atk()),
  601077: () => toolbox('#7fcf4a', icons.bow()),
  601078: () => toolbox('#b57df0', icons.wand()),
  601091: () =>
    solid('M-30,10C-26,-16 26,-16 30,10C20,22 -20,22 -30,10Z', '#fff3dc', BODY) +
    stroke('M-24,3C-20,-4 -18,4 -14,-4C-10,2 -8,-6 -3,-7C0,0 3,0 6,-7C10,-6 10,2 15,-4C18,4 22,-4 25,3', 3) +
    stroke('M-8,-22q-4,-4 0,-8M6,-22q-4,-4 0,-8', 3, '#ffffff'),
  601092: () =>
    solid('M0,24C-34,2 -32,-24 -15,-24C-6,-24 0,-17 0,-12C0,-17 6,-24 15,-24C32,-24 34,2 0,24Z', '#8a4f2e', BODY) +
    stroke('M-18,-6L14,-16M-16,4L18,-6M-8,12L12,6', 3.4, '#ffc2d8'),
  601093: () =>
    solid('M0,-28L29,20Q24,28 16,26H-16Q-24,28 -29,20Z', '#7fb84f', {
      ...BODY,
      inside: stroke('M-8,-16L20,32M8,-16L-20,32', 2.4, '#4f8a34'),
    }) +
    stroke('M-17,4L18,8M-8,-12L12,-10', 6) +
    stroke('M-17,4L18,8M-8,-12L12,-10', 2.8, '#f5e0a8'),
  601094: () =>
    solid(star(0, 2, 29, 25.5, 12), '#e0a04a', BODY) +
    stroke(oval(0, 2, 18), 2.8, '#a86d26') +
    place(0, 2, catFace('#f0c070'), { scale: 0.62 }),
  601095: () =>
    stroke('M0,-18Q-2,-27 6,-29', 6, '#4f8a34') +
    solid('M0,-18C16,-26 30,-12 30,4C30,20 16,27 0,24C-16,27 -30,20 -30,4C-30,-12 -16,-26 0,-18Z', '#ff9a2e', {
      ...BODY,
      inside: stroke('M-14,-24Q-20,2 -12,30M14,-24Q20,2 12,30', 3, '#d8741a'),
    }) +
    flat(
      'M-18,-4L-12,-12L-6,-2ZM18,-4L12,-12L6,-2ZM-18,8L-10,12L-5,7L0,12L5,7L10,12L18,8Q10,20 0,20Q-10,20 -18,8Z',
      '#fff27a',
    ),
  601096: () =>
    solid('M-12,-16H14V8C14,14 26,12 28,20C28,29 12,28 4,27C-10,26 -12,18 -12,10Z', '#e8453f', BODY) +
    solid(block(-17, -27, 36, 13, 6), '#ffffff', { ...BODY, shine: null }) +
    solid(star(2, 2, 8, 3.8), '#ffe14d', PART),
  610002: () =>
    place(
      0,
      0,
      solid('M-4,-16H4L2.5,24L0,31L-2.5,24Z', '#c07a4a', BODY) +
        solid(block(-13, -24, 26, 9, 4), '#d9925a', BODY) +
        each(
          [
            [0, -4],
            [1, 8],
          ],
          (x, y) => flat(oval(x, y, 1.8), '#7a4522'),
        ),
      { turn: 24 },
    ),
  610003: () => ingot('#9aa6ba', stroke('M-12,2H12', 3, INK, 0.35)),
  610004: () => ingot('#dfe8f6', place(0, 2, icons.moon(), { scale: 0.42 })),
  610005: () =>
    place(
      0,
      0,
      solid('M-30,4L4,-16L30,-4L-4,18Z', '#4a5fa8', {
        ...BODY,
        inside: each(
          [
            [-8, 4, 5],
            [8, -4, 6],
            [0, 12, 3],
          ],
          (x, y, r) => flat(star(x, y, r, r * 0.46), '#ffe27a'),
        ),
      }) + solid('M-30,4L-4,18V26L-30,11ZM30,-4L-4,18V26L30,3Z', '#34457f', PART),
    ),
  610006: () =>
    ingot(
      '#ffcb3d',
      solid(oval(0, 2, 7), '#ff9a2e', { ...PART, line: 2.6 }) +
        stroke('M0,-9V-11M0,13V12M-11,2H-13M11,2H13', 3, '#ff9a2e'),
    ) + stroke('M-26,-22l-4,-5M26,-22l4,-5', 3.4, '#ffe14d'),
  610007: () =>
    hoop(oval(0, 2, 20, 17), 8, '#e0b070', 3.2) +
    stroke(
      'M-20,-6l8,6M-23,6l9,3M-12,16l6,-5M4,19l1,-8M16,13l-6,-5M22,-1l-9,0M14,-13l-5,6M-2,-15l1,7',
      2.4,
      '#a5703a',
    ) +
    tube('M14,14Q26,20 26,29', 8, '#e0b070', { line: 3.2, shine: 0 }),
  610008: () => spool('#f3ecff', '#b9a0e8'),
  610009: () => tapeRoll(),
  // The stripes are 5 high and touch: the first runs from y -8 to -3, the sixth from 17 to 22.
  // That leaves white above and below on a body from -18 to 27.
  610010: () =>
    solid('M-7,-18L-3,-30H3L7,-18Z', '#ff6f8f', SMALL_BODY) +
    solid(block(-17, -18, 34, 45, 9), '#ffffff', {
      ...BODY,
      inside: ['#ff6f8f', '#ffb53a', '#fff07a', '#8fe07a', '#6fc8ff', '#b98cff']
        .map((color, i) => flat(`M-20,${-8 + i * 5}H20V${-3 + i * 5}H-20Z`, color))
        .join(''),
    }),
  // The sparkle is added outside `place`, so it stays upright while the blade and the stone are
  // tilted.
  610011: () =>
    place(
      0,
      2,
      solid(block(-28, -8, 56, 20, 4), '#8f9fb8', { ...BODY, inside: flat('M-40,4H40V20H-40Z', '#c98a6a') }) +
        solid('M-18,-12L20,-24L25,-16L-12,-7Z', '#dff0ff', SMALL_BODY),
      { turn: -6 },
    ) + solid(star(22, -22, 7, 2.4, 4), '#ffffff', { ...PART, line: 2.4 }),
  610012: () =>
    solid(puff(0, 2, 24, 17, 9, 0.3), '#ffffff', BODY) +
    stroke('M-10,0Q-7,4 -4,0M4,0Q7,4 10,0', 2.8) +
    stroke('M-3,7Q0,9 3,7', 2.4) +
    flat(oval(-14, 6, 4, 2.6), '#ff9aa8', 0.7) +
    flat(oval(14, 6, 4, 2.6), '#ff9aa8', 0.7),
  610013: () => pill('#ffcb3d', '#9fdc6a'),
  610014: () => stone('#5fe0b0', icons.lantern()),
  610015: () => pill('#ff8ab0', '#ffffff'),
  // The paw is enlarged because `stone` shrinks its mark to 0.52: 2.4 times 0.52 is about 1.25,
  // which makes it some 23 units wide.
  610016: () => stone('#ff9ad0', place(0, 0, paw('#ffffff'), { scale: 2.4 })),
  // The arrow is added after `pill` has turned itself, so it points straight up and lies over the
  // capsule.
  610017: () => pill('#f5453d', '#ffcb3d') + solid('M14,4L28,18H20V28H8V18H0Z', '#ffe14d', SMALL_BODY),
  610018: () =>
    solid(oval(0, 0, 26), '#d7f6ff', BODY) +
    stroke('M-16,-6Q-14,-17 -4,-19', 5, '#ffffff') +
    flat(oval(12, 12, 6, 3), '#ff9ad0', 0.6) +
    each(
      [
        [-8, 2],
        [8, 2],
      ],
      (x, y) => solid(block(x - 4, y - 4, 8, 8, 2), '#9aa6ba', { ...PART, line: 2.4 }),
    ),
  610019: () =>
    solid('M12,-28C-16,-28 -30,-8 -26,8C-20,30 10,34 24,16C8,18 -6,10 -6,-6C-6,-18 2,-26 12,-28Z', '#9fe8b8', BODY) +
    solid(oval(-16, 0, 4), '#fff6e2', { ...PART, line: 2.6 }) +
    stroke('M-16,-4Q-20,-20 -8,-31', 3, '#f5453d'),
  // Each strand is painted as a wide ink line and then a narrow pale one before the next begins.
  // Painting all the ink first would merge the strands where they cross.
  610025: () =>
    stroke('M-28,18C-10,20 10,4 28,-22', 8) +
    stroke('M-28,18C-10,20 10,4 28,-22', 3.4, '#fffbe8') +
    stroke('M-26,4C-10,4 4,-8 14,-28', 8) +
    stroke('M-26,4C-10,4 4,-8 14,-28', 3.4, '#fffbe8') +
    stroke('M-22,28C0,32 18,18 30,-4', 8) +
    stroke('M-22,28C0,32 18,18 30,-4', 3.4, '#fffbe8') +
    solid(star(-22, -16, 10, 3.4, 4), '#ffe14d', { ...PART, line: 2.8 }),
  // Each slot has a scroll for every stretch of its chain; the last digit is out of order, as the chain asks for them.
  ...Object.fromEntries(
    SLOTS.flatMap((slot, i) =>
      SCROLL_ORDER.map((digit, stage) => [610020 + i * 10 + digit, () => scrollOf(slot(), stage)]),
    ),
  ),
  ...Object.fromEntries(
    SLOTS.flatMap((slot, i) => [
      [610061 + i * 2, () => toolbox('#5cb8ff', slot())],
      [
        610062 + i * 2,
        () =>
          toolbox(
            '#ff9a2e',
            slot(),
            each(
              [
                [-20, -24],
                [20, -24],
              ],
              (x, y) => solid(star(x, y, 7, 3.2), '#ffe14d', { ...PART, line: 2.6 }),
            ),
          ),
      ],
    ]),
  ),
};

/**
 * `rank` is the position 0 to 4 in the colour list of 601064 to 601068, not a key of RANK. Above 2
 * the lamp gets a star, so 601067 and 601068 have one. As a function declaration it can stand
 * below the table that uses it.
 */
function miner(rank: number) {
  return (
    solid('M-24,12C-26,-24 26,-24 24,12Z', '#ffcb3d', BODY) +
    solid('M-29,10H29V19H-29Z', '#f0a428', PART) +
    solid(oval(0, -6, 8), '#fffbe8', PART) +
    (rank > 2 ? flat(star(0, -6, 6, 2.8), '#ff6a4a') : '')
  );
}
