// From loading the page to entering the game: registration, sign-in, and a line that is cut on the way.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { md5 } from '../client/net/md5.ts';
import { devClient } from '../server/dev-client.ts';
import { TestPlayer } from '../server/testing/player.ts';
import { open, type Player, SMALL } from './driver.ts';
import { registerAndTakeName } from './new-account.ts';

const MB = 1024 * 1024;
const ACCOUNT = 'abc123';
const PASSWORD = 'xiaoyugan';

let player: Player;

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000 });
});
afterAll(() => player?.close());

/** All that the page has fetched so far, in bytes over the wire. */
const fetched = () =>
  player.page.evaluate(() =>
    [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')]
      .map(entry => (entry as PerformanceResourceTiming).transferSize)
      .reduce((sum, size) => sum + size, 0),
  );

async function register(account: string, password: string, again = password): Promise<void> {
  await player.type('RegisterView', 'input_account', account);
  await player.type('RegisterView', 'input_pwd', password);
  await player.type('RegisterView', 'input_pwdconfirm', again);
  await player.tap('RegisterView', 'btn_register');
}

test('a new player registers, chooses a name and is at home', async () => {
  await player.waitFor('LoginView');
  expect(await fetched()).toBeLessThan(2.5 * MB);
  await player.tap('LoginView', 'btn_register');
  for (const [account, again, toast] of [
    ['abcde', PASSWORD, '帐号位数为：6~11'],
    ['abc_12', PASSWORD, '非法字符，账号只能用英文跟数字！'],
    [ACCOUNT, 'xiaoyu', '两次输入的密码不一致'],
  ] as const) {
    await register(account, PASSWORD, again);
    await expect.poll(() => player.text('ToastView', 'lab_content')).toBe(toast);
  }
  // The form can be filled in and sent with the keyboard alone.
  // Phone keyboards add a space after a suggested word.
  await player.type('RegisterView', 'input_account', `${ACCOUNT} `);
  const { page } = player;
  const { keyboard } = page;
  await keyboard.press('Tab');
  for (const _ of 'ab') {
    await keyboard.press('ControlOrMeta+A');
    await keyboard.type(PASSWORD);
    await keyboard.press('Enter');
  }
  // The pictures of the naming popup come late, after it has opened without them.
  await page.route('**/createrole*', route => route.abort());
  await player.tap('BeginnerStoryView', 'lab_skip');
  await player.waitFor('MainView');
  expect(await fetched()).toBeLessThan(8 * MB);
  await player.waitFor('CreateRoleView');
  await page.unroute('**/createrole*');
  await player.type('CreateRoleView', 'input_nickname', '小鱼干队长');
  // A second request would be told that the name, just accepted, is taken.
  const controls = devClient(player.address);
  await controls.delay('c2s_player_rename_req', 1000);
  await player.tap('CreateRoleView', 'btn_create', 2);
  // The unread welcome message opens the inbox.
  await player.tap('MessageView', 'btn_close');
  await player.tap('MainMenuView', 'btn_bag');
  expect(await controls.traffic('c2s_player_rename_req')).toHaveLength(1);
});

test('the next time one tap is enough, though nothing tells the password', async () => {
  const secrets = [PASSWORD, md5(PASSWORD)];
  const told: string[] = [];
  player.page.on('console', message => told.push(message.text()));
  await player.page.evaluate(() => history.replaceState(null, '', '?GameTool={"debugLevel":15}'));
  await player.reload();
  await player.waitFor('LoginView');
  await player.tap('LoginView', 'btn_login');
  await player.waitFor('MainView');
  told.push(await player.page.evaluate(() => JSON.stringify(localStorage)));
  expect(told.join()).toContain(ACCOUNT);
  for (const secret of secrets) expect(told.join()).not.toContain(secret);
});

/** Returns the text of the alert, and confirms it. */
async function readAlert(): Promise<string> {
  const text = await player.text('AlertView', 'lab_content');
  await player.tap('AlertView', 'btn_confirm');
  await expect.poll(() => player.views()).not.toContain('AlertView');
  return text;
}

test('when the line is cut, one message says so, and one tap helps', async () => {
  const { page } = player;
  let cut: 'table' | 'socket' | 'nothing' = 'table';
  await page.route('**/res/data/data-*', route => (cut === 'table' ? route.abort() : route.continue()));
  await page.routeWebSocket(/.*/, socket => {
    if (cut === 'nothing') socket.connectToServer();
    // The page's socket opens only when this handler ends, so a promise without an end keeps it closed.
    else return new Promise(() => {});
  });
  await player.reload();
  await player.type('LoginView', 'input_account', ACCOUNT);
  await player.tap('LoginView', 'btn_login');
  await player.waitFor('AlertView');
  cut = 'socket';
  expect(await readAlert()).toContain('data.zip');
  // Confirming the first alert has loaded the missing table, so now only the socket fails.
  expect(await readAlert()).toContain('您前往喵星球的途中迷路了');

  cut = 'nothing';
  await player.tap('LoginView', 'btn_register');
  await register(ACCOUNT, PASSWORD);
  expect(await readAlert()).toBe('该帐号已存在');
  await player.type('RegisterView', 'input_account', 'abc124');
  await player.tap('RegisterView', 'btn_register');
  await player.tap('BeginnerStoryView', 'lab_skip');
  await player.waitFor('MainView');
});

test('a newcomer sees every picture though the version manifests do not arrive', async () => {
  const { page } = player;
  const missing: string[] = [];
  page.on('response', answer => answer.status() === 404 && missing.push(answer.url()));
  await page.route('**/res/manifest*.json', route => route.abort());
  await player.reload();
  await registerAndTakeName(player, 'abc125');
  expect(missing).toEqual([]);
  await page.unroute('**/res/manifest*.json');
});

test('over plain http the sign-in survives a reload, but not the return to the sign-in screen', async () => {
  const { page } = player;
  await devClient(player.address).createPlayer('player1', {});
  // Unlike localhost, this address is no secure context.
  await page.goto(`${player.address.replace('localhost', '0.0.0.0')}?zorv_normalguide=0`);
  await page.waitForFunction(() => 'probe' in window);
  expect(await page.evaluate(() => isSecureContext)).toBe(false);
  await player.signIn();
  await player.reload();
  await player.tap('LoginView', 'btn_login');
  await player.waitFor('MoreView');
  const elsewhere = new TestPlayer(Number(new URL(player.address).port), 'player1');
  await elsewhere.signIn();
  await readAlert();
  elsewhere.socket.close();
  await player.waitFor('LoginView');
  expect(await page.evaluate(() => sessionStorage.length)).toBe(0);
});
