// The pictures of the formation screen, and of the roster cell and the slots that other line-up screens share.
import type { Atlases } from '../kit/atlas.ts';
import { block, each, flat, GRASS_SHADOW, INK, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { BUTTON, wooden } from '../parts/widgets.ts';
import { buttonPicture, medallionButton } from './shapes.ts';

const CARDBOARD = '#e2aa68';

/** A round scratching pad of corrugated cardboard, well used. */
const scratchingPad = centred(
  200,
  84,
  flat(oval(0, 14, 92, 25), GRASS_SHADOW, 0.26) +
    solid('M-82,-12V8A82,23,0,0,0,82,8V-12Z', '#e8564f', {
      shade: [-6, -5],
      shine: null,
      inside: each([[-58], [-49], [-40]], x => stroke(`M${x},6l5,20`, 3, '#ffd9c4')),
    }) +
    solid(oval(0, -12, 82, 23), CARDBOARD, { shade: null, shine: [0, 4] }) +
    each([[66], [50], [34], [18]], rx => stroke(oval(0, -12, rx, rx * 0.26), 2.4, wooden.dark, 0.55)),
);

/** The sign of the front line, with a bite out of its corner. */
const frontSign = centred(
  104,
  124,
  flat(oval(0, 52, 26, 7), GRASS_SHADOW, 0.26) +
    tube('M0,50V-20', 9, wooden.dark) +
    place(
      0,
      -24,
      solid('M-44,-24H24Q22,-13 32,-13Q32,-3 44,-5V24H-44Z', CARDBOARD, { shade: [0, -5], shine: [0, 4] }) +
        caption(-4, 2, '前排', 26, { outline: 5 }),
      { turn: -6 },
    ),
);

const roundButton = (icon: string, label: string, color: string) =>
  medallionButton(112, 112, icon, label, color, { radius: 39, size: 23 });

const token = (color: string, sign: string) =>
  centred(48, 48, solid(oval(0, 0, 20), color, { line: 3.6, shade: [-2, -3], shine: null }) + sign);

const darkPlate = (width: number, height: number) =>
  picture(width, height, flat(block(1, 1, width - 2, height - 2, height / 2 - 1), '#2e1a0c'));

const selection = block(6, 6, 116, 130, 22);
const rim = block(8, 8, 84, 84, 14);

const battlearray = {
  zhantai: scratchingPad,
  qianpai: frontSign,
  kuang: picture(100, 100, stroke(rim, 13) + stroke(rim, 6, wooden.light)),
  mingpai: darkPlate(186, 38),
  zhanlidi: picture(160, 64, solid(block(4, 4, 152, 54, 27), wooden.dark, { shade: [0, -5], shine: [0, 4] })),
  jiachenganniu: roundButton(icons.cup(), '成就加成', '#ffd078'),
  zhuzhenanniu: roundButton(icons.flag(), '助阵', '#9bd8ff'),
  fanhui: buttonPicture(150, 66, 'orange', '返回', { icon: icons.back(), iconScale: 0.62, size: 27 }),
  jineng: buttonPicture(150, 66, 'blue', '技能', { icon: icons.book(), iconScale: 0.72, size: 27 }),
  dengjidi: darkPlate(104, 28),
  zhezhao: picture(116, 130, flat(block(3, 3, 110, 124, 20), INK, 0.38)),
  shangzhen: token(BUTTON.green[0], place(0, 0, icons.tick(), { scale: 0.6 })),
  zhuzhen: token(BUTTON.blue[0], caption(0, 0, '助', 25, { outline: 4.5 })),
  xuanzhong: picture(128, 142, stroke(selection, 11, '#e8564f') + stroke(selection, 5, '#ffe14d')),
};

export const formationAtlases: Atlases = { battlearray };
