/*
 * Draws a list row that pairs a number with the rewards it earns and, if asked, with a way to
 * claim them. The layout puts the button and the claimed mark on the same right-hand side, so
 * `show` makes at most one of them visible. `show` also rewrites the number, the reward cells and
 * the button's handler, so a row can be filled again for another entry.
 */
import { TaskStatus } from '../../../common/enums/welfare.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { scaleButton } from '../widgets/controls.ts';
import { GetItemRenderView, showRewards } from './GetItemRenderView.ts';
import { CLAIMED_STAMP, onPaper, textButton } from './styles.ts';

const DungeonRewardItemUI = layout(
  'ui.Common.DungeonRewardItemUI',
  {
    img_bg: image({ skin: 'res/common/bg/buzhu-2.png', sizeGrid: '20,20,20,20', fill: true }),
    img_star: image({ skin: 'res/common/icon/xingxing.png', x: 30, y: 18 }),
    lab_num: label({ ...onPaper(32), x: 13, y: 66, width: 80, align: 'center' }),
    list_reward: list(() => GetItemRenderView, { repeatY: 1, gap: 6, scaleX: 0.7, scaleY: 0.7, x: 104, y: 16 }),
    btn_get: scaleButton({ ...textButton('领 取', 'orange'), width: 150, right: 16, centerY: 0 }),
    img_get: image({ skin: CLAIMED_STAMP, right: 30, centerY: 0 }),
  },
  { width: 580, height: 124 },
);

/** What a number of stars earns, as a row of a list. */
export class DungeonRewardItemView extends viewOf(() => DungeonRewardItemUI) {
  /** Without `claim` the row is a preview: it has neither a button nor the claimed mark. */
  show(threshold: number, rewards: readonly ItemInfo[], claim?: { status: TaskStatus; onClaim(): void }): void {
    this.lab_num.text = `${threshold}`;
    showRewards(this.list_reward, rewards);
    this.img_get.visible = claim?.status === TaskStatus.Rewarded;
    // Reads the visibility set just above, so the order matters. A running task gives a visible
    // but disabled button, a rewarded one gives the mark alone.
    this.btn_get.visible = !!claim && !this.img_get.visible;
    this.btn_get.disabled = claim?.status === TaskStatus.Running;
    this.btn_get.clickHandler = () => claim?.onClaim();
  }
}
