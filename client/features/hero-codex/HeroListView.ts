/*
 * Shows the hero book sorted by stars, then level, and sends a pair of notifications that hide the
 * adventure's heroes on opening and show them again on closing. Meanwhile the mediator passes hero
 * and line-up messages from the server to the book.
 */
import { GameData } from '../../app/GameData.ts';
import { bookScreenUI } from '../../ui/common/PagedBookView.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { heroBook } from './hero-book.ts';

const HeroListUI = bookScreenUI('ui.Hero.HeroListUI', '喵喵名册');

/** The roster: every hero of the game, those with the most stars first. It follows changes while it is open. */
export class HeroListView extends screen(() => HeroListUI) {
  protected override onOpen(): void {
    GameData.facade.sendNotification('HIDE_ADVENTURE_HEROES');
    this.btn_close.clickHandler = () => this.leave();
    // `keepsArrows` comes after the spread, so it holds whatever `heroBook` returns.
    this.box_book.show({ ...heroBook('star', 'lv'), keepsArrows: true });
  }

  protected override onClose(): void {
    // Must stay paired with the hide in `onOpen`.
    GameData.facade.sendNotification('SHOW_ADVENTURE_HEROES');
  }
}

export class HeroListViewMediator extends ScreenMediator<HeroListView> {
  /**
   * All three messages only refresh the list; `show` is not called again.
   */
  override interests = [
    on(['s2c_active_player_hero_notify', 's2c_hero_data_modified', 's2c_update_player_battlearray_notify'], () =>
      this.view.box_book.refreshList(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    HeroListView: object;
  }
}
