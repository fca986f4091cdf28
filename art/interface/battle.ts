// The pictures of the battle stage and of the two result popups.
import { wheel } from '../effects/frames.ts';
import type { Atlases, Pictures } from '../kit/atlas.ts';
import {
  block,
  bold,
  both,
  each,
  flat,
  GRASS_SHADOW,
  INK,
  oval,
  place,
  polygon,
  puff,
  solid,
  star,
  stroke,
  tube,
  UNSHADED,
} from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { BUTTON, board, paper, shadow, wooden } from '../parts/widgets.ts';
import { buttonPicture } from './shapes.ts';

const FLAG_COLORS = ['#ff7a8a', '#ffd23f', '#7fd66a', '#fffbe8', '#c58bff'];

/** A string of flags on either side of the round sign, wide enough for the widest screen. */
const bunting = both(side => {
  const sag = (x: number) => 26 + 50 * Math.sin(((x + 30) / 440) * Math.PI) ** 2;
  const xs = Array.from({ length: 9 }, (_, i) => 112 + i * 46);
  const flags = xs.slice(0, -1).map((x, i) => {
    const [left, right] = [x + 4, x + 42];
    const lean = (sag(left) - sag(right)) * 0.9;
    const cloth = polygon([left, sag(left)], [right, sag(right)], [x + 23 + lean, sag(x + 23) + 40]);
    return solid(cloth, FLAG_COLORS[(i + side + 1) % FLAG_COLORS.length]!, { line: 3.4, shade: [-3, -3], shine: null });
  });
  const string = stroke(`M${xs.map(x => `${x},${sag(x).toFixed(1)}`).join('L')}`, 4.5);
  return place(480, 0, flags.join('') + string, { scaleX: side, scaleY: 1 });
});

const roundSign =
  both(side => tube(`M${120 + side * 68},-6V38`, 6, wooden.light, { line: 3.4 })) +
  place(5, 30, board(230, 76, { radius: 22, edge: 9 })) +
  caption(66, 64, '回合', 27, { fill: paper.text, outline: 0 });

/** A gravestone with cat's ears, a fish bone for an epitaph and a halo on a wire: nobody here is dead for long. */
const gravestone =
  flat(oval(0, 0, 52, 11), GRASS_SHADOW, 0.26) +
  stroke('M0,-80V-102', 2.6) +
  tube(oval(0, -106, 19, 6), 6, '#ffe14d', { line: 3, shine: 0 }) +
  bold(
    solid('M-33,-4V-58L-35,-92L-13,-79Q0,-83 13,-79L35,-92L33,-58V-4Z', '#c5cbe0', {
      line: 4,
      inside: both(side => flat(polygon([side * 30, -83], [side * 29, -70], [side * 19, -77]), '#9aa0c0')),
    }) + solid(block(-42, -14, 84, 15, 6), '#aab0cc', { line: 4, shade: [0, -4], shine: [0, 3] }),
    1.5,
  ) +
  both(side => stroke(`M${side * 8},-64l${side * 10},10m0,-10l${-side * 10},10`, 3.6, '#5d6080')) +
  stroke('M-12,-33H14M-5,-40V-26M2,-40V-26M9,-38V-28M14,-33L22,-39V-27Z', 3.2, '#5d6080') +
  flat('M-11,-41Q-23,-39 -25,-33Q-23,-27 -11,-25Z', '#5d6080') +
  stroke('M40,-4Q44,-14 42,-22', 3.4, '#3f7a1c') +
  solid(puff(42, -27, 7, 7, 5, 0.3), '#ffffff', { line: 2.6, ...UNSHADED }) +
  flat(oval(42, -27, 3.4), '#ffc02e');

/**
 * A player's plate in the header: paper for the name, a coloured band for the level, and room for the face at one end.
 */
const commanderPlate = (side: -1 | 1, color: string) =>
  centred(
    292,
    116,
    shadow(block(-120 - side * 20, -36, 240, 84, 22)) +
      solid(block(-120 - side * 20, -42, 240, 84, 22), color, { shade: [0, -5], shine: [0, 4] }) +
      flat(block(-112 - side * 20, -35, 224, 38, 15), paper.face),
  );

const versus =
  solid(star(0, 0, 66, 46, 11, 6), '#ffd23f', { line: 5, shade: [-3, -6], shine: null }) +
  flat(star(0, 0, 50, 36, 11, 6), '#fff3a0') +
  caption(0, 0, 'VS', 58, { fill: '#ff5a4a', top: '#ff9a7a', outline: 11, drop: 4, turn: -8 });

const skipIcon =
  solid('M-15,-13L0,0L-15,13Z', '#ffffff', { line: 4, ...UNSHADED }) +
  solid(block(3, -13, 8, 26, 2), '#ffffff', { line: 4, ...UNSHADED });

const battlefield = {
  bunting: picture(960, 124, bunting),
  round: picture(240, 108, roundSign),
  mubei: { ...picture(116, 132, gravestone), originX: 58, originY: 120 },
  plate_attack: commanderPlate(-1, BUTTON.blue[0]),
  plate_defense: commanderPlate(1, BUTTON.red[0]),
  vs: centred(144, 144, versus),
  skip: buttonPicture(146, 68, 'blue', '跳过', { icon: skipIcon, size: 28 }),
} satisfies Pictures;

/** A board that is stretched about its middle, with a keepsake on each lower corner. */
const resultPanel = (face: string, seam: string, keepsake: string) =>
  picture(
    260,
    260,
    board(260, 260, { radius: 36, edge: 14, face }) +
      stroke(block(27, 27, 206, 200, 20), 3, seam) +
      both(side => place(130 + side * 94, 218, keepsake, { scaleX: side, scaleY: 1 })),
  );

const stars = each(
  [
    [6, -26, 11],
    [-26, 8, 11],
    [0, 0, 23],
  ],
  (x, y, radius) =>
    solid(star(x, y, radius, radius * 0.52, 5, -78), '#ffd02e', { line: 3.8, shade: [-2, -3], shine: null }),
);
const plaster = (turn: number) =>
  place(
    0,
    0,
    solid(block(-31, -11, 62, 22, 10), '#ffd9ae', { line: 3.6, shade: [0, -3], shine: null }) +
      flat(block(-9, -7, 18, 14, 3), '#f0ac7a'),
    { turn },
  );

const battleresult = {
  panel_victory: resultPanel(paper.face, '#f0cf94', stars),
  panel_defeat: resultPanel('#eef0f8', '#c4cae4', plaster(50) + plaster(-35)),
  rays: centred(
    640,
    640,
    glow(0, 0, 300, '#ffe98a', 0.9) + [320, 270, 220].map(reach => wheel(12, 40, reach, '#fff6c0', 0, 0.26)).join(''),
  ),
  rewards: centred(
    480,
    48,
    both(
      side =>
        stroke(`M${side * 128},0H${side * 226}`, 4, '#e3b77a') + place(side * 100, 0, icons.gift(), { scale: 0.56 }),
    ) + caption(0, 0, '获得奖励', 32, { fill: paper.text, outline: 0 }),
  ),
  stronger: buttonPicture(290, 88, 'orange', '我要变强', { icon: icons.dumbbell(), iconScale: 0.9, size: 35 }),
} satisfies Pictures;

const hpBar = (color: string) =>
  picture(
    78,
    13,
    solid(block(0, 0, 78, 13, 5), color, { line: 0, shade: [0, -3], shine: null }) +
      flat(block(5, 2, 68, 3, 1.5), '#ffffff', 0.6),
  );
const EMPTY = '#7a4a36';
const angerPip = (color: string) => picture(20, 10, flat(block(1, 1, 18, 8, 3), color));

/** What stands on the fighters. The adventure's heroes outlive a fight's atlases, so these go into the common ones. */
const onFighters = {
  yingzi: centred(100, 26, flat(oval(0, 0, 48, 11), '#2d3a1c', 0.26)),
  xuetiaodi: picture(86, 31, flat(block(0.5, 0.5, 85, 30, 8), INK) + flat(block(4, 4, 78, 13, 5), EMPTY)),
  xuetiao: hpBar('#86e64a'),
  'xuetiao-1': hpBar('#ffa62e'),
  'xuetiao-2': hpBar('#ff5a4a'),
  zhandouqipao1: picture(120, 54, solid(block(3, 3, 114, 48, 18), '#fffdf5', { line: 4, ...UNSHADED })),
  zhandouqipao: picture(32, 28, flat('M6,0H28V6L8,24Z', '#fffdf5') + stroke('M3,5H6L8,24L26,5H29', 4)),
} satisfies Pictures;

export const battleAtlases: Atlases = {
  battlefield,
  battleresult,
  'common/bg': onFighters,
  'common/icon': { nuqi: angerPip('#ffe14d'), nuqi1: angerPip(EMPTY) },
};
