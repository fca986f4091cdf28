// The animations of the heroes: each stands, runs, and has two idle animations. The names in the moves are those of the
// joints and pieces in parts/cat.ts.
import type { Key } from '../../client/engine/anim/formats.ts';
import { type Clip, type Move, move } from '../kit/puppet.ts';

/** Goes from `low` to `high` and back, `waves` times within the duration. */
const wave = (duration: number, waves: number, low: number, high: number): Key[] =>
  Array.from({ length: waves * 2 + 1 }, (_, i) => [(duration * i) / (waves * 2), i % 2 ? high : low, 'sineInOut']);

/** Shows one piece in place of another during the given spans: lids for eyes, an open mouth for a shut one. */
function mood(usual: string, other: string, spans: readonly (readonly [from: number, to: number])[]): Move[] {
  const keys = (at: number, inside: number): Key[] => [
    [0, at, 'step'],
    ...spans.flatMap(([from, to]): Key[] => [
      [from, inside, 'step'],
      [to, at, 'step'],
    ]),
  ];
  return [
    [usual, 'alpha', keys(1, 0)],
    [other, 'alpha', keys(0, 1)],
  ];
}
const blink = (...spans: (readonly [number, number])[]) => mood('eyes', 'lids', spans);
const gape = (...spans: (readonly [number, number])[]) => mood('mouth', 'gape', spans);

const stand: Clip = {
  name: 'stand',
  duration: 3200,
  moves: [
    ['body', 'scaleY', wave(3200, 2, 1, 1.035)],
    ['body', 'scaleX', wave(3200, 2, 1, 0.985)],
    ['head', 'y', wave(3200, 2, 0, -1.5)],
    ['head', 'rotation', wave(3200, 1, -1.2, 1.6)],
    ['tail', 'rotation', wave(3200, 2, -7, 9)],
    ['armL', 'rotation', wave(3200, 2, 0, 3)],
    ['armR', 'rotation', wave(3200, 2, 0, -3)],
    ...blink([900, 1020], [2500, 2600], [2720, 2820]),
  ],
};

/** One leg during two steps. It is lifted while it swings forward, and stands on the ground while it moves back. */
const stride = (leg: 'legL' | 'legR', late: 0 | 240, hip: number): Move[] => {
  const round = (low: number, high: number): Key[] => (late ? wave(480, 1, high, low) : wave(480, 1, low, high));
  const lifted = [-6, -17, -6, 0, -6];
  return [
    [leg, 'rotation', round(46, -46)],
    // Legs are short, so the hips go with the step.
    [leg, 'x', round(hip - 23, hip + 23)],
    [leg, 'y', lifted.map((_, i): Key => [i * 120, lifted[(i + late / 120) % 4]!, 'sineInOut'])],
  ];
};
const run: Clip = {
  name: 'run',
  duration: 480,
  moves: [
    ...stride('legL', 0, 20),
    ...stride('legR', 240, -20),
    ['body', 'y', wave(480, 2, -22, -12)],
    move('body', 'rotation', [0, 8]),
    ['head', 'rotation', wave(480, 2, -5, 1)],
    ['armL', 'rotation', wave(480, 1, -26, 26)],
    ['armR', 'rotation', wave(480, 1, 16, -16)],
    ['tail', 'rotation', wave(480, 2, -14, 6)],
  ],
};

/** One foot goes up to its side and slams down, at each of the moments. */
const slam = (leg: 'legL' | 'legR', side: 1 | -1, moments: readonly number[]): Move[] => {
  const keys = (raised: number): Key[] =>
    moments.flatMap((at): Key[] => [
      [at, 0, 'sineOut'],
      [at + 190, raised, 'cubicIn'],
      [at + 290, 0],
    ]);
  return [
    [leg, 'y', keys(-10)],
    [leg, 'x', keys(-12 * side)],
    [leg, 'rotation', keys(34 * side)],
  ];
};
/** Changes the size from one moment to another. */
const resize = (from: number, to: number, size: number): Key[] => [
  [from - 300, 1, 'sineIn'],
  [from, size],
  [to, size, 'sineOut'],
  [to + 300, 1],
];
/** To and fro eight times between two moments. */
const kicks = (from: number, to: number, reach: number): Key[] =>
  Array.from({ length: 17 }, (_, i) => [
    from + ((to - from) * i) / 16,
    i % 16 ? (i % 2 ? reach : -reach) : 0,
    'sineInOut',
  ]);

/** Rolls over to the left like a ball, and back again: the feet go round the belly. */
const roll = (from: number, to: number, back: number, end: number): Move[] => {
  const [belly, far, steps] = [128, 150, 24];
  const way = [
    ...Array.from({ length: steps + 1 }, (_, i) => ({ at: from + ((to - from) * i) / steps, share: i / steps })),
    ...Array.from({ length: steps + 1 }, (_, i) => ({ at: back + ((end - back) * i) / steps, share: 1 - i / steps })),
  ].map(({ at, share }) => ({ at, gone: (1 - Math.cos(share * Math.PI)) / 2 }));
  const keys = (value: (angle: number, gone: number) => number) =>
    way.map(({ at, gone }): Key => [at, value(-2 * Math.PI * gone, gone)]);
  return [
    ['root', 'rotation', keys(angle => (angle * 180) / Math.PI)],
    ['root', 'x', keys((angle, gone) => -belly * Math.sin(angle) - far * gone)],
    // Ears and hat keep it a little off the ground while it stands on its head.
    ['root', 'y', keys(angle => (belly + 14) * (Math.cos(angle) - 1))],
    ['ground', 'x', keys((_, gone) => -far * gone)],
  ];
};

/** Each ends in the pose in which it began, so that standing follows without a jump. */
const IDLE_ANIMATIONS = {
  /** Leaps for joy and lands on soft legs. */
  hop: {
    duration: 1500,
    moves: [
      move(
        'body',
        'scaleY',
        [0, 1, 'sineOut'],
        [260, 0.8, 'cubicOut'],
        [420, 1.12],
        [760, 1, 'cubicIn'],
        [900, 0.82, 'backOut'],
        [1300, 1],
      ),
      move('root', 'y', [260, 0, 'cubicOut'], [560, -84, 'cubicIn'], [860, 0]),
      move('legL', 'rotation', [260, 0], [480, 24], [860, 0]),
      ...(['legL', 'legR'] as const).map(leg => move(leg, 'y', [260, 0, 'cubicOut'], [480, 12, 'sineIn'], [860, 0])),
      move('legR', 'rotation', [260, 0], [480, -24], [860, 0]),
      move('armL', 'rotation', [200, 0, 'backOut'], [480, 46, 'sineIn'], [900, 0]),
      move('armR', 'rotation', [200, 0, 'backOut'], [480, -38, 'sineIn'], [900, 0]),
      move('tail', 'rotation', [0, 0], [500, -30], [900, 18, 'backOut'], [1300, 0]),
      ...blink([880, 1180]),
      ...gape([360, 900]),
    ],
  },
  /** Nods off, sinks down, and starts up again. */
  doze: {
    duration: 3000,
    moves: [
      move(
        'head',
        'rotation',
        [0, 0, 'sineInOut'],
        [1500, 17],
        [1800, 17, 'backOut'],
        [2050, -5, 'sineInOut'],
        [2500, 0],
      ),
      move('head', 'y', [0, 0, 'sineInOut'], [1500, 12], [1800, 12, 'backOut'], [2000, -7, 'sineInOut'], [2400, 0]),
      move('body', 'scaleY', [0, 1, 'sineInOut'], [1500, 0.9], [1800, 0.9, 'backOut'], [2000, 1.06], [2400, 1]),
      move('armL', 'rotation', [1800, 0, 'backOut'], [2000, 26, 'sineInOut'], [2500, 0]),
      move('armR', 'rotation', [1800, 0, 'backOut'], [2000, -26, 'sineInOut'], [2500, 0]),
      move('tail', 'rotation', [0, 0], [1500, 16], [1800, 16, 'backOut'], [2000, -26], [2500, 0]),
      ...blink([300, 620], [800, 1800]),
      ...gape([1850, 2200]),
    ],
  },
  /** Hips left, hips right, arms in the air. */
  dance: {
    duration: 2400,
    moves: [
      ['body', 'rotation', wave(2400, 3, -8, 8)],
      ['body', 'y', wave(2400, 6, 0, -7)],
      ['head', 'rotation', wave(2400, 3, 9, -9)],
      ['armL', 'rotation', wave(2400, 3, 0, 44)],
      ['armR', 'rotation', wave(2400, 3, -40, 0)],
      ['legL', 'rotation', wave(2400, 3, 0, 13)],
      ['legR', 'rotation', wave(2400, 3, -13, 0)],
      ['tail', 'rotation', wave(2400, 3, -20, 20)],
      ...blink([0, 360], [800, 1160], [1600, 1960]),
      ...gape([0, 2400]),
    ],
  },
  /** Ah… ah… and the sneeze pushes the cat back. */
  sneeze: {
    duration: 2200,
    moves: [
      move(
        'head',
        'rotation',
        [0, 0, 'sineOut'],
        [420, -9],
        [560, -7, 'sineOut'],
        [1050, -17, 'strongIn'],
        [1200, 21, 'sineOut'],
        [1700, 0],
      ),
      move('body', 'scaleY', [0, 1], [1050, 1.08, 'strongIn'], [1200, 0.82, 'backOut'], [1650, 1]),
      move('root', 'x', [1150, 0, 'cubicOut'], [1400, 18, 'sineInOut'], [2000, 0]),
      move('armL', 'rotation', [900, 0], [1200, 30, 'sineOut'], [1700, 0]),
      move('tail', 'rotation', [0, 0], [1050, -22], [1200, 34, 'backOut'], [1900, 0]),
      ...blink([300, 480], [760, 1600]),
      ...gape([420, 560], [760, 1320]),
    ],
  },
  /** Turns right round on the spot, and is a little dizzy. */
  twirl: {
    duration: 2100,
    moves: [
      move(
        'root',
        'scaleX',
        [0, 1, 'sineIn'],
        [230, 0.3, 'step'],
        [260, -0.3, 'sineOut'],
        [520, -1, 'sineIn'],
        [750, -0.3, 'step'],
        [780, 0.3, 'sineOut'],
        [1040, 1],
      ),
      move(
        'root',
        'y',
        [0, 0, 'cubicOut'],
        [300, -22, 'cubicIn'],
        [540, 0, 'cubicOut'],
        [800, -22, 'cubicIn'],
        [1060, 0],
      ),
      move('body', 'rotation', [1040, 0, 'sineInOut'], [1300, 7, 'sineInOut'], [1600, -5, 'sineInOut'], [1900, 0]),
      move('head', 'rotation', [1040, 0, 'sineInOut'], [1260, -11, 'sineInOut'], [1560, 9, 'sineInOut'], [1900, 0]),
      move('tail', 'rotation', [0, 0], [500, 30], [1060, -20, 'sineInOut'], [1500, 12, 'sineInOut'], [1900, 0]),
      ...blink([1080, 1750]),
    ],
  },
  /** Lifts what it holds and shows off. */
  pose: {
    duration: 2000,
    moves: [
      move(
        'armR',
        'rotation',
        [0, 0, 'sineOut'],
        [240, 14, 'backOut'],
        [560, -14],
        [1300, -14, 'sineInOut'],
        [1700, 0],
      ),
      move('armR', 'x', [240, 0, 'backOut'], [560, 12], [1300, 12, 'sineInOut'], [1700, 0]),
      move('armR', 'y', [240, 0, 'backOut'], [560, -26], [1300, -26, 'sineInOut'], [1700, 0]),
      move('armL', 'rotation', [0, 0, 'sineOut'], [240, -8, 'backOut'], [560, 20], [1300, 20, 'sineInOut'], [1700, 0]),
      move('body', 'scaleY', [0, 1], [240, 0.9, 'backOut'], [560, 1.07], [1300, 1.05, 'sineInOut'], [1700, 1]),
      move('head', 'rotation', [240, 0, 'backOut'], [560, -9], [1300, -9, 'sineInOut'], [1700, 0]),
      move('legR', 'rotation', [300, 0, 'backOut'], [560, -20], [1300, -20], [1600, 0]),
      move('tail', 'rotation', [240, 0, 'backOut'], [560, -24], [1300, -18, 'sineInOut'], [1800, 0]),
      ...blink([640, 1180]),
      ...gape([480, 1300]),
    ],
  },
  /** A tantrum: up goes one foot and down it slams, then the other. */
  stomp: {
    duration: 2000,
    moves: [
      ...slam('legL', 1, [0, 720]),
      ...slam('legR', -1, [360, 1080]),
      [
        'root',
        'rotation',
        [0, 1, 2, 3].flatMap((i): Key[] => [
          [i * 360, 0, 'sineOut'],
          [i * 360 + 190, i % 2 ? -11 : 11, 'cubicIn'],
          [i * 360 + 290, 0],
        ]),
      ],
      [
        'body',
        'scaleY',
        [0, 1, 2, 3].flatMap((i): Key[] => [
          [i * 360, 1, 'sineOut'],
          [i * 360 + 190, 1.07, 'cubicIn'],
          [i * 360 + 300, 0.86, 'sineOut'],
          [i * 360 + 359, 1],
        ]),
      ],
      ['armL', 'rotation', wave(1440, 4, 0, 44)],
      ['armR', 'rotation', wave(1440, 4, 0, -36)],
      ['tail', 'rotation', wave(1440, 4, 0, -24)],
      move('head', 'rotation', [1440, 0, 'sineOut'], [1600, -9], [1800, -9, 'sineInOut'], [2000, 0]),
      ...gape([100, 1440]),
      ...blink([1480, 1840]),
    ],
  },
  /** Looks to both sides and tiptoes. */
  sneak: {
    duration: 2600,
    moves: [
      move(
        'head',
        'rotation',
        [0, 0, 'cubicInOut'],
        [400, -15],
        [900, -15, 'cubicInOut'],
        [1300, 14],
        [1800, 14, 'cubicInOut'],
        [2200, 0],
      ),
      move(
        'head',
        'x',
        [0, 0, 'cubicInOut'],
        [400, -9],
        [900, -9, 'cubicInOut'],
        [1300, 9],
        [1800, 9, 'cubicInOut'],
        [2200, 0],
      ),
      move('body', 'scaleY', [0, 1, 'sineInOut'], [400, 0.88], [1900, 0.88, 'backOut'], [2200, 1]),
      ['tail', 'rotation', wave(2600, 4, -12, 12)],
      move('armL', 'rotation', [0, 0], [400, 24], [1900, 24], [2200, 0]),
      ...blink([960, 1140], [1900, 2080]),
    ],
  },
  /** Laughs until it falls over, kicks its legs, and gets up. */
  laugh: {
    duration: 3400,
    moves: [
      ['body', 'y', wave(3400, 15, 0, -5)],
      move(
        'root',
        'rotation',
        [0, 0, 'sineInOut'],
        [500, 9, 'sineInOut'],
        [760, 5, 'cubicIn'],
        [1080, 80, 'sineInOut'],
        [1300, 72, 'sineInOut'],
        [1560, 84, 'sineInOut'],
        [1820, 72, 'sineInOut'],
        [2080, 84, 'sineInOut'],
        [2340, 74, 'sineIn'],
        [2640, 0, 'backOut'],
        [2900, 0],
      ),
      move('root', 'x', [760, 0, 'cubicIn'], [1080, -110], [2340, -110, 'sineInOut'], [2640, 0]),
      move(
        'root',
        'y',
        [760, 0, 'cubicIn'],
        [1080, -88, 'cubicOut'],
        [1180, -102, 'cubicIn'],
        [1300, -88],
        [2340, -88, 'cubicOut'],
        [2500, -104, 'cubicIn'],
        [2700, 0],
      ),
      ['ground', 'scaleX', resize(1080, 2340, 1.7)],
      move('head', 'rotation', [0, 0, 'sineInOut'], [400, -10], [2340, -8, 'sineInOut'], [2700, 0]),
      ['armL', 'rotation', wave(3400, 10, 0, 26)],
      ['armR', 'rotation', wave(3400, 10, 0, -20)],
      ['legL', 'rotation', kicks(1080, 2340, 34)],
      ['legR', 'rotation', kicks(1080, 2340, -34)],
      ['tail', 'rotation', wave(3400, 8, -14, 14)],
      ...blink([240, 2400], [2860, 3000]),
      ...gape([200, 2480]),
    ],
  },
  /** Trembles from ears to feet, then shakes it off. */
  shiver: {
    duration: 2000,
    moves: [
      ['root', 'x', wave(2000, 16, -2, 2)],
      [
        'head',
        'rotation',
        [
          ...wave(1500, 9, -3, 3),
          ...[22, -22, 18, -16, 10, 0].map((turn, i): Key => [1570 + i * 70, turn, 'sineInOut']),
        ],
      ],
      move('body', 'scaleY', [0, 1, 'sineInOut'], [300, 0.9], [1500, 0.9, 'backOut'], [1800, 1]),
      move('armL', 'rotation', [0, 0], [300, 38], [1500, 38, 'backOut'], [1800, 0]),
      move('armR', 'rotation', [0, 0], [300, -34], [1500, -34, 'backOut'], [1800, 0]),
      ['tail', 'rotation', wave(2000, 8, -26, -10)],
      ...gape([300, 1500]),
    ],
  },
  /** Rolls about like a ball. Only for a round hero. */
  tumble: {
    duration: 2800,
    moves: [
      ...roll(200, 1100, 1600, 2500),
      ...(['legL', 'legR'] as const).map((leg): Move => [leg, 'rotation', wave(2800, 14, -16, 16)]),
      ['tail', 'rotation', wave(2800, 7, -12, 12)],
      ...blink([150, 1150], [1560, 2560]),
      ...gape([1180, 1560]),
    ],
  },
} satisfies Record<string, Omit<Clip, 'name'>>;
export type IdleAnimation = keyof typeof IDLE_ANIMATIONS;

export const heroClips = (idle1: IdleAnimation, idle2: IdleAnimation): Clip[] => [
  stand,
  run,
  { name: 'idle1', ...IDLE_ANIMATIONS[idle1] },
  { name: 'idle2', ...IDLE_ANIMATIONS[idle2] },
];

/** The clips of the hero whose animation is one movie clip. */
export const movieClips: Clip[] = [
  {
    name: 'stand',
    duration: 1000,
    moves: [
      ['body', 'scaleY', wave(1000, 1, 1, 1.03)],
      ['head', 'y', wave(1000, 1, 0, -1.5)],
      ['tail', 'rotation', wave(1000, 1, -6, 8)],
    ],
  },
  run,
  { name: 'idle', duration: 4300, moves: inTurn(IDLE_ANIMATIONS.stomp, IDLE_ANIMATIONS.sneeze) },
];

/** Joins two animations: the second begins when the first ends. */
function inTurn(first: Omit<Clip, 'name'>, second: Omit<Clip, 'name'>): Move[] {
  const late = second.moves.map(
    ([target, property, keys]): Move => [
      target,
      property,
      keys.map(([at, value, ...ease]): Key => [at + first.duration, value, ...ease]),
    ],
  );
  const both = first.moves.map(([target, property, keys]): Move => {
    const rest = late.find(move => move[0] === target && move[1] === property);
    return [target, property, [...keys, ...(rest?.[2] ?? [])]];
  });
  return [
    ...both,
    ...late.filter(([target, property]) => !first.moves.some(move => move[0] === target && move[1] === property)),
  ];
}
