import { TaskStatus, TaskType } from '../../../common/enums/welfare.ts';
import type { quest_data } from '../../../common/messages.ts';
import type { TaskInfo } from '../../../common/tables/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { taskJumps } from './jumps.ts';

export interface TaskStatusInfo {
  readonly id: number;
  progress: number;
  status: TaskStatus;
}

/** The daily tasks. */
export class TaskProxy extends FeatureProxy {
  static override readonly NAME = 'TaskProxy';
  readonly taskStatus = new Dictionary<TaskStatusInfo>();

  getTask(id: number): TaskStatusInfo {
    const known = this.taskStatus.get(id);
    if (known) return known;
    const task: TaskStatusInfo = { id, progress: 0, status: TaskStatus.Running };
    this.taskStatus.set(id, task);
    return task;
  }

  /** A task's row of the table. An edition that cannot share has no row for the sharing task. */
  getTaskTpl(id: number): TaskInfo | undefined {
    const task = GameData.tables.mission.tasks.get(id);
    return task?.type === TaskType.Share && !GameTool.EnableShare ? undefined : task;
  }

  /** The tasks that the server has reported, in table order, each with its row. One that nobody can do is left out. */
  listTasks(): (TaskInfo & TaskStatusInfo)[] {
    const { isClosed } = GameData.RechargeProxy;
    return [...GameData.tables.mission.tasks.keys()].flatMap(id => {
      const [task, state] = [this.getTaskTpl(id), this.taskStatus.get(id)];
      const isImpossible = isClosed && task?.type === TaskType.Recharge && state?.status === TaskStatus.Running;
      return task && state && !isImpossible ? { ...task, ...state } : [];
    });
  }

  updateTask({ id = 0, status = TaskStatus.Running, progress = 0 }: quest_data): void {
    Object.assign(this.getTask(id), { status, progress });
    GameData.ReminderProxy.changeValue('TASK');
  }

  requestReward(id: number): void {
    SocketManager.sendMsg('c2s_get_quest_reward_request', { id });
  }

  /** Marks a task whose claim has succeeded, and shows its rewards. */
  rewarded(id: number): void {
    this.updateTask({ ...this.getTask(id), status: TaskStatus.Rewarded });
    GameData.ReminderProxy.changeValue('VITALITY');
    GameData.ItemProxy.push(this.getTaskTpl(id)?.rewards ?? []);
  }

  /** Goes to where a task is done. Returns the screen's record if one begins to open. */
  gotoTask(id: number) {
    return taskJumps[this.getTaskTpl(id)?.type ?? 0]?.() ?? false;
  }

  override newDay(): void {
    for (const { id } of this.taskStatus.values) this.updateTask({ id });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    TaskProxy: TaskProxy;
  }
}
