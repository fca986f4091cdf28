// The welfare hub's VIP page: the way to the next level, and each level's privileges and gift.
import { vipGift } from '../../../common/rules/recharge.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { box, html, image, label, panel } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { field, onColor, onPaper, TEXT_POWER, textButton, withBreaks } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { format } from '../../ui/richText.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';
import { openRechargeShop } from './open-shop.ts';
import { boardBelowScene, scene, showNamedGifts, tallPage } from './page-parts.ts';

/**
 * The claim button and the button to the shop take the same spot at the foot of the page. That
 * works because refreshView makes btn_buy visible exactly when btn_get is not.
 */
const action = { width: 260, centerX: 0, bottom: 30 };

/**
 * lab_money and lab_full also lie on the same spot. refreshProgress shows the first below the top
 * level and the second at it.
 */
const VipUI = layout('ui.Activity.VipUI', {
  box_room: box(hubPageMargins, {
    box_page: box(tallPage, {
      img_scene: scene('res/recharge/carpet.png'),
      img_vip: image({ skin: 'res/common/icon/VIP.png', x: 34, y: 34, scaleX: 1.6, scaleY: 1.6 }),
      lab_vipLv: label({ font: 'vip-export', fontSize: 60, x: 164, y: 30 }),
      box_next: box(
        { mouseThrough: true },
        {
          progress_rmb: maskProgress({ skin: 'res/recharge/progress.png', x: 36, y: 108 }),
          lab_progress: label({ ...onColor(24), x: 36, y: 114, width: 360, align: 'center' }),
          lab_money: label({ ...onColor(26), x: 38, y: 158 }),
          lab_full: label({ ...onColor(26), text: '已达到VIP最高等级', x: 38, y: 158 }),
          brn_vipBuy: scaleButton({ ...textButton('充 值', 'orange'), width: 190, x: 36, y: 200 }),
        },
      ),
      img_board: boardBelowScene(),
      lab_type: label({ ...onPaper(36, TEXT_POWER), centerX: 0, top: 336 }),
      btn_left: scaleButton({ skin: 'res/recharge/previous.png', centerX: -170, top: 320 }),
      btn_right: scaleButton({ skin: 'res/hub/arrow.png', centerX: 170, top: 320 }),
      img_field: image({ ...field, left: 30, right: 30, top: 396, bottom: 344 }),
      panel_content: panel(
        { left: 54, right: 54, top: 410, bottom: 358 },
        { lab_content: html({ ...onPaper(28), leading: 8, left: 0, right: 0 }) },
      ),
      lab_reward: label({ ...onPaper(30, TEXT_POWER), centerX: 0, bottom: 300 }),
      list_gift: list(() => GetItemRenderView, { repeatY: 1, gap: 22, height: 170, centerX: 0, bottom: 118 }),
      btn_buy: scaleButton({ ...textButton('前往充值', 'orange'), ...action }),
      btn_get: scaleButton({ ...textButton('领取', 'green'), ...action }),
    }),
  }),
});

interface Params {
  /** The level whose page shows first. Without it, or with 0, the player's own does. */
  vipLevel?: number;
}

/**
 * Opening the page and both arrows go through showView, which fills in what belongs to one level
 * and then calls refreshView for what depends on the player. Server events call refreshView alone,
 * so the page and its scroll position stay as they are.
 */
export class VipView extends screen(() => VipUI)<Params> {
  /**
   * The level being looked at, which may differ from the player's own. The handlers read it at the
   * moment of the tap, so they are bound only once.
   */
  private pageLevel = 0;

  protected override createChildren(): void {
    this.brn_vipBuy.clickHandler = this.btn_buy.clickHandler = openRechargeShop;
    this.btn_left.clickHandler = () => this.showView(this.pageLevel - 1);
    this.btn_right.clickHandler = () => this.showView(this.pageLevel + 1);
    this.btn_get.clickHandler = () => GameData.VIPProxy.requestGift(this.pageLevel);
    // With recharge closed the way to the next level is hidden, and the badge and the number move
    // down by 70, from y 34 and 30 to 104 and 100. The shift is relative, so it must run only once
    // per view.
    if (GameData.RechargeProxy.isClosed) {
      this.box_next.visible = false;
      for (const control of [this.img_vip, this.lab_vipLv]) control.y += 70;
    }
  }

  protected override onOpen(): void {
    // The operator is || and not ??, so that a vipLevel of 0 also falls back to the player's
    // level.
    this.showView(this.params.vipLevel || GameData.UserProxy.userInfo.getVip());
  }

  refreshView(): void {
    const { RechargeProxy, UserProxy, VIPProxy } = GameData;
    // While recharge is closed, the right arrow stops at the player's own level and does not lead
    // on to levels above it.
    const lastPage = RechargeProxy.isClosed ? UserProxy.userInfo.getVip() : VIPProxy.maxVipLevel;
    const isClaimed = VIPProxy.getGifit.has(this.pageLevel);
    // canGet stays true after the claim, so a claimed level keeps this button, grey and
    // relabelled, and does not fall back to the shop button.
    this.btn_get.visible = VIPProxy.canGet(this.pageLevel);
    this.btn_get.gray = isClaimed;
    this.btn_get.label = isClaimed ? '已领取' : '领取';
    this.btn_buy.visible = !this.btn_get.visible;
    this.btn_left.visible = this.pageLevel > 0;
    this.btn_right.visible = this.pageLevel < lastPage;
    this.refreshProgress();
  }

  private refreshProgress(): void {
    const { RechargeProxy, UserProxy, VIPProxy, tables } = GameData;
    const vip = UserProxy.userInfo.getVip();
    // At the top level next equals vip. If the top were 10, a player at 9 would get next 10 and
    // the text with the missing sum, and a player at 10 would get next 10 and lab_full.
    const next = Math.min(vip + 1, VIPProxy.maxVipLevel);
    const total = RechargeProxy.rechargeValues;
    // The table must have a row for each level up to the top, or this lookup fails.
    const needed = tables.vip.rewards.get(next)!.money;
    this.lab_vipLv.text = `${vip}`;
    this.lab_full.visible = vip === next;
    this.lab_money.visible = vip < next;
    this.lab_money.text = `再充值${GameTool.formatMoney(needed - total)}即可成为VIP${next}`;
    this.lab_progress.text = `${GameTool.exchangeMoney(total)}/${GameTool.exchangeMoney(needed)}`;
    // The total can exceed what the top level needs, so the share is capped. 300 of 1200 gives
    // 0.25, and 1500 of 1200 gives 1.
    this.progress_rmb.value = Math.min(1, total / needed);
  }

  private showView(level: number): void {
    const page = GameData.tables.vip.rewards.get(level);
    // A level without a row in the table leaves the current page untouched.
    if (!page) return;
    // Set before refreshView, which reads it for the buttons.
    this.pageLevel = level;
    this.lab_type.text = `VIP${level}特权`;
    this.lab_reward.text = `VIP${level}礼包`;
    this.lab_content.text = withBreaks(format(page.description));
    // Without this a new level's text would open at the scroll position of the previous one.
    this.panel_content.vScrollBar.value = 0;
    showNamedGifts(this.list_gift, vipGift(GameData.tables, level)!);
    this.refreshView();
  }
}

/**
 * A purchase can change the level and the progress, and a claim changes the gift button. Both need
 * only refreshView, as the page's own texts come from the tables.
 */
export class VipViewMediator extends ScreenMediator<VipView> {
  override interests = [
    on(['s2c_recharge_success_notify', 's2c_get_vip_lev_gift_response'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    VipView: Params;
  }
}
