// A player buys vitality, goes to the banquet, and looks around the welfare hub.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SECOND, startOfDay } from '../common/time.ts';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const ACCOUNT = 'player1';
const OPENED = new Date(2027, 2, 10, 12).getTime();

let player: Player;
let server: DevClient;
const setClock = (daysLater: number, hour: number) =>
  server.setTime(new Date(startOfDay(OPENED, daysLater)).setHours(hour));
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const canTap = (view: string, control: string) =>
  expect.poll(
    async () => 'found' in (await player.page.evaluate(names => probe.locate(...names), [view, control] as const)),
  );

const closeReward = () => player.dismiss('GetItemView');

beforeAll(async () => {
  player = await openAtHome({ lv: 10, heroes: 1, gear: false, server: { openingTime: OPENED } });
  server = devClient(player.address);
  await setClock(1, 9);
});
afterAll(() => player?.close());

const openPopup = () => player.tap('MainView', 'box_topmenu.btn_additem2');

test('the popup sells vitality, and follows the day change', async () => {
  // These three packs together make VIP 7.
  for (const pack of [8, 67, 68]) {
    await server.command(ACCOUNT, `recharge ${pack}`);
    await closeReward();
  }
  for (let i = 0; i < 2; i++) {
    await openPopup();
    await player.tap('VitalityLessView', 'btn_confirm');
    await closeReward();
  }
  await openPopup();
  const texts = () => Promise.all(['lab_tip', 'lab_content'].map(name => player.text('VitalityLessView', name)));
  expect(await texts()).toEqual(['今日还可购买5次，VIP8可提升2次。', '是否花费30钻石购买50体力']);
  await server.setTime(startOfDay(OPENED, 2) - SECOND);
  await expect.poll(texts).toEqual(['今日还可购买7次，VIP8可提升2次。', '是否花费15钻石购买50体力']);
});

test("a source leads to the banquet, whose countdown goes by the present day's windows", async () => {
  await setClock(2, 20);
  await player.tap('VitalityLessView', 'list_source[1]');
  await reads('ActivityView', 'lab_title').toBe('豪华宴会');
  await reads('GetPowerView', 'lab_time').toMatch(/^(15:00:00|14:59:\d\d)$/);
  await player.tap('GetPowerView', 'btn_get');
  await reads('ToastView', 'lab_content').toBe('当前不在宴会时间，请下个宴会开启再来。');
  await setClock(3, 15);
  await reads('GetPowerView', 'lab_time').toMatch(/^(02:00:00|01:59:\d\d)$/);
});

test("the hub's gift-code page takes a code", async () => {
  for (const page of ['CollectView', 'InviteFriendView', 'ActivationCodeView']) {
    await player.tap('ActivityView', 'box_menu.btn_right');
    await player.waitFor(page);
  }
  await player.type('ActivationCodeView', 'input_account', 'MIAO-LXFG-XTEZ-URS6');
  await player.tap('ActivationCodeView', 'btn_getReward');
  await closeReward();
  await player.tap('ActivityView', 'btn_close');
});

test('the banquet button comes with the banquet, and goes with the claim', async () => {
  await canTap('MainActivityMenuView', 'btn_service').toBe(true);
  await canTap('MainActivityMenuView', 'btn_getPower').toBe(false);
  await setClock(3, 18);
  await player.tap('MainActivityMenuView', 'btn_getPower');
  await player.tap('GetPowerView', 'btn_get');
  await closeReward();

  await player.reload();
  await player.signIn();
  await canTap('MainActivityMenuView', 'btn_active').toBe(true);
  await canTap('MainActivityMenuView', 'btn_getPower').toBe(false);
  await player.tap('MainActivityMenuView', 'btn_active');
  await player.waitFor('ActivityView');
  while ((await player.text('ActivityView', 'lab_title')) !== '豪华宴会')
    await player.tap('ActivityView', 'box_menu.btn_right');
  await player.tap('GetPowerView', 'btn_get');
  await reads('ToastView', 'lab_content').toBe('已领取宴会奖励，请下个宴会开启再来。');
});
