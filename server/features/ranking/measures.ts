// What each ranking board measures. A feature with a board adds one line here.
import { DungeonType } from '../../../common/enums/battle.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { Player } from '../../core/player.ts';
import { bestCheckpoint, totalStars } from '../dungeon/progress.ts';

/** A player's score, from that player's own records; higher is better. Without a score the player is not listed. */
type Measure = (player: Player) => number | undefined;

export const measures: Readonly<Record<number, Measure>> = {
  [RankingType.Hero]: ({ record }) => record.heroes.size,
  [RankingType.battleValue]: ({ tables, record }) => lineupPower(tables, record),
  [RankingType.dungeon]: player => bestCheckpoint(player, DungeonType.NORMAL) || undefined,
  [RankingType.dream]: player => bestCheckpoint(player, DungeonType.DRAEM) || undefined,
  [RankingType.planet]: player => totalStars(player, DungeonType.PLANET) || undefined,
};
