import { GameData } from '../../app/GameData.ts';
import { box } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import type { Button } from '../../engine/widgets/button.ts';
import { fade } from '../../ui/effects.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { type ActivityButton, activityRows } from './activity-buttons.ts';

/** From one button's left edge to the next one's. */
const STEP_PX = 118;
const MARGIN_PX = 8;
/** The rows stay beneath the player's box and above the home's balloons. */
const ROW_TOPS_PX = { upper: 142, lower: 248 };
/** Where the glow ring's corner lies on a button, so that both have one middle. */
const RING_PX = { x: -33, y: -40 };

/** Each button stands in a slot of its own, which also holds the glow ring behind it. */
const buttonSlot = ({ name, icon }: ActivityButton) => [
  `slot_${name}`,
  box({ mouseThrough: true }, { [name]: scaleButton({ skin: `res/mainactivitymenu/${icon}.png` }) }),
];

const buttonRow = (buttons: readonly ActivityButton[], y: number) =>
  box({ x: MARGIN_PX, y, mouseThrough: true }, Object.fromEntries(buttons.map(buttonSlot)) as Record<never, never>);

export const MainActivityMenuUI = layout('ui.Main.MainActivityMenuUI', {
  box_view: box(
    {},
    {
      boxLeft1: buttonRow(activityRows.boxLeft1, ROW_TOPS_PX.upper),
      boxLeft2: buttonRow(activityRows.boxLeft2, ROW_TOPS_PX.lower),
    },
  ),
});

const allButtons = Object.values(activityRows).flat();

/** The two rows of shortcuts in the player's own home. What is in them stands in activity-buttons.ts. */
export class MainActivityMenuView extends screen(() => MainActivityMenuUI) {
  protected override createChildren(): void {
    for (const entry of allButtons) this.buttonOf(entry).clickHandler = entry.open;
    GameData.ReminderProxy.registerReminder(this, 'any', () => this.refreshReminder());
    this.on('shown', this, this.refreshView);
    this.box_view.visible = UIManager.getNeedShowMainUI();
    this.refreshReminder();
  }

  /** Also runs as the view opens. */
  protected override onResize(): void {
    this.refreshView();
  }

  /** If a row would leave the screen, both shrink, so that all buttons are of one size. */
  refreshView(): void {
    const width = Math.max(this.lineUp(activityRows.boxLeft1), this.lineUp(activityRows.boxLeft2));
    for (const row of [this.boxLeft1, this.boxLeft2]) row.scale(Math.min(1, (this.width - MARGIN_PX) / width));
  }

  toggleUI(): void {
    fade(this.box_view, UIManager.getNeedShowMainUI());
  }

  /** Lines up the buttons that are due without gaps, and returns the row's width. */
  private lineUp(entries: readonly ActivityButton[]): number {
    let width = 0;
    for (const entry of entries) {
      const slot = this.buttonOf(entry).parent!;
      slot.visible = (slot.visible || !!entry.comesBack) && (entry.isShown?.() ?? true);
      if (!slot.visible) continue;
      slot.x = width;
      width += STEP_PX;
    }
    return width;
  }

  private refreshReminder(): void {
    for (const entry of allButtons) {
      if (!entry.hasRing) continue;
      UIManager.getOrAddEffectView(this.buttonOf(entry).parent!, RING_PX.x, RING_PX.y).visible = entry.hasRing();
    }
  }

  /** The layout is built from the table, so its type does not know the buttons' names. */
  private buttonOf({ name }: ActivityButton): Button {
    return (this as unknown as Record<string, Button>)[name]!;
  }
}

export class MainActivityMenuViewMediator extends ScreenMediator<MainActivityMenuView> {
  override interests = [
    on(['ON_VIEW_OPEN', 'ON_VIEW_CLOSED'], () => this.view.toggleUI()),
    on('SECOND_LOOP', () => this.view.isVisibleOnStage && this.view.refreshView()),
    on(
      [
        's2c_player_attribute_notify',
        's2c_player_item_notify',
        's2c_update_player_attribute_notify',
        's2c_add_player_item_notify',
        's2c_get_first_recharge_gift_response',
        's2c_add_recharge_reward_ret',
        's2c_vip_expire_time_notify',
        's2c_everyday_vitality_get_response',
        's2c_get_shortcut_gift_response',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MainActivityMenuView: object;
  }
}
