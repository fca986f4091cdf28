// The cells of the "not enough" popup: item packs for diamonds, and diamond packs for money.

import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { onColor, onPaper, textButton } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { advertOf, type ShopItemInfo } from '../shop/ShopProxy.ts';

/** The layout of a button that shows a price in diamonds. */
export const priced = (width: number, fontSize: number, place: object) =>
  scaleButton(
    { ...textButton('', 'green'), width, ...place },
    {
      row_price: row(
        { centerX: 0, centerY: -3, gap: 4, align: 'middle' },
        {
          lab_price: label(onColor(fontSize)),
          img_price: image({ skin: getItemIcon(SystemID.MONEY), width: fontSize * 1.3, height: fontSize * 1.3 }),
        },
      ),
    },
  );

const OfferUI = layout(
  'ui.Bag.OfferUI',
  {
    box_item: view(() => GetItemRenderView, { x: 19, scaleX: 0.62, scaleY: 0.62 }),
    btn_buy: priced(120, 22, { y: 78, height: 48 }),
  },
  { width: 120, height: 126 },
);

export class OfferView extends viewOf(() => OfferUI) {
  show({ itemID, number, emoney }: ShopItemInfo, buy: Callback): void {
    this.box_item.setItem(itemID, number);
    this.lab_price.text = `${emoney}`;
    this.btn_buy.clickHandler = buy;
  }
}

const PackUI = layout(
  'ui.Bag.PackUI',
  {
    img_bg: image({ skin: 'res/common/bg/huodongdi1.png', sizeGrid: '24,24,28,24', fill: true }),
    img_item: image({ x: 18, centerY: -3, width: 72, height: 72 }),
    lab_name: label({ ...onPaper(28), x: 108, y: 16 }),
    lab_desc: label({ fontSize: 23, color: '#c4553a', x: 108, y: 54, mouseEnabled: true }),
    img_badge: image({ x: 290, y: 14 }),
    btn_buy: scaleButton({ ...textButton('', 'orange'), width: 168, right: 16, centerY: -2, labelStyle: onColor(28) }),
  },
  { width: 560, height: 100 },
);

/** A diamond pack's row, which advertises the bonus for its first purchase. */
export class PackView extends viewOf(() => PackUI) {
  show(pack: ShopItemInfo): void {
    const { bonus, badge, price } = advertOf(pack);
    this.img_item.skin = getItemIcon(pack.icon);
    this.lab_name.text = pack.name;
    this.lab_desc.text = bonus || '查看详情';
    this.lab_desc.underline = !bonus;
    this.img_badge.skin = badge;
    this.btn_buy.label = price;
    this.btn_buy.clickHandler = () => GameData.ShopProxy.requestBuy(pack.shopID);
    UIManager.addTipShopItem(this.lab_desc, SystemID.MONEY);
  }
}
