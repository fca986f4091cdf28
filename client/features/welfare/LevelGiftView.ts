// The welfare hub's page of level gifts.
import { RewardStatus } from '../../../common/enums/welfare.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { byClaimState, RewardRowView } from '../../ui/common/RewardRowView.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

const LevelGiftUI = layout('ui.Activity.LevelGiftUI', {
  box_room: box(hubPageMargins, {
    img_header: image({ skin: 'res/levelgift/header.png', centerX: 0, top: 0 }),
    list_levelgift: list(() => RewardRowView, { columns: 1, gap: 2, centerX: 0, top: 234, bottom: 0 }),
  }),
});

function stateText(status: RewardStatus, level: number): string {
  if (status === RewardStatus.MISS) return `（${GameData.UserProxy.userInfo.lv}／${level}）`;
  return status === RewardStatus.RECEIVE ? '（已完成）' : '（已领取）';
}

export class LevelGiftView extends screen(() => LevelGiftUI) {
  protected override createChildren(): void {
    this.refreshView();
  }

  protected override onOpened(): void {
    UIManager.listItemSlide(this.list_levelgift);
  }

  refreshView(): void {
    const { LevelGiftProxy } = GameData;
    const gifts = byClaimState(LevelGiftProxy.levelGiftInfos, gift => gift.status);
    this.list_levelgift.show(gifts, (cell, { level, desc, rewards, status }) =>
      cell.show({
        text: desc + stateText(status, level),
        rewards,
        status,
        claim: () => LevelGiftProxy.requestLevelGiftReward(level),
        missLabel: '未达成',
      }),
    );
  }
}

export class LevelGiftViewMediator extends ScreenMediator<LevelGiftView> {
  override interests = [
    on(['s2c_get_level_gift_response', 's2c_level_gift_get_status_notify'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    LevelGiftView: object;
  }
}
