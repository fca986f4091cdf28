// The hub of the time-limited activities. Its menu lists what runs as it opens; rows leave as their activities end.
import { TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { roundEnd } from '../../../common/rules/time-activity.ts';
import { formatDate } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import type { Node } from '../../engine/display/node.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import type { Label } from '../../engine/text/label.ts';
import type { Button } from '../../engine/widgets/button.ts';
import { type HubPage, HubScreen, HubUI } from '../../ui/common/HubScreen.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import type { PageRequest } from '../../ui/hubs.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { type ScreenName, type ScreenParams, UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { type ActivityPageParams, activityOf, checkRunning } from './page-parts.ts';

/**
 * One menu row stands for one run of an activity. The proxy keeps records by id and then by type,
 * so a row needs both to find its own.
 */
interface ActivityRow extends HubPage {
  readonly id: TimeActivityID;
  readonly type: TimeActivityType;
}

/** An activity's two rows: that of its recurring runs, then that of the first week. */
const rowsOf = (id: TimeActivityID, view: ScreenName, icon: string, title: string, firstWeekTitle = title) =>
  [TimeActivityType.background, TimeActivityType.Days].map(
    (type): ActivityRow => ({
      id,
      type,
      view,
      icon: `res/timeactivity/${icon}.png`,
      title: type === TimeActivityType.Days ? firstWeekTitle : title,
      // Looks the record up at each call, so the number stays right after a sync has put a new
      // record in place. Without a record it is 0.
      count: () => GameData.TimeActivityProxy.canGet(id, type),
    }),
  );

/** In menu order. */
const rows = [
  rowsOf(TimeActivityID.ContinuityRecharge, 'ContinuityRechargeView', 'lianchongfanli', '连充返利'),
  rowsOf(TimeActivityID.FightingTest, 'FightingTestView', 'zhanlibipin11', '战力比拼'),
  rowsOf(TimeActivityID.AddRecharge, 'AddRechargeView', 'leijichonzhi', '累计充值返利'),
  rowsOf(TimeActivityID.VitalityRebate, 'VitalityRebateView', 'tilifanli', '每日体力返利'),
  rowsOf(TimeActivityID.TimeLimitBuy, 'TimeLimitBuyView', 'xianshiqianggou', '每日限购', '限时抢购'),
  rowsOf(TimeActivityID.DailyConsume, 'DailyConsumeView', 'meirixiaofei', '每日消费返利'),
  rowsOf(TimeActivityID.AddConsume, 'AddConsumeView', 'leijixiaohao', '累计消费返利'),
].flat();

/**
 * The row itself serves as the page parameters, because it carries a `type`.
 */
const recordOf = (row: ActivityRow) => activityOf(row.id, row);
/**
 * The silent counterpart of `checkRunning`: it shows no toast, so it can be run over whole lists.
 * A row without a record counts as not running.
 */
const isRunning = (row: ActivityRow) => !!recordOf(row)?.baseData.isAvailable;

const NO_ACTIVITY = '当前暂无活动开启';
const TITLE_WITHOUT_ACTIVITY = '充值返利';

const TimeActivityUI = layout('ui.TimeActivity.TimeActivityUI', {
  ...HubUI.controls,
  img_dates: image(
    { skin: 'res/timeactivity/dates.png', centerX: 0, top: 92 },
    {
      lab_beginTime: label({ ...onPaper(23), left: 22, centerY: -1 }),
      lab_endTime: label({ ...onPaper(23), right: 22, centerY: -1 }),
    },
  ),
  lab_empty: label({ ...onColor(36), text: NO_ACTIVITY, centerX: 0, centerY: -160 }),
  btn_help: scaleButton({ skin: 'res/common/btn/bangzhu.png', right: 12, top: 10 }),
});

/**
 * `menuArr` holds the rows that may be listed, and the records behind them are read from the proxy
 * whenever they are needed. Opening, tapping and the periodic check all end in `showView` or
 * `refreshView`, which draw from that state.
 */
export class TimeActivityView extends HubScreen<ActivityRow> {
  declare readonly img_dates: Node;
  declare readonly lab_beginTime: Label;
  declare readonly lab_endTime: Label;
  declare readonly lab_empty: Label;
  declare readonly btn_help: Button;
  protected override readonly host = 'timeactivityLayer';
  /**
   * Starts as the shared list. `listPages` assigns a filtered copy and never edits the array, so
   * `rows` stays whole.
   */
  private menuArr = rows;
  /** The opener's close handler. It runs only if the hub closes on the screen that the opener led to. */
  private wayBack: { view?: ScreenName; closeHandler?: ScreenParams['closeHandler'] } = {};

  static override get ui() {
    return TimeActivityUI;
  }

  protected override createChildren(): void {
    super.createChildren();
    UIManager.addTipHelp(this.btn_help, () => this.helpText);
    GameData.ReminderProxy.registerReminder(this, 'TimeActivity', () => this.box_menu.refreshReminder());
  }

  protected override onOpened(): void {
    if (!this.selected) UIManager.showToast(NO_ACTIVITY);
  }

  /** Takes the rows of ended activities out of the menu, and moves the selection off them. */
  checkRows(): void {
    // `checkRunning` also shows the toast about the end. With nothing selected it is not called,
    // so an empty hub does not repeat the toast at every check. If the selected run has ended, the
    // first row still running takes over, or `undefined` when none is left.
    if (this.selected && !checkRunning(recordOf(this.selected))) {
      this.showView(this.listPages()[0]);
      this.box_menu.scrollToSelection();
    } else if (this.menuArr.every(isRunning)) this.refreshTime();
    else this.refreshView();
  }

  protected override listPages(): readonly ActivityRow[] {
    // Filters what the last call left, so a row that has gone does not come back to this view,
    // even if its activity starts again.
    this.menuArr = this.menuArr.filter(isRunning);
    return this.menuArr;
  }

  /** A request without a type means that of the first row. */
  protected override findRequested(pages: readonly ActivityRow[], request: Partial<PageRequest>) {
    // Two rows can share a view, so the type must match too. If the first row is of type `Days`, a
    // request for `AddRechargeView` without a type finds only the `Days` row of that view. Without
    // pages, nothing is found.
    const { type = pages[0]?.type } = (request.subViewData ?? {}) as ActivityPageParams;
    return pages.find(row => row.view === request.status && row.type === type);
  }

  protected override showView(row: ActivityRow | undefined, params?: ScreenParams | null): void {
    // A row may end between the drawing of the menu and the tap. The toast then appears and the
    // selection stays. An `undefined` row passes, because it stands for the empty hub.
    if (row && !checkRunning(recordOf(row))) return;
    // Calls without parameters, such as the one in `checkRows`, keep the way back that was stored
    // earlier.
    if (params) this.wayBack = { view: row?.view, closeHandler: params.closeHandler };
    // Only views are compared. Opened on `AddRechargeView`, the handler becomes null on
    // `VitalityRebateView` and returns when the player goes back.
    const closeHandler = row?.view === this.wayBack.view ? this.wayBack.closeHandler : null;
    // The spread comes first, so the row's own type and the chosen handler win over those in
    // `params`.
    super.showView(row, { ...params, type: row?.type, closeHandler } as ScreenParams);
  }

  override refreshView(): void {
    super.refreshView();
    this.img_title.visible = true;
    this.lab_title.text = this.selected?.title ?? TITLE_WITHOUT_ACTIVITY;
    this.lab_empty.visible = !this.selected;
    // The text is empty without a selection and for an activity without a tip, and the button is
    // hidden in both cases.
    this.btn_help.visible = this.helpText !== '';
    this.refreshTime();
  }

  private get helpText(): string {
    return (this.selected && GameData.tables.activity.helpTip.get(this.selected.id)) ?? '';
  }

  private refreshTime(): void {
    const activity = this.selected && recordOf(this.selected);
    this.img_dates.visible = !!activity;
    if (!activity) return;
    const { id, baseData } = activity;
    const showsWholeRun = id === TimeActivityID.ContinuityRecharge;
    // `roundEnd` gives the first moment after the round. One millisecond less keeps the date on
    // the last day: an end at midnight between the 7th and the 8th is shown as the 7th.
    const endTime = showsWholeRun ? roundEnd(baseData, baseData.roundCount) - 1 : baseData.endTime;
    this.lab_beginTime.text = formatDate(baseData.beginTime, '活动开始日期：MM月DD日');
    this.lab_endTime.text = formatDate(endTime, '活动截止日期：MM月DD日');
  }
}

export class TimeActivityViewMediator extends ScreenMediator<TimeActivityView> {
  /**
   * `ThisRoundIsOver` comes when a round ends but the activity goes on, so that the dates are
   * drawn again for the new round.
   */
  override interests = [on(['SECOND_LOOP', 'ThisRoundIsOver'], () => this.view.checkRows())];
}
