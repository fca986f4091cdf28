// What is given for coming by: sign-ins, levels, purchases, invitations, codes.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type {
  activityTable,
  addPayTable,
  collectionTable,
  everydayPayTable,
  firstPayTable,
  growFundTable,
  inviteTable,
  keyTable,
  levelGiftTable,
  shareTable,
  signTable,
  strongerTable,
} from '../common/tables/rewards.ts';
import { TimeActivityID } from '../common/terms/activities.ts';
import { ShareEventID } from '../common/terms/social.ts';

const { GOLD, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE } = SystemID;
const SHINES = 1;

type Amount = [id: number, amount: number];
const list = (...amounts: Amount[]) => amounts.map(([id, amount]) => ({ id, amount }));
const pictured = (...amounts: Amount[]) => amounts.map(([id, amount]) => ({ icon: id, id, amount }));

export const firstPay: DraftOf<typeof firstPayTable> = {
  reward: pictured([GOLD, 200000], [FOOD, 60000]),
  hero: { id: 902028, effect: SHINES },
};

export const addPay: DraftOf<typeof addPayTable> = {
  explain: '充值越多，喵喵越胖',
  thresholds: [[30000000, pictured([GOLD, 10000])]],
};

const BANDS = [
  [1, 35],
  [36, 45],
  [46, 55],
  [56, 65],
  [66, 75],
  [76, 85],
  [86, 90],
  [91, 150],
] as const;
const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];
const FIRST_DAILY_GIFT = 11;

export const everydayPay: DraftOf<typeof everydayPayTable> = {
  buyMax: 1,
  bands: BANDS.map(([lvMin, lvMax], band) => ({
    lvMin,
    lvMax,
    // Sunday is day 0, and the last of the week's gifts.
    days: WEEKDAYS.map(day => [day, FIRST_DAILY_GIFT + 7 * band + ((day + 6) % 7)] as const),
  })),
};

export const growFund: DraftOf<typeof growFundTable> = {
  helpTip: '购买成长基金只需要500钻石，总计可以领取10000钻石',
  funds: [
    {
      vipLv: 3,
      price: { id: MONEY, amount: 500 },
      list: [
        [1, 500],
        [25, 500],
        [35, 1000],
        [45, 1000],
        [50, 1500],
        [55, 1500],
        [60, 2000],
        [65, 2000],
      ].map(([lv, diamonds]) => [lv!, list([MONEY, diamonds!])] as const),
    },
  ],
};

const PARK_CARD = 601004;

export const sign: DraftOf<typeof signTable> = {
  dailyPeriod: 7,
  dailyReward: (
    [
      [[GOLD, 20000]],
      [[FOOD, 8000]],
      [[610013, 800]],
      [[610015, 800]],
      [[610017, 150]],
      [[SOUL, 30]],
      [
        [MONEY, 80],
        [EQUIP_PIECE, 100],
      ],
    ] as Amount[][]
  ).map((rewards, index) => [index + 1, list(...rewards)] as const),
  totalPeriod: 30,
  totalReward: [
    [8, pictured([MONEY, 80], [SOUL, 30], [PARK_CARD, 1])],
    [15, pictured([MONEY, 100], [SOUL, 40], [PARK_CARD, 1])],
    [22, pictured([MONEY, 150], [SOUL, 50], [PARK_CARD, 1])],
    [30, pictured([MONEY, 200], [SOUL, 60], [PARK_CARD, 5])],
  ],
};

const levelGifts: [level: number, ...rewards: Amount[]][] = [
  [10, [MONEY, 5], [VITALITY, 5]],
  [20, [MONEY, 10], [701005, 1]],
  [30, [MONEY, 20], [711004, 1]],
  [40, [MONEY, 50], [VITALITY, 20]],
  [50, [MONEY, 80], [VITALITY, 30]],
  [60, [MONEY, 100], [VITALITY, 35]],
  [70, [MONEY, 100], [VITALITY, 40]],
  [80, [MONEY, 100], [VITALITY, 45]],
  [85, [MONEY, 100], [VITALITY, 45]],
  [90, [MONEY, 100], [VITALITY, 50]],
  [95, [MONEY, 100], [VITALITY, 50]],
  [100, [MONEY, 100], [VITALITY, 50]],
];

export const levelGift: DraftOf<typeof levelGiftTable> = {
  gifts: levelGifts.map(([level, ...rewards]) => ({
    level,
    desc: `等级达到${level}级可领取`,
    rewards: list(...rewards),
  })),
};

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

const codeGifts: [giftID: number, giftType: number, giftName: string, ...rewards: Amount[]][] = [
  [100001, 1, '活动礼包', [GOLD, 60000], [FOOD, 10000], [MONEY, 50]],
  [100002, 2, '活动礼包', [GOLD, 60000], [FOOD, 12000], [MONEY, 50]],
  [100003, 2, '萌新礼包', [GOLD, 50000], [FOOD, 10000], [MONEY, 50]],
  [100004, 1, '喵女仆礼包', [VITALITY, 100], [601003, 2], [GOLD, 50000], [FOOD, 10000]],
  [100005, 1, '喵星人礼包', [VITALITY, 100], [610013, 500], [610015, 500], [610017, 20]],
];

export const key: DraftOf<typeof keyTable> = {
  gifts: codeGifts.map(([giftID, giftType, giftName, ...rewards]) => ({
    giftID,
    giftType,
    giftName,
    giftReward: list(...rewards),
  })),
};

export const collection: DraftOf<typeof collectionTable> = {
  content: `将游戏发送到桌面
下次可以方便进入游戏哦
首次发送奖励30体力+5万金币
添加成功后返回界面领取奖励`,
  reward: list([VITALITY, 30], [GOLD, 50000]),
};

export const share: DraftOf<typeof shareTable> = {
  events: [
    { event_id: ShareEventID.Achievement, title: 'Tindrel', description: '我是一只有理想的猫~' },
    { event_id: ShareEventID.AttackFriend, title: 'Tindrel', description: '怼到片瓦不留，才有真情流露！' },
    { event_id: ShareEventID.RescureHero, title: 'Tindrel', description: '怕高的猫儿在冒汗，快来拯救它吧！' },
    { event_id: ShareEventID.DrawHero, title: '我要SSR', description: '日子不过了？张张都是SSR？' },
    { event_id: ShareEventID.DailyTask, title: 'Tindrel', description: '劲爆！一大波喵星人已来到地球！' },
  ],
};

const SLOTS = 10;

export const invite: DraftOf<typeof inviteTable> = {
  maxFriend: SLOTS,
  maxSend: 6,
  rewards: Array.from({ length: SLOTS }, (_, index) => [index + 1, pictured([GOLD, 30000], [MONEY, 20])]),
  gifts: [
    [1, list([GOLD, 6000])],
    [2, list([VITALITY, 5])],
    [3, list([FOOD, 2000])],
  ],
};

export const stronger: DraftOf<typeof strongerTable> = {
  kinds: [
    {
      id: 1,
      description: '英雄组合',
      advice: [
        { id: 110, name: '冒险解救喵喵', idDescription: '五关必出SR，十关必出SSR！' },
        { id: 250, name: '乐园获得喵喵', idDescription: '积累钻石进行十连抽是获得SSR的好策略。' },
      ],
    },
    {
      id: 2,
      description: '装备战力',
      advice: [
        { id: 621, name: '装备锻造', idDescription: '通过强化装备和进阶装备提升装备战力！' },
        { id: 322, name: '前往副本', idDescription: '收集装备进阶材料。' },
      ],
    },
    {
      id: 3,
      description: '英雄战力',
      advice: [
        { id: 580, name: '英雄升级', idDescription: '提升喵喵等级。' },
        { id: 581, name: '英雄升星', idDescription: '收集魂魄提升喵喵的星级。' },
      ],
    },
    { id: 4, description: '了解一下' },
  ],
};
