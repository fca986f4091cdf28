/*
 * Plays talisman and pet requests against a running game and checks reply codes and the last
 * notifications. Treasures are addressed by serial ids, which are handed out in the order of the
 * gifts, so changing a gift or its amount shifts the ids that follow. Several tests send refused
 * requests first and then spend the exact remainder, which proves that a refusal costs nothing.
 */
import { expect, test } from 'vitest';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { useGame } from '../../testing/game.ts';
import { simulatedPlayers } from '../simulated/index.ts';

const game = useGame();
const { eEC_InvalidParam: INVALID, eEC_LessLevel: TOO_LOW, eEC_MagicEquip_NotFound: NOT_FOUND } = MSG_ERROR_CODE;
const [WARRIOR, SUN_BOW, DAGGER, GOD_ROBE, RABBIT, PILL, STONE] = [
  901001, 700001, 700002, 701002, 710001, 610013, 610014,
];
/** A newcomer's equipment has the serial ids 1 to 4. */
const serial_id = 5;

/**
 * Both helpers use the same player id, so that gifts reach the player who has entered.
 */
const enter = (lv: number, riches = false) => game().enterPrepared('abc123', { lv, heroes: 1, gear: false, riches });
const give = (id: number, amount = 1) => game().dev.give('abc123', [{ id, amount }]);

test('a pet cannot be raised or worn below its player level', async () => {
  const player = await enter(32, true);
  await give(RABBIT);
  const replies = [
    await player.ask('c2s_pet_advance_lev_request', { serial_id, add_lev: 1 }),
    await player.ask('c2s_pet_advance_star_request', { serial_id, add_star: 1 }),
    await player.ask('c2s_pet_put_on_request', { serial_id, hero_id: WARRIOR }),
  ];
  expect(replies.map(({ err_code }) => err_code)).toEqual([TOO_LOW, TOO_LOW, TOO_LOW]);
});

// The pills given are exactly the price of the first two levels.
test('a batch of levels is bought whole or not at all', async () => {
  const player = await enter(26);
  await give(SUN_BOW);
  await give(PILL, 750);
  const raise = (add_lev: number) => player.ask('c2s_magic_equip_advance_lev_request', { serial_id, add_lev });
  // Fourteen levels are also too dear for 750 pills, yet the answer is TOO_LOW, because the level
  // is checked before the payment.
  const refusals = [
    [0, INVALID],
    [3, MSG_ERROR_CODE.eEC_Item_NotEnough],
    [14, TOO_LOW],
    [2 ** 32 - 1, MSG_ERROR_CODE.eEC_MagicEquip_MaxLevel],
  ] as const;
  for (const [count, code] of refusals) expect((await raise(count)).err_code).toBe(code);
  expect(await raise(2)).toMatchObject({ err_code: 0, cur_lev: 2 });
  // A count of 0 after a delta of 750 shows that the four refusals took no pills.
  expect(player.last('s2c_del_player_item_notify')).toMatchObject({ id: PILL, delta: 750, count: 0 });
});

test('a step takes exactly the named spare copies of its own template', async () => {
  const player = await enter(60);
  await give(SUN_BOW, 8);
  await give(DAGGER);
  await give(STONE, 760);
  // The eight bows get the serial ids 5 to 12 and the dagger gets 13. So 12 is a bow that stops
  // being spare once worn, and 13 belongs to another template.
  const [worn, other] = [12, 13];
  await player.ask('c2s_magic_equip_put_on_request', { serial_id: worn, hero_id: WARRIOR });
  const step = async (comsume_serial_id: number[], add_star = 1) =>
    (await player.ask('c2s_magic_equip_advance_star_request', { serial_id, comsume_serial_id, add_star })).err_code;

  // The first step needs no copies, so naming one is as wrong as asking for two steps.
  expect([await step([], 2), await step([6]), await step([])]).toEqual([INVALID, INVALID, 0]);
  // The treasure itself, a worn copy, another template and an unknown id: one copy is the right
  // number for the second step, so the choice of copy is what fails.
  for (const id of [serial_id, worn, other, 99]) expect(await step([id])).toBe(NOT_FOUND);
  expect([await step([]), await step([8]), await step([8])]).toEqual([INVALID, 0, NOT_FOUND]);
  // The fifth step needs two copies. Naming 9 twice has the right length but is still refused.
  expect([await step([6]), await step([7]), await step([9, 9])]).toEqual([0, 0, NOT_FOUND]);
  // Copy 9 is still there to be used, so the refused request before this one was undone as a
  // whole.
  expect(await step([11, 9])).toBe(0);
  expect(player.last('s2c_magic_equip_rem_notify')?.serial_id).toEqual([11, 9]);
  expect(player.last('s2c_del_player_item_notify')).toMatchObject({ id: STONE, count: 0 });
});

test('a talisman grows no further than its end, and resolving it returns all that was paid', async () => {
  const player = await enter(100, true);
  await give(GOD_ROBE, 22);
  await give(PILL, 400_000);
  await give(STONE, 8000);
  const raise = (add_lev: number) => player.ask('c2s_magic_equip_advance_lev_request', { serial_id, add_lev });
  const step = async (comsume_serial_id: number[]) =>
    (await player.ask('c2s_magic_equip_advance_star_request', { serial_id, comsume_serial_id, add_star: 1 })).err_code;
  await raise(50);
  // Read at once, because the steps below send the same notification for their stones.
  const pills = player.last('s2c_del_player_item_notify')?.delta;
  const spares = Array.from({ length: 21 }, (_, i) => serial_id + 1 + i);
  // The numbers of copies for the ten steps add up to 21, which with the treasure itself makes the
  // 22 that were given.
  for (const copies of [0, 1, 1, 1, 2, 2, 3, 3, 4, 4]) expect(await step(spares.splice(0, copies))).toBe(0);

  expect((await raise(1)).err_code).toBe(MSG_ERROR_CODE.eEC_MagicEquip_MaxLevel);
  expect(await step([])).toBe(MSG_ERROR_CODE.eEC_MagicEquip_MaxStar);
  const { ret_item } = await player.ask('c2s_magic_equip_decompose_request', { serial_id: [serial_id] });
  expect(ret_item.map(({ amount }) => amount)).toEqual(expect.arrayContaining([pills, 7185, 17_600]));
});

test('simulated players wear what their level has opened, also in an old data folder', async () => {
  await game().restartOnOldFolder();
  const player = game().connect('veteran1');
  await player.signIn();
  const seen = new Set<string>();
  // These players must include some below both opening levels, some between them and some above
  // both, or a combination would be missing below.
  for (const player_id of simulatedPlayers.slice(0, 25)) {
    const { hero_in_team } = await player.ask('c2s_player_details_req', { player_id });
    for (const { data = {} } of hero_in_team) {
      seen.add(`${data.magic_equip_serial_id ? 'talisman' : '-'} ${data.pet_serial_id ? 'pet' : '-'}`);
    }
  }
  // A pet without a talisman must not occur, since pets open at the higher level.
  expect([...seen].sort()).toEqual(['- -', 'talisman -', 'talisman pet']);
});
