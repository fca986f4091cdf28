// A hero's life, attack and defence, and the fighting power that sums them up.
import type { RoleTemplateInfo } from '../tables/hero.ts';
import type { Tables } from '../tables.ts';
import { equipStatistics, heroEquips, masterLevel } from './equipment.ts';
import { firstPositionOf, isDeployed } from './formation.ts';
import { combinations, missingHeroes, resonance } from './hero-fetters.ts';
import { type HeroState, type Lineup, lineup, type PlayerState, type Statistics } from './player.ts';
import { NOTHING, sumStatistics } from './statistics-sum.ts';
import { treasureStatistics } from './treasure.ts';

/** The hero's or monster's template. */
export function roleTemplate(tables: Tables, id: number): RoleTemplateInfo | undefined {
  return tables.hero.information.get(id) ?? tables.monster.information.named(id);
}

/** The total statistics that a hero has from being at a breakthrough step. */
function breakStatistics(tables: Tables, role: RoleTemplateInfo, step: number): Statistics {
  if (!('quality' in role)) return NOTHING;
  const { attribute, ExtraAttribute } = tables.hero_break;
  return sumStatistics([
    attribute.named(role.quality)?.named(role.occupation)?.named(step),
    // Only a few steps open a talent, and only the one of the present step counts.
    ExtraAttribute.get(role.quality)?.get(role.occupation)?.get(step),
  ]);
}

/** What a hero gains by reaching a break step from the one before. */
export function breakGain(tables: Tables, heroID: number, step: number): Statistics {
  const role = roleTemplate(tables, heroID);
  if (!role) return NOTHING;
  const before = breakStatistics(tables, role, step - 1);
  const after = breakStatistics(tables, role, step);
  return { hp: after.hp - before.hp, atk: after.atk - before.atk, def: after.def - before.def };
}

/** The bonus from the hero's active combinations, in ten-thousandths of its statistics without gear. */
function combinationBonus(tables: Tables, player: PlayerState, heroID: number): Statistics {
  if (tables.hero_fetter.openLv === 0 || !isDeployed(player, heroID)) return NOTHING;
  const own = combinations(tables).byHero.get(heroID) ?? [];
  return sumStatistics(own.filter(combination => missingHeroes(player, combination).length === 0));
}

/**
 * A hero's unrounded statistics. Gear, formation and assistants are taken from `player`, even if the hero belongs to
 * someone else.
 */
export function heroStatistics(
  tables: Tables,
  player: PlayerState,
  hero: HeroState,
  noAchievementAddition = false,
  noFetterAddition = false,
): Statistics {
  const role = roleTemplate(tables, hero.id);
  if (!role) return NOTHING;
  const coefficient = tables.hero.star.named(hero.star)?.coefficient ?? 1;
  const flat = sumStatistics([
    breakStatistics(tables, role, hero.breakStep),
    noFetterAddition ? undefined : resonance(tables, player),
  ]);
  const bonus = noFetterAddition ? NOTHING : combinationBonus(tables, player, hero.id);
  const own = (base: number, perLevel: number, added: number, share: number) =>
    (((base + perLevel * hero.lv) * coefficient + added) * (10000 + share)) / 10000;

  const worn = heroEquips(player, hero.id);
  const master = masterLevel(tables, role.occupation, worn);
  const talisman = player.talismans.get(hero.talismanID);
  const pet = player.pets.get(hero.petID);
  return sumStatistics([
    {
      hp: own(role.base_hp, role.grow_up_hp, flat.hp, bonus.hp),
      atk: own(role.base_atk, role.grow_up_atk, flat.atk, bonus.atk),
      def: own(role.base_def, role.grow_up_def, flat.def, bonus.def),
    },
    ...worn.map(equip => equipStatistics(tables, equip)),
    master === 0 ? undefined : tables.strengthen_master.suits.named(role.occupation)?.named(master),
    noAchievementAddition ? undefined : player.positionBonuses.get(firstPositionOf(player, hero.id)),
    talisman && treasureStatistics(tables, talisman),
    pet && treasureStatistics(tables, pet),
  ]);
}

export function powerOf(tables: Tables, career: number, { hp, atk, def }: Statistics): number {
  const weight = tables.hero.fighting.named(career);
  if (!weight) return 0;
  const sum = hp * weight.hp_modulus + atk * weight.attack_modulus + def * weight.defense_modulus;
  return Math.trunc((sum * weight.career_modulus) / weight.modulus);
}

export function heroPower(
  tables: Tables,
  player: PlayerState,
  hero: HeroState,
  noAchievementAddition = false,
  noFetterAddition = false,
): number {
  const role = roleTemplate(tables, hero.id);
  if (!role) return 0;
  return powerOf(
    tables,
    role.occupation,
    heroStatistics(tables, player, hero, noAchievementAddition, noFetterAddition),
  );
}

/** The fighting power of a whole line-up; the player's own is that of the default formation. */
export function lineupPower(tables: Tables, player: PlayerState, heroes: Lineup = lineup(player)): number {
  let power = 0;
  for (const id of heroes.values()) {
    const hero = player.heroes.get(id);
    if (hero) power += heroPower(tables, player, hero);
  }
  return power;
}

/** The attack of a whole line-up. `bonus` is in ten-thousandths. */
export function lineupAttack(tables: Tables, player: PlayerState, heroes: Lineup, bonus = 0): number {
  let attack = 0;
  for (const id of heroes.values()) {
    const hero = player.heroes.get(id);
    if (hero) attack += heroStatistics(tables, player, hero).atk;
  }
  return Math.trunc((attack * (10000 + bonus)) / 10000);
}
