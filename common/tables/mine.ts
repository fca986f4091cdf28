// The mines that players occupy and take from each other.
import { keyed, map, number, type RowOf, row, text, within } from './form.ts';
import { items, monsters, price } from './shared.ts';

const mineForm = {
  mineID: number('mine_id'),
  mineName: text('name'),
  mineIcon: text('icon'),
  mapId: text('map_id'),
  mineCost: within('costs', items('cost', 'num')),
  /** The mine's output in one settlement period. */
  mineItem: items('goods'),
  /** The reward boxes, by the ms that the mine must have been held. */
  mineProgress: map('progress', number('time'), price('id', 'num')),
  mineMonster: monsters(),
};

const minePageForm = {
  chapterId: number('id'),
  chapterName: text('name'),
  /** The mine on each of the page's sites, 1 to 9. */
  mineSite: map('mine_site', number('site'), number('mine_id'), 'unbroken'),
};

const scienceForm = {
  scienceLv: number('lv'),
  /** The output bonus, in ten-thousandths. */
  scienceAddition: number('addition'),
  /** The total mining time that the level needs, in ms. */
  scienceCondition: number('condition'),
  scienceCost: items('cost', 'num'),
};

export const mineGrabbingTable = {
  openLV: number('open_lv'),
  /** The length of a settlement period, in ms. */
  timeCD: within('time', number('time_cd')),
  /** How long a mine can be held, in ms. */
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
  mineScience: keyed('mine_science_lv', 'scienceLv', scienceForm, 'unbroken'),
  /** The mines of each area. */
  mineType: map('mine_type', number('type'), keyed('mine_information', 'mineID', mineForm), 'unbroken'),
  normalChapter: keyed('normal_chapter', 'chapterId', minePageForm, 'unbroken'),
  diamondChapter: keyed('diamond_chapter', 'chapterId', minePageForm, 'unbroken'),
};
export type MineMessageInfo = RowOf<typeof mineForm>;
export type MinePageInfo = RowOf<typeof minePageForm>;
export type MineScienceInfo = RowOf<typeof scienceForm>;
