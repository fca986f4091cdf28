/*
 * Shows the hub's entries as a column of cards and starts the screen of the card that is tapped.
 * ActivityDungeonView passes HUB_ENTRIES to its list, and each cell's show reads the unlock state,
 * the used times and the badge count from the proxies at that moment. Cells do not follow later
 * changes by themselves, so the reminders and the mediator's messages call refreshView, which
 * draws every card again.
 */
import { GuideActionCustom } from '../../../common/enums/guide.ts';
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { box, column, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { mark } from '../../ui/badges.ts';
import { currencyBar } from '../../ui/common/frames.ts';
import { onColor, shade, textButton } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { cardPicture } from './checkpoint-card.ts';
import { darkStrip, lockStrip } from './DailyDungeonUI.ts';
import { HUB_ENTRIES, type HubEntry } from './hub-entries.ts';
import { resumeTutorial } from './tutorial-steps.ts';

const OPEN_TRACKING_ID = 107000;
/**
 * One strip style serves both image strips of a card, so a change here alters the two together.
 */
const strip = { ...darkStrip, width: 296, height: 40 };
/**
 * A function, so that each strip gets a label description of its own.
 */
const line = () => label({ ...onColor(24), x: 14, centerY: 0 });

/**
 * The two spreads add the controls that the view uses but that are not named here, among them
 * img_bg, box_lock and lab_limit.
 */
const ActivityDungeonItemUI = layout(
  'ui.Dungeon.ActivityDungeonItemUI',
  {
    ...cardPicture(),
    lab_name: label({ ...onColor(44), x: 30, y: 28 }),
    box_open: column(
      { x: 26, bottom: 28, gap: 6 },
      { img_times: image(strip, { lab_times: line() }), img_note: image(strip, { lab_reward: line() }) },
    ),
    ...lockStrip(),
  },
  { width: 676, height: 228 },
);

/**
 * A cell can be shown again with another entry, so show has to set everything that depends on the
 * entry, including what the previous one left behind.
 */
class ActivityDungeonItemView extends viewOf(() => ActivityDungeonItemUI) {
  /**
   * The entry shown last; undefined until the first show, and a tap does nothing until then.
   */
  private entry: HubEntry | undefined;

  protected override createChildren(): void {
    // Reads the entry at the time of the tap, so one handler is enough however often the cell is
    // filled again.
    onTap(this, () => this.entry && UIManager.startup(this.entry.screen));
  }

  show(entry: HubEntry): void {
    const { DungeonProxy, GuideProxy, SystemProxy } = GameData;
    const { name, picture, screen, countedKind, note, count, tutorialStep } = entry;
    // The unlock rule is found through the name of the screen, so an entry's screen must be one
    // that SystemProxy knows.
    const unlock = SystemProxy.getSystemModuleByViewCls(screen);
    this.entry = entry;
    this.img_bg.skin = `res/activitydungeon/${picture}.png`;
    this.lab_name.text = name;
    this.box_open.visible = unlock.isOpen();
    // The lock strip and the grey tint go together, and box_open is their opposite: a locked card
    // shows its level in place of the times and the note.
    this.gray = this.box_lock.visible = !unlock.isOpen();
    this.lab_limit.text = `${unlock.openLv}级开放`;
    this.lab_reward.text = note();
    // An entry without a counted kind has no limit to show. With one, 1 of 3 plays used reads 1/3:
    // the used times come first, then the total.
    this.img_times.visible = !!countedKind;
    if (countedKind) {
      this.lab_times.text = `今日已挑战次数：${DungeonProxy.getUsedTimes(countedKind)}/${DungeonProxy.getTimes(countedKind)}`;
    }
    mark(this, count(), { right: 2, y: 2 });
    // Removes the registration of an earlier show before a new one is made, since show runs at
    // each refresh and the new entry may have no tutorial step.
    GuideProxy.unregisterGuide(this);
    if (tutorialStep) GuideProxy.registerGuide(tutorialStep, this, { handler: () => UIManager.startup(screen) });
  }
}

const ActivityDungeonUI = layout('ui.Dungeon.ActivityDungeonUI', {
  box_bg: box({}, { img_maskbg: shade(0.8) }),
  box_view: box(
    {},
    {
      list_dungeon: list(() => ActivityDungeonItemView, { columns: 1, gap: 6, centerX: 0, top: 88, bottom: 124 }),
      btn_close: scaleButton({ ...textButton('离 开', 'orange'), width: 220, centerX: 0, bottom: 28 }),
      box_topmenu: currencyBar(),
    },
  ),
});

interface Params {
  /** Makes the hint finger point at the equipment dungeon. */
  guideAction?: GuideActionCustom;
}

/** The hub of everything that can be played a few times a day. */
export class ActivityDungeonView extends screen(() => ActivityDungeonUI)<Params> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.box_topmenu.setItem(SystemID.GOLD, SystemID.VITALITY);
    // The badge counts are read only in show, so a changed reminder has to redraw the list.
    GameData.ReminderProxy.registerReminder(this, 'GrabbingMine', () => this.refreshView());
    GameData.ReminderProxy.registerReminder(this, 'WorldBoss', () => this.refreshView());
    // Fills the list now, so that onOpened finds a first cell to point at.
    this.refreshView();
  }

  protected override onOpened(): void {
    resumeTutorial();
    const first = this.list_dungeon.cellAt(0);
    // The finger goes to the first cell whatever it shows, so this hint depends on the order of
    // HUB_ENTRIES.
    if (first && this.params.guideAction === GuideActionCustom.GetEquip) GameData.GuideProxy.startupSpecialGuide(first);
    GameData.SDKProxy.statEventTracking(OPEN_TRACKING_ID, 0);
  }

  refreshView(): void {
    this.list_dungeon.show(HUB_ENTRIES, (cell, entry) => cell.show(entry));
  }
}

export class ActivityDungeonViewMediator extends ScreenMediator<ActivityDungeonView> {
  /**
   * After these messages the used times, totals or badges may differ from those on the cards. The
   * new day is among them because the counts are for today.
   */
  override interests = [
    on(
      [
        's2c_play_dungeon_ret',
        's2c_syn_dungeon_times',
        's2c_dungeon_refresh_info_ret',
        's2c_recharge_success_notify',
        'NEW_DAY_COME',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ActivityDungeonView: Params;
  }
}
