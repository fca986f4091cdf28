// The arena: joining the ladder, the day's challenges, and the evening's reward mail.
import { TaskType } from '../../../common/enums/welfare.ts';
import { samePlayer } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { challengeCost, dailyArenaReward, freeChallenges, newBestReward } from '../../../common/rules/arena.ts';
import { purchasesAllowed } from '../../../common/rules/purchases.ts';
import { atTimeOfDay, HOUR, SECOND } from '../../../common/time.ts';
import type { Feature, Job } from '../../core/feature.ts';
import { isFirstTime } from '../../core/once.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { sendMailsInBatches } from '../inbox/mail.ts';
import { vipOf } from '../recharge/index.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { countProgress } from '../welfare/progress.ts';
import { challenge, sendLadder } from './challenge.ts';
import { holderOf, isInReach, isOnLadder, ladderIndexOf, playersOnLadder, seat } from './ladder.ts';
import { seatSimulatedPlayers, simulatedChallenges } from './simulated.ts';

const REWARD_MAIL = 3005;
const REWARD_HOUR = 22;

const challengesToday = dailyRecord('arena challenges', () => ({ used: 0, bought: 0 }));
const career = playerRecord('arena', player => ({ bestPlace: ladderIndexOf(player) + 1 }));

function timesData(player: Player) {
  const { used, bought } = challengesToday(player);
  return { times: used, total_times: freeChallenges(player.tables) + bought };
}

const isOpenTo = ({ lv, tables }: Player) => lv >= tables.arena.openLv;

/** Sends the ladder and the counts, which the client never asks for. A newcomer first joins behind everybody. */
function enter(player: Player): void {
  if (!isOnLadder(player)) seat(player.transaction, player.id, ladderIndexOf(player));
  sendLadder(player);
  player.send('s2c_syn_arena_info', timesData(player));
}

function nextRewardTime(after: number): number {
  const onDay = (daysLater: number) => atTimeOfDay(after, REWARD_HOUR * HOUR, daysLater);
  return onDay(0) > after ? onDay(0) : onDay(1);
}

/** Pays each evening since the last run once, as far back as a mail of that evening would still be kept. */
const rewardMails: Job = {
  next: nextRewardTime,
  run(transaction, last) {
    const { now, game } = transaction;
    const since = Math.max(last, now - game.tables.news.mailTime * SECOND);
    const simulated = new Set(simulatedPlayers);
    const winners = [...playersOnLadder(transaction)]
      .map(([to, index]) => ({ to, items: dailyArenaReward(game.tables, index + 1) }))
      .filter(({ to, items }) => items.length > 0 && !simulated.has(to));
    for (let evening = nextRewardTime(since); evening <= now; evening = nextRewardTime(evening)) {
      if (!isFirstTime(transaction, `arena reward ${evening}`)) continue;
      const mails = winners.map(({ to, items }) => ({
        to,
        items,
        event: REWARD_MAIL,
        titleParams: [],
        params: [`${evening}`],
      }));
      sendMailsInBatches(transaction, mails, evening);
    }
  },
};

export const arena: Feature = {
  upgrades: { 'simulated players stand on the arena ladder among their equals': { world: seatSimulatedPlayers } },
  jobs: { 'arena rewards': rewardMails, 'arena challenges': simulatedChallenges },

  signIn(player) {
    if (isOpenTo(player)) enter(player);
  },

  settle(player) {
    if (isOpenTo(player) && !isOnLadder(player)) enter(player);
  },

  requests: {
    c2s_arena_fight_req(player, { rank = 0, player_id = 0 }) {
      const { transaction, tables } = player;
      if (!isOnLadder(player)) refuse(MSG_ERROR_CODE.eEC_Arena_NotEnoughLevel);
      if (samePlayer(player_id, player.id)) refuse(MSG_ERROR_CODE.eEC_Arena_CannotFightSelf);
      const { times, total_times } = timesData(player);
      if (times >= total_times) refuse(MSG_ERROR_CODE.eEC_Arena_NotEnoughTimes);
      player.onRefusal({ push: sendLadder });
      if (!isInReach(player, rank)) refuse(MSG_ERROR_CODE.eEC_Arena_SelectRankError);
      if (!samePlayer(holderOf(transaction, rank)!, player_id)) refuse(MSG_ERROR_CODE.eEC_Arena_PlayerChanged);

      // Opened before the fight, because a first record starts from the present place.
      const record = career(player);
      const battle = challenge(player, rank);
      challengesToday(player).used++;
      countProgress(player, TaskType.Arena);
      const reward = battle.isWin ? tables.arena.winReward : tables.arena.failReward;
      player.give(reward).send('s2c_arena_win_reward', { reward });

      const place = ladderIndexOf(player) + 1;
      const placeReward = newBestReward(tables, record.bestPlace, place);
      record.bestPlace = Math.min(record.bestPlace, place);
      enter(player);
      // The client takes the place that it knows at this notice for the one that is rewarded.
      if (placeReward.length > 0) player.give(placeReward).send('s2c_arena_rank_reward', { reward: placeReward });
      battle.send();
      return { rank, player_id };
    },

    c2s_arena_buy_times_req(player) {
      const { tables } = player;
      if (!isOnLadder(player)) refuse(MSG_ERROR_CODE.eEC_Arena_NotEnoughLevel);
      const granted = timesData(player).total_times;
      if (granted >= purchasesAllowed.arena(tables, vipOf(player))) refuse(MSG_ERROR_CODE.eEC_Arena_BuyTimesLimit);
      player.take(challengeCost(tables, granted));
      challengesToday(player).bought++;
      // The client counts the purchase itself at the reply, so the totals must follow that.
      player.sendAfterReply('s2c_syn_arena_info', timesData(player));
      return {};
    },
  },
};
