// The welfare hub's first page: the week's calendar, below the milestones of the month.
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { byClaimState, RewardRowView, rowCard } from '../../ui/common/RewardRowView.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { intToChinese } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';

/**
 * Matched to the milestones by position, not by day. A milestone beyond the fourth gets an empty
 * skin instead of a wrong path.
 */
const giftPictures = ['liwu', 'liwu-1', 'liwu', 'liwu-2'];
/** Each of the four milestones stands at the end of its quarter of the bar. */
const MILESTONE_STEP_PX = 134;

/**
 * As wide as one step, so cells laid side by side without a gap keep the milestones one step
 * apart. The tick ignores the mouse, so it does not take clicks meant for the gift beneath it.
 */
const SignInDaysItemUI = box(
  { width: MILESTONE_STEP_PX, height: 116 },
  {
    img_item: scaleButton({ width: 84, height: 84, centerX: 0 }),
    img_claimed: image({ skin: 'res/signin/tick.png', x: 80, y: 44, mouseEnabled: false }),
    lab_day: label({ ...onPaper(23), centerX: 0, y: 86 }),
  },
);

/**
 * The offsets of list_total and progress_day belong together. The first cell has its centre at 94
 * + 67 = 161, and a quarter of the 546 pixel bar ends at 26 + 136.5 = 162.5. Moving or resizing
 * one without the other parts the gifts from the bar.
 */
const SignInUI = layout('ui.Activity.SignInUI', {
  box_room: box(hubPageMargins, {
    img_header: image(
      { skin: 'res/signin/header.png', centerX: 0, top: 0 },
      {
        row_title: row(
          { x: 28, y: 34, align: 'middle' },
          { lab_daily: label({ ...onColor(44), text: '每日需' }), img_sign: image({ skin: 'res/signin/qiandao.png' }) },
        ),
        lab_warning: label({ ...onColor(28), text: '漏签将重置到第一天', x: 30, y: 140 }),
      },
    ),
    box_total: image(
      { ...rowCard, width: 642, height: 180, centerX: 0, top: 232 },
      {
        lab_heading: label({ ...onPaper(26), text: '累积签到奖励', x: 24, y: 14 }),
        lab_total: label({ ...onPaper(23), x: 28, y: 130 }),
        progress_day: maskProgress({
          skin: 'res/common/bg/jindu.png',
          sizeGrid: '0,16,0,16',
          x: 26,
          y: 76,
          width: 546,
        }),
        list_total: list(SignInDaysItemUI, { repeatY: 1, x: 94, y: 44, width: 4 * MILESTONE_STEP_PX }),
      },
    ),
    list_day: list(() => RewardRowView, { columns: 1, gap: 2, centerX: 0, top: 416, bottom: 0 }),
  }),
});

export class SignInView extends screen(() => SignInUI) {
  /**
   * The lists are filled here, so onOpened has rows to slide in.
   */
  protected override createChildren(): void {
    this.refreshView();
  }

  protected override onOpened(): void {
    UIManager.listItemSlide(this.list_day);
  }

  refreshView(): void {
    const { SignInProxy, tables } = GameData;
    const { dailyReward, totalReward, totalPeriod } = tables.sign;
    const { totalSignDays } = SignInProxy;
    // The bar takes a fraction: 15 days of a period of 30 give 0.5.
    this.progress_day.value = totalSignDays / totalPeriod;
    this.lab_total.text = `${totalSignDays}/${totalPeriod}`;

    this.list_total.show([...totalReward], ({ in: cell }, [day, rewards], index) => {
      // A milestone is ticked as soon as the total reaches its day. Its rewards come with the
      // sign-in itself, in SignInProxy.signIn, so a gift has no claim of its own and a click opens
      // just a preview.
      const rewarded = totalSignDays >= day;
      cell.lab_day.text = `第${day}天`;
      cell.img_claimed.visible = rewarded;
      cell.img_item.skin = giftPictures[index] ? `res/signin/${giftPictures[index]}.png` : '';
      cell.img_item.clickHandler = () => UIManager.startup('RewardPreviewView', { rewards, rewarded });
    });

    // With two days claimed and today's sign-in still open, days 1 and 2 are ALREADY_RECEIVED, day
    // 3 is RECEIVE and the later ones are MISS. The status is asked for again in each cell, so
    // order and display rest on the same rule.
    const days = byClaimState(dailyReward, ([day]) => SignInProxy.getDayStatus(day));
    this.list_day.show(days, (cell, [day, rewards]) =>
      cell.show({
        text: `第${intToChinese(day)}天`,
        rewards,
        status: SignInProxy.getDayStatus(day),
        // The request names no day. That suffices because getDayStatus gives RECEIVE to one day at
        // most, the one after dailySignDays.
        claim: () => SignInProxy.requestSignIn(),
        missLabel: '未完成',
      }),
    );
  }
}

export class SignInViewMediator extends ScreenMediator<SignInView> {
  /**
   * The first message follows a claim, which signIn counts on the client; the second brings the
   * server's own counters. Both change what refreshView reads.
   */
  override interests = [on(['s2c_daily_sign_response', 's2c_daily_sign_data_notify'], () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    SignInView: object;
  }
}
