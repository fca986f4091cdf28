// The "not enough" popup for an item. It sells packs of the item, lists its other sources, and offers diamonds if those
// are short as well.

import { ShopItemListType } from '../../../common/enums/shop.ts';
import { getSystemType, SystemID } from '../../../common/ids.ts';
import { shopPurchase } from '../../../common/rules/shop.ts';
import { GameData } from '../../app/GameData.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { closeButton, currencyBar } from '../../ui/common/frames.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { showSources, sources } from '../../ui/common/ItemSourceView.ts';
import { board, field, onPaper, shade, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import type { PurchaseParams, ShopItemInfo } from '../shop/ShopProxy.ts';
import { OfferView, PackView, priced } from './offers.ts';

/** The cat who looks over the board's edge. */
const SHOPKEEPER_HERO_ID = 901013;
/** The heights, in px, of the bare board (`places`) and of each section that may be added to it. */
const HEIGHT = { places: 312, best: 144, offers: 146, packs: 438 };

const ItemLessUI = layout('ui.Bag.ItemLessUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 640, centerX: 0, centerY: 76 },
        {
          box_cat: view(() => HeroAniItemView, { x: 236, y: -190, scaleX: 0.42, scaleY: 0.42 }),
          img_board: image({ ...board, fill: true }),
          img_title: title(''),
          box_buy: box(
            { left: 28, right: 28, top: 56 },
            {
              box_best: box(
                { left: 0, right: 0, height: 132 },
                {
                  box_item: view(() => GetItemRenderView, { x: 10, centerY: 0, scaleX: 0.9, scaleY: 0.9 }),
                  lab_name: label({ ...onPaper(28), x: 148, centerY: 0 }),
                  btn_buy: priced(180, 30, { right: 6, centerY: 0 }),
                },
              ),
              box_discount: image(
                { ...field, left: 0, right: 0, top: 140, height: 142 },
                {
                  lab_discount: label({ text: '优\n惠', ...onPaper(26), color: '#c4553a', x: 18, centerY: 0 }),
                  list_onsale: list(() => OfferView, { repeatY: 1, gap: 12, left: 62, right: 10, top: 9, height: 126 }),
                },
              ),
            },
          ),
          box_recharge: box(
            { left: 28, right: 28, top: 56, height: 430 },
            {
              list_recharge: list(() => PackView, { columns: 1, gap: 8, centerX: 0, top: 0, height: 424 }),
              btn_back: scaleButton({ skin: 'res/common/btn/guanbi.png', left: -40, top: -76 }),
            },
          ),
          box_places: image(
            { ...field, left: 28, right: 28, bottom: 34, height: 222 },
            { lab_heading: label({ text: '获得途径', ...onPaper(28), centerX: 0, top: 14 }), list_source: sources(62) },
          ),
          btn_close: closeButton(),
        },
      ),
      box_topmenu: currencyBar(),
    },
  ),
});

export interface Shortage {
  itemID: number;
  /** How many of the item are missing. By default one pack is offered. */
  number?: number;
  /** Resumes the interrupted action once a purchase from this popup has been delivered. */
  okHandler?: Callback | null;
  ignoreGetItemTip?: boolean;
}

export class ItemLessView extends screen(() => ItemLessUI)<Shortage> {
  private isRechargeMode = false;

  protected override createChildren(): void {
    const close = () => UIManager.shutdown(this);
    this.btn_close.clickHandler = close;
    this.box_bg.on('click', this, close);
    this.btn_back.clickHandler = () => this.toggleRecharge(false);
    this.box_cat.reset(SHOPKEEPER_HERO_ID);
  }

  protected override onOpen(): void {
    this.toggleRecharge(false);
  }

  toggleRecharge(isOn: boolean): void {
    this.isRechargeMode = isOn;
    this.refreshView();
    if (isOn) UIManager.listItemSlide(this.list_recharge);
    else UIManager.listItemSlide(this.list_onsale);
  }

  refreshView(): void {
    const { isRechargeMode, params } = this;
    this.box_buy.visible = !isRechargeMode;
    this.box_recharge.visible = isRechargeMode;
    this.lab_title.text = `${isRechargeMode ? '钻石' : shortNameOf(params.itemID)}不足`;
    if (isRechargeMode) this.showPacks();
    else this.showOffers();
    const wanted = isRechargeMode ? SystemID.MONEY : params.itemID;
    showSources(this.list_source, wanted, () => UIManager.shutdown(this));
  }

  private showOffers(): void {
    const { itemID, number: missing = 1 } = this.params;
    const [best, ...others] = GameData.ShopProxy.getHotGoodsList(itemID);
    this.box_item.setItem(itemID);
    this.btn_buy.visible = !!best;
    this.lab_name.text = '商店里买不到';
    if (best) {
      const count = Math.ceil(Math.max(best.number, missing) / best.number);
      const { cost, gain } = shopPurchase(best, count);
      this.lab_name.text = gain.amount > 1 ? `${shortNameOf(itemID)}X${gain.amount}` : best.name;
      this.btn_buy.in.lab_price.text = `${cost.amount}`;
      this.btn_buy.clickHandler = () => this.buy(best, count, this.params);
    }
    this.list_onsale.show(others, (cell, offer) => cell.show(offer, () => this.buy(offer, 1)));
    this.box_discount.visible = others.length > 0;
    this.box_panel.height = HEIGHT.places + HEIGHT.best + (others.length ? HEIGHT.offers : 0);
  }

  /** Lists the diamond packs, leaving out the month card. Without any, only the other sources of diamonds show. */
  private showPacks(): void {
    const packs = GameData.ShopProxy.shopItemInfos.filter(
      ({ listType, isHide, itemID }) => listType === ShopItemListType.RECHARGE && !isHide && itemID !== SystemID.VIP,
    );
    this.list_recharge.show(packs, (cell, pack) => cell.show(pack));
    this.box_panel.height = HEIGHT.places + (packs.length ? HEIGHT.packs : 0);
  }

  private buy(offer: ShopItemInfo, count: number, { okHandler, ignoreGetItemTip }: Partial<Shortage> = {}): void {
    const params: PurchaseParams = { ignoreGetItemTip };
    const { cost } = shopPurchase(offer, count);
    const isPayable = offer.listType !== ShopItemListType.RECHARGE && GameData.ItemProxy.hasEnoughItems([cost]);
    if (!isPayable) this.toggleRecharge(true);
    else if (GameData.ShopProxy.requestBuy(offer.shopID, count, okHandler, params)) UIManager.shutdown(this);
  }
}

/** An item's name for the title. Pieces get a generic one, because their own names are too long. */
function shortNameOf(id: number): string {
  const name = GameData.ItemProxy.getItemTemplate(id)?.name ?? '';
  if (name.includes('图谱')) return '图谱';
  return getSystemType(id) === 'HERO_PIECE' ? '喵魂' : name;
}

export class ItemLessViewMediator extends ScreenMediator<ItemLessView> {
  override interests = [
    on(['s2c_add_player_item_notify', 's2c_del_player_item_notify'], () => this.view.refreshView()),
    on('s2c_recharge_success_notify', () => this.view.toggleRecharge(false)),
  ];
}
