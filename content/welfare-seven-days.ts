// The targets of a player's first seven days.
import { ServerOpenQuestType as Target } from '../common/enums/welfare.ts';
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { openServiceTable } from '../common/tables/welfare.ts';
import { ADVENTURE_CARD, RUSTY_NAIL } from './item-ids.ts';
import { type Amount, checkpointLabel, list } from './reward-lists.ts';

const { GOLD, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE } = SystemID;

/** Targets of one kind with rising goals. */
interface Series {
  /** The id of the first one. The others follow. */
  first: number;
  type: number;
  goals: number[][];
  name(...goal: number[]): string;
  reward(index: number): Amount[];
}

const DAYS = 7;
const single = (...goals: number[]) => goals.map(goal => [goal]);
const COLOURS = ['绿', '蓝', '紫', '橙', '红'];
const loginGifts = [700004, 710004, 700001, 710001, 500004, 701001, 711001];
const gearPieces = [8, 12, 10, 16, 16, 24, 20, 32, 32, 40, 40, 50];
const arenaSouls = [8, 10, 10, 10, 10, 12, 12, 12, 12, 14, 14, 18, 18];
const rescueCards = [5, 5, 8, 8, 8, 10, 10, 12, 12];

const week: Series[] = [
  {
    first: 10001,
    type: Target.LoginServer,
    goals: single(1, 2, 3, 4, 5, 6, 7),
    name: day => `第${day}天登录游戏`,
    reward: index => [
      [GOLD, 30000],
      [FOOD, 10000],
      [loginGifts[index]!, 1],
    ],
  },
  {
    first: 11001,
    type: Target.TotalRecharge,
    goals: single(600, 3000, 10000, 20000, 30000, 50000, 80000),
    name: fen => `累计充值${fen! / 100}元`,
    reward: index => [[MONEY, [10, 20, 50, 80, 100, 100, 100][index]!]],
  },
  {
    first: 13001,
    type: Target.Copy,
    goals: single(20, 30, 40, 50, 60, 65, 70, 75, 80, 85, 90, 95, 100, 105),
    name: checkpoint => `通关${checkpointLabel(checkpoint!, 10)}普通关卡副本`,
    reward: index =>
      index < 2
        ? [[RUSTY_NAIL, 10]]
        : index < 12
          ? [
              [610003, 10],
              [610007, 15],
            ]
          : [
              [610004, 20],
              [610008, 30],
            ],
  },
  {
    first: 14001,
    type: Target.HeroRescure,
    goals: single(2, 3, 4, 5, 6, 7, 8, 9, 10),
    name: stage => `冒险第${stage}关解救喵喵`,
    reward: index => [[ADVENTURE_CARD, rescueCards[index]!]],
  },
  {
    first: 15001,
    type: Target.HeroLevel,
    goals: [
      [3, 27],
      [4, 34],
      [5, 37],
      [5, 40],
      [5, 42],
      [5, 43],
      [5, 45],
    ],
    name: (count, lv) => `${count}只英雄达到${lv}级`,
    reward: index => [[FOOD, 9000 + 3000 * index]],
  },
  {
    first: 16001,
    type: Target.BattleValue,
    goals: single(20000, 35000, 40000, 47000, 55000, 65000, 75000),
    name: power => `战斗力达到${power}`,
    reward: index => [[SOUL, [4, 6, 8, 10, 12, 14, 18][index]!]],
  },
  {
    first: 17001,
    type: Target.TotalEquipLevel,
    goals: [
      [10, 27],
      [15, 34],
      [20, 37],
      [20, 40],
      [20, 42],
      [20, 43],
      [20, 45],
    ],
    name: (count, lv) => `拥有${count}件强化+${lv}装备`,
    reward: index => [[GOLD, 20000 + 10000 * index]],
  },
  {
    first: 18001,
    type: Target.EquipNum,
    goals: [
      [12, 1],
      [16, 1],
      [8, 2],
      [20, 1],
      [16, 2],
      [20, 2],
      [1, 3],
      [2, 3],
      [3, 3],
      [1, 4],
      [4, 3],
      [2, 4],
    ],
    name: (count, quality) => `拥有${count}件${COLOURS[quality! - 1]}色品阶装备`,
    reward: index => [[EQUIP_PIECE, gearPieces[index]!]],
  },
  {
    first: 20001,
    type: Target.ArenaRanking,
    goals: single(2000, 1500, 1000, 600, 300, 250, 150, 120, 80, 60, 40, 30, 20),
    name: rank => `竞技场排名${rank}以内`,
    reward: index => [[SOUL, arenaSouls[index]!]],
  },
  {
    first: 21001,
    type: Target.EliteCopy,
    goals: single(5, 10, 15, 18, 20, 25, 27, 30, 32, 35, 37, 40, 42, 45),
    name: checkpoint => `通关${checkpointLabel(checkpoint!, 5)}精英关卡副本`,
    reward: index => {
      const [one, other, amount] =
        index < 4
          ? [610044, 610054, 1]
          : index < 6
            ? [610024, 610034, 2]
            : index < 10
              ? [610040, 610050, 2]
              : [610020, 610030, 2];
      return [
        [one!, amount!],
        [other!, amount!],
      ];
    },
  },
  {
    first: 23001,
    type: Target.TotalWorkReward,
    goals: single(30000, 80000, 150000, 220000, 300000, 450000, 600000),
    name: gold => `甜点屋金币收益累计达${gold! / 1000}K`,
    reward: index => [
      [GOLD, [24000, 30000, 36000, 42000, 45000, 48000, 50000][index]!],
      [FOOD, [8000, 10000, 12000, 13000, 15000, 16000, 18000][index]!],
    ],
  },
  {
    first: 26001,
    type: Target.SendVitality,
    goals: single(25, 50, 100, 150, 200, 250, 300),
    name: times => `赠送好友体力累计${times}次`,
    reward: index => [[VITALITY, 10 + 5 * index]],
  },
];

/** How many targets of a series belong to each of the seven days. */
const evenly = (perDay: number) => Array.from({ length: DAYS }, () => perDay);
const TABS: [title: string, parts: [first: number, perDay: number[]][]][] = [
  ['今日福利', [10001, 26001, 23001, 11001].map(first => [first, evenly(1)])],
  [
    '副本目标',
    [
      [13001, evenly(2)],
      [21001, evenly(2)],
    ],
  ],
  [
    '战力目标',
    [
      [16001, evenly(1)],
      [15001, evenly(1)],
      [17001, evenly(1)],
      [18001, [1, 2, 2, 2, 1, 2, 2]],
    ],
  ],
  [
    '挑战目标',
    [
      [20001, [1, 2, 2, 2, 2, 2, 2]],
      [14001, [1, 2, 1, 1, 2, 1, 1]],
    ],
  ],
];

const idsOfDay = ([first, perDay]: [first: number, perDay: number[]], day: number) => {
  const before = perDay.slice(0, day).reduce((sum, count) => sum + count, 0);
  return Array.from({ length: perDay[day]! }, (_, index) => first + before + index);
};

export const openService: DraftOf<typeof openServiceTable> = {
  halfPrice: [],
  targets: week.flatMap(({ first, type, goals, name, reward }) =>
    goals.map((goal, index) => ({
      id: first + index,
      type,
      desc: name(...goal),
      number: goal,
      rewards: list(...reward(index)),
    })),
  ),
  days: Array.from({ length: DAYS }, (_, day) => [
    day + 1,
    TABS.map(([title, parts]) => ({ title, ids: parts.flatMap(part => idsOfDay(part, day)) })),
  ]),
};
