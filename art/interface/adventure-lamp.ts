// The pictures of the lamp and of the hero rescue.
import type { Atlases } from '../kit/atlas.ts';
import { arch, block, each, flat, INK, oval, place, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, file, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { buttonPicture } from './shapes.ts';

const title = (words: string) =>
  centred(420, 110, caption(0, 0, words, 64, { fill: '#ffb21f', top: '#fff3a0', drop: 5 }));

export const lampAtlases: Atlases = {
  rescureherotip: {
    yihuode: title('已获得'),
    jiejiu: buttonPicture(280, 104, 'orange', '解救', { icon: icons.key() }),
    xinyinxiong: title('新英雄'),
    rope: picture(14, 16, flat('M0,0H14V16H0Z', INK) + flat('M4,0H10V16H4Z', '#e2aa68')),
  },
};

const [WIDTH, HEIGHT, FLOOR] = [600, 800, 650];
const bricks = Array.from({ length: 66 }, (_, i) => {
  const [row, column] = [Math.floor(i / 6), i % 6];
  return flat(block(column * 120 - (row % 2) * 60 + 4, row * 60 + 4, 112, 52, 12), i % 5 ? '#7a74ad' : '#8a84bd');
}).join('');
/** The Big Dipper, whose seven stars give the lamp its name. */
const DIPPER: [x: number, y: number][] = [
  [-42, -98],
  [-22, -104],
  [-6, -90],
  [8, -74],
  [6, -46],
  [34, -38],
  [42, -66],
];
const cellWindow =
  solid(arch(0, 0, 124, 160), '#2c3470', { line: 6, shade: null, shine: null }) +
  stroke(`M${DIPPER.join('L')}L8,-74`, 2, '#fff3a0', 0.6) +
  each(DIPPER, (x, y) => flat(star(x, y, 8), '#ffe14d')) +
  solid(block(-72, -4, 144, 16, 6), '#a9a4d4');
const tally = (x: number, y: number) =>
  place(x, y, stroke('M0,0v34M13,0v34M26,0v34M39,0v34M-8,28L48,6', 4, '#e6e2ff', 0.8));
/** The beginning of a tunnel, and the spoon that dug it. */
const tunnel =
  solid(arch(0, 0, 76, 70), '#2c2648', { shade: null, shine: null }) +
  each([[-12], [12]], x => flat(oval(x, -30, 7, 9), '#fff3a0') + flat(oval(x + 2, -30, 3, 6), INK)) +
  tube('M-30,34L14,22', 6, '#d5e0ec', { line: 3 }) +
  solid(oval(26, 19, 15, 9), '#d5e0ec', { line: 3, shade: null });
const cell =
  flat(block(0, 0, WIDTH, HEIGHT, 0), '#635d96') +
  bricks +
  flat(block(0, FLOOR, WIDTH, HEIGHT - FLOOR, 0), '#b59a7c') +
  stroke(`M0,${FLOOR}H${WIDTH}`, 5) +
  glow(300, 380, 290, '#fff3c0', 0.5) +
  place(88, 250, cellWindow) +
  tally(490, 150) +
  tally(510, 210) +
  tally(484, 270) +
  place(530, FLOOR, tunnel) +
  place(70, 700, icons.fish(), { turn: -14 });

export const lampCell = () =>
  file(
    'res/scenebg/11111111.jpg',
    picture(
      WIDTH,
      HEIGHT,
      solid(block(3, 3, WIDTH - 6, HEIGHT - 6, 20), '#635d96', { inside: cell, shade: null, shine: null }),
    ),
    88,
  );
