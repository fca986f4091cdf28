// Four shops whose goods change twice a day, and the workshops that take things apart.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type {
  equipResolveTable,
  heroResolveTable,
  heroShopTable,
  heroSoulResolveTable,
  treasureRebornTable,
  treasureResolveTable,
} from '../common/tables/recruit.ts';
import { equipID } from './equipment.ts';
import { heroID, soulID } from './hero.ts';
import { cast } from './heroes.ts';
import { items, SCROLL_ORDER } from './items.ts';
import { pets, type Treasure, talismans } from './treasures.ts';

type Shop = DraftOf<typeof heroShopTable>;
type Goods = NonNullable<Shop['goods']>[number];

const { GOLD, MONEY, SOUL, EQUIP_PIECE, HERO_SOUL, MAGIC_EQUIP_ESSENCE, PET_ESSENCE } = SystemID;

const names = new Map<number, string>([
  ...(items.items ?? []).map(item => [item.id, item.name ?? ''] as const),
  ...cast.map((cat, n) => [heroID(2, n), cat.names[2]] as const),
  ...[...talismans, ...pets].map(one => [one.id, one.name] as const),
]);

const goods = (
  id: number,
  quality: number,
  weight: number,
  [itemID, number]: readonly [id: number, amount: number],
  [costID, costNumber]: readonly [id: number, amount: number],
): Goods => ({ id, itemID, number, costID, costNumber, quality, weight, name: names.get(itemID) ?? '' });

const VIP_LEVELS = Array.from({ length: 11 }, (_, vip) => vip);
const HALF_DAY = 12 * 60 * 60 * 1000;

const shop = (
  list: Goods[],
  show: number[],
  free: number,
  most: (vip: number) => number,
  refreshPrice: number,
): Shop => ({
  openLv: 1,
  refreshInterval: HALF_DAY,
  goods: list,
  show: show.map((number, index) => [index + 1, number]),
  refreshFreeNumber: VIP_LEVELS.map(vip => [vip, vip === 0 ? free : free + 1]),
  refreshMaxNumber: VIP_LEVELS.map(vip => [vip, most(vip)]),
  playerRefreshCost: { id: MONEY, amount: refreshPrice },
});

/** Those whom only loyal players get: the last three. */
const FOR_SALE = cast.length - 3;
const pills = [50, 200, 500];
const souls = [5, 20, 50];
const heroGoods = [
  ...pills.map(amount => [1, 300, [610017, amount], [HERO_SOUL, amount / 2]] as const),
  ...souls.map(amount => [1, 300, [SOUL, amount], [HERO_SOUL, amount * 6]] as const),
  [1, 100, [610017, pills[1]!], [MONEY, 60]] as const,
  [1, 100, [SOUL, souls[1]!], [MONEY, 80]] as const,
  ...cast.flatMap((_, n) => [
    [2, 100, [soulID(heroID(1, n)), 5], [HERO_SOUL, 75]] as const,
    [2, 40, [soulID(heroID(1, n)), 5], [MONEY, 75]] as const,
    [2, 40, [soulID(heroID(2, n)), 5], [HERO_SOUL, 250]] as const,
    [2, 20, [soulID(heroID(2, n)), 5], [MONEY, 250]] as const,
  ]),
  ...cast.slice(0, FOR_SALE).map((_, n) => [2, 2, [heroID(2, n), 1], [MONEY, 2000]] as const),
];

export const heroShop = shop(
  heroGoods.map(([quality, weight, item, cost], index) => goods(10101 + index, quality, weight, item, cost)),
  [2, 4],
  10,
  vip => 10 + 5 * vip,
  5,
);

/** The first piece of each quality in a chain. */
const QUALITY_PLACES = [0, 1, 3, 6, 10];
const gearPrices = [25, 120, 500, 1800, 6500];
const scrollPrices = [20, 30, 60, 120, 240];
const materialPrices = [8, 12, 20, 35, 60, 12, 20, 35, 60];

export const equipShop = shop(
  [
    ...[0, 1, 2, 3].flatMap(slot =>
      [0, 1, 2].flatMap(career =>
        QUALITY_PLACES.map((place, quality) => {
          const id = 20001 + (slot * 3 + career) * 5 + quality;
          const piece = [equipID(slot, career, place), 1] as const;
          return goods(id, 1, 200 - 45 * quality, piece, [EQUIP_PIECE, gearPrices[quality]!]);
        }),
      ),
    ),
    ...[0, 1, 2, 3].flatMap(slot =>
      SCROLL_ORDER.map((digit, stage) =>
        goods(20401 + slot * 5 + stage, 2, 100, [610020 + slot * 10 + digit, 5], [EQUIP_PIECE, scrollPrices[stage]!]),
      ),
    ),
    ...materialPrices.map((price, index) => goods(20601 + index, 3, 100, [610002 + index, 10], [EQUIP_PIECE, price])),
  ],
  [2, 3, 4],
  3,
  vip => [3, 4, 5, 6, 7, 8, 10, 12, 14, 16, 18][vip]!,
  20,
);

/** What a whole one costs in essence, by quality; diamonds go five times as far. */
const WHOLE = [500, 2000, 5000];
const DIAMOND_WORTH = 5;

function treasureShop(list: readonly Treasure[], essence: number, levelItem: number, stepItem: number): Shop {
  const both = (price: number) =>
    [
      [essence, Math.ceil(price)],
      [MONEY, Math.ceil(price / DIAMOND_WORTH)],
    ] as const;
  const supplies = (group: number, first: number, item: number, each: number, sizes: number[]) =>
    sizes.flatMap((amount, index) =>
      both(amount * each).map((cost, way) =>
        goods(first + index * 2 + way, group, way ? 50 : 100, [item, amount], cost),
      ),
    );
  return shop(
    [
      ...supplies(1, 20001, levelItem, 0.2, [300, 600, 1000, 2000]),
      ...supplies(2, 20101, stepItem, 4, [10, 20, 50, 100]),
      ...list.flatMap((one, index) =>
        [2, 5, 10].flatMap((amount, size) =>
          both((WHOLE[one.quality - 1]! * amount * 1.1) / one.pieceNum).map((cost, way) =>
            goods(20201 + index * 6 + size * 2 + way, 3, 120 - 30 * one.quality, [one.pieceID, amount], cost),
          ),
        ),
      ),
      ...list.flatMap((one, index) =>
        both(WHOLE[one.quality - 1]!).map((cost, way) =>
          goods(20691 + index * 2 + way, 3, 16 - 4 * one.quality, [one.id, 1], cost),
        ),
      ),
    ],
    [1, 1, 4],
    7,
    vip => 7 + 4 * vip,
    10,
  );
}

export const talismanShop = treasureShop(talismans, MAGIC_EQUIP_ESSENCE, 610013, 610014);
export const petShop = treasureShop(pets, PET_ESSENCE, 610015, 610016);

const QUALITIES = [1, 2, 3];
const pay = (id: number, amount: number) => [{ id, amount }];

export const heroResolve: DraftOf<typeof heroResolveTable> = {
  help: `1.喵喵重生后变为1级；
2.返还所有消耗的金币、猫粮和道具；
3.只有未上阵的喵喵才能选择重生；
4.喵喵重生不会影响穿戴身上的装备。`,
  cost: [1, 2, 3, 4, 5].map(star => [star, 10]),
};

export const equipResolve: DraftOf<typeof equipResolveTable> = {
  help: `1.所有装备可分解，按照装备等级和品阶返还材料；
2.返还所有强化过程中消耗的金币；
3.返还所有装备升阶消耗的道具。`,
  cost: [1, 2, 3, 4, 5].flatMap(quality =>
    Array.from({ length: quality }, (_, star) => ({ quality, star, gold: 1000 })),
  ),
  makeUp: pay(EQUIP_PIECE, 5),
};

const ESSENCE = [200, 800, 2000];
const resolve = (help: string, essence: number): DraftOf<typeof treasureResolveTable> => ({
  help,
  cost: QUALITIES.map(quality => [quality, pay(GOLD, 20000)]),
  extraReward: QUALITIES.map(quality => [quality, pay(essence, ESSENCE[quality - 1]!)]),
});
const reborn = (help: string): DraftOf<typeof treasureRebornTable> => ({
  help,
  cost: QUALITIES.map(quality => [quality, pay(MONEY, 30)]),
});

export const magicEquipResolve = resolve(
  `1:宝物分解后消失，同时折算并返还对应的宝物精华；
2：返还宝物培养过程中消耗的培养丹；
3：返还宝物修炼过程中消耗的修炼石。`,
  MAGIC_EQUIP_ESSENCE,
);
export const petResolve = resolve(
  `1:宠物分解后消失，同时折算并返还对应的宠物精华；
2：返还宠物培养过程中消耗的喂养丹；
3：返还宠物修炼过程中消耗的进化石。`,
  PET_ESSENCE,
);
export const magicEquipReborn = reborn(`1:宝物重生后消失，同时折算并返还对应的同类型宝物碎片；
2:返还宝物培养过程中消耗的培养丹；
3:返还宝物修炼过程中消耗的修炼石。`);
export const petReborn = reborn(`1:宠物重生后消失，同时折算并返还对应的同类型宠物碎片；
2:返还宠物培养过程中消耗的喂养丹；
3:返还宠物修炼过程中消耗的进化石。`);

export const heroSoulResolve: DraftOf<typeof heroSoulResolveTable> = {
  help: '喵魂回收后消失，返还相当于英雄商店80%售价的喵魂玉。',
  resolve: [4, 12, 40].map((jade, index) => ({
    quality: index + 2,
    cost: pay(GOLD, 5000),
    extraReward: pay(HERO_SOUL, jade),
  })),
};
