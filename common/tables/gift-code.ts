// The gifts that gift codes give.
import { keyed, number, type RowOf, text } from './form.ts';
import { items } from './shared.ts';

const keyForm = {
  giftID: number('gift_id'),
  giftType: number('gift_type'),
  giftName: text('gift_name'),
  giftReward: items('gift'),
};

/**
 * The second argument names a field of `keyForm`, here the one read from `gift_id`, so rename both
 * together.
 */
export const keyTable = { gifts: keyed('key', 'giftID', keyForm) };
export type KeyInfo = RowOf<typeof keyForm>;
