// The movie clips of the screens, at 30 frames a second.
import type { Key } from '../../client/engine/anim/formats.ts';
import { block, bold, each, flat, INK, oval, place, solid, star, stroke } from '../kit/draw.ts';
import type { Move, Puppet } from '../kit/puppet.ts';
import { caption, type Lettering } from '../kit/text.ts';
import { MONSTERS } from '../parts/monsters.ts';
import { ribbon } from '../parts/widgets.ts';
import { spark, wheel } from './frames.ts';

/** The time of a frame in ms. */
const at = (frame: number) => (frame * 1000) / 30;
/**
 * Turns rows counted in frames into keys in ms: frame 24 becomes 800. The ease is spread from the
 * rest of the row, so a row without one gives a key of two items and not a third that is
 * undefined.
 */
const keys = (...rows: readonly (readonly [frame: number, value: number, ease?: Key[2]])[]): Key[] =>
  rows.map(([frame, value, ...ease]) => [at(frame), value, ...ease]);
/**
 * Keeps the joint at scale 0 until `start`, then lets it grow to `size` within eight frames. For
 * `pop('bang', 10)` the keys lie on frames 0, 10 and 18. Both axes get the same keys, so the shape
 * isn't distorted.
 */
const pop = (target: string, start: number, size = 1): Move[] =>
  (['scaleX', 'scaleY'] as const).map(axis => [
    target,
    axis,
    keys([0, 0, 'step'], [start, 0.01, 'backOut'], [start + 8, size]),
  ]);

/**
 * `x` and `y` are where the joint rests, counted from the middle of the stage, while `drawing` is
 * made around 0,0. The name must be unique in its stage: moves use it for the joint, to turn,
 * scale or shift it, and `name-skin` for the picture, to fade it.
 */
interface Prop {
  name: string;
  x?: number;
  y?: number;
  drawing: string;
  alpha?: number;
}
/** A figure of separate props. Each is drawn around a joint of its own, which moves it. */
function stageOf(size: number, props: readonly Prop[], duration: number, moves: readonly Move[], scale = 1.5): Puppet {
  // The position is used twice: it sets the joint, and it shifts the drawing to the same spot, so
  // both must change together or the prop would turn and scale around the wrong point. The canvas
  // has its origin in the middle, so a size of 80 gives 160 by 160 units.
  return {
    scale,
    canvas: { width: size * 2, height: size * 2, x: size, y: size },
    joints: [{ name: 'root', x: 0, y: 0 }, ...props.map(({ name, x = 0, y = 0 }) => ({ name, parent: 'root', x, y }))],
    parts: props.map(({ name, x = 0, y = 0, drawing, alpha }) => ({
      name: `${name}-skin`,
      joint: name,
      drawing: place(x, y, drawing),
      ...(alpha !== undefined && { alpha }),
    })),
    clips: [{ name: 'film', duration: at(duration), moves }],
  };
}

/**
 * Leans 42 degrees to its own side, so `fighting` only has to key the swing around that pose,
 * mirrored for the two swords. Both end on frame 24 at the angle of frame 0, and the clip can
 * repeat without a jump.
 */
const sword = (side: -1 | 1) =>
  place(
    0,
    0,
    bold(
      solid('M-7,34L-8,-34L0,-50L8,-34L7,34Z', '#e4edf6', { line: 4 }) +
        solid(block(-20, 28, 40, 10, 5), '#ffc928', { line: 4, shine: null }) +
        solid(block(-5, 36, 10, 20, 4), '#b5703c', { line: 4, shine: null }),
      1.6,
    ),
    { turn: side * 42 },
  );
/**
 * Hidden until frame 8, the moment at which the swords have swung to 6 and -6 degrees. It then
 * grows from 0.4 to 1.3 and is gone by frame 15; moving the hit means moving all these keys.
 */
const clash =
  solid(star(0, 0, 34, 15, 8), '#ffe14d', { line: 4, shade: null, shine: null }) +
  flat(star(0, 0, 18, 8, 8), '#ffffff');

/** Two swords meet, again and again. */
const fighting = stageOf(
  80,
  [
    { name: 'left', drawing: sword(-1) },
    { name: 'right', drawing: sword(1) },
    { name: 'spark', y: -16, drawing: clash, alpha: 0 },
  ],
  24,
  [
    ['left', 'rotation', keys([0, -16, 'cubicIn'], [8, 6, 'backOut'], [14, 0, 'sineInOut'], [24, -16])],
    ['right', 'rotation', keys([0, 16, 'cubicIn'], [8, -6, 'backOut'], [14, 0, 'sineInOut'], [24, 16])],
    ['spark-skin', 'alpha', keys([0, 0, 'step'], [8, 1, 'cubicIn'], [15, 0])],
    ['spark', 'scaleX', keys([8, 0.4, 'cubicOut'], [15, 1.3])],
    ['spark', 'scaleY', keys([8, 0.4, 'cubicOut'], [15, 1.3])],
  ],
);

/**
 * Each row is x, y and the frame at which the spark starts. A spark grows for five frames and
 * shrinks for five, so the one that starts at 22 ends on 32, the last frame of the clip; a later
 * start would be cut short.
 */
const TWINKLES = [
  [-46, -34, 0],
  [40, -44, 8],
  [52, 20, 16],
  [-50, 26, 22],
  [2, -58, 12],
] as const;
/** Sparks that come and go round a treasure. */
const treasure = stageOf(
  90,
  TWINKLES.map(([x, y], i) => ({ name: `spark${i}`, x, y, drawing: spark(0, 0, 30) })),
  32,
  TWINKLES.flatMap(([, , start], i): Move[] =>
    (['scaleX', 'scaleY'] as const).map(axis => [
      `spark${i}`,
      axis,
      keys([0, 0, 'step'], [start, 0.01, 'sineOut'], [start + 5, 1, 'sineIn'], [start + 10, 0.01]),
    ]),
  ),
);

/** A banner that falls into place. From the sixth frame on it only sways. */
const outcome = (words: string, color: string, style: Lettering, behind: string) =>
  stageOf(
    260,
    [
      { name: 'behind', drawing: behind },
      { name: 'sign', drawing: place(-190, -50, ribbon(380, 100, '', { color })) + caption(0, -6, words, 58, style) },
    ],
    25,
    [
      ['behind', 'rotation', keys([0, 0], [5, 0], [25, 30])],
      ['behind-skin', 'alpha', keys([0, 0], [5, 1])],
      ['sign', 'scaleX', keys([0, 1.9, 'cubicIn'], [4, 0.94, 'sineOut'], [5, 1])],
      ['sign', 'scaleY', keys([0, 1.9, 'cubicIn'], [4, 0.94, 'sineOut'], [5, 1])],
      ['sign', 'y', keys([5, 0, 'sineInOut'], [15, -6, 'sineInOut'], [25, 0])],
    ],
  );
/**
 * Twelve rays stand 30 degrees apart, and `outcome` turns them by 30 between frames 5 and 25. Each
 * ray then lies where its neighbour was and the sign is back at height 0, so frame 25 looks like
 * frame 5 and the swaying part can repeat. Another number of rays needs another turn there.
 */
const wonMine = outcome(
  '占领成功',
  '#e8564f',
  { fill: '#ffe14d', top: '#fffbd0', drop: 4 },
  wheel(12, 20, 240, '#fff3a0', 0, 0.7),
);
/**
 * Keeps the twelve rays, because it shares the turn in `outcome`; only the greyer colour and the
 * lower opacity set it apart.
 */
const lostMine = outcome(
  '占领失败',
  '#6f82b0',
  { fill: '#dfe8f6', top: '#ffffff', drop: 4 },
  wheel(12, 20, 240, '#aab4c6', 0, 0.45),
);

/** Three scratches, and then a blow. */
const dungeon = stageOf(
  260,
  [
    {
      name: 'bang',
      drawing:
        solid(star(0, 0, 190, 112, 13, 8), '#ffef6a', { line: 6, shade: null, shine: null }) +
        flat(star(0, 0, 130, 78, 13, -4), '#ffffff'),
    },
    ...[-70, 0, 70].map((x, i) => ({
      name: `claw${i}`,
      x,
      drawing: solid('M46,-170Q30,0 -60,170Q-10,0 46,-170Z', '#ff6a5a', { line: 7, shade: null, shine: [4, 4] }),
    })),
  ],
  30,
  [
    ...[0, 1, 2].flatMap((i): Move[] => [
      [`claw${i}`, 'scaleY', keys([0, 0, 'step'], [2 + i * 3, 0.01, 'cubicOut'], [7 + i * 3, 1])],
      [`claw${i}-skin`, 'alpha', keys([0, 1], [22, 1], [28, 0])],
    ]),
    ...pop('bang', 10),
    ['bang-skin', 'alpha', keys([0, 1], [20, 1], [29, 0])],
  ],
);

/** The machine shakes, a capsule jumps out and bursts into light. */
const capsule = (upper: boolean) =>
  upper
    ? solid('M-62,0A62,62,0,0,1,62,0Z', '#ff6f8f', { line: 6, shade: [-6, -8], shine: [5, 7] })
    : solid('M-62,0A62,62,0,0,0,62,0Z', '#fff6e2', { line: 6, shade: [-6, -8], shine: null });
/**
 * Later shapes cover earlier ones. The globe reaches down to y 6 and so overlaps the box, whose
 * top is at -30. The dark opening spans y 70 to 130, and the capsule in `recruit` starts at 96 to
 * appear inside it.
 */
const machine =
  solid(block(-110, -30, 220, 180, 22), '#e8564f', { line: 6, shade: [-8, -10] }) +
  solid(block(-40, 70, 80, 60, 12), '#5a1f22', { line: 5, shade: null, shine: null }) +
  solid(oval(0, -90, 112, 96), '#cdeffb', {
    line: 6,
    shade: [-8, -10],
    inside: each(
      [
        [-50, -50, '#ffb53a'],
        [0, -40, '#8fe04a'],
        [50, -52, '#6fc8ff'],
        [-26, -84, '#ff8ab0'],
        [28, -86, '#b98cff'],
        [0, -120, '#ffe14d'],
      ],
      (x, y, color) => solid(oval(x, y, 27), color, { line: 4, shade: [-3, -4] }),
    ),
  }) +
  solid('M-112,-130L-96,-206L-44,-172ZM112,-130L96,-206L44,-172Z', '#e8564f', { line: 6 }) +
  solid(oval(0, 26, 22), '#ffcb3d', { line: 5 }) +
  stroke('M-12,26H12', 6);
/**
 * The parts hand over by frame: the shaking ends at 24, when the capsule appears at scale 0.4,
 * about 50 units wide in an opening of 80. It reaches the middle at 36 while the machine fades,
 * and the light comes up after 40. Both halves share their keys until 42, which makes them look
 * like one capsule, and then part by 190 each way. By frame 59 everything has faded out.
 */
const recruit = stageOf(
  330,
  [
    { name: 'light', drawing: wheel(14, 20, 320, '#fff3a0', 0, 0.85), alpha: 0 },
    { name: 'machine', drawing: machine },
    { name: 'top', drawing: capsule(true), alpha: 0 },
    { name: 'bottom', drawing: capsule(false), alpha: 0 },
  ],
  60,
  [
    ['machine', 'rotation', keys([0, 0], [4, -5], [8, 5], [12, -6], [16, 6], [20, -5], [24, 0])],
    ['machine-skin', 'alpha', keys([0, 1], [32, 1], [40, 0])],
    ['top-skin', 'alpha', keys([0, 0, 'step'], [24, 1], [50, 1], [58, 0])],
    ['bottom-skin', 'alpha', keys([0, 0, 'step'], [24, 1], [50, 1], [58, 0])],
    ...(['top', 'bottom'] as const).flatMap((half): Move[] => [
      [half, 'scaleX', keys([24, 0.4, 'cubicOut'], [36, 1.5])],
      [half, 'scaleY', keys([24, 0.4, 'cubicOut'], [36, 1.5])],
      [half, 'y', keys([24, 96, 'backOut'], [36, 0], [42, 0, 'cubicOut'], [54, half === 'top' ? -190 : 190])],
    ]),
    ['light-skin', 'alpha', keys([0, 0], [40, 0], [46, 1], [59, 0])],
    ['light', 'rotation', keys([40, 0], [60, 40])],
    ['light', 'scaleX', keys([40, 0.3, 'cubicOut'], [54, 1])],
    ['light', 'scaleY', keys([40, 0.3, 'cubicOut'], [54, 1])],
  ],
  1.2,
);

/**
 * A boss looks over a warning tape that slides in. Drawn from the top middle, at half the size at which it is shown.
 */
const WIDE = 360;
/**
 * Slanted stripes 30 wide, one every 60 units. They run from -384 to 330, well past the ends of
 * the tape at about 175 on either side, so no part of it is left without them.
 */
const stripes = Array.from({ length: 12 }, (_, i) => flat(`M${-WIDE + i * 60},0h30l-24,26h-30Z`, INK)).join('');
/**
 * The short sides zigzag by a few units to look ripped. The outline goes from -2 to 28 and the
 * stripes from 0 to 26, which leaves a thin yellow rim above and below.
 */
const torn = 'M-174,-2H174L168,5L175,12L167,19L173,28H-174L-168,21L-175,14L-167,7Z';
/**
 * The keys for `x` and `y` are offsets from the resting place, where 0 is at rest. The tape is 350
 * long, so an offset of 560 takes it fully clear of that place on either side. The boss stays
 * invisible until frame 8, rises 190 units by 18, bobs once, and sinks again from 34 while the
 * tape leaves from 36.
 */
const warning = stageOf(
  WIDE,
  [
    { name: 'boss', x: 175, y: 214, drawing: place(0, 0, bold(MONSTERS.bathtub(), 3), { scale: 0.62 }) },
    {
      name: 'tape',
      x: 175,
      y: 196,
      drawing:
        solid(torn, '#ffd335', { line: 4, shade: null, shine: null, inside: stripes }) +
        caption(0, 62, 'BOSS来袭', 44, { fill: '#ff5a4a', top: '#ffc2b4', drop: 4 }),
    },
  ],
  45,
  [
    ['tape', 'x', keys([0, -560, 'cubicOut'], [10, 0], [36, 0, 'cubicIn'], [45, 560])],
    [
      'boss',
      'y',
      keys(
        [0, 190, 'step'],
        [8, 190, 'backOut'],
        [18, 0],
        [24, 0, 'sineInOut'],
        [29, -8, 'sineInOut'],
        [34, 0, 'cubicIn'],
        [42, 190],
      ),
    ],
    ['boss-skin', 'alpha', keys([0, 0, 'step'], [8, 1], [38, 1], [43, 0])],
  ],
);

const effect = (name: string) => `res/atlas/res/uieffect/${name}.atlas`;
/**
 * The last number has to equal the duration given to `stageOf` for the same figure, as with 60 for
 * `recruit`; nothing checks that they agree. The path has neither folder prefix nor ending, since
 * `products` adds both. The boss names its sheet in full because it doesn't lie where `effect`
 * points.
 */
export const movieClips: readonly (readonly [path: string, atlas: string, figure: Puppet, frames: number])[] = [
  ['planetadventureswf/fighting', effect('planetadventureswf'), fighting, 24],
  ['treasureTwinkle/treasureTwinkle', effect('treasureTwinkle'), treasure, 32],
  ['minevictory/minevictory', effect('minevictory'), wonMine, 25],
  ['minefail/minefail', effect('minefail'), lostMine, 25],
  ['familydungeon/familydungeon', effect('familydungeon'), dungeon, 30],
  ['limitdraw/limitdraw', effect('limitdraw'), recruit, 60],
  ['bossshowswf/boss', 'res/uieffect/bossshowswf/boss.json', warning, 45],
];
