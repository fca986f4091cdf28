// Equipment, and the twins talisman and pet.
import { keyed, map, number, type RowOf, ref, text, within } from './form.ts';
import { items, sources } from './shared.ts';

const statistics = { hp: number('hp', 0), atk: number('atk', 0), def: number('def', 0) };

const equipForm = {
  id: number('id'),
  icon: ref('equipment', 'icon'),
  name: text('name'),
  desc: text('description'),
  quality: number('quality'),
  star: number('star'),
  /** The career that can wear it. */
  career: number('career'),
  /** The slot: 0 weapon, 1 clothes, 2 helmet, 3 ring. */
  type: number('type'),
  ...statistics,
  hp_per: number('hp_per', 0),
  atk_per: number('atk_per', 0),
  def_per: number('def_per', 0),
};

export const equipmentBasicsTable = {
  /** By quality, how many stars a piece can have. */
  starDic: map('quality_star', number('quality'), number('star_number'), 'unbroken'),
  sources: sources(),
  templates: keyed('equipment_basics', 'id', equipForm),
};

export const itemLvupTable = {
  /** By level, the gold for the next one; the last level is the highest. */
  gold: map('equipment_basics', number('id'), number('gold'), 'unbroken'),
};

export const advancedLvupTable = {
  /** The player's level that opens stepping up. */
  stepOpenLv: number('lv'),
  steps: keyed('equipment_basics', 'id', {
    id: ref('equipment', 'advanced_front'),
    /** What the piece becomes; 0 at the end of its chain. */
    toStepID: ref('equipment', 'advanced_id'),
    cost: items('cost_advanced'),
  }),
};

const suitForm = {
  lv: number('master_lv'),
  /** The level that all four pieces must have. */
  equipLv: number('equipment_lv'),
  hp: within('attribute', number('hp')),
  atk: within('attribute', number('atk')),
  def: within('attribute', number('def')),
};

export const strengthenMasterTable = {
  /** By career and master level. */
  suits: map('strengthen_master', number('hero_type'), keyed('addition', 'lv', suitForm, 'unbroken'), 'unbroken'),
};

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

export type EquipTemplateInfo = RowOf<typeof equipForm>;
export type EquipSuitInfo = RowOf<typeof suitForm>;
export type TreasureTemplateInfo = RowOf<typeof treasureForm>;
export type TreasureTable = RowOf<typeof petEquipTable>;
