/*
 * Hosts one upgrade page at a time above the hero strip. Opening the screen sets the tab index,
 * the tab handler calls `select`, and `select` builds the page and draws it through `change`.
 * Picking another hero in the strip also ends in `change`, while reminders, server messages and
 * local upgrades ask for a redraw through `refreshSoon`.
 */
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { box, tabs } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { make } from '../../engine/layout/view.ts';
import { backButton, currencyBar } from '../../ui/common/frames.ts';
import { background } from '../../ui/common/scene-controls.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { type GrowthTab, type HeroStrongViewType, isGrowthOpen } from './growth.ts';
import { HeroBreakTab } from './HeroBreakTab.ts';
import { HeroLevelTab } from './HeroLevelTab.ts';
import { HeroSrocllView } from './HeroSrocllView.ts';
import { HeroStarTab } from './HeroStarTab.ts';
import { growthChanges, heroMessages } from './refresh-triggers.ts';

/**
 * The order must match `HeroStrongViewType` and the items of `tab_type`, because one index is used
 * for all three.
 */
const pages: readonly (new () => GrowthTab)[] = [HeroLevelTab, HeroStarTab, HeroBreakTab];

const tab = (name: string, place: number) =>
  scaleButton({ skin: `res/herostrong/${name}.png`, stateNum: 2, x: 206 * place });

const HeroStrongUI = layout('ui.Hero.HeroStrongUI', {
  img_bg: background('res/scenebg/maochangjing2.jpg'),
  box_page: box({ width: 720, centerX: 0, top: 176, bottom: 170 }),
  box_topmenu: currencyBar(),
  btn_close: backButton(),
  tab_type: tabs({ centerX: 0, top: 88 }, { item0: tab('dengji', 0), item1: tab('xingji', 1), item2: tab('tupo', 2) }),
  box_list: view(() => HeroSrocllView, { left: 0, right: 0, bottom: 8 }),
});

/** The hero upgrade screen, with tabs for levels, stars and breakthroughs. */
export class HeroStrongView extends screen(() => HeroStrongUI)<{ type: HeroStrongViewType }> {
  private page: GrowthTab | null = null;
  /** The `HeroStrongViewType` of the open tab; -1 before the first is selected. */
  private type = -1;

  /**
   * The handlers have to be in place before `onOpen`, since setting the tab index there is what
   * creates the first page.
   */
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.tab_type.selectHandler = index => this.select(index as HeroStrongViewType);
    this.box_list.refreshHandler = () => this.change();
    for (const type of growthChanges) GameData.ReminderProxy.registerReminder(this, type, () => this.refreshSoon());
    GameData.GuideProxy.registerGuide('heroLevels.close', this.btn_close);
  }

  protected override onOpen(): void {
    this.tab_type.selectedIndex = this.params.type;
  }

  protected override onOpened(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }

  /**
   * Level-ups still queued when the screen closes go out here, as no later hero or tab change on
   * this screen would send them.
   */
  protected override onClose(): void {
    GameData.StepProxy.send();
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }

  /**
   * Without a selected hero the page is hidden rather than drawn, but the currency bar, the strip
   * and the tabs are still updated. The tabs are tested without an alert, so a redraw shows no
   * toasts.
   */
  refreshView(): void {
    const { detailHero } = GameData.HeroDetailProxy;
    this.box_page.visible = !!detailHero;
    if (detailHero) this.page?.show(detailHero);
    this.box_topmenu.refreshView();
    this.box_list.refresh();
    for (const [type, button] of this.tab_type.items.entries()) {
      button.gray = !isGrowthOpen(type as HeroStrongViewType);
    }
  }

  private select(type: HeroStrongViewType): void {
    // Also ends the repeated call that comes from putting the index back on the open tab below.
    if (type === this.type) return;
    if (!isGrowthOpen(type, true)) {
      // Returns the highlight to the open tab. If the screen was opened on a locked tab, `type` is
      // still -1, so the index becomes 0 and the level tab, which needs level 0, opens instead.
      this.tab_type.selectedIndex = Math.max(0, this.type);
      return;
    }
    this.type = type;
    this.page?.destroy();
    const growthHandler = () => this.refreshSoon();
    // `growthHandler` and the anchors that stretch the page over `box_page` are set before
    // `change` first calls the page's `show`.
    this.page = this.box_page.addChild(Object.assign(make(pages[type]!), { top: 0, bottom: 0, growthHandler }));
    this.box_topmenu.setItem(...this.page.items);
    this.change();
  }

  /** Called when the hero or the tab changes. Sends the queued level-ups without further delay. */
  private change(): void {
    GameData.StepProxy.send();
    this.refreshView();
  }
}

export class HeroStrongViewMediator extends ScreenMediator<HeroStrongView> {
  override interests = [on(heroMessages, () => this.view.refreshSoon())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /**
     * The class header repeats this parameter type, so the two have to change together.
     */
    HeroStrongView: { type: HeroStrongViewType };
  }
}
