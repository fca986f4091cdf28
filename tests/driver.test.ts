/*
 * Tries out the driver that the other tests play with, on a small page whose controls write down
 * what happened to them. The first four tests share one page and one player, so what one does to
 * the pond is still there for the next, until the fourth reloads the page. The last two need
 * neither: one opens a server for two players, and the other reads the built scripts.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { build } from '../tools/build.ts';
import { open, type Player, SMALL } from './driver.ts';
import { servePages } from './pages.ts';

let pages: Awaited<ReturnType<typeof servePages>>;
let player: Player;

beforeAll(async () => {
  pages = await servePages();
  const address = `${pages.address}/driver.html`;
  player = await open({ address, size: SMALL, patience: 2000 });
  await player.waitFor('PondView');
});
afterAll(async () => {
  await player?.close();
  await pages?.close();
});

test('taps, holds, drags and typing land on the control', async () => {
  await player.tap('PondView', 'btn_carp');
  expect(await player.text('PondView', 'btn_carp')).toBe('tapped');
  await player.hold('PondView', 'btn_carp', 500);
  expect(await player.text('PondView', 'btn_carp')).toBe('held');
  await player.drag('PondView', 'btn_carp', { x: 200, y: 600 });
  // The label reads 70 and 50 more than the point given to the drag, so it does not show the
  // pointer's own position.
  expect(await player.text('PondView', 'lab_carp')).toBe('270, 650');
  // A drag can also end on another control, given by its name.
  await player.drag('PondView', 'btn_carp', 'box_bowl');
  expect(await player.text('PondView', 'lab_carp')).toBe('550, 1030');
  await player.tap('PondView', 'list_shoal[1]');
  // The text of a list is that of its cells in order, and only the second cell, index 1, was
  // tapped.
  expect(await player.text('PondView', 'list_shoal')).toBe('calm tapped calm calm');
  await player.type('PondView', 'input_name', '小鱼干 2');
  expect(await player.text('PondView', 'input_name')).toBe('小鱼干 2');
});

test('a tap that a lock swallows at the last moment is made again', async () => {
  for (const fish of ['btn_eel', 'btn_pike']) {
    await player.hold('PondView', fish, 500);
    expect(await player.text('PondView', fish)).toBe('held');
  }
});

test('a tap that a person could not make fails and names what is in the way', async () => {
  const reasons = {
    btn_crab: 'PondView has no btn_crab',
    btn_shy: 'PondView.btn_shy is hidden',
    btn_asleep: 'PondView.btn_asleep takes no input: PondView.btn_asleep is switched off',
    btn_far: 'PondView.btn_far lies off the stage',
    btn_under: 'PondView.btn_under is covered by PondView.btn_leaf',
    'list_shoal[3]': 'PondView.Fish lies outside the window of PondView.list_shoal',
  };
  // The taps are all refused, so they can run side by side without disturbing each other. An error
  // object makes `toThrow` compare the whole message, where a string would also match a part of
  // it.
  await Promise.all(
    Object.entries(reasons).map(([control, reason]) =>
      expect(player.tap('PondView', control)).rejects.toThrow(new Error(reason)),
    ),
  );
});

test('views are waited for and listed from bottom to top, after a reload too', async () => {
  await player.reload();
  await player.waitFor('ShoreView');
  expect(await player.views()).toEqual(['PondView', 'ShoreView']);
  await expect(player.tap('SkyView', 'btn_star')).rejects.toThrow('SkyView is not open; open are: PondView, ShoreView');
});

test('two players on one fresh server, each with a browser of their own', async () => {
  const host = await open({ size: SMALL });
  // The host's address puts the guest on the same server. Both pages then have the same origin, so
  // the null below can only come from separate browser storage.
  const guest = await open({ address: host.address });
  await host.page.evaluate(() => localStorage.setItem('cat', 'Bubbles'));
  expect(await guest.page.evaluate(() => localStorage.getItem('cat'))).toBeNull();
  await guest.close();
  await host.close();
});

test('a release carries nothing of the probe', async () => {
  await build('client', 'driver');
  const scripts = (folder: string) =>
    readdirSync(`${folder}/assets`, { encoding: 'utf8' })
      .filter(name => name.endsWith('.js'))
      .map(name => readFileSync(`${folder}/assets/${name}`, 'utf8'))
      .join('\n');
  // The same text is first looked for where the probe belongs. This shows that it survives the
  // build in readable form; without it, the check on the release would pass even if the message
  // had been reworded.
  expect(scripts('build/driver')).toContain('is not open; open are');
  expect(scripts('build/client')).not.toContain('is not open; open are');
});
