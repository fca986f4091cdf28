// The ranking boards: snapshots of the standings, taken on demand and kept for five minutes so that pages fit together.

import { RankingType } from '../../../common/enums/ranking.ts';
import { MINUTE } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import type { Game } from '../../core/game.ts';
import type { IndexEntry } from '../../core/sorted-index.ts';
import type { Transaction } from '../../core/transaction.ts';
import { guardOf, holderOf, isGuard, ladderIndexOf } from '../arena/ladder.ts';
import { playerBrief } from '../user/profiles.ts';
import { measures } from './measures.ts';
import { loadStandings, topPlayers, updateStandings } from './standings.ts';

const PLACES = 100;
const BOARD_LIFE_MS = 5 * MINUTE;

const snapshots = new WeakMap<Game, { until: number; boards: ReadonlyMap<number, IndexEntry[]> }>();

function currentBoards(transaction: Transaction) {
  const { game, now } = transaction;
  const cached = snapshots.get(game);
  if (cached && now < cached.until && cached.until <= now + BOARD_LIFE_MS) return cached;
  const types = Object.keys(measures).map(Number);
  const boards = new Map(types.map(type => [type, topPlayers(game, type, PLACES)]));
  boards.set(RankingType.race, arenaBoard(transaction));
  const snapshot = { until: now + BOARD_LIFE_MS, boards };
  snapshots.set(game, snapshot);
  return snapshot;
}

/** The best places of the arena's ladder, guards included. */
const arenaBoard = (transaction: Transaction): IndexEntry[] =>
  Array.from({ length: PLACES }, (_, index) => ({ id: holderOf(transaction, index)!, value: index + 1 }));

function briefOf(transaction: Transaction, id: string) {
  if (isGuard(id)) return { player_id: id, name: guardOf(transaction.game.tables, id)!.name };
  return playerBrief(transaction, id);
}

export const ranking: Feature = {
  load: loadStandings,
  changed: updateStandings,

  upgrades: {
    'ranking boards are no longer stored': { world: transaction => transaction.delete('shared/rankings') },
  },

  requests: {
    c2s_get_rank_info_request(player, { rank_type = 0 }) {
      const { until, boards } = currentBoards(player.transaction);
      const board = boards.get(rank_type) ?? [];
      const place = board.findIndex(({ id }) => id === player.id) + 1;
      return {
        rank_type,
        next_refresh_time: until,
        total_rank: board.length,
        self_rank: rank_type === RankingType.race ? ladderIndexOf(player) : place,
      };
    },

    /** The reply repeats the requested range even past the end of the board, because the client pages by it. */
    c2s_get_rank_list_request({ transaction }, { rank_type = 0, begin_idx = 0, end_idx = 0 }) {
      const { until, boards } = currentBoards(transaction);
      const places = (boards.get(rank_type) ?? []).slice(begin_idx, end_idx + 1);
      const rank_list = places.map(({ id, value }) => ({ player_brief: briefOf(transaction, id), rank_value: value }));
      return { rank_type, begin_idx, end_idx, rank_list, next_refresh_time: until };
    },
  },
};
