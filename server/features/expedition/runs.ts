// What both expeditions share: the day's runs and purchases, and the course of a fight for the current checkpoint.
import type { TaskType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { checkpointsOf } from '../../../common/rules/dungeon.ts';
import { isExpedition, purchasesLeft, runPrice, runsLeft } from '../../../common/rules/expedition.ts';
import type { CheckPointInfo, DungeonInfo } from '../../../common/tables/dungeon.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { dailyRecord, type Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import type { Fight } from '../battle/index.ts';
import { recordRunWin, runStars } from '../dungeon/progress.ts';
import { vipOf } from '../recharge/index.ts';
import { countProgress } from '../welfare/progress.ts';

const today = dailyRecord('expedition runs', () => ({
  byKind: new Map<number, { times: number; buyTimes: number }>(),
}));

export function countsToday(player: Player, type: number) {
  if (!isExpedition(type)) refuse(MSG_ERROR_CODE.eEC_Dungeon_ConfigError);
  const { byKind } = today(player);
  if (!byKind.has(type)) byKind.set(type, { times: 0, buyTimes: 0 });
  return byKind.get(type)!;
}

/** The table of an expedition that is open to the player. Refuses any other. */
export function openExpedition({ tables, lv }: Player, type: number): DungeonInfo {
  if (!isExpedition(type)) refuse(MSG_ERROR_CODE.eEC_Dungeon_ConfigError);
  const dungeon = tables.chapter.dungeons.get(type)!;
  if (lv < dungeon.openLv) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughLevel);
  return dungeon;
}

export function spendRun(player: Player, dungeon: DungeonInfo): void {
  const counts = countsToday(player, dungeon.type);
  if (!runsLeft(dungeon, player.lv, counts)) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes);
  counts.times++;
}

export function buyRun(player: Player, dungeon: DungeonInfo): void {
  const counts = countsToday(player, dungeon.type);
  const vip = vipOf(player);
  if (!purchasesLeft(dungeon, vip, counts)) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes);
  player.take([{ id: SystemID.MONEY, amount: runPrice(dungeon, vip, counts) }]);
  counts.buyTimes++;
}

/** The checkpoint of that id. Refuses unless it is the next one of the player's run. */
export function nextCheckpoint(player: Player, dungeon: DungeonInfo, id: number): CheckPointInfo {
  const checkpoint = dungeon.checkPoint.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Dungeon_ConfigError);
  const lastWon = runStars(player, dungeon.type).length;
  if (id <= lastWon) refuse(MSG_ERROR_CODE.eEC_Dungeon_AlreadyComplete);
  if (id > lastWon + 1) refuse(MSG_ERROR_CODE.eEC_Dungeon_LimitLevelError);
  return checkpoint;
}

interface Prizes {
  readonly stars: number;
  readonly task: TaskType;
  rewards(): readonly ItemInfo[];
  /** Called only for the last checkpoint of a chapter, before its stars are recorded. */
  chapterBox(): readonly ItemInfo[];
}

/**
 * Pays a win and sends the fight, and returns the checkpoint's own rewards. The record goes last, unlike in other
 * dungeons: a quick chain moves on as soon as it arrives, and must know of the box and the progress by then.
 */
export function concludeFight(
  player: Player,
  dungeon: DungeonInfo,
  { id, chapterID }: CheckPointInfo,
  battle: Fight,
  prizes: Prizes,
): readonly ItemInfo[] {
  const rewards = battle.isWin ? prizes.rewards() : [];
  if (battle.isWin) {
    const endsChapter = checkpointsOf(dungeon, chapterID).at(-1)!.id === id;
    const box = endsChapter ? prizes.chapterBox() : [];
    if (endsChapter) player.send('s2c_dungeon_chapter_reward', { chapter: chapterID, item: box });
    recordRunWin(player, dungeon.type, prizes.stars);
    player.give([...rewards, ...box]);
    countProgress(player, prizes.task);
  }
  battle.sendAfterReply(rewards);
  return rewards;
}
