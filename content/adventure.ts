// The adventure events, and the seven-star lamp with its bosses.
import { EVENT_ID } from '../common/enums/adventure.ts';
import { SystemID } from '../common/ids.ts';
import type { adventureTable, lampTable, mapLampBossTable } from '../common/tables/adventure.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { rising, round } from './curve.ts';
import { enemyLineup } from './dungeon.ts';
import { heroID, VIP_GIFT_HEROES } from './hero.ts';
import { cast } from './hero-cast.ts';
import { ADVENTURE_CARD, CLOWN_VOUCHER, DRIED_FISH } from './item-ids.ts';

const { HORN, MONEY, VITALITY, FOOD, SOUL, EQUIP_PIECE, MAGIC_EQUIP_ESSENCE, PET_ESSENCE } = SystemID;

/** What may drop at a planet level. Materials join the list about when the player finds a use for them. */
const goodsAt = (lv: number) =>
  [
    { from: 1, id: FOOD, amount: round(260 + lv * 40), weight: 400 },
    { from: 1, id: FOOD, amount: round(780 + lv * 120), weight: 80 },
    { from: 1, id: SOUL, amount: 1 + Math.floor(lv / 6), weight: 160 },
    { from: 2, id: DRIED_FISH, amount: 1, weight: 70 },
    { from: 2, id: HORN, amount: 1, weight: 30 },
    { from: 2, id: CLOWN_VOUCHER, amount: 1, weight: 30 },
    { from: 3, id: EQUIP_PIECE, amount: 2 + Math.floor(lv / 4), weight: 100 },
    { from: 4, id: MAGIC_EQUIP_ESSENCE, amount: 2 + Math.floor(lv / 4), weight: 80 },
    { from: 5, id: PET_ESSENCE, amount: 2 + Math.floor(lv / 4), weight: 80 },
  ]
    .filter(({ from }) => from <= lv)
    .map(({ id, amount, weight }) => ({ id, amount, weight }));

const WILD_PACKS = 24;

const won = (...rewards: [id: number, amount: number][]) => ({
  status: 1,
  multiple: 0,
  rewards: rewards.map(([id, amount]) => ({ id, amount })),
});

const specific: [lamp_lv: number, event: number, adventure_number: number][] = [
  [1, EVENT_ID.DROP_ITEM, 0],
  [1, EVENT_ID.FORTUNE_CAT, 1],
  [1, EVENT_ID.BOSS, 2],
  ...Array.from({ length: 99 }, (_, index): [number, number, number] => {
    const lv = index + 2;
    return [lv, EVENT_ID.BOSS, lv < 4 ? 29 : lv < 10 ? 49 : lv < 20 ? 79 : 99];
  }),
];

export const adventure: DraftOf<typeof adventureTable> = {
  openlv: 1,
  helpDesc: `1.伙计越多，甜点屋的收益越高；
2.冒险时炮轰成功就能抓来伙计，炮轰自己的掌柜则先赎回自由；
3.炮轰成功会毁掉对方店里10%的存货；
4.每位伙计让单位时间的收益提高10%，自己被抓走则降低20%；
5.默认最多连续打工8小时，满了记得回来领；
6.VIP玩家可以打工更久。`,
  cost: [{ id: ADVENTURE_CARD, amount: 1 }],
  eventGoods: rising([
    [1, 510],
    [2, 580],
    [3, 690],
    [100, 6410],
    [101, 6410],
  ]).map((gold, index) => ({ lamp_lv: index + 1, gold, goods: goodsAt(index + 1) })),
  // Four packs roam the first planet, and each later planet adds one.
  wildPacks: Array.from({ length: WILD_PACKS }, (_, index) => ({
    lamp_lv: Math.max(1, index - 2),
    monsters: enemyLineup(index * 3, Math.floor(index / 8), 1000, 3 + (index % 2)),
  })),
  events: [
    {
      event: EVENT_ID.ATTACK_FRIEND,
      effectID: 1011,
      icon: 1,
      name: '遇到闲逛的小伙伴，抓了当伙计！',
      weight: 80,
      openlv: 5,
      // A win multiplies the few coins of the work table's row, a loss the event gold.
      rewardStatuses: [
        { status: 1, weight: 2, least: 300, most: 500 },
        { status: 0, weight: 1, least: 1, most: 1 },
      ],
    },
    {
      event: EVENT_ID.GUESS_RICH,
      effectID: 1011,
      icon: 1,
      name: '嘿嘿，猜一猜谁是土豪！',
      weight: 80,
      openlv: 5,
      rewardStatuses: [
        { status: 1, weight: 1, least: 5, most: 8 },
        { status: 0, weight: 2, least: 1, most: 2 },
      ],
    },
    {
      event: EVENT_ID.TREASURE_BOX,
      effectID: 1021,
      icon: 21,
      name: '天空一声巨响，宝箱从天而降！',
      weight: 180,
      rewardStatuses: [{ status: 1, least: 1, most: 3 }],
    },
    {
      event: EVENT_ID.TREASURY,
      effectID: 1022,
      icon: 22,
      name: '惊现黄金大盗，速速留下钱来！',
      weight: 140,
      rewardStatuses: [{ status: 1, least: 2, most: 5 }],
    },
    {
      event: EVENT_ID.FORTUNE_CAT,
      effectID: 1023,
      icon: 23,
      name: '向招财猫祈祷，获得大量金币！',
      weight: 60,
      rewardStatuses: [{ status: 1, least: 5, most: 10 }],
    },
    {
      event: EVENT_ID.DRUM_STICK,
      effectID: 1031,
      icon: 31,
      name: '啃个鸡腿增加一次冒险！',
      weight: 80,
      rewardStatuses: [won([ADVENTURE_CARD, 1])],
    },
    {
      event: EVENT_ID.BEAUTY_SHOWER,
      effectID: 1032,
      icon: 32,
      name: '嘿嘿，喵，鼻血下来了。',
      weight: 80,
      rewardStatuses: [won([VITALITY, 5])],
    },
    {
      event: EVENT_ID.PK,
      effectID: 1041,
      icon: 1,
      name: '铲屎君请留步，可否切磋切磋。',
      weight: 100,
      openlv: 8,
      rewardStatuses: [won([MONEY, 4]), { ...won([MONEY, 2]), status: 0 }],
    },
    { event: EVENT_ID.BATTLE, effectID: 1041, name: '遇上野怪，身上不少好东西吧！', weight: 200 },
    { event: EVENT_ID.BOSS, effectID: 1043, name: '喵，终于遇到监牢守卫了，快去挑战。' },
    { event: EVENT_ID.DROP_ITEM, icon: 51, name: '如意如意，如我心意！', weight: 60 },
  ],
  specific: specific.map(([lamp_lv, event, adventure_number]) => ({ lamp_lv, event, adventure_number })),
  fakeNumber: rising([
    [1, 3000],
    [27, 25000],
  ]).map((small, index) => ({ lamp_lv: index + 1, small, large: small * 50 })),
};

const PLANET_LEVELS = 100;

/** By house, the weights of an R, an SR and an SSR hero. The first house is the ordinary one: any rank may come. */
const HOUSES = [
  [100, 10, 2],
  [0, 100, 0],
  [0, 0, 100],
];
/** The first rescue always frees 瞌睡渔夫: the tutorial goes on with him. */
const FIRST_RESCUE = { house: 4, hero: 901002, star: 1, weight: 100 };

export const lamp: DraftOf<typeof lampTable> = {
  challengeCosts: Array.from({ length: PLANET_LEVELS }, (_, index) => [index + 1, 0]),
  maxDipperLv: 7,
  special: [
    { every: 1, house: 1 },
    { every: 5, house: 2 },
    { every: 10, house: 3 },
    { first: 1, house: FIRST_RESCUE.house },
  ],
  heroes: [
    ...HOUSES.flatMap((weights, index) =>
      weights.flatMap((weight, rank) =>
        cast.map((_, n) => ({ house: index + 1, hero: heroID(rank, n), star: 1, weight })),
      ),
    ).filter(({ hero, weight }) => weight > 0 && !VIP_GIFT_HEROES.has(hero)),
    FIRST_RESCUE,
  ],
};

const guardPower = rising([
  [1, 250],
  [2, 1500],
  [5, 9000],
  [20, 60000],
  [PLANET_LEVELS, 600000],
]);

export const mapLampBoss: DraftOf<typeof mapLampBossTable> = {
  boss: guardPower.map((power, index) => ({
    lv: index + 1,
    name: `${index + 1}号监牢守卫`,
    stars: 7,
    monsters: enemyLineup(index * 5, Math.min(6, Math.floor(index / 8)), power, index === 0 ? 1 : 5, true),
  })),
};
