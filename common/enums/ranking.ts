/**
 * Numbers the rankings from 0 to 6, with Villain apart at 999.
 */
export const RankingType = {
  Money: 0,
  Hero: 1,
  battleValue: 2,
  race: 3,
  dream: 4,
  planet: 5,
  dungeon: 6,
  Villain: 999,
} as const;
