// The daily tasks and their rewards.

import { TaskStatus, type TaskType } from '../../../common/enums/welfare.ts';
import type { quest_data } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { TaskInfo } from '../../../common/tables/welfare.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { contributeTask } from '../family/activity.ts';
import { type Progress, todayProgress } from './progress.ts';

const progress = dailyRecord('tasks', () => ({
  rewarded: [] as number[],
  /** The progress last sent to the client, by task id. */
  told: new Map<number, number>(),
}));

const countOf = (counts: Progress, { type, number }: TaskInfo) => Math.min(number, counts[type as TaskType] ?? 0);

function taskData(player: Player, task: TaskInfo): quest_data {
  const { rewarded, told } = progress(player);
  const count = countOf(todayProgress(player), task);
  told.set(task.id, count);
  if (rewarded.includes(task.id)) return { id: task.id, status: TaskStatus.Rewarded, progress: count };
  const status = count === task.number ? TaskStatus.FinishNotRewarded : TaskStatus.Running;
  return { id: task.id, status, progress: count };
}

export const dailyTasks: Feature = {
  signIn(player) {
    const { tasks } = player.tables.mission;
    player.send('s2c_quest_list_notify', { data: Array.from(tasks.values(), task => taskData(player, task)) });
  },

  settle(player) {
    const counts = todayProgress(player);
    const { told } = progress(player);
    for (const task of player.tables.mission.tasks.values()) {
      // An unsent count is taken as 0, because the client resets all counts itself at midnight.
      if (countOf(counts, task) === (told.get(task.id) ?? 0)) continue;
      player.send('s2c_quest_data_notify', { data: taskData(player, task) });
    }
  },

  requests: {
    c2s_get_quest_reward_request(player, { id = 0 }) {
      const task = player.tables.mission.tasks.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Quest_ConfigNotFound);
      if (taskData(player, task).status !== TaskStatus.FinishNotRewarded) refuse(MSG_ERROR_CODE.eEC_Quest_NotComplete);
      player.checkRoom(task.rewards).give(task.rewards);
      progress(player).rewarded.push(id);
      contributeTask(player, task);
      player.sendAfterReply('s2c_quest_data_notify', { data: taskData(player, task) });
      return { id };
    },
  },
};
