// The friend screen with its rows, the player card, and the sign of a home that is being visited.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, oval, place, solid, star, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { fish, icons, PART } from '../parts/icons.ts';
import { board, shadow, wooden } from '../parts/widgets.ts';
import { buttonPicture, catHead, medallionButton, tabPicture } from './shapes.ts';

const ginger: Cat = { fur: '#ffb45c', coat: 'tabby', coatColor: '#e08a2e', cloth: '#5cc0ff' };
const cat = (x: number, y: number, look: Cat, scale = 1) =>
  place(
    x,
    y,
    drawCat(() => look),
    { scale },
  );

/** Three heads in a row, for the row that invites the player to add more friends. */
const crowd = () =>
  picture(
    200,
    120,
    each(
      [
        [46, 72, -12, { fur: '#b9c3d4', eyes: 'happy', mouth: 'smile' }],
        [154, 72, 12, { fur: '#fff6e2', coat: 'patch', coatColor: '#c98a4b', eyes: 'wink', mouth: 'grin' }],
        [100, 66, 0, { ...ginger, eyes: 'big', mouth: 'shout' }],
      ] as const,
      (x, y, turn, look) => place(x, y, place(0, 140, catHead(look)), { scale: 0.44, turn }),
    ),
  );

/** A cat without friends sits on a seesaw whose other end holds only a fish. */
const lonelySeesaw = () =>
  centred(
    560,
    380,
    shadow(oval(0, 172, 214, 13), 0.2) +
      solid('M-42,172L0,96L42,172Z', '#e8564f') +
      place(
        0,
        98,
        solid(block(-214, -12, 428, 22, 9), wooden.face) +
          cat(-132, -10, { ...ginger, eyes: 'big', mouth: 'frown', turn: 0.7 }, 0.86) +
          place(160, -42, fish('#8fd0ff', 1.5)),
        { turn: -15 },
      ) +
      solid(oval(0, 98, 7), '#ffc928', PART) +
      caption(-50, -124, '?', 60, { fill: '#8fd0ff' }),
  );

/** A cat without enemies wears a halo, and its cannon has become a flower pot. */
const peacefulCannon = () =>
  centred(
    460,
    380,
    shadow(oval(0, 172, 200, 13), 0.2) +
      tube('M150,60Q176,10 164,-30', 9, '#7fd04a') +
      solid(star(164, -48, 38, 26, 8), '#ff7fa8') +
      solid(oval(164, -48, 13), '#ffc928', PART) +
      place(104, 104, icons.cannon(), { scale: 2.4 }) +
      cat(-92, 172, { fur: '#fff6e2', eyes: 'happy', mouth: 'smile', cloth: '#d6b4f7', tilt: 6 }, 1.08) +
      tube(oval(-86, -116, 50, 12), 11, '#ffe066'),
  );

/** A cat who looks for friends through a glass. */
const searcher = () =>
  centred(
    460,
    380,
    cat(-30, 172, { ...ginger, eyes: 'big', mouth: 'o', turn: 0.8, armR: [84, -84, 66, -62] }, 1.15) +
      place(112, 30, icons.glass(), { scale: 2 }),
  );

/** The board with the host's name. It hangs on two ropes from above the screen. */
const hangingSign = () =>
  picture(
    560,
    230,
    both(side => tube(`M${280 + side * 190},-10V110`, 9, '#e9c88a')) +
      place(0, 96, board(560, 134)) +
      both(side => solid(oval(280 + side * 190, 108, 7), '#ffc928', PART)),
  );

const cardButton = (color: Parameters<typeof buttonPicture>[2], label: string, icon: string) =>
  buttonPicture(204, 92, color, label, { icon, size: 32, iconScale: 0.8 });
const visitButton = (icon: string, label: string, color: string) =>
  medallionButton(124, 128, icon, label, color, { radius: 48, size: 26 });

export const friendAtlases: Atlases = {
  friendlist: {
    qiqiu: centred(42, 46, place(0, 0, icons.balloon(), { scale: 0.7 })),
    xuanzekuang: centred(104, 104, solid(block(-30, -30, 60, 60, 14), '#fffaf0', { shade: [0, -5], shine: null })),
    gou: centred(76, 76, place(0, 0, icons.tick(), { scale: 1.1 })),
    zhaoshou: crowd(),
    fenye: tabPicture(220, 88),
    laiyuan: tabPicture(200, 64),
    meihaoyou: lonelySeesaw(),
    meichouren: peacefulCannon(),
    meituijian: searcher(),
  },
  frienddetail: {
    biwu: cardButton('red', '比武', icons.sword()),
    baifang: cardButton('blue', '拜访', icons.house()),
    tianjia: cardButton('green', '添加', icons.friends()),
    shanchu: cardButton('orange', '删除', icons.bin()),
  },
  visit: {
    menpai: hangingSign(),
    bangzhu: picture(
      190,
      72,
      flat(block(24, 14, 162, 48, 24), wooden.deep, 0.85) + place(34, 36, icons.balloon(), { scale: 1.05 }),
    ),
    xiangqing: visitButton(icons.catFace(), '详情', '#9fd4f7'),
    tianjia: visitButton(icons.friends(), '加好友', '#d6b4f7'),
    zengsong: visitButton(icons.bolt(), '送体力', '#b5ebd9'),
  },
};
