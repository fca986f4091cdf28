// The four piece shops, whose goods change twice a day.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { heroShopTable } from '../common/tables/shop.ts';
import { equipID } from './equipment.ts';
import { heroID, soulID, VIP_GIFT_HEROES } from './hero.ts';
import { cast } from './hero-cast.ts';
import { BREAK_PILL, PET_PILL, PET_STONE, TALISMAN_PILL, TALISMAN_STONE } from './item-ids.ts';
import { items, SCROLL_ORDER } from './items.ts';
import { pets, type Treasure, talismans } from './treasure-cast.ts';
import { VIP_LEVELS } from './vip-levels.ts';

const { MONEY, SOUL, EQUIP_PIECE, HERO_SOUL, MAGIC_EQUIP_ESSENCE, PET_ESSENCE } = SystemID;

type Shop = DraftOf<typeof heroShopTable>;
type Goods = NonNullable<Shop['goods']>[number];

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

const ssrHeroes = cast.map((_, n) => heroID(2, n)).filter(id => !VIP_GIFT_HEROES.has(id));
const pills = [50, 200, 500];
const souls = [5, 20, 50];
const heroGoods = [
  ...pills.map(amount => [1, 300, [BREAK_PILL, amount], [HERO_SOUL, amount / 2]] as const),
  ...souls.map(amount => [1, 300, [SOUL, amount], [HERO_SOUL, amount * 6]] as const),
  [1, 100, [BREAK_PILL, pills[1]!], [MONEY, 60]] as const,
  [1, 100, [SOUL, souls[1]!], [MONEY, 80]] as const,
  ...cast.flatMap((_, n) => [
    [2, 100, [soulID(heroID(1, n)), 5], [HERO_SOUL, 75]] as const,
    [2, 40, [soulID(heroID(1, n)), 5], [MONEY, 75]] as const,
    [2, 40, [soulID(heroID(2, n)), 5], [HERO_SOUL, 250]] as const,
    [2, 20, [soulID(heroID(2, n)), 5], [MONEY, 250]] as const,
  ]),
  ...ssrHeroes.map(id => [2, 2, [id, 1], [MONEY, 2000]] as const),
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

/** The price of a whole talisman or pet in essence, by quality. */
const WHOLE_PRICES = [500, 2000, 5000];
const ESSENCE_PER_DIAMOND = 5;

function treasureShop(list: readonly Treasure[], essence: number, levelItem: number, stepItem: number): Shop {
  const both = (price: number) =>
    [
      [essence, Math.ceil(price)],
      [MONEY, Math.ceil(price / ESSENCE_PER_DIAMOND)],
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
          both((WHOLE_PRICES[one.quality - 1]! * amount * 1.1) / one.pieceNum).map((cost, way) =>
            goods(20201 + index * 6 + size * 2 + way, 3, 120 - 30 * one.quality, [one.pieceID, amount], cost),
          ),
        ),
      ),
      ...list.flatMap((one, index) =>
        both(WHOLE_PRICES[one.quality - 1]!).map((cost, way) =>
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

export const talismanShop = treasureShop(talismans, MAGIC_EQUIP_ESSENCE, TALISMAN_PILL, TALISMAN_STONE);
export const petShop = treasureShop(pets, PET_ESSENCE, PET_PILL, PET_STONE);
