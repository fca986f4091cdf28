import { MainTaskType } from '../../../common/enums/welfare.ts';
import { questGoal } from '../../../common/rules/welfare-quests.ts';
import type { MainTaskInfo } from '../../../common/tables/welfare.ts';
import { GameData } from '../../app/GameData.ts';
import { frames, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onSingleTap } from '../../ui/common/single-tap.ts';
import { onPaper, TEXT_GOOD, TEXT_PLAIN } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';

const TaskLineUI = layout('ui.Main.TaskLineUI', {
  img_taskBG: image(
    { skin: 'res/common/bg/renwutiao.png', sizeGrid: '0,22,0,22', fill: true, mouseEnabled: true },
    {
      img_task: image({ skin: 'res/common/icon/renwu.png', left: 8, centerY: -2, width: 48, height: 48 }),
      lab_task: label({ ...onPaper(24), left: 62, centerY: -3 }),
    },
  ),
  ani_taskEffect: frames({
    source: ResManifest.mainTaskEffectAni,
    interval: 150,
    loop: true,
    centerX: 0,
    centerY: 0,
    visible: false,
  }),
});

/** The rounded end of the line, which stays free. */
const END_PX = 16;

const stepsOf = (quest: MainTaskInfo, progress: number) => ` （${progress}/${questGoal(quest)}）`;
const nothing = () => '';
/** The progress text of quest types that differ from the default " (done/goal)". */
const progressOf: Readonly<Record<number, typeof stepsOf>> = {
  [MainTaskType.Arena]: (_, place) => ` （已达到${place}名）`,
  [MainTaskType.BattleValue]: nothing,
  [MainTaskType.Dungeon]: nothing,
  [MainTaskType.PlayerLevel]: nothing,
};

/** The main screen's line with the current quest. A tap claims its reward or opens the screen where it continues. */
export class TaskLine extends viewOf(() => TaskLineUI) {
  protected override createChildren(): void {
    onSingleTap(this.img_taskBG, () => GameData.MainTaskProxy.requestReward());
  }

  refresh(): void {
    const { MainTaskProxy } = GameData;
    const quest = MainTaskProxy.getCurrTask();
    if (!quest) return;
    const isDone = MainTaskProxy.canReward();
    const state = progressOf[quest.questType] ?? stepsOf;
    const { lab_task, ani_taskEffect } = this;
    lab_task.text = quest.name + (isDone ? ' （已完成）' : state(quest, MainTaskProxy.currTaskProgress));
    // A long text, such as that of an arena quest, is squeezed into the line.
    lab_task.scaleX = Math.min(1, (this.width - lab_task.x - END_PX) / lab_task.width);
    lab_task.color = isDone ? TEXT_GOOD : TEXT_PLAIN;
    if (isDone && !ani_taskEffect.visible) ani_taskEffect.play();
    else if (!isDone) ani_taskEffect.stop();
    ani_taskEffect.visible = isDone;
  }
}
