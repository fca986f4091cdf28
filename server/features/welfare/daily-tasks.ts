// What there is to do every day, and the rewards for it.

import { TaskStatus, type TaskType } from '../../../common/enums/welfare.ts';
import type { quest_data } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { TaskInfo } from '../../../common/tables/welfare.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { type Progress, todayProgress } from './progress.ts';

const progress = dailyRecord('tasks', () => ({
  rewarded: [] as number[],
  /** The counts of which the client has been told. */
  told: new Map<number, number>(),
}));

const countOf = (deeds: Progress, { type, number }: TaskInfo) => Math.min(number, deeds[type as TaskType] ?? 0);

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
    const deeds = todayProgress(player);
    const { told } = progress(player);
    for (const task of player.tables.mission.tasks.values()) {
      // At midnight the client puts all counts back by itself.
      if (countOf(deeds, task) === (told.get(task.id) ?? 0)) continue;
      player.send('s2c_quest_data_notify', { data: taskData(player, task) });
    }
  },

  requests: {
    c2s_get_quest_reward_request(player, { id = 0 }) {
      const task = player.tables.mission.tasks.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Quest_ConfigNotFound);
      if (taskData(player, task).status !== TaskStatus.FinishNotRewarded) refuse(MSG_ERROR_CODE.eEC_Quest_NotComplete);
      player.give(task.rewards);
      progress(player).rewarded.push(id);
      // The answer makes the client raise the status by one, whatever it is.
      player.sendAfterReply('s2c_quest_data_notify', { data: taskData(player, task) });
      return { id };
    },
  },
};
