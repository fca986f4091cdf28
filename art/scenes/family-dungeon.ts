// The backgrounds of the family dungeon: the road through the demon king's land, and the cave of his guards.
import { CHAPTER_BOX, CHAPTER_CHEST, CHAPTER_SLOTS, GUARD_SPOTS, MAP_GROUP } from '../../common/family-dungeon-map.ts';
import { demonKing, hoard } from '../interface/family-dungeon.ts';
import { arch, block, both, each, flat, oval, place, polygon, puff, solid, stroke, tube } from '../kit/draw.ts';
import { cutFile, file, picture } from '../kit/picture.ts';
import type { Product } from '../kit/product.ts';
import { caption } from '../kit/text.ts';
import { icons, PART } from '../parts/icons.ts';
import { band, glow, STAGE, sky, stagePicture, stitches, strewn } from '../parts/landscape.ts';
import { mushroom } from '../parts/landscape-details.ts';
import { pine, tuft } from '../parts/town.ts';
import { wooden } from '../parts/widgets.ts';

/**
 * Builds the map and the guards' cave and hands them over as finished files. For the map, the
 * chapter slots become feet, the feet become a road that also runs on past both edges, and the
 * road becomes a dense row of points. Those points serve twice: the road is drawn through them,
 * and scenery too close to them is dropped. The cave arranges its roads and clearings round the
 * guard spots in the same way. Positions come from the shared dungeon map, so the drawings stay
 * under whatever is placed by it.
 */
interface Spot {
  readonly x: number;
  readonly y: number;
}

const SAND = '#f1d9ad';
const SAND_EDGE = '#5b4690';

/**
 * The tall middle crystal comes last in the list, so it stands in front of the two that lean
 * outwards. The foot is at 0,0, on the shadow.
 */
const crystals = (x: number, y: number, color: string, scale = 1) =>
  place(
    x,
    y,
    flat(oval(4, 2, 44, 9), '#2a2350', 0.25) +
      each(
        [
          [-22, 44, -24],
          [22, 52, 22],
          [0, 76, 0],
        ],
        (dx, height, turn) =>
          place(
            dx * 0.6,
            0,
            solid(polygon([-12, 0], [-15, 18 - height], [0, -height], [15, 18 - height], [12, 0]), color, {
              line: 3.6,
            }),
            { turn },
          ),
      ),
    { scale },
  );

/**
 * The board grows by 24 for each character, which is also the size of the lettering, plus 28 for
 * the margins: four characters give 124, from -62 to 62. It is drawn over the upper end of the
 * post.
 */
const signpost = (x: number, y: number, text: string, turn: number) =>
  place(
    x,
    y,
    tube('M0,0V-60', 10, wooden.dark) +
      solid(block(-text.length * 12 - 14, -104, text.length * 24 + 28, 52, 10), wooden.face) +
      caption(0, -79, text, 24),
    { turn },
  );

/**
 * The wider stroke leaves an edge of 6 on both sides of the sand. Roads that meet belong in one
 * path, as in the cave; in separate calls the edge of the later one would cut across the sand of
 * the earlier.
 */
const road = (path: string) => stroke(path, 92, SAND_EDGE) + stroke(path, 80, SAND) + stitches(path, '#c9a468', 0.8);

/**
 * The darker oval lies 12 lower than the sandy one and shows below it as the thickness of the
 * ground.
 */
const clearing = ({ x, y }: Spot, rx: number) =>
  solid(oval(x, y + 10, rx, rx * 0.34), '#b79a78', { ink: SAND_EDGE, shade: null, shine: null }) +
  solid(oval(x, y - 2, rx, rx * 0.34), SAND, { ink: SAND_EDGE, shade: null });

// ---- the map: both stretches as one picture, whose lower edge continues at its upper one

const LOOP_PX = 2 * MAP_GROUP.height;

/**
 * The feet come out group by group and in slot order, and the road visits them in that order. A
 * slot gives the upper left corner of a chapter's box; every group lies one MAP_GROUP.height below
 * the one before.
 */
const chapterFeet: readonly Spot[] = CHAPTER_SLOTS.flatMap((slots, group) =>
  slots.map(({ x, y }) => ({ x: x + CHAPTER_BOX.width / 2, y: group * MAP_GROUP.height + y + CHAPTER_BOX.footY })),
);

/** The road from the last chapter of the loop above to the first of the loop below. */
const roadSpots = [
  { ...chapterFeet.at(-1)!, y: chapterFeet.at(-1)!.y - LOOP_PX },
  ...chapterFeet,
  { ...chapterFeet[0]!, y: chapterFeet[0]!.y + LOOP_PX },
];

/**
 * The height changes evenly while the sideways move starts and ends gently: at t 0.25 it has
 * covered about 16 percent, at 0.5 half. The road therefore passes every foot straight up and
 * down, without a kink.
 */
const bendOf = (from: Spot, to: Spot, t: number): Spot => ({
  x: from.x + (to.x - from.x) * t * t * (3 - 2 * t),
  y: from.y + (to.y - from.y) * t,
});

/** Points along the road, close enough to draw it and to keep the scenery off it. */
const roadPoints = roadSpots
  .slice(1)
  .flatMap((to, i) => Array.from({ length: 40 }, (_, step) => bendOf(roadSpots[i]!, to, step / 40)));

const POND = { x: 390, y: 850 };
/**
 * The spot is kept apart from the drawing because isFree needs it too; land passes the same spot
 * to draw.
 */
const LANDMARKS: readonly (readonly [spot: Spot, draw: (x: number, y: number) => string])[] = [
  [
    POND,
    // A small pond for a moat, with a rubber duck for a crocodile.
    (x, y) =>
      solid(puff(x, y, 130, 66, 7, 0.12), '#6fd6d0', { ink: SAND_EDGE, shade: [0, 9], shine: null }) +
      stroke(`M${x - 60},${y + 22}q20,10 40,0M${x + 30},${y + 26}q20,10 40,0`, 4, '#ffffff', 0.7) +
      place(x + 6, y - 10, icons.chick(), { scale: 1.1 }) +
      signpost(x - 30, y - 70, '小心鳄鱼', -5),
  ],
  [{ x: 830, y: 1500 }, (x, y) => signpost(x, y, '宝藏不在前面', 4)],
  [{ x: 800, y: 2330 }, (x, y) => place(x, y, hoard(), { scale: 0.7 }) + signpost(x + 10, y - 56, '这是假的', 7)],
  [{ x: 370, y: 2990 }, (x, y) => signpost(x, y, '猫咪止步', -6) + place(x + 62, y - 8, icons.fish(), { scale: 0.8 })],
];

/**
 * A spot must pass three tests: clear of the road, of the chapters and of the landmarks. The
 * distance to the road is measured from 30 above the foot of the thing, and 118 leaves 72 beyond
 * the road's half width of 46. Round a chapter foot at y 500, heights from 310 to 670 are barred
 * within 190 to either side.
 */
const isFree = (x: number, y: number) =>
  roadPoints.every(point => Math.hypot(point.x - x, point.y - y + 30) > 118) &&
  chapterFeet.every(foot => Math.abs(foot.x - x) > 190 || y < foot.y - 190 || y > foot.y + 170) &&
  LANDMARKS.every(([spot]) => Math.hypot(spot.x - x, spot.y - y) > 185);

/**
 * Picked by the spot's number modulo the length: 9 gives 9 % 7 = 2, the tuft. Adding or removing
 * an entry changes what grows all over the map.
 */
const SCENERY: readonly ((x: number, y: number) => string)[] = [
  (x, y) => pine(x, y, 1.1, '#4b9a9a'),
  (x, y) => crystals(x, y, '#7fe0ff', 0.9),
  (x, y) => tuft(x, y, 1.3, '#a893dc'),
  (x, y) => mushroom(x, y, '#ff8ab8', 1.1),
  (x, y) => pine(x, y, 0.9, '#57809f'),
  (x, y) => place(x, y, icons.coin(), { scale: 0.42 }),
  (x, y) => crystals(x, y, '#ff9ad5', 0.7),
];

/**
 * The upper and lower edges have to match. The patches of colour keep 70 away from both, more than
 * their greatest half height of 50, so plain ground meets there, and the road continues across by
 * itself. Scenery starts at 150 to leave room for its height, and is sorted by y so that nearer
 * things overlap farther ones.
 */
const land = () =>
  picture(
    MAP_GROUP.width,
    LOOP_PX,
    flat(block(0, 0, MAP_GROUP.width, LOOP_PX, 0), '#8370bd') +
      each(strewn(44, 0, 70, MAP_GROUP.width, LOOP_PX - 140), (x, y, n) =>
        flat(oval(x, y, 90 + (n % 5) * 18, 30 + (n % 3) * 10), n % 2 ? '#8e7bc7' : '#7a66b4'),
      ) +
      road(`M${roadPoints.map(({ x, y }) => `${x.toFixed(1)},${y.toFixed(1)}`).join('L')}`) +
      chapterFeet.map(({ x, y }) => clearing({ x, y: y - 8 }, 136)).join('') +
      LANDMARKS.map(([{ x, y }, draw]) => draw(x, y)).join('') +
      strewn(150, 40, 150, MAP_GROUP.width - 80, LOOP_PX - 175)
        .filter(([x, y]) => isFree(x, y))
        .sort((a, b) => a[1] - b[1])
        .map(([x, y, n]) => SCENERY[n % SCENERY.length]!(x, y))
        .join(''),
  );

// ---- the cave

const WALL_FOOT_Y = 330;

const torch = (x: number, y: number) =>
  glow(x, y - 30, 110, '#ffcb5e', 0.45) +
  tube(`M${x},${y}v52`, 10, wooden.dark) +
  solid(`M${x},${y - 62}q34,40 16,56q-16,12 -32,0q-18,-16 16,-56Z`, '#ff9a2e', { line: 3.6 }) +
  flat(oval(x, y - 16, 8, 12), '#fff3a0');

function cave(): string {
  const { left, top, right, bottom } = STAGE;
  // Relies on the order of GUARD_SPOTS: four outer guards first, then the one in the middle.
  const [first, second, third, fourth, middle] = GUARD_SPOTS;
  // The control point has the guard's x and the middle's y, so a road leaves its guard vertically
  // and arrives level.
  const paths = [first, second, third, fourth].map(({ x, y }) => `M${x},${y}Q${x},${middle.y} ${middle.x},${middle.y}`);
  // The rock teeth are 90 wide and 90 apart, so they close without gaps. Their tips come from a
  // remainder, 50, 87, 54, 91 and so on, which looks uneven but is the same on every run. The
  // loose crystals choose their colour by height: 520 divides by 20 and is blue, 790 does not and
  // is pink.
  return (
    sky([0, '#2f2660'], [0.3, '#54428f']) +
    band(WALL_FOOT_Y, bottom, [0, '#6c58a8'], [1, '#8974c4']) +
    stroke(`M${left},${WALL_FOOT_Y}H${right}`, 5, '#3d3070') +
    Array.from({ length: 13 }, (_, i) => left + 45 + i * 90)
      .map((x, i) => flat(polygon([x - 45, top], [x + 45, top], [x, 50 + ((i * 37) % 70)]), '#251d4f'))
      .join('') +
    solid(arch(360, WALL_FOOT_Y + 2, 210, 200), '#8f86ad') +
    solid(arch(360, WALL_FOOT_Y + 2, 164, 172), '#b0703c', {
      inside: stroke('M320,150V340M360,150V340M400,150V340', 3, wooden.deep),
    }) +
    place(360, 256, demonKing(), { scale: 0.62 }) +
    both(side => torch(360 + side * 136, 230)) +
    place(90, WALL_FOOT_Y - 6, hoard(), { scale: 0.62 }) +
    place(CHAPTER_CHEST.x, WALL_FOOT_Y + 8, hoard(), { scale: 0.86 }) +
    road(`M360,${WALL_FOOT_Y + 48}V${bottom}${paths.join('')}`) +
    solid(block(290, WALL_FOOT_Y + 4, 140, 40, 8), '#e8564f', { ...PART }) +
    caption(360, WALL_FOOT_Y + 24, '请擦爪', 22) +
    GUARD_SPOTS.map(spot => clearing({ ...spot, y: spot.y - 8 }, 112)).join('') +
    each(
      [
        [-110, 520],
        [830, 700],
        [70, 790],
        [-140, 1040],
        [668, 830],
        [850, 1150],
        [70, 1260],
        [660, 1250],
      ],
      (x, y) => crystals(x, y, y % 20 ? '#ff9ad5' : '#7fe0ff'),
    ) +
    each(
      [
        [-60, 760],
        [800, 470],
        [790, 960],
        [-70, 1240],
      ],
      (x, y) => mushroom(x, y, '#ff8ab8', 1.2),
    )
  );
}

export function familyDungeonBackgrounds(): Product[] {
  // Drawn once and cut twice, so both halves agree along the cut.
  const map = land();
  // The first file takes the map from y 0, the second from MAP_GROUP.height. The spread supplies
  // width and height and comes last, so it would win over x and y if it ever held them.
  return [
    ...[0, 1].map(i =>
      cutFile(`res/scenebg/jiazumowangbz_0${i + 1}.png`, map, { x: 0, y: i * MAP_GROUP.height, ...MAP_GROUP }, 84),
    ),
    file('res/scenebg/jiazumowangbz.png', stagePicture(cave()), 84),
  ];
}
