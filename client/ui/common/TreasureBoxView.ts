/*
 * Shows a reward chest that callers update through one method, which picks the pictures for the
 * given kind of box and starts or stops the sparkle to match the task's state.
 */
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { frames, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { ResManifest } from '../res/manifest.ts';
import { scaleButton } from '../widgets/controls.ts';

const TreasureBoxUI = layout(
  'ui.Common.TreasureBoxUI',
  {
    btn_icon: scaleButton(
      { width: 92, height: 84, centerX: 0, centerY: 0 },
      {
        ani_boxCanReward: frames({ interval: 150, loop: true, centerX: 0, centerY: 0, scaleX: 0.9, scaleY: 0.9 }),
        img_box: image(),
        img_has: image(),
      },
    ),
  },
  { width: 130, height: 126 },
);

/** A chest: closed while its reward is not earned, sparkling when it may be opened, and open once it was. */
export class TreasureBoxView extends viewOf(() => TreasureBoxUI) {
  setState(state: TaskStatus, box: keyof typeof ResManifest.treasureboxRes = 'gold'): void {
    const { ani_boxCanReward, img_box, img_has } = this;
    const { normal, empty } = ResManifest.treasureboxRes[box];
    const canOpen = state === TaskStatus.FinishNotRewarded;
    this.gray = false;
    img_box.skin = normal;
    img_has.skin = empty;
    // In a state other than these three, neither picture shows.
    img_box.visible = canOpen || state === TaskStatus.Running;
    img_has.visible = state === TaskStatus.Rewarded;
    // A set `source` doubles as the record that the sparkle is on, so repeating a state doesn't
    // restart it. Going from `Running` to `Rewarded` also returns here, once the pictures have
    // been switched.
    if (canOpen === !!ani_boxCanReward.source) return;
    ani_boxCanReward.source = canOpen ? ResManifest.boxCanRewardAni : '';
    if (canOpen) ani_boxCanReward.play();
    else ani_boxCanReward.clear();
  }
}
