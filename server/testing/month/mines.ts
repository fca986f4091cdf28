// The scripted player takes, in each area, the free mine with the strongest guards that he can beat.
import { MineType } from '../../../common/enums/mine.ts';
import { totalCombat } from '../../../common/rules/expedition.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import { sortedBy } from '../../../common/sort.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

export async function holdMines(player: ScriptedPlayer): Promise<void> {
  const { openLV, mineType } = player.tables.mine_grabbing;
  if (player.lv < openLV) return;
  await player.askUntilRefused('c2s_mine_upgrade_science_request');

  const power = lineupPower(player.tables, player.state);
  for (const area of Object.values(MineType)) {
    const beatable = [...mineType.get(area)!.values()].filter(({ mineMonster }) => totalCombat(mineMonster) <= power);
    for (const { mineID } of sortedBy(beatable, ({ mineMonster }) => [-totalCombat(mineMonster)])) {
      const { chapter_id, site } = (await player.ask('c2s_mine_get_idle_request', { mine_id: mineID })) ?? {};
      if (chapter_id && (await player.ask('c2s_mine_occupy_request', { chapter_id, site }))?.suc) break;
    }
  }
}
