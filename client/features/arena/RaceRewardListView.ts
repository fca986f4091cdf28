// The list of the daily rewards by place, which drops over the arena screen.
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { backOut } from '../../engine/core/ease.ts';
import { tweens } from '../../engine/core/tween.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { MEDAL_COUNT } from '../../ui/common/ranking-rows.ts';
import { board, field, onPaper, shade, title } from '../../ui/common/styles.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { getItemIcon, getRankingMark } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const SLIDE_MS = 500;
const SHADE_ALPHA = 0.5;
/** The room above and below the board while it is down. */
const BOARD_MARGIN_PX = 130;

const RaceAmountUI = layout(
  'ui.Race.RaceAmountUI',
  { img_item: image({ width: 56, height: 56 }), lab_num: label({ ...onPaper(28), x: 60, centerY: 0 }) },
  { width: 120, height: 56 },
);

/** An item's icon, with its tip, and the amount beside it. */
export class RaceAmountView extends viewOf(() => RaceAmountUI) {
  show({ id, amount }: ItemInfo): void {
    this.img_item.skin = getItemIcon(id);
    this.lab_num.text = numberFormat(amount);
    UIManager.addTipItem(this.img_item, id);
  }
}

const RaceRewardItemUI = layout(
  'ui.Race.RaceRewardItemUI',
  {
    img_row: rowBackground(),
    img_spnum: image({ x: 30, centerY: -2 }),
    lab_site: label({ ...onPaper(28), x: 24, centerY: -3 }),
    list_reward: list(() => RaceAmountView, { repeatY: 1, width: 250, right: 10, centerY: -3 }),
  },
  { width: 588, height: 108 },
);

function bandText(min: number, max: number): string {
  if (min === max) return `第${min}名`;
  return max ? `第${min}名-第${max}名` : `第${min}名以后`;
}

class RaceRewardItemView extends viewOf(() => RaceRewardItemUI) {
  show({ min, max, rewards }: { min: number; max: number; rewards: readonly ItemInfo[] }): void {
    const hasMedal = min === max && min <= MEDAL_COUNT;
    this.img_spnum.skin = hasMedal ? getRankingMark(min - 1) : '';
    this.lab_site.text = hasMedal ? '' : bandText(min, max);
    this.list_reward.show(rewards, (cell, item) => cell.show(item));
  }
}

const RaceRewardListUI = layout('ui.Race.RaceRewardListUI', {
  img_shade: shade(SHADE_ALPHA),
  img_board: image(
    { ...board, width: 668, centerX: 0 },
    {
      img_title: title('排名奖励'),
      img_field: image({ ...field, left: 28, right: 28, top: 56, bottom: 122 }),
      list_reward: list(() => RaceRewardItemView, { columns: 1, gap: 7, centerX: 0, top: 68, bottom: 132 }),
      btn_back: scaleButton({ skin: 'res/arena/9.png', centerX: 0, bottom: 34 }),
    },
  ),
});

/** Dims the arena while it is down, so that a tap beside the board challenges nobody. */
export class RaceRewardListView extends viewOf(() => RaceRewardListUI) {
  private openList = false;

  protected override createChildren(): void {
    this.btn_back.clickHandler = () => this.raise();
    this.img_shade.on('click', this, this.raise);
    this.list_reward.show(GameData.tables.arena.dailyReward.toReversed(), (row, band) => row.show(band));
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    this.img_board.height = height - 2 * BOARD_MARGIN_PX;
  }

  lower(): void {
    if (this.openList) return;
    const { img_board, img_shade } = this;
    this.openList = this.visible = true;
    img_board.y = this.raisedY;
    img_shade.alpha = 0;
    tweens.to(img_shade, { alpha: SHADE_ALPHA }, SLIDE_MS);
    tweens.to(img_board, { y: BOARD_MARGIN_PX }, SLIDE_MS, backOut(0.8));
  }

  private raise(): void {
    if (!this.openList) return;
    const { img_board, img_shade } = this;
    this.openList = false;
    tweens.stop(img_shade);
    tweens.stop(img_board);
    tweens.to(img_shade, { alpha: 0 }, SLIDE_MS);
    tweens.to(img_board, { y: this.raisedY }, SLIDE_MS, 'backOut', () => {
      this.visible = false;
    });
  }

  private get raisedY(): number {
    return -1.5 * UIManager.realH;
  }
}
