// The popup of a points chest: what it holds, and the button that claims it.
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { refuseClaim } from '../../../common/rules/recruit.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { isAllowed } from '../../model/isAllowed.ts';
import { showRewards } from '../../ui/common/GetItemRenderView.ts';
import { rewardPanel } from '../../ui/common/RewardPreviewView.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { type Screens, UIManager } from '../../ui/UIManager.ts';

const LimitDrawPreviewUI = layout(
  'ui.Draw.LimitDrawPreviewUI',
  rewardPanel('积分宝箱', '领 取', {
    box_point: row(
      { centerX: 0, y: 82 },
      {
        lab_before: label({ text: '积分达到', ...onPaper(35) }),
        lab_point: label(onPaper(35, '#007055')),
        lab_after: label({ text: '可领取', ...onPaper(35) }),
      },
    ),
  }),
);

export class LimitDrawPreviewView extends screen(() => LimitDrawPreviewUI)<Screens['LimitDrawPreviewView']> {
  protected override createChildren(): void {
    const close = () => UIManager.shutdown(this);
    this.btn_close.clickHandler = close;
    this.box_bg.on('click', this, close);
    this.btn_confirm.clickHandler = () => this.claim();
  }

  protected override onOpen(): void {
    const { rewards, progress } = this.params;
    this.lab_point.text = `${progress}`;
    this.btn_confirm.gray = !!this.refusal;
    this.list_reward.top = 144;
    this.list_reward.repeatX = rewards.length;
    showRewards(this.list_reward, rewards);
  }

  private get refusal() {
    return refuseClaim(this.params.rewarded ?? TaskStatus.Running);
  }

  private claim(): void {
    if (!isAllowed(this.refusal, true)) return;
    GameData.LimitDrawProxy.requestDrawReward(this.params.heroIndex, this.params.progress);
    UIManager.shutdown(this);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /** `progress` is the number of points that the chest needs. */
    LimitDrawPreviewView: { rewards: readonly ItemInfo[]; rewarded?: TaskStatus; progress: number; heroIndex: number };
  }
}
