// What many tables have in common.
import { number, type RowOf, ref, rows, text } from './form.ts';

/** An item and how many of it: a cost, a reward, a drop. */
export interface ItemInfo {
  readonly id: number;
  readonly amount: number;
}

/** Costs and rewards: children that each name an item and its amount. */
export function items(tag: string, amount = 'number', id = 'id') {
  return rows(tag, { id: ref('item', id), amount: number(amount) });
}

const sourceForm = { systemModule: ref('function', 'id'), desc: text('desc'), star: number('star_number', 0) };

/** A place where something is to be had: the feature that leads there, its name, and how good it is at that. */
export type ItemSourceInfo = RowOf<typeof sourceForm>;

export const sources = () => rows('source', sourceForm);
