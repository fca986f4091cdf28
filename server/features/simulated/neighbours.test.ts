import { expect, test } from 'vitest';
import { DAY, HOUR } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import { simulatedPlayers } from './index.ts';

const game = useGame();

/** Signs in again, and returns what simulated players have left: inbox events, gifts' senders and requests. */
async function comeBack(account: string) {
  const player = game().connect(account);
  await player.signIn();
  const found = {
    events: player.last('s2c_message_list_notify')!.messages.filter(({ source_id }) => source_id),
    gifts: player.last('s2c_syn_receive_reward_info')!.rewards,
    requests: player.last('s2c_be_added_friend')!.info,
  };
  player.socket.close();
  await player.closed;
  return found;
}

async function leaveWithFriends(account: string): Promise<void> {
  await game().dev.createPlayer(account, { lv: 20 });
  const player = game().connect(account);
  await player.signIn();
  const askers = player.last('s2c_be_added_friend')!.info.map(({ player_id }) => player_id);
  for (const player_id of [...askers, simulatedPlayers[0]]) await player.ask('c2s_add_friend_req', { player_id });
  player.socket.close();
  await player.closed;
}

test('over two weeks simulated players ask, give, pop balloons and duel, a few times a day', async () => {
  await leaveWithFriends('abc123');
  const start = Date.now();
  let gifts = 0;
  for (let day = 0; day < 13; day++) {
    for (let hours = 6; hours <= 24; hours += 6) await game().dev.setTime(start + day * DAY + hours * HOUR);
    gifts += (await comeBack('abc123')).gifts.length;
  }
  const { events, requests } = await comeBack('abc123');
  const count = (...ids: number[]) => events.filter(({ prefab_id }) => ids.includes(prefab_id!)).length;
  for (const times of [count(2005, 2006), count(2017), gifts, requests.length]) expect(times).toBeGreaterThan(0);
  expect(requests.length).toBeLessThanOrEqual(3);
});

test('a day without the server brings one event at most', async () => {
  await leaveWithFriends('abc123');
  await game().dev.setTime(Date.now() + DAY);
  const { events, gifts, requests } = await comeBack('abc123');
  const calls = events.filter(({ prefab_id }) => [2005, 2006, 2017].includes(prefab_id!));
  expect(calls.length + gifts.length + requests.length).toBeLessThanOrEqual(1);
});

test('simulated players of an old data folder get avatars, and some a VIP level', async () => {
  await game().restartOnOldFolder();
  const player = await game().enter('abc123');
  const { info } = await player.ask('c2s_normal_friends_info_req', { player_id: simulatedPlayers.slice(0, 100) });
  expect(info.filter(({ figure_url }) => /^res\/avatar\/\d+\.png$/.test(figure_url!))).toHaveLength(100);
  expect(new Set(info.map(({ figure_url }) => figure_url)).size).toBeGreaterThan(20);
  const vips = info.filter(({ vip_lev }) => vip_lev).length;
  expect([vips > 10, vips < 60]).toEqual([true, true]);
});
