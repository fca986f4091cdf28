// The flash sale, a page of the hub of time-limited activities.
import { TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { globalShopType, purchasesLeft } from '../../../common/rules/shop-limited.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { GetItemRenderView, showRewards } from '../../ui/common/GetItemRenderView.ts';
import { priceButton } from '../../ui/common/shop-window.ts';
import { board, onColor, onPaper } from '../../ui/common/styles.ts';
import { timeLimitedPageMargins } from '../../ui/hubs.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { GlobalShopInfo } from './GlobalShopProxy.ts';
import { flashSaleOrder } from './goods-order.ts';

/**
 * The old price, its strike line, the sold-out picture and the limit text share this horizontal
 * position, so they stay in one column. Move them together by changing it here.
 */
const BUTTON_CENTER_X = 219;

/**
 * The strike line has the same center as the old price, which it crosses out. The sold-out picture
 * sits at the button's own height of -4, because show() makes exactly one of the two visible.
 */
const TimeLimitBuyItemUI = layout(
  'ui.TimeActivity.TimeLimitBuyItemUI',
  {
    img_bg: rowBackground(),
    lab_money: label({ ...onPaper(28), x: 24, y: 12 }),
    list_item: list(() => GetItemRenderView, { x: 22, y: 50, repeatY: 1, gap: 44, scaleX: 0.7, scaleY: 0.7 }),
    lab_oldPrice: label({ ...onPaper(23), centerX: BUTTON_CENTER_X, centerY: -58 }),
    img_strike: image({ skin: 'res/common/icon/shanchuxian.png', centerX: BUTTON_CENTER_X, centerY: -58, alpha: 0.7 }),
    btn_buy: priceButton(-4),
    btn_has: image({ skin: 'res/common/txt/yigoumai.png', centerX: BUTTON_CENTER_X, centerY: -4 }),
    lab_limit: label({ ...onPaper(22), centerX: BUTTON_CENTER_X, centerY: 50 }),
  },
  { width: 642, height: 160 },
);

/**
 * One row of the sale. It holds no state of its own: the list hands it the goods, and show()
 * writes every changing part again, so a row can be drawn for other goods at any time.
 */
class TimeLimitBuyItemView extends viewOf(() => TimeLimitBuyItemUI) {
  show(shopType: number, goods: GlobalShopInfo): void {
    const { GlobalShopProxy } = GameData;
    const { id, currentCost, originCost, limit, item } = goods;
    // A limit of 1 with one purchase made leaves 0, which counts as sold. Goods with a limit of 0
    // are unlimited and do not come out as sold.
    const isBought = purchasesLeft(limit, GlobalShopProxy.getBoughtCount(shopType, id)) <= 0;
    this.lab_money.text = `今日${currentCost.amount}钻石礼包`;
    // A limit of 0 means no limit, so the line is emptied rather than left with the text of goods
    // shown before.
    this.lab_limit.text = limit ? `限购${limit}次` : '';
    this.lab_price.text = `${currentCost.amount}`;
    this.img_price.skin = getItemIcon(currentCost.id);
    this.lab_oldPrice.text = `原价：${originCost.amount}`;
    this.btn_has.visible = isBought;
    this.btn_buy.visible = !isBought;
    // Set anew on each show, since the handler holds on to the shop and goods it was made with. A
    // handler kept from an earlier show would buy the earlier goods.
    this.btn_buy.clickHandler = () => GlobalShopProxy.requestBuy(shopType, goods);
    showRewards(this.list_item, item);
  }
}

const TimeLimitBuyUI = layout('ui.TimeActivity.TimeLimitBuyUI', {
  box_page: box(timeLimitedPageMargins, {
    img_banner: image(
      { skin: 'res/timeactivity/sale.png', centerX: 0, top: 0 },
      {
        lab_title: label({ text: '每人限购一次', ...onColor(52), color: '#ffe45c', x: 44, y: 56 }),
        lab_refresh: label({ ...onColor(26), x: 62, centerY: 52 }),
      },
    ),
    img_board: image(
      { ...board, width: 696, centerX: 0, top: 226, bottom: 0 },
      { list_reward: list(() => TimeLimitBuyItemView, { columns: 1, gap: 2, centerX: 0, top: 24, bottom: 28 }) },
    ),
  }),
});

interface TimeLimitBuyParams {
  /** Which of the two flash sales to show; the first week's unless given. */
  type?: TimeActivityType;
}

/**
 * The page reads all it shows from the proxies. Opening draws it once; after that the mediator
 * calls updateSecond on each tick and refreshView on server messages.
 */
export class TimeLimitBuyView extends screen(() => TimeLimitBuyUI)<TimeLimitBuyParams> {
  /**
   * The key under which GlobalShopProxy holds this sale's goods, counts and rounds. It is worked
   * out from the params on each read, so it follows them.
   */
  private get shopType(): number {
    return globalShopType(TimeActivityID.TimeLimitBuy, this.params.type ?? TimeActivityType.Days);
  }

  /**
   * Both parts are drawn here because the first tick or message may come later. The slide comes
   * last, once refreshView has had its chance to fill the list.
   */
  protected override onOpen(): void {
    this.updateSecond();
    this.refreshView();
    UIManager.listItemSlide(this.list_reward);
  }

  /**
   * Missing goods are asked for here and not just on opening, so a page that stays open also gets
   * goods that go missing later. Their arrival redraws the list through the mediator.
   */
  updateSecond(): void {
    const { GlobalShopProxy } = GameData;
    const { shopType } = this;
    GlobalShopProxy.requestMissingGoods(shopType);
    // A sale that is not open counts down from 0. Otherwise the time left is the end minus the
    // present: an end at 5000 seen at 4400 gives 600.
    const left = GlobalShopProxy.hasOpen(shopType)
      ? GlobalShopProxy.activityDeadTime(shopType) - GameData.getNowTime()
      : 0;
    this.lab_refresh.text = `下次重置时间:${formatTime(left)}`;
  }

  /** While new goods are on their way, and once the sale is over, the list stays as it is. */
  refreshView(): void {
    const { GlobalShopProxy } = GameData;
    const { shopType } = this;
    const goods = GlobalShopProxy.globalShopInfoDic.get(shopType);
    // An unknown round does not count as over, so the goods are still drawn.
    if (!goods || GlobalShopProxy.getRounds(shopType)?.isOver) return;
    // The bought counts are read afresh, so a purchase moves its goods down: with a limit of 1
    // their sort key goes from -1 to 0.
    const sorted = flashSaleOrder(goods.values(), id => GlobalShopProxy.getBoughtCount(shopType, id));
    this.list_reward.show(sorted, (cell, each) => cell.show(shopType, each));
  }
}

/**
 * Passes no message contents on: the view reads the proxies again, so these must be up to date
 * when refreshView runs.
 */
export class TimeLimitBuyViewMediator extends ScreenMediator<TimeLimitBuyView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.updateSecond()),
    on(
      [
        's2c_global_shop_item_ret',
        's2c_global_shop_buy_ret',
        's2c_syn_global_shop_buy_info',
        's2c_syn_xianshiqianggou_info',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

/**
 * Lets the page be opened by name with typed params.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    TimeLimitBuyView: TimeLimitBuyParams;
  }
}
