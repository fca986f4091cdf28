// The daily hub: a board with two tabs. Each tab is a screen of its own with `layer: 'dailyShowLayer'`.
import { GameData } from '../../app/GameData.ts';
import { box, image, tabs } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { mark } from '../../ui/badges.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { board, shade, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const tabScreens = ['TaskView', 'AchievementView'] as const;

const tab = (picture: string, x: number) => scaleButton({ skin: `res/daily/${picture}.png`, stateNum: 2, x });

const DailyUI = layout('ui.Task.DailyUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      img_header: image({ skin: 'res/daily/header.png', centerX: 0, top: 4 }),
      box_background: image(
        { ...board, width: 700, centerX: 0, top: 190, bottom: 66 },
        {
          img_title: title('日 常'),
          tab_view: tabs({ x: 112, y: 56 }, { item0: tab('meirirenwu', 0), item1: tab('chengjiujiangli', 246) }),
          btn_close: closeButton({ right: -6, top: -20 }),
        },
      ),
      box_show: box({ fill: true, mouseThrough: true }),
    },
  ),
});

interface Params {
  /** 0 for the tasks, 1 for the achievements. */
  selectedIndex?: number;
  /** What the first tab's screen is opened with. */
  subViewData?: object;
}

export class DailyView extends screen(() => DailyUI)<Params> {
  private currViewCls: (typeof tabScreens)[number] | undefined;

  protected override createChildren(): void {
    const { ReminderProxy } = GameData;
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.tab_view.selectHandler = index => this.showTab(index);
    ReminderProxy.registerReminder(this, 'TASK', () => this.refreshReminder());
    ReminderProxy.registerReminder(this, 'Achievemnt', () => this.refreshReminder());
    this.refreshReminder();
  }

  protected override onOpen(): void {
    UIManager.dailyShowLayer = this.box_show;
    this.tab_view.selectedIndex = this.params.selectedIndex ?? 0;
  }

  /** The tab's screen closes only now, so that it slides out with the board. */
  protected override onClosed(): void {
    if (UIManager.dailyShowLayer !== this.box_show) return;
    if (this.currViewCls) UIManager.shutdown(this.currViewCls);
    UIManager.dailyShowLayer = null;
  }

  /** If the tab's screen does not open, the selection returns to the former tab, or to the tasks. */
  private showTab(index: number): void {
    const [former, view] = [this.currViewCls, tabScreens[index]!];
    if (view === former) return;
    const { subViewData } = this.params;
    this.params.subViewData = undefined;
    if (UIManager.startup(view, subViewData)) {
      if (former) UIManager.shutdown(former);
      this.currViewCls = view;
    } else this.tab_view.selectedIndex = former ? tabScreens.indexOf(former) : 0;
  }

  private refreshReminder(): void {
    mark(this.item0, GameData.ReminderProxy.getTask() > 0);
    mark(this.item1, GameData.ReminderProxy.getAchievement() > 0);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DailyView: Params;
  }
}
