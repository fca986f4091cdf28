// The home town: the ground that cats walk on, and the houses that stand on it as pictures of their own.

import type { Pictures } from '../kit/atlas.ts';
import { each, flat, mix, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { centred, type Picture } from '../kit/picture.ts';
import { band, faint, roads, rolling, sky } from '../parts/landscape.ts';
import { butterfly, catCloud, mouseHole, mushroom } from '../parts/landscape-details.ts';
import {
  bush,
  CAVE_MOUTH,
  cloud,
  fangs,
  fence,
  flower,
  houses,
  lampPost,
  pine,
  rabbit,
  roundTree,
  tuft,
} from '../parts/town.ts';
import { sign } from '../parts/widgets.ts';

/**
 * Builds the town's ground as one picture, the houses as separate ones, and sixteen pictures of
 * light for the cave's mouth. What ties them together is the height of a thing's foot: outlineAt
 * turns it into an outline colour, for greenery and houses alike, so they look equally far away
 * when put together. The ground is drawn while the module loads, so the constants and helpers that
 * town() reads must be declared above homeGround. The pictures of light go through the same house
 * helper as the cave itself.
 */
const SKY = [
  [0, '#4fb0f4'],
  [0.26, '#a6dffb'],
  [0.4, '#fdf4d4'],
] as const;

/**
 * The second square carries the ring and the fish, which town() draws at 346,942 with numbers of
 * its own; move them together.
 */
const SQUARES = [
  { x: 372, y: 736, rx: 168, ry: 50 },
  { x: 346, y: 942, rx: 140, ry: 62 },
];
/** Every road leads to a door. */
const WAYS = [
  ['M322,618V700', 46],
  ['M116,566Q150,640 236,706', 34],
  ['M592,576Q590,650 506,706', 38],
  ['M382,770Q400,830 362,900', 62],
  ['M604,842Q560,858 480,790', 42],
  ['M100,838Q190,836 262,768', 38],
  ['M124,1014Q190,1014 260,966', 50],
  ['M600,1014Q520,1018 440,972', 52],
  ['M346,990Q350,1100 372,1300T360,1450', 92],
  ['M-160,760Q-60,730 100,838', 30],
  ['M604,842Q760,870 900,800', 32],
] as const;
/**
 * Set by hand on the ways and squares. Nothing computes them, so a way that moves leaves its
 * pebbles behind.
 */
const PEBBLES: readonly [x: number, y: number][] = [
  [300, 712],
  [330, 726],
  [410, 716],
  [446, 742],
  [392, 756],
  [286, 742],
  [352, 748],
  [386, 806],
  [376, 836],
  [398, 860],
  [320, 660],
  [330, 684],
  [352, 1036],
  [376, 1058],
  [342, 1070],
  [532, 838],
  [206, 820],
  [186, 832],
  [206, 1002],
  [188, 1012],
  [500, 1006],
  [530, 1014],
  [560, 646],
  [182, 650],
  [372, 1160],
  [350, 1190],
  [384, 1260],
  [360, 1330],
];

const [ROSE, SUN, SNOW] = ['#ff7fa8', '#ffd23f', '#ffffff'];
/**
 * The lighter green for some of the bushes; those without it take the default of bush.
 */
const LEAF = '#7fcf55';
/** What stands between the houses. `foot` is the height at which its foot stands, which decides its outline colour. */
const GREENS: readonly (readonly [foot: number, drawing: () => string])[] = [
  [570, () => roundTree(224, 572, 0.86)],
  [560, () => pine(696, 584, 0.8)],
  [556, () => pine(-40, 580, 0.9)],
  [566, () => roundTree(-96, 596, 1)],
  [562, () => pine(770, 590, 0.9)],
  [568, () => roundTree(826, 600, 1.05)],
  [590, () => roundTree(462, 594, 1)],
  [596, () => bush(440, 608, 0.7, LEAF)],
  [600, () => bush(216, 604, 0.8)],
  [626, () => tuft(660, 616)],
  [636, () => flower(494, 642, ROSE)],
  [640, () => flower(204, 646) + flower(478, 650, SNOW)],
  [646, () => flower(220, 656, SUN) + butterfly(178, 626, SUN, -12, 0.8)],
  [648, () => mushroom(626, 634, undefined, 0.8) + mushroom(644, 640, '#ffb53a', 0.64)],
  [650, () => tuft(112, 690)],
  [660, () => bush(32, 660, 0.7, LEAF)],
  [676, () => flower(60, 690, SNOW)],
  [690, () => tuft(60, 660) + mouseHole(-92, 660, 0.9)],
  [700, () => lampPost(248, 700, 0.8) + bush(790, 712, 0.9)],
  [702, () => bush(-70, 700, 0.9)],
  [850, () => flower(286, 858, SUN) + tuft(310, 850) + butterfly(540, 700, SNOW, 14, 0.8)],
  [858, () => lampPost(468, 872, 0.85)],
  [866, () => bush(246, 890, 0.7) + bush(-30, 900, 0.8, LEAF)],
  [868, () => bush(492, 906, 0.85, LEAF) + roundTree(790, 920, 1.1)],
  [880, () => flower(222, 900, ROSE) + flower(466, 914, SUN)],
  [1030, () => bush(258, 1036, 0.7)],
  [1040, () => flower(236, 1046, SUN) + roundTree(-70, 1060, 1.2)],
  [1066, () => flower(418, 1052, ROSE) + flower(404, 1044, SNOW) + bush(776, 1058, 1)],
  [1100, () => fence(590, 1084, 5)],
  [1110, () => flower(580, 1130, ROSE) + flower(598, 1138, SNOW) + tuft(440, 1150)],
  [1200, () => bush(130, 1212, 0.9) + flower(190, 1230, ROSE) + flower(208, 1238, SUN) + tuft(260, 1220)],
  [1230, () => fence(-124, 1226, 6)],
  [1240, () => flower(560, 1240, SNOW) + flower(578, 1250, ROSE) + bush(640, 1262, 0.9, LEAF) + tuft(480, 1300)],
  [1330, () => bush(60, 1340, 1.1, LEAF) + bush(740, 1360, 1.1) + flower(200, 1350, SNOW) + flower(560, 1370, SUN)],
];

/** The outline colour of things whose foot stands at this height: the farther away, the paler. */
const outlineAt = (foot: number) => (foot < 630 ? '#82604e' : foot < 860 ? '#70492f' : '#623c24');

/** The sky, the hills and the distant castle. */
function background() {
  // Like the fir, it has its foot at y 0, so scaling it does not lift it off the ground.
  const spire = flat('M-22,0V-26H-16V-32H-10V-26H-5V-50L4,-64L13,-50V-26H18V-32H24V0Z', '#b4e3d4');
  const fir = flat('M0,-74L26,-10H4V0H-4V-10H-26Z', '#6fbf83');
  // The spire comes before the two rows of hills, so they can cover its foot, and the firs come
  // last to stand on the nearer row.
  return (
    sky(...SKY) +
    each(
      [
        [150, 138, 0.9],
        [610, 150, 0.8],
        [40, 330, 0.6],
        [-90, 40, 1],
        [800, 60, 0.9],
        [360, -40, 1],
        [700, 300, 0.6],
      ],
      (x, y, s) => cloud(x, y, s, 0.85),
    ) +
    catCloud(396, 270, 0.9) +
    place(498, 372, spire, { scale: 1.1 }) +
    rolling([400, 360, 420, 352, 392, 318, 376, 340, 384, 300, 372, 330, 388, 350, 410], '#a5dccb') +
    rolling([430, 456, 396, 436, 392, 432, 388, 440, 400, 450], '#8fd596') +
    each(
      [
        [-120, 440, 0.5],
        [-80, 446, 0.42],
        [30, 444, 0.42],
        [52, 440, 0.5],
        [236, 434, 0.46],
        [446, 430, 0.5],
        [470, 434, 0.4],
        [700, 440, 0.46],
        [790, 436, 0.5],
      ],
      (x, y, scale) => place(x, y, fir, { scale }),
    )
  );
}

function town() {
  // Five strips from far to near, each a little darker and starting lower, at heights near 476,
  // 680, 860, 1050 and 1256. The order matters, because a farther strip painted later would cover
  // the nearer ones.
  const meadow =
    rolling([490, 478, 462, 474, 480, 476], '#a9de6e') +
    rolling([690, 664, 690, 672, 684], '#9fd865') +
    rolling([880, 846, 872, 856, 864], '#95d15c') +
    rolling([1068, 1038, 1064, 1046, 1056], '#87c750') +
    rolling([1270, 1240, 1266, 1250, 1258], '#7bbd49');
  // Squeezed to 0.8 of its height, so that it seems to lie flat on the square instead of standing
  // up.
  const fishInTheSquare = place(
    346,
    942,
    flat('M-66,0Q-24,-32 30,-5L66,-26V26L30,5Q-24,32 -66,0Z', '#ecca8c') + flat(oval(-36, -4, 5, 4), '#f8e3b0'),
    { scaleX: 1, scaleY: 0.8 },
  );
  // The pale haze is strongest at 0.6 of the way from 300 to 560, at 456, where hills and meadow
  // meet. It comes before roads and plants, so they stay clear. GREENS are painted in the order of
  // their list and are not sorted here: foot picks the outline colour and nothing else, so a new
  // entry has to be put in the right place by hand.
  return (
    background() +
    meadow +
    band(300, 560, [0, '#fff8e0', 0], [0.6, '#fff8e0', 0.5], [1, '#fff8e0', 0]) +
    roads(
      WAYS.map(([path, width]) => ({ path, width })),
      SQUARES,
    ) +
    stroke(oval(346, 942, 118, 49), 7, '#ecca8c') +
    fishInTheSquare +
    each(PEBBLES, (x, y) => flat(oval(x, y, 10, 5), '#ecca8c')) +
    GREENS.map(([foot, drawing]) => faint(drawing(), outlineAt(foot))).join('')
  );
}

/** 984 x 1560 round the design's middle. */
export const homeGround: Picture = { width: 984, height: 1560, originX: 132, originY: 140, drawing: town() };

/** A house with the middle of its foot 20 above the picture's lower edge; `foot` is where it stands in the town. */
const house = (drawing: string, scale: number, foot: number, width: number, height: number): Picture => ({
  width,
  height,
  originX: width / 2,
  originY: height - 20,
  drawing: place(0, 0, faint(drawing, outlineAt(foot)), { scale }),
});

/**
 * The numbers are scale, foot, width and height. The foot picks the outline: 563 gets the palest,
 * 812 the middle one and 1012 the darkest. Width and height have to hold the drawing after
 * scaling, with 20 of the height lying below the foot. The sign is centred on its own middle
 * instead, as it has no foot to stand on.
 */
export const homeHouses = {
  huodongfuben: house(houses.cave(), 0.9, 563, 216, 190),
  tuzi: house(rabbit(), 0.81, 563, 50, 90),
  fubenpaizi: centred(130, 48, faint(sign(0, 0, '活动副本', { size: 23 }), outlineAt(563))),
  shangcheng: house(houses.shop(), 0.88, 572, 210, 270),
  dagong1: house(houses.work(), 0.92, 614, 220, 270),
  youxiang: house(houses.mail(), 0.88, 812, 92, 110),
  xingqiu: house(houses.planet(), 0.9, 836, 180, 200),
  jiuguuan: house(houses.bar(), 0.92, 840, 236, 240),
  jingjichang: house(houses.arena(), 0.98, 1012, 240, 220),
  zhuchengmaoxian: house(houses.gate(), 0.88, 1012, 220, 210),
  weikaiqi: house(houses.tree(), 0.94, 1129, 190, 200),
} satisfies Pictures;

/**
 * From the brightest, in the depth, to the rim. The last colour is also the fill of the mouth, so
 * a ring that is fully grown melts into it without an edge.
 */
const DEPTHS = ['#f9e4ff', '#b56cf2', '#7a3fc0', '#5c3390', '#4b2a6e'] as const;
const glowing = (grown: number) => {
  // Spreads 0 to 1 over the four steps between five colours: 0.3 becomes 1.2, which mixes the
  // second and third colours with a share of 0.2. Values above 1 would reach past the end of the
  // list; the largest that occurs is about 0.98.
  const at = grown * (DEPTHS.length - 1);
  return mix(DEPTHS[Math.floor(at)]!, DEPTHS[Math.ceil(at)]!, at % 1);
};

/** The cave's mouth breathes light: one turn in sixteen pictures, each as large as the mouth. */
export const caveLight: Pictures = Object.fromEntries(
  Array.from({ length: 16 }, (_, i) => {
    const ring = (order: number) => {
      // Over the sixteen pictures a ring grows by a quarter and ends just short of where the next
      // one began: order 0 reaches 0.234, and order 1 starts at 0.25. So the last picture leads
      // back into the first without a jump.
      const grown = (order + i / 16) / 4;
      // With order 2 and i 8, grown is 0.625, which gives half axes of 36 and 31.25.
      return flat(oval(0, -18 + grown * 4, 6 + grown * 48, 5 + grown * 42), glowing(grown));
    };
    const sparks = each(
      [
        [-26, 0.1],
        [-8, 0.6],
        [12, 0.35],
        [30, 0.85],
      ],
      (x, start) => {
        // Starts over at the bottom after reaching the top: 0.85 with i 4 makes 1.1, which wraps
        // to 0.1. The different starts keep the sparks from rising in step.
        const rise = (start + i / 16) % 1;
        // The points of the star grow from 0 to 5 halfway up and shrink to 0 again, so the leap
        // from top to bottom is not seen.
        return flat(star(x, -4 - rise * 56, 5 * Math.sin(rise * Math.PI), 1.8, 4), '#ffe9ff');
      },
    );
    // The rings go from largest to smallest, because a large one painted later would hide those
    // within it. The sparks lie on top of them.
    const mouth = solid(CAVE_MOUTH, '#4b2a6e', {
      line: 4.2,
      shade: null,
      shine: null,
      inside: [3, 2, 1, 0].map(ring).join('') + sparks,
    });
    // The names run from 010001 to 010016. Scale 0.9 and foot 563 are those of the cave in
    // homeHouses, so size and outline match it; change them in both places. The fangs are added
    // after the mouth to stay in front of the light.
    return [`0100${String(i + 1).padStart(2, '0')}`, house(mouth + fangs(), 0.9, 563, 110, 96)];
  }),
);
