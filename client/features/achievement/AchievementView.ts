// The daily hub's second tab: the achievements as maps and lists, above the point bar.
import { AchieveType } from '../../../common/enums/achievement.ts';
import type { AchievementTplInfo } from '../../../common/tables/achievement.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { box, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import type { Tabs } from '../../engine/widgets/tabs.ts';
import { mark } from '../../ui/badges.ts';
import { byClaimState, rewardStatusOf } from '../../ui/common/RewardRowView.ts';
import { onColor } from '../../ui/common/styles.ts';
import { dailyPageArea, TaskItemView } from '../../ui/common/TaskItemView.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { AchievementMapView } from './AchievementMapView.ts';
import { PointBarView } from './PointBarView.ts';

/** The series of each main tab. On the two map tabs, each button shows one of them. */
const SERIES_BY_TAB: readonly (readonly number[])[] = [
  [AchieveType.HeroSSR, AchieveType.HeroSR, AchieveType.HeroR],
  [AchieveType.Adventure, AchieveType.DreamLand, AchieveType.Planet],
  [AchieveType.PlatformFriend],
  [AchieveType.EquipBlue, AchieveType.EquipPurple, AchieveType.EquipOrange, AchieveType.EquipRed],
];

/**
 * The map and the list fill the same area, between the main tabs and the point bar; refreshView
 * shows just one of them at a time.
 */
const page = { left: 0, right: 0, top: 72, bottom: 116 };

const mainTab = (text: string) =>
  scaleButton({
    skin: 'res/achievement/yeqian.png',
    stateNum: 2,
    sizeGrid: '0,34,0,34',
    label: text,
    labelStyle: { ...onColor(30), centerY: -3 },
  });
/**
 * Buttons stand 92 apart, at 0, 92 and 184, in the order of the series in SERIES_BY_TAB. Changing
 * one order without the other would open the wrong map.
 */
const seriesButton = (picture: string, index: number) =>
  scaleButton({ skin: `res/achievement/${picture}.png`, stateNum: 2, y: index * 92 });
const seriesButtons = (first: string, second: string, third: string) =>
  tabs(
    { x: 10, y: 88 },
    { item0: seriesButton(first, 0), item1: seriesButton(second, 1), item2: seriesButton(third, 2) },
  );

const AchievementUI = layout('ui.Achievement.AchievementUI', {
  box_view: box(
    {},
    {
      box_page: box(dailyPageArea, {
        tab_view: tabs(
          {},
          { item0: mainTab('英雄'), item1: mainTab('关卡'), item2: mainTab('好友'), item3: mainTab('装备') },
        ),
        box_map: view(() => AchievementMapView, page),
        list_achievement: list(() => TaskItemView, { ...page, columns: 1, gap: 2 }),
        tab_heroquality: seriesButtons('ssr', 'sr', 'r'),
        tab_adventure: seriesButtons('maoxian', 'mengjing', 'xingqiu'),
        img_achievebadge: scaleButton({ skin: 'res/achievement/chenghao.png', x: 2, bottom: -2 }),
        box_pointBar: view(() => PointBarView, { right: 0, bottom: 0 }),
      }),
    },
  ),
});

interface Params {
  /** The main tab to show first. */
  selectedIndex?: number;
}

export class AchievementView extends screen(() => AchievementUI)<Params> {
  protected override createChildren(): void {
    this.arrangeTabs();
    for (const buttons of this.seriesButtons) {
      // Selected before the handler is attached, so this first choice does not draw the page while
      // the children are still being set up.
      buttons.selectedIndex = 0;
      buttons.selectHandler = () => this.refreshView();
    }
    this.tab_view.selectHandler = () => this.showTab();
    this.img_achievebadge.clickHandler = () => UIManager.startup('AchievementActivationView');
    // The key must match, letter for letter, the one AchievementProxy passes to changeValue;
    // otherwise the marks on the tabs would no longer follow new achievements and claims.
    GameData.ReminderProxy.registerReminder(this, 'Achievemnt', () => this.refreshReminder());
  }

  protected override onOpen(): void {
    // The answer arrives later and reaches refreshView through the mediator, which then places the
    // friends on a map that may already be on screen.
    GameData.AchievementProxy.requestFriendStatus();
    // Nothing else in this method draws the page: the selection does it by way of showTab, so the
    // handler has to be attached by now.
    this.tab_view.selectedIndex = this.params.selectedIndex ?? 0;
    this.refreshReminder();
  }

  /** The buttons of the map tabs, by the index of the main tab. */
  private get seriesButtons(): readonly Tabs[] {
    // Main tabs 2 and 3 have no entry here, and the undefined they yield is how refreshView tells
    // a list tab from a map tab.
    return [this.tab_heroquality, this.tab_adventure];
  }

  /** An edition without platform friends has no friend tab, and the other three share its room. */
  private arrangeTabs(): void {
    // The tab is hidden, not removed, so the equipment tab keeps index 3 and still matches its
    // entry in SERIES_BY_TAB.
    this.tab_view.in.item2.visible = GameTool.EnablePlatformFriend;
    const shown = this.tab_view.items.filter(({ visible }) => visible);
    // Rounded down so that the tabs never exceed the area. If it were 640 wide, four tabs would
    // get 160 each, and three would get 213 with one pixel left over.
    const width = Math.floor(dailyPageArea.width / shown.length);
    for (const [index, tab] of shown.entries()) Object.assign(tab, { x: index * width, width });
  }

  /**
   * Refreshes without isUpdate, so a map scrolls to the player. A list goes back to its top and
   * slides in instead; the early return spares the map tabs that part.
   */
  private showTab(): void {
    this.refreshView();
    if (!this.list_achievement.visible) return;
    this.list_achievement.scrollTo(0);
    UIManager.listItemSlide(this.list_achievement);
  }

  override refreshSoon(): void {
    // Passes true because this refresh does not come from a choice of tab, so the map must not
    // jump away from where the player has scrolled it.
    clock.atFrameEnd(this, this.refreshView, [true]);
  }

  /** With `isUpdate` the map keeps its scroll position. */
  refreshView(isUpdate = false): void {
    const { AchievementProxy } = GameData;
    const tab = this.tab_view.selectedIndex;
    const [series, buttons] = [SERIES_BY_TAB[tab]!, this.seriesButtons[tab]];
    this.box_pointBar.refresh();
    // On a list tab buttons is undefined, which equals neither group, so both are hidden.
    for (const each of this.seriesButtons) each.visible = each === buttons;
    this.box_map.visible = !!buttons;
    this.list_achievement.visible = !buttons;
    // A map shows the one series of the selected button: main tab 1 with its second button gives
    // DreamLand. A list takes all series of its tab together, so the equipment tab mixes its four
    // colours.
    if (buttons) this.box_map.show(AchievementProxy.getAchievementInfos([series[buttons.selectedIndex]!]), isUpdate);
    else this.showList(AchievementProxy.getAchievementInfos(series));
  }

  private showList(achievements: readonly AchievementTplInfo[]): void {
    const { AchievementProxy } = GameData;
    const easiestFirst = achievements.toSorted((a, b) => b.positionIndex - a.positionIndex);
    const rows = byClaimState(easiestFirst, ({ id }) => rewardStatusOf(AchievementProxy.getStatus(id)));
    this.list_achievement.show(rows, (row, achievement) =>
      row.show({
        desc: achievement.desc,
        reward: achievement.rewards[0]!,
        progress: AchievementProxy.getProgress(achievement),
        goal: achievement.needTimes,
        status: AchievementProxy.getStatus(achievement.id),
        go: () => this.goEarn(achievement),
        // The proxy marks the claim before the server answers, so a second tap finds the
        // achievement already rewarded and sends nothing.
        claim: () => AchievementProxy.requestAchievementReward(achievement),
      }),
    );
  }

  /** Leaves the hub for the screen where an achievement is earned. Closing that screen leads back to this tab. */
  private goEarn({ achieveType }: AchievementTplInfo): void {
    // Read now rather than in closeHandler, which runs after the hub, and this view with it, may
    // have been closed.
    const subViewData = { selectedIndex: this.tab_view.selectedIndex };
    const closeHandler = () => UIManager.startup('DailyView', { selectedIndex: 1, subViewData });
    // Only list rows lead here, from the friend and equipment tabs, so every series other than
    // PlatformFriend is an equipment one.
    const target = achieveType === AchieveType.PlatformFriend ? 'InviteFriendView' : 'EquipDungeonView';
    // The hub closes only if the target screen did start; otherwise the player stays on this tab.
    if (UIManager.startup(target, { closeHandler })) UIManager.shutdown('DailyView');
  }

  private refreshReminder(): void {
    const hasClaimable = (series: readonly number[]) => GameData.AchievementProxy.countClaimable(series) > 0;
    for (const [tab, series] of SERIES_BY_TAB.entries()) {
      mark(this.tab_view.items[tab]!, hasClaimable(series));
      // A claimable DreamLand achievement marks main tab 1 and the second button of its group.
      // List tabs have no group, and the optional call skips them.
      this.seriesButtons[tab]?.items.forEach((button, index) => {
        mark(button, hasClaimable([series[index]!]));
      });
    }
  }
}

/**
 * Each of these messages can change what the page shows while the player is looking at it, so all
 * of them refresh with true and leave the map's scroll position alone.
 */
export class AchievementViewMediator extends ScreenMediator<AchievementView> {
  override interests = [
    on(
      [
        's2c_achievement_data_notify',
        's2c_achievement_complete_response',
        's2c_achievement_get_reward_response',
        's2c_achievement_get_point_reward_response',
        's2c_achievement_get_friend_pos_response',
      ],
      () => this.view.refreshView(true),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AchievementView: Params;
  }
}
