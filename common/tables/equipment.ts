// Equipment: templates, level and step costs, suits and the strengthen master.
import { keyed, map, number, type RowOf, ref, text, within } from './form.ts';
import { items, sources, statistics } from './shared.ts';

const equipForm = {
  id: number('id'),
  icon: ref('equipment', 'icon'),
  name: text('name'),
  desc: text('description'),
  quality: number('quality'),
  star: number('star'),
  /** The career that can wear the piece. */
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
  /** The gold cost of the next level, by current level. The last row is the maximum level. */
  gold: map('equipment_basics', number('id'), number('gold'), 'unbroken'),
};

export const advancedLvupTable = {
  /** The player's level that opens stepping up. */
  stepOpenLv: number('lv'),
  steps: keyed('equipment_basics', 'id', {
    id: ref('equipment', 'advanced_front'),
    /** The template that the piece becomes when stepped up; 0 if it cannot be. */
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
  /** The strengthen-master bonuses, by career and master level. */
  suits: map('strengthen_master', number('hero_type'), keyed('addition', 'lv', suitForm, 'unbroken'), 'unbroken'),
};

export type EquipTemplateInfo = RowOf<typeof equipForm>;
export type EquipSuitInfo = RowOf<typeof suitForm>;
