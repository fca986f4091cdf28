// The income of the dessert shop.
import { keyed, number, type RowOf, rows, text, within } from './form.ts';
import { items } from './shared.ts';

const rewardForm = {
  lv: number('lv'),
  /** The income of one period. */
  rewards: items('goods'),
  /** The percentage of its income that a shop with a master keeps. */
  bossPercent: number('boss_percent'),
  /** The percentage that each worker adds to the income. */
  employeePercent: number('employee_percent'),
};

export const workTable = {
  /** The number of work sites, which is the most workers that are shown. */
  maxHeroNum: number('site'),
  /** The first harvest of a new shop. */
  firstReward: items('first_reward'),
  /** The weights of the idle actions of a wandering cat. */
  action: rows('show', { action: text('action'), probability: number('probability') }),
  /** Seconds of one income period. */
  cd: within('time', number('time_cd')),
  /** The seconds after which the shop is full and stops earning. */
  maxTime: within('time', number('time_max')),
  /** The shop's income, by player level. */
  rewards: keyed('reward', 'lv', rewardForm, 'unbroken'),
};

export type RewardInfo = RowOf<typeof rewardForm>;
