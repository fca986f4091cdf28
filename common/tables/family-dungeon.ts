// The dungeon that the members of a family fight through together.
import { keyed, map, number, type RowOf, ref, rows, text, values, within } from './form.ts';
import { items, monsterForm, price } from './shared.ts';

const familyChapterForm = {
  id: number('id'),
  name: text('name'),
  icon: text('icon'),
  /** The family level that unlocks the chapter. */
  familyLv: within('limit', number('family_lv', 0)),
  showIDs: values('item_show', ref('item', 'list_id')),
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
  /** The free challenges a day, by VIP level. */
  freeNumber: within('chapter_type', map('free_number', number('vip'), number('number'), 'unbroken')),
  costNumber: within('chapter_type', map('cost_number', number('vip'), price(), 'unbroken')),
  chapter: within('chapter_type', keyed('chapter', 'id', familyChapterForm, 'unbroken')),
  checkpoint: within('chapter_type', keyed('checkpoint', 'id', familyCheckpointForm, 'unbroken')),
};
export type FamilyChapterInfo = RowOf<typeof familyChapterForm>;
export type FamilyCheckpointInfo = RowOf<typeof familyCheckpointForm>;
