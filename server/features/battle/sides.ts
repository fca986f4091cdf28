// Builds the two sides of a fight: a player's line-up, or the monsters of a table.
import { heroSkillIDs, monsterStatistics, type ScaledMonster } from '../../../common/rules/battle-fighters.ts';
import { type Lineup, lineup, type PlayerState, type Statistics } from '../../../common/rules/player.ts';
import { heroStatistics, lineupPower } from '../../../common/rules/statistics.ts';
import { sumStatistics } from '../../../common/rules/statistics-sum.ts';
import type { MonsterSite } from '../../../common/tables/shared.ts';
import type { Tables } from '../../../common/tables.ts';
import type { Player } from '../../core/player.ts';
import { vipOf } from '../recharge/index.ts';
import type { Combatant, Side } from './simulation/types.ts';

export function heroCombatants(tables: Tables, player: PlayerState, heroes: Lineup): Combatant[] {
  return [...heroes].flatMap(([site, id]) => {
    const hero = player.heroes.get(id);
    if (!hero) return [];
    const skillIDs = heroSkillIDs(tables, player, hero);
    return { id, lv: hero.lv, star: hero.star, site, skillIDs, ...heroStatistics(tables, player, hero) };
  });
}

/** The player's default formation, or another line-up of its heroes. */
export function playerSide(player: Player, heroes: Lineup = lineup(player.record)): Side {
  const { tables, record } = player;
  return {
    commander: {
      commander_id: player.id,
      commander_name: record.user.name,
      commander_lev: player.lv,
      commander_combat: lineupPower(tables, record, heroes),
      commander_face: record.user.avatar,
      vip_lev: vipOf(player),
    },
    combatants: heroCombatants(tables, record, heroes),
  };
}

type MonsterRow = MonsterSite & ScaledMonster & { readonly lv?: number };

/** `id` is for the arena's robots; other monsters have no commander. */
export function monsterSide(
  tables: Tables,
  rows: readonly MonsterRow[],
  { name = '', lv = 1, id = 0 }: { name?: string; lv?: number; id?: number } = {},
): Side {
  return {
    commander: {
      commander_id: id,
      commander_name: name,
      commander_lev: lv,
      commander_combat: rows.reduce((sum, { combat }) => sum + combat, 0),
    },
    combatants: rows.map(row => ({
      id: row.id,
      lv: row.lv ?? lv,
      star: row.star,
      site: row.site,
      skillIDs: tables.monster.information.get(row.id)?.skills ?? [],
      ...monsterStatistics(tables, row),
    })),
  };
}

/** Carries hit points and anger over from an earlier fight. What `startOf` leaves out starts as usual. */
export function withStart(
  side: Side,
  startOf: (combatant: Combatant) => { hp?: number; anger?: number } | undefined,
): Side {
  const combatants = side.combatants.map(combatant => {
    const start = startOf(combatant);
    return { ...combatant, startHp: start?.hp, startAnger: start?.anger };
  });
  return { ...side, combatants };
}

/** Adds flat amounts to the hit points, attack and defence of everybody on the side. */
export function withBonus(side: Side, bonus: Statistics): Side {
  const combatants = side.combatants.map(combatant => ({ ...combatant, ...sumStatistics([combatant, bonus]) }));
  return { ...side, combatants };
}
