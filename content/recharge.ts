// What is sold for money: diamonds, the month card, and a small gift for every weekday that grows with the player.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { monthCardTable, payTable } from '../common/tables/recharge.ts';
import { ADVENTURE_CARD, BREAK_PILL, CLOWN_CARD, RUSTY_NAIL, TALISMAN_PILL, TIN_OF_FISH } from './item-ids.ts';

const diamonds = [
  [2, 60, 600],
  [3, 120, 1200],
  [4, 300, 3000],
  [68, 640, 6000],
  [67, 1280, 11800],
  [10, 3600, 32800],
  [8, 7120, 64800],
].map(([payID, amount, price]) => ({
  payID: payID!,
  double: 1,
  name: `钻石${amount}`,
  price: price!,
  rewards: [{ id: SystemID.MONEY, amount: amount! }],
}));

const card = { payID: 9, double: 0, name: '月卡', price: 3000, rewards: [{ id: SystemID.VIP, amount: 1 }] };

const bands = ['1-35', '36-45', '46-55', '56-65', '66-75', '76-85', '86-90', '91-150'];
const goldByBand = [25_000, 35_000, 50_000, 65_000, 80_000, 95_000, 110_000, 120_000];

/** From Monday to Sunday. */
function weekOf(band: number) {
  const gold = [SystemID.GOLD, goldByBand[band]!];
  const food = [SystemID.FOOD, 9000 + 1000 * band];
  const fish = [TIN_OF_FISH, 5];
  const cards = [ADVENTURE_CARD, 5];
  const souls = [SystemID.SOUL, 1 + band];
  const nails = [[RUSTY_NAIL, 20], [TIN_OF_FISH, 3], cards];
  return [
    ['星期一', band === 0 ? nails : [gold, food, [SystemID.EQUIP_PIECE, 25 + 5 * band]]],
    ['星期二', [gold, food, fish]],
    ['星期三', [gold, cards, [BREAK_PILL, 50 + 50 * band]]],
    ['星期四', [food, fish, [TALISMAN_PILL, 500 + 500 * band]]],
    ['星期五', [gold, cards, [CLOWN_CARD, 2]]],
    ['星期六', [food, fish, souls]],
    ['星期日', [gold, [SystemID.HERO_SOUL, 9 + 3 * band], souls]],
  ] as const;
}

const gifts = bands.flatMap((levels, band) =>
  weekOf(band).map(([day, goods], index) => ({
    payID: 11 + 7 * band + index,
    double: 0,
    name: `${day}（${levels}）`,
    price: 600,
    rewards: goods.map(([id, amount]) => ({ id: id!, amount: amount! })),
  })),
);

export const pay: DraftOf<typeof payTable> = {
  goods: [...diamonds, card, ...gifts].map(goods => ({ ...goods, appleID: `pay.${goods.payID}` })),
};

export const monthCard: DraftOf<typeof monthCardTable> = {
  month: {
    requestId: card.payID,
    vipTime: 30 * 24 * 60 * 60,
    vitality: 0,
    money: 250,
    rewards: [{ id: SystemID.MONEY, amount: 100 }],
  },
};
