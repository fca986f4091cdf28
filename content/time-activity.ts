// The time-limited activities.
import { TimeActivityID } from '../common/enums/time-activity.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { activityTable } from '../common/tables/time-activity.ts';

const MAILED = '活动结束，未领取的奖励通过邮件发送';

export const activity: DraftOf<typeof activityTable> = {
  helpTip: [
    [
      TimeActivityID.ContinuityRecharge,
      `1.活动期间仅累计当日充值金额\n2.连续充值金额达到对应档位，可领取对应奖励\n3.${MAILED}`,
    ],
    [TimeActivityID.AddRecharge, `1.活动期间累计所有充值金额\n2.累计充值金额达到对应档位，可领取对应奖励\n3.${MAILED}`],
    [TimeActivityID.VitalityRebate, '1.活动期间仅累计当日消耗体力\n2.当日消耗体力达到对应档位，可领取对应奖励'],
    [
      TimeActivityID.AddConsume,
      `1.活动期间累计所有消耗的钻石\n2.累计消耗的钻石达到对应档位，可领取对应奖励\n3.${MAILED}`,
    ],
    [
      TimeActivityID.DailyConsume,
      `1.活动期间仅累计当日消耗钻石\n2.当日消耗钻石达到对应档位，可领取对应奖励\n3.${MAILED}`,
    ],
    [TimeActivityID.TimeLimitBuy, ''],
    [TimeActivityID.TimitDrop, ''],
    [
      TimeActivityID.LimitShop,
      '1.活动期间副本、冒险等有一定概率获得活动道具\n2.每个档位有对应的限购次数\n3.活动结束，没有使用的活动道具全部回收',
    ],
    [TimeActivityID.FightingTest, '1.活动时间截止时，战力排行前10的玩家可以获得对应奖励\n2.活动结束，奖励通过邮件发放'],
  ],
};
