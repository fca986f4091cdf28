// The pictures of the equipment screens.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { flat, place } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { glow } from '../parts/landscape.ts';
import { frame, QUALITY } from '../parts/widgets.ts';
import { buttonPicture } from './shapes.ts';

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
  qianghua: buttonPicture(190, 82, 'green', '强化', { size: 34 }),
  qianghua5ci: buttonPicture(190, 82, 'orange', '强化5次', { size: 32 }),
  jinjie: buttonPicture(190, 82, 'red', '升阶', { size: 34 }),
  xiexia: buttonPicture(170, 76, 'blue', '卸下', { size: 32 }),
  genghuan: buttonPicture(170, 76, 'orange', '更换', { size: 32 }),
} satisfies Pictures;

export const equipmentAtlases: Atlases = { equip };
