// The menu icons of the time-limited activities, the scenes at the top of their pages, and the contest's trophies.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, INK, oval, place, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { cat, floor, scene, sparkles, strew } from '../parts/header-scene.ts';
import { icons, PART } from '../parts/icons.ts';
import { paper } from '../parts/widgets.ts';
import { tag } from './main.ts';
import { pawPrint } from './shapes.ts';

/**
 * The five page scenes share this height, which is also that of the flash sale's banner. The
 * podium has its own, 270, to make room for its steps.
 */
const HEIGHT = 222;
/**
 * One gold for the heap of coins, the winner's step and the gold cup, so that they change
 * together.
 */
const GOLD = '#ffd24a';
/**
 * Captions on paper are dark and have no outline, unlike the default letters, which are made to
 * stand out on coloured ground.
 */
const onPaper = { fill: paper.text, outline: 0 };

/** A calendar with a stamp on every day so far, and on the cat's cheek. */
const streak = scene(
  '#4aa8ec',
  [560, 120],
  floor(188, '#3a86c8'),
  place(
    462,
    108,
    solid(block(-66, -74, 132, 148, 12), paper.face, { inside: flat(block(-70, -80, 140, 42, 0), '#e8564f') }) +
      caption(0, -56, '全勤', 24) +
      [0, 1, 2, 3, 4]
        .map(i =>
          place(-40 + (i % 3) * 40, -8 + Math.floor(i / 3) * 46, pawPrint('#e8564f'), {
            scale: 0.9,
            turn: i % 2 ? 12 : -10,
          }),
        )
        .join(''),
    { turn: -5 },
  ) +
    cat(602, 206, 0.76, {
      fur: '#fff3df',
      coat: 'patch',
      coatColor: '#f9a642',
      eyes: 'happy',
      mouth: 'grin',
      tilt: 6,
      armL: [-112, -76, -72, -62],
      mask: place(58, -112, pawPrint('#e8564f'), { scale: 0.9, turn: 20 }),
    }),
  HEIGHT,
);

/** A cat sleeps on a heap of coins. */
const hoard = scene(
  '#ef6f8f',
  [550, 120],
  floor(190, '#ffd0c0'),
  cat(550, 196, 0.72, {
    fur: '#ffb25c',
    coat: 'tabby',
    coatColor: '#e08630',
    head: 'chubby',
    eyes: 'closed',
    mouth: 'o',
    tilt: -10,
    wide: 20,
  }) +
    solid('M420,210Q460,150 550,158Q640,150 682,210Z', GOLD) +
    strew(icons.coin, [452, 184, -10], [548, 184, 8], [648, 184, 14]) +
    strew(icons.gem, [500, 178, -16], [598, 178, 14]) +
    caption(644, 62, 'Z', 34) +
    caption(668, 36, 'z', 24) +
    sparkles([438, 118], [668, 124]),
  HEIGHT,
);

/** A cat on a treadmill runs after a fish that hangs from its own hat. */
const treadmill = scene(
  '#58b86a',
  [560, 120],
  floor(190, '#a9de6e'),
  solid(block(462, 186, 210, 24, 12), '#55607a') +
    each([[478], [656]], x => solid(oval(x, 198, 7), '#cfd6e4', PART)) +
    tube('M580,56Q520,4 436,40', 5, '#a8703c', { line: 3 }) +
    stroke('M436,42V84', 3) +
    place(436, 108, icons.fish(), { turn: -80, scale: 0.95 }) +
    place(
      580,
      188,
      cat(0, 0, 0.66, {
        fur: '#b9b4c4',
        coat: 'tabby',
        mouth: 'shout',
        turn: -0.6,
        cloth: '#ff8a6b',
        armL: [-104, -92, -70, -72],
        hat: solid(block(-80, -190, 160, 20, 8), '#e8564f'),
      }),
      { turn: -9 },
    ) +
    stroke('M646,92H680M652,116H684M656,140H678', 5, '#ffffff'),
  HEIGHT,
);

/** A cat pushes diamonds off a table. */
const tableEdge = scene(
  '#8f6ad8',
  [560, 110],
  floor(196, '#6a49b0'),
  cat(604, 184, 0.68, {
    fur: '#4c5068',
    coat: 'tuxedo',
    coatColor: '#fff3df',
    eyes: 'sleepy',
    mouth: 'smirk',
    eyeColor: '#ffd24a',
    tilt: -6,
    armL: [-112, -72, -72, -70],
  }) +
    solid(block(478, 158, 206, 54, 8), '#fff3dc', { inside: flat(block(470, 198, 220, 8, 0), '#ff8a7a') }) +
    caption(582, 180, '手滑了', 24, onPaper) +
    place(492, 132, icons.gem(), { turn: -24, scale: 0.8 }) +
    place(430, 166, icons.gem(), { turn: -70, scale: 0.8 }) +
    stroke('M424,128Q430,108 450,102M442,132Q446,122 456,118', 4, '#ffffff'),
  HEIGHT,
);

/** A cat with a receipt that is longer than itself. */
const receipt = scene(
  '#f58a5c',
  [560, 110],
  floor(190, '#ffd9a0'),
  solid(block(632, 138, 50, 66, 6), '#5cc0ff') +
    stroke('M644,138Q657,108 670,138', 4) +
    place(657, 172, icons.gem(), { scale: 0.5 }) +
    cat(564, 204, 0.74, {
      fur: '#fff3df',
      coat: 'mask',
      coatColor: '#a98467',
      eyes: 'spiral',
      mouth: 'o',
      tilt: 8,
      armL: [-104, -112, -78, -70],
    }) +
    solid('M424,30H490V170Q490,186 506,186H590V210H462Q424,210 424,170Z', '#ffffff', { line: 4, shine: null }) +
    caption(457, 52, '账单', 22, onPaper) +
    stroke(
      'M436,80H478M436,98H466M436,116H474M436,134H462M438,152H478M516,192V204M534,192V204M552,192V204M570,192V204',
      3,
      '#c9a98a',
    ) +
    solid(oval(488, 120, 12, 11), '#fff3df', PART),
  HEIGHT,
);

/**
 * All steps end at y 260, and `top` alone sets their height: 204 for the winner gives 56, and 222
 * for the second gives 38. The number sits halfway down, at 232 and 241. A step is 88 wide and the
 * podium sets them 88 apart, so they touch without overlapping; another width needs other places
 * there.
 */
const step = (x: number, top: number, color: string, rank: number) =>
  solid(block(x - 44, top, 88, 260 - top, 6), color) + caption(x, (top + 260) / 2, rank, 28);

/**
 * The champion is animated on the top step. The runner-up sulks, and third place prefers the box that its cup came in.
 */
const podium = scene(
  '#e8564f',
  [546, 130],
  floor(236, '#b83a48'),
  step(458, 222, '#cfd6e4', 2) +
    step(634, 228, '#e0a070', 3) +
    step(546, 204, GOLD, 1) +
    cat(458, 222, 0.3, { fur: '#9aa6ba', eyes: 'stern', mouth: 'frown' }) +
    cat(644, 226, 0.3, { fur: '#ffb25c', coat: 'tabby', eyes: 'happy', mouth: 'smile' }) +
    solid(block(616, 198, 56, 30, 4), '#d9a566', PART) +
    sparkles([420, 60], [660, 50], [664, 112], [340, 40]),
  270,
);

/**
 * The order hides the joints. The handles come first and the bowl covers their inner ends; the
 * stem's top at 14 also goes behind the bowl, which reaches down to 22, and the foot covers its
 * lower end. The rim rises to a point at x -32 and at 32, which gives the cup a cat's ears.
 * `emblem` is painted last and is not moved, so a caller has to centre it on the bowl itself, at
 * about y -14.
 */
const cup = (color: string, emblem: string) =>
  centred(
    124,
    124,
    both(side => tube(`M${side * 32},-34Q${side * 62},-36 ${side * 52},-10Q${side * 46},4 ${side * 26},4`, 7, color)) +
      solid(block(-8, 14, 16, 26, 3), color) +
      solid(block(-30, 36, 60, 18, 6), '#8a5a2e') +
      solid('M-38,-42L-32,-58L-16,-44H16L32,-58L38,-42Q40,20 0,22Q-40,20 -38,-42Z', color) +
      emblem,
  );

/**
 * The keys are the names by which the pictures are found, so the constants that use the shorthand
 * cannot be renamed freely. `pill` and `dates` have a corner radius of half their height, 23 of 46
 * and 19 of 38, which makes their ends full half circles; a new height needs a new radius. The
 * star on the cups shrinks from 20 to 17 to 14 with the rank, so the three differ in more than
 * colour.
 */
export const timeActivityAtlases: Atlases = {
  timeactivity: {
    lianchongfanli: tag(icons.calendar(), '连充返利', '#9bd8ff'),
    zhanlibipin11: tag(icons.cup(), '战力比拼', '#ff8a7a'),
    leijichonzhi: tag(icons.piggy(), '累计充值', '#ffd078'),
    tilifanli: tag(icons.bolt(), '体力返利', '#a6e07a'),
    xianshiqianggou: tag(icons.gift(), '限时抢购', '#ff9dbd'),
    meirixiaofei: tag(icons.gem(), '每日消费', '#c9a2f5'),
    leijixiaohao: tag(icons.bag(), '累计消费', '#ffb36b'),
    streak,
    hoard,
    treadmill,
    'table-edge': tableEdge,
    receipt,
    podium,
    pill: picture(100, 46, flat(block(0, 0, 100, 46, 23), INK, 0.4)),
    dates: picture(696, 44, solid(block(4, 3, 688, 38, 19), paper.face, { line: 4, shade: null, shine: null })),
    'cup-gold': cup(GOLD, flat(star(0, -14, 20), '#ffffff', 0.9)),
    'cup-silver': cup('#cfd6e4', flat(star(0, -14, 17), '#ffffff', 0.9)),
    'cup-bronze': cup('#e0a070', flat(star(0, -14, 14), '#ffffff', 0.9)),
    'cup-fish': cup('#9bd8ff', place(0, -14, icons.fish(), { scale: 0.8 })),
  },
};
