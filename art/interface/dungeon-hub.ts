// The six scenes of the daily-dungeon hub. Their left half stays calm, because the entry's texts stand there.
import type { Pictures } from '../kit/atlas.ts';
import {
  block,
  bold,
  both,
  each,
  flat,
  GOLD,
  hoop,
  INK,
  oval,
  place,
  puff,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { icons } from '../parts/icons.ts';
import { glow, wash } from '../parts/landscape.ts';
import { hardHat } from '../parts/miners.ts';
import { smith } from './equipment-cats.ts';

/**
 * Layers strings of SVG markup over a full-size colour wash and returns the finished pictures.
 * scene paints its arguments in order, so a later one covers an earlier one: sky details come
 * first, then the ground, then figures and props. The scenes are built once while the module
 * loads, so shared constants such as starField, nightcap and scoop must stand above the scenes
 * that read them. Coordinates count in the 660 by 210 picture with y growing downwards, but pieces
 * handed to place or worn by a cat use their own origin. The results leave through hubScenes.
 */
const [WIDTH, HEIGHT] = [660, 210];
/**
 * Options for small parts such as eyes, the sword's guard or the mouse: a 3.4 outline, with shade
 * and shine set to null.
 */
const PLAIN = { line: 3.4, shade: null, shine: null } as const;

/**
 * Takes the two ends of the background wash and then the layers, from the back to the front.
 */
function scene(top: string, bottom: string, ...things: string[]) {
  const { id, def } = wash([0, top], [1, bottom]);
  // The gradient's definition has to travel in the same markup, because the rectangle's fill finds
  // it by id. The layers are joined with an empty separator, since an array put straight into the
  // template would leave commas between them.
  return picture(
    WIDTH,
    HEIGHT,
    `${def}<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#${id})"/>${things.join('')}`,
  );
}

/**
 * A hill on the left and a dip on the right, closed along the picture's lower edge. T mirrors the
 * first control point, so with y = 176 the curve peaks near 168, passes 176 at x = 330, sinks to
 * about 183 and ends at 172. Props on the right stand on the lower part.
 */
const ground = (color: string, y = 176) => flat(`M0,${y}Q170,${y - 16} 330,${y}T${WIDTH},${y - 4}V${HEIGHT}H0Z`, color);
/**
 * Positional shorthand for place: the drawing's own origin lands on (x, y), at full size and
 * unturned unless told otherwise.
 */
const icon = (x: number, y: number, drawing: string, scale = 1, turn = 0) => place(x, y, drawing, { scale, turn });
/**
 * The inner radius follows the outer one at 35 percent, so a radius of 14 gives 4.9 and the shape
 * stays equally slim at each size.
 */
const sparkle = (x: number, y: number, radius: number, color = '#fff6c8') =>
  flat(star(x, y, radius, radius * 0.35, 4), color);
/**
 * One string shared by souls, dream and expedition, so moving a star moves it in all three. The
 * lowest centre is at y = 120, well above the ground line.
 */
const starField = each(
  [
    [24, 20, 6],
    [150, 14, 4],
    [290, 28, 8],
    [330, 96, 5],
    [250, 100, 4],
    [410, 18, 5],
    [520, 16, 4],
    [636, 120, 6],
    [90, 104, 5],
  ],
  (x, y, radius) => sparkle(x, y, radius),
);
/**
 * The second letter is larger and sits up and to the right: snore(322, 62) puts z at (322, 62) and
 * Z at (339, 44).
 */
const snore = (x: number, y: number) => caption(x, y, 'z', 22) + caption(x + 17, y - 18, 'Z', 28);

/** The smith has hammered his sword into a wave; a mouse has already moved into the helmet. */
const forge = scene(
  '#57b9c4',
  '#b5ebd9',
  each([[0], [1], [2], [3]], row =>
    Array.from({ length: 7 }, (_, i) =>
      flat(block(6 + i * 88 + (row % 2) * 36, 6 + row * 42, 80, 34, 8), '#ffffff', 0.12),
    ).join(''),
  ),
  ground('#a86d36'),
  glow(520, 120, 88, '#fff3a0'),
  solid('M462,132H574Q566,156 540,158V178H556V196H484V178H498V158Q472,154 462,132Z', '#7d8aa6'),
  tube('M490,124Q506,100 522,120T554,112T582,124', 15, '#ff9a4a'),
  solid(block(476, 110, 10, 28, 4), GOLD, PLAIN),
  place(398, 198, smith(true), { scale: 0.7 }),
  sparkle(548, 72, 14, GOLD) + sparkle(580, 88, 9, GOLD) + sparkle(566, 46, 7, GOLD),
  tube('M626,192Q650,194 646,172', 6, '#ffb3c4', { line: 2.6 }),
  solid(oval(610, 182, 20, 16), '#d9d2dc', PLAIN),
  flat(oval(602, 184, 2.4), INK) + flat(oval(614, 184, 2.4), INK) + flat(oval(608, 190, 3, 2.2), '#ff8a8a'),
  icon(610, 156, icons.helmet(), 0.8, 10),
);

/** The cat sleeps on, while its soul sneaks off to the fish. */
const souls = scene(
  '#4b3f94',
  '#9a7fd6',
  starField,
  ground('#5a4a9e'),
  solid(oval(404, 190, 74, 15), '#e8564f'),
  smallCat(404, 192, 0.62, { fur: '#f9a642', coat: 'tabby', eyes: 'closed', mouth: 'o', tilt: 12, cloth: '#9bd8ff' }),
  snore(322, 62),
  glow(540, 84, 76, '#d8f6ff', 0.7),
  stroke('M424,140Q480,160 490,128T530,110', 9, '#d8f6ff', 0.75),
  icon(540, 80, icons.soul(), 1.5, 16),
  solid(oval(590, 188, 46, 11), '#fff3dc', { shine: null }),
  icon(590, 170, icons.fish(), 1.05),
  stroke('M592,142Q584,132 592,122M610,144Q602,134 610,124', 3.4, '#ffffff', 0.7),
  icon(606, 52, icons.heart(), 0.42, 14),
);

/** The cannon is loaded with balls of wool, and the planet has had enough of it. */
const bombardment = scene(
  '#e8605a',
  '#ffd08a',
  ground('#b5563f', 182),
  solid(oval(582, 80, 60), '#a67be0', {
    inside: flat(oval(612, 46, 16, 10), '#8558c4') + flat(oval(552, 116, 18, 11), '#8558c4'),
  }),
  both(side => solid(oval(576 + side * 20, 76, 12, 14), '#ffffff', PLAIN) + flat(oval(572 + side * 20, 80, 5), INK)),
  stroke('M542,54L568,66M610,54L584,66', 6) + stroke('M560,110Q576,96 592,110', 5),
  stroke('M560,22Q600,60 640,66M586,20Q630,70 618,128', 4, '#ff8fb1'),
  stroke('M456,124Q462,96 478,104T494,72', 4, '#fff3dc'),
  solid(oval(498, 60, 19), '#ff8fb1', { inside: stroke('M480,54Q498,44 516,56M482,68Q498,56 516,68', 2.6, '#c2527c') }),
  solid(puff(470, 128, 20, 17, 7), '#fff8e8', PLAIN),
  icon(432, 158, icons.cannon(), 1.5),
  smallCat(350, 200, 0.52, {
    fur: '#fff1dc',
    coat: 'patch',
    eyes: 'squeezed',
    mouth: 'shout',
    cloth: '#7fbf5a',
    tilt: -8,
    armL: [-84, -170, -100, -90],
    armR: [84, -170, 100, -90],
    frontL: solid(oval(-84, -176, 19), '#fff1dc'),
    frontR: solid(oval(84, -176, 19), '#fff1dc'),
  }),
);

/**
 * Drawn in the coordinates of the cat that wears it, where the head lies at negative y. The white
 * band follows the cloth so that it covers the lower edge, and the bobble sits on the drooping tip
 * near (104, -204).
 */
export const nightcap =
  solid('M-50,-196Q-20,-276 50,-258Q96,-244 104,-204Q70,-232 50,-196Z', '#5cc0ff') +
  tube('M-50,-196Q0,-210 50,-196', 20, '#ffffff') +
  solid(oval(106, -198, 15), '#ffffff');

/** Other sleepers count sheep; this one counts fish. */
const dream = scene(
  '#5560c4',
  '#f5b5dc',
  starField,
  flat(puff(130, 196, 110, 6, 12), '#ffffff', 0.3),
  smallCat(384, 200, 0.62, { fur: '#b9b4c4', eyes: 'closed', mouth: 'w', tilt: -10, cloth: '#5cc0ff', hat: nightcap }),
  solid(puff(384, 180, 66, 10, 11), '#ffffff', { shine: null }),
  solid(oval(458, 132, 6), '#ffffff', PLAIN),
  solid(puff(556, 102, 76, 66, 11), '#fff8e8', { shine: null }),
  tube('M526,140H590', 9, '#e2aa68', { line: 3 }),
  each([[536], [558], [580]], x => solid(`M${x - 6},158V126L${x},118L${x + 6},126V158Z`, '#e2aa68', PLAIN)),
  stroke('M500,132Q506,98 526,86M590,86Q610,98 614,130', 3, '#b9b2e6'),
  icon(558, 80, icons.fish(), 0.95, -8),
  caption(556, 46, '99…', 22, { fill: '#7c3c00', outline: 0 }),
);

/** The space helmet is a fishbowl, and its tenant has come along. */
export const fishbowl =
  flat(oval(0, -156, 118), '#bfeaff', 0.3) +
  icon(44, -236, icons.fish(), 0.9, -10) +
  hoop(oval(0, -156, 118), 4, '#e6f8ff') +
  stroke('M-94,-186Q-84,-226 -52,-244', 8, '#ffffff', 0.8);

/**
 * Points to the right, with the flame on the left. The box comes after flame and nose and overlaps
 * each by 2 units, because they begin at x = -62 and 62 while its sides are at -64 and 64. The
 * caption says "handle with care".
 */
export const cardboardRocket =
  solid('M-62,-22L-132,-30L-108,-8L-156,4L-108,14L-128,36L-62,28Z', '#ff9a4a', {
    inside: flat('M-62,-10L-112,4L-62,18Z', '#fff3a0'),
  }) +
  solid('M62,-28L116,4L62,36Z', '#e8564f') +
  solid(block(-64, -28, 128, 64, 6), '#dba665') +
  caption(0, 6, '轻拿轻放', 22, { fill: '#8a5a2e', outline: 0 });

/**
 * Cat and rocket share one place call, so the turn of -8 tips them together. The rocket is drawn
 * second and hides the cat's feet. Its flame ends near x = 328, just about the middle of the
 * picture.
 */
const expedition = scene(
  '#23306e',
  '#3f8fc4',
  starField,
  icon(604, 54, icons.planet(), 1.3, -10),
  stroke('M340,70H392M318,112H372M560,186H620', 4, '#ffffff', 0.4),
  place(
    482,
    158,
    smallCat(0, 4, 0.52, { fur: '#f9a642', eyes: 'big', mouth: 'grin', cloth: '#ffffff', tail: '', visor: fishbowl }) +
      bold(cardboardRocket, 1.5),
    { turn: -8 },
  ),
);

/**
 * The origin is the grip, and (88, -84) repeats the hand position that mine gives in armR and in
 * the paw's oval. Move all three together, or the scoop leaves the paw. The turn of 26 swings the
 * blade and the gem about that grip.
 */
const scoop = place(
  88,
  -84,
  tube('M0,10V-34', 13, '#5cc0ff') +
    solid(block(-26, -90, 52, 58, 12), '#5cc0ff', {
      inside: stroke('M-11,-76V-48M0,-76V-48M11,-76V-48', 4, '#2b8fdc'),
    }) +
    icon(0, -104, icons.gem(), 1.1),
  { turn: 26 },
);

/** The mine is a litter tray, and today it holds real treasure. */
const mine = scene(
  '#6b5670',
  '#b08f80',
  each(
    [
      [40, 30],
      [250, 20],
      [310, 44],
      [560, 26],
      [620, 40],
    ],
    (x, length) => flat(`M${x - 20},0L${x},${length}L${x + 20},0Z`, '#54405c'),
  ),
  ground('#7a5c58'),
  glow(540, 130, 78, '#ffe98a'),
  smallCat(398, 198, 0.66, {
    fur: '#fff1dc',
    coat: 'patch',
    coatColor: '#8a7a80',
    eyes: 'big',
    mouth: 'o',
    turn: 0.8,
    cloth: '#ff8a6b',
    tail: 'M-40,-26C-70,-22 -88,-44 -80,-72',
    hat: hardHat,
    armR: [88, -84, 66, -62],
    frontR: scoop + solid(oval(88, -84, 14), '#fff1dc'),
  }),
  solid('M478,164Q500,136 528,146Q556,120 584,144Q612,138 626,164Z', '#f8e3b0'),
  each(
    [
      [520, 142, -14],
      [556, 126, 8],
      [590, 142, 20],
    ],
    (x, y, turn) => icon(x, y, icons.coin(), 0.58, turn),
  ),
  solid('M470,160H634L622,198H482Z', '#57b9c4'),
  caption(552, 180, '猫砂', 22),
  sparkle(606, 104, 12) + sparkle(560, 84, 8),
);

/**
 * Ties each finished scene to its key in the atlas. satisfies checks the values against Pictures
 * while the exact keys stay in the type.
 */
export const hubScenes = {
  zhuangbeifuben: forge,
  yuanzheng: souls,
  shijieboss: bombardment,
  tongtianta: dream,
  xingqiutanxian: expedition,
  kuanchanzhengduo: mine,
} satisfies Pictures;
