// The seven-day targets: a strip of days below, the day's lists as tabs above, and the selected list between them.
import { ServerOpenQuestType, TaskStatus } from '../../../common/enums/welfare.ts';
import { formatDate } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { HubMenuView } from '../../ui/common/HubMenuView.ts';
import { HubUI } from '../../ui/common/HubScreen.ts';
import { ListTabView } from '../../ui/common/ListTabView.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { byClaimState, RewardRowView, rewardStatusOf } from '../../ui/common/RewardRowView.ts';
import { onColor, title } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { HalfPriceView } from './HalfPriceView.ts';
import type { ServerOpenTargetProxy } from './ServerOpenTargetProxy.ts';

/**
 * One target as getTargetInfo returns it, with the empty result taken out. It is derived from the
 * proxy's method, so a change there shows up here as a type error.
 */
type Target = NonNullable<ReturnType<ServerOpenTargetProxy['getTargetInfo']>>;

/**
 * Recharge amounts are counted in hundredths, so progressText divides both progress and goal by
 * this before it formats them.
 */
const FEN_PER_YUAN = 100;
const { img_wallpaper, img_awning, btn_close } = HubUI.controls;

const ServerOpenTargetUI = layout('ui.ServerOpenTarget.ServerOpenTargetUI', {
  img_wallpaper,
  img_banner: image(
    { skin: 'res/serveropentarget/qiri.png', centerX: 0, top: hubPageMargins.top },
    {
      box_hero: view(() => RankedHeroView, { x: 500, y: 78, scaleX: 0.3, scaleY: 0.3 }),
      lab_activitydeadline: label({ ...onColor(23), x: 28, y: 200 }),
      lab_rewarddeadline: label({ ...onColor(23), x: 28, y: 234 }),
    },
  ),
  list_type: list(() => ListTabView, { repeatY: 1, gap: 4, width: 668, centerX: 0, top: 392 }),
  list_rewards: list(() => RewardRowView, { columns: 1, gap: 2, centerX: 0, top: 470, bottom: hubPageMargins.bottom }),
  box_halfprice: view(() => HalfPriceView, { centerX: 0, top: 510 }),
  box_menu: view(() => HubMenuView, { left: 0, right: 0, bottom: 0 }),
  img_awning,
  img_title: title('七日目标', { width: 440, top: 10 }),
  btn_close,
});

/**
 * A status other than Running reads as completed, whether or not the reward has been claimed. An
 * arena target shows the place reached and no goal. The rest show progress against goal: a
 * recharge target with progress 600 and goal 3000 passes 6 and 30 to numberFormat. An empty number
 * array counts as a goal of 0.
 */
function progressText({ type, status, progress, number: [goal = 0] }: Target): string {
  if (status !== TaskStatus.Running) return '（已完成）';
  if (type === ServerOpenQuestType.ArenaRanking) return `（已到达${progress}名）`;
  const unit = type === ServerOpenQuestType.TotalRecharge ? FEN_PER_YUAN : 1;
  return `（${numberFormat(progress / unit)}／${numberFormat(goal / unit)}）`;
}

/** Where the player was, for the return from a target's screen. */
interface Kept {
  menuIndex: number;
  typeIndex: number;
  rewardScrollBarValue: number;
}

/**
 * Control runs one way: select stores the day and the tab, refreshView redraws the menu and the
 * tabs from them, and showTargets fills the area below. Messages from the server enter at
 * refreshView, so they redraw the screen without changing the player's choice of day.
 */
export class ServerOpenTargetView extends screen(() => ServerOpenTargetUI)<{ isBack?: boolean }, Kept> {
  /**
   * Counts from 0, while the days of the table count from 1. refreshView adds 1 to get the day,
   * and the menu's callback takes 1 away again.
   */
  private menuIndex = 0;
  private typeIndex = 0;

  /**
   * Sets the parts that refreshView does not touch: the close button, the hero and the two
   * deadlines.
   */
  protected override createChildren(): void {
    const { dates, rewardHeroID: heroID } = GameData.ServerOpenTargetProxy;
    this.btn_close.clickHandler = () => this.leave();
    this.box_hero.reset(heroID, true, () => UIManager.startup('HeroPreviewView', { heroID }));
    this.lab_activitydeadline.text = `活动截止日期：${formatDate(dates.activityDeadTime, 'MM月DD日')}`;
    this.lab_rewarddeadline.text = `领奖截止日期：${formatDate(dates.rewardDeadTime, 'MM月DD日')}`;
  }

  protected override onOpened(): void {
    const { ServerOpenTargetProxy, tables } = GameData;
    // Kept values count only on a return. A fresh opening gets an empty object, so the fallbacks
    // below choose today, the first tab and the top of the list.
    const kept = this.params.isBack ? this.viewData : {};
    // The day index can run past the end of the table, so it is held at the last day. With seven
    // days, an index of 9 becomes 6.
    const today = Math.min(ServerOpenTargetProxy.dates.currDayIndex, tables.open_service.days.size - 1);
    this.select(kept.menuIndex ?? today, kept.typeIndex ?? 0, kept.rewardScrollBarValue);
    // Must follow select, because the menu learns its selection from the show call in refreshView.
    this.box_menu.scrollToSelection();
  }

  /**
   * Writes into the existing viewData object, from which onOpened reads when isBack is set.
   */
  protected override onClose(): void {
    const { menuIndex, typeIndex, list_rewards } = this;
    Object.assign(this.viewData, { menuIndex, typeIndex, rewardScrollBarValue: list_rewards.scrollBar.value });
  }

  /**
   * Redraws everything from the proxies for the stored day and tab. It sets no scroll position
   * itself; select does that, so a redraw caused by a message does not ask for a jump to the top.
   */
  refreshView(): void {
    const { ServerOpenTargetProxy, ReminderProxy, tables } = GameData;
    // The menu selects by position, while its callback computes day - 1. The two agree as long as
    // the keys of the table run 1, 2, 3 and so on, in that order.
    const days = Array.from(tables.open_service.days.keys(), day => ({
      day,
      icon: `res/serveropentarget/${day}.png`,
      // A function rather than a number, so the count is read from the reminders at the time it is
      // called.
      count: () => ReminderProxy.getServerOpenTargetByDay(day),
    }));
    // A change of day keeps the tab index, which is then fitted to the new day below, and starts
    // the list at the top because no scroll position is passed.
    this.box_menu.show(days, this.menuIndex, ({ day }) => this.select(day - 1, this.typeIndex));

    const day = this.menuIndex + 1;
    const lists = ServerOpenTargetProxy.getTargetDayInfo(day);
    // Days may differ in their number of lists. Coming from tab 3 to a day with two lists selects
    // tab 1, the last one there.
    this.typeIndex = Math.min(this.typeIndex, lists.length - 1);
    this.list_type.show(lists, (cell, { title }, index) => {
      const hasDot = ReminderProxy.getServerOpenTargetByDayAndType(day, index) > 0;
      cell.show(title, index === this.typeIndex, hasDot, () => this.select(this.menuIndex, index));
    });
    // A missing list gives no ids, and an id without target info is dropped, since flatMap
    // flattens the empty array to nothing.
    const ids = lists[this.typeIndex]?.ids ?? [];
    this.showTargets(ids.flatMap(id => ServerOpenTargetProxy.getTargetInfo(id) ?? []));
  }

  /**
   * The order matters: the fields are set first because refreshView reads them, and the scroll
   * position comes after the list has its new rows.
   */
  private select(menuIndex: number, typeIndex: number, scrollPosition = 0): void {
    this.menuIndex = menuIndex;
    this.typeIndex = typeIndex;
    this.refreshView();
    this.list_rewards.scrollBar.value = scrollPosition;
    UIManager.listItemSlide(this.list_rewards);
  }

  /**
   * The first target decides the form of the whole list. If it is a half-price offer, the offer's
   * panel replaces the rows, and further targets in that list are not shown.
   */
  private showTargets(targets: readonly Target[]): void {
    const { ServerOpenTargetProxy } = GameData;
    const offer = targets[0]?.type === ServerOpenQuestType.HalfBuy ? targets[0] : undefined;
    this.box_halfprice.visible = !!offer;
    if (offer) this.box_halfprice.show(offer.number[0]!, ServerOpenTargetProxy.hasOpen(offer.id));

    // An offer passes an empty array, which clears the rows of the tab shown before, so they do
    // not remain beside the panel.
    const rows = offer ? [] : byClaimState(targets, ({ status }) => rewardStatusOf(status));
    this.list_rewards.show(rows, (cell, target) => {
      // An unfinished login target was missed, or its day is yet to come: there is nowhere to go for it.
      const isLogin = target.type === ServerOpenQuestType.LoginServer;
      // For a login target go is undefined. For the others this screen closes only if goto returns
      // a truthy value, so a jump that opens nothing leaves the player here.
      cell.show({
        text: target.desc + progressText(target),
        rewards: target.rewards,
        status: rewardStatusOf(target.status),
        isLocked: !ServerOpenTargetProxy.hasOpen(target.id),
        // Only sends the request. The row changes once the response has updated the proxy and the
        // mediator has called refreshView.
        claim: () => ServerOpenTargetProxy.requestReward(target.id),
        missLabel: isLogin ? '未完成' : '前 往',
        go: isLogin ? undefined : () => ServerOpenTargetProxy.goto(target.type) && UIManager.shutdown(this),
      });
    });
  }
}

export class ServerOpenTargetViewMediator extends ScreenMediator<ServerOpenTargetView> {
  /**
   * refreshView reads the proxies and not the message, so a message must already have been applied
   * to them when this callback runs.
   */
  override interests = [
    on(
      [
        's2c_get_seven_day_quest_reward_response',
        's2c_seven_day_shop_buy_response',
        's2c_seven_day_quest_data_notify',
        'NEW_DAY_COME',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ServerOpenTargetView: { isBack?: boolean };
  }
}
