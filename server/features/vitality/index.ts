// Vitality regenerates over time, can be bought for diamonds, and is given twice a day at the banquet.

import { TaskType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { wasDoneToday } from '../../../common/rules/recharge.ts';
import { pricesOfDay } from '../../../common/rules/recharge-vip.ts';
import { banquetRefusal, regenerated } from '../../../common/rules/vitality.ts';
import type { Feature } from '../../core/feature.ts';
import { playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { vipOf } from '../recharge/index.ts';
import { countProgress } from '../welfare/progress.ts';

const banquets = playerRecord('banquet', () => ({ last: 0 }), ['last']);

export const vitality: Feature = {
  // Vitality has no timer: what has regenerated is worked out from the time that has passed when
  // the player is opened.
  open(player) {
    const { tables, record, transaction } = player;
    // Purchases and gifts may go above the cap. Such an amount is left as it is, neither growing
    // nor cut back.
    if (record.user.vitality >= tables.power.powerMax) return;
    Object.assign(record.user, regenerated(tables, record.user, vipOf(player), transaction.now));
  },

  signIn(player) {
    player.send('s2c_everyday_vitality_data_notify', { last_get_time: banquets(player).last });
  },

  requests: {
    c2s_buy_vitality_request(player) {
      const { record, tables, transaction } = player;
      const { prowerNumber, numbers } = tables.buy_power;
      // The stored count holds only for the day of the last purchase. On a later day it is read as
      // 0, so nothing has to reset it at midnight.
      const bought = wasDoneToday(record.user.buyTime, transaction.now) ? record.user.buyTimes : 0;
      // The purchases made so far are the index of the next price. With a single price for the
      // day, the first purchase finds it at 0 and the second finds nothing at 1, which is the
      // limit.
      const price = pricesOfDay(numbers, vipOf(player))[bought] ?? refuse(MSG_ERROR_CODE.eEC_Vitality_BuyLimit);
      player.take([{ id: SystemID.MONEY, amount: price }]).give([{ id: SystemID.VITALITY, amount: prowerNumber }]);
      // Count and time are written together, because the count means nothing without its day.
      Object.assign(record.user, { buyTimes: bought + 1, buyTime: transaction.now });
      countProgress(player, TaskType.BuyVitality);
    },

    c2s_everyday_vitality_get_request(player) {
      const banquet = banquets(player);
      const refusal = banquetRefusal(player.tables, banquet.last, player.transaction.now);
      if (refusal) refuse(refusal);
      player.give(player.tables.everyday_get_power.reward);
      // banquetRefusal judges the next request by this time, so a second helping at the same
      // banquet is refused.
      banquet.last = player.transaction.now;
    },
  },
};
