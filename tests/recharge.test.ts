// A player buys the month card, rises to VIP 6, and takes what the paid offers give.
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { host, openAtHome, type Player } from './driver.ts';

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

test('where purchases are off, nobody is offered any, and a buyer still gets what was paid for', async () => {
  const dataDir = await mkdtemp(join(tmpdir(), 'tindrel-'));
  const before = await host({ dataDir });
  await devClient(before.address).createPlayer('buyer1', { lv: 36, heroes: 1, gear: false, riches: false });
  for (const payID of [9, 8]) await devClient(before.address).command('buyer1', `recharge ${payID} 1`);
  await before.close();

  const server = { dataDir, testPurchases: false };
  const visitor = await openAtHome({ account: 'newcomer1', lv: 12, heroes: 1, gear: false, riches: false, server });
  const hides = (view: string, control: string) => {
    const read = () => visitor.page.evaluate(names => probe.read(...names), [view, control] as const);
    return expect.poll(read).toEqual({ fault: expect.stringContaining('is hidden') });
  };
  const turnTo = async (title: string) => {
    await visitor.tap('ActivityView', 'box_menu.btn_right');
    await expect.poll(() => visitor.text('ActivityView', 'lab_title')).toBe(title);
  };
  try {
    await visitor.waitFor('MainActivityMenuView');
    for (const offer of ['btn_firstRecharge', 'btn_vip', 'btn_limitBuy']) await hides('MainActivityMenuView', offer);
    await visitor.tap('MainActivityMenuView', 'btn_active');
    for (const title of ['等级礼包', 'VIP']) await turnTo(title);
    await hides('VipView', 'btn_right');
    await visitor.tap('VipView', 'btn_get');
    await visitor.dismiss('GetItemView');
    await visitor.tap('ActivityView', 'btn_close');
    await visitor.tap('MainActivityMenuView', 'btn_active');
    for (const title of ['等级礼包', '豪华宴会']) await turnTo(title);
    await visitor.tap('ActivityView', 'btn_close');
    await visitor.tap('HomeView', 'btn_shop');
    await visitor.tap('ShopEntranceView', 'list_shop[0]');
    await hides('ShopView', 'item1');
    await visitor.tap('ShopView', 'list_shop[0].btn_buy');
    await expect.poll(() => visitor.text('ToastView', 'lab_content')).toBe('钻石不足！');

    await visitor.reload();
    await visitor.signIn('buyer1');
    await visitor.tap('MainActivityMenuView', 'btn_active');
    for (const title of ['等级礼包', '月卡']) await turnTo(title);
    await hides('MonthCardView', 'btn_buy');
    await visitor.tap('MonthCardView', 'box_gift.btn_getreward');
    await visitor.dismiss('GetItemView');
    await turnTo('VIP');
    await hides('VipView', 'brn_vipBuy');
    await visitor.tap('VipView', 'btn_left');
    await visitor.tap('VipView', 'btn_get');
    await visitor.dismiss('GetItemView');
    await turnTo('成长基金');
    await visitor.tap('GrowFundView', 'btn_buy');
    await visitor.tap('GrowFundView', 'list_reward[0].btn_getreward');
    await visitor.dismiss('GetItemView');
    await turnTo('首次充值');
    await visitor.tap('FirstRechargeView', 'btn_getreward');
    await visitor.waitFor('ShowHeroView');
  } finally {
    await visitor.close();
    await rm(dataDir, { recursive: true });
  }
});
