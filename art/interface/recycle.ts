// The pieces of the recycle screens, and the entrance's four cards with a cat at work on each.
import type { Atlases } from '../kit/atlas.ts';
import { block, FLOOR_SHADOW, flat, hoop, oval, place, puff, solid, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { gradient } from '../parts/landscape.ts';
import { knob, paper, wooden } from '../parts/widgets.ts';
import { cauldron } from '../scenes/recycle.ts';
import { smith } from './equipment-cats.ts';
import { medallionButton, tabPicture } from './shapes.ts';

/**
 * Keeps the canvas, radius and text size of the four shop buttons equal, so that only icon, label
 * and colour vary.
 */
const shopButton = (icon: string, label: string, color: string) =>
  medallionButton(112, 104, icon, label, color, { radius: 36, size: 22 });

/** The left half stays calm for the description. */
const card = (name: string, top: string, bottom: string, ...things: string[]) =>
  picture(
    630,
    212,
    gradient(block(5, 5, 620, 202, 22), top, bottom) +
      flat(oval(464, 190, 146, 11), FLOOR_SHADOW, 0.2) +
      things.join('') +
      hoop(block(6, 6, 618, 200, 22), 4, wooden.light) +
      caption(118, 52, name, 46),
  );

/**
 * The things are painted in the order of the arguments. The rod comes first, so the cat covers its
 * near end and the cauldron its far end. The arm is set to meet the rod: 386 + 80 × 0.64 is about
 * 437 and 192 - 94 × 0.64 about 132, close to the rod's start at (432, 132). Moving or scaling the
 * cat therefore calls for a new `armR` or a new rod.
 */
const heroCard = () =>
  card(
    '喵喵回收',
    '#5a4aa8',
    '#a98be0',
    tube('M432,132L508,96', 7, wooden.light),
    smallCat(386, 192, 0.64, {
      fur: '#fff1dc',
      coat: 'patch',
      eyes: 'squeezed',
      mouth: 'grin',
      turn: 0.8,
      cloth: '#e8564f',
      armR: [80, -94, 62, -66],
    }),
    place(530, 130, cauldron(), { scale: 0.68 }),
    place(584, 48, icons.soul(), { scale: 0.85, turn: 16 }),
  );

/**
 * The armour is stretched to 1.2 in width and pressed to half its height, so that it looks laid
 * flat, and it follows the anvil in order to lie on top of it. The gear and the helmet are joined
 * into one argument, which makes no difference, since `card` joins all its arguments without a
 * separator.
 */
const equipmentCard = () =>
  card(
    '装备回收',
    '#2f8fa4',
    '#8fdcc8',
    place(530, 162, icons.anvil(), { scale: 1.3 }),
    place(528, 118, icons.armor(), { scaleX: 1.2, scaleY: 0.5 }),
    place(392, 194, smith(true), { scale: 0.68 }),
    place(536, 52, icons.gear(), { scale: 0.6 }) + place(586, 84, icons.helmet(), { scale: 0.7, turn: 140 }),
  );

/** The appraiser tests a treasure as cats do: by pushing it off the table. */
const talismanCard = () =>
  card(
    '宝物回收',
    '#d9603f',
    '#ffc878',
    smallCat(400, 192, 0.66, {
      fur: '#8a7a80',
      eyes: 'stern',
      mouth: 'smirk',
      turn: 0.8,
      cloth: '#5cc0ff',
      armR: [140, -104, 84, -76],
    }),
    solid(block(462, 146, 12, 46, 3), wooden.dark, PART) + solid(block(446, 136, 84, 14, 5), wooden.face, PART),
    place(542, 92, icons.lantern(), { scale: 1.05, turn: 34 }),
    stroke('M520,44Q548,38 570,56', 4, '#ffffff', 0.8),
    place(574, 162, icons.bin(), { scale: 1 }),
  );

/**
 * The order puts the chick into the tub: first the chick, then the foam, then the tub over both.
 * The foam is centred on y 146 and the tub begins at 150, so only the upper part of the foam looks
 * over the rim. The small puff at (464, 114) belongs to the cat's raised paw, which reaches about
 * (457, 119) at this scale, and has to follow it.
 */
const petCard = () =>
  card(
    '宠物回收',
    '#3f9a4a',
    '#b5e67f',
    smallCat(388, 192, 0.66, {
      fur: '#f9a642',
      coat: 'tabby',
      eyes: 'big',
      mouth: 'o',
      turn: 0.8,
      cloth: '#ff8fb1',
      armR: [104, -110, 76, -70],
    }),
    solid(puff(464, 114, 14, 10, 7), '#ffe14d', PART),
    place(536, 108, icons.chick(), { scale: 1.3 }),
    solid(puff(536, 146, 58, 9, 11), '#ffffff', PART),
    solid('M470,150H602L588,192H484Z', wooden.face),
    caption(536, 171, '洗白白', 22),
    solid(oval(590, 84, 9), '#e6f8ff', PART) + solid(oval(574, 50, 12), '#e6f8ff', PART),
  );

/**
 * Built upwards from the body: the golden oval hides the body's straight upper edge, and the
 * smaller red one leaves a golden rim around itself. The drawing reaches from about y -44 to 55
 * and is therefore not centred; `huishou1` lifts it by 4 to even out the space on its canvas of
 * 120.
 */
const pedestal = () =>
  solid('M-84,-12H84L104,44Q0,66 -104,44Z', '#f3ddb4') +
  solid(oval(0, -14, 124, 30), '#ffcb3d') +
  solid(oval(0, -20, 104, 21), '#e8564f', { line: 4 }) +
  place(0, 34, icons.fish(), { scale: 0.5 });

/**
 * `kuang` consists of lines only, so its middle stays open. Its outer line is 12 wide but runs
 * along the canvas edge, so just the inner 6 are visible, up to where the wooden hoop begins. In
 * `recycleentrance` the keys decide which card appears under which name, and their order is not
 * that of the functions above: '02-02' is the talisman card and '04-04' the equipment card.
 */
export const recycleAtlases: Atlases = {
  recycle: {
    biaoqian: tabPicture(180, 64),
    shuoming: centred(62, 68, knob(26, '#5cc0ff', caption(0, 0, '?', 36))),
    kuang: picture(100, 100, stroke('M0,0H100V100H0Z', 12, paper.face) + hoop(block(6, 6, 88, 88, 16), 5, wooden.face)),
    kongwei: centred(
      116,
      116,
      flat(block(-52, -52, 104, 104, 20), '#23405a', 0.4) + hoop(block(-51, -51, 102, 102, 20), 4, wooden.light),
    ),
    mingpai: picture(140, 30, flat(block(0, 0, 140, 30, 15), '#2a1a1e', 0.88)),
    huishou1: centred(260, 120, place(0, -4, pedestal())),
    huishou2: picture(230, 54, solid(block(3, 3, 224, 48, 24), wooden.dark, { shine: null })),
    fenjie_2: picture(640, 338, flat(block(0, 0, 640, 338, 22), '#3f2a2c')),
    yingxiongshangdian: shopButton(icons.hero(), '英雄商店', '#ffd98a'),
    zhuangbeishangdian: shopButton(icons.sword(), '装备商店', '#9bd8ff'),
    baowushangdian: shopButton(icons.lantern(), '宝物商店', '#d9b8ff'),
    '1_04': shopButton(icons.chick(), '宠物商店', '#b7e88f'),
  },
  recycleentrance: { '01-01': heroCard(), '02-02': talismanCard(), '03-03': petCard(), '04-04': equipmentCard() },
};
