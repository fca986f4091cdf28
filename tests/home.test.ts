// A new player's first minute at home.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { open, type Player } from './driver.ts';
import { join } from './join.ts';

const ACCOUNT = 'newcat1';

let player: Player;
let server: DevClient;

beforeAll(async () => {
  player = await open({ patience: 30_000 });
  server = devClient(player.address);
  await join(player, ACCOUNT);
});
afterAll(() => player?.close());

test('the cat says something, and a balloon has something for the player', async () => {
  await player.tap('MainMenuView', 'btn_home');
  expect(await player.text('AdventureHeroView', 'img_speak')).not.toBe('');

  await server.forgetTraffic();
  await player.tap('HomeView', 'box_balloon.balloon2.img_balloon');
  await player.waitFor('GetItemView');
  expect(await server.traffic('c2s_get_welfare_item_request')).toHaveLength(1);
  await player.page.waitForTimeout(1000);
  await player.page.mouse.click(20, 1200);
  await expect.poll(() => player.views()).not.toContain('GetItemView');
});

test('everything on the first screens answers a tap', async () => {
  const answers = async (view: string, control: string) => {
    await expect.poll(() => player.views(), { timeout: 10_000 }).not.toContain('ToastView');
    await player.tap(view, control);
    await player.waitFor('ToastView');
  };
  await answers('HomeView', 'btn_tree');
  expect(await player.text('ToastView', 'lab_content')).toBe('家族25级开启');
  await player.tap('MoreView', 'btn_more');
  await answers('MoreView', 'list_functionBtn[7]');
  expect(await player.text('ToastView', 'lab_content')).toBe('宠物33级开启');
  await player.tap('MainView', 'box_avatar');
  await player.tap('SettingView', 'btn_close');
  await player.waitFor('MainMenuView');
});
