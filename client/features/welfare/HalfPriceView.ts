// The panel that stands in place of the seven-day targets for a list that offers goods at half price.

import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { board, onPaper, textButton } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const priceRow = (y: number) => ({ centerX: 0, y, gap: 6, align: 'middle' }) as const;
const diamond = () => image({ width: 44, height: 44 });
const action = { width: 220, centerX: 0, y: 390 };

const ServerOpenTargetHalfPriceUI = layout(
  'ui.ServerOpenTarget.ServerOpenTargetHalfPriceUI',
  {
    img_frame: image({ ...board, fill: true }),
    img_item: view(() => GetItemRenderView, { centerX: 0, y: 50 }),
    row_original: row(priceRow(206), {
      lab_was: label({ ...onPaper(28), text: '原价：' }),
      lab_original: label(onPaper(28)),
      img_originalMoney: diamond(),
    }),
    img_strike: image({ skin: 'res/serveropentarget/strike.png', centerX: 0, y: 216 }),
    row_discount: row(priceRow(266), {
      lab_now: label({ ...onPaper(32), text: '现价：' }),
      lab_discount: label({ font: 'zhandouli-1-export', fontSize: 44 }),
      img_discountMoney: diamond(),
    }),
    lab_rule: label({ ...onPaper(25), text: '开服七天，半价抢购，每人限购一次', centerX: 0, y: 338 }),
    btn_buy: scaleButton({ ...textButton('购 买', 'orange'), ...action }),
    btn_hasbought: scaleButton({ ...textButton('已购买', 'orange'), ...action, disabled: true }),
    img_open: image({ skin: 'res/common/icon/not-open.png', centerX: 0, y: action.y }),
  },
  { width: 600, height: 510 },
);

export class HalfPriceView extends viewOf(() => ServerOpenTargetHalfPriceUI) {
  show(goodsID: number, isOpen: boolean): void {
    const { ServerOpenTargetProxy } = GameData;
    const goods = ServerOpenTargetProxy.getHalfShopInfo(goodsID);
    if (!goods) return;
    this.img_item.setItem(goods.item.id, goods.item.amount);
    this.img_originalMoney.skin = this.img_discountMoney.skin = getItemIcon(SystemID.MONEY);
    this.lab_original.text = `${goods.old_emoney}`;
    this.lab_discount.text = `${goods.now_emoney}`;
    this.img_open.visible = !isOpen;
    this.btn_hasbought.visible = isOpen && goods.hasGotton;
    this.btn_buy.visible = isOpen && !goods.hasGotton;
    this.btn_buy.clickHandler = () => ServerOpenTargetProxy.requestHalfBuy(goodsID);
  }
}
