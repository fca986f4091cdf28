import { keyed, number, type RowOf, row, text, within } from './form.ts';
import { items } from './shared.ts';

const payForm = {
  payID: number('pay_id'),
  /** 1 when the first purchase gives more: `firstMul` times as much. */
  double: number('double'),
  name: text('name'),
  /** In fen. */
  price: number('price'),
  rewards: items('goods'),
};

export const payTable = {
  firstMul: within('pay', number('multiple', 2)),
  goods: within('pay', keyed('pay_list', 'payID', payForm)),
};

export const monthCardTable = {
  month: row('month', {
    requestId: number('month_id'),
    /** How long one card lasts, in seconds. */
    vipTime: number('month_time'),
    vitality: number('power_number', 0),
    /** Diamonds given with the card. */
    money: number('emoney_number'),
    /** What it gives every day. */
    rewards: items('reward'),
  }),
};

export type PayInfo = RowOf<typeof payForm>;
