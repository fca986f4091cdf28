// A new player's first minute at home.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { open, type Player, SMALL } from './driver.ts';
import { registerAndEnterHome } from './new-account.ts';

const ACCOUNT = 'newcat1';

let player: Player;
let server: DevClient;

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000 });
  await player.limitDrawing();
  server = devClient(player.address);
  await registerAndEnterHome(player, ACCOUNT);
});
afterAll(() => player?.close());

const houses = [
  ...['btn_family', 'btn_shop', 'btn_work', 'btn_mail', 'btn_adventure'],
  ...['btn_bar', 'btn_arena', 'btn_unknown', 'btn_tree'],
];

test('no cat and no balloon stands before the door of a house', async () => {
  await player.waitFor('MainMenuView');
  const locate = (house: string) => player.page.evaluate(name => probe.locate('HomeView', name), house);
  for (const house of houses) await expect.poll(() => locate(house)).toHaveProperty('found');
});

test('the home button makes a cat speak, and a tapped balloon gives its reward', async () => {
  await player.tap('MainMenuView', 'btn_home');
  expect(await player.text('AdventureHeroView', 'img_speak')).not.toBe('');

  await server.forgetTraffic();
  await player.tap('HomeView', 'box_balloon.balloon2.img_balloon');
  await player.waitFor('GetItemView');
  expect(await server.traffic('c2s_get_welfare_item_request')).toHaveLength(1);
  await player.dismiss('GetItemView');
});

test('everything on the first screens answers a tap', async () => {
  const answer = async (view: string, control: string) => {
    await expect.poll(() => player.views()).not.toContain('ToastView');
    await player.tap(view, control);
    return player.text('ToastView', 'lab_content');
  };
  expect(await answer('HomeView', 'btn_tree')).toBe('家族25级开启');
  await player.tap('MoreView', 'btn_more');
  expect(await answer('MoreView', 'list_functionBtn[7]')).toBe('宠物33级开启');
  await player.tap('MainView', 'box_avatar');
  await player.tap('SettingView', 'btn_close');
  await player.waitFor('MainMenuView');
});
