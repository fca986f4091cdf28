// The diamond shop, whose goods are the same for everybody and never sell out.

import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { shopPurchase } from '../../../common/rules/shop.ts';
import type { Feature } from '../../core/feature.ts';
import { refuse } from '../../core/transaction.ts';
import { countProgress } from '../welfare/progress.ts';

export const shop: Feature = {
  requests: {
    c2s_shop_buy_goods_request(player, { goods_id = 0, goods_num = 0 }) {
      const goods = player.tables.shop.goods.get(goods_id) ?? refuse(MSG_ERROR_CODE.eEC_Shop_NotFound);
      if (goods_num === 0) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      const { cost, gain } = shopPurchase(goods, goods_num);
      player.take([cost]).checkRoom([gain]).give([gain]);
      countProgress(player, TaskType.Shop);
      return { goods_id, goods_num };
    },
  },
};
