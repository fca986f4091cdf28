import { MainTaskType } from '../enums/welfare.ts';
import type { MainTaskInfo } from '../tables/welfare.ts';

/** The target count of a main quest. For dungeon quests it is the second number; the first is the dungeon's kind. */
export function questGoal({ questType, number1 }: MainTaskInfo): number {
  return number1[questType === MainTaskType.Dungeon ? 1 : 0] ?? 0;
}
