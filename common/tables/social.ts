// Other players: friends, duels, the arena, rankings, and all that is said.
import { keyed, map, number, type RowOf, rows, text, within } from './form.ts';
import { items, monsterForm, price } from './shared.ts';

export const friendTable = {
  numberMax: within('friend', number('number_max')),
  getMax: within('friend', number('get_max')),
  openLv: within('friend', number('openlv')),
  recommendNumber: within('friend', number('recommend_number')),
  addFriendCDTime: within('friend', number('cd')),
  rewardItem: within('gift', items('reward')),
};

/** Computer players that keep the arena's places warm. */
export const jjcmonsterTable = {
  robots: keyed('jjc_monster', 'id', {
    id: number('id'),
    name: text('name'),
    /** The place on which it starts. */
    place: number('paiming'),
    heroes: rows('monster_id', { ...monsterForm, lv: number('lv') }),
  }),
};

/** What a duel costs, by the highest level of the band. */
export const contestTable = {
  costPk: keyed('contest', 'lvMax', { lvMin: number('lv_min'), lvMax: number('lv_max'), cost: price() }),
};

export const rankingTable = {
  moneyMax: within('all', number('money_max')),
  heroMax: within('all', number('hero_max')),
  gradeMax: within('all', number('grade_max')),
};

export const villainRankingTable = { allMax: number('all_max') };

const placeBand = { min: number('min'), max: number('max', 0) };

export const arenaTable = {
  openLv: within('jjc_open', number('open_lv')),
  /** Each fight of a day: from which VIP level, and for what. */
  cost: keyed(
    'jjc_number',
    'number',
    { vip: number('vip'), number: number('number'), cost: items('cost') },
    'unbroken',
  ),
  /** How far up one may challenge from a place; a band without `max` has no end. */
  range: rows('object', { ...placeBand, range: number('range') }),
  /** From the lowest places to the first. */
  dailyReward: rows('day_reward', { ...placeBand, rewards: items('mail') }),
  winReward: within('win_reward', items('reward')),
  failReward: within('fail_reward', items('reward')),
  /** Diamonds for each place gained for the first time, by the place reached. */
  rankReward: rows('rank_reward', { ...placeBand, places: number('places'), rewards: items('reward') }),
};

const newsForm = { type: number('type', 0), title: text('title'), content: text('content') };

const eventForm = {
  id: number('id'),
  name: text('name'),
  /** One template for each kind of message. */
  news: rows('news', newsForm),
};

export const newsTable = {
  /** Seconds that a mail is kept. */
  mailTime: within('mail', number('time_max')),
  events: keyed('event', 'id', eventForm),
};

const channelForm = {
  type: number('type'),
  /** Lines that are kept. */
  chat_data: number('chat_data'),
  /** Characters of one line. */
  input_character: number('input_character'),
  openlv: number('openlv'),
  cost: price('cost_id', 'cost_number'),
};

export const chatTable = {
  tips: within('chat', text('tips')),
  channels: within('chat', keyed('type', 'type', channelForm)),
  /** Seconds between two lines. */
  inputCD: within('chat', within('input_cd', number('time'))),
};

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
  /** By rank, how many may hold it. */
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
  /** In family contribution. */
  costNumber: number('prestige'),
  quality: number('quality', 0),
  weight: number('weight', 0),
};

export const familyShopTable = {
  /** Milliseconds until the second list changes. */
  refreshTime: within('family_shop', number('time')),
  fixed: within('family_shop', keyed('item_list', 'shopId', familyGoodsForm)),
  random: within('family_shop', keyed('limit_time_list', 'shopId', familyGoodsForm)),
  /** How many goods of each quality are offered at once. */
  show: within('family_shop', map('show', number('quality'), number('number'), 'unbroken')),
};

const donateForm = {
  type: number('type'),
  cost: items('cost'),
  /** In ten-thousandths: the chance of a lucky one, and what it multiplies. */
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
  /** By points of the day and the family's level. */
  progress: map('progress', number('point'), map('lv_reward', number('lv'), items('reward'), 'unbroken')),
};

export type NewsInfo = RowOf<typeof newsForm>;
export type EventMessageInfo = RowOf<typeof eventForm>;
export type ChatChannel = RowOf<typeof channelForm>;
export type FamilyShopInfo = RowOf<typeof familyGoodsForm>;
export type DonateInfo = RowOf<typeof donateForm>;
