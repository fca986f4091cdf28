// The shared interface: "res/common/bg", "btn", "icon" and "txt". Frames can be stretched between their corners.
import type { Pictures } from '../kit/atlas.ts';
import { block, dark, flat, INK, mix, newId, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption, type Lettering, textWidth } from '../kit/text.ts';
import { BODY, icons, PART } from '../parts/icons.ts';
import {
  BUTTON,
  type ButtonColor,
  board,
  button,
  filling,
  frame,
  groove,
  knob,
  paper,
  QUALITY,
  RANK,
  rankBadge,
  redDot,
  ribbon,
  shadow,
  wooden,
} from '../parts/widgets.ts';
import { levelUpBanner } from './level-up.ts';
import { tabPicture, YELLOW } from './shapes.ts';

const QUALITIES = ['lv', 'lan', 'zi', 'cheng', 'hong'] as const;
const byQuality = <T>(draw: (color: string, name: string) => readonly [string, T]) =>
  Object.fromEntries(QUALITIES.map((name, i) => draw(QUALITY[i]!, name)));

/** A broad ring, whose colour can still be told when the face in it is small. */
const rankRing = (color: string) =>
  centred(
    200,
    200,
    solid(oval(0, 0, 96), color, { line: 7, shade: [-5, -8], shine: [3, 8] }) + flat(oval(0, 0, 70), '#e6f7ff'),
  );

const word = (label: string, size: number, style?: Lettering) => {
  const width = Math.ceil(textWidth(label, size)) + 16;
  const height = Math.ceil(size * 1.4);
  return picture(width, height, caption(width / 2, height / 2, label, size, style));
};

/** A frame of one colour with room inside, the corners rounder than the sides are thick. */
const plate = (width: number, height: number, face: string, { opacity = 1, radius = 16, line = 0, ink = INK } = {}) => {
  const path = block(line / 2 + 1, line / 2 + 1, width - line - 2, height - line - 2, radius);
  return picture(width, height, flat(path, face, opacity) + (line ? stroke(path, line, ink) : ''));
};

const strip = (width: number, height: number, opacity: number) => {
  const id = newId();
  const fade = [0, 0.22, 0.78, 1].map(
    (at, i) => `<stop offset="${at}" stop-color="${INK}" stop-opacity="${i % 3 ? opacity : 0}"/>`,
  );
  return picture(
    width,
    height,
    `<linearGradient id="${id}">${fade.join('')}</linearGradient><rect width="${width}" height="${height}" fill="url(#${id})"/>`,
  );
};

const bubble = (width: number, height: number, tail: number) => {
  const [w, h] = [width - 6, height - 26];
  const path = `M21,3H${w - 15}Q${w + 3},3 ${w + 3},21V${h - 15}Q${w + 3},${h + 3} ${w - 15},${h + 3}H${tail + 16}L${tail - 2},${h + 21}L${tail - 10},${h + 3}H21Q3,${h + 3} 3,${h - 15}V21Q3,3 21,3Z`;
  return picture(width, height, solid(path, '#fffdf5', { shade: [0, -4], shine: null }));
};

const card = (color: string) => {
  const [w, h, r] = [100, 112, 18];
  return picture(
    w + 6,
    h + 10,
    place(
      3,
      3,
      shadow(block(0, 5, w, h, r)) +
        solid(block(0, 0, w, h, r), color, { shade: [0, -5], shine: [0, 4] }) +
        flat(block(8, 8, w - 16, h - 16, r * 0.6), mix(color, '#ffffff', 0.6)) +
        flat(
          `M8,74Q50,58 ${w - 8},74V${h - 18}Q${w - 8},${h - 8} ${w - 18},${h - 8}H18Q8,${h - 8} 8,${h - 18}Z`,
          mix(color, '#ffffff', 0.42),
        ),
    ),
  );
};

const sunRing = () => {
  const rays = Array.from({ length: 12 }, (_, i) =>
    place(0, 0, flat('M-10,-46L0,-66L10,-46Z', '#ffe98a', i % 2 ? 0.95 : 0.6), { turn: i * 30 }),
  );
  return (
    rays.join('') +
    `<circle r="47" fill="none" stroke="#fff6b8" stroke-width="7" stroke-opacity=".9"/><circle r="42" fill="none" stroke="#ffd23f" stroke-width="4" stroke-opacity=".8"/>`
  );
};

const black = picture(16, 16, '<rect width="16" height="16" fill="#000000"/>');

export const backgrounds = {
  blackbg: black,
  ixzhuyeshang: picture(
    64,
    64,
    `<rect width="64" height="64" fill="${wooden.face}"/><path d="M0,20H64M0,42H64" stroke="${wooden.dark}" stroke-opacity=".35" stroke-width="2"/><rect y="58" width="64" height="6" fill="${INK}"/>`,
  ),
  ixzhuyexia: picture(
    64,
    62,
    `<rect width="64" height="62" fill="${wooden.face}"/><rect width="64" height="6" fill="${INK}"/><rect y="6" width="64" height="5" fill="${wooden.light}"/>`,
  ),
  ixzhuyexia1: plate(336, 46, wooden.deep, { opacity: 0.45, radius: 23 }),
  10001: centred(176, 176, sunRing()),
  ...byQuality((color, name) => [name, picture(132, 132, frame(132, color))]),
  ...byQuality((color, name) => [`${name}1`, picture(132, 132, `<g opacity=".72">${frame(132, color)}</g>`)]),
  lankuan: card(RANK.R),
  zikuan: card(RANK.SR),
  chengkuan: card(RANK.SSR),
  kongkuang: picture(132, 132, frame(132, '#d9b98a', { plate: '#fbe8c4', hill: '#f4dbab' })),
  zhuangbei: picture(132, 132, frame(132, '#d9b98a', { plate: '#fbe8c4', hill: '#f4dbab' })),
  touxiandi: centred(
    200,
    200,
    solid(oval(0, 0, 96), '#ffcb3d', { line: 7, shade: [-5, -8], shine: [3, 8] }) +
      solid(oval(0, 0, 80), '#8fdcff', { line: 6, shade: null, shine: null }),
  ),
  'touxiandi-R': rankRing(RANK.R),
  'touxiandi-SR': rankRing(RANK.SR),
  'touxiandi-SSR': rankRing(RANK.SSR),
  111: centred(100, 100, flat(block(-49, -49, 98, 98, 18), '#ffffff')),
  youjiandi: picture(30, 30, solid(block(3, 3, 24, 24, 12), '#f5453d', { line: 3.4, shade: null, shine: null })),
  jinbidi: picture(
    230,
    60,
    shadow(block(4, 9, 222, 48, 24)) +
      solid(block(4, 4, 222, 48, 24), wooden.face, { shade: [0, -3], shine: [0, 3] }) +
      flat(block(11, 11, 208, 34, 17), wooden.deep),
  ),
  tongyongdikuan: picture(200, 200, board(200, 200)),
  tongyongdi: picture(200, 120, board(200, 120, { radius: 20, edge: 9 })),
  tongyongdi1: picture(200, 200, board(200, 200, { radius: 20, edge: 9 })),
  dikuang_03: picture(200, 200, board(200, 200)),
  dikuang_06: plate(120, 120, paper.band, { radius: 16 }),
  buzhu: picture(200, 200, board(200, 200)),
  'buzhu-1': plate(120, 120, paper.band, { radius: 16 }),
  'buzhu-2': plate(120, 60, paper.band, { radius: 14 }),
  buzhu111: picture(360, 74, ribbon(360, 74)),
  gonggao: strip(720, 48, 0.72),
  shengjiqingzhu: levelUpBanner,
  yulan: picture(
    160,
    120,
    place(
      3,
      3,
      shadow(block(0, 5, 154, 108, 18)) +
        solid(block(0, 0, 154, 108, 18), paper.face, { ink: wooden.dark, shade: [0, -5], shine: null }),
    ),
  ),
  huodongdi1: picture(
    160,
    120,
    place(
      3,
      3,
      shadow(block(0, 5, 154, 108, 18)) +
        solid(block(0, 0, 154, 108, 18), '#fff8e8', { ink: wooden.dark, shade: [0, -5], shine: null }),
    ),
  ),
  tuisong: picture(200, 160, board(200, 160)),
  wenzidi: plate(120, 50, INK, { opacity: 0.55, radius: 14 }),
  heidi: plate(120, 44, INK, { opacity: 0.62, radius: 14 }),
  shurudi: plate(106, 44, '#fff8e8', { radius: 14, line: 3.4, ink: wooden.dark }),
  gundongtiao: plate(10, 60, wooden.face, { radius: 4 }),
  cebianfengexian: picture(16, 200, stroke('M8,6V194', 3.4, wooden.dark, 0.5)),
  paohongtou_3: picture(
    48,
    16,
    `<rect width="48" height="16" fill="${BUTTON.orange[0]}"/><path d="M0,16L12,0H24L12,16ZM24,16L36,0H48L36,16Z" fill="${paper.face}"/><path d="M0,1.5H48M0,14.500H48" stroke="${INK}" stroke-width="3"/>`,
  ),
  dianjiguanbi: centred(
    120,
    26,
    stroke('M-54,0H20', 3.6, '#ffe9b8') +
      solid('M28,0Q36,-9 45,-2L53,-8V8L45,2Q36,9 28,0Z', '#ffe9b8', { line: 0, shade: null, shine: null }),
  ),
  xuanzhedi: plate(100, 108, '#fff27a', { opacity: 0.55, radius: 20, line: 5, ink: '#ffb53a' }),
  xiaozhongtexiao: plate(140, 140, '#fff27a', { opacity: 0.18, radius: 28, line: 7, ink: '#ffe14d' }),
  renwuxuanzhong: plate(140, 140, '#fff27a', { opacity: 0.18, radius: 28, line: 7, ink: '#ffe14d' }),
  duihua1: bubble(240, 96, 52),
  maoxian: picture(200, 160, board(200, 160)),
  // The main screen's own: the player's plate, the task line, the chat line.
  wanjia: picture(290, 96, board(290, 96, { radius: 18, edge: 8 })),
  renwutiao: picture(200, 62, board(200, 62, { radius: 18, edge: 7 })),
  liaotiantiao: plate(120, 42, INK, { opacity: 0.84, radius: 21 }),
  dengji: picture(
    78,
    34,
    solid(block(3, 3, 72, 28, 14), BUTTON.green[0], { line: 3.6, shade: [0, -3], shine: [0, 3] }),
  ),
  jingyan: picture(200, 24, groove(200, 24)),
  jingyan$bar: picture(200, 24, filling(200, 24, '#6fd2ff')),
  jindu: picture(200, 30, groove(200, 30)),
  jindu$bar: picture(200, 30, filling(200, 30, '#8fe04a')),
} satisfies Pictures;

const pill = (width: number, height: number, color: ButtonColor) =>
  picture(width, height, button(width, height, color));
const roundButton = (size: number, color: string, icon: string, scale = 1) =>
  centred(size, size + 6, knob(size / 2 - 5, color, icon, scale));
const speed = (label: string) => picture(140, 68, button(140, 68, 'orange', label, { icon: forward(), size: 29 }));
function forward() {
  return solid('M-16,-13L0,0L-16,13ZM1,-13L17,0L1,13Z', '#ffffff', { line: 4, shade: null, shine: null });
}

export const buttons = {
  tongyong: pill(173, 75, 'blue'),
  tongyong1: pill(173, 75, 'orange'),
  lvanniu: pill(173, 75, 'green'),
  'shanchen-3': pill(150, 66, 'orange'),
  'shanchen-4': roundButton(66, '#ff8a6b', icons.cross()),
  guanbi: roundButton(78, BUTTON.orange[0], icons.back()),
  xiaoyuananniu: roundButton(78, BUTTON.orange[0], ''),
  bangzhu: roundButton(58, BUTTON.blue[0], caption(0, 0, '?', 34, { outline: 8 })),
  jiahao: roundButton(56, BUTTON.green[0], icons.plus(), 0.86),
  xiangqing: roundButton(58, BUTTON.blue[0], icons.glass(), 0.8),
  zuoyouanniu: roundButton(64, BUTTON.green[0], place(0, 0, icons.arrow(), { scaleX: -0.82, scaleY: 0.82 })),
  anniu_02: tabPicture(150, 64),
  X1: speed('X1'),
  X2: speed('X2'),
} satisfies Pictures;

const small = (drawing: string, size = 46, scale = size / 66) => centred(size, size, place(0, 0, drawing, { scale }));
const starIcon = (color: string) =>
  centred(46, 46, solid(star(0, 1.38, 19, 9.5), color, { line: 3.6, shade: [-2, -3], shine: [1, 3] }));
const arrowRight = (color: string) =>
  solid('M-34,-9H4V-22L34,0L4,22V9H-34Q-38,0 -34,-9Z', color, { shade: [0, -5], shine: [0, 4] });
const chest = (color: string, trim: string, open: boolean) =>
  centred(92, 84, place(0, 6, open ? openChest(color, trim) : closedChest(color, trim), { scale: 1.35 }));
function closedChest(color: string, trim: string) {
  return (
    solid('M-27,-4C-27,-28 27,-28 27,-4Z', color, BODY) +
    solid(block(-27, -5, 54, 28, 5), dark(color, 0.12), { ...BODY, shine: null }) +
    stroke('M-17,-19V21M17,-19V21', 5, trim) +
    solid(block(-6, -10, 12, 16, 3), trim, PART) +
    flat(oval(0, -2, 2.6), INK)
  );
}
function openChest(color: string, trim: string) {
  return (
    solid('M-29,-12C-31,-34 31,-34 29,-12L24,-6H-24Z', dark(color, 0.3), { ...BODY, shine: null }) +
    flat('M-22,-8C-20,-20 20,-20 22,-8Z', '#5a2f1c') +
    solid(block(-27, -5, 54, 28, 5), dark(color, 0.12), { ...BODY, shine: null }) +
    stroke('M-17,-3V21M17,-3V21', 5, trim) +
    solid(block(-6, -6, 12, 12, 3), trim, PART)
  );
}
const chestGlow = () => {
  const id = newId();
  return centred(
    130,
    126,
    `<radialGradient id="${id}"><stop offset=".3" stop-color="#fff6b0" stop-opacity=".95"/><stop offset="1" stop-color="#ffe14d" stop-opacity="0"/></radialGradient><circle r="62" fill="url(#${id})"/>`,
  );
};

const career = (icon: string, color: string) =>
  centred(
    46,
    46,
    solid(oval(0, 0, 20), color, { line: 3.8, shade: [-2, -4], shine: [1, 4] }) + place(0, 0, icon, { scale: 0.54 }),
  );
/** A rubber stamp. One that lies on a picture needs `backing`, a colour behind its letters. */
const claimed = (label: string, color = '#e0523f', backing = '') =>
  centred(
    120,
    76,
    place(
      0,
      0,
      `<g opacity=".94">${backing && flat(block(-52, -24, 104, 48, 12), backing)}${stroke(block(-52, -24, 104, 48, 12), 5, color)}${caption(0, 0, label, 30, { fill: color, outline: 0 })}</g>`,
      { turn: -12 },
    ),
  );

export const symbols = {
  R: centred(56, 40, place(0, 0, rankBadge('R'), { scale: 1.1 })),
  SR: centred(66, 40, place(0, 0, rankBadge('SR'), { scale: 1.1 })),
  SSR: centred(82, 40, place(0, 0, rankBadge('SSR'), { scale: 1.1 })),
  zhanshi: career(icons.atk(), '#ff8a6b'),
  gongjian: career(icons.bow(), '#7fcf4a'),
  fash: career(icons.wand(), '#b57df0'),
  gongji: small(icons.atk(), 40),
  fanyu: small(icons.def(), 40),
  xue: small(icons.heart(), 40),
  'gongji-1': small(icons.atk(), 58),
  'fanyu-1': small(icons.def(), 58),
  'xue-1': small(icons.heart(), 58),
  xingxing: starIcon('#ffd02e'),
  kongxin: starIcon('#b08a62'),
  ...Object.fromEntries(QUALITIES.map((name, i) => [`${name}xing`, starIcon(QUALITY[i]!)])),
  huobao: centred(30, 30, redDot(11)),
  suo: small(icons.lock(), 50),
  gou: small(icons.tick(), 46),
  fanhui: small(icons.back(), 50),
  tiaoguo: small(skip(), 50, 0.9),
  VIP: centred(78, 36, caption(0, 0, 'VIP', 30, { fill: '#ffe14d', top: '#fff8c4' })),
  LV: centred(52, 34, caption(0, 0, 'LV', 28)),
  jiantou_1: centred(79, 50, arrowRight('#8fe04a')),
  jinjiejiangtou: centred(79, 50, arrowRight('#ffb53a')),
  lvsejiantou: small(icons.level(), 46),
  heidi: black,
  heidi1: black,
  shanchuxian: picture(100, 12, stroke('M5,8L95,4', 4.5, '#e0523f')),
  'yilingqu-1': claimed('已领取'),
  'not-open': claimed('未开启', '#8a7f9c'),
  completed: claimed('已完成', '#4f9a28'),
  yihuode1: claimed('已获得', '#3f9a1c'),
  tongguan: claimed('通关', '#3f9a1c', paper.face),
  wanmei: claimed('完美', '#e5861a', paper.face),
  liaotian: small(icons.chat(), 58),
  renwu: small(icons.scroll(), 58),
  mianbao: small(icons.food(), 46),
  miaoshe: small(icons.hero(), 46),
  zhanlibipin: small(icons.power(), 46),
  mengjing: small(icons.moon(), 46),
  miaoxingfuben: small(icons.planet(), 46, 0.62),
  pingtai: centred(
    160,
    60,
    flat(oval(0, 8, 74, 20), INK, 0.3) +
      solid(oval(0, 0, 74, 20), '#c98a4b', { shade: [0, -6], shine: null }) +
      solid(oval(0, -5, 62, 13), '#fff0c4', { line: 3.6, shade: [0, -4], shine: null }),
  ),
  buzhenjia: roundButton(56, BUTTON.green[0], icons.plus(), 0.86),
  treasurebox_1: chest('#ffb53a', '#fff3a0', false),
  treasurebox_12: chest('#ffb53a', '#fff3a0', true),
  treasurebox_11: chestGlow(),
  treasurebox_2: chest('#a9c3e0', '#ffffff', false),
  treasurebox_22: chest('#a9c3e0', '#ffffff', true),
  treasurebox_21: chestGlow(),
  treasurebox_3: chest('#c9804b', '#ffd78a', false),
  treasurebox_32: chest('#c9804b', '#ffd78a', true),
  treasurebox_31: chestGlow(),
  xingjibaoxiang6: chest('#e8564f', '#ffd23f', false),
  xingjibaoxiang7: chest('#e8564f', '#ffd23f', true),
} satisfies Pictures;

function skip() {
  return (
    solid('M-15,-13L0,0L-15,13Z', '#ffffff', { line: 4, shade: null, shine: null }) +
    solid(block(3, -13, 8, 26, 2), '#ffffff', { line: 4, shade: null, shine: null })
  );
}

export const words = {
  tishengzhi: centred(290, 70, caption(0, 0, '等级提升至', 54, YELLOW)),
  ji: centred(72, 70, caption(0, 0, '级', 54, YELLOW)),
  shengjigongji: word('攻击', 40, { fill: '#ffb06a' }),
  shengjifangyu: word('防御', 40, { fill: '#9fdcff' }),
  shengjishengm: word('生命', 40, { fill: '#ff9aa8' }),
  lingqu1: word('领 取', 32),
  chongzhi: word('充 值', 32),
  qianwang: word('前 往', 32),
  shoukong: claimed('售空'),
  yigoumai: claimed('已购买'),
  zhuangbei: word('装 备', 32),
  zhan: word('战', 44, { fill: '#ffe14d' }),
  new: centred(
    68,
    44,
    place(0, 0, solid(star(0, 0, 30, 22, 10), '#ff5a4a', { line: 3.4, shade: null, shine: null }), {
      scaleX: 1,
      scaleY: 0.62,
    }) + caption(0, 0, 'NEW', 20, { outline: 4 }),
  ),
  tongguan: claimed('通关', '#3f9a1c', paper.face),
  'tiaozhan-1': word('挑 战', 32),
} satisfies Pictures;
