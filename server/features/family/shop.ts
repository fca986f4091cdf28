// The family shop. Offers and purchase counts belong to the player, and so stay the same in another family.
import { FamilyShopType } from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { levelOf, ownFamily } from './records.ts';

/** Today's purchases of fixed goods, by shop id. */
const fixedPurchases = dailyRecord('family purchases', () => ({ counts: new Map<number, number>() }));

/** The time-limited offers. They are renewed only when asked for, so a player always buys from the list last seen. */
const offers = playerRecord(
  'family offers',
  () => ({
    shopIDs: [] as number[],
    drawTime: 0,
    /** Purchases by position in `shopIDs`. */
    counts: new Map<number, number>(),
  }),
  ['drawTime'],
);

const areOffersStale = (player: Player): boolean =>
  player.transaction.now - offers.read(player).drawTime >= player.tables.family_shop.refreshTime;

function renewOffers(player: Player): void {
  const { random, show } = player.tables.family_shop;
  const dice = player.dice('family offers');
  const shopIDs: number[] = [];
  for (const [quality, count] of show) {
    const isLeft = (goods: { quality: number; shopId: number }) =>
      goods.quality === quality && !shopIDs.includes(goods.shopId);
    for (let i = 0; i < count; i++) shopIDs.push(dice.draw([...random.values()].filter(isLeft)).shopId);
  }
  Object.assign(offers(player), { shopIDs, drawTime: player.transaction.now, counts: new Map() });
}

function purchaseCounts(player: Player) {
  const list = (counts: ReadonlyMap<number, number>) => Array.from(counts, ([index, count]) => ({ index, count }));
  return { fixed_info: list(fixedPurchases(player).counts), refresh_info: list(offers.read(player).counts) };
}

/** The goods that a purchase names, and the counts in which it is booked. */
function shelfOf(player: Player, type: number, index: number) {
  const { fixed, random } = player.tables.family_shop;
  if (type === FamilyShopType.Static) return { goods: fixed.get(index), counts: fixedPurchases(player).counts };
  if (type !== FamilyShopType.Random) refuse(MSG_ERROR_CODE.eEC_Family_ConfigError);
  if (areOffersStale(player)) refuse(MSG_ERROR_CODE.eEC_Shop_OffShelf);
  const { shopIDs, counts } = offers(player);
  return { goods: random.get(shopIDs[index] ?? 0), counts };
}

export const familyShop: Feature = {
  requests: {
    c2s_family_buy_info_req: purchaseCounts,

    c2s_family_shop_info_req(player) {
      if (areOffersStale(player)) renewOffers(player);
      // Clients count purchases by position, and would take those of the old list for the new one's.
      player.sendAfterReply('s2c_family_buy_info_ret', purchaseCounts(player));
      const { shopIDs, drawTime } = offers.read(player);
      return { shop_id: shopIDs, last_refresh: drawTime };
    },

    c2s_family_shop_buy_req(player, { buy_type = FamilyShopType.Static, index = 0 }) {
      const family = ownFamily(player);
      const { goods, counts } = shelfOf(player, buy_type, index);
      if (!goods) refuse(MSG_ERROR_CODE.eEC_Family_ConfigError);
      if (levelOf(player.transaction, family) < goods.lv) refuse(MSG_ERROR_CODE.eEC_Family_NotEnoughLevel);
      const count = counts.get(index) ?? 0;
      if (count >= goods.buyTime) refuse(MSG_ERROR_CODE.eEC_Shop_BuyLimit);
      counts.set(index, count + 1);
      player.takeAfterReply([{ id: SystemID.FamilyContribution, amount: goods.costNumber }]);
      player.checkRoom([goods.item]).give([goods.item]);
      return { buy_type, index };
    },
  },
};
