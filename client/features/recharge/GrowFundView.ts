// The welfare hub's page that sells the growth fund and pays it out level by level.
import { GROW_FUND_VIP, growFund } from '../../../common/rules/recharge.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { byClaimState, RewardRowView } from '../../ui/common/RewardRowView.ts';
import { onColor, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { getItemIcon, getQualityColorOnPaper } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { openRechargeShop } from './open-shop.ts';
import { boardBelowScene, listOnBoard, scene, tallPage } from './page-parts.ts';

const HOST_HERO_ID = 901003;

const line = { gap: 8, align: 'middle', x: 40 } as const;

/**
 * The negative `scaleX` mirrors the hero, while its size stays 0.27 in both directions. The price
 * and its icon are empty here and are filled from the tables in `createChildren`.
 */
const GrowFundUI = layout('ui.Activity.GrowFundUI', {
  box_room: box(hubPageMargins, {
    box_page: box(tallPage, {
      img_scene: scene('res/recharge/money-tree.png'),
      box_hero: view(() => HeroAniItemView, { scaleX: -0.27, scaleY: 0.27, x: 484, y: 122 }),
      box_vip: row(
        { ...line, y: 48 },
        {
          img_vip: image({ skin: 'res/common/icon/VIP.png' }),
          lab_vip: label({ font: 'vip-export', fontSize: 40, text: `${GROW_FUND_VIP}` }),
          lab_desc1: label({ ...onColor(34), text: '以上可购买' }),
        },
      ),
      box_price: row(
        { ...line, y: 112 },
        {
          lab_desc2: label({ ...onColor(34), text: '只需要' }),
          lab_price: label({ ...onColor(46), color: '#ffe36b' }),
          img_price: image({ width: 56, height: 56 }),
        },
      ),
      btn_shop: scaleButton({ ...textButton('充值', 'blue'), width: 156, x: 34, y: 196 }),
      btn_buy: scaleButton({ ...textButton('购买', 'orange'), width: 156, x: 202, y: 196 }),
      img_board: boardBelowScene(),
      list_reward: list(() => RewardRowView, listOnBoard),
    }),
  }),
});

export class GrowFundView extends screen(() => GrowFundUI) {
  /**
   * Price, host and buttons are set once. What follows from the purchase, the level and the claims
   * is drawn by `refreshView`.
   */
  protected override createChildren(): void {
    const { price } = growFund(GameData.tables);
    this.btn_shop.clickHandler = openRechargeShop;
    this.btn_buy.clickHandler = () => GameData.GrowFundProxy.requestBuy();
    // The shop leads to payments, so its button goes when purchases are closed. The fund itself
    // costs diamonds and can still be bought; its button moves from x 202 to 34 to fill the gap.
    if (GameData.RechargeProxy.isClosed) {
      this.btn_shop.visible = false;
      this.btn_buy.x = this.btn_shop.x;
    }
    this.lab_price.text = `${price.amount}`;
    this.img_price.skin = getItemIcon(price.id);
    this.box_hero.reset(HOST_HERO_ID);
    this.refreshView();
    // Has to follow `refreshView`, which fills the list. It is kept out of that method so that a
    // notice from the server redraws the rows without it.
    UIManager.listItemSlide(this.list_reward);
  }

  refreshView(): void {
    const { GrowFundProxy, tables } = GameData;
    // The same `statusOf` is used here and for each row's status below, so the arrangement and the
    // buttons agree within one redraw.
    const payouts = byClaimState(growFund(tables).list, ([lev]) => GrowFundProxy.statusOf(lev));
    // Greyed but not disabled: `requestBuy` looks at `wasBuy` itself and answers another tap with
    // a toast.
    this.btn_buy.gray = GrowFundProxy.wasBuy;
    this.list_reward.show(payouts, (cell, [lev, rewards]) => {
      // The caption names the first reward alone and takes its colour from that item's star. Each
      // payout therefore needs at least one reward, and that one must be in the item table, or the
      // redraw throws.
      const { name, star } = tables.items.items.get(rewards[0]!.id)!;
      // Until the fund is bought, `statusOf` counts no level as reached: a player of level 35
      // misses the payout of level 30 as well. The toast for a missed row therefore depends on
      // `wasBuy`, and asks either for the purchase or for a higher level.
      cell.show({
        text: `达到${lev}级即可领取`,
        rewards,
        caption: { text: name, color: getQualityColorOnPaper(star) },
        status: GrowFundProxy.statusOf(lev),
        // Nothing is marked as claimed here. The row changes when the server's response brings the
        // next redraw.
        claim: () => SocketManager.sendMsg('c2s_grow_fund_get_reward_request', { lev }),
        missLabel: '未达成',
        missToast: GrowFundProxy.wasBuy ? '未达到要求等级，努力升级呦' : '请先购买成长基金',
      });
    });
  }
}

export class GrowFundViewMediator extends ScreenMediator<GrowFundView> {
  override interests = [
    on(['s2c_grow_fund_data_notify', 's2c_grow_fund_buy_response', 's2c_grow_fund_get_reward_response'], () =>
      this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrowFundView: object;
  }
}
