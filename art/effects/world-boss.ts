// The cannon ship that fires cats at the planet, and the cat that it fires.
import { block, bold, both, each, flat, GOLD, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { head, movePiece, puppet, swing } from './adventure.ts';

/**
 * Ball, head and tail share this colour so that they read as one animal. It must stand above
 * `curledCat`, which is drawn as soon as the module loads.
 */
const FUR = '#f2a04e';

/** A cat rolled into a ball, with its tail wrapped round and its eyes shut tight. Drawn round its middle. */
export const curledCat = bold(
  solid(oval(0, 4, 52), FUR) +
    place(0, 26, head({ fur: FUR, eyes: 'happy', mouth: 'shout' }, 0.52)) +
    tube('M46,20Q34,58 -8,54Q-36,50 -46,28', 17, FUR, { line: 3.6 }) +
    both(side => solid(oval(side * 17, 34, 11, 9), '#fff8e8', { line: 3.2, shade: null, shine: null })),
  2,
);

/**
 * The foot of the barrel is at y 0 and the muzzle at -238, so when the clips scale it, it swells
 * and stretches from its foot. Width and height go opposite ways to look like squeezing: in
 * `attack` it is 1.45 wide and 0.62 high at 740 ms, then 0.8 and 1.2 at 820. The hull's jolt, 18
 * down at 860, is timed to follow that. The gold bands are 180 wide, more than the barrel, and so
 * go in `inside`.
 */
const barrel =
  solid('M-50,0C-78,-70 -56,-150 -60,-212H60C56,-150 78,-70 50,0Z', '#5a6288', {
    inside: flat(block(-90, -166, 180, 20, 0), GOLD) + flat(block(-90, -62, 180, 14, 0), GOLD),
  }) +
  solid(block(-76, -238, 152, 40, 18), '#7480ab') +
  place(
    0,
    -106,
    solid(oval(0, 0, 27), '#fff3dc', { line: 3.6 }) + caption(0, 0, '喵', 32, { fill: '#e8564f', outline: 0 }),
  );

/** The ship is a fat fish on wheels. */
const hull =
  solid('M120,0L186,-56Q170,0 186,50Z', '#ff8a6b') +
  solid('M-168,6C-130,-92 90,-92 146,0C100,76 -120,82 -168,6Z', '#5cc0ff', {
    inside: flat(oval(-10, 78, 190, 50), '#e4f6ff') + stroke('M-84,-60Q-62,-6 -86,56', 4),
  }) +
  solid(oval(-118, -12, 17), '#ffffff', { line: 3.6, shade: null }) +
  flat(oval(-116, -17, 8), '#4a2c17') +
  stroke('M-160,14Q-140,26 -124,18', 4) +
  caption(22, -6, '开炮', 56, { fill: '#ffe14d', top: '#fffbd0' });

/**
 * The wheels are a piece of their own without `ship` as parent, and no clip moves them, so they
 * stay put while the hull bobs and jolts above them. `each` takes lists of arguments, which is why
 * the single x values are wrapped in brackets.
 */
const wheels = each([[-78], [84]], x => solid(oval(x, 0, 28), '#c98a4b') + solid(oval(x, 0, 9), GOLD, { line: 3.4 }));

/**
 * Passed to the gunner's `head` as its hat, so the 86 and -142 are measured in the head's own
 * full-size drawing, before the 0.5 that shrinks the whole. The muffs therefore follow the gunner
 * when it ducks by 34 before the shot and leaps to -70 after it.
 */
const earmuffs = both(side => solid(oval(side * 86, -142, 24, 32), '#ff7fa8'));

/** `stand2` idles, `stand1` swallows a shell, and `attack` holds its breath for 800 ms and then spits it out. */
export const cannonShip = puppet(
  [
    ['ship', 0, -30, flat(oval(0, 28, 150, 10), '#4a2c17', 0.25)],
    ['barrel', 0, -130, bold(barrel), 'ship'],
    [
      'gunner',
      104,
      -128,
      head({ fur: '#ffffff', eyes: 'stern', mouth: 'smirk', hat: earmuffs, turn: -0.6 }, 0.5),
      'ship',
    ],
    ['hull', 0, -94, bold(hull), 'ship'],
    ['wheels', 0, -30, bold(wheels)],
  ],
  {
    name: 'stand2',
    duration: 1800,
    moves: [
      swing('hull', 'y', 2, 0, 1800, 2),
      swing('barrel', 'rotation', 2, 0, 1800, 2),
      swing('gunner', 'rotation', 5, 0, 1800, 2),
    ],
  },
  {
    name: 'stand1',
    duration: 900,
    moves: [
      movePiece('barrel', 'scaleX', [0, 1], [200, 1, 'cubicOut'], [320, 1.3, 'elasticOut'], [900, 1]),
      movePiece('barrel', 'scaleY', [0, 1], [200, 1.06, 'cubicOut'], [320, 0.88, 'elasticOut'], [900, 1]),
      movePiece('hull', 'y', [0, 0], [280, 0], [360, 10, 'backOut'], [700, 0]),
    ],
  },
  {
    name: 'attack',
    duration: 1500,
    moves: [
      movePiece('barrel', 'scaleX', [0, 1, 'sineOut'], [740, 1.45], [820, 0.8, 'elasticOut'], [1500, 1]),
      movePiece('barrel', 'scaleY', [0, 1, 'sineOut'], [740, 0.62], [820, 1.2, 'elasticOut'], [1500, 1]),
      swing('barrel', 'rotation', 3, 300, 740, 8),
      movePiece('hull', 'y', [0, 0], [800, 0], [860, 18, 'backOut'], [1300, 0]),
      movePiece(
        'gunner',
        'y',
        [0, 0, 'sineOut'],
        [700, 34],
        [800, 34, 'cubicOut'],
        [1000, -70, 'bounceOut'],
        [1500, 0],
      ),
    ],
  },
);
