// What goes wrong around the game: the server dies, a file hangs. The player always finds a way on.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { host, openAtHome, type Player } from './driver.ts';

/** Also the password. It contains a likely dummy text for a remembered password, which must not be cut out of it. */
const ACCOUNT = 'a12345678';

let server: Awaited<ReturnType<typeof host>>;
let player: Player;

beforeAll(async () => {
  server = await host();
  player = await openAtHome({ address: server.address, account: ACCOUNT });
});
afterAll(async () => {
  await player?.close();
  await server?.close();
});

test('the debug key shows the console button in the built game', async () => {
  await player.page.keyboard.press('Control+Shift+X');
  await player.text('MainView', 'btn_superuser');
  await player.page.keyboard.press('Control+Shift+X');
});

test('a double tap asks for a new name once, and the popup closes though the answer is lost', async () => {
  const controls = devClient(server.address);
  await player.tap('MainView', 'box_avatar');
  await player.tap('SettingView', 'btn_modifyname');
  await player.type('ReviseNameView', 'input_username', '两下小猫');
  await controls.forgetTraffic();
  await controls.delay('c2s_player_rename_req', null);
  // Both taps come within one task, before any answer can.
  const where = () => player.page.evaluate(() => probe.locate('ReviseNameView', 'btn_change'));
  await expect.poll(where).toHaveProperty('found');
  await player.page.evaluate(
    ({ x: clientX, y: clientY }) => {
      for (const type of ['pointerdown', 'pointerup', 'pointerdown', 'pointerup']) {
        document.querySelector('canvas')!.dispatchEvent(new PointerEvent(type, { clientX, clientY, bubbles: true }));
      }
    },
    ((await where()) as { found: { x: number; y: number } }).found,
  );
  const renames = () => controls.traffic('c2s_player_rename_req');
  await expect.poll(renames).not.toHaveLength(0);
  await controls.drop(ACCOUNT);
  await expect.poll(() => player.views()).not.toContain('ReviseNameView');
  expect(await renames()).toHaveLength(1);
  await player.tap('SettingView', 'btn_close');
});

test('a shop whose answer is lost with the line shows what was bought', async () => {
  const owned = () => player.text('ShopView', 'list_shop[0].lab_content');
  const buy = () => player.tap('ShopView', 'list_shop[0].btn_buy');
  await player.tap('HomeView', 'btn_shop');
  await player.tap('ShopEntranceView', 'list_shop[0]');
  expect(await owned()).toBe('已拥有3,002,000');
  await player.loseAnswer('c2s_shop_buy_goods_request', buy, ACCOUNT);
  await expect.poll(owned).toBe('已拥有3,008,000');
  await player.tap('ShopView', 'btn_close');
  await player.tap('ShopEntranceView', 'btn_close');
});

test('balloon places are saved while the town is shown, in case the page is killed', async () => {
  await expect.poll(() => player.page.evaluate(() => JSON.stringify(localStorage))).toContain('balloonCoor');
});

test('a dead server gives an alert that fetches nothing, and the town takes taps after the next sign-in', async () => {
  const { page } = player;
  const fetched: string[] = [];
  await page.route('**/res/**/{alert,loadingmini}*', route => void fetched.push(route.request().url()));
  await server.close();
  expect(await player.text('AlertView', 'lab_content')).toContain('迷路了');
  expect(fetched).toEqual([]);
  await page.unrouteAll();

  server = await host({ port: Number(new URL(server.address).port) });
  await devClient(server.address).createPlayer(ACCOUNT, {});
  await player.tap('AlertView', 'btn_confirm');
  // A password that is pasted over the remembered one is sent whole.
  await expect.poll(() => player.text('LoginView', 'input_pwd')).not.toBe('');
  await player.tap('LoginView', 'input_pwd');
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.insertText(ACCOUNT);
  await player.tap('LoginView', 'btn_login');
  await player.waitFor('MoreView');
  await expect.poll(() => page.evaluate(() => probe.locate('HomeView', 'btn_shop'))).toHaveProperty('found');
});
