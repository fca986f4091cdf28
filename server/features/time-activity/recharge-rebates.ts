// The rebates for paying: the cumulative recharge, and the consecutive recharge with its streaks of days.
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import { daysBetween } from '../../../common/time.ts';
import type { Requests } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { addAmount, claimTier, currentStreak, type Progress, progressIn, reachedTiers, totalOf } from './progress.ts';
import { openRuns, runFields, runsBegunSince, tiersOf } from './schedule.ts';

const { ContinuityRecharge, AddRecharge } = TimeActivityID;

const cumulativeFields = (player: Player, progress: Progress) => ({
  activity_type: progress.type,
  pay_info: reachedTiers(player, progress).map(({ level }) => level),
  recharge: totalOf(progress),
});

function consecutiveFields(player: Player, progress: Progress) {
  const today = daysBetween(progress.beginTime, player.transaction.now);
  const lastDays = new Map(tiersOf(player, ContinuityRecharge).map(({ level, day }) => [level, day]));
  // The client's red dot counts every day of the streak, so a day without a tier would keep it lit for ever.
  const pay_info = Array.from(lastDays, ([rmb, lastDay]) => ({
    rmb,
    day: Math.min(currentStreak(player, progress, rmb), lastDay),
  }));
  return { activity_type: progress.type, pay_info, recharge: progress.amounts[today] ?? 0 };
}

/** The consecutive recharge is sent every day, because a midnight can end its streaks. */
export function syncRechargeRebates(player: Player, since: number): void {
  for (const run of openRuns(player.transaction, ContinuityRecharge)) {
    const progress = progressIn(player, ContinuityRecharge, run);
    const got_info = progress.claimed.map(({ day, level }) => ({ day, rmb: level }));
    player.send('s2c_syn_lianchongfanli', { ...runFields(run), ...consecutiveFields(player, progress), got_info });
  }
  for (const run of runsBegunSince(player.transaction, AddRecharge, since)) {
    const progress = progressIn(player, AddRecharge, run);
    const got_info = progress.claimed.map(({ level }) => level);
    player.send('s2c_syn_leichongfanli', { ...runFields(run), ...cumulativeFields(player, progress), got_info });
  }
}

export function countPayment(player: Player, priceFen: number): void {
  const add = (id: typeof AddRecharge | typeof ContinuityRecharge) =>
    openRuns(player.transaction, id).map(run => addAmount(player, progressIn(player, id, run), priceFen));
  for (const progress of add(AddRecharge)) {
    player.send('s2c_syn_leichongfanli_recharge', cumulativeFields(player, progress));
  }
  for (const progress of add(ContinuityRecharge)) {
    player.send('s2c_syn_lianchongfanli_recharge', consecutiveFields(player, progress));
  }
}

export const rechargeRebateRequests: Requests = {
  c2s_lianchongfanli_reward_req: (player, { activity_type }) => ({
    activity_type,
    pay_reward: tiersOf(player, ContinuityRecharge).map(({ day, level, rewards }) => ({
      day,
      rmb: level,
      reward: rewards,
    })),
  }),

  c2s_lianchongfanli_get_reward_req(player, { activity_type = 0, day = 0, rmb = 0 }) {
    claimTier(player, ContinuityRecharge, activity_type, { level: rmb, day });
    return { activity_type, day, rmb };
  },

  c2s_leichongfanli_reward_req: (player, { activity_type }) => ({
    activity_type,
    pay_reward: tiersOf(player, AddRecharge).map(({ level, rewards }) => ({ rmb: level, reward: rewards })),
  }),

  c2s_leichongfanli_get_reward_req(player, { activity_type = 0, rmb = 0 }) {
    claimTier(player, AddRecharge, activity_type, { level: rmb, day: 1 });
    return { activity_type, rmb };
  },
};
