// The reward popup. `GameData.ItemProxy.push` queues it, and closing it opens the next one in the queue.
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { GetItemType, type RewardParams } from '../../model/rewards.ts';
import { rewardGrid, showRewardGrid } from '../../ui/common/reward-grid.ts';
import { onColor, shade, tapToCloseHint } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';

const GetItemUI = layout('ui.GetItem.GetItemUI', {
  box_bg: box({}, { img_bg: shade(0.8) }),
  box_items: box(
    { width: 720, height: 900, centerX: 0, centerY: 0 },
    {
      ...rewardGrid,
      lab_gold: label({ ...onColor(28), centerX: 0, y: 278 }),
    },
  ),
  box_hint: tapToCloseHint(440),
});

export class GetItemView extends screen(() => GetItemUI)<RewardParams> {
  protected override onOpened(): void {
    this.showCaption();
    showRewardGrid(this, GameData.ItemProxy.shift(), {}, () => this.listenForTouch());
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
    GameData.ItemProxy.checkPush();
  }

  private showCaption(): void {
    const { type, giftID = 0 } = this.params;
    const { lab_gold } = this;
    if (type === GetItemType.change) lab_gold.text = '已拥有该英雄，自动转换为以下材料';
    if (type === GetItemType.item) lab_gold.text = GameData.tables.key.gifts.get(giftID)?.giftName ?? '';
    tweens.from(lab_gold, { alpha: 0 }, 1000);
  }

  private listenForTouch(): void {
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
  }
}
