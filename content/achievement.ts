// Achievements and the bonuses for their points.
import { SystemID } from '../common/ids.ts';
import type { achievementTable } from '../common/tables/achievement.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { rising, round } from './curve.ts';
import { ADVENTURE_CARD, PET_PILL, PET_STONE, TALISMAN_PILL, TALISMAN_STONE } from './item-ids.ts';
import { list } from './reward-lists.ts';

const { GOLD, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE, HERO_SOUL, MAGIC_EQUIP_ESSENCE, PET_ESSENCE } = SystemID;

const LIFE = 0;
const ATTACK = 1;
const DEFENCE = 2;
/** What an achievement adds to one position of the formation. */
type Bonus = [statistic: number, position: number, number: number];

/** Life for every position, and defence for the front or attack for the back. */
const formationBonuses = (life: number, defence: number, attack: number): { life: Bonus[]; strength: Bonus[] } => ({
  life: [1, 3, 4, 5, 6].map(position => [LIFE, position, life]),
  strength: [
    ...[1, 3].map((position): Bonus => [DEFENCE, position, defence]),
    ...[4, 5, 6].map((position): Bonus => [ATTACK, position, attack]),
  ],
});

const early = formationBonuses(600, 20, 50);
const middle = formationBonuses(2000, 60, 150);
const late = formationBonuses(7000, 200, 750);

/** The bonus for each goal, by `achieveType`. Only the achievements for owning heroes have one. */
const heroBonuses: Record<number, Bonus[]> = {
  201: [
    ...early.life.slice(0, 2),
    ...early.strength.slice(2),
    ...early.strength.slice(0, 2),
    ...early.life.slice(2, 4),
  ],
  202: [...middle.life, ...middle.strength, ...middle.life.slice(0, 4)],
  203: [
    ...formationBonuses(4000, 0, 0).life,
    ...formationBonuses(0, 120, 400).strength,
    ...late.life,
    ...formationBonuses(0, 200, 600).strength,
    ...formationBonuses(9000, 0, 0).life,
    ...late.strength.slice(2),
  ],
};

/** Achievements of one kind with rising goals. */
interface Series {
  achieveType: number;
  type: number;
  goals: number[];
  desc(goal: number): string;
  /** The amount of each item at the first and at the last goal. */
  rewards: [id: number, first: number, last: number][];
  /** Series with this field are listed in reverse: it is the place of the first goal. */
  lastPlace?: number;
}

const steps = (first: number, last: number, step: number) =>
  Array.from({ length: Math.floor((last - first) / step) + 1 }, (_, index) => first + index * step);

const series: Series[] = [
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
    ([colour, first, last], index): Series => ({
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
      [TALISMAN_PILL, 1600, 7400],
      [TALISMAN_STONE, 50, 195],
      [MAGIC_EQUIP_ESSENCE, 150, 730],
    ],
  },
  {
    achieveType: 211,
    type: 6,
    goals: steps(5, 135, 5),
    desc: n => `通关星球探险第${n}关`,
    rewards: [
      [PET_PILL, 2000, 7200],
      [PET_STONE, 60, 190],
      [PET_ESSENCE, 200, 720],
    ],
  },
];

/** The amounts for all goals. They rise in even steps, but gold by an even factor, because it grows 500 times over. */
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
  achievements: series.flatMap(({ achieveType, type, goals, desc, rewards, lastPlace }) => {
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
