/*
 * Shows the player's points against the tier that `AchievementProxy` currently offers, and lets a
 * tap on the chest claim or preview that tier's reward. `createChildren` only wires the tap, so
 * the texts, the bar and the chest stay unset until a caller runs `refresh`, which must run again
 * after points or claims change. Neither method keeps the tier: each asks the proxy anew, so a tap
 * acts on the present tier even if the bar has not been redrawn yet.
 */
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { onColor, onPaper, TEXT_POWER } from '../../ui/common/styles.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { maskProgress } from '../../ui/widgets/controls.ts';

/**
 * `centerX` counts from the middle of the 520 px width, so 195 puts the target's label at x = 455,
 * beyond the end of the 390 px bar and on the chest's side.
 */
const PointBarUI = layout(
  'ui.Achievement.PointBarUI',
  {
    box_points: row(
      { x: 4, y: 12, gap: 6, align: 'middle' },
      {
        lab_pointTitle: label({ text: '成就点:', ...onPaper(28) }),
        img_point: image({ skin: 'res/achievement/chengjiudian.png' }),
        lab_point: label(onPaper(32, TEXT_POWER)),
      },
    ),
    progress_achievement: maskProgress(
      { skin: 'res/common/bg/jindu.png', sizeGrid: '0,16,0,16', y: 62, width: 390 },
      { lab_progress: label({ ...onColor(22), centerX: 0, centerY: 0 }) },
    ),
    box_reward: view(() => TreasureBoxView, { right: 0, y: -20 }),
    lab_currtarget: label({ ...onPaper(20), centerX: 195, y: 86 }),
  },
  { width: 520, height: 110 },
);

/** The player's achievement points, and the way to the chest of the next unclaimed tier. */
export class PointBarView extends viewOf(() => PointBarUI) {
  protected override createChildren(): void {
    this.box_reward.btn_icon.clickHandler = () => this.openChest();
  }

  refresh(): void {
    const { AchievementProxy } = GameData;
    const tier = AchievementProxy.getRewardAchievementPoint();
    // Capped, since points may exceed a tier that is still unclaimed. With 435 points and a tier
    // at 400, the bar reads 400/400 and is full, while `lab_point` still shows 435.
    const reached = Math.min(AchievementProxy.achievementPoint, tier.point);
    this.lab_point.text = `${AchievementProxy.achievementPoint}`;
    this.lab_progress.text = `${reached}/${tier.point}`;
    // The value is a fraction from 0 to 1, so 30 of 120 points give 0.25. This relies on
    // `tier.point` being above zero.
    this.progress_achievement.value = reached / tier.point;
    this.lab_currtarget.text = `${tier.point}成就点`;
    this.box_reward.setState(AchievementProxy.getPointStatus(tier));
  }

  private openChest(): void {
    const { AchievementProxy } = GameData;
    const tier = AchievementProxy.getRewardAchievementPoint();
    // The status is read before the request, because the request marks the tier as rewarded at
    // once, without waiting for the reply.
    const canClaim = AchievementProxy.getPointStatus(tier) === TaskStatus.FinishNotRewarded;
    if (canClaim) AchievementProxy.requestAchievementPointReward(tier);
    // The second tap of a claim would open the next tier's preview under the reward popup.
    else if (!SocketManager.isAwaited('c2s_achievement_get_point_reward_request'))
      UIManager.startup('RewardPreviewView', { rewards: tier.rewards });
  }
}
