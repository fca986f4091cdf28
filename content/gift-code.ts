// The gifts that gift codes give.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { keyTable } from '../common/tables/gift-code.ts';
import { BREAK_PILL, PET_PILL, TALISMAN_PILL } from './item-ids.ts';
import { type Amount, list } from './reward-lists.ts';

const { GOLD, MONEY, VITALITY, FOOD } = SystemID;

const codeGifts: [giftID: number, giftType: number, giftName: string, ...rewards: Amount[]][] = [
  [100001, 1, '活动礼包', [GOLD, 60000], [FOOD, 10000], [MONEY, 50]],
  [100002, 2, '活动礼包', [GOLD, 60000], [FOOD, 12000], [MONEY, 50]],
  [100003, 2, '萌新礼包', [GOLD, 50000], [FOOD, 10000], [MONEY, 50]],
  [100004, 1, '喵女仆礼包', [VITALITY, 100], [601003, 2], [GOLD, 50000], [FOOD, 10000]],
  [100005, 1, '喵星人礼包', [VITALITY, 100], [TALISMAN_PILL, 500], [PET_PILL, 500], [BREAK_PILL, 20]],
];

export const key: DraftOf<typeof keyTable> = {
  gifts: codeGifts.map(([giftID, giftType, giftName, ...rewards]) => ({
    giftID,
    giftType,
    giftName,
    giftReward: list(...rewards),
  })),
};
