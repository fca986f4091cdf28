// The recruit screen: one card for each of the three parks.
import { Pool } from '../../../common/rules/recruit.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { box } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { backButton, currencyBar } from '../../ui/common/frames.ts';
import { title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { parkBackdrop } from './controls.ts';
import { DrawItemView } from './DrawItemView.ts';

/**
 * The order of the cards on the screen. bindTutorial relies on it to find a park's card by index.
 */
const POOLS = Object.values(Pool);

/**
 * Three cards of 310 with gaps of 12 take 954, so the list runs from y 172 to 1126 and stays
 * within the 1280 of box_content.
 */
const DrawUI = layout('ui.Draw.DrawUI', {
  img_maskbg: parkBackdrop,
  box_view: box(
    {},
    {
      box_content: box(
        { width: 720, height: 1280, centerX: 0, centerY: 0 },
        {
          img_title: title('喵喵乐园', { top: 84 }),
          list_draw: list(() => DrawItemView, { columns: 1, gap: 12, centerX: 0, y: 172 }),
          btn_heroMap: scaleButton({ skin: 'res/draw/tujian.png', left: 30, bottom: 14 }),
          btn_leave: scaleButton({ skin: 'res/draw/likai.png', right: 30, bottom: 14 }),
          btn_help: scaleButton({ skin: 'res/common/btn/bangzhu.png', right: 28, y: 90 }),
        },
      ),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
    },
  ),
});

export class DrawView extends screen(() => DrawUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_leave.clickHandler = () => this.leave();
    this.btn_heroMap.clickHandler = () => UIManager.startup('ManualEntranceView');
    this.box_topmenu.toggleAddButton(false);
    UIManager.addTipHelp(this.btn_help, GameData.tables.recruit.helpTip);
    // The list must be filled before bindTutorial, which looks up one of its cells.
    this.refreshView();
    this.bindTutorial();
  }

  protected override onOpened(): void {
    // Put off to the end of the frame, so the rest of the opening work in this frame is done
    // before the tutorial looks for its targets.
    clock.atFrameEnd(this, () => GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide));
  }

  /**
   * Every refresh goes through all the cards, and each reads its price, free draw and mark again.
   */
  refreshView(): void {
    this.list_draw.show(POOLS, (card, type) => card.show(type));
  }

  private bindTutorial(): void {
    const { GuideProxy, DrawProxy } = GameData;
    // The tutorial points at the picture inside the card, but the card's own click handler sits on
    // box_draw. The guide is therefore given a handler that makes the same request as a tap. If
    // Forest left POOLS, indexOf would give -1 and this line would fail.
    const { img_gradeBg } = this.list_draw.cells[POOLS.indexOf(Pool.Forest)]!;
    const handler = () => DrawProxy.onIsDraw(Pool.Forest);
    GuideProxy.registerGuide('recruiting.forest', img_gradeBg, { handler });
    GuideProxy.registerGuide('recruiting.leave', this.btn_leave, { needWait: true });
  }
}

/**
 * SECOND_LOOP keeps the countdown to the free draw moving, and NEW_DAY_COME covers the change of
 * day. The item notices matter because the cards show how many of the cost item the player owns.
 */
export class DrawViewMediator extends ScreenMediator<DrawView> {
  override interests = [
    on(['s2c_draw_ret', 's2c_sync_draw_info', 'NEW_DAY_COME', 'SECOND_LOOP'], () => this.view.refreshSoon()),
    on(['s2c_add_player_item_notify', 's2c_del_player_item_notify'], () => this.view.refreshSoon()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DrawView: object;
  }
}
