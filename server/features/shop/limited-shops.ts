// The flash sales and the exchange shops. Each player has a limit of their own on each goods, which holds for one round.
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { isBagFull, itemCount } from '../../../common/rules/items.ts';
import { exchangeToken, globalShops, purchasesLeft } from '../../../common/rules/shop-limited.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { midnightJob, openRun, runFields, runsClosedSince } from '../time-activity/schedule.ts';

const { LimitShop, TimeLimitBuy } = TimeActivityID;
const syncMessages = {
  [LimitShop]: 's2c_syn_xianshishangdian_info',
  [TimeLimitBuy]: 's2c_syn_xianshiqianggou_info',
} as const;

const purchases = playerRecord(
  'limited shops',
  player => ({
    /** By shop type: the round of the last purchase, and that round's counts by goods id. */
    shops: new Map<number, { roundBeginTime: number; counts: Map<number, number> }>(),
    /** The tokens of all exchanges that closed up to this time have been taken back. */
    reclaimedUntil: player.record.user.createTime,
  }),
  ['reclaimedUntil'],
);

/** A shop in its current round; undefined while it is closed. */
function openShop({ transaction, tables }: Player, shopType: number) {
  const { id, type } = globalShops[shopType] ?? refuse(MSG_ERROR_CODE.eEC_Activity_TypeError);
  const run = openRun(transaction, id, type);
  if (!run) return undefined;
  const { tokens, shops } = tables.global_shop;
  const currency = id === LimitShop ? exchangeToken(tokens, run) : SystemID.MONEY;
  return { run, currency, goods: shops.get(shopType)?.goods ?? [] };
}

function boughtCounts(player: Player, shopType: number): ReadonlyMap<number, number> {
  const bought = purchases.read(player).shops.get(shopType);
  return bought && bought.roundBeginTime === openShop(player, shopType)?.run.roundBeginTime ? bought.counts : new Map();
}

const buyInfo = (player: Player, shop_type: number) => ({
  shop_type,
  info: Array.from(boughtCounts(player, shop_type), ([id, count]) => ({ id, count })),
});

function reclaimTokens(player: Player): void {
  const closed = runsClosedSince(player.transaction, LimitShop, purchases.read(player).reclaimedUntil);
  for (const run of closed) {
    const id = exchangeToken(player.tables.global_shop.tokens, run);
    player.take([{ id, amount: itemCount(player.record, id) }]);
  }
  if (closed.length > 0) purchases(player).reclaimedUntil = player.transaction.now;
}

/** Sends the rounds that began after a time. The counts come last, because the client drops them at a new round. */
function catchUp(player: Player, since = 0): void {
  reclaimTokens(player);
  for (const { id, type } of globalShops) {
    const run = openRun(player.transaction, id, type);
    if (run && run.roundBeginTime > since) player.send(syncMessages[id], runFields(run));
  }
  const buy_info = globalShops.map(({ shopType }) => buyInfo(player, shopType));
  player.send('s2c_syn_global_shop_buy_info', { buy_info });
}

export const limitedShops: Feature = {
  signIn: player => catchUp(player),
  jobs: { 'limited shop rounds': midnightJob(catchUp) },
  requests: {
    /** A closed shop has no goods. That is no refusal, because the client also asks by itself as a sale ends. */
    c2s_global_shop_item_req(player, { shop_type = 0 }) {
      const shop = openShop(player, shop_type);
      player.sendAfterReply('s2c_syn_global_shop_buy_info', { buy_info: [buyInfo(player, shop_type)] });
      const goods = shop?.goods.map(({ id, price, formerPrice, contents, limit }) => ({
        id,
        origin_cost: { id: shop.currency, amount: formerPrice },
        current_cost: { id: shop.currency, amount: price },
        item: contents,
        limit,
      }));
      return { shop_type, goods };
    },

    c2s_global_shop_buy_req(player, { shop_type = 0, id = 0 }) {
      player.onRefusal({ reply: { shop_type, id } });
      const { run, currency, goods } = openShop(player, shop_type) ?? refuse(MSG_ERROR_CODE.eEC_Activity_Expired);
      const offer = goods.find(each => each.id === id) ?? refuse(MSG_ERROR_CODE.eEC_Activity_GoodsNotFound);
      const counts = new Map(boughtCounts(player, shop_type));
      const bought = counts.get(id) ?? 0;
      if (purchasesLeft(offer.limit, bought) <= 0) refuse(MSG_ERROR_CODE.eEC_Activity_BuyLimit);
      if (isBagFull(player.tables, player.record, 'EQUIPMENT')) refuse(MSG_ERROR_CODE.eEC_PackageFull);
      player
        .take([{ id: currency, amount: offer.price }])
        .checkRoom(offer.contents)
        .give(offer.contents);
      purchases(player).shops.set(shop_type, {
        roundBeginTime: run.roundBeginTime,
        counts: counts.set(id, bought + 1),
      });
      return { shop_type, id };
    },
  },
};
