// The requests of the world boss: the planet that all players bombard together every evening.

import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { purchasesAllowed } from '../../../common/rules/purchases.ts';
import { cooldownEnd, inspirePrice, refreshPrice, refuseInspire } from '../../../common/rules/world-boss.ts';
import type { Feature } from '../../core/feature.ts';
import { refuse } from '../../core/transaction.ts';
import { vipOf } from '../recharge/index.ts';
import { playerBrief } from '../user/profiles.ts';
import { countProgress } from '../welfare/progress.ts';
import { activeGunner, fire, join, mailRewards, openBox, openingData, WINDOW_END } from './actions.ts';
import { boxLogOf, currentRanking, gunnerOf, planetOf } from './records.ts';

/** The client looks for its own place in the list, so the list reaches as far as the rewards do. */
const LISTED_PLACES = 200;

export const worldBoss: Feature = {
  deadlines: { [WINDOW_END]: mailRewards },

  requests: {
    c2s_world_boss_data_request(player) {
      const { hasJoined, refreshes, volleys, inspires, boxes } = gunnerOf(player);
      return {
        is_join: hasJoined,
        reset_cd_times: refreshes,
        last_fire_time: volleys[0]?.start,
        last_fire_pos: volleys[0]?.position,
        treasure_number: boxes,
        cur_boss_lev: planetOf(player.transaction).lv,
        inspire: Array.from(inspires, ([type, times]) => ({ type, times })),
      };
    },

    c2s_world_boss_join_request(player) {
      join(player);
      countProgress(player, TaskType.WorldBoss);
    },

    c2s_world_boss_fire_request(player, { fire_factor = 0 }) {
      const { damage, isLastHit } = fire(player, fire_factor);
      return { damage, kill_boss: isLastHit };
    },

    c2s_world_boss_inspire_request(player, { type = 0 }) {
      const { tables, lv } = player;
      const { inspires } = activeGunner(player);
      player.refuseIf(refuseInspire(tables, type, lv, inspires), MSG_ERROR_CODE.eEC_WorldBoss_InspireLimit);
      player.take([inspirePrice(tables, type, lv)]);
      inspires.set(type, (inspires.get(type) ?? 0) + 1);
      return { type };
    },

    c2s_world_boss_reset_cooldown_request(player) {
      const { tables, transaction } = player;
      const gunner = activeGunner(player);
      const isCoolingDown = gunner.volleys.some(({ start }) => transaction.now < cooldownEnd(tables, start));
      if (!isCoolingDown) refuse(MSG_ERROR_CODE.eEC_WorldBoss_NoCooldown);
      if (gunner.refreshes >= purchasesAllowed.worldBoss(tables, vipOf(player))) {
        refuse(MSG_ERROR_CODE.eEC_WorldBoss_BuyTimesLimit);
      }
      player.take([refreshPrice(tables, gunner.refreshes++)]);
      for (const volley of gunner.volleys) volley.start = 0;
    },

    c2s_world_boss_open_treasure_request: player => ({ reward: openBox(player) }),

    c2s_world_boss_hp_remain_request: ({ transaction }) => ({ hp_remain: planetOf(transaction).hp }),

    c2s_world_boss_damage_rank_request({ transaction, id: ownID }) {
      const ranking = currentRanking(transaction);
      const ownIndex = ranking.findIndex(([id]) => id === ownID);
      const rank_list = ranking
        .slice(0, LISTED_PLACES)
        .map(([id, damage]) => ({ player_brief: playerBrief(transaction, id), rank_value: damage }));
      return { rank_list, self_rank: ownIndex + 1, self_total_damage: ranking[ownIndex]?.[1] };
    },

    c2s_world_boss_treasure_record_request: ({ transaction }) => ({
      records: boxLogOf(transaction).openings.map(opening => openingData(transaction, opening)),
    }),
  },
};
