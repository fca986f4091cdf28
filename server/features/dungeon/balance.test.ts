// A scripted newcomer plays the first sitting against the server, with nothing but what the game gives.
import { expect, test } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const game = useGame();
const { NORMAL, ELITE } = DungeonType;
const FIRST_HERO = 901001;

/** Fights a checkpoint once, and returns the stars: 0 for a defeat. */
async function fight(player: TestPlayer, type: number, level: number): Promise<number> {
  expect((await player.ask('c2s_play_dungeon_req', { type, level, play_type: 0, play_times: 1 })).code).toBe(0);
  return player.last('s2c_battle_notify')!.star ?? 0;
}

function levelOf({ told }: TestPlayer): number {
  const levels = told.flatMap(({ name, fields }) =>
    name === 's2c_update_player_attribute_notify' && fields.type === SystemID.LEVEL ? Number(fields.value) : [],
  );
  return levels.at(-1) ?? 1;
}

/** Does what the red dots ask for: claims the finished quests, and feeds the hero as far as it goes. */
async function followRedDots(player: TestPlayer): Promise<void> {
  for (;;) {
    await player.ask('c2s_heartbeat_req');
    const { main_quest_id, main_quest_status } = player.last('s2c_main_quest_data_notify')!;
    if (main_quest_status !== TaskStatus.FinishNotRewarded) break;
    await player.ask('c2s_get_main_quest_reward_request', { main_quest_id });
  }
  const feed = () => player.ask('c2s_hero_level_up_request', { id: FIRST_HERO, lev_up_count: 1 });
  while (!(await feed()).result);
}

test.each(['newcomer1', 'newcomer2', 'newcomer3'])(
  '%s passes the first chapter and three elite checkpoints without a defeat, and reaches level 17 on the same vitality',
  async account => {
    const player = await game().enter(account);
    // The tutorial leads through the first fights before it shows how to raise a hero.
    for (const level of [1, 2, 3]) expect(await fight(player, NORMAL, level)).toBe(3);
    expect(levelOf(player)).toBe(3);
    expect(await fight(player, NORMAL, 4)).toBe(3);
    const box = await player.ask('c2s_get_dungeon_star_reward_req', { type: NORMAL, chapter: 101, star: 10 });
    expect(box.code).toBe(0);

    for (let level = 5; level <= 10; level++) {
      await followRedDots(player);
      expect(await fight(player, NORMAL, level), `1-${level}`).toBeGreaterThan(0);
    }
    for (const level of [1, 2, 3]) expect(await fight(player, ELITE, level), `elite 1-${level}`).toBeGreaterThan(0);

    const sweep = () => player.ask('c2s_play_dungeon_req', { type: NORMAL, level: 10, play_type: 1, play_times: 1 });
    while (!(await sweep()).code) await followRedDots(player);
    expect(levelOf(player)).toBeGreaterThanOrEqual(17);
  },
);
