// The income of the dessert shop.
import { keyed, number, type RowOf, rows, text, within } from './form.ts';
import { items } from './shared.ts';

const rewardForm = {
  lv: number('lv'),
  /** What one period brings. */
  rewards: items('goods'),
  /** Of a hundred: what a shop with a master keeps. */
  bossPercent: number('boss_percent'),
  /** Of a hundred: what each worker adds. */
  employeePercent: number('employee_percent'),
};

export const workTable = {
  /** Work sites, and so the largest number of workers shown. */
  maxHeroNum: number('site'),
  /** The first harvest of a new shop. */
  firstReward: items('first_reward'),
  /** How a cat that wanders about passes its time, by weight. */
  action: rows('show', { action: text('action'), probability: number('probability') }),
  /** Seconds of one income period. */
  cd: within('time', number('time_cd')),
  /** Seconds after which the shop waits to be emptied. */
  maxTime: within('time', number('time_max')),
  /** By the player's level. */
  rewards: keyed('reward', 'lv', rewardForm, 'unbroken'),
};

export type RewardInfo = RowOf<typeof rewardForm>;
