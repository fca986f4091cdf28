import { box, image, label, row, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { PlayerNameView } from '../../ui/common/player-head.ts';
import { RankingHeadView, RankingPlaceView } from '../../ui/common/ranking-rows.ts';
import { board, field, onColor, onPaper, shade, title } from '../../ui/common/styles.ts';
import { getRankingIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { type Board, type BoardEntry, formatScore, isSelf } from './boards.ts';

const RankingItemUI = layout(
  'ui.Ranking.RankingItemUI',
  {
    img_row: rowBackground(),
    img_own: image({ skin: 'res/ranking/ziji.png', sizeGrid: '24,24,28,24', fill: true }),
    box_place: view(() => RankingPlaceView, { x: 14, centerY: -2 }),
    box_head: view(() => RankingHeadView, { x: 108, centerY: 0 }),
    box_name: view(() => PlayerNameView, { x: 242, y: 28 }),
    box_type: row(
      { x: 240, y: 76, gap: 6, align: 'middle' },
      { img_type: image({ width: 42, height: 42 }), lab_type: label(onPaper(26)) },
    ),
    lab_num: label({ ...onPaper(32), right: 26, centerY: 23 }),
  },
  { width: 620, height: 148 },
);

class RankingItemView extends viewOf(() => RankingItemUI) {
  show(board: Board, { player, score }: BoardEntry, index: number): void {
    this.img_own.visible = isSelf(player);
    this.box_place.show(index);
    this.box_head.show(player, index);
    this.box_name.show(player);
    this.img_type.skin = getRankingIcon(board.type);
    this.lab_type.text = board.unit;
    this.lab_num.text = formatScore(board, score);
  }
}

const TYPE_TAB_STEP_PX = 212;
const arrowX = (tab: number) => 86 + tab * TYPE_TAB_STEP_PX;

const typeTab = (index: number) =>
  scaleButton({
    skin: 'res/ranking/leixing.png',
    stateNum: 2,
    x: index * TYPE_TAB_STEP_PX,
    labelStyle: { ...onColor(30), centerY: -3 },
  });
const groupTab = (index: number, text: string) =>
  scaleButton({
    skin: 'res/ranking/fenzu.png',
    stateNum: 2,
    x: index * 228,
    label: text,
    labelStyle: { ...onColor(36), centerY: -4 },
  });

export const RankingUI = layout(
  'ui.Ranking.RankingUI',
  {
    box_bg: box({}, { img_maskbg: shade() }),
    box_view: box(
      {},
      {
        box_panel: image(
          { ...board, width: 692, centerX: 0, top: 110, bottom: 126 },
          {
            img_title: title('排行榜'),
            img_field: image({ ...field, left: 26, right: 26, top: 142, bottom: 84 }),
            tab_type: tabs(
              { x: 34, y: 54 },
              {
                item0: typeTab(0),
                item1: typeTab(1),
                item2: typeTab(2),
                img_arrow2: image({ skin: 'res/ranking/jiantou.png', y: 68 }),
              },
            ),
            box_empty: box(
              { width: 620, height: 440, centerX: 0, centerY: 20 },
              {
                img_empty: image({ skin: 'res/ranking/kong.png', centerX: 0 }),
                lab_empty: label({ text: '还没有人上榜，领奖台先借我睡一会儿', ...onPaper(28), centerX: 0, bottom: 0 }),
              },
            ),
            list_ranking: list(() => RankingItemView, { columns: 1, x: 34, width: 630, top: 150, bottom: 92 }),
            lab_site: label({ ...onPaper(30), centerX: 0, bottom: 36 }),
          },
        ),
        tab_change: tabs(
          { centerX: 0, bottom: 24 },
          { item0: groupTab(0, '全 服 榜'), item1: groupTab(1, '好 友 榜'), item2: groupTab(2, '副 本 榜') },
        ),
        btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', left: 9, top: 6 }),
      },
    ),
  },
  { timelines: { ani_change2: { keys: { img_arrow2: { x: { 0: arrowX(0), 1: arrowX(1), 2: arrowX(2) } } } } } },
);
