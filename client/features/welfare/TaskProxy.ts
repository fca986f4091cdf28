import { TaskStatus } from '../../../common/enums/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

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

  override newDay(): void {
    for (const task of this.taskStatus.values) {
      task.progress = 0;
      task.status = TaskStatus.Running;
    }
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    TaskProxy: TaskProxy;
  }
}
