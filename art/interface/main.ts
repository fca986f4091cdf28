// The pictures of the main screen and its menus.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { flat, INK, oval, place, solid, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { board, medallion, paper, wooden } from '../parts/widgets.ts';
import { medallionButton } from './shapes.ts';

/** A round picture button with its name across the foot. */
export const tag = (icon: string, label: string, color: string, more?: Parameters<typeof medallion>[3]) =>
  medallionButton(110, 112, icon, label, color, { size: label.length > 3 ? 21 : 23, ...more });
/** For the more menu, whose board is paper: the name is brown and stands clear of the disc. */
const paperTag = (icon: string, label: string, color: string) =>
  centred(
    110,
    112,
    place(0, -16, medallion(icon, '', color, { radius: 36 })) +
      caption(0, 40, label, 24, { fill: paper.text, outline: 0 }),
  );
/**
 * The names take their colours by position, so inserting or moving a colour shifts all names after
 * it. The const assertion makes the list a tuple of known length, and a name without a colour is
 * then a type error.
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
 * The choice between tag and paperTag depends on the background: a tag carries its label across
 * the foot of the disc, a paperTag sets brown words below it for the paper board. Pictures needed
 * on both have two entries, such as paihangbang with paperTag and paihangbang_1 with tag. Labels
 * of more than three characters get the smaller lettering, so 招财进宝 is set at 21 and 活动 at 23. An
 * entry's last argument is spread after that size and could override it.
 */
const mainactivitymenu = {
  huodong: tag(icons.party(), '活动', rose),
  renwu: tag(icons.scroll(), '任务', gold),
  zhaocaijinbao: tag(icons.luck(), '招财进宝', coral),
  paihangbang: paperTag(icons.cup(), '排行榜', sky),
  paihangbang_1: tag(icons.cup(), '排行榜', sky),
  duihuanshangdian: tag(icons.shop(), '兑换商店', mint),
  haohuayanhui: tag(icons.feast(), '豪华宴会', violet, { glow: true }),
  'world_boss-10': tag(icons.cannon(), '炮轰星球', peach, { glow: true }),
  limitdraw: tag(icons.ticket(), '限时招募', violet, { glow: true }),
  xianshihuodong: tag(icons.hourglass(), '限时活动', mint),
  qirimubiao: tag(icons.seven(), '七日目标', gold),
  shouchong_1: tag(icons.chest(), '首充', rose, { glow: true }),
  leichong: tag(icons.piggy(), '累充', mint),
  yueka: tag(icons.card(), '月卡', sky),
  meirilibao: tag(icons.gift(), '每日礼包', gold),
  shoucangyouli: tag(icons.heart(), '收藏有礼', sky),
  xianshiduihuan: tag(icons.swap(), '限时兑换', gold),
  quan: paperTag(icons.headset(), '客服', sky),
  quan_1: tag(icons.headset(), '客服', sky),
  huishou: paperTag(icons.bin(), '回收', gold),
  huodyoujian: paperTag(icons.mail(), '邮件', coral),
  tujian1: paperTag(icons.book(), '图鉴', sky),
  woyaobianqiang: paperTag(icons.dumbbell(), '我要变强', violet),
  jiazhu_15: paperTag(icons.tree(), '家族', gold),
  baowu_03: paperTag(icons.lantern(), '宝物', mint),
  chongwu_02: paperTag(icons.chick(), '宠物', sky),
  shezhi: paperTag(icons.gear(), '设置', peach),
  meiriqiandao: tag(icons.calendar(), '每日签到', mint),
  shengjilibao: tag(icons.gift(), '等级礼包', sky),
  vip_14: tag(icons.crown(), 'VIP', violet),
  chengzhangjj: tag(icons.sprout(), '成长基金', coral),
  jihuoma: tag(icons.key(), '激活码', rose),
  haoyouyaoqing: tag(icons.friends(), '邀请好友', mint),
} satisfies Pictures;

/**
 * The larger sibling of tag: a fixed disc radius of 46 and lettering of 26, with no smaller size
 * for long labels. The labels below have two characters each.
 */
const big = (icon: string, label: string, color: string) =>
  medallionButton(124, 124, icon, label, color, { radius: 46, size: 26 });
/**
 * The wood of di runs from -10 to 970 and down to 130, beyond the picture of 960 by 110, so that
 * only its curved top edge shows an outline. The dark band behind it has the same curve 8 units
 * higher, at 14 against 22 on the sides and 3 against 11 in the middle, and reads as a shadow
 * above the wood. Change both curves together.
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
 * The disc is given an empty label because its word is a picture of its own, gengduo1. Both are 84
 * wide, so they line up when centred on the same x.
 */
const more = {
  gengduo: centred(84, 84, medallion(icons.gear(), '', '#ffd9a0', { radius: 35, scale: 0.98 })),
  gengduo1: centred(84, 34, caption(0, 0, '更多', 24, { outline: 6 })),
  di: picture(200, 200, board(200, 200)),
} satisfies Pictures;

export const mainAtlases: Atlases = { mainmenu, mainactivitymenu, more };
