// The welfare hub's page that sells the month card and hands out its daily gift. Where purchases are closed, the days
// left stand in place of the price.
import { RewardStatus } from '../../../common/enums/welfare.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { box, html, image, label, panel } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { RewardRowView } from '../../ui/common/RewardRowView.ts';
import { field, onPaper, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { boardBelowScene, fixedPage, scene } from './page-parts.ts';

/**
 * `height` comes after the spread, so 900 replaces the height of `fixedPage`. The text panel lies
 * inside `img_field`, inset by 24 px at the sides, 22 at the top and 18 at the bottom; the two
 * have to be moved together.
 */
const MonthCardUI = layout('ui.Activity.MonthCardUI', {
  box_room: box(hubPageMargins, {
    box_page: box(
      { ...fixedPage, height: 900 },
      {
        img_scene: scene('res/recharge/card.png'),
        img_board: boardBelowScene(),
        img_field: image({ ...field, left: 30, right: 30, top: 334, height: 210 }),
        panel_content: panel(
          { left: 54, right: 54, top: 356, height: 170 },
          { lab_content: html({ ...onPaper(28), leading: 14, left: 0, right: 0 }) },
        ),
        lab_day: label({ ...onPaper(26), right: 40, top: 654 }),
        lab_price: label({ ...onPaper(44, TEXT_POWER), right: 380, top: 578 }),
        btn_buy: scaleButton({ ...textButton('购 买', 'orange'), width: 230, left: 350, top: 564 }),
        box_gift: view(() => RewardRowView, { centerX: 0, bottom: 36 }),
      },
    ),
  }),
});

export class MonthCardView extends screen(() => MonthCardUI) {
  protected override createChildren(): void {
    const { RechargeProxy, tables } = GameData;
    // The card is sold as an ordinary pay entry, whose first reward supplies the description. The
    // assertions need that entry and at least one reward in it; an item missing from the table
    // merely leaves the text empty.
    const card = RechargeProxy.getRechargeInfo(tables.month_card.month.requestId)!;
    const description = tables.items.items.get(card.rewards[0]!.id)?.description ?? '';
    // The label renders HTML, where a plain line feed would not break the line.
    this.lab_content.text = description.replaceAll('\n', '<br>');
    this.lab_price.text = `售价：${GameTool.formatMoney(card.price)}`;
    this.btn_buy.clickHandler = () => RechargeProxy.requestRecharge(card.payID);
    if (RechargeProxy.isClosed) {
      this.lab_price.visible = this.btn_buy.visible = false;
      // The days left move up into the row that price and button have vacated. `right` is cleared
      // so that it does not compete with `centerX`.
      Object.assign(this.lab_day, { right: undefined, centerX: 0, top: 594, fontSize: 36 });
    }
    this.refreshView();
  }

  refreshView(): void {
    const { MonthCardProxy, tables } = GameData;
    // Both conditions are needed. Someone who took the gift today and whose card has since run out
    // has `canGet()` false, yet is not shown as done, so that a tap can still lead to the hint
    // about the card.
    const isTaken = MonthCardProxy.hasCard() && !MonthCardProxy.canGet();
    // An expired card gives a negative count, which is shown as 0: -3 becomes 0.
    this.lab_day.text = `剩余天数：${Math.max(0, MonthCardProxy.VIPLeftTime())}`;
    this.box_gift.show({
      text: '每日礼包',
      rewards: tables.month_card.month.rewards,
      // Without a card the claim button shows too, and says what is missing.
      status: isTaken ? RewardStatus.ALREADY_RECEIVED : RewardStatus.RECEIVE,
      // `requestGift` checks the card and today's claim itself, so the row may offer the button in
      // either case.
      claim: () => MonthCardProxy.requestGift(),
      missLabel: '',
    });
  }
}

export class MonthCardViewMediator extends ScreenMediator<MonthCardView> {
  /**
   * A new day frees the gift again and changes the days left, so the page is redrawn then even
   * without word from the server.
   */
  override interests = [
    on(['s2c_vip_expire_time_notify', 's2c_get_vip_gift_response', 'NEW_DAY_COME'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MonthCardView: object;
  }
}
