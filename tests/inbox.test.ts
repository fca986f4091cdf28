// News from the server reach the player in the push dialog.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

let player: Player;
beforeAll(async () => {
  player = await openAtHome({ lv: 10, heroes: 1, gear: false });
});
afterAll(() => player?.close());

test('an open dialog keeps its push, and those that pile up come newest first', async () => {
  const server = devClient(player.address);
  const send = (name: string) => server.command('player1', `send_news 2005 ${name}`);
  await send('<b>A');
  await player.waitFor('PushView');
  await send('B');
  await send('C');
  for (const name of ['&lt;b&gt;A', 'C', 'B']) {
    const text = () => player.text('PushView', 'lab_hint');
    await expect.poll(text, { timeout: 20_000 }).toContain(`>${name}</font>上门挑战，被您请了出去。`);
    await player.tap('PushView', 'btn_check');
  }
  await expect.poll(() => player.views(), { timeout: 20_000 }).not.toContain('PushView');
});
