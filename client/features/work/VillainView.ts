import { RankingType } from '../../../common/enums/ranking.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { listField } from '../../ui/common/frames.ts';
import { PlayerHeadView, PlayerNameView } from '../../ui/common/player-head.ts';
import { openOthersCard, pageOnScroll, RankingPlaceView } from '../../ui/common/ranking-rows.ts';
import { board, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';

/** The row backgrounds of the first three places. */
const POSTERS = ['eren', 'eren_1', 'eren_2'].map(name => `res/common/bg/${name}.png`);
const DROP = { ms: 500, delayMs: 50, stageHeights: 1.5 };

const VillainItemUI = layout(
  'ui.Villain.VillainItemUI',
  {
    img_row: rowBackground(),
    img_bg: image({ sizeGrid: '24,24,28,24', fill: true }),
    box_place: view(() => RankingPlaceView, { x: 12, centerY: -2 }),
    box_head: view(() => PlayerHeadView, { x: 100, centerY: -2 }),
    box_name: view(() => PlayerNameView, { x: 226, y: 26 }),
    lab_number: label({ ...onPaper(32), right: 28, y: 76 }),
  },
  { width: 620, height: 140 },
);

class VillainItemView extends viewOf(() => VillainItemUI) {
  show(id: PlayerId, index: number): void {
    const player = GameData.FriendProxy.getOrCreatePlayer(id);
    this.img_bg.skin = POSTERS[index] ?? '';
    this.box_place.show(index);
    this.box_head.show(player, { withLevel: false });
    this.box_name.show(player);
    this.lab_number.text = `${player.RankingValue.get(RankingType.Villain) ?? ''}`;
  }
}

const VillainUI = layout('ui.Villain.VillainUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_list: box(
        { left: 0, right: 0, mouseThrough: true },
        {
          img_board: image(
            { ...board, width: 692, height: 1040, centerX: 0, centerY: 10 },
            {
              img_title: title('恶人榜'),
              img_field: listField(60, 124),
              box_empty: box(
                { fill: true },
                {
                  img_bg: image({ skin: 'res/friendlist/youxiankong.png', centerX: 0, y: 260 }),
                  lab_empty: label({ text: '天下太平，连偷鱼干的都没有', ...onPaper(30), centerX: 0, y: 600 }),
                },
              ),
              list_villain: list(() => VillainItemView, { columns: 1, centerX: 0, top: 68, bottom: 132 }),
              btn_back: scaleButton({ ...textButton('返 回', 'orange'), width: 220, centerX: 0, bottom: 36 }),
            },
          ),
        },
      ),
    },
  ),
});

/** The board of the worst villains. */
export class VillainView extends screen(() => VillainUI) {
  protected override createChildren(): void {
    const { villain } = GameData.VillainProxy;
    this.btn_back.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    pageOnScroll(this.list_villain, () => villain.requestNextPage());
    onRowTap(this.list_villain, index => openOthersCard(villain.ranking[index]));
    this.box_list.y = this.hiddenY;
    this.refreshView();
    UIManager.listItemSlide(this.list_villain);
  }

  protected override onResize(): void {
    this.box_list.height = this.height;
  }

  protected override onOpened(): void {
    tweens.to<Node>(this.box_list, { y: 0 }, DROP.ms, 'backOut', null, DROP.delayMs);
    GameData.VillainProxy.load();
  }

  protected override onClose(): void {
    tweens.stop(this.box_list);
    tweens.to<Node>(this.box_list, { y: this.hiddenY }, DROP.ms, 'backOut');
  }

  refreshView(): void {
    const { ranking } = GameData.VillainProxy.villain;
    this.box_empty.visible = !ranking.length;
    this.list_villain.show(ranking, (row, id, index) => row.show(id, index));
  }

  private get hiddenY(): number {
    return -DROP.stageHeights * UIManager.realH;
  }
}

export class VillainViewMediator extends ScreenMediator<VillainView> {
  override interests = [on('s2c_get_rank_list_response', () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    VillainView: object;
  }
}
