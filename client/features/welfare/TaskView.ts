// The daily hub's first tab: today's tasks.
import { GameData } from '../../app/GameData.ts';
import { box, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { byClaimState, rewardStatusOf } from '../../ui/common/RewardRowView.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { dailyPageArea, TaskItemView } from '../../ui/common/TaskItemView.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

const TaskUI = layout('ui.Task.TaskUI', {
  box_view: box(
    {},
    {
      box_page: box(dailyPageArea, {
        lab_hint: label({ ...onPaper(24), text: '所有小任务当天内完成有效哦', centerX: 0, top: 4 }),
        list_task: list(() => TaskItemView, { columns: 1, gap: 2, centerX: 0, top: 44, bottom: 0 }),
      }),
    },
  ),
});

/**
 * The second type argument describes what viewData keeps between openings: the scroll position
 * alone.
 */
export class TaskView extends screen(() => TaskUI)<object, { scrollBarValue: number }> {
  protected override createChildren(): void {
    this.refreshView();
  }

  /**
   * createChildren has already filled the list, so there is something to scroll. Without a kept
   * value the list starts at 0. Unlike the seven-day targets, this does not ask whether the player
   * is coming back.
   */
  protected override onOpened(): void {
    this.list_task.scrollBar.value = this.viewData.scrollBarValue ?? 0;
    UIManager.listItemSlide(this.list_task);
  }

  protected override onClose(): void {
    this.viewData.scrollBarValue = this.list_task.scrollBar.value;
  }

  refreshView(): void {
    const { TaskProxy } = GameData;
    // Sorts by the raw count and not by the share done, so 5 of 50 comes before 3 of 4. Sorting in
    // place does no harm, as listTasks builds a new array on each call. The claim state is applied
    // afterwards and takes precedence.
    const byProgress = TaskProxy.listTasks().sort((a, b) => b.progress - a.progress);
    const tasks = byClaimState(byProgress, task => rewardStatusOf(task.status));
    // The row has room for one reward, so it shows the first; a task needs at least one in its
    // table row.
    this.list_task.show(tasks, (cell, { id, name, desc, rewards, progress, number, status }) =>
      cell.show({
        title: name,
        desc,
        reward: rewards[0]!,
        progress,
        goal: number,
        status,
        go: () => goToTask(id),
        claim: () => TaskProxy.requestReward(id),
      }),
    );
  }
}

/** The hub makes way for the task's screen, and comes back when the player leaves that screen. */
function goToTask(id: number): void {
  // False when the jump was refused, when it only shared, or when the task's type has no entry in
  // taskJumps. The hub then stays open.
  const opening = GameData.TaskProxy.gotoTask(id);
  if (opening) UIManager.shutdown('DailyView', null, opening.name);
}

export class TaskViewMediator extends ScreenMediator<TaskView> {
  /**
   * NEW_DAY_COME belongs here because TaskProxy.newDay puts the known tasks back to Running with
   * progress 0.
   */
  override interests = [
    on(['s2c_get_quest_reward_response', 's2c_quest_data_notify', 's2c_quest_list_notify', 'NEW_DAY_COME'], () =>
      this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    TaskView: object;
  }
}
