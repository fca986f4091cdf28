// How a cat moves: it breathes and blinks, runs on its legs, and does something funny when nobody asks it to.
import type { Key } from '../../client/engine/anim/formats.ts';
import type { Clip, Move } from '../kit/puppet.ts';

/** There and back as often as the clip is long: `low` at its ends, `high` in the middle of each wave. */
const wave = (duration: number, waves: number, low: number, high: number): Key[] =>
  Array.from({ length: waves * 2 + 1 }, (_, i) => [(duration * i) / (waves * 2), i % 2 ? high : low, 'sineInOut']);

/** Shows one mood instead of another from one moment to the next: lids for eyes, an open mouth for a shut one. */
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

/** Two steps. The leg that swings forward is lifted. */
const run: Clip = {
  name: 'run',
  duration: 480,
  moves: [
    ['legL', 'rotation', wave(480, 1, 38, -38)],
    ['legR', 'rotation', wave(480, 1, -38, 38)],
    [
      'legL',
      'y',
      [
        [0, 0],
        [120, 0, 'sineOut'],
        [300, -9, 'sineIn'],
        [480, 0],
      ],
    ],
    [
      'legR',
      'y',
      [
        [0, -5, 'sineIn'],
        [120, 0],
        [300, 0, 'sineOut'],
        [480, -5],
      ],
    ],
    ['body', 'y', wave(480, 2, -8, -18)],
    ['body', 'rotation', [[0, 5]]],
    ['head', 'rotation', wave(480, 2, -2, 3)],
    ['armL', 'rotation', wave(480, 1, -22, 22)],
    ['armR', 'rotation', wave(480, 1, 16, -16)],
    ['tail', 'rotation', wave(480, 2, -14, 6)],
  ],
};

/** The funny ones. Each ends as it began, so that standing follows without a jump. */
const ACTS = {
  /** Leaps for joy and lands on soft legs. */
  hop: {
    duration: 1500,
    moves: [
      [
        'body',
        'scaleY',
        [
          [0, 1, 'sineOut'],
          [260, 0.8, 'cubicOut'],
          [420, 1.12],
          [760, 1, 'cubicIn'],
          [900, 0.82, 'backOut'],
          [1300, 1],
        ],
      ],
      [
        'root',
        'y',
        [
          [260, 0, 'cubicOut'],
          [560, -84, 'cubicIn'],
          [860, 0],
        ],
      ],
      [
        'legL',
        'rotation',
        [
          [260, 0],
          [480, 24],
          [860, 0],
        ],
      ],
      [
        'legR',
        'rotation',
        [
          [260, 0],
          [480, -24],
          [860, 0],
        ],
      ],
      [
        'armL',
        'rotation',
        [
          [200, 0, 'backOut'],
          [480, 46, 'sineIn'],
          [900, 0],
        ],
      ],
      [
        'armR',
        'rotation',
        [
          [200, 0, 'backOut'],
          [480, -38, 'sineIn'],
          [900, 0],
        ],
      ],
      [
        'tail',
        'rotation',
        [
          [0, 0],
          [500, -30],
          [900, 18, 'backOut'],
          [1300, 0],
        ],
      ],
      ...blink([880, 1180]),
      ...gape([360, 900]),
    ],
  },
  /** Nods off, sinks, starts up as if nothing had been. */
  doze: {
    duration: 3000,
    moves: [
      [
        'head',
        'rotation',
        [
          [0, 0, 'sineInOut'],
          [1500, 17],
          [1800, 17, 'backOut'],
          [2050, -5, 'sineInOut'],
          [2500, 0],
        ],
      ],
      [
        'head',
        'y',
        [
          [0, 0, 'sineInOut'],
          [1500, 12],
          [1800, 12, 'backOut'],
          [2000, -7, 'sineInOut'],
          [2400, 0],
        ],
      ],
      [
        'body',
        'scaleY',
        [
          [0, 1, 'sineInOut'],
          [1500, 0.9],
          [1800, 0.9, 'backOut'],
          [2000, 1.06],
          [2400, 1],
        ],
      ],
      [
        'armL',
        'rotation',
        [
          [1800, 0, 'backOut'],
          [2000, 26, 'sineInOut'],
          [2500, 0],
        ],
      ],
      [
        'armR',
        'rotation',
        [
          [1800, 0, 'backOut'],
          [2000, -26, 'sineInOut'],
          [2500, 0],
        ],
      ],
      [
        'tail',
        'rotation',
        [
          [0, 0],
          [1500, 16],
          [1800, 16, 'backOut'],
          [2000, -26],
          [2500, 0],
        ],
      ],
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
      [
        'head',
        'rotation',
        [
          [0, 0, 'sineOut'],
          [420, -9],
          [560, -7, 'sineOut'],
          [1050, -17, 'strongIn'],
          [1200, 21, 'sineOut'],
          [1700, 0],
        ],
      ],
      [
        'body',
        'scaleY',
        [
          [0, 1],
          [1050, 1.08, 'strongIn'],
          [1200, 0.82, 'backOut'],
          [1650, 1],
        ],
      ],
      [
        'root',
        'x',
        [
          [1150, 0, 'cubicOut'],
          [1400, 18, 'sineInOut'],
          [2000, 0],
        ],
      ],
      [
        'armL',
        'rotation',
        [
          [900, 0],
          [1200, 30, 'sineOut'],
          [1700, 0],
        ],
      ],
      [
        'tail',
        'rotation',
        [
          [0, 0],
          [1050, -22],
          [1200, 34, 'backOut'],
          [1900, 0],
        ],
      ],
      ...blink([300, 480], [760, 1600]),
      ...gape([420, 560], [760, 1320]),
    ],
  },
  /** Turns right round on the spot, and is a little dizzy. */
  twirl: {
    duration: 2100,
    moves: [
      [
        'root',
        'scaleX',
        [
          [0, 1, 'sineIn'],
          [260, 0, 'sineOut'],
          [520, -1, 'sineIn'],
          [780, 0, 'sineOut'],
          [1040, 1],
        ],
      ],
      [
        'root',
        'y',
        [
          [0, 0, 'cubicOut'],
          [300, -22, 'cubicIn'],
          [540, 0, 'cubicOut'],
          [800, -22, 'cubicIn'],
          [1060, 0],
        ],
      ],
      [
        'body',
        'rotation',
        [
          [1040, 0, 'sineInOut'],
          [1300, 7, 'sineInOut'],
          [1600, -5, 'sineInOut'],
          [1900, 0],
        ],
      ],
      [
        'head',
        'rotation',
        [
          [1040, 0, 'sineInOut'],
          [1260, -11, 'sineInOut'],
          [1560, 9, 'sineInOut'],
          [1900, 0],
        ],
      ],
      [
        'tail',
        'rotation',
        [
          [0, 0],
          [500, 30],
          [1060, -20, 'sineInOut'],
          [1500, 12, 'sineInOut'],
          [1900, 0],
        ],
      ],
      ...blink([1080, 1750]),
    ],
  },
  /** Lifts what it holds and shows off. */
  pose: {
    duration: 2000,
    moves: [
      [
        'armR',
        'rotation',
        [
          [0, 0, 'sineOut'],
          [240, 14, 'backOut'],
          [560, -14],
          [1300, -14, 'sineInOut'],
          [1700, 0],
        ],
      ],
      [
        'armR',
        'x',
        [
          [240, 0, 'backOut'],
          [560, 12],
          [1300, 12, 'sineInOut'],
          [1700, 0],
        ],
      ],
      [
        'armR',
        'y',
        [
          [240, 0, 'backOut'],
          [560, -26],
          [1300, -26, 'sineInOut'],
          [1700, 0],
        ],
      ],
      [
        'armL',
        'rotation',
        [
          [0, 0, 'sineOut'],
          [240, -8, 'backOut'],
          [560, 20],
          [1300, 20, 'sineInOut'],
          [1700, 0],
        ],
      ],
      [
        'body',
        'scaleY',
        [
          [0, 1],
          [240, 0.9, 'backOut'],
          [560, 1.07],
          [1300, 1.05, 'sineInOut'],
          [1700, 1],
        ],
      ],
      [
        'head',
        'rotation',
        [
          [240, 0, 'backOut'],
          [560, -9],
          [1300, -9, 'sineInOut'],
          [1700, 0],
        ],
      ],
      [
        'legR',
        'rotation',
        [
          [300, 0, 'backOut'],
          [560, -20],
          [1300, -20],
          [1600, 0],
        ],
      ],
      [
        'tail',
        'rotation',
        [
          [240, 0, 'backOut'],
          [560, -24],
          [1300, -18, 'sineInOut'],
          [1800, 0],
        ],
      ],
      ...blink([640, 1180]),
      ...gape([480, 1300]),
    ],
  },
  /** Stamps its feet, first this one, then that one. */
  stomp: {
    duration: 1900,
    moves: [
      [
        'legL',
        'y',
        [
          [0, 0, 'sineOut'],
          [160, -16, 'cubicIn'],
          [300, 0],
          [640, 0, 'sineOut'],
          [800, -16, 'cubicIn'],
          [940, 0],
        ],
      ],
      [
        'legR',
        'y',
        [
          [300, 0, 'sineOut'],
          [480, -16, 'cubicIn'],
          [620, 0],
          [960, 0, 'sineOut'],
          [1120, -16, 'cubicIn'],
          [1260, 0],
        ],
      ],
      [
        'body',
        'rotation',
        [
          [0, 0],
          [160, 6],
          [320, 0],
          [480, -6],
          [640, 0],
          [800, 6],
          [960, 0],
          [1120, -6],
          [1280, 0],
        ],
      ],
      [
        'body',
        'y',
        [
          [280, 0],
          [340, 4],
          [420, 0],
          [600, 0],
          [660, 4],
          [740, 0],
          [920, 0],
          [980, 4],
          [1060, 0],
          [1240, 0],
          [1300, 5],
          [1500, 0],
        ],
      ],
      ['armL', 'rotation', wave(1900, 3, 0, 34)],
      ['armR', 'rotation', wave(1900, 3, 0, -30)],
      [
        'head',
        'rotation',
        [
          [0, 0],
          [160, -6],
          [480, 6],
          [800, -6],
          [1120, 6],
          [1500, 0],
        ],
      ],
      ...gape([100, 1300]),
      ...blink([1350, 1600]),
    ],
  },
  /** Looks one way, looks the other, tiptoes, as if nobody could see. */
  sneak: {
    duration: 2600,
    moves: [
      [
        'head',
        'rotation',
        [
          [0, 0, 'cubicInOut'],
          [400, -15],
          [900, -15, 'cubicInOut'],
          [1300, 14],
          [1800, 14, 'cubicInOut'],
          [2200, 0],
        ],
      ],
      [
        'head',
        'x',
        [
          [0, 0, 'cubicInOut'],
          [400, -9],
          [900, -9, 'cubicInOut'],
          [1300, 9],
          [1800, 9, 'cubicInOut'],
          [2200, 0],
        ],
      ],
      [
        'body',
        'scaleY',
        [
          [0, 1, 'sineInOut'],
          [400, 0.88],
          [1900, 0.88, 'backOut'],
          [2200, 1],
        ],
      ],
      ['tail', 'rotation', wave(2600, 4, -12, 12)],
      [
        'armL',
        'rotation',
        [
          [0, 0],
          [400, 24],
          [1900, 24],
          [2200, 0],
        ],
      ],
      ...blink([960, 1140], [1900, 2080]),
    ],
  },
  /** Holds its belly and shakes. */
  laugh: {
    duration: 2000,
    moves: [
      ['body', 'y', wave(2000, 9, 0, -5)],
      [
        'body',
        'rotation',
        [
          [0, 0, 'sineInOut'],
          [400, -6],
          [1600, -6, 'sineInOut'],
          [2000, 0],
        ],
      ],
      [
        'head',
        'rotation',
        [
          [0, 0, 'sineInOut'],
          [400, -13],
          [1600, -10, 'sineInOut'],
          [2000, 0],
        ],
      ],
      [
        'armL',
        'rotation',
        [
          [0, 0, 'sineInOut'],
          [300, -18],
          [1600, -18, 'sineInOut'],
          [2000, 0],
        ],
      ],
      [
        'armR',
        'rotation',
        [
          [0, 0, 'sineInOut'],
          [300, 12],
          [1600, 12, 'sineInOut'],
          [2000, 0],
        ],
      ],
      ['tail', 'rotation', wave(2000, 4, -14, 14)],
      ...blink([240, 1700]),
      ...gape([200, 1720]),
    ],
  },
  /** Trembles from ears to feet, then shakes it off. */
  shiver: {
    duration: 2000,
    moves: [
      ['root', 'x', wave(2000, 16, -2, 2)],
      ['head', 'rotation', wave(2000, 12, -3, 3)],
      [
        'body',
        'scaleY',
        [
          [0, 1, 'sineInOut'],
          [300, 0.9],
          [1500, 0.9, 'backOut'],
          [1800, 1],
        ],
      ],
      [
        'armL',
        'rotation',
        [
          [0, 0],
          [300, 38],
          [1500, 38, 'backOut'],
          [1800, 0],
        ],
      ],
      [
        'armR',
        'rotation',
        [
          [0, 0],
          [300, -34],
          [1500, -34, 'backOut'],
          [1800, 0],
        ],
      ],
      ['tail', 'rotation', wave(2000, 8, -26, -10)],
      ...gape([300, 1500]),
    ],
  },
} satisfies Record<string, Omit<Clip, 'name'>>;
export type Act = keyof typeof ACTS;

export const clips = (habit: Act, other: Act): Clip[] => [
  stand,
  run,
  { name: 'idle1', ...ACTS[habit] },
  { name: 'idle2', ...ACTS[other] },
];

/** For the one on film: one breath, the run, and a stamp followed by a sneeze. */
export const reel: Clip[] = [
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
  { name: 'idle', duration: 4300, moves: inTurn(ACTS.stomp, ACTS.sneeze) },
];

/** One act after the other. */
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
