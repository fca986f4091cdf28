// The upgrade tables of talismans and pets. They share all figures, but only talismans gain battle skills.
import type { DraftOf } from '../common/tables/form.ts';
import type { magicEquipTable, petEquipTable } from '../common/tables/treasure.ts';
import { skillWords, talismanSkillIDs } from './battle-skills.ts';
import { type Sources, sources } from './functions.ts';
import { PET_PILL, PET_STONE, TALISMAN_PILL, TALISMAN_STONE } from './item-ids.ts';
import { PETS_OPEN_LV, pets, TALISMANS_OPEN_LV, type Treasure, talismans } from './treasure-cast.ts';

const QUALITIES = [1, 2, 3];
const GROWS = [1, 2, 3];
const BIAS = ['生命、防御', '平衡型', '攻击'];

/** By quality, the pills from each level to the next. */
const LEVEL_COSTS = [
  `300 450 550 650 800 1000 1150 1300 1400 1550 1900 2050 2200 2350 2500 2900 3050 3200 3350 3500 3900 4150 4400 4650 4900
  5350 5600 5850 6100 6350 6800 7100 7400 7700 8000 8600 8900 9200 9500 9800 10400 10700 11000 11300 11600 12350 12650 12950
  13250 13550`,
  `350 500 650 800 950 1250 1400 1550 1700 1850 2150 2350 2550 2750 2950 3300 3500 3700 3900 4100 4450 4750 5050 5350 5650
  6100 6400 6700 7000 7300 7750 8100 8450 8800 9150 9800 10150 10500 10850 11200 11850 12200 12550 12900 13250 14050 14400
  14750 15100 15450`,
  `600 800 1000 1200 1400 1750 1950 2150 2350 2550 2900 3150 3400 3650 3900 4300 4550 4800 5050 5300 5750 6100 6450 6800 7150
  7800 8150 8500 8850 9200 9900 10350 10800 11250 11700 12450 12900 13350 13800 14250 15050 15500 15950 16400 16850 17700
  18150 18600 19050 19500`,
].map(list => list.split(/\s+/).map(Number));
const MAX_LEVEL = 50;

/** By quality, the stones from each step to the next, and the copies that go with them. */
const STEP_STONES = [
  [50, 100, 140, 200, 270, 370, 500, 740, 1000, 1400],
  [75, 150, 220, 300, 410, 560, 750, 1120, 1500, 2100],
  [100, 200, 280, 400, 540, 740, 1000, 1480, 2000, 2800],
];

const STEP_COPIES = [0, 1, 1, 1, 2, 2, 3, 3, 4, 4];
const MAX_STEP = 10;

/** Quality 1 at level 0, by growth type; the higher qualities are two and three times as good. */
const BASE = [
  { hp: 1680, atk: 60, def: 30 },
  { hp: 1050, atk: 100, def: 20 },
  { hp: 840, atk: 120, def: 15 },
];

/** What a talent adds, by quality and growth type. */
const TALENTS = [
  [
    [500, 20, 10],
    [320, 30, 8],
    [250, 40, 5],
  ],
  [
    [1000, 40, 20],
    [630, 60, 15],
    [500, 75, 10],
  ],
  [
    [1500, 60, 30],
    [1000, 90, 20],
    [750, 110, 15],
  ],
];

const TALENT_STATISTICS = [
  ['hp', '生命'],
  ['atk', '攻击'],
  ['def', '防御'],
] as const;

const INTERVAL = 5;

/** The level-0 statistics times what each level or step makes of them. */
const growing = (last: number, times: (at: number) => number) =>
  QUALITIES.map(
    quality =>
      [
        quality,
        GROWS.map(grow => {
          const { hp, atk, def } = BASE[grow - 1]!;
          const rows = Array.from({ length: last + 1 }, (_, lv) => {
            const grown = (base: number) => Math.round(base * quality * times(lv));
            return { lv, hp: grown(hp), atk: grown(atk), def: grown(def) };
          });
          return [grow, rows] as const;
        }),
      ] as const,
  );

function table(list: readonly Treasure[], openLv: number, levelItem: number, stepItem: number, from: Sources) {
  return {
    openLv,
    lvLimit: Array.from({ length: MAX_LEVEL }, (_, index) => [index + 1, (index + 1) * 2] as const),
    stepLimit: [10, 20, 30, 40, 50, 60, 70, 80, 85, 90].map((lv, index) => [index + 1, lv] as const),
    templates: list.map(({ id, name, quality, grow, pieceID, pieceNum }) => ({
      id,
      icon: id,
      name,
      desc: `${name}，属性偏向：${BIAS[grow - 1]}。`,
      quality,
      grow,
      pieceID,
      pieceNum,
      sources: sources(from),
    })),
    lvUpCost: LEVEL_COSTS.map(
      (costs, index) => [index + 1, costs.map((amount, lv) => [lv, [{ id: levelItem, amount }]] as const)] as const,
    ),
    lvAttribute: growing(MAX_LEVEL, lv => (5 + lv) / 5),
    lvExtraAttribute: list.map(({ id, quality, grow }) => ({
      id,
      interval: INTERVAL,
      talents: Array.from({ length: MAX_LEVEL / INTERVAL }, (_, index) => {
        const [statistic, word] = TALENT_STATISTICS[index % 3]!;
        const amount = TALENTS[quality - 1]![grow - 1]![index % 3]!;
        return { lv: (index + 1) * INTERVAL, [statistic]: amount, desc: `${word}+${amount}` };
      }),
    })),
    stepCost: list.map(({ id, quality }) => {
      const steps = STEP_STONES[quality - 1]!.map((amount, step) => {
        const copies = STEP_COPIES[step]!;
        const stones = { id: stepItem, amount };
        return [step, copies > 0 ? [stones, { id, amount: copies }] : [stones]] as const;
      });
      return [id, steps] as const;
    }),
    stepAttribute: growing(MAX_STEP, step => step),
  };
}

export const magicEquip: DraftOf<typeof magicEquipTable> = {
  ...table(talismans, TALISMANS_OPEN_LV, TALISMAN_PILL, TALISMAN_STONE, {
    DreamLand: 5,
    TalismanShop: 4,
    TalismanCombine: 3,
  }),
  stepExtraAttribute: talismans.map(({ key, id }) => ({
    id,
    interval: INTERVAL,
    talents: talismanSkillIDs(key).map((skillID, index) => ({
      lv: index * INTERVAL,
      skillID,
      desc: skillWords(skillID),
      desc1: index === 0 ? '' : `技能升级：${skillWords(skillID)}`,
    })),
  })),
};

export const petEquip: DraftOf<typeof petEquipTable> = table(pets, PETS_OPEN_LV, PET_PILL, PET_STONE, {
  PlanetAdventure: 5,
  PetShop: 4,
  PetCombine: 3,
});
