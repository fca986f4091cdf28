// The power contest: when a run ends, the strongest players get their prizes by mail.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import { SECOND } from '../../../common/time.ts';
import type { Requests } from '../../core/feature.ts';
import { isFirstTime } from '../../core/once.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { sendMail } from '../inbox/mail.ts';
import { topPlayers } from '../ranking/standings.ts';
import { runFields, runsBegunSince, runsClosedSince, tiersOf } from './schedule.ts';

const { FightingTest } = TimeActivityID;

export function syncContests(player: Player, since: number): void {
  for (const run of runsBegunSince(player.transaction, FightingTest, since)) {
    player.send('s2c_syn_zhanlibipin_info', runFields(run));
  }
}

/** Mails the prizes of every contest that has ended since the last run, unless it ended too long ago for any mail. */
export function awardContests(transaction: Transaction, last: number): void {
  const { game } = transaction;
  const bands = tiersOf(game, FightingTest);
  const winners = topPlayers(game, RankingType.battleValue, bands.at(-1)!.level);
  const since = Math.max(last, transaction.now - game.tables.news.mailTime * SECOND);
  for (const { type, index } of runsClosedSince(transaction, FightingTest, since)) {
    if (!isFirstTime(transaction, `power contest ${type}/${index}`)) continue;
    for (const [ahead, { id }] of winners.entries()) {
      const place = ahead + 1;
      const items = bands.find(({ level }) => place <= level)!.rewards;
      const content = { event: MessageEventID.POWER_CONTEST, titleParams: [], params: [String(place)], items };
      sendMail(transaction.player(id)!, content);
    }
  }
}

export const contestRequests: Requests = {
  c2s_zhanlibipin_reward_req: (player, { activity_type }) => ({
    activity_type,
    rank_reward: tiersOf(player, FightingTest).map(({ level, rewards }) => ({ rank: level, reward: rewards })),
  }),
};
