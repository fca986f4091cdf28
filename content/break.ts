// The break table: ten steps for every hero, with a talent for those who reach the last.
import type { DraftOf } from '../common/tables/form.ts';
import type { heroBreakTable } from '../common/tables/heroes.ts';
import { BASE, heroID, soulID } from './hero.ts';
import { Career, cast } from './heroes.ts';

const PILL = 610017;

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

const statistics = (career: Career, quality: number, times: number) => {
  const { hp, attack, defense } = BASE[career];
  const added = (base: number) => Math.round(base * RANK_FACTOR[quality - 1]! * times);
  return { hp: added(hp), atk: added(attack), def: added(defense) };
};

// Only the talent of the present step counts: on the last step none is ever lost.
const TALENTS = {
  [Career.Warrior]: { stat: 'hp', times: 5, name: '九条命，条条都厚，生命+' },
  [Career.Archer]: { stat: 'atk', times: 5, name: '爪子开过刃，攻击+' },
  [Career.Mage]: { stat: 'atk', times: 5, name: '胡子会发光，攻击+' },
} as const;

const careers = Object.values(Career);

export const heroBreak: DraftOf<typeof heroBreakTable> = {
  openLv: 28,
  limit: [10, 20, 30, 40, 50, 60, 70, 80, 85, 90].map((lv, index) => [index + 1, lv]),
  costs: COSTS.flatMap(({ pills, souls }, rank) =>
    cast.map((_, n) => {
      const hero = heroID(rank, n);
      const steps = pills.map((amount, step) => {
        const own = souls[step]!;
        const pill = { id: PILL, amount };
        return [step, own ? [pill, { id: soulID(hero), amount: own }] : [pill]] as const;
      });
      return [hero, steps] as const;
    }),
  ),
  attribute: QUALITIES.map(quality => [
    quality,
    careers.map(career => [career, GROWTH.map((times, lv) => ({ lv, ...statistics(career, quality, times) }))]),
  ]),
  ExtraAttribute: QUALITIES.map(quality => [
    quality,
    careers.map(career => {
      const { stat, times, name } = TALENTS[career];
      const amount = statistics(career, quality, times)[stat];
      return [career, [{ lv: GROWTH.length - 1, [stat]: amount, desc: `${name}${amount}` }]];
    }),
  ]),
};
