/*
 * Plays through equipment and talisman requests against a running game, and checks the result
 * codes and the updates pushed to the client. The tests share no player state by intent of their
 * set-up: each enters its own player and gives it what the case needs. Items are addressed by
 * serial number; the four starting pieces hold 1 to 4, so the first item given afterwards is 5.
 * Where a pushed message matters, the wait for it is created before the request that causes it and
 * awaited after. The last test sends no equipment request, but compares the power of simulated
 * players with that of the same heroes without gear.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { BattleArrayType, newPlayer } from '../../../common/rules/player.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import { checkedTables } from '../../../content/check.ts';
import { useGame } from '../../testing/game.ts';
import { simulatedPlayers } from '../simulated/index.ts';

const game = useGame();
const WARRIOR = 901001;
const ARCHER = 901002;

test('a hero wears one piece of each type, and only pieces of its own career', async () => {
  const player = await game().enter('abc123');
  // Add a second sword to the four starting pieces, of which the first is a sword too.
  await game().dev.give(
    'abc123',
    [500001, ARCHER].map(id => ({ id, amount: 1 })),
  );
  const putOn = async (hero_id: number, equip_id: number) =>
    (await player.ask('c2s_equip_put_on_req', { hero_id, equip_id })).code;

  // Piece 1 is a sword, which the archer owns no career for. The next line names a hero that the
  // player does not have, and that is refused before careers are compared.
  expect(await putOn(ARCHER, 1)).toBe(MSG_ERROR_CODE.eEC_Equip_CareerError);
  expect(await putOn(903001, 1)).toBe(MSG_ERROR_CODE.eEC_Equip_HeroIsNull);
  expect(await putOn(WARRIOR, 99)).toBe(MSG_ERROR_CODE.eEC_Equip_EquipIdError);
  expect(await putOn(WARRIOR, 1)).toBe(0);
  // A worn piece is refused even for the hero who already wears it.
  expect(await putOn(WARRIOR, 1)).toBe(MSG_ERROR_CODE.eEC_Equip_BeDressed);
  const freed = player.next('s2c_equip_update');
  // Piece 5 is a sword as well, so it pushes out piece 1, which is reported with `hero_id` 0.
  expect(await putOn(WARRIOR, 5)).toBe(0);
  expect((await freed).data).toMatchObject([{ equip_id: 1, hero_id: 0 }]);

  expect((await player.ask('c2s_equip_take_off_req', { equip_id: 5 })).code).toBe(0);
  const again = await player.ask('c2s_equip_take_off_req', { equip_id: 5 });
  expect(again.code).toBe(MSG_ERROR_CODE.eEC_Equip_NoHearWeard);
});

test('equipment levels cost gold and are capped at the level of the player', async () => {
  const player = await game().enterPrepared('abc123', { lv: 20, heroes: 1, gear: false, riches: false });
  const raise = (lv: number) => player.ask('c2s_equip_lv_up_req', { equip_id: 1, lv });
  const gold = player.next('s2c_update_player_attribute_notify');
  expect(await raise(3)).toMatchObject({ code: 0, lv: 3 });
  // Three levels are paid for one by one: 50 + 80 + 160 = 290, which leaves 4710 of the 5000 gold.
  expect(await gold).toMatchObject({ type: SystemID.GOLD, value: 5000 - 50 - 80 - 160 });
  // 18 more levels would pass the player's level and 17 would not, so only 17 gets as far as the
  // missing gold. This pins the order of the two checks.
  expect((await raise(18)).code).toBe(MSG_ERROR_CODE.eEC_Equip_MoreThanPlayerLv);
  expect((await raise(17)).code).toBe(MSG_ERROR_CODE.eEC_Equip_NotEnoughThing);
  // The largest unsigned 32-bit number must hit the level limit itself, ahead of the player's
  // level and the price.
  expect((await raise(2 ** 32 - 1)).code).toBe(MSG_ERROR_CODE.eEC_Equip_MaxLv);
});

test('a talisman can move to another hero only after it is taken off', async () => {
  const player = await game().enterPrepared('abc123', { lv: 26, heroes: 1, gear: false, riches: false });
  await game().dev.give(
    'abc123',
    [700001, 700002, ARCHER].map(id => ({ id, amount: 1 })),
  );
  const putOn = async (hero_id: number, serial_id: number) =>
    (await player.ask('c2s_magic_equip_put_on_request', { hero_id, serial_id })).err_code;
  const takeOff = async (hero_id: number) =>
    (await player.ask('c2s_magic_equip_take_off_request', { hero_id })).err_code;

  expect(await putOn(WARRIOR, 5)).toBe(0);
  // Unlike a change of talisman on one hero, which frees the old one, a talisman worn elsewhere is
  // not moved over.
  expect(await putOn(ARCHER, 5)).toBe(MSG_ERROR_CODE.eEC_MagicEquip_WornByOther);
  const freed = player.next('s2c_magic_equip_update_notify');
  expect(await putOn(WARRIOR, 6)).toBe(0);
  expect((await freed).data).toMatchObject([{ serial_id: 5, hero_id: 0 }]);
  const bare = player.next('s2c_hero_data_modified');
  // The array's calls run one after the other, so the second finds the hero already bare.
  expect([await takeOff(WARRIOR), await takeOff(WARRIOR)]).toEqual([0, MSG_ERROR_CODE.eEC_MagicEquip_NotFound]);
  expect((await bare).hero).toMatchObject({ id: WARRIOR, magic_equip_serial_id: 0 });
});

test('simulated players are stronger than their bare heroes, also in an old data folder', async () => {
  await game().restartOnOldFolder();
  const player = game().connect('veteran1');
  await player.signIn();
  const { tables } = checkedTables();
  for (const player_id of simulatedPlayers.slice(0, 5)) {
    const { hero_in_team, team_combat } = await player.ask('c2s_player_details_req', { player_id });
    const heroes = hero_in_team.map(({ data: { id = 0, lev: lv = 0, star = 0, break_step: breakStep = 0 } = {} }) => {
      return { id, lv, star, breakStep, talismanID: 0, petID: 0 };
    });
    // Rebuilds the team with only level, stars and break step, and without talismans, pets or worn
    // pieces. The comparison below is strict, since equal power would mean that the gear adds
    // nothing.
    const bare = {
      ...newPlayer(),
      heroes: new Map(heroes.map(hero => [hero.id, hero])),
      formations: new Map([[BattleArrayType.Default, new Map(heroes.map(({ id }, i) => [i + 1, id]))]]),
    };
    expect(team_combat).toBeGreaterThan(lineupPower(tables, bare));
  }
});
