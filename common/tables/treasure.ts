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
  /** 1 to 3, as with heroes. */
  quality: number('quality'),
  /** 1 life and defence, 2 balanced, 3 attack. */
  grow: number('grow'),
  pieceID: ref('item', 'item_id'),
  /** Pieces for one. */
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
  /** By the level to reach, the player's level that it needs. */
  lvLimit: within('limit', map('upgrade_limit', number('upgrade_lv'), number('lv'), 'unbroken')),
  /** By the step to reach, the player's level that it needs. */
  stepLimit: within('limit', map('upstar_limit', number('upstar_lv'), number('lv'), 'unbroken')),
  templates: keyed(basic, 'id', treasureForm),
  /** By quality and level, what the next level costs. */
  lvUpCost: map('upgrade_cost', number('quality'), map('costs', number('lv'), items('cost'), 'unbroken'), 'unbroken'),
  lvAttribute: byQualityAndGrow('upgrade_attribute'),
  /** By template: what its talents add from their level on. */
  lvExtraAttribute: keyed('upgrade_extra_attribute', 'id', {
    id: ref('item', 'magic_id'),
    interval: number('interval'),
    talents: keyed('attribute', 'lv', levelTalentForm),
  }),
  /** By template and step, what the next step costs: among it, spare copies of the template itself. */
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
  /** By template: the battle skill that it holds from a step on. */
  stepExtraAttribute: keyed('upstar_extra_attribute', 'id', {
    id: ref('item', 'magic_id'),
    interval: number('interval'),
    talents: keyed('attribute', 'lv', stepTalentForm),
  }),
};

export const petEquipTable = treasureTable('pet_basic');
export type TreasureTemplateInfo = RowOf<typeof treasureForm>;
export type TreasureTable = RowOf<typeof petEquipTable>;
