import { expect, test, vi } from 'vitest';
import { RankingType } from '../../../common/enums/ranking.ts';
import { SystemID } from '../../../common/ids.ts';
import { serverOf } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE as Code } from '../../../common/result.ts';
import { DAY, HOUR, MINUTE } from '../../../common/time.ts';
import { Game } from '../../core/game.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { GUARDED_PLACES, holderOf, playersOnLadder, seat } from './ladder.ts';
import { simulatedChallenges } from './simulated.ts';

const NINE_PM = new Date(2040, 0, 10, 21).getTime();
const game = useGame({ openingTime: NINE_PM - HOUR });

const ladderOf = (player: TestPlayer) => player.last('s2c_syn_arena_rank_info')!;
const timesOf = (player: TestPlayer) => player.last('s2c_syn_arena_info');
const flush = (player: TestPlayer) => player.ask('c2s_heartbeat_req');

/** Challenges an offered opponent: by default the last, who stands just above. */
async function challenge(player: TestPlayer, which = -1, { rank, id } = ladderOf(player).data.at(which)!) {
  const { code } = await player.ask('c2s_arena_fight_req', { rank, player_id: id });
  await flush(player);
  return code;
}

test('a player joins behind everybody on reaching level 15', async () => {
  const player = await game().enterPrepared('abc123', { lv: 14 });
  expect(ladderOf(player)).toBeUndefined();
  expect((await player.ask('c2s_arena_buy_times_req')).code).toBe(Code.eEC_Arena_NotEnoughLevel);
  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 1 }]);
  await flush(player);
  const { rank, data } = ladderOf(player);
  expect([rank, data.length, data[0]!.rank, data.at(-1)!.rank]).toEqual([5000, 8, 2900, 4999]);
  expect(timesOf(player)).toEqual({ times: 0, total_times: 5 });
});

test('a win swaps the places and tells both, and only a new best place pays', async () => {
  const first = await game().enterPrepared('first1', { lv: 40 });
  const second = await game().enterPrepared('second1', { lv: 100 });
  const stale = ladderOf(second).data.at(-1)!;
  expect(await challenge(first)).toBe(0);
  expect([ladderOf(first).rank, first.last('s2c_arena_rank_reward')!.reward]).toEqual([4999, [{ id: 3, amount: 1 }]]);

  expect(await challenge(second, 0, stale)).toBe(Code.eEC_Arena_PlayerChanged);
  expect([timesOf(second)!.times, serverOf(ladderOf(second).data.at(-1)!.id!)]).toEqual([0, 0]);
  expect(await challenge(second, 0, { ...stale, rank: 10 })).toBe(Code.eEC_Arena_SelectRankError);
  expect(await challenge(second, 0, { ...stale, rank: 4999 })).toBe(0);
  await flush(first);
  expect([ladderOf(second).rank, ladderOf(first).rank]).toEqual([4999, 5001]);

  await game().dev.stop();
  await game().dev.start();
  const again = game().connect('first1');
  await again.signIn();
  await challenge(again);
  expect([ladderOf(again).rank, timesOf(again)!.times]).toEqual([5000, 2]);
  expect(again.last('s2c_arena_rank_reward')).toBeUndefined();
});

test('challenges run out, are bought up to the cap, and return with the evening mail paid once', async () => {
  await game().dev.setTime(NINE_PM);
  const player = await game().enterPrepared('abc123');
  for (let i = 0; i < 5; i++) await challenge(player);
  expect(await challenge(player)).toBe(Code.eEC_Arena_NotEnoughTimes);
  const diamonds = () =>
    player.received.flatMap(({ name, fields }) =>
      name === 's2c_update_player_attribute_notify' && fields.type === SystemID.MONEY ? Number(fields.value) : [],
    );
  const before = diamonds().at(-1)!;
  const codes = [];
  for (let i = 0; i < 6; i++) codes.push((await player.ask('c2s_arena_buy_times_req')).code);
  expect(codes).toEqual([0, 0, 0, 0, 0, Code.eEC_Arena_BuyTimesLimit]);
  expect([before - diamonds().at(-1)!, timesOf(player)]).toEqual([25, { times: 5, total_times: 10 }]);

  await game().dev.setTime(NINE_PM + DAY + 12 * HOUR);
  await game().dev.setTime(NINE_PM + DAY + 13 * HOUR);
  const again = game().connect('abc123');
  await again.signIn();
  expect(timesOf(again)).toEqual({ times: 0, total_times: 5 });
  const mails = again.last('s2c_mail_list_notify')!.mails.filter(({ prefab_id }) => prefab_id === 3005);
  const contents = await Promise.all(mails.map(({ id }) => again.ask('c2s_mail_content_request', { id })));
  expect(contents.map(({ data }) => Number(data!.content_param[0]))).toEqual([NINE_PM + HOUR, NINE_PM + DAY + HOUR]);
  expect(contents[0]!.data!.attachment.map(({ amount }) => amount)).toEqual([10, 2]);
});

test('guards and simulated players share the board, and the players keep changing places', async () => {
  await game().dev.setTime(NINE_PM);
  const player = await game().enterPrepared('abc123');
  const board = async () => {
    const request = { rank_type: RankingType.race, begin_idx: 0, end_idx: 99 };
    const { rank_list } = await player.ask('c2s_get_rank_list_request', request);
    return rank_list.map(({ player_brief }) => player_brief!.player_id!);
  };
  const before = await board();
  const players = before.filter(serverOf);
  expect([new Set(players).size, before.length]).toEqual([players.length, 100]);
  expect(players.length).toBeGreaterThan(20);
  expect(players.length).toBeLessThan(90);
  for (let round = 1; round <= 30; round++) await game().dev.setTime(NINE_PM + round * 21 * MINUTE);
  expect(await board()).not.toEqual(before);
});

test('a human among simulated rivals is challenged at most once a day', async () => {
  // No request seats a simulated player, so the test takes the running game from a call to it.
  const setTime = vi.spyOn(Game.prototype, 'setTime');
  await game().dev.setTime(NINE_PM);
  const player = await game().enterPrepared('abc123', { lv: 15, heroes: 1, gear: false });
  const human = String(player.last('c2g_player_handshake_response')!.player_id);
  const server = setTime.mock.contexts[0] as Game;
  const [strongest] = server.run(transaction => [...playersOnLadder(transaction)].sort(([, a], [, b]) => a - b)[0]!);

  /** Plays a round in which the strongest stands just behind the human and is drawn to challenge the human. */
  const losesPlace = () =>
    server.run(transaction => {
      seat(transaction, human, GUARDED_PLACES);
      seat(transaction, strongest, GUARDED_PLACES + 1);
      vi.spyOn(server.dice, 'several').mockReturnValueOnce([strongest]);
      const pick = vi.spyOn(server.dice, 'pick').mockReturnValueOnce([human, GUARDED_PLACES]);
      simulatedChallenges.run!(transaction, transaction.now);
      expect(pick.mock.calls[0]![0]).toContainEqual([human, GUARDED_PLACES]);
      pick.mockRestore();
      const hasLost = holderOf(transaction, GUARDED_PLACES) === strongest;
      // The human goes last again, where the rounds of the night find nobody to challenge it.
      seat(transaction, strongest, GUARDED_PLACES);
      seat(transaction, human, GUARDED_PLACES + 1);
      return hasLost;
    });
  expect([losesPlace(), losesPlace()]).toEqual([true, false]);
  await game().dev.setTime(NINE_PM + 4 * HOUR);
  expect([losesPlace(), losesPlace()]).toEqual([true, false]);
});
