// The cats who work in the mines, and their tools.
import { block, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import type { Cat } from './cat.ts';

export const hardHat =
  solid('M-54,-190Q-52,-246 0,-246Q52,-246 54,-190Z', '#ffcb3d') +
  tube('M-62,-188H62', 16, '#ffb53a') +
  solid(oval(0, -220, 15), '#fffbe6');

/** A pickaxe whose head is a fish, held at the origin. */
export const fishPick = () =>
  tube('M0,16V-70', 11, '#c98a4b') +
  solid('M-34,-76L-56,-92L-52,-74L-58,-56Z', '#5cc0ff', { line: 4 }) +
  solid('M-40,-74Q0,-108 52,-66Q4,-52 -40,-74Z', '#8fdcff', { line: 4 }) +
  solid(oval(26, -74, 3), '#4a2c17', { line: 0, shade: null, shine: null });

export const digger: Cat = {
  fur: '#f9a642',
  eyes: 'big',
  mouth: 'grin',
  turn: 0.8,
  cloth: '#5cc0ff',
  hat: hardHat,
  armR: [96, -80, 70, -60],
  frontR: place(96, -80, fishPick(), { turn: 30 }) + solid(oval(96, -80, 14), '#f9a642'),
};

export const napper: Cat = { fur: '#fff1dc', coat: 'patch', coatColor: '#8a7a80', eyes: 'closed', hat: hardHat };

/** A mine cart that is a cardboard box, standing on the origin. Its load is drawn behind its front. */
export const boxCart = (load: string) =>
  load +
  solid('M-70,-74L-92,-52L-66,-48ZM70,-74L92,-52L66,-48Z', '#c9975a', { line: 4 }) +
  solid(block(-70, -76, 140, 64, 6), '#e2b577', { inside: stroke('M0,-76V-50', 14, '#f7dfae') }) +
  solid(oval(-40, -12, 14), '#6d5a66') +
  solid(oval(40, -12, 14), '#6d5a66');
