import { expect, test, vi } from 'vitest';
import { RankingType } from '../../../common/enums/ranking.ts';
import { ServerOpenQuestType as Kind, MainTaskType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE as Code } from '../../../common/result.ts';
import { HOUR, startOfDay } from '../../../common/time.ts';
import { Game } from '../../core/game.ts';
import type { Player } from '../../core/player.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { topPlayers } from '../ranking/standings.ts';
import { isReached, measure } from './goals.ts';

const FIRST_DAY = new Date(2040, 0, 10).getTime();
const game = useGame({ openingTime: FIRST_DAY });
const goToDay = (day: number) => game().dev.setTime(startOfDay(FIRST_DAY, day - 1) + 12 * HOUR);
const [LOGIN, RECHARGE, WORK_GOLD, ARENA] = [10000, 11000, 23000, 20000];

/** A target's status and progress as the player was last told. */
async function stateOf(player: TestPlayer, id: number) {
  await player.ask('c2s_heartbeat_req');
  const told = player.received.flatMap(message => {
    const isList = message.name === 's2c_seven_day_quest_list_notify';
    return isList || message.name === 's2c_seven_day_quest_data_notify' ? (message.fields.data ?? []) : [];
  });
  const { status, progress } = told.findLast(target => target.id === id)!;
  return [status, progress];
}

const claim = async (player: TestPlayer, quest_id: number) =>
  (await player.ask('c2s_get_seven_day_quest_reward_request', { quest_id })).err_code;

test('a login target needs the very day; progress ends with day 7, and claims with day 8', async () => {
  await goToDay(1);
  (await game().enter('abc123')).socket.terminate();
  await goToDay(3);
  const player = game().connect('abc123');
  await player.signIn();
  expect(await stateOf(player, LOGIN + 2)).toEqual([0, 0]);
  expect(await stateOf(player, LOGIN + 3)).toEqual([1, 3]);
  await goToDay(4);
  expect(await stateOf(player, LOGIN + 4)).toEqual([1, 4]);

  await goToDay(8);
  await game().dev.command('abc123', 'recharge 2');
  expect(await stateOf(player, RECHARGE + 1)).toEqual([0, 0]);
  expect([await claim(player, LOGIN + 3), await claim(player, LOGIN + 3)]).toEqual([0, Code.eEC_SevenDay_HasBought]);
  await goToDay(9);
  expect(await claim(player, LOGIN + 1)).toBe(Code.eEC_SevenDay_Expired);
});

test('targets count ahead of their day, and a refused claim is followed by the true state', async () => {
  await goToDay(1);
  const player = await game().enter('abc123');
  await game().dev.command('abc123', 'recharge 4');
  const { rewards = [] } = await player.ask('c2s_work_collect_reward_request');
  expect(await stateOf(player, WORK_GOLD + 7)).toEqual([0, rewards.find(({ id }) => id === SystemID.GOLD)!.amount]);
  expect(await stateOf(player, ARENA + 1)).toEqual([0, 5001]);
  expect(await claim(player, ARENA + 1)).toBe(Code.eEC_SevenDay_NotComplete);

  player.received.length = 0;
  expect(await claim(player, RECHARGE + 2)).toBe(Code.eEC_SevenDay_NotStarted);
  expect(await stateOf(player, RECHARGE + 2)).toEqual([1, 3000]);
});

test('half-price goods are sold once, for their price', async () => {
  const goods = { id: 1, name: '', item: { id: SystemID.SOUL, amount: 50 }, old_emoney: 200, now_emoney: 100 };
  // The table ships no such goods, so they are put into the running game's copy of it.
  const run = vi.spyOn(Game.prototype, 'run');
  const player = await game().enter('abc123');
  const { halfPrice } = (run.mock.contexts[0] as Game).tables.open_service;
  (halfPrice as unknown as Map<number, object>).set(1, goods);
  const buy = async (id = 1) => (await player.ask('c2s_seven_day_shop_buy_request', { id })).err_code;
  expect([await buy(2), await buy()]).toEqual([Code.eEC_Shop_NotFound, Code.eEC_Shop_NotEnoughMoney]);
  await game().dev.give('abc123', [{ id: SystemID.MONEY, amount: 250 }]);
  expect([await buy(), await buy()]).toEqual([0, Code.eEC_SevenDay_HasBought]);
  expect(player.last('s2c_update_player_attribute_notify')).toEqual({ type: SystemID.MONEY, value: 150 });
});

test('the kinds of goal that no shipped row uses are measured as well', async () => {
  const run = vi.spyOn(Game.prototype, 'run');
  const player = await game().enterPrepared('abc123', { lv: 20 });
  const playerId = player.last('c2g_player_handshake_response')!.player_id!;
  const running = run.mock.contexts.at(-1) as Game;
  const read = <T>(look: (player: Player) => T) => running.inspect(transaction => look(transaction.player(playerId)!));
  const measured = (type: number) => read(each => measure(each, { type, number: [1] }))!;

  const [highest, total] = [measured(Kind.EquipLevel), measured(MainTaskType.StrengthenEquipTotal)];
  const equip_id = read(({ record }) => [...record.equips.values()].find(({ lv }) => lv === highest)!.id);
  await game().dev.give('abc123', [
    { id: SystemID.LEVEL, amount: 2 },
    { id: SystemID.GOLD, amount: 1_000_000 },
  ]);
  await player.ask('c2s_equip_lv_up_req', { equip_id, lv: 2 });
  expect([measured(Kind.EquipLevel), measured(MainTaskType.StrengthenEquipTotal)]).toEqual([highest + 2, total + 2]);

  const place = topPlayers(running, RankingType.battleValue, Infinity).findIndex(({ id }) => id === playerId) + 1;
  const isWithin = (bound: number) =>
    isReached({ type: Kind.BattleValueRanking, number: [bound] }, measured(Kind.BattleValueRanking));
  expect([isWithin(place - 1), isWithin(place), isWithin(place + 1)]).toEqual([false, true, true]);

  expect(measured(MainTaskType.Favorite)).toBe(0);
  await player.ask('c2s_get_shortcut_gift_request');
  expect(measured(MainTaskType.Favorite)).toBe(1);
});
