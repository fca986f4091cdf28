// The arena's range, prices and rewards. A ladder index counts from 0, a place from 1.
import type { ItemInfo, Tables } from '../tables.ts';
import { sumItems } from './items.ts';

const isInBand = ({ min, max }: { min: number; max: number }, value: number) => value >= min && (!max || value <= max);

/** The best ladder index that the player on `index` may challenge. */
export function bestIndexInRange({ arena }: Tables, index: number): number {
  const range = arena.range.find(band => isInBand(band, index))?.range;
  return range ? index - range : 0;
}

/** The price of the challenge that follows `count` others on one day; empty if it is free. */
export const challengeCost = ({ arena: { cost } }: Tables, count: number): readonly ItemInfo[] =>
  cost.get(Math.min(count + 1, cost.size))!.cost;

export const freeChallenges = ({ arena }: Tables): number =>
  [...arena.cost.values()].filter(({ cost }) => cost.length === 0).length;

/** What is mailed each evening to the holder of a place; empty beyond the last band. */
export const dailyArenaReward = ({ arena }: Tables, place: number): readonly ItemInfo[] =>
  arena.dailyReward.find(band => isInBand(band, place))?.rewards ?? [];

/** The reward for improving one's best place. Each band pays for every `places`-th place that is newly reached. */
export function newBestReward({ arena }: Tables, bestPlace: number, place: number): ItemInfo[] {
  return sumItems(
    arena.rankReward.flatMap(({ min, max, places, rewards }) => {
      const [first, last] = [Math.max(min, place), Math.min(max, bestPlace - 1)];
      const count = Math.floor(last / places) - Math.floor((first - 1) / places);
      return count > 0 ? rewards.map(({ id, amount }) => ({ id, amount: amount * count })) : [];
    }),
  );
}
