// Friends and duels.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { contestTable, friendTable } from '../common/tables/friend.ts';

const { GOLD, VITALITY } = SystemID;

export const friend: DraftOf<typeof friendTable> = {
  numberMax: 50,
  getMax: 10,
  openLv: 1,
  recommendNumber: 20,
  addFriendCDTime: 5000,
  rewardItem: [{ id: VITALITY, amount: 5 }],
};

export const contest: DraftOf<typeof contestTable> = {
  costPk: [20, 40, 60, 80, 100].map(lvMax => ({ lvMin: lvMax - 19, lvMax, cost: { id: GOLD, amount: 1000 } })),
};
