// The player's card, and the welfare hub's pages on a plain box. The console opens them: `UIManager.startup('SettingView')`.
import { GameData } from '../../client/app/GameData.ts';
import { GameTool } from '../../client/app/GameTool.ts';
import { image } from '../../client/engine/layout/controls.ts';
import { layout } from '../../client/engine/layout/layout.ts';
import { screen } from '../../client/ui/Screen.ts';
import { UIManager } from '../../client/ui/UIManager.ts';
import { startSimulatedGame } from './simulated.ts';

const TownUI = layout('ui.Test.TownUI', {
  img_town: image({ skin: 'res/scenebg/neicheng.jpg', centerX: 0, centerY: 0 }),
});
/** In the place of the welfare hub. */
class ActivityView extends screen(() => TownUI) {
  /**
   * UIManager gets its activityLayer from this page only when the view opens, so ActivityView is
   * started below before anything is opened from the console.
   */
  protected override onOpen(): void {
    UIManager.activityLayer = this;
  }
}

await startSimulatedGame();
// Replaces the name that startSimulatedGame has set, so it must come after it.
Object.assign(GameData.UserProxy.userInfo, { account: 'abc123', name: '汤圆"队长"', lv: 37, exp: 5000 });
// Three invited friends, one of them already rewarded, so both states can be seen.
GameData.InviteProxy.invitedArr = [
  { id: 1, avatar: '', isRewarded: true },
  { id: 2, avatar: '', isRewarded: false },
  { id: 3, avatar: '', isRewarded: false },
];
// welfare-hub.ts starts a view of this same name without registering one. Here the plain box is
// registered under it, after the game's start-up and before the startup by name.
UIManager.registerViewData({ view: ActivityView, effect: 'static', isFullScreen: true, layer: 'mainLayer' });
UIManager.firstLoadRes = false;
UIManager.startup('ActivityView');
Object.assign(globalThis, { UIManager, GameData, GameTool });
