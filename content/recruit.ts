// The three hero draws and the limited draw.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { limitRecruitTable, recruitTable } from '../common/tables/recruit.ts';
import { MINUTE } from '../common/time.ts';
import { heroID, heroNamed, soulID, VIP_GIFT_HEROES } from './hero.ts';
import { type CatName, cast, RANK_NAMES } from './hero-cast.ts';
import { BREAK_PILL, CLOWN_CARD, CLOWN_VOUCHER, PARK_CARD, RUSTY_NAIL } from './item-ids.ts';

type Pool = NonNullable<DraftOf<typeof recruitTable>['recruits']>[number];
type Chance = NonNullable<Pool['chances']>[number];

/** Weights are hundredths of a percent, so that the help can tell them. */
const hero = (quality: number, weight: number): Chance => ({ quality, weight });
const item = (id: number, amount: number, weight: number): Chance => ({ id, amount, weight });

const clowns = [
  hero(2, 400),
  hero(1, 1600),
  item(SystemID.FOOD, 3000, 3000),
  item(SystemID.SOUL, 2, 1500),
  item(RUSTY_NAIL, 10, 2000),
  item(BREAK_PILL, 10, 1500),
];

const forest = [
  hero(3, 500),
  hero(2, 2500),
  hero(1, 3000),
  item(SystemID.SOUL, 10, 2000),
  item(SystemID.HERO_SOUL, 20, 2000),
];

const ocean = [hero(3, 800), hero(2, 3200), hero(1, 6000)];

const NAMES: Readonly<Record<number, string>> = {
  [SystemID.FOOD]: '猫粮',
  [SystemID.SOUL]: '魂魄',
  [SystemID.HERO_SOUL]: '喵魂玉',
  [RUSTY_NAIL]: '生锈铁钉',
  [BREAK_PILL]: '喵喵突破丹',
};

const odds = (park: string, chances: readonly Chance[]) => [
  `${park}：`,
  ...chances.map(({ quality, id, amount, weight }, index) => {
    const what = quality ? `${RANK_NAMES[quality - 1]}英雄` : `${NAMES[id!]}x${amount}`;
    return `${index + 1}.${what} ${weight / 100}%`;
  }),
];

export const recruit: DraftOf<typeof recruitTable> = {
  openLv: 9,
  helpTip: [
    ...odds('小丑乐园', clowns),
    ...odds('森林乐园', forest),
    ...odds('梦幻海洋', ocean),
    '梦幻海洋十连抽必得一位SSR英雄。',
  ].join('\n'),
  recruits: [
    {
      recuit_type: 1,
      freeTimes: 5,
      freeCD: 4 * MINUTE,
      number: 1,
      replaceItem: [{ id: CLOWN_VOUCHER, amount: 1 }],
      cost1Item: [{ id: CLOWN_CARD, amount: 1 }],
      chances: clowns,
    },
    {
      recuit_type: 2,
      freeCD: 24 * 60 * MINUTE,
      number: 1,
      replaceItem: [{ id: 601003, amount: 1 }],
      cost1Item: [{ id: PARK_CARD, amount: 1 }],
      chances: forest,
    },
    { recuit_type: 3, number: 10, cost1Item: [{ id: PARK_CARD, amount: 9 }], chances: ocean },
  ],
  giftHeroes: Array.from(VIP_GIFT_HEROES.keys(), id => ({ id })),
};

/** The two heroes of each round. */
const PAIRS: [CatName, CatName][] = [
  ['box', 'fisher'],
  ['umbrella', 'boxer'],
  ['post', 'librarian'],
  ['chef', 'cowboy'],
  ['pirate', 'mop'],
  ['diver', 'sage'],
  ['lion', 'cupid'],
  ['disco', 'dumpling'],
  ['ninja', 'monk'],
  ['reporter', 'firework'],
  ['seer', 'panda'],
  ['knitter', 'sparky'],
  ['dinosaur', 'badminton'],
  ['conductor', 'icecream'],
  ['courier', 'herbalist'],
];

const SSR = 2;

export const limitRecruit: DraftOf<typeof limitRecruitTable> = {
  openLv: 39,
  time: 1,
  rewardPoints: 50,
  times: 30,
  cost: [{ id: SystemID.MONEY, amount: 250 }],
  drawType: PAIRS.map((pair, index) => [
    index + 1,
    pair.map((cat, place) => {
      const id = heroNamed(SSR, cat);
      const pieces = { id: soulID(id), amount: 5 };
      return {
        position: place + 1,
        heroID: id,
        progress: [250, 500, 750, 1000].map(point => [point, pieces] as const),
      };
    }),
  ]),
  reward: [
    ...cast.map((_, n) => {
      const heroId = heroID(SSR, n);
      // Of a VIP gift hero only the souls can be won.
      const gift = VIP_GIFT_HEROES.has(heroId);
      const amount = gift ? 20 : 1;
      return { heroId, itemID: gift ? soulID(heroId) : heroId, awardMin: amount, awardMax: amount, rate: 20 };
    }),
    ...cast.map((_, n) => {
      const heroId = heroID(SSR, n);
      return { heroId, itemID: soulID(heroId), awardMin: 1, awardMax: 3, rate: 980 };
    }),
  ],
};
