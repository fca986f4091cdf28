// The tables of heroes and monsters: templates, levels, stars, breakthroughs, bonds and formation positions.
import { keyed, map, number, type RowOf, ref, rows, text, values, within } from './form.ts';
import { items, sources, statistics } from './shared.ts';

const roleForm = {
  name: text('name'),
  /** The career: 1 warrior, 2 archer, 3 mage. */
  occupation: number('career'),
  base_hp: number('hp'),
  grow_up_hp: number('hp_up', 0),
  base_def: number('defense'),
  grow_up_def: number('defense_up', 0),
  base_atk: number('attack'),
  grow_up_atk: number('attack_up', 0),
  atk_cd: number('cd'),
  crit: number('crit'),
  dodge: number('dodge'),
  avoid_injury: number('injury'),
  skills: values('skill', ref('skill', 'skill')),
  normalSkillId: within('normal_attack', ref('skill', 'skill')),
};

const heroForm = {
  ...roleForm,
  id: number('heroid'),
  /** The id of the hero whose artwork this one uses. */
  res_id: ref('hero', 'res_id'),
  /** The rarity: 1 R, 2 SR, 3 SSR. */
  quality: number('quality'),
  anger_initial: number('anger_initial'),
  anger_full: number('anger_full'),
  /** The compensation for a player who wins this hero again. */
  makeupRewards: items('make_up_reward', 'num'),
  sources: sources(),
};

const starForm = {
  star: number('star'),
  /** How many of the hero's skills are open. */
  numSkill: number('skillnum'),
  lvMax: number('lv_max'),
  coefficient: number('coefficient', 1),
  /** By quality, what the next star costs. */
  itemCosts: map('quality_cost', number('quality'), items('cost', 'num'), 'unbroken'),
};

const fightingForm = {
  career: number('career'),
  hp_modulus: number('hp_modulus'),
  attack_modulus: number('attack_modulus'),
  defense_modulus: number('defense_modulus'),
  career_modulus: number('career_modulus', 1),
  cd_modulus: number('cd_modulus', 1),
  modulus: number('modulus', 1),
};

export const heroTable = {
  /** The player's level that opens star-ups. */
  star_openlv: number('star_openlv'),
  information: keyed('information', 'id', heroForm),
  star: keyed('star', 'star', starForm, 'unbroken'),
  /** The cost of the next level, by current level. */
  lv: map('lv', number('lv'), items('cost', 'num'), 'unbroken'),
  fighting: keyed('fighting', 'career', fightingForm, 'unbroken'),
  make_up: map('make_up', number('star'), items('reward', 'num'), 'unbroken'),
  quality_make_up: map('quality_make_up', number('quality'), items('reward', 'num'), 'unbroken'),
};

const monsterForm = { ...roleForm, id: number('monsterid'), res_id: number('icon'), isBoss: number('is_boss') };

export const monsterTable = { information: keyed('information', 'id', monsterForm) };

export const lvTable = {
  minLv: within('lv', number('lv_min')),
  maxLv: within('lv', number('lv_max')),
  /** The experience that leads from a level to the next. */
  exp: map('lv_up', number('lv'), number('exp'), 'unbroken'),
};

const stepForm = { lv: number('lv'), ...statistics };
const talentForm = { ...stepForm, desc: text('description') };

export const heroBreakTable = {
  openLv: number('open_lv'),
  /** The player level that each breakthrough step needs. */
  limit: within('limit', map('break_limit', number('upgrade_lv'), number('lv'), 'unbroken')),
  /** By hero and step, what the next step costs. */
  costs: map('break_cost', ref('hero', 'hero_id'), map('costs', number('lv'), items('cost'), 'unbroken')),
  /** The statistics of a breakthrough step, by quality, career and step. */
  attribute: map(
    'break_attribute',
    number('quality'),
    map('different_attribute', number('career'), keyed('attribute', 'lv', stepForm, 'unbroken'), 'unbroken'),
    'unbroken',
  ),
  /** The talents by quality, career and step. Only steps that unlock a talent have a row. */
  ExtraAttribute: map(
    'break_extra_attribute',
    number('quality'),
    map('different_attribute', number('career'), keyed('attribute', 'lv', talentForm), 'unbroken'),
    'unbroken',
  ),
};

const combinationForm = {
  id: number('id'),
  name: text('name'),
  /** The bonus, in ten-thousandths of the hero's statistics without gear. */
  ...statistics,
  heros: values('hero', ref('hero', 'hero_id')),
};

const resonateForm = {
  lv: number('resonate_lv'),
  /** The level that every assistant must have. */
  openLv: number('deblock_openlv'),
  ...statistics,
  costs: items('cost', 'num'),
};

export const heroFetterTable = {
  openLv: number('open_lv'),
  resonateOpenLv: number('resonate_open_lv'),
  siteOpenLv: map('site_open', number('site'), number('lv'), 'unbroken'),
  /** The combinations, in one group for each hero quality. */
  combinations: values('combination', keyed('combinations', 'id', combinationForm)),
  resonate: keyed('resonate', 'lv', resonateForm, 'unbroken'),
};

export const matrixTable = {
  /** The status of each formation position; 0 is closed. */
  positionStatusMap: map('matrix_site', number('matrix_site'), number('status'), 'unbroken'),
  /** The player level that each number of fighters needs. */
  positionOpenMap: map('matrix_number', number('matrix_number'), number('lv'), 'unbroken'),
};

export type HeroTemplateInfo = RowOf<typeof heroForm>;
export type MonsterTemplateInfo = RowOf<typeof monsterForm>;
export type RoleTemplateInfo = HeroTemplateInfo | MonsterTemplateInfo;
export type StarInfo = RowOf<typeof starForm>;
export type FightingInfo = RowOf<typeof fightingForm>;
export type CombinationInfo = RowOf<typeof combinationForm>;
export type ResonateInfo = RowOf<typeof resonateForm>;
export type Statistics = RowOf<typeof statistics>;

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
