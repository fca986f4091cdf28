// Fights and sweeps in the normal, elite, equipment and soul dungeons.
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { dropsOf, type Play, PlayType, refusePlay } from '../../../common/rules/dungeon.ts';
import { shortItem } from '../../../common/rules/items.ts';
import type { CheckPointInfo, DungeonInfo } from '../../../common/tables/dungeon.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { fight, monsterSide } from '../battle/index.ts';
import { vipOf } from '../recharge/index.ts';
import { drawTokens } from '../time-activity/drops.ts';
import { countProgress } from '../welfare/progress.ts';
import { ofKind, playsToday, progressOf, recordStars } from './progress.ts';

/** The kinds that are played here, each with the daily task that its wins count for. */
const taskOfKind: Readonly<Record<number, TaskType>> = {
  [DungeonType.NORMAL]: TaskType.Dungeon,
  [DungeonType.ELITE]: TaskType.Dungeon,
  [DungeonType.EQUIP]: TaskType.EquipDungeon,
  [DungeonType.SOUL]: TaskType.SoulDungeon,
};

/** Fights or sweeps a checkpoint, and returns what was won. A lost fight costs only a limited checkpoint's play. */
export function playCheckpoint(player: Player, play: Play): ItemInfo[] {
  const { tables, record } = player;
  const { type, checkpointID, count } = play;
  const refusal = refusePlay(tables, record, progressOf(player), vipOf(player), play);
  if (refusal) refuse(refusal);
  const dungeon = tables.chapter.dungeons.get(type)!;
  const checkpoint = dungeon.checkPoint.get(checkpointID)!;
  const cost = [{ id: dungeon.cost.id, amount: dungeon.cost.amount * count }];
  if (shortItem(record, cost)) refuse(MSG_ERROR_CODE.eEC_LessVitality);

  const today = playsToday(player);
  if (checkpoint.times) add(ofKind(today.checkpoints, type), checkpointID, count);
  const enemies = monsterSide(tables, checkpoint.monsters, { name: checkpoint.name });
  const battle = play.playType === PlayType.Fight ? fight(player, enemies) : undefined;
  if (battle && !battle.isWin) {
    battle.send();
    return [];
  }

  const rewards = Array.from({ length: count }, () => [
    ...drawRewards(player, dungeon, checkpoint),
    ...drawTokens(player),
  ]).flat();
  // The record goes first, so that the client holds back the level-up banner until the fight is over.
  battle?.send(rewards);
  player.take(cost).give(rewards);
  if (battle) recordStars(player, type, checkpointID, battle.stars);
  add(today.kinds, type, 1);
  countProgress(player, taskOfKind[type]!, count);
  return rewards;
}

/** What one win or one swept play pays: the fixed reward, and one draw from the checkpoint's drop group. */
export function drawRewards(player: Player, dungeon: DungeonInfo, checkpoint: CheckPointInfo): ItemInfo[] {
  const dice = player.dice(`dungeon ${dungeon.type} drop`);
  const { id, least, most } = dice.draw(dropsOf(dungeon, checkpoint));
  return [...checkpoint.fixedReward, { id, amount: dice.number(least, most) }];
}

function add(counts: Map<number, number>, key: number, amount: number): void {
  counts.set(key, (counts.get(key) ?? 0) + amount);
}
