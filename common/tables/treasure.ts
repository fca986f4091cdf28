// Talismans and pets (together: treasures), whose tables have the same shape.
import { keyed, map, number, type RowOf, ref, text, within } from './form.ts';
import { items, sources, statistics } from './shared.ts';

const levelForm = { lv: number('lv'), ...statistics };
const levelTalentForm = { ...levelForm, desc: text('description') };

const treasureForm = {
  id: number('magic_id'),
  icon: ref('item', 'icon'),
  name: text('name'),
  desc: text('description'),
  /** The quality, 1 to 3 as for heroes. */
  quality: number('quality'),
  /** The growth type: 1 life and defence, 2 balanced, 3 attack. */
  grow: number('grow'),
  pieceID: ref('item', 'item_id'),
  /** How many pieces combine into one. */
  pieceNum: number('number'),
  sources: sources(),
};

const byQualityAndGrow = (tag: string) =>
  map(
    tag,
    number('quality'),
    map('different_attribute', number('grow'), keyed('attribute', 'lv', levelForm, 'unbroken'), 'unbroken'),
    'unbroken',
  );

const treasureTable = (basic: 'magic_basic' | 'pet_basic') => ({
  openLv: number('open_lv'),
  /** The player level that each treasure level needs. */
  lvLimit: within('limit', map('upgrade_limit', number('upgrade_lv'), number('lv'), 'unbroken')),
  /** The player level that each treasure step needs. */
  stepLimit: within('limit', map('upstar_limit', number('upstar_lv'), number('lv'), 'unbroken')),
  templates: keyed(basic, 'id', treasureForm),
  /** By quality and level, what the next level costs. */
  lvUpCost: map('upgrade_cost', number('quality'), map('costs', number('lv'), items('cost'), 'unbroken'), 'unbroken'),
  lvAttribute: byQualityAndGrow('upgrade_attribute'),
  /** Each template's talents, by the level that unlocks them. */
  lvExtraAttribute: keyed('upgrade_extra_attribute', 'id', {
    id: ref('item', 'magic_id'),
    interval: number('interval'),
    talents: keyed('attribute', 'lv', levelTalentForm),
  }),
  /** The cost of the next step, by template and step. It includes spare copies of the same template. */
  stepCost: map('upstar_cost', ref('item', 'magic_id'), map('costs', number('lv'), items('cost'), 'unbroken')),
  stepAttribute: byQualityAndGrow('upstar_attribute'),
});

const stepTalentForm = {
  lv: number('lv'),
  skillID: ref('skill', 'skill_id'),
  desc: text('description'),
  desc1: text('description1'),
};

export const magicEquipTable = {
  ...treasureTable('magic_basic'),
  /** Each template's battle skills, by the step that unlocks them. */
  stepExtraAttribute: keyed('upstar_extra_attribute', 'id', {
    id: ref('item', 'magic_id'),
    interval: number('interval'),
    talents: keyed('attribute', 'lv', stepTalentForm),
  }),
};

export const petEquipTable = treasureTable('pet_basic');
export type TreasureTemplateInfo = RowOf<typeof treasureForm>;
export type TreasureTable = RowOf<typeof petEquipTable>;
