// A player follows the become-stronger guide's advice, and finds the way back.
import { afterAll, expect, test } from 'vitest';
import { openAtHome, type Player } from './driver.ts';

const GUIDE = 'StrongerView';

let player: Player;
afterAll(() => player?.close());

test('a locked jump keeps the guide open, and the way back waits until the hub closes for good', async () => {
  player = await openAtHome({ lv: 10, heroes: 1, gear: false });
  await player.tap('MoreView', 'btn_more');
  await player.tap('MoreView', 'list_functionBtn[4]');
  await player.tap(GUIDE, 'list_type[2]');
  await player.tap(GUIDE, 'list_task[1].btn_go');
  await expect.poll(() => player.text('ToastView', 'lab_content')).toBe('英雄升星17级开启');

  await player.tap(GUIDE, 'list_type[1]');
  await player.tap(GUIDE, 'list_task[0].btn_go');
  await player.tap('HeroDetailView', 'btn_upgradelv');
  await player.tap('HeroStrongView', 'btn_close');
  await player.waitFor('HeroDetailView');
  expect(await player.views()).not.toContain(GUIDE);

  await player.tap('HeroDetailView', 'btn_exit');
  expect(await player.text(GUIDE, 'list_task[0].lab_title')).toBe('装备锻造');
});
