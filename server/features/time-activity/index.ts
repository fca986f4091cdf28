// The time-limited activities other than the shops: five rebates, the power contest and the timed drops.
import { startOfDay } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { awardContests, contestRequests, syncContests } from './contest.ts';
import { syncDrops } from './drops.ts';
import { settleLeftovers } from './progress.ts';
import { countPayment, rechargeRebateRequests, syncRechargeRebates } from './recharge-rebates.ts';
import { midnightJob } from './schedule.ts';
import { countSpending, spendingRebateRequests, syncSpendingRebates } from './spending-rebates.ts';

/** Mails what can no longer be claimed, and sends the rounds that began after a time. */
function catchUp(player: Player, since = 0): void {
  settleLeftovers(player);
  for (const sync of [syncRechargeRebates, syncSpendingRebates, syncContests, syncDrops]) sync(player, since);
}

export const timeActivity: Feature = {
  signIn: player => catchUp(player),
  paid: countPayment,
  spent: countSpending,
  jobs: {
    'activity rounds': midnightJob(catchUp),
    'power contest': { next: last => startOfDay(last, 1), run: awardContests },
  },
  requests: { ...rechargeRebateRequests, ...spendingRebateRequests, ...contestRequests },
};
