/*
 * Checks how the tutorial's progress is stored, then plays through what the tutorial asks of a
 * newcomer on a real test server. The play-through is one long chain: the resources, heroes and
 * levels gained in one step pay for the next, so steps can't be reordered freely. Newcomer does
 * the playing, while direct requests check the single replies.
 */
import { expect, test } from 'vitest';
import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { DungeonType } from '../../../common/enums/battle.ts';
import { GuideId } from '../../../common/enums/guide.ts';
import { parseProgress } from '../../../common/rules/guide.ts';
import { Pool } from '../../../common/rules/recruit.ts';
import { useGame } from '../../testing/game.ts';
import { Newcomer } from '../../testing/newcomer.ts';

const game = useGame();
const { NORMAL, ELITE, EQUIP, SOUL } = DungeonType;
const KNIGHT = 901001;
const STARTING_WEAPON = 500001;

/**
 * The server sends the progress during sign-in, so reading what is stored takes a fresh connection
 * and not a request.
 */
async function progressOf(account: string): Promise<string | undefined> {
  const player = game().connect(account);
  expect(await player.signIn()).toBe(0);
  return player.last('s2c_novice_guide_status_notify')!.novice_guide_status;
}

test('progress survives a restart, and anything but a short list of numbers is refused', async () => {
  const player = await game().enter('pupil1');
  const save = async (novice_guide_status: string) =>
    (await player.ask('c2s_update_novice_guide_status_request', { novice_guide_status })).err_code;
  expect(await save('[200,201]')).toBe(0);
  // The last text is a well-formed list of 3001 numbers, 6003 characters long, so it can fail only
  // for its length. The empty text is refused too, although it is what a new player has stored.
  for (const text of ['', '{}', '["200"]', `[${'1,'.repeat(3000)}1]`]) expect(await save(text)).not.toBe(0);
  await game().server.close();
  await game().start();
  // This also shows that the refused texts did not overwrite the saved list.
  expect(await progressOf('pupil1')).toBe('[200,201]');
});

test('a player who was stored before the tutorial existed has finished it, and a later one has not', async () => {
  await game().restartOnOldFolder();
  // The upgrade writes the ID of each module in the tables' sequence, so the length must equal the
  // number of modules that GuideId names.
  expect(parseProgress((await progressOf('veteran1'))!)).toHaveLength(Object.keys(GuideId).length);
  await game().enter('pupil1');
  expect(await progressOf('pupil1')).toBe('');
});

// Several seeds are tried because luck decides what a newcomer gets, and the tutorial must not
// depend on a good draw.
test.each([1, 2, 3, 4, 5, 6])('with the seed %i, a newcomer can do all that the tutorial asks', async seed => {
  // The running server has to be closed first, since the seed is given at the start; the player
  // can enter only after that.
  await game().server.close();
  await game().start({ dev: true, seed });
  const player = await game().enter(`pupil${seed}`);
  const pupil = new Newcomer(player);
  const win = async (type: number, level: number) =>
    expect(await pupil.fight(type, level), `checkpoint ${level} of kind ${type}`).toBeGreaterThan(0);
  // Needs enough resources for two hero levels and for raising four pieces of equipment to level
  // 3, so it also checks that the fights before it paid enough.
  const raiseAndDress = async (id: number) => {
    expect((await player.ask('c2s_hero_level_up_request', { id, lev_up_count: 2 })).result).toBe(0);
    await pupil.dress(id);
    expect(pupil.wornBy(id)).toHaveLength(4);
    for (const { equip_id } of pupil.wornBy(id)) {
      expect((await player.ask('c2s_equip_lv_up_req', { equip_id, lv: 3 })).code).toBe(0);
    }
  };

  for (const level of [1, 2, 3]) await win(NORMAL, level);
  expect(pupil.lv).toBe(3);
  await raiseAndDress(KNIGHT);

  // The first three adventures must come in this order whatever the seed. The boss comes last, and
  // the request after the loop fights it.
  for (const event of [EVENT_ID.DROP_ITEM, EVENT_ID.FORTUNE_CAT, EVENT_ID.BOSS]) {
    expect((await player.ask('c2s_enter_adventure_request')).event_id).toBe(event);
  }
  expect((await player.ask('c2s_lamp_seal_boss_request')).is_win).toBe(true);
  const { hero_id: archer = 0 } = await player.ask('c2s_lamp_draw_hero_request', { type: 1 });
  await pupil.lineUp([KNIGHT, archer]);
  await raiseAndDress(archer);

  expect((await player.ask('c2s_work_data_request')).work_reward[0]!.amount).toBeGreaterThan(0);
  expect((await player.ask('c2s_work_collect_reward_request')).result).toBe(0);
  expect(await pupil.claimQuest()).toBe(true);
  expect((await player.ask('c2s_recommend_friend_req')).info).not.toHaveLength(0);

  await win(NORMAL, 4);
  expect((await player.ask('c2s_get_dungeon_star_reward_req', { type: NORMAL, chapter: 101, star: 10 })).code).toBe(0);
  // Before each fight the pupil does what the red dots point to, so the checkpoints are fought
  // with the strength that a player who heeds them would have.
  for (let level = 5; level <= 10; level++) {
    await pupil.followRedDots();
    await win(NORMAL, level);
  }
  // Nothing can be raised or claimed between these steps.
  for (const level of [1, 2, 3]) await win(ELITE, level);
  expect(await pupil.claimQuest()).toBe(true);

  // The levels aimed at rise from 9 to 17, and the step after each sweep must already work at the
  // level just reached. A new step belongs after the sweep that reaches its level.
  await pupil.sweepToLevel(9);
  expect((await player.ask('c2s_draw_req', { type: Pool.Forest })).code).toBe(0);
  await pupil.sweepToLevel(11);
  // The knight must still wear the starting weapon here. If dressing had replaced it, the search
  // would find nothing and the test would stop with an error.
  const { equip_id } = pupil.wornBy(KNIGHT).find(({ item_id }) => item_id === STARTING_WEAPON)!;
  expect((await player.ask('c2s_equip_step_up_req', { equip_id })).code).toBe(0);
  await pupil.sweepToLevel(15);
  // Picks the opponent with the highest rank number, the lowest place on the list: of the ranks 3,
  // 1 and 2 it takes 3. Sorting a copy leaves the received message as it was.
  const { rank, id: player_id } = player
    .last('s2c_syn_arena_rank_info')!
    .data.toSorted((a, b) => a.rank! - b.rank!)
    .at(-1)!;
  expect((await player.ask('c2s_arena_fight_req', { rank, player_id })).code).toBe(0);
  // The reply's code only tells that the fight was accepted; whether it was won is in the battle
  // notice.
  expect(player.last('s2c_battle_notify')!.is_win, 'arena').toBe(true);
  await pupil.sweepToLevel(16);
  await win(EQUIP, 1);
  await pupil.sweepToLevel(17);
  await win(SOUL, 1);
});
