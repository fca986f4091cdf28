// A player makes friends, visits one of them, duels, and ends a friendship.
import type { Route } from 'playwright';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openAtHome, type Player } from './driver.ts';

let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const views = () => expect.poll(() => player.views());

beforeAll(async () => {
  player = await openAtHome({ lv: 20, heroes: 2, gear: false });
});
afterAll(() => player?.close());

test('recommended players become friends, except one that is unticked', async () => {
  await player.tap('MainMenuView', 'btn_friend');
  await reads('FriendView', 'lab_friendnum').toBe('0／50');
  await player.tap('FriendView', 'tab_change.item2');
  await player.tap('FriendView', 'list_friend[1].img_toggleselect');
  await player.tap('FriendView', 'stack_view.item2.btn_addfriend');
  await reads('FriendView', 'list_friend[1].lab_isfriend').toBe('已添加');
  await player.tap('FriendView', 'tab_change.item0');
  await reads('FriendView', 'lab_friendnum').toBe('19／50');
});

test('a visit that is left before its controls have loaded does not bring them home', async () => {
  const picture = /visit[^/]*\.(png|webp)/;
  const request = new Promise<Route>(held => void player.page.route(picture, held, { times: 1 }));
  await player.tap('FriendView', 'list_friend[0].btn_visit');
  await views().not.toContain('MoreView');
  await player.tap('MainMenuView', 'btn_back');
  await player.waitFor('MoreView');
  const loaded = player.page.waitForEvent('requestfinished', each => picture.test(each.url()));
  await (await request).continue();
  await loaded;
  await player.tap('MainMenuView', 'btn_friend');
  await reads('FriendView', 'lab_friendnum').toBe('19／50');
  expect(await player.views()).not.toContain('VisitView');
});

test('a visit from a scrolled list pops a balloon, and returns to the same place', async () => {
  await player.drag('FriendView', 'list_friend', { x: 0, y: -480 });
  const name = await player.text('FriendView', 'list_friend[7].box_name.lab_name');
  await player.tap('FriendView', 'list_friend[7].btn_visit');
  await reads('VisitView', 'lab_name').toBe(name);
  await player.tap('HomeView', 'box_balloon.balloon1.img_balloon');
  await reads('VisitView', 'lab_harvest').toBe('1/10');
  await player.dismiss('GetItemView');
  await player.tap('VisitView', 'btn_give');
  await player.tap('VisitView', 'btn_close');
  await reads('FriendView', 'list_friend[7].btn_hassend').toBe('已赠送');
  await views().not.toContain('VisitView');
});

test('a card deletes a friend, and starts a duel', async () => {
  await player.tap('FriendView', 'list_friend[6].box_head');
  await player.tap('FriendDetailView', 'btn_del');
  await reads('FriendView', 'lab_friendnum').toBe('18／50');
  await views().not.toContain('FriendDetailView');
  await player.tap('FriendView', 'list_friend[6].box_head');
  await player.tap('FriendDetailView', 'btn_PK');
  await reads('AlertView', '').toContain('是否花费1000金币进行比武');
  await player.tap('AlertView', 'btn_confirm');
  await player.waitFor('BattleFieldView');
});
