// Counts of a player's actions, in total and for today. Tasks, quests and seven-day targets read them.
import { TaskType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';

export type Progress = Readonly<Counts>;
type Counts = Partial<Record<TaskType, number>>;

const total = playerRecord('deeds', (): Counts => ({}));
const today = dailyRecord('deeds of the day', () => ({ counts: {} as Counts }));

export function countProgress(player: Player, type: TaskType, times = 1): void {
  for (const counts of [total(player), today(player).counts]) counts[type] = (counts[type] ?? 0) + times;
  player.hasChanges = true;
}

export const totalProgress = (player: Player): Progress => total(player);
export const todayProgress = (player: Player): Progress => today(player).counts;

const workIncome = playerRecord('work income', () => ({ gold: 0 }));

/** Counts one collection from the dessert shop, and the gold in it. */
export function countWork(player: Player, income: readonly ItemInfo[]): void {
  countProgress(player, TaskType.Work);
  for (const { id, amount } of income) if (id === SystemID.GOLD) workIncome(player).gold += amount;
}

export const totalWorkGold = (player: Player): number => workIncome.read(player).gold;
