// The three rebates for spending: diamonds in a round, diamonds in a day, and vitality in a day.
import {
  type SpendingID,
  SpendingTierCode,
  spendingFamilies,
  spendingIDs,
  TimeActivityID,
} from '../../../common/enums/time-activity.ts';
import { SystemID } from '../../../common/ids.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Requests } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { addAmount, claimTier, isClaimed, progressIn, reachedTiers, totalOf } from './progress.ts';
import { openRuns, runFields, runsBegunSince, tiersOf } from './schedule.ts';

/** The rebates that count an item, by its id. */
const countedBy: Readonly<Record<number, readonly SpendingID[]>> = {
  [SystemID.MONEY]: [TimeActivityID.AddConsume, TimeActivityID.DailyConsume],
  [SystemID.VITALITY]: [TimeActivityID.VitalityRebate],
};

export function syncSpendingRebates(player: Player, since: number): void {
  for (const id of spendingIDs) {
    for (const run of runsBegunSince(player.transaction, id, since)) {
      const progress = progressIn(player, id, run);
      const status = reachedTiers(player, progress).map(tier => ({
        reward_lev: tier.level,
        status: isClaimed(progress, tier) ? SpendingTierCode.CLAIMED : SpendingTierCode.CLAIMABLE,
      }));
      player.send(`s2c_${spendingFamilies[id]}_data_notify`, { ...runFields(run), consume: totalOf(progress), status });
    }
  }
}

export function countSpending(player: Player, { id: itemID, amount }: ItemInfo): void {
  // The client counts diamonds by the drop of its balance. Vitality also grows by itself, so it has to be told.
  if (itemID === SystemID.VITALITY) player.send('s2c_vitality_consume_notify', { consume: amount });
  for (const id of countedBy[itemID] ?? []) {
    for (const run of openRuns(player.transaction, id)) {
      const before = progressIn(player, id, run);
      // Only new tiers are named: the client makes every named tier claimable, even a claimed one.
      const consume_lev = reachedTiers(player, addAmount(player, before, amount))
        .map(({ level }) => level)
        .filter(level => level > totalOf(before));
      if (consume_lev.length === 0) continue;
      player.send(`s2c_${spendingFamilies[id]}_new_reward_notify`, { activity_type: run.type, consume_lev });
    }
  }
}

function requestsOf(id: SpendingID): Requests {
  const requests: Requests = {};
  requests[`c2s_${spendingFamilies[id]}_get_conf_request`] = (player, { activity_type }) => ({
    activity_type,
    conf: tiersOf(player, id).map(({ level, rewards }, index) => ({
      consume: level,
      reward: { reward_id: index + 1, item: rewards },
    })),
  });
  requests[`c2s_${spendingFamilies[id]}_get_reward_request`] = (player, { activity_type = 0, consume = 0 }) => {
    claimTier(player, id, activity_type, { level: Number(consume), day: 1 });
    return { activity_type, consume };
  };
  return requests;
}

export const spendingRebateRequests: Requests = Object.assign({}, ...spendingIDs.map(requestsOf));
