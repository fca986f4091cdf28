// The hero table: every cat in three ranks, and what it costs to raise them.

import type { FunctionName } from '../common/enums/functions.ts';
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { heroTable, lvTable } from '../common/tables/hero.ts';
import { rising } from './curve.ts';
import { type Sources, sources } from './functions.ts';
import { Career, type CastMember, type CatName, cast } from './hero-cast.ts';

const RANK_FACTOR = [1, 1.3, 2];
const REPEAT_SOULS = [5, 10, 20];

/** By career. Heroes of one career and rank have equal statistics and differ only in their skills. */
export const BASE = {
  [Career.Warrior]: { hp: 1680, attack: 60, defense: 30, crit: 1000, dodge: 800, injury: 300, cd: 0.6, strike: 800001 },
  [Career.Archer]: { hp: 1050, attack: 100, defense: 20, crit: 2500, dodge: 800, injury: 0, cd: 0.3, strike: 800002 },
  [Career.Mage]: { hp: 840, attack: 120, defense: 15, crit: 1000, dodge: 1500, injury: 0, cd: 0.1, strike: 800003 },
};

/** The rank and number of a hero's id: 902003 is the SR rank of the third cat. */
export const heroID = (rank: number, n: number) => 901001 + rank * 1000 + n;
export const heroNamed = (rank: number, name: CatName) =>
  heroID(
    rank,
    cast.findIndex(({ cat }) => cat === name),
  );
export const soulID = (hero: number) => hero - 261000;
const skillIDs = (n: number) => [0, 1, 2, 3].map(k => 801001 + n * 4 + k);

/** The heroes that only VIP gifts give, each with its gift's function. */
export const VIP_GIFT_HEROES: ReadonlyMap<number, FunctionName> = new Map([
  [903028, 'Vip6Gift'],
  [903029, 'Vip8Gift'],
  [903030, 'Vip10Gift'],
]);

/** By rank. */
const SOURCES: readonly Sources[] = [
  { Adventure: 5, Draw: 4 },
  { Draw: 5, Adventure: 3 },
  { Draw: 5, HeroShop: 3, Adventure: 3 },
];

function sourcesOf(id: number, rank: number) {
  const gift = VIP_GIFT_HEROES.get(id);
  return sources(gift ? { [gift]: 5 } : SOURCES[rank]!);
}

function template(cat: CastMember, n: number, rank: number) {
  const base = BASE[cat.career];
  const factor = RANK_FACTOR[rank]!;
  const exact = (value: number) => Math.round(value * factor * 1000) / 1000;
  const id = heroID(rank, n);
  return {
    id,
    name: cat.names[rank]!,
    res_id: heroID(0, n),
    quality: rank + 1,
    occupation: cat.career,
    base_hp: exact(base.hp),
    grow_up_hp: exact(base.hp / 5),
    base_def: exact(base.defense),
    grow_up_def: exact(base.defense / 5),
    base_atk: exact(base.attack),
    grow_up_atk: exact(base.attack / 5),
    atk_cd: base.cd,
    crit: base.crit,
    dodge: base.dodge,
    avoid_injury: base.injury,
    anger_initial: 0,
    anger_full: 40,
    skills: skillIDs(n),
    normalSkillId: base.strike,
    makeupRewards: [{ id: soulID(id), amount: REPEAT_SOULS[rank]! }],
    sources: sourcesOf(id, rank),
  };
}

const souls = (star: number, numSkill: number, lvMax: number, coefficient: number, costs: number[]) => ({
  star,
  numSkill,
  lvMax,
  coefficient,
  itemCosts: costs.map((amount, index) => [index + 1, [{ id: SystemID.SOUL, amount }]] as const),
});

const food = rising([
  [1, 180],
  [2, 350],
  [10, 2100],
  [50, 103000],
  [99, 3490000],
  [100, 3650000],
]);

/** The gold for one more level, the same for a hero and for a piece of equipment. */
export const levelGold = rising([
  [1, 80],
  [2, 160],
  [10, 1000],
  [50, 76500],
  [99, 2930000],
  [100, 3070000],
]);

const exp = rising([
  [1, 50],
  [2, 100],
  [10, 350],
  [50, 18500],
  [99, 290000],
  [100, 290000],
]);

export const hero: DraftOf<typeof heroTable> = {
  star_openlv: 17,
  information: [0, 1, 2].flatMap(rank => cast.map((cat, n) => template(cat, n, rank))),
  star: [
    souls(1, 1, 20, 1, [60, 90, 130]),
    souls(2, 2, 40, 1.2, [200, 300, 450]),
    souls(3, 3, 60, 1.5, [800, 1200, 1800]),
    souls(4, 3, 80, 2.3, [1800, 2800, 4500]),
    souls(5, 4, 100, 3.5, [4000, 4500, 8800]),
  ],
  lv: food.map((amount, index) => [
    index + 1,
    [
      { id: SystemID.FOOD, amount },
      { id: SystemID.GOLD, amount: levelGold[index]! },
    ],
  ]),
  fighting: [1, 2, 3].map(career => ({
    career,
    hp_modulus: 0.13,
    attack_modulus: 2,
    defense_modulus: 2,
    career_modulus: 1,
    cd_modulus: 1,
    modulus: 1,
  })),
  make_up: [1, 2, 3, 4, 5].map(star => [star, [{ id: SystemID.SOUL, amount: 0 }]]),
};

export const lv: DraftOf<typeof lvTable> = {
  minLv: 1,
  maxLv: 100,
  exp: exp.map((amount, index) => [index + 1, amount]),
};
