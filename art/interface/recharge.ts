// The scenes at the top of the paid offers' pages, and the wallpapers behind them.
import type { Atlases } from '../kit/atlas.ts';
import {
  block,
  both,
  dark,
  each,
  flat,
  light,
  mirror,
  oval,
  place,
  polygon,
  puff,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { cat, floor, scene, sparkles, strew } from '../parts/header-scene.ts';
import { icons } from '../parts/icons.ts';
import { STAGE, sky } from '../parts/landscape.ts';
import { BUTTON, button, filling, groove, knob } from '../parts/widgets.ts';

/**
 * Belongs to this file alone. The recruit pictures take their `GOLD` from the drawing kit, so a
 * change here does not reach them.
 */
const GOLD = '#ffd24a';

/**
 * `x` is the middle of the box and `foot` its lower edge, so a box is stacked by giving it the top
 * of the one below as its foot. In `parcels` the lower box has foot 270 and height 86, which puts
 * its top at 184, the foot of the upper one. The ribbon takes 16% of the width and stays in the
 * middle at any size.
 */
const giftBox = (x: number, foot: number, width: number, height: number, color: string) =>
  solid(block(x - width / 2, foot - height, width, height, 8), color, {
    inside: flat(block(x - width * 0.08, foot - height, width * 0.16, height, 0), GOLD),
  });

/**
 * Drawn in the cat's own coordinates, for its `mask`. For side 1 the lens spans x 7 to 69, and the
 * other lens mirrors it. The bridge runs from -8 to 8 and so overlaps each lens by one unit, which
 * leaves no gap.
 */
const sunglasses =
  both(side => solid(block(side * 38 - 31, -158, 62, 42, 15), '#2f3557', { line: 4, shade: null })) +
  stroke('M-8,-144H8', 5);

/** A star on the red carpet, with the fish that it brought as its date. */
const carpet = scene(
  '#7b4fc4',
  [560, 130],
  floor(236, '#563596'),
  solid(polygon([500, 236], [620, 236], [676, 293], [436, 293]), '#e8414a', { line: 4, shade: null }) +
    each([[440], [676]], x => tube(`M${x},262V190`, 8, GOLD) + solid(oval(x, 184, 12), GOLD)) +
    cat(556, 280, 0.95, {
      fur: '#fff3df',
      head: 'chubby',
      mask: sunglasses,
      cloth: '#2f3557',
      sleeve: '#2f3557',
      tilt: -6,
      hat: place(0, -226, icons.crown(), { scale: 1.5 }),
    }) +
    place(474, 244, icons.fish(), { turn: -70, scale: 1.2 }) +
    sparkles([440, 60], [660, 46], [672, 120], [380, 40]),
);

/** The owner of a month card sleeps on his diamonds. */
const card = scene(
  '#4aa8ec',
  [470, 170],
  floor(268, '#3a86c8'),
  place(
    200,
    150,
    solid(block(-155, -98, 310, 196, 22), GOLD, {
      line: 6,
      inside: flat(block(-160, -66, 320, 30, 0), dark(GOLD, 0.55)),
    }) +
      caption(40, 14, '月卡', 68) +
      caption(0, 72, '天天有钻石', 24) +
      place(-96, 12, icons.moon(), { scale: 1.4 }),
    { turn: -6 },
  ) +
    cat(530, 262, 0.98, {
      fur: '#ffb25c',
      coat: 'tabby',
      coatColor: '#e08630',
      head: 'chubby',
      eyes: 'closed',
      mouth: 'o',
      tilt: 10,
    }) +
    strew(icons.gem, [420, 254, -20], [466, 262, 10], [520, 265, -8], [576, 262, 16], [626, 256, -14], [650, 220, 24]) +
    caption(640, 70, 'Z', 40) +
    caption(668, 40, 'z', 28),
);

/**
 * The trunk is drawn before the crown, whose foliage hides the trunk's upper end at y 130. The
 * gems and the first two coins follow, so that they lie on the leaves. The last two coins, at y
 * 262 and 268, are below the floor line of 256 and therefore lie on the ground.
 */
const moneyTree = scene(
  '#58b86a',
  [590, 100],
  floor(256, '#a9de6e'),
  tube('M590,270Q576,200 586,130', 30, '#a8703c') +
    solid(puff(576, 100, 104, 76, 11), '#2f9150') +
    strew(icons.gem, [518, 70, -14], [596, 52, 10], [634, 128, 18]) +
    strew(icons.coin, [572, 116, 0], [646, 72, 0], [642, 262, 20], [552, 268, -10]),
);

/** A cat sits in a box among parcels. */
const parcels = scene(
  '#f58a5c',
  [520, 170],
  floor(256, '#ffd9a0'),
  giftBox(640, 270, 90, 86, '#5cc0ff') +
    giftBox(636, 184, 64, 56, '#b7e88f') +
    cat(490, 250, 0.95, { fur: '#9aa6ba', coat: 'tabby', coatColor: '#76829a', eyes: 'happy', mouth: 'smile' }) +
    solid(block(400, 184, 180, 96, 6), '#d9a566') +
    caption(490, 230, '非卖品', 32) +
    caption(190, 160, '礼物归你，盒子归我', 30) +
    strew(icons.coin, [250, 256, 0], [350, 264, 20]) +
    strew(icons.fish, [300, 244, -20]),
);

/**
 * The piggy bank comes before the cat, so the cat covers it wherever the two meet. Both coins hang
 * above the bank, at y 100 and 50, while the bank is placed at y 210.
 */
const piggy = scene(
  '#ef6f8f',
  [540, 150],
  floor(256, '#ffd0c0'),
  place(606, 210, icons.piggy(), { scale: 2.6 }) +
    cat(480, 274, 0.9, { fur: '#fff3df', wide: 24, head: 'chubby', eyes: 'happy', mouth: 'smile' }) +
    strew(icons.coin, [612, 100, 10], [652, 50, -20]),
);

/** The inside and the flaps of the parcel. The hero stands before this picture and behind `parcel`. */
const burst = scene(
  '#e8564f',
  [350, 400],
  floor(560, '#ffcf87'),
  both(side =>
    solid(
      polygon([350 + side * 146, 466], [350 + side * 246, 396], [350 + side * 190, 366], [350 + side * 110, 440]),
      light('#5cc0ff'),
    ),
  ) +
    solid(polygon([204, 470], [240, 436], [460, 436], [496, 470]), dark('#5cc0ff', 0.5), { shade: null, shine: null }) +
    strew(icons.coin, [110, 300, -20], [590, 260, 20], [630, 470, 0], [90, 580, 10], [560, 590, -10]) +
    strew(icons.food, [160, 220, -20], [620, 360, 24], [70, 440, 10]) +
    sparkles([60, 220], [540, 200], [650, 200], [170, 330], [530, 330]),
  640,
);

/**
 * The box spans x 8 to 302 and y 8 to 152, which leaves a margin of 8 on all four sides for its
 * outline. Its blue is the one from which `burst` derives the light flaps and the dark inside, so
 * the colour has to be changed in both places. The caption comes last because it crosses the
 * ribbon.
 */
const parcel = picture(310, 160, giftBox(155, 152, 294, 144, '#5cc0ff') + caption(155, 84, '内有猛将 轻拿轻放', 28));

/**
 * Lays 63 icons in 7 columns and 9 rows, 170 apart, with every second column lowered by 90. Icon 8
 * is in column 1 and row 1, so it lands at left + 250 and top + 310. As a row has an odd number of
 * icons, the tilt by the parity of `i` alternates along the rows and down the columns alike. The
 * opacity is set on the group, so overlapping shapes within an icon do not show through each
 * other. A larger stage needs a higher count, because the grid does not grow by itself.
 */
const wallpaper = (top: string, bottom: string, icon: () => string) =>
  sky([0, top], [1, bottom]) +
  `<g opacity="0.3">${Array.from({ length: 63 }, (_, i) =>
    place(STAGE.left + 80 + (i % 7) * 170, STAGE.top + 50 + Math.floor(i / 7) * 170 + ((i % 7) % 2) * 90, icon(), {
      turn: i % 2 ? 16 : -16,
      scale: 1.2,
    }),
  ).join('')}</g>`;

/**
 * The wallpapers are functions, so their icons are drawn at each call, whereas the atlas below is
 * drawn once when the module loads. The icon is handed over uncalled, since `wallpaper` calls it
 * for each tile.
 */
export const cardWallpaper = () => wallpaper('#3b5fb8', '#9bd8ff', icons.moon);
export const vipWallpaper = () => wallpaper('#8f2a4c', '#f08a6b', icons.crown);
export const fundWallpaper = () => wallpaper('#6cc3a0', '#f4f0b0', icons.sprout);

/**
 * The outer key names the atlas and the inner keys its pictures. `progress` and `progress$bar`
 * share the size 360 by 38, so that the filling matches its groove; change both together. In
 * `party` the small box has foot 380, the top of the box under it: 460 minus 80. `previous`
 * mirrors the common arrow instead of drawing another.
 */
export const rechargeAtlases: Atlases = {
  recharge: {
    carpet,
    card,
    'money-tree': moneyTree,
    parcels,
    piggy,
    burst,
    parcel,
    party: scene(
      '#b58cf0',
      [350, 340],
      floor(430, '#ffd9a0'),
      giftBox(130, 460, 120, 100, '#ff8a6b') +
        giftBox(570, 460, 110, 80, '#5cc0ff') +
        giftBox(566, 380, 70, 56, '#b7e88f'),
      500,
    ),
    balloon: centred(70, 90, place(0, 0, icons.balloon(), { scale: 1.2 })),
    ring: centred(200, 200, flat(star(0, 0, 96, 66, 14), GOLD, 0.55) + flat(oval(0, 0, 62), '#ffffff', 0.6)),
    weekday: picture(90, 66, button(90, 66, 'blue')),
    previous: centred(66, 72, knob(29, BUTTON.green[0], mirror(place(2, 0, icons.arrow(), { scale: 0.86 })))),
    progress: picture(360, 38, groove(360, 38)),
    progress$bar: picture(360, 38, filling(360, 38, GOLD)),
  },
};
