// The tiers of the rebates, the prizes of the power contest, and the chance of the timed drops.
import { TimeActivityID } from '../common/enums/time-activity.ts';
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { activityRewardTable } from '../common/tables/time-activity.ts';
import {
  ADVENTURE_CARD,
  BLUE_GEAR_BOX,
  BREAK_PILL,
  CLOWN_CARD,
  ORANGE_GEAR_BOX,
  PARK_CARD,
  PET_PILL,
  PURPLE_GEAR_BOX,
  TALISMAN_PILL,
} from './item-ids.ts';
import { type Amount, list } from './reward-lists.ts';

const { GOLD, MONEY, FOOD, SOUL, HERO_SOUL, EQUIP_PIECE } = SystemID;
/** The hero on the contest's podium. */
const CHAMPION_HERO = 901021;

const tier = (level: number, ...rewards: Amount[]) => ({ level, rewards: list(...rewards) });

/** One tier for each day of a streak. The red dot counts every day up to the streak, so none may be left out. */
const streak = (fen: number, ...days: Amount[][]) =>
  days.map((rewards, index) => ({ ...tier(fen, ...rewards), day: index + 1 }));

export const activityReward: DraftOf<typeof activityRewardTable> = {
  drop: { percent: 35, least: 1, most: 2 },
  activities: [
    {
      id: TimeActivityID.ContinuityRecharge,
      tiers: [
        ...streak(
          600,
          [
            [GOLD, 30_000],
            [FOOD, 10_000],
          ],
          [
            [ADVENTURE_CARD, 5],
            [FOOD, 15_000],
          ],
          [
            [CLOWN_CARD, 3],
            [EQUIP_PIECE, 100],
          ],
          [
            [BLUE_GEAR_BOX, 1],
            [SOUL, 10],
            [GOLD, 50_000],
          ],
          [
            [PARK_CARD, 1],
            [MONEY, 60],
            [FOOD, 30_000],
          ],
        ),
        ...streak(
          3000,
          [
            [GOLD, 120_000],
            [FOOD, 40_000],
            [SOUL, 10],
          ],
          [
            [ADVENTURE_CARD, 15],
            [TALISMAN_PILL, 1500],
            [PET_PILL, 1500],
          ],
          [
            [PARK_CARD, 1],
            [EQUIP_PIECE, 300],
            [GOLD, 150_000],
          ],
          [
            [PURPLE_GEAR_BOX, 1],
            [BREAK_PILL, 200],
            [SOUL, 20],
          ],
          [
            [PARK_CARD, 3],
            [MONEY, 300],
            [HERO_SOUL, 100],
            [FOOD, 120_000],
          ],
        ),
      ],
    },
    {
      id: TimeActivityID.AddRecharge,
      tiers: [
        tier(600, [GOLD, 50_000], [FOOD, 20_000], [ADVENTURE_CARD, 3]),
        tier(3000, [PARK_CARD, 1], [GOLD, 120_000], [FOOD, 50_000]),
        tier(10_000, [PARK_CARD, 2], [PURPLE_GEAR_BOX, 1], [SOUL, 40]),
        tier(30_000, [PARK_CARD, 5], [HERO_SOUL, 200], [BREAK_PILL, 600], [GOLD, 500_000]),
        tier(64_800, [PARK_CARD, 10], [ORANGE_GEAR_BOX, 1], [HERO_SOUL, 500], [SOUL, 150]),
      ],
    },
    {
      id: TimeActivityID.VitalityRebate,
      tiers: [
        tier(50, [GOLD, 5000], [FOOD, 2000]),
        tier(100, [GOLD, 10_000], [ADVENTURE_CARD, 2]),
        tier(200, [FOOD, 8000], [EQUIP_PIECE, 30]),
        tier(350, [CLOWN_CARD, 1], [SOUL, 3], [GOLD, 20_000]),
        tier(500, [MONEY, 20], [BREAK_PILL, 30], [FOOD, 15_000]),
      ],
    },
    {
      id: TimeActivityID.AddConsume,
      tiers: [
        tier(500, [CLOWN_CARD, 3], [GOLD, 60_000]),
        tier(1500, [PARK_CARD, 1], [FOOD, 60_000], [EQUIP_PIECE, 200]),
        tier(3000, [PURPLE_GEAR_BOX, 1], [TALISMAN_PILL, 3000], [PET_PILL, 3000]),
        tier(6000, [PARK_CARD, 3], [HERO_SOUL, 200], [SOUL, 60]),
        tier(12_000, [ORANGE_GEAR_BOX, 1], [PARK_CARD, 5], [BREAK_PILL, 1000], [GOLD, 600_000]),
      ],
    },
    {
      id: TimeActivityID.DailyConsume,
      tiers: [
        tier(100, [GOLD, 15_000], [ADVENTURE_CARD, 2]),
        tier(300, [FOOD, 20_000], [CLOWN_CARD, 1]),
        tier(600, [BLUE_GEAR_BOX, 1], [SOUL, 8], [GOLD, 40_000]),
        tier(1000, [BREAK_PILL, 150], [EQUIP_PIECE, 200], [FOOD, 40_000]),
        tier(2000, [PARK_CARD, 1], [HERO_SOUL, 60], [GOLD, 120_000]),
      ],
    },
    {
      id: TimeActivityID.FightingTest,
      tiers: [
        tier(1, [CHAMPION_HERO, 1], [MONEY, 1000], [ORANGE_GEAR_BOX, 1], [GOLD, 500_000]),
        tier(2, [PARK_CARD, 5], [MONEY, 600], [PURPLE_GEAR_BOX, 2], [GOLD, 300_000]),
        tier(3, [PARK_CARD, 3], [MONEY, 400], [PURPLE_GEAR_BOX, 1], [GOLD, 200_000]),
        tier(10, [PARK_CARD, 1], [MONEY, 200], [GOLD, 120_000]),
      ],
    },
  ],
};
