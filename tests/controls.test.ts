/*
 * Works through one page of controls in an upright, a wide and a narrow window. The content and
 * art are built and the page server started once for all sizes, while each size opens a player of
 * its own and closes it even when a check fails. A visit acts on a control and then reads back a
 * text that must have changed, or must not have.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { build } from '../tools/build.ts';
import { open, type Player } from './driver.ts';
import { servePages } from './pages.ts';

let pages: Awaited<ReturnType<typeof servePages>>;

beforeAll(async () => {
  await build('content', 'art');
  pages = await servePages();
});
afterAll(() => pages?.close());

const windows = [
  { width: 720, height: 1280 },
  { width: 1280, height: 720 },
  { width: 375, height: 812 },
];

test.each(windows)('every control answers in a window of $width x $height', async size => {
  const player = await open({ address: `${pages.address}/controls.html`, size });
  try {
    await player.waitFor('ControlsView');
    await visit(player);
  } finally {
    await player.close();
  }
});

async function visit(player: Player): Promise<void> {
  const read = (control: string) => player.text('ControlsView', control);
  const tap = (control: string) => player.tap('ControlsView', control);

  // Indexes count from zero, so this is the third tab.
  await tap('tab_kind[2]');
  expect(await read('stk_kind')).toBe('第三页：拼图一角');
  await tap('btn_go');
  expect(await read('btn_go')).toBe('跑啦');

  // Nine characters are typed, counting the space, and the field keeps eight.
  await player.type('ControlsView', 'inp_name', '汤圆队长 3号猫猫');
  expect(await read('inp_name')).toBe('汤圆队长 3号猫');

  await player.drag('ControlsView', 'sli_value', { x: 640, y: 590 });
  expect(Number.parseInt(await read('lab_value'), 10)).toBeGreaterThan(60);

  // A cell's own button acts; a drag moves on to other cats, and feeds none.
  await tap('list_cats[1].btn_feed');
  expect(await read('list_cats[1].lab_fed')).toBe('1');
  // The drag begins on the feed button itself, so an empty count shows that letting go elsewhere
  // is not taken for a tap.
  await player.drag('ControlsView', 'list_cats[7].btn_feed', { x: 600, y: 690 });
  expect(await read('list_cats[7].lab_fed')).toBe('');
}
