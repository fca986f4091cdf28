/*
 * Plays an owner and a visitor against the same home to check who gets a balloon, what both are
 * told and how many a visitor may take in a day. Balloons are named by home and position, and the
 * tests read both from messages received earlier or from the simulated players.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { simulatedPlayers } from '../simulated/index.ts';

const game = useGame();
const collect = (player: TestPlayer, player_id: string, item_pos: number) =>
  player.ask('c2s_get_welfare_item_request', { player_id, item_pos });
const idOf = (player: TestPlayer) => String(player.last('c2g_player_handshake_response')?.player_id);

test('a balloon is collected once, by its owner or by a visitor, who leaves a message', async () => {
  const [owner, visitor] = [await game().enter('abc123'), await game().enter('abc124')];
  // The name is set first because the message left for the owner must carry it.
  await visitor.ask('c2s_player_rename_req', { name: '大橘为重' });
  const home = idOf(owner);
  const { welfare_item } = await visitor.ask('c2s_get_player_home_data_request', { player_id: home });
  expect(welfare_item).toEqual(owner.last('s2c_welfare_item_data_notify')?.welfare_item);
  // A new home's spawn time starts at 0, so the first look at it fills its free positions at once,
  // and there are two balloons to use here.
  const [first, second] = welfare_item.map(({ pos }) => pos!);

  expect(await collect(owner, home, first!)).toMatchObject({ err_code: 0, item_pos: first });
  expect((await collect(visitor, home, first!)).err_code).toBe(MSG_ERROR_CODE.eEC_WelfareItem_HasBeenCollected);
  // Collecting at home returns before the part that notifies the owner.
  expect(owner.last('s2c_welfare_item_be_collected_notify')).toBeUndefined();

  const { reward } = await collect(visitor, home, second!);
  expect(reward.map(({ id }) => id)).toEqual([SystemID.GOLD, SystemID.FOOD]);
  // Waiting for a reply on the owner's own connection gives the notices caused by the visitor's
  // request time to arrive.
  await owner.ask('c2s_heartbeat_req');
  // The owner gets the very reward that the visitor got, worked out from the visitor's level.
  expect(owner.last('s2c_welfare_item_be_collected_notify')).toEqual({ item_pos: second, reward });
  expect(owner.last('s2c_new_message_notify')?.data).toMatchObject({
    prefab_id: 2017,
    content_param: ['大橘为重'],
    items: reward,
  });
});

test('a player may collect ten balloons a day in other homes', async () => {
  const player = await game().enter('abc123');
  // Four homes with three places each make 12 attempts, two more than the daily limit of ten.
  const places = simulatedPlayers.slice(0, 4).flatMap(home => [1, 2, 3].map(place => [home, place] as const));
  const codes: unknown[] = [];
  // The requests go out one after another, so the two refusals must be the last two codes.
  for (const [home, place] of places) codes.push((await collect(player, home, place)).err_code);
  expect(codes).toEqual([...Array(10).fill(0), ...Array(2).fill(MSG_ERROR_CODE.eEC_Friend_OutofRewardMax)]);
  await game().dev.setTime(startOfDay(Date.now(), 1));
  expect((await collect(player, ...places.at(-1)!)).err_code).toBe(0);
});
