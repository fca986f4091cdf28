// A player tries the limited draw, wins a hero in the forest, and draws ten at sea.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { SECOND, startOfDay } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const OPENED = new Date(2027, 2, 10, 12).getTime();
const [FOREST_VOUCHER, PARK_CARD] = [601003, 601004];

let player: Player;
const give = (id: number, amount: number) => devClient(player.address).give('player1', [{ id, amount }]);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

/** Confirms every hero's entrance and closes every reward popup, until the condition holds. */
async function confirmUntil(isDone: (views: string[]) => boolean | Promise<boolean>): Promise<void> {
  const step = async () => {
    const views = await player.views();
    if (views.includes('ShowHeroView')) await player.tap('ShowHeroView', 'btn_confirm');
    else if (views.includes('GetItemView')) await player.dismiss('GetItemView');
    else return isDone(views);
    return false;
  };
  await expect.poll(step, { timeout: 90_000, interval: 200 }).toBe(true);
}

beforeAll(async () => {
  player = await openAtHome({ lv: 9, heroes: 1, gear: false, riches: false, server: { openingTime: OPENED } });
});
afterAll(() => player?.close());

test('the limited draw is free once, then costs diamonds, and its first chest needs more points', async () => {
  await give(SystemID.MONEY, 250);
  await player.tap('MainActivityMenuView', 'btn_limitDraw');
  await reads('LimitDrawView', 'lab_heroName').toContain('今日橙将：');
  await player.tap('LimitDrawView', 'btn_buy');
  await confirmUntil(views => views.includes('LimitDrawRewardView'));
  await player.tap('LimitDrawRewardView', 'btn_buy');
  await reads('LimitDrawView', 'lab_point').toBe('100');
  await confirmUntil(views => views.includes('LimitDrawRewardView'));
  await reads('LimitDrawRewardView', 'lab_progress').toBe('100/1000');
  await player.tap('LimitDrawRewardView', 'btn_close');
  await confirmUntil(views => !views.includes('LimitDrawRewardView'));

  await player.tap('LimitDrawView', 'list_box[0]');
  await player.tap('LimitDrawPreviewView', 'btn_confirm');
  await reads('ToastView', 'lab_content').toBe('积分不够，主人');
  await player.tap('LimitDrawPreviewView', 'btn_close');
  await player.tap('LimitDrawView', 'btn_close');
});

test('the forest gives a free hero, and a ten-draw shows its SSR before the buttons come', async () => {
  await give(FOREST_VOUCHER, 2);
  await give(PARK_CARD, 9);
  await player.tap('HomeView', 'btn_bar');
  await player.tap('DrawView', 'list_draw[1]');
  await player.waitFor('ShowHeroView');
  await confirmUntil(() => true);
  await reads('DrawView', 'list_draw[1].lab_num').toBe('2/1');

  await player.tap('DrawView', 'list_draw[2]');
  await player.waitFor('ShowHeroView');
  await confirmUntil(async () => (await player.text('DrawSuccessView', 'box_content')).includes('再抽十次'));
  await player.tap('DrawSuccessView', 'btn_confirm');
  await confirmUntil(views => !views.includes('DrawSuccessView'));
  await reads('DrawView', 'list_draw[2].lab_num').toBe('0/9');
});

test('at midnight a chest and the offer of another draw go away, since both would pay by the new day', async () => {
  const server = devClient(player.address);
  const passMidnight = (daysLater: number) => server.setTime(startOfDay(OPENED, daysLater) - SECOND);
  await player.tap('DrawView', 'btn_close');
  await player.tap('MainActivityMenuView', 'btn_limitDraw');
  await player.tap('LimitDrawView', 'list_box[0]');
  await player.waitFor('LimitDrawPreviewView');
  await passMidnight(1);
  await expect.poll(() => player.views()).not.toContain('LimitDrawPreviewView');

  await give(SystemID.MONEY, 250);
  await player.tap('LimitDrawView', 'btn_buy');
  await confirmUntil(views => views.includes('LimitDrawRewardView'));
  await reads('LimitDrawRewardView', 'btn_buy').toBe('买一次');
  await passMidnight(2);
  const readOffer = () => player.page.evaluate(() => probe.read('LimitDrawRewardView', 'btn_buy'));
  await expect.poll(readOffer).toHaveProperty('fault');
  await player.tap('LimitDrawRewardView', 'btn_close');
});
