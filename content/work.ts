// The income of the dessert shop.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { workTable } from '../common/tables/work.ts';
import { rising } from './curve.ts';

const gold = rising(
  [
    [1, 7],
    [25, 7],
    [26, 8],
    [30, 8],
    [50, 18],
    [75, 33],
    [99, 46],
    [100, 46],
  ],
  Math.round,
);

const food = rising(
  [
    [1, 3],
    [18, 3],
    [19, 4],
    [29, 4],
    [30, 5],
    [50, 6],
    [75, 10],
    [100, 14],
  ],
  Math.round,
);

export const work: DraftOf<typeof workTable> = {
  maxHeroNum: 10,
  firstReward: [
    { id: SystemID.GOLD, amount: 50000 },
    { id: SystemID.FOOD, amount: 20000 },
  ],
  action: [
    { action: 'stand', probability: 5000 },
    { action: 'run', probability: 2000 },
    { action: 'idle1', probability: 1500 },
    { action: 'idle2', probability: 1500 },
  ],
  cd: 8,
  maxTime: 8 * 60 * 60,
  rewards: gold.map((amount, index) => ({
    lv: index + 1,
    bossPercent: 80,
    employeePercent: 10,
    rewards: [
      { id: SystemID.GOLD, amount },
      { id: SystemID.FOOD, amount: food[index]! },
    ],
  })),
};
