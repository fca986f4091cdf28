// The shop, the privileges of those who pay, the lucky cat, and vitality.
import { SystemID } from '../common/ids.ts';
import type {
  buyPowerTable,
  everydayGetPowerTable,
  fortuneTable,
  powerTable,
  shopTable,
  vipTable,
} from '../common/tables/economy.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { ShopItemListType, ShopItemSaleType } from '../common/terms/shops.ts';
import { rising } from './curve.ts';

const { GOLD, VITALITY, FOOD, SOUL, HERO_SOUL } = SystemID;
const { NORMAL, HOT, RECOMMEND } = ShopItemSaleType;

const goods: [
  shopID: number,
  saleType: number,
  icon: number,
  id: number,
  number: number,
  price: number,
  name: string,
][] = [
  [2010, NORMAL, FOOD, FOOD, 6000, 10, '猫粮'],
  [2020, RECOMMEND, 600031, FOOD, 100000, 150, '猫粮'],
  [2030, NORMAL, 601010, 601010, 1, 10, '冒险卡'],
  [2040, RECOMMEND, 601010, 601010, 20, 180, '冒险卡'],
  [2050, NORMAL, 600011, 600011, 1, 8, '护盾'],
  [2060, RECOMMEND, 600011, 600011, 5, 30, '护盾'],
  [2070, NORMAL, 600051, SystemID.HORN, 1, 5, '小喇叭'],
  [2080, NORMAL, 601002, 601002, 1, 20, '小丑卡'],
  [2090, HOT, 601004, 601004, 1, 230, '乐园卡'],
  [2100, NORMAL, SystemID.EQUIP_PIECE, SystemID.EQUIP_PIECE, 100, 50, '喵星陨石'],
];

const recharge: [payID: number, icon: number, name: string][] = [
  [9, SystemID.VIP, 'VIP月卡'],
  [2, 600090, '钻石x60'],
  [3, 600091, '钻石x120'],
  [4, 600092, '钻石x300'],
  [68, 600093, '钻石x640'],
  [67, 600094, '钻石x1280'],
  [10, 600095, '钻石x3600'],
  [8, 600096, '钻石x7120'],
];

export const shop: DraftOf<typeof shopTable> = {
  shopOpenLv: 1,
  goods: goods.map(([shopID, saleType, icon, itemID, number, emoney, name]) => ({
    shopID,
    icon,
    listType: ShopItemListType.ITEM,
    saleType,
    name: `${name}x${number}`,
    itemID,
    number,
    emoney,
  })),
  recharge: recharge.map(([shopID, icon, name]) => ({
    shopID,
    icon,
    listType: ShopItemListType.RECHARGE,
    saleType: NORMAL,
    name,
  })),
};

const SHINES = 1;
type Gift = [id: number, number: number, effect?: number];

const levels: [fen: number, ...gifts: Gift[]][] = [
  [0, [GOLD, 30000], [FOOD, 10000]],
  [600, [GOLD, 100000], [FOOD, 30000], [VITALITY, 50], [500002, 1]],
  [3000, [GOLD, 300000], [FOOD, 100000], [VITALITY, 200], [701002, 1]],
  [7000, [GOLD, 500000], [FOOD, 200000], [610013, 20000], [502004, 1]],
  [18000, [GOLD, 700000], [FOOD, 300000], [610015, 20000], [711005, 1]],
  [35000, [SOUL, 100], [610017, 1500], [522004, 1], [502004, 1]],
  [55000, [SOUL, 150], [610013, 40000], [610015, 40000], [903028, 1, SHINES]],
  [80000, [SOUL, 200], [610014, 1500], [500007, 1, SHINES], [702003, 1, SHINES]],
  [120000, [SOUL, 350], [HERO_SOUL, 1000], [610017, 5000], [903029, 1, SHINES]],
  [200000, [SOUL, 700], [510007, 1, SHINES], [520007, 1, SHINES], [712002, 1, SHINES]],
  [300000, [SOUL, 1000], [HERO_SOUL, 2000], [502011, 1, SHINES], [903030, 1, SHINES]],
];

const byLevel = (...values: number[]) => values.map((value, vip) => [vip, value] as const);

const HOUR = 60 * 60;
const vitality = [0, 0, 0, 1, 1, 2, 2, 3, 3, 3, 4];
const workHours = [0, 0, 2, 2, 4, 4, 6, 6, 8, 8, 10];
const gifts = [0, 2, 4, 6, 8, 10, 15, 15, 20, 20, 25];
const friends = [0, 10, 20, 30, 40, 50, 70, 90, 110, 130, 150];

/** What is new on a level; all that went before stays. */
const NEWS: Readonly<Record<number, string[]>> = {
  1: ['名字变成红色，很远就能看见'],
  2: ['一键领取、一键赠送好友体力'],
  3: ['战斗可以跳过，直接看结果'],
};

function privileges(vip: number): string {
  if (vip === 0) return '1.欢迎来到喵星，零食自备，毛线管够';
  const lines = [
    ...(NEWS[vip] ?? []),
    ...(vitality[vip]! > vitality[vip - 1]! ? [`每次恢复体力时多恢复${vitality[vip]}点`] : []),
    ...(workHours[vip]! > workHours[vip - 1]! ? [`甜点屋打工时间上限增加${workHours[vip]}小时`] : []),
    ...(gifts[vip]! > gifts[vip - 1]! ? [`每天多领${gifts[vip]}次好友体力`] : []),
    `好友上限增加${friends[vip]}位`,
    '购买体力、招财猫和副本的次数更多',
  ];
  return [`{-1,color=#ff7800,包含VIP${vip - 1}所有特权}`, ...lines.map((line, index) => `${index + 1}.${line}`)].join(
    '\n',
  );
}

export const vip: DraftOf<typeof vipTable> = {
  rewards: levels.map(([money, ...items], vipLv) => ({
    vipLv,
    money,
    description: privileges(vipLv),
    items: items.map(([id, number, effect = 0]) => ({ id, number, effect })),
  })),
  vipVitality: byLevel(...vitality),
  vipWork: byLevel(...workHours.map(hours => hours * HOUR)),
  vipGift: byLevel(...gifts),
  vipFriend: byLevel(...friends),
  vipName: byLevel(0, 1),
  vipOnceGet: [
    [0, 0],
    [2, 1],
  ],
  vipOnceGive: [
    [0, 0],
    [2, 1],
  ],
  vipBattle: [
    [0, 0],
    [3, 1],
  ],
};

const pricesBy = (prices: readonly number[][]) => prices.flatMap((own, vip) => own.map(emoney => ({ vip, emoney })));

export const fortune: DraftOf<typeof fortuneTable> = {
  openLv: 12,
  helpDescption: `1.每日0点重置次数；
2.每天可以免费招财2次；
3.免费次数用完后，招财需要消耗不同数量的钻石；
4.每天可以招财5次，VIP等级越高次数越多；
5.猫爪一挥，金币最多翻50倍，见者有份。`,
  eventGold: rising([
    [1, 520],
    [2, 540],
    [3, 560],
    [10, 710],
    [20, 1000],
    [50, 2970],
    [100, 7610],
  ]).map((gold, index) => [index + 1, gold]),
  numbers: pricesBy([
    [0, 0, 2, 2, 4],
    [4, 6, 6, 8, 8],
    [10, 10, 10, 12, 12],
    [12, 14, 14, 14, 16],
    [16, 16, 18, 18, 18],
    [20, 20, 20, 22, 22],
    [22, 24, 24, 24, 26],
    [26, 26, 28, 28, 28],
    [30, 30, 30, 30, 30],
    [35, 35, 35, 35, 35],
    [40, 40, 40, 40, 40],
  ]),
  crits: [
    [2, 1000],
    [4, 2700],
    [8, 3000],
    [12, 2000],
    [16, 1000],
    [20, 300],
    [24, 200],
    [30, 150],
    [50, 100],
  ].map(([crit, weight]) => ({ crit: crit!, weight: weight!, news: crit! < 20 ? 0 : 4001 })),
};

export const power: DraftOf<typeof powerTable> = {
  powerMax: 300,
  cd: 30 * 60,
  number: 10,
  powerHelp: `1.每30分钟恢复10点体力，VIP恢复得更多；
2.自然恢复的上限是300点，吃下去的不算；
3.每天11点和17点有宴会，每次可领50点；
4.好友每天会送你体力，记得回礼；
5.实在等不及，可以用钻石买小鱼干。`,
};

export const buyPower: DraftOf<typeof buyPowerTable> = {
  prowerNumber: 50,
  numbers: pricesBy([[15], [30], [], [30], [30], [45], [45], [45], [60, 60], [60, 80], [80, 80]]),
};

export const everydayGetPower: DraftOf<typeof everydayGetPowerTable> = {
  openLv: 1,
  help: '11-13点、17-19点参加宴会可以恢复50点体力哦',
  reward: [{ id: VITALITY, amount: 50 }],
  times: [
    { openTime: '11:00', endTime: '13:00' },
    { openTime: '17:00', endTime: '19:00' },
  ],
};
