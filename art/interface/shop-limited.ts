// The flash sale's banner, and the exchange stall with its balloons.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, flat, INK, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { ribbon, shadow, sign, wooden } from '../parts/widgets.ts';
import { awning } from './shop.ts';

/** The flash sale's banner. The cat has taken the box for itself, which is marked as not for sale. */
const sale = picture(
  696,
  222,
  shadow(block(4, 12, 688, 208, 26)) +
    solid(block(4, 4, 688, 210, 26), '#ff7a62', {
      line: 5,
      shine: null,
      inside:
        flat(star(540, 130, 640, 110, 16), '#ffb066', 0.55) +
        flat(oval(540, 130, 112), '#ffe9a8', 0.8) +
        flat(block(42, 140, 330, 46, 23), INK, 0.4),
    }) +
    smallCat(540, 206, 0.76, { fur: '#b9b4c4', coat: 'tabby', eyes: 'squeezed', mouth: 'grin', tilt: -5 }) +
    solid('M462,150H618V213H462Z', '#dca566') +
    both(side => solid(`M${540 + side * 78},150l${side * 30},26l${side * -30},12Z`, wooden.light, PART)) +
    both(side => solid(oval(540 + side * 44, 152, 15, 12), '#b9b4c4', PART)) +
    caption(540, 188, '非卖品', 26, { fill: '#7c3c00', outline: 0 }) +
    place(418, 182, icons.gift(), { scale: 0.95, turn: -10 }) +
    place(660, 184, icons.gem(), { scale: 0.7, turn: 14 }) +
    place(642, 54, solid(star(0, 0, 44, 35, 12), '#ffd23f') + caption(0, 0, '特价', 27), { turn: 12 }),
);

/** The exchange stall. Its keeper is happy to have been given a fish. */
const stall = picture(
  712,
  272,
  solid(block(24, 60, 664, 200, 6), '#57b9c4', { shine: null, inside: flat(block(0, 60, 712, 48, 0), INK, 0.16) }) +
    both(side => solid(block(344 + side * 326, 60, 24, 200, 4), wooden.face)) +
    place(0, 22, awning(712, 46, '#a56be8', 11)) +
    smallCat(560, 262, 0.7, {
      fur: '#f9a642',
      coat: 'tabby',
      eyes: 'happy',
      mouth: 'grin',
      cloth: '#a56be8',
      armL: [-104, -104, -76, -66],
      frontL: place(-122, -132, icons.fish(), { scale: 1.3, turn: -50 }) + solid(oval(-104, -104, 16), '#f9a642'),
    }) +
    sign(136, 194, '超值道具', { size: 28 }) +
    [icons.gift(), icons.chest(), icons.ticket()]
      .map((ware, i) => place(262 + i * 64, 200, ware, { scale: 0.9 }))
      .join('') +
    solid(block(6, 226, 700, 24, 8), wooden.light) +
    place(176, 2, ribbon(360, 74, '限时兑换', { size: 40 })),
);

/**
 * Painted from the back forwards, and the order hides the joints. The string starts at y 100,
 * behind the knot, which spans 94 to 108. The round body comes after the knot and the ears and
 * reaches down to 99, so it covers the knot's tip and the feet of both ears. The string ends at
 * 206, which leaves 4 px of the frame for its stroke.
 */
const balloon = (color: string) =>
  picture(
    104,
    210,
    stroke('M52,100Q40,130 54,156T50,206', 2.6, '#fff3dc') +
      solid('M52,94L44,108H60Z', color, PART) +
      both(side =>
        solid(`M${52 + side * 40},44L${52 + side * 38},6L${52 + side * 8},22Z`, color, { ...PART, line: 4 }),
      ) +
      solid(oval(52, 58, 45, 41), color, { line: 4 }) +
      both(side => flat(oval(52 + side * 18, 56, 4.5, 6), INK)) +
      stroke('M42,68Q47,75 52,68Q57,75 62,68', 3),
  );

/**
 * The position of a colour decides its picture's name, so a new one belongs at the end: put in the
 * middle, it would shift the number of every balloon after it.
 */
const COLORS = ['#ff7fa8', '#ffd23f', '#5cc0ff', '#8fe04a', '#ff8a6b', '#c58cf7', '#ffb53a', '#7fe0d0', '#ff9ab0'];

/**
 * Balloons are named from 1, not 0: the first colour becomes picture 1 and the ninth picture 9.
 * The atlas name `timeactivity` is also used in time-activity.ts, whose pictures have other names
 * than `sale`. Keep the names distinct between the two lists, since both are meant for an atlas of
 * the same name.
 */
export const limitedShopAtlases: Atlases = {
  timeactivity: { sale },
  limitShop: { xianshishangdian: stall },
  balloon: Object.fromEntries(COLORS.map((color, i) => [i + 1, balloon(color)])),
};
