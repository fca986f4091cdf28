// Field forms and types that many tables share.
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

/** Reward items that may have their own icon and a glow. */
export const rewardItems = (tag: string) =>
  rows(tag, { icon: number('icon', 0), id: ref('item', 'id'), amount: number('number'), effect: number('effect', 0) });

/** One monster of a line-up. A fight scales its template to the fighting power `combat`. */
export const monsterForm = {
  id: ref('monster', 'id'),
  star: number('star'),
  /** The monster's formation position, 1 to 6. */
  site: number('site'),
  combat: number('combat', 0),
};

export const monsters = () => rows('monster_id', monsterForm);

export type MonsterSite = RowOf<typeof monsterForm>;

const sourceForm = { systemModule: ref('function', 'id'), desc: text('desc'), star: number('star_number', 0) };

/** A source of an item: the feature that gives it, a description, and a star rating. */
export type ItemSourceInfo = RowOf<typeof sourceForm>;

export const sources = () => rows('source', sourceForm);

/** A day's successive purchases, each with the VIP level that it needs and its diamond price. */
export const dailyPrices = () => rows('numbers', { vip: number('vip'), emoney: number('emoney') });

export const statistics = { hp: number('hp', 0), atk: number('atk', 0), def: number('def', 0) };
