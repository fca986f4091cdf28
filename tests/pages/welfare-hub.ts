// The welfare hub of a player who has invited friends. The console opens more: `UIManager.startup('SettingView')`.
import { GameData } from '../../client/app/GameData.ts';
import { GameTool } from '../../client/app/GameTool.ts';
import { UIManager } from '../../client/ui/UIManager.ts';
import { startSimulatedGame } from './simulated.ts';

await startSimulatedGame();
// The home scene closes all feature screens when it opens, so the hub must open after it.
await new Promise<void>(done => {
  GameData.facade.registerCommand('ON_VIEW_OPENED', ({ name }) => {
    if (name === 'HomeView') done();
  });
});
Object.assign(GameData.UserProxy.userInfo, { account: 'abc123', name: '汤圆"队长"', lv: 37, exp: 5000 });
GameData.InviteProxy.invitedArr = [
  { id: 1, avatar: '', isRewarded: true },
  { id: 2, avatar: '', isRewarded: false },
  { id: 3, avatar: '', isRewarded: false },
];
UIManager.firstLoadRes = false;
UIManager.startup('ActivityView');
Object.assign(globalThis, { UIManager, GameData, GameTool });
