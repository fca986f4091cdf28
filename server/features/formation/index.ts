// The formations, the assistants of the default formation, and the assistants' resonance level.
import { MSG_ERROR_CODE, type ResultCode } from '../../../common/result.ts';
import { areAssistantsAllowed, type FormationFault, formationFault } from '../../../common/rules/formation.ts';
import { RESONANT_ASSISTANTS } from '../../../common/rules/hero-fetters.ts';
import { BattleArrayType, type Lineup } from '../../../common/rules/player.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { isLineupLocked } from '../world-boss/records.ts';

/**
 * The `Record` type makes the compiler demand a code for each kind of fault.
 */
const faultCodes: Record<FormationFault, ResultCode> = {
  empty: MSG_ERROR_CODE.eEC_BattleArray_EmptyIsInvalid,
  position: MSG_ERROR_CODE.eEC_BattleArray_PosInvalid,
  hero: MSG_ERROR_CODE.eEC_Hero_NotActive,
  full: MSG_ERROR_CODE.eEC_LessLevel,
};

const isFormation = (type: number): type is BattleArrayType => Object.values<number>(BattleArrayType).includes(type);

/** The line-up that a request names. Refuses one that the player may not field. */
export function checkedLineup(
  player: Player,
  type: BattleArrayType,
  entries: readonly { pos?: number; hero_id?: number }[],
) {
  // A position named twice keeps its last hero: entries for position 1 with heroes 5 and 7 leave
  // only 7. The rules below see the line-up after this merging.
  const heroes = new Map(entries.map(({ pos = 0, hero_id = 0 }) => [pos, hero_id]));
  const fault = formationFault(player.tables, player.record, type, heroes);
  return fault ? refuse(faultCodes[fault]) : heroes;
}

export const formation: Feature = {
  signIn(player) {
    // Both notices carry the complete stored state, with the maps turned into arrays for the
    // message.
    const { formations, assistants, resonateLv } = player.record;
    const battlearrays = Array.from(formations, ([type, heroes]) => ({ type, heros: positions(heroes) }));
    player.send('s2c_player_battlearray_notify', { battlearrays });
    const support_hero = Array.from(assistants, ([site_id, hero_id]) => ({ site_id, hero_id }));
    player.send('s2c_hero_fetter_data_notify', { resonate_lev: resonateLv, support_hero });
  },

  requests: {
    c2s_update_battlearray_request(player, { type = BattleArrayType.Default, heros }) {
      if (!isFormation(type)) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      if (type === BattleArrayType.WorldBoss && isLineupLocked(player))
        refuse(MSG_ERROR_CODE.eEC_WorldBoss_AlreadyJoined);
      // A refusal ends the request here, so the stored formation is replaced only by a line-up
      // that passed.
      const heroes = checkedLineup(player, type, heros);
      player.record.formations.set(type, heroes);
      // The formation screen redraws on this notice only.
      player.sendAfterReply('s2c_update_player_battlearray_notify', { type, heros: positions(heroes) });
      return { type };
    },

    c2s_hero_fetter_support_update_request(player, { support_hero }) {
      const assistants = new Map(support_hero.map(({ site_id = 0, hero_id = 0 }) => [site_id, hero_id]));
      // The map keeps one entry per site, so two entries for site 1 give a size of 1 against a
      // length of 2.
      const repeatsSite = assistants.size < support_hero.length;
      if (repeatsSite || !areAssistantsAllowed(player.tables, player.record, assistants)) {
        refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      }
      // The new list replaces the old one whole, so a site left out of the request becomes empty.
      player.record.assistants = assistants;
    },

    c2s_hero_resonate_lev_upgrade_request(player) {
      const { resonate, resonateOpenLv } = player.tables.hero_fetter;
      const { assistants, heroes, resonateLv } = player.record;
      // No table entry for the following level means that the highest one is reached.
      const next = resonate.get(resonateLv + 1) ?? refuse(MSG_ERROR_CODE.eEC_Hero_MaxLevel);
      if (player.lv < resonateOpenLv) refuse(MSG_ERROR_CODE.eEC_LessLevel);
      // The threshold is that of the next level, not the current one. An assistant whose hero is
      // not found counts as level 0.
      const ready = [...assistants.values()].filter(id => (heroes.get(id)?.lv ?? 0) >= next.openLv);
      if (ready.length < RESONANT_ASSISTANTS) refuse(MSG_ERROR_CODE.eEC_Hero_LessLevel);
      // Payment comes before the increase, so a player who cannot pay is refused at the old level.
      player.take(next.costs);
      player.record.resonateLv++;
    },
  },
};

/**
 * Defined after `formation`, which is fine because it is called only when a player signs in or
 * sends a request, after the module has loaded.
 */
const positions = (heroes: Lineup) => Array.from(heroes, ([pos, hero_id]) => ({ pos, hero_id }));
