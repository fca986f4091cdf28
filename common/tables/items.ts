// The item table and the bag limits.
import { keyed, number, type RowOf, ref, row, rows, text, within } from './form.ts';
import { items, sources } from './shared.ts';

/** How the contents of a used item are given: all of them, or one drawn by weight. */
export const GetType = { All: 0, Draw: 1 } as const;

const itemForm = {
  id: number('id'),
  name: text('name'),
  /** 1 if the item can be used from the bag. */
  type: number('type', 0),
  /** How many of the item one use consumes; 0 means one. */
  number: number('number', 0),
  sell: number('sell', 0),
  star: number('quality'),
  description: text('description'),
  sellPrice: items('price'),
  getType: within('reward', number('get_type', 0)),
  reward: within(
    'reward',
    rows('items', { id: ref('item', 'items_id'), amount: number('number'), weight: number('weight', 0) }),
  ),
  sources: sources(),
};

export const itemsTable = {
  bag_limit: row('bag_limit', {
    equipMax: number('equip_max'),
    talismanMax: number('magic_equip_max'),
    petMax: number('pet_equip_max'),
  }),
  items: keyed('items', 'id', itemForm),
};

export type ItemTemplateInfo = RowOf<typeof itemForm>;
