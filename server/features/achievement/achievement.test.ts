import { expect, test } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { MSG_ERROR_CODE as Code } from '../../../common/result.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { builtTables as tables } from '../../testing/tables.ts';
import { simulatedPlayers } from '../simulated/index.ts';

const game = useGame();
const [ONE_SSR_HERO, FIRST_DREAM] = [203101, 210101];

const report = async (player: TestPlayer, id: number) =>
  (await player.ask('c2s_achievement_complete_request', { id })).err_code;
const claim = async (player: TestPlayer, id: number) =>
  (await player.ask('c2s_achievement_get_reward_request', { id })).err_code;

test('a report is checked and counts once, and its bonus counts before any claim', async () => {
  const player = await game().enter('abc123');
  const power = async () => {
    const player_id = player.last('c2g_player_handshake_response')!.player_id;
    return (await player.ask('c2s_player_details_req', { player_id })).team_combat!;
  };
  expect([await report(player, ONE_SSR_HERO), await report(player, 7)]).toEqual([
    Code.eEC_Achievement_NotComplete,
    Code.eEC_Achievement_NotFound,
  ]);
  const ssr = [...tables.hero.information.values()].find(({ quality }) => quality === 3)!;
  await game().dev.give('abc123', [{ id: ssr.id, amount: 1 }]);
  const before = await power();
  expect([await report(player, ONE_SSR_HERO), await report(player, ONE_SSR_HERO)]).toEqual([
    0,
    Code.eEC_Achievement_HasGotReward,
  ]);
  expect(await power()).toBeGreaterThan(before);
});

test('a sign-in catches up, rewards are paid once, and a refused claim is followed by the true state', async () => {
  const player = await game().enterPrepared('abc123', { checkpointsWon: { [DungeonType.DRAEM]: 100 } });
  const claimTier = async (id: number) =>
    (await player.ask('c2s_achievement_get_point_reward_request', { id })).err_code;
  const { eEC_Achievement_HasGotReward: TAKEN, eEC_Achievement_NotComplete: NOT_YET } = Code;
  expect([await claimTier(1), await claimTier(1), await claimTier(9)]).toEqual([0, TAKEN, NOT_YET]);
  expect([await claim(player, FIRST_DREAM), await claim(player, FIRST_DREAM + 25)]).toEqual([0, NOT_YET]);
  expect(await claim(player, FIRST_DREAM)).toBe(TAKEN);
  await player.ask('c2s_heartbeat_req');
  const { point, status, got_point_reward_id } = player.last('s2c_achievement_data_notify')!;
  expect([point, got_point_reward_id]).toEqual([5 * status.length, [1]]);
  expect(status.filter(each => each.status === 2)).toEqual([{ id: FIRST_DREAM, status: 2 }]);
});

test('a simulated friend stands once on each map that it has begun', async () => {
  const player = await game().enter('abc123');
  for (const player_id of simulatedPlayers.slice(0, 5)) await player.ask('c2s_add_friend_req', { player_id });
  const { friend_info } = await player.ask('c2s_achievement_get_friend_pos_request');
  const maps = friend_info.map(({ player_id, top_id }) => `${player_id}/${Math.floor(top_id! / 1000)}`);
  expect(maps.length).toBeGreaterThan(5);
  expect(new Set(maps).size).toBe(maps.length);
});
