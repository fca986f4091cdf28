// The pictures of the sign-in and loading screens.
import { MAKER_NAME } from '../../common/brand.ts';
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, flat, INK, place, solid, star, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption, text } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { faint } from '../parts/landscape.ts';
import { runningCat } from '../parts/running-cat.ts';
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
  shadow,
  wooden,
} from '../parts/widgets.ts';
import { checkBox, closeButton, tabPicture, windowPieces } from './shapes.ts';

/**
 * Only the width varies. The box keeps 3 units clear on each side for its outline, and the faint
 * dark strip under the top edge makes it look sunken. The strip is 16 narrower than the picture,
 * so the width must stay well above that.
 */
const field = (width: number) =>
  picture(
    width,
    58,
    solid(block(3, 3, width - 6, 52, 16), '#fff8e8', { line: 3.6, ink: wooden.dark, shade: null, shine: null }) +
      flat(block(8, 7, width - 16, 6, 3), INK, 0.12),
  );

const runner = (frame: number) => centred(150, 130, place(0, 58, runningCat(frame), { scale: 0.5 }));
/**
 * The four frames are drawn once and shared by the loading and loadingmini atlases, which both
 * number them from 1: frame 0 is jingyu-idle_1.
 */
const RUN = [0, 1, 2, 3].map(runner);

/**
 * Where a widget fills its picture, the size is given twice, to the picture and to the widget, and
 * both must change together. The words of jinruyouxi are part of the drawing, while anniu is left
 * blank.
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
  gouxuan: checkBox,
} satisfies Pictures;

/**
 * Groove and filling take the same size, so the bar covers its groove exactly when both are laid
 * at one spot. The two keys differ only in the ending $bar.
 */
const loadingBar = (width: number, height: number) => ({
  'loading-1': picture(width, height, groove(width, height)),
  'loading-1$bar': picture(width, height, filling(width, height, '#ffc02e')),
});

/**
 * The bar of 580 by 30 is smaller than this wooden frame of 600 by 52, which leaves 10 units at
 * either end and 11 above and below. In the logo the name starts at -46 and the picture ends at
 * 105, so it has about 151 units before it is cut off.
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
    place(-76, 4, umbrella(), { scale: 0.62 }) + text(-46, 11, MAKER_NAME, 32, { anchor: 'start', outline: 6 }),
  ),
} satisfies Pictures;

/**
 * This has to stay a function declaration: the loading pictures above call it while the module is
 * still being evaluated, and a constant would not be initialised by then.
 */
function umbrella() {
  // The handle comes first, so the canopy hides its upper end at -8.
  return (
    tube('M0,-8V24Q0,34 -9,33Q-15,32 -15,25', 6, '#b7744a', { line: 3.4, shine: 0 }) +
    solid('M-40,0C-38,-50 38,-50 40,0Q30,-9 20,0Q10,-9 0,0Q-10,-9 -20,0Q-30,-9 -40,0Z', '#ff6f61', {
      inside: flat('M0,-60Q-18,-20 -20,6H20Q18,-20 0,-60Z', '#ffffff'),
    })
  );
}

const status = (label: string, color: ButtonColor) => {
  // The first entry of a button colour is its face, so these pills change along with the buttons.
  const [face] = BUTTON[color];
  return centred(
    74,
    36,
    solid(block(-33, -14, 66, 28, 14), face, { line: 3.4, shade: [0, -3], shine: null }) +
      caption(0, 0, label, 19, { outline: 4 }),
  );
};

/**
 * The outer points reach 29 of the 32 units from centre to edge, which leaves just enough room for
 * the outline. The label is sized for a single character.
 */
const corner = (label: string, color: string) =>
  centred(
    64,
    64,
    solid(star(0, 0, 29, 23, 10), color, { line: 3.6, shade: null, shine: null }) +
      caption(0, 0, label, 22, { outline: 4.5, turn: -14 }),
  );
/**
 * The shared window pieces are spread first, so an entry below with the same key would replace one
 * of them. Note that huobao is a pill and huobao1 a corner star.
 */
const serverlist = {
  ...windowPieces,
  fuwuqi: picture(
    250,
    74,
    solid(block(3, 3, 244, 66, 18), '#fff8e8', { line: 3.8, ink: wooden.dark, shade: [0, -5], shine: null }),
  ),
  yeqian: tabPicture(170, 64),
  huobao: status('爆满', 'red'),
  liuchang: status('流畅', 'green'),
  weihu: status('维护', 'grey'),
  huobao1: corner('热', '#ff5a4a'),
  xinfu: corner('新', '#5fb32a'),
  guanbi: closeButton,
} satisfies Pictures;

/**
 * Unlike the other window atlases here, this one adds no guanbi entry.
 */
const createrole = {
  ...windowPieces,
  shurukuang: field(360),
  touzi: centred(78, 84, knob(34, BUTTON.blue[0], icons.dice(), 0.84)),
  chuangjianjuese: picture(300, 100, button(300, 100, 'orange', '创建角色', { size: 42 })),
} satisfies Pictures;

/** Screens by the name of their atlas. */
export const loginAtlases: Atlases = {
  login,
  loading,
  loadingmini: Object.fromEntries(RUN.map((image, i) => [`jingyu-idle_${i + 1}`, image])),
  register: { ...windowPieces, shurukuang: field(380), guanbi: closeButton },
  announcement: { ...windowPieces, guanbi: closeButton },
  useragreement: { ...windowPieces, guanbi: closeButton },
  serverlist,
  createrole,
};
