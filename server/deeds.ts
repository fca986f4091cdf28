// What players do, counted: tasks of all kinds go by it.
import type { TaskType } from '../common/terms/tasks.ts';
import { daily, type Player, part } from './core/player.ts';

export type Deeds = Readonly<Counts>;
type Counts = Partial<Record<TaskType, number>>;

const ever = part('deeds', (): Counts => ({}));
const today = daily('deeds of the day', () => ({ counts: {} as Counts }));

export function did(player: Player, deed: TaskType, times = 1): void {
  for (const counts of [ever(player), today(player).counts]) counts[deed] = (counts[deed] ?? 0) + times;
  player.hasNews = true;
}

export const deedsEver = (player: Player): Deeds => ever(player);
export const deedsToday = (player: Player): Deeds => today(player).counts;
