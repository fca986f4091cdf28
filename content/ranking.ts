// The lengths of the ranking lists.
import type { DraftOf } from '../common/tables/form.ts';
import type { rankingTable, villainRankingTable } from '../common/tables/ranking.ts';

export const ranking: DraftOf<typeof rankingTable> = { moneyMax: 100, heroMax: 100, gradeMax: 100 };
export const villainRanking: DraftOf<typeof villainRankingTable> = { allMax: 50 };
