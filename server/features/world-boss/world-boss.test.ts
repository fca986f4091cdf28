import { expect, test } from 'vitest';
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE as CODE } from '../../../common/result.ts';
import { BattleArrayType } from '../../../common/rules/player.ts';
import { DAY, HOUR, MINUTE, SECOND } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const NOON = new Date(2030, 0, 5, 12).getTime();
const OPENS = NOON + 6 * HOUR;
const ENDS = OPENS + 15 * MINUTE;
const [MISS, GRAZE, PERFECT] = [1, 2, 3];

const game = useGame({ openingTime: NOON });
const setTime = (time: number) => game().dev.setTime(time);
const join = async (player: TestPlayer) => (await player.ask('c2s_world_boss_join_request')).err_code;
const fire = (player: TestPlayer, fire_factor = GRAZE) => player.ask('c2s_world_boss_fire_request', { fire_factor });
const data = (player: TestPlayer) => player.ask('c2s_world_boss_data_request');
const ranking = async (player: TestPlayer) => (await player.ask('c2s_world_boss_damage_rank_request')).rank_list;
const openBox = (player: TestPlayer) => player.ask('c2s_world_boss_open_treasure_request');

async function setLineup(player: TestPlayer) {
  const { heros } = player.last('s2c_player_battlearray_notify')!.battlearrays[0]!;
  return player.ask('c2s_update_battlearray_request', { type: BattleArrayType.WorldBoss, heros });
}

async function enterWindow(lv = 20): Promise<TestPlayer> {
  const player = await game().enterPrepared('gunner1', { lv });
  await setLineup(player);
  await setTime(OPENS);
  expect(await join(player)).toBe(0);
  return player;
}

/** Fires until the heroes rest, and returns each shot's damage. */
async function fireAll(player: TestPlayer, shell = GRAZE): Promise<number[]> {
  const damages: number[] = [];
  for (;;) {
    const { err_code, damage = 0 } = await fire(player, shell);
    if (err_code) return damages;
    damages.push(damage);
  }
}

test('joining needs the window and a line-up, happens once, and locks the line-up', async () => {
  const player = await game().enterPrepared('gunner1', { lv: 20 });
  expect(await join(player)).toBe(CODE.eEC_WorldBoss_NotOpen);
  await setTime(OPENS);
  expect(await join(player)).toBe(CODE.eEC_BattleArray_EmptyIsInvalid);
  expect((await fire(player)).err_code).toBe(CODE.eEC_WorldBoss_NotJoined);
  await setLineup(player);
  expect([await join(player), await join(player)]).toEqual([0, CODE.eEC_WorldBoss_AlreadyJoined]);
  expect(Object.values(await setLineup(player))).toContain(CODE.eEC_WorldBoss_AlreadyJoined);
  expect((await fire(player, 6)).err_code).toBe(CODE.eEC_InvalidParam);
  expect((await openBox(player)).err_code).toBe(CODE.eEC_WorldBoss_NoTreasure);
});

test('a miss earns its gold, inspires raise the damage, and a bought refresh outlasts a sign-in', async () => {
  const player = await enterWindow();
  const gold = player.last('s2c_player_attribute_notify')!.gold!;
  expect(await fireAll(player, MISS)).toEqual([0, 0, 0, 0, 0]);
  expect(player.last('s2c_update_player_attribute_notify')).toEqual({ type: SystemID.GOLD, value: gold + 10_000 });
  await setTime(OPENS + 70 * SECOND);
  const plain = await fireAll(player);

  const refresh = async () => (await player.ask('c2s_world_boss_reset_cooldown_request')).err_code;
  expect([await refresh(), await refresh()]).toEqual([0, CODE.eEC_WorldBoss_NoCooldown]);
  const codes = [];
  for (const type of [1, 1, 2, 2, 2])
    codes.push((await player.ask('c2s_world_boss_inspire_request', { type })).err_code);
  expect(codes).toEqual([0, CODE.eEC_WorldBoss_InspireLimit, 0, 0, CODE.eEC_WorldBoss_InspireLimit]);

  const again = game().connect('gunner1');
  await again.signIn();
  expect(await data(again)).toMatchObject({ is_join: true, reset_cd_times: 1, last_fire_time: 0 });
  const inspired = await fireAll(again, PERFECT);
  expect(inspired.map((damage, i) => (damage / plain[i]!).toFixed(1))).toEqual(Array(5).fill('7.2'));
  expect((await again.ask('c2s_world_boss_reset_cooldown_request')).err_code).toBe(CODE.eEC_WorldBoss_BuyTimesLimit);
});

test('heroes who fired while the clock was a day ahead are soon loaded again today', async () => {
  const player = await enterWindow();
  await setTime(OPENS + DAY);
  await join(player);
  expect(await fireAll(player)).toHaveLength(5);
  await setTime(OPENS + MINUTE);
  const today = game().connect('gunner1');
  await today.signIn();
  await setTime(OPENS + 3 * MINUTE);
  expect(await fireAll(today)).toHaveLength(5);
});

test('a window that ends while the server is off pays once; its ranking outlasts midnight, its boxes do not', async () => {
  const first = await enterWindow(100);
  for (let minute = 0; (await data(first)).treasure_number === 1; minute++) {
    await setTime(OPENS + minute * 65 * SECOND);
    await fireAll(first, PERFECT);
  }
  const boxes = (await data(first)).treasure_number!;
  await setTime(ENDS - 300);
  await game().dev.stop();
  await new Promise(done => setTimeout(done, 400));
  await game().dev.start();

  const player = game().connect('gunner1');
  await player.signIn();
  expect((await openBox(player)).reward?.amount).toBeGreaterThan(0);
  expect((await player.ask('c2s_world_boss_treasure_record_request')).records).toHaveLength(1);
  await setTime(NOON + DAY);
  expect(await data(player)).toMatchObject({ is_join: false, treasure_number: 0, cur_boss_lev: 20 });
  expect((await player.ask('c2s_world_boss_treasure_record_request')).records).toEqual([]);
  expect(await ranking(player)).not.toEqual([]);
  await setTime(OPENS + DAY);
  await join(player);
  expect(await ranking(player)).toEqual([]);

  await game().connect('gunner1').signIn();
  const { mails } = (await game().dev.traffic('s2c_mail_list_notify')).at(-1)!.fields as {
    mails: { prefab_id: number }[];
  };
  const count = (event: number) => mails.filter(({ prefab_id }) => prefab_id === event).length;
  expect([count(MessageEventID.WORLD_BOSS_PLACE), count(MessageEventID.WORLD_BOSS_LAST_HIT)]).toEqual([1, boxes - 1]);
});

test('fifteen simulated players destroy three to six planets, and then open their boxes', async () => {
  const player = await game().enterPrepared('watcher1', { lv: 20 });
  for (let time = OPENS; time < ENDS; time += 4 * SECOND) {
    await setTime(time);
    if (time === OPENS + 12 * SECOND) expect(await ranking(player)).toEqual([]);
  }
  const destroyed = (await data(player)).cur_boss_lev! - 20;
  expect(destroyed).toBeGreaterThanOrEqual(3);
  expect(destroyed).toBeLessThanOrEqual(6);
  expect(await ranking(player)).toHaveLength(15);
  for (let time = ENDS; time < ENDS + HOUR; time += 5 * MINUTE) await setTime(time);
  expect((await player.ask('c2s_world_boss_treasure_record_request')).records).toHaveLength(15 + destroyed);
});
