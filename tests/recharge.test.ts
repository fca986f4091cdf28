// A player buys the month card, rises to VIP 6, and takes what the paid offers give.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const nextPage = () => player.tap('ActivityView', 'box_menu.btn_right');

const closeRewards = () => player.dismiss('GetItemView');

beforeAll(async () => {
  player = await openAtHome({ lv: 36, heroes: 1, gear: false, riches: false });
});
afterAll(() => player?.close());

test('the month card raises the VIP level and gives its daily gift', async () => {
  await player.tap('MainActivityMenuView', 'btn_vip');
  await player.tap('MonthCardView', 'btn_buy');
  await closeRewards();
  await reads('MonthCardView', 'lab_day').toMatch(/^剩余天数：(29|30)$/);
  await player.tap('MonthCardView', 'box_gift.btn_getreward');
  await closeRewards();
  await nextPage();
  await reads('VipView', 'lab_progress').toBe('30/70');
});

test("a large pack opens the growth fund and VIP 6's gift, and the first-recharge gift closes the hub", async () => {
  await devClient(player.address).command('player1', 'recharge 8 1');
  await closeRewards();
  await reads('VipView', 'lab_money').toBe('再充值122元即可成为VIP7');
  for (let level = 2; level < 6; level++) await player.tap('VipView', 'btn_right');
  await player.tap('VipView', 'btn_get');
  await player.tap('ShowHeroView', 'btn_confirm');
  await closeRewards();

  // The line drops before a claim's reply, so the open page must learn of the claim from the new sign-in.
  const server = devClient(player.address);
  await server.delay('c2s_get_vip_lev_gift_request', null);
  await player.tap('VipView', 'btn_left');
  await player.tap('VipView', 'btn_get');
  await expect.poll(() => server.traffic('c2s_get_vip_lev_gift_request')).toHaveLength(2);
  await server.drop('player1');
  await reads('VipView', 'btn_get').toBe('已领取');

  await nextPage();
  await player.tap('GrowFundView', 'btn_buy');
  await player.tap('GrowFundView', 'list_reward[0].btn_getreward');
  await closeRewards();
  await reads('GrowFundView', 'list_reward[0].lab_desc').toBe('达到25级即可领取');

  await nextPage();
  await player.tap('FirstRechargeView', 'btn_getreward');
  await player.waitFor('ShowHeroView');
  await expect.poll(() => player.views()).not.toContain('ActivityView');
});

test('where purchases are off, no offer is left on the home, and the shop says that nothing is for sale', async () => {
  const visitor = await openAtHome({ lv: 12, heroes: 1, gear: false, riches: false, server: { testPurchases: false } });
  try {
    await visitor.waitFor('MainActivityMenuView');
    for (const offer of ['btn_firstRecharge', 'btn_vip']) {
      const seen = await visitor.page.evaluate(name => probe.read('MainActivityMenuView', name), offer);
      expect(seen, offer).toHaveProperty('fault');
    }
    await visitor.tap('HomeView', 'btn_shop');
    await visitor.tap('ShopEntranceView', 'list_shop[0]');
    await visitor.tap('ShopView', 'item1');
    await visitor.tap('ShopView', 'list_shop[1].btn_buy');
    expect(await visitor.text('AlertView', 'box_view')).toContain('充值系统还未开放哦~');
  } finally {
    await visitor.close();
  }
});
