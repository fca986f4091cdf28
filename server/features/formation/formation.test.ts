/*
 * Tests the assistants and their resonance through client requests against a test game. `heroesOf`
 * reads the heroes from the sign-in notices, `assist` submits a list of assistants, and `stored`
 * signs in again to see what was really kept. Both tests end with `stored`, so a change that was
 * only acknowledged would not pass.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const game = useGame();
const ACCOUNT = 'abc123';
const UNLOCK = 'c2s_hero_resonate_lev_upgrade_request';

/** A player's fighters, and the other heroes. */
function heroesOf(player: TestPlayer) {
  // The fighters are those of the first formation in the notice, so the player must have signed in
  // before.
  const fighters = player.last('s2c_player_battlearray_notify')!.battlearrays[0]!.heros.map(hero => hero.hero_id!);
  const all = player.last('s2c_hero_list_notify')!.hero.map(hero => hero.id!);
  return { fighters, free: all.filter(id => !fighters.includes(id)) };
}

async function assist(player: TestPlayer, sites: readonly (readonly number[])[]) {
  const support_hero = sites.map(([site_id, hero_id]) => ({ site_id, hero_id }));
  return (await player.ask('c2s_hero_fetter_support_update_request', { support_hero })).err_code;
}

/** What the next sign-in is told of the assistants. */
async function stored() {
  const player = game().connect(ACCOUNT);
  await player.signIn();
  return player.last('s2c_hero_fetter_data_notify');
}

test('a wrong list of assistants changes nothing, and a good one may have gaps', async () => {
  const player = await game().enterPrepared(ACCOUNT, { lv: 40, heroes: 8, gear: false, riches: false });
  const { fighters, free } = heroesOf(player);
  // Site 2 stays empty in the list below, which is the gap that must be accepted.
  const [one = 0, other = 0] = free;
  expect(
    await assist(player, [
      [1, one],
      [3, other],
    ]),
  ).toBe(0);

  // Each list breaks one rule, and its key names the failing case in the test output.
  const wrongLists = {
    lockedSite: [[5, one]],
    fighter: [[1, fighters[0]!]],
    notOwned: [[1, 903030]],
    heroTwice: [
      [1, one],
      [2, one],
    ],
    siteTwice: [
      [1, one],
      [1, other],
    ],
  };
  for (const [fault, sites] of Object.entries(wrongLists)) {
    expect(await assist(player, sites), fault).toBe(MSG_ERROR_CODE.eEC_InvalidParam);
  }
  // The good list from the start must have survived the five refusals unchanged.
  expect((await stored())?.support_hero).toEqual([
    { site_id: 1, hero_id: one },
    { site_id: 3, hero_id: other },
  ]);
});

test('resonance needs ten assistants at the threshold and the diamonds, and is kept', async () => {
  const player = await game().enterPrepared(ACCOUNT, { lv: 75, heroes: 15, gear: false, riches: false });
  const give = (id: number, amount: number) => game().dev.give(ACCOUNT, [{ id, amount }]);
  const unlock = async () => (await player.ask(UNLOCK)).err_code;
  const { free } = heroesOf(player);
  await assist(
    player,
    free.map((id, index) => [index + 1, id]),
  );
  // The sites are filled, but too few of the heroes have reached the threshold yet.
  expect(await unlock()).toBe(MSG_ERROR_CODE.eEC_Hero_LessLevel);

  await give(SystemID.GOLD, 50_000_000);
  await give(SystemID.FOOD, 50_000_000);
  for (const { id = 0, lev = 1 } of player.last('s2c_hero_list_notify')!.hero) {
    // The request takes the number of levels to add, so a hero at level 1 asks for 49.
    if (lev < 50) await player.ask('c2s_hero_level_up_request', { id, lev_up_count: 50 - lev });
  }
  await give(SystemID.MONEY, 50);
  let resonateLv = 0;
  let result = await unlock();
  // Counts the successful upgrades until the first refusal. The diamonds are kept few so that they
  // run out before the heroes' levels fall short, which the check of `result` confirms.
  for (; result === 0; result = await unlock()) resonateLv++;
  expect(resonateLv).toBeGreaterThan(0);
  expect(result).toBe(MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney);
  expect((await stored())?.resonate_lev).toBe(resonateLv);
});
