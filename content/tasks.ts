// What there is to do: every day, along the road, in the first week, and for the wall of fame.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { achievementTable, mainQuestTable, missionTable, openServiceTable } from '../common/tables/rewards.ts';
import { MainTaskType, ServerOpenQuestType as Target } from '../common/terms/tasks.ts';
import { rising, round } from './curve.ts';

const { GOLD, MONEY, VITALITY, EXP, FOOD, SOUL, EQUIP_PIECE, HERO_SOUL } = SystemID;
const ADVENTURE_CARD = 601010;

type Amount = [id: number, amount: number];
const list = (...amounts: Amount[]) => amounts.map(([id, amount]) => ({ id, amount }));

// ---------- every day

const missions: [id: number, type: number, name: string, desc: string, number: number, reward: Amount][] = [
  [1010, 110, '副本大扫除', '完成喵星副本50次', 50, [ADVENTURE_CARD, 5]],
  [1020, 111, '我要神装', '完成装备副本8次', 8, [ADVENTURE_CARD, 2]],
  [1040, 105, '分享狂魔', '任意分享游戏1次', 1, [MONEY, 5]],
  [1050, 101, '冒险达人', '冒险35次', 35, [SOUL, 1]],
  [1060, 115, '魂魄副本', '完成魂魄副本5次', 5, [ADVENTURE_CARD, 2]],
  [1170, 118, '美梦成真', '完成梦境寻宝10次', 10, [ADVENTURE_CARD, 2]],
  [1180, 119, '星球探险家', '完成星球探险20次', 20, [ADVENTURE_CARD, 2]],
  [1190, 117, '准备开炮', '进行炮轰星球1次', 1, [ADVENTURE_CARD, 1]],
  [1220, 122, '家里有矿', '进行矿产争夺1次', 1, [ADVENTURE_CARD, 1]],
  [1070, 112, '气球大作战', '家园气球协助10次', 10, [ADVENTURE_CARD, 2]],
  [1080, 113, '基情满满', '赠送好友体力40次', 40, [ADVENTURE_CARD, 2]],
  [1090, 109, '我以一打十', '在竞技场竞技5次', 5, [ADVENTURE_CARD, 2]],
  [1100, 102, '先赚1个亿', '收取打工收益5次', 5, [ADVENTURE_CARD, 2]],
  [1200, 120, '众志成城', '完成1次家族捐献', 1, [ADVENTURE_CARD, 1]],
  [1210, 121, '齐心协力', '完成家族副本5次', 5, [ADVENTURE_CARD, 2]],
  [1110, 114, '富甲天下', '招财进宝4次', 4, [ADVENTURE_CARD, 2]],
  [1120, 106, '成长小秘密', '提升英雄等级1次', 1, [ADVENTURE_CARD, 1]],
  [1130, 108, '世界那么大', '在聊天界面聊天1次', 1, [ADVENTURE_CARD, 1]],
  [1140, 103, '买!买!买!', '商城消耗钻石1次', 1, [ADVENTURE_CARD, 3]],
  [1160, 116, '再战30年', '购买一次体力', 1, [ADVENTURE_CARD, 2]],
  [1150, 107, '财大气粗', '任意充值1次', 1, [ADVENTURE_CARD, 5]],
];

export const mission: DraftOf<typeof missionTable> = {
  openLV: 3,
  tasks: missions.map(([id, type, name, desc, number, reward]) => ({
    id,
    type,
    name,
    desc,
    number,
    contribution: 120,
    personalContribution: 120,
    rewards: list(reward, [EXP, 50]),
  })),
};

// ---------- along the road

interface Quest {
  /** The player's level at about which it comes up: the chain is sorted by it. */
  at: number;
  questType: number;
  number1: number[];
  name: string;
}

const NORMAL = 1;
const ELITE = 2;
const place = (checkpoint: number, size: number) => `${Math.ceil(checkpoint / size)}-${((checkpoint - 1) % size) + 1}`;

/** The level at which a checkpoint of the campaign is usually reached. */
const campaignLevel = rising(
  [
    [1, 1],
    [10, 7],
    [20, 13],
    [50, 30],
    [100, 52],
    [150, 80],
  ],
  value => value,
);

const campaign = [2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 23, 28, 33, 38]
  .concat(Array.from({ length: 26 }, (_, index) => 25 + index * 5))
  .map((checkpoint): Quest => {
    const name = `通关${place(checkpoint, 10)}普通副本`;
    return {
      at: campaignLevel[checkpoint - 1]!,
      questType: MainTaskType.Dungeon,
      number1: [NORMAL, checkpoint],
      name,
    };
  });

const hardCampaign = [1, ...Array.from({ length: 15 }, (_, index) => 5 * (index + 1))].map((checkpoint): Quest => {
  const chapter = Math.ceil(checkpoint / 5);
  return {
    at: campaignLevel[chapter * 10 - 1]! + (checkpoint === 1 ? 0.5 : 3.5),
    questType: MainTaskType.Dungeon,
    number1: [ELITE, checkpoint],
    name: `通关${place(checkpoint, 5)}精英副本`,
  };
});

/** Levels that come up too soon after another quest to be one of their own. */
const QUIET_LEVELS = [7, 11, 13, 17, 19, 23, 29, 31, 37, 41, 43, 47, 53, 59, 61, 67];
const playerLevels = Array.from({ length: 97 }, (_, index) => index + 4)
  .filter(lv => !QUIET_LEVELS.includes(lv))
  .map(
    (lv): Quest => ({ at: lv + 0.2, questType: MainTaskType.PlayerLevel, number1: [lv], name: `玩家等级达到${lv}级` }),
  );

const LAST = 1000;
const others: Quest[] = [
  { at: 3.1, questType: MainTaskType.Work, number1: [1], name: '领取1次甜点屋收益' },
  { at: 4.5, questType: MainTaskType.SendVitality, number1: [1], name: '赠送好友体力1次' },
  { at: 8.5, questType: MainTaskType.RescueHero, number1: [3], name: '冒险第3关解救喵喵' },
  { at: 12.5, questType: MainTaskType.HeroLevelUp, number1: [2, 12], name: '2只英雄达到12级' },
  { at: 14.5, questType: MainTaskType.BattleValue, number1: [8000], name: '战斗力达到8000' },
  { at: 16.5, questType: MainTaskType.Arena, number1: [3600], name: '竞技场排名3600以内' },
  { at: 18.5, questType: MainTaskType.HeroStarUp, number1: [1, 2], name: '1只英雄升到2星' },
  { at: 20.5, questType: MainTaskType.RescueHero, number1: [4], name: '冒险第4关解救喵喵' },
  { at: 21.5, questType: MainTaskType.HeroLevelUp, number1: [4, 20], name: '4只英雄达到20级' },
  { at: 22.5, questType: MainTaskType.Work, number1: [1], name: '再领取1次甜点屋收益' },
  { at: 24.5, questType: MainTaskType.Arena, number1: [2500], name: '竞技场排名2500以内' },
  { at: 25.5, questType: MainTaskType.SendVitality, number1: [1], name: '再赠送好友体力1次' },
  { at: 27.5, questType: MainTaskType.BattleValue, number1: [30000], name: '战斗力达到30000' },
  { at: 30.5, questType: MainTaskType.RescueHero, number1: [5], name: '冒险第5关解救喵喵' },
  { at: 36.5, questType: MainTaskType.RescueHero, number1: [6], name: '冒险第6关解救喵喵' },
  { at: 58.5, questType: MainTaskType.BattleValue, number1: [150000], name: '战斗力达到150000' },
  { at: LAST, questType: MainTaskType.BattleValue, number1: [9999999], name: '战斗力达到9999999' },
];

const chain = [...campaign, ...hardCampaign, ...playerLevels, ...others].sort((a, b) => a.at - b.at);
const FIRST_QUEST = 200001;
const questGold = rising([
  [1, 5000],
  [chain.length, 185000],
]);
const questFood = rising([
  [1, 1500],
  [chain.length, 10000],
]);
const EARLY = 21;

export const mainQuest: DraftOf<typeof mainQuestTable> = {
  quests: chain.map(({ questType, number1, name }, index) => {
    const id = FIRST_QUEST + index;
    const vitality: Amount[] = index < EARLY ? [[VITALITY, index < 10 ? 30 : 20]] : [];
    return {
      id,
      beforeID: index === 0 ? 0 : id - 1,
      rearID: index === chain.length - 1 ? 0 : id + 1,
      name,
      questType,
      number1,
      rewards: list([GOLD, questGold[index]!], [FOOD, questFood[index]!], ...vitality),
    };
  }),
};

// ---------- the first week

interface Series {
  first: number;
  type: number;
  goals: number[][];
  name(...goal: number[]): string;
  reward(index: number): Amount[];
}

const single = (...goals: number[]) => goals.map(goal => [goal]);
const COLOURS = ['绿', '蓝', '紫', '橙', '红'];
const loginGifts = [700004, 710004, 700001, 710001, 500004, 701001, 711001];
const gearSouls = [8, 12, 10, 16, 16, 24, 20, 32, 32, 40, 40, 50];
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
    name: checkpoint => `通关${place(checkpoint!, 10)}普通关卡副本`,
    reward: index =>
      index < 2
        ? [[610002, 10]]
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
    reward: index => [[EQUIP_PIECE, gearSouls[index]!]],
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
    name: checkpoint => `通关${place(checkpoint!, 5)}精英关卡副本`,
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
const evenly = (perDay: number) => Array.from({ length: 7 }, () => perDay);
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
  targets: week.flatMap(({ first, type, goals, name, reward }) =>
    goals.map((goal, index) => ({
      id: first + index,
      type,
      desc: name(...goal),
      number: goal,
      rewards: list(...reward(index)),
    })),
  ),
  days: evenly(0).map((_, day) => [
    day + 1,
    TABS.map(([title, parts]) => ({ title, ids: parts.flatMap(part => idsOfDay(part, day)) })),
  ]),
};

// ---------- the wall of fame

const LIFE = 0;
const ATTACK = 1;
const DEFENCE = 2;
type Bonus = [statistic: number, position: number, number: number];

/** Life for everybody, then defence in front and attack behind. */
const walk = (life: number, defence: number, attack: number): { life: Bonus[]; strength: Bonus[] } => ({
  life: [1, 3, 4, 5, 6].map(position => [LIFE, position, life]),
  strength: [
    ...[1, 3].map((position): Bonus => [DEFENCE, position, defence]),
    ...[4, 5, 6].map((position): Bonus => [ATTACK, position, attack]),
  ],
});
const early = walk(600, 20, 50);
const middle = walk(2000, 60, 150);
const late = walk(7000, 200, 750);

const heroBonuses: Record<number, Bonus[]> = {
  201: [
    ...early.life.slice(0, 2),
    ...early.strength.slice(2),
    ...early.strength.slice(0, 2),
    ...early.life.slice(2, 4),
  ],
  202: [...middle.life, ...middle.strength, ...middle.life.slice(0, 4)],
  203: [
    ...walk(4000, 0, 0).life,
    ...walk(0, 120, 400).strength,
    ...late.life,
    ...walk(0, 200, 600).strength,
    ...walk(9000, 0, 0).life,
    ...late.strength.slice(2),
  ],
};

interface Fame {
  achieveType: number;
  type: number;
  goals: number[];
  desc(goal: number): string;
  /** Each item from the first row to the last. */
  rewards: [id: number, first: number, last: number][];
  /** The lists count their places down. */
  lastPlace?: number;
}

const steps = (first: number, last: number, step: number) =>
  Array.from({ length: Math.floor((last - first) / step) + 1 }, (_, index) => first + index * step);

const fame: Fame[] = [
  {
    achieveType: 201,
    type: 1,
    goals: steps(3, 27, 3),
    desc: n => `拥有${n}个R英雄`,
    rewards: [
      [FOOD, 15000, 60000],
      [HERO_SOUL, 10, 30],
    ],
  },
  {
    achieveType: 202,
    type: 1,
    goals: steps(2, 28, 2),
    desc: n => `拥有${n}个SR英雄`,
    rewards: [
      [SOUL, 5, 25],
      [HERO_SOUL, 75, 180],
    ],
  },
  {
    achieveType: 203,
    type: 1,
    goals: steps(1, 28, 1),
    desc: n => `拥有${n}个SSR英雄`,
    rewards: [
      [SOUL, 20, 100],
      [HERO_SOUL, 140, 400],
    ],
  },
  { achieveType: 204, type: 2, goals: steps(1, 50, 1), desc: n => `通关冒险第${n}关`, rewards: [[GOLD, 1000, 500000]] },
  {
    achieveType: 205,
    type: 3,
    goals: [2, 5, ...steps(10, 100, 5)],
    desc: n => `拥有${n}个QQ好友`,
    rewards: [[MONEY, 5, 10]],
    lastPlace: 21,
  },
  ...[
    ['蓝', 4, 20],
    ['紫', 20, 60],
    ['橙', 60, 180],
    ['红', 70, 220],
  ].map(
    ([colour, first, last], index): Fame => ({
      achieveType: 206 + index,
      type: 4,
      goals: steps(4, 20, 4),
      desc: n => `拥有${n}件${colour}色装备`,
      rewards: [[EQUIP_PIECE, first as number, last as number]],
      lastPlace: 20 - 5 * index,
    }),
  ),
  {
    achieveType: 210,
    type: 5,
    goals: steps(5, 150, 5),
    desc: n => `通关梦境${n / 5}-5`,
    rewards: [
      [610013, 1600, 7400],
      [610014, 50, 195],
      [601050, 150, 730],
    ],
  },
  {
    achieveType: 211,
    type: 6,
    goals: steps(5, 135, 5),
    desc: n => `通关星球探险第${n}关`,
    rewards: [
      [610015, 2000, 7200],
      [610016, 60, 190],
      [601051, 200, 720],
    ],
  },
];

/** Even steps; gold, which grows five hundred times over, by an even factor. */
function between(id: number, first: number, last: number, rows: number): number[] {
  if (id === GOLD)
    return rising([
      [1, first],
      [rows, last],
    ]);
  if (id === MONEY) return Array.from({ length: rows }, (_, index) => (index < 3 ? first : last));
  return Array.from({ length: rows }, (_, index) => {
    const exact = first + ((last - first) * index) / (rows - 1);
    return index === rows - 1 ? last : exact > 10000 ? round(exact) : Math.round(exact);
  });
}

const points: [titleName: string, diamonds: number, vitality: number, cards: number][] = [
  ['渐入佳境', 50, 50, 10],
  ['心领神会', 50, 100, 15],
  ['融会贯通', 50, 150, 20],
  ['略有小成', 50, 200, 25],
  ['炉火纯青', 50, 250, 30],
  ['举重若轻', 100, 300, 30],
  ['出类拔萃', 100, 300, 30],
  ['技冠群雄', 100, 300, 30],
  ['震古烁今', 100, 300, 30],
  ['举世无双', 100, 300, 30],
];

export const achievement: DraftOf<typeof achievementTable> = {
  achievements: fame.flatMap(({ achieveType, type, goals, desc, rewards, lastPlace }) => {
    const amounts = rewards.map(([id, first, last]) => between(id, first, last, goals.length));
    return goals.map((needTimes, index) => {
      const bonus = heroBonuses[achieveType]?.[index];
      return {
        id: achieveType * 1000 + 101 + index,
        type,
        achieveType,
        desc: desc(needTimes),
        needTimes,
        pointNum: 5,
        positionIndex: lastPlace ? lastPlace - index : index + 1,
        rewards: rewards.map(([id], which) => ({ id, amount: amounts[which]![index]! })),
        attributes: bonus && [{ id: bonus[0], position: bonus[1], number: bonus[2] }],
      };
    });
  }),
  points: points.map(([titleName, diamonds, vitality, cards], index) => ({
    id: index + 1,
    point: (index + 1) * 100,
    titleName,
    rewards: list([MONEY, diamonds], [VITALITY, vitality], [ADVENTURE_CARD, cards]),
  })),
};
