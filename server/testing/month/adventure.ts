// The scripted player spends every adventure card, finishes raids and guesses, and fights the guard whenever one waits.
import { itemCount } from '../../../common/rules/items.ts';
import { isLampFull, progressOf } from '../../features/adventure/progress.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

export async function goAdventuring(player: ScriptedPlayer): Promise<void> {
  const card = player.tables.adventure.cost[0]!.id;
  await rescueHero(player);
  while (itemCount(player.state, card) > 0) {
    const wasGuardWaiting = player.read(progressOf).isGuardWaiting;
    if (!(await player.ask('c2s_enter_adventure_request'))) return;
    const { pending, isGuardWaiting } = player.read(progressOf);
    if (pending) {
      const player_id = pending.kind === 'guess' ? pending.candidates[0] : pending.target;
      await player.ask('c2s_finish_adventure_request', { player_id });
    }
    if (isGuardWaiting && !wasGuardWaiting) await rescueHero(player);
  }
}

async function rescueHero(player: ScriptedPlayer): Promise<void> {
  if (player.read(progressOf).isGuardWaiting) await player.ask('c2s_lamp_seal_boss_request');
  if (player.read(isLampFull)) await player.ask('c2s_lamp_draw_hero_request');
}
