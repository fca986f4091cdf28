// The two expeditions: the dream land and the planet adventure. Their progress is stored with that of all dungeons.
import { DungeonType } from '../../../common/enums/battle.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { BattleArrayType } from '../../../common/rules/player.ts';
import type { DungeonInfo } from '../../../common/tables/dungeon.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { checkedLineup } from '../formation/index.ts';
import { forSimulatedPlayers } from '../simulated/index.ts';
import { dreamFormation, restartDream, startDream, swapPositions } from './dream-land.ts';
import { bonusReport, difficultyReport, restartPlanets, takeBonus } from './planets.ts';
import { buyRun, countsToday, openExpedition } from './runs.ts';
import { giveExpeditionRecords } from './simulated.ts';

const { DRAEM, PLANET } = DungeonType;

/** For the requests that only one of the expeditions has. */
const openOnly = (player: Player, type: number, expected: DungeonType): DungeonInfo =>
  type === expected ? openExpedition(player, type) : refuse(MSG_ERROR_CODE.eEC_Dungeon_ConfigError);

export const expedition: Feature = {
  upgrades: { 'simulated players hold expedition records': { world: forSimulatedPlayers(5, giveExpeditionRecords) } },

  requests: {
    c2s_dungeon_refresh_info_req(player, { type = 0 }) {
      const { times, buyTimes } = countsToday(player, type);
      return { type, count: times, buy_times: buyTimes };
    },

    c2s_dungeon_buy_refresh_time_req(player, { type = 0 }) {
      player.onRefusal({ reply: { type } });
      buyRun(player, openExpedition(player, type));
      return { type, times: countsToday(player, type).buyTimes };
    },

    c2s_dungeon_refresh_req(player, { type = 0 }) {
      const restart = type === DRAEM ? restartDream : restartPlanets;
      restart(player, openExpedition(player, type));
      return { type, count: countsToday(player, type).times };
    },

    c2s_set_dungeon_formation_req(player, { type = 0, formation }) {
      const dungeon = openOnly(player, type, DRAEM);
      startDream(player, dungeon, checkedLineup(player, BattleArrayType.DreamLand, formation));
      return { type, formation: dreamFormation(player) };
    },

    c2s_dungeon_formation_req: player => ({ type: DRAEM, formation: dreamFormation(player) }),

    c2s_exchange_dungeon_pos_req(player, { type = 0, pos_1 = 0, pos_2 = 0 }) {
      openOnly(player, type, DRAEM);
      swapPositions(player, pos_1, pos_2);
      return { type, pos_1, pos_2 };
    },

    c2s_dungeon_difficulty_req: player => ({ type: PLANET, data: difficultyReport(player) }),

    c2s_dungeon_extra_attr_req: player => ({ type: PLANET, ...bonusReport(player) }),

    c2s_dungeon_extra_attr_got_req(player, { type = 0, chapter = 0, star = 0 }) {
      takeBonus(player, openOnly(player, type, PLANET), chapter, star);
      return { type, chapter, star };
    },
  },
};
