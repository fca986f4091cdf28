// The pictures of the equipment screens.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, both, each, FLOOR_SHADOW, flat, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { frame, paper, QUALITY, ribbon, shadow, wooden } from '../parts/widgets.ts';
import { master, smith, trumpeter } from './equipment-cats.ts';
import { buttonPicture, YELLOW } from './shapes.ts';

/**
 * Builds three atlases of equipment pictures while the module loads, from small drawings stacked
 * back to front. around turns copies of one drawing about the origin in steps of 360 / count, so
 * 12 rays stand 30 degrees apart; the glows and the sparks are made this way. The QUALITY colours
 * feed the cells, the glows and the confetti, so the order of that list decides which numbered
 * picture gets which colour. The cats come from equipment-cats.ts and are only scaled and placed
 * here.
 */
const around = (count: number, drawing: string) =>
  Array.from({ length: count }, (_, i) => place(0, 0, drawing, { turn: (i * 360) / count })).join('');

/**
 * The frame is made at 132 and enlarged by 204 / 132, about 1.55, so its border grows in
 * proportion.
 */
const cell = (color: string) => picture(204, 204, place(0, 0, frame(132, color), { scale: 204 / 132 }));
/**
 * The rays run from 38 to 96 units out, inside the glow's radius of 98 and the canvas's half width
 * of 100.
 */
const light = (color: string) =>
  centred(200, 200, glow(0, 0, 98, color, 1) + around(12, flat('M-9,-38Q-3,-60 0,-96Q3,-60 9,-38Z', '#ffffff', 0.5)));

/**
 * The shadow goes first, then the wooden block, then the iron that rests on it. The horn reaches x
 * = 116 of the 120 available, so there is little room to widen it.
 */
const anvil = centred(
  240,
  140,
  flat(oval(0, 56, 96, 11), FLOOR_SHADOW, 0.3) +
    solid('M-62,12H62L70,54Q0,66 -70,54Z', wooden.face, {
      inside: stroke('M-36,26V52M2,30V58M38,26V50', 3, wooden.dark),
    }) +
    solid('M-92,-58H116Q104,-24 48,-20Q30,-10 52,6V20H-52V6Q-30,-10 -48,-20H-92Z', '#8d9bb8', { line: 5 }) +
    stroke('M-16,-36Q-6,-46 8,-37L16,-43V-29L8,-35Q-6,-26 -16,-36Z', 3, '#5d6a88'),
);

/**
 * Seven stars stand about 51.4 degrees apart. Turning the ring of strokes by 26, roughly half a
 * step, puts each stroke between two stars.
 */
const sparks = centred(
  300,
  300,
  glow(0, 0, 130, '#ffffff', 1) +
    around(7, solid(star(0, -118, 19, 9), '#ffe14d', { line: 3, shade: null, shine: null })) +
    place(0, 0, around(7, stroke('M0,-92V-138', 7, '#fff6b8')), { turn: 26 }),
);

/**
 * Both poses share the canvas and the standing point, so the feet stay put when one replaces the
 * other. The origin is left of the middle to make room for the hammer: its head at x = 176 lands
 * near 82 + 176 * 0.78 = 219.
 */
const smithPicture = (isStriking: boolean) => picture(250, 270, place(82, 254, smith(isStriking), { scale: 0.78 }));

/**
 * The shadow has the plate's size but lies 6 units lower, ending at y = 70. The studs come last,
 * at x = 30 and 370, on top of the paper.
 */
const namePlate = picture(
  400,
  74,
  shadow(block(4, 10, 392, 60, 24)) +
    solid(block(4, 4, 392, 60, 24), wooden.face, { shade: [0, -4], shine: [0, 4] }) +
    flat(block(12, 11, 376, 46, 17), paper.face) +
    both(side => solid(oval(200 + side * 170, 34, 6), '#ffcb3d', { line: 2.6, shade: null, shine: null })),
);

/** Frames 5 to 1 and glows 10 to 6 rise from common to rare. */
const equip = {
  ...Object.fromEntries(QUALITY.map((color, i) => [`zhuanbeixingxi-${5 - i}`, cell(color)])),
  ...Object.fromEntries(QUALITY.map((color, i) => [`zhuanbeixingxi-${10 - i}`, light(color)])),
  qianghua: buttonPicture(190, 82, 'green', '强化', { size: 34 }),
  qianghua5ci: buttonPicture(190, 82, 'orange', '强化5次', { size: 32 }),
  jinjie: buttonPicture(190, 82, 'red', '进阶', { size: 34 }),
  xiexia: buttonPicture(134, 72, 'blue', '卸下', { size: 30 }),
  genghuan: buttonPicture(134, 72, 'orange', '更换', { size: 30 }),
  mingzi: namePlate,
  tiezhen: anvil,
  tiejiang: smithPicture(false),
  'tiejiang-1': smithPicture(true),
  huohua: sparks,
} satisfies Pictures;

/**
 * The width follows the master's barbell: its yarn balls reach 230 units to each side, which is
 * 276 after scaling, against a half width of 290.
 */
const equipsuit = {
  dashi: centred(580, 330, glow(0, 0, 164, '#ffe98a', 0.9) + place(0, 146, master(), { scale: 1.2 })),
  yijanshengji: buttonPicture(290, 92, 'green', '一键强化', { icon: icons.anvil(), iconScale: 0.9, size: 36 }),
} satisfies Pictures;

/**
 * The third number is an index into QUALITY, so the list needs at least five colours. x is passed
 * again as the star's last argument, which makes that value differ from star to star.
 */
const confetti = each(
  [
    [-300, -110, 0],
    [-70, -128, 1],
    [0, -140, 3],
    [74, -126, 2],
    [296, -116, 4],
    [-326, -30, 3],
    [328, -36, 1],
  ],
  (x, y, hue) => solid(star(x, y, 15, 8, 5, x), QUALITY[hue]!, { line: 3, shade: null, shine: null }),
);

/**
 * The glow is stretched to a half width of about 356 to suit the 360 of the canvas. A negative
 * scaleX mirrors the second trumpeter, so the two blow towards each other. The ribbon is painted
 * last and covers their lower ends.
 */
const banner = centred(
  720,
  320,
  place(0, 0, glow(0, 0, 158, '#ffe98a', 1), { scaleX: 2.25, scaleY: 1 }) +
    place(-208, 52, trumpeter('#fff1dc'), { scale: 0.72 }) +
    place(208, 52, trumpeter('#8f8aa0'), { scaleX: -0.72, scaleY: 0.72 }) +
    place(0, -52, icons.medal(), { scale: 1.9 }) +
    confetti +
    place(-320, 4, ribbon(640, 120)),
);

/**
 * The two captions share height, size and style, so they line up when set side by side.
 */
const equipsuitup = {
  hengfu: banner,
  qianghuadashi2: centred(266, 90, caption(0, 0, '强化大师', 62, YELLOW)),
  ji2: centred(80, 90, caption(0, 0, '级', 62, YELLOW)),
} satisfies Pictures;

/**
 * The shorthand makes each constant's name the atlas's name, so renaming a constant renames its
 * atlas.
 */
export const equipmentAtlases: Atlases = { equip, equipsuit, equipsuitup };
