import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();
const { eEC_InvalidParam: INVALID, eEC_Shop_NotEnoughMoney: NO_MONEY } = MSG_ERROR_CODE;
const [WARRIOR, TIN_KNIGHT, BOX_SOUL, TALISMAN, PET] = [901001, 902001, 640001, 700001, 710001];

const enter = (lv: number, riches = false) => game().enterPrepared('abc123', { lv, heroes: 1, gear: false, riches });
const give = (id: number, amount = 1) => game().dev.give('abc123', [{ id, amount }]);

test('a bad list of equipment is refused as a whole, and a good one names its returns before the reply', async () => {
  const player = await enter(20);
  await give(500001, 3);
  await player.ask('c2s_equip_put_on_req', { hero_id: WARRIOR, equip_id: 1 });
  const resolve = async (...equip_id: number[]) => (await player.ask('c2s_equip_resolve_req', { equip_id })).code;

  for (const ids of [[], [2, 2], [2, 3, 4, 5, 6, 7]]) expect(await resolve(...ids)).toBe(INVALID);
  expect(await resolve(2, 1)).toBe(MSG_ERROR_CODE.eEC_Equip_BeDressed);
  expect(await resolve(2, 99)).toBe(MSG_ERROR_CODE.eEC_Equip_EquipIdError);
  expect(player.last('s2c_equip_del')).toBeUndefined();

  expect(await resolve(2, 3, 4, 5, 6)).toBe(0);
  expect(player.last('s2c_equip_resolve_items')?.items).toEqual([{ id: SystemID.EQUIP_PIECE, amount: 25 }]);
  expect(player.last('s2c_update_player_attribute_notify')).toMatchObject({ type: SystemID.GOLD, value: 0 });
  expect(await resolve(7)).toBe(NO_MONEY);
});

test('only souls that are held can be resolved, for a fee by the piece', async () => {
  const player = await enter(20);
  await give(BOX_SOUL, 3);
  await give(610002, 3);
  const resolve = (id: number, amount: number) => player.ask('c2s_hero_soul_resolve_req', { item: [{ id, amount }] });

  expect((await resolve(610002, 1)).code).toBe(INVALID);
  expect((await resolve(BOX_SOUL, 0)).code).toBe(INVALID);
  expect((await resolve(BOX_SOUL, 4)).code).toBe(MSG_ERROR_CODE.eEC_Item_NotEnough);
  expect((await resolve(BOX_SOUL, 2)).code).toBe(NO_MONEY);
  expect(await resolve(BOX_SOUL, 1)).toMatchObject({ code: 0, reward: [{ id: SystemID.HERO_SOUL, amount: 4 }] });
  expect(player.last('s2c_del_player_item_notify')).toMatchObject({ id: BOX_SOUL, count: 2 });
});

test('a hero is reborn only if it has grown and is not deployed, and it keeps what it wears', async () => {
  const player = await enter(20, true);
  await give(TIN_KNIGHT);
  const reborn = async (id: number) => (await player.ask('c2s_hero_reset_request', { id })).err_code;

  expect(await reborn(WARRIOR)).toBe(INVALID);
  expect(await reborn(TIN_KNIGHT)).toBe(INVALID);
  expect(await reborn(903001)).toBe(MSG_ERROR_CODE.eEC_Hero_NotActive);
  await player.ask('c2s_equip_put_on_req', { hero_id: TIN_KNIGHT, equip_id: 1 });
  await player.ask('c2s_hero_level_up_request', { id: TIN_KNIGHT, lev_up_count: 9 });
  expect(await reborn(TIN_KNIGHT)).toBe(0);
  expect(player.last('s2c_hero_data_modified')?.hero).toMatchObject({ id: TIN_KNIGHT, lev: 1, star: 1, break_step: 0 });
  expect(player.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.FOOD, delta: 7160 });
  expect((await player.ask('c2s_equip_take_off_req', { equip_id: 1 })).code).toBe(0);
});

test('talismans and pets are recycled only from their levels on, and reborn only after growing', async () => {
  const player = await enter(30, true);
  await give(TALISMAN, 2);
  await give(PET);

  expect((await player.ask('c2s_pet_decompose_request', { serial_id: [7] })).err_code).toBe(
    MSG_ERROR_CODE.eEC_LessLevel,
  );
  expect((await player.ask('c2s_magic_equip_reset_request', { serial_id: [5] })).err_code).toBe(INVALID);
  expect(await player.ask('c2s_magic_equip_decompose_request', { serial_id: [5, 6] })).toMatchObject({
    err_code: 0,
    ret_item: [{ id: SystemID.MAGIC_EQUIP_ESSENCE, amount: 400 }],
  });
  expect(player.last('s2c_magic_equip_rem_notify')?.serial_id).toEqual([5, 6]);
});
