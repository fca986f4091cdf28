import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { HOUR, startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const game = useGame();
const [FIRST_EXCHANGE, HOLIDAY_EXCHANGE, FIRST_SALE, DAILY_SALE] = [0, 1, 2, 3];
const [DUMPLING, CHOCOLATE, TOOTHPICK_SWORD] = [601091, 601092, 500001];

const goToDay = (day: number) => game().dev.setTime(startOfDay(Date.now(), day) + HOUR);
const give = (id: number, amount: number) => game().dev.give('abc123', [{ id, amount }]);
const buy = async (player: TestPlayer, shop_type: number, id: number) =>
  (await player.ask('c2s_global_shop_buy_req', { shop_type, id })).code;

async function comeBack(): Promise<TestPlayer> {
  const player = game().connect('abc123');
  await player.signIn();
  return player;
}

test('a flash sale sells up to its limit, remembers that, and begins anew at midnight', async () => {
  await goToDay(1);
  let player = await game().enter('abc123');
  expect(await buy(player, FIRST_SALE, 1)).toBe(MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney);
  await give(SystemID.MONEY, 20);
  expect(await buy(player, FIRST_SALE, 1)).toBe(0);

  player = await comeBack();
  expect(player.last('s2c_syn_global_shop_buy_info')?.buy_info[FIRST_SALE]?.info).toEqual([{ id: 1, count: 1 }]);
  expect([
    await buy(player, FIRST_SALE, 1),
    await buy(player, FIRST_SALE, 99),
    await buy(player, DAILY_SALE, 1),
    await buy(player, 4, 1),
  ]).toEqual([2607, 2606, 2603, 2600]);

  await goToDay(2);
  expect(await buy(player, FIRST_SALE, 1)).toBe(0);
  expect(player.last('s2c_syn_xianshiqianggou_info')).toMatchObject({ activity_type: 1, base: { cur_round: 3 } });
  await give(TOOTHPICK_SWORD, 200);
  await give(SystemID.MONEY, 100);
  expect(await buy(player, FIRST_SALE, 2)).toBe(MSG_ERROR_CODE.eEC_PackageFull);
});

test('an exchange takes its token until its last round ends, and then takes the rest back', async () => {
  const player = await game().enter('abc123');
  await give(DUMPLING, 10);
  await give(CHOCOLATE, 10);
  await goToDay(6);
  expect(await buy(player, FIRST_EXCHANGE, 1)).toBe(0);
  await goToDay(7);
  expect(await buy(player, FIRST_EXCHANGE, 1)).toBe(MSG_ERROR_CODE.eEC_Activity_Expired);
  expect(player.last('s2c_del_player_item_notify')).toMatchObject({ id: DUMPLING, delta: 8, count: 0 });
  expect(await buy(player, HOLIDAY_EXCHANGE, 1)).toBe(0);
});

test('a player who was away cannot spend old tokens when the same token comes round again', async () => {
  await game().dev.createPlayer('abc123', {});
  await give(CHOCOLATE, 10);
  await goToDay(7 + 6 * 14);
  const player = await comeBack();
  const { goods } = await player.ask('c2s_global_shop_item_req', { shop_type: HOLIDAY_EXCHANGE });
  expect(goods[0]?.current_cost?.id).toBe(CHOCOLATE);
  expect(await buy(player, HOLIDAY_EXCHANGE, 1)).toBe(MSG_ERROR_CODE.eEC_Item_NotEnough);
});

test.each([
  [25, 2, MSG_ERROR_CODE.eEC_LessLevel],
  [26, 2, 0],
  [32, 3, MSG_ERROR_CODE.eEC_LessLevel],
])('at level %i, refreshing piece shop %i is answered with %i', async (lv, shop_type, code) => {
  const player = await game().enterPrepared('abc123', { lv });
  expect((await player.ask('c2s_get_random_shop_data_request', { shop_type })).err_code).toBe(0);
  expect((await player.ask('c2s_random_shop_refresh_request', { shop_type })).err_code).toBe(code);
});
