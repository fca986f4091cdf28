// A player opens the dessert shop, collects its income, and looks after the staff.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { HOUR } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

beforeAll(async () => {
  player = await openAtHome({ lv: 50, heroes: 1, gear: false, riches: false });
  for (const line of ['serve 1', 'employ 2', 'employ 3', 'employ 4']) {
    await devClient(player.address).command('player1', line);
  }
});
afterAll(() => player?.close());

test('the first collection pays the opening gift, and a full shop pays what it shows, even over a lost line', async () => {
  const amountOf = async (control: string) => Number((await player.text('WorkView', control)).replaceAll(',', ''));
  const food = () => expect.poll(() => amountOf('box_topmenu.lab_item2'));
  await player.tap('HomeView', 'btn_work');
  await reads('WorkView', 'lab_heronum').toBe('3/10');
  const foodBefore = await amountOf('box_topmenu.lab_item2');
  await player.tap('WorkView', 'btn_getreward');
  await food().toBe(foodBefore + 20_000);

  await devClient(player.address).setTime(Date.now() + 10 * HOUR);
  await player.reload();
  await player.signIn();
  await player.tap('HomeView', 'btn_work');
  await reads('WorkView', 'lab_hanguptime').toBe('已打工时间:08:00:00');
  await reads('WorkView', 'list_hanguprewards[0]').toBe('71,280');
  await reads('WorkView', 'list_hanguprewards[1]').toBe('23,760');

  // The server pays, but the line breaks before its reply.
  const server = devClient(player.address);
  await server.delay('c2s_work_collect_reward_request', null);
  await server.forgetTraffic();
  await player.tap('WorkView', 'btn_getreward');
  await expect.poll(() => server.traffic('c2s_work_collect_reward_request')).toHaveLength(1);
  await server.drop('player1');
  await food().toBe(foodBefore + 20_000 + 23_760);
  await reads('WorkView', 'lab_hanguptime').toMatch(/^已打工时间:00:/);
});

test('an employee becomes a friend and gets a gift', async () => {
  await player.tap('WorkView', 'btn_employee');
  await reads('WorkView', 'list_employee[0].lab_boss').toMatch(/^在.+店里打工$/);
  // While the reply is on its way, a second tap finds no button. Here it is lost, and the next sign-in tells of the friend.
  const server = devClient(player.address);
  await server.delay('c2s_add_friend_req', null);
  await player.tap('WorkView', 'list_employee[1].btn_add');
  expect(await player.text('WorkView', 'list_employee[1]')).not.toMatch(/赠 送|加好友/);
  await expect.poll(() => server.traffic('c2s_add_friend_req')).toHaveLength(1);
  await server.drop('player1');
  await player.tap('WorkView', 'list_employee[1].btn_send');
  await reads('WorkView', 'list_employee[1]').not.toMatch(/赠 送|加好友/);
  await player.tap('WorkView', 'btn_back');
  await player.tap('WorkView', 'btn_close');
});
