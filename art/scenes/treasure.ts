// The shrine in which a talisman is shown, and the garden of the pets. The figure stands at (320, 440).
import { arch, block, both, each, flat, GRASS_SHADOW, oval, place, puff, solid, stroke, tube } from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { glow, gradient } from '../parts/landscape.ts';
import { bush, cloud, fence, flower, roundTree, tuft } from '../parts/town.ts';
import { wooden } from '../parts/widgets.ts';

const [WIDTH, HEIGHT] = [640, 540];

const scene = (top: string, bottom: string, ...things: string[]) =>
  picture(WIDTH, HEIGHT, gradient(block(0, 0, WIDTH, HEIGHT, 0), top, bottom) + things.join(''));

/** The guard has fallen asleep, and the offering is a fish. */
export const shrine = () =>
  scene(
    '#2c3a7c',
    '#4f9fb4',
    flat(arch(320, 450, 380, 330), '#1f2658', 0.55),
    stroke(arch(320, 450, 380, 330), 6, '#ffd24a', 0.6),
    glow(320, 310, 200, '#fff2b0', 0.45),
    flat(block(0, 440, WIDTH, 100, 0), '#96602f'),
    each([[440], [472], [510]], y => stroke(`M0,${y}H${WIDTH}`, 4, '#70431f', 0.7)),
    both(side => solid(block(320 + side * 300 - 18, 4, 36, 442, 6), '#d9483f')),
    stroke('M80,4V150', 3, '#ffd24a'),
    place(80, 176, icons.lantern(), { scale: 1.1 }),
    solid('M214,446H426L446,500H194Z', '#f3ddb4'),
    solid(oval(320, 446, 136, 24), '#ffcb3d'),
    solid(oval(320, 440, 116, 17), '#e8564f', { line: 4 }),
    smallCat(92, 476, 0.5, { fur: '#b9b4c4', eyes: 'closed', mouth: 'o', tilt: 12, cloth: '#ff9a2e' }),
    caption(140, 342, 'z', 22) + caption(158, 320, 'Z', 28),
    solid(oval(540, 464, 52, 12), '#ffffff', PART),
    place(540, 446, icons.fish(), { scale: 1.05 }),
  );

/** A cat has taken the pet's kennel. */
const kennel = () =>
  solid(block(-62, -112, 124, 112, 6), '#ffe2a8') +
  solid(arch(0, 0, 92, 96), wooden.deep, PART) +
  smallCat(0, 0, 0.37, { fur: '#f9a642', coat: 'tabby', eyes: 'squeezed', mouth: 'smirk', tail: '' }) +
  tube('M-74,-102L0,-156L74,-102', 20, '#e8564f');

export const petGarden = () =>
  scene(
    '#58b8f7',
    '#fdf4d4',
    cloud(110, 150, 0.8) + cloud(500, 230, 0.55),
    flat(puff(320, 400, 300, 70, 9, 0.2), '#8fd596'),
    roundTree(60, 380, 1.3),
    fence(10, 392, 29),
    gradient(block(0, 386, WIDTH, 154, 0), '#a9de6e', '#87c750'),
    bush(120, 408, 1.1),
    place(552, 440, kennel()),
    flat(oval(320, 440, 150, 32), '#f8e3b0') + stroke(oval(320, 440, 150, 32), 4, '#d3aa62'),
    flat(oval(320, 436, 96, 14), GRASS_SHADOW, 0.2),
    solid('M76,446H140L150,474H66Z', '#5cc0ff') + solid(puff(108, 442, 26, 6, 7), '#c98a4b', PART),
    flower(36, 450) + flower(500, 480, '#ffffff') + flower(600, 476, '#ffd24a') + flower(60, 516, '#ffffff'),
    tuft(170, 500) + tuft(560, 520),
  );
