// The pictures of the hero, equipment, reward and shop screens, by the name of their atlas.

import { GEAR } from '../items/gear.ts';
import type { Pictures } from '../kit/atlas.ts';
import { block, bold, each, flat, INK, oval, place, silhouette, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption, type Lettering, textWidth } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { MONSTERS } from '../parts/monsters.ts';
import {
  BUTTON,
  type ButtonColor,
  board,
  button,
  filling,
  frame,
  groove,
  knob,
  medallion,
  paper,
  QUALITY,
  ribbon,
  shadow,
  wooden,
} from '../parts/widgets.ts';
import { motifs } from '../skills/motifs.ts';

const key = (width: number, height: number, color: ButtonColor, label: string, more?: Parameters<typeof button>[4]) =>
  picture(width, height, button(width, height, color, label, more));
const words = (label: string, size: number, style?: Lettering) => {
  const width = Math.ceil(textWidth(label, size)) + size;
  return centred(width, Math.ceil(size * 1.5), caption(0, 0, label, size, style));
};
const medal = (icon: string, label: string, color: string) =>
  centred(100, 108, place(0, -8, medallion(icon, label, color, { radius: 37, size: 22 })));
/** A title on a sun, for what one is glad to get. */
const GOLD: Lettering = { fill: '#ffb21f', top: '#fff3a0', drop: 5 };
const stamp = (label: string, color: string) =>
  centred(
    110,
    50,
    solid(block(-50, -18, 100, 36, 18), color, { line: 3.8, shade: [0, -4], shine: [0, 3] }) +
      caption(0, 0, label, 22, { outline: 5 }),
  );

/** A strip of light with stars in it; its other half is the same, turned round. */
const beam = (width: number, height: number) =>
  centred(
    width,
    height,
    place(0, 0, glow(0, 0, 100, '#ffe98a', 1), { scaleX: width / 200, scaleY: height / 200 }) +
      place(0, 0, glow(0, 0, 100, '#ffffff', 1), { scaleX: width / 230, scaleY: height / 700 }) +
      each(
        [
          [-0.32, -0.06, 13],
          [-0.12, 0.1, 9],
          [0.06, -0.1, 11],
          [0.25, 0.06, 14],
          [0.38, -0.02, 8],
        ],
        (x, y, r) => flat(star(x * width, y * height, r, r * 0.3, 4), '#ffffff'),
      ),
  );
const garland = centred(
  620,
  64,
  stroke('M-300,6Q-150,-12 0,-10T300,6', 4, '#ffe9b8') +
    each(
      [
        [-240, 0, 9],
        [-160, -6, 12],
        [-80, -10, 10],
        [0, -11, 17],
        [80, -10, 10],
        [160, -6, 12],
        [240, 0, 9],
      ],
      (x, y, r) => solid(star(x, y, r, r / 2), '#ffd83a', { line: 3.2, shade: null, shine: null }),
    ),
);
const titleBar = (width: number) => picture(width, 74, ribbon(width, 74));
const pawPrint = (color: string) =>
  centred(
    44,
    40,
    flat(oval(0, 7, 12, 10), color) +
      each(
        [
          [-13, -4],
          [-5, -12],
          [5, -12],
          [13, -4],
        ],
        (x, y) => flat(oval(x, y, 4.4, 5.6), color),
      ),
  );

/** Says on a hero's card where the hero stands. */
const token = (color: string, sign: string, scale = 1) =>
  centred(
    40,
    40,
    solid(oval(0, 0, 17), color, { line: 3.4, shade: [-2, -3], shine: null }) + place(0, 0, sign, { scale }),
  );
const herodetail = {
  qianghuadashi: medal(icons.medal(), '强化大师', '#ffd078'),
  yijianzhuangbei: medal(icons.wear(), '一键装备', '#9bd8ff'),
  dengji: key(166, 74, 'green', '等级', { icon: icons.level(), iconScale: 0.88, size: 29 }),
  xingji: key(166, 74, 'orange', '星级', { icon: icons.star(), iconScale: 0.88, size: 29 }),
  tupo: key(166, 74, 'red', '突破', { icon: icons.breakUp(), iconScale: 0.88, size: 29 }),
  duanzhao: key(166, 74, 'blue', '锻造', { icon: icons.anvil(), iconScale: 0.88, size: 29 }),
  kezhuangbei: stamp('可装备', '#5fb32a'),
  huoquzhuangbei: stamp('去获取', '#e5861a'),
  weihuode: words('未获得', 24, { fill: '#ffe9c4' }),
  xuanzhong: picture(
    114,
    126,
    stroke(block(5, 5, 104, 114, 20), 8, '#ffe14d') + stroke(block(5, 5, 104, 114, 20), 2.6, '#fffbe0'),
  ),
  shangzhen: token(BUTTON.green[0], icons.tick(), 0.5),
  zhuzhan: token(BUTTON.blue[0], caption(0, 0, '助', 21, { outline: 4 })),
  mingzi: picture(
    392,
    66,
    shadow(block(4, 9, 384, 54, 22), 0.28) +
      solid(block(4, 4, 384, 54, 22), wooden.face, { shade: [0, -4], shine: [0, 4] }) +
      flat(block(12, 12, 368, 38, 15), paper.face),
  ),
  xinxi: picture(200, 200, board(200, 200)),
  biaoti: picture(190, 58, ribbon(190, 58)),
  hang: picture(120, 54, flat(block(1, 1, 118, 52, 14), paper.band, 0.75)),
  hengxian: centred(90, 8, stroke('M-42,0H42', 3.4, '#e3b77a')),
  yingxionglan: picture(200, 144, board(200, 144, { face: wooden.dark, edge: 10 })),
  jiantou: centred(62, 68, knob(27, BUTTON.green[0], place(2, 0, icons.arrow(), { scale: 0.82 }))),
  wuqi: centred(80, 80, faintly(GEAR[0]![0]![1]!())),
  yifu: centred(80, 80, faintly(GEAR[1]![0]![1]!())),
  toukui: centred(80, 80, faintly(GEAR[2]![0]![1]!())),
  jiezhi: centred(80, 80, faintly(GEAR[3]![0]![1]!())),
  baowu: centred(80, 80, faintly(icons.lantern())),
  chongwu: centred(80, 80, faintly(icons.chick())),
} satisfies Pictures;

/** What belongs into an empty place, as a pale shape. */
function faintly(drawing: string) {
  return `<g opacity=".42">${silhouette(place(0, 0, drawing, { scale: 1.05 }), 0, '#a5713a')}</g>`;
}

const tab = (label: string) =>
  picture(
    200,
    148,
    button(200, 74, 'grey', label, { size: 32 }) + place(0, 74, button(200, 74, 'orange', label, { size: 32 })),
  );
const herostrong = {
  dengji: tab('等 级'),
  xingji: tab('星 级'),
  tupo: tab('突 破'),
  shengji: key(250, 92, 'green', '升 级', { icon: icons.level(), iconScale: 0.9, size: 38 }),
  shengxing: key(250, 92, 'orange', '升 星', { icon: icons.star(), iconScale: 0.9, size: 38 }),
  tupoanniu: key(250, 92, 'red', '突 破', { icon: icons.breakUp(), iconScale: 0.9, size: 38 }),
  yingxiongka: picture(200, 200, board(200, 200, { face: '#fff8e8' })),
  xiaohao: picture(120, 60, flat(block(1, 1, 118, 58, 16), paper.band)),
  jindu: picture(300, 34, groove(300, 34)),
  jindu$bar: picture(300, 34, filling(300, 34, '#c58bff')),
} satisfies Pictures;

const cell = (color: string) => picture(132, 132, frame(132, color));
const light = (color: string) => {
  const halo = glow(0, 0, 96, color, 0.95);
  return centred(
    200,
    200,
    halo +
      Array.from({ length: 8 }, (_, i) =>
        place(0, 0, flat('M-9,-38Q0,-52 0,-96Q0,-52 9,-38Q0,-30 -9,-38Z', '#ffffff', 0.55), { turn: i * 45 }),
      ).join(''),
  );
};
/** Frames 5 to 1 and glows 10 to 6 rise from common to rare. */
const equip = {
  ...Object.fromEntries(QUALITY.map((color, i) => [`zhuanbeixingxi-${5 - i}`, cell(color)])),
  ...Object.fromEntries(QUALITY.map((color, i) => [`zhuanbeixingxi-${10 - i}`, light(color)])),
  qianghua: key(190, 82, 'green', '强化', { size: 34 }),
  qianghua5ci: key(190, 82, 'orange', '强化5次', { size: 32 }),
  jinjie: key(190, 82, 'red', '升阶', { size: 34 }),
  xiexia: key(170, 76, 'blue', '卸下', { size: 32 }),
  genghuan: key(170, 76, 'orange', '更换', { size: 32 }),
} satisfies Pictures;

/** Where things are to be had, by the number of the game's function. */
const SOURCES: Readonly<Record<number, readonly [icon: string, color: string]>> = {
  110: [icons.flag(), '#b7e88f'],
  120: [icons.feast(), '#ff9dbd'],
  121: [icons.friends(), '#d6b4f7'],
  130: [icons.lantern(), '#ffd078'],
  140: [icons.shop(), '#9bd8ff'],
  141: [icons.card(), '#9bd8ff'],
  142: [icons.card(), '#ffd078'],
  150: [icons.gem(), '#ffb3a7'],
  160: [icons.party(), '#ffd078'],
  161: [icons.calendar(), '#b7e88f'],
  162: [icons.piggy(), '#b7e88f'],
  163: [icons.friends(), '#9bd8ff'],
  164: [icons.chest(), '#ff9dbd'],
  165: [icons.gift(), '#9bd8ff'],
  166: [icons.seven(), '#ffd078'],
  167: [icons.feast(), '#c9a2f5'],
  168: [icons.crown(), '#c9a2f5'],
  169: [icons.sprout(), '#ffb3a7'],
  170: [icons.mail(), '#ff8a7a'],
  180: [icons.heart(), '#ffd3e2'],
  186: [icons.swap(), '#ffd078'],
  190: [icons.chat(), '#b7e88f'],
  191: [icons.crown(), '#ffd078'],
  192: [icons.crown(), '#ffb3a7'],
  200: [icons.bolt(), '#c9a2f5'],
  210: [icons.scroll(), '#ffd078'],
  211: [icons.medal(), '#9bd8ff'],
  212: [icons.scroll(), '#b7e88f'],
  220: [icons.luck(), '#ff8a7a'],
  230: [icons.chest(), '#ffd078'],
  240: [icons.balloon(), '#9bd8ff'],
  241: [icons.balloon(), '#b7e88f'],
  242: [icons.atk(), '#c9a2f5'],
  250: [icons.ticket(), '#ffd078'],
  251: [icons.ticket(), '#b7e88f'],
  252: [icons.ticket(), '#9bd8ff'],
  253: [icons.hero(), '#ffb36b'],
  260: [icons.cup(), '#ffb3a7'],
  320: [icons.planet(), '#c9a2f5'],
  321: [icons.planet(), '#ffb3a7'],
  322: [icons.armor(), '#9bd8ff'],
  323: [icons.soul(), '#ffe2a8'],
  324: [icons.cannon(), '#ffb36b'],
  325: [icons.cannon(), '#c9a2f5'],
  326: [icons.atk(), '#ffb3a7'],
  327: [icons.moon(), '#8f9fe8'],
  328: [icons.planet(), '#9bd8ff'],
  329: [icons.anvil(), '#ffd078'],
  330: [icons.star(), '#9bd8ff'],
  331: [icons.chest(), '#b7e88f'],
  583: [icons.hero(), '#9bd8ff'],
  622: [icons.anvil(), '#b7e88f'],
  621: [icons.bin(), '#9bd8ff'],
  632: [icons.bin(), '#ffd078'],
  633: [icons.bin(), '#c9a2f5'],
  634: [icons.lantern(), '#b7e88f'],
  635: [icons.lantern(), '#9bd8ff'],
  636: [icons.soul(), '#ffd3e2'],
  643: [icons.chick(), '#ffb3a7'],
  644: [icons.chick(), '#c9a2f5'],
  645: [icons.chick(), '#b7e88f'],
  646: [icons.chick(), '#9bd8ff'],
  700: [icons.key(), '#ff9dbd'],
  800: [icons.tree(), '#ffd078'],
  801: [icons.tree(), '#9bd8ff'],
  802: [icons.chest(), '#c9a2f5'],
};
const itemless = {
  ...Object.fromEntries(
    Object.entries(SOURCES).map(([id, [icon, color]]) => [
      id,
      centred(88, 92, medallion(icon, '', color, { radius: 37 })),
    ]),
  ),
  buzhu111: titleBar(360),
  buzhu1: picture(
    160,
    110,
    place(
      3,
      3,
      shadow(block(0, 5, 154, 98, 18)) +
        solid(block(0, 0, 154, 98, 18), '#fff8e8', { ink: wooden.dark, shade: [0, -5], shine: null }),
    ),
  ),
  qidai1: centred(88, 92, medallion(caption(0, 0, '?', 44, { outline: 9 }), '', '#d9b98a', { radius: 37 })),
  buzuquxiao: key(190, 82, 'blue', '取 消', { size: 32 }),
  buzuqueding: key(190, 82, 'orange', '确 定', { size: 32 }),
} satisfies Pictures;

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
  goumai111: words('购 买', 32),
  shuaxin: words('刷 新', 32),
  xian: centred(560, 10, stroke('M-272,0H272', 3.4, '#e3b77a')),
  shangdianding_2: awning(720),
  shangdianding_3: picture(720, 34, solid(block(2, 4, 716, 24, 8), wooden.face, { shade: [0, -4], shine: [0, 4] })),
  shangdianding_4: titleBar(420),
  zhuangbeishangdian_2: words('装备商店', 42),
  yingxiongshangdian_1: words('英雄商店', 42),
  baowushangdianding_1: words('宝物商店', 42),
  chongwushangdian_1: words('宠物商店', 42),
  tehui: picture(200, 240, board(200, 240, { face: '#fff8e8' })),
} satisfies Pictures;

const arrow = centred(
  120,
  160,
  solid('M-24,-66H24V6H52L0,68L-52,6H-24Z', '#ffd23f', { line: 6, shade: [-5, -8], shine: [4, 7] }) +
    place(
      0,
      -22,
      flat(oval(0, 4, 11, 9), '#ffffff') +
        each(
          [
            [-12, -6],
            [-4, -14],
            [4, -14],
            [12, -6],
          ],
          (x, y) => flat(oval(x, y, 4, 5), '#ffffff'),
        ),
    ),
);

/** A heap of ore in the colour of what is in it. */
const ore = (rock: string, metal: string) =>
  centred(
    180,
    160,
    flat(oval(4, 62, 76, 12), INK, 0.22) +
      solid('M-80,60L-62,4L-24,-14L-4,-52L38,-40L52,-4L80,18L84,60Q0,70 -80,60Z', rock, {
        shade: [-7, -9],
        shine: [5, 7],
      }) +
      each(
        [
          [-38, 26, 17, 0],
          [10, -10, 20, 30],
          [40, 34, 16, 60],
          [-4, 38, 12, 10],
        ],
        (x, y, r, turn) =>
          place(
            x,
            y,
            solid(
              `M0,${-r}L${r * 0.9},${-r * 0.2}L${r * 0.5},${r * 0.9}L${-r * 0.6},${r * 0.8}L${-r},${-r * 0.3}Z`,
              metal,
              { line: 3.8, shade: [-2, -4], shine: [2, 3] },
            ),
            { turn },
          ),
      ) +
      flat(star(28, -34, 11, 3.4, 4), '#ffffff'),
  );
const grabbingmine = {
  shikuang_1: ore('#a8a29a', '#d6d0c6'),
  tiekuang_1: ore('#8a8f9c', '#c3cede'),
  tongkuang_1: ore('#9a7f72', '#e8945e'),
  yinkuang_1: ore('#8f97a8', '#f0f5fb'),
  jinkuang_1: ore('#a08a6a', '#ffcb3d'),
  shuijingkuang_1: ore('#8a8fb0', '#7fe0ff'),
  chishuijingkuang_1: ore('#9a7f90', '#ff6f8f'),
} satisfies Pictures;

/** What may happen on the road, by the number of its icon. */
const event = (icon: string, color: string) => centred(100, 104, medallion(icon, '', color, { radius: 42 }));
const adventure = {
  1: event(icons.flag(), '#b7e88f'),
  21: event(icons.chest(), '#ffe2a8'),
  22: event(icons.piggy(), '#ffd3c4'),
  23: event(icons.luck(), '#ff8a7a'),
  31: event(motifs.drumstick(), '#ffd078'),
  32: event(motifs.bubbles(), '#9bd8ff'),
  51: event(icons.gift(), '#d6b4f7'),
} satisfies Pictures;

/** The demon king's three houses. */
const lair = (turn: number) =>
  centred(
    260,
    220,
    flat(oval(4, 92, 104, 14), INK, 0.24) + place(0, 88, bold(MONSTERS[[5, 17, 14][turn]!]!(), 3), { scale: 0.63 }),
  );

export const features: Readonly<Record<string, Pictures>> = {
  herodetail,
  herostrong,
  equip,
  itemless,
  shop,
  showhero: { shilian: beam(720, 120) },
  getitem: { gonxihuode: words('恭喜获得', 74, GOLD), shilian: garland },
  getitemtip: { buzhu111: titleBar(360), zhuazi: pawPrint('#d9a866') },
  guide: { yindao_2: arrow },
  grabbingmine,
  adventure,
  familydungeon: Object.fromEntries([0, 1, 2].map(i => [`jiazumowangbz_0${i + 1}`, lair(i)])),
};
