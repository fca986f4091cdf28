import { expect, test } from 'vitest';
import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { SystemID } from '../../../common/ids.ts';
import type { Messages } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, HOUR } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { builtTables } from '../../testing/tables.ts';
import { simulatedPlayers } from '../simulated/index.ts';

const game = useGame();
const CARD = 601010;
const SHIELD = 600011;

const command = (player: TestPlayer, line: string) => game().dev.command(player.account, line);
const seal = (player: TestPlayer) => player.ask('c2s_lamp_seal_boss_request');
const rescue = (player: TestPlayer) => player.ask('c2s_lamp_draw_hero_request', { type: 0 });
const finish = (player: TestPlayer, player_id?: string | number) =>
  player.ask('c2s_finish_adventure_request', { operated: true, player_id });
const select = (player: TestPlayer, target_id: string | number) =>
  player.ask('c2s_adventure_select_target_request', { target_id });
const shop = (player: TestPlayer) => player.ask('c2s_work_data_request');

async function step(player: TestPlayer, event?: number | string) {
  if (event) await command(player, `next_event ${event}`);
  return player.ask('c2s_enter_adventure_request');
}

async function raid(player: TestPlayer, target: string | number, outcome: 0 | 1) {
  await step(player, EVENT_ID.ATTACK_FRIEND);
  expect((await select(player, target)).err_code).toBe(0);
  await command(player, `next_outcome ${outcome}`);
  return finish(player);
}

async function signIn(account: string) {
  const player = game().connect(account);
  expect(await player.signIn()).toBe(0);
  return player;
}

async function restart(account: string) {
  await game().server.close();
  await game().start();
  return signIn(account);
}

/** Two players of whom the first has made the second a friend. */
async function rivals() {
  const profile = { lv: 20, heroes: 5, gear: false };
  const { id: raiderID } = await game().dev.createPlayer('raider1', profile);
  const { id: targetID } = await game().dev.createPlayer('target1', profile);
  const [raider, target] = [await signIn('raider1'), await signIn('target1')];
  await raider.ask('c2s_add_friend_req', { player_id: targetID });
  return { raider, target, raiderID, targetID };
}

test('a newcomer meets the drop, the fortune cat and the guard, beats him, and frees the fisher', async () => {
  const player = await game().enter('abc123');
  expect((await seal(player)).result).toBe(MSG_ERROR_CODE.eEC_Lamp_BossNotFound);
  const steps = [await step(player), await step(player), await step(player)];
  expect(steps.map(({ event_id }) => event_id)).toEqual([EVENT_ID.DROP_ITEM, EVENT_ID.FORTUNE_CAT, EVENT_ID.BOSS]);
  expect(steps[0]!.reward).not.toEqual([]);
  expect((await step(player)).event_id).not.toBe(EVENT_ID.BOSS);
  expect((await rescue(player)).result).toBe(MSG_ERROR_CODE.eEC_Lamp_LampNotEnough);
  expect(await seal(player)).toMatchObject({ result: 0, is_win: true });
  expect((await seal(player)).result).toBe(MSG_ERROR_CODE.eEC_Lamp_LampCountMax);
  expect((await step(player)).event_id).not.toBe(EVENT_ID.BOSS);
  expect(await rescue(player)).toMatchObject({ hero_id: 901002, repeat_star: 0 });
  expect((await rescue(player)).result).toBe(MSG_ERROR_CODE.eEC_Lamp_LampNotEnough);
  expect(player.last('s2c_lamp_data_notify')).toEqual({ lamp_count: 0, cur_boss_lev: 0, planet_lev: 2 });
  expect(player.last('s2c_adventure_data_notify')).toEqual({ adventure_times: 0 });
});

test('a lone hero of level 1 always beats the first guard', async () => {
  const player = await game().enter('abc123');
  for (let i = 0; i < 19; i++) {
    await command(player, 'planet 1 2');
    await step(player);
    expect((await seal(player)).is_win).toBe(true);
  }
});

test('a step costs a card and pays what its reply announces; without a card it is refused', async () => {
  const player = await game().enter('abc123');
  await command(player, 'planet 3');
  await step(player, '21 2');
  expect(player.last('s2c_update_player_attribute_notify')).toEqual({ type: SystemID.GOLD, value: 5000 + 1380 });
  await step(player, EVENT_ID.DRUM_STICK);
  expect(player.last('s2c_add_player_item_notify')).toMatchObject({ id: CARD, count: 19 });
  await step(player, EVENT_ID.BEAUTY_SHOWER);
  expect(player.last('s2c_update_player_attribute_notify')).toEqual({ type: SystemID.VITALITY, value: 305 });
  await command(player, 'planet 150');
  await step(player, '21 1');
  expect(player.last('s2c_update_player_attribute_notify')?.value).toBe(5000 + 1380 + 6410);
  for (let cards = 17; cards > 0; cards--) await step(player, EVENT_ID.TREASURY);
  expect((await step(player)).result).toBe(MSG_ERROR_CODE.eEC_Item_NotEnough);
});

test.each([
  { lv: 1, heroes: 1, gear: false },
  { lv: 60, heroes: 12, gear: true },
])('wild monsters fall quickly to a line-up of level $lv, and drop goods', async profile => {
  const player = await game().enterPrepared('abc123', profile);
  const fights = [];
  for (let i = 0; i < 12; i++) {
    const { is_win, reward } = await step(player, EVENT_ID.BATTLE);
    const { round_info, drop_info } = player.last('s2c_battle_notify')!;
    expect(drop_info).toEqual(reward);
    fights.push({ isWin: is_win && reward.length > 0, rounds: round_info.length });
  }
  expect(fights.filter(({ isWin }) => isWin).length).toBeGreaterThanOrEqual(11);
  expect(fights.reduce((sum, { rounds }) => sum + rounds, 0) / fights.length).toBeLessThan(5);
});

test('a duel pays diamonds, won or lost', async () => {
  const player = await game().enterPrepared('abc123', { lv: 30, gear: false });
  const { is_win, reward } = await step(player, EVENT_ID.PK);
  expect(reward).toEqual([{ id: SystemID.MONEY, amount: is_win ? 4 : 2 }]);
});

test('the guard outlasts a lost fight, and a full lamp outlasts a restart', async () => {
  const weak = await game().enter('weak12');
  await command(weak, 'planet 5 49');
  await step(weak);
  for (let i = 0; i < 2; i++) expect(await seal(weak)).toMatchObject({ result: 0, is_win: false });

  const strong = await game().enterPrepared('abc123');
  await command(strong, 'planet 10 200');
  expect((await step(strong)).event_id).toBe(EVENT_ID.BOSS);
  expect((await seal(strong)).is_win).toBe(true);
  const { hero_id = 0 } = await rescue(await restart('abc123'));
  expect(builtTables.hero.information.get(hero_id)?.quality).toBe(3);
});

test('a guess takes one pick among its three candidates, also after a restart, and pays when wrong', async () => {
  const before = await game().enter('abc123');
  expect((await finish(before)).result).toBe(MSG_ERROR_CODE.eEC_Adventure_NotInAdventure);
  await step(before, '12 1');
  const ids = before.last('s2c_adventure_rich_target_info_notify')!.player_info.map(({ player_id }) => player_id);
  expect(new Set(ids).size).toBe(3);
  const player = await restart('abc123');
  await command(player, 'next_outcome 0');
  expect((await finish(player, 1)).result).toBe(MSG_ERROR_CODE.eEC_InvalidParam);
  expect(await finish(player, ids[0])).toMatchObject({ result: 0, is_win: false, gold_mul: 1 });
  expect(player.last('s2c_update_player_attribute_notify')?.value).toBe(5510);
  expect((await finish(player, ids[0])).result).toBe(MSG_ERROR_CODE.eEC_Adventure_NotInAdventure);

  await step(player, EVENT_ID.ATTACK_FRIEND);
  await step(player, EVENT_ID.TREASURY);
  expect((await finish(player)).result).toBe(MSG_ERROR_CODE.eEC_Adventure_NotInAdventure);
});

test('a won raid catches the target and a tenth of the income; revenge frees him', async () => {
  const { raider, target, raiderID, targetID } = await rivals();
  await target.ask('c2s_work_collect_reward_request');
  await game().dev.setTime(Date.now() + 10 * HOUR);
  await step(target, EVENT_ID.ATTACK_FRIEND);
  expect((await select(target, raiderID)).err_code).toBe(MSG_ERROR_CODE.eEC_Friend_NotMyFriend);

  expect(String((await raid(raider, targetID, 1)).extra?.player_id)).toBe(String(targetID));
  const { master, work_reward } = await shop(target);
  expect(String(master?.player_id)).toBe(String(raiderID));
  expect(work_reward[0]).toEqual({ id: SystemID.GOLD, amount: 25_200 - 2520 });
  const { prefab_id, content_param } = target.last('s2c_new_message_notify')!.data!;
  expect([prefab_id, content_param[1]]).toEqual([MessageEventID.BE_CAUGHT, '2520']);

  expect(String((await raid(target, raiderID, 1)).extra?.player_id)).toBe(String(targetID));
  expect((await shop(raider)).slave).toEqual([]);
  expect(raider.last('s2c_new_message_notify')?.data?.prefab_id).toBe(MessageEventID.WORKER_ESCAPED);
});

test("a raid takes a servant's worker, then nobody, and the fourth of a day is refused", async () => {
  const { raider, target, targetID } = await rivals();
  await game().dev.setTime(new Date(Date.now() + DAY).setHours(12));
  await command(target, 'serve 1');
  await command(target, 'employ 2');
  expect(String((await raid(raider, targetID, 1)).extra?.player_id)).toBe(simulatedPlayers[1]);
  expect(await raid(raider, targetID, 1)).toMatchObject({ is_win: true, extra: undefined });
  expect((await raid(raider, targetID, 0)).is_win).toBe(false);
  await step(raider, EVENT_ID.ATTACK_FRIEND);
  expect((await select(raider, targetID)).err_code).toBe(MSG_ERROR_CODE.eEC_Adventure_TargetHasBeenStolenMuchTimes);
});

test('all who aim at one player are paid, though the player suffers three raids, the first of which a shield stops', async () => {
  const { raider, target, targetID } = await rivals();
  await game().dev.setTime(new Date(Date.now() + DAY).setHours(12));
  await game().dev.give('target1', [{ id: SHIELD, amount: 1 }]);
  const others = ['raider2', 'raider3', 'raider4'].map(account => game().enterPrepared(account, { lv: 20 }));
  const raiders = [raider, ...(await Promise.all(others))];
  for (const each of raiders) {
    await each.ask('c2s_add_friend_req', { player_id: targetID });
    await step(each, EVENT_ID.ATTACK_FRIEND);
    expect((await select(each, targetID)).err_code).toBe(0);
  }
  const results = [];
  for (const each of raiders) {
    await command(each, 'next_outcome 1');
    const { is_win, extra } = await finish(each);
    results.push([is_win, !!extra, each.last('s2c_update_player_attribute_notify')?.type]);
  }
  expect(results).toEqual([
    [false, false, SystemID.GOLD],
    [true, true, SystemID.GOLD],
    [true, false, SystemID.GOLD],
    [true, false, SystemID.GOLD],
  ]);
  await target.ask('c2s_heartbeat_req');
  expect(target.last('s2c_del_player_item_notify')).toEqual({ id: SHIELD, delta: 1, count: 0 });
  const news = target.received.filter(({ name }) => name === 's2c_new_message_notify');
  expect(news.map(({ fields }) => (fields as Messages['s2c_new_message_notify']).data!.prefab_id)).toEqual([
    MessageEventID.RAID_REPELLED,
    MessageEventID.BE_CAUGHT,
    MessageEventID.BE_PLUNDERED,
  ]);
});

test('a shield guards a player who is away, too', async () => {
  const player = await game().enterPrepared('abc123', { lv: 20 });
  await game().dev.give('abc123', [{ id: SHIELD, amount: 1 }]);
  await command(player, 'planet 2');
  player.socket.terminate();
  for (let day = 1; day <= 8; day++) await game().dev.setTime(Date.now() + day * 31 * HOUR);
  const back = await signIn('abc123');
  const news = back.last('s2c_message_list_notify')!.messages.map(({ prefab_id }) => prefab_id);
  expect(news.filter(id => id === MessageEventID.RAID_REPELLED)).toHaveLength(1);
  expect(back.last('s2c_player_item_notify')!.data.filter(({ id }) => id === SHIELD)).toEqual([]);
});

test('with nine workers a raid is won and catches nobody', async () => {
  const { raider, targetID } = await rivals();
  for (let number = 1; number <= 9; number++) await command(raider, `employ ${number}`);
  expect(await raid(raider, targetID, 1)).toMatchObject({ result: 0, is_win: true, extra: undefined });
});

test('the enemies are listed in the order of their raids', async () => {
  const { raider, targetID, raiderID } = await rivals();
  const { id: otherID } = await game().dev.createPlayer('raider2', { lv: 20 });
  const other = await signIn('raider2');
  await other.ask('c2s_add_friend_req', { player_id: targetID });
  for (const each of [raider, other]) await raid(each, targetID, 0);
  const enemies = (await signIn('target1')).last('s2c_enemy_list_notify')!.player_id;
  expect(enemies.map(String)).toEqual([raiderID, otherID].map(String));
});

test('from planet level 2 on a neighbour raids, once for all the days that were skipped', async () => {
  const [newcomer, player] = [await game().enter('new123'), await game().enter('abc123')];
  const enemies = async ({ account }: TestPlayer) => (await signIn(account)).last('s2c_enemy_list_notify')!.player_id;
  await command(player, 'planet 2');
  await game().dev.setTime(Date.now() + HOUR);
  expect(await enemies(player)).toEqual([]);
  await game().dev.setTime(Date.now() + 3 * DAY);
  expect(await enemies(player)).toHaveLength(1);
  expect(await enemies(newcomer)).toEqual([]);
});

test('a player of an older data folder starts on the first planet', async () => {
  await game().restartOnOldFolder();
  expect((await step(await signIn('veteran1'))).event_id).toBe(EVENT_ID.DROP_ITEM);
});
