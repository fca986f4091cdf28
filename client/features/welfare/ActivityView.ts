import { GameData } from '../../app/GameData.ts';
import { HubScreen } from '../../ui/common/HubScreen.ts';
import { type WelfarePage, welfarePages } from './pages.ts';

export class ActivityView extends HubScreen<WelfarePage> {
  protected override readonly host = 'activityLayer';
  private readonly menuArr = welfarePages.filter(page => page.isListed?.() ?? true);

  protected override createChildren(): void {
    super.createChildren();
    GameData.ReminderProxy.registerReminder(this, 'ACTIVITY', () => this.box_menu.refreshReminder());
  }

  protected override listPages(): readonly WelfarePage[] {
    return this.menuArr.filter(page => !page.isUsedUp?.());
  }
}
