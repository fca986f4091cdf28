// The formation table: its positions, and how many heroes may fight.
import type { DraftOf } from '../common/tables/form.ts';
import type { matrixTable } from '../common/tables/hero.ts';

/** Two rows of three positions, the second of them closed; five heroes from the first level on. */
export const matrix: DraftOf<typeof matrixTable> = {
  positionStatusMap: [1, 0, 1, 1, 1, 1].map((status, index) => [index + 1, status]),
  positionOpenMap: [1, 2, 3, 4, 5].map(heroes => [heroes, 1]),
};
