// The row of a daily task or an achievement, and the place of both lists in the daily hub.
import { TaskStatus } from '../../../common/enums/welfare.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { numberFormat } from '../numbers.ts';
import { maskProgress, scaleButton } from '../widgets/controls.ts';
import { GetItemRenderView } from './GetItemRenderView.ts';
import { rowCard } from './RewardRowView.ts';
import { onColor, onPaper, TEXT_POWER, textButton } from './styles.ts';

/** The part of the daily hub's board that a tab's screen may fill. */
export const dailyPageArea = { width: 644, centerX: 0, top: 326, bottom: 96 } as const;

export interface TaskRow {
  /** Without a title, the description stands larger in its place. */
  readonly title?: string;
  readonly desc: string;
  readonly reward: ItemInfo;
  /**
   * May exceed `goal`; the row caps it for display.
   */
  readonly progress: number;
  readonly goal: number;
  /**
   * Compared with the `TaskStatus` values, which decide whether the row shows the "go" button, the
   * claim button or the completed mark. With any other value it shows none of them.
   */
  readonly status: number;
  readonly go: () => unknown;
  readonly claim: () => unknown;
}

/**
 * The shared left edge of the title, the description and the progress bar, to the right of the
 * reward.
 */
const TEXT_X = 152;
/**
 * Both buttons take the same place, which works because `show` makes at most one of them visible.
 */
const action = { width: 150, right: 20, centerY: -2 };

const TaskItemUI = layout(
  'ui.Task.TaskItemUI',
  {
    img_bg: image({ ...rowCard, fill: true }),
    img_reward: view(() => GetItemRenderView, { x: 22, y: 22, scaleX: 0.86, scaleY: 0.86 }),
    lab_rewadNum: label({ ...onColor(26), right: 512, y: 100, mouseEnabled: false }),
    lab_title: label({ ...onPaper(30, TEXT_POWER), x: TEXT_X, y: 20 }),
    lab_desc: label({ ...onPaper(24), x: TEXT_X, width: 312, wordWrap: true }),
    progress_task: maskProgress(
      { skin: 'res/common/bg/jindu.png', sizeGrid: '0,16,0,16', x: TEXT_X, y: 102, width: 300 },
      { lab_progress: label({ ...onColor(22), centerX: 0, centerY: 0 }) },
    ),
    btn_go: scaleButton({ ...textButton('前 往', 'blue'), ...action }),
    btn_get: scaleButton({ ...textButton('领 取', 'green'), ...action }),
    img_compelete: image({ skin: 'res/common/icon/completed.png', right: 34, centerY: -2 }),
  },
  { width: 641, height: 164 },
);

export class TaskItemView extends viewOf(() => TaskItemUI) {
  show({ title = '', desc, reward, progress, goal, status, go, claim }: TaskRow): void {
    // Capped so that the bar and its text stop at the goal: a progress of 7 with a goal of 5 shows
    // '5/5' and a full bar.
    const shown = Math.min(progress, goal);
    this.lab_title.text = title;
    // Font size and position are set on every call, in both cases, so a row that is refilled with
    // another task keeps nothing of the earlier layout. With a title the description is 24 px at y
    // 62, below it; without one it is 28 px at y 24.
    Object.assign(this.lab_desc, { text: desc, fontSize: title ? 24 : 28, y: title ? 62 : 24 });
    // Only the id is passed, since the amount has a label of its own over the item.
    this.img_reward.setItem(reward.id);
    this.lab_rewadNum.text = `X${numberFormat(reward.amount)}`;
    this.progress_task.value = shown / goal;
    this.lab_progress.text = `${shown}/${goal}`;
    this.btn_go.visible = status === TaskStatus.Running;
    this.btn_go.clickHandler = go;
    this.btn_get.visible = status === TaskStatus.FinishNotRewarded;
    this.btn_get.clickHandler = claim;
    this.img_compelete.visible = status === TaskStatus.Rewarded;
  }
}
