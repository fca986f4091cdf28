import { expect, test } from 'vitest';
import { PieceShopType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { pieceShopTable } from '../../../common/rules/shop-pieces.ts';
import { DAY } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import { builtTables } from '../../testing/tables.ts';

const game = useGame();

test('the shop takes diamonds and delivers at once, before it answers', async () => {
  const player = await game().enter('abc123');
  const buy = async (goods_id: number, goods_num: number) =>
    (await player.ask('c2s_shop_buy_goods_request', { goods_id, goods_num })).err_code;
  await game().dev.give('abc123', [{ id: SystemID.MONEY, amount: 100 }]);
  expect(await buy(2010, 3)).toBe(0);
  expect(player.received.slice(-4).map(({ name }) => name)).toEqual([
    's2c_update_player_attribute_notify',
    's2c_add_player_item_notify',
    's2c_shop_buy_goods_response',
    's2c_quest_data_notify',
  ]);
  expect(player.last('s2c_update_player_attribute_notify')).toMatchObject({ type: SystemID.MONEY, value: 70 });
  expect(player.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.FOOD, delta: 18_000 });
  const refusals = [await buy(2010, 8), await buy(2010, 2 ** 32 - 1), await buy(2010, 0), await buy(2, 1)];
  expect(refusals).toEqual([
    MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney,
    MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney,
    MSG_ERROR_CODE.eEC_InvalidParam,
    MSG_ERROR_CODE.eEC_Shop_NotFound,
  ]);
});

test('a piece shop sells each of its goods once, and changes them twice a day or when asked', async () => {
  const player = await game().enter('abc123');
  const shop_type = PieceShopType.Equip;
  const look = async () => (await player.ask('c2s_get_random_shop_data_request', { shop_type })).shop_data!;
  const refresh = async () => (await player.ask('c2s_random_shop_refresh_request', { shop_type })).err_code;
  const offered = await look();
  expect(offered.goods_list).toHaveLength(9);
  expect(await look()).toEqual(offered);

  const goods = { shop_type, goods_id: offered.goods_list[0]!.goods_id, goods_idx: 0 };
  const buy = async (changes = {}) =>
    (await player.ask('c2s_random_shop_buy_goods_request', { ...goods, ...changes })).err_code;
  expect(await buy()).toBe(MSG_ERROR_CODE.eEC_Item_NotEnough);
  await game().dev.give('abc123', [{ id: SystemID.EQUIP_PIECE, amount: 100_000 }]);
  expect(await buy({ goods_idx: 8 })).toBe(MSG_ERROR_CODE.eEC_RandomShop_NotFound);
  expect([await buy(), await buy()]).toEqual([0, MSG_ERROR_CODE.eEC_RandomShop_SoldOut]);
  expect((await look()).goods_list[0]).toMatchObject({ status: 1 });

  // The equipment shop allows three refreshes a day, all free.
  expect([await refresh(), await refresh(), await refresh()]).toEqual([0, 0, 0]);
  expect(await refresh()).toBe(MSG_ERROR_CODE.eEC_RandomShop_RefreshLimit);
  expect(await look()).toMatchObject({ player_refresh_times: 3, last_refresh_time: offered.last_refresh_time });
  await game().dev.setTime(Date.now() + DAY);
  expect(await look()).toMatchObject({
    player_refresh_times: 0,
    last_refresh_time: offered.last_refresh_time! + DAY,
  });
  expect(await refresh()).toBe(0);
});

test('a purchase that would pass the cap of a count is refused, and costs nothing', async () => {
  const player = await game().enter('abc123');
  await game().dev.give('abc123', [
    { id: SystemID.MONEY, amount: 10 },
    { id: SystemID.FOOD, amount: 2 ** 32 - 3000 },
  ]);
  const buy = async () => (await player.ask('c2s_shop_buy_goods_request', { goods_id: 2010, goods_num: 1 })).err_code;
  expect(await buy()).toBe(MSG_ERROR_CODE.eEC_PackageFull);
  await game().dev.give('abc123', [{ id: SystemID.FOOD, amount: -10_000 }]);
  expect(await buy()).toBe(0);
});

test('the best equipment of the shop is news for everybody', async () => {
  const player = await game().enterPrepared('abc123', { gear: false });
  const shop_type = PieceShopType.Equip;
  const { goods } = pieceShopTable(builtTables, shop_type);
  const isBest = ({ goods_id = 0 }) =>
    builtTables.equipment_basics.templates.get(goods.get(goods_id)!.itemID)?.quality === 5;
  // About one stock in ten has such a piece.
  for (let day = 1; ; day++) {
    const { goods_list } = (await player.ask('c2s_get_random_shop_data_request', { shop_type })).shop_data!;
    const goods_idx = goods_list.findIndex(isBest);
    if (goods_idx >= 0) {
      const { goods_id = 0 } = goods_list[goods_idx]!;
      await player.ask('c2s_random_shop_buy_goods_request', { shop_type, goods_id, goods_idx });
      const content_param = [expect.any(String), '622', `${goods.get(goods_id)!.itemID}`];
      expect(player.last('s2c_notice_notify')?.data).toMatchObject({ prefab_id: 4002, content_param });
      return;
    }
    await game().dev.setTime(Date.now() + day * DAY);
  }
});

test('refused purchases do not redraw the stock of a piece shop', async () => {
  const player = await game().enter('abc123');
  const shop_type = PieceShopType.Equip;
  // The code of the refusal tells a player without money whether the goods are on the first shelf.
  const probe = async () => {
    const found: number[] = [];
    for (const goods_id of pieceShopTable(builtTables, shop_type).goods.keys()) {
      const { err_code } = await player.ask('c2s_random_shop_buy_goods_request', { shop_type, goods_id, goods_idx: 0 });
      if (err_code !== MSG_ERROR_CODE.eEC_RandomShop_NotFound) found.push(goods_id);
    }
    return found;
  };
  const probes = [await probe(), await probe(), await probe()];
  const { shop_data } = await player.ask('c2s_get_random_shop_data_request', { shop_type });
  expect(probes).toEqual(Array(3).fill([shop_data!.goods_list[0]!.goods_id]));
});
