import { expect, test } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { MSG_ERROR_CODE as Code } from '../../../common/result.ts';
import { DAY } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const { DRAEM, PLANET } = DungeonType;
const NOON = new Date(2030, 0, 5, 12).getTime();
const game = useGame({ openingTime: NOON });

async function enter(checkpointsWon = {}, lv = 60): Promise<TestPlayer> {
  await game().dev.setTime(NOON);
  return game().enterPrepared('abc123', { lv, checkpointsWon });
}

/** Returns the result code, once the record that follows the reply has come too. */
async function play(player: TestPlayer, type: number, level: number, difficulty = 0) {
  const { code } = await player.ask('c2s_play_dungeon_req', { type, level, play_type: 0, play_times: 1, difficulty });
  await player.ask('c2s_heartbeat_req');
  return code;
}

async function setFormation(player: TestPlayer) {
  const formation = player.last('s2c_player_battlearray_notify')!.battlearrays[0]!.heros;
  return (await player.ask('c2s_set_dungeon_formation_req', { type: DRAEM, formation })).code;
}
const restart = async (player: TestPlayer, type: number) =>
  (await player.ask('c2s_dungeon_refresh_req', { type })).code;
const heroes = async (player: TestPlayer) => (await player.ask('c2s_dungeon_formation_req', { type: DRAEM })).formation;
const dreamCounts = (player: TestPlayer) => player.last('s2c_syn_dungeon_times')!.lev_times.map(({ lev }) => lev);

test.each([
  ['a restart and a line-up', [restart, setFormation]],
  ['a line-up alone', [setFormation]],
  ['a restart alone', [restart]],
  ['a repeated restart', [restart, restart, setFormation]],
])('a go that arrives as %s costs one run and rewinds once', async (_, requests) => {
  const player = await enter({ [DRAEM]: 20 });
  for (const request of requests) expect(await request(player, DRAEM)).toBe(0);
  expect((await player.ask('c2s_dungeon_refresh_info_req', { type: DRAEM })).count).toBe(1);
  expect(dreamCounts(player)).toEqual([1, 2, 3, 4, 5]);
  expect([await play(player, DRAEM, 5), await play(player, DRAEM, 7), await play(player, DRAEM, 6)]).toEqual([
    Code.eEC_Dungeon_AlreadyComplete,
    Code.eEC_Dungeon_LimitLevelError,
    0,
  ]);

  const wounded = await heroes(player);
  expect([await restart(player, DRAEM), await setFormation(player)]).toEqual([648, 648]);
  expect(await heroes(player)).toEqual(wounded);
});

test('heroes take their own health and anger into their new places, also after a restart of the server', async () => {
  let player = await enter({ [DRAEM]: 55 });
  await setFormation(player);
  await play(player, DRAEM, 41);
  const before = await heroes(player);
  expect(before.some(({ hp, max_hp }) => hp! < max_hp!)).toBe(true);
  await player.ask('c2s_exchange_dungeon_pos_req', { type: DRAEM, pos_1: 1, pos_2: 6 });

  await game().server.close();
  await game().start();
  player = game().connect('abc123');
  await player.signIn();
  expect(await play(player, DRAEM, dreamCounts(player).length + 1)).toBe(0);
  const fighters = player.last('s2c_battle_notify')!.attacker!.hero_info;
  for (const { hero_id, pos, hp, anger } of before) {
    const place = { 1: 6, 6: 1 }[pos!] ?? pos;
    expect(fighters.find(({ id }) => id === hero_id)).toMatchObject({ pos: place, init_hp: hp, init_anger: anger });
  }
});

test('a dream in which everybody has fallen allows no further fight', async () => {
  const player = await enter({ [DRAEM]: 149 }, 27);
  await setFormation(player);
  expect(await play(player, DRAEM, 135)).toBe(0);
  expect((await heroes(player)).map(({ hp }) => hp)).toEqual([0, 0, 0, 0, 0]);
  expect(await play(player, DRAEM, 135)).toBe(Code.eEC_Dungeon_PreConditionError);
});

test('a planet chapter pays the box of its stars, and sells one bonus that acts until the reset', async () => {
  const player = await enter();
  const take = async (star: number) =>
    (await player.ask('c2s_dungeon_extra_attr_got_req', { type: PLANET, chapter: 601, star })).code;
  const firstHeroHp = () => player.last('s2c_battle_notify')!.attacker!.hero_info[0]!.max_hp!;
  for (const difficulty of [0, 4]) expect(await play(player, PLANET, 1, difficulty)).toBe(643);
  await play(player, PLANET, 1, 3);
  await play(player, PLANET, 2, 1);
  expect(await take(3)).toBe(Code.eEC_Dungeon_NotComplete);
  player.received.length = 0;
  await play(player, PLANET, 3, 3);
  const order = [
    's2c_dungeon_chapter_reward',
    's2c_update_dungeon_info',
    's2c_add_player_item_notify',
    's2c_play_dungeon_ret',
    's2c_battle_notify',
  ];
  expect([...new Set(player.received.map(({ name }) => name))].filter(name => order.includes(name))).toEqual(order);
  expect(player.last('s2c_dungeon_chapter_reward')!.item.map(({ amount }) => amount)).toEqual([12, 40]);

  expect([await take(9), await take(4), await take(3), await take(3)]).toEqual([644, 640, 0, 646]);
  const { hp, cur_star } = await player.ask('c2s_dungeon_extra_attr_req', { type: PLANET });
  expect([hp! > 0, cur_star]).toEqual([true, 4]);
  const plain = firstHeroHp();
  await play(player, PLANET, 4, 1);
  expect(firstHeroHp()).toBe(plain + hp!);

  expect([await restart(player, PLANET), await restart(player, PLANET)]).toEqual([0, 648]);
  await play(player, PLANET, 1, 1);
  expect(firstHeroHp()).toBe(plain);
  const { data } = await player.ask('c2s_dungeon_difficulty_req', { type: PLANET });
  expect(data.map(({ max_diff, cur_diff }) => `${cur_diff}/${max_diff}`)).toEqual(['1/3', '0/1', '0/3', '0/1']);
});

test('extra runs are sold up to the limit of the day, and not below the opening level', async () => {
  const player = await enter({}, 30);
  const buy = async (type: number) => (await player.ask('c2s_dungeon_buy_refresh_time_req', { type })).code;
  expect([await buy(DRAEM), await buy(DRAEM), await buy(PLANET), await buy(1)]).toEqual([0, 648, 647, 640]);
  await game().dev.setTime(NOON + DAY);
  expect(await buy(DRAEM)).toBe(0);
});

test('the simulated players of an old data folder stand on both boards', async () => {
  await game().restartOnOldFolder();
  const player = await game().enter('abc123');
  for (const rank_type of [RankingType.dream, RankingType.planet]) {
    expect((await player.ask('c2s_get_rank_info_request', { rank_type })).total_rank).toBeGreaterThan(30);
  }
});
