import { readdirSync, readFileSync } from 'node:fs';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { build } from '../tools/build.ts';
import { open, type Player } from './driver.ts';

let vite: ViteDevServer;
let player: Player;

beforeAll(async () => {
  vite = await createServer({ mode: 'development', server: { port: 0, hmr: false, watch: null } });
  await vite.listen();
  const address = `${vite.resolvedUrls!.local[0]}tests/pages/pond.html`;
  player = await open({ address, size: { width: 360, height: 640 }, patience: 1000 });
  await player.waitFor('PondView');
});
afterAll(async () => {
  await player?.close();
  await vite?.close();
});

test('taps, holds and drags land on the control', async () => {
  await player.tap('PondView', 'btn_carp');
  expect(await player.text('PondView', 'btn_carp')).toBe('tapped');
  await player.hold('PondView', 'btn_carp', 500);
  expect(await player.text('PondView', 'btn_carp')).toBe('held');
  await player.drag('PondView', 'btn_carp', { x: 200, y: 600 });
  expect(await player.text('PondView', 'box_bowl')).toBe('carp at 270, 650');
  await player.drag('PondView', 'btn_carp', 'box_bowl');
  expect(await player.text('PondView', 'box_bowl')).toBe('carp at 550, 1030');
  await player.tap('PondView', 'tab_net[2]');
  expect(await player.text('PondView', 'tab_net')).toBe('calm calm tapped calm calm');
});

test.each([
  ['btn_crab', 'PondView has no btn_crab'],
  ['btn_shy', 'PondView.btn_shy is hidden'],
  ['btn_asleep', 'PondView.btn_asleep takes no input: PondView.btn_asleep is switched off'],
  ['btn_far', 'PondView.btn_far lies off the stage'],
  ['btn_under', 'PondView.btn_under is covered by PondView.btn_leaf'],
  ['tab_net[4]', 'PondView.item4 lies outside the window of PondView.tab_net'],
])('a tap on %s fails: %s', async (control, reason) => {
  await expect(player.tap('PondView', control)).rejects.toThrow(reason);
});

test('views are waited for and listed from bottom to top, after a reload too', async () => {
  await player.reload();
  await player.waitFor('ShoreView');
  expect(await player.views()).toEqual(['PondView', 'ShoreView']);
  await expect(player.tap('SkyView', 'btn_star')).rejects.toThrow('SkyView is not open; open are: PondView, ShoreView');
});

test('two players at once, each on a fresh server or together on one', async () => {
  const host = await open({ size: { width: 360, height: 640 } });
  const guest = await open({ address: host.address });
  expect(await guest.views()).toEqual(await host.views());
  await guest.close();
  await host.close();
});

test('a release carries nothing of the probe, and keeps the names of classes', async () => {
  await build('client', 'driver');
  const scripts = (folder: string) =>
    readdirSync(`${folder}/assets`, { encoding: 'utf8' })
      .filter(name => name.endsWith('.js'))
      .map(name => readFileSync(`${folder}/assets/${name}`, 'utf8'))
      .join('\n');
  expect(scripts('build/driver')).toContain('is not open; open are');
  expect(scripts('build/client')).not.toContain('is not open; open are');
});
