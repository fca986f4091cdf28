// The normal shop: goods for diamonds on one tab, diamonds for money on the other.
import { ShopItemListType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { currencyBar, listField } from '../../ui/common/frames.ts';
import { shopBoard, shopHeader, shopTab } from '../../ui/common/shop-window.ts';
import { shade } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { ShopItemView } from './ShopItemView.ts';
import type { ShopItemInfo } from './ShopProxy.ts';

const TABS: readonly ShopItemListType[] = [ShopItemListType.ITEM, ShopItemListType.RECHARGE];

const ShopUI = layout('ui.Shop.ShopUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(shopBoard, {
        ...shopHeader('商  店', 'res/shop/keeper-item.png'),
        tab_type: tabs({ centerX: 0, y: 70 }, { item0: shopTab('道 具', 0), item1: shopTab('充 值', 236) }),
        img_field: listField(150),
        list_shop: list(() => ShopItemView, { columns: 1, gap: 4, centerX: 0, top: 160, bottom: 40 }),
      }),
      box_topmenu: currencyBar(),
    },
  ),
});

export interface ShopParams {
  shopType?: ShopItemListType;
}

export class ShopView extends screen(() => ShopUI)<ShopParams> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    onTap(this.img_maskbg, () => this.leave());
    this.tab_type.selectHandler = () => this.showTab();
    this.item1.visible = !GameData.RechargeProxy.isClosed;
  }

  protected override onOpen(): void {
    this.selectTab(this.params.shopType ?? ShopItemListType.ITEM);
  }

  override onParams(): void {
    if (this.params.shopType) this.selectTab(this.params.shopType);
  }

  refreshView(): void {
    const listType = TABS[this.tab_type.selectedIndex];
    const shown = GameData.ShopProxy.shopItemInfos.filter(goods => goods.listType === listType && !goods.isHide);
    this.list_shop.show(shown, (cell, goods) => cell.show(goods, () => buy(goods)));
  }

  private selectTab(listType: ShopItemListType): void {
    this.tab_type.selectedIndex = Math.max(0, TABS.indexOf(listType));
  }

  private showTab(): void {
    this.refreshView();
    this.list_shop.scrollTo(0);
    UIManager.listItemSlide(this.list_shop);
  }
}

function buy({ shopID, emoney }: ShopItemInfo): void {
  if (GameData.ItemProxy.hasEnoughItem(SystemID.MONEY, emoney)) {
    GameData.ShopProxy.requestBuy(shopID);
    return;
  }
  UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE });
  UIManager.showToast('钻石不足！');
}

export class ShopViewMediator extends ScreenMediator<ShopView> {
  override interests = [
    on(['s2c_shop_buy_goods_response', 's2c_recharge_success_notify'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ShopView: ShopParams;
  }
}
