import { DungeonType } from '../../../common/enums/battle.ts';
import { MAX_STARS } from '../../../common/rules/dungeon.ts';
import { Dice } from '../../core/dice.ts';
import type { Transaction } from '../../core/transaction.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { dungeonRecord, ofKind } from './progress.ts';

/** How many checkpoints a player has won for every 100 levels: the least and the most. */
const CHECKPOINTS_PER_100_LEVELS = [130, 180] as const;
/** So many of a player's last wins were close ones, and may lack stars. */
const CLOSE_WINS = 6;

/** Gives all simulated players the stars in the normal dungeon that suit their levels. */
export function giveSimulatedPlayersStars(transaction: Transaction): void {
  const dice = new Dice(3);
  const last = transaction.game.tables.chapter.dungeons.get(DungeonType.NORMAL)!.checkPoint.last();
  for (const id of simulatedPlayers) {
    const player = transaction.player(id)!;
    const best = Math.min(last, Math.round((player.lv * dice.number(...CHECKPOINTS_PER_100_LEVELS)) / 100));
    const stars = ofKind(dungeonRecord(player).stars, DungeonType.NORMAL);
    for (let checkpoint = 1; checkpoint <= best; checkpoint++) {
      stars.set(checkpoint, checkpoint > best - CLOSE_WINS ? dice.number(1, MAX_STARS) : MAX_STARS);
    }
  }
}
