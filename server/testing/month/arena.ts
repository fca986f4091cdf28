// The scripted player challenges the best-placed opponent who is no stronger than he is.
import { totalCombat } from '../../../common/rules/expedition.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import { guardOf } from '../../features/arena/ladder.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

export async function fightInArena(player: ScriptedPlayer): Promise<void> {
  const { tables } = player;
  while (player.lv >= tables.arena.openLv) {
    const power = lineupPower(tables, player.state);
    const opponents = player.last('s2c_syn_arena_rank_info')!.data;
    const beatable = opponents.find(
      ({ id, combat }) => Number(combat ?? totalCombat(guardOf(tables, `${id}`)!.heroes)) <= power,
    );
    const { rank, id } = beatable ?? opponents.at(-1)!;
    if (!(await player.ask('c2s_arena_fight_req', { rank, player_id: id }))) return;
  }
}
