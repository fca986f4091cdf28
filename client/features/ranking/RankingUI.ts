import { box, image, label, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { backButton, listField } from '../../ui/common/frames.ts';
import { RankingItemView } from '../../ui/common/RankingItemView.ts';
import { board, onColor, onPaper, shade, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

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
            img_field: listField(142, 84),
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
        btn_close: backButton(),
      },
    ),
  },
  { timelines: { ani_change2: { keys: { img_arrow2: { x: { 0: arrowX(0), 1: arrowX(1), 2: arrowX(2) } } } } } },
);
