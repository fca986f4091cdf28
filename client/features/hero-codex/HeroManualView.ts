/*
 * Shows the same hero book as `HeroListView` with the sort keys swapped, level before stars, and
 * fills it once on opening. The adventure's heroes are asked to hide on opening and to return
 * after closing.
 */
import { GameData } from '../../app/GameData.ts';
import { bookScreenUI } from '../../ui/common/PagedBookView.ts';
import { screen } from '../../ui/Screen.ts';
import { heroBook } from './hero-book.ts';

const HeroManualUI = bookScreenUI('ui.Manual.HeroManualUI', '喵喵图鉴');

/** The hero codex: every hero of the game, those of the highest level first. */
export class HeroManualView extends screen(() => HeroManualUI) {
  protected override onOpen(): void {
    GameData.facade.sendNotification('HIDE_ADVENTURE_HEROES');
    this.btn_close.clickHandler = () => this.leave();
    this.box_book.show(heroBook('lv', 'star'));
  }

  protected override onClosed(): void {
    // Without this, the hide sent in `onOpen` would have no counterpart here.
    GameData.facade.sendNotification('SHOW_ADVENTURE_HEROES');
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    HeroManualView: object;
  }
}
