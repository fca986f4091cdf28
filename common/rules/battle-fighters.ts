// What a hero or a monster brings to a fight: its statistics and its skills.
import type { Tables } from '../tables.ts';
import type { HeroState, PlayerState, Statistics } from './player.ts';
import { NOTHING } from './statistics-sum.ts';

/** A monster as a table row calls for it. */
export interface ScaledMonster {
  readonly id: number;
  /** The fighting power to which its template is scaled. */
  readonly combat: number;
  /** Multiplies its hit points after the scaling. */
  readonly hpMult?: number;
}

/** The template's statistics, scaled to the row's fighting power. Only the hit points are rounded. */
export function monsterStatistics(tables: Tables, { id, combat, hpMult = 1 }: ScaledMonster): Statistics {
  const template = tables.monster.information.get(id);
  if (!template) return NOTHING;
  const { base_hp: hp, base_atk: atk, base_def: def } = template;
  const power = 0.13 * hp + 2 * atk + 2 * def;
  return { hp: Math.round((hp * combat) / power) * hpMult, atk: (atk * combat) / power, def: (def * combat) / power };
}

/** The skills that the hero's star opens, and the one that its talisman gives at its step. */
export function heroSkillIDs(tables: Tables, player: PlayerState, hero: HeroState): number[] {
  const all = tables.hero.information.get(hero.id)?.skills ?? [];
  const open = all.slice(0, tables.hero.star.get(hero.star)?.numSkill ?? 0);
  const talisman = player.talismans.get(hero.talismanID);
  if (!talisman) return open;
  const talents = tables.magic_equip.stepExtraAttribute.get(talisman.tplId)?.talents.values() ?? [];
  const talent = [...talents].findLast(({ lv }) => lv <= talisman.step);
  return talent ? [...open, talent.skillID] : open;
}
