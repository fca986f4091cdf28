// Tests the shops' models against the real server.
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { PieceShopType } from '../../../common/enums/shop.ts';
import { getSystemType, SystemID } from '../../../common/ids.ts';
import { makeupRewards } from '../../../common/rules/items.ts';
import { closeRewardPopup, next, open, pass, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { features } from '../../features.ts';
import { GetItemType } from '../../model/rewards.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const { MONEY, FOOD, EQUIP_PIECE } = SystemID;
const account = 'buyer111';

/**
 * One server and one account serve all the tests in turn, so purchases, levels and the server's
 * clock carry over from one test to the next.
 */
let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn(account, { register: true });
  // Login goes on after signing in. Waiting for this notice keeps the first test from reading
  // half-filled proxies.
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());
// Clears only what was recorded of the screen. The proxies and the account keep their state.
beforeEach(() => {
  seen.toasts.length = seen.screens.length = seen.alerts.length = 0;
  seen.open.clear();
});

/**
 * Brings the amount held to exactly this value. The difference may be negative: holding 100 and
 * wanting 25 gives -75.
 */
async function have(id: number, amount: number): Promise<void> {
  await server.give(account, [{ id, amount: amount - GameData.ItemProxy.getItemCount(id) }]);
  await settled();
}

test.each([
  ['the smallest pack first', FOOD, [2010, 2020]],
  ['whatever money buys for diamonds', MONEY, [9, 2, 3, 4, 68, 67, 10, 8]],
  ['nothing for what nobody sells', 610017, []],
])('proposes %s', (_, item, ids) => {
  expect(GameData.ShopProxy.getHotGoodsList(item).map(({ shopID }) => shopID)).toEqual(ids);
});

test('several packs are bought in one request and shown in one popup, unless the popup is suppressed', async () => {
  const { ShopProxy, ItemProxy } = GameData;
  // Enough for two packs but not for three, which the purchases below rely on.
  await have(MONEY, 25);
  // A refused request returns false, shows the toast and opens the shop where diamonds are sold.
  expect(ShopProxy.requestBuy(2010, 3)).toBe(false);
  expect([seen.toasts, seen.open.get('ShopView')]).toEqual([
    ['钻石数量不足，请前往充值'],
    expect.objectContaining({ shopType: 3 }),
  ]);
  const food = ItemProxy.getItemCount(FOOD);
  expect(ShopProxy.requestBuy(2010)).toBe(true);
  // A second tap before the reply buys nothing more.
  ShopProxy.requestBuy(2010);
  await next('s2c_shop_buy_goods_response');
  // Just one pack of 6000 arrived, so the second tap had no effect.
  expect(ItemProxy.getItemCount(FOOD)).toBe(food + 6000);
  expect(seen.open.has('GetItemView')).toBe(true);
  expect(ItemProxy.shift()).toEqual([{ id: FOOD, amount: 6000 }]);

  seen.open.clear();
  // Time has to pass before the next request, or it could be taken for another double tap.
  await pass(500);
  const handled: number[] = [];
  // The callback notes the food held when it runs. Finding two packs, 12000 more than at the
  // start, proves that it runs after the goods have been added.
  ShopProxy.requestBuy(2010, 1, () => handled.push(ItemProxy.getItemCount(FOOD)), { ignoreGetItemTip: true });
  await next('s2c_shop_buy_goods_response');
  expect([handled, seen.open.size]).toEqual([[food + 12_000], 0]);
  expect(ShopProxy.requestBuy(1)).toBe(false);
  expect(seen.toasts).toContain('未找到可购买信息');
});

test('a piece shop sells each of its goods once, and asks before a paid refresh', async () => {
  const { PieceShopProxy } = GameData;
  // This same object is checked to the end of the test, which works because replies update it in
  // place.
  const shop = PieceShopProxy.getShopStatusInfo(PieceShopType.Equip);
  PieceShopProxy.requestShopInfo(PieceShopType.Equip);
  await next('s2c_get_random_shop_data_response');
  expect(shop.list).toHaveLength(9);

  await have(EQUIP_PIECE, 100_000);
  const goods = shop.list[0]!;
  expect(PieceShopProxy.requestBuy(goods)).toBe(true);
  await next('s2c_random_shop_buy_goods_response');
  expect([goods.isSoldOut, seen.open.has('GetItemView')]).toEqual([true, true]);
  expect(PieceShopProxy.requestBuy(goods)).toBe(false);
  expect(seen.toasts).toEqual(['已经卖完啦']);

  // Uses up the three free refreshes. Each needs its reply and a pause before the next can go out.
  for (let left = 3; left; left--) {
    expect(PieceShopProxy.requestRefresh(PieceShopType.Equip)).toBe(true);
    await next('s2c_random_shop_refresh_response');
    // A double tap uses only one of them.
    expect(PieceShopProxy.requestRefresh(PieceShopType.Equip)).toBe(false);
    await pass(500);
  }
  expect(shop).toMatchObject({ playerRefreshTimes: 3, refreshIsFree: false });
  expect(PieceShopProxy.requestRefresh(PieceShopType.Equip)).toBe(false);
  // The fourth request returns false because it has only put the question; nothing is sent until
  // it is confirmed.
  expect(seen.alerts[0]!.content).toBe('是否花费20钻石刷新商品列表？');
  // Confirming leads to the toast that today's refreshes are used up, so no paid refresh follows
  // here.
  seen.alerts[0]!.confirm();
  expect(seen.toasts.at(-1)).toBe('今日刷新次数已用完');
});

test('a free refresh gets a red dot only in a shop that the player may enter', async () => {
  const dots = () =>
    [PieceShopType.Hero, PieceShopType.Pet].map(type => GameData.ReminderProxy.getShopFreeRefreshTimes(type));
  // The pet shop has no dot yet because the player's level is too low for it.
  expect(dots()).toEqual([1, 0]);
  await have(SystemID.LEVEL, GameData.tables.pet_equip.openLv);
  expect(dots()).toEqual([1, 1]);
});

test('a purchase whose reply was lost with the line shows as sold after the reconnect', async () => {
  const { PieceShopProxy } = GameData;
  const shop = PieceShopProxy.getShopStatusInfo(PieceShopType.Equip);
  // A delay of null holds the request's answer back; the 0 further down restores normal replies.
  await server.delay('c2s_random_shop_buy_goods_request', null);
  await server.forgetTraffic();
  PieceShopProxy.requestBuy(shop.list[1]!);
  // The server must have received the purchase before the line is cut, or there would be nothing
  // to find sold afterwards.
  await expect.poll(() => server.traffic('c2s_random_shop_buy_goods_request')).toHaveLength(1);
  await server.delay('c2s_random_shop_buy_goods_request', 0);
  // Starts listening before the line closes, so that the list sent after the reconnect cannot be
  // missed.
  const listed = next('s2c_get_random_shop_data_response');
  SocketManager.onSocketClose();
  await listed;
  expect(shop.list[1]!.isSoldOut).toBe(true);
});

test('a hero who is bought while already owned shows the compensation right after the entrance', async () => {
  const { PieceShopProxy, tables } = GameData;
  const shop = PieceShopProxy.getShopStatusInfo(PieceShopType.Hero);
  const itemOf = ({ id }: { id: number }) => shop.table.goods.get(id)!.itemID;
  const heroOnShelf = () => shop.list.find(place => getSystemType(itemOf(place)) === 'HERO');
  // The goods on offer vary, so the server's clock is moved on by one refresh interval at a time
  // until a hero is on the shelf.
  for (let time = GameData.getNowTime(); !heroOnShelf(); ) {
    time += shop.table.refreshInterval;
    await server.setTime(time);
    PieceShopProxy.requestShopInfo(PieceShopType.Hero);
    await next('s2c_get_random_shop_data_response');
  }
  const heroID = itemOf(heroOnShelf()!);
  // Owning the hero beforehand is what makes the purchase a repeat.
  await server.give(account, [{ id: heroID, amount: 1 }]);
  await have(MONEY, 2000);
  // Empties the queue of rewards left by the gifts above, which would otherwise mix with those of
  // the purchase.
  while (GameData.ItemProxy.shift().length > 0);
  seen.open.clear();

  PieceShopProxy.requestBuy(heroOnShelf()!);
  await next('s2c_random_shop_buy_goods_response');
  // Only the entrance is open at this point; the compensation must wait for it.
  expect([...seen.open.keys()]).toEqual(['ShowHeroView']);
  const { closeHandler } = seen.open.get('ShowHeroView') as { closeHandler: Callback };
  seen.open.clear();
  // Stands in for the player closing the entrance, and so sets off the check for a repeat.
  call(closeHandler);
  expect(closeRewardPopup()).toEqual([
    expect.objectContaining({ type: GetItemType.change }),
    makeupRewards(tables, heroID).map(({ id, amount }) => [id, amount]),
  ]);
});
