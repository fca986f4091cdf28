// What many tables have in common.
import { beside, number, type RowOf, ref, rows, text } from './form.ts';

/** An item and how many of it: a cost, a reward, a drop. */
export interface ItemInfo {
  readonly id: number;
  readonly amount: number;
}

/** Costs and rewards: children that each name an item and its amount. */
export function items(tag: string, amount = 'number', id = 'id') {
  return rows(tag, { id: ref('item', id), amount: number(amount) });
}

/** One item and its amount, named among the attributes of an element. */
export function price(id = 'id', amount = 'number') {
  return beside({ id: ref('item', id), amount: number(amount) });
}

/** Items of which each has a picture of its own choice, and may shine. */
export const rewardItems = (tag: string) =>
  rows(tag, { icon: number('icon', 0), id: ref('item', 'id'), amount: number('number'), effect: number('effect', 0) });

/** A side of monsters; a fight scales each to its fighting power. */
export const monsterForm = {
  id: ref('monster', 'id'),
  star: number('star'),
  /** Position 1 to 6. */
  site: number('site'),
  combat: number('combat', 0),
};
export const monsters = () => rows('monster_id', monsterForm);

export type MonsterSite = RowOf<typeof monsterForm>;

const sourceForm = { systemModule: ref('function', 'id'), desc: text('desc'), star: number('star_number', 0) };

/** A place where something is to be had: the feature that leads there, its name, and how good it is at that. */
export type ItemSourceInfo = RowOf<typeof sourceForm>;

export const sources = () => rows('source', sourceForm);

/** One more purchase a day each, open from a VIP level on, at a price of its own. */
export const dailyPrices = () => rows('numbers', { vip: number('vip'), emoney: number('emoney') });

export const statistics = { hp: number('hp', 0), atk: number('atk', 0), def: number('def', 0) };
