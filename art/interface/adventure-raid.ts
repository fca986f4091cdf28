// The pictures of the raid, of its target picker, and of the guessing game.
import { wheel } from '../effects/frames.ts';
import type { Atlases } from '../kit/atlas.ts';
import { block, bold, both, each, flat, INK, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { centred, file, picture } from '../kit/picture.ts';
import type { Product } from '../kit/product.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { medallion, ribbon } from '../parts/widgets.ts';
import { chestBox, chestLid } from './adventure-props.ts';
import { buttonPicture, captionPicture, catHead, tabPicture } from './shapes.ts';

const banner = (words: string, color?: string) => picture(460, 112, ribbon(460, 112, words, { color }));
const chest = (color: string) => centred(156, 144, place(0, 66, bold(chestLid(color) + chestBox(color), 2)));
const face = (cat: Cat) => centred(220, 190, place(0, 160, catHead(cat)));

/** A sleeping cat with wings and a halo. */
const angel = drawCat(() => ({
  fur: '#ffffff',
  eyes: 'closed',
  mouth: 'smirk',
  cloth: '#fff3dc',
  tilt: 6,
  behind: both(side =>
    place(0, 0, solid('M30,-70C70,-130 130,-120 136,-96Q120,-40 30,-40Z', '#dff1ff'), { scaleX: side }),
  ),
  hat: stroke(oval(0, -256, 50, 12), 14) + stroke(oval(0, -256, 50, 12), 7, '#ffe14d'),
}));

export const raidAtlases: Atlases = {
  attackfriend: {
    zhuaquchenggong: banner('抓取成功'),
    zhuaqushibai: banner('抓取失败', '#6f82b0'),
    zhuaqudi: picture(683, 77, flat(block(0, 0, 683, 77, 38), INK, 0.8)),
  },
  friendlist: {
    fuchou: tabPicture(200, 84, '复仇'),
    haoyou_1: tabPicture(200, 84, '好友'),
    gongji: centred(110, 110, place(0, -6, medallion(icons.cannon(), '炮轰', '#ff8a6b'))),
    youxiankong: picture(320, 310, place(160, 294, angel)),
    9: buttonPicture(220, 78, 'orange', '收起'),
  },
  guessrich: {
    baoxiang: chest('#b57cf0'),
    baoxiang1: chest('#5cb4f5'),
    baoxiang2: chest('#f5705f'),
    caifuhao: captionPicture('猜猜谁是土豪', 84, { fill: '#ffb21f', top: '#fff3a0', drop: 6 }),
    caidui: banner('猜对啦！'),
    biaoqing: face({ eyes: 'happy', mouth: 'grin' }),
    biaoqing1: face({ fur: '#9aa6ba', eyes: 'squeezed', mouth: 'frown' }),
    crown: centred(76, 76, icons.crown()),
    nameplate: picture(116, 28, solid(block(2, 2, 112, 24, 12), '#fff3dc', { line: 2.6, shade: null, shine: null })),
  },
};

/** A soap bubble with cat's ears. */
const DOME =
  'M20,500C10,330 60,210 130,140L120,14L250,72Q360,40 470,72L600,14L590,140C660,210 710,330 700,500Q360,580 20,500Z';
const shield =
  flat(DOME, '#8fe0ff', 0.42) +
  stroke(DOME, 16, '#5cc0ff', 0.8) +
  stroke(DOME, 6, '#ffffff') +
  stroke('M76,380Q84,270 160,186M200,152l24,-14', 18, '#ffffff', 0.75) +
  each(
    [
      [600, 300],
      [540, 180],
      [130, 460],
    ],
    (x, y) => flat(star(x, y, 30, 8, 4), '#ffffff'),
  );

export const raidFiles = (): Product[] => [
  file('res/effect/fgfdg.png', picture(719, 548, shield), 86),
  file(
    'res/effect/teixao.png',
    centred(660, 660, glow(0, 0, 300, '#fff3a0') + wheel(14, 30, 328, '#fff6c0', 0, 0.7)),
    82,
  ),
];
