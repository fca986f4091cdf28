// Gifts, tasks and activities: what is done, and what it brings.
import { keyed, map, number, numbers, type RowOf, ref, row, rows, text, values, within } from './form.ts';
import { items, price, rewardItems } from './shared.ts';

export const firstPayTable = {
  reward: rewardItems('reward'),
  hero: row('hero', { id: ref('hero', 'id'), effect: number('effect') }),
};

/** By fen paid in all. */
export const addPayTable = {
  explain: within('add_pay', text('explain')),
  thresholds: within('add_pay', map('rmbs', number('rmb'), rewardItems('reward'))),
};

/**
 * Pick the band by the player's level, then use the weekday as the key into its `days`. The
 * numbering matches `Date.getDay`, so Wednesday is 3. The value found is an id in the pay table,
 * not a price.
 */
export const everydayPayTable = {
  buyMax: number('buy_max'),
  /** By the player's level, a purchase for each weekday: 0 is Sunday. */
  bands: rows('goods', {
    lvMin: number('lv_min'),
    lvMax: number('lv_max'),
    days: map('days', number('day'), ref('pay', 'pay_id')),
  }),
};

/**
 * A reward takes two lookups: `vipLv` gives the fund with its price, then the player's level gives
 * the items in its `list`.
 */
export const growFundTable = {
  helpTip: within('grow_fund', text('help')),
  funds: within(
    'grow_fund',
    keyed('shop_list', 'vipLv', {
      vipLv: number('vip_lv'),
      price: price(),
      /** By the player's level. */
      list: map('rewards', number('lv'), items('reward')),
    }),
  ),
};

/**
 * Daily rewards are plain items, while the total ones can carry an icon and an effect. Only the
 * daily map is marked 'unbroken', so don't count on an entry in `totalReward` for each day of
 * `totalPeriod`.
 */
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
  /** What the family gains, and the player's own share of its thanks. */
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
  /** One number, or a kind or count before the number that matters. */
  number1: numbers('number1'),
  rewards: items('rewards'),
};

export const mainQuestTable = { quests: keyed('main_quests', 'id', questForm, 'unbroken') };

/**
 * Targets take `desc` from 'name' and their rewards from 'reward', where quests use 'rewards'. A
 * line copied between the two forms would read the wrong tag.
 */
const targetForm = {
  id: number('id'),
  desc: text('name'),
  type: number('quest_type'),
  /** The goal, and for some kinds the level or quality that counts. */
  number: numbers('number1'),
  rewards: items('reward'),
};

/**
 * The lists of a day carry only titles and quest ids. Goals and rewards stay in `targets`, which
 * is keyed by id.
 */
export const openServiceTable = {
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

export const activityTable = { helpTip: map('activity', number('activity_id'), text('help')) };

const keyForm = {
  giftID: number('gift_id'),
  giftType: number('gift_type'),
  giftName: text('gift_name'),
  giftReward: items('gift'),
};

/**
 * The second argument of `keyed` names a property of the form, here `giftID`, not the 'gift_id'
 * that the property is read from. Rename the two together.
 */
export const keyTable = { gifts: keyed('key', 'giftID', keyForm) };

export const collectionTable = { content: text('content'), reward: items('reward') };

const shareForm = { event_id: number('event_id'), title: text('title'), description: text('description') };

export const shareTable = { events: keyed('share', 'event_id', shareForm, 'unbroken') };

/**
 * `rewards` is keyed by a count of friends and `gifts` by a gift id, so 5 means five friends in
 * one and gift 5 in the other.
 */
export const inviteTable = {
  maxFriend: number('friend_max'),
  maxSend: number('get_max'),
  rewards: map('invites', number('friend_number'), rewardItems('reward'), 'unbroken'),
  gifts: map('gifts', number('gift_id'), items('reward')),
};

const achievementForm = {
  id: number('id'),
  type: number('type'),
  achieveType: number('achieve_type'),
  desc: text('description'),
  needTimes: number('number'),
  pointNum: number('get_point'),
  positionIndex: number('position_index'),
  rewards: items('reward'),
  /** What it adds to the hero on a position: 0 life, 1 attack, 2 defence. */
  attributes: rows('attribute', { id: number('id'), position: number('position'), number: number('number') }),
};

/**
 * The point rows are keyed by `id`, not by score, so a score has to be compared with each row's
 * `point`. With rows at 50 and 100, a score of 70 reaches only the first.
 */
export const achievementTable = {
  achievements: within('achievements', keyed('achievement', 'id', achievementForm)),
  points: within(
    'achievements',
    keyed(
      'achievement_point',
      'id',
      { id: number('id'), point: number('point'), titleName: text('title_name'), rewards: items('reward') },
      'unbroken',
    ),
  ),
};

export const strongerTable = {
  kinds: keyed(
    'items',
    'id',
    {
      id: number('id'),
      description: text('description'),
      advice: rows('item', { id: ref('function', 'id'), name: text('name'), idDescription: text('id_description') }),
    },
    'unbroken',
  ),
};

/**
 * These types are derived from the forms, so a property renamed in a form changes here too, and
 * the compiler then finds its uses.
 */
export type TaskInfo = RowOf<typeof taskForm>;
export type MainTaskInfo = RowOf<typeof questForm>;
export type ServerOpenTargetInfo = RowOf<typeof targetForm>;
export type KeyInfo = RowOf<typeof keyForm>;
export type ShareInfo = RowOf<typeof shareForm>;
export type AchievementTplInfo = RowOf<typeof achievementForm>;
