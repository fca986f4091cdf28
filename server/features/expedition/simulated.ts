import { DungeonType } from '../../../common/enums/battle.ts';
import { MAX_STARS } from '../../../common/rules/dungeon.ts';
import { DIFFICULTIES, planetMonsters, totalCombat } from '../../../common/rules/expedition.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import type { Dice } from '../../core/dice.ts';
import type { Player } from '../../core/player.ts';
import { dungeonRecord, ofKind } from '../dungeon/progress.ts';

/** The power of the strongest enemies that a player has beaten, in percent of the player's own: the least and the most. */
const REACH_PERCENT = [75, 100] as const;

/** By kind, the stars that a checkpoint yields to somebody who beats enemies up to a power. */
const starsWithin: Readonly<Record<number, (checkpoint: CheckPointInfo, reach: number) => number>> = {
  [DungeonType.DRAEM]: ({ monsters }, reach) => (totalCombat(monsters) <= reach ? MAX_STARS : 0),
  [DungeonType.PLANET]: (checkpoint, reach) =>
    DIFFICULTIES.findLast(difficulty => totalCombat(planetMonsters(checkpoint, difficulty)) <= reach) ?? 0,
};

/** Gives a simulated player the best records in both expeditions that suit its power. */
export function giveExpeditionRecords(player: Player, dice: Dice): void {
  const { tables } = player;
  for (const [type, starsOf] of Object.entries(starsWithin)) {
    const dungeon = tables.chapter.dungeons.get(Number(type))!;
    if (player.lv < dungeon.openLv) continue;
    const reach = (lineupPower(tables, player.record) * dice.number(...REACH_PERCENT)) / 100;
    for (const checkpoint of dungeon.checkPoint.values()) {
      const stars = starsOf(checkpoint, reach);
      if (!stars) break;
      const records = ofKind(dungeonRecord(player).stars, dungeon.type);
      records.set(checkpoint.id, Math.max(stars, records.get(checkpoint.id) ?? 0));
    }
  }
}
