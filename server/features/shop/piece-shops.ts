// The four piece shops. Each player's stock is drawn anew twice a day, and whenever the player refreshes it.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { PieceShopType } from '../../../common/enums/shop.ts';
import type { random_shop_data } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { treasureOpenLv } from '../../../common/rules/equipment-best.ts';
import { freeRefreshes, isPieceShop, maxRefreshes, pieceShopTable } from '../../../common/rules/shop-pieces.ts';
import type { PieceShopTable } from '../../../common/tables/shop.ts';
import type { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player, playerRecord, type TreasureKind } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { announce } from '../inbox/notices.ts';
import { vipOf } from '../recharge/index.ts';

interface Stock {
  /** The time of the last automatic restock. */
  time: number;
  goods: { id: number; isSold: boolean }[];
}

const NEWSWORTHY_EQUIP_QUALITY = 5;
const EQUIP_SHOP_FUNCTION_ID = 622;

const stocks = playerRecord('piece shops', () => ({ stocks: new Map<number, Stock>() }));
const refreshes = dailyRecord('refreshes', () => ({ shops: new Map<number, { times: number; last: number }>() }), [
  'last',
]);

/** Draws a stock: for each quality, as many different goods as the shop's table has shelves for it. */
function drawGoods({ goods, show }: PieceShopTable, dice: Dice): Stock['goods'] {
  return Array.from(show).flatMap(([quality, count]) => {
    const left = [...goods.values()].filter(one => one.quality === quality);
    return Array.from({ length: Math.min(count, left.length) }, () => {
      const drawn = dice.draw(left);
      left.splice(left.indexOf(drawn), 1);
      return { id: drawn.id, isSold: false };
    });
  });
}

function shopOf(player: Player, type: number) {
  if (!isPieceShop(type)) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
  const table = pieceShopTable(player.tables, type);
  const { now } = player.transaction;
  const time = now - (now % table.refreshInterval);
  const owned = stocks(player).stocks;
  let stock = owned.get(type);
  if (stock?.time !== time) {
    stock = { time, goods: drawGoods(table, player.dice(`piece shop ${type}`)) };
    owned.set(type, stock);
  }
  const today = refreshes(player).shops.get(type) ?? { times: 0, last: 0 };
  return { table, stock, today };
}

const treasureKinds: Readonly<Record<number, TreasureKind>> = {
  [PieceShopType.Talisman]: 'talismans',
  [PieceShopType.Pet]: 'pets',
};

/** The talisman and pet shops open with their features. Their lists are sent at any level. */
function checkUnlocked(player: Player, type: number): void {
  const kind = treasureKinds[type];
  if (kind && player.lv < treasureOpenLv(player.tables, kind)) refuse(MSG_ERROR_CODE.eEC_LessLevel);
}

const shopData = ({ stock, today }: ReturnType<typeof shopOf>): random_shop_data => ({
  player_refresh_times: today.times,
  last_player_refresh_time: today.last,
  last_refresh_time: stock.time,
  goods_list: stock.goods.map(({ id, isSold }) => ({ goods_id: id, status: Number(isSold) })),
});

export const pieceShops: Feature = {
  requests: {
    c2s_get_random_shop_data_request: (player, { shop_type = 0 }) => ({
      shop_type,
      shop_data: shopData(shopOf(player, shop_type)),
    }),

    c2s_random_shop_buy_goods_request(player, { shop_type = 0, goods_id = 0, goods_idx = 0 }) {
      checkUnlocked(player, shop_type);
      const { table, stock } = shopOf(player, shop_type);
      const offer = stock.goods[goods_idx];
      const goods = table.goods.get(goods_id);
      // The goods may have changed since the player saw them.
      if (!goods || offer?.id !== goods_id) refuse(MSG_ERROR_CODE.eEC_RandomShop_NotFound);
      if (offer.isSold) refuse(MSG_ERROR_CODE.eEC_RandomShop_SoldOut);
      const gain = [{ id: goods.itemID, amount: goods.number }];
      player
        .checkRoom(gain)
        .take([{ id: goods.costID, amount: goods.costNumber }])
        .give(gain);
      offer.isSold = true;
      if (player.tables.equipment_basics.templates.get(goods.itemID)?.quality === NEWSWORTHY_EQUIP_QUALITY) {
        announce(player, MessageEventID.RARE_EQUIP, EQUIP_SHOP_FUNCTION_ID, goods.itemID);
      }
      return { shop_type, goods_id, goods_idx };
    },

    c2s_random_shop_refresh_request(player, { shop_type = 0 }) {
      checkUnlocked(player, shop_type);
      const shop = shopOf(player, shop_type);
      const { table, stock, today } = shop;
      const vip = vipOf(player);
      if (today.times >= maxRefreshes(table, vip)) refuse(MSG_ERROR_CODE.eEC_RandomShop_RefreshLimit);
      if (today.times >= freeRefreshes(table, vip)) player.take([table.playerRefreshCost]);
      stock.goods = drawGoods(table, player.dice(`piece shop ${shop_type}`));
      refreshes(player).shops.set(
        shop_type,
        Object.assign(today, { times: today.times + 1, last: player.transaction.now }),
      );
      return { shop_type, shop_data: shopData(shop) };
    },
  },
};
