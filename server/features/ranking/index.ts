// Who is the greatest, by several measures.
import { RankingType } from '../../../common/enums/ranking.ts';
import { MINUTE } from '../../../common/time.ts';
import { registeredPlayers } from '../../core/accounts.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { sharedRecord, type Transaction } from '../../core/transaction.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { type Profile, profileOf } from '../user/profiles.ts';

const PLACES = 100;
const LIFE = 5 * MINUTE;

const measures: Readonly<Record<number, (profile: Profile) => number>> = {
  [RankingType.Hero]: profile => profile.heroes,
  [RankingType.battleValue]: profile => profile.power,
};

interface Place {
  id: string;
  value: number;
}

const standings = sharedRecord('rankings', () => ({ until: 0, boards: new Map<number, Place[]>() }));

/** The boards of now: they are drawn up anew when somebody asks, and then hold for a while. */
function currentStandings(transaction: Transaction) {
  const current = standings(transaction);
  if (current.until > transaction.now && current.until <= transaction.now + LIFE) return current;
  current.until = transaction.now + LIFE;
  const players = [...simulatedPlayers, ...registeredPlayers(transaction)]
    .map(id => profileOf(transaction, id)!)
    .filter(({ name }) => name !== '');
  for (const [type, measure] of Object.entries(measures)) {
    const places = players.map(profile => ({ id: profile.id, value: measure(profile) }));
    places.sort((a, b) => b.value - a.value);
    current.boards.set(Number(type), places.slice(0, PLACES));
  }
  return current;
}

/** The arena counts from 0, and whoever has not fought there stands at the end of its ladder. */
const endOfArena = ({ tables }: Player) => Math.max(...tables.arena.dailyReward.map(({ max }) => max));

export const ranking: Feature = {
  requests: {
    c2s_get_rank_info_request(player, { rank_type = 0 }) {
      const { until, boards } = currentStandings(player.transaction);
      const board = boards.get(rank_type) ?? [];
      const place = board.findIndex(({ id }) => id === player.id) + 1;
      return {
        rank_type,
        next_refresh_time: until,
        total_rank: board.length,
        self_rank: rank_type === RankingType.race ? endOfArena(player) : place,
      };
    },

    /** The range comes back as it was asked for, also beyond the end: by it the client knows how far it has read. */
    c2s_get_rank_list_request({ transaction }, { rank_type = 0, begin_idx = 0, end_idx = 0 }) {
      const { until, boards } = currentStandings(transaction);
      const places = (boards.get(rank_type) ?? []).slice(begin_idx, end_idx + 1);
      const rank_list = places.map(({ id, value }) => {
        const { name, avatar, vip } = profileOf(transaction, id)!;
        return { player_brief: { player_id: id, name, figure_url: avatar, vip_lev: vip }, rank_value: value };
      });
      return { rank_type, begin_idx, end_idx, rank_list, next_refresh_time: until };
    },
  },
};
