import { FamilyDungeonRankType, FamilyDungeonType } from '../../../common/enums/family.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { LAST_RANK } from '../../../common/rules/family-dungeon.ts';
import { MINUTE } from '../../../common/time.ts';
import { GameData } from '../../app/GameData.ts';

const PAGE_SIZE = 12;
const STALE_AFTER_MS = MINUTE;

/** A player or a family on a board. Players' names and pictures are kept by `FriendProxy`. */
export interface RankingEntry {
  /** Unset for a family. */
  readonly playerID?: PlayerId;
  /** Unset on the board of the own family's members. */
  readonly familyName?: string;
  /** A player's damage, or the id of a family's highest checkpoint. */
  readonly score: number;
}

/** One of the three boards. The members come in one reply, the server-wide boards grow by a page at a time. */
export class FamilyDungeonRankingInfo {
  readonly type: FamilyDungeonRankType;
  /** The entries loaded so far, best first. */
  ranking: RankingEntry[] = [];
  /** The player's or the own family's position from 0; -1 until a reply gives it. */
  order = -1;
  selfScore = 0;
  /** Whether the board's end has been loaded. */
  isComplete = false;
  private refreshTime = 0;

  constructor(type: FamilyDungeonRankType) {
    this.type = type;
  }

  /** The own place from 1; 0 if not listed. */
  get place(): number {
    return this.order > LAST_RANK ? 0 : this.order + 1;
  }

  /** Drops a stale board and asks for its first page. Asks again if that page was lost. */
  load(): void {
    const hasPage = this.isComplete || this.ranking.length > 0;
    if (hasPage && GameData.getNowTime() - this.refreshTime <= STALE_AFTER_MS) return;
    this.refreshTime = GameData.getNowTime();
    this.ranking = [];
    this.isComplete = false;
    this.requestRank();
  }

  /** Asks for the board as far as it is known, and for the next page with it: the places may have changed meanwhile. */
  requestRank(): void {
    if (this.isComplete) return;
    const { FamilyProxy } = GameData;
    const type = FamilyDungeonType.Normal;
    const pages = { type, begin: 0, count: this.ranking.length + PAGE_SIZE };
    if (this.type === FamilyDungeonRankType.Member)
      FamilyProxy.requestSever('c2s_family_dungeon_player_rank_req', { type });
    else if (this.type === FamilyDungeonRankType.Player)
      FamilyProxy.requestSever('c2s_global_family_dungeon_player_rank_req', pages);
    else FamilyProxy.requestSever('c2s_global_family_dungeon_family_rank_req', pages);
  }

  setEntries(entries: RankingEntry[], isComplete: boolean, order: number, selfScore: number): void {
    this.ranking = entries;
    this.isComplete = isComplete;
    this.order = order;
    this.selfScore = selfScore;
  }
}
