// The pictures of the shops.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, solid, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { board, wooden } from '../parts/widgets.ts';
import { captionPicture, titleBar } from './shapes.ts';

const corner = (label: string, color: string) =>
  picture(
    78,
    40,
    solid('M3,3H75L65,19L75,35H3Z', color, { line: 3.4, shade: [0, -4], shine: [0, 3] }) +
      caption(34, 19, label, 20, { outline: 4.5 }),
  );
const awning = (width: number) => {
  const stripes = 10;
  const step = (width - 8) / stripes;
  return picture(
    width,
    76,
    Array.from({ length: stripes }, (_, i) =>
      solid(
        `M${4 + i * step},4H${4 + (i + 1) * step}V50A${step / 2},${step / 2.6},0,0,1,${4 + i * step},50Z`,
        i % 2 ? '#ffffff' : '#ff6f61',
        { line: 4, shade: [0, -5], shine: null },
      ),
    ).join(''),
  );
};

const shop = {
  remai: corner('热卖', '#ff5a4a'),
  tuijian: corner('推荐', '#5fb32a'),
  shuangbei: corner('双倍', '#a24be0'),
  goumai111: captionPicture('购 买', 32),
  shuaxin: captionPicture('刷 新', 32),
  xian: centred(560, 10, stroke('M-272,0H272', 3.4, '#e3b77a')),
  shangdianding_2: awning(720),
  shangdianding_3: picture(720, 34, solid(block(2, 4, 716, 24, 8), wooden.face, { shade: [0, -4], shine: [0, 4] })),
  shangdianding_4: titleBar(420),
  zhuangbeishangdian_2: captionPicture('装备商店', 42),
  yingxiongshangdian_1: captionPicture('英雄商店', 42),
  baowushangdianding_1: captionPicture('宝物商店', 42),
  chongwushangdian_1: captionPicture('宠物商店', 42),
  tehui: picture(200, 240, board(200, 240, { face: '#fff8e8' })),
} satisfies Pictures;

export const shopAtlases: Atlases = { shop };
