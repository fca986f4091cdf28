// The way from the sign-in screens into the game.

import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { coreFiles } from '../../startup/core-files.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import type { Resource } from '../../ui/resources.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** Loads the core files and then connects, signing in with the account or, with `isNew`, registering it first. */
export function enterGame(account: string, pwd: string, { isNew = false, isSimulated = false } = {}): void {
  Object.assign(GameData.UserProxy.userInfo, { account, pwd });
  GameTool.SIMULATE_LOGIN = isSimulated;
  SocketManager.isRegister = isNew;
  const url = [...coreFiles(), ...loadAlerts()];
  UIManager.startup('LoadingView', { loadingInfo: { url }, needConnect: true });
}

/**
 * Preloads the files of alerts and overlays, so that they can be shown when the network is down. They are never
 * released.
 */
export function loadAlerts(): readonly Resource[] {
  const screens = ['AlertView', 'SimpleLoadingView', 'LoadingMiniView'] as const;
  const needed = screens.map(name => UIManager.getViewData(name)?.dependentRes);
  return UIManager.checkResNoLoading([needed, ResManifest.toastAtlas]);
}
