// The pictures of the family screens: the island's houses, the round buttons, rank marks and donation cards.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { arch, block, bold, both, each, flat, INK, oval, place, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, type Picture, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { gold, icons, PART, steel } from '../parts/icons.ts';
import { ground } from '../parts/town.ts';
import { filling, groove, paper, sign } from '../parts/widgets.ts';
import { buttonPicture, medallionButton, tabPicture } from './shapes.ts';
import { awning } from './shop.ts';

/** A house stands with the middle of its foot on the origin. */
const house = (width: number, height: number, drawing: string): Picture => ({
  width,
  height,
  originX: width / 2,
  originY: height - 18,
  drawing: ground(width * 0.42, 14) + bold(drawing, 1.4),
});

const door = (width: number, height: number, color = '#8a5a2e') =>
  solid(arch(0, 0, width, height), color, { shine: null });

/** A piggy bank with a door, and a coin that is too large for its slot. */
const donationHouse = () =>
  place(0, -196, icons.coin(), { scale: 1.3 }) +
  both(
    side =>
      solid(block(side * 62 - 18, -34, 36, 34, 10), '#ff9fbc') +
      solid(`M${side * 44},-168L${side * 90},-196L${side * 92},-134Z`, '#ff8fb0'),
  ) +
  solid(oval(0, -92, 106, 88), '#ffb3c9') +
  both(side => flat(oval(side * 52, -138, 7, 9), INK) + flat(oval(side * 76, -118, 12, 7), '#ff7fa8')) +
  solid(oval(0, -128, 30, 21), '#ff8fb0', PART) +
  both(side => flat(oval(side * 10, -128, 4, 7), INK)) +
  door(52, 54) +
  sign(0, -80, '家族捐献', { size: 26 });

const shopHouse = () =>
  solid(block(-88, -150, 176, 150, 8), '#fff0cf') +
  solid(block(-68, -104, 136, 70, 8), '#8a5a2e', {
    shine: null,
    inside: smallCat(22, -8, 0.42, { fur: '#d9a066', eyes: 'closed', mouth: 'smile', tilt: -6 }),
  }) +
  place(-40, -58, icons.gift(), { scale: 0.7 }) +
  solid(block(-98, -38, 196, 16, 6), '#e2aa68') +
  solid('M-76,-206H76L102,-150H-102Z', '#4f9fe8') +
  place(-110, -158, awning(220, 30, '#ff6f61', 7)) +
  sign(0, -184, '家族商店', { size: 26 });

/** A keep whose battlements are a cat's ears. */
const activityHouse = () =>
  tube('M0,-190V-262', 7, steel, { line: 3.4 }) +
  solid('M3,-264L62,-246L3,-226Z', '#e8564f', PART) +
  both(
    side =>
      solid(block(side * 86 - 24, -110, 48, 110, 6), '#d8cbe8') +
      solid(`M${side * 86 - 32},-108L${side * 86},-168L${side * 86 + 32},-108Z`, '#9a5be0'),
  ) +
  solid('M-72,0V-232L-30,-196H30L72,-232V0Z', '#e9def4', {
    inside: both(side => flat(`M${side * 62},-212L${side * 40},-192H${side * 62}Z`, '#ffb3ab')),
  }) +
  both(side => solid(arch(side * 34, -146, 24, 36), '#ffe98a', PART) + stroke(`M${side * 34},-172v18`, 4)) +
  door(68, 76, '#5b3a8c') +
  place(0, -30, icons.chest(), { scale: 0.7 }) +
  sign(0, -110, '家族活动', { size: 26 });

const roundButton = (icon: string, name: string, color: string) =>
  medallionButton(136, 140, icon, name, color, { radius: 48, size: 27 });

const family = {
  donate: house(236, 260, donationHouse()),
  shop: house(236, 236, shopHouse()),
  activity: house(256, 292, activityHouse()),
  members: roundButton(icons.friends(), '家族成员', '#ffd078'),
  events: roundButton(icons.book(), '家族动态', '#a8e07a'),
  others: roundButton(icons.glass(), '其他家族', '#9fdcff'),
  manage: roundButton(icons.gear(), '家族管理', '#d9b8ff'),
  notice: roundButton(icons.scroll(), '修改公告', '#ffd078'),
  staff: roundButton(icons.friends(), '成员管理', '#9fdcff'),
  dissolve: roundButton(icons.bin(), '解散家族', '#ffab94'),
  keep: roundButton(icons.heart(), '取消解散', '#a8e07a'),
} satisfies Pictures;

const familyranking = {
  members: centred(40, 40, place(0, 0, icons.catFace(), { scale: 0.58 })),
  activity: centred(40, 40, place(0, 0, icons.bolt(), { scale: 0.58 })),
} satisfies Pictures;

const familyregister = {
  /** The founder has a flag. Only the name on it is still missing. */
  founder: picture(
    260,
    190,
    tube('M142,180V12', 8, '#b5703c', { line: 3.4 }) +
      solid('M146,16H250L228,52L250,88H146Z', '#e8564f') +
      caption(190, 52, '？', 46) +
      smallCat(88, 182, 0.66, {
        fur: '#f9a642',
        coat: 'tabby',
        eyes: 'big',
        mouth: 'grin',
        cloth: '#5cc0ff',
        armR: [80, -70, 56, -62],
      }),
  ),
} satisfies Pictures;

const rankHalo = (color: string) => centred(136, 136, solid(star(0, 0, 65, 56, 16), color, { ...PART, line: 3.4 }));
const rankPlate = (name: string, color: string) =>
  centred(
    100,
    38,
    solid(block(-46, -16, 92, 32, 14), color, { line: 3.4, shade: [0, -4], shine: null }) +
      caption(0, -1, name, 22, { outline: 4.4 }),
  );

const familymanage = {
  diyi: rankHalo(gold),
  dier: rankHalo(steel),
  zuzhang: rankPlate('族长', '#e8564f'),
  fuzuzhang: rankPlate('副族长', '#4aa8f5'),
  chakan: buttonPicture(124, 64, 'blue', '查看', { size: 27 }),
  guanli: buttonPicture(124, 64, 'orange', '管理', { size: 27 }),
  tuichu: buttonPicture(124, 64, 'red', '退出', { size: 27 }),
  tab: tabPicture(224, 74),
} satisfies Pictures;

const card = (color: string, gift: string) =>
  picture(
    208,
    344,
    solid(block(3, 3, 202, 336, 22), '#fffaf0', {
      line: 4,
      shine: null,
      shade: [0, -6],
      inside: flat(block(0, 0, 208, 146, 0), color) + flat(oval(104, 102, 62, 38), paper.face, 0.7),
    }) + place(104, 100, gift),
  );
const heap = (icon: () => string, spots: [x: number, y: number][]) =>
  each(spots, (x, y) => place(x, y, icon(), { scale: 0.78 }));

const familydonation = {
  card1: card(
    '#c9f0b0',
    heap(icons.coin, [
      [-20, 6],
      [20, 6],
      [0, -8],
    ]),
  ),
  card2: card(
    '#bfe6ff',
    heap(icons.gem, [
      [-22, 2],
      [22, 2],
    ]),
  ),
  card3: card(
    '#e6ccff',
    place(0, -4, icons.chest(), { scale: 1.15 }) +
      heap(icons.gem, [
        [-48, 14],
        [48, 14],
      ]),
  ),
  progress: picture(600, 28, groove(600, 28)),
  progress$bar: picture(200, 28, filling(200, 28, '#ffb53a')),
} satisfies Pictures;

export const familyAtlases: Atlases = { family, familyranking, familyregister, familymanage, familydonation };
