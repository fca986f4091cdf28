// The dungeons: chapters and their checkpoints.
import { keyed, map, number, type RowOf, ref, row, rows, text, values, within } from './form.ts';
import { items, monsterForm, price, statistics } from './shared.ts';

const chapterForm = {
  id: number('id'),
  name: text('name'),
  /** The number of the chapter's planet picture. */
  icon: number('icon'),
  /** The chapter to pass first, 0 for none. */
  limit: within('limit', ref('chapter', 'checkpoint_id')),
  limitLv: within('limit', number('lv', 0)),
  /** The chapter's rewards, by the number of stars that they need. */
  reward: map('chapter_reward', number('star_number'), items('reward')),
  /** The completion rewards by number of stars; used only by planet adventures. */
  starRewardConfig: map('complete', number('star_number'), items('reward')),
  starAttributeConfig: keyed('attribute', 'star_number', { star_number: number('star_number'), ...statistics }),
  completeShowIDs: values('item_show', ref('item', 'list_id')),
};

const checkpointForm = {
  id: number('id'),
  chapterID: ref('chapter', 'stages_chapter_id'),
  name: text('name'),
  /** The name of the checkpoint's picture; `mapID` names its battlefield. */
  icon: text('icon'),
  mapID: text('map_id'),
  dropID: number('drop_award_id', 0),
  frame: text('frame'),
  /** The daily play limit of this checkpoint; 0 for none. */
  times: number('limit_times', 0),
  getItem: values('item_show', ref('item', 'list_id')),
  monsters: rows('monster_id', {
    ...monsterForm,
    /** The monster's power at each of the three difficulties of a planet adventure. */
    combat1: number('combat1', 0),
    combat2: number('combat2', 0),
    combat3: number('combat3', 0),
  }),
  fixedReward: items('fixed_award'),
  /** The rewards of a planet adventure, by difficulty. */
  rewards: map('difficulty_award', number('type'), items('reward'), 'unbroken'),
};

const dungeonForm = {
  type: number('type'),
  openLv: number('open_lv'),
  /** The cost of one play. */
  cost: price('cost_id'),
  chapter: keyed('chapter', 'id', chapterForm, 'unbroken'),
  checkPoint: keyed('checkpoint', 'id', checkpointForm, 'unbroken'),
  /** By VIP level: plays a day, purchases of more, and the price of each purchase. */
  times: keyed(
    'vip_number',
    'vip',
    {
      vip: number('vip'),
      number: number('number'),
      buyTimes: number('buy_times'),
      prices: values('emoney', number('emoney')),
    },
    'unbroken',
  ),
  /** The items of each drop group, with their weights. */
  drops: within(
    'checkpoint_reward',
    rows('reward', {
      group: number('type'),
      id: ref('item', 'drop_award_id'),
      least: number('number_min', 1),
      most: number('number_max', 1),
      weight: number('weight'),
    }),
  ),
  extra: row('extra_parameter', {
    helpTip: text('help'),
    freeRound: number('free_round', 0),
    startingFix: number('starting_fix', 0),
    showCost: number('no_times_emoney', 0),
    recoverPercent: number('recover_percent', 0),
  }),
};

export const chapterTable = { dungeons: keyed('chapter_type', 'type', dungeonForm, 'unbroken') };

export type DungeonInfo = RowOf<typeof dungeonForm>;
export type ChapterInfo = RowOf<typeof chapterForm>;
export type CheckPointInfo = RowOf<typeof checkpointForm>;
