// The parts of random names, and the cost of renaming.
import { keyed, number, type RowOf, ref, within, words } from './form.ts';

export const randomNameTable = {
  familyNames: within('family_name', words('family_name')),
  lastNames: within('last_name', words('last_name')),
};

const renameForm = {
  /** The range of previous renames to which this price applies. */
  reviseMin: number('number_min'),
  reviseMax: number('number_max'),
  id: ref('item', 'id'),
  number: number('number'),
};

export const renameTable = { rename: keyed('rename', 'reviseMax', renameForm) };

export type RenameInfo = RowOf<typeof renameForm>;
