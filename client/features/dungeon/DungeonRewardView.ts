import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { DungeonRewardItemView } from '../../ui/common/DungeonRewardItemView.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { board, onPaper, shade, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

const DungeonRewardUI = layout('ui.Dungeon.DungeonRewardUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 644, height: 550, centerX: 0, centerY: 0 },
        {
          img_title: title('', { width: 420 }),
          row_stars: row(
            { centerX: 0, y: 58, gap: 4, align: 'middle' },
            {
              lab_caption: label({ text: '已获得：', ...onPaper(28) }),
              img_star: image({ skin: 'res/common/icon/xingxing.png' }),
              lab_num: label(onPaper(32)),
            },
          ),
          list_reward: list(() => DungeonRewardItemView, { columns: 1, repeatY: 3, gap: 10, centerX: 0, y: 118 }),
          btn_close: closeButton({ right: -10, top: -16 }),
        },
      ),
    },
  ),
});

/** What the three star boxes of the chapter `DungeonProxy.detailLV` hold. */
export class DungeonRewardView extends screen(() => DungeonRewardUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.refreshView();
  }

  refreshView(): void {
    const { DungeonProxy } = GameData;
    const { detailLV } = DungeonProxy;
    const { name, reward } = DungeonProxy.getChapter(detailLV, DungeonProxy.getDungeonType(detailLV))!;
    const { stars, boxes } = DungeonProxy.getChapterStars(detailLV);
    this.lab_title.text = name;
    this.lab_num.text = `${stars}`;
    this.list_reward.show(boxes, (cell, { threshold, status }) => {
      const onClaim = () => DungeonProxy.requestStarReward(detailLV, threshold);
      cell.show(threshold, reward.get(threshold) ?? [], { status, onClaim });
    });
  }
}

export class DungeonRewardViewMediator extends ScreenMediator<DungeonRewardView> {
  override interests = [on('s2c_get_dungeon_star_reward_ret', () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DungeonRewardView: object;
  }
}
