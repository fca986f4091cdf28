// A player's daily round: sign-in, a level gift, a task at the fortune cat, and the first week's targets.
import { setTimeout as sleep } from 'node:timers/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DAY, MINUTE, startOfDay } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { open, type Player, SMALL } from './driver.ts';

const FIRST_NOON = new Date(2040, 0, 10, 12).getTime();
let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
/** A closing screen locks the input once more as it ends, which would swallow a tap on the next one. */
const closed = (view: string) => expect.poll(() => player.views()).not.toContain(view);

async function claim(view: string, control: string): Promise<void> {
  await player.tap(view, control);
  await player.dismiss('GetItemView');
}

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000, server: { openingTime: FIRST_NOON } });
  await player.limitDrawing();
  await devClient(player.address).createPlayer('player1', { lv: 20, heroes: 1, gear: false });
  await player.signIn();
});
afterAll(() => player?.close());

test('the hub opens on the sign-in, and the next page holds the level gifts', async () => {
  await player.tap('MainActivityMenuView', 'btn_active');
  await reads('ActivityView', 'lab_title').toBe('每日签到');
  await claim('SignInView', 'list_day[0].btn_getreward');
  await reads('SignInView', 'list_day[0].lab_desc').toBe('第二天');
  await reads('SignInView', 'lab_total').toBe('1/30');

  await player.tap('ActivityView', 'box_menu.btn_right');
  await reads('LevelGiftView', 'list_levelgift[2].lab_desc').toBe('等级达到30级可领取（20／30）');
  await claim('LevelGiftView', 'list_levelgift[1].btn_getreward');
  await reads('LevelGiftView', 'list_levelgift[1].lab_desc').toBe('等级达到30级可领取（20／30）');
  await player.tap('ActivityView', 'btn_close');
});

test("a task's jump leads to the fortune cat and back to its reward", async () => {
  await player.tap('MainActivityMenuView', 'btn_fortune');
  await player.tap('FortuneView', 'btn_draw');
  await reads('FortuneView', 'lab_free').toBe('免费1次');
  await player.tap('FortuneView', 'btn_close');

  await player.tap('MainActivityMenuView', 'btn_task');
  await reads('TaskView', 'list_task[0].lab_title').toBe('富甲天下');
  await player.tap('TaskView', 'list_task[0].btn_go');
  await closed('DailyView');
  for (const left of [3, 2, 1]) {
    await player.tap('FortuneView', 'btn_draw');
    await reads('FortuneView', 'lab_times').toBe(`剩余次数：${left}`);
    // A draw right after the last one counts as a double tap.
    await sleep(500);
  }
  await player.tap('FortuneView', 'btn_close');
  await closed('FortuneView');
  await claim('TaskView', 'list_task[0].btn_get');
  await reads('TaskView', 'list_task[0].lab_title').toBe('副本大扫除');
  await player.tap('DailyView', 'btn_close');
});

test("the seven days open on today's targets, and a jump comes back to its list", async () => {
  const view = 'ServerOpenTargetView';
  await devClient(player.address).setTime(FIRST_NOON + 2 * DAY);
  await player.reload();
  await player.signIn();
  await player.tap('MainActivityMenuView', 'btn_serverOpen');
  await reads(view, 'list_rewards[0].lab_desc').toBe('第3天登录游戏（已完成）');
  await claim(view, 'list_rewards[0].btn_getreward');
  await player.tap(view, 'box_menu.btn_left');
  await reads(view, 'list_rewards[0].lab_desc').toBe('第2天登录游戏（0／2）');
  await reads(view, 'list_rewards[0].btn_notachieve').toBe('未完成');

  await player.tap(view, 'list_type[2].btn_type');
  await player.tap(view, 'list_rewards[0].btn_notachieve');
  await player.tap('HeroDetailView', 'btn_exit');
  await reads(view, 'list_rewards[0].lab_desc').toMatch(/^战斗力达到35000/);
});

test("the open page shows the next day's targets from the server's midnight on", async () => {
  const isOpen = () =>
    player.page.evaluate(() => 'found' in probe.locate('ServerOpenTargetView', 'list_rewards[0].btn_notachieve'));
  for (let day = 3; day <= 4; day++) await player.tap('ServerOpenTargetView', 'box_menu.btn_right');
  await reads('ServerOpenTargetView', 'list_rewards[0].lab_desc').toMatch(/^战斗力达到47000/);
  const server = devClient(player.address);
  const midnight = startOfDay(FIRST_NOON, 3);
  await server.setTime(midnight - MINUTE);
  expect(await isOpen()).toBe(false);
  await server.setTime(midnight);
  await expect.poll(isOpen).toBe(true);
});
