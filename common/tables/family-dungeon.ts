// The dungeon that the members of a family fight through together.
import { keyed, map, number, type RowOf, ref, row, rows, text, within } from './form.ts';
import { items, monsterForm, price } from './shared.ts';

const familyChapterForm = {
  id: number('id'),
  name: text('name'),
  icon: text('icon'),
  /** The chapter that must be passed first, and the family level that is needed; 0 for none. */
  limit: row('limit', { chapterID: number('chapter_id', 0), familyLv: number('family_lv', 0) }),
  /** What the chapter's box may hold. One of them is drawn by weight. */
  boxItems: rows('item_show', { id: ref('item', 'list_id'), amount: number('number'), weight: number('weight') }),
};

const familyCheckpointForm = {
  id: number('id'),
  chapterID: number('stages_chapter_id'),
  name: text('name'),
  description: text('description'),
  /** The monster or hero whose portrait the checkpoint shows. */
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
  /** How many checkpoints below the one reached a new round starts. */
  startingFix: within('chapter_type', number('starting_fix')),
  /** The lowest VIP level that may sweep. */
  sweepOpenLv: within('chapter_type', within('sweep_open_lv', number('vip'))),
  /** The free challenges a day, by VIP level. */
  freeNumber: within('chapter_type', map('free_number', number('vip'), number('number'), 'unbroken')),
  costNumber: within('chapter_type', map('cost_number', number('vip'), price(), 'unbroken')),
  chapter: within('chapter_type', keyed('chapter', 'id', familyChapterForm, 'unbroken')),
  checkpoint: within('chapter_type', keyed('checkpoint', 'id', familyCheckpointForm, 'unbroken')),
};
export type FamilyChapterInfo = RowOf<typeof familyChapterForm>;
export type FamilyCheckpointInfo = RowOf<typeof familyCheckpointForm>;
