import type { ItemInfo } from '../../../common/tables.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getItemIcon, lookOf } from '../res/paths.ts';
import { scaleButton } from '../widgets/controls.ts';
import { onTap } from '../widgets/press.ts';
import { ROW_ICON, ROW_SIZE, ROW_TEXT_X, rowBackground } from './bag-rows.ts';
import { GetItemRenderView } from './GetItemRenderView.ts';
import { forPaper, onPaper, TEXT_GOOD, textButton } from './styles.ts';

export interface GoodsRow {
  /** What one purchase gives. */
  readonly item: ItemInfo;
  readonly cost: ItemInfo;
  readonly buy: () => unknown;
  readonly isSoldOut: boolean;
  /** The goods cannot be bought yet: only the button is grey and dead. */
  readonly isLocked?: boolean;
  /** Sold-out goods stay in colour, and their grey button still calls `buy`. Otherwise the whole row is grey and dead. */
  readonly answersWhenSoldOut?: boolean;
  /** The line above the button, such as "限购1次". */
  readonly limitText?: string;
  readonly buyLabel?: string;
  /** Written before the price's amount. */
  readonly pricePrefix?: string;
  readonly noTip?: boolean;
  /** Runs on a tap beside the button, in place of the item's tooltip. */
  readonly openDetail?: () => unknown;
}

const BUTTON_PLACE = { width: 156, right: 16 };

const GoodsRowUI = layout(
  'ui.components.PieceShopItemUI',
  {
    box_show: box(
      { fill: true },
      {
        box_detail: box(
          { fill: true, mouseEnabled: true },
          {
            img_bg: rowBackground(),
            box_item: view(() => GetItemRenderView, ROW_ICON),
            row_name: row(
              { x: ROW_TEXT_X, y: 18, gap: 10, align: 'middle' },
              { lab_name: label(onPaper(28)), lab_num: label(onPaper(26, TEXT_GOOD)) },
            ),
            row_price: row(
              { x: ROW_TEXT_X, y: 60, gap: 6, align: 'middle' },
              { img_icon: image({ width: 44, height: 44 }), lab_price: label(onPaper(28)) },
            ),
            lab_limittip: label({ ...onPaper(21), ...BUTTON_PLACE, align: 'center', y: 14 }),
          },
        ),
        btn_buy: scaleButton({ ...textButton('', 'orange'), ...BUTTON_PLACE }),
      },
    ),
    img_empty: image({ skin: 'res/common/txt/shoukong.png', centerX: 54, centerY: 20, mouseEnabled: false }),
  },
  ROW_SIZE,
);

/** One goods of a shop as a row of a list: the item, its price and the buy button. */
export class GoodsRowView extends viewOf(() => GoodsRowUI) {
  private openDetail: GoodsRow['openDetail'];

  protected override createChildren(): void {
    onTap(this.box_detail, () => this.openDetail?.());
  }

  show(goods: GoodsRow): void {
    const { item, cost, isSoldOut, isLocked = false, limitText = '', buyLabel = '购 买', pricePrefix = '' } = goods;
    const look = lookOf(item.id);
    this.openDetail = goods.openDetail;
    this.box_item.setItem(item.id, 0, { noTip: goods.noTip || !!goods.openDetail });
    this.lab_name.text = look?.name ?? '';
    this.lab_name.color = forPaper(look?.color ?? '#000000');
    this.lab_num.text = `x${item.amount}`;
    this.img_icon.skin = getItemIcon(cost.id);
    this.lab_price.text = `${pricePrefix}${cost.amount}`;
    this.lab_limittip.text = limitText;

    const isDead = isSoldOut && !goods.answersWhenSoldOut;
    this.img_empty.visible = isSoldOut;
    this.box_show.gray = isDead;
    this.btn_buy.disabled = isDead || isLocked;
    this.btn_buy.gray = isSoldOut || isLocked;
    this.btn_buy.label = buyLabel;
    this.btn_buy.centerY = limitText ? 14 : -2;
    this.btn_buy.clickHandler = goods.buy;
  }
}
