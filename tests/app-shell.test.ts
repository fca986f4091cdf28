// The built game inside a stand-in for the native app that hosts it on phones.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { open, type Player, SMALL } from './driver.ts';

const STAND_IN_SHELL = `
  window.shellCalls = [];
  const record = name => (...args) => void shellCalls.push([name, ...args].join(' '));
  window.nativeShell = {
    os: 'Android', networkType: 1, createClass: () => null, exit: record('exit'), setDebugLevel: record('debug'),
    startupBar: { loading: record('loading'), release: record('release') },
  };`;

let player: Player;
const shellCalls = () => player.page.evaluate<string[]>('shellCalls');

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000 });
  await devClient(player.address).createPlayer('player1', {});
  await player.page.addInitScript(STAND_IN_SHELL);
  await player.limitDrawing();
});
afterAll(() => player?.close());

test("on Android the app's progress bar is released, and a splash screen comes before the sign-in", async () => {
  // It lasts two seconds, which this process may miss.
  const splash = player.page.waitForFunction(() => globalThis.probe?.views().includes('SplashScreenView'));
  await player.reload();
  await splash;
  expect(await shellCalls()).toEqual(['debug 0', 'loading 100', 'release']);
  await expect.poll(() => player.views()).not.toContain('SplashScreenView');
  await player.signIn();
});

test('the return to the foreground signs in anew, and the town takes taps afterwards', async () => {
  const signIns = async () => (await devClient(player.address).traffic('s2c_player_login_complete_notify')).length;
  const before = await signIns();
  await player.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(signIns).toBe(before + 1);
  await expect.poll(() => player.page.evaluate(() => probe.locate('HomeView', 'btn_shop'))).toHaveProperty('found');
});

test('the back key asks before it ends the app', async () => {
  await player.page.evaluate(() => nativeShell!.onBackKey!());
  expect(await player.text('AlertView', 'lab_content')).toBe('是否要退出游戏?');
  expect(await shellCalls()).not.toContain('exit');
  await player.tap('AlertView', 'btn_confirm');
  await expect.poll(shellCalls).toContain('exit');
});
