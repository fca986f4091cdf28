/*
 * Plays checkpoints through real requests and compares the replies with what the server stored.
 * Most tests prepare a player, play, and then sign in again, because the messages of a fresh
 * sign-in show the stored state and not just what was announced during play. Vitality, the plays
 * of the day and the stars are the three things followed this way.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, HOUR, startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const game = useGame();
const { NORMAL, ELITE, EQUIP, SOUL } = DungeonType;
const DUNGEON_TASK = 1010;
/** It drops by chance beside a checkpoint's own rewards. */
const FIRST_WEEK_TOKEN = 601091;
/**
 * Spread into the preparation of tests that need a weak or plain player.
 */
const alone = { heroes: 1, gear: false, riches: false };

/**
 * Play type 0 is a single fight; more than one play in such a request is refused.
 */
const fight = (player: TestPlayer, type: number, level: number) =>
  player.ask('c2s_play_dungeon_req', { type, level, play_type: 0, play_times: 1 });
/**
 * Play type 1 wins without a fight, up to ten times in one request.
 */
const sweep = (player: TestPlayer, type: number, level: number, play_times: number) =>
  player.ask('c2s_play_dungeon_req', { type, level, play_type: 1, play_times });
/**
 * The start is the length of the received list noted before the request, so earlier messages stay
 * out.
 */
const namesSince = (player: TestPlayer, start: number) => player.received.slice(start).map(({ name }) => name);

/** Signs in again, which makes the server tell all that it has stored. */
async function signInAgain(account: string): Promise<TestPlayer> {
  const player = game().connect(account);
  expect(await player.signIn()).toBe(0);
  return player;
}

test('a win sends the record, then the gains and the stars, then the reply', async () => {
  const player = await game().enter('abc123');
  const start = player.received.length;
  const { code, item } = await fight(player, NORMAL, 1);
  const names = namesSince(player, start);
  expect(code).toBe(0);
  // The fixed gains come first and in this order; the fourth entry is only counted.
  expect(item.map(({ id }) => id).slice(0, 3)).toEqual([SystemID.EXP, SystemID.GOLD, SystemID.FOOD]);
  expect(item).toHaveLength(4);
  expect(names[0]).toBe('s2c_battle_notify');
  expect(names[names.indexOf('s2c_play_dungeon_ret') - 1]).toBe('s2c_update_dungeon_info');
  expect((await signInAgain('abc123')).last('s2c_player_attribute_notify')).toMatchObject({ lv: 2, vitality: 295 });
});

test('a refused play changes nothing and sends only its code', async () => {
  // With nine checkpoints won, the tenth is the current one: 11 lies beyond it, and 10 may be
  // fought but has no stars for a sweep. Five equipment wins make checkpoint 6 next in line, so
  // only its chapter's level stands in the way, and they let checkpoint 1 be swept, so that case
  // gets as far as the bag.
  const checkpointsWon = { [NORMAL]: 9, [EQUIP]: 5 };
  const player = await game().enterPrepared('abc123', { lv: 16, ...alone, checkpointsWon });
  await game().dev.give('abc123', [{ id: 500001, amount: 196 }]);
  // A round trip lets the messages about the gift arrive before the start is noted; otherwise they
  // would count as sent by a refused play.
  await player.ask('c2s_heartbeat_req');
  const start = player.received.length;
  const cases = [
    ['no such kind', 9, 1, 0, 1, 'eEC_Dungeon_ConfigError'],
    ['no such checkpoint', NORMAL, 999, 0, 1, 'eEC_Dungeon_ConfigError'],
    ['no such play type', NORMAL, 1, 2, 1, 'eEC_Dungeon_PlayTypeError'],
    ['two fights in one', NORMAL, 1, 0, 2, 'eEC_Dungeon_PlayTypeError'],
    ['no sweeps', NORMAL, 1, 1, 0, 'eEC_Dungeon_PlayTypeError'],
    ['eleven sweeps', NORMAL, 1, 1, 11, 'eEC_Dungeon_PlayTypeError'],
    ['two sweeps of a daily dungeon', EQUIP, 1, 1, 2, 'eEC_Dungeon_PlayTypeError'],
    ['beyond the current checkpoint', NORMAL, 11, 0, 1, 'eEC_Dungeon_LimitLevelError'],
    ['elite before its normal chapter', ELITE, 1, 0, 1, 'eEC_Dungeon_LimitLevelError'],
    ["below the kind's level", SOUL, 1, 0, 1, 'eEC_Dungeon_NotEnoughLevel'],
    ["below the chapter's level", EQUIP, 6, 0, 1, 'eEC_Dungeon_NotEnoughLevel'],
    ['a sweep without stars', NORMAL, 10, 1, 1, 'eEC_Dungeon_CannotSweep'],
    ['a full bag', EQUIP, 1, 1, 1, 'eEC_PackageFull'],
  ] as const;
  // The refusals run one after another on the same player, which works only because none of them
  // changes anything.
  for (const [what, type, level, play_type, play_times, name] of cases) {
    const { code } = await player.ask('c2s_play_dungeon_req', { type, level, play_type, play_times });
    expect(code, what).toBe(MSG_ERROR_CODE[name]);
  }
  // A set, because the reply comes once for each case; any other message, such as a changed
  // attribute, would add a second name.
  expect(new Set(namesSince(player, start))).toEqual(new Set(['s2c_play_dungeon_ret']));
});

test('a sweep pays and counts for the daily task with every play, and needs the whole cost', async () => {
  const player = await game().enterPrepared('abc123', { ...alone, checkpointsWon: { [NORMAL]: 1 } });
  for (let i = 0; i < 5; i++) {
    const { item } = await sweep(player, NORMAL, 1, 10);
    // Ten plays with four gains each make 40 entries, so gains are listed play by play and not
    // summed up. The token is left out because it would make the number vary.
    expect(item.filter(({ id }) => id !== FIRST_WEEK_TOKEN)).toHaveLength(40);
  }
  await sweep(player, NORMAL, 1, 5);
  // A play costs 5 vitality: 55 sweeps take 275 of 300 and leave 25. Six more would need 30, and
  // the request is refused as a whole instead of being cut to five.
  expect((await sweep(player, NORMAL, 1, 6)).code).toBe(MSG_ERROR_CODE.eEC_LessVitality);
  expect((await player.ask('c2s_get_quest_reward_request', { id: DUNGEON_TASK })).err_code).toBe(0);
  // No fight is simulated for a sweep, so no record may have been sent.
  expect(player.last('s2c_battle_notify')).toBeUndefined();
  const again = await signInAgain('abc123');
  expect(again.last('s2c_player_attribute_notify')?.vitality).toBe(25);
  // Six requests were accepted, five with ten sweeps and one with five; the count follows the
  // requests and not the 55 sweeps.
  expect(again.last('s2c_syn_dungeon_times')?.data).toEqual([{ type: NORMAL, times: 6 }]);
});

test("a lost fight costs only an elite checkpoint's play", async () => {
  const player = await game().enterPrepared('abc123', {
    lv: 1,
    ...alone,
    checkpointsWon: { [NORMAL]: 20, [ELITE]: 9 },
  });
  // The level is raised only after the preparation, so the lone hero was prepared for level 1 and
  // loses, while the player may enter the daily dungeon.
  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 15 }]);
  expect(await fight(player, EQUIP, 1)).toMatchObject({ code: 0, item: [] });
  // A defeat is a valid play: code 0 with no gains. Three of them use up the elite checkpoint, so
  // the fourth is refused.
  for (let i = 0; i < 3; i++) expect(await fight(player, ELITE, 10)).toMatchObject({ code: 0, item: [] });
  expect((await fight(player, ELITE, 10)).code).toBe(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes);
  const again = await signInAgain('abc123');
  expect(again.last('s2c_player_attribute_notify')?.vitality).toBe(300);
  // The elite plays are kept per checkpoint. The lost equipment fight appears nowhere, as it cost
  // no play.
  expect(again.last('s2c_syn_dungeon_times')).toEqual({ data: [], lev_times: [{ type: ELITE, lev: 10, times: 3 }] });
});

test("stars, claimed boxes and today's plays survive a restart, and the plays end at a midnight without the server", async () => {
  // Noon keeps midnight far from the plays that follow.
  await game().dev.setTime(startOfDay(Date.now(), 1) + 12 * HOUR);
  const player = await game().enterPrepared('abc123', { checkpointsWon: { [NORMAL]: 4 } });
  const claim = async (star: number) =>
    (await player.ask('c2s_get_dungeon_star_reward_req', { type: NORMAL, chapter: 101, star })).code;
  const { eEC_Dungeon_RewardGot, eEC_Dungeon_NotEnoughStar, eEC_Dungeon_ConfigError } = MSG_ERROR_CODE;
  // The claims run from left to right, so the second one finds the box taken. Four checkpoints
  // hold at most 12 stars, enough for the box at 10 but not for 20; at 11 there is no box.
  expect([await claim(10), await claim(10), await claim(20), await claim(11)]).toEqual([
    0,
    eEC_Dungeon_RewardGot,
    eEC_Dungeon_NotEnoughStar,
    eEC_Dungeon_ConfigError,
  ]);
  // A daily dungeon's checkpoints are played in any order, but reported in ascending order.
  await fight(player, SOUL, 3);
  await fight(player, SOUL, 1);
  // Two fights and three sweeps make five plays, whatever the checkpoint, and the sixth is
  // refused.
  for (let i = 0; i < 3; i++) expect((await sweep(player, SOUL, 1, 1)).code).toBe(0);
  expect((await sweep(player, SOUL, 1, 1)).code).toBe(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes);

  // A restart on the same day must keep the five plays.
  await game().dev.stop();
  await game().dev.start();
  expect((await signInAgain('abc123')).last('s2c_syn_dungeon_times')?.data).toEqual([{ type: SOUL, times: 5 }]);

  // The server is closed before the clock moves, so nothing runs at midnight and the new day must
  // be noticed from the stored data.
  await game().server.close();
  // Only the date is faked; real timers keep the connections and timeouts working.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + DAY, shouldAdvanceTime: true });
  // Registered at once, so that the real clock returns even when a later expectation fails.
  onTestFinished(() => void vi.useRealTimers());
  await game().start();
  const again = await signInAgain('abc123');
  expect(again.last('s2c_syn_dungeon_times')?.data).toEqual([]);
  // Unlike the plays, stars and claimed boxes outlast the day. Checkpoint 2 was not played and is
  // missing from the list.
  expect(again.last('s2c_update_dungeon_info')?.dungeon).toMatchObject([
    { type: NORMAL, got: [{ id: 101, star_got: [10] }] },
    { type: SOUL, level: [1, 3].map(level => ({ level, star: 3 })) },
  ]);
});

test('simulated players hold stars, also in a data folder from before the dungeons', async () => {
  await game().restartOnOldFolder();
  const player = await signInAgain('veteran1');
  const board = await player.ask('c2s_get_rank_list_request', {
    rank_type: RankingType.dungeon,
    begin_idx: 0,
    end_idx: 9,
  });
  // Both ends of the range count, so 0 to 9 asks for ten places.
  expect(board.rank_list).toHaveLength(10);
  expect(board.rank_list[0]!.rank_value).toBeGreaterThan(50);
  // An account from the old folder must also be able to play, not only appear beside the simulated
  // players.
  expect((await fight(player, NORMAL, 1)).code).toBe(0);
});
