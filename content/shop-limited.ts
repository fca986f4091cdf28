// The goods of the flash sales and the exchange shops. Limits hold for one player and one round.
import { TimeActivityID, TimeActivityType } from '../common/enums/time-activity.ts';
import { SystemID } from '../common/ids.ts';
import { globalShopType } from '../common/rules/shop-limited.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { globalShopTable } from '../common/tables/shop.ts';
import {
  ADVENTURE_CARD,
  BLUE_GEAR_BOX,
  BREAK_PILL,
  CLOWN_CARD,
  ORANGE_GEAR_BOX,
  PARK_CARD,
  PET_PILL,
  PURPLE_GEAR_BOX,
  TALISMAN_PILL,
} from './item-ids.ts';

const { GOLD, FOOD, SOUL, HERO_SOUL, EQUIP_PIECE } = SystemID;
const SHIELD = 600011;

type Offer = [price: number, formerPrice: number, limit: number, ...contents: [id: number, amount: number][]];

const firstWeekSale: Offer[] = [
  [10, 30, 1, [FOOD, 12_000], [GOLD, 10_000]],
  [30, 80, 1, [ADVENTURE_CARD, 5], [SHIELD, 4]],
  [50, 100, 1, [CLOWN_CARD, 5]],
  [80, 175, 1, [EQUIP_PIECE, 200], [BLUE_GEAR_BOX, 1]],
  [150, 250, 1, [PARK_CARD, 1], [CLOWN_CARD, 1]],
  [480, 840, 1, [PARK_CARD, 3], [FOOD, 100_000]],
];

const dailySale: Offer[] = [
  [20, 50, 1, [FOOD, 20_000], [GOLD, 20_000]],
  [60, 100, 1, [ADVENTURE_CARD, 10]],
  [90, 150, 1, [EQUIP_PIECE, 300]],
  [120, 240, 1, [BREAK_PILL, 200], [SOUL, 5]],
  [160, 320, 1, [TALISMAN_PILL, 1500], [PET_PILL, 1500]],
  [180, 270, 1, [PARK_CARD, 1], [CLOWN_CARD, 2]],
  [1580, 2220, 1, [PARK_CARD, 9], [FOOD, 100_000]],
];

const firstWeekExchange: Offer[] = [
  [2, 0, 0, [GOLD, 2000]],
  [5, 0, 5, [FOOD, 6000]],
  [6, 0, 3, [ADVENTURE_CARD, 1]],
  [10, 0, 2, [CLOWN_CARD, 1]],
  [25, 0, 1, [BLUE_GEAR_BOX, 1]],
  [60, 0, 1, [PURPLE_GEAR_BOX, 1]],
  [90, 0, 1, [PARK_CARD, 1]],
];

const holidayExchange: Offer[] = [
  [2, 0, 0, [GOLD, 3000]],
  [8, 0, 10, [FOOD, 12_000]],
  [15, 0, 5, [BREAK_PILL, 50]],
  [20, 0, 5, [SOUL, 3]],
  [25, 0, 3, [HERO_SOUL, 30]],
  [60, 0, 2, [PURPLE_GEAR_BOX, 1]],
  [90, 0, 2, [PARK_CARD, 1]],
  [240, 0, 1, [ORANGE_GEAR_BOX, 1]],
];

const shop = (shopType: number, offers: Offer[]) => ({
  shopType,
  goods: offers.map(([price, formerPrice, limit, ...contents], index) => ({
    id: index + 1,
    price,
    formerPrice,
    limit,
    contents: contents.map(([id, amount]) => ({ id, amount })),
  })),
});

const { TimeLimitBuy, LimitShop } = TimeActivityID;
const { Days, background } = TimeActivityType;

export const globalShop: DraftOf<typeof globalShopTable> = {
  tokens: [601091, 601092, 601093, 601094, 601095, 601096].map(id => ({ id })),
  shops: [
    shop(globalShopType(LimitShop, Days), firstWeekExchange),
    shop(globalShopType(LimitShop, background), holidayExchange),
    shop(globalShopType(TimeLimitBuy, Days), firstWeekSale),
    shop(globalShopType(TimeLimitBuy, background), dailySale),
  ],
};
