// The popup that previews the rewards of a chest, a day or a chapter.
import type { ItemInfo } from '../../../common/tables.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { type Controls, layout, list } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import { closeButton } from './frames.ts';
import { GetItemRenderView, showRewards } from './GetItemRenderView.ts';
import { board, field, shade, textButton, title } from './styles.ts';

const MAX_COLUMNS = 3;
/** The height of a list of two rows, and of a longer one, whose third row peeks out to show that it scrolls. */
const LIST_HEIGHT_PX = { twoRows: 292, more: 350 };
/** The height of the panel without such a list. */
const FRAME_HEIGHT_PX = 214;

/** The controls of a popup that lists rewards above one button. `more` adds controls to its panel. */
export const rewardPanel = <More extends Controls>(heading: string, buttonText: string, more: More) => ({
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 600, height: 426, centerX: 0, centerY: -67 },
        {
          img_board: image({ ...board, fill: true }),
          img_title: title(heading, { width: 400 }),
          img_field: image({ ...field, left: 30, right: 30, top: 62, bottom: 128 }),
          box_more: box({ fill: true, mouseThrough: true }, more),
          list_reward: list(() => GetItemRenderView, { centerX: 0, gap: 28 }),
          btn_confirm: scaleButton({ ...textButton(buttonText, 'orange'), width: 190, centerX: 0, bottom: 34 }),
          btn_close: closeButton(),
        },
      ),
    },
  ),
});

const RewardPreviewUI = layout('ui.Common.RewardPreviewUI', rewardPanel('奖 励 预 览', '确 定', {}));

export class RewardPreviewView extends screen(() => RewardPreviewUI)<{
  /** An amount of 0 shows no number. */
  rewards: readonly ItemInfo[];
  /** Whether the player has already claimed the rewards. */
  rewarded?: boolean;
}> {
  protected override createChildren(): void {
    const close = () => UIManager.shutdown(this);
    this.btn_close.clickHandler = close;
    this.btn_confirm.clickHandler = close;
    this.box_bg.on('click', this, close);
  }

  protected override onOpen(): void {
    const { box_panel, btn_confirm, list_reward } = this;
    const { rewards, rewarded = false } = this.params;
    btn_confirm.gray = rewarded;
    if (rewarded) btn_confirm.label = '已领取';

    list_reward.repeatX = Math.min(rewards.length, MAX_COLUMNS);
    list_reward.top = 114;
    if (rewards.length > MAX_COLUMNS) {
      list_reward.top = 74;
      list_reward.height = rewards.length > 2 * MAX_COLUMNS ? LIST_HEIGHT_PX.more : LIST_HEIGHT_PX.twoRows;
      box_panel.height = FRAME_HEIGHT_PX + list_reward.height;
    }
    showRewards(list_reward, rewards);
  }
}

declare module '../UIManager.ts' {
  interface Screens {
    RewardPreviewView: { rewards: readonly ItemInfo[]; rewarded?: boolean };
  }
}
