import { ShopItemListType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { frames, image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { priceButton } from '../../ui/common/shop-window.ts';
import { onPaper, TEXT_BAD, TEXT_GOOD } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { advertOf, type ShopItemInfo } from './ShopProxy.ts';

const TEXT_X = 150;
const ICON_CENTER = { centerX: -232, centerY: -3 };

const ShopItemUI = layout(
  'ui.Shop.ShopItemUI',
  {
    img_bg: rowBackground(),
    ani_boxCanReward: frames({ source: ResManifest.boxCanRewardAni, interval: 150, loop: true, ...ICON_CENTER }),
    img_item: image({ width: 108, height: 108, ...ICON_CENTER }),
    row_name: row(
      { x: TEXT_X, y: 18, height: 40, gap: 8, align: 'middle' },
      { lab_name: label(onPaper(30)), img_badge: image() },
    ),
    lab_content: label({ ...onPaper(24), x: TEXT_X, y: 64 }),
    lab_desc: label({ text: '查看详情', ...onPaper(23, '#c4553a'), underline: true, x: TEXT_X, y: 100 }),
    btn_buy: priceButton(-2),
  },
  { width: 616, height: 152 },
);

/** What the line under the name says about goods for diamonds. */
function ownedText(itemID: number): string {
  if (itemID !== SystemID.VIP) return `已拥有${formatNum2Str(GameData.ItemProxy.getItemCount(itemID))}`;
  const days = GameData.MonthCardProxy.VIPLeftTime();
  return days > 0 ? `剩余${days}天` : '';
}

/** One goods of the normal shop, for diamonds or for money. */
export class ShopItemView extends viewOf(() => ShopItemUI) {
  show(goods: ShopItemInfo, buy: () => void): void {
    const isForMoney = goods.listType === ShopItemListType.RECHARGE;
    const isMonthCard = isForMoney && goods.itemID === SystemID.VIP;
    const { bonus, badge, price } = advertOf(goods);
    this.img_item.skin = getItemIcon(goods.icon);
    this.lab_name.text = goods.name;
    this.img_badge.skin = badge;
    this.lab_price.text = price;
    this.img_price.skin = getItemIcon(SystemID.MONEY);
    this.img_price.visible = !isForMoney;
    this.btn_buy.clickHandler = buy;

    const promise = isMonthCard ? '享受月卡福利特权' : bonus;
    this.lab_content.text = isForMoney ? promise : ownedText(goods.itemID);
    this.lab_content.color = isForMoney ? TEXT_BAD : TEXT_GOOD;
    this.lab_desc.visible = !bonus;
    // Of the two lines under the name, one that stands alone moves to the middle of their room.
    this.lab_content.y = bonus ? 80 : 64;
    this.lab_desc.y = this.lab_content.text ? 100 : 80;
    UIManager.addTipShopItem(this.lab_desc, goods.itemID);

    this.ani_boxCanReward.visible = isMonthCard;
    if (isMonthCard) this.ani_boxCanReward.play();
    else this.ani_boxCanReward.stop();
  }
}
