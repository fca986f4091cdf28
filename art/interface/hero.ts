// The pictures of the hero screens.
import { GEAR } from '../items/gear.ts';
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, each, flat, oval, place, silhouette, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { BUTTON, board, filling, groove, knob, paper, ribbon, shadow, wooden } from '../parts/widgets.ts';
import { buttonPicture, captionPicture, medallionButton, tabPicture } from './shapes.ts';

const medal = (icon: string, label: string, color: string) =>
  medallionButton(100, 108, icon, label, color, { radius: 37, size: 22 });
const stamp = (label: string, color: string) =>
  centred(
    110,
    50,
    solid(block(-50, -18, 100, 36, 18), color, { line: 3.8, shade: [0, -4], shine: [0, 3] }) +
      caption(0, 0, label, 22, { outline: 5 }),
  );

/** The upper half of a strip of light with stars in it. The screen turns a second copy round for the lower half. */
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

/** The badge on the card of a hero who fights or assists in the formation. */
const token = (color: string, sign: string, scale = 1) =>
  centred(
    40,
    40,
    solid(oval(0, 0, 17), color, { line: 3.4, shade: [-2, -3], shine: null }) + place(0, 0, sign, { scale }),
  );
const herodetail = {
  qianghuadashi: medal(icons.medal(), '强化大师', '#ffd078'),
  yijianzhuangbei: medal(icons.wear(), '一键装备', '#9bd8ff'),
  dengji: buttonPicture(166, 74, 'green', '等级', { icon: icons.level(), iconScale: 0.88, size: 29 }),
  xingji: buttonPicture(166, 74, 'orange', '星级', { icon: icons.star(), iconScale: 0.88, size: 29 }),
  tupo: buttonPicture(166, 74, 'red', '突破', { icon: icons.breakUp(), iconScale: 0.88, size: 29 }),
  duanzhao: buttonPicture(166, 74, 'blue', '锻造', { icon: icons.anvil(), iconScale: 0.88, size: 29 }),
  kezhuangbei: stamp('可装备', '#5fb32a'),
  huoquzhuangbei: stamp('去获取', '#e5861a'),
  weihuode: captionPicture('未获得', 28, { fill: '#a5713a', outline: 0 }),
  // Bright cyan between dark lines, with a pointer: it has to stand out on blue, purple and orange cards alike. No wider
  // than a card, or the strip would cut it off at its ends.
  xuanzhong: picture(
    106,
    132,
    stroke(block(7, 7, 92, 106, 16), 13.5) +
      stroke(block(7, 7, 92, 106, 16), 9, '#19e3ff') +
      stroke(block(7, 7, 92, 106, 16), 2.6, '#ffffff') +
      solid('M35,129H71L53,107Z', '#19e3ff', { line: 3.6, shade: null, shine: null }),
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

/** The pale silhouette in an empty slot, which shows what belongs there. */
function faintly(drawing: string) {
  return `<g opacity=".42">${silhouette(place(0, 0, drawing, { scale: 1.05 }), 0, '#a5713a')}</g>`;
}

const tab = (label: string) => tabPicture(200, 74, label);
const herostrong = {
  dengji: tab('等 级'),
  xingji: tab('星 级'),
  tupo: tab('突 破'),
  shengji: buttonPicture(250, 92, 'green', '升 级', { icon: icons.level(), iconScale: 0.9, size: 38 }),
  shengxing: buttonPicture(250, 92, 'orange', '升 星', { icon: icons.star(), iconScale: 0.9, size: 38 }),
  tupoanniu: buttonPicture(250, 92, 'red', '突 破', { icon: icons.breakUp(), iconScale: 0.9, size: 38 }),
  xiaohao: picture(120, 60, flat(block(1, 1, 118, 58, 16), paper.band)),
  jindu: picture(300, 34, groove(300, 34)),
  jindu$bar: picture(300, 34, filling(300, 34, '#c58bff')),
} satisfies Pictures;

export const heroAtlases: Atlases = { herodetail, herostrong, showhero: { shilian: beam(720, 120) } };
