/*
 * Checks fights from the outside: the two operator commands run in a test game and are judged by
 * the `s2c_battle_notify` that the player receives, while the refusals come from calling `fight`
 * directly. The last test starts its own seeded games instead of the shared one, to compare the
 * records of two separate runs.
 */
import { expect, test } from 'vitest';
import type { Player } from '../../core/player.ts';
import { Refused } from '../../core/transaction.ts';
import { TestGame, useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { fight, withStart } from './index.ts';

const game = useGame();

async function command(player: TestPlayer, name: string, arg: string) {
  await player.ask('c2s_gm_command_request', { name, arg });
  return player.last('s2c_battle_notify')!;
}

test('a new player beats the first guard, and is neither charged nor rewarded', async () => {
  const player = await game().enter('abc123');
  // Drops the messages of entering the game, which could otherwise count among the item and
  // attribute notices below.
  player.received.length = 0;
  const { attacker, defender, is_win, star } = await command(player, 'guard', '1');
  expect(attacker!.hero_info).toMatchObject([{ id: 901001, pos: 1, max_hp: 2016, init_hp: 2016, init_anger: 20 }]);
  expect(defender!.hero_info).toMatchObject([{ pos: 12, max_hp: 1241, init_anger: 0 }]);
  expect({ is_win, star }).toEqual({ is_win: true, star: 3 });
  expect(player.received.map(({ name }) => name).filter(name => /item|attribute/.test(name))).toEqual([]);
});

test('a side with nobody to fight is refused with code 600, before the player is touched', () => {
  const cat = { id: 901001, lv: 1, star: 1, site: 1, hp: 100, atk: 10, def: 0, skillIDs: [] };
  const living = { commander: {}, combatants: [cat] };
  const nobody = { commander: {}, combatants: [] };
  for (const [attacker, defender] of [
    [withStart(living, () => ({ hp: 0 })), living],
    [nobody, living],
    [living, nobody],
  ] as const) {
    // An empty object can stand for the player because `fight` checks both sides before it counts
    // the fight or reads tables and dice. The attacker is passed, since the default would be built
    // from the player.
    expect(() => fight({} as Player, defender, attacker)).toThrow(new Refused(600));
  }
});

test('the same SEED and the same steps give the same records, whatever else has rolled the dice', async () => {
  const records = [];
  for (const otherRolls of [0, 3]) {
    const seeded = new TestGame();
    await seeded.start({ dev: true, seed: 7 });
    const player = await seeded.enterPrepared('abc123', { lv: 40 });
    for (let roll = 0; roll < otherRolls; roll++) await player.ask('c2s_recommend_friend_req');
    records.push([await command(player, 'duel', '1'), await command(player, 'duel', '1')] as const);
    await seeded.end();
  }
  const [first, second] = records[0]!;
  expect(records[1]).toEqual([first, second]);
  // The dice move on from one fight to the next, so a repeat in the same game differs.
  expect(second.round_info).not.toEqual(first.round_info);
});
