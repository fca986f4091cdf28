// The cards of the three parks, the stands of the ten-draw, and the stage of the limited draw.
import type { Atlases } from '../kit/atlas.ts';
import {
  block,
  both,
  each,
  flat,
  GOLD,
  hoop,
  INK,
  light,
  mirror,
  oval,
  place,
  RED,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { type Cat, smallCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { glow, STAGE, sky, strewn } from '../parts/landscape.ts';
import { filling, groove, knob, medallion, RANK, ribbon, shadow } from '../parts/widgets.ts';

/**
 * The pale tone shared by the perforation of the tickets, the toadstools, the swim ring and the
 * arrow.
 */
const CREAM = '#fff3dc';

/**
 * Takes the scale before the turn, both as plain numbers, so swapping them raises no type error.
 */
const fish = (x: number, y: number, scale: number, turn: number) => place(x, y, icons.fish(), { scale, turn });
/**
 * A star of four points whose inner radius is 35% of the outer one: a radius of 12 gives 4.2. It
 * is flat, so it has no outline to thicken such a small shape.
 */
const sparkle = (x: number, y: number, radius: number) => flat(star(x, y, radius, radius * 0.35, 4), '#fff6c8');
/**
 * Gives the part of a cat that raises both arms, to be spread into its other settings. The discs
 * for the paws sit 4 units above the first point of each arm. They are painted in the colour
 * passed here and not in the cat's own, so the same value must be given as `fur`, as the clown
 * does with '#fff1dc'.
 */
const pawsUp = (fur: string): Cat => ({
  armL: [-96, -120, -76, -76],
  armR: [96, -120, 76, -76],
  frontL: solid(oval(-96, -124, 16), fur),
  frontR: solid(oval(96, -124, 16), fur),
});

/** A ticket with a scene on it. The planet stands at its left, and the texts lie on its foot. */
function card(name: string, wall: string, foot: string, scene: string) {
  // The ticket spans x 4 to 668 and y 12 to 300. The shadow repeats these numbers 8 units lower,
  // down to y 308, and so still fits the height of 310. A change of shape has to be made in both.
  const outline = block(4, 12, 664, 288, 30);
  // The foot is painted after the scene and covers whatever the scene draws below y 232. That is
  // why the cats are placed at 222 to 230, just above the line, and why the pieces of scenery may
  // end carelessly further down.
  const inside = scene + flat('M0,232H672V310H0Z', foot) + stroke('M0,232H672', 4);
  // The order is shadow, ticket, perforation, ribbon, each over the one before. The three dashes
  // at x 356 are 8 long and run from y 244 to 284, so they stay within the foot and divide it into
  // two fields for texts. The name ribbon is last because it lies across the ticket's upper edge.
  return picture(
    672,
    310,
    shadow(block(4, 20, 664, 288, 30)) +
      solid(outline, wall, { inside, line: 5, shade: null, shine: null }) +
      each([[244], [260], [276]], y => stroke(`M356,${y}v8`, 4, CREAM, 0.8)) +
      place(14, 0, ribbon(240, 60, name, { size: 32 })),
  );
}

/** The clown juggles fish, and one of them has come back as bones. */
const clowns = card(
  '小丑乐园',
  '#ffe3ea',
  '#f08aa8',
  each([[0], [1], [2], [3], [4], [5]], i => flat(`M${250 + i * 28},0h14L${i * 150 - 20},240h-76Z`, '#ffbfd0')) +
    flat(oval(480, 236, 210, 30), '#ffd98a') +
    stroke('M260,22Q460,62 672,22', 3) +
    each(
      [
        [290, 27, RED],
        [340, 34, GOLD],
        [390, 39, '#5cc0ff'],
        [630, 29, '#8fe04a'],
      ],
      (x, y, color) => solid(`M${x - 15},${y}h30l-15,28Z`, color, PART),
    ) +
    solid(oval(318, 150, 38), '#5cc0ff', { inside: flat(star(318, 150, 26), CREAM) }) +
    smallCat(516, 228, 0.68, {
      fur: '#fff1dc',
      eyes: 'squeezed',
      mouth: 'grin',
      tilt: 5,
      cloth: '#b55cf5',
      ...pawsUp('#fff1dc'),
      hat: solid('M-32,-198L0,-274L32,-198Q0,-186 -32,-198Z', GOLD) + solid(oval(0, -276, 13), RED),
      mask: solid(oval(0, -118, 14), '#f5453d'),
    }) +
    fish(416, 116, 0.8, -50) +
    fish(446, 62, 0.7, -20) +
    place(
      612,
      92,
      tube('M-20,0H14M-8,-11V11M3,-11V11', 5, '#ffffff', { line: 2.6 }) +
        solid('M12,-13Q34,0 12,13Z', '#ffffff', PART) +
        solid('M-18,0L-32,-11V11Z', '#ffffff', PART),
      { turn: 50 },
    ),
);

/**
 * The point given is near the foot: the shape reaches 170 up and 10 down before scaling. In
 * `forest` all pines stand at y 210, so one of scale 0.9 ends at y 219, and the hill drawn
 * afterwards hides the straight lower edges.
 */
const pine = (x: number, y: number, scale: number, color: string) =>
  place(x, y, flat('M0,-170L42,-100H22L62,-44H34L76,10H-76L-34,-44H-62L-22,-100H-42Z', color), { scale });
/**
 * The cap follows the stem and overlaps it by 6 units, from -40 to -34, so no gap shows between
 * them. The foot is at the given point, and everything is scaled about it, so a toadstool keeps
 * its place on the ground at any size.
 */
const toadstool = (x: number, y: number, scale: number) =>
  place(
    x,
    y,
    solid(block(-13, -40, 26, 42, 10), CREAM) +
      solid('M-42,-34Q-38,-80 0,-80Q38,-80 42,-34Z', RED, {
        inside: flat(oval(-16, -56, 8) + oval(16, -62, 7), CREAM),
      }),
    { scale },
  );

/** The cat has disguised itself as a mushroom, and the chick has fallen for it. */
const forest = card(
  '森林乐园',
  '#d8f5c0',
  '#6dbb52',
  each(
    [
      [30, 1.1],
      [230, 0.9],
      [340, 1.2],
      [450, 0.9],
      [640, 1.25],
    ],
    (x, scale) => pine(x, 210, scale, '#9fdca0'),
  ) +
    flat('M0,204Q170,180 340,200T672,194V240H0Z', '#a9de6e') +
    glow(516, 130, 100, '#fff9c0') +
    toadstool(300, 184, 0.8) +
    toadstool(358, 184, 0.5) +
    toadstool(628, 226, 0.8) +
    smallCat(510, 230, 0.66, {
      fur: '#f9a642',
      coat: 'tabby',
      eyes: 'big',
      mouth: 'o',
      cloth: CREAM,
      hat: solid('M-62,-186Q-56,-256 0,-256Q56,-256 62,-186Q0,-204 -62,-186Z', RED, {
        inside: flat(oval(-26, -220, 13) + oval(22, -232, 11) + oval(42, -204, 8), CREAM),
      }),
    }) +
    place(512, 44, icons.chick(), { scale: 0.72 }) +
    sparkle(410, 70, 12) +
    sparkle(604, 84, 10),
);

/** The cat dislikes water, so it goes to sea in a swim ring, while the fish jump for joy. */
const ocean = card(
  '梦幻海洋',
  '#c6ecff',
  '#3f9be0',
  glow(516, 110, 100, '#fff9c0') +
    flat(`M0,150${'q28,-22 56,0t56,0'.repeat(6)}V240H0Z`, '#8fd6ff') +
    smallCat(
      526,
      222,
      0.68,
      { fur: '#b9b4c4', eyes: 'squeezed', mouth: 'shout', cloth: GOLD, ...pawsUp('#b9b4c4') },
      6,
    ) +
    tube('M470,192Q526,222 586,200', 30, '#ff8a6b') +
    stroke('M496,191l-6,22M556,196l3,22', 12, CREAM) +
    flat(`M0,218${'q28,-16 56,0t56,0'.repeat(6)}V240H0Z`, '#5cc0ff') +
    fish(410, 140, 0.8, -35) +
    fish(628, 130, 0.7, 40) +
    each(
      [
        [612, 70, 9],
        [634, 48, 6],
        [428, 84, 7],
      ],
      (x, y, r) => hoop(oval(x, y, r), 2, '#ffffff', 1.5),
    ) +
    place(318, 112, solid(star(0, 0, 66, 52, 12), GOLD) + caption(0, 0, '十连抽', 30), { turn: -10 }),
);

/** An arched niche in the colour of a rank, in which a drawn hero stands. */
const stand = (color: string) =>
  picture(
    164,
    204,
    solid('M5,182V82A77,77 0 0 1 159,82V182Q159,198 143,198H21Q5,198 5,182Z', color, {
      inside:
        flat(oval(82, 100, 68), light(color, 0.4)) +
        flat(star(82, 100, 68, 40, 12), light(color, 0.65)) +
        flat(oval(82, 184, 60, 10), INK, 0.25),
    }),
  );

/**
 * Must stay above `curtain`, which reads `top` while the module loads; a `const` cannot be read
 * before its own line has run.
 */
const { left, right, top, bottom } = STAGE;
/**
 * The left curtain, drawn around a middle axis at x 0 and then moved to 360. Its inner edge at
 * -250 lands on 110. The stage mirrors this finished drawing and places it at 720, which puts the
 * other edge on 610, equally far from the middle. The golden tie ends at (-352, 430), the point
 * where the edge is gathered in, so the two have to be moved together.
 */
const curtain = place(
  360,
  0,
  solid(`M-600,${top - 10}H-250Q-250,260 -352,430Q-320,560 -330,690H-600Z`, RED, {
    inside: stroke('M-300,-100Q-296,240 -376,424M-370,-100Q-366,240 -410,424M-470,-100V680M-384,450V680', 8, '#c23f45'),
  }) + tube('M-450,420Q-400,452 -352,430', 16, GOLD),
);
/** A cat of the audience, seen from behind, waving a fish instead of a light stick. */
const fan = (x: number, y: number, turn: number) =>
  place(
    x,
    y,
    stroke('M46,20L74,-56', 18, '#2a1f5c') +
      fish(80, -84, 0.8, -70) +
      flat(`${oval(0, 0, 54, 44)}M-52,-10L-46,-66L-10,-40ZM52,-10L46,-66L10,-40Z`, '#2a1f5c') +
      flat(block(-52, 24, 104, 200, 40), '#2a1f5c'),
    { turn },
  );

/**
 * Painted from back to front: sky, sparkles, beams, glow, floor, platform, round podium, curtains,
 * valance and audience. Nearly everything is built around x 360. The arcs of the podium's side use
 * the radii 190 and 36 of its golden top, so the two meet exactly. The nine swags are 144 wide and
 * run from x -288 to 1008; they follow the curtains in order to hide their upper ends. The
 * sparkles take four sizes through `n % 4`: an `n` of 5 gives a radius of 6. The rows of the
 * audience go straight to `fan`, so they must hold x, y and turn in this order.
 */
export const limitDrawStage = () =>
  sky([0, '#2f2a78'], [0.5, '#6a55c0'], [1, '#3a2c7c']) +
  each(strewn(46, left, 0, right - left, 600), (x, y, n) => sparkle(x, y, 4 + (n % 4) * 2)) +
  both(side => flat(`M${360 + side * 250},-40L${360 - side * 190},650H${360 + side * 170}Z`, '#fff6c8', 0.16)) +
  glow(360, 450, 230, '#b5ebf5', 0.75) +
  flat(`M${left},640H${right}V${bottom}H${left}Z`, '#45358f') +
  solid(block(left - 10, 620, right - left + 20, 110, 4), '#c98a4b', { inside: stroke(`M${left},694H${right}`, 4) }) +
  solid('M170,628V654A190,36 0 0 0 550,654V628Z', '#e5861a') +
  solid(oval(360, 628, 190, 36), GOLD) +
  curtain +
  place(720, 0, mirror(curtain)) +
  Array.from({ length: 9 }, (_, i) => solid(`M${i * 144 - 288},${top - 10}V30q72,90 144,0V${top - 10}Z`, RED)).join(
    '',
  ) +
  each(
    [
      [-150, 1250, 6],
      [-30, 1290, -6],
      [90, 1268, 4],
      [610, 1300, -5],
      [750, 1262, 5],
      [870, 1286, -4],
    ],
    fan,
  );

/**
 * One finished drawing for both directions: `gengduobtn` shows it as it is and `previous`
 * mirrored, so the two buttons cannot drift apart.
 */
const arrow = knob(34, '#ffb53a', solid('M-10,-18L16,0L-10,18Z', CREAM, PART));
/**
 * Fixes the canvas, radius and text size, so the two buttons of the draw screen differ only in
 * icon, name and colour.
 */
const menuButton = (icon: string, name: string, color: string) =>
  centred(124, 132, medallion(icon, name, color, { radius: 48, size: 28, scale: 0.95 }));

/**
 * The stands are generated from `RANK`: each key there yields a picture called `stand-` plus the
 * key, so a new rank gets its stand without an edit here, and a renamed one changes the picture's
 * name. Everything in this object is drawn while the module loads, so the constants it uses must
 * stand above it.
 */
export const recruitAtlases: Atlases = {
  draw: {
    'leyuan-xiaochou': clowns,
    'leyuan-senlin': forest,
    'leyuan-haiyang': ocean,
    tujian: menuButton(icons.book(), '图鉴', '#9bd8ff'),
    likai: menuButton(icons.back(), '离开', '#ffd078'),
    ...Object.fromEntries(Object.entries(RANK).map(([rank, color]) => [`stand-${rank}`, stand(color)])),
  },
  limitdraw: {
    gengduobtn: centred(84, 88, arrow),
    previous: centred(84, 88, mirror(arrow)),
    'loading-1': picture(200, 30, groove(200, 30)),
    'loading-1$bar': picture(200, 30, filling(200, 30, GOLD)),
  },
};
