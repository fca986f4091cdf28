// The daily world boss.
import { keyed, map, number, type RowOf, ref, row, rows, text, within } from './form.ts';
import { items, price } from './shared.ts';

const bossForm = {
  id: number('id'),
  icon: number('icon'),
  name: text('name'),
  lv: number('lv'),
  hp: number('hp'),
};

const levelBand = { min: number('lv_min'), max: number('lv_max') };

export const worldBossTable = {
  openLv: number('open_lv'),
  helpTip: text('help'),
  /** Milliseconds until the heroes fire again. */
  recoverTime: number('recover_time'),
  /** The opening time in ms after midnight; `continueTime` is the duration in ms. */
  openTime: within('activity_time', number('open_time')),
  continueTime: within('activity_time', number('continue_time')),
  boss: keyed('boss_attribute', 'lv', bossForm, 'unbroken'),
  /** The price of the additional refresh that each VIP level allows. */
  refresh: map('challenge_number', number('vip'), price(), 'unbroken'),
  inspire: keyed(
    'inspire',
    'id',
    {
      id: number('inspire_id'),
      /** The attack bonus, in ten-thousandths. */
      attribute: number('attribute'),
      /** The daily limit of this kind of inspiration. */
      number: number('number'),
      costs: rows('expend', { ...levelBand, cost: price() }),
    },
    'unbroken',
  ),
  shellTime: row('shell_time', { min: number('time_min'), max: number('time_max') }),
  /** The shells that the gunner may get, with their damage multipliers in hundredths. */
  shell: keyed(
    'shell',
    'id',
    {
      id: number('id'),
      weight: number('weight'),
      multipleMin: number('multiple_min'),
      multipleMax: number('multiple_max'),
    },
    'unbroken',
  ),
  participateRewards: rows('participate_reward', { ...levelBand, rewards: items('reward') }),
  damageRankRewards: rows('all_damage_reward', {
    min: number('ranking_min'),
    max: number('ranking_max'),
    rewards: items('reward'),
  }),
  finalReward: within('final_damage_reward', items('reward')),
  boxReward: within(
    'treasure_box_reward',
    rows('reward', {
      id: ref('item', 'id'),
      least: number('number_min'),
      most: number('number_max'),
      weight: number('weight'),
    }),
  ),
  boxes: row('treasure_box_number', {
    participate: number('participate_number'),
    final: number('final_damage_number'),
  }),
};
export type WorldBossInfo = RowOf<typeof bossForm>;
