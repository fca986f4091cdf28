// Places to fight in: chapters of checkpoints, the family's treasury, the planet under fire, the mines.
import { keyed, map, number, type RowOf, ref, row, rows, text, values, within } from './form.ts';
import { items, monsterForm, monsters, price } from './shared.ts';

const statistics = { hp: number('hp', 0), atk: number('atk', 0), def: number('def', 0) };

const chapterForm = {
  id: number('id'),
  name: text('name'),
  /** The number of its planet's picture. */
  icon: number('icon'),
  /** The chapter to pass first, 0 for none. */
  limit: within('limit', ref('chapter', 'checkpoint_id')),
  limitLv: within('limit', number('lv', 0)),
  /** By stars earned in the chapter. */
  reward: map('chapter_reward', number('star_number'), items('reward')),
  /** Only on planets. */
  starRewardConfig: map('complete', number('star_number'), items('reward')),
  starAttributeConfig: keyed('attribute', 'star_number', { star_number: number('star_number'), ...statistics }),
  completeShowIDs: values('item_show', ref('item', 'list_id')),
};

const checkpointForm = {
  id: number('id'),
  chapterID: ref('chapter', 'stages_chapter_id'),
  name: text('name'),
  /** The names of its picture and of its battlefield. */
  icon: text('icon'),
  mapID: text('map_id'),
  dropID: number('drop_award_id', 0),
  frame: text('frame'),
  /** Plays a day, 0 without a limit of its own. */
  times: number('limit_times', 0),
  getItem: values('item_show', ref('item', 'list_id')),
  monsters: rows('monster_id', {
    ...monsterForm,
    /** On planets, by difficulty. */
    combat1: number('combat1', 0),
    combat2: number('combat2', 0),
    combat3: number('combat3', 0),
  }),
  fixedReward: items('fixed_award'),
  /** On planets, by difficulty. */
  rewards: map('difficulty_award', number('type'), items('reward'), 'unbroken'),
};

const dungeonForm = {
  type: number('type'),
  openLv: number('open_lv'),
  /** Of one play. */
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

const familyChapterForm = {
  id: number('id'),
  name: text('name'),
  icon: text('icon'),
  /** The family's level that it needs. */
  familyLv: within('limit', number('family_lv', 0)),
  showIDs: values('item_show', ref('item', 'list_id')),
};

const familyCheckpointForm = {
  id: number('id'),
  chapterID: number('stages_chapter_id'),
  name: text('name'),
  description: text('description'),
  /** The monster or hero whose portrait it shows. */
  icon: number('icon'),
  mapID: text('map_id'),
  contribution: number('contribution'),
  personalContribution: number('personal_contribution'),
  monsters: rows('monster_id', { ...monsterForm, hpMult: number('hp_mult') }),
  challengeAward: items('challenge_award'),
  killAward: items('kill_award'),
};

export const familyChapterTable = {
  openLv: number('family_open_lv'),
  help: text('help'),
  /** By VIP level. */
  freeNumber: within('chapter_type', map('free_number', number('vip'), number('number'), 'unbroken')),
  costNumber: within('chapter_type', map('cost_number', number('vip'), price(), 'unbroken')),
  chapter: within('chapter_type', keyed('chapter', 'id', familyChapterForm, 'unbroken')),
  checkpoint: within('chapter_type', keyed('checkpoint', 'id', familyCheckpointForm, 'unbroken')),
};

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
  /** Milliseconds after midnight, and how long it lasts. */
  openTime: within('activity_time', number('open_time')),
  continueTime: within('activity_time', number('continue_time')),
  boss: keyed('boss_attribute', 'lv', bossForm, 'unbroken'),
  /** By VIP level, one more refresh and its price. */
  refresh: map('challenge_number', number('vip'), price(), 'unbroken'),
  inspire: keyed(
    'inspire',
    'id',
    {
      id: number('inspire_id'),
      /** More attack, in ten-thousandths. */
      attribute: number('attribute'),
      /** Times a day. */
      number: number('number'),
      costs: rows('expend', { ...levelBand, cost: price() }),
    },
    'unbroken',
  ),
  shellTime: row('shell_time', { min: number('time_min'), max: number('time_max') }),
  /** What the gunner may catch, with its damage in ten-thousandths. */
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

const mineForm = {
  mineID: number('mine_id'),
  mineName: text('name'),
  mineIcon: text('icon'),
  mapId: text('map_id'),
  mineCost: within('costs', items('cost', 'num')),
  /** What a settle period brings. */
  mineItem: items('goods'),
  /** By milliseconds held, one box each. */
  mineProgress: map('progress', number('time'), price('id', 'num')),
  mineMonster: monsters(),
};

const minePageForm = {
  chapterId: number('id'),
  chapterName: text('name'),
  /** By site 1 to 9, the mine that is there. */
  mineSite: map('mine_site', number('site'), number('mine_id'), 'unbroken'),
};

export const mineGrabbingTable = {
  openLV: number('open_lv'),
  /** Milliseconds of a settle period. */
  timeCD: within('time', number('time_cd')),
  /** Milliseconds that a mine is held. */
  occupyTimeMax: within('time', number('time_max')),
  /** By area, what a first and a second extension add and cost. */
  addTime: map(
    'time_add',
    number('type'),
    keyed(
      'time',
      'buy',
      { buy: number('buy'), time_add: number('time_add'), addTimeCost: items('cost', 'num') },
      'unbroken',
    ),
    'unbroken',
  ),
  enemies: row('enemy_rank', { showNumber: number('show_number'), cleanTime: number('clean_time') }),
  mineScience: keyed(
    'mine_science_lv',
    'scienceLv',
    {
      scienceLv: number('lv'),
      /** More output, in ten-thousandths. */
      scienceAddition: number('addition'),
      /** Milliseconds of mines held in all. */
      scienceCondition: number('condition'),
      scienceCost: items('cost', 'num'),
    },
    'unbroken',
  ),
  /** By area. */
  mineType: map('mine_type', number('type'), keyed('mine_information', 'mineID', mineForm), 'unbroken'),
  normalChapter: keyed('normal_chapter', 'chapterId', minePageForm, 'unbroken'),
  diamondChapter: keyed('diamond_chapter', 'chapterId', minePageForm, 'unbroken'),
};

export type DungeonInfo = RowOf<typeof dungeonForm>;
export type ChapterInfo = RowOf<typeof chapterForm>;
export type CheckPointInfo = RowOf<typeof checkpointForm>;
export type FamilyChapterInfo = RowOf<typeof familyChapterForm>;
export type FamilyCheckpointInfo = RowOf<typeof familyCheckpointForm>;
export type WorldBossInfo = RowOf<typeof bossForm>;
export type MineMessageInfo = RowOf<typeof mineForm>;
export type MinePageInfo = RowOf<typeof minePageForm>;
