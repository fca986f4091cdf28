// The scripted player stays for the boss's whole window, fires each volley as soon as it is loaded, and opens his boxes
// afterwards.
import { BattleArrayType } from '../../../common/rules/player.ts';
import { shellAt, windowOf } from '../../../common/rules/world-boss.ts';
import { SECOND } from '../../../common/time.ts';
import { teamPositions } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

/** Where the shots of a volley land on the aim bar, whose middle is best: he aims well, but not perfectly. */
const AIMS = [0.5, 0.4, 0.55, 0.65, 0.45];

export async function fightWorldBoss(player: ScriptedPlayer): Promise<void> {
  const { tables } = player;
  const { begin, end } = windowOf(tables, player.now);
  if (player.lv < tables.world_boss.openLv || player.now >= end) return;

  await player.ask('c2s_update_battlearray_request', { type: BattleArrayType.WorldBoss, heros: teamPositions(player) });
  player.waitUntil(begin);
  await player.ask('c2s_world_boss_join_request');
  while (player.now < end) {
    for (const aim of AIMS) await player.ask('c2s_world_boss_fire_request', { fire_factor: shellAt(tables, aim) });
    // In steps that are shorter than the simulated players' pauses: otherwise they miss most of their shots.
    player.waitUntil(player.now + tables.world_boss.recoverTime, 5 * SECOND);
  }
  player.wait(SECOND);
  await player.askUntilRefused('c2s_world_boss_open_treasure_request');
}
