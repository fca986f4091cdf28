/*
 * Lays out the bag: a board with sub-tabs, count, sell button and list, a menu of kinds at the
 * bottom edge, and a currency bar. The board is tied to the top and the bottom, so it takes up the
 * screen's height, and the list within it does the same.
 */
import { box, image, label, row, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { backButton, currencyBar, listField } from '../../ui/common/frames.ts';
import { HubMenuView } from '../../ui/common/HubMenuView.ts';
import { board, onColor, onPaper, shade, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { BagItemView } from './BagItemView.ts';

/**
 * Has no text of its own; BagView sets the label from the tab in use.
 */
const subTab = (x: number) =>
  scaleButton({ skin: 'res/bag/paihang.png', stateNum: 2, x, labelStyle: { ...onColor(28), centerY: -3 } });

/**
 * row_num has no x here, since BagView moves it aside when the sub-tabs are visible.
 */
export const BagUI = layout('ui.Bag.BagUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 124, bottom: 160 },
        {
          img_title: title('背 包'),
          tab_piece: tabs({ x: 28, y: 60 }, { item0: subTab(0), item1: subTab(172) }),
          row_num: row(
            { y: 78, align: 'middle' },
            { lab_caption: label({ text: '数量：', ...onPaper(26) }), lab_num: label(onPaper(28)) },
          ),
          btn_sell: scaleButton({ skin: 'res/itembag/huishou.png', right: 30, y: 36 }),
          img_field: listField(134),
          img_empty: image({ skin: 'res/bag/kong.png', centerX: 0, centerY: 30 }),
          list_bag: list(() => BagItemView, { columns: 1, gap: 2, centerX: 0, top: 144, bottom: 40 }),
        },
      ),
      box_type: view(() => HubMenuView, { left: 0, right: 0, bottom: 0 }),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
    },
  ),
});
