// The lengths of the ranking lists.
import { number, within } from './form.ts';

export const rankingTable = {
  moneyMax: within('all', number('money_max')),
  heroMax: within('all', number('hero_max')),
  gradeMax: within('all', number('grade_max')),
};

export const villainRankingTable = { allMax: number('all_max') };
