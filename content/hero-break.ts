// The break table: ten steps for every hero, three of which open a talent.
import type { DraftOf } from '../common/tables/form.ts';
import type { heroBreakTable, Statistics } from '../common/tables/hero.ts';
import { BASE, heroID, soulID } from './hero.ts';
import { Career, cast } from './hero-cast.ts';
import { BREAK_PILL } from './item-ids.ts';

/** By rank, the pills and the hero's own souls that each step costs. */
const COSTS = [
  {
    pills: [100, 250, 500, 1000, 1300, 1800, 2500, 3700, 5000, 7000],
    souls: [0, 5, 5, 5, 10, 10, 20, 20, 30, 30],
  },
  {
    pills: [150, 380, 750, 1500, 2000, 2800, 3700, 5600, 7500, 10000],
    souls: [0, 10, 10, 10, 20, 20, 40, 40, 60, 60],
  },
  {
    pills: [200, 500, 1000, 2000, 2700, 3700, 5000, 7500, 10000, 14000],
    souls: [0, 20, 20, 20, 40, 40, 80, 80, 120, 120],
  },
];

/** How many times a hero's base statistics the steps add. */
const GROWTH = [0, 0.5, 1.2, 2.2, 3.5, 5, 7, 9.5, 12.5, 16, 20];
const QUALITIES = [1, 2, 3];
const RANK_FACTOR = [1, 1.3, 2];

const statistics = (career: Career, quality: number, times: number): Statistics => {
  const { hp, attack, defense } = BASE[career];
  const added = (base: number) => Math.round(base * RANK_FACTOR[quality - 1]! * times);
  return { hp: added(hp), atk: added(attack), def: added(defense) };
};

const given = (talent: Talent, career: Career, quality: number) =>
  statistics(career, quality, talent.times)[talent.stat];

/**
 * What a step adds in total. A talent counts from the step after its own, because at its own step it is added
 * separately.
 */
function stepRow(career: Career, quality: number, lv: number): Statistics {
  const row = { ...statistics(career, quality, GROWTH[lv]!) };
  for (const talent of TALENTS[career]) if (talent.lv < lv) row[talent.stat] += given(talent, career, quality);
  return row;
}

interface Talent {
  /** The step that opens it. */
  lv: number;
  stat: keyof Statistics;
  /** How many times the hero's base statistic it adds. */
  times: number;
  name: string;
}

const TALENTS: Readonly<Record<Career, readonly Talent[]>> = {
  [Career.Warrior]: [
    { lv: 3, stat: 'def', times: 1, name: '尾巴也能挡一下，防御+' },
    { lv: 6, stat: 'atk', times: 2, name: '起床气化成了力气，攻击+' },
    { lv: 10, stat: 'hp', times: 5, name: '九条命，条条都厚，生命+' },
  ],
  [Career.Archer]: [
    { lv: 3, stat: 'atk', times: 1, name: '眯着眼睛也能中，攻击+' },
    { lv: 6, stat: 'hp', times: 2, name: '跑得快，挨得少，生命+' },
    { lv: 10, stat: 'atk', times: 5, name: '爪子开过刃，攻击+' },
  ],
  [Career.Mage]: [
    { lv: 3, stat: 'atk', times: 1, name: '咒语终于背全了，攻击+' },
    { lv: 6, stat: 'hp', times: 2, name: '毛一炸，又厚一层，生命+' },
    { lv: 10, stat: 'atk', times: 5, name: '胡子会发光，攻击+' },
  ],
};

const careers = Object.values(Career);

export const heroBreak: DraftOf<typeof heroBreakTable> = {
  openLv: 28,
  limit: [10, 20, 30, 40, 50, 60, 70, 80, 85, 90].map((lv, index) => [index + 1, lv]),
  costs: COSTS.flatMap(({ pills, souls }, rank) =>
    cast.map((_, n) => {
      const hero = heroID(rank, n);
      const steps = pills.map((amount, step) => {
        const own = souls[step]!;
        const pill = { id: BREAK_PILL, amount };
        return [step, own ? [pill, { id: soulID(hero), amount: own }] : [pill]] as const;
      });
      return [hero, steps] as const;
    }),
  ),
  attribute: QUALITIES.map(quality => [
    quality,
    careers.map(career => [career, GROWTH.map((_, lv) => ({ lv, ...stepRow(career, quality, lv) }))]),
  ]),
  ExtraAttribute: QUALITIES.map(quality => [
    quality,
    careers.map(career => [
      career,
      TALENTS[career].map(talent => {
        const amount = given(talent, career, quality);
        return { lv: talent.lv, [talent.stat]: amount, desc: `${talent.name}${amount}` };
      }),
    ]),
  ]),
};
