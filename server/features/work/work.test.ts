import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { HOUR, SECOND } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const game = useGame();

const collect = (player: TestPlayer) => player.ask('c2s_work_collect_reward_request');
const amounts = (items: { id?: number; amount?: number }[]) => items.map(({ id, amount }) => [id, amount]);

test('the dessert shop opens with a gift, earns until it is full, and pays out on collection', async () => {
  const player = await game().enter('abc123');
  expect(await player.ask('c2s_work_data_request')).toMatchObject({ work_begin_time: 0, slave: [], master: undefined });
  const first = await collect(player);
  expect(amounts(first.rewards)).toEqual([
    [SystemID.GOLD, 50_000],
    [SystemID.FOOD, 20_000],
  ]);
  expect(player.last('s2c_update_player_attribute_notify')).toMatchObject({ value: 55_000 });
  expect((await collect(player)).result).toBe(MSG_ERROR_CODE.eEC_Work_CollectMinTimeNotExpire);

  const { work_begin_time: begun = 0 } = await player.ask('c2s_work_data_request');
  await game().dev.setTime(begun + 20 * HOUR);
  const { work_reward } = await player.ask('c2s_work_data_request');
  // Eight hours of 7 gold and 3 food every eight seconds.
  const full = [
    [SystemID.GOLD, 7 * 3600],
    [SystemID.FOOD, 3 * 3600],
  ];
  expect(amounts(work_reward)).toEqual(full);
  expect(amounts((await collect(player)).rewards)).toEqual(full);
});

test('an employer takes a share of the income, and each employee adds one', async () => {
  const player = await game().enter('abc123');
  const command = async (name: string, arg: string) =>
    (await player.ask('c2s_gm_command_request', { name, arg })).result;
  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 29 }]);
  await collect(player);
  for (const [name, arg] of [
    ['serve', '7'],
    ['employ', '8'],
    ['employ', '9'],
  ])
    expect(await command(name!, arg!)).toBe(0);

  const shop = await player.ask('c2s_work_data_request');
  expect([shop.master?.name, ...shop.slave.map(({ name }) => name)].every(Boolean)).toBe(true);
  await game().dev.setTime(shop.work_begin_time! + 80.5 * SECOND);
  // Ten periods of 8 gold and 5 food, at 80 % for having an employer plus 10 % for each of two employees.
  expect(amounts((await collect(player)).rewards)).toEqual([
    [SystemID.GOLD, 80],
    [SystemID.FOOD, 50],
  ]);

  // Employing one's own employer ends the older employment.
  expect(await command('employ', '7')).toBe(0);
  const after = await player.ask('c2s_work_data_request');
  expect([after.master, after.slave.length]).toEqual([undefined, 3]);
});
