// Families: levels, shop and donations.
import { keyed, map, number, type RowOf, text, within } from './form.ts';
import { items, price } from './shared.ts';

export const familyTable = {
  openLv: within('family', number('openlv')),
  needVip: within('family', number('vip')),
  familyNameLimit: within('family', number('family_name')),
  applyNumber: within('family', number('apply_number')),
  applyLimit: within('family', number('apply_limit')),
  noticeLimitChar: within('family', number('notice_content_max')),
  listOnceNumber: within('family', number('show_number')),
  joinCD: within('family', number('join_cd')),
  applySurvivalTime: within('family', number('clean_time')),
  cancelDissolutionTime: within('family', number('dissolution_time')),
  ignoreTime: within('family', number('inoperable_time')),
  maxNotice: within('family', within('family_news', number('number_max'))),
  /** How many members may hold each rank. */
  specialLimit: within('family', map('job_number', number('member_type'), number('num'))),
  costItem: within('family', within('create_cost', price('id', 'num'))),
  familyLvConfig: within(
    'family',
    keyed(
      'family_lv',
      'lv',
      { lv: number('lv'), memberLimit: number('limit_number'), exp: number('lv_exp') },
      'unbroken',
    ),
  ),
};

const familyGoodsForm = {
  shopId: number('shop_id'),
  lv: number('lv', 0),
  buyTime: number('buy_times'),
  item: price(),
  /** The price in family contribution. */
  costNumber: number('prestige'),
  quality: number('quality', 0),
  weight: number('weight', 0),
};

export const familyShopTable = {
  /** The ms between refreshes of the `random` goods. */
  refreshTime: within('family_shop', number('time')),
  fixed: within('family_shop', keyed('item_list', 'shopId', familyGoodsForm)),
  random: within('family_shop', keyed('limit_time_list', 'shopId', familyGoodsForm)),
  /** How many goods of each quality are offered at once. */
  show: within('family_shop', map('show', number('quality'), number('number'), 'unbroken')),
};

const donateForm = {
  type: number('type'),
  cost: items('cost'),
  /** The chance of a critical donation, and in `crits` its multiplier, both in ten-thousandths. */
  probability: number('probability'),
  crits: number('crits'),
  progressValue: number('progress_value'),
  contribution: number('contribution'),
  personalContribution: number('personal_contribution'),
};

export const donateTable = {
  donateNum: number('donate_number'),
  help: text('help'),
  showtime: number('showtime'),
  donate: keyed('donate', 'type', donateForm, 'unbroken'),
  /** The progress rewards, by the day's donation points and the family's level. */
  progress: map('progress', number('point'), map('lv_reward', number('lv'), items('reward'), 'unbroken')),
};
export type FamilyShopInfo = RowOf<typeof familyGoodsForm>;
export type DonateInfo = RowOf<typeof donateForm>;
