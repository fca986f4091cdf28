// The texts and the orders that the talisman and pet screens share.
import type { TreasureState } from '../../../common/rules/player.ts';
import { treasureTable } from '../../../common/rules/treasure.ts';
import type { TreasureTemplateInfo } from '../../../common/tables/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import type { Kind } from './kinds.ts';

export const STATISTIC_ORDER = ['atk', 'def', 'hp'] as const;

/** The messages after which a screen that shows owned talismans or pets redraws. */
export const changesOf = ({ family }: Kind) =>
  [
    `s2c_${family}_data_notify`,
    `s2c_${family}_add_notify`,
    `s2c_${family}_update_notify`,
    `s2c_${family}_rem_notify`,
    's2c_add_player_item_notify',
    's2c_del_player_item_notify',
  ] as const;

/** "宝物" becomes "宝  物", as titles and tabs are written. */
export const spaced = (word: string, gap = '  '): string => [...word].join(gap);

export const templateOf = (tplId: number): TreasureTemplateInfo =>
  treasureTable(GameData.tables, tplId).templates.named(tplId)!;

/** A record that nobody owns, for showing a template. */
export const sampleOf = (tplId: number, lv = 0, step = 0): TreasureState => ({ id: 0, tplId, lv, step, hero: 0 });

export const stepText = ({ stepWord }: Kind, step: number): string => `${stepWord}品阶：${step}阶`;

export interface Talent {
  readonly text: string;
  readonly isReached: boolean;
}

export function levelTalents({ tplId, lv }: TreasureState): Talent[] {
  const talents = treasureTable(GameData.tables, tplId).lvExtraAttribute.get(tplId)?.talents.values() ?? [];
  return Array.from(talents, (talent, i) => ({
    text: `天赋${i + 1} 【${talent.lv}级解锁】 ${talent.desc}`,
    isReached: lv >= talent.lv,
  }));
}

const skillRows = (tplId: number) => [
  ...(GameData.tables.magic_equip.stepExtraAttribute.get(tplId)?.talents.values() ?? []),
];

/** Empty for pets. The skill that a talisman starts with is no talent, and has no text. */
export const stepTalents = ({ tplId, step }: TreasureState): Talent[] =>
  skillRows(tplId).map(({ lv, desc1 }, i) => ({
    text: desc1 ? `天赋${i} 【${lv}阶解锁】 ${desc1}` : '',
    isReached: step >= lv,
  }));

/** The text of the first talent that is still locked, or of the last one. */
export const nextTalentText = (talents: readonly Talent[]): string =>
  (talents.find(({ isReached }) => !isReached) ?? talents.at(-1))?.text ?? '';

/** The description of the skill at the present step; undefined for pets. */
export const skillText = ({ tplId, step }: TreasureState): string | undefined =>
  skillRows(tplId).findLast(({ lv }) => lv <= step)?.desc;
