import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { currencyBar, listField } from '../../ui/common/frames.ts';
import { GoodsRowView } from '../../ui/common/GoodsRowView.ts';
import { shopBoard, shopHeader } from '../../ui/common/shop-window.ts';
import { onPaper, shade, TEXT_GOOD, textButton } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const box_panel = image(shopBoard, {
  ...shopHeader('', 'res/shop/keeper-hero.png'),
  box_has: image(
    { skin: 'res/common/bg/shurudi.png', sizeGrid: '16,16,16,16', x: 40, y: 74, width: 220, height: 48 },
    {
      img_has: image({ x: -8, centerY: 0, width: 56, height: 56 }),
      lab_has: label({ ...onPaper(28), centerX: 20, centerY: 0 }),
    },
  ),
  lab_time: label({ ...onPaper(26), x: 416, y: 84 }),
  img_field: listField(132, 128),
  list_shop: list(() => GoodsRowView, { columns: 1, gap: 2, centerX: 0, top: 142, bottom: 136 }),
  lab_freerefreshtimes: label({ ...onPaper(26, TEXT_GOOD), x: 44, bottom: 82 }),
  box_cost: row(
    { x: 44, bottom: 76, gap: 4, align: 'middle' },
    {
      lab_costCaption: label({ text: '消耗:', ...onPaper(26) }),
      lab_cost: label(onPaper(28)),
      img_cost: image({ width: 40, height: 40 }),
    },
  ),
  lab_times: label({ ...onPaper(26), x: 44, bottom: 42 }),
  btn_refresh: scaleButton({ ...textButton('刷 新', 'blue'), width: 210, right: 40, bottom: 38 }),
});

const box_bg = box({}, { img_maskbg: shade() });

export const PieceShopUI = layout('ui.Shop.PieceShopUI', { box_bg, box_view: box({}, { box_panel }) });

/** The talisman and pet shops show their currency in the top bar. */
export const TreasureShopUI = layout('ui.Shop.TreasureShopUI', {
  box_bg,
  box_view: box({}, { box_panel, box_topmenu: currencyBar() }),
});
