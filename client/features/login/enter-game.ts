// The way from the sign-in screens into the game.

import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { coreFiles } from '../../startup/core-files.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import type { Resource } from '../../ui/resources.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** Loads what the game can't do without; then the connection signs in with the account, or registers it first. */
export function enterGame(account: string, pwd: string, { isNew = false, isSimulated = false } = {}): void {
  Object.assign(GameData.UserProxy.userInfo, { account, pwd });
  GameTool.SIMULATE_LOGIN = isSimulated;
  SocketManager.isRegister = isNew;
  const url = [...coreFiles(), ...loadAlerts()];
  UIManager.startup('LoadingView', { loadingInfo: { url }, needConnect: true });
}

/** Loads what reports a lost line while the line is still there. Nothing ever releases these files. */
export function loadAlerts(): readonly Resource[] {
  const screens = ['AlertView', 'SimpleLoadingView', 'LoadingMiniView'] as const;
  const needed = screens.map(name => UIManager.getViewData(name)?.dependentRes);
  return UIManager.checkResNoLoading([needed, ResManifest.toastAtlas]);
}
