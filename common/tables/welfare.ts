// The welfare hub: sign-in calendar, tasks, quests, level gifts and the fortune cat.
import { keyed, map, number, numbers, type RowOf, rows, text, values, within } from './form.ts';
import { dailyPrices, items, price, rewardItems } from './shared.ts';

export const fortuneTable = {
  openLv: within('fortune', number('openlv')),
  helpDescption: within('fortune', text('help')),
  eventGold: within('fortune', map('event_gold', number('lv'), number('gold'), 'unbroken')),
  numbers: within('fortune', dailyPrices()),
  crits: within(
    'fortune',
    rows('crits', {
      crit: number('crit'),
      weight: number('weight'),
      /** The id of the news event that announces this result to everybody; 0 for none. */
      news: number('id', 0),
    }),
  ),
};

export const signTable = {
  dailyPeriod: within('everyday_sign', number('days')),
  dailyReward: within('everyday_sign', map('reward', number('day'), items('rewards'), 'unbroken')),
  totalPeriod: within('add_sign', number('days')),
  totalReward: within('add_sign', map('reward', number('day'), rewardItems('rewards'))),
};

const taskForm = {
  id: number('id'),
  name: text('name'),
  type: number('type'),
  desc: text('description'),
  number: number('number'),
  /** The contribution that the player's family gains; `personalContribution` is the player's own. */
  contribution: number('contribution'),
  personalContribution: number('personal_contribution'),
  rewards: items('reward'),
};

export const missionTable = {
  openLV: within('missions', number('openlv')),
  tasks: within('missions', keyed('mission', 'id', taskForm)),
};

const questForm = {
  id: number('id'),
  beforeID: number('before_id'),
  rearID: number('rear_id'),
  name: text('name'),
  questType: number('quest_type'),
  /** The quest's goal, which for some quest types is preceded by a kind or count. */
  number1: numbers('number1'),
  rewards: items('rewards'),
};

export const mainQuestTable = { quests: keyed('main_quests', 'id', questForm, 'unbroken') };

const targetForm = {
  id: number('id'),
  desc: text('name'),
  type: number('quest_type'),
  /** The goal, and for some kinds the level or quality that counts. */
  number: numbers('number1'),
  rewards: items('reward'),
};

const halfPriceForm = {
  id: number('id'),
  name: text('name'),
  item: price('item_id'),
  /** The list price and the selling price, in diamonds. */
  old_emoney: number('old_emoney'),
  now_emoney: number('now_emoney'),
};

export const openServiceTable = {
  halfPrice: keyed('half_price', 'id', halfPriceForm),
  targets: keyed('seven_quests', 'id', targetForm),
  days: map(
    'seven_days',
    number('day'),
    rows('lists', { title: text('title'), ids: values('quest_id', number('id')) }),
    'unbroken',
  ),
};

export const levelGiftTable = {
  gifts: keyed('level_gift', 'level', { level: number('level'), desc: text('name'), rewards: items('reward') }),
};

export type TaskInfo = RowOf<typeof taskForm>;
export type MainTaskInfo = RowOf<typeof questForm>;
export type ServerOpenTargetInfo = RowOf<typeof targetForm>;
export type ServerOpenTargetShopInfo = RowOf<typeof halfPriceForm>;
