// The pictures of single screens, one atlas a screen: "res/<screen>/<name>.png".

import type { Pictures } from '../kit/atlas.ts';
import { block, flat, INK, oval, place, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption, text } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { faint } from '../parts/landscape.ts';
import { sprint } from '../parts/sprint.ts';
import { balloon, cloud } from '../parts/town.ts';
import {
  BUTTON,
  type ButtonColor,
  board,
  button,
  filling,
  groove,
  knob,
  medallion,
  paper,
  ribbon,
  shadow,
  wooden,
} from '../parts/widgets.ts';

/** The screens before sign-in have no shared pictures yet: each brings its own board, ribbon and buttons. */
const window = {
  board: picture(200, 200, board(200, 200)),
  sheet: picture(120, 120, flat(block(1, 1, 118, 118, 16), paper.band)),
  ribbon: picture(360, 74, ribbon(360, 74)),
  orange: picture(200, 78, button(200, 78, 'orange')),
  blue: picture(200, 78, button(200, 78, 'blue')),
} satisfies Pictures;
/**
 * The width is that of the whole picture; the box itself is 6 narrower, which leaves 3 on either
 * side for the outline. The thin dark strip under the upper edge makes the field look sunken. Only
 * the width varies, and the height stays 58.
 */
const field = (width: number) =>
  picture(
    width,
    58,
    solid(block(3, 3, width - 6, 52, 16), '#fff8e8', { line: 3.6, ink: wooden.dark, shade: null, shine: null }) +
      flat(block(8, 7, width - 16, 6, 3), INK, 0.12),
  );
/**
 * Drawn once and used as `guanbi` in several atlases below, so a change here shows on all those
 * screens.
 */
const closer = centred(70, 76, knob(30, '#ff8a6b', icons.cross()));
/** A check box and, below it, the same ticked. */
const check = picture(
  44,
  88,
  [0, 1]
    .map(ticked =>
      place(
        22,
        22 + ticked * 44,
        solid(block(-17, -17, 34, 34, 9), '#fff8e8', { line: 3.8, shade: [0, -4], shine: null }) +
          (ticked ? place(2, -2, icons.tick(), { scale: 0.74 }) : ''),
      ),
    )
    .join(''),
);

/**
 * The canvas is 130 high, so its lower edge is 65 below the middle; placing the sprint at 58
 * leaves 7 units under it. All frames share this point and scale, so the figure does not jump
 * between them.
 */
const runner = (frame: number) => centred(150, 130, place(0, 58, sprint(frame), { scale: 0.5 }));
/**
 * The four frames are drawn once and shared by `loading` and `loadingmini`. Both count their
 * picture names from 1, so frame 0 becomes `jingyu-idle_1`.
 */
const RUN = [0, 1, 2, 3].map(runner);

/**
 * Does not spread `window`, so it has to bring its own board and buttons. `satisfies` checks that
 * each value is a picture and still keeps the exact keys in the type. `gouxuan` holds both states
 * of the check box in one picture, the ticked one 44 units lower.
 */
const login = {
  board: picture(200, 200, board(200, 200)),
  zhanghao: centred(48, 48, place(0, 3, icons.catFace(), { scale: 0.82 })),
  mima: centred(48, 48, place(0, 0, icons.key(), { scale: 0.72 })),
  yun: centred(190, 90, cloud(0, 20, 1, 0.92)),
  reqiqiu: centred(144, 192, place(0, 20, faint(balloon(), '#70492f'), { scale: 0.9 })),
  jinruyouxi: picture(330, 118, button(330, 118, 'orange', '进入游戏', { size: 50 })),
  gonggao: centred(96, 110, place(0, -4, medallion(icons.headsUp(), '公告', '#9bd8ff'))),
  fuwuqi: picture(420, 72, board(420, 72, { radius: 24, edge: 7 })),
  shurukuang: field(380),
  anniu: picture(170, 70, button(170, 70, 'blue')),
  gouxuan: check,
} satisfies Pictures;

/**
 * Groove and filling get the same size from one call, so the filling always matches its groove.
 * The name of the second is that of the first plus `$bar`.
 */
const loadingBar = (width: number, height: number) => ({
  'loading-1': picture(width, height, groove(width, height)),
  'loading-1$bar': picture(width, height, filling(width, height, '#ffc02e')),
});
/**
 * The frame is 600 wide and the bar 580, which leaves 10 at either end when the bar is centred in
 * it. In the logo the umbrella is 80 wide before scaling and placed at -76, so at 0.62 its right
 * edge is near -51. The text is anchored at its start, -46, and so grows away from the umbrella.
 */
const loading = {
  loading: picture(
    600,
    52,
    shadow(block(3, 8, 594, 42, 21)) + solid(block(3, 3, 594, 42, 21), wooden.face, { shade: [0, -4], shine: [0, 3] }),
  ),
  ...loadingBar(580, 30),
  ...Object.fromEntries(RUN.map((image, i) => [`jingyu-idle_${i + 1}`, image])),
  'ombrelle logo': centred(
    210,
    60,
    place(-76, 4, umbrella(), { scale: 0.62 }) + text(-46, 11, 'Ombrelle', 32, { anchor: 'start', outline: 6 }),
  ),
} satisfies Pictures;

/**
 * Has to remain a function declaration: `loading` calls it further up while the module loads,
 * which works only because declarations are hoisted. A `const` arrow function in this place would
 * throw.
 */
function umbrella() {
  // The handle starts at y -8, under the canopy, and is drawn first so that its upper end
  // disappears behind it.
  return (
    tube('M0,-8V24Q0,34 -9,33Q-15,32 -15,25', 6, '#b7744a', { line: 3.4, shine: 0 }) +
    solid('M-40,0C-38,-50 38,-50 40,0Q30,-9 20,0Q10,-9 0,0Q-10,-9 -20,0Q-30,-9 -40,0Z', '#ff6f61', {
      inside: flat('M0,-60Q-18,-20 -20,6H20Q18,-20 0,-60Z', '#ffffff'),
    })
  );
}

const status = (label: string, color: ButtonColor) => {
  // The badge takes the first colour of the button of that name, so it follows any change to the
  // button colours.
  const [face] = BUTTON[color];
  // The pill of 66 by 28 leaves 4 units on each side of the canvas, enough for its outline of 3.4.
  return centred(
    74,
    36,
    solid(block(-33, -14, 66, 28, 14), face, { line: 3.4, shade: [0, -3], shine: null }) +
      caption(0, 0, label, 19, { outline: 4 }),
  );
};
/**
 * The star reaches 29 from the middle of a canvas of 64, so 3 units remain for the outline. Only
 * the label is tilted; a longer one would need a smaller text size, which is fixed at 22.
 */
const corner = (label: string, color: string) =>
  centred(
    64,
    64,
    solid(star(0, 0, 29, 23, 10), color, { line: 3.6, shade: null, shine: null }) +
      caption(0, 0, label, 22, { outline: 4.5, turn: -14 }),
  );
/**
 * `yeqian` stacks two states in one picture of 128: the grey button fills the upper 64 units and
 * the orange one the lower 64. The heights and the offset must stay equal, or the halves no longer
 * divide evenly. `window` is spread first, so an entry of the same name below it would win.
 */
const serverlist = {
  ...window,
  fuwuqi: picture(
    250,
    74,
    solid(block(3, 3, 244, 66, 18), '#fff8e8', { line: 3.8, ink: wooden.dark, shade: [0, -5], shine: null }),
  ),
  yeqian: picture(170, 128, button(170, 64, 'grey') + place(0, 64, button(170, 64, 'orange'))),
  huobao: status('爆满', 'red'),
  liuchang: status('流畅', 'green'),
  weihu: status('维护', 'grey'),
  huobao1: corner('热', '#ff5a4a'),
  xinfu: corner('新', '#5fb32a'),
  guanbi: closer,
} satisfies Pictures;

/**
 * Its input field is 360 wide, while sign-in and registration use 380.
 */
const createrole = {
  ...window,
  shurukuang: field(360),
  touzi: centred(78, 84, knob(34, BUTTON.blue[0], icons.dice(), 0.84)),
  chuangjianjuese: picture(300, 100, button(300, 100, 'orange', '创建角色', { size: 42 })),
} satisfies Pictures;

/**
 * Labels of more than three characters get size 21 and shorter ones 23: '排行榜' has three and gets
 * 23, '招财进宝' has four and gets 21. `more` is spread last, so it can add a glow and also override
 * the size; when it is left out, nothing is added.
 */
const tag = (icon: string, label: string, color: string, more?: Parameters<typeof medallion>[3]) =>
  centred(110, 112, place(0, -8, medallion(icon, label, color, { size: label.length > 3 ? 21 : 23, ...more })));
/**
 * Names and colours are matched by position, so inserting a colour in the middle shifts all the
 * later names. Through `as const` the list has a fixed length, and a name without a colour is a
 * type error. `sky` is a plain colour here, not the drawing function that other files import under
 * this name.
 */
const [rose, gold, coral, sky, violet, peach, mint] = [
  '#ff9dbd',
  '#ffd078',
  '#ff8a7a',
  '#9bd8ff',
  '#c9a2f5',
  '#ffb36b',
  '#a6e07a',
] as const;
/**
 * Most entries carry icon and label in one picture. The cannon is split in two: `world_boss-10`
 * has an empty label, and `world_boss-11` holds the words alone at the same width of 110, so the
 * two can be set one below the other.
 */
const mainactivitymenu = {
  huodong: tag(icons.party(), '活动', rose),
  renwu: tag(icons.scroll(), '任务', gold),
  zhaocaijinbao: tag(icons.luck(), '招财进宝', coral),
  paihangbang: tag(icons.cup(), '排行榜', sky),
  duihuanshangdian: tag(icons.shop(), '兑换商店', mint),
  haohuayanhui: tag(icons.feast(), '豪华宴会', violet, { glow: true }),
  'world_boss-10': centred(110, 100, medallion(icons.cannon(), '', peach, { glow: true })),
  'world_boss-11': centred(110, 34, caption(0, 0, '炮轰星球', 21, { outline: 5.5 })),
  limitdraw: tag(icons.ticket(), '限时招募', violet, { glow: true }),
  xianshihuodong: tag(icons.hourglass(), '限时活动', mint),
  qirimubiao: tag(icons.seven(), '七日目标', gold),
  shouchong_1: tag(icons.chest(), '首充', rose, { glow: true }),
  leichong: tag(icons.piggy(), '累充', mint),
  yueka: tag(icons.card(), '月卡', sky),
  meirilibao: tag(icons.gift(), '每日礼包', gold),
  shoucangyouli: tag(icons.heart(), '收藏有礼', sky),
  xianshiduihuan: tag(icons.swap(), '限时兑换', gold),
  quan: tag(icons.headset(), '客服', sky),
  huishou: tag(icons.bin(), '回收', gold),
  huodyoujian: tag(icons.mail(), '邮件', coral),
  tujian1: tag(icons.book(), '图鉴', sky),
  woyaobianqiang: tag(icons.dumbbell(), '我要变强', violet),
  jiazhu_15: tag(icons.tree(), '家族', gold),
  baowu_03: tag(icons.lantern(), '宝物', mint),
  chongwu_02: tag(icons.chick(), '宠物', sky),
  shezhi: tag(icons.gear(), '设置', peach),
  meiriqiandao: tag(icons.calendar(), '每日签到', mint),
  shengjilibao: tag(icons.gift(), '等级礼包', sky),
  vip_14: tag(icons.crown(), 'VIP', violet),
  chengzhangjj: tag(icons.sprout(), '成长基金', coral),
  jihuoma: tag(icons.key(), '激活码', rose),
  haoyouyaoqing: tag(icons.friends(), '邀请好友', mint),
} satisfies Pictures;

/**
 * The larger counterpart of `tag`, with the same lift of 8 but one text size for all, which suits
 * the two-character labels of the main menu.
 */
const big = (icon: string, label: string, color: string) =>
  centred(124, 124, place(0, -8, medallion(icon, label, color, { radius: 46, size: 26 })));
/**
 * The bar `di` is drawn from x -10 to 970 and down to y 130 on a canvas of 960 by 110. Its outline
 * at the sides and the bottom thus falls outside, and only the curved upper edge shows. That curve
 * runs from y 22 at the ends to 11 in the middle, with the dark band 8 units above it as a shadow.
 */
const mainmenu = {
  jiayuan: big(icons.house(), '家园', '#ffb3a7'),
  fanhui: big(icons.back(), '返回', '#ffd078'),
  buzhen: big(icons.flag(), '布阵', '#b7e88f'),
  yingxiong: big(icons.hero(), '英雄', '#9bd8ff'),
  beibao: big(icons.bag(), '背包', '#ffd078'),
  haoyou: big(icons.friends(), '好友', '#d6b4f7'),
  ding: centred(
    26,
    26,
    solid(oval(0, 0, 10), '#ffd45c', { line: 3.2, shade: [-1.5, -3], shine: [1, 2] }) +
      stroke('M-4,4L4,-4', 3, '#b5762a'),
  ),
  di: picture(
    960,
    110,
    flat('M0,14Q480,-8 960,14V110H0Z', INK, 0.25) +
      solid('M-10,22Q480,0 970,22V130H-10Z', wooden.face, { line: 5, shade: null, shine: [0, 5] }) +
      flat('M-10,68Q480,50 970,68V130H-10Z', wooden.dark, 0.45) +
      stroke('M0,48Q480,28 960,48M40,88Q480,70 900,88', 2.6, wooden.dark, 0.45),
  ),
} satisfies Pictures;

/**
 * Icon and words are separate pictures of the same width, 84, so the medallion gets an empty
 * label.
 */
const more = {
  gengduo: centred(84, 84, medallion(icons.gear(), '', '#ffd9a0', { radius: 35, scale: 0.98 })),
  gengduo1: centred(84, 34, caption(0, 0, '更多', 24, { outline: 6 })),
  di: picture(200, 200, board(200, 200)),
} satisfies Pictures;

/** Screens by the name of their atlas. */
export const screens: Readonly<Record<string, Pictures>> = {
  login,
  loading,
  loadingmini: Object.fromEntries(RUN.map((image, i) => [`jingyu-idle_${i + 1}`, image])),
  register: { ...window, shurukuang: field(380), guanbi: closer },
  alert: { ...window, guanbi: closer },
  toast: { piaochuang: picture(710, 52, toastStrip()) },
  announcement: { ...window, guanbi: closer },
  useragreement: { ...window, guanbi: closer },
  serverlist,
  createrole,
  mainmenu,
  mainactivitymenu,
  more,
};

/**
 * Declared as a function for the same reason as `umbrella`: `screens` calls it above, while the
 * module loads.
 */
function toastStrip() {
  // Both radii are half of their heights, 25 of 50 and 21 of 42, so the ends are fully round and
  // the golden line keeps an even distance of 4 from the edge. A new height needs new radii.
  return flat(block(1, 1, 708, 50, 25), INK, 0.86) + stroke(block(5, 5, 700, 42, 21), 2.6, '#ffd78a', 0.55);
}
