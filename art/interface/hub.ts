// The frame of the hubs: an awning above, a shelf for the menu below.
import type { Atlases } from '../kit/atlas.ts';
import { block, flat, INK, place, solid, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { icons } from '../parts/icons.ts';
import { BUTTON, knob, paper, wooden } from '../parts/widgets.ts';

/** As wide as the widest screen. */
const WIDTH = 960;
const FLAP = 80;

const flap = (index: number, drop = 0) => `M${index * FLAP},-10h${FLAP}V${44 + drop}a40,32,0,0,1,${-FLAP},0Z`;
const flaps = Array.from({ length: WIDTH / FLAP }, (_, index) => index);

const awning = picture(
  WIDTH,
  90,
  flaps.map(i => flat(flap(i, 9), INK, 0.22)).join('') +
    flaps.map(i => solid(flap(i), i % 2 ? paper.face : '#5cc0ff', { shade: [0, -7], shine: null })).join(''),
);

const shelf = picture(
  WIDTH,
  164,
  flat(`M0,2H${WIDTH}V20H0Z`, INK, 0.22) +
    flat(`M0,20H${WIDTH}V164H0Z`, wooden.face) +
    flat(`M0,26H${WIDTH}V38H0Z`, wooden.dark, 0.45) +
    stroke(`M0,74H${WIDTH}M0,120H${WIDTH}`, 2.6, wooden.dark, 0.45) +
    solid(block(-10, 10, WIDTH + 20, 18, 4), wooden.light, { line: 5, shade: [0, -4], shine: null }),
);

const arrow = centred(66, 72, knob(29, BUTTON.green[0], place(2, 0, icons.arrow(), { scale: 0.86 })));

export const hubAtlases: Atlases = { hub: { awning, shelf, arrow } };
