// The adventure's puppets: a short joke for each event, the caged cat, the smoke and the cannon.
// The jokes play at double speed on a cloud, whose top is their origin.
import type { Key, Property } from '../../client/engine/anim/formats.ts';
import { cageBack, cageFront, chestBox, chestLid, coin, fishLock } from '../interface/adventure-props.ts';
import {
  block,
  bold,
  both,
  each,
  flat,
  GOLD,
  GRASS_SHADOW,
  oval,
  place,
  puff,
  solid,
  star,
  stroke,
  tube,
} from '../kit/draw.ts';
import type { Clip, Move, Puppet } from '../kit/puppet.ts';
import { caption } from '../kit/text.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { headOf } from '../parts/figure.ts';
import { glow } from '../parts/landscape.ts';
import { motifs } from '../skills/motifs.ts';
import { wheel } from './frames.ts';

const JOKE_MS = 3600;

/** One drawing on a joint of its own. The drawing's origin is the joint, which rests at x, y of the whole figure. */
type Piece = readonly [name: string, x: number, y: number, drawing: string, parent?: string];

export function puppet(pieces: readonly Piece[], ...clips: Clip[]): Puppet {
  const joints = pieces.map(([name, x, y, , parent = 'root']) => ({ name, parent, x, y }));
  const isOnRoot = ({ parent }: { parent: string }) => parent === 'root';
  return {
    scale: 1.5,
    canvas: { width: 640, height: 620, x: 320, y: 420 },
    // A joint must follow its parent, also where its drawing lies behind the parent's.
    joints: [{ name: 'root', x: 0, y: 0 }, ...joints.filter(isOnRoot), ...joints.filter(joint => !isOnRoot(joint))],
    parts: pieces.map(([name, x, y, drawing]) => ({
      name: `${name}-skin`,
      joint: name,
      drawing: place(x, y, drawing),
    })),
    clips,
  };
}
const joke = (pieces: readonly Piece[], ...moves: Move[]) => puppet(pieces, { name: 'play', duration: JOKE_MS, moves });

/** Moves a piece. Only its drawing fades, so that pieces on its joint stay visible. */
export const movePiece = (name: string, property: Property, ...keys: Key[]): Move => [
  property === 'alpha' ? `${name}-skin` : name,
  property,
  keys,
];
const zoom = (name: string, ...keys: Key[]) => [movePiece(name, 'scaleX', ...keys), movePiece(name, 'scaleY', ...keys)];
const popAt = (name: string, ms: number) => zoom(name, [0, 0], [ms, 0, 'backOut'], [ms + 360, 1]);
const shown = (name: string, from: number, to?: number) =>
  movePiece(
    name,
    'alpha',
    ...(from ? [[0, 0, 'step'] as const] : []),
    [from, 1, 'step'],
    ...(to ? [[to, 0] as const] : []),
  );
/** Swings to either side of the rest position, `count` times in all. */
export function swing(name: string, property: Property, reach: number, from: number, to: number, count: number): Move {
  const keys = Array.from({ length: count }, (_, i): Key => {
    return [from + ((to - from) * (i + 0.5)) / count, i % 2 ? -reach : reach, 'sineInOut'];
  });
  return movePiece(name, property, [from, 0, 'sineOut'], ...keys, [to, 0]);
}
/** Throws a piece in an arc that ends `dx` and `dy` from where it rests. */
const toss = (name: string, ms: number, dx: number, dy: number, height: number) => [
  shown(name, ms),
  movePiece(name, 'x', [ms, 0], [ms + 1100, dx]),
  movePiece(name, 'y', [ms, 0, 'cubicOut'], [ms + 450, -height, 'bounceOut'], [ms + 1400, dy]),
  movePiece(name, 'rotation', [ms, 0], [ms + 1100, Math.sign(dx) * 360]),
];

const cat = (look: Cat) => drawCat(() => look, { outer: 3, shadow: false });
/** A head with its chin on the origin. */
export const head = (look: Cat, scale = 1) => place(0, 80 * scale, bold(headOf(look), 3), { scale });
const shout = (word: string, color = '#ff6a4d') =>
  solid(star(0, 0, 66, 46, 10), '#fff3a0', { shade: null, shine: null }) + caption(0, 0, word, 54, { fill: color });
const cloudlet = (size: number) =>
  solid(puff(0, 0, size, size * 0.8, 8), '#ffffff', { ink: '#b9a8d6', shadeColor: '#7a60c0' });
const COIN_LANDINGS = [-200, 170, -140, 215, 120, -95];
const coins = (x: number, y: number) => COIN_LANDINGS.map((_, i): Piece => [`coin${i}`, x, y, coin(0, 0)]);

/** The chest lands on a cat, whose paws and tail are all that is left to see. */
const fallingChest = joke(
  [
    ['rays', 0, -100, glow(0, 0, 190, '#fff3a0') + wheel(12, 30, 200, '#fff6c0', 0, 0.8)],
    ['cat', 0, 0, place(0, 0, cat({ eyes: 'big', mouth: 'o', cloth: '#5cc0ff', tilt: -8 }), { scale: 0.8 })],
    ['tail', 90, -10, tube('M0,0C50,6 74,-10 70,-56', 19, '#f7a845')],
    ['victim', -138, 6, place(0, 0, head({ eyes: 'spiral', mouth: 'o' }, 0.58), { turn: -18 })],
    ['chest', 0, 0, place(0, 0, chestBox('#d9773f'), { scale: 1.45 })],
    ['lid', 0, -88, place(0, 88, chestLid('#e8894a'), { scale: 1.45 }), 'chest'],
    ['hoard', 0, -96, each([[-60], [60], [-30], [30], [0]], x => coin(x, Math.abs(x) * 0.3 - 24, 0.9)), 'chest'],
    ...coins(0, -120),
    ['bang', 170, -210, shout('咚')],
  ],
  movePiece('chest', 'y', [0, -760], [350, -760, 'cubicIn'], [900, 0]),
  movePiece('chest', 'scaleY', [880, 1], [1000, 0.7, 'elasticOut'], [1700, 1]),
  movePiece('chest', 'scaleX', [880, 1], [1000, 1.2, 'elasticOut'], [1700, 1]),
  movePiece('cat', 'scaleY', [800, 1], [900, 0.1]),
  shown('cat', 0, 900),
  shown('tail', 900),
  swing('tail', 'rotation', 16, 1000, JOKE_MS, 7),
  ...popAt('victim', 900),
  swing('victim', 'rotation', 7, 1200, JOKE_MS, 4),
  ...popAt('bang', 900),
  movePiece('lid', 'y', [1200, 0, 'backOut'], [1600, -62]),
  movePiece('lid', 'rotation', [1200, 0, 'backOut'], [1600, -10]),
  ...popAt('hoard', 1200),
  ...popAt('rays', 1200),
  movePiece('rays', 'rotation', [0, 0], [JOKE_MS, 70]),
  ...COIN_LANDINGS.flatMap((x, i) => toss(`coin${i}`, 1300 + i * 110, x, 132 + (i % 3) * 10, 150)),
);

const thiefLook: Cat = { fur: '#9aa6ba', coat: 'mask', coatColor: '#3d3560', cloth: '#4a4470', mouth: 'smirk' };
const scarf = tube('M-84,-168Q0,-236 84,-168', 24, '#4fae6a') + solid('M80,-170L122,-192L116,-150Z', '#4fae6a');
const sack =
  solid('M-18,-150L-36,-184H36L18,-150C104,-110 108,0 0,0C-108,0 -104,-110 -18,-150Z', '#e9c78a') +
  tube('M-22,-150H22', 10, '#e8564f') +
  coin(0, -74, 1.3) +
  solid(star(-34, -14, 20, 11, 6), '#6d4022', { line: 3, shade: null, shine: null });

/** The thief tiptoes by, quite unaware of the hole in his sack. */
const goldThief = joke(
  [
    ...COIN_LANDINGS.map((_, i): Piece => [`coin${i}`, -220 + i * 36, -6 + (i % 2) * 18, coin(0, 0)]),
    ['sack', -20, -50, place(0, 0, sack, { turn: -12, scale: 0.95 }), 'thief'],
    ['thief', 110, 0, cat({ ...thiefLook, eyes: 'sleepy', hat: scarf, turn: 0.8, armL: [-72, -130, -76, -80] })],
    ['shock', 110, -80, head({ ...thiefLook, eyes: 'big', mouth: 'shout', hat: scarf }), 'thief'],
    ['alarm', 232, -250, caption(0, 0, '!', 110, { fill: '#ff6a4d' })],
  ],
  movePiece('thief', 'x', [0, -230], [2000, 0]),
  movePiece('thief', 'y', [2100, 0, 'cubicOut'], [2350, -60, 'bounceOut'], [2900, 0]),
  swing('thief', 'rotation', 6, 0, 2000, 7),
  movePiece('sack', 'scaleY', [300, 1], [2200, 0.7]),
  movePiece('sack', 'scaleX', [300, 1], [2200, 0.8]),
  shown('shock', 2100),
  ...popAt('alarm', 2100),
  ...COIN_LANDINGS.flatMap((_, i) => [
    shown(`coin${i}`, 400 + i * 300),
    movePiece(`coin${i}`, 'y', [400 + i * 300, -60, 'bounceOut'], [1000 + i * 300, 0]),
  ]),
);

const diner: Cat = { head: 'chubby', coat: 'tabby', cloth: '#ff8a6b', over: solid('M-36,-88H36L0,-34Z', '#ffffff') };
const bone =
  tube('M0,-56V56', 20, '#fff6e2') + both(x => both(y => solid(oval(x * 12, y * 60, 14), '#fff6e2', { shade: null })));

/** Three bites, and the cat is as round as the drumstick was. */
const drumstick = joke(
  [
    ['hungry', -70, 0, cat({ ...diner, eyes: 'big', mouth: 'shout', turn: 0.8, armR: [96, -70, 66, -56] })],
    ['full', -70, 0, cat({ ...diner, eyes: 'happy', mouth: 'w', wide: 36, tilt: -7, stance: 34 })],
    ['bone', 110, -110, place(0, 0, bone, { turn: 32 })],
    ['meat', 110, -110, place(0, 0, motifs.drumstick(), { scale: 3.3 })],
    ['burp', 150, -240, shout('饱', '#ff9a2e')],
  ],
  shown('hungry', 0, 2000),
  movePiece(
    'hungry',
    'rotation',
    ...[500, 1000, 1500].flatMap((ms): Key[] => [
      [ms, -4, 'cubicIn'],
      [ms + 200, 20],
      [ms + 480, -4],
    ]),
  ),
  ...zoom('meat', [0, 1, 'step'], [700, 0.82, 'step'], [1200, 0.6, 'step'], [1700, 0]),
  shown('bone', 1700),
  movePiece('bone', 'y', [1900, 0, 'bounceOut'], [2700, 92]),
  movePiece('bone', 'rotation', [1900, 0], [2400, 58]),
  shown('full', 2000),
  movePiece('full', 'scaleX', [2000, 1.35, 'elasticOut'], [3200, 1]),
  ...popAt('burp', 2200),
);

const towel = solid(puff(0, -214, 46, 22, 7), '#ffb3d1') + solid(oval(0, -246, 20, 16), '#ffb3d1');
const tub =
  both(side => solid(oval(side * 74, -8, 18, 13), GOLD)) +
  solid('M-116,-90H116C116,-20 90,-12 60,-12H-60C-90,-12 -116,-20 -116,-90Z', '#7fd0f0') +
  solid(block(-126, -102, 252, 22, 11), '#ffffff') +
  each([[-84], [-30], [28], [82]], x => place(x, -110, cloudlet(27)));
const barrel = solid(block(-62, -86, 124, 86, 14), '#c98a4b', {
  inside: stroke('M-62,-62H62M-62,-24H62', 7, '#8a5a2e'),
});

/** The cat in the barrel sees nothing but foam, and still it is too much for him. */
const bath = joke(
  [
    ['bather', 90, -92, head({ fur: '#ffffff', eyes: 'wink', mouth: 'smile', eyeColor: '#4aa8f0', hat: towel }, 0.86)],
    ['tub', 90, 0, tub],
    ['peeker', -150, -78, head({ eyes: 'big', mouth: 'o', turn: 0.8, blush: '#ff5a6a' }, 0.68)],
    ['fainted', -150, -78, head({ eyes: 'spiral', mouth: 'grin', blush: '#ff5a6a' }, 0.68), 'peeker'],
    ['barrel', -150, 0, barrel],
    [
      'nosebleed',
      -150,
      -108,
      both(side => tube(`M${side * 6},0q${side * 8},30 ${side * 4},62`, 8, '#f5453d', { line: 2.6 })),
      'peeker',
    ],
    ['heart', -60, -230, solid('M0,24C-50,-8 -22,-40 0,-14C22,-40 50,-8 0,24Z', '#ff7fa8')],
    ['foam', 200, -150, place(0, 0, motifs.bubbles(), { scale: 1.3 })],
  ],
  swing('bather', 'rotation', 6, 0, JOKE_MS, 5),
  ...zoom('peeker', [0, 0], [300, 0, 'backOut'], [800, 1]),
  movePiece('peeker', 'rotation', [2200, 0, 'bounceOut'], [2900, -24]),
  shown('fainted', 2000),
  movePiece('nosebleed', 'scaleY', [0, 0], [1500, 0, 'elasticOut'], [2500, 1]),
  ...popAt('heart', 1000),
  movePiece('heart', 'y', [1000, 30], [JOKE_MS, -30]),
  movePiece('foam', 'y', [0, 20], [JOKE_MS, -110]),
);

const fishSword = (color: string) =>
  solid('M0,-10L-18,18H18ZM0,-6C-34,-50 -26,-120 0,-150C26,-120 34,-50 0,-6Z', color) +
  stroke('M-16,-104Q0,-94 16,-104M-6,-126l9,9m0,-9l-9,9', 3.4);
const duellist = (look: Cat, band: string) =>
  cat({ ...look, eyes: 'stern', turn: 0.8, armR: [84, -76, 60, -56], hat: tube('M-82,-176Q0,-200 82,-176', 16, band) });
const facing = (side: number, drawing: string) => place(0, 0, drawing, { scaleX: side * 0.86, scaleY: 0.86 });

/** Two masters cross their blades, which are fish. */
const challenge = joke(
  [
    ['left', -150, 0, facing(1, duellist({ mouth: 'shout', cloth: '#5cc0ff' }, '#2b8fdc'))],
    [
      'right',
      150,
      0,
      facing(-1, duellist({ fur: '#6b6480', coat: 'tuxedo', mouth: 'grin', cloth: '#e0523f' }, '#f5453d')),
    ],
    ['leftFish', -74, -66, fishSword('#8fd4ff'), 'left'],
    ['rightFish', 74, -66, fishSword('#ffb38a'), 'right'],
    ['clash', 0, -232, shout('战')],
  ],
  ...(['left', 'right'] as const).flatMap((name, index) => {
    const side = index ? -1 : 1;
    return [
      movePiece(name, 'x', [0, side * -90, 'backIn'], [900, 0]),
      swing(name, 'rotation', side * 3, 1000, JOKE_MS, 10),
      movePiece(
        `${name}Fish`,
        'rotation',
        [0, 0],
        [700, side * -14, 'cubicIn'],
        [1000, side * 58, 'elasticOut'],
        [2200, side * 44],
      ),
    ];
  }),
  ...popAt('clash', 1000),
);

const prisoner: Cat = {
  fur: '#fff0d6',
  coat: 'patch',
  eyes: 'big',
  mouth: 'shout',
  cloth: '#ffffff',
  dress: stroke('M-60,-70H60M-60,-50H60M-60,-30H60', 9, '#4a4470'),
  tail: '',
};

/** A cat rattles its cage, which swings from its ring. */
const cage = puppet(
  [
    ['cage', 0, -320, place(0, 320, cageBack())],
    ['prisoner', 0, -22, place(0, 0, cat(prisoner), { scale: 0.9 }), 'cage'],
    ['bars', 0, 0, cageFront() + both(side => solid(oval(side * 58, -92, 15), '#fff0d6')), 'cage'],
    ['lock', 0, -62, fishLock(), 'cage'],
  ],
  {
    name: 'stand',
    duration: 2400,
    moves: [
      swing('cage', 'rotation', 2.5, 0, 1200, 6),
      swing('prisoner', 'rotation', -6, 0, 1200, 6),
      movePiece('prisoner', 'scaleY', [1200, 1, 'sineInOut'], [1800, 0.93, 'sineInOut'], [2400, 1]),
      swing('lock', 'rotation', 24, 100, 1700, 6),
    ],
  },
);

const PUFFS = Array.from({ length: 7 }, (_, i) => [Math.cos(i * 0.9) * 130, Math.sin(i * 0.9) * 130 - 100] as const);
const smoke = puppet(
  [...PUFFS.map(([x, y], i): Piece => [`puff${i}`, x, y, cloudlet(78)]), ['core', 0, -100, cloudlet(120)]],
  {
    name: 'attack3',
    duration: 1100,
    moves: [
      ...zoom('core', [0, 0.6, 'backOut'], [250, 1.1], [750, 1, 'cubicIn'], [1050, 0]),
      ...PUFFS.flatMap(([x, y], i) => [
        ...zoom(`puff${i}`, [0, 0.3, 'backOut'], [220 + i * 30, 1.1], [750, 1, 'cubicIn'], [1050, 0]),
        movePiece(`puff${i}`, 'x', [0, -x * 0.6, 'cubicOut'], [1050, x * 0.4]),
        movePiece(`puff${i}`, 'y', [0, 0, 'cubicOut'], [1050, (y + 100) * 0.4]),
        movePiece(`puff${i}`, 'rotation', [0, 0], [1050, i % 2 ? 70 : -70]),
      ]),
    ],
  },
);

const helmet = solid('M-52,-188C-46,-240 46,-240 52,-188Z', '#7aa84a') + flat(star(0, -207, 13), GOLD);
const cannonBarrel =
  solid('M-34,10L-26,-92H26L34,10Z', '#5a6288', { line: 3.6, inside: flat('M-40,-44H40V-30H-40Z', GOLD) }) +
  solid(oval(0, -94, 35, 15), '#7480ab', { line: 3.6 }) +
  flat(oval(0, -96, 24, 8), '#2c2648');
const saucer =
  solid('M-62,20C-58,-22 58,-22 62,20Z', '#ff8a6b', { line: 3.6 }) +
  solid(oval(0, 36, 112, 32), '#dfe8f6', { line: 3.6 }) +
  each([[-80], [80]], x => solid(oval(x, 36, 8), GOLD, { line: 2.6, shade: null })) +
  caption(0, 36, '开炮', 36, { fill: '#ffe14d', top: '#fffbd0' });

/** A flying saucer with a cannon that shoots balls of wool. */
const cannon = puppet(
  [
    ['saucer', 0, 0, flat(oval(0, 72, 90, 10), GRASS_SHADOW, 0.26)],
    ['flash', 0, -120, solid(star(0, 0, 74, 38, 9), '#ffd02e', { line: 3.4, ink: '#ff7a2e' }), 'saucer'],
    ['ball', 0, -110, motifs.yarn(), 'saucer'],
    ['barrel', 0, 0, cannonBarrel, 'saucer'],
    ['gunner', 84, -2, head({ eyes: 'stern', mouth: 'smirk', hat: helmet, turn: -0.6 }, 0.42), 'saucer'],
    ['hull', 0, 0, saucer, 'saucer'],
  ],
  {
    name: 'idle',
    duration: 1800,
    moves: [
      movePiece('flash', 'alpha', [0, 0]),
      movePiece('ball', 'alpha', [0, 0]),
      swing('saucer', 'y', 4, 0, 1800, 2),
      swing('barrel', 'rotation', 5, 0, 1800, 2),
    ],
  },
  {
    name: 'hit',
    duration: 700,
    moves: [
      shown('flash', 0, 220),
      ...zoom('flash', [0, 0.3, 'backOut'], [160, 1.2]),
      shown('ball', 0, 220),
      movePiece('ball', 'y', [0, 0], [220, -210]),
      movePiece('barrel', 'scaleY', [0, 1.15], [80, 0.6, 'elasticOut'], [700, 1]),
      movePiece('saucer', 'y', [0, 0], [80, 22, 'backOut'], [600, 0]),
      movePiece('gunner', 'y', [0, 0, 'cubicOut'], [200, -50, 'bounceOut'], [700, 0]),
    ],
  },
);

export const adventurePuppets = {
  1021: fallingChest,
  1022: goldThief,
  1031: drumstick,
  1032: bath,
  1041: challenge,
  laolong: cage,
  yan: smoke,
  feichuandapao: cannon,
};
