// The arena ladder and the monsters that hold its empty places.
import { SystemID } from '../common/ids.ts';
import type { arenaTable, jjcmonsterTable } from '../common/tables/arena.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { rising } from './curve.ts';
import { enemyLineup } from './dungeon.ts';

const { GOLD, MONEY, SOUL } = SystemID;

const PLACES = 5000;
const GUARDS = 60;

/** Guards for the whole ladder: each stands on its own place and on all behind it, up to the next one's. */
const guardPlaces = Array.from({ length: GUARDS }, (_, index) =>
  Math.max(index + 1, Math.round(PLACES ** (index / GUARDS))),
);

/** From the last guard to the first. Each is about as strong as a player of its level; the last loses to two heroes. */
const guardPowers = rising([
  [1, 3000],
  [2, 8000],
  [6, 14000],
  [20, 38000],
  [29, 54000],
  [39, 75000],
  [GUARDS, 300000],
]);

export const jjcmonster: DraftOf<typeof jjcmonsterTable> = {
  robots: guardPlaces.map((place, index) => {
    const strength = 1 - index / GUARDS;
    const power = guardPowers.at(-1 - index)!;
    const lv = Math.round(15 + 80 * strength);
    return {
      id: place,
      name: '竞技场守卫喵',
      place,
      heroes: enemyLineup(index, Math.floor(strength * 6), power).map(fighter => ({ ...fighter, lv })),
    };
  }),
};

const FREE_FIGHTS = 5;
const FIGHTS = 42;
/** How many fights a day each VIP level allows. */
const FIGHTS_BY_VIP = [10, 13, 16, 19, 22, 25, 28, 31, 34, 38, 42];

/** How many places above their own players may challenge, by their ladder index. A `max` of 0 sets no end. */
const challengeRanges: [min: number, max: number, range: number][] = [
  [10001, 0, 7200],
  ...Array.from({ length: 66 }, (_, index): [number, number, number] => {
    const max = 10000 - 100 * index;
    return [max - 99, max, 7100 - 100 * index];
  }),
  [1401, 3400, 500],
  [1251, 1400, 400],
  [1126, 1250, 250],
  [391, 1125, 125],
  [351, 390, 90],
  [326, 350, 50],
  [121, 325, 25],
  [116, 120, 20],
  [111, 115, 15],
  [106, 110, 10],
  [5, 105, 5],
];

const dailyRewards: [min: number, max: number, diamonds: number, souls: number][] = [
  [2001, 5000, 10, 2],
  [1001, 2000, 15, 3],
  [501, 1000, 20, 4],
  [401, 500, 25, 5],
  [301, 400, 30, 6],
  [201, 300, 35, 7],
  [101, 200, 40, 8],
  [71, 100, 50, 10],
  [51, 70, 60, 12],
  [41, 50, 70, 14],
  [31, 40, 80, 16],
  [21, 30, 90, 18],
  [11, 20, 100, 20],
  ...Array.from({ length: 10 }, (_, index): [number, number, number, number] => {
    const place = 10 - index;
    return [place, place, 120 + 20 * index, 24 + 4 * index];
  }),
];

export const arena: DraftOf<typeof arenaTable> = {
  openLv: 15,
  cost: Array.from({ length: FIGHTS }, (_, index) => {
    const number = index + 1;
    const diamonds = Math.min(40, Math.ceil((number - FREE_FIGHTS) / 5) * 5);
    return {
      vip: FIGHTS_BY_VIP.findIndex(most => number <= most),
      number,
      cost: number > FREE_FIGHTS ? [{ id: MONEY, amount: diamonds }] : [],
    };
  }),
  range: challengeRanges.map(([min, max, range]) => ({ min, max, range })),
  dailyReward: dailyRewards.map(([min, max, diamonds, souls]) => ({
    min,
    max,
    rewards: [
      { id: MONEY, amount: diamonds },
      { id: SOUL, amount: souls },
    ],
  })),
  winReward: [
    { id: GOLD, amount: 3000 },
    { id: SystemID.EQUIP_PIECE, amount: 2 },
  ],
  failReward: [{ id: GOLD, amount: 1000 }],
  rankReward: [
    { min: 2001, max: PLACES, places: 100, rewards: [{ id: MONEY, amount: 1 }] },
    { min: 501, max: 2000, places: 50, rewards: [{ id: MONEY, amount: 1 }] },
    { min: 101, max: 500, places: 10, rewards: [{ id: MONEY, amount: 1 }] },
    { min: 11, max: 100, places: 1, rewards: [{ id: MONEY, amount: 1 }] },
    { min: 1, max: 10, places: 1, rewards: [{ id: MONEY, amount: 10 }] },
  ],
};
