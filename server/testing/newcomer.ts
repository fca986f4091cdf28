// A scripted new player, who has nothing but what the game gives and knows only what the server has told.
import { expect } from 'vitest';
import { DungeonType } from '../../common/enums/battle.ts';
import { TaskStatus } from '../../common/enums/welfare.ts';
import { SystemID } from '../../common/ids.ts';
import type { Messages } from '../../common/messages.ts';
import { usablePositions } from '../../common/rules/formation.ts';
import type { TestPlayer } from './player.ts';
import { builtTables } from './tables.ts';

const FIRST_HERO = 901001;
/** The last checkpoint of the first chapter. */
const SWEPT_CHECKPOINT = 10;

export class Newcomer {
  private readonly player: TestPlayer;
  private heroes: readonly number[] = [FIRST_HERO];

  constructor(player: TestPlayer) {
    this.player = player;
  }

  get lv(): number {
    const levels = this.all('s2c_update_player_attribute_notify').filter(({ type }) => type === SystemID.LEVEL);
    return Number(levels.at(-1)?.value ?? 1);
  }

  /** The pieces that a hero wears; with 0, those in the bag. */
  wornBy(hero: number) {
    const pieces = new Map(
      this.all('s2c_equip_update').flatMap(({ data }) => data.map(one => [one.equip_id, one] as const)),
    );
    return [...pieces.values()].filter(({ hero_id = 0 }) => hero_id === hero);
  }

  /** Fights a checkpoint once, and returns the stars: 0 for a defeat. */
  async fight(type: number, level: number): Promise<number> {
    expect((await this.player.ask('c2s_play_dungeon_req', { type, level, play_type: 0, play_times: 1 })).code).toBe(0);
    return this.player.last('s2c_battle_notify')!.star ?? 0;
  }

  async lineUp(heroes: readonly number[]): Promise<void> {
    this.heroes = heroes;
    const heros = heroes.map((hero_id, index) => ({ pos: usablePositions(builtTables)[index], hero_id }));
    expect((await this.player.ask('c2s_update_battlearray_request', { type: 0, heros })).result).toBe(0);
  }

  /** Tries on every piece in the bag. The server refuses those of another career. */
  async dress(hero_id: number): Promise<void> {
    for (const { equip_id } of this.wornBy(0)) await this.player.ask('c2s_equip_put_on_req', { hero_id, equip_id });
  }

  /** Claims the current main quest, and returns whether it was finished. */
  async claimQuest(): Promise<boolean> {
    // The quest's notice follows the reply to the request that finished it.
    await this.player.ask('c2s_heartbeat_req');
    const { main_quest_id, main_quest_status } = this.player.last('s2c_main_quest_data_notify')!;
    if (main_quest_status !== TaskStatus.FinishNotRewarded) return false;
    await this.player.ask('c2s_get_main_quest_reward_request', { main_quest_id });
    return true;
  }

  /** Claims the finished quests, and raises the heroes and their gear as far as they go. */
  async followRedDots(): Promise<void> {
    const { player } = this;
    while (await this.claimQuest());
    for (const id of this.heroes)
      while (!(await player.ask('c2s_hero_level_up_request', { id, lev_up_count: 1 })).result);
    for (const { equip_id, lv = 0 } of this.heroes.flatMap(id => this.wornBy(id))) {
      if (lv < this.lv) await player.ask('c2s_equip_lv_up_req', { equip_id, lv: this.lv - lv });
    }
  }

  /** Sweeps until the player has a level. Fails if the vitality runs out first. */
  async sweepToLevel(lv: number): Promise<void> {
    const sweep = { type: DungeonType.NORMAL, level: SWEPT_CHECKPOINT, play_type: 1, play_times: 1 };
    while (this.lv < lv) {
      expect((await this.player.ask('c2s_play_dungeon_req', sweep)).code, `a sweep at level ${this.lv}`).toBe(0);
      await this.followRedDots();
    }
  }

  private all<N extends keyof Messages>(wanted: N): Messages[N][] {
    return this.player.received.flatMap(({ name, fields }) => (name === wanted ? [fields as Messages[N]] : []));
  }
}
