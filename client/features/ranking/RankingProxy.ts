import { RankingType } from '../../../common/enums/ranking.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { RankingInfo } from '../../model/RankingInfo.ts';

/** The ranking boards that have been looked at since the sign-in. */
export class RankingProxy extends FeatureProxy {
  static override readonly NAME = 'RankingProxy';
  private readonly allRanking = new Map<number, RankingInfo>();

  /** A reconnect loads the boards whose first page was lost with the line. */
  override signInEnds(): void {
    for (const board of this.allRanking.values()) if (!board.ranking.length) board.load();
  }

  /** The one record of a `RankingType`. A reply that names no type belongs to the villains. */
  getRanking(type: number = RankingType.Villain): RankingInfo {
    const board = this.allRanking.get(type) ?? new RankingInfo(type);
    this.allRanking.set(type, board);
    return board;
  }

  /** The player's own place on a board, from 1; 0 if not listed. */
  getOwnPlace(type: number): number {
    const { order } = this.getRanking(type);
    if (type !== RankingType.race) return order;
    return GameData.UserProxy.hasLv(GameData.tables.arena.openLv) ? order + 1 : 0;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    RankingProxy: RankingProxy;
  }
}
