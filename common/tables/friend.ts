// Friends and duels.
import { keyed, number, within } from './form.ts';
import { items, price } from './shared.ts';

export const friendTable = {
  numberMax: within('friend', number('number_max')),
  getMax: within('friend', number('get_max')),
  openLv: within('friend', number('openlv')),
  recommendNumber: within('friend', number('recommend_number')),
  addFriendCDTime: within('friend', number('cd')),
  rewardItem: within('gift', items('reward')),
};

/** The cost of a duel by level band, keyed by the band's highest level. */
export const contestTable = {
  costPk: keyed('contest', 'lvMax', { lvMin: number('lv_min'), lvMax: number('lv_max'), cost: price() }),
};
