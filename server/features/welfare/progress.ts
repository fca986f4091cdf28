// Counts of a player's actions, in total and for today. Daily tasks and main quests read them.
import type { TaskType } from '../../../common/enums/welfare.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';

export type Progress = Readonly<Counts>;
type Counts = Partial<Record<TaskType, number>>;

const ever = playerRecord('deeds', (): Counts => ({}));
const today = dailyRecord('deeds of the day', () => ({ counts: {} as Counts }));

export function countProgress(player: Player, type: TaskType, times = 1): void {
  for (const counts of [ever(player), today(player).counts]) counts[type] = (counts[type] ?? 0) + times;
  player.hasChanges = true;
}

export const totalProgress = (player: Player): Progress => ever(player);
export const todayProgress = (player: Player): Progress => today(player).counts;
