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

/** What a duel costs, by the highest level of the band. */
export const contestTable = {
  costPk: keyed('contest', 'lvMax', { lvMin: number('lv_min'), lvMax: number('lv_max'), cost: price() }),
};
