// The sign-in calendar and the level gifts.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { levelGiftTable, signTable } from '../common/tables/welfare.ts';
import { BREAK_PILL, PARK_CARD, PET_PILL, TALISMAN_PILL } from './item-ids.ts';
import { type Amount, list, pictured } from './reward-lists.ts';

const { GOLD, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE } = SystemID;

export const sign: DraftOf<typeof signTable> = {
  dailyPeriod: 7,
  dailyReward: (
    [
      [[GOLD, 20000]],
      [[FOOD, 8000]],
      [[TALISMAN_PILL, 800]],
      [[PET_PILL, 800]],
      [[BREAK_PILL, 150]],
      [[SOUL, 30]],
      [
        [MONEY, 80],
        [EQUIP_PIECE, 100],
      ],
    ] as Amount[][]
  ).map((rewards, index) => [index + 1, list(...rewards)] as const),
  totalPeriod: 30,
  totalReward: [
    [8, pictured([MONEY, 80], [SOUL, 30], [PARK_CARD, 1])],
    [15, pictured([MONEY, 100], [SOUL, 40], [PARK_CARD, 1])],
    [22, pictured([MONEY, 150], [SOUL, 50], [PARK_CARD, 1])],
    [30, pictured([MONEY, 200], [SOUL, 60], [PARK_CARD, 5])],
  ],
};

const levelGifts: [level: number, ...rewards: Amount[]][] = [
  [10, [MONEY, 5], [VITALITY, 5]],
  [20, [MONEY, 10], [701005, 1]],
  [30, [MONEY, 20], [711004, 1]],
  [40, [MONEY, 50], [VITALITY, 20]],
  [50, [MONEY, 80], [VITALITY, 30]],
  [60, [MONEY, 100], [VITALITY, 35]],
  [70, [MONEY, 100], [VITALITY, 40]],
  [80, [MONEY, 100], [VITALITY, 45]],
  [85, [MONEY, 100], [VITALITY, 45]],
  [90, [MONEY, 100], [VITALITY, 50]],
  [95, [MONEY, 100], [VITALITY, 50]],
  [100, [MONEY, 100], [VITALITY, 50]],
];

export const levelGift: DraftOf<typeof levelGiftTable> = {
  gifts: levelGifts.map(([level, ...rewards]) => ({
    level,
    desc: `等级达到${level}级可领取`,
    rewards: list(...rewards),
  })),
};
