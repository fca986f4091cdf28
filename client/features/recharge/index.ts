import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { MonthCardProxy } from './MonthCardProxy.ts';
import { RechargeProxy } from './RechargeProxy.ts';

export const recharge: Feature = {
  proxies: [RechargeProxy, MonthCardProxy],
  commands: {
    s2c_recharge_record_notify({ goods_id: ids, total_recharge = 0 }) {
      GameData.RechargeProxy.rechargeValues = total_recharge;
      for (const id of ids) GameData.RechargeProxy.rechargeHistory.add(id);
    },
    s2c_recharge_success_notify({ goods_id = 0, goods_num = 0 }) {
      const price = GameData.tables.pay.goods.named(goods_id)?.price ?? 0;
      GameData.RechargeProxy.rechargeValues += price * goods_num;
      GameData.RechargeProxy.rechargeHistory.add(goods_id);
      GameData.ReminderProxy.changeValue('VIP');
    },
    s2c_vip_expire_time_notify({ vip_expire_time = 0 }) {
      GameData.UserProxy.userInfo.vipExpireTime = vip_expire_time;
      GameData.ReminderProxy.changeValue('VIP');
    },
  },
};
