// The exchange stall, which sells goods for the token of its run.
import { TimeActivityID, type TimeActivityType } from '../../../common/enums/time-activity.ts';
import { globalShopType } from '../../../common/rules/shop-limited.ts';
import { closingTime, roundEnd } from '../../../common/rules/time-activity.ts';
import { DAY, startOfDay } from '../../../common/time.ts';
import { formatDate } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import type { GoodsRowView } from '../../ui/common/GoodsRowView.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { GlobalShopInfo } from './GlobalShopProxy.ts';
import { exchangeOrder } from './goods-order.ts';
import { LimitShopUI } from './LimitShopUI.ts';

interface LimitShopParams {
  /** Which of the two exchanges to show. */
  type: TimeActivityType;
}

/**
 * Formats the midnight at which a run ends. Its rounds are told as equally long, so a daylight saving change before then
 * puts the time an hour off.
 */
const midnight = (time: number, pattern: string) => formatDate(startOfDay(time + DAY / 2), pattern);

export class LimitShopView extends screen(() => LimitShopUI)<LimitShopParams> {
  private get shopType(): number {
    return globalShopType(TimeActivityID.LimitShop, this.params.type);
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
  }

  protected override onOpen(): void {
    this.checkEffective();
    this.refreshView();
    UIManager.listItemSlide(this.list_reward);
  }

  /** Asks for the goods if those of the current round are missing. */
  checkEffective(): void {
    GameData.GlobalShopProxy.requestMissingGoods(this.shopType);
  }

  /** While new goods are on their way, and once the exchange has closed, the screen keeps what it shows. */
  refreshView(): void {
    const { GlobalShopProxy, ItemProxy, tables } = GameData;
    const { shopType } = this;
    const goods = GlobalShopProxy.globalShopInfoDic.get(shopType);
    const rounds = GlobalShopProxy.getRounds(shopType);
    if (!goods || !rounds?.isAvailable) return;
    const sorted = exchangeOrder(tables, goods.values(), id => GlobalShopProxy.getBoughtCount(shopType, id));
    this.list_reward.show(sorted, (cell, each) => this.showGoods(cell, each));

    const tokens = new Set(sorted.map(({ currentCost }) => currentCost.id));
    this.list_item.show([...tokens], ({ in: cell }, id) => {
      cell.img_item.skin = getItemIcon(id);
      cell.lab_itemNum.text = `${ItemProxy.getItemCount(id)}`;
    });
    // The tokens outlive a round: they are taken back after the last one.
    this.lab_activitydeadline.text = midnight(roundEnd(rounds, rounds.roundCount), '活动截至日期：M月D日h时');
    this.lab_rewarddeadline.text = midnight(closingTime(rounds), '兑换截止日期：M月D日h时');
  }

  private showGoods(cell: GoodsRowView, goods: GlobalShopInfo): void {
    const { GlobalShopProxy } = GameData;
    cell.show({
      item: goods.item[0]!,
      cost: goods.currentCost,
      buy: () => GlobalShopProxy.requestBuy(this.shopType, goods),
      isSoldOut: GlobalShopProxy.buyTime(TimeActivityID.LimitShop, this.params.type, goods.id) <= 0,
      buyLabel: '兑 换',
      pricePrefix: 'X',
      noTip: true,
    });
  }
}

export class LimitShopViewMediator extends ScreenMediator<LimitShopView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.checkEffective()),
    on(
      [
        's2c_global_shop_item_ret',
        's2c_global_shop_buy_ret',
        's2c_syn_global_shop_buy_info',
        's2c_syn_xianshishangdian_info',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    LimitShopView: LimitShopParams;
  }
}
