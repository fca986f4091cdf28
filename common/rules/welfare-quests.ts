import { MainTaskType } from '../enums/welfare.ts';
import type { MainTaskInfo } from '../tables/welfare.ts';

/** What a main quest counts up to. A dungeon's kind, which stands before the checkpoint, takes no part in it. */
export function questGoal({ questType, number1 }: MainTaskInfo): number {
  return number1[questType === MainTaskType.Dungeon ? 1 : 0] ?? 0;
}
