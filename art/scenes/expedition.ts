// The backgrounds of the expeditions: the dreamer's bedroom, the dream itself, and the sky of the planets.
import { DREAM_CHEST, DREAM_CLOUDS, PLANET_CHEST, PLANET_TOPS } from '../../common/expedition-map.ts';
import { cardboardRocket, fishbowl, nightcap } from '../interface/dungeon-hub.ts';
import { arch, block, bold, both, each, flat, oval, place, puff, solid, star, stroke, tube } from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { fish, icons, PART } from '../parts/icons.ts';
import { across, band, glow, pawPrints, STAGE, sky, stitches, strewn } from '../parts/landscape.ts';
import { wooden } from '../parts/widgets.ts';

/**
 * Draws three backgrounds as strings of shapes, painted from back to front. Small builders for
 * stars, clouds, winged fish and wool return pieces that the scenes share; a ball of wool turns up
 * in all three. The dream and the planets take the places of chests and stops from the shared
 * expedition map and derive the thread, the stitched way and the planets from them, so these
 * follow when the map changes. The bedroom and the loose decorations use fixed coordinates and
 * stay where they are.
 */
interface Spot {
  readonly x: number;
  readonly y: number;
}

const { left, top, right, bottom } = STAGE;

/**
 * The third value of each strewn spot picks the shape: multiples of 3 become four-pointed stars,
 * the rest dots. So 9 gives a star of radius 7 + 2 = 9, and 10 a dot of radius 2.
 */
const starField = (count: number, height: number) =>
  each(strewn(count, left + 20, top + 20, right - left - 40, height), (x, y, n) =>
    n % 3 ? flat(oval(x, y, 2 + (n % 2)), '#ffffff', 0.6) : flat(star(x, y, 7 + (n % 7), 3, 4), '#fff6c8', 0.9),
  );

/** A line through the spots that bows to one side and then the other. */
const winding = (spots: readonly Spot[]) =>
  spots
    .map(({ x, y }, i) => {
      // Undefined for the first spot, which therefore starts the path with a move instead of a
      // curve.
      const last = spots[i - 1];
      // The curve leaves a spot straight upwards and reaches the next from straight below, so the
      // line has no corner where two curves meet. From 250,1190 the first control point is
      // 250,1080. This suits spots listed from the bottom up; a spot lower than the one before it
      // would make a loop.
      return last ? `C${last.x},${last.y - 110} ${x},${y + 110} ${x},${y}` : `M${x},${y}`;
    })
    .join('');

/**
 * Each letter stands 28 further right and 34 higher than the last and is 10 larger: sizes 28, 38
 * and 48.
 */
const snore = (x: number, y: number) =>
  each([[0], [1], [2]], i => caption(x + i * 28, y - i * 34, 'Z', 28 + i * 10, { fill: '#bfe6ff' }));

const dreamCloud = (x: number, y: number, rx: number, ry: number, color = '#fffaf2') =>
  solid(puff(x, y, rx, ry, 11), color, { ink: '#6b4a8c', shade: [0, -10], shine: null, shadeColor: '#8a5ad0' });

/**
 * The wing is drawn first, so the body covers its root.
 */
const wingedFish = (x: number, y: number, color: string, scale: number, turn = 0) =>
  place(x, y, solid('M0,-8Q-14,-44 -40,-40Q-34,-28 -26,-26Q-26,-14 -12,-6Z', '#ffffff', PART) + fish(color), {
    scale,
    turn,
  });

/**
 * Drawn round 0,0 for the caller to place. The threads scale with the radius, but their width of 4
 * does not. With radius 100, the thread for -0.5 runs from -100,-30 to 100,-50 and bends towards
 * 0,-100.
 */
const yarn = (radius: number, color: string, thread: string) =>
  solid(oval(0, 0, radius), color, {
    inside: each([[-0.5], [-0.1], [0.3], [0.7]], at =>
      stroke(`M${-radius},${radius * (at + 0.2)}Q0,${radius * (at - 0.5)} ${radius},${radius * at}`, 4, thread),
    ),
  });

/**
 * Where wall and floor meet; the skirting from 774 to 804 covers the seam. The floorboards follow
 * this value, but the window, bed and box have heights of their own and would have to be moved by
 * hand.
 */
const FLOOR_Y = 800;

/** The cat has a fine bed, and sleeps in the box that it came in. A mouse has taken the bed. */
export const bedroom = () =>
  sky([0, '#39377f'], [0.6, '#7468bd']) +
  pawPrints(left + 30, top + 30, right - 100, FLOOR_Y - 110, '#ffffff', 0.06) +
  band(FLOOR_Y, bottom, [0, '#8f6488'], [1, '#5d3f6e']) +
  each([[60], [140], [240], [360], [500]], y => stroke(`M${left},${FLOOR_Y + y}H${right}`, 4, '#4a2f5c', 0.5)) +
  solid(block(left + 4, FLOOR_Y - 26, right - left - 8, 30, 2), '#c9b2e6', { ...PART }) +
  // The window, with the moon in it.
  solid(arch(150, 640, 190, 270), wooden.face) +
  solid(arch(150, 626, 162, 242), '#232a66', {
    ...PART,
    inside: glow(130, 470, 90, '#fff3a0', 0.5) + place(124, 462, icons.moon(), { scale: 1.2 }),
  }) +
  tube('M150,388V624M72,530H228', 10, wooden.face, { line: 3 }) +
  // The bed.
  solid(arch(590, 810, 220, 230), wooden.face) +
  solid(block(520, 668, 140, 60, 26), '#fffaf2') +
  both(
    side => solid(oval(590 + side * 22, 672, 15), '#d9d2dc', PART) + flat(oval(590 + side * 22, 672, 8), '#ffb3c4'),
  ) +
  solid(oval(590, 696, 27, 23), '#d9d2dc', PART) +
  both(side => stroke(`M${584 + side * 11},694q6,6 12,0`, 3)) +
  flat(oval(590, 706, 4, 3), '#ff8a8a') +
  solid('M492,716H688L706,846H474Z', '#ff9fc0', {
    inside: each(strewn(12, 490, 750, 200, 90), (x, y, n) => flat(star(x, y, 9, 4.5, 5, n * 20), '#fff6c8')),
  }) +
  solid(block(486, 712, 208, 28, 12), '#fffaf2', PART) +
  // The dream above the sleeper.
  dreamCloud(470, 300, 180, 130) +
  solid(oval(418, 490, 20), '#fffaf2', { ...PART, ink: '#6b4a8c' }) +
  solid(oval(398, 540, 12), '#fffaf2', { ...PART, ink: '#6b4a8c' }) +
  glow(470, 310, 120, '#ffe98a') +
  place(470, 320, icons.chest(), { scale: 2.2 }) +
  wingedFish(362, 262, '#57b9f2', 1.1, -20) +
  wingedFish(584, 250, '#ff9a4a', 1, 18) +
  // The sleeper in its box.
  flat(oval(300, 868, 220, 40), '#c9b2e6', 0.5) +
  solid('M170,752L196,706H404L430,752Z', '#a8763e') +
  smallCat(300, 828, 1.1, {
    fur: '#f9a642',
    coat: 'tabby',
    eyes: 'closed',
    mouth: 'o',
    tilt: 10,
    cloth: '#5cc0ff',
    tail: '',
    hat: nightcap,
  }) +
  solid(block(170, 748, 260, 130, 8), '#dba665') +
  both(side => solid(`M${300 + side * 130},748L${300 + side * 172},790L${300 + side * 130},806Z`, '#e9bd80', PART)) +
  caption(300, 818, '豪华猫床', 36, { fill: '#8a5a2e', outline: 0 }) +
  snore(446, 600) +
  place(60, 850, yarn(30, '#5fd0a8', '#2f9674'));

/** One bank of clouds along the foot of the dream, down to the end of the tallest window. */
const cloudBank =
  across(1260, STAGE.bottom) + [-200, -70, 190, 480, 760, 900].map(x => puff(x, 1290, 140, 90, 10)).join('');
/** Stands in the cloud bank. */
const rainbowArc = (rx: number, ry: number) => `M${360 - rx},1300V1010A${rx},${ry},0,0,1,${360 + rx},1010V1300`;

/** A thread of wool leads from cloud to cloud, up to the chest. */
export function dream() {
  // Both the end of the thread and the middle of the cloud below the chest. The cloud is painted
  // after the thread and hides its loose end.
  const chestCloud = { x: DREAM_CHEST.x - 36, y: DREAM_CHEST.y + 72 };
  const ball = { x: 250, y: 1190 };
  // The order of DREAM_CLOUDS is the order in which the thread visits them, so they have to be
  // listed from the ball upwards.
  const thread = winding([ball, ...DREAM_CLOUDS, chestCloud]);
  // From the outermost band inwards. Each band is 26 wide and its radii are 26 smaller than the
  // last, 520, 494, 468 and 442 across, so the bands touch without a gap.
  const rainbow = ['#ff9fc0', '#ffe98a', '#9bf0c8', '#9bd8ff'];
  // The cloud bank has to follow the rainbow, whose feet run down to 1300 and would otherwise show
  // in front of it.
  return (
    sky([0, '#4a48ad'], [0.45, '#a483e0'], [0.8, '#f7b8dc'], [1, '#ffe3cf']) +
    starField(90, 1000) +
    rainbow.map((color, i) => stroke(rainbowArc(520 - i * 26, 390 - i * 26), 26, color, 0.22)).join('') +
    glow(250, 190, 150, '#fff3a0', 0.5) +
    place(250, 190, icons.moon(), { scale: 2.1, turn: -10 }) +
    each(
      [
        [-40, 420, 130],
        [780, 420, 120],
        [760, 800, 130],
        [0, 860, 140],
      ],
      (x, y, rx) => flat(puff(x, y, rx, 34, 10), '#ffffff', 0.25),
    ) +
    flat(cloudBank, '#fdeaf0') +
    tube(thread, 12, '#ff8fb1', { line: 3, ink: '#6b4a8c' }) +
    place(ball.x, ball.y, yarn(48, '#ff8fb1', '#c2527c')) +
    glow(DREAM_CHEST.x, DREAM_CHEST.y, 150, '#fff6b0', 0.7) +
    dreamCloud(chestCloud.x, chestCloud.y, 126, 30, '#fff3c4') +
    wingedFish(240, 610, '#57b9f2', 1.3, -12) +
    wingedFish(650, 860, '#ff9a4a', 1.1, 14) +
    wingedFish(90, 460, '#5fd0a8', 0.9, -6)
  );
}

/**
 * The moon, the wool and the ringed planet share this radius, because planetSky uses it to turn
 * the top of a planet into its middle.
 */
const PLANET_RADIUS = 104;

const crateredMoon = solid(oval(0, 0, PLANET_RADIUS), '#a98be8', {
  inside: each(
    [
      [-68, 14, 20],
      [62, 34, 24],
      [-10, 62, 16],
      [84, -14, 11],
    ],
    (x, y, radius) => solid(oval(x, y, radius), '#8560c9', PART),
  ),
});

/**
 * The ring is open: it starts and ends about 104 from the middle, right at the planet's edge, and
 * only its front is drawn. That makes it seem to pass behind.
 */
const ringedPlanet =
  solid(oval(0, 0, PLANET_RADIUS), '#5fd0a8', {
    inside: each([[6], [56]], y => stroke(`M-110,${y}Q0,${y + 34} 110,${y}`, 16, '#b5ebd9')),
  }) + tube('M-102,-18C-190,30 -60,62 40,30C130,4 170,-50 98,-38', 14, '#ffe2a8', { line: 3.6 });

/** Three little planets, one of them a ball of wool, and the way from one to the next. */
export function planetSky() {
  // Matched to PLANET_TOPS by index, so that list may hold at most three entries; a fourth would
  // find no drawing.
  const planets = [crateredMoon, yarn(PLANET_RADIUS, '#ff8fb1', '#c2527c'), ringedPlanet];
  // A planet's upper edge lies 14 above its spot on the map, so that what stands there sinks in a
  // little: y 300 gives a middle of 390 and an edge at 286.
  const middles = PLANET_TOPS.map(({ x, y }) => ({ x, y: y + PLANET_RADIUS - 14 }));
  const astronaut =
    smallCat(0, 4, 0.52, { fur: '#f9a642', eyes: 'big', mouth: 'grin', cloth: '#ffffff', tail: '', visor: fishbowl }) +
    bold(cardboardRocket, 1.5);
  // The middle of the saucer, 56 below the chest's spot, and also the last point of the stitched
  // way. The middle light sits 4 lower than the outer two, to follow the curve of the rim.
  const [chestX, chestY] = [PLANET_CHEST.x, PLANET_CHEST.y + 56];
  // The way is stitched from middle to middle before the planets are painted, so they cover it and
  // it shows just in the gaps.
  return (
    sky([0, '#1c2158'], [0.55, '#2c4a96'], [1, '#3f8fc4']) +
    glow(120, 420, 300, '#a45ad6', 0.45) +
    glow(640, 760, 280, '#4fd0d0', 0.3) +
    starField(150, bottom - top - 40) +
    stitches(`M${[...middles, { x: chestX, y: chestY }].map(({ x, y }) => `${x},${y}`).join('L')}`, '#fff6c8', 0.6, 6) +
    middles.map(({ x, y }, i) => place(x, y, planets[i]!)).join('') +
    glow(chestX, PLANET_CHEST.y, 120, '#fff6b0', 0.5) +
    solid(oval(chestX, chestY + 10, 46, 22), '#9bd8ff') +
    solid(oval(chestX, chestY, 88, 20), '#d5e0ec') +
    each([[-56], [0], [56]], x => flat(oval(chestX + x, chestY + (x ? 7 : 11), 6, 4), '#ffc928')) +
    place(626, 580, astronaut, { scale: 0.66, turn: -22 }) +
    place(-64, 600, icons.planet(), { scale: 1.6 }) +
    place(830, 900, icons.planet(), { scale: 1.2, turn: 20 }) +
    place(130, 940, fish('#9bd8ff'), { scale: 0.8, turn: -24 }) +
    stroke(oval(130, 940, 36), 3, '#e6f8ff', 0.8)
  );
}
