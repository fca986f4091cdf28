import { DungeonType } from '../../../common/enums/battle.ts';
import { MAX_STARS } from '../../../common/rules/dungeon.ts';
import type { Dice } from '../../core/dice.ts';
import type { Player } from '../../core/player.ts';
import { dungeonRecord, ofKind } from './progress.ts';

/** How many checkpoints a player has won for every 100 levels: the least and the most. */
const CHECKPOINTS_PER_100_LEVELS = [130, 180] as const;
/** So many of a player's last wins were close ones, and may lack stars. */
const CLOSE_WINS = 6;

/** Gives a simulated player the stars in the normal dungeon that suit its level. */
export function giveDungeonStars(player: Player, dice: Dice): void {
  const last = player.tables.chapter.dungeons.get(DungeonType.NORMAL)!.checkPoint.last();
  const best = Math.min(last, Math.round((player.lv * dice.number(...CHECKPOINTS_PER_100_LEVELS)) / 100));
  const records = ofKind(dungeonRecord(player).stars, DungeonType.NORMAL);
  for (let checkpoint = 1; checkpoint <= best; checkpoint++) {
    const stars = checkpoint > best - CLOSE_WINS ? dice.number(1, MAX_STARS) : MAX_STARS;
    records.set(checkpoint, Math.max(stars, records.get(checkpoint) ?? 0));
  }
}
