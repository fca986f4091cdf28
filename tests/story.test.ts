// A newcomer meets the opening story.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { open, type Player, SMALL } from './driver.ts';
import { register } from './new-account.ts';

const [ACCOUNT, PASSWORD] = ['viewer1', 'xiaoyugan'];

let player: Player;
let filmRequests = 0;

async function signInAgain(): Promise<void> {
  await player.reload();
  await player.type('LoginView', 'input_account', ACCOUNT);
  await player.type('LoginView', 'input_pwd', PASSWORD);
  await player.tap('LoginView', 'btn_login');
}

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000 });
  player.page.on('request', request => {
    if (request.url().includes('storyani')) filmRequests++;
  });
  await player.limitDrawing();
});
afterAll(() => player?.close());

test('the story comes at every sign-in until it is skipped, and is not loaded again after that', async () => {
  await register(player, ACCOUNT, PASSWORD);
  await player.waitFor('BeginnerStoryView');
  await expect.poll(() => player.text('BeginnerStoryView', 'lab_content')).toMatch(/……$/);
  expect(await player.views()).toEqual(['BeginnerStoryView']);

  await signInAgain();
  await player.tap('BeginnerStoryView', 'lab_skip');
  await player.waitFor('CreateRoleView');
  expect(await player.views()).not.toContain('BeginnerStoryView');

  filmRequests = 0;
  await signInAgain();
  await player.waitFor('CreateRoleView');
  expect(filmRequests).toBe(0);
});

test('on a slow line the loading screen after the film has its background at once', async () => {
  const { page } = player;
  // The film's minute is used to fetch the main screen's files, but this one does not come.
  await page.route('**/atlas/res/guide*', route => route.abort());
  await player.reload();
  await register(player, 'viewer3', PASSWORD);
  // By then the files of the sign-in screen, which closed half a minute ago, would be released.
  await expect.poll(() => player.text('BeginnerStoryView', 'lab_content'), { timeout: 120_000 }).toContain('夜里');
  let arrive = () => {};
  const arrival = new Promise<void>(done => {
    arrive = done;
  });
  await page.route('**/atlas/res/guide*', route => arrival.then(() => route.continue()));
  const fetched: string[] = [];
  page.on('request', request => fetched.push(request.url()));
  await player.tap('BeginnerStoryView', 'lab_skip');
  await player.waitFor('LoadingView');
  arrive();
  await player.waitFor('CreateRoleView');
  expect(fetched.filter(url => /loading2|logo_03|login/.test(url))).toEqual([]);
});

test('a film that does not load ends the story as a skip does', async () => {
  await player.page.route(/storyani.*\.swf/, route => route.fulfill({ status: 404 }));
  await player.reload();
  await register(player, 'viewer2', PASSWORD);
  await player.waitFor('CreateRoleView');
  expect(await player.views()).not.toContain('BeginnerStoryView');
});
