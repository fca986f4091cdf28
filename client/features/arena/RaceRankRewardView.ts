// The popup for a new best place: the places before and after the fight, and the reward.
import { sumItems } from '../../../common/rules/items.ts';
import { GameData } from '../../app/GameData.ts';
import type { Skeleton } from '../../engine/anim/skeleton.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { GetItemRenderView, showRewards } from '../../ui/common/GetItemRenderView.ts';
import { playEmblem } from '../../ui/common/result-emblem.ts';
import { onPaper, shade, TEXT_GOOD, TEXT_POWER, tapToCloseHint } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { PoolManager } from '../../ui/widgets/PoolManager.ts';

const MAX_COLUMNS = 4;
/** The board's height without the grid of rewards. */
const BOARD_FRAME_PX = 380;

const RaceRankRewardUI = layout('ui.Race.RaceRankRewardUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      img_bg: image(
        {
          skin: 'res/battleresult/panel_victory.png',
          sizeGrid: '110,110,110,110',
          width: 620,
          centerX: 0,
          centerY: 70,
          mouseEnabled: true,
        },
        {
          box_ani: box({ x: 310, y: -4, mouseEnabled: false }),
          box_places: row(
            { centerX: 0, y: 100, gap: 22, align: 'middle' },
            {
              lab_oldOrder: label(onPaper(40)),
              img_arrow: image({ skin: 'res/arena/jiantou.png' }),
              lab_newOrder: label(onPaper(52, TEXT_POWER)),
            },
          ),
          box_gain: row(
            { centerX: 0, y: 176, gap: 5, align: 'middle' },
            {
              lab_gain: label({ text: '排名上升：', ...onPaper(30) }),
              lab_upOrder: label(onPaper(32, TEXT_GOOD)),
              img_arch: image({ skin: 'res/common/icon/lvsejiantou.png' }),
            },
          ),
          img_rewardTitle: image({ skin: 'res/battleresult/rewards.png', centerX: 0, y: 244 }),
          list_reward: list(() => GetItemRenderView, { gap: 22, centerX: 0, y: 310, scaleX: 0.7, scaleY: 0.7 }),
        },
      ),
      box_hint: tapToCloseHint(470),
    },
  ),
});

export class RaceRankRewardView extends screen(() => RaceRankRewardUI) {
  private emblem: Skeleton | null = null;

  protected override createChildren(): void {
    const { oldSite, rewardedSite, upRankingReward } = GameData.RaceProxy;
    const { list_reward } = this;
    const rewards = sumItems(upRankingReward);
    this.img_maskbg.on('click', this, () => UIManager.shutdown(this));
    this.emblem = playEmblem('victory', this.box_ani);
    this.lab_oldOrder.text = `${oldSite}名`;
    this.lab_newOrder.text = `${rewardedSite}名`;
    this.lab_upOrder.text = `${oldSite - rewardedSite}名`;
    list_reward.columns = Math.min(rewards.length, MAX_COLUMNS);
    showRewards(list_reward, rewards);
    this.img_bg.height = BOARD_FRAME_PX + list_reward.height * list_reward.scaleY;
  }

  protected override onClosed(): void {
    GameData.RaceProxy.upRankingReward.length = 0;
    PoolManager.recoverSkeleton(this.emblem);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RaceRankRewardView: object;
  }
}
