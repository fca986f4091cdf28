import { RankingType } from '../../common/enums/ranking.ts';
import type {
  rank_player_brief,
  s2c_get_rank_info_response,
  s2c_get_rank_list_response,
} from '../../common/messages.ts';
import type { PlayerId } from '../../common/player-id.ts';
import { SECOND } from '../../common/time.ts';
import { GameData } from '../app/GameData.ts';
import { SocketManager } from '../net/SocketManager.ts';
import type { PlayerInfo } from './PlayerInfo.ts';

const PAGE_SIZE = 12;
const VILLAIN_PAGE_SIZE = 14;
/** How long an unanswered request for a page holds back the request for the next one. */
const PAGE_TIMEOUT_MS = 5 * SECOND;

/** Copies what a list tells of a player into the cached profile, and returns that. */
export function rememberBrief({ player_id = 0, name, figure_url, vip_lev = 0 }: rank_player_brief = {}): PlayerInfo {
  const player = GameData.FriendProxy.getOrCreatePlayer(player_id);
  return Object.assign(player, { name: name ?? player.name, avatar: figure_url ?? player.avatar, vip: vip_lev });
}

/**
 * One ranking board, loaded page by page. Get the shared record with `RankingProxy.getRanking(type)`.
 *
 * The summary (`total`, `order`) and the entries come in separate replies, and each is reused until the time that its
 * reply names. The entries are only ids: names and scores are stored in the players' `PlayerInfo`.
 */
export class RankingInfo {
  readonly type: number;
  total = 0;
  /** The player's own place from 1, or 0 if not listed. On the arena board it counts from 0. */
  order = 0;
  /** The players loaded so far, best first. */
  ranking: PlayerId[] = [];
  /** The last index of the latest page, as it was requested. It may lie beyond the board's end. */
  endIdx = 0;

  private infoRefreshTime = 0;
  private refreshTime = 0;
  private pageAwaitedUntil = 0;

  constructor(type: number) {
    this.type = type;
  }

  hasInfo(): boolean {
    return GameData.getNowTime() < this.infoRefreshTime;
  }

  /** Whether the entries are stale. Stale entries are dropped. */
  needRefresh(): boolean {
    if (GameData.getNowTime() <= this.refreshTime) return false;
    this.ranking = [];
    this.endIdx = 0;
    return true;
  }

  /** Requests whatever is stale. A screen calls this when it starts to show the board. */
  load(): void {
    if (!this.hasInfo()) this.requestInfo();
    else if (this.needRefresh()) this.requestFirstPage();
  }

  requestFirstPage(): void {
    this.requestPage(0, Math.min(this.pageSize - 1, this.total));
  }

  /** Does nothing before the first page, after the last, or while a page is on its way. */
  requestNextPage(): void {
    const { endIdx, total } = this;
    // The arena's requests count one lower than those of the other boards.
    const shift = this.type === RankingType.race ? 1 : 0;
    if (!this.ranking.length || endIdx >= total - shift || GameData.getNowTime() < this.pageAwaitedUntil) return;
    this.requestPage(endIdx + 1 - shift, Math.min(endIdx + this.pageSize, total) - shift);
  }

  initInfo({ total_rank = 0, self_rank = 0, next_refresh_time = 0 }: s2c_get_rank_info_response): void {
    this.total = total_rank;
    this.order = self_rank;
    this.infoRefreshTime = next_refresh_time;
    if (this.needRefresh()) this.requestFirstPage();
  }

  initByData({ begin_idx = 0, end_idx = 0, next_refresh_time = 0, rank_list }: s2c_get_rank_list_response): void {
    this.pageAwaitedUntil = 0;
    if (begin_idx > 0 && next_refresh_time !== this.refreshTime) {
      // The board has changed since the entries above this page came. Old and new ones together would list a player twice.
      this.requestPage(0, end_idx);
      this.requestInfo();
      return;
    }
    this.endIdx = end_idx;
    this.refreshTime = next_refresh_time;
    if (begin_idx === 0) this.ranking = [];
    for (const [i, { player_brief, rank_value = 0 }] of rank_list.entries()) {
      const player = rememberBrief(player_brief);
      player.RankingValue.set(this.type, rank_value);
      this.ranking[begin_idx + i] = player.id;
    }
  }

  private get pageSize(): number {
    return this.type === RankingType.Villain ? VILLAIN_PAGE_SIZE : PAGE_SIZE;
  }

  private requestInfo(): void {
    SocketManager.sendMsg('c2s_get_rank_info_request', { rank_type: this.type });
  }

  private requestPage(begin_idx: number, end_idx: number): void {
    const isSent = SocketManager.sendMsg('c2s_get_rank_list_request', { rank_type: this.type, begin_idx, end_idx });
    if (isSent) this.pageAwaitedUntil = GameData.getNowTime() + PAGE_TIMEOUT_MS;
  }
}
