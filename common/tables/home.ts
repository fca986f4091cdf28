// The home town: its shop's income, what hangs about for visitors, and what the cats say.
import { keyed, number, type RowOf, ref, rows, text, values, within } from './form.ts';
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

export const signatureTable = {
  /** Milliseconds between two speeches at home. */
  homeRefreshTime: number('time'),
  signature: values('signature', text('content')),
};

export const welfareItemsTable = {
  /** Helps a day at other homes. */
  harvestTimes: number('help_number'),
  maxRewardNum: number('self_number'),
  /** Seconds until the next thing comes flying. */
  bornTime: number('born_time'),
  /** How many can hang about at once, each on a place of its own. */
  places: number('refresh_number'),
  kinds: rows('welfare_type', {
    type: number('type'),
    name: text('name'),
    weight: number('weight'),
    /** How many times the reward. */
    multiple: number('multiple'),
  }),
  /** An amount for everybody, and more for each level of the one who takes it. */
  reward: rows('reward', { id: ref('item', 'id'), amount: number('number'), perLevel: number('lv_number', 0) }),
};

export type RewardInfo = RowOf<typeof rewardForm>;
