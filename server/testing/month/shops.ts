// The scripted player opens the boxes in his bag, and spends every currency but diamonds on what his team can use.
import { RecycleType } from '../../../common/enums/recycle.ts';
import { PieceShopType } from '../../../common/enums/shop.ts';
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import { SystemID } from '../../../common/ids.ts';
import { shortItem } from '../../../common/rules/items.ts';
import { RESOLVE_SLOTS, recyclables } from '../../../common/rules/recycle.ts';
import { globalShops } from '../../../common/rules/shop-limited.ts';
import { freeRefreshes, pieceShopTable } from '../../../common/rules/shop-pieces.ts';
import { sortedBy } from '../../../common/sort.ts';
import { isBetterPiece, isTeamDressed, missingMaterials } from './gear.ts';
import { teamOf } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';
import { isUsefulTreasure } from './treasures.ts';

/** Whether he wants an item of each piece shop. */
const WISHES: Readonly<Record<PieceShopType, (player: ScriptedPlayer, itemID: number) => boolean>> = {
  [PieceShopType.Hero]: (player, id) => id === SystemID.SOUL || teamSouls(player).includes(id),
  [PieceShopType.Equip]: (player, id) =>
    isBetterPiece(player, id) || (isTeamDressed(player) && missingMaterials(player).has(id)),
  [PieceShopType.Talisman]: (player, id) => isUsefulTreasure(player, 'talismans', id),
  [PieceShopType.Pet]: (player, id) => isUsefulTreasure(player, 'pets', id),
};

export const teamSouls = (player: ScriptedPlayer) =>
  teamOf(player).flatMap(({ id }) => player.tables.hero.information.get(id)!.makeupRewards.map(souls => souls.id));

export async function openBoxes(player: ScriptedPlayer): Promise<void> {
  for (const [item_id, use_num] of player.state.items) {
    if (player.tables.items.items.get(item_id)?.type) await player.ask('c2s_use_item_request', { item_id, use_num });
  }
}

/** Spends the tokens of the running exchanges, on the dearest goods first. */
export async function exchangeTokens(player: ScriptedPlayer): Promise<void> {
  for (const { id, shopType: shop_type } of globalShops) {
    if (id !== TimeActivityID.LimitShop) continue;
    const { goods } = player.tables.global_shop.shops.get(shop_type)!;
    for (const { id } of sortedBy(goods.values(), ({ price }) => [-price])) {
      await player.askUntilRefused('c2s_global_shop_buy_req', { shop_type, id });
    }
  }
}

export async function visitPieceShops(player: ScriptedPlayer): Promise<void> {
  await resolveSpareSouls(player);
  for (const shop_type of Object.values(PieceShopType)) {
    const table = pieceShopTable(player.tables, shop_type);
    let stock = (await player.ask('c2s_get_random_shop_data_request', { shop_type }))?.shop_data;
    while (stock) {
      for (const [goods_idx, { goods_id = 0, status }] of stock.goods_list.entries()) {
        const { itemID, costID, costNumber } = table.goods.get(goods_id)!;
        const canPay = costID !== SystemID.MONEY && !shortItem(player.state, [{ id: costID, amount: costNumber }]);
        if (status || !canPay || !WISHES[shop_type](player, itemID)) continue;
        await player.ask('c2s_random_shop_buy_goods_request', { shop_type, goods_id, goods_idx });
      }
      if ((stock.player_refresh_times ?? 0) >= freeRefreshes(table, 0)) break;
      stock = (await player.ask('c2s_random_shop_refresh_request', { shop_type }))?.shop_data;
    }
  }
}

async function resolveSpareSouls(player: ScriptedPlayer): Promise<void> {
  const spares = recyclables(player.tables, player.state, RecycleType.HeroPieceResolve)
    .filter(({ id }) => !teamSouls(player).includes(id))
    .map(({ id, amount }) => ({ id, amount }));
  while (spares.length > 0) await player.ask('c2s_hero_soul_resolve_req', { item: spares.splice(0, RESOLVE_SLOTS) });
}
