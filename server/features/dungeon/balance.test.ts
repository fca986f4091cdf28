// A scripted newcomer plays the first sitting against the server, with nothing but what the game gives.
import { expect, test } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { useGame } from '../../testing/game.ts';
import { Newcomer } from '../../testing/newcomer.ts';

const game = useGame();
const { NORMAL, ELITE } = DungeonType;

test.each(['newcomer1', 'newcomer2', 'newcomer3'])(
  '%s passes the first chapter and three elite checkpoints without a defeat, and reaches level 17 on the same vitality',
  async account => {
    const player = await game().enter(account);
    const newcomer = new Newcomer(player);
    // The tutorial leads through the first fights before it shows how to raise a hero.
    for (const level of [1, 2, 3]) expect(await newcomer.fight(NORMAL, level)).toBe(3);
    expect(newcomer.lv).toBe(3);
    expect(await newcomer.fight(NORMAL, 4)).toBe(3);
    const box = await player.ask('c2s_get_dungeon_star_reward_req', { type: NORMAL, chapter: 101, star: 10 });
    expect(box.code).toBe(0);

    for (let level = 5; level <= 10; level++) {
      await newcomer.followRedDots();
      expect(await newcomer.fight(NORMAL, level), `1-${level}`).toBeGreaterThan(0);
    }
    for (const level of [1, 2, 3]) expect(await newcomer.fight(ELITE, level), `elite 1-${level}`).toBeGreaterThan(0);

    await newcomer.sweepToLevel(17);
  },
);
