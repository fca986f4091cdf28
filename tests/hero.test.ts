// A player raises a hero: by taps, by buying what is short, and finds it so after a reload.
import { setTimeout as sleep } from 'node:timers/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { open, type Player, SMALL } from './driver.ts';
import { registerAndEnterHome } from './new-account.ts';

const { LEVEL, GOLD, MONEY, FOOD } = SystemID;
const ACCOUNT = 'raiser1';

let player: Player;
let server: DevClient;

const give = (...items: [id: number, amount: number][]) =>
  server.give(
    ACCOUNT,
    items.map(([id, amount]) => ({ id, amount })),
  );
const level = () => player.text('HeroFactsView', 'box_lv.lab_value');
const asked = async () => (await server.traffic('c2s_hero_level_up_request')).map(({ fields }) => fields);

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000 });
  server = devClient(player.address);
  await registerAndEnterHome(player, ACCOUNT);
});
afterAll(() => player?.close());

test('each tap raises the hero at once, and one request reports them all', async () => {
  await player.tap('MainMenuView', 'btn_herolist');
  const [, lv] = (await level()).split('/');
  await give([LEVEL, 30 - Number(lv)], [FOOD, 50_000], [GOLD, 50_000]);
  await player.tap('HeroDetailView', 'btn_upgradelv');
  await player.tap('HeroLevelTab', 'btn_lv', 9);
  await player.tap('HeroStrongView', 'btn_close');
  expect(await level()).toBe('10/30');

  await player.tap('HeroDetailView', 'btn_upgradelv');
  await server.forgetTraffic();
  await player.tap('HeroLevelTab', 'btn_lv', 5);
  await expect.poll(() => player.text('HeroLevelTab', 'lab_lvBefor')).toBe('LV15');
  await expect.poll(asked).toMatchObject([{ lev_up_count: 5 }]);
  await player.tap('HeroStrongView', 'btn_close');
  expect(await level()).toBe('15/30');
});

test('buying the missing food raises the hero without another tap', async () => {
  await player.tap('HeroDetailView', 'btn_upgradelv');
  const food = () => player.text('HeroStrongView', 'box_topmenu.lab_item2');
  // The displayed number counts to its new value, so wait until it stands still.
  let [before, now] = ['', await food()];
  while (now !== before) [before, now] = [now, await sleep(200).then(food)];
  await give([FOOD, 100 - Number(now.replace(',', ''))], [MONEY, 100]);
  await expect.poll(food).toBe('100');
  await player.tap('HeroLevelTab', 'btn_lv');
  expect(await player.text('ToastView', 'lab_content')).toBe('猫粮不足');
  expect(await player.text('ItemLessView', 'lab_name')).toBe('猫粮X6000');
  await player.tap('ItemLessView', 'btn_buy');
  await expect.poll(() => player.text('HeroLevelTab', 'lab_lvBefor')).toBe('LV16');
});

test('the levels survive a reload', async () => {
  await player.reload();
  await player.tap('LoginView', 'btn_login');
  // MoreView opens last, and taps are ignored while screens open.
  await player.waitFor('MoreView');
  await player.tap('MainMenuView', 'btn_herolist');
  expect(await level()).toBe('16/30');
});

test('the hero strip and its arrows choose the hero that the hub shows', async () => {
  await give([901005, 1], [903021, 1]);
  await player.tap('HeroDetailView', 'btn_exit');
  await player.tap('MainMenuView', 'btn_herolist');
  const name = () => player.text('HeroDetailView', 'box_heroName.lab_name');
  const names = [await name()];
  for (const button of ['btn_left', 'btn_right', 'btn_right', 'btn_right', 'list_hero[0]']) {
    await player.tap('HeroSrocllView', button);
    names.push(await name());
  }
  const [first, second, third] = [...new Set(names)];
  expect(names).toEqual([first, first, second, third, third, first]);
});
