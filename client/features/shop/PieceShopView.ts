// The screen of the four piece shops. Their differences are listed in piece-shop-kinds.ts.
import { PieceShopType } from '../../../common/enums/shop.ts';
import { getSystemType, SystemID } from '../../../common/ids.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import type { CommonTopMenuView } from '../../ui/common/CommonTopMenuView.ts';
import type { GoodsRowView } from '../../ui/common/GoodsRowView.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { pieceShopOrder } from './goods-order.ts';
import type { PieceShopStatusItemInfo } from './PieceShopProxy.ts';
import { PieceShopUI, TreasureShopUI } from './PieceShopUI.ts';
import { freeRefreshText, pieceShopKinds } from './piece-shop-kinds.ts';

abstract class PieceShopView extends screen(() => PieceShopUI) {
  protected abstract readonly viewType: PieceShopType;

  protected get kind() {
    return pieceShopKinds[this.viewType];
  }

  private get shop() {
    return GameData.PieceShopProxy.getShopStatusInfo(this.viewType);
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_refresh.clickHandler = () => GameData.PieceShopProxy.requestRefresh(this.viewType);
  }

  protected override onOpen(): void {
    this.lab_title.text = this.kind.title;
    this.img_keeper.skin = this.kind.keeper;
    this.setUpFrame();
    this.refreshView();
    this.updateSecond();
    UIManager.listItemSlide(this.list_shop);
  }

  /** Sets up what surrounds the goods: the display of the currency, and the backdrop. */
  protected setUpFrame(): void {
    this.img_has.skin = getItemIcon(this.kind.currency);
    UIManager.addTipItem(this.img_has, this.kind.currency);
    onTap(this.img_maskbg, () => this.leave());
  }

  updateSecond(): void {
    GameData.PieceShopProxy.requestIfDue(this.viewType);
    this.refreshTime();
  }

  refreshView(): void {
    const { shop, kind } = this;
    const { table, refreshIsFree, maxPlayerRefreshTimes, playerRefreshTimes } = shop;
    const places = pieceShopOrder(GameData.tables, shop.list).filter(({ id }) => table.goods.has(id));
    this.list_shop.show(places, (cell, place) => this.showGoods(cell, place));
    this.lab_has.text = formatNum2Str(GameData.ItemProxy.getItemCount(kind.currency));
    this.lab_times.text = `${kind.timesCaption}${maxPlayerRefreshTimes - playerRefreshTimes}/${maxPlayerRefreshTimes}`;
    this.lab_freerefreshtimes.visible = refreshIsFree;
    this.lab_freerefreshtimes.text = freeRefreshText(shop);
    this.box_cost.visible = !refreshIsFree;
    this.lab_cost.text = `${table.playerRefreshCost.amount}`;
    this.img_cost.skin = getItemIcon(table.playerRefreshCost.id);
    this.refreshTime();
  }

  private refreshTime(): void {
    const left = this.shop.nextAutoRefreshTime - GameData.getNowTime();
    this.lab_time.text = `刷新时间:${formatTime(left, this.kind.timePattern)}`;
  }

  private showGoods(cell: GoodsRowView, place: PieceShopStatusItemInfo): void {
    const { itemID, number, costID, costNumber } = this.shop.table.goods.get(place.id)!;
    const { limitText, answersWhenSoldOut, detail } = this.kind;
    const type = getSystemType(itemID);
    const hasDetail = detail?.itemKinds.includes(type);
    cell.show({
      item: { id: itemID, amount: number },
      cost: { id: costID, amount: costNumber },
      buy: () => GameData.PieceShopProxy.requestBuy(place),
      isSoldOut: place.isSoldOut,
      answersWhenSoldOut,
      limitText: limitText(place.isSoldOut),
      openDetail: detail && hasDetail ? () => UIManager.startup(detail.view, { itemID, type }) : undefined,
    });
  }
}

abstract class TreasureShopView extends PieceShopView {
  declare readonly box_topmenu: CommonTopMenuView;

  static override get ui() {
    return TreasureShopUI;
  }

  protected override setUpFrame(): void {
    this.box_topmenu.setItem(this.kind.currency, SystemID.MONEY);
    this.box_has.visible = false;
    this.lab_time.x = 44;
  }
}

export class HeroShopView extends PieceShopView {
  protected override readonly viewType = PieceShopType.Hero;
}
export class EquipShopView extends PieceShopView {
  protected override readonly viewType = PieceShopType.Equip;
}
export class TalismanShopView extends TreasureShopView {
  protected override readonly viewType = PieceShopType.Talisman;
}
export class PetShopView extends TreasureShopView {
  protected override readonly viewType = PieceShopType.Pet;
}

class PieceShopViewMediator extends ScreenMediator<PieceShopView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.updateSecond()),
    on(
      [
        'NEW_DAY_COME',
        's2c_get_random_shop_data_response',
        's2c_random_shop_buy_goods_response',
        's2c_random_shop_refresh_response',
        's2c_shop_buy_goods_response',
        // A recharge from a shortage popup may raise the VIP level, and with it the refreshes.
        's2c_recharge_success_notify',
      ],
      () => this.view.refreshSoon(),
    ),
  ];
}

// Views that share a mediator class count as one screen, so each shop has its own.
export class HeroShopViewMediator extends PieceShopViewMediator {}
export class EquipShopViewMediator extends PieceShopViewMediator {}
export class TalismanShopViewMediator extends PieceShopViewMediator {}
export class PetShopViewMediator extends PieceShopViewMediator {}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    HeroShopView: object;
    EquipShopView: object;
    TalismanShopView: object;
    PetShopView: object;
  }
}
