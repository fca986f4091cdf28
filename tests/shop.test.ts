// A player buys at the stall and in the flash sale, recharges, refreshes the hero shop, and waits for the pet shop's goods.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { HOUR, SECOND, startOfDay } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const FIRST_WEEK_TOKEN = 601091;
const OPENED = new Date(2027, 2, 10, 12).getTime();
const RESTOCK_MS = 12 * HOUR;

let player: Player;
const give = (id: number, amount: number) => devClient(player.address).give('player1', [{ id, amount }]);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

async function closeRewardPopup(): Promise<void> {
  await player.waitFor('GetItemView');
  await player.dismiss('GetItemView');
}

beforeAll(async () => {
  player = await openAtHome({ lv: 33, heroes: 1, gear: false, riches: false, server: { openingTime: OPENED } });
});
afterAll(() => player?.close());

test('the stall names the end of the first week, and an exchange lowers the tokens shown', async () => {
  await give(FIRST_WEEK_TOKEN, 30);
  await player.tap('MainActivityMenuView', 'btn_limitShop');
  await reads('LimitShopView', 'list_item[0]').toBe('30');
  expect(await player.text('LimitShopView', 'lab_activitydeadline')).toBe('活动截至日期：3月17日0时');
  expect(await player.text('LimitShopView', 'lab_rewarddeadline')).toBe('兑换截止日期：3月17日0时');
  const price = Number((await player.text('LimitShopView', 'list_reward[0].lab_price')).slice(1));
  await player.tap('LimitShopView', 'list_reward[0].btn_buy');
  await closeRewardPopup();
  await reads('LimitShopView', 'list_item[0]').toBe(`${30 - price}`);
  await player.tap('LimitShopView', 'btn_close');
});

test("a flash sale's bought goods go last, and can be bought again after midnight with the page open", async () => {
  await give(SystemID.MONEY, 10);
  await player.tap('MainActivityMenuView', 'btn_timeActivity');
  for (const page of ['FightingTestView', 'AddRechargeView', 'VitalityRebateView', 'TimeLimitBuyView']) {
    await player.tap('TimeActivityView', 'box_menu.btn_right');
    await player.waitFor(page);
  }
  await player.tap('TimeLimitBuyView', 'list_reward[0].btn_buy');
  await closeRewardPopup();
  await reads('TimeLimitBuyView', 'list_reward[0].lab_price').toBe('30');
  await devClient(player.address).setTime(startOfDay(OPENED, 1) - SECOND);
  await reads('TimeLimitBuyView', 'list_reward[0].lab_price').toBe('10');
  await player.tap('TimeActivityView', 'btn_close');
});

test('a shortage leads to the month card, whose VIP level adds refreshes; the twelfth costs diamonds', async () => {
  await give(SystemID.MONEY, -1_000_000);
  await player.tap('HomeView', 'btn_shop');
  await player.tap('ShopEntranceView', 'list_shop[0]');
  // The cat above the window belongs to it, so a tap on it does not close the shop.
  await player.tap('ShopView', 'img_keeper');
  await player.tap('ShopView', 'list_shop[0].btn_buy');
  await reads('ShopView', 'list_shop[0].lab_price').toBe('30元');
  await player.tap('ShopView', 'list_shop[0].btn_buy');
  await closeRewardPopup();
  await player.tap('ShopView', 'btn_close');

  await player.tap('ShopEntranceView', 'list_shop[2]');
  await reads('HeroShopView', 'lab_freerefreshtimes').toBe('免费刷新次数 :11/11');
  for (let left = 20; left >= 9; left--) {
    await reads('HeroShopView', 'lab_times').toBe(`剩余次数:${left}/20`);
    await player.tap('HeroShopView', 'btn_refresh');
  }
  await reads('AlertView', 'box_view').toContain('今日还可刷新9次，VIP3可提升5次。');
  await player.tap('AlertView', 'btn_confirm');
  await reads('HeroShopView', 'lab_times').toBe('剩余次数:8/20');
  await player.tap('HeroShopView', 'btn_close');
});

test('in the pet shop, bought goods go last and say that they are sold out', async () => {
  await player.tap('ShopEntranceView', 'list_shop[5]');
  await reads('PetShopView', 'box_topmenu.lab_item2').toBe('245');
  await give(SystemID.PET_ESSENCE, 100_000);
  await give(SystemID.MONEY, 100_000);
  await reads('PetShopView', 'box_topmenu.lab_item2').toBe('100,245');
  await player.tap('PetShopView', 'list_shop[0].btn_buy');
  await closeRewardPopup();
  await reads('PetShopView', 'list_shop[5].lab_limittip').toBe('已达购买上限');
  await player.tap('PetShopView', 'list_shop[5].btn_buy');
  await reads('ToastView', 'lab_content').toBe('已经卖完啦');
});

test('fresh goods come when the countdown ends, and a whole pet among them opens its tip', async () => {
  const server = devClient(player.address);
  let time = startOfDay(OPENED, 1);
  let wholePet = -1;
  while (wholePet < 0) {
    const before = await player.text('PetShopView', 'list_shop');
    time += RESTOCK_MS;
    await server.setTime(time);
    await reads('PetShopView', 'list_shop').not.toBe(before);
    // The last row lies partly outside the list.
    const rows = await Promise.all(
      [0, 1, 2, 3, 4].map(row => player.text('PetShopView', `list_shop[${row}].row_name`)),
    );
    wholePet = rows.findIndex(text => /(?<!碎片) x1$/.test(text));
  }
  const name = await player.text('PetShopView', `list_shop[${wholePet}].lab_name`);
  await player.tap('PetShopView', `list_shop[${wholePet}].box_item`);
  await reads('BagPetTipView', 'lab_name').toBe(name);
});
