// The family shop: fixed goods with daily limits on one tab, the time-limited offers on the other.
import { FamilyShopType } from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { currencyBar, listField } from '../../ui/common/frames.ts';
import { type GoodsRow, GoodsRowView } from '../../ui/common/GoodsRowView.ts';
import { shopBoard, shopHeader, shopTab } from '../../ui/common/shop-window.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { tallShade } from './controls.ts';
import type { FamilyOffer } from './FamilyShopProxy.ts';

const LIST_TOP_PX = { [FamilyShopType.Static]: 160, [FamilyShopType.Random]: 204 };

const FamilyShopUI = layout('ui.Family.FamilyShopUI', {
  box_bg: box({}, { img_dark: tallShade() }),
  box_view: box(
    {},
    {
      box_panel: image(shopBoard, {
        ...shopHeader('家族商店', 'res/shop/keeper-family.png'),
        tab_type: tabs({ centerX: 0, y: 70 }, { item0: shopTab('道具', 0), item1: shopTab('限时', 236) }),
        img_field: listField(150),
        lab_time: label({ ...onPaper(26), centerX: 0, y: 166 }),
        list_shop: list(() => GoodsRowView, { columns: 1, gap: 4, centerX: 0, top: 160, bottom: 40 }),
      }),
      box_topmenu: currencyBar(),
    },
  ),
});

function rowOf(offer: FamilyOffer): GoodsRow {
  const { FamilyShopProxy } = GameData;
  const { goods, left } = offer;
  const isLocked = FamilyShopProxy.isLocked(goods);
  const stockText = left > 0 ? `今日可购买${left}次` : '已达购买上限';
  return {
    item: goods.item,
    cost: { id: SystemID.FamilyContribution, amount: goods.costNumber },
    buy: () => FamilyShopProxy.requestBuy(offer),
    isLocked,
    isSoldOut: !isLocked && left <= 0,
    limitText: isLocked ? `家族${goods.lv}级可购买` : stockText,
  };
}

interface Params {
  selectedIndex?: FamilyShopType;
}

export class FamilyShopView extends screen(() => FamilyShopUI)<Params> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.tab_type.selectHandler = () => this.showTab();
    this.box_topmenu.setItem(SystemID.FamilyContribution, SystemID.MONEY);
  }

  protected override onOpen(): void {
    GameData.FamilyShopProxy.requestFamilyBuyInfo();
    this.tab_type.selectedIndex = this.params.selectedIndex ?? FamilyShopType.Static;
  }

  private get shopType(): FamilyShopType {
    return this.tab_type.selectedIndex as FamilyShopType;
  }

  refreshView(): void {
    this.list_shop.show(GameData.FamilyShopProxy.getOffers(this.shopType), (row, offer) => row.show(rowOf(offer)));
    this.refreshCountdown();
  }

  refreshCountdown(): void {
    this.lab_time.visible = this.shopType === FamilyShopType.Random;
    if (this.lab_time.visible)
      this.lab_time.text = `刷新时间:${formatTime(GameData.FamilyShopProxy.getLeftRandomRefreshTime())}`;
  }

  private showTab(): void {
    this.list_shop.top = LIST_TOP_PX[this.shopType];
    this.refreshView();
    this.list_shop.scrollTo(0);
    UIManager.listItemSlide(this.list_shop);
  }
}

export class FamilyShopViewMediator extends ScreenMediator<FamilyShopView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.refreshCountdown()),
    on(['s2c_family_shop_info_ret', 's2c_family_shop_buy_ret', 's2c_family_buy_info_ret'], () =>
      this.view.refreshView(),
    ),
    on(['NEW_DAY_COME', 's2c_family_info_ret', 'FamilyChanged'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyShopView: Params;
  }
}
