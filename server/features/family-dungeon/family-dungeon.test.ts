import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, HOUR, startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const OPENING_TIME = new Date(2026, 5, 1, 0, 30).getTime();
const game = useGame({ openingTime: OPENING_TIME });
const type = 0;
const weak = { lv: 25, heroes: 5, gear: false };

const play = (player: TestPlayer, level: number) => player.ask('c2s_family_dungeon_play_req', { type, level });
const info = (player: TestPlayer) => player.ask('c2s_family_dungeon_info_req', { type });
const passes = async (player: TestPlayer) => (await info(player)).pass.map(({ pass_lv }) => pass_lv.length);
const healthLeft = async (player: TestPlayer) => (await info(player)).mon_hp.reduce((sum, { hp = 0 }) => sum + hp, 0);
const takeBox = (player: TestPlayer, chapter: number, reward_type = 0) =>
  player.ask('c2s_family_dungeon_chapter_reward_req', { type, chapter, reward_type });
const reset = async (player: TestPlayer) => (await player.ask('c2s_family_dungeon_reset_req', { type })).code;
const passUpTo = (player: TestPlayer, id: number) => game().dev.command(player.account, `family_dungeon_pass ${id}`);

async function join(chief: TestPlayer, member: TestPlayer): Promise<void> {
  const { family_id } = chief.last('s2c_syn_family_attribute')!;
  await member.ask('c2s_apply_for_join_family_req', { family_id });
  const player_id = (await chief.ask('c2s_family_apply_info_req')).player[0]!.player_id;
  expect((await chief.ask('c2s_family_apply_confirm_req', { player_id, res: 0 })).code).toBe(0);
}

test('wounds stay across members and a restart, and a try at a fallen guard costs nothing', async () => {
  const chief = await game().enterPrepared('chief1', { family: 'chief', lv: 100 });
  const member = await game().enterPrepared('member1', weak);
  await join(chief, member);
  expect(await play(member, 1)).toMatchObject({ code: 0, is_kill: false });
  const wounded = await healthLeft(chief);
  await play(member, 1);
  const left = await healthLeft(chief);
  expect(left).toBeLessThan(wounded);

  await game().server.close();
  await game().start();
  const [killer, late] = [game().connect('chief1'), game().connect('member1')];
  await Promise.all([killer.signIn(), late.signIn()]);
  expect(await healthLeft(late)).toBe(left);
  const { gold = 0 } = killer.last('s2c_player_attribute_notify')!;
  expect(await play(killer, 1)).toMatchObject({ code: 0, is_kill: true });
  expect(killer.received.map(({ fields }) => fields)).toContainEqual({ type: SystemID.GOLD, value: gold + 2 * 12100 });

  const start = late.received.length;
  expect((await play(late, 1)).code).toBe(MSG_ERROR_CODE.eEC_Dungeon_GuardKilled);
  expect((await late.ask('c2s_family_dungeon_play_info_req', { type })).play_count).toBe(2);
  const pushed = late.received.slice(start).find(({ name }) => name === 's2c_syn_family_attribute');
  expect(pushed?.fields).toMatchObject({ activity: 200, family_activity: 200 });
  const { damage } = await late.ask('c2s_family_dungeon_level_damage_req', { type, level: 1 });
  expect(damage.map(each => each.damage)).toContain(left);
  expect(damage[0]!.damage).toBeGreaterThan(damage[1]!.damage!);
  expect(await info(late)).toMatchObject({ mon_hp: [], pass: [{ pass_lv: [1] }, { pass_lv: [] }] });
});

test("tries are limited by order, the family's level and the day's count, which purchases raise", async () => {
  const loner = await game().enterPrepared('loner1', weak);
  expect((await play(loner, 1)).code).toBe(MSG_ERROR_CODE.eEC_Family_NotInFamily);
  const chief = await game().enterPrepared('chief1', { ...weak, family: 'chief' });
  const buy = async () => (await chief.ask('c2s_family_dungeon_buy_req', { type })).code;
  expect((await play(chief, 2)).code).toBe(MSG_ERROR_CODE.eEC_Dungeon_NotOpen);
  await passUpTo(chief, 25);
  expect((await play(chief, 26)).code).toBe(MSG_ERROR_CODE.eEC_Family_NotEnoughLevel);
  await game().dev.command('chief1', 'family_activity 50000');
  for (let i = 0; i < 5; i++) expect((await play(chief, 26)).code).toBe(0);
  expect((await play(chief, 26)).code).toBe(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes);
  const { money = 0 } = chief.last('s2c_player_attribute_notify')!;
  expect([await buy(), await buy()]).toEqual([0, MSG_ERROR_CODE.eEC_Dungeon_BuyTimesLimit]);
  expect(chief.last('s2c_update_player_attribute_notify')).toEqual({ type: SystemID.MONEY, value: money - 10 });
  expect((await play(chief, 26)).code).toBe(0);
  await game().dev.setTime(startOfDay(OPENING_TIME, 1));
  expect(await chief.ask('c2s_family_dungeon_play_info_req', { type })).toMatchObject({ play_count: 0, buy_count: 0 });
});

test('a box goes once to each member of its time, and outlives one reset; skipped chapters give none', async () => {
  const chief = await game().enterPrepared('chief1', { family: 'chief' });
  const newcomer = await game().enterPrepared('member1');
  await passUpTo(chief, 32);
  await game().dev.setTime(OPENING_TIME + 30_000);
  await join(chief, newcomer);
  expect((await takeBox(newcomer, 101)).code).toBe(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes);
  expect((await takeBox(chief, 107)).code).toBe(MSG_ERROR_CODE.eEC_Dungeon_NotComplete);
  const { reward } = await takeBox(chief, 101);
  expect(chief.last('s2c_add_player_item_notify')).toMatchObject({ id: reward!.id, delta: reward!.amount });

  expect([await reset(newcomer), await reset(chief), await reset(chief)]).toEqual([
    MSG_ERROR_CODE.eEC_Family_IsNotLeader,
    0,
    MSG_ERROR_CODE.eEC_Dungeon_ResetTimesLimit,
  ]);
  expect(await passes(chief)).toEqual([7, 32]);
  await passUpTo(chief, 10);
  const codes = [];
  for (const [chapter, round] of [
    [101, 1],
    [102, 1],
    [101, 0],
    [102, 0],
    [102, 0],
    [103, 2],
  ] as const) {
    codes.push((await takeBox(chief, chapter, round)).code);
  }
  const { eEC_Dungeon_RewardGot: taken, eEC_Dungeon_NotComplete: none } = MSG_ERROR_CODE;
  expect(codes).toEqual([taken, 0, none, 0, taken, none]);

  await game().dev.setTime(OPENING_TIME + DAY);
  expect(await reset(chief)).toBe(0);
  expect(await passes(chief)).toEqual([0, 10]);
  expect((await takeBox(chief, 103, 1)).code).toBe(none);
  const board = await chief.ask('c2s_global_family_dungeon_family_rank_req', { type, begin: 0, count: 200 });
  expect(board.self_score).toBe(32);
  expect(board.info[board.self_rank!]!.score).toBe(32);
});

test('simulated members fight and open boxes; their chief resets once, and then the last guard is left', async () => {
  const member = await game().enterPrepared('member1', { family: 'member' });
  const before = await passes(member);
  await game().dev.setTime(OPENING_TIME + 6 * HOUR);
  expect((await passes(member))[0]).toBeGreaterThan(before[0]!);
  const boxes = await member.ask('c2s_family_chapter_reward_info_req', { type, chapter: 101, reward_type: 0 });
  expect(boxes.info.length).toBeGreaterThan(5);
  const { info: history } = await member.ask('c2s_family_dungeon_history_req');
  expect(new Set(history.map(({ time }) => time)).size).toBe(history.length);

  // The family's level opens 100 checkpoints.
  await passUpTo(member, 100);
  await game().dev.setTime(OPENING_TIME + 7 * HOUR);
  expect(await passes(member)).toEqual([75, 100]);
  await passUpTo(member, 99);
  await game().dev.setTime(OPENING_TIME + 20 * HOUR);
  expect(await info(member)).toMatchObject({ mon_hp: [], reset_count: 1 });
  expect(await passes(member)).toEqual([99, 100]);
});
